/*
 * Runs a battle between two fleets from the first round to the last. The constructor sorts the
 * fleets by nation and sets the number of rounds. Fight() then repeats one step: check morale,
 * plot and share the fire of both sides, show it, resolve it, and let EndRound() charge morale and
 * move on. A step covers the rounds m_nFirst to m_nLast, and m_nLast is kept from passing m_nEnd,
 * which pursuit and mop-up shorten or reset. The screen is set in Fight(), so nothing that tells
 * the player something may run earlier.
 */
#include "combat/naval/fleet_battle.h"

#include <algorithm>

#include "data/forces/force.h"
#include "data/world/history.h"
#include "data/world/sea_battle_info.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

CFleetBattle::CFleetBattle(CKavrelDoc& doc, CForce& moving, CForce& met, bool bDay, EBattleForm form)
    : m_doc(doc),
      m_bDay(bDay),
      m_form(form),
      m_nWeather(doc.GetWeather().GetWeatherAt(moving)),
      m_aSides{CSide(moving.IsJapanese() ? moving : met, kLowerLeftLine),
               CSide(moving.IsJapanese() ? met : moving, kUpperRightLine)} {
  if (CHistory* const pEntry = doc.GetHistoryArray().GetOpenEntry())
    for (const int nSide : {kJapan, kAllies}) pEntry->GetSeaBattleInfo().SetShipCounts(nSide, m_aSides[nSide].ships);
  Trace<kSeaBattle>(moving, met);
  SetUpRounds();
}

// Neither day nor weather changes during a battle, so the answer holds for all its rounds.
bool CFleetBattle::CanSee() const { return m_bDay && m_nWeather != kFog; }

void CFleetBattle::Fight(CFleetBattleScreen& screen) {
  m_pScreen = &screen;
  screen.Refresh();
  do {
    // Asked before the fire is plotted. Without a shot in reach the round is shown in passing.
    const bool bFire = CanFire(kJapan) || CanFire(kAllies);
    bFire ? screen.ShowMessage(GetRoundText()) : screen.ShowInPassing(GetRoundText());
    m_bInRange |= bFire;
    // LoseMorale() measures the losses of the step against this, so it must be noted before
    // anything is fired.
    for (CSide& side : m_aSides) side.nRoundSteps = side.GetSteps();
    // Leaves without EndRound(), but the losses are still counted and the end is shown.
    if (!CheckMorale()) break;
    // Both sides plot and share out their fire before ResolveTargets() runs, so neither aims by
    // the results of the same step.
    for (const int nSide : {kJapan, kAllies}) PlotFire(nSide);
    for (const int nSide : {kJapan, kAllies}) {
      CSide& side = m_aSides[nSide];
      if (side.fire.GetTotalGuns() > 0)
        ShareFire(side.fire, m_aSides[1 - nSide].ships, kSurfaceFire,
                  [&](int nWeapon) { return GetHitRate(nSide, nWeapon, side.fire.m_nLongRangeDistance).Get(); });
    }
    for (const int nSide : {kJapan, kAllies}) ShowVolley(nSide);
    ResolveTargets();
  } while (EndRound());

  for (CSide& side : m_aSides) side.CountLosses();
  screen.ShowEnd(*this);
}

// ---- rounds

std::string CFleetBattle::GetRoundText() const {
  std::string strText = Format("第%dラウンド", m_nFirst);
  if (m_nLast != m_nFirst) strText += Format("～第%dラウンド", m_nLast);
  return FullWidth(strText);
}

// One round at a time as long as the fleets see each other, else the fire opens in three steps.
void CFleetBattle::SetUpRounds() {
  if (m_form == kPursuitBattle) {
    const int nPursuer = m_aSides[kJapan].pForce->m_nBattleStance == kStanceAttack ? kJapan : kAllies;
    const CSide &hunter = m_aSides[nPursuer], &prey = m_aSides[1 - nPursuer];
    // Three knots more are one round more; with equal speeds there are nine.
    constexpr int kSlowest = -25;
    // A fleet 5 knots slower gets (25 - 5) / 3 + 1 = 7 rounds. From 25 knots slower on, one round
    // is left.
    const int nFaster = std::max(hunter.ships.GetMinSurfaceSpeed() - prey.ships.GetMinSurfaceSpeed(), kSlowest);
    m_nEnd = std::clamp((nFaster - kSlowest) / 3 + 1, 1, kBattleRounds);
    if (m_bDay && m_nWeather <= kCloudy) {
      const CForce &from = *hunter.pForce, &to = *prey.pForce;
      // What aircraft have seen, on patrol or on a flight to the other fleet, makes the chase longer or shorter.
      const int nSeenByHunter = from.m_bPatrolDone + to.m_bReconnoitred;
      const int nSeenByPrey = to.m_bPatrolDone + from.m_bReconnoitred;
      m_nEnd = std::clamp(m_nEnd + nSeenByHunter - nSeenByPrey, 1, kBattleRounds);
    }
  }
  m_nLast = CanSee() ? 1 : std::min(kNightSteps[0], m_nEnd);
}

