// The standing transfers of aircraft, flown one after the other in every turn. What the player changes here holds at
// once.
#pragma once

#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CAirForce;

class CAutoAirMoveListDlg : public CPictureDialog {
 public:
  explicit CAutoAirMoveListDlg(CWnd* pParent);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void OnOK() override { EndDialog(kOk); }
  void OnNotice(int, ENotice) override { ShowTransfers(); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void ShowTransfers();
  void CancelTransfer();
  CAirForce* GetSelected() const;

  CNotifyListBox m_transfers;
  CNotifyListBox m_unit;  // what the selected one moves
};
