// The eight fires of a round of a land battle: who fires at whom, what the orders make of it, and what it destroys.
#include <algorithm>
#include <cstdint>

#include "combat/land/land_battle.h"
#include "combat/land/land_losses.h"
#include "data/forces/nationality.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/national.h"
#include "doc/kavrel_doc.h"
#include "doc/terrain.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kShellsPerTon = 250;  // points of fire that a unit of ammunition lasts for
constexpr int kRoundsPerTon = 400;
// Points of anti-unit fire for each step handed to LowerEntrenchment; the division drops the rest,
// so 60 points give 2.
constexpr int kFirePerEntrenchment = 25;
// FireAll indexes these with m_nFire, so they must stay in the order in which the fires are
// fought.
constexpr const char* kFireNames[kLandFires] = {"射程４射撃",       "射程３射撃",     "射程２射撃", "射程１回転砲塔",
                                                "射程１その他砲塔", "射程１固定砲塔", "銃撃戦",     "白兵戦"};
constexpr double kClearing = 4;  // engineers for a mine, on the easiest ground

// Fractions are cut off, so half of 5 is 2.
void Scale(CFireSums& sums, double fFactor) {
  sums.m_nAntiArmour = static_cast<int>(sums.m_nAntiArmour * fFactor);
  sums.m_nAntiUnit = static_cast<int>(sums.m_nAntiUnit * fFactor);
}

// Each kind of fire keeps only the share of its own kind of target; the rest is lost. Against 90
// troops and 30 vehicles, 100 points against armour become 25 and 60 against units become 45.
// Without targets the sums stay whole.
void Split(CFireSums& sums, const CTargetCounts& targets) {
  const double fAll = targets.m_nVehicles + targets.m_nTroops;
  if (fAll == 0) return;
  sums.m_nAntiArmour = static_cast<int>(sums.m_nAntiArmour * static_cast<double>(targets.m_nVehicles) / fAll);
  sums.m_nAntiUnit = static_cast<int>(sums.m_nAntiUnit * static_cast<double>(targets.m_nTroops) / fAll);
}

// Everybody else is either personnel, guns or rear units.
CTargetCounts CountVehiclesAndOthers(const CLandList& list) {
  const int nVehicles = list.CountVehicles(kReady);
  return {list.Sum(kReady) - nVehicles, nVehicles};
}

// Who sees more in close combat at night: by night sights and searchlights.
double GetNightSightFactor(const CTechnologyArray& technologies, int nNation) {
  const int nSide = nNation == kJapanese ? kSideJapan : kSideAllies;
  return technologies.GetFactor(nSide, kEffectNightSight) * technologies.GetFactor(nSide, kEffectSearchlight);
}

}  // namespace

// ---- who fires

bool CLandBattle::IsInForce(ELandOrder nAttack) const {
  // An ambush by the defender cancels the attacker's order wherever this is asked. ApplyOrders
  // also looks at the bare order, so some effects hold in spite of an ambush.
  return m_aSides[kAttacker].nOrder == nAttack && m_aSides[kDefender].nOrder != kAmbush;
}

// The three attacks count only if no ambush cancels them; a sally or counter-strike brings
// hand-to-hand fighting whatever the attacker ordered.
bool CLandBattle::FightsHandToHand() const {
  const ELandOrder nDefence = m_aSides[kDefender].nOrder;
  return IsInForce(kGeneralAttack) || IsInForce(kNightAttack) || IsInForce(kAssault) || nDefence == kSally ||
         nDefence == kCounterStrike;
}

