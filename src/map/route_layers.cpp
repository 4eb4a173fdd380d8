/*
 * Draws the routes of armies, aircraft and ships, and the one being plotted, as layers over a map.
 * What to show comes from the work state, the document's route lists and a flag, none of which is
 * changed here. DrawPlotOverlay joins several parts: the ranges, the way plotted so far, the leg
 * to the cursor, and the crosses of MarkLand on both.
 */
#include "data/forces/air_rute.h"
#include "data/forces/army_rute.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/land_and_sea.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/voyage_work.h"
#include "map/map_drawing.h"
#include "map/map_layers.h"
#include "orders/fleet/plot_leg.h"
#include "platform/trace.h"

void DrawArmyRoute(CMapDrawing& map) {
  if (!map.m_work.m_pMapDisplay->m_pShownArmyRute) return;
  std::vector<CPoint> aPoints;
  for (const CBase* p : map.m_work.m_pMapDisplay->m_pShownArmyRute->m_aBases) aPoints.push_back(p->m_ptPos);
  map.Polyline(aPoints, kRed, 5);
}

void DrawAirRoutes(CMapDrawing& map) {
  if (!map.m_work.m_pMapDisplay->m_bShowAirRutes) return;
  for (const CAirRute* p : map.m_doc.GetAirRuteArray())
    if (p->m_pFrom && p->m_pTo) map.Line(p->m_pFrom->m_ptPos, p->m_pTo->m_ptPos, kRed, 5);
}

void DrawDepartureRoutes(CMapDrawing& map) {
  const CBasePoint* pDeparture = map.m_work.m_pVoyage->m_pVoyageSource;
  if (!map.m_work.m_pVoyage->m_bRuteSelection || !pDeparture) return;
  bool bAny = false;
  for (const CRute* p : map.m_doc.GetRuteArray()) {
    if (p->m_pStart != pDeparture) continue;
    map.Rute(*p);
    bAny = true;
  }
  // With no route from the departure point, an arrow marks at least the point itself.
  if (!bAny) map.Arrow(pDeparture, kYellowArrow);
}

void DrawShownRoute(CMapDrawing& map) { map.Polyline(map.m_work.m_pMapDisplay->m_aShownRute, kWhite); }

void DrawRoutePreview(CMapDrawing& map) {
  if (map.m_work.m_pVoyage->m_pChosenRute) map.Rute(*map.m_work.m_pVoyage->m_pChosenRute);
}

void DrawSelectedRouteLine(CMapDrawing& map) {
  if (map.m_work.m_pMapDisplay->m_pRouteLine) map.Rute(*map.m_work.m_pMapDisplay->m_pRouteLine);
}

void DrawAlliedRoutes(CMapDrawing& map) {
  if (!CheckFlags[CF_USA_RUTE_MAP]) return;
  for (const CRute* p : map.m_doc.GetUsaRuteArray()) map.Rute(*p);
}

// A cross where a ship on this way would run ashore.
static void MarkLand(CMapDrawing& map, const std::vector<CPoint>& way) {
  constexpr int kArm = 5;
  // Starts at the second point, so a way with fewer than two has no leg to test.
  for (size_t i = 1; i < way.size(); ++i) {
    const CPoint land = FindLandOnLine(map.m_doc, way[i - 1], way[i]);
    if (!land.IsSet()) continue;
    // Moves the cross by half a map unit, 2 pixels at a scale of 4, towards the middle of the
    // unit's square.
    const CPoint at = map.At(land) + CPoint{map.m_nScale / 2, map.m_nScale / 2};
    // Both black lines come before both red ones, which leaves a black rim of one pixel on either
    // side and an unbroken red crossing. The second line takes the other diagonal, from (-5, 5) to
    // (5, -5).
    for (const auto& [color, nWidth] : {std::pair{kBlack, 5}, std::pair{kRed, 3}}) {
      map.m_canvas.Polyline(std::vector{at - CPoint{kArm, kArm}, at + CPoint{kArm, kArm}}, color, nWidth);
      map.m_canvas.Polyline(std::vector{at - CPoint{kArm, -kArm}, at + CPoint{kArm, -kArm}}, color, nWidth);
    }
  }
}

void DrawPlotOverlay(CMapDrawing& map) {
  const CPlotWork& work = *map.m_work.m_pPlot;
  // Until a first point is plotted there is neither a centre for the ranges nor a start for the
  // leg.
  if (!work.m_bPlotting || !work.m_ptLastPlotted.IsSet()) return;
  const bool bEditing = work.m_nPlotKind == kPlotRuteEdit;
  if (bEditing && map.m_map == kLargeMap)  // where routes may end
    for (const CBase* p : map.m_doc.GetBaseArray())
      if (p->m_nPortSize != kNoPort)
        map.m_canvas.Fill(CRect{0, 0, 3, 3}.Moved(map.At(p->m_ptPortOutside).x, map.At(p->m_ptPortOutside).y), kCyan);
  if (!bEditing) {
    map.Circle(work.m_ptLastPlotted, work.m_nPlotRange, kRed);
    map.Circle(work.m_ptLastPlotted, work.m_nPlotFuelRange, kYellow);
  }
  const CColor color = bEditing && map.m_map == kLargeMap ? kYellow : kWhite;
  map.Rute(work.m_PlottedRute, color);
  MarkLand(map, work.m_PlottedRute.m_aPoints);
  // The leg to the cursor isn't part of the route yet. It is worked out anew at each drawing and
  // tested for land like the rest.
  if (!work.m_ptPlotCursor.IsSet()) return;
  const std::vector<CPoint> leg = GetPlotLeg(map.m_doc, work.m_ptLastPlotted, work.m_ptPlotCursor);
  map.Polyline(leg, color);
  MarkLand(map, leg);
}
