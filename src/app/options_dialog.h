// The player's options: sound, and what the battles show.
#pragma once

#include "ui/choice_dialog.h"

class COptionsDlg : public CChoiceDialog {
 public:
  explicit COptionsDlg(CWnd* pParent);

  bool OnInitDialog() override;
  bool OnCommand(int nCommand) override;
  // However it is closed, the choices hold.
  void OnOK() override;
  void OnCancel() override;

 private:
  void Store();
};
