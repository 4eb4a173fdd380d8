// A fleet bombards a base (shore_bombardment.h), and the player's choice how close it goes.
#pragma once

#include <array>

#include "combat/naval/sea_battle_dialog.h"
#include "combat/naval/shore_bombardment.h"

class CShipCannonBattleDlg : public CSeaBattleDlg<CShoreBombardmentScreen> {
 public:
  CShipCannonBattleDlg(CWnd* pParent, CShoreBombardment& bombardment);

  CRect GetPlace(int nPlace) const override;
  CRect GetShipPlace(const CShip& ship) const override;
  int ChooseDistance(const CShoreBombardment& bombardment) override;
  void ShowStockLosses(const std::string& strText) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  CShoreBombardment& m_bombardment;
  CSilhouettes m_ships;
};

class CShipCannonTacticsDlg : public CPictureQuestion {
 public:
  CShipCannonTacticsDlg(CWnd* pParent, const CForce& fleet, int nWeather, int nProposal = CShoreBombardment::kNearest);

  int GetDistance() const { return m_nDistance; }

  void OnFirstIdle() override;  // puts the mouse on the proposal
  void OnSpot(int nSpot) override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CForce& m_fleet;
  const int m_nWeather;
  CShipTotal m_guns;  // by range
  int m_nDistance;
};
