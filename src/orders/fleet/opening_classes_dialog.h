// Before the first turn of some scenarios the player chooses in which of their refits the capital ships begin.
#pragma once

#include <array>
#include <vector>

#include "orders/fleet/opening_classes_layout.h"
#include "ui/key_forward_combo_box.h"
#include "ui/picture_window.h"

class CClass;
class CShip;

class COpeningClassesDlg : public CPictureDialog {
 public:
  explicit COpeningClassesDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnOK() override;

 private:
  struct CChoice {
    CShip* pShip = nullptr;  // the scenario may not have it
    std::vector<CClass*> aClasses;
    CKeyForwardComboBox box;
  };
  std::array<CChoice, std::size(kOpeningShips)> m_aChoices;
};
