/*
 * Turns a click on the map into a choice of units. GatherUnitsAt collects bases, fleets and
 * squadrons in that order, limited to what the player's side may see unless CF_DATA_FREE is set.
 * OnMapClick then clears the selection, feeds the scale tool or opens the command window; while a
 * route is plotted it skips the search and offers the orders for that fleet.
 */
#include "frame/map_click.h"

#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "doc/work/voyage_work.h"
#include "frame/command_window.h"
#include "frame/frame_services.h"
#include "map/points_near.h"
#include "map/scale_tool.h"
#include "platform/check_flags.h"

namespace {

bool IsPickingPlace(const CWorkState& work) {
  const CAirMissionWork& air = *work.m_pAirMission;
  return air.m_bPickingTarget || air.m_bPickingLanding || air.m_pBaseTargetPick || air.m_pFleetTargetPick ||
         work.m_pTransport->m_pArmyMoveSource;
}

// The orders about the last point, for the fleet whose way is plotted.
void AskAboutPlot(const CWorkState& work) {
  CForce* pForce = work.m_pPlot->m_pRoutePlotForce.get();
  // The fleet of the plotted route comes first, then the current one, then the new one. With none
  // of them the window opens for an empty list.
  if (!pForce) pForce = work.m_pVoyage->m_pCurrentForce;
  if (!pForce) pForce = work.m_pVoyage->m_pNewForce.get();
  CBasePointArray units;
  if (pForce) units.Add(pForce);
  OpenCommandWnd(units);
}

}  // namespace

CBasePointArray GatherUnitsAt(CKavrelDoc& doc, CPoint at) {
  const CWorkState& work = doc.Work();
  const bool bSeesAll = CheckFlags[CF_DATA_FREE];
  const int nSide = bSeesAll ? CForceArray::kAnySide : kSideJapan;
  const CBasePointArray bases = FindBasesNear(doc, at);
  const auto seesInto = [&](const CBasePoint& port) { return bSeesAll || port.IsOwn(); };
  CBasePointArray units = bases;
  units.m_ptReference = at;
  if (work.m_pScale->m_nScaleMode != kNoScale) units.Append(FindMarkersNear(doc, at));
  if (!IsPickingPlace(work))
    for (const CBasePoint* p : bases)
      if (seesInto(*p)) units.Append(GetFleetsAt(doc, *p));
  units.Append(FindFleetsNear(doc, at, nSide));
  // With CF_DATA_FREE the search for any side has found these already. Japanese forces are skipped
  // because FindFleetsNear looks for them itself.
  if (!bSeesAll)
    for (CBasePoint* p : FindDetectedForcesNear(doc, at))
      if (!p->IsJapanese()) units.Add(p);
  for (const CBasePoint* p : bases)
    if (seesInto(*p)) units.Append(GetSquadronsAt(doc, *p));
  units.Append(FindSquadronsNear(doc, at, nSide));
  // Tried only when nothing else was found; the search is then repeated around the enemy's own
  // position instead of the clicked point.
  const CBasePoint* const pCovered = units.IsEmpty() ? FindClickedEnemy(doc, at) : nullptr;
  return pCovered ? GatherUnitsAt(doc, pCovered->m_ptPos) : units;
}

void OnMapClick(CPoint at) {
  CKavrelDoc& doc = ActiveDoc();
  CWorkState& work = doc.Work();
  if (work.m_pPlot->m_bPlotting) return AskAboutPlot(work);
  const CBasePointArray units = GatherUnitsAt(doc, at);
  if (units.IsEmpty()) {
    CloseCommandWnd();
    SelectPoint(doc, nullptr);
    InvalidateMaps();
  } else if (units.GetSize() == 1 && work.m_pScale->m_nScaleMode != kNoScale) {
    // A single unit is taken as the measuring point at once; several need the window, where the
    // player can choose.
    GivePointToScale(doc, *units[0]);
  } else {
    OpenCommandWnd(units);
  }
}
