#include "data/forces/troops_aboard.h"

#include "data/forces/land_list.h"
#include "data/forces/ship_array.h"
#include "data/world/carry.h"

int UnloadLandUnits(const CShipArray& ships, CLandList& lands, bool bRemove) {
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kCargoLandUnit || !entry.m_pLand) continue;
      lands.Of(entry.m_pLand).m_nReady += entry.m_nQuantity;
      if (bRemove) entry.m_nQuantity = 0;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }

  // Ammunition goes as far as the first kind of trucks and of horses carry it: in tenths, so that no ton gets lost.
  int nAllowance =
      (24 * lands.CountRole(&CLand::m_bTruck, kBoth) + 4 * lands.CountRole(&CLand::m_bWarHorse, kBoth)) / 10;
  int nTaken = 0;
  for (CShip* p : ships) {
    if (!p->m_pCargoList) continue;
    for (CCarryEntry& entry : p->m_pCargoList->m_aEntries) {
      if (entry.m_nKind != kAmmunition) continue;
      const int n = std::min(entry.m_nQuantity, nAllowance);
      if (bRemove) entry.m_nQuantity -= n;
      nAllowance -= n;
      nTaken += n;
    }
    if (bRemove) p->m_pCargoList->RemoveEmptyEntries();
  }
  return nTaken;
}
