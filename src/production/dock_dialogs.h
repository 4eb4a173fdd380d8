// What is ordered for a dock of a shipyard; the rules are in dock_orders.h.
#pragma once

#include "production/dock_orders.h"
#include "ui/key_forward_combo_box.h"
#include "ui/row_choice.h"

// One dock, with all that can be done there.
class CDockDlg : public CPictureDialog {
 public:
  CDockDlg(CWnd* pParent, CDockOrders orders);

  bool LeavesCursor() const { return m_bLeavesCursor; }  // where it is: a new ship was ordered, or the dock emptied

  void OnFirstIdle() override { PutCursorOn(kCancel); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void ShowData();
  void Build();
  void TakeIn(EDockJob job);
  void Refit();
  void Scrap();
  void Undock();

  CDockOrders m_orders;
  bool m_bLeavesCursor = false;
};

// Has a new ship built. The player can leave classes out of the list.
class CShipConstructionListDlg : public CPictureDialog {
 public:
  CShipConstructionListDlg(CWnd* pParent, CDockOrders& orders);

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void OnOK() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Refill();

  CDockOrders& m_orders;
  CClassArray m_classes;
  CNotifyListBox m_list;
  CKeyForwardComboBox m_groups;
};

// Which ship from the port comes into the dock; for a refit, also what becomes of it.
class CShipActionDlg : public CRowChoiceDialog {
 public:
  CShipActionDlg(CWnd* pParent, const CDockOrders& orders, EDockJob job);

  CShip& GetShip() const { return *m_ships[m_list.GetCurSel()]; }
  const CClass::CRefit& GetRefit() const { return m_refit; }

  bool OnInitDialog() override;
  void OnFirstIdle() override { PutCursorOn(GetClientRect()); }
  void OnOK() override;

 private:
  bool Confirm();

  const CDockOrders& m_orders;
  const EDockJob m_job;
  CShipArray m_ships;
  CClass::CRefit m_refit;
};

class CRefitClassDlg : public CRowChoiceDialog {
 public:
  CRefitClassDlg(CWnd* pParent, const CClass& type);

  const CClass::CRefit& GetRefit() const { return m_aRefits[m_list.GetCurSel()]; }

  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CClass& m_class;
  const std::vector<CClass::CRefit> m_aRefits;
};

// How large a new dock is to be: what the yard has room for.
class CDockSizeDlg : public CPictureDialog {
 public:
  CDockSizeDlg(CWnd* pParent, int nProductionPower);

  int GetSize() const { return m_nSize; }  // kNoDock: none

  void OnFirstIdle() override { PutCursorOn(GetClientRect()); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  const int m_nProductionPower;
  int m_nSize = kNoDock;
};
