// The dialogs of supply_order.h. The player clicks on an amount to enter another one.
#pragma once

#include "orders/loading/supply_order.h"
#include "ui/calculator.h"
#include "ui/picture_window.h"

class CBase;

class CSupplyOrderDlg : public CPictureDialog {
 public:
  CSupplyOrder m_order;

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  CSupplyOrderDlg(CWnd* pParent, const std::string& strCaption, const char* pszPicture, std::span<const CSpot> spots,
                  const CBase& port, const CSupplyOrder& order);

 private:
  const CBase& m_port;
  CCalculatorWnd m_calculator;
};

class CReplenishDlg : public CSupplyOrderDlg {
 public:
  CReplenishDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock);
  void OnFirstIdle() override;
  void OnSpot(int nSpot) override;
};

class CFuelUnloadDlg : public CSupplyOrderDlg {
 public:
  CFuelUnloadDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock);
  void OnFirstIdle() override {}  // the cursor stays at the ship
};
