/*
 * Shows an air combat while it is fought. The constructor gives the base class a function that
 * runs CAirCombat::Fight, and Fight calls back into ShowFire, which turns the tallies of the
 * groups into a film. ShowFrame moves the film and the muzzle flashes on, and DrawContents paints
 * them over the groups, whose counts it reads straight from the combat.
 */
#include "combat/air/air_combat_dialog.h"

#include <algorithm>

#include "combat/air/air_combat_layout.h"
#include "combat/sprites_layout.h"
#include "data/forces/air_total.h"
#include "data/world/weather.h"
#include "platform/text.h"
#include "ui/settings.h"
#include "ui/symbols.h"

namespace {

// The values also go into "abmsg%d.bmp", so their order and the start at 1 must match both sets of
// pictures.
enum ESky { kClearSky = 1, kCloudySky, kNightSky };  // of "airbtl%d.bmp"

// Night goes before weather: a night raid gets the night sky even under clouds.
ESky GetSky(const CAirCombat& combat, int nWeather) {
  const int nAltitude = GetAttackAltitude(combat.GetUnit(CAirCombat::kRaid).m_nMission);
  return nAltitude == kNightAltitude ? kNightSky : nWeather <= kStrongWind ? kClearSky : kCloudySky;
}

}  // namespace

// The base class is built before m_combat, so its arguments use the parameter. The function holds
// a reference, and the combat must outlive the window.
CAirCombatDlg::CAirCombatDlg(CWnd* pParent, CAirCombat& combat, const std::string& strPlace, int nWeather,
                             bool bAutoMessages)
    : CBattleDlg(pParent, "空戦", Format("airbtl%d.bmp", GetSky(combat, nWeather)),
                 [&combat](CAirCombatScreen& screen) { combat.Fight(screen); }),
      m_combat(combat),
      m_strPlace(FullWidth(strPlace) + "上空"),
      m_nWeather(nWeather) {
  m_stage.m_bAnimates = GBLDOGFIGHTANIMATION;
  m_stage.m_bAutoMessages = bAutoMessages;
  m_strLossPicture = Format("abmsg%d.bmp", GetSky(combat, nWeather));
  for (int nSide = 0; nSide < 2; ++nSide) {
    // Must be taken before the fight, as the gauges compare these counts with what is left.
    m_aFullCounts[nSide] = combat.GetUnit(nSide).GetAircraftCount();
    m_aFlashSheets[nSide] = LoadPicture(kAirMuzzleFlash.file);
    for (int i = 0; i < kSlots; ++i)
      if (const auto& pType = combat.GetUnit(nSide).m_aSlots[i].m_pType) {
        m_aSymbols[nSide][i] = LoadNumbered("airsym%d.bmp", pType->m_nGraphic);
        // The raid flies on the left, so its symbols are turned to face the other way from those
        // of the interceptors.
        if (nSide == CAirCombat::kRaid) m_aSymbols[nSide][i].Mirror();
      }
  }
  m_aFlashSheets[CAirCombat::kRaid].Mirror();
}

bool CAirCombatDlg::ShowsEachCategory() const { return !GBLDOGFIGHTFULLRESULT; }

// ---- the film

void CAirCombatDlg::ShowFire(const CAirCombat& combat) {
  // Losses and lanes run in the same order, side by side and slot by slot: entry 8 of both is slot
  // 2 of the interceptors when a side has 6 slots.
  std::vector<CAirLosses> losses;
  std::vector<CRect> lanes;
  int nMostEngaged = 0;
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i) {
      const CAirCombat::CGroup& group = combat.GetGroup(nSide, i);
      const CPoint at = AirGroupPlace(nSide, i);
      losses.push_back({group.nShotDown, group.nDrivenBack});
      lanes.push_back(CRect::At(at.x, at.y, kAirSymbol.cx, kAirSymbol.cy));
      nMostEngaged = std::max(nMostEngaged, group.nEngaged);
    }
  // Gets the largest number engaged first; only then does Scatter spread the shots of each group
  // over the frames.
  m_film.Begin(losses, lanes, 0, nMostEngaged);
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i)
      m_aFlashes[nSide][i] = {.aFrames = m_film.Scatter(combat.GetGroup(nSide, i).nEngaged)};
  m_stage.Animate(m_film.GetLength(), [this](int nFrame) { ShowFrame(nFrame); });
  m_film.End();
  // Without this a flash cut short by the end of the film would still be painted afterwards.
  m_aFlashes = {};
}

