/*
 * Shows an air strike on a fleet while it is fought. The constructor hands the base window a
 * function that runs the raid against a screen, and the overrides here answer what the raid asks
 * through it: the next attack, half strength, flak. Refresh keeps the drawn line in step with the
 * raid's ships, which DrawContents and GetShipPlace rely on. Without an open window the questions
 * get fixed answers.
 */
#include "combat/air/fleet_raid_dialog.h"

#include <algorithm>

#include "combat/air/air_raid_layout.h"
#include "combat/air/strike_choice_dialog.h"
#include "data/forces/force.h"
#include "platform/text.h"
#include "ui/settings.h"

namespace {
// The digit in the name of the sea picture: a night sky gives "BBSea2", followed by the suffix for
// the ground light.
int GetSea(CRaidScene::ESky sky) { return sky == CRaidScene::kNightSky ? 2 : sky == CRaidScene::kStormySky ? 0 : 1; }
}  // namespace

CFleetBombingDlg::CFleetBombingDlg(CWnd* pParent, CFleetRaid& raid)
    : CSeaBattleDlg(
          pParent, "艦隊爆撃", CRaidScene::GetSkyPicture(raid),
          [&raid](CFleetRaidScreen& screen) { raid.Fight(screen); }, GBLBASEBOMBINGANIMATION,
          GBLFORCEBOMBINGAUTOMESSAGE),
      m_raid(raid),
      m_scene(raid),
      m_sea(LoadPicture(Format("BBSea%d%s.bmp", GetSea(CRaidScene::GetSky(raid)), CRaidScene::GetGroundLight(raid)))),
      m_seen(raid.GetShips()),
      m_line(raid.GetShips(), kBelowRaidLine) {
  m_ships.Load(false);
  m_strLossPicture = CRaidScene::GetLossPicture(raid);
}

// A ship that has left the line, as after Refresh, gets an empty rectangle.
CRect CFleetBombingDlg::GetShipPlace(const CShip& ship) const {
  const int i = m_line.FindPlace(ship);
  return i < 0 ? CRect() : BattlePlace(kBelowRaidLine, i);
}

bool CFleetBombingDlg::ChooseAttack(const CFleetRaid& raid, CFleetStrikeChoice& choice) {
  // The choice stays as it came; false is kept for a player who ends the strike in the dialog.
  if (!IsWindow()) return true;
  const CDimmed dimmed(*this);
  CFleetTargetChoiceDlg dialog(this, raid);
  if (dialog.DoModal() != kOk) return false;
  choice = dialog.m_choice;
  return true;
}

// So few machine guns hit that those who turn away from them make the picture.
void CFleetBombingDlg::ShowFlak(EFlak guns, const std::vector<CAirLosses>& losses) {
  constexpr int kFew = 5;
  std::vector<CAirLosses> seen = losses;
  // Works on the copy, so the raid's figures stay as they are: 1 shot down and 2 driven back are
  // shown with 5 driven back, 0 and 0 stay.
  if (guns == kMachineGuns)
    for (CAirLosses& n : seen)
      if (n.nShotDown + n.nDrivenBack > 0 && std::max(n.nShotDown, n.nDrivenBack) < kFew) n.nDrivenBack = kFew;
  m_scene.ShowFlak(m_stage, guns, seen);
}

void CFleetBombingDlg::Refresh() {
  // Walks over a copy, because the loop removes ships from m_seen itself.
  for (const CShip* p : CShipArray(m_seen)) {
    if (m_raid.GetShips().Contains(p)) continue;
    m_line.Remove(*p);
    m_seen.Remove(p);
  }
  CSeaBattleDlg::Refresh();
}

void CFleetBombingDlg::DrawContents(CCanvas& canvas) {
  // Later drawings cover earlier ones: the sea lies lowest, the flak on top.
  canvas.Draw(m_sea, {0, kRaidHorizon});
  m_scene.DrawSky(canvas, m_raid.GetFleet().GetName());
  m_ships.Draw(canvas, m_line);
  DrawTarget(canvas);
  m_scene.DrawFlak(canvas);
}

bool CFleetBombingDlg::HoldsHalfBack() { return IsWindow() && AskHalfStrength(); }
