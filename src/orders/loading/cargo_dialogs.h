// Cargo from a port onto a ship and back: the nine materials in fields, the land units in lists.
#pragma once

#include "orders/loading/cargo_transfer.h"
#include "orders/loading/ship_transfer_dialog.h"
#include "ui/amount_field.h"

struct CCargoLayout;

class CCargoDlg : public CShipTransferDlg {
 public:
  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;
  void OnLButtonDown(const CMousePoint& point) override;

 protected:
  CCargoDlg(CWnd* pParent, const CCargoLayout& layout, std::span<const CSpot> spots, CCargoTransfer& cargo,
            EDirection direction);
  void ShowAmounts() override;

 private:
  const CCargoLayout& m_layout;
  CCargoTransfer& m_cargo;
  // What the lists show, as it will be.
  CLandList m_portUnits;
  CLandList m_shipUnits;
  CAmountField m_aAmounts[kMaterialCount];
};

class CCargoLoadDlg : public CCargoDlg {
 public:
  CCargoLoadDlg(CWnd* pParent, CCargoLoad& load);

  void OnFirstIdle() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;

 private:
  void RegisterPattern();
  void ApplyPattern();

  CCargoLoad& m_load;
};

class CCargoUnloadDlg : public CCargoDlg {
 public:
  CCargoUnloadDlg(CWnd* pParent, CCargoUnload& unload);
};
