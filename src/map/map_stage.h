// The maps as a screen on which the player sees a voyage or a flight. While the object lives no other order can be
// given.
#pragma once

#include "doc/map_screen.h"
#include "platform/geometry.h"

class CMapStage : public CMapScreen {
 public:
  void Begin() override;
  void End() override;
  void ShowStep(const CBasePoint& unit) override;
  void ShowStep();
  void Refresh() override;
  void SetBlinking(bool bOn) override;
  void PlanSeaSupply(CForce& force) override;
  void LookAhead(CForce& fleet) override;

 private:
  int m_nUnshown = 0;   // steps since the maps were painted
  CPoint m_ptLargeMap;  // what it showed before
};
