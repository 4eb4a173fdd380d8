// The window of an attack on a harbour (harbour_attack.h).
#pragma once

#include "combat/naval/sea_battle_dialog.h"
#include "combat/port_ships_view.h"

class CHarbourAttackDlg : public CSeaBattleDlg<> {
 public:
  // The targets as GetHarbourTargets gives them.
  CHarbourAttackDlg(CWnd* pParent, const CShipArray& targets, std::function<void(CSeaBattleScreen&)> attack);

  CRect GetShipPlace(const CShip& ship) const override { return m_ships.GetPlace(ship); }
  void Refresh() override;
  void DrawContents(CCanvas& canvas) override;

 private:
  const CPicture m_port;
  const CShipArray m_targets;
  CPortShips m_ships;
};
