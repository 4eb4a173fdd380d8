// The dialogs of midget_move.h. The player clicks on the number of the ship, or of the stock, that gives.
#pragma once

#include "orders/loading/midget_move.h"
#include "ui/calculator.h"
#include "ui/picture_window.h"

struct CShipPanelLayout;

// The protected constructor leaves creation to the three derived dialogs, one for each way the
// submarines can go. They share m_move, which cuts a count to what the giver has and the receiver
// has room for.
class CMidgetSubDlg : public CPictureDialog {
 public:
  CMidgetMove m_move;

  // OK stays disabled while the count is 0; the other spots can be clicked at once.
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kOk || m_move.GetCount() > 0; }
  void OnSpot(int nSpot) override;

 protected:
  CMidgetSubDlg(CWnd* pParent, const std::string& strCaption, const char* pszPicture, CSize client,
                std::span<const CSpot> spots, const CMidgetMove& move);
  static void DrawStock(CCanvas& canvas, const CMidgetHold& stock);
  static void DrawShip(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship, const CMidgetHold& hold);

 private:
  CCalculatorWnd m_calculator;
};

class CMidgetSubLoadDlg : public CMidgetSubDlg {
 public:
  CMidgetSubLoadDlg(CWnd* pParent, const CShip& ship, int nInStock);
  void DrawContents(CCanvas& canvas) override;

 private:
  // Held by reference, so the ship must outlive the dialog.
  const CShip& m_ship;
};

class CMidgetSubUnloadDlg : public CMidgetSubDlg {
 public:
  CMidgetSubUnloadDlg(CWnd* pParent, const CShip& ship, int nInStock);
  void DrawContents(CCanvas& canvas) override;
  // Enter ends it without any, too.
  bool RouteCommand(int nCommand) override { return CDialog::RouteCommand(nCommand); }

 private:
  const CShip& m_ship;
};

class CMidgetSubTransferDlg : public CMidgetSubDlg {
 public:
  CMidgetSubTransferDlg(CWnd* pParent, const CShip& source, const CShip& dest);
  void DrawContents(CCanvas& canvas) override;
  // Replaces the rule of the base class: OK can be clicked with a count of 0 too, and its layout
  // has no disabled picture.
  bool IsSpotEnabled(int) const override { return true; }

 private:
  const CShip &m_source, &m_dest;
};
