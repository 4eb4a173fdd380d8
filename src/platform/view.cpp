/*
 * Keeps the scroll bars, the children and the drawing of a view at one common position.
 * SetScrollSize and each change of size lead to FitBars, which sets the bars and clamps the
 * position. OnScroll then moves the children by the difference to m_shown, and OnPaint shifts the
 * canvas by the same position before OnDraw.
 */
#include "platform/view.h"

#include "platform/canvas.h"
#include "platform/controls/control_keys.h"
#include "platform/frame.h"
#include "platform/look.h"

CFrameWnd* CView::GetFrame() { return CFrameWnd::Of(*this); }

bool CView::OnDialogKey(const CKeyPress& key, CWnd& focus) {
  if (MoveFocusByKey(*this, key, focus)) return true;
  return key.bAlt && PressByMnemonic(*this, key);
}

void CScrollView::SetScrollSize(CSize size, int nLine) {
  m_size = size;
  m_nLine = nLine;
  FitBars();
  Invalidate();
}

// Showing one bar takes room from the other: set both from the size without bars, then from what is left.
void CScrollView::FitBars() {
  // SetScroll calls OnSize when a bar changes the client area, which would lead back here.
  if (m_bFitting || !IsWindow()) return;
  m_bFitting = true;
  const CPoint at = GetScrollPosition();
  for (const EBar bar : {EBar::kHorizontal, EBar::kVertical}) SetScroll(bar, {});  // neither takes room yet
  for (int nRound = 0; nRound < 2; ++nRound) {
    const CSize client = GetClientRect().Size();
    SetScroll(EBar::kHorizontal, {m_size.cx, client.cx, at.x, m_nLine});
    SetScroll(EBar::kVertical, {m_size.cy, client.cy, at.y, m_nLine});
  }
  m_bFitting = false;
  // SetScroll clamps without calling OnScroll, so the children are moved here if the position has
  // changed.
  OnScroll(EBar::kVertical, GetScroll(EBar::kVertical).nPos);
}

void CScrollView::OnSize() { FitBars(); }

CPoint CScrollView::GetScrollPosition() const {
  return {GetScroll(EBar::kHorizontal).nPos, GetScroll(EBar::kVertical).nPos};
}

void CScrollView::ScrollToPosition(CPoint at) {
  ScrollTo(EBar::kHorizontal, at.x);
  ScrollTo(EBar::kVertical, at.y);
}

void CScrollView::OnScroll(EBar, int) {
  // Scrolling from 0 down to 30 gives -30: a child at 50 goes to 20.
  const CPoint by = m_shown - GetScrollPosition();
  if (by == CPoint{}) return;
  m_shown = GetScrollPosition();
  for (CWnd* pChild : GetChildren()) pChild->SetPosition(pChild->GetRectInParent().TopLeft() + by);
  Invalidate();
}

void CScrollView::OnPaint(CCanvas& canvas) {
  canvas.Fill(GetClientRect(), kFace);
  const CPoint at = GetScrollPosition();
  const CSize client = GetClientRect().Size();
  CCanvas moved = canvas.GetPart(CRect{-at.x, -at.y, client.cx, client.cy});
  OnDraw(moved);
}

CSize CFormView::SetForm(const std::vector<CFormItem>& aItems, int nMostHeight) {
  const CSize size = m_form.Create(*this, aItems, nMostHeight);
  SetScrollSize(size);
  return size;
}
