/*
 * Fights submarines against a fleet as a series of attacks, hunts with depth charges and salvos of
 * torpedoes, until the last one is over or a side has no ships left. Each attack fills m_fire
 * anew: it is plotted, shared among targets, shown and then resolved target by target, in that
 * order. A Japanese attacker's plot goes to the screen, the other side's is settled by the rules.
 * The hit rates serve twice, without a target for planning and with one when the fire is resolved.
 */
#include "combat/naval/submarine_battle.h"

#include <algorithm>

#include "combat/naval/fire_rules.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/force.h"
#include "data/forces/technology.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

// Members are initialised in the order of their declaration: m_bZigzag asks m_aSides, and
// GetFirstAttack reads m_setting, so those two must stay declared before. Zigzagging needs the
// order and a slowest ship with a move of at least 4. It is judged once and holds for the whole
// battle, whatever sinks.
CSubmarineBattle::CSubmarineBattle(CKavrelDoc& doc, CForce& boats, CForce& fleet, const CSetting& setting)
    : m_doc(doc),
      m_setting(setting),
      m_aSides{CBattleSide(boats, kLowerLeftLine, true), CBattleSide(fleet, kUpperRightLine)},
      m_bZigzag(fleet.m_bZigzag && m_aSides[kFleet].ships.GetMinSurfaceMove() >= 4),
      m_nAttack(GetFirstAttack()) {}

int CSubmarineBattle::GetFirstAttack() const {
  return m_setting.kind == kSurpriseBattle ? kFirstTorpedoes : m_setting.kind == kOpenBattle ? kFirstHunt : kSecondHunt;
}

void CSubmarineBattle::Fight(CSubmarineBattleScreen& screen) {
  m_pScreen = &screen;
  for (; m_nAttack < kSubmarineAttacks; ++m_nAttack) {
    screen.Refresh();
    Attack();
    if (m_aSides[kBoats].ships.IsEmpty() || m_aSides[kFleet].ships.IsEmpty()) break;
  }
  // A battle that runs through leaves the counter past the last attack. It is brought back so that
  // whoever draws the end still finds a valid one.
  m_nAttack = std::min<int>(m_nAttack, kSecondTorpedoes);
  // The losses are counted before ShowEnd, which gets the sides to show.
  for (CBattleSide& side : m_aSides) side.CountLosses();
  screen.ShowEnd(*this);
}

void CSubmarineBattle::Attack() {
  const std::string strAttack = SubmarineAttackNames[m_nAttack];
  m_pScreen->ShowMessage(strAttack);
  m_fire.RemoveAll();
  IsHunt() ? PlotDepthCharges() : PlotTorpedoes();
  // Reached without weapons, and also when the player declines, because the plots then empty the
  // list.
  if (m_fire.GetTotalGuns() == 0) return m_pScreen->ShowMessage(strAttack + "なし");
  if (IsHunt())
    ShareDepthCharges();
  else
    ShareFire(m_fire, m_aSides[kFleet].ships, kUnderwaterAttack, [this](int) { return GetTorpedoHitRate(nullptr); });
  Trace<kTorpedoGuns>(m_fire);
  ShowAttack();
  // The targets are a list of their own, so ships that ResolveFire takes out of their side do not
  // disturb the loop.
  CShipArray targets = m_fire.CollectTargets();
  while (CShip* const pTarget = targets.TakeRandomShip()) ResolveFire(*pTarget);
}

// ---- the plots

void CSubmarineBattle::PlotDepthCharges() {
  BuildDepthCharges(m_aSides[kFleet].ships, m_fire);
  if (m_fire.GetSize() == 0) return;
  const CShipArray& boats = m_aSides[kBoats].ships;
  // What promises one hit.
  const double dHitRate = GetDepthChargeHitRate(nullptr);
  // Charges for one expected hit, rounded up: at 8 percent 12.5 + 0.99 becomes 13. The floor of 1
  // percent avoids a division by zero and limits the number to 100.
  const int nForOne = static_cast<int>(100 / std::max(dHitRate, 1.0) + 0.99);
  if (m_aSides[kFleet].pForce->IsJapanese()) {
    CFirePlot plot{.kind = kPlotDepthCharges, .pFire = &m_fire, .pEnemies = &boats, .nAttack = m_nAttack};
    if (!m_pScreen->PlotFire(plot)) return m_fire.RemoveAll();
  } else {
    // Enough ships for two expected hits on each boat: 13 charges against 3 boats ask for 78
    // shots. The selection changes the guns, hence the recount.
    m_fire.m_entries[0].detail.SelectShipsForShots(nForOne * boats.GetSize() * 2);
    m_fire.RecountGuns();
  }
  // Set after the plot, so it holds for the player's hunt as well.
  m_fire.m_entries[0].nConcentration = nForOne;
}

