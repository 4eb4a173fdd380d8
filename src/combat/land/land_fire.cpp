/*
 * Adds up the fire of a land force, entry by entry. The first functions use the plain values of
 * the types for whichever count the caller selects, and estimate ammunition from them. The battle
 * functions take ready units alone, correct their values for the nationality, and let a predicate
 * choose the types that fire.
 */
#include "combat/land/land_fire.h"

#include <cstdint>

#include "combat/land/weapon_technologies.h"
#include "doc/kavrel_doc.h"

// ---- as the types have it

int GetAntiArmourFire(const CLandList& list, int nWhich) {
  return list.SumValues(nWhich, [](const CLand& land) { return land.m_nAntiArmourFire; });
}

int GetAntiUnitFire(const CLandList& list, int nWhich) {
  return list.SumValues(nWhich, [](const CLand& land) { return land.m_nAntiUnitFire; });
}

int GetStrafingFire(const CLandList& list, int nWhich) {
  return list.SumValues(nWhich, [](const CLand& land) { return land.m_nStrafingFire; });
}

int GetCloseCombatStrength(const CLandList& list, int nWhich) {
  return list.SumValues(nWhich, [](const CLand& land) { return land.m_nCloseCombat; });
}

CTargetCounts CountTroopsAndVehicles(const CLandList& list, int nWhich) {
  return {list.CountTroops(nWhich) + list.CountGuns(nWhich), list.CountVehicles(nWhich)};
}

// Splits the fire by the share of each kind of target. 100 ready units with anti-unit fire 10,
// against 300 troops and 100 vehicles, give 100 * 10 * 300 / 400 = 750, which costs 3. Without
// targets nothing is used.
int GetBasicAmmoConsumption(const CLandList& list, int nTroopTargets, int nVehicleTargets) {
  const int64_t nTargets = static_cast<int64_t>(nTroopTargets) + nVehicleTargets;
  if (nTargets <= 0) return 0;
  int64_t nGuns = 0;
  int64_t nRifles = 0;
  for (const CLandEntry& entry : list) {
    const int64_t nReady = entry.m_nReady;
    nGuns += entry.m_pType->m_nAntiUnitFire * nReady * nTroopTargets / nTargets;
    nGuns += entry.m_pType->m_nAntiArmourFire * nReady * nVehicleTargets / nTargets;
    nRifles += entry.m_pType->m_nStrafingFire * nReady * nTroopTargets / nTargets;
  }
  // Guns and rifles are rounded up separately, so a little of both costs 2.
  return static_cast<int>((nGuns + 249) / 250 + (nRifles + 399) / 400);
}

// ---- in a battle

CFireSums SumGunFire(CKavrelDoc& doc, const CLandList& list, int nNationality, bool bVehicleBonus,
                     const CWhoFires& fires) {
  CFireSums sums;
  for (const CLandEntry& entry : list) {
    const CLand& land = *entry.m_pType;
    if (!fires(land)) continue;
    const CCorrectedFire fire = GetCorrectedAntiArmour(doc, nNationality, land);
    const bool bBonus = bVehicleBonus && land.IsVehicle();
    // The half is taken from the product, not from the fire of one unit: 3 vehicles with fire 5
    // deliver 15 + 7 = 22.
    const auto deliver = [&](int nFire) { return entry.m_nReady * nFire + (bBonus ? entry.m_nReady * nFire / 2 : 0); };
    sums.m_nAntiArmour += deliver(fire.m_nAntiArmour);
    sums.m_nAntiUnit += deliver(fire.m_nAntiUnit);
  }
  return sums;
}

int SumRifleFire(CKavrelDoc& doc, const CLandList& list, int nNationality, const CWhoFires& fires) {
  int nSum = 0;
  for (const CLandEntry& entry : list)
    if (fires(*entry.m_pType)) nSum += entry.m_nReady * GetCorrectedRifleFire(doc, nNationality, *entry.m_pType);
  return nSum;
}
