/*
 * Walks the document's bases and ships and appends an entry to a CPositionList for each place
 * found to hold the wanted type or material; the national stockpile goes in as an entry without
 * base or ship. The List functions never empty the list, so a caller that uses one again has to
 * call RemoveAll first. Sums and sorts then work on what was collected, and a sort changes the
 * indices of the entries.
 */
#include "info/holders.h"

#include <algorithm>
#include <numeric>

#include "data/forces/air.h"
#include "data/forces/land.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "platform/check_flags.h"

int CPositionList::SumFirstCounts() const {
  return std::accumulate(m_aHoldings.begin(), m_aHoldings.end(), 0,
                         [](int n, const CHolding& holding) { return n + holding.nFirst; });
}

int CPositionList::SumSecondCounts() const {
  return std::accumulate(m_aHoldings.begin(), m_aHoldings.end(), 0,
                         [](int n, const CHolding& holding) { return n + holding.nSecond; });
}

// Stable, so holders with equal counts keep their places: first counts 3, 5, 3 become 5 and then
// the two 3s in their former order.
void CPositionList::SortByFirstCount() {
  std::stable_sort(m_aHoldings.begin(), m_aHoldings.end(),
                   [](const CHolding& a, const CHolding& b) { return a.nFirst > b.nFirst; });
}

void CPositionList::SortByTotal() {
  std::stable_sort(m_aHoldings.begin(), m_aHoldings.end(),
                   [](const CHolding& a, const CHolding& b) { return a.GetTotal() > b.GetTotal(); });
}

void ListAirHolders(CKavrelDoc& doc, const CAir& type, CPositionList& holders) {
  // A negative index means that the holder's list lacks the type. One that has it is added even if
  // both counts are 0.
  const auto add = [&](auto& holder, const CAirList& aircraft) {
    if (const int i = aircraft.FindType(&type); i >= 0) holders.Add(&holder, aircraft[i].m_nReady, aircraft[i].m_nUsed);
  };
  for (CBase* p : doc.GetBaseArray()) add(*p, p->m_AirList);
  for (CShip* p : doc.GetShipArray())
    if (p->m_pAirList) add(*p, *p->m_pAirList);
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock);
}

void ListLandHolders(CKavrelDoc& doc, const CLand& type, CPositionList& holders) {
  for (CBase* p : doc.GetBaseArray())
    if (const int i = p->m_LandList.FindListItem(&type); i >= 0)
      holders.Add(p, p->m_LandList[i].m_nReady, p->m_LandList[i].m_nUsed);
  for (CShip* p : doc.GetShipArray()) {
    // Ships may have no cargo list; -1 then stands for "not aboard". Cargo has a single quantity,
    // so the second count is 0.
    const int i = p->m_pCargoList ? p->m_pCargoList->Find(kCargoLandUnit, &type) : -1;
    if (i >= 0) holders.Add(p, p->m_pCargoList->GetAt(i).m_nQuantity, 0);
  }
  if (type.m_nStock != 0) holders.AddStockpile(type.m_nStock);
}

void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders) {
  const bool bAll = CheckFlags[CF_DATA_FREE];
  const int nStock = doc.GetSinarioHeader().m_Stockpile.GetAmount(nMaterial);
  if (nStock != 0) holders.AddStockpile(nStock);
  for (CBase* p : doc.GetBaseArray()) {
    const int nReady = p->m_StockNotMoved.GetAmount(nMaterial), nUsed = p->m_StockMoved.GetAmount(nMaterial);
    // Both stocks count, so a base whose whole stock has moved is still listed.
    if ((bAll || p->IsOwn()) && nReady + nUsed != 0) holders.Add(p, nReady, nUsed);
  }
  for (CShip* p : doc.GetShipArray()) {
    const int i = p->m_pCargoList && (bAll || p->IsJapanese()) ? p->m_pCargoList->FindLoaded(nMaterial) : -1;
    if (i >= 0) holders.Add(p, p->m_pCargoList->GetAt(i).m_nQuantity, 0);
  }
}
