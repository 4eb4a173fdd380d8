// The player chooses what a fleet lands on an enemy base (landing_order.h).
#pragma once

#include "orders/land/landing_order.h"
#include "platform/tool_tip.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

// Works on its own m_landing, which is public so that the caller can read the choice after the
// dialog has closed.
class CLandingOrganizeDlg : public CPictureDialog {
 public:
  CLandingOrganizeDlg(CWnd* pParent, CForce& fleet, CBase& target, const CCarryList* pDrop = nullptr);

  CLandingOrder m_landing;

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;
  void OnCancel() override;

 private:
  // Negative while no ship is selected.
  int GetShip() const { return m_ships.GetCurSel(); }
  void ShowShip();
  void ShowChoice();

  CForce& m_fleet;
  CBase& m_target;
  // Affects only the question asked on cancelling.
  const bool m_bAirborne;
  // This and m_aEnemy are filled once in OnInitDialog and merely drawn again afterwards.
  std::vector<CListCell> m_aTargetSite;
  std::vector<CListCell> m_aEnemy;
  CNotifyListBox m_ships;
  CAmountListBox m_cargo;
  CNotifyListBox m_force;
  CToolTip m_toolTip;
};
