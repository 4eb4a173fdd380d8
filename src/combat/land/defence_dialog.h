// The player decides who defends a base that is attacked (defence_order.h). He can't leave it but by starting the
// battle.
#pragma once

#include "combat/land/defence_order.h"
#include "platform/tool_tip.h"
#include "ui/amount_field.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CBasePoint;

class CLandDefenceOrganizeDlg : public CPictureDialog {
 public:
  CLandDefenceOrganizeDlg(CWnd* pParent, CBase& base, const CBasePoint& attacker, const CLandList& enemy);

  CDefenceOrder m_order;

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  void OnSpot(int nSpot) override;
  void OnOK() override;
  void OnCancel() override {}
  bool IsFramed(int) const override { return false; }  // first everybody, then the start

 private:
  void ShowChoice();

  CBase& m_base;
  const CBasePoint& m_attacker;
  const CLandList m_Enemy;
  const bool m_bHidden;  // in fog
  CAmountListBox m_units;
  CNotifyListBox m_force;
  CNotifyListBox m_enemies;
  CAmountField m_ammunition;
  CToolTip m_toolTip;
};
