// Two fleets in battle (fleet_battle.h), and what both have lost in it.
#pragma once

#include "combat/naval/fleet_battle.h"
#include "combat/naval/line_battle_dialog.h"

class CFleetBattleDlg : public CLineBattleDlg<CFleetBattle, CFleetBattleScreen> {
 public:
  CFleetBattleDlg(CWnd* pParent, CFleetBattle& battle);

  bool FiresTorpedoesAt(int nDistance, int nTubes) override;
  void ShowEnd(const CFleetBattle& battle) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  void DrawHeadline(CCanvas& canvas);
  void DrawSide(CCanvas& canvas, int nSide);
};

// What both forces have lost. A submarine battle has another heading.
class CFleetBattleEndDlg : public CPictureDialog {
 public:
  CFleetBattleEndDlg(CWnd* pParent, const CBattleSide& left, const CBattleSide& right, bool bSubmarines = false);

  void DrawContents(CCanvas& canvas) override;

 private:
  struct CLosses {
    std::string strForce;
    CShipTotal lost;  // by ECoarseShips
  };
  std::array<CLosses, 2> m_aSides;
  bool m_bSubmarines;
};
