/*
 * Turns guns and hit rates into targets, shells and hits. A battle first settles what kind of ship
 * a weapon fires at and how many hits each target should take; ShareFire() then uses up a round
 * and has ShareShells() pick ships and divide the shells. DrawHits() later works on the record of
 * a single target and decides which shells hit. The hit rates come from the caller, either as a
 * number or as a function of the weapon, and CExplainedRate builds one factor by factor.
 */
#include "combat/naval/fire_rules.h"

#include <algorithm>

#include "combat/naval/armour.h"
#include "data/forces/ship_total.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

// Rounds halves up, so 12.5 becomes 13, and keeps the result within 0 to 100.
static int RoundHitRate(double dPercent) { return std::clamp(static_cast<int>(dPercent + 0.5), 0, 100); }

// Wanted hits divided by the rate: 3 hits at 40% take 300 / 40 = 7.5, so 8 shells. A rate of 0
// counts like 1%, which avoids the division by zero and asks for 300. The result is at least 1, so
// callers may divide by it.
int GetShellsNeeded(int nConcentration, double dHitRate) {
  const double dShells = ConcentrationCount(nConcentration) * 100.0;
  return std::max(static_cast<int>((dHitRate > 0 ? dShells / dHitRate : dShells) + 0.5), 1);
}

void SaveShells(CFireList::CEntry& entry, int nTargets, double dHitRate) {
  // The difference shows at low rates: for 3 hits, 12.5% is taken as 13% here and needs 23 shells,
  // while ShareShells() reckons with 24.
  const int nHitRate = RoundHitRate(dHitRate);  // unlike what the shells are shared out by
  const int nEnough = std::max(nTargets, 1) * GetShellsNeeded(entry.nConcentration, nHitRate);
  if (entry.nGuns <= nEnough) return;
  entry.detail.SelectShipsForShots(nEnough);
  // Counted again from the ships, because the selection works by ship and needn't end up at
  // exactly nEnough.
  entry.nGuns = entry.detail.SumFiring();
}

bool HasWeakBattleship(const CShipArray& ships) {
  constexpr int kWeak = 12000;
  return ships.Any(
      [](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupBattleship && ship.GetSteps() < kWeak; });
}

int ChooseTargetType(const CShipArray& enemies, int nWeapon) {
  constexpr int kNone = -1;
  const CNavalWeapon& weapon = NavalWeaponTable[nWeapon];
  CShipTotal total;
  total.CountGunTargets(enemies);
  const auto& counts = total.m_aCounters;

  // If nothing is counted in any of these groups, a torpedo goes on to the rules for guns below.
  if (weapon.bTorpedo) {
    if (counts[kFireAtBattleships] > 0) return kFireAtBattleships;
    if (counts[kFireAtOthers] > 0) return kFireAtOthers;
    if (counts[kFireAtCruisers] > 0) return kFireAtCruisers;
    if (counts[kFireAtSmallShips] > 0) return kFireAtSmallShips;
    if (counts[kFireAtSubmarines] > 0) return kFireAtSubmarines;
  }
  if (weapon.nRange < 1 || weapon.nRange == kChosenRange || DoSidesStop(enemies, nWeapon)) return kNone;
  if (weapon.nRange >= 7) {
    if (weapon.nRange >= 10 && counts[kFireAtBattleships] > 0) return kFireAtBattleships;
    if (counts[kFireAtCruisers] > 0) return kFireAtCruisers;
    if (counts[kFireAtSmallShips] > 0) return kFireAtSmallShips;
    if (counts[kFireAtSubmarines] > 0) return kFireAtSubmarines;
    // Reached when there are no cruisers, small ships or submarines. Ranges 7 to 9 then take on
    // battleships if at least one of them is weak.
    const bool bWeakOnes = weapon.nRange < 10 && counts[kFireAtBattleships] > 0 && HasWeakBattleship(enemies);
    return bWeakOnes ? kFireAtBattleships : kFireUnspecified;
  }
  // Ranges 1 to 6. Small ships must outnumber the others; a tie leaves the target unspecified.
  return counts[kFireAtOthers] < counts[kFireAtSmallShips] ? kFireAtSmallShips : kFireUnspecified;
}

