/*
 * Books cargo and aircraft into or out of a port's stock. Loading lowers the unmoved materials and
 * the ready counts, unloading raises the moved materials and the used counts, and a sign of -1
 * reverses either one exactly.
 */
#include "orders/loading/port_stock.h"

#include "data/world/carry.h"

// pUnits selects which count of a land entry changes, so one loop serves both directions.
static void Change(CMaterial& materials, CLandList& lands, int CLandEntry::*pUnits, const CCarryList& cargo,
                   int nSign) {
  for (const CCarryEntry& entry : cargo)
    (entry.IsMaterial() ? materials.m_aAmounts[entry.m_nKind] : lands.Of(entry.m_pLand).*pUnits) +=
        nSign * entry.m_nQuantity;
}

void CPortStock::Load(const CCarryList& cargo, const CAirList& airs, int nSign) {
  Change(m_NotMoved, m_Lands, &CLandEntry::m_nReady, cargo, -nSign);
  for (const CAirEntry& entry : airs) m_Airs.Of(entry.m_pType).m_nReady -= nSign * entry.m_nReady;
}

void CPortStock::Unload(const CCarryList& cargo, const CAirList& airs, int nSign) {
  Change(m_Moved, m_Lands, &CLandEntry::m_nUsed, cargo, nSign);
  for (const CAirEntry& entry : airs) m_Airs.Of(entry.m_pType).m_nUsed += nSign * entry.m_nReady;
}
