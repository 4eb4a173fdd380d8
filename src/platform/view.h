// Views: what fills a frame below its menu and toolbar.
#pragma once

#include "platform/controls/form.h"
#include "platform/window.h"

class CFrameWnd;

class CView : public CWnd {
 public:
  CFrameWnd* GetFrame();

  virtual void OnInitialUpdate() {}  // once, after the values of the view and its frame are set

  bool TakesFocusByPress() const override { return true; }
  bool OnDialogKey(const CKeyPress& key, CWnd& focus) override;  // Tab and mnemonics among its controls
};

// A view onto an area that may be larger. It draws from (0, 0) on, children lie in the same coordinates.
class CScrollView : public CView {
 public:
  void SetScrollSize(CSize size, int nLine = 16);
  CPoint GetScrollPosition() const;
  void ScrollToPosition(CPoint at);

  virtual void OnDraw(CCanvas& /*canvas*/) {}

  void OnPaint(CCanvas& canvas) override;
  void OnSize() override;
  void OnScroll(EBar bar, int nPos) override;

 private:
  void FitBars();

  CSize m_size;
  int m_nLine = 16;
  CPoint m_shown;  // the position at which the children lie now
  bool m_bFitting = false;
};

// A view made of controls (controls/form.h); scrolls when the frame is smaller than the form.
class CFormView : public CScrollView {
 public:
  // Makes the controls of the table, before or in the first update. Returns the size that they need.
  CSize SetForm(const std::vector<CFormItem>& aItems, int nMostHeight = 640);
  CForm& GetForm() { return m_form; }

 private:
  CForm m_form;
};
