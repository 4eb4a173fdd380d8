// The frame around a window's client area: border, caption with its boxes, scroll bars. Where they lie, how they
// look, and what a press on them does.
#pragma once

#include "platform/window.h"

enum class EFramePart { kClient, kBorder, kCaption, kClose, kMinimise, kVScroll, kHScroll, kSize };

inline constexpr int kFrameTimer = -1;  // repeats a held press on a scroll bar

class CWndFrame {
 public:
  static CRect GetWidths(const CWndStyle& style);  // on each side
  static CRect GetWidths(const CWnd& wnd);         // with what the window adds and its scroll bars
  static CRect GetClientInOuter(const CWnd& wnd);
  static CRect GetBarRect(const CWnd& wnd, EBar bar);  // empty: not shown
  static EFramePart HitTest(const CWnd& wnd, CPoint inOuter);
  static void Paint(CWnd& wnd, CCanvas& canvas);
  static CRect FindMinimisedPlace(const CWnd& wnd);

  // A press on a frame, from the button going down until it is released. Places are on the screen.
  bool Press(CWnd& wnd, CPoint at);  // false: it met the client area
  void Move(CPoint at);
  void Release(CPoint at);
  void Repeat();
  bool IsHeld() const { return m_pWnd.Get() && m_part != EFramePart::kClient; }

 private:
  void MoveTo(CPoint at);
  void SizeTo(CPoint at);
  EBar GetBar() const { return m_part == EFramePart::kVScroll ? EBar::kVertical : EBar::kHorizontal; }

  CRef<CWnd> m_pWnd;
  EFramePart m_part = EFramePart::kClient;
  CPoint m_start;
  CPoint m_at;
  CRect m_rcStart;
  int m_nSizeX = 0;  // -1: the left edge follows the mouse, 1: the right one
  int m_nSizeY = 0;
};
