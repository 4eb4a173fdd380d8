/*
 * Shows a raid on a base in a window and passes the player's decisions back to it. The raid runs
 * inside the dialog and calls it as its screen, while the drawing code reads the state of the raid
 * again each time. The present target decides what is seen below the sky: its own picture, the
 * ships, or the strip with what is known of the base. Where there is no window, questions are
 * answered without asking.
 */
#include "combat/air/base_raid_dialog.h"

#include <algorithm>

#include "combat/air/air_raid_layout.h"
#include "combat/air/strike_choice_dialog.h"
#include "combat/base_panel_view.h"
#include "data/world/base.h"
#include "platform/sound.h"
#include "platform/text.h"
#include "ui/settings.h"

namespace {

// Of pictures that show a small, a middling or a large one.
int PickBySize(int n, int nSmall, int nMiddling) { return n <= nSmall ? 2 : n <= nMiddling ? 1 : 0; }

}  // namespace

CBaseAirRaidDlg::CBaseAirRaidDlg(CWnd* pParent, CBaseRaid& raid)
    : CSeaBattleDlg(
          pParent, "根拠地爆撃", CRaidScene::GetSkyPicture(raid),
          [&raid](CBaseRaidScreen& screen) { raid.Fight(screen); }, GBLBASEBOMBINGANIMATION, GBLBASEBOMBINGAUTOMESSAGE),
      m_raid(raid),
      m_scene(raid),
      m_ships(raid.GetShipsInPort()),
      m_strip(LoadPicture("BBParts1.bmp")),
      m_explosion(LoadPicture(kBombExplosion.file)) {
  m_strLossPicture = CRaidScene::GetLossPicture(raid);
}

// ---- what is seen of the base

std::string CBaseAirRaidDlg::GetGroundPicture() const {
  const CBase& base = m_raid.GetBase();
  const bool bNight = CRaidScene::GetSky(m_raid) == CRaidScene::kNightSky;
  // A base off the map, or one with a neighbour, is drawn as mainland, the others as islands.
  const bool bMainland = base.m_bOffMap || base.m_pAdjacentBase[0], bPort = base.m_nPortSize != kNoPort;
  // The number of the file is a sum: a mainland port is 3, by night 7; ships off an island are 10,
  // by night 12.
  const int n = m_raid.GetTarget() == kShipTarget ? (bMainland ? 9 : 10) + (bNight ? 2 : 0)
                                                  : (bPort                                       ? (bMainland ? 3 : 4)
                                                     : bMainland && base.m_nTerrain == kFlatLand ? 1
                                                                                                 : 2) +
                                                        (bNight ? 4 : 0);
  return Format("BBLand%d%s.bmp", n, CRaidScene::GetGroundLight(m_raid));
}

std::string CBaseAirRaidDlg::GetTargetPicture() const {
  const CBase& base = m_raid.GetBase();
  const int nAtNight = CRaidScene::GetSky(m_raid) == CRaidScene::kNightSky ? 3 : 0;
  int n = 0;
  switch (m_raid.GetTarget()) {
    case kFactoryTarget:
      // Each target has six pictures, three by day and three by night, the largest first. A
      // production power of 250 is middling, which gives 3, by night 6.
      n = 2 + PickBySize(base.m_nProductionPower, 100, 300) + nAtNight;
      break;
    case kAirfieldTarget:
      n = 8 + PickBySize(base.m_nAirfieldCapacity, 100, 200) + nAtNight;
      break;
    case kStockTarget:
      n = 14 + PickBySize(base.m_StockNotMoved.GetTotal() + base.m_StockMoved.GetTotal(), 10000, 30000) + nAtNight;
      break;
    case kTroopTarget:
    case kTrenchTarget:
      n = 20 +
          std::min(PickBySize(base.m_nEntrenchment, 1000, 3000), PickBySize(base.m_LandList.GetTotal(), 300, 1000)) +
          nAtNight;
      break;
    default:
      return {};
  }
  return Format("BBParts%d%s.bmp", n, CRaidScene::GetGroundLight(m_raid));
}

