/*
 * Stores chassis types with their stock and production counts.
 */
#include "data/forces/chassis.h"

void CChassis::Serialize(CArchive& ar) {
  const CNumberLimit limit(ar, kMostInStock);
  CStoredForm form(ar, 4);
  form(m_strName, m_nStock, m_nCost, m_nIron);
  form.SinceOrReset(2, m_nOrdered);
  form.SinceOrReset(2, m_nProduced);
  form.SinceOrReset(3, m_bPermitted, true);
  form.SinceOrReset(4, m_bStopped);
}

// Whatever would exceed kMostInStock is lost.
void CChassis::AddStock(int n) { m_nStock = std::min(m_nStock + n, kMostInStock); }

// Sorts a copy, so this array keeps its order; equal names stay in their present sequence.
CChassisArray CChassisArray::SortByName() const {
  CChassisArray sorted = *this;
  sorted.StableSort([](const CChassis& a, const CChassis& b) { return CompareText(a.m_strName, b.m_strName) < 0; });
  return sorted;
}

void CChassisArray::ResetOrdered() {
  for (CChassis* p : *this) p->m_nOrdered = 0;
}
