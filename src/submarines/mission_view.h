// The screen of the special missions.
#pragma once

#include "submarines/submarine_view.h"

// Shows the special missions as boxes to pick, runs their phase, and draws each squadron at the
// place its progress gives.
class CSpecialMissionsView : public CSubmarineView {
 public:
  explicit CSpecialMissionsView(const CScreenEntry& entry);

  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 protected:
  void RunPhase() override;

 private:
  void DrawMission(CCanvas& canvas, int nMission);
};
