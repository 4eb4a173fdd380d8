// The window of an air raid on a base (base_raid.h).
#pragma once

#include <vector>

#include "combat/air/base_raid.h"
#include "combat/air/raid_scene_view.h"
#include "combat/naval/sea_battle_dialog.h"
#include "combat/port_ships_view.h"

class CBaseAirRaidDlg : public CSeaBattleDlg<CBaseRaidScreen> {
 public:
  CBaseAirRaidDlg(CWnd* pParent, CBaseRaid& raid);

  CRect GetShipPlace(const CShip& ship) const override { return m_ships.GetPlace(ship); }
  bool ChooseAttack(const CBaseRaid& raid, CBaseStrikeChoice& choice) override;
  bool HoldsHalfBack() override;
  void ShowFlak(EFlak guns, const std::vector<CAirLosses>& losses) override;
  void ShowBombs(int nHits) override;
  void ShowStrafing() override;
  void Refresh() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  std::string GetGroundPicture() const;
  std::string GetTargetPicture() const;  // empty while nothing is attacked, or ships are
  void DrawBombs(CCanvas& canvas) const;

  CBaseRaid& m_raid;
  CRaidScene m_scene;
  CPortShips m_ships;
  const CPicture m_strip;  // what is known of the base
  CPicture m_ground, m_target;
  std::string m_strGround, m_strTarget;  // that were loaded
  CPicture m_explosion;
  std::vector<std::pair<int, CPoint>> m_aBombs;  // the frame of the sheet, and where
  CPictureChance m_chance;
  int m_nLastTarget = kNoBaseTarget;
};
