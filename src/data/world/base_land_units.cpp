// Bases: garrisons and cargo.
#include <algorithm>

#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/position_list.h"
#include "data/world/sinario_header.h"
#include "doc/base_armies.h"
#include "doc/kavrel_doc.h"
#include "doc/ports.h"
#include "doc/terrain.h"
#include "platform/random.h"
#include "platform/trace_lines.h"

void CBase::AddLandHolding(CLand* pLand, CPositionList& result) {
  if (const int i = m_LandList.FindListItem(pLand); i >= 0)
    result.Add(this, m_LandList[i].m_nReady, m_LandList[i].m_nUsed);
}

// ---- cargo

void CBase::TakeCargo(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo) {
    if (entry.m_nKind != kCargoLandUnit) {
      m_StockNotMoved.SubtractAmount(entry.m_nKind, entry.m_nQuantity);
    } else if (const int i = m_LandList.FindListItem(entry.m_pLand); i >= 0) {
      m_LandList[i].m_nReady = std::max(m_LandList[i].m_nReady - entry.m_nQuantity, 0);
    }
  }
  m_LandList.RemoveEmptyEntries();
}

void CBase::DeliverCargo(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo) {
    if (entry.m_nKind != kCargoLandUnit) {
      m_StockMoved.AddAmount(entry.m_nKind, entry.m_nQuantity);
      continue;
    }
    int n = entry.m_nQuantity;
    if (!entry.m_pLand->IsRear()) n = std::min(n, GetLandCapacity() - m_LandList.GetTotalExceptRear());
    if (n <= 0) continue;
    int& nUsed = m_LandList.Of(entry.m_pLand).m_nUsed;
    nUsed += n;
    if (entry.m_pLand->IsRear()) nUsed = std::min(nUsed, CLandList::kMaxRear);
  }
}

void CBase::TakeShipContents(CShip& ship) {
  const int nAmmunition = static_cast<int>(ship.GetAmmunitionAboard());
  CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  CMaterial& stock = m_bRailLinked ? header.m_Stockpile : m_StockMoved;
  stock.AddAmount(kHeavyOil, ship.m_nHeavyOil);
  stock.AddAmount(kLightOil, ship.m_nLightOil);
  stock.AddAmount(kAmmunition, nAmmunition);
  if (m_bRailLinked) {
    constexpr int kMaxMidgetSubmarines = 99999;
    if (ship.m_pAirList) ship.m_pAirList->ReturnToStockpile();
    if (ship.m_pCargoList) header.AddCargoToStockpile(*ship.m_pCargoList);
    header.m_nMidgetSubStock = std::min(header.m_nMidgetSubStock + ship.m_nMidgetSubmarines, kMaxMidgetSubmarines);
  } else {
    if (ship.m_pAirList) m_AirList.AddAsUsed(*ship.m_pAirList);
    if (ship.m_pCargoList) {
      m_LandList.AddCargoLandUnits(*ship.m_pCargoList);
      m_StockMoved.AddCarryList(*ship.m_pCargoList);
    }
  }
  if (ship.m_pAirList) ship.m_pAirList->RemoveAll();
  if (ship.m_pCargoList) ship.m_pCargoList->RemoveAll();
  ship.m_nHeavyOil = ship.m_nLightOil = ship.m_nMidgetSubmarines = 0;
  ship.ClearAmmunition();
}

// ---- garrisons

void CBase::ReceiveLandForces(const CLandList& list, int nAmmunition) {
  for (const CLandEntry& entry : list) m_LandList.Of(entry.m_pType).m_nUsed += entry.m_nUsed;
  m_StockMoved.AddAmount(kAmmunition, nAmmunition);
}

void CBase::SpreadLandLosses(const CLandList& losses) {
  CArmyArray armies = ActiveDoc().GetArmyArray().GetArmiesAt(this);
  for (const CLandEntry& loss : losses)
    for (const bool bUsed : {false, true}) {
      const std::vector<int> held = armies.GetCountsOf(loss.m_pType, bUsed);
      const int nHeld = SumDWordArray(held);
      std::vector<int> shares;
      DistributeByWeight(held, shares, std::min(bUsed ? loss.m_nUsed : loss.m_nReady, nHeld), nHeld);
      armies.SubtractCountsOf(loss.m_pType, bUsed, shares);
    }
  armies.RemoveEmptyEntries();
}

int CBase::GetFieldForces(CLandList& result) const {
  for (const CLandEntry& entry : m_LandList) {
    if (entry.m_pType->IsRear()) continue;
    CLandEntry& sum = result.Of(entry.m_pType);
    sum.m_nReady += entry.m_nReady;
    sum.m_nUsed += entry.m_nUsed;
  }
  return GetMaterialTotal(kAmmunition);
}

// ---- what the player knows of an enemy's

void CBase::RefreshSummary() {
  CKavrelDoc& doc = ActiveDoc();
  m_Summary.m_AirList = m_AirList;
  RecalcBaseArmyTotals(doc, *this);
  m_Summary.m_nEntrenchment = m_nEntrenchment;
  m_Summary.m_nAirfieldCapacity = m_nAirfieldCapacity;
  m_Summary.m_nProductionPower = m_nProductionPower;
  m_Summary.m_Ships.Clear();
  m_Summary.m_Ships.AddShipsDetailed(GetShipsInHarbour(doc, *this));
}

void CBase::TakeArmyTotals() {
  m_LandList = m_Summary.m_LandList;
  m_StockNotMoved = m_Summary.m_StockNotMoved;
  m_StockMoved = m_Summary.m_StockMoved;
}

// ---- what the garrison can build

bool CBase::CanBuildAirfield() const {
  CKavrelDoc& doc = ActiveDoc();
  const CArmy* const pArmy = doc.GetArmyArray().FindGarrisonOrMarineAt(this);
  if (pArmy && pArmy->m_pFixLand) {
    constexpr int kMaintenanceTroops = 3;
    const CFixLand& table = *pArmy->m_pFixLand;
    if (TraceIf<kAirfieldAllowed>(
            table.GetRoleCount(kMaintenanceTroops, table.GetStageIndex(doc.GetSinarioHeader().m_nDate)) != 0))
      return true;
  }
  const bool bAircraft = m_AirList.GetTotalAircraft() >= 8;
  Trace<kAirfieldForAircraft>(bAircraft ? "クリア" : "不足");
  return bAircraft;
}

bool CBase::HasMineLayingAmmunition() const {
  CKavrelDoc& doc = ActiveDoc();
  const CArmyArray armies = doc.GetArmyArray().GetArmiesAt(this);
  CLandList units;
  armies.CollectForces(units);
  int nAmmunition = 0;
  for (const CArmy* pArmy : {armies.FindFirstGarrison(), armies.FindFirstMarine()})
    if (pArmy) nAmmunition += pArmy->m_Ready.GetAmmunitionAmount();
  return nAmmunition >= 20 * static_cast<int>(units.GetEngineerCount() / GetConstructionDifficulty(doc, *this));
}
