/*
 * Paints layers that lie over the ground of either map: distribution pies, airfields, patrols,
 * weather signs, areas at the map's edge and two debugging aids. The layer functions share no
 * state of their own; the CMapDrawing they are given brings the document, the canvas, the work in
 * progress and the kind of map. They draw nothing unless a layer switch, a plotting state or a
 * debugging flag asks for it. Places in map units go through map.At and lengths through map.Of
 * before they reach the canvas.
 */
#include <array>

#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/sightings.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/plot_work.h"
#include "map/distribution_pies.h"
#include "map/map_drawing.h"
#include "map/map_layers.h"
#include "map/unit_marks.h"
#include "platform/trace.h"

// ---- distributions

static void DrawPie(CMapDrawing& map, const CPie& pie, CColor center) {
  const CPoint at = map.At(pie.center);
  // The radius is given for the main map and doubled on the other.
  const int r = pie.nRadius * (map.m_map == kMainMap ? 1 : 2);
  // The right and bottom sides are exclusive, so the extra 1 centres the box on the pixel: a
  // radius of 4 gives 9 pixels.
  const CRect box{at.x - r, at.y - r, at.x + r + 1, at.y + r + 1};
  // The parts can be ship sizes in the millions, and 6,000,000 * 360 no longer fits 32 bits. The
  // sum is not 0, because GetDistributionPies drops pies below a least count of 1 or more. Parts
  // of 30 and 90 give 30 * 360 / 120 = 90 degrees.
  const int nDegrees = static_cast<int>(pie.nFirst * int64_t{360} / (pie.nFirst + pie.nSecond));
  // A pie of one colour gets a single sector and none of 0 degrees. The division rounds down, so 1
  // part in 400 leaves the pie wholly red.
  if (nDegrees > 0) map.m_canvas.FillPie(box, 0, nDegrees, kCyan);
  if (nDegrees < 360) map.m_canvas.FillPie(box, nDegrees, 360 - nDegrees, kRed);
  map.m_canvas.Ellipse(box, kBlack);  // keeps neighbours apart
  const CRect middle = CRect::At(at.x, at.y, 1, 1).Inflated(1);
  // The given colour counts only on the main map; the other map gets a black frame of 3 by 3
  // pixels instead.
  map.m_map == kMainMap ? map.m_canvas.Fill(middle, center) : map.m_canvas.Frame(middle, kBlack);
}

void DrawDistribution(CMapDrawing& map) {
  // Counts on the distribution layers standing next to each other in EMapLayer, from the first
  // named here to the last.
  for (int i = kLayerAirReadyUsed; i <= kLayerShipsSurfaceSubmarines; ++i) {
    const EMapLayer layer = static_cast<EMapLayer>(i);
    if (!map.IsOn(layer)) continue;
    for (const CPie& pie : GetDistributionPies(map.m_doc, layer))
      if (map.IsInView(pie.center)) DrawPie(map, pie, layer == kLayerAirReadyUsed ? kWhite : kBlack);
  }
}

void DrawAirfields(CMapDrawing& map) {
  if (!map.IsOn(kLayerAirfields)) return;
  const CPicture& picture = GetAirfieldMarkerBitmap(map.m_doc, map.m_map);
  const CMarkSheet& sheet = kAirfieldMarks[map.m_map];
  const CPoint middle{sheet.size / 2, sheet.size / 2};
  for (const CBase* p : map.m_doc.GetBaseArray())
    if (const std::optional<int> nRow = GetAirfieldMarkRow(*p); nRow && map.IsInView(p->m_ptPos))
      map.m_canvas.DrawMasked(picture, sheet.Cell(*nRow), sheet.Mask(*nRow).TopLeft(), map.At(p->m_ptPos) - middle);
}

// ---- patrols

