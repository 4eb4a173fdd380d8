// Controls that tell their parent what happens in them as step messages. The screens that are drawn as one picture
// steer everything from their own handlers.
#pragma once

#include "platform/controls/combo_box.h"
#include "platform/controls/list_box.h"
#include "platform/controls/scroll_bar.h"

enum EControlStep {
  kStepKey = 546,      // posted; the value is the key or the character
  kStepAltDown = 547,  // sent
  kStepAltUp = 548,    // sent
  kStepFieldClicked = 549,
  kStepRowClicked = 550,  // posted with a CRowClick
};

struct CRowClick {
  uint64_t nList = 0;  // its handle
  int nItem = 0;
};

class CKeyForwardComboBox : public CComboBox {
 public:
  bool m_bForwardKeys = false;
  bool m_bForwardAlt = false;

  bool OnKeyOffer(const CKeyPress& key) override;
  void OnAlt(bool bDown) override;
};

class CNotifyListBox : public CListBox {
 public:
  bool m_bReportClicks = false;
  bool m_bReportKeys = false;  // while the list is empty
  bool m_bReportChars = false;
  bool m_bReportAlt = false;

  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override;
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  void OnAlt(bool bDown) override;

 private:
  void ReportClick(const CMousePoint& point);
};

// A scroll bar beside a list, drawn into the window's picture. It follows the list and moves it.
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
