// The window of an air strike on a fleet (fleet_raid.h).
#pragma once

#include "combat/air/fleet_raid.h"
#include "combat/air/raid_scene_view.h"
#include "combat/naval/sea_battle_dialog.h"

class CFleetBombingDlg : public CSeaBattleDlg<CFleetRaidScreen> {
 public:
  CFleetBombingDlg(CWnd* pParent, CFleetRaid& raid);

  CRect GetShipPlace(const CShip& ship) const override;
  bool ChooseAttack(const CFleetRaid& raid, CFleetStrikeChoice& choice) override;
  bool HoldsHalfBack() override;
  void ShowFlak(EFlak guns, const std::vector<CAirLosses>& losses) override;
  void Refresh() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  // Held by reference and read at each Refresh and drawing, so the raid must outlive the window.
  CFleetRaid& m_raid;
  CRaidScene m_scene;
  const CPicture m_sea;
  // The raid's own array may already have lost a ship that m_line still holds; the difference
  // between the two tells Refresh what to remove.
  CShipArray m_seen;  // of the line
  CBattleLine m_line;
  CSilhouettes m_ships;
};