int CLandBattle::GetNationality(const CSide& side) const {
  if (side.bJapanese) return kJapanese;
  // Tested before the region, which would otherwise decide for this base too.
  if (m_base.m_strName == "香港") return kBritish;
  switch (m_base.m_nRegion) {
    case kRegionJapan:
    case kRegionTaiwan:
    case kRegionPacific1:
    case kRegionPacific2:
    case kRegionPhilippines:
    case kRegionNewGuinea:
      return kAmerican;
    case kRegionManchuria:
    case kRegionKorea:
    case kRegionSouthSakhalin:
    case kRegionSoviet:
    case kRegionNorthSakhalin:
      return kSoviet;
    case kRegionChina:
      return kChinese;
    case kRegionAustralia: {
      const CNational* pUsa = m_doc.GetNational(kNationUsa);
      return pUsa && pUsa->m_nState == kAlliedPower ? kAmerican : kBritish;
    }
    default:
      return kBritish;
  }
}

CFireSums CLandBattle::GetFireSums(const CSide& side, bool bBreakthrough) const {
  const int nNation = GetNationality(side);
  // The side is known by its address, so callers must pass the element of m_aSides itself; a copy
  // would never count as the attacker.
  const bool bClearsMines = &side == &m_aSides[kAttacker] && side.nOrder == kClearMines;
  // Only cavalry and vehicles pursue, and engineers have other work among the mines.
  const auto isFree = [&](const CLand& land) {
    return IsPursuit() ? land.m_bCavalry || land.IsVehicle() : !(bClearsMines && land.m_bEngineers);
  };
  switch (m_nFire) {
    case kRange4Fire:
    case kRange3Fire:
    case kRange2Fire:
      if (IsPursuit()) return {};
      // Turns the number of the fire into a gun range: fires 0, 1 and 2 take the guns of range 4,
      // 3 and 2. Only the support fires here.
      return SumGunFire(m_doc, side.support, nNation, false,
                        [&](const CLand& land) { return land.m_nGunRange == 4 - m_nFire; });
    case kRotatingFire:
    case kOtherMountFire:
    case kFixedFire: {
      // Must follow the order of the three fires of range 1, as the offset from kRotatingFire
      // picks the form.
      constexpr int kForms[] = {CLand::kRotating, CLand::kOtherForm, CLand::kFixed};
      const int nForm = kForms[m_nFire - kRotatingFire];
      return SumGunFire(m_doc, side.front, nNation, bBreakthrough,
                        [&](const CLand& land) { return land.m_nForm == nForm && isFree(land); });
    }
    case kFirefight: {
      const bool bNoFront = !IsPursuit() && side.front.GetTotal() == 0;  // then its support takes up rifles, all of it
      const int nRifles = bNoFront ? SumRifleFire(m_doc, side.support, nNation, [](const CLand&) { return true; })
                                   : SumRifleFire(m_doc, side.front, nNation, isFree);
      return {0, static_cast<int>(0.8 * nRifles)};
    }
    default: {
      // An ambush never gets past this check, so the night attack below can be tested by its bare
      // order. The night factor belongs here because ComputeFire skips ApplyOrders for this fire.
      if (!FightsHandToHand()) return {};
      CFireSums sums{0, GetCloseCombatStrength(side.front, kReady)};
      if (m_aSides[kAttacker].nOrder == kNightAttack)
        Scale(sums, GetNightSightFactor(m_doc.GetTechnologyArray(), nNation));
      return sums;
    }
  }
}

// ---- at whom

CTargetCounts CLandBattle::GetTargets(const CSide& enemy) const {
  const CLandList line = enemy.GetBattleLine();
  // With its front gone, the support becomes the nearest line. ComputeDamage makes the same choice
  // of lists; the two must agree, or fire would be split by one set of units and spent on another.
  const CLandList& nearest = enemy.front.GetTotal() == 0 ? enemy.support : enemy.front;
  CLandList everybody = line;
  everybody.Add(enemy.rear);
  switch (m_nFire) {
    case kRange4Fire:
    case kRange3Fire:
    case kRange2Fire:
      return CountTroopsAndVehicles(line, kReady);
    case kRotatingFire:
    case kOtherMountFire:
    case kFixedFire:
      return IsPursuit() ? CountVehiclesAndOthers(everybody) : CountTroopsAndVehicles(nearest, kReady);
    case kFirefight:
      if (IsPursuit()) return {everybody.Sum(kReady), 0};
      // A whole front counts as troops, so Split leaves rifle fire undiminished. Against a support
      // of 50 troops and 50 vehicles, half of it is lost on the vehicles.
      return &nearest == &enemy.front ? CTargetCounts{enemy.front.Sum(kReady), 0}
                                      : CountTroopsAndVehicles(enemy.support, kReady);
    default:
      return {nearest.Sum(kReady), 0};
  }
}

