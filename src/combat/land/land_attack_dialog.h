// The player organises an attack on a neighbouring base: first the units, then their ammunition.
//
//   CLandAttackOrganizeDlg dialog(this, source, target);
//   if (dialog.DoModal() == kOk) dialog.m_attack.TakeFromSourceBase(attack.force, attack.nAmmunition);
#pragma once

#include "combat/land/land_attack_order.h"
#include "platform/tool_tip.h"
#include "ui/amount_field.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CLandAttackOrganizeDlg : public CPictureDialog {
 public:
  // With the aircraft of an airborne drop that the attack supports.
  CLandAttackOrganizeDlg(CWnd* pParent, CBase& source, CBase& target, const CAirForce* pDrop = nullptr);

  CLandAttackOrder m_attack;

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnOK() override;

 private:
  void ShowChoice();

  CBase& m_source;
  CBase& m_target;
  // As the player knew the target when the dialog opened.
  std::vector<CListCell> m_aTargetSite;
  std::vector<CListCell> m_aEnemy;
  CAmountListBox m_units;
  CNotifyListBox m_force;
  CAmountField m_ammunition;
  CToolTip m_toolTip;
};
