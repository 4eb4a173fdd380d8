// The defence of a land force, who of it can be hit, and the fire that it delivers.
#include "data/forces/land_combat.h"

#include <algorithm>
#include <cstdint>

#include "data/forces/land_fire_correction.h"
#include "data/forces/naval_weapon.h"
#include "doc/kavrel_doc.h"
#include "platform/trace.h"

// FormatGuns pads shorter names to this width so that the counts line up.
static constexpr int kNameColumns = 20;

// ---- defence

void InitDefence(CLandList& list) {
  // Every entry starts from the durability of its type. The three functions below only adjust this
  // value, so they need this one to run first, and running it again discards their changes.
  for (CLandEntry& entry : list) entry.m_nDefence = entry.m_pType->m_nDurability;
}

void AddDefenceExceptVehicles(CLandList& list, int n) {
  for (CLandEntry& entry : list)
    if (!entry.m_pType->IsVehicle()) entry.m_nDefence += n;
}

// Vehicles are doubled up to 60 and everything else is halved but not below 1: a defence of 35
// becomes 60 for a vehicle and 17 for others.
void ScaleDefenceByKind(CLandList& list) {
  for (CLandEntry& entry : list)
    entry.m_nDefence =
        entry.m_pType->IsVehicle() ? std::min(entry.m_nDefence * 2, 60) : std::max(entry.m_nDefence / 2, 1);
}

// The ceiling is 20 here, against 60 in ScaleDefenceByKind: 8 becomes 16 and 15 becomes 20. Other
// kinds keep their value.
void DoubleVehicleDefence(CLandList& list) {
  for (CLandEntry& entry : list)
    if (entry.m_pType->IsVehicle()) entry.m_nDefence = std::min(entry.m_nDefence * 2, 20);
}

// ---- targets

template <class Condition>
static CLandPairs GetTargets(const CLandList& list, Condition isTarget) {
  // Each entry adds two numbers, ready and then used, even when it is no target. The zeros keep
  // the pair of entry i at 2i and 2i + 1; leaving them out would shift the pairs of all later
  // entries.
  CLandPairs targets;
  for (const CLandEntry& entry : list) {
    const bool bTarget = isTarget(*entry.m_pType);
    targets.push_back(bTarget ? entry.InTens(entry.m_nReady) : 0);
    targets.push_back(bTarget ? entry.InTens(entry.m_nUsed) : 0);
  }
  return targets;
}

CLandPairs GetAllCounts(const CLandList& list) {
  return GetTargets(list, [](const CLand&) { return true; });
}

CLandPairs GetExposedCounts(const CLandList& list, bool bWorkers) {
  return GetTargets(list, [=](const CLand& land) {
    return !land.IsVehicle() && (bWorkers || !(land.m_bEngineers || land.m_bBulldozer));
  });
}

CLandPairs GetAirfieldWorkerCounts(const CLandList& list, bool bWorkers) {
  return GetTargets(list, [=](const CLand& land) {
    // Maintenance troops count with or without bWorkers, which only adds the engineers and
    // bulldozers.
    return land.m_bMaintenance || (bWorkers && (land.m_bEngineers || land.m_bBulldozer));
  });
}

CTargetCounts CountTroopsAndVehicles(const CLandList& list, int nWhich) {
  return {list.CountTroops(nWhich) + list.CountGuns(nWhich), list.CountVehicles(nWhich)};
}

CTargetCounts CountNonVehiclesAndVehicles(const CLandList& list, int nWhich) {
  const int nVehicles = list.CountVehicles(nWhich);
  // Subtracting from the total leaves every kind but vehicles in the first number.
  return {list.Sum(nWhich) - nVehicles, nVehicles};
}

CTargetCounts CountShortRangeTroopsAndVehicles(const CLandList& list, int nWhich) {
  // Units with another gun range are in neither number, and rear units are left out whatever their
  // range.
  return {
      list.SumIf(nWhich, [](const CLand& land) { return land.m_nGunRange == 1 && (land.IsTroops() || land.IsGun()); }),
      list.SumIf(nWhich, [](const CLand& land) { return land.m_nGunRange == 1 && land.IsVehicle(); })};
}

