// The player's list of standing orders between the national stockpile and bases, and the dialog for one of them.
#pragma once

#include <vector>

#include "data/world/center_auto_move.h"
#include "platform/controls/combo_box.h"
#include "ui/calculator.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

// Shows the orders of the active campaign and changes them in place, so there is nothing to
// confirm; closing it only clears away orders without a base.
class CStockpileAutoMoveListDlg : public CPictureDialog {
 public:
  explicit CStockpileAutoMoveListDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  // The second of two quick clicks counts as a click too, so an order can be moved up or down
  // rapidly.
  void OnSpotDoubleClick(int nSpot) override { OnSpot(nSpot); }
  void OnNotice(int nId, ENotice notice) override;
  void OnCancel() override;

 private:
  CNotifyListBox m_list;
};

// Edits one order, which must stay in existence while the dialog is open.
class CStockpileAutoMoveDlg : public CPictureDialog {
 public:
  CStockpileAutoMoveDlg(CWnd* pParent, CCenterAutoMove& entry);

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 private:
  // The order itself, not a copy: the combo boxes write to it at once.
  CCenterAutoMove& m_entry;
  // Held back here until OnOK.
  int m_nMaximum;
  std::vector<CBase*> m_aBases;  // the last one is none
  CComboBox m_base;
  CComboBox m_direction;
  CComboBox m_material;
  CCalculatorWnd m_calculator;
};
