// The player founds, removes and renames headquarters, and takes them aboard or ashore.
//
//   CHQEditDlg dialog(this, base.m_strArmyHQ);
//   if (dialog.DoModal() == kOk) base.m_strArmyHQ = dialog.m_strName;
//
//   CHQTransferDlg(this, base, fleet).DoModal();   // kOk: the headquarters of both have changed
#pragma once

#include <string>

#include "ui/picture_window.h"

class CBase;
class CForce;

class CHQEditDlg : public CPictureDialog {
 public:
  CHQEditDlg(CWnd* pParent, std::string strName);

  std::string m_strName;  // empty: there is none

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
};

class CHQTransferDlg : public CPictureDialog {
 public:
  CHQTransferDlg(CWnd* pParent, CBase& base, CForce& force);  // the force lies in the base

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  CBase& m_base;
  CForce& m_force;
};
