// The player brings a returning air unit down on the ships of its fleet.
#pragma once

#include "orders/air/carrier_landing.h"
#include "ui/calculator.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CCarrierLandingDlg : public CPictureDialog {
 public:
  CCarrierLandingDlg(CWnd* pParent, CCarrierLanding& landing);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void OnOK() override;
  void OnCancel() override {}  // nobody can leave them in the air
  void OnClose() override;
  void OnNotice(int, ENotice) override { ShowLanding(); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void AskLanding(int nType);
  void ShowLanding();
  void DrawShip(CCanvas& canvas);
  void DrawUnit(CCanvas& canvas);
  int GetShip() const { return m_ships.GetCurSel(); }  // -1: the fleet has none

  CCarrierLanding& m_landing;
  CAirList m_aircraft;  // of the selected ship, as they will be
  CNotifyListBox m_ships;
  CNotifyListBox m_aboard;
  CCalculatorWnd m_calculator;
};
