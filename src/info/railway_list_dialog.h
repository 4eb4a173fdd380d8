// The railways, with a map that shows where each begins, and the work at those that Japan is laying.
#pragma once

#include "ui/cells.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CSinarioHeader;

class CRailwayListDlg : public CPictureDialog {
 public:
  explicit CRailwayListDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnNotice(int, ENotice) override { Invalidate(); }  // the mark follows the selection
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  int m_nShownLaying = -1;
  CNotifyListBox m_list;
};

// The ends, what they have for the work, the road between them and how far it is. Dashes where nothing is laid.
std::vector<CListCell> DescribeRailwayLaying(const CSinarioHeader& header, int i);
