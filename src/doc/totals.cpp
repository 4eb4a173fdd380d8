#include "doc/totals.h"

#include <ranges>
#include <unordered_map>

#include "data/forces/air_array.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/position_list.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

bool IsInService(const CShip& ship) {
  return ship.IsJapanese() && ship.m_nState != kShipSunk && !ship.m_bUnderConstruction;
}

auto GetKnownBases(CKavrelDoc& doc) {
  return std::views::filter(doc.GetBaseArray(), [](const CBase* p) { return p->IsOwn() || CheckFlags[CF_DATA_FREE]; });
}

}  // namespace

void RebuildTotals(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (CShipTotal* p : header.GetShipTotals()) p->Clear();
  for (CAirTotal* p : header.GetAirTotals()) p->Clear();
  for (CLandTotal* p : header.GetLandTotals()) p->Clear();
  CountCurrentTotals(doc);
  header.m_totalJapaneseObtained = header.m_totalJapaneseCurrent;
  header.m_airJapaneseObtained = header.m_airJapaneseCurrent;
  header.m_LandBaseTally = header.m_landJapaneseCurrent;
}

void CountCurrentTotals(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CShipTotal& ships = header.m_totalJapaneseCurrent;
  CAirTotal& airs = header.m_airJapaneseCurrent;
  CLandTotal& lands = header.m_landJapaneseCurrent;
  ships.Clear();
  airs.Clear();
  lands.Clear();

  for (const CBase* p : doc.GetBaseArray()) {
    if (!p->IsOwn()) continue;
    airs.AddAirListByRole(&p->m_AirList);
    lands.AddLandList(&p->m_LandList);
  }
  for (const CAir* p : doc.GetAirArray()) airs.AddByRole(*p, p->m_nStock);
  for (const CLand* p : doc.GetLandArray()) lands.Add(*p, p->m_nStock);

  const CShipArray inService = doc.GetShipArray().Select(IsInService);
  for (const CShip* p : inService) {
    ships.CountShipDetailed(*p);  // as losses are counted: each ship once
    airs.AddAirListByRole(p->m_pAirList.get());
    if (p->m_pCargoList) lands.AddCargo(*p->m_pCargoList);
  }
}

CJapaneseLosses GetJapaneseLosses(int nMade, int nObtained, int nCurrent, int nLostInBattle) {
  const int nAll = nObtained + nMade - nCurrent;
  return {.nAll = nAll, .nOther = nAll - nLostInBattle};
}

void SumJapaneseMaterials(CKavrelDoc& doc, CMaterial& total) {
  Trace<kStocks>();
  total = doc.GetSinarioHeader().m_Stockpile;
  const auto add = [&](const std::string& strName, const CMaterial& materials) {
    total.Add(materials);
    TraceIf<kStockOf>(materials.GetTotal() > 0, strName, materials);
  };
  for (const CBase* p : doc.GetBaseArray()) {
    if (!p->IsJapanese()) continue;
    CMaterial stocks;
    stocks.SetLargeCapacity();
    stocks.Add(p->m_StockNotMoved);
    stocks.Add(p->m_StockMoved);
    add(p->m_strName, stocks);
  }
  for (const CShip* p : doc.GetShipArray()) {
    if (!p->IsJapanese() || !p->m_pCargoList) continue;
    CMaterial cargo;
    cargo.AddCarryList(*p->m_pCargoList);
    add(p->GetName(), cargo);
  }
}

int GetJapaneseHeavyOil(CKavrelDoc& doc) {
  int nOil = doc.GetSinarioHeader().m_Stockpile.GetHeavyOilAmount();
  for (const CBase* p : doc.GetBaseArray())
    if (p->IsOwn()) nOil += p->GetMaterialTotal(kHeavyOil);
  for (const CShip* p : doc.GetShipArray())
    if (p->IsJapanese()) nOil += p->GetCargoHeavyOil();
  return nOil;
}

void ListAirHolders(CKavrelDoc& doc, CAir& type, CPositionList& holders) {
  for (CBase* p : doc.GetBaseArray()) p->AddAircraftHolding(&type, holders);
  for (CShip* p : doc.GetShipArray()) p->AddAircraftPosition(type, holders);
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock, 0);
}

void ListLandHolders(CKavrelDoc& doc, CLand& type, CPositionList& holders) {
  for (CBase* p : doc.GetBaseArray()) p->AddLandHolding(&type, holders);
  for (CShip* p : doc.GetShipArray()) p->AddLandUnitPosition(type, holders);
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock, 0);
}

void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders) {
  const bool bAll = CheckFlags[CF_DATA_FREE];
  const int nStock = doc.GetSinarioHeader().m_Stockpile.GetAmount(nMaterial);
  if (nStock != 0) holders.AddStockpile(nStock, 0);
  for (CBase* p : doc.GetBaseArray()) {
    const int nReady = p->m_StockNotMoved.GetAmount(nMaterial), nUsed = p->m_StockMoved.GetAmount(nMaterial);
    if ((bAll || p->IsOwn()) && nReady + nUsed != 0) holders.Add(p, nReady, nUsed);
  }
  for (CShip* p : doc.GetShipArray()) {
    const int i = p->m_pCargoList && (bAll || p->IsJapanese()) ? p->m_pCargoList->FindLoaded(nMaterial) : -1;
    if (i >= 0) holders.Add(p, p->m_pCargoList->GetAt(i).m_nQuantity, 0);
  }
}

CAirGraphData GetAirGraphData(CKavrelDoc& doc) {
  CAirGraphData graph;
  for (CBase* p : GetKnownBases(doc)) graph.AddBase(*p);
  return graph;
}

CLandGraphData GetLandGraphData(CKavrelDoc& doc) {
  CLandGraphData graph;
  for (CBase* p : GetKnownBases(doc)) graph.AddBase(*p);
  return graph;
}

CShipGraphData GetShipGraphData(CKavrelDoc& doc) {
  std::unordered_map<const CBase*, CShipArray> inPort;
  for (CShip* p : doc.GetShipArray())
    if (const CBase* const pBase = p->IsInDock() ? nullptr : p->GetBase()) inPort[pBase].Add(p);
  CShipGraphData graph;
  for (CBase* p : GetKnownBases(doc)) graph.AddBase(*p, inPort[p]);
  return graph;
}
