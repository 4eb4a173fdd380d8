// Two fleets in battle (fleet_battle.h), and what stands around it: the choice before and the losses after.
#pragma once

#include "combat/naval/fleet_battle.h"
#include "combat/naval/sea_battle_dialog.h"

class CFleetBattleDlg : public CSeaBattleDlg<CFleetBattleScreen> {
 public:
  CFleetBattleDlg(CWnd* pParent, CFleetBattle& battle);

  CRect GetPlace(int nPlace) const override;
  CRect GetShipPlace(const CShip& ship) const override;
  bool FiresTorpedoesAt(int nDistance, int nTubes) override;
  void ShowEnd(const CFleetBattle& battle) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void DrawHeadline(CCanvas& canvas);
  void DrawSide(CCanvas& canvas, int nSide);

  CFleetBattle& m_battle;
  CPicture m_parts;
  CSilhouettes m_aShips[2];  // heading right, and left
};

// What both forces have lost. A submarine battle has another heading.
class CFleetBattleEndDlg : public CPictureDialog {
 public:
  struct CLosses {
    std::string strForce;
    CShipTotal lost;  // counted by AddShipsCoarse
  };
  CFleetBattleEndDlg(CWnd* pParent, CLosses left, CLosses right, bool bSubmarines = false);

  void DrawContents(CCanvas& canvas) override;

 private:
  std::array<CLosses, 2> m_aSides;
  bool m_bSubmarines;
};
