/*
 * Shows the ships of a harbour while they are attacked, draws the target mark over them, and drops
 * those that have sunk.
 */
#include "combat/naval/harbour_attack_dialog.h"

#include "ui/settings.h"

CHarbourAttackDlg::CHarbourAttackDlg(CWnd* pParent, const CShipArray& targets,
                                     std::function<void(CSeaBattleScreen&)> attack)
    : CSeaBattleDlg(pParent, "港湾攻撃", "bbsky1.bmp", std::move(attack), GBLSSBATTLEANIMATION, GBLSSBATTLEAUTOMESSAGE),
      m_port(LoadPicture("BBLand9.bmp")),
      m_targets(targets),
      m_ships(targets) {}

void CHarbourAttackDlg::Refresh() {
  // Picked afresh from the full m_targets, by state alone, so a ship vanishes at the first refresh
  // after it has sunk.
  m_ships.Keep(m_targets.Select([](const CShip& ship) { return ship.m_nState != kShipSunk; }));
  CSeaBattleDlg::Refresh();
}

void CHarbourAttackDlg::DrawContents(CCanvas& canvas) {
  constexpr int kHorizon = 400;
  canvas.Draw(m_port, {0, kHorizon});
  m_ships.Draw(canvas);
  DrawTarget(canvas);
}
