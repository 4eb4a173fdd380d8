// What the player chooses for orders to many ships of a port.
//
//   CCargoBulkLoadDlg dialog(this);
//   if (dialog.DoModal() == kOk) dialog.Give(orders);
#pragma once

#include "data/world/material.h"
#include "ui/choice_dialog.h"

class CShipOrders;

class CCargoBulkLoadDlg : public CChoiceDialog {
 public:
  explicit CCargoBulkLoadDlg(CWnd* pParent);
  void Give(CShipOrders& orders) const;
};

class CCargoBulkUnloadDlg : public CChoiceDialog {
 public:
  explicit CCargoBulkUnloadDlg(CWnd* pParent);
  void Give(CShipOrders& orders) const;
};

class CAirBulkUnloadDlg : public CChoiceDialog {
 public:
  explicit CAirBulkUnloadDlg(CWnd* pParent);
  void Give(CShipOrders& orders) const;
};

class CBulkSupplyDlg : public CChoiceDialog {
 public:
  explicit CBulkSupplyDlg(CWnd* pParent);
  void Give(CShipOrders& orders) const;
};
