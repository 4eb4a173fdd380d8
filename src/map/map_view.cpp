#include "map/map_view.h"

#include <algorithm>

#include "doc/kavrel_doc.h"
#include "frame/command_window.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "map/map_commands.h"
#include "map/map_drawing.h"
#include "map/map_input.h"
#include "map/scale_tool.h"
#include "orders/fleet/voyage_choice_window.h"
#include "platform/desktop.h"
#include "platform/trace.h"
#include "ui/picture_window.h"

CKavrelDoc& CMapView::Doc() const { return ActiveDoc(); }

// ---- places

CPoint CMapView::MapToClient(CPoint pt) const {
  const int nScale = kMapScales[m_marks.m_map];
  return CPoint{pt.x * nScale, pt.y * nScale} - GetScrollPosition();
}

CPoint CMapView::ClientToMap(CPoint at) const {
  const int nScale = kMapScales[m_marks.m_map];
  const CPoint pixel = at + GetScrollPosition();
  return {pixel.x / nScale, pixel.y / nScale};
}

void CMapView::MoveCursorTo(CPoint pt) { Desktop().SetCursorPos(ClientToScreen(MapToClient(pt))); }

void CMapView::DrawLayers(CCanvas& canvas, std::span<const CMapLayer> aLayers) const {
  CMapDrawing map(Doc(), m_marks, canvas, GetClientRect().Size(), GetScrollPosition());
  for (const CMapLayer draw : aLayers) draw(map);
}

// ---- input

void CMapView::OnMouseMove(const CMousePoint& point) { MoveOnMap(Doc(), ClientToMap(point.at)); }

void CMapView::OnSetFocus() { FocusVoyageWnd(); }

// The windows of orders lie over the map and leave the keys to it. The last to open is the uppermost.
static bool ChooseInOrders(const CKeyPress& key) {
  const auto& tops = Desktop().GetTopWindows();
  return std::any_of(tops.rbegin(), tops.rend(), [&key](CWnd* p) {
    auto* const pOrders = dynamic_cast<COrderWnd*>(p);
    return pOrders && pOrders->IsVisible() && pOrders->IsEnabled() && pOrders->ChooseByArrow(key);
  });
}

void CMapView::MoveCursorBy(CPoint by) {
  const CRect client = GetClientRect();
  const CPoint at = ScreenToClient(Desktop().GetCursorPos()) + by;
  const CPoint inside{std::clamp(at.x, 0, client.right - 1), std::clamp(at.y, 0, client.bottom - 1)};
  ScrollToPosition(GetScrollPosition() + (at - inside));
  Desktop().SetCursorPos(ClientToScreen(inside));
}

// The arrows move the cursor, from button to button while a window of orders is open. Enter clicks where it stands, and
// Tab goes on to the next unit of the command window. Escape closes these windows first, then ends the order that waits
// for a place: unless it may have been meant for a window that has just closed.
bool CMapView::OnKeyDown(const CKeyPress& key) {
  constexpr int kStep = 8;  // less with Shift
  constexpr CPoint kArrows[] = {{-1, 0}, {0, -1}, {1, 0}, {0, 1}};
  const CPoint cursor = Desktop().GetCursorPos();
  CWnd* const pUnder = Desktop().WindowFromPoint(cursor);
  if (IsArrowKey(key)) {
    const int nStep = key.bShift ? 1 : kStep;
    const CPoint by = kArrows[key.nKey - kKeyLeft];
    if (!ChooseInOrders(key)) MoveCursorBy({by.x * nStep, by.y * nStep});
    return true;
  }
  if (key.nKey == kKeyTab && StepInCommandWnd(key.bShift ? -1 : 1)) return true;
  if (key.nKey == kKeyEnter && !key.bRepeat) {
    const bool bOnOrders = dynamic_cast<CPictureBase*>(pUnder) && pUnder->GetTopWindow()->GetStyle().bNeverActive;
    if (!bOnOrders && (pUnder != this || Desktop().HasJustClosed(kKeyEnter))) return false;
    const CMousePoint point{pUnder->ScreenToClient(cursor)};
    pUnder->OnLButtonDown(point);
    if (pUnder == this) OnLButtonUp(point);
    return true;
  }
  if (key.nKey != kKeyEscape) return CScrollView::OnKeyDown(key);
  if (key.bRepeat || CloseInCommandWnd() || StopScale(Doc()) || Desktop().HasJustClosed(kKeyEscape)) return true;
  CMainFrame* const pFrame = GetMainFrame();
  if (!pFrame || !pFrame->m_guides.CancelOrder()) OnEscape();
  return true;
}

bool CMapView::OnContextMenu(CPoint screen) {
  if (CheckFlags[CF_RIGHT_CLICK] && Desktop().IsKeyDown(kKeyControl)) {
    GetTopWindow()->PostClose();
    return true;
  }
  m_ptMenu = screen == kNoPlace ? RectCenter(GetClientRect()) : ScreenToClient(screen);
  CMenu menu = MakeMapMenu(m_marks.m_map);
  AddToMenu(menu);
  TrackContextMenu(*this, menu, ClientToScreen(m_ptMenu));
  return true;
}

bool CMapView::OnCommand(int nCommand) {
  if (nCommand == kCmdCloseMap) {
    GetTopWindow()->PostClose();
  } else if (RunMapCommand(Doc(), m_marks, nCommand)) {
    RebuildMapImage();
  } else {
    return false;
  }
  return true;
}

bool CMapView::OnUpdateCommand(CCommandState& state) {
  return state.nCommand == kCmdCloseMap || state.nCommand == kCmdEnlargeMap ||
         UpdateMapCommand(Doc(), m_marks.m_map, state);
}
