// The dialogs in which the player plans a supply at sea. Only the first one changes ships, when he executes the plan.
#pragma once

#include "orders/fleet/sea_supply.h"
#include "ui/calculator.h"
#include "ui/choice_dialog.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CSeaSupplyDlg : public CPictureDialog {
 public:
  CSeaSupplyDlg(CWnd* pParent, CForce& force);

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  bool IsFramed(int nSpot) const override;
  void OnOK() override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void AutoSupply();
  void EditPair();
  void ShowPlan();

  CSeaSupply m_supply;
  CNotifyListBox m_ships, m_suppliers;
};

// What one supply ship gives to one ship.
class CShipToShipSupplyDlg : public CPictureDialog {
 public:
  CShipToShipSupplyDlg(CWnd* pParent, const CSeaSupply& supply, int nSupplier, int nShip);

  int GetAmount() const { return m_supply.GetAmount(m_nSupplier, m_nShip); }

  void OnFirstIdle() override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void SetAmount(int nAmount);

  CSeaSupply m_supply;  // a plan of its own to try amounts in
  const int m_nSupplier, m_nShip;
  CCalculatorWnd m_calculator;
};

class CAutoSupplySettingsDlg : public CChoiceDialog {
 public:
  explicit CAutoSupplySettingsDlg(CWnd* pParent);
  CSeaSupply::CSettings GetSettings() const;
};
