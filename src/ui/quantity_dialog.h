// Dialogs that ask for an amount: typed into a field, or entered on the calculator that a press on the field opens.
//
//   CScrapAmountDlg::CScrapAmountDlg(CWnd* pParent, const CEngine& engine)
//       : CQuantityDlg(pParent, "スクラップ", "scrap5.bmp", kScrapSize, kScrapSpots) {}
//   int CScrapAmountDlg::GetMaxQuantity() const { return m_nStock; }
//
// One of the spots is kQuantityField, the place of the field; kOk is enabled while the amount isn't 0.
#pragma once

#include "ui/amount_field.h"
#include "ui/picture_window.h"

inline constexpr int kQuantityField = kCancel + 1;

class CQuantityDlg : public CPictureDialog {
 public:
  using CPictureDialog::CPictureDialog;

  int m_nQuantity = 0;
  int m_nRequested = 0;         // what the player has asked for; kMaximumAmount: as much as possible
  bool m_bShowsMaximum = true;  // that wish is shown as "最大" and not as the number it means now

  virtual int GetMaxQuantity() const = 0;
  // Every way of input ends here.
  void SetQuantity(int nRequested);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kQuantityField); }
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kOk || m_nQuantity != 0; }

 private:
  CAmountField m_field;
};
