// Asks how much of each material goes from one base to another, and what regular transports leave at the first one.
//
//   CMaterialMoveDlg dialog(this, CMaterialMove::kDirect, source, target);
//   if (dialog.DoModal() == kOk) dialog.m_move.CarryOut();
//
// With the button for it, the keep level has been stored; a leg or a transport by legs has been added.
#pragma once

#include "orders/logistics/material_move.h"
#include "ui/amount_field.h"
#include "ui/picture_window.h"

class CMaterialMoveDlg : public CPictureDialog {
 public:
  enum EResult {
    kNextLeg = kFirstControl,
    kFinished,  // a regular transport got its name
  };

  CMaterialMoveDlg(CWnd* pParent, CMaterialMove::EMode mode, CBase& source, CBase& target);

  CMaterialMove m_move;
  std::string m_strRoute;  // the name

  bool OnInitDialog() override;
  void OnFirstIdle() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  bool RouteCommand(int nCommand) override;
  void OnOK() override { End(kOk); }

 private:
  void ShowAmounts();
  void Finish();
  void End(int nResult);

  CAmountField m_aAmounts[kMaterialCount];
  CAmountField m_aKeepLevels[kMaterialCount];
};
