#include "ui/info_frame.h"

#include <algorithm>
#include <utility>

#include "platform/desktop.h"
#include "ui/steps.h"

void CInfoFrame::Open(CWnd& mainWindow, const std::string& strCaption) {
  CWndStyle style;
  style.frame = m_sheet.cx ? CWndStyle::kDialog : CWndStyle::kSizable;
  style.strCaption = strCaption;
  style.bMinimiseBox = true;
  style.bVisible = false;
  SetCloseListener(&mainWindow);
  const CRect area = Desktop().GetWorkArea();
  CreateTop(nullptr, {area.Width() / 8, area.Height() / 8, area.Width() * 7 / 8, area.Height() * 7 / 8}, style);
}

void CInfoFrame::Place(CWnd& mainWindow) {
  if (!m_rcSaved.IsEmpty()) {
    const CSize screen = Desktop().GetWorkArea().Size();  // it may have been larger when the place was stored
    MoveWindow(CRect::At(m_rcSaved.left, m_rcSaved.top, std::min(m_rcSaved.Width(), screen.cx),
                         std::min(m_rcSaved.Height(), screen.cy)));
  }
  if (m_sheet.cx) SetViewSize(m_sheet);  // whatever was stored: all of it must be seen
  if (m_rcSaved.IsEmpty()) CenterWindow(&mainWindow);
  m_bPlaced = true;
  ShowWindow(true);
}

void CInfoFrame::Remember() {
  if (m_bPlaced && !IsMinimised()) m_rcSaved = GetWindowRect();
}

void CInfoFrame::OnMove() { Remember(); }

void CInfoFrame::OnSize() {
  CFrameWnd::OnSize();
  Remember();
}

void CInfoFrame::OnActivate(bool bActive) {
  CFrameWnd::OnActivate(bActive);
  if (auto* pView = dynamic_cast<CInfoView*>(GetActiveView()); pView && m_bPlaced) pView->OnFrameActivated(bActive);
}

// What its buttons give orders for is refused as long as a rule waits.
void CInfoFrame::OnIdleUpdate() {
  CFrameWnd::OnIdleUpdate();
  if (!IsEnabled()) return;  // one of its own dialogs is open
  const bool bWaiting = Desktop().IsHandlerWaiting();
  if (std::exchange(m_bWaiting, bWaiting) == bWaiting) return;
  if (auto* pView = dynamic_cast<CInfoView*>(GetActiveView())) pView->RefreshSoon();
}

void CInfoView::RefreshSoon() {
  if (!std::exchange(m_bRefreshDue, true)) m_wnd.PostStep(kStepDataChanged);
}

bool CInfoView::TakeRefreshStep(const CStep& step) {
  if (step.nCode != kStepDataChanged) return false;
  m_bRefreshDue = false;
  RefreshAll();
  return true;
}
