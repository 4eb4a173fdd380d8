// The window in which ships leave a fleet for a new one.
#pragma once

#include "orders/fleet/fleet_rows_dialog.h"

// Returns the new force; null: the fleet stays together. In an encounter the window says so.
CForce* AskFleetSplit(CWnd* pParent, CForce& force, bool bEncounter = false);

class CFleetSplitDlg : public CFleetPlanDlg {
 public:
  CFleetSplitDlg(CWnd* pParent, CForce& force, bool bEncounter);

  CForce* GetNewForce() const { return m_pNewForce; }

  // Who is met by an enemy can also fight together.
  void OnFirstIdle() override { m_bEncounter ? PutCursorOn(kCancel) : CFleetPlanDlg::OnFirstIdle(); }
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Decide();

  const CForce& m_force;
  const bool m_bEncounter;
  CSplitPlan m_plan;
  CForce* m_pNewForce = nullptr;
};
