// Picks one of many records by its name: typing its beginning finds it.
#pragma once

#include "platform/controls/form.h"
#include "platform/dialog.h"

class CNamePickDlg : public CDialog {
 public:
  CNamePickDlg(CWnd* pParent, const std::string& strCaption, std::vector<std::string> aNames, int nPicked)
      : CDialog(pParent, strCaption), m_nPicked(nPicked), m_aNames(std::move(aNames)) {}

  int m_nPicked;  // -1: none

  bool OnInitDialog() override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;

 private:
  std::vector<std::string> m_aNames;
  CForm m_form;
};

// -1: the player has given up.
int PickName(CWnd* pParent, const std::string& strCaption, std::vector<std::string> aNames, int nPicked);
