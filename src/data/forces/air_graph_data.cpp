/*
 * Adds up a base's aircraft for display, split into ready and used, interceptors and others. The
 * others are the total less the interceptors, so no aircraft is counted twice.
 */
#include "data/forces/air_graph_data.h"

#include "data/world/base.h"

int CAirGraphData::AddBase(CBase& base) {
  CEntry& entry = m_aEntries.emplace_back();
  entry.m_pBase = &base;
  entry.m_nReadyInterceptors = base.m_AirList.CountReadyInterceptors();
  entry.m_nReadyOthers = base.m_AirList.Sum(kReady) - entry.m_nReadyInterceptors;
  entry.m_nUsedInterceptors = base.m_AirList.SumIf(kUsed, [](const CAir& air) { return air.HasInterceptEquipment(); });
  entry.m_nUsedOthers = base.m_AirList.Sum(kUsed) - entry.m_nUsedInterceptors;
  return base.m_AirList.GetListSize();
}
