/*
 * Adds the units of a land list or of a cargo to the tallies by kind. Sums build up over calls
 * until Clear, and a null list adds nothing.
 */
#include "data/forces/land_total.h"

#include "data/forces/land_list.h"
#include "data/world/carry.h"

void CLandTotal::Serialize(CArchive& ar) { ar(m_aCounts); }

void CLandTotal::AddLandList(const CLandList* pList) {
  if (!pList) return;
  for (const CLandEntry& entry : *pList) Add(*entry.m_pType, entry.GetTotal());
}

void CLandTotal::AddCargo(const CCarryList& cargo) {
  for (const CCarryEntry& entry : cargo)
    if (entry.m_nKind == kCargoLandUnit) Add(*entry.m_pLand, entry.m_nQuantity);
}
