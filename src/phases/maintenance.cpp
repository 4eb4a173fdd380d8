/*
 * Services ships, aircraft, armies and crews at the end of a turn. RunMaintenancePhase fixes the
 * order: Allied air lists are sorted before their bases repair from them, and natural wear follows
 * the service of the bases. Capacity comes from a base's own troops and tenders on the Japanese
 * side, and from the armies present on the Allied one.
 */
#include "phases/maintenance.h"

#include <algorithm>

#include "allies/ship_service.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/army_morale.h"
#include "doc/kavrel_doc.h"
#include "orders/fleet/repair_ships.h"
#include "phases/air_attrition.h"
#include "platform/check_flags.h"
#include "ui/question.h"

namespace {

void SortFlyingBoatsFirst(CAirList& list) {
  auto itNext = list.begin();
  for (bool CAir::*pMark : {&CAir::m_bPby, &CAir::m_bSunderland, &CAir::m_bPb2y}) {
    const auto it = std::find_if(itNext, list.end(), [=](const CAirEntry& entry) { return entry.m_pType->*pMark; });
    // Rotating moves one entry forward and keeps the order of those it passes: A, B, P becomes P,
    // A, B. A type that is absent takes no place. Just the first entry of each type is moved.
    if (it != list.end()) std::rotate(itNext, it, it + 1), ++itNext;
  }
  // Sorting starts behind the flying boats, so they keep their places whatever their points.
  std::stable_sort(itNext, list.end(), [](const auto& a, const auto& b) {
    return a.m_pType->m_nRequiredPoints > b.m_pType->m_nRequiredPoints;
  });
}

void SortAlliedAirLists(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) SortFlyingBoatsFirst(p->m_AirList);  // they are serviced first
}

// With their own maintenance troops.
void ServiceJapaneseBases(CKavrelDoc& doc) {
  // Gathered once for all bases; the capacity is then asked for base by base.
  const CShipArray tenders = doc.GetShipArray().GetShipsOfType(kFlyingBoatTender);
  for (CBase* p : doc.GetBaseArray())
    if (p->IsOwn()) p->EndOfTurnRefresh(tenders.GetFlyingBoatTenderCapacity(*p));
}

// Of the maintenance troops in the armies there.
int GetArmyCapacity(CKavrelDoc& doc, const CBase& base) {
  CLandList units;
  doc.GetArmyArray().CollectForcesAt(&base, units);
  return units.GetMaintenanceCapacity();
}

void ServiceAlliedBases(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsAllied()) continue;
    const bool bFlown = std::ranges::any_of(p->m_AirList, [](const CAirEntry& entry) { return entry.m_nUsed > 0; });
    if (bFlown) p->RepairAircraft(GetArmyCapacity(doc, *p));  // to gather the armies takes long
  }
}

// Their aircraft don't wear out.
void ServiceOffMapBases(CKavrelDoc& doc) {
  constexpr int kBackyardCapacity = 20000;
  for (CBase* p : doc.GetOffMapBaseArray()) {
    if (p->m_nBaseType == kUsWestCoast) p->EndOfTurnRefresh(GetArmyCapacity(doc, *p));
    if (p->m_nBaseType == kBackyard) p->EndOfTurnRefresh(kBackyardCapacity);
  }
}

void WearAllAircraft(CKavrelDoc& doc) {
  const std::string strTitle = "航空機自然損耗";
  // The wear is done here, before any window opens, so closing the list changes nothing.
  CWornAircraft worn = WearAircraft(doc);
  worn.japanese.SortByReadyDescending();
  if (worn.japanese.GetListSize() > 0 &&
      Ask({.strText = worn.japanese.FormatReadyList(), .strSecond = "詳細", .strTitle = strTitle, .bScrolls = true}) ==
          2)
    Ask({.strText = worn.FormatByHolder(), .strTitle = strTitle, .bScrolls = true});
  if (worn.others.GetListSize() > 0 && CheckFlags[CF_AIR_LOST_CHECK])
    Tell(worn.others.FormatReadyList(), "連合軍" + strTitle);
}

}  // namespace

void RestCrews(const CForceArray& forces) {
  // A crew at sea with morale 0 stays at 0 until it is at a base, where it gets full morale at
  // once.
  for (CForce* p : forces) {
    if (p->IsAtBase())
      p->m_nMorale = CForce::kMaxMorale;
    else if (p->m_nMorale > 0)  // a broken crew needs a port
      p->m_nMorale = std::min(p->m_nMorale + 1, CForce::kMaxMorale);
  }
}

void RunMaintenancePhase(CKavrelDoc& doc) {
  CShipArray& ships = doc.GetShipArray();
  SortAlliedAirLists(doc);
  RunAlliedRepairs(doc, ships);
  ServiceAlliedShips(doc);
  RunAssignedRepairs(doc, ships);
  ServiceJapaneseBases(doc);
  doc.GetArmyArray().RestoreAll();
  ServiceAlliedBases(doc);
  ServiceOffMapBases(doc);
  ResetArmyMorale(doc);
  if (doc.GetSinarioHeader().IsOn(kSetAircraftAttrition)) WearAllAircraft(doc);
  for (CShip* p : ships)
    if (p->m_pAirList) p->m_pAirList->ServiceUsedAircraftInBulk(-1);
  RestCrews(doc.GetForceArray());
}
