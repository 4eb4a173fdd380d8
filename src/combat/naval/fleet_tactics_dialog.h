// The player's choice before two fleets fight (fleet_tactics.h).
#pragma once

#include "combat/naval/fleet_tactics.h"
#include "info/force_data.h"
#include "ui/picture_window.h"

class CFleetBattleTacticsDlg : public CPictureQuestion {
 public:
  CFleetBattleTacticsDlg(CWnd* pParent, CForce& japanese, CForce& allied, bool bJapaneseMove, bool bDay);

  EBattleForm GetForm() const { return m_form; }

  void OnFirstIdle() override;  // who is much weaker is offered to retreat
  bool IsSpotEnabled(int nSpot) const override;
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void DrawSide(CCanvas& canvas, int nSide);

  CForce& m_japanese;
  CForce& m_allied;
  const CForceFacts m_aFacts[2];
  const bool m_bJapaneseMove;
  const bool m_bDay;
  bool m_bDecided = false;
  EBattleForm m_form = kBattleAvoided;
};