// ---- fire as the types have it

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

int GetReadyCloseCombat(const CLandList& list) { return GetCloseCombatStrength(list, kReady); }

int GetVehicleDurability(const CLandList& list) {
  const int nSum = list.SumValues(
      kReady, [](const CLand& land) { return land.IsVehicle() && land.m_nGunRange == 1 ? land.m_nDurability : 0; });
  // A force without ready vehicles of gun range 1 gives 1 instead of 0, so the result can stand as
  // a divisor.
  return nSum == 0 ? 1 : nSum;
}

int GetTroopDurability(const CLandList& list, int nBonus) {
  const int nSum = list.SumValues(kReady, [=](const CLand& land) {
    // The bonus goes into the value of each type before the summing, and only for types that
    // qualify, so it cannot lift a force without short-range troops or guns above the minimum of
    // 1.
    return (land.IsTroops() || land.IsGun()) && land.m_nGunRange == 1 ? nBonus + land.m_nDurability : 0;
  });
  return nSum == 0 ? 1 : nSum;
}

int GetBasicAmmoConsumption(const CLandList& list, int nTroopTargets, int nVehicleTargets) {
  // The targets are added in 64 bits, and nReady below is 64 bits wide too, so that the products
  // of fire, units and targets do not overflow an int.
  const int64_t nTargets = static_cast<int64_t>(nTroopTargets) + nVehicleTargets;
  // Without targets no ammunition is used, and the divisions below never see a zero.
  if (nTargets <= 0) return 0;
  int64_t nGuns = 0;
  int64_t nRifles = 0;
  for (const CLandEntry& entry : list) {
    const int64_t nReady = entry.m_nReady;
    // The fire of an entry is shared out by the proportion of the two kinds of target, multiplying
    // first so that little is lost in the division. With fire 10, 30 ready units, 60 troop and 40
    // vehicle targets this line adds 10 * 30 * 60 / 100 = 180.
    nGuns += entry.m_pType->m_nAntiUnitFire * nReady * nTroopTargets / nTargets;
    nGuns += entry.m_pType->m_nAntiArmourFire * nReady * nVehicleTargets / nTargets;
    nRifles += entry.m_pType->m_nStrafingFire * nReady * nTroopTargets / nTargets;
  }
  // Adding the divisor less one rounds up, separately for guns and rifles: 250 of gun fire costs 1
  // and 251 costs 2, while rifle fire costs 1 up to 400 and 2 from 401.
  return static_cast<int>((nGuns + 249) / 250 + (nRifles + 399) / 400);
}

// ---- fire with the corrections by technologies

namespace {

template <class Condition>
CFireSums SumCorrected(const CLandList& list, int nNationality, bool bVehicleBonus, Condition condition) {
  CFireSums sums;
  for (const CLandEntry& entry : list) {
    const CLand& land = *entry.m_pType;
    if (!condition(land)) continue;
    // The corrections follow nNationality, the nation that fires, and not the nationality of the
    // type.
    const CCorrectedFire fire = GetCorrectedAntiArmour(ActiveDoc(), nNationality, land);
    const bool bBonus = bVehicleBonus && land.IsVehicle();
    // The half is taken from the fire of the whole entry, so at most one remainder is lost: 3
    // ready vehicles with fire 5 deliver 15 + 7 = 22, where halving for each unit would give 21.
    const auto deliver = [&](int nFire) { return entry.m_nReady * nFire + (bBonus ? entry.m_nReady * nFire / 2 : 0); };
    sums.m_nAntiArmour += deliver(fire.m_nAntiArmour);
    sums.m_nAntiUnit += deliver(fire.m_nAntiUnit);
  }
  return sums;
}

template <class Condition>
int SumCorrectedRifles(const CLandList& list, int nNationality, Condition condition) {
  int nSum = 0;
  for (const CLandEntry& entry : list)
    if (condition(*entry.m_pType))
      nSum += entry.m_nReady * GetCorrectedRifleFire(ActiveDoc(), nNationality, *entry.m_pType);
  return nSum;
}

bool IsMobile(const CLand& land) { return land.m_bCavalry || land.IsVehicle(); }

}  // namespace