// ---- what the orders make of it

void CLandBattle::ApplyOrders(CFire& attack, CFire& defence) const {
  // Works on the sums before Split, for every fire but the last. It changes only sums and targets,
  // never withoutBreakthrough.
  const ELandOrder nAttack = m_aSides[kAttacker].nOrder;
  const ELandOrder nDefence = m_aSides[kDefender].nOrder;
  switch (nAttack) {
    case kClearMines:
    case kAssault:
      Scale(attack.sums, 0.5);
      break;
    case kShatterPositions:
      if (m_nFire == kFirefight) attack.sums = defence.sums = {};
      // A made-up target of troops alone: Split then keeps all the anti-unit fire, which
      // ComputeDamage turns against the works, and drops the anti-armour fire.
      attack.targets = {1, 0};
      break;
    case kGeneralAttack:
      if (IsInForce(kGeneralAttack)) Scale(attack.sums, 1.5);
      break;
    case kNightAttack:
      attack.sums = {};
      Scale(defence.sums, 0.5);
      break;
    case kArmouredBreakthrough:
      defence.sums.m_nAntiArmour *= 2;
      break;
    case kWithdrawal:
      attack.sums = {};
      break;
    case kPursueDefender:
      Scale(attack.sums, 2);
      break;
    default:
      break;
  }
  switch (nDefence) {
    case kSally:
      Scale(defence.sums, 1.5);
      break;
    case kCounterStrike:
      Scale(defence.sums, 1.2);
      break;
    case kAmbush:
      if (nAttack == kNormalAttack || nAttack == kClearMines || nAttack == kShatterPositions) Scale(defence.sums, 0.5);
      break;
    case kRetreat:
      defence.sums = {};
      break;
    case kPursueAttacker:
      Scale(defence.sums, 2);
      break;
    default:
      break;
  }
}

// Who runs short fires half as much from then on, and an attack that counted on more loses heart.
void CLandBattle::UseAmmunition(CSide& side, CFire fire) {
  // The fire comes by value, so the cuts below stay in here; what is left of it goes into the
  // side's own fields at the end.
  const int nPerTon = m_nFire == kFirefight ? kRoundsPerTon : kShellsPerTon;
  CFireSums& sums = fire.sums;
  int nNeed = 0;
  // Rounds up, so a part of a unit costs a whole one: 501 points of gun fire need 3.
  const auto count = [&] { nNeed = (sums.m_nAntiUnit + sums.m_nAntiArmour + nPerTon - 1) / nPerTon; };
  const auto economise = [&] {
    if (&side == &m_aSides[kAttacker]) {
      const bool bGeneralAttack = IsInForce(kGeneralAttack);
      const bool bBreakthrough = IsInForce(kArmouredBreakthrough) && m_nFire < kFirefight;
      // Takes back the factor of 1.5 from ApplyOrders, so 150 becomes 100 before the halving
      // below.
      if (bGeneralAttack) sums = {sums.m_nAntiArmour * 2 / 3, sums.m_nAntiUnit * 2 / 3};
      // ApplyOrders leaves the attacker's own sums alone under this order, so the second set can
      // replace them as it is.
      if (bBreakthrough) sums = fire.withoutBreakthrough;
      m_bMoraleCollapses |= (bGeneralAttack || bBreakthrough) && side.nMorale > 0;
    }
    Scale(sums, 0.5);
    count();
  };

  side.nAmmunitionUsed = 0;
  if (m_nFire != kHandToHand) {
    count();
    if (side.bShortOfAmmunition) economise();
    // The flag was tested just before and is set only in here, so a fire is halved once at most,
    // whether the shortage is old or new.
    if (!side.bShortOfAmmunition && side.nAmmunition < nNeed) {
      side.bShortOfAmmunition = true;
      economise();
    }
    side.nAmmunitionUsed = std::min(side.nAmmunition, nNeed);
    if (side.nAmmunitionUsed < nNeed) {
      // Cuts the fire to what the stock covers if halving was not enough. With 1 unit in stock,
      // 1000 points of gun fire need 4, are halved to 500 needing 2, and end as 250. The product
      // is taken in 64 bits so that it can't overflow.
      const auto limit = [&](int n) { return static_cast<int>(static_cast<int64_t>(side.nAmmunition) * n / nNeed); };
      sums = {limit(sums.m_nAntiArmour), limit(sums.m_nAntiUnit)};
    }
  }
  side.nAntiArmour = sums.m_nAntiArmour;
  side.nAntiUnit = sums.m_nAntiUnit;
}

