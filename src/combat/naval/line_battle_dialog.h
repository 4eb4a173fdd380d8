// The window of a battle in which two lines of ships face each other, each in its quarter of the picture.
#pragma once

#include "combat/naval/battle_panel_layout.h"
#include "combat/naval/sea_battle_dialog.h"

template <class TBattle, class TScreen>
class CLineBattleDlg : public CSeaBattleDlg<TScreen> {
 public:
  CLineBattleDlg(CWnd* pParent, const std::string& strCaption, std::string strPicture, const char* pszParts,
                 TBattle& battle, bool bAnimates, bool bAutoMessages)
      : CSeaBattleDlg<TScreen>(
            pParent, strCaption, std::move(strPicture), [&battle](TScreen& screen) { battle.Fight(screen); }, bAnimates,
            bAutoMessages),
        m_battle(battle),
        m_parts(LoadPicture(pszParts)) {
    m_aShips[0].Load(false);
    m_aShips[1].Load(true);
  }

  CRect GetPlace(int nPlace) const override { return kBattleQuarters[nPlace]; }
  CRect GetShipPlace(const CShip& ship) const override {
    for (int nSide = 0; nSide < 2; ++nSide)
      if (const int i = m_battle.GetSide(nSide).line.FindPlace(ship); i >= 0)
        return BattlePlace(nSide == 0 ? kLowerLeftLine : kUpperRightLine, i);
    return {};
  }

 protected:
  TBattle& m_battle;
  CPicture m_parts;
  CSilhouettes m_aShips[2];  // heading right, and left
};
