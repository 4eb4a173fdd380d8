/*
 * Draws what stands on the maps: arrows at chosen places, the measuring scale, forces, the
 * player's marks and aircraft. The layers read the document and its work state and paint through
 * CMapDrawing, where later strokes cover earlier ones, so the order of calls settles what stays
 * visible. DrawForces leaves out forces under way; DrawMovingForce paints the current one.
 * DrawAirUnitFlightLine and DrawAirUnit both end in DrawAircraft.
 */
#include <algorithm>

#include "data/forces/air_force.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/marker.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/land_operation_work.h"
#include "doc/work/map_display_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/transport_work.h"
#include "doc/work/voyage_work.h"
#include "map/map_drawing.h"
#include "map/map_layers.h"
#include "map/points_near.h"
#include "map/unit_marks.h"
#include "platform/line_stepper.h"
#include "ui/settings.h"

// ---- places

static void DrawScale(CMapDrawing& map) {
  constexpr int kRingStep = 100, kRings = 30, kRingsToGreen = 5;  // km
  const CScaleWork& work = *map.m_work.m_pScale;
  const CBasePoint* pCenter = work.m_pScaleCentre;
  switch (work.m_nScaleMode) {
    case kNoScale:
      break;
    case kFixedCircle:
      // The rings run from 100 to 3000 km, and every fifth, at 500, 1000 and so on, is green.
      for (int i = 1; pCenter && i <= kRings; ++i)
        map.Circle(pCenter->m_ptPos, i * kRingStep, i % kRingsToGreen ? kRed : kGreen);
      map.Arrow(pCenter, kRedArrow);
      break;
    case kVariableCircle:
      if (pCenter) map.Circle(pCenter->m_ptPos, VARIABLESCALERANGE, kGreen);
      map.Arrow(pCenter, kRedArrow);
      break;
    default:
      map.Arrow(work.m_pScaleStart, kCyanArrow);
      map.Arrow(work.m_pScaleEnd, kRedArrow);
  }
}

void DrawPointedPlaces(CMapDrawing& map) {
  const CWorkState& work = map.m_work;
  map.Arrow(work.m_pMapDisplay->m_pSelectedPoint, kYellowArrow);
  DrawScale(map);

  const CTransportWork& transport = *work.m_pTransport;
  map.Arrow(transport.m_pRailMoveSource, kRedArrow);
  map.Arrow(transport.m_pArmyMoveSource, kRedArrow);
  const CBase *pStart = transport.m_pTransportStartBase, *pLast = transport.m_pTransportLastBase;
  // With start A and last B, A is red and B cyan; if both are A, a single red arrow stands there.
  // Without a start the last base isn't marked.
  if (pStart && pStart != pLast) map.Arrow(pStart, kRedArrow);
  if (pStart) map.Arrow(pLast, pStart == pLast ? kRedArrow : kCyanArrow);
  map.Arrow(transport.m_pRailTransportSource, kRedArrow);

  const CAirMissionWork& air = *work.m_pAirMission;
  if (air.m_bPickingTarget || air.m_bPickingLanding) {
    if (air.m_pAirUnit) map.Arrow(air.m_pAirUnit->m_pStart, kCyanArrow);
    map.Arrow(air.m_pPendingTarget, kGreenArrow);
  }
  map.Arrow(air.m_pBaseTargetPick, kGreenArrow);
  map.Arrow(air.m_pFleetTargetPick, kCyanArrow);
  map.Arrow(air.m_aLegPoints[0], kGreenArrow);

  map.Arrow(work.m_pMapDisplay->m_pMarkedBase, kCyanArrow);
  map.Arrow(work.m_pMapDisplay->m_pMarkedOrigin, kMagentaArrow);
  map.Arrow(work.m_pLandOperation->m_pLostBase, kCyanArrow);
}

// ---- forces

