// The screen of aircraft development: eight lines and the makers that work on them.
#pragma once

#include "development/air_development.h"
#include "phases/turn_screen_view.h"

class CAirDevelopmentView : public CTurnScreen {
 public:
  explicit CAirDevelopmentView(const CScreenEntry& entry);

  void OnInitialUpdate() override { Open(); }
  void FinishPhase() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void DrawLine(CCanvas& canvas, int nLine);
  void DrawMaker(CCanvas& canvas, int nMaker);

  CAirDevelopment m_development;
};
