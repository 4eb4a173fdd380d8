// The player chooses who withdraws to a neighbouring base (retreat_order.h).
#pragma once

#include <array>

#include "combat/land/retreat_order.h"
#include "platform/tool_tip.h"
#include "ui/amount_field.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CLandRetreatDlg : public CPictureDialog {
 public:
  // The headquarters go with the first troops that take them along: their name is then empty.
  CLandRetreatDlg(CWnd* pParent, CRetreatOrder& retreat, CBase& lost, CBase& refuge, std::string& strHQ);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnOK() override;
  bool IsFramed(int) const override { return false; }  // first those who retreat, then the end

 private:
  void ShowChoice();

  CRetreatOrder& m_retreat;
  CBase& m_lost;
  CBase& m_refuge;
  std::string& m_strHQ;
  CNotifyListBox m_arrivals;
  CAmountListBox m_evacuees;
  std::array<CAmountField, 3> m_supplies;
  CToolTip m_toolTip;
};
