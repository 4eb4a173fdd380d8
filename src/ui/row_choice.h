// The pattern of dialogs in which the player chooses a row of a list: with the spot kOk, Enter or a double click.
//
//   class CRailwayLayingDlg : public CRowChoiceDialog { ... };
//   m_list.getRefusal = [this](int i) { return CheckRailwayLaying(...); };
//
// Enter on a row that can't be chosen tells why, also while the spot is grey.
#pragma once

#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CRowChoiceDialog : public CPictureDialog {
 public:
  using CPictureDialog::CPictureDialog;

  bool RouteCommand(int nCommand) override {
    return (nCommand == kOk && m_list.Refuse(m_list.GetCurSel())) || CPictureDialog::RouteCommand(nCommand);
  }
  void OnNotice(int /*nId*/, ENotice notice) override {
    Invalidate();
    if (notice == ENotice::kDoubleClicked) OnOK();
  }

 protected:
  CNotifyListBox m_list;
};
