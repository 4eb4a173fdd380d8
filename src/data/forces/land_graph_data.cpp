/*
 * Appends one entry per call with the ready and used units of a base counted together, so adding a
 * base twice lists it twice.
 */
#include "data/forces/land_graph_data.h"

#include "data/world/base.h"

void CLandGraphData::AddBase(CBase& base) {
  const CLandList& list = base.m_LandList;
  CEntry& entry = m_aEntries.emplace_back();
  entry.m_pBase = &base;
  entry.m_nTroops = list.CountTroops(kBoth);
  entry.m_nOthers = list.CountGuns(kBoth) + list.CountVehicles(kBoth);
  // The remainder is dropped: 17 horses give 2 and 5 give 0.
  entry.m_nHorses = list.CountRole(&CLand::m_bWarHorse, kBoth) / 6;
  entry.m_nTrucks = list.CountRole(&CLand::m_bTruck, kBoth);
}
