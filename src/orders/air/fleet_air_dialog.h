// The window in which the player puts aircraft of a fleet together, ship by ship.
#pragma once

#include "orders/air/air_plan_dialog.h"
#include "orders/air/fleet_air_plan.h"

class CFleetAirOrganizeDlg : public CAirPlanDlg {
 public:
  CFleetAirOrganizeDlg(CWnd* pParent, CFleetAirPlan& plan);

  bool OnInitDialog() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void OnNotice(int nId, ENotice notice) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  void ShowPlan() override;
  std::vector<CListCell> GetLimitTexts() const override;
  int GetRaiders() const override { return m_plan.GetRaiders(); }

 private:
  void DrawShip(CCanvas& canvas);

  CFleetAirPlan& m_plan;
  CNotifyListBox m_ships;
};