CFireSums SumCorrectedFireByRange(const CLandList& list, int nNationality, int nRange) {
  // The bonus is off here, so vehicles count like everything else.
  return SumCorrected(list, nNationality, false, [=](const CLand& land) { return land.m_nGunRange == nRange; });
}

CFireSums SumCorrectedFireByForm(const CLandList& list, int nNationality, int nForm, bool bVehicleBonus) {
  return SumCorrected(list, nNationality, bVehicleBonus, [=](const CLand& land) { return land.m_nForm == nForm; });
}

CFireSums SumCorrectedFireByFormExceptEngineers(const CLandList& list, int nNationality, int nForm,
                                                bool bVehicleBonus) {
  return SumCorrected(list, nNationality, bVehicleBonus,
                      [=](const CLand& land) { return land.m_nForm == nForm && !land.m_bEngineers; });
}

CFireSums SumCorrectedFireOfCavalryAndVehicles(const CLandList& list, int nNationality, int nForm) {
  return SumCorrected(list, nNationality, false,
                      [=](const CLand& land) { return land.m_nForm == nForm && IsMobile(land); });
}

int SumCorrectedStrafing(const CLandList& list, int nNationality) {
  return SumCorrectedRifles(list, nNationality, [](const CLand&) { return true; });
}

int SumCorrectedStrafingExceptEngineers(const CLandList& list, int nNationality) {
  return SumCorrectedRifles(list, nNationality, [](const CLand& land) { return !land.m_bEngineers; });
}

int SumCorrectedStrafingOfCavalryAndVehicles(const CLandList& list, int nNationality) {
  return SumCorrectedRifles(list, nNationality, IsMobile);
}

// ---- guns that answer a fleet

static const CNavalWeapon& ShipWeaponOf(const CLandEntry& entry) {
  return NavalWeaponTable[entry.m_pType->m_nShipWeapon];
}

void CollectShipWeaponGuns(const CLandList& list, int nClass, CLandList& other) {
  // The ready count is assigned and not added, so collecting the same class twice does not double
  // the guns. Entries without ready guns are passed over and leave no empty entry behind.
  for (const CLandEntry& entry : list)
    if (entry.m_pType->m_nShipWeapon != kNoWeapon && ShipWeaponOf(entry).nRange == nClass && entry.m_nReady > 0)
      other.Of(entry.m_pType).m_nReady = entry.m_nReady;
}

void LimitShipWeaponGuns(CLandList& list, int nBudget) {
  // The budget is spent in list order, so early entries are served in full and late ones may get
  // nothing. With a budget of 10 and a weight of 2, 3 guns take 6; of the next 5 guns only 2
  // remain, and every later entry of that weight drops to 0.
  for (CLandEntry& entry : list) {
    const double fWeight = ShipWeaponOf(entry).dAmmunition;
    // With a budget of 0 or more, a weight of 0 never reaches the division, because its product is
    // not above the budget.
    if (nBudget < static_cast<int>(entry.m_nReady * fWeight)) entry.m_nReady = static_cast<int>(nBudget / fWeight);
    nBudget -= static_cast<int>(entry.m_nReady * fWeight);
  }
}

// Each entry is rounded up, whereas LimitShipWeaponGuns rounds down: 3 guns of weight 0.5 count 2
// here and 1 there.
int GetShipWeaponWeight(const CLandList& list) {
  int nWeight = 0;
  for (const CLandEntry& entry : list)
    nWeight += static_cast<int>(entry.m_nReady * ShipWeaponOf(entry).dAmmunition + 0.99999);
  return nWeight;
}

void FormatGuns(const CLandList& list, std::string& text) {
  // Each row begins with its own line break, so the rows can follow a heading that has none at its
  // end.
  for (const CLandEntry& entry : list)
    text += Format("\n%-*s×%4d門", kNameColumns, entry.m_pType->m_strName, entry.GetTotal());
}
