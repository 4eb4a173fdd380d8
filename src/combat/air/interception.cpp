/*
 * Settles the answer to an air raid: a level is drawn for the point, turned into a percentage of
 * the raiders, and that limits the aircraft that rise. The unit builders walk through the
 * organisations of a base or of ships, and Assign moves aircraft into the unit while it counts
 * down the limit and books the light oil. Fleet patrols use the same way with a fixed number of
 * aircraft. The ratings at the end stand apart from this path.
 */
#include "combat/air/interception.h"

#include <algorithm>
#include <climits>

#include "data/forces/air.h"
#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/technology.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_queries.h"
#include "platform/check_flags.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

// ---- levels

static int GetPatrolRange(const CBasePoint& point) {
  if (point.IsBase()) return point.AsBase()->m_nPatrolRange;
  return point.IsForce() ? point.AsForce()->m_nPatrolRadius : 0;
}

static bool IsWarned(const CBasePoint& point, const CAirForce& raid) {
  if (!raid.m_pTarget) return false;
  const int nRange = GetPatrolRange(*raid.m_pTarget);
  // The patrol belongs to the target of the raid and must reach as far as the answering point. A
  // range of 0 never warns, even at the target itself.
  return nRange && nRange >= GetPointDistance(*raid.m_pTarget, point) * kKmPerMapUnit;
}

// The Soviet Union and the mainland have none of the Allied radar.
static int CountInterceptTechnologies(CKavrelDoc& doc, const CBasePoint& point) {
  constexpr int kWithout[] = {kRegionManchuria, kRegionKorea,  kRegionSouthSakhalin,
                              kRegionChina,     kRegionSoviet, kRegionNorthSakhalin};
  const CTechnologyArray& technologies = doc.GetTechnologyArray();
  if (point.IsBase()) {
    const int nRegion = point.AsBase()->m_nRegion;
    const bool bWithout = point.IsAllied() && std::ranges::find(kWithout, nRegion) != std::end(kWithout);
    // The regions matter to Allied points alone; others keep their technologies there.
    return bWithout ? 0 : technologies.CountBaseInterceptTechs(point);
  }
  // A point that is no base is taken for a fleet. One Soviet ship is enough to cost an Allied
  // fleet all its technologies.
  const bool bSoviet = point.AsForce()->GetShips().HasSovietShip();
  return point.IsAllied() && bSoviet ? 0 : technologies.CountFleetInterceptTechs(point);
}

// Starts from a random base, adds 1 for a warning and 1 for each technology: a base of 5 with a
// warning and two technologies gives 8.
int GetInterceptLevel(CKavrelDoc& doc, const CBasePoint& point, const CAirForce& raid) {
  constexpr int kHighest = 14, kAlliedHighest = 11;
  int nLevel = Random(8) + 2;
  if (IsWarned(point, raid)) ++nLevel;
  const int nTechnologies = CountInterceptTechnologies(doc, point);
  nLevel += nTechnologies;
  const int nWeather = doc.GetWeather().GetWeatherAt(point);
  // Bad weather counts only where no technology helps to find the raid.
  if (!nTechnologies && (nWeather == kCloudy || nWeather == kRain || nWeather == kSnow)) --nLevel;
  nLevel = std::max(nLevel, 1);
  if (CheckFlags[CF_INTERSEPT_MAX]) nLevel = kHighest;
  if (CheckFlags[CF_INTERSEPT_LOW]) nLevel = 1;
  // The cap comes after the check flags, so even a forced maximum is 11 for the Allies.
  nLevel = std::min(nLevel, point.IsAllied() ? kAlliedHighest : kHighest);
  Trace<kInterceptionLevel>(point, nLevel);
  return nLevel;
}

int GetInterceptPercent(int nLevel) {
  constexpr int kPercent[] = {0, 10, 20, 30, 40, 50, 60, 80, 100, 130, 160, 200};
  // Level 9 gives 130 percent, 11 gives 200, and from 12 on there is no limit by the raid. The
  // Allies, held to 11, never get that far.
  return nLevel < static_cast<int>(std::size(kPercent)) ? kPercent[std::max(nLevel, 0)] : kUnlimitedPercent;
}

