// What the player can do with a submarine squadron at a patrol sea or on a special mission, from the lists there.
//
//   CSubmarineCommandDlg dialog(this, squadron, bCanReturn, bCanSplit);
//   if (dialog.DoModal() == dialog.kReturn) squadron.m_bMissionReturn = !squadron.m_bMissionReturn;
#pragma once

#include "ui/picture_window.h"

class CForce;

class CSubmarineCommandDlg : public CPictureDialog {
 public:
  // kSplit: some of the submarines are a squadron of their own now.
  enum { kReturn = kFirstControl, kSplit, kData };
  CSubmarineCommandDlg(CWnd* pParent, CForce& squadron, bool bCanReturn, bool bCanSplit);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CForce& m_squadron;
  const bool m_bCanReturn;
  const bool m_bCanSplit;
};
