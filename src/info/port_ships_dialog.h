// The ships that lie in a port and not in its docks. The list follows the ships that leave.
//
//   CBaseShipListDlg(this, *m_pBase).DoModal();
#pragma once

#include "data/forces/ship_array.h"
#include "info/force_data.h"
#include "ui/info_frame.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CBase;

// How full a port is: what is used of it, and what is left.
std::vector<CListCell> GetPortSpaceTexts(int nUsed, int nCapacity);
// As in the sheet of a fleet, with the launch level and the place of the ship.
CListRow GetPortShipRow(const CShip& ship, EForcePage page);

class CBaseShipListDlg : public CPictureDialog, public CInfoView {
 public:
  CBaseShipListDlg(CWnd* pParent, const CBase& base);

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(kCancel); }
  void RefreshAll() override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CPictureDialog::OnStep(step);
  }
  void DrawContents(CCanvas& canvas) override;

 private:
  const CBase& m_base;
  CShipArray m_ships;
  CNotifyListBox m_list;
};
