/*
 * Plots army and sea routes on the main map and shows or hides sea routes there. PlotArmyRoute
 * leaves the route's address in the map display and opens a guide; the steps in EditorSteps then
 * look that route up for each base, until hiding resets it. Sea routes are plotted through
 * BeginRuteEdit, while showing one only fills the display's list of points.
 */
#include "editor/route_plotting.h"

#include "data/forces/army_rute.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "doc/kavrel_doc.h"
#include "doc/work/map_display_work.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "map/map_guide_window.h"
#include "orders/fleet/voyage_choice.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// A reference to the pointer itself, so callers can also set or reset it.
const CArmyRute*& ShownArmyRute() { return ActiveDoc().Work().m_pMapDisplay->m_pShownArmyRute; }

// Null, with a word to him, while there is no map to click on.
CMainFrame* GetFrameWithMap() {
  CMainFrame* const pFrame = GetMainFrame();
  const bool bMap = pFrame && pFrame->IsShowing(kScreenMainMap);
  if (bMap && !IsOrderUnderWay()) return pFrame;
  // With the map showing, only an order under way can have led here, so bMap alone picks the
  // message.
  Tell(bMap ? "コマンド実行中です" : "マップが表示されているときに使用してください。");
  return nullptr;
}

void AddArmyRouteBase(CMainFrame&, CStep& step) {
  CKavrelDoc& doc = ActiveDoc();
  CBase* const pBase = GetStepBase(step);
  // The display holds a const pointer; going through the index gets the document's record, which
  // may be changed.
  CArmyRute* const pRute = doc.GetArmyRute(doc.GetArmyRuteIndex(ShownArmyRute()));
  if (!pBase || !pRute) return;
  pRute->AppendBase(pBase);
  CloseCommandWnd();
  // The chain has changed outside the form, so open editors must be told.
  NotifyDataChanged(kRecordEdited, pRute);
  PutCursorOn(*pBase);
}

void HideArmyRoute(CMainFrame& frame, CStep&) {
  ShownArmyRute() = nullptr;
  frame.m_guides.Close(kArmyRouteGuide);
  InvalidateMaps();
}

constexpr CFrameStep kSteps[] = {{kStepArmyRouteBase, AddArmyRouteBase}, {kStepHideArmyRoute, HideArmyRoute}};

}  // namespace

// Filled before any dynamic initialisation, so it can be read at startup in whatever order the
// files are initialised.
constinit const std::span<const CFrameStep> EditorSteps = kSteps;

void PlotArmyRoute(CArmyRute& rute) {
  CMainFrame* const pFrame = GetFrameWithMap();
  if (!pFrame) return;
  // Set before the guide opens, because the step for a clicked base finds its route only here.
  ShownArmyRute() = &rute;
  pFrame->m_guides.Show(*pFrame, kArmyRouteGuide, kGuideArmyRoute);
  InvalidateMaps();
  pFrame->Activate();
}

void PlotSeaRoute(CRute& rute) {
  CMainFrame* const pFrame = GetFrameWithMap();
  if (!pFrame) return;
  // Clears a route shown earlier, so that its points don't stay on the map beside the plot.
  HideSeaRoute();
  BeginRuteEdit(ActiveDoc(), rute);
  pFrame->m_guides.Show(*pFrame, kPlotGuide, kGuidePlot, rute.m_strName);
  InvalidateMaps();
  pFrame->Activate();
}

void ShowSeaRoute(const CRute& rute) {
  CMainFrame* const pFrame = GetFrameWithMap();
  if (!pFrame) return;
  ActiveDoc().Work().m_pMapDisplay->m_aShownRute = rute.m_aPoints;
  InvalidateMaps();
  pFrame->Activate();
}

void HideSeaRoute() {
  ActiveDoc().Work().m_pMapDisplay->m_aShownRute.clear();
  InvalidateMaps();
}
