/*
 * Turns presses, drags, arrow keys and the wheel into positions of an upright bar. What the player
 * does ends in MoveTo, which notifies the parent; SetScrollInfo and SetScrollPos clamp and repaint
 * without a notice, so that code can set the bar quietly. A press takes the capture and starts the
 * repeat timer, and losing the capture ends both the timer and the hold.
 */
#include "platform/controls/scroll_bar.h"

namespace {
constexpr int kRepeatTimer = 1;
constexpr int kFirstRepeat = 300;
constexpr int kNextRepeat = 50;
}  // namespace

bool CScrollBar::Create(CWnd& parent, int nId, const CRect& rect) { return CreateChild(parent, nId, rect); }

void CScrollBar::SetScrollInfo(const CScroll& scroll) {
  CScroll wanted = scroll;
  wanted.nPos = scroll.Clamp(scroll.nPos);
  if (wanted == m_part.scroll) return;
  m_part.scroll = wanted;
  Invalidate();
}

void CScrollBar::SetScrollPos(int nPos) {
  CScroll scroll = m_part.scroll;
  scroll.nPos = nPos;
  SetScrollInfo(scroll);
}

bool CScrollBar::TakeKey(const CKeyPress& key) {
  if (key.nKey != kKeyUp && key.nKey != kKeyDown) return false;
  MoveTo(GetScrollPos() + (key.nKey == kKeyUp ? -1 : 1));
  return true;
}

bool CScrollBar::TakeWheel(int nDelta) {
  MoveTo(GetScrollPos() + m_wheel.Turn(nDelta));
  return true;
}

void CScrollBar::MoveTo(int nPos) {
  if (nPos == GetScrollPos()) return;
  SetScrollPos(nPos);
  Notify(ENotice::kScrolled);
}

void CScrollBar::OnLButtonDown(const CMousePoint& point) {
  m_at = point.at;
  SetCapture();
  SetTimer(kRepeatTimer, kFirstRepeat);
  const int nPos = m_part.Press(GetClientRect(), EBar::kVertical, point.at);
  // The held part has to show even if the position stays the same and MoveTo does nothing.
  Invalidate();
  MoveTo(nPos);
}

void CScrollBar::OnMouseMove(const CMousePoint& point) {
  m_at = point.at;
  if (m_part.IsHeld()) MoveTo(m_part.Drag(GetClientRect(), EBar::kVertical, point.at));
}

void CScrollBar::OnTimer(int) {
  // The first wait was 300 ms; from here on the steps come every 50 ms.
  SetTimer(kRepeatTimer, kNextRepeat);
  MoveTo(m_part.Repeat(GetClientRect(), EBar::kVertical, m_at));
}

void CScrollBar::OnCaptureLost() {
  KillTimer(kRepeatTimer);
  m_part.Release();
  Invalidate();
}
