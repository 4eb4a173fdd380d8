// The player's options: sound, and what the battles show.
#pragma once

#include "platform/controls/form.h"
#include "platform/dialog.h"

class COptionsDlg : public CDialog {
 public:
  explicit COptionsDlg(CWnd* pParent) : CDialog(pParent, "環境設定") {}

  bool OnInitDialog() override;
  bool OnCommand(int nCommand) override;
  // However it is closed, the choices hold.
  void OnOK() override;
  void OnCancel() override;

 private:
  void Store();

  CForm m_form;
};
