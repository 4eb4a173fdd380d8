// The window in which the player puts aircraft of a base together for a mission, or against a raid.
#pragma once

#include <memory>

#include "data/world/carry.h"
#include "orders/air/air_plan_dialog.h"
#include "orders/air/base_air_plan.h"

class CBaseAirOrganizeDlg : public CAirPlanDlg {
 public:
  CBaseAirOrganizeDlg(CWnd* pParent, CBaseAirPlan& plan);

  std::unique_ptr<CCarryList> m_pCargo;  // what transports take along

  void OnOK() override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  std::vector<CListCell> GetLimitTexts() const override;

 private:
  bool AskCargo();

  CBaseAirPlan& m_plan;
};
