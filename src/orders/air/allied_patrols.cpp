#include "orders/air/allied_patrols.h"

#include "combat/air/interception.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/weather_queries.h"
#include "orders/air/air_mission_ground.h"
#include "platform/trace.h"

namespace {

constexpr int kAircraft = 8;

// Flying boats are there for nothing else. Without them whoever sees farthest.
int FindPatrolEntry(const CBase& base) {
  const CAirList& list = base.m_AirList;
  for (const int i : {list.FindPbyEntry(), list.FindSunderlandEntry()})
    if (i >= 0 && list[i].m_nReady >= kAircraft) return i;
  return list.FindBestReconEntry(base.m_nAirfieldCapacity);
}

void PatrolFrom(CKavrelDoc& doc, CBase& base) {
  if (base.m_nPortSize == kNoPort || !CBase::IsFlyingWeather(doc.GetWeather().GetWeatherAt(base))) return;
  const int i = FindPatrolEntry(base);
  if (i < 0) return;
  CArmyArray armies = doc.GetArmyArray().GetArmiesAt(&base);
  const CAir& type = *base.m_AirList[i].m_pType;
  const int nLightOil = kAircraft * type.m_nLightOilUse;  // tenths
  if (!armies.AnyHasMaintenanceTroops() || armies.GetLightOil() * 10 < nLightOil) return;
  armies.ConsumeLightOil((nLightOil + 9) / 10);
  base.m_AirList.SubtractReady(i, kAircraft);
  base.m_AirList.AddUsed(i, kAircraft);
  base.m_bPatrol = true;
  base.m_nPatrolMode = kNormalPatrol;
  base.m_nPatrolRange = type.GetPatrolRange();
  TraceIf(CF_CPU_PATROL_CHECK, 29, 2, "%s %s 哨戒範囲：%d", base.m_strName, type.m_strName, base.m_nPatrolRange);
}

}  // namespace

void FlyAlliedPatrol(CKavrelDoc& doc, CForce& fleet) {
  if (!fleet.m_bFleet || !IsClearOrCloudyAt(doc, fleet)) return;
  const CShipArray ships = fleet.GetShips();
  CAirOrganizeArray groups;
  for (CShip* p : ships) {
    CAirOrganize& group = groups.AddNew();
    group.m_pShip = p;
    if (p->m_pAirList) group.AddReconEntries(*p->m_pAirList);
  }
  // Who is about to arrive fears submarines most.
  const bool bArrives = fleet.m_pRute && fleet.GetRemainingKm() <= ships.GetMoveDistance();
  const std::unique_ptr<CAirForce> pUnit = MakeFleetPatrolUnit(fleet, groups, ships, bArrives);
  if (!pUnit) return;
  fleet.m_bNormalPatrol = !bArrives;
  fleet.m_nPatrolRadius = pUnit->GetRemainingRange();
  fleet.m_bPatrolDone = true;
  TraceIf(CF_CPU_PATROL_CHECK, 29, 2, "%s 哨戒範囲：%d", fleet.m_strName, fleet.m_nPatrolRadius);
  CStage unseen;
  LaunchUnit(doc, *pUnit, groups, unseen);
  LandUnit(doc, *pUnit, unseen);
}

void FlyAlliedPatrols(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) PatrolFrom(doc, *p);
  for (CForce* p : doc.GetForceArray())
    if (!p->IsJapanese() && !p->m_pLink) FlyAlliedPatrol(doc, *p);
}
