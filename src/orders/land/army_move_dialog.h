// The player chooses who and what goes from one base to another (army_move.h). With kOk it has gone.
#pragma once

#include "orders/land/army_move.h"
#include "ui/amount_field.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CLandMoveDlg : public CPictureDialog {
 public:
  CLandMoveDlg(CWnd* pParent, CBase& source, CBase& target);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void OnOK() override;

 private:
  void ShowMove();

  CArmyMove m_move;
  CAmountListBox m_sourceUnits;
  CNotifyListBox m_targetUnits;
  CAmountField m_aSupplies[std::size(CArmyMove::kSupplies)];
};
