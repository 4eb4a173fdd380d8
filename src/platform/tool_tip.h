// Short texts that appear when the mouse rests on a part of a window. One object serves one window.
#pragma once

#include <string>
#include <vector>

#include "platform/window.h"

class CToolTip : public CWnd {
 public:
  CToolTip();
  ~CToolTip() override;

  void Create(CWnd& wnd);
  void SetTool(int nId, const CRect& rect, const std::string& strText);  // new, or in the place of the old one
  void RemoveTool(int nId);

  // From the desktop: where the mouse is now; that something else goes on.
  static void MouseMoved(CWnd* pWnd, CPoint screen);
  static void Hide();

  void OnPaint(CCanvas& canvas) override;
  void OnTimer(int nId) override;
  bool TakesMouse() const override { return false; }

 private:
  struct CTool {
    int nId;
    CRect rect;
    std::string strText;
  };
  void Track(const CWnd* pWnd, CPoint screen);
  void Show();
  void Rest();
  const CTool* Find(int nId) const;

  CRef<CWnd> m_pFor;
  std::vector<CTool> m_aTools;
  int m_nTool = -1;  // the id under the mouse
  CPoint m_at;
};