// Whether anybody fires.
bool CLandBattle::ComputeFire() {
  std::array<CFire, 2> aFires;
  for (int i = 0; i < 2; ++i) {
    const bool bBreakthrough = i == kAttacker && IsInForce(kArmouredBreakthrough);
    aFires[i] = {GetFireSums(m_aSides[i], bBreakthrough), GetFireSums(m_aSides[i], false), GetTargets(m_aSides[1 - i])};
  }
  // Has to come before Split, since an order may replace the targets that Split divides by.
  if (m_nFire != kHandToHand) ApplyOrders(aFires[kAttacker], aFires[kDefender]);
  for (int i = 0; i < 2; ++i) {
    Split(aFires[i].sums, aFires[i].targets);
    Split(aFires[i].withoutBreakthrough, aFires[i].targets);
    UseAmmunition(m_aSides[i], aFires[i]);
  }
  // If all four results are zero, FireAll skips the damage and goes straight on to the check of
  // morale.
  return std::any_of(m_aSides.begin(), m_aSides.end(),
                     [](const CSide& side) { return side.nAntiArmour != 0 || side.nAntiUnit != 0; });
}

// ---- what it destroys

void CLandBattle::Hit(CSide& side, CLandList targets, int nFire) {
  // Adds the losses of one kind of fire to side.losses and removes nobody yet. Entrenchments and
  // ground protect only the defender, and neither in pursuit nor hand to hand.
  InitDefence(targets);
  if (&side == &m_aSides[kDefender] && !IsPursuit() && m_nFire != kHandToHand) {
    // Who leaves his works to strike loses their bonus but keeps that of the terrain.
    const bool bInTheOpen = side.nOrder == kSally || side.nOrder == kCounterStrike;
    AddDefenceExceptVehicles(targets, (bInTheOpen ? 0 : GetLandBattleFortificationBonus(m_nEntrenchmentRate)) +
                                          GetTerrainDefenceBonus(m_doc, m_base));
  }
  // Shares go by the number of units in each entry. Gun fires and the last two fires then use
  // different rules to turn shares into losses.
  const CLandPairs aWeights = targets.GetCountArray(kBoth);
  CLandPairs aShares;
  CLandPairs aLosses;
  DistributeByWeight(aWeights, aShares, nFire, SumDWordArray(aWeights));
  (m_nFire < kFirefight ? ComputeBattleLosses : ComputeLossesSparingVehicles)(targets, aShares, aLosses);
  side.losses.AddPairs(targets, aLosses);
}

