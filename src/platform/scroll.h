// Scrolling: positions, the drawn bar that is a control or a part of a window, and the wheel.
#pragma once

#include "platform/geometry.h"

class CCanvas;

enum class EBar { kVertical, kHorizontal };

// Positions run from 0 to nCount - nPage.
struct CScroll {
  int nCount = 0;  // rows, pixels: whatever the owner counts
  int nPage = 0;   // how many of them are in view
  int nPos = 0;
  int nLine = 1;  // one press of an arrow
  int nJump = 0;  // one press beside the thumb; 0: what is in view

  bool operator==(const CScroll&) const = default;
  int GetLast() const { return nCount > nPage ? nCount - nPage : 0; }
  int Clamp(int nWanted) const { return nWanted < 0 ? 0 : nWanted > GetLast() ? GetLast() : nWanted; }
};

// A bar with its arrows, track and thumb. Knows nothing of windows: tells which position the player asks for.
class CScrollPart {
 public:
  CScroll scroll;

  void Paint(CCanvas& canvas, const CRect& rect, EBar bar, bool bEnabled) const;
  // Press, the thumb dragged to a place, the press repeated while the button is held: the wanted position.
  int Press(const CRect& rect, EBar bar, CPoint at);
  int Drag(const CRect& rect, EBar bar, CPoint at);
  int Repeat(const CRect& rect, EBar bar, CPoint at);
  void Release() { m_held = kNothing; }
  bool IsHeld() const { return m_held != kNothing; }

 private:
  enum EPart { kNothing, kLineUp, kLineDown, kPageUp, kPageDown, kThumb };

  CRect GetThumb(const CRect& rect, EBar bar) const;
  EPart HitTest(const CRect& rect, EBar bar, CPoint at) const;
  int Step(EPart part) const;

  EPart m_held = kNothing;
  int m_nGrip = 0;  // where the thumb was taken
};

// Sums up the wheel: one action for each half notch or more, however the device splits its events.
class CWheel {
 public:
  // -1: up, 1: down, 0: not yet.
  int Turn(int nDelta);

 private:
  int m_nSum = 0;
};