void CSubmarineBattle::ShareDepthCharges() {
  // Attack comes here only with guns in the list, so the entry exists.
  CFireList::CEntry& entry = m_fire.m_entries[0];
  CShipArray targets;
  SpreadOverTargets(m_aSides[kBoats].ships, entry.nConcentration, m_fire.GetTotalGuns(), targets, entry.shots);
  entry.targets.assign(targets.begin(), targets.end());
  m_fire.UseRounds();
}

void CSubmarineBattle::PlotTorpedoes() {
  const CShipArray& fleet = m_aSides[kFleet].ships;
  BuildTorpedoes(m_aSides[kBoats].ships, m_nAttack == kFirstTorpedoes, m_fire);
  if (m_fire.GetSize() == 0) return;
  if (m_aSides[kBoats].pForce->IsJapanese()) {
    CFirePlot plot{.kind = kPlotTorpedoes, .pFire = &m_fire, .pEnemies = &fleet, .nAttack = m_nAttack};
    if (!m_pScreen->PlotFire(plot)) return m_fire.RemoveAll();
  }
  const double dHitRate = GetTorpedoHitRate(nullptr);
  for (CFireList::CEntry& entry : m_fire.m_entries) {
    if (entry.nGuns == 0) continue;
    // What the player left open is filled in here. The target type comes first, since the
    // concentration is chosen for it.
    if (entry.nTargetType == kStrikeAny) entry.nTargetType = ChooseAutoTargetType(fleet, entry.nWeapon);
    // A concentration set by hand stays, and then no torpedoes are saved either.
    if (entry.nConcentration != kAutoConcentration) continue;
    entry.nConcentration =
        ChooseConcentration(fleet, entry.nWeapon, entry.nTargetType, entry.nGuns, static_cast<int>(dHitRate));
    // Ships picked by hand fire as they were told.
    if (!entry.detail.m_bManual) SaveShells(entry, CountTargets(fleet, kUnderwaterAttack, entry.nTargetType), dHitRate);
  }
}

// ---- hit rates

int CSubmarineBattle::GetBaseHitRate(int nSide) const {
  const CSinarioHeader& header = m_doc.GetSinarioHeader();
  const int nOwner = m_aSides[nSide].pForce->m_nSide;
  return nSide == kBoats ? header.GetSubmarineTorpedoBaseRate(nOwner) : header.GetDepthChargeBaseRate(nOwner);
}

double CSubmarineBattle::GetDepthChargeHitRate(const CShip* pTarget, std::string* pText) const {
  const CTechnologyArray& technologies = m_doc.GetTechnologyArray();
  const CForce &boats = *m_aSides[kBoats].pForce, &fleet = *m_aSides[kFleet].pForce;
  CExplainedRate rate("爆雷基本命中率:", GetBaseHitRate(kFleet), pText);
  // Just these two kinds of weather count here; torpedoes ask SpoilsAim instead.
  if (m_setting.nWeather == kStrongWind || m_setting.nWeather == kRain) rate.Apply("悪天候により", 0.8);
  if (m_setting.bPatrol) rate.Apply("対潜哨戒により", 1.2);
  if (pTarget) {
    const CClass& type = *pTarget->m_pClass;
    const int nSpeed = pTarget->GetSubmergedSpeed();
    // The fastest step is tested first: a boat at 17 gets 0.6, one at 9 keeps the full rate.
    rate.Apply("速力修正 ", nSpeed >= 20 ? 0.4 : nSpeed >= 15 ? 0.6 : nSpeed >= 10 ? 0.8 : 1);
    rate.Apply("騒音ﾚﾍﾞﾙ修正 ", type.m_nNoise == 1 ? 0.9 : type.m_nNoise == 3 ? 1.1 : 1);
    constexpr double kByDepth[] = {1, 1.4, 1.3, 1.2, 1.1, 1, 0.9, 0.8, 0.7, 0.6};
    // The depth is an index from 0 to 9: 1 gives 1.4, 9 gives 0.6. Outside the table no factor
    // applies.
    if (type.m_nDivingDepth >= 0 && type.m_nDivingDepth < static_cast<int>(std::size(kByDepth)))
      rate.Apply("潜航深度修正 ", kByDepth[type.m_nDivingDepth]);
  }
  // Both sides count: the fleet's technology raises the rate, that of the boats lowers it, and the
  // text tells the product as one factor.
  rate.Apply("科学技術により",
             technologies.GetFactor(fleet.m_nSide, kEffectDepthChargeHits, CTechnologyArray::kRaising) *
                 technologies.GetFactor(boats.m_nSide, kEffectDepthChargeHits, CTechnologyArray::kLowering));
  if (boats.IsJapanese() && m_doc.GetSinarioHeader().m_bBoltUsable) rate.Apply("ボルトにより", 0.9);
  return rate.Finish();
}

