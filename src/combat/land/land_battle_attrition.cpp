// What a land battle costs beside the fire: breakdowns, stragglers, mines, ammunition left behind, and morale.
#include <algorithm>

#include "combat/land/land_battle.h"
#include "combat/land/land_losses.h"
#include "combat/land/stragglers.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {
constexpr double kLandingRate = 10;  // percent fall behind between ship and shore
}  // namespace

int CLandBattle::RoundByPlace(int nCount, double fPercent) const {
  if (nCount <= 0 || fPercent <= 0) return 0;
  const int n =
      ApplyPercentReal(nCount, fPercent, m_doc.GetBaseIndex(&m_base), CDays(m_doc.GetSinarioHeader().m_nDate).m_nTurn);
  return std::min(n, nCount - 1);  // somebody always gets through
}

// What can't be carried is left; paratroopers have theirs with them. Returns how much that is.
int CLandBattle::LoseAmmunitionBeyond(const CLandList& rear) {
  int& nAmmunition = m_aSides[kAttacker].nAmmunition;
  const int nCapacity = std::max(rear.GetTransportCapacity(kReady), 0) + m_nDroppedAmmunition;
  return std::exchange(nAmmunition, std::min(nAmmunition, nCapacity)) - nAmmunition;
}

// Before the first round. What breaks down is out of the battle, but not lost.
void CLandBattle::BreakDown(CLandBattleScreen& screen) {
  for (int i = 0; i < 2; ++i) {
    CSide& side = m_aSides[i];
    for (const CLandList* p : {&side.front, &side.support, &side.rear})
      for (const CLandEntry& entry : *p) {
        const int nBroken = RoundByPlace(entry.m_nReady, entry.m_pType->m_nBreakdownRate);
        Trace<kLandBreakdowns>(entry.m_pType, entry.m_pType->m_nBreakdownRate, entry.m_nReady, nBroken);
        if (nBroken > 0) side.breakdowns.Of(entry.m_pType).m_nReady = nBroken;
      }
  }
  for (int i = 0; i < 2; ++i) {
    CSide& side = m_aSides[i];
    std::string strText = i == kAttacker ? "進攻部隊故障チェック" : "防御部隊故障チェック";
    if (side.breakdowns.GetListSize() == 0) {
      screen.ShowMessage(strText + "\nなし", i);
      continue;
    }
    FormatTopEntries(side.breakdowns, strText);
    strText += "\n-------------------------" + Format("\n%-*s%5d", 20, "計", side.breakdowns.GetTotal());
    side.Remove(side.breakdowns);
    const int nLost = i == kAttacker ? LoseAmmunitionBeyond(side.rear) : 0;
    if (nLost > 0 && side.bJapanese) strText += Format("\n\n弾薬輸送力低下、弾薬%d損失", nLost);
    screen.Refresh();
    screen.ShowMessage(strText, i);
  }
}

double CLandBattle::GetStraggleRate(const CLand& land) const {
  if (IsLanding() && m_nRound == 1) return land.m_bAmphibious ? 0 : kLandingRate;
  return ::GetStraggleRate(m_doc, land, m_attacker, m_base);
}

void CLandBattle::LoseStragglers(CLandBattleScreen& screen) {
  CSide& attacker = m_aSides[kAttacker];
  m_stragglers.RemoveAll();
  for (const CLandList* p : {&attacker.front, &attacker.support, &attacker.rear})
    for (const CLandEntry& entry : *p) {
      const double fRate = GetStraggleRate(*entry.m_pType);
      const int nBehind = RoundByPlace(entry.m_nReady, fRate);
      if (nBehind == 0) continue;
      CLandEntry& straggler = m_stragglers.Of(entry.m_pType);
      straggler.m_nReady = nBehind;
      straggler.m_nStraggleRate = static_cast<int>(fRate * 100 + 0.1);
    }
  if (m_stragglers.GetListSize() == 0) return;
  m_allStragglers.Add(m_stragglers);
  attacker.Remove(m_stragglers);
  std::string strText = "落伍：";
  FormatStragglers(m_stragglers, strText);
  const int nLost = LoseAmmunitionBeyond(attacker.rear);
  if (nLost > 0 && attacker.bJapanese) strText += Format("\n\n弾薬輸送力低下、弾薬%d損失", nLost);
  screen.Refresh();
  screen.ShowMessage(strText);
}

