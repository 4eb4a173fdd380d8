// What the screens of both submarine phases share: the squadrons on a chart of the oceans. The player gives his orders,
// then the phase runs by itself and tells of one squadron after the other. Opened from the menu it only shows them.
#pragma once

#include "phases/turn_screen_view.h"
#include "submarines/submarine_layout.h"
#include "ui/battle_pane.h"

class CForce;

class CSubmarineView : public CTurnScreen {
 public:
  CSubmarineView(const CScreenEntry& entry, const std::string& strPicture, std::span<const CSpot> spots);

  void ShowSquadron(const CForce* pSquadron, const std::string& strText);  // returns when it was read
  void CallOut(const CForce* pSquadron);                                   // its mark blinks; null: none does

  void FinishPhase() final;
  bool IsSpotEnabled(int) const override { return !m_bRunning; }
  void OnTimer(int nId) override;
  void DrawContents(CCanvas& canvas) override;
  void OnInitialUpdate() override;

 protected:
  virtual void RunPhase() = 0;
  void ShowList(int nOffMapBase);                                         // of the squadrons there
  void DrawSquadron(CCanvas& canvas, const CForce& squadron, CPoint at);  // blinks while it is spoken of
  void DrawIcon(CCanvas& canvas, ESquadronIcon icon, CPoint at);

 private:
  CBattlePane m_pane;
  bool m_bRunning = false;
  const CForce* m_pCalled = nullptr;
  bool m_bBlink = false;
};
