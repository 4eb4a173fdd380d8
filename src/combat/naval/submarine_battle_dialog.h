// Submarines against a fleet (submarine_battle.h), and the player's choice before.
#pragma once

#include "combat/naval/line_battle_dialog.h"
#include "combat/naval/submarine_battle.h"
#include "info/force_data.h"

class CSubBattleDlg : public CLineBattleDlg<CSubmarineBattle, CSubmarineBattleScreen> {
 public:
  CSubBattleDlg(CWnd* pParent, CSubmarineBattle& battle);

  void ShowEnd(const CSubmarineBattle& battle) override;
  void DrawContents(CCanvas& canvas) override;
};

// The player's submarines have found a fleet: they attack it, or slip away.
class CSubEngageDlg : public CPictureQuestion {
 public:
  CSubEngageDlg(CWnd* pParent, const CForce& boats, const CForce& fleet, const CSubmarineDetection& detection,
                int nWeather);

  ESubmarineBattle GetBattle() const { return m_battle; }

  void OnSpot(int nSpot) override;
  void OnOK() override;
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CForceFacts m_aFacts[2];
  const CSubmarineDetection m_detection;
  const int m_nWeather;
  int m_nCommand = -1;
  ESubmarineBattle m_battle = kNoBattle;
};
