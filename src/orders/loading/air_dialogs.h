// Aircraft from a port onto a ship and back.
#pragma once

#include "orders/loading/air_transfer.h"
#include "orders/loading/ship_transfer_dialog.h"

struct CAirTransferLayout;

class CShipAirDlg : public CShipTransferDlg {
 public:
  bool OnInitDialog() override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  CShipAirDlg(CWnd* pParent, const CAirTransferLayout& layout, std::span<const CSpot> spots, CAirTransfer& aircraft,
              EDirection direction);
  void ShowAmounts() override;

 private:
  const CAirTransferLayout& m_layout;
  CAirTransfer& m_aircraft;
  // What the lists show, as it will be.
  CAirList m_portAircraft;
  CAirList m_shipAircraft;
};

class CShipAirLoadDlg : public CShipAirDlg {
 public:
  CShipAirLoadDlg(CWnd* pParent, CAirLoad& load);

  void OnFirstIdle() override {}  // the cursor stays
};

class CShipAirUnloadDlg : public CShipAirDlg {
 public:
  CShipAirUnloadDlg(CWnd* pParent, CAirUnload& unload);

  bool RouteCommand(int nCommand) override;
};
