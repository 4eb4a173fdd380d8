#include "doc/work_state.h"

#include <algorithm>

namespace {

template <class Array>
void Drop(Array& array, const void* pRecord) {
  for (int i = array.GetSize(); i-- > 0;)
    if (array[i] == pRecord) array.RemoveAt(i);
}

template <class T>
void Drop(T*& pLink, const void* pRecord) {
  if (pLink == pRecord) pLink = nullptr;
}

void Drop(CAirOrganize& group, const void* pRecord) {
  Drop(group.m_pBase, pRecord);
  Drop(group.m_pShip, pRecord);
  std::erase_if(group.m_aEntries, [=](const CAirOrganizeEntry& entry) { return entry.m_pType == pRecord; });
}

// An old distribution is worth nothing: whoever shows it makes it anew.
template <class GraphData>
void DropGraph(GraphData& data, const void* pRecord) {
  if (std::any_of(data.m_aEntries.begin(), data.m_aEntries.end(),
                  [=](const auto& entry) { return entry.m_pBase == pRecord; }))
    data.Clear();
}

}  // namespace

void CWorkState::Forget(CArchive& ar) {
  const void* pRecord = ar.GetForgotten();

  DropGraph(m_AirGraphData, pRecord);
  DropGraph(m_LandGraphData, pRecord);
  if (m_ShipGraphData.m_aBases.Contains(static_cast<const CBasePoint*>(pRecord))) m_ShipGraphData.Clear();

  Drop(m_pChosenRute, pRecord);
  Drop(m_pEditedRute, pRecord);
  Drop(m_pShownArmyRute, pRecord);
  for (CShipArray* pShips : {&m_aVoyageShips, &m_aOrganizeShips}) Drop(*pShips, pRecord);
  Drop(m_aHopPath, pRecord);
  for (CBasePointArray* pPoints : {&m_aPeriodicPatrols, &m_aDiscoveredEnemies, &m_aEncounterTargets})
    Drop(*pPoints, pRecord);
  for (CPatrolData* pPatrol : {&m_aPatrol[0], &m_aPatrol[1], &m_PatrolWork})
    pPatrol->RemoveUnit(static_cast<const CBasePoint*>(pRecord));

  // Each source has its distance beside it.
  for (int i = m_aInterceptorSources.GetSize(); i-- > 0;) {
    if (m_aInterceptorSources[i] != pRecord) continue;
    m_aInterceptorSources.RemoveAt(i);
    if (i < static_cast<int>(m_aInterceptorDistances.size()))
      m_aInterceptorDistances.erase(m_aInterceptorDistances.begin() + i);
  }

  Drop(m_BaseOrganize, pRecord);
  for (CAirOrganize* pGroup : m_aFleetOrganize) Drop(*pGroup, pRecord);

  // What these hold is linked like the records themselves.
  for (CForce* pForce : {m_pNewForce.get(), m_pRoutePlotForce.get()})
    if (pForce) pForce->FixupLinks(ar);
  for (CAirForce* pUnit : {m_pAirUnit.get(), m_pHeldAirUnit.get()})
    if (pUnit) pUnit->FixupLinks(ar);
  if (m_pRouteLine) m_pRouteLine->FixupLinks(ar);
  m_PlottedRute.FixupLinks(ar);
  m_aPlottedLegs.FixupLinks(ar);
  for (CLandList* pList : {&m_AttackForce, &m_DefenceForce, &m_Occupiers, &m_Evacuees}) pList->FixupLinks(ar);
  m_AirborneCargo.ResolveLandTypes(ar);
}