void CLandBattle::ClearMines() {
  const int nEngineers = m_aSides[kAttacker].front.GetEngineerCount();
  // At a difficulty of 1, 22 engineers of the front clear 5 mines, if that many are left. The base
  // loses them at once, not in ApplyDamage.
  m_nMinesCleared =
      std::min(static_cast<int>(nEngineers / (GetLandMineDifficulty(m_doc, m_base) * kClearing)), m_base.m_nLandMines);
  m_base.m_nLandMines -= m_nMinesCleared;
}

void CLandBattle::ComputeDamage() {
  m_nShattered = m_nMinesCleared = 0;
  // ApplyDamage adds these to the totals after each fire, so losses left from the fire before
  // would count twice.
  for (CSide& side : m_aSides) side.losses.RemoveAll();
  const ELandOrder nAttack = m_aSides[kAttacker].nOrder;
  // This method runs for each fire that does anything; tying the work to one of them keeps it to
  // once a round.
  if (m_nFire == kFirefight && nAttack == kClearMines) ClearMines();

  // Nobody is removed in this loop, so both sides suffer the same fire at full strength and
  // neither gains by being first.
  for (int i = 0; i < 2; ++i) {
    const CSide& shooter = m_aSides[i];
    CSide& target = m_aSides[1 - i];
    if (i == kAttacker && nAttack == kShatterPositions && m_nFire < kFirefight) {
      m_nShattered = m_base.LowerEntrenchment(shooter.nAntiUnit / kFirePerEntrenchment);
      // Lower works change the rate that Hit reads, so it is worked out again here.
      m_nEntrenchmentRate = m_base.GetEntrenchmentRate(target.participants.SumTroopsAndGuns());
      continue;
    }
    const bool bAnybody = IsPursuit() && m_nFire != kHandToHand;
    CLandList targets = bAnybody || m_nFire < kRotatingFire ? target.GetBattleLine()
                        : target.front.GetTotal() == 0      ? target.support
                                                            : target.front;
    if (bAnybody) targets.Add(target.rear);

    // Anti-unit fire falls on all but vehicles; below, anti-armour fire gets the vehicles alone.
    // Rifles and close combat stop after the first part.
    CLandList soft = targets;
    soft.ClearVehicles();
    Hit(target, soft, shooter.nAntiUnit);
    if (m_nFire >= kFirefight) continue;
    targets.ClearTroopsAndGuns();
    targets.ClearRear();
    Hit(target, targets, shooter.nAntiArmour);
  }
}

void CLandBattle::ApplyDamage() {
  for (CSide& side : m_aSides) {
    side.nRoundLosses += side.losses.GetTotal();
    side.totalLosses.Add(side.losses);
    side.Remove(side.losses);
    // UseAmmunition took no more than the stock, so this can't fall below zero.
    side.nAmmunition -= side.nAmmunitionUsed;
  }
}

void CLandBattle::FireAll(CLandBattleScreen& screen) {
  const auto isGone = [](const CSide& side) { return side.GetUnits() + side.rear.GetTotal() == 0; };
  // The counter is a member because the methods called below read it to know which fire is on.
  for (m_nFire = 0; m_nFire < kLandFires; ++m_nFire) {
    Trace<kLandFire>(kFireNames[m_nFire]);
    if (ComputeFire()) {
      m_bFired = true;
      // Who is alone fires on at mines and positions; else there is nothing to see.
      const ELandOrder nOrder = m_aSides[kAttacker].nOrder;
      const bool bSeen = nOrder == kClearMines || nOrder == kShatterPositions ||
                         !std::any_of(m_aSides.begin(), m_aSides.end(), isGone);
      // The order matters: the fire is shown before its damage is known, and the losses while the
      // units still stand in their lists. ApplyDamage then removes them, and Refresh shows what is
      // left.
      if (bSeen) screen.ShowFire(*this);
      ComputeDamage();
      if (bSeen) screen.ShowLosses(*this);
      ApplyDamage();
      screen.Refresh();
    }
    // Also done after a fire in which nobody fired.
    CheckMorale(screen);
  }
  EndRound(screen);
}
