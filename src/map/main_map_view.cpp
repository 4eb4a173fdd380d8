/*
 * Shows the whole operations map at one pixel per map unit and starts the phase that is played on
 * it. RebuildMapImage draws the ground layers into m_image; OnPaint copies that image and draws
 * the other layers over it. A change to a ground layer therefore shows only after a rebuild, while
 * the others need just a repaint. Once set up, the view sends itself a step, and OnStep opens the
 * phase with the entry kept since construction.
 */
#include "map/main_map_view.h"

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "frame/commands.h"
#include "map/large_map_frame.h"
#include "map/map_commands.h"
#include "map/map_drawing.h"
#include "map/map_input.h"
#include "map/map_layers.h"
#include "map/map_phase_opening.h"
#include "map/weather_editor.h"
#include "phases/phase_work.h"
#include "platform/desktop.h"
#include "platform/sound.h"
#include "platform/trace.h"
#include "ui/steps.h"

namespace {

// Both from the lowest layer up. In Japan the marks of the bases would hide whole transport routes.
constexpr CMapLayer kGround[] = {DrawWeatherAreas, DrawClimateZones, DrawRailways, DrawBases, DrawTransportLegs};

// The part that the large map shows.
void DrawLargeMapPart(CMapDrawing& map) {
  // GetPart's rectangle goes to the canvas without At(), which works because the main map has
  // scale 1 and its origin at zero. With the large map absent, hidden or minimised there is no
  // outline.
  CLargeMapFrame* pLargeMap = GetLargeMap();
  if (pLargeMap && pLargeMap->IsVisible() && !pLargeMap->IsMinimised())
    map.m_canvas.Frame(pLargeMap->GetMap().GetPart(), kWhite);
}

constexpr CMapLayer kLayers[] = {DrawDistribution,      DrawAirfields,         DrawPatrolRanges,  DrawWeatherSymbols,
                                 DrawMissionAreas,      DrawPatrolSeas,        DrawPointedPlaces, DrawArmyRoute,
                                 DrawAirRoutes,         DrawDepartureRoutes,   DrawForces,        DrawPlayerMarks,
                                 DrawInterceptionRings, DrawAlliedRoutes,      DrawSight,         DrawLargeMapPart,
                                 DrawPlotOverlay,       DrawShownRoute,        DrawAirUnitRange,  DrawRoutePreview,
                                 DrawSelectedRouteLine, DrawAirUnitFlightLine, DrawMovingForce,   DrawAirUnit,
                                 DrawToldRailway};

constexpr int kMapTrack = 2;

}  // namespace

CMainMapView::CMainMapView(const CScreenEntry& entry) : CMapView(kMainMap), m_entry(entry) {}
// Defined here because the header only declares CWeatherEditor, and the unique_ptr needs the
// complete type to delete it.
CMainMapView::~CMainMapView() = default;

void CMainMapView::OnInitialUpdate() {
  // An entry without bPhaseStart shows the map again without running the patrols once more.
  if (Doc().GetSinarioHeader().m_nPhase == kPhasePatrol && m_entry.bPhaseStart) RunPatrols(Doc());
  RebuildMapImage();
  PlayMidi(kMapTrack);
  // The phase isn't opened here but in OnStep, when this message arrives and the image has been
  // built.
  Desktop().SetIdleMessage(*this, kStepMapReady);
}

// ---- painting

void CMainMapView::RebuildMapImage() {
  m_image = GetMainMapBitmap(Doc());
  // A bitmap of any other size is replaced by an empty picture, so the layers below can count on a
  // canvas of kMapSize.
  if (m_image.GetSize() != kMapSize) m_image = CPicture(kMapSize);
  CCanvas canvas(m_image);
  CMapDrawing map(Doc(), m_marks, canvas, kMapSize);
  for (const CMapLayer draw : kGround) draw(map);
  Invalidate();
}

void CMainMapView::OnPaint(CCanvas& canvas) {
  canvas.Draw(m_image);
  DrawLayers(canvas, kLayers);
}

// ---- input

void CMainMapView::OnLButtonDown(const CMousePoint& point) {
  ClickMap(Doc(), {point.at, point.bControl, point.bShift});
}

// As on every other screen.
void CMainMapView::OnEscape() { GetTopWindow()->SendCommand(kCmdEndPhase); }

void CMainMapView::AddToMenu(CMenu& menu) {
  if (CheckFlags[CF_RIGHT_CLICK]) menu.Append(kCmdCloseMap, "閉じる(&X)");
}

bool CMainMapView::OnCommand(int nCommand) {
  if (nCommand != kCmdEnlargeMap) return CMapView::OnCommand(nCommand);
  OpenLargeMap(m_ptMenu);
  return true;
}

// ---- steps

void CMainMapView::OnStep(CStep& step) {
  if (step.nCode != kStepMapReady) return CView::OnStep(step);
  OpenMapPhase(Doc(), m_entry);
}

// ---- weather, for debugging

void CMainMapView::CreateWeatherControls() {
  m_pWeatherEditor = std::make_unique<CWeatherEditor>(*this, Doc());
  // The editor's subject has to be visible, so both flags are set before the image is rebuilt.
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
  // Notices that come while no editor exists are dropped.
  if (m_pWeatherEditor) m_pWeatherEditor->OnNotice(nId, notice);
}