void CAirCombatDlg::ShowFrame(int nFrame) {
  for (auto& flashes : m_aFlashes)
    for (CFlash& flash : flashes) {
      // Running flashes move on before new ones start, so a new flash shows its first picture for
      // a frame, and a group whose flash has just ended can fire again at once. A shot that falls
      // during a flash starts no second one.
      if (flash.nFrame >= 0 && ++flash.nFrame >= kAirMuzzleFlash.frames) flash.nFrame = -1;
      if (flash.aFrames[nFrame] && flash.nFrame < 0) flash.nFrame = 0;
    }
  m_film.Step(nFrame);
}

// ---- painting

void CAirCombatDlg::DrawSide(CCanvas& canvas, int nSide) {
  const CAirForce& unit = m_combat.GetUnit(nSide);
  CAirTotal total;
  total.AddAirForce(unit);
  DrawSign(canvas, AirCombatFlag(nSide), kSideFlags, unit.m_nSide);
  // The order must be that of kAirFigureNames, whose labels are already in the background picture.
  const int aFigures[] = {total.GetFighterCount(),   total.GetBomberCount(), total.GetReconCount(),
                          total.GetTransportCount(), total.GetTotal(),       m_combat.GetSkill(nSide)};
  for (int i = 0; i < kAirFigures; ++i)
    canvas.Text(AirCombatFigure(nSide, i), Format("%d", aFigures[i]), FontGothic14, kWhite, kRight);
  canvas.Gauge(AirCombatGauge(nSide), m_aFullCounts[nSide], unit.GetAircraftCount(), kCyan, kRed);

  for (int i = 0; i < kSlots; ++i) {
    const CAirForce::CSlot& slot = unit.m_aSlots[i];
    const CAirCombat::CGroup& group = m_combat.GetGroup(nSide, i);
    // A group that lost its last aircraft has a count of 0 before the film begins; this keeps it
    // in sight while it falls.
    const bool bFalls = m_film.IsRunning() && group.nShotDown + group.nDrivenBack > 0;
    if (!slot.m_pType || (slot.m_nCount <= 0 && !bFalls)) continue;
    const CRect name = AirGroupName(nSide, i), count = AirGroupCount(nSide, i);
    canvas.DrawKeyed(m_aSymbols[nSide][i], m_aSymbols[nSide][i].GetRect(), AirGroupPlace(nSide, i));
    canvas.Fill({name.left, name.top, count.right, count.bottom}, kBlack);
    canvas.Text(name, " " + slot.m_pType->m_strName);
    canvas.Text(count, Format("%d ", slot.m_nCount), FontGothic14, kWhite, kRight);
    // Groups that never fire show no number. The others count from 1, like the message in Fight.
    if (group.nCategory == CAirCombat::kNeverFires) continue;
    canvas.Fill(AirGroupCategory(nSide, i), kBlack);
    canvas.Text(AirGroupCategory(nSide, i), Format("%d", group.nCategory + 1), FontGothic14Bold, kYellow, kCenter);
  }
}

void CAirCombatDlg::DrawFlash(CCanvas& canvas, int nSide, int nSlot) {
  const int nFrame = m_aFlashes[nSide][nSlot].nFrame;
  if (nFrame < 0) return;
  // In the mirrored sheet the masks stand on the left.
  const bool bRaid = nSide == CAirCombat::kRaid;
  const CPoint at = AirGroupPlace(nSide, nSlot);
  const CRect picture = kAirMuzzleFlash.Picture(nFrame), mask = kAirMuzzleFlash.Mask(nFrame);
  // The flash sits at the nose and overlaps the symbol by 10 pixels: for a raid group at x 20 it
  // starts at 20 + 203 - 10 = 213. Picture and mask change places for the raid because its sheet
  // is mirrored.
  canvas.DrawMasked(m_aFlashSheets[nSide], bRaid ? mask : picture, (bRaid ? picture : mask).TopLeft(),
                    {bRaid ? at.x + kAirSymbol.cx - 10 : at.x - kAirMuzzleFlash.cell.cx + 10, at.y + 10});
}

void CAirCombatDlg::DrawContents(CCanvas& canvas) {
  canvas.Text(kAirCombatPlace, m_strPlace, FontGothic16Bold);
  canvas.Text(kAirCombatAltitude, m_combat.IsHigh() ? "高高度" : "低高度", FontGothic14, kWhite, kCenter);
  canvas.Text(kAirCombatWeather, WeatherNames[m_nWeather], FontGothic14, kWhite, kCenter);
  for (int nSide = 0; nSide < 2; ++nSide) DrawSide(canvas, nSide);
  // A loop of its own, after both sides are drawn, so that no symbol covers a flash; the film
  // comes on top of both.
  for (int nSide = 0; nSide < 2; ++nSide)
    for (int i = 0; i < kSlots; ++i) DrawFlash(canvas, nSide, i);
  m_film.Draw(canvas);
}