int GetCounterattackLevel() {
  const int nLevel = Random(100) / 10;
  // The low flag wins if both are set, as it does for the interception level.
  const int nForced = CheckFlags[CF_INTERSEPT_LOW] ? 0 : CheckFlags[CF_INTERSEPT_MAX] ? 9 : nLevel;
  Trace<kCounterLevel>(nForced);
  return nForced;
}

int GetCounterattackPercent(int nLevel) {
  // Levels 0 and 1 bring no counterattack, 8 and 9 the full 100 percent; values outside are drawn
  // to the nearest end.
  constexpr int kPercent[] = {0, 0, 10, 20, 30, 40, 60, 80, 100, 100};
  return kPercent[std::clamp<int>(nLevel, 0, std::size(kPercent) - 1)];
}

// ---- units

namespace {

// How many aircraft rise at most.
int LimitByRaid(int nMost, const CInterceptTask& task) {
  const int nPercent = GetInterceptPercent(task.nLevel);
  // Fractions are dropped: 30 raiders at level 7 allow 24 aircraft, 5 raiders at level 1 none. The
  // unlimited value must be caught before it is multiplied.
  return nPercent == kUnlimitedPercent ? nMost : std::min(nMost, task.nRaiders * nPercent / 100);
}

std::unique_ptr<CAirForce> MakeUnit(int nMission, CBasePoint& origin) {
  auto pUnit = std::make_unique<CAirForce>();
  pUnit->m_nSide = kSideAllies;
  pUnit->m_nMission = nMission;
  // The unit starts from and returns to the same point and keeps a pointer to it, so the point
  // must outlive the unit.
  pUnit->m_pStart = pUnit->m_pEnd = &origin;
  return pUnit;
}

std::unique_ptr<CAirForce> MakeInterceptors(CBasePoint& origin, const CInterceptTask& task) {
  constexpr int kRange = 140;
  auto pUnit = MakeUnit(task.bNight ? kInterceptNight : task.bHigh ? kInterceptHigh : kInterceptLow, origin);
  pUnit->m_nRange = kRange;
  return pUnit;
}

std::unique_ptr<CAirForce> UnlessEmpty(std::unique_ptr<CAirForce> pUnit) {
  return pUnit->GetAircraftCount() > 0 ? std::move(pUnit) : nullptr;
}

// Takes as many of the type as limit and fuel (tenths) allow. One for which the unit has no room stays behind.
void Assign(CAirOrganize& organize, CAirOrganizeEntry& entry, int nEquipment, int& nLimit, int nFuel, CAirForce& unit) {
  CAir& air = *entry.m_pType;
  // Fuel and use are both in tenths: 100 left at 15 for each aircraft lets 6 rise. A type that
  // uses none is not limited by fuel.
  const int nByFuel = air.m_nLightOilUse > 0 ? nFuel / air.m_nLightOilUse : INT_MAX;
  const int n = std::min({entry.m_nReady, nLimit, nByFuel});
  const int nSlot = n > 0 ? unit.FindOrAddSlot(&air, nEquipment) : -1;
  // Leaves before anything is booked, so limit, fuel and entry stay untouched when no aircraft is
  // taken.
  if (nSlot < 0) return;
  unit.m_aSlots[nSlot].m_nCount += n;
  // Replaces the earlier figure, while the slot of the unit is added to.
  entry.m_nAssigned = n;
  organize.AddFuelUse(n * air.m_nLightOilUse);
  nLimit -= n;
}

// Fighters of one engine first, those of carriers after the others; bombers and reconnaissance aircraft only at last.
int GetInterceptorClass(const CAir& air) {
  // The result is the order of choice, 0 first; -1 keeps a type on the ground, as here one without
  // range as an interceptor.
  if (air.m_aSlots[CAir::kInterceptSlot].m_nRange == 0) return -1;
  if (air.m_nRole == CAir::kBomber || air.m_nRole == CAir::kReconnaissance) return 3;
  if (air.m_nRole != CAir::kFighter) return -1;
  if (air.m_nEngines == 2) return 2;
  if (air.m_nEngines != 1) return -1;
  return air.m_nBasing == CAir::kLandBased ? 0 : air.m_nBasing == CAir::kCarrierBased ? 1 : -1;
}

using CAccepts = std::function<bool(const CAir& air)>;

// From every operational ship, each within its own light oil.
void AssignFromShips(CAirOrganizeArray& organize, const CShipArray& ships, int nEquipment, const CAccepts& accepts,
                     int& nLimit, CAirForce& unit, const std::function<void(const CAir&)>& onTaken = {}) {
  for (int i = 0; i < ships.GetSize() && nLimit > 0; ++i) {
    const CShip& ship = *ships[i];
    // Ship and organisation are paired by index alone, so both arrays must have the same order.
    CAirOrganize* pGroup = organize.GetAt(i);
    if (!pGroup || !ship.IsOperational()) continue;
    for (CAirOrganizeEntry& entry : pGroup->m_aEntries) {
      if (nLimit <= 0) break;
      if (!ship.HasAirfieldFor(*entry.m_pType) || !accepts(*entry.m_pType)) continue;
      const int nBefore = nLimit;
      // The ship's oil is turned into tenths, less what its organisation has used: 50 in store and
      // 120 tenths used leave 380.
      Assign(*pGroup, entry, nEquipment, nLimit, ship.m_nLightOil * 10 - pGroup->m_nLightOilUsed, unit);
      // Only a fallen limit proves that Assign took something; refused types must not reach the
      // callback.
      if (nLimit < nBefore && onTaken) onTaken(*entry.m_pType);
    }
  }
}

}  // namespace

