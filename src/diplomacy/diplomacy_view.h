// The screen of diplomacy (外交): where the nations stand, and what they want. In its phase the player deals with them.
#pragma once

#include <functional>

#include "phases/turn_screen_view.h"

class CKavrelDoc;
class CStage;
struct CNotice;

class CDiplomacyView : public CTurnScreen {
 public:
  explicit CDiplomacyView(const CScreenEntry& entry);

  void Show(const CNotice& notice);  // returns when it was read

  void OnInitialUpdate() override;
  void OnStep(CStep& step) override;
  void FinishPhase() override;
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void Run(const std::function<void(CKavrelDoc& doc, CStage& stage)>& act);  // the player waits meanwhile
  void DrawNation(CCanvas& canvas, int nNation);
  void DrawFigures(CCanvas& canvas);

  bool m_bPlayerTurn = false;
};