void DrawPatrolRanges(CMapDrawing& map) {
  if (!map.IsOn(kLayerPatrolRanges)) return;
  // By side, then by the patrol's kind, which must therefore be 0 to 2.
  constexpr CColor kColors[2][3] = {{kCyan, kYellow, CColor(96, 160, 255)}, {kRed, kYellow, kMagenta}};
  const std::array<CPatrolData, 2> aPatrol = GetPatrolData(map.m_doc, false);
  // The second side's patrols appear only while the debugging flag lays all data open.
  for (int nSide = 0; nSide < (CheckFlags[CF_DATA_FREE] ? 2 : 1); ++nSide) {
    const CPatrolData& patrol = aPatrol[nSide];
    for (int i = 0; i < patrol.GetListSize(); ++i)
      map.Circle(patrol.GetCentre(i), patrol.GetRadius(i), kColors[nSide][patrol.GetKind(i)]);
  }
}

// ---- weather

void DrawWeatherSymbols(CMapDrawing& map) {
  if (!map.IsOn(kLayerWeather)) return;
  const CWeather& weather = map.m_doc.GetWeather();
  for (int i = 0; i < CWeather::kAreaCount; ++i) {
    if (CWeather::GetAreaRect(i).IsEmpty()) continue;
    // The places are pixels of the whole map.
    const CPoint at = map.m_map == kMainMap ? CWeather::GetMainMapSymbolPoint(i) : CWeather::GetLargeMapSymbolPoint(i);
    // The symbol's point is in pixels already, so it only needs the offset at which the map's
    // origin now lies. Passing it through map.At would scale it again.
    map.m_marks.m_weather.Draw(map.m_canvas, weather.m_aStates[i], at + map.At(CPoint{}));
  }
}

// ---- areas at the edge of the map

// The areas are too narrow for their names, which stand beside them.
static void DrawAreaName(CMapDrawing& map, const CRect& edge, const std::string& strName) {
  constexpr int kGap = 3;
  const CFont& font = FontGothic14;
  const CSize text{font.GetWidth(strName) + 2 * kGap, font.GetHeight() + 2};
  const CRect area = map.At(edge);
  const CPoint middle = RectCenter(area) - CPoint{text.cx / 2, text.cy / 2};
  // The name goes to the inner side: right of an area on the left edge, left of one on the right
  // edge, above any other. The test uses map units, because the converted rectangle shifts as the
  // map scrolls.
  const CPoint at = edge.left == 0              ? CPoint{area.right, middle.y}
                    : edge.right == kMapSize.cx ? CPoint{area.left - text.cx, middle.y}
                                                : CPoint{middle.x, area.top - text.cy};
  const CRect place = CRect::At(at.x, at.y, text.cx, text.cy);
  map.m_canvas.Fill(place, kBlack);
  map.m_canvas.Text(place, strName, font, kCyan, kCenter);
}

void DrawMissionAreas(CMapDrawing& map) {
  if (!map.IsOn(kLayerMissionAreas)) return;
  for (int i = 0; i < kMissionCount; ++i) {
    const CRect& edge = kSpecialMissions[i].edge;
    map.m_canvas.Frame(map.At(edge), kCyan);
    // The off-map bases of the missions are numbered in the order of kSpecialMissions, beginning
    // at kFirstMissionArea. Without such a base the area is framed but gets no name.
    if (const CBase* p = map.m_doc.GetOffMapBase(kFirstMissionArea + i)) DrawAreaName(map, edge, p->GetName());
  }
}