double CSubmarineBattle::GetTorpedoHitRate(const CShip* pTarget, std::string* pText) const {
  const CForce& boats = *m_aSides[kBoats].pForce;
  CExplainedRate rate("魚雷基本命中率:", GetBaseHitRate(kBoats), pText);
  // Surprise helps the first torpedoes alone; the second salvo of the same battle goes without it.
  if (m_setting.kind == kSurpriseBattle && m_nAttack == kFirstTorpedoes) rate.Apply("奇襲により", 1.2);
  if (SpoilsAim(m_setting.nWeather)) rate.Apply("悪天候により", kSpoiltAim);
  if (m_bZigzag) rate.Apply("艦隊之字運動により", 0.5);
  if (m_setting.bPatrol) rate.Apply("対潜哨戒により", 0.8);
  rate.Apply("科学技術により", m_doc.GetTechnologyArray().GetFactor(boats.m_nSide, kEffectTorpedoHits));
  if (pTarget) {
    rate.Apply("速力修正 ", GetSpeedFactor(*pTarget));
    rate.Apply("サイズ修正 ", GetSizeFactor(*pTarget));
  }
  if (boats.IsJapanese() && m_doc.GetSinarioHeader().m_bWrenUsable) rate.Apply("ミソサザイにより", 1.2);
  return rate.Finish();
}

// ---- what happens

void CSubmarineBattle::ShowAttack() {
  const int nAttacker = IsHunt() ? kFleet : kBoats;
  std::string strShots;
  m_fire.DescribeShots(strShots);
  m_pScreen->ShowMessage(strShots, nAttacker);
  if (m_nAttack == kSecondTorpedoes) return;  // fired on the way out, unseen
  m_pScreen->PlayEffect({.nCode = m_fire.GetLeadWeapon(),
                         .bFleet = IsHunt(),
                         .bAllied = !m_aSides[nAttacker].pForce->IsJapanese(),
                         .bOvercast = IsHunt() && m_setting.nWeather > kStrongWind},  // torpedoes run below the surface
                        nAttacker);
}

void CSubmarineBattle::ResolveFire(CShip& target) {
  const bool bHunt = IsHunt();
  const int nAttacker = bHunt ? kFleet : kBoats;
  const CTechnologyArray& technologies = m_doc.GetTechnologyArray();
  const int nOwner = m_aSides[nAttacker].pForce->m_nSide;
  // Applies to depth charges and torpedoes alike: on a distant mission neither can fail.
  CMunition munition{.bCanFail = !m_setting.bDistantMission};
  if (bHunt) {
    munition.dDepthChargePower = technologies.GetFactor(nOwner, kEffectDepthChargePower);
  } else {
    munition.bFailsOften = m_aSides[kBoats].bUsShips;
    munition.dTorpedoPower = technologies.GetFactor(nOwner, kEffectTorpedoPower);
  }
  // The rate is asked anew for this target, with its speed and other traits, whereas the plots
  // used the rate against any ship.
  const int nEvent = ResolveVolley(
      m_doc, *m_pScreen, target,
      {.fire = m_fire,
       .getHitRate =
           [&](int, std::string* pText) {
             return bHunt ? GetDepthChargeHitRate(&target, pText) : GetTorpedoHitRate(&target, pText);
           },
       .munition = munition,
       .scene = {.place = CHitScene::kSubmarineBattle, .nWeather = m_setting.nWeather, .bSubmerged = bHunt},
       .nPlace = nAttacker,
       .nKey = m_doc.GetSinarioHeader().m_nStartTurn});
  // Any event but 0 means that the target is lost. It leaves the side opposite the attacker, 1 -
  // kFleet being kBoats, and Fight looks at that side to see whether the battle goes on.
  if (nEvent) {
    m_aSides[1 - nAttacker].Remove(target);
    SinkShip(m_doc, target, kLostInSubmarineBattle, nEvent);
  }
  m_pScreen->Refresh();
}
