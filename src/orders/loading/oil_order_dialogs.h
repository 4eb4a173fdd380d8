// The dialogs of oil_order.h. The player clicks on an amount to enter another one.
#pragma once

#include "orders/loading/oil_order.h"
#include "ui/calculator.h"
#include "ui/picture_window.h"

class CBase;

class COilOrderDlg : public CPictureDialog {
 public:
  COilOrder m_order;

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  COilOrderDlg(CWnd* pParent, const std::string& strCaption, const char* pszPicture, std::span<const CSpot> spots,
               const CBase& port, const COilOrder& order);

 private:
  const CBase& m_port;
  CCalculatorWnd m_calculator;
};

class CReplenishDlg : public COilOrderDlg {
 public:
  CReplenishDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock);
  void OnFirstIdle() override;
  void OnSpot(int nSpot) override;
};

class CFuelUnloadDlg : public COilOrderDlg {
 public:
  CFuelUnloadDlg(CWnd* pParent, const CBase& port, const CShip& ship, const CPortStock& stock);
  void OnFirstIdle() override {}  // the cursor stays at the ship
};
