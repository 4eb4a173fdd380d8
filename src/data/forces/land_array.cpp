/*
 * Searches the table of land weapon types and makes ordered copies of it. A search for a single
 * type takes the first match in table order, and the sorts give SortedBy one number for each type.
 */
#include "data/forces/land.h"

int CLandArray::FindRole(int nNationality, bool CLand::*pRole) const {
  return IndexOf(Find([=](const CLand& land) { return land.m_nNationality == nNationality && land.*pRole; }));
}

CLand* CLandArray::FindPlainTroopsType() const {
  return Find([](const CLand& land) { return land.IsPlainTroops(); });
}

CLandArray CLandArray::GetTypesOnChassis(const CChassis* pChassis) const {
  // Null selects the types that have no chassis.
  return Selected(*this, [=](const CLand& land) { return land.m_pChassis == pChassis; });
}

bool CLandArray::IsChassisUsed(const CChassis* pChassis) const {
  return Find([=](const CLand& land) { return land.m_pChassis == pChassis; });
}

bool CLandArray::IsChassisInProduction(const CChassis* pChassis) const {
  // A producible type of a nation outside IsAxis does not count as production on the chassis.
  return Find(
      [=](const CLand& land) { return land.m_pChassis == pChassis && land.IsAxis() && land.IsMassProducible(); });
}

void CLandArray::ClearTurnProduction() {
  for (CLand* p : *this) p->m_nTurnProduction = 0;
}

// ---- ordered copies

CLandArray CLandArray::SortByKind() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nKind; });
}

CLandArray CLandArray::SortByNationality() const {
  return SortedBy(*this, [](const CLand& land) { return land.m_nNationality; });
}

CLandArray CLandArray::SortByDevelopmentState() const {
  // The minus sign reverses the order: states 1, 3 and 2 become the keys -1, -3 and -2, which sort
  // to 3, 2, 1.
  return SortedBy(*this, [](const CLand& land) { return -land.m_nDevelopmentState; });
}
