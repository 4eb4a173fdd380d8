#include "phases/maintenance.h"

#include <algorithm>

#include "allies/ship_service.h"
#include "data/forces/air_array.h"
#include "data/forces/air_attrition.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/army_morale.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "orders/fleet/repair_ships.h"
#include "platform/check_flags.h"
#include "platform/trace_lines.h"
#include "ui/question.h"

namespace {

void SortAlliedAirLists(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray())
    if (p->IsAllied()) p->m_AirList.SortFlyingBoatsFirst();  // they are serviced first
}

// With their own maintenance troops.
void ServiceJapaneseBases(CKavrelDoc& doc) {
  const CShipArray tenders = doc.GetShipArray().GetShipsOfType(kFlyingBoatTender);
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->IsOwn()) continue;
    p->EndOfTurnRefresh(tenders.GetFlyingBoatTenderCapacity(*p));
    p->m_AirList.AddToTypeTotals();
  }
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
    p->m_AirList.AddToTypeTotals();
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

// ---- wear

struct CLosses {
  CAirList m_Japanese;
  CAirListPlus m_JapaneseByHolder;
  CAirList m_Allied;
};

void WearStockpile(CKavrelDoc& doc, CLosses& losses) {
  CAirList stocks;
  for (CAir* p : doc.GetAirArray())
    if (p->IsJapanese() && p->m_nStock > 0) stocks.Of(p).m_nReady = p->m_nStock;
  WearAircraft(stocks, "国家備蓄", losses.m_Japanese, [&](CAir& type, int nLost) {
    type.m_nStock -= nLost;
    SalvageForNation(type, nLost, doc.GetSinarioHeader().m_Stockpile);
    CAirListPlus& byHolder = losses.m_JapaneseByHolder;
    byHolder[byHolder.AddEntry(&type, nullptr, nullptr)].m_nReady += nLost;
  });
}

void TellLosses(CLosses& losses) {
  const std::string strTitle = "航空機自然損耗";
  losses.m_Japanese.SortByReadyDescending();
  if (losses.m_Japanese.GetListSize() > 0 && Ask({.strText = losses.m_Japanese.FormatReadyList(),
                                                  .strSecond = "詳細",
                                                  .strTitle = strTitle,
                                                  .bScrolls = true}) == 2)
    Ask({.strText = losses.m_JapaneseByHolder.FormatByLocation(), .strTitle = strTitle, .bScrolls = true});
  if (losses.m_Allied.GetListSize() > 0 && CheckFlags[CF_AIR_LOST_CHECK])
    Tell(losses.m_Allied.FormatReadyList(), "連合軍" + strTitle);
}

// What a type may lose is used up in this order: bases, ships, national stockpile.
void WearAllAircraft(CKavrelDoc& doc) {
  doc.GetAirArray().SetAttritionAllowances();
  Trace<kWearOfTurn>();
  MarkRailLinksToTokyo(doc);  // tells where the metal goes
  CLosses losses;
  for (CBase* p : doc.GetBaseArray())
    p->IsJapanese() ? p->AirAttrition(losses.m_Japanese, &losses.m_JapaneseByHolder)
                    : p->AirAttrition(losses.m_Allied, nullptr);
  for (CShip* p : doc.GetShipArray())
    p->IsJapanese() ? WearAircraftAboard(*p, losses.m_Japanese, &losses.m_JapaneseByHolder)
                    : WearAircraftAboard(*p, losses.m_Allied, nullptr);
  WearStockpile(doc, losses);
  TellLosses(losses);
}

}  // namespace

void WearAircraftAboard(CShip& ship, CAirList& losses, CAirListPlus* pHolderLosses) {
  const CBasePoint* pPoint = ship.m_pLocation;
  if (!ship.m_pAirList) return;
  if (pPoint && pPoint->IsBase()) {
    const CBase& base = *pPoint->AsBase();
    if (base.m_bOffMap && base.m_nBaseType == kMissionArea) return;
  }
  WearAircraft(*ship.m_pAirList, ship.GetName(), losses, [&](CAir& type, int nLost) {
    if (pHolderLosses) (*pHolderLosses)[pHolderLosses->AddEntry(&type, nullptr, &ship)].m_nReady += nLost;
  });
}

void RestCrews(const CForceArray& forces) {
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
  RunAlliedRepairs(ships);
  ServiceAlliedShips(doc);
  RunAssignedRepairs(ships);
  doc.GetAirArray().StartAttritionCheck();
  ServiceJapaneseBases(doc);
  doc.GetArmyArray().RestoreAll();
  ServiceAlliedBases(doc);
  ServiceOffMapBases(doc);
  for (const CShip* p : ships)
    if (p->m_pAirList) p->m_pAirList->AddToTypeTotals();
  ResetArmyMorale(doc);
  if (doc.GetSinarioHeader().IsOn(kSetAircraftAttrition)) WearAllAircraft(doc);
  for (CShip* p : ships)
    if (p->m_pAirList) p->m_pAirList->ServiceUsedAircraftInBulk(-1);
  RestCrews(doc.GetForceArray());
}
