// An upright scroll bar as a control. The parent hears kScrolled and reads the position.
#pragma once

#include "platform/window.h"

class CScrollBar : public CWnd {
 public:
  bool Create(CWnd& parent, int nId, const CRect& rect);

  void SetScrollInfo(const CScroll& scroll);
  int GetScrollPos() const { return m_part.scroll.nPos; }
  void SetScrollPos(int nPos);
  // The window whose rows it moves passes on what comes to itself: the arrow keys, and the wheel.
  bool TakeKey(const CKeyPress& key);
  bool TakeWheel(int nDelta);

  void OnPaint(CCanvas& canvas) override { m_part.Paint(canvas, GetClientRect(), EBar::kVertical, IsEnabled()); }
  void OnEnable(bool) override { Invalidate(); }
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnMouseMove(const CMousePoint& point) override;
  void OnLButtonUp(const CMousePoint&) override { ReleaseCapture(); }
  void OnCaptureLost() override;  // released, or a dialog has opened
  void OnTimer(int nId) override;

 private:
  void MoveTo(int nPos);

  CScrollPart m_part;
  CPoint m_at;
  CWheel m_wheel;
};
