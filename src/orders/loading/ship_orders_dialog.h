// The player says what the ships of a port load and unload. An order is chosen with its button, then the ships that get
// it with a double click; some orders can be given to all ships at once.
//
//   CFleetShipOrderDlg(pParent, force).DoModal();       // kOk: ships and port have changed
#pragma once

#include "data/refusal.h"
#include "orders/loading/ship_orders.h"
#include "ui/info_frame.h"
#include "ui/notify_list_box.h"
#include "ui/picture_window.h"

class CFleetShipOrderDlg : public CPictureDialog, public CInfoView {
 public:
  CFleetShipOrderDlg(CWnd* pParent, CBasePoint& place);  // a base, or a force in port

  CShipOrders m_orders;

  bool OnInitDialog() override;
  void OnFirstIdle() override {}
  void RefreshAll() override;
  void DrawContents(CCanvas& canvas) override;
  bool IsSpotEnabled(int nSpot) const override;
  bool IsSpotSelected(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnSpotDoubleClick(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  bool OnKeyDown(const CKeyPress& key) override;
  void OnStep(CStep& step) override {
    if (!TakeRefreshStep(step)) CPictureDialog::OnStep(step);
  }
  void OnOK() override;
  void OnCancel() override;

 private:
  void SetOrder(EShipTransfer order);
  CRefusal GetRefusal(const CShip& ship) const;
  void GiveOrder(CShip& ship);
  void GiveInBulk(EShipTransfer order);
  template <class TOptions>
  void AskInBulk();
  void LayMines();
  void TransferHeadquarters();
  void ShowPage(int nPage);
  void Sort(int nSort);
  CActionMenu GetShipMenu(CShip& ship);
  CShip* GetSelected() const;

  EShipTransfer m_order = kNoTransfer;
  CRef<CShip> m_pSource;  // of midget submarines that are passed on
  CShipArray m_ships;
  CPortStock m_stock;
  CNotifyListBox m_shipList, m_airList, m_landList;
};
