// Two arrows at the right end of a number field. A step changes the field, and the parent hears of that as if the
// player had typed it.
#pragma once

#include "platform/controls/edit.h"

class CSpinButton : public CWnd {
 public:
  // Stands inside the field's right edge; the field gets narrower.
  bool Create(CEdit& field, int nId);
  void SetRange(int nLower, int nUpper);  // an empty one (lower above upper) disables it
  int GetPos() const;
  void SetPos(int nPos);  // as a step does
  void Step(int nBy);     // wraps at the ends

  void OnPaint(CCanvas& canvas) override;
  void OnEnable(bool) override { Invalidate(); }
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnLButtonUp(const CMousePoint&) override { ReleaseCapture(); }
  void OnCaptureLost() override;  // released, or a dialog has opened
  void OnTimer(int nId) override;
  bool OnKeyDown(const CKeyPress& key) override;  // from the field
  bool OnMouseWheel(int nDelta, const CMousePoint& point) override;

 private:
  CRef<CWnd> m_pField;
  int m_nLower = 0;
  int m_nUpper = 100;
  int m_nHeld = 0;  // the step that repeats while the button is held
  CWheel m_wheel;
};
