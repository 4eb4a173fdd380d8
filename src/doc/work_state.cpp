/*
 * Creates the work state of a campaign, one object for each subject, and clears from it what
 * refers to a record that is about to go. CWorkState::Forget hands the archive to the subjects;
 * these drop bare pointers and list entries equal to the forgotten record, and pass the archive on
 * to the forces, routes and lists that they own.
 */
#include "doc/work_state.h"

#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/sighting_work.h"
#include "doc/work/transport_work.h"
#include "doc/work/turn_work.h"
#include "doc/work/voyage_work.h"

namespace {

template <class Array>
void Drop(Array& array, const void* pRecord) {
  // Runs backwards, so that a removal shifts only entries that are already tested; a record listed
  // twice goes twice.
  for (int i = array.GetSize(); i-- > 0;)
    if (array[i] == pRecord) array.RemoveAt(i);
}

// For a bare pointer this overload is the more specialised one, so it wins over the one for
// arrays.
template <class T>
void Drop(T*& pLink, const void* pRecord) {
  if (pLink == pRecord) pLink = nullptr;
}

}  // namespace

CWorkState::CWorkState()
    : m_pTurn(std::make_unique<CTurnWork>()),
      m_pMapWindows(std::make_unique<CMapWindowWork>()),
      m_pMapDisplay(std::make_unique<CMapDisplayWork>()),
      m_pScale(std::make_unique<CScaleWork>()),
      m_pVoyage(std::make_unique<CVoyageWork>()),
      m_pPlot(std::make_unique<CPlotWork>()),
      m_pSightings(std::make_unique<CSightingWork>()),
      m_pTransport(std::make_unique<CTransportWork>()),
      m_pAirMission(std::make_unique<CAirMissionWork>()),
      m_pLandOperation(std::make_unique<CLandOperationWork>()) {}

// Defined here, where the subjects are complete types: the header only declares them, and
// unique_ptr cannot delete an incomplete type.
CWorkState::~CWorkState() = default;

void CWorkState::Forget(CArchive& ar) {
  // Turn, map windows and scale are left out, as they hold just plain values, names and CRefs. A
  // subject that gains a bare pointer or a list of records needs a Forget and a call here.
  m_pMapDisplay->Forget(ar);
  m_pVoyage->Forget(ar);
  m_pPlot->Forget(ar);
  m_pSightings->Forget(ar);
  m_pTransport->Forget(ar);
  m_pAirMission->Forget(ar);
  m_pLandOperation->Forget(ar);
}

// What a field holds itself, a fleet with its route or a list with its types, is linked like the records of the
// campaign and forgets as they do.

void CMapDisplayWork::Forget(CArchive& ar) {
  Drop(m_pShownArmyRute, ar.GetForgotten());
  if (m_pRouteLine) m_pRouteLine->FixupLinks(ar);
}

void CVoyageWork::Forget(CArchive& ar) {
  Drop(m_aVoyageShips, ar.GetForgotten());
  Drop(m_pChosenRute, ar.GetForgotten());
  if (m_pNewForce) m_pNewForce->FixupLinks(ar);
}

void CPlotWork::Forget(CArchive& ar) {
  if (m_pRoutePlotForce) m_pRoutePlotForce->FixupLinks(ar);
  m_PlottedRute.FixupLinks(ar);
}

void CSightingWork::Forget(CArchive& ar) {
  const auto* pPoint = static_cast<const CBasePoint*>(ar.GetForgotten());
  for (CPatrolData* pPatrol : {&m_aPatrol[0], &m_aPatrol[1], &m_PatrolWork}) pPatrol->RemoveUnit(pPoint);
  Drop(m_aDiscoveredEnemies, pPoint);
  Drop(m_aEncounterTargets, pPoint);
}

void CTransportWork::Forget(CArchive& ar) { m_aPlottedLegs.FixupLinks(ar); }

void CAirMissionWork::Forget(CArchive& ar) {
  if (m_pAirUnit) m_pAirUnit->FixupLinks(ar);
}

void CLandOperationWork::Forget(CArchive& ar) {
  for (CLandList* pList : {&m_SupportForce, &m_Evacuees}) pList->FixupLinks(ar);
  m_AirborneCargo.FixupLinks(ar);
}