// One side has lost heart: the other hunts it for as long as its speed lets it.
void CFleetBattle::SetUpMopUp(int nPursuer) {
  CSide &hunter = m_aSides[nPursuer], &prey = m_aSides[1 - nPursuer];
  prey.pForce->m_nBattleStance = kStanceRetreat;
  m_form = kMopUpBattle;
  const int nFaster = hunter.ships.GetMinSurfaceSpeed() - prey.ships.GetMinSurfaceSpeed();
  // 5 knots faster gives 3 + 10 / 10 = 4 more rounds, 25 knots the most, 6. 5 knots slower gives
  // 2, and 25 knots slower none, so that the present round is the last.
  const int nMore = nFaster >= 5    ? std::min(3 + (nFaster + 5) / 10, 6)
                    : nFaster <= -5 ? std::max(3 - (5 - nFaster) / 10, 0)
                                    : 3;
  // Counted from the present step and not added to the old end, so a mop-up can lengthen a battle
  // as well as shorten it.
  m_nEnd = std::min(m_nFirst + nMore, kBattleRounds);
  m_nLast = std::min(m_nLast, m_nEnd);
  Tell(prey.pForce->GetName() + "士気０、これより掃討戦に移行します");
  m_pScreen->Refresh();
}

bool CFleetBattle::BreakOff(int nSide) {
  const CForce& fleet = *m_aSides[nSide].pForce;
  if (fleet.m_nMorale > 0) return false;
  Tell(fleet.GetName() + "士気０のため追撃中止");
  return true;
}

bool CFleetBattle::CheckMorale() {
  CForce &japanese = *m_aSides[kJapan].pForce, &allied = *m_aSides[kAllies].pForce;
  // In a pursuit or a mop-up the morale of the attacking side decides. As a mop-up is no
  // encounter, it isn't set up again in later rounds.
  if (m_form != kEncounterBattle) {
    if (japanese.m_nBattleStance == kStanceAttack) return !BreakOff(kJapan);
    return allied.m_nBattleStance != kStanceAttack || !BreakOff(kAllies);
  }
  // Must come before the two checks below, or both fleets would be set to hunt each other.
  if (japanese.m_nMorale == 0 && allied.m_nMorale == 0) {
    japanese.m_nBattleStance = allied.m_nBattleStance = kStanceRetreat;
    m_pScreen->Refresh();
    Tell("両軍士気０、海戦終了");
    return false;
  }
  if (japanese.m_nMorale == 0) SetUpMopUp(kAllies);
  if (allied.m_nMorale == 0) SetUpMopUp(kJapan);
  return true;
}

bool CFleetBattle::EndRound() {
  for (CSide& side : m_aSides) side.fire.RemoveAll();
  if (m_aSides[kJapan].ships.IsEmpty() || m_aSides[kAllies].ships.IsEmpty()) {
    Tell("海戦終了");
    return false;
  }
  // After the last round too, morale is charged before the battle ends. A fleet without ships has
  // ended it earlier.
  LoseMorale(kJapan);
  LoseMorale(kAllies);
  // Equality is enough because m_nLast is cut to m_nEnd wherever either is set.
  if (m_nLast == m_nEnd) {
    Tell(m_bInRange ? "最終ラウンド終了" : "最終ラウンド終了\n距離が縮まらず、射撃の機会なし");
    return false;
  }
  Advance();
  m_pScreen->Refresh();
  return true;
}

void CFleetBattle::LoseMorale(int nSide) {
  CSide& side = m_aSides[nSide];
  const int nStep = m_doc.GetSinarioHeader().GetMoraleLossStep() * side.nFullSteps / 100;
  // Small fleets can round down to 0, which would be divided by below.
  if (nStep <= 0) return;
  const int nLost = side.nRoundSteps + side.nLossRemainder - side.GetSteps();
  // With a step of 1000, 2300 lost and 400 left over make 2700: two points of morale now, and 700
  // carried to the next round.
  side.nLossRemainder = nLost % nStep;
  const int nFallen = side.pForce->ConsumeMorale(nLost / nStep);
  if (nFallen <= 0) return;
  Tell(side.pForce->GetName() + "士気" + FullWidth(nFallen) + "低下");
  m_pScreen->Refresh();
}

void CFleetBattle::Advance() {
  m_nFirst = m_nLast + 1;
  // Takes the first night step that ends at m_nFirst or later. kNightSteps must therefore be
  // sorted and reach kBattleRounds, or this would read past its end.
  m_nLast = CanSee() ? m_nFirst : *std::lower_bound(std::begin(kNightSteps), std::end(kNightSteps), m_nFirst);
  m_nLast = std::min(m_nLast, m_nEnd);
}
