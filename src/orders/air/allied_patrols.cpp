/*
 * Flies the patrols of the Allies without any player. A base only has its stocks and patrol fields
 * changed: no unit is made for it, and all its checks come before oil or aircraft are touched. A
 * fleet gets a real unit, which is launched and landed within one call on a stage of its own,
 * while the radius found is noted on the fleet. MakeFleetPatrolUnit forms that unit from groups
 * that the caller has filled.
 */
#include "orders/air/allied_patrols.h"

#include <algorithm>
#include <climits>

#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/stage.h"
#include "orders/air/patrol.h"
#include "orders/air/take_off_and_landing.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

// Flying boats are there for nothing else. Without them whoever sees farthest.
int FindPatrolEntry(const CBase& base) {
  const CAirList& list = base.m_AirList;
  // These two are taken whatever the airfield can launch; the search below holds the other types
  // to its capacity.
  for (const int i : {list.FindPbyEntry(), list.FindSunderlandEntry()})
    if (i >= 0 && list[i].m_nReady >= kPatrolAircraft) return i;
  return list.FindHighest([&](const CAirEntry& entry) {
    const bool bSuits = entry.m_nReady >= kPatrolAircraft && entry.m_pType->m_nLaunchLevel <= base.m_nAirfieldCapacity;
    // An entry that does not suit counts as one that sees nothing. The caller reads a negative
    // index as no aircraft.
    return bSuits ? entry.m_pType->GetReconRange() : 0;
  });
}

void PatrolFrom(CKavrelDoc& doc, CBase& base) {
  if (TraceIf<kPatrolNoPort>(base.m_nPortSize == kNoPort, base) ||
      TraceIf<kPatrolWeather>(!IsNoStormOrFogAt(doc, base), base, WeatherNames[doc.GetWeather().GetWeatherAt(base)]))
    return;
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  Trace<kPatrolStock>(base, armies.GetLightOil(), base.m_AirList);
  const int i = FindPatrolEntry(base);
  if (TraceIf<kPatrolNoAircraft>(i < 0, base)) return;
  const CAir& type = *base.m_AirList[i].m_pType;
  // Oil use is in tenths, the stock in whole units, hence the factor 10 in the check. The amount
  // is rounded up when it is consumed: eight aircraft using 3 tenths need 24, so 3 units go, and a
  // stock of 2 is refused. The check guarantees that the rounded amount is there.
  const int nLightOil = kPatrolAircraft * type.m_nLightOilUse;  // tenths
  if (TraceIf<kPatrolNoCrews>(!armies.AnyHasMaintenanceTroops(), base) ||
      TraceIf<kPatrolNoOil>(armies.GetLightOil() * 10 < nLightOil, base))
    return;
  armies.ConsumeLightOil((nLightOil + 9) / 10);
  base.m_AirList.SubtractReady(i, kPatrolAircraft);
  base.m_AirList.AddUsed(i, kPatrolAircraft);
  base.m_bPatrol = true;
  base.m_nPatrolMode = kNormalPatrol;
  base.m_nPatrolRange = GetPatrolRange(type);
  Trace<kPatrolFromBase>(base, type, base.m_nPatrolRange);
}

}  // namespace

std::unique_ptr<CAirForce> MakeFleetPatrolUnit(CForce& fleet, CAirOrganizeArray& groups, bool bAntiSubmarine) {
  auto pUnit = std::make_unique<CAirForce>();
  pUnit->m_nSide = kSideAllies;
  pUnit->m_nMission = kTemporaryPatrol;
  pUnit->m_nPatrolKind = bAntiSubmarine ? 0 : 1;
  pUnit->m_pStart = pUnit->m_pEnd = &fleet;
  int nWanted = kPatrolAircraft;
  // Float planes of the ships go first, carrier aircraft fill what is still wanted: nWanted counts
  // down through both calls. If some are missing after that, no patrol flies at all.
  groups.FillFromShips([](const CAir& air) { return air.m_nBasing == CAir::kShipFloatPlane && air.IsReconnaissance(); },
                       nWanted, *pUnit);
  groups.FillFromShips([](const CAir& air) { return air.m_nBasing == CAir::kCarrierBased && air.GetReconRange() != 0; },
                       nWanted, *pUnit);
  if (nWanted > 0) return nullptr;
  // Starts above every real range, so the first slot sets the value and later ones can only lower
  // it: 900 and 700 km give 700.
  pUnit->m_nRange = INT_MAX;  // who sees least decides
  for (int i = 0; i < pUnit->GetSlotCount(); ++i) {
    const CAir& air = *pUnit->m_aSlots[i].m_pType;
    pUnit->m_nRange = std::min(pUnit->m_nRange, bAntiSubmarine ? GetAntiSubPatrolRange(air) : GetPatrolRange(air));
  }
  return pUnit;
}

void FlyAlliedPatrol(CKavrelDoc& doc, CForce& fleet) {
  // Stricter than for a base, which only storm or fog keeps down: a fleet needs clear or cloudy
  // weather.
  if (!fleet.m_bFleet || TraceIf<kPatrolWeather>(!IsClearOrCloudyAt(doc, fleet), fleet,
                                                 WeatherNames[doc.GetWeather().GetWeatherAt(fleet)]))
    return;
  const CShipArray ships = fleet.GetShips();
  CAirOrganizeArray groups;
  groups.AddShips(ships, &CAirOrganize::AddReconEntries);
  // Who is about to arrive fears submarines most.
  Trace<kPatrolVoyage>(fleet, fleet.GetRemainingKm(), ships.GetMoveDistance());
  // With 300 km left and ships that move 400, the fleet arrives and looks for submarines. Without
  // a route it counts as not arriving.
  const bool bArrives = fleet.m_pRute && fleet.GetRemainingKm() <= ships.GetMoveDistance();
  const std::unique_ptr<CAirForce> pUnit = MakeFleetPatrolUnit(fleet, groups, bArrives);
  if (!pUnit) return;
  fleet.m_bNormalPatrol = !bArrives;
  fleet.m_nPatrolRadius = pUnit->GetRemainingRange();
  fleet.m_bPatrolDone = true;
  const char* const pszKind = bArrives ? "対潜" : "通常";
  Trace<kPatrolFromFleet>(fleet, pszKind, fleet.m_nPatrolRadius);
  Trace<kPatrolGroups>(groups);
  if (CheckFlags[CF_CPU_PATROL_CHECK]) Tell(fleet.m_strName + pszKind + "哨戒完了");
  CStage unseen;
  LaunchUnit(doc, *pUnit, groups, unseen);
  LandUnit(doc, *pUnit, unseen);
}

void FlyAlliedPatrols(CKavrelDoc& doc) {
  Trace<kPatrols>();
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) PatrolFrom(doc, *p);
  // Forces with a link are passed over here; those that are no fleet are turned away by
  // FlyAlliedPatrol.
  for (CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && !p->m_pLink) FlyAlliedPatrol(doc, *p);
}
