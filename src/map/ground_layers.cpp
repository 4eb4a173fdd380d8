/*
 * Paints what lies lowest on both maps: weather areas, climate zones, railways, transport legs and
 * the marks of the bases. Lines run between base positions in map units, and one that lacks an end
 * is skipped. Railways and transport legs share one width, so that they match on each map. The
 * functions only draw; the order in which the layers cover each other is set by whoever calls
 * them.
 */
#include <algorithm>

#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "doc/work/transport_work.h"
#include "map/map_drawing.h"
#include "map/map_layers.h"
#include "map/unit_marks.h"
#include "platform/check_flags.h"

void DrawWeatherAreas(CMapDrawing& map) {
  if (!map.IsOn(kLayerWeather)) return;
  for (int i = 0; i < CWeather::kAreaCount; ++i) map.m_canvas.Frame(map.At(CWeather::GetAreaRect(i)), kBlue);
}

void DrawClimateZones(CMapDrawing& map) {
  if (!map.IsOn(kLayerClimate)) return;
  const auto& aOutlines = map.m_doc.MapData().m_aClimateOutline;
  // The same outlines that the climate dialog uses: whichever is shown first builds them for both.
  if (aOutlines[0].GetSegments().empty()) BuildClimateZoneOutlines(map.m_doc);
  // Two pixels wide, and inside the map where a zone ends with it.
  const CPoint last = map.At(CPoint{kMapSize.cx, kMapSize.cy}) - CPoint{1, 1};
  for (const CLineFrameArray& outline : aOutlines) {
    for (const CLineFrameArray::CSegment& segment : outline.GetSegments()) {
      CPoint from = map.At(segment.start), to = map.At(segment.end);
      from = {std::min(from.x, last.x), std::min(from.y, last.y)};
      to = {std::min(to.x, last.x), std::min(to.y, last.y)};
      // Counts on segments that run straight across or down, with the start left of or above the
      // end. The comparisons add 1 as a number: to the left of an upright line, above a level one.
      // From (10, 5) to (10, 9) the filled rectangle is {9, 5, 11, 10}, 2 wide and 5 high.
      map.m_canvas.Fill({from.x - (from.x == to.x), from.y - (from.x != to.x), to.x + 1, to.y + 1}, kRed);
    }
  }
}

namespace {

int GetRailWidth(const CMapDrawing& map) { return map.m_map == kMainMap ? 3 : 5; }

void DrawRailwayLaying(CMapDrawing& map, const CRailwayLaying& laying) {
  // An entry without both ends lays no railway and is passed over.
  if (!laying.m_pBaseA || !laying.m_pBaseB) return;
  const CPoint from = laying.m_pBaseA->m_ptPos, to = laying.m_pBaseB->m_ptPos;
  const bool bNear = laying.m_nProgress >= 66;
  // Red below 33, magenta from 33, blue from 66. On the main map a second line is drawn over the
  // first, green at the start and black from 66 on.
  map.Line(from, to, bNear ? kBlue : laying.m_nProgress >= 33 ? kMagenta : kRed, GetRailWidth(map));
  if (map.m_map == kMainMap) map.Line(from, to, bNear ? kBlack : kGreen);
}

void DrawLegs(CMapDrawing& map, const CTransportArray& legs) {
  for (const CTransport* p : legs)
    if (p->m_pSource && p->m_pDestination)
      map.Line(p->m_pSource->m_ptPos, p->m_pDestination->m_ptPos, kGreen, GetRailWidth(map));
}

}  // namespace

void DrawRailways(CMapDrawing& map) {
  if (!map.IsOn(kLayerRailways)) return;
  for (const CTrain* p : map.m_doc.GetTrainArray())
    if (p->m_pEndA && p->m_pEndB) map.Line(p->m_pEndA->m_ptPos, p->m_pEndB->m_ptPos, kCyan, GetRailWidth(map));
  const CSinarioHeader& header = map.m_doc.GetSinarioHeader();
  for (const CRailwayLaying& laying : header.m_RailwayLaying) DrawRailwayLaying(map, laying);
  // The British and Soviet railways are shown only while the debugging flag lays all data open.
  if (!CheckFlags[CF_DATA_FREE]) return;
  for (const CRailwayLaying* p : {&header.m_BritishRailway, &header.m_SovietRailway}) DrawRailwayLaying(map, *p);
}

void DrawTransportLegs(CMapDrawing& map) {
  const CTransportWork& work = *map.m_work.m_pTransport;
  // The legs plotted so far count only while a start has been chosen, be it a base or a source by
  // rail.
  if (work.m_pTransportStartBase || work.m_pRailTransportSource) DrawLegs(map, work.m_aPlottedLegs);
  const int nShown = map.m_work.m_pMapDisplay->m_nShownTransport;
  // Negative means that no regular transport is picked out. Otherwise GetGroup gathers the legs of
  // that group, and they are drawn just like the plotted ones.
  if (nShown < 0) return;
  CTransportArray shown;
  map.m_doc.Campaign().m_aRegularTransports.GetGroup(nShown, shown);
  DrawLegs(map, shown);
}

void DrawToldRailway(CMapDrawing& map) {
  const CMapDisplayWork& work = *map.m_work.m_pMapDisplay;
  if (work.m_pToldRailwayFrom && work.m_pToldRailwayTo)
    map.Line(work.m_pToldRailwayFrom->m_ptPos, work.m_pToldRailwayTo->m_ptPos,
             work.m_bToldRailwayFinished ? kGreen : kRed, 5);
}

void DrawBases(CMapDrawing& map) {
  const int nSubMark = GetMapSettings(map.m_map).nSubMark;
  const CMarks& marks = map.m_marks.m_bases;
  const CMarks& subMarks = map.m_marks.m_subMarks;
  const int nHalf = marks.GetSize() / 2;
  for (const CBase* p : map.m_doc.GetBaseArray()) {
    if (!map.IsInView(p->m_ptPos)) continue;
    // Marks are placed by their upper left corner, so half their size is taken off to centre them
    // on the base.
    const CPoint corner = map.At(p->m_ptPos) - CPoint{nHalf, nHalf};
    // Factories are told apart only on the large map, by half a step of the sheet passed to Draw;
    // elsewhere it is 0.
    const bool bFactory = map.m_map == kLargeMap && p->m_nFactoryKind != kNoFactory;
    marks.Draw(map.m_canvas, GetBaseMarkRow(map.m_doc, *p), corner, bFactory ? marks.GetSheet().step / 2 : 0);
    // Over the marks of its neighbours: in Japan they stand so close that it would vanish under them.
    if (const int nRow = GetSubMarkRow(*p, nSubMark); nRow >= 0)
      subMarks.Draw(map.m_canvas, nRow, {corner.x - subMarks.GetSize(), corner.y});
  }
}
