/*
 * Keeps the amounts chosen for a transport flight within the stock of the base and the capacity of
 * the aircraft, then turns them into a cargo list. Rows below kFirstMaterial are troops, found by
 * type in the base's land list; the rest are materials, found by index.
 */
#include "orders/air/air_cargo.h"

#include <algorithm>

#include "data/forces/nationality.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "ui/amount.h"

CAirCargo::CAirCargo(const CBase& base, int nCapacity, int nLightOilNeed, bool bDrop)
    : m_base(base), m_nCapacity(nCapacity), m_nLightOilNeed(nLightOilNeed), m_bDrop(bDrop) {
  const CLandArray& types = ActiveDoc().GetLandArray();
  m_aTroops = {types.GetAt(types.FindInfantryType(kJapanese)), types.GetAt(types.FindParatroopType(kJapanese))};
}

int CAirCargo::GetReady(int nRow) const {
  if (nRow >= kFirstMaterial) {
    const int nMaterial = nRow - kFirstMaterial;
    const int nStock = m_base.m_StockNotMoved.GetAmount(nMaterial);
    // With 50 in stock and 80 needed for the flight this gives 0, not a negative amount.
    return nMaterial == kLightOil ? std::max(nStock - m_nLightOilNeed, 0) : nStock;
  }
  const int i = m_base.m_LandList.FindListItem(m_aTroops[nRow]);
  return i < 0 ? 0 : m_base.m_LandList[i].m_nReady;
}

int CAirCargo::GetUsed(int nRow) const {
  if (nRow >= kFirstMaterial) return m_base.m_StockMoved.GetAmount(nRow - kFirstMaterial);
  const int i = m_base.m_LandList.FindListItem(m_aTroops[nRow]);
  return i < 0 ? 0 : m_base.m_LandList[i].m_nUsed;
}

int CAirCargo::GetWeight(int nRow) const {
  // Materials are counted in tons, so one weighs 1; a troop type that is null weighs 0.
  return nRow >= kFirstMaterial ? 1 : m_aTroops[nRow] ? m_aTroops[nRow]->m_nAirCost : 0;
}

int CAirCargo::GetLoad() const {
  int nLoad = 0;
  for (int i = 0; i < kRows; ++i) nLoad += m_aAmounts[i] * GetWeight(i);
  return nLoad;
}

void CAirCargo::SetAmount(int nRow, int n) {
  if (!CanChoose(nRow)) return;
  // The row's former amount must be gone before GetLoad counts the rest. With capacity 100, 40 in
  // other rows and weight 7, at most 60 / 7 = 8 fit.
  m_aAmounts[nRow] = 0;
  int nMost = GetReady(nRow);
  if (const int nWeight = GetWeight(nRow); nWeight > 0) nMost = std::min(nMost, (m_nCapacity - GetLoad()) / nWeight);
  m_aAmounts[nRow] = CutAmount(n, nMost);
}

CCarryList CAirCargo::CreateCargoList() const {
  CCarryList list;
  for (int i = 0; i < kRows; ++i) {
    if (m_aAmounts[i] == 0) continue;
    i < kFirstMaterial ? list.Add(kCargoLandUnit, m_aAmounts[i], m_aTroops[i])
                       : list.Add(i - kFirstMaterial, m_aAmounts[i]);
  }
  return list;
}
