/*
 * Runs the window of the large map beside the main frame, which owns the pointer to it and carries
 * out its commands. OpenLargeMap makes the frame if there is none, brings it back and centres it.
 * WorkOnMap records which map the order is given on and hands the floating windows to that map's
 * frame; activating, closing and stepping aside all go through it. StepAside and ComeBack are a
 * pair that hides the window and restores it.
 */
#include "map/large_map_frame.h"

#include <utility>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/work/map_window_work.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/menus.h"
#include "frame/order_times.h"
#include "frame/player_order.h"
#include "map/map_guide_window.h"
#include "phases/command_turns.h"
#include "platform/desktop.h"
#include "ui/settings.h"

CLargeMapFrame* GetLargeMap() {
  const CMainFrame* pFrame = GetMainFrame();
  auto* pLargeMap = pFrame ? static_cast<CLargeMapFrame*>(pFrame->m_pLargeMap.Get()) : nullptr;
  // A frame without a view counts as closed. GetMap dereferences the view, so callers rely on this
  // test.
  return pLargeMap && pLargeMap->GetActiveView() ? pLargeMap : nullptr;
}

void OpenLargeMap(CPoint center) {
  CMainFrame* pMain = GetMainFrame();
  if (!pMain) return;
  if (!GetLargeMap()) {
    CLargeMapFrame& frame = CWnd::Create<CLargeMapFrame>();
    // Set before Open, as GetLargeMap and WorkOnMap find the frame only through this pointer.
    pMain->m_pLargeMap = &frame;
    frame.Open(*pMain);
  }
  // Does nothing unless the window had stepped aside.
  GetLargeMap()->ComeBack();
  GetLargeMap()->GetMap().CenterOn(center);
  GetLargeMap()->Restore();
}

void WorkOnMap(EMap map) {
  CWnd *pMain = GetMainFrame(), *pLargeMap = GetLargeMap();
  if (!pMain || !pLargeMap) return;
  ActiveDoc().Work().m_pMapWindows->m_nOrderMap = map;
  CWnd* pFrom = map == kMainMap ? pLargeMap : pMain;
  CWnd* pTo = map == kMainMap ? pMain : pLargeMap;
  // Walks over a copy, so that changing owners cannot disturb the list while it is read. The map
  // guides stay behind, because each belongs to its own map.
  for (CWnd* p : std::vector<CWnd*>(Desktop().GetTopWindows()))
    if (p->GetOwner() == pFrom && !dynamic_cast<CMapGuideWnd*>(p)) p->SetOwner(*pTo);
}

void CLargeMapFrame::Open(CWnd& mainFrame) {
  CWndStyle style;
  style.frame = CWndStyle::kSizable;
  style.strCaption = "拡大マップ";
  style.bMinimiseBox = true;
  style.bVisible = false;
  style.bLikeMain = true;
  // The remembered place is used if there is one, otherwise that of the main window.
  CreateTop(nullptr, LARGEMAPFRAME.IsEmpty() ? mainFrame.GetWindowRect() : LARGEMAPFRAME, style);
  SetToolBar();
  CreateView<CLargeMapView>().OnInitialUpdate();
  // Set last: moves and sizes reported while the window is being made must not overwrite the
  // remembered place.
  m_bPlaced = true;
}

void CLargeMapFrame::SetToolBar() {
  m_phaseToolBar.Show(*this, GetPhase() == kPhaseOperations ? kOperationsMenu : kMapsMenu);
}

void CLargeMapFrame::ShowPhase(int nMenu) {
  SetToolBar();
  SetMenu(MakeFrameMenu(nMenu));
}

void CLargeMapFrame::OnActivate(bool bActive) {
  if (bActive) WorkOnMap(kLargeMap);
}

void CLargeMapFrame::OnClose() {
  // Must come before the window is destroyed: WorkOnMap does nothing once GetLargeMap no longer
  // finds the frame, and the floating windows would stay with it.
  WorkOnMap(kMainMap);
  DestroyWindow();
}

// ---- until the next command

void CLargeMapFrame::StepAside() {
  // A window that is hidden already is not marked, so ComeBack will not show it unasked.
  if (!IsVisible()) return;
  m_bAside = true;
  // Read before WorkOnMap makes the main map the one in use.
  m_bActiveBefore = GetOrderMap() == kLargeMap;
  WorkOnMap(kMainMap);
  ShowWindow(false);
}

void CLargeMapFrame::ComeBack() {
  // Clears the mark as it reads it, so a second call changes nothing.
  if (!std::exchange(m_bAside, false)) return;
  ShowWindow(true, m_bActiveBefore);
}

void CLargeMapFrame::OnShow(bool bShow) {
  CMapGuides& guides = GetMainFrame()->m_guides;
  bShow ? guides.ShowOnLargeMap(*this) : guides.CloseOnLargeMap();
}

// ---- its place

void CLargeMapFrame::RememberPlace() {
  // The place of a minimised window is not worth keeping. The guides follow in either case.
  if (m_bPlaced && !IsMinimised()) LARGEMAPFRAME = GetWindowRect();
  if (CMainFrame* pMain = GetMainFrame()) pMain->m_guides.Follow();
}

void CLargeMapFrame::OnMove() { RememberPlace(); }

void CLargeMapFrame::OnSize() {
  CFrameWnd::OnSize();
  RememberPlace();
}

// ---- commands

void CLargeMapFrame::OnIdleUpdate() {
  GetToolBar().SetNote(GetCommandsLeft(ActiveDoc()));
  CFrameWnd::OnIdleUpdate();
}

bool CLargeMapFrame::OnCommand(int nCommand) {
  CMainFrame* pMain = GetMainFrame();
  // Leaving the program closes the main frame, not just this window.
  if (nCommand == kCommandExit) return pMain->PostClose(), true;
  return pMain->OnCommand(nCommand);
}

bool CLargeMapFrame::OnUpdateCommand(CCommandState& state) { return GetMainFrame()->OnUpdateCommand(state); }
