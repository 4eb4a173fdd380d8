// The dialogs in which the player says what goes between a port and a ship. One lists what the port has, the other what
// the ship has; in one of the two he chooses.
#pragma once

#include "orders/loading/ship_transfer.h"
#include "ui/amount_list_box.h"
#include "ui/picture_window.h"

class CShipTransferDlg : public CPictureDialog {
 public:
  enum EControl { kAll = kFirstControl, kClear, kOwnControls };
  enum EDirection { kLoads, kUnloads };

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnFirstIdle() override;

 protected:
  CShipTransferDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, CSize client,
                   std::span<const CSpot> spots, CShipTransfer& transfer, EDirection direction);

  // When both lists are there: the rows of the one in which the player chooses are those of the transfer, from this one
  // on. Their last column shows the amount.
  void ChooseFrom(int nFirstRow);
  virtual void ShowAmounts();  // after every change

  const EDirection m_direction;
  CShipTransfer& m_transfer;
  CNotifyListBox& m_portList;
  CNotifyListBox& m_shipList;

 private:
  CAmountListBox m_choice;
  CNotifyListBox m_others;
};
