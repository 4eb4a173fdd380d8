/*
 * Counts what Japan has in ships, aircraft and land weapons, and adds up its materials. The
 * current totals are cleared and counted afresh from bases, stocks and ships in service. A rebuild
 * first clears the header's lists of totals and then takes the present count as what was obtained
 * so far, so earlier tallies are lost.
 */
#include "doc/totals.h"

#include "data/forces/air_array.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/trace_lines.h"

namespace {

bool IsInService(const CShip& ship) {
  return ship.IsJapanese() && ship.m_nState != kShipSunk && !ship.m_bUnderConstruction;
}

}  // namespace

void RebuildTotals(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  for (CShipTotal* p : header.GetShipTotals()) p->Clear();
  for (CAirTotal* p : header.GetAirTotals()) p->Clear();
  for (CLandTotal* p : header.GetLandTotals()) p->Clear();
  CountCurrentTotals(doc);
  // Copies of the current totals, so these have to follow the count above.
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

  // Sunk and unfinished ships drop out here, and their aircraft and cargo with them.
  const CShipArray inService = doc.GetShipArray().Select(IsInService);
  for (const CShip* p : inService) {
    ships.CountShipDetailed(*p);  // as losses are counted: each ship once
    airs.AddAirListByRole(p->m_pAirList.get());
    if (p->m_pCargoList) lands.AddCargo(*p->m_pCargoList);
  }
}

void SumJapaneseMaterials(CKavrelDoc& doc, CMaterial& total) {
  Trace<kStocks>();
  // Overwrites whatever total held before; the stocks of bases and ships are added on top.
  total = doc.GetSinarioHeader().m_Stockpile;
  const auto add = [&](const std::string& strName, const CMaterial& materials) {
    total.Add(materials);
    // Empty stocks are added too, but not traced.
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
    // Any Japanese ship with a cargo list counts here; IsInService() isn't asked.
    if (!p->IsJapanese() || !p->m_pCargoList) continue;
    CMaterial cargo;
    cargo.AddCarryList(*p->m_pCargoList);
    add(p->GetName(), cargo);
  }
}
