/*
 * Shows the large map as a scrolling picture with the layers painted over it, and turns the mouse
 * into scrolling or into clicks on the map. A press, the moves after it and the release work
 * together through m_bPressed and two remembered points. While debugging, the menu also offers
 * armies near the mouse; AddToMenu fills a list that OnCommand and OnUpdateCommand then read by
 * command number.
 */
#include "map/large_map_view.h"

#include <utility>

#include "data/forces/army_array.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "editor/edit_record.h"
#include "map/map_commands.h"
#include "map/map_drawing.h"
#include "map/map_input.h"
#include "map/points_near.h"
#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/menu.h"
#include "platform/trace.h"

namespace {

constexpr int kScale = kMapScales[kLargeMap];
constexpr size_t kMostArmies = 5;

// Painted from first to last, each over those before it: areas and railways lie under the bases,
// and forces and routes come above them. Moving an entry changes what hides what.
constexpr CMapLayer kLayers[] = {
    DrawWeatherAreas, DrawClimateZones,      DrawRailways,     DrawRoads,         DrawTransportLegs,
    DrawPatrolRanges, DrawWeatherSymbols,    DrawMissionAreas, DrawPatrolSeas,    DrawInterceptionRings,
    DrawBases,        DrawDistribution,      DrawAirfields,    DrawPointedPlaces, DrawArmyRoute,
    DrawAirRoutes,    DrawArmyNames,         DrawLand,         DrawForces,        DrawPlayerMarks,
    DrawAlliedRoutes, DrawPlotOverlay,       DrawShownRoute,   DrawAirUnitRange,  DrawDepartureRoutes,
    DrawRoutePreview, DrawSelectedRouteLine, DrawMovingForce,  DrawAirUnit,       DrawAirUnitFlightLine,
    DrawToldRailway};

}  // namespace

void CLargeMapView::OnInitialUpdate() {
  {
    const CWaitCursor wait;  // its picture is large
    // The result is not needed here; asking for it now puts the wait under the wait cursor instead
    // of into the first paint.
    GetLargeMapBitmap(Doc());
  }
  SetScrollSize({kMapSize.cx * kScale, kMapSize.cy * kScale}, 1);
}

void CLargeMapView::OnPaint(CCanvas& canvas) {
  const CPicture& ground = GetLargeMapBitmap(Doc());
  const CRect client = GetClientRect();
  // Without a picture the ground is black, and the layers are still drawn.
  if (ground.IsEmpty()) canvas.Fill(client, kBlack);
  // The part of the picture to copy is the client area moved by the scroll position; it lands at
  // the window's corner.
  canvas.Draw(ground, client.Moved(GetScrollPosition().x, GetScrollPosition().y), {});
  DrawLayers(canvas, kLayers);
}

// ---- what it shows of the map

CRect CLargeMapView::GetPart() const {
  const CRect client = GetClientRect();
  const CPoint from = ClientToMap({}), to = ClientToMap({client.right, client.bottom});
  return {from.x, from.y, to.x, to.y};
}

void CLargeMapView::OnScroll(EBar, int) { InvalidateMaps(); }

void CLargeMapView::CenterOn(CPoint pt) {
  // The way from the window's middle to the point is just how far to scroll: in a window 800 wide,
  // a point at 500 scrolls by 100 to the right. A point that is not set leaves the map where it
  // is.
  if (pt.IsSet()) ScrollBy(MapToClient(pt) - RectCenter(GetClientRect()));
}

void CLargeMapView::MoveCursorTo(CPoint pt) {
  // Before the cursor is moved, since scrolling changes where the point lies in the window.
  if (!IsInView(pt)) CenterOn(pt);
  CMapView::MoveCursorTo(pt);
}

void CLargeMapView::ScrollBy(CPoint by) { ScrollToPosition(GetScrollPosition() + by); }

bool CLargeMapView::OnMouseWheel(int nDelta, const CMousePoint&) {
  // Turned round, because a positive delta goes up the map.
  ScrollBy({0, -nDelta});
  return true;
}

// ---- input

void CLargeMapView::OnLButtonDown(const CMousePoint& point) {
  // On a locked map m_bPressed stays false, so the moves and the release that follow neither
  // scroll nor click.
  if (IsMapLocked(Doc())) return;
  m_bPressed = true;
  // One point stays where the press began, the other follows the mouse.
  m_ptPress = m_ptDrag = point.at;
  SetCapture();
}

void CLargeMapView::OnMouseMove(const CMousePoint& point) {
  // The step since the last move, turned round so that the ground follows the mouse: from x = 100
  // to 90 scrolls 10 to the right.
  if (m_bPressed) ScrollBy(std::exchange(m_ptDrag, point.at) - point.at);
  CMapView::OnMouseMove(point);
}

void CLargeMapView::OnLButtonUp(const CMousePoint& point) {
  if (!m_bPressed) return;
  ReleaseCapture();
  m_bPressed = false;
  // A click only if the mouse is let go on the very pixel where it was pressed; otherwise it was a
  // drag.
  if (point.at == m_ptPress) ClickMap(Doc(), {ClientToMap(point.at), point.bControl, point.bShift});
}

void CLargeMapView::OnEscape() { GetTopWindow()->PostClose(); }

// ---- armies, for debugging

void CLargeMapView::AddToMenu(CMenu& menu) {
  if (CheckFlags[CF_DATA_FREE]) menu.Append(kCmdArmies, "軍情報拡大マップ表示");
  // Emptied before the return below, so that the numbers of an earlier menu no longer lead to an
  // army.
  m_aMenuArmies.clear();
  if (!Doc().Work().m_pMapDisplay->m_bArmyLayer) return;
  const CBasePointArray bases = FindBasesNear(Doc(), ClientToMap(m_ptMenu));
  for (CArmy* p : Doc().GetArmyArray()) {
    // The menu takes the first five that fit, in the order of the document's armies. An entry's
    // place in the list is its command number less kCmdFirstArmy.
    if (m_aMenuArmies.size() == kMostArmies) break;
    if (!p->m_pBase || bases.IndexOf(p->m_pBase.Get()) < 0) continue;
    menu.Append(kCmdFirstArmy + static_cast<int>(m_aMenuArmies.size()), EscapeMnemonic(p->m_strName) + "ｴﾃﾞｨｯﾄ");
    m_aMenuArmies.push_back(p);
  }
}

bool CLargeMapView::OnCommand(int nCommand) {
  // Numbers below kCmdFirstArmy wrap round to huge ones as size_t, so one comparison rules out
  // both sides.
  if (const size_t i = nCommand - kCmdFirstArmy; i < m_aMenuArmies.size()) {
    // An entry may be null by now; the command still counts as handled.
    if (m_aMenuArmies[i]) EditRecord(*m_aMenuArmies[i]);
    return true;
  }
  if (nCommand != kCmdArmies) return CMapView::OnCommand(nCommand);
  // A reference, so the switch changes the flag in the document's work, which DrawArmyNames reads
  // at the next paint.
  bool& bArmies = Doc().Work().m_pMapDisplay->m_bArmyLayer;
  bArmies = !bArmies;
  Invalidate();
  return true;
}

bool CLargeMapView::OnUpdateCommand(CCommandState& state) {
  const size_t i = state.nCommand - kCmdFirstArmy;
  // The army entries are enabled as long as the list holds them; other commands are left to the
  // base class.
  if (state.nCommand != kCmdArmies) return i < m_aMenuArmies.size() || CMapView::OnUpdateCommand(state);
  state.bChecked = Doc().Work().m_pMapDisplay->m_bArmyLayer;
  return true;
}
