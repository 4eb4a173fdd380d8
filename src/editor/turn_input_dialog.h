// "ターン数入力": a turn, entered as a date or as its number.
//
//   CTurnInputDlg dialog(this, air.m_nObsoleteTurn);
//   if (dialog.DoModal() == kOk) air.m_nObsoleteTurn = dialog.m_nTurn;   // -1: no turn
#pragma once

#include "platform/controls/form.h"
#include "platform/dialog.h"

class CTurnInputDlg : public CDialog {
 public:
  CTurnInputDlg(CWnd* pParent, int nTurn) : CDialog(pParent, "ターン数入力"), m_nTurn(nTurn) {}

  int m_nTurn;

  bool OnInitDialog() override;
  bool OnCommand(int nCommand) override;
  void OnOK() override;

 private:
  CForm m_form;
};
