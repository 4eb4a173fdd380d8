// Which minelayers lay their mines in the port where they lie.
#pragma once

#include <set>

#include "data/forces/ship_array.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CMineLayingDlg : public CPictureDialog {
 public:
  CMineLayingDlg(CWnd* pParent, const CBase& port, const CShipArray& mineLayers);

  CShipArray GetChosen() const;

  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;
  // OK needs at least one marked ship.
  bool IsSpotEnabled(int nSpot) const override { return nSpot != kOk || !m_chosen.empty(); }
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override { EndDialog(kOk); }

 private:
  // Held by reference, so the port must outlive the dialog.
  const CBase& m_port;
  const CShipArray m_ships;
  // Used for membership and emptiness only. It holds bare pointers, so the ships must exist as
  // long as the dialog is open.
  std::set<const CShip*> m_chosen;
  CNotifyListBox m_list;
};
