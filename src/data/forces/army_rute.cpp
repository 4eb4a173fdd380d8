/*
 * Keeps an ordered chain of bases and finds how far along it the Allies have advanced.
 */
#include "data/forces/army_rute.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/national.h"
#include "doc/links.h"

void CArmyRute::Serialize(CArchive& ar) {
  CStoredForm form(ar, 2);
  form(m_strName);
  ar.List(m_aBases);
  form.SinceOrReset(2, m_pNation);
}

void CArmyRute::FixupLinks(const CArchive& ar) {
  FixUpList(ar, m_aBases);
  FixUpLinks(ar, m_pNation);
}

void CArmyRute::RemoveLastBase() {
  if (!m_aBases.empty()) m_aBases.pop_back();
}

// Stops at the first base not held: with held, held, lost, held the result is 2 and the front is
// the second base.
int CArmyRute::CountAlliedBases() const {
  const auto it = std::find_if(m_aBases.begin(), m_aBases.end(), [](const CBase* pBase) { return !pBase->IsAllied(); });
  return static_cast<int>(it - m_aBases.begin());
}

CBase* CArmyRute::GetAlliedFront() const { return m_aBases.GetAt(CountAlliedBases() - 1); }

bool CArmyRute::IsInAlliedFront(const CBase* pBase) const {
  // A route without a nation is judged by its bases alone.
  if (m_pNation && !m_pNation->IsAlliedPower()) return false;
  const int i = IndexOfBase(pBase);
  return i >= 0 && i < CountAlliedBases();
}