// Who clears mines or fires at the entrenchments doesn't walk into them.
void CLandBattle::LoseToMines(CLandBattleScreen& screen) {
  CSide& attacker = m_aSides[kAttacker];
  if (attacker.nOrder == kClearMines || attacker.nOrder == kShatterPositions) return;
  const int nLosses = std::min(4 * m_base.m_nLandMines / 100, 5 * attacker.front.GetTotal() / 100);
  if (nLosses == 0) return;
  const std::vector<int> aWeights = attacker.front.GetCountArray(kReady);
  std::vector<int> aShares;
  DistributeByWeight(aWeights, aShares, nLosses, SumDWordArray(aWeights));
  CLandList lost;
  for (int i = 0; i < attacker.front.GetListSize(); ++i)
    if (const int n = std::min(aShares[i], attacker.front[i].m_nReady); n > 0)
      lost.Of(attacker.front[i].m_pType).m_nReady = n;
  attacker.Remove(lost);
  attacker.totalLosses.Add(lost);
  std::string strText = "地雷損耗";
  FormatTopEntries(lost, strText);
  screen.Refresh();
  screen.ShowMessage(strText);
}

// After every fire. Without a front nobody has heart; the losses of a round tell when it is over.
void CLandBattle::CheckMorale(CLandBattleScreen& screen) {
  constexpr const char* kNames[] = {"進攻側", "防御側"};
  std::string strText;
  const auto tell = [&](int nSide, const std::string& strWhat) {
    strText += (strText.empty() ? "" : "\n") + (kNames[nSide] + strWhat);
  };
  for (int i = 0; i < 2; ++i)
    if (m_aSides[i].nMorale > 0 && m_aSides[i].front.GetTotal() == 0) {
      m_aSides[i].nMorale = 0;
      tell(i, "前衛ユニット皆無の為士気０に低下");
    }
  for (int i = 0; i < 2 && m_nFire == kHandToHand; ++i) {
    CSide& side = m_aSides[i];
    if (side.nMorale == 0) continue;
    if (side.nAmmunition == 0) {
      side.nMorale = 0;
      tell(i, "弾薬０により士気０に低下");
      continue;
    }
    // Who joined for the pursuit alone had no units when the round began.
    const int nLossRate =
        side.nRoundStartUnits > 0 ? static_cast<int>(side.nRoundLosses * 100LL / side.nRoundStartUnits) : 0;
    const int nForOne = m_doc.GetSinarioHeader().GetMoraleDivisor();
    const int nDrop = std::min(nLossRate / nForOne, side.nMorale);
    Trace<kLandMorale>(i, side.nRoundLosses, side.nRoundStartUnits, nLossRate, nForOne, nDrop);
    if (nDrop == 0) continue;
    side.nMorale -= nDrop;
    tell(i, Format("士気%d低下", nDrop));
  }
  if (!strText.empty()) screen.ShowMessage(strText);
}

void CLandBattle::EndRound(CLandBattleScreen& screen) {
  CSide& attacker = m_aSides[kAttacker];
  // Those who fell behind this round carry nothing, and others have to go and fetch them.
  CLandList rear = attacker.rear;
  rear.Subtract(m_stragglers);
  const int nLost = LoseAmmunitionBeyond(rear);
  if (nLost > 0) {
    screen.Refresh();
    if (attacker.bJapanese) screen.ShowMessage(Format("弾薬輸送力低下、弾薬%d損失", nLost));
  }
  if (m_bMoraleCollapses && attacker.nMorale > 0) {
    m_bMoraleCollapses = false;
    attacker.nMorale = 0;
    screen.Refresh();
    screen.ShowMessage("攻撃側弾薬不足により士気０に低下");
  }
}
