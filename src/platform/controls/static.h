// Labels: text over what the parent has painted. The mouse doesn't see them.
#pragma once

#include <string>

#include "platform/window.h"

class CStatic : public CWnd {
 public:
  bool Create(CWnd& parent, int nId, const CRect& rect, const std::string& strText);

  void OnPaint(CCanvas& canvas) override;
  void OnEnable(bool) override { Invalidate(); }
  bool OnMnemonic() override;  // the control after it gets the focus
  bool TakesMouse() const override { return false; }
};
