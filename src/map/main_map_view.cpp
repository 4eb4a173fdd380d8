#include "map/main_map_view.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/sightings.h"
#include "doc/work/map_display_work.h"
#include "doc/work/plot_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "map/map_commands.h"
#include "map/map_drawing.h"
#include "map/map_input.h"
#include "map/map_layers.h"
#include "map/map_phase_opening.h"
#include "map/scale_tool.h"
#include "map/weather_editor.h"
#include "platform/desktop.h"
#include "platform/frame.h"
#include "platform/sound.h"
#include "platform/trace.h"
#include "ui/steps.h"

namespace {

// Both from the lowest layer up.
constexpr CMapLayer kGround[] = {DrawWeatherAreas, DrawClimateZones, DrawRailways, DrawTransportLegs, DrawBases};

void DrawHighlight(CMapDrawing& map) { map.m_canvas.Frame(map.m_work.m_pMapDisplay->m_rcHighlight, kWhite); }

constexpr CMapLayer kLayers[] = {DrawDistribution,      DrawAirfields,         DrawPatrolRanges,  DrawWeatherSymbols,
                                 DrawMissionAreas,      DrawPatrolSeas,        DrawPointedPlaces, DrawArmyRoute,
                                 DrawAirRoutes,         DrawDepartureRoutes,   DrawForces,        DrawPlayerMarks,
                                 DrawInterceptionRings, DrawAlliedRoutes,      DrawSight,         DrawHighlight,
                                 DrawPlotOverlay,       DrawShownRoute,        DrawAirUnitRange,  DrawRoutePreview,
                                 DrawSelectedRouteLine, DrawAirUnitFlightLine, DrawMovingForce,   DrawAirUnit};

constexpr int kMapTrack = 2;

}  // namespace

CMainMapView::CMainMapView(const CScreenEntry& entry) : m_entry(entry) {}
CMainMapView::~CMainMapView() = default;

CKavrelDoc& CMainMapView::Doc() const { return ActiveDoc(); }

void CMainMapView::OnInitialUpdate() {
  if (Doc().GetSinarioHeader().m_nPhase == kPhasePatrol && m_entry.bPhaseStart) {
    RenewDetection(Doc());
    RefreshLayers();
  }
  RebuildMapImage();
  PlayMidi(kMapTrack);
  Desktop().SetIdleMessage(*this, kStepMapReady);
}

// ---- painting

void CMainMapView::RebuildMapImage() {
  m_image = GetMainMapBitmap(Doc());
  if (m_image.GetSize() != kMapSize) m_image = CPicture(kMapSize);
  CCanvas canvas(m_image);
  CMapDrawing map(Doc(), m_marks, canvas, kMapSize);
  for (const CMapLayer draw : kGround) draw(map);
  Invalidate();
}

void CMainMapView::OnPaint(CCanvas& canvas) {
  canvas.Draw(m_image);
  CMapDrawing map(Doc(), m_marks, canvas, kMapSize);
  for (const CMapLayer draw : kLayers) draw(map);
}

// ---- input

void CMainMapView::OnLButtonDown(const CMousePoint& point) {
  ClickMap(Doc(), {point.at, point.bControl, point.bShift});
}

void CMainMapView::OnMouseMove(const CMousePoint& point) { MoveOnMap(Doc(), point.at); }

// Escape ends the phase, as on every other screen; before that what lies over the map.
bool CMainMapView::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyEscape) return CView::OnKeyDown(key);
  if (!key.bRepeat && !CloseCommandWnd() && !StopScale(Doc())) GetTopWindow()->SendCommand(kCmdEndPhase);
  return true;
}

void CMainMapView::MoveCursorTo(CPoint pt) { Desktop().SetCursorPos(ClientToScreen(pt)); }

bool CMainMapView::OnContextMenu(CPoint screen) {
  if (CheckFlags[CF_RIGHT_CLICK] && Desktop().IsKeyDown(kKeyControl)) {
    GetTopWindow()->PostClose();
    return true;
  }
  m_ptMenu = screen == kNoPlace ? RectCenter(GetClientRect()) : ScreenToClient(screen);
  CMenu menu = MakeMapMenu(kMainMap);
  if (CheckFlags[CF_RIGHT_CLICK]) menu.Append(kCmdCloseMap, "閉じる(&X)");
  TrackContextMenu(*this, menu, ClientToScreen(m_ptMenu));
  return true;
}

bool CMainMapView::OnCommand(int nCommand) {
  if (nCommand == kCmdCloseMap) {
    GetTopWindow()->PostClose();
  } else if (nCommand == kCmdUndoPlot) {
    UndoPlot();
  } else if (RunMapCommand(Doc(), m_marks, nCommand)) {
    RebuildMapImage();
  } else {
    return false;
  }
  return true;
}

bool CMainMapView::OnUpdateCommand(CCommandState& state) { return UpdateMapCommand(Doc(), kMainMap, state); }

void CMainMapView::UndoPlot() {
  CloseCommandWnd();
  if (UndoPlotPoint(Doc())) MoveCursorTo(Doc().Work().m_pPlot->m_ptLastPlotted);
}

// ---- steps

intptr_t CMainMapView::OnStep(CStep& step) {
  if (step.nCode != kStepMapReady) return CView::OnStep(step);
  OpenMapPhase(Doc(), m_entry);
  return 1;
}

// ---- weather, for debugging

void CMainMapView::CreateWeatherControls() {
  m_pWeatherEditor = std::make_unique<CWeatherEditor>(*this, Doc());
  auto& aLayers = Doc().Work().m_pMapDisplay->m_aLayers[kMainMap];
  aLayers[kLayerWeather] = aLayers[kLayerClimate] = true;
  RebuildMapImage();
}

void CMainMapView::DestroyWeatherControls() {
  m_pWeatherEditor.reset();
  auto& aLayers = Doc().Work().m_pMapDisplay->m_aLayers[kMainMap];
  aLayers[kLayerWeather] = aLayers[kLayerClimate] = false;
  RebuildMapImage();
}

void CMainMapView::OnNotice(int nId, ENotice notice) {
  if (m_pWeatherEditor) m_pWeatherEditor->OnNotice(nId, notice);
}
