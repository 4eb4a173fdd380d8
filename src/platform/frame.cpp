/*
 * Lays out a menu bar, a toolbar and a view from top to bottom, and offers commands to the view
 * before the frame. The active view is the child with the id kFirstPane; new and covered views
 * wait hidden under ids of their own. Replacing, covering and uncovering all pass through
 * ActivateView, which hands over that id and lays the frame out again.
 */
#include "platform/frame.h"

#include <algorithm>
#include <utility>

#include "platform/canvas.h"
#include "platform/desktop.h"
#include "platform/look.h"

namespace {
constexpr int kMenuBarId = 0xE801;
constexpr int kToolBarId = 0xE800;
constexpr int kNewViewId = 0xE8FF;  // until it takes its place
constexpr int kCoveredViewId = 0xE8FE;
}  // namespace

CFrameWnd* CFrameWnd::Of(CWnd& wnd) {
  for (CWnd* pWnd = &wnd; pWnd; pWnd = pWnd->GetParent())
    if (auto* pFrame = dynamic_cast<CFrameWnd*>(pWnd)) return pFrame;
  return nullptr;
}

void CFrameWnd::SetMenu(CMenu menu) {
  m_menuBar.SetMenu(std::move(menu));
  RecalcLayout();
}

// The first view takes its place at once; a later one stays hidden until ReplaceView or CoverView
// is called with it.
void CFrameWnd::AddView(CView& view) {
  CWndStyle style;
  style.frame = CWndStyle::kSunken;
  style.bVisible = false;
  style.bVScroll = style.bHScroll = dynamic_cast<CScrollView*>(&view) != nullptr;
  view.CreateChild(*this, kNewViewId, GetClientRect(), style);
  if (!m_pView) ReplaceView(view);
}

// The view becomes the active one before the layout, which sizes whatever GetActiveView returns,
// and is shown only when it has its place. It takes the focus only if the frame was active.
void CFrameWnd::ActivateView(CView& view) {
  const bool bFocus = IsActive();
  view.SetId(kFirstPane);
  m_pView = &view;
  RecalcLayout();
  view.ShowWindow(true);
  if (bFocus) view.SetFocus();
}

void CFrameWnd::ReplaceView(CView& view) {
  // Noted before ActivateView overwrites m_pView. The old views go last, and the new one is spared
  // if it was among them.
  const CRef<CView> aOld[] = {GetActiveView(), std::exchange(m_pCovered, nullptr)};
  ActivateView(view);
  for (const CRef<CView>& pOld : aOld)
    if (pOld && pOld.Get() != &view) pOld->DestroyWindow();
}

// Needs an active view. That one must give up its id before the new view gets it, or two children
// would share kFirstPane.
void CFrameWnd::CoverView(CView& view) {
  m_pCovered = GetActiveView();
  m_pCovered->SetId(kCoveredViewId);
  ActivateView(view);
  m_pCovered->ShowWindow(false);
}

void CFrameWnd::UncoverView() {
  const CRef<CView> pCover = GetActiveView();
  if (!m_pCovered) return;
  ActivateView(*std::exchange(m_pCovered, nullptr));
  pCover->DestroyWindow();
}

CView* CFrameWnd::GetActiveView() {
  if (!m_pView || !m_pView->IsWindow()) m_pView = dynamic_cast<CView*>(GetChild(kFirstPane));
  return m_pView.Get();
}

void CFrameWnd::SetViewSize(CSize client) {
  // The width comes first, because the height of the menu bar depends on it.
  const int nWidth = client.cx + 2 * kEdge;
  SetClientSize({nWidth, client.cy + 2 * kEdge + m_menuBar.GetHeightFor(nWidth) + m_toolBar.GetHeight()});
}

void CFrameWnd::RecalcLayout() {
  if (!IsWindow() || IsMinimised()) return;
  CRect free = GetClientRect();
  // Cuts a strip off the top of the free area. With a height of 400, a menu bar of 20 and a
  // toolbar of 30, the view gets 50 to 400. Bars are created at the first layout; one without
  // height is hidden.
  auto dock = [&](CWnd& bar, int nId, int nHeight) {
    CRect rect = free;
    rect.bottom = std::min(free.bottom, free.top + nHeight);
    free.top = rect.bottom;
    if (!bar.IsWindow()) bar.CreateChild(*this, nId, rect);
    bar.MoveWindow(rect);
    bar.ShowWindow(nHeight > 0);
  };
  dock(m_menuBar, kMenuBarId, m_menuBar.GetHeightFor(free.Width()));
  dock(m_toolBar, kToolBarId, m_bToolBar ? m_toolBar.GetHeight() : 0);
  if (CView* pView = GetActiveView()) pView->MoveWindow(free);
}

void CFrameWnd::OnSize() { RecalcLayout(); }

void CFrameWnd::OnPaint(CCanvas& canvas) { canvas.Fill(GetClientRect(), kFace); }

void CFrameWnd::OnSetFocus() {
  if (CView* pView = GetActiveView()) pView->SetFocus();
}

bool CFrameWnd::OnAccelerator(const CKeyPress& key) {
  // Only Alt combinations and F10 go further: Alt with a letter or digit opens the menu of that
  // key, F10 alone the first one.
  if (!key.bAlt && key.nKey != kKeyF1 + 9) return false;
  const bool bLetter = key.bAlt && key.nKey >= kKey0 && key.nKey <= kKeyA + 25;
  if (bLetter && IsEnabled()) return m_menuBar.OpenByKey(static_cast<char32_t>(key.nKey));
  if (key.bAlt || key.bShift || GetMenu().aItems.empty()) return false;
  // Commands that stand on the bar itself come as a list: nothing may happen before one is chosen.
  if (GetMenu().aItems[0].aItems.empty())
    TrackMenu(*this, GetMenu(), m_menuBar.ClientToScreen(CPoint{0, m_menuBar.GetClientRect().bottom}));
  else
    m_menuBar.OpenItem(0);
  return true;
}

bool CFrameWnd::RouteCommand(int nCommand) {
  CView* pView = GetActiveView();
  if ((pView && pView->OnCommand(nCommand)) || OnCommand(nCommand)) return true;
  if (nCommand == kCommandExit) return PostClose(), true;
  if (nCommand != kCommandToolBar) return false;
  m_bToolBar = !m_bToolBar;  // the view keeps its height
  const CSize size = GetClientRect().Size();
  SetClientSize({size.cx, size.cy + (m_bToolBar ? m_toolBar.GetHeight() : -m_toolBar.GetHeight())});
  RecalcLayout();
  return true;
}

// Asks in the same order as RouteCommand. A command that the frame handles there must be named
// here too.
bool CFrameWnd::RouteUpdate(CCommandState& state) {
  CView* pView = GetActiveView();
  if ((pView && pView->OnUpdateCommand(state)) || OnUpdateCommand(state)) return true;
  if (state.nCommand == kCommandToolBar) state.bChecked = m_bToolBar;
  return state.nCommand == kCommandExit || state.nCommand == kCommandToolBar;
}
