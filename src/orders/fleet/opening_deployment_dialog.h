// Before the first turn of some scenarios the player can let task forces begin in other ports.
#pragma once

#include <array>

#include "orders/fleet/opening_deployment.h"
#include "ui/key_forward_combo_box.h"
#include "ui/picture_window.h"

class COpeningDeployDlg : public CPictureDialog {
 public:
  explicit COpeningDeployDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;  // where each force begins
  void OnNotice(int, ENotice) override { Invalidate(); }
  void OnOK() override;
  void OnCancel() override { OnOK(); }

 private:
  std::array<CKeyForwardComboBox, std::size(kOpeningForces)> m_aPorts;
};
