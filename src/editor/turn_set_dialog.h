// "ターン設定": a date of the game, shown as year, month and turn and as its number. Each follows the other.
//
//   CTurnSetDlg dialog(this, nTurn);
//   if (dialog.DoModal() == kOk) nTurn = dialog.m_nTurn;
#pragma once

#include "data/world/days.h"
#include "platform/controls/form.h"
#include "platform/dialog.h"

class CTurnSetDlg : public CDialog {
 public:
  CTurnSetDlg(CWnd* pParent, int nTurn) : CDialog(pParent, "ターン設定"), m_nTurn(nTurn) {}

  int m_nTurn;

  bool OnInitDialog() override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnCommand(int nCommand) override;
  void OnOK() override;

 private:
  void ShowDate();

  CDays m_date;  // as shown
  CForm m_form;
};