std::unique_ptr<CAirForce> MakeBaseInterceptUnit(CKavrelDoc& doc, CBase& base, CAirOrganize& organize,
                                                 const CInterceptTask& task) {
  constexpr int kClasses = 4;
  auto pUnit = MakeInterceptors(base, task);
  // Two bounds hold together: the capacity of the airfield and the share of the raiders.
  int nLimit = LimitByRaid(base.m_nAirfieldCapacity, task);
  int nLightOil = 0;
  double fAmmunition = 0;
  doc.GetArmyArray().GetArmiesAt(&base).GetFuelAndAmmo(nLightOil, fAmmunition);
  const int nFuelAtFirst = organize.m_nLightOilUsed;
  // The classes share one limit and one stock of oil, so a later class gets only what the earlier
  // ones left.
  for (int nClass = 0; nClass < kClasses; ++nClass) {
    std::vector<CAirOrganizeEntry*> aTypes;  // the most modern first; of equal ones the first alone
    for (CAirOrganizeEntry& entry : organize.m_aEntries)
      if (GetInterceptorClass(*entry.m_pType) == nClass) aTypes.push_back(&entry);
    const auto points = [](const CAirOrganizeEntry* p) { return p->m_pType->m_nRequiredPoints; };
    std::ranges::stable_sort(aTypes, std::greater(), points);
    // Removes neighbours only and thus needs the sort before it. Of types with 30, 50 and 30
    // points, the 50 and the first 30 remain, as the stable sort keeps the order of equals.
    aTypes.erase(std::ranges::unique(aTypes, {}, points).begin(), aTypes.end());
    for (CAirOrganizeEntry* pEntry : aTypes) {
      const CAir& air = *pEntry->m_pType;
      if (air.m_nLaunchLevel > base.m_nAirfieldCapacity || (task.bNight && !air.m_bNight)) continue;
      // Subtracts only what this call has used: with 500 in stock and use grown from 100 to 220,
      // 380 are left.
      const int nFuel = nLightOil - (organize.m_nLightOilUsed - nFuelAtFirst);
      Assign(organize, *pEntry, CAir::kInterceptSlot, nLimit, nFuel, *pUnit);
    }
  }
  return UnlessEmpty(std::move(pUnit));
}