// The player's own lie above the enemies in the same place.
void DrawForces(CMapDrawing& map) {
  const auto& forces = map.m_doc.GetForceArray();
  // An own force that isn't shown on this map covers nothing, so the enemy keeps its place.
  const auto isCovered = [&](const CForce& enemy) {
    return std::ranges::any_of(forces, [&](const CForce* p) {
      return p->IsJapanese() && p->m_ptPos == enemy.m_ptPos && IsForceShown(*p, map.m_map);
    });
  };
  for (const bool bJapanese : {false, true})
    for (const CForce* p : forces) {
      if (p->IsJapanese() != bJapanese || !IsForceShown(*p, map.m_map) || !map.IsInView(p->m_ptPos)) continue;
      // The shift is added after At and so counts in pixels, the same at each scale: 7 to the
      // right and 6 up.
      const CPoint at = map.At(p->m_ptPos) + (!bJapanese && isCovered(*p) ? kCoveredEnemyShift : CPoint{});
      map.m_marks.m_forces.DrawAround(map.m_canvas, GetForceMarkRow(*p), at);
    }
}

void DrawPlayerMarks(CMapDrawing& map) {
  int i = 0;
  for (const CMarker* p : map.m_doc.GetMarkerArray()) {
    // Markers that aren't placed are counted too, so that each keeps its own cell: if the first is
    // unplaced, the second still uses cell 1.
    const CRect cell = PlayerMarkCell(i++);
    if (p->m_ptPos.x >= 0)
      map.m_canvas.DrawMasked(map.m_marks.m_playerMarks, cell, {cell.right, cell.top},
                              map.At(p->m_ptPos) - CPoint{cell.Width() / 2, cell.Height() / 2});
  }
}

void DrawMovingForce(CMapDrawing& map) {
  const CForce* pForce = map.m_work.m_pVoyage->m_pCurrentForce;
  if (!pForce || !pForce->m_bMoving || !IsForceSeen(*pForce)) return;
  // On the large map a blinking force is left out while m_bBlink is off; the main map paints it
  // steadily.
  if (map.m_map == kLargeMap && map.m_work.m_pMapWindows->m_bBlinking && !map.m_work.m_pMapWindows->m_bBlink) return;
  const CPoint at = pForce->GetPosition();
  // Submarines add 1 and an allied force adds 2, so allied submarines take row 3.
  map.m_marks.m_movingForce.DrawAround(map.m_canvas, pForce->IsSubmarineSquadron() + 2 * pForce->IsAllied(),
                                       map.At(at));
}

// ---- aircraft

void DrawAirUnitRange(CMapDrawing& map) {
  const CAirMissionWork& work = *map.m_work.m_pAirMission;
  if (!work.m_bShowAirRange || !work.m_pAirUnit) return;
  // The remaining range is drawn around the pending target if there is one, otherwise around the
  // start.
  const CBasePoint* pCenter = work.m_pPendingTarget;
  if (!pCenter) pCenter = work.m_pAirUnit->m_pStart;
  if (pCenter) map.Circle(pCenter->m_ptPos, work.m_pAirUnit->GetRemainingRange(), kRed, map.m_map == kMainMap ? 1 : 3);
}

// Needs m_pAirUnit to be set, which both callers check first. The sheet has eight directions for
// each mission: mission 2 with direction 3 gives row 8 * 2 + 3 = 19.
static void DrawAircraft(CMapDrawing& map, CPoint at, int nDirection) {
  constexpr int kDirections = 8;
  map.m_marks.m_airUnits.DrawAround(
      map.m_canvas, kDirections * map.m_work.m_pAirMission->m_pAirUnit->m_nMission + nDirection, map.At(at));
}

void DrawAirUnitFlightLine(CMapDrawing& map) {
  const CAirForce* pUnit = map.m_work.m_pAirMission->m_pAirUnit.get();
  if (!map.m_work.m_pAirMission->m_bShowFlightLine || !pUnit || !pUnit->m_pStart || !pUnit->m_pEnd) return;
  const CPoint from = pUnit->m_pStart->m_ptPos, to = pUnit->m_pEnd->m_ptPos;
  map.Line(from, to, kGreen, 3);
  DrawAircraft(map, to, CLineStepper::GetDirection(from, to));
}

void DrawAirUnit(CMapDrawing& map) {
  const CAirForce* pUnit = map.m_work.m_pAirMission->m_pAirUnit.get();
  // Only the main map asks for m_bInView; the large map draws the unit without it.
  if (!map.m_work.m_pAirMission->m_bShowAirUnit || !pUnit || (map.m_map == kMainMap && !pUnit->m_bInView)) return;
  DrawAircraft(map, pUnit->GetFlightPoint(), pUnit->GetPathDirection());
}
