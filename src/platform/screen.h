// What lies where on the screen: the order of the top windows, what has to be painted, and the finished picture.
#pragma once

#include <memory>
#include <vector>

#include "platform/region.h"

class CDriver;
class CPicture;
class CWnd;

class CScreen {
 public:
  explicit CScreen(CDriver& driver);
  ~CScreen();

  const std::vector<CWnd*>& GetTops() const { return m_aTops; }  // back to front
  void Add(CWnd& wnd);
  void Remove(CWnd& wnd);
  // Owned windows go with their owner and stay above it.
  void BringToTop(CWnd& wnd);
  void SendToBottom(CWnd& wnd);
  CWnd* WindowFromPoint(CPoint at) const;

  void PaintLater() { m_bPaintDue = true; }
  void Dirty(const CRect& rect);
  // Paints what is due, lays the windows over each other where something changed, and shows it.
  bool Paint();
  void PaintNow(CWnd& wnd);
  void FitDriver();  // after the machine's window was sized
  const CPicture& GetPicture();

 private:
  void PaintTree(CWnd& wnd);
  void PaintWindow(CWnd& wnd);
  bool Compose();
  void ComposeTree(const CWnd& wnd, CPoint origin, const CRect& clip);

  CDriver& m_driver;
  CSize m_size;
  std::vector<CWnd*> m_aTops;
  CRegion m_dirty;
  bool m_bPaintDue = false;
  std::unique_ptr<CPicture> m_pPicture;
};
