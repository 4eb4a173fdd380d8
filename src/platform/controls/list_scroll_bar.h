// A scroll bar that stands apart from its list. It follows the list and moves it.
#pragma once

#include "platform/controls/list_box.h"
#include "platform/controls/scroll_bar.h"

class CListScrollBar : public CScrollBar {
 public:
  void Attach(CListBox& list, int nPage);
  void Sync();  // after the list was filled or scrolled
  void LineUp() { ScrollList(-1); }
  void LineDown() { ScrollList(1); }

  void OnScrolled() override;

 private:
  void ScrollList(int nBy);

  CRef<CWnd> m_pList;
  int m_nPage = 0;
};