// Where submarines leave the map, so many map units deep.
static void DrawEdgeStrips(CMapDrawing& map, int nDepth) {
  // Numbers of weather areas, whose rectangles lend the strips their length along the edge. The
  // two corner areas are in none of these lists, since their strip has to turn.
  constexpr int kRight[] = {9, 18, 29, 38, 49, 58, 69}, kBottom[] = {77, 76, 75, 72, 71}, kLeft[] = {60, 50};
  constexpr int kRightCorner = 78, kLeftCorner = 70;
  for (const int i : kRight) {
    const CRect area = CWeather::GetAreaRect(i);
    // Only the inner side comes from the depth: with 9 the strip begins at kMapSize.cx - 9 and
    // runs to the area's own right side.
    map.m_canvas.Frame(map.At({kMapSize.cx - nDepth, area.top, area.right, area.bottom}), kCyan);
  }
  for (const int i : kBottom) {
    const CRect area = CWeather::GetAreaRect(i);
    map.m_canvas.Frame(map.At({area.left, kMapSize.cy - nDepth, area.right, area.bottom}), kCyan);
  }
  for (const int i : kLeft) {
    const CRect area = CWeather::GetAreaRect(i);
    map.m_canvas.Frame(map.At({area.left, area.top, nDepth, area.bottom}), kCyan);
  }
  // A strip around each corner: along the side, along the bottom.
  const int d = map.Of(nDepth);
  const auto corner = [&](int nArea, bool bRight) {
    const CRect area = map.At(CWeather::GetAreaRect(nArea));
    // The last pixel inside is right - 1, because the right side is exclusive. With d = 9 and a
    // right side of 100 the strip runs from 91 to 99, 9 pixels; on the left it is mirrored from
    // area.left.
    const int nOuter = bRight ? area.right - 1 : area.left, nInner = bRight ? area.right - d : area.left + d - 1;
    const int nEnd = bRight ? area.left : area.right - 1;
    // Down the outer side, along the bottom, up by the depth, back to the inner side and up again.
    // The first point is repeated to close the line.
    map.m_canvas.Polyline({{nOuter, area.top},
                           {nOuter, area.bottom - 1},
                           {nEnd, area.bottom - 1},
                           {nEnd, area.bottom - d},
                           {nInner, area.bottom - d},
                           {nInner, area.top},
                           {nOuter, area.top}},
                          kCyan);
  };
  corner(kRightCorner, true);
  corner(kLeftCorner, false);
}

void DrawPatrolSeas(CMapDrawing& map) {
  constexpr int kSeas = 9, kExits = 20;  // a route that is edited may end at the edge
  if (map.IsOn(kLayerPatrolSeas)) DrawEdgeStrips(map, kSeas);
  // Does not depend on the layer switch, so both strips can be seen at once, 9 and 20 deep.
  if (map.m_work.m_pPlot->m_bPlotting && map.m_work.m_pPlot->m_nPlotKind == kPlotRuteEdit) DrawEdgeStrips(map, kExits);
}

// ---- for debugging

void DrawInterceptionRings(CMapDrawing& map) {
  if (!CheckFlags[CF_INTERSEPT_MAP]) return;
  for (const CBase* p : map.m_doc.GetBaseArray()) {
    // A radius of 0 means that the base has no ring. The centre is a point of its own and need not
    // be where the base stands.
    if (!p->m_nInterceptionRadius) continue;
    const CPoint center = map.At(p->m_ptInterceptionCentre);
    map.m_canvas.Frame(CRect::At(center.x, center.y, 1, 1).Inflated(1), kWhite);
    map.m_canvas.Circle(center, map.Of(p->m_nInterceptionRadius), kWhite);
  }
}

void DrawSight(CMapDrawing& map) {
  constexpr int kStep = 4;
  if (!CheckFlags[CF_AIR_FLIGHT_CHECK] || !map.m_work.m_pAirMission->m_bShowAirUnit) return;
  // Only each fourth unit is tried in both directions, a sixteenth of the calls to IsInSight. The
  // 2 by 2 blocks leave gaps, through which the map stays visible.
  for (int y = 0; y < kMapSize.cy; y += kStep)
    for (int x = 0; x < kMapSize.cx; x += kStep)
      if (IsInSight(map.m_doc, {x, y})) map.m_canvas.Fill(map.At({x, y, x + 2, y + 2}), kRed);
}
