// The windows that form a new fleet, and that organise the fleets of a port anew.
#pragma once

#include <memory>

#include "orders/fleet/fleet_rows_dialog.h"

// For a fleet or squadron that is to sail at once. The ships that are given are proposed; afterwards these are the
// chosen ones. Null: the player has changed his mind. Nobody knows of the force before it is formed (FormForce).
std::unique_ptr<CForce> AskNewForce(CBase& base, bool bFleet, CShipArray& ships);
std::unique_ptr<CForce> AskNewForceInPort(CBase& base, bool bFleet, CShipArray& ships);

class CFleetOrganizeDlg : public CFleetPlanDlg {
 public:
  CFleetOrganizeDlg(CWnd* pParent, CBase& base, CForce& force, bool bSails, const CShipArray& proposed = {});

  CShipArray GetNewFleetShips() const { return m_plan.GetForceShips(); }

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnOK() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CBase& m_base;
  CForce& m_force;  // takes the settings and the name
  const bool m_bSails;
  CNewForcePlan m_plan;
};

class CFleetReorganizeDlg : public CFleetPlanDlg {
 public:
  CFleetReorganizeDlg(CWnd* pParent, CForce& force);  // it lies in the port

  bool OnInitDialog() override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CBase& m_base;
  CReorganizePlan m_plan;
  CNotifyListBox m_fleets;
};
