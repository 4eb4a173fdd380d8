// The window in which the player says what transport aircraft take along.
#pragma once

#include "orders/air/air_cargo.h"
#include "ui/amount_field.h"
#include "ui/picture_window.h"

class CAirCargoDlg : public CPictureDialog {
 public:
  CAirCargoDlg(CWnd* pParent, CAirCargo& cargo);

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kOk || m_cargo.IsComplete(); }
  void DrawContents(CCanvas& canvas) override;

 private:
  CAirCargo& m_cargo;
  CAmountField m_aAmounts[CAirCargo::kRows];
};