std::unique_ptr<CAirForce> MakeFleetInterceptUnit(CForce& fleet, CAirOrganizeArray& organize, const CShipArray& ships,
                                                  const CInterceptTask& task) {
  constexpr int kMost = 999;
  auto pUnit = MakeInterceptors(fleet, task);
  // Ships set no capacity limit here, so an unlimited level ends at 999 aircraft.
  int nLimit = LimitByRaid(kMost, task);
  const auto accepts = [&](const CAir& air) {
    return air.m_nBasing == CAir::kCarrierBased && air.m_nRole == CAir::kFighter && (!task.bNight || air.m_bNight);
  };
  AssignFromShips(organize, ships, CAir::kInterceptSlot, accepts, nLimit, *pUnit);
  return UnlessEmpty(std::move(pUnit));
}

std::unique_ptr<CAirForce> MakeFleetPatrolUnit(CForce& fleet, CAirOrganizeArray& organize, const CShipArray& ships,
                                               bool bAntiSubmarine) {
  auto pUnit = MakeUnit(kTemporaryPatrol, fleet);
  int nLeft = kPatrolAircraft;
  int nRange = INT_MAX;
  const auto onTaken = [&](const CAir& air) {
    // The patrol reaches only as far as the weakest type in it; types that were not taken do not
    // shorten it.
    nRange = std::min(nRange, bAntiSubmarine ? air.GetAntiSubPatrolRange() : air.GetPatrolRange());
  };
  const CAccepts passes[] = {
      [](const CAir& air) { return air.m_nBasing == CAir::kShipFloatPlane && air.m_nRole == CAir::kReconnaissance; },
      [](const CAir& air) {
        return air.m_nBasing == CAir::kCarrierBased && air.m_aSlots[CAir::kReconSlot].m_nRange != 0;
      }};
  // Reconnaissance float planes go first; carrier aircraft with a reconnaissance range only fill
  // the places still open.
  for (const CAccepts& accepts : passes)
    AssignFromShips(organize, ships, CAir::kReconSlot, accepts, nLeft, *pUnit, onTaken);
  // A patrol is full or does not fly at all.
  if (nLeft > 0) return nullptr;
  pUnit->m_nRange = nRange;
  pUnit->m_nPatrolKind = bAntiSubmarine ? 0 : 1;
  return pUnit;
}

// ---- ratings

int GetAverageAircrewSkill(CKavrelDoc& doc, const CAirForce& unit) {
  int nSkill = 0, nAircraft = 0;
  for (const CAirForceData::CSlot& slot : unit.m_aSlots) {
    if (!slot.m_pType) continue;
    // Weighted by aircraft: 10 with skill 60 and 5 with 90 give 1050 / 15 = 70. A unit without
    // aircraft gets 0 instead of a division by zero.
    nSkill += slot.m_nCount * doc.GetSinarioHeader().m_nCrewSkill[slot.m_pType->m_nNationality];
    nAircraft += slot.m_nCount;
  }
  return nAircraft ? nSkill / nAircraft : 0;
}

CAntiAircraftRates GetAntiAircraftRates(const CAir& air) {
  constexpr CAntiAircraftRates kRates[] = {{0, 0},   {80, 20}, {75, 25}, {70, 30}, {65, 35}, {60, 40},
                                           {55, 45}, {50, 45}, {45, 50}, {40, 50}, {35, 50}, {30, 50},
                                           {25, 50}, {25, 45}, {20, 45}, {20, 40}, {15, 40}, {15, 35}};
  // Better defence moves hits from shot down to driven back: 4 gives 65 and 35, 17 gives 15 and
  // 35. Above 17 the last row holds, and 0 or less yields neither.
  return kRates[std::clamp<int>(air.m_nDefence, 0, std::size(kRates) - 1)];
}
