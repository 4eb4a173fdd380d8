/*
 * Lets code that doesn't hold the main frame change screens, redraw the maps, lock the data and
 * close windows. Most functions fetch the frame anew and return quietly if there is none.
 * Redrawing builds up in steps: InvalidateMaps marks both maps, RedrawMaps also paints them at
 * once, and RefreshMainMap first rebuilds the image.
 */
#include "frame/frame_services.h"

#include <algorithm>

#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/turn_work.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "map/large_map_frame.h"
#include "map/main_map_view.h"
#include "phases/command_turns.h"
#include "ui/data_watcher.h"

void ShowScreen(EScreen screen, const CScreenEntry& entry) {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->ShowScreen(screen, entry);
}

void ReturnToPhaseScreen() {
  if (CMainFrame* pFrame = GetMainFrame()) pFrame->CloseInformation();
}

void CommandModeOn() { SetCommandMode(ActiveDoc(), true); }
void CommandModeOff() { SetCommandMode(ActiveDoc(), false); }

void SetModalDialogOpen(bool bOpen) {
  int& nOpen = ActiveDoc().Work().m_pTurn->m_nDataLock;
  // Counts, so that dialogs can be nested: two opened give 2, and closing one leaves 1, still
  // locked. The lower bound absorbs a closing that comes after the lock was cancelled.
  nOpen = std::max(nOpen + (bOpen ? 1 : -1), 0);
  NotifyDataChanged(kOrderBegun, nullptr);
}

// ---- the maps

void InvalidateMaps() {
  CMainFrame* pFrame = GetMainFrame();
  if (!pFrame) return;
  if (CView* pView = pFrame->GetActiveView()) pView->Invalidate();
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->GetMap().Invalidate();
}

void RedrawMaps() {
  // Has to come first: UpdateWindow paints only what has been marked invalid.
  InvalidateMaps();
  CMainFrame* pFrame = GetMainFrame();
  if (!pFrame) return;
  pFrame->UpdateWindow();
  if (CLargeMapFrame* pLargeMap = GetLargeMap()) pLargeMap->UpdateWindow();
}

static CMainMapView* GetMainMap() {
  CMainFrame* pFrame = GetMainFrame();
  return dynamic_cast<CMainMapView*>(pFrame ? pFrame->GetActiveView() : nullptr);
}

void RefreshMainMap() {
  if (CMainMapView* pMap = GetMainMap()) pMap->RebuildMapImage();
  InvalidateMaps();
}

void PutCursorOn(const CBasePoint& point) {
  const CPoint at = point.GetPosition();
  CMapView* pMap = GetOrderMap() == kLargeMap ? &GetLargeMap()->GetMap() : static_cast<CMapView*>(GetMainMap());
  // A point without a place on the map leaves the cursor where it was.
  if (pMap && at.IsSet()) pMap->MoveCursorTo(at);
}

void ShowOnMap(CBasePoint& point) {
  CloseCommandWnd();
  OpenLargeMap(point.GetPosition());
  SelectPoint(ActiveDoc(), &point);
  PutCursorOn(point);
  InvalidateMaps();
}

bool CloseCommandWnd() {
  CMainFrame* pFrame = GetMainFrame();
  if (!pFrame || !pFrame->m_pCommandWnd) return false;
  pFrame->m_pCommandWnd->DestroyWindow();
  return true;
}

void ShowCommandWnd(bool bShow) {
  CMainFrame* pFrame = GetMainFrame();
  if (pFrame && pFrame->m_pCommandWnd) pFrame->m_pCommandWnd->ShowWindow(bShow, false);
}

// A frame without an active view isn't taken for a form, so it is closed as well.
void CloseInfoWindows() {
  if (!GetMainFrame()) return;
  // Editors and the switch panel are forms. They stay.
  for (const CRef<CFrameWnd>& pFrame : GetMainFrame()->GetOtherFrames())
    if (pFrame && !dynamic_cast<CFormView*>(pFrame->GetActiveView())) pFrame->DestroyWindow();
}