void CBaseAirRaidDlg::Refresh() {
  // The ships shown are matched with those still in port before the redraw.
  m_ships.Keep(m_raid.GetShipsInPort());
  CSeaBattleDlg::Refresh();
}

void CBaseAirRaidDlg::DrawContents(CCanvas& canvas) {
  const auto load = [](CPicture& picture, std::string& strLoaded, const std::string& strFile) {
    // The exchange notes the new name and yields the old one, so a file is loaded only when the
    // name changes. An empty name drops the picture.
    if (strFile != std::exchange(strLoaded, strFile)) picture = strFile.empty() ? CPicture() : LoadPicture(strFile);
  };
  load(m_ground, m_strGround, GetGroundPicture());
  load(m_target, m_strTarget, GetTargetPicture());
  canvas.Draw(m_ground, {0, kRaidHorizon});
  if (!m_target.IsEmpty()) canvas.DrawKeyed(m_target, m_target.GetRect(), kRaidTargetPlace);
  if (m_raid.GetTarget() == kShipTarget) m_ships.Draw(canvas);
  // Painted from back to front: the strip fills the ground between attacks, and bombs and flak
  // come last so that nothing covers them.
  if (m_raid.GetTarget() == kNoBaseTarget) {
    canvas.Draw(m_strip, kRaidBase);
    DrawBaseStrip(canvas, kRaidBase, m_raid.GetBase(), m_raid.GetShipsInPort());
  }
  m_scene.DrawSky(canvas, m_raid.GetBase().GetName());
  DrawTarget(canvas);
  DrawBombs(canvas);
  m_scene.DrawFlak(canvas);
}

// ---- what happens there

bool CBaseAirRaidDlg::ChooseAttack(const CBaseRaid& raid, CBaseStrikeChoice& choice) {
  // True with the choice untouched leaves everything to the rules, whereas closing the dialog
  // without an OK gives false and ends the attacks.
  if (!IsWindow()) return true;
  const CDimmed dimmed(*this);
  CRaidTargetDlg dialog(this, raid, m_nLastTarget);
  if (dialog.DoModal() != kOk) return false;
  choice = dialog.m_choice;
  m_nLastTarget = choice.nBaseTarget;
  return true;
}

void CBaseAirRaidDlg::ShowFlak(EFlak guns, const std::vector<CAirLosses>& losses) {
  m_scene.ShowFlak(m_stage, guns, losses);
}

void CBaseAirRaidDlg::ShowBombs(int nHits) {
  constexpr int kFrames = 40, kLastFall = 37, kSound = 2, kAtOnce = 3;
  if (nHits == 0) return;
  // A bomb is added at a frame divisible by 3, before frame 37 and while fewer than three
  // explosions are running. The number of hits doesn't matter beyond being above 0. Explosions
  // move on one picture per frame and are dropped after their last, before room for a new one is
  // judged.
  m_stage.Animate(kFrames, [&](int nFrame) {
    for (auto& [nPicture, at] : m_aBombs) ++nPicture;
    std::erase_if(m_aBombs, [](auto& bomb) { return bomb.first >= kBombExplosion.frames; });
    if (nFrame >= kLastFall || m_aBombs.size() >= kAtOnce || nFrame % 3 != 0) return;
    m_aBombs.push_back(
        {0, {kRaidBombs.left + m_chance(kRaidBombs.Width()), kRaidBombs.top + m_chance(kRaidBombs.Height())}});
    PlayWave(kSound);
  });
  m_aBombs.clear();
}

// The point of a bomb is the middle of its explosion, hence the shift by half a cell.
void CBaseAirRaidDlg::DrawBombs(CCanvas& canvas) const {
  for (const auto& [nPicture, at] : m_aBombs)
    canvas.DrawMasked(m_explosion, kBombExplosion.Picture(nPicture), kBombExplosion.Mask(nPicture).TopLeft(),
                      {at.x - kBombExplosion.cell.cx / 2, at.y - kBombExplosion.cell.cy / 2});
}

void CBaseAirRaidDlg::ShowStrafing() {
  constexpr int kSound = 10;
  if (m_stage.m_bAnimates) PlayWave(kSound);
}

bool CBaseAirRaidDlg::HoldsHalfBack() { return IsWindow() && AskHalfStrength(); }