int ChooseSurfaceConcentration(const CShipArray& enemies, const CFireList::CEntry& entry, double dHitRate,
                               bool bFromCoast) {
  constexpr int kMost = 12;
  const CNavalWeapon& weapon = NavalWeaponTable[entry.nWeapon];
  CShipArray targets = enemies.GetSurfaceTargets(entry.nTargetType);
  // None of the chosen kind is there: the whole fleet gives the average instead.
  if (targets.IsEmpty()) targets = enemies;
  const auto reduce = [&](int n) { return entry.nTargetType == kFireUnspecified ? static_cast<int>(n * 0.6) : n; };
  const int nSteps = targets.GetAverageSteps(weapon.bTorpedo), nPower = weapon.nFirepower;
  // The order of rounding matters. With 1000 steps, power 300 and no chosen target, a coast gets
  // 600 / 300 = 2, a ship 3 * 0.6 = 1. A weapon without power gets 0 instead of a division by
  // zero.
  const int nSize = nPower <= 0 ? 0 : bFromCoast ? reduce(nSteps) / nPower : reduce(nSteps / nPower);
  // Cut off, not rounded: 0.9% counts as 0 and gives the highest concentration.
  const int nHitRate = static_cast<int>(dHitRate);
  return nHitRate == 0 ? kMost : ConcentrationForSize(nSize, entry.nGuns, nHitRate);
}

void ShareFire(CFireList& fire, const CShipArray& enemies, EAttackKind attack, const CHitRate& getHitRate) {
  fire.UseRounds();
  for (CFireList::CEntry& entry : fire.m_entries)
    if (entry.nGuns > 0) ShareShells(entry, enemies, attack, getHitRate(entry.nWeapon));
}

void ShareShells(CFireList::CEntry& entry, const CShipArray& enemies, EAttackKind attack, double dHitRate) {
  // 20 guns with 8 shells for one target make 2 targets; 5 guns still get one.
  const int nForOne = GetShellsNeeded(entry.nConcentration, dHitRate), nWanted = std::max(entry.nGuns / nForOne, 1);
  TraceFor<kFireForOne>(GetTraceTopic(attack), nForOne);
  const CShipArray targets =
      ChooseTargetShips(enemies, attack, entry.nTargetType, std::min(nWanted, enemies.GetSize()));
  entry.targets.assign(targets.begin(), targets.end());
  // Divided by the ships really chosen, which may be fewer than wanted, so this has to follow the
  // choice.
  DistributeEvenly(entry.shots, entry.nGuns, targets.GetSize());
  SkewToFront(ConcentrationCount(entry.nConcentration), entry.shots);
}

std::vector<int> DrawHits(CKavrelDoc& doc, CFireData& fire, int nKey, const CHitRate& getHitRate) {
  const int nShip = doc.GetShipIndex(fire.m_pTarget);
  std::vector<int> hits;
  for (CFireData::CShots& shots : fire.m_shots) {
    shots.nHitRate = RoundHitRate(getHitRate(shots.nWeapon));
    // The number of hits is fixed first; chance then decides merely which shells they are.
    shots.nHits = ApplyPercent(shots.nShells, shots.nHitRate, nShip, nKey);
    std::vector<int> flags;
    PickRandomSlots(flags, shots.nShells, shots.nHits);
    hits.insert(hits.end(), flags.begin(), flags.end());
  }
  return hits;
}

bool SpoilsAim(int nWeather) {
  return nWeather == kStrongWind || nWeather == kRain || nWeather == kSnow || nWeather == kFog;
}

double GetSpeedFactor(const CShip& target) {
  const int nSpeed = target.GetSurfaceSpeed();
  // The limits belong to the slower group: 20 knots give 1.1, 21 give 1.0.
  return nSpeed <= 10 ? 1.2 : nSpeed <= 20 ? 1.1 : nSpeed <= 25 ? 1.0 : nSpeed <= 30 ? 0.9 : 0.8;
}

double GetSizeFactor(const CShip& target) {
  constexpr int kLargeOfItsKind = 4000;
  const CBody* const pBody = target.m_pClass->m_pBody;
  // A ship without a body counts as small. In the middle class, 4000 gives 0.9 and 3999 gives 0.8.
  if (!pBody || pBody->GetSizeClass() == kBodySmall) return 0.7;
  if (pBody->GetSizeClass() == kBodyLarge) return 1.0;
  return pBody->m_nSize >= kLargeOfItsKind ? 0.9 : 0.8;
}

CExplainedRate::CExplainedRate(const char* pszName, int nBase, std::string* pText) : m_dRate(nBase), m_pText(pText) {
  // Replaces what the text held; the later steps append to it.
  if (pText) *pText = Format("\r\n%s%d%%", pszName, nBase);
}

void CExplainedRate::Apply(const char* pszReason, double dFactor) {
  if (dFactor == 1) return;
  m_dRate *= dFactor;
  // Whole factors are told without a decimal. One like 0.85 is told with a single decimal but
  // counts in full.
  const bool bWhole = dFactor == static_cast<int>(dFactor);
  if (m_pText) *m_pText += Format(bWhole ? "\r\n%s%1.0f倍" : "\r\n%s%1.1f倍", pszReason, dFactor);
}

int CExplainedRate::Finish() {
  // m_dRate stays unrounded, so Get() gives the exact rate even after this.
  const int nRate = RoundHitRate(m_dRate);
  if (m_pText) *m_pText += Format("\r\n最終命中率 %d%%", nRate);
  return nRate;
}
