// Submarines against a fleet (submarine_battle.h), and the player's choice before.
#pragma once

#include "combat/naval/sea_battle_dialog.h"
#include "combat/naval/submarine_battle.h"
#include "info/force_data.h"

class CSubBattleDlg : public CSeaBattleDlg<CSubmarineBattleScreen> {
 public:
  CSubBattleDlg(CWnd* pParent, CSubmarineBattle& battle);

  CRect GetPlace(int nPlace) const override;
  CRect GetShipPlace(const CShip& ship) const override;
  void ShowEnd(const CSubmarineBattle& battle) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CSubmarineBattle& m_battle;
  CPicture m_parts;
  CSilhouettes m_aShips[2];  // heading right, and left
};

// The player's submarines have found a fleet: they attack it, or slip away.
class CSubEngageDlg : public CPictureDialog {
 public:
  CSubEngageDlg(CWnd* pParent, const CForce& boats, const CForce& fleet, const CSubmarineDetection& detection,
                int nWeather);

  ESubmarineBattle GetBattle() const { return m_battle; }

  void OnSpot(int nSpot) override;
  void OnCancel() override {}
  void OnFirstIdle() override {}
  CActionMenu GetMenuAt(CPoint at) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CForceFacts m_aFacts[2];
  const CSubmarineDetection m_detection;
  const int m_nWeather;
  int m_nCommand = -1;
  ESubmarineBattle m_battle = kNoBattle;
};
