/*
 * Shows a raiding unit in the sky of a raid window, with its groups, counts and altitude, and
 * plays the guns' fire at it. The pictures are loaded once in the constructor, while the painting
 * reads the raid anew each time, so losses taken in between show at the next painting. ShowFlak
 * changes the film and the flashes frame by frame, and DrawFlak paints whatever state they have at
 * that moment.
 */
#include "combat/air/raid_scene_view.h"

#include <algorithm>

#include "combat/air/air_raid_layout.h"
#include "combat/sprites_layout.h"
#include "data/forces/air_total.h"
#include "data/world/weather.h"
#include "platform/text.h"
#include "ui/battle_pane.h"
#include "ui/symbols.h"

// Night goes before weather: a mission at kNightAltitude has a night sky even in a storm. The
// values serve as picture numbers, so the order of ESky must match the bbsky and bbmsg files.
CRaidScene::ESky CRaidScene::GetSky(const CAirRaid& raid) {
  const int nWeather = raid.GetWeather();
  return GetAttackAltitude(raid.GetUnit().m_nMission) == kNightAltitude ? kNightSky
         : nWeather <= kStrongWind                                      ? kClearSky
         : nWeather == kCloudy                                          ? kCloudySky
                                                                        : kStormySky;
}

std::string CRaidScene::GetSkyPicture(const CAirRaid& raid) { return Format("bbsky%d.bmp", int{GetSky(raid)}); }

// Four pictures for each side: a night sky gives bbmsg3.bmp for Japan and bbmsg7.bmp otherwise.
std::string CRaidScene::GetLossPicture(const CAirRaid& raid) {
  return Format("bbmsg%d.bmp", GetSky(raid) + (raid.GetUnit().m_nSide == kSideJapan ? 0 : 4));
}

// The strength is taken here, before ShowFlak can run, and stays the full length of the gauge in
// DrawSky. The raid is kept by reference and must outlive the scene.
CRaidScene::CRaidScene(const CAirRaid& raid)
    : m_raid(raid),
      m_nFullCount(raid.GetUnit().GetAircraftCount()),
      m_parts(LoadPicture("abparts1.bmp")),
      m_flash(LoadPicture(kAntiAircraftFlash.file)) {
  for (int i = 0; i < CAirForce::kSlots; ++i)
    if (const auto& pType = raid.GetUnit().m_aSlots[i].m_pType) {
      m_aSymbols[i] = LoadNumbered("airsym%d.bmp", pType->m_nGraphic);
      m_aSymbols[i].Mirror();
    }
}

void CRaidScene::ShowFlak(CBattlePane& stage, EFlak guns, const std::vector<CAirLosses>& losses) {
  constexpr int kBurstSound = 1;
  if (std::ranges::none_of(losses, [](auto& n) { return n.nShotDown + n.nDrivenBack > 0; })) return;
  std::vector<CRect> lanes;
  // One lane per slot, where DrawSky puts that slot's symbol; empty slots get one too, so that
  // lane and slot numbers agree.
  for (int i = 0; i < CAirForce::kSlots; ++i) lanes.push_back(RaidGroup(i));
  m_film.Begin(losses, lanes, kBurstSound);
  // Set only while the film runs, since DrawFlak paints the muzzle flashes by it.
  m_bLargeGuns = guns == kLargeGuns;
  stage.Animate(m_film.GetLength(), [this](int nFrame) {
    m_film.Step(nFrame);
    for (int& n : m_aFlashes) n = m_chance(kRaidGuns);
  });
  m_film.End();
  m_bLargeGuns = false;
}

void CRaidScene::DrawSky(CCanvas& canvas, const std::string& strPlace) const {
  const CAirForce& unit = m_raid.GetUnit();
  canvas.Draw(m_parts, kRaidUnitPicture, kRaidUnit.TopLeft());
  canvas.Draw(m_parts, kRaidPlacePicture, kRaidPlace.TopLeft());
  DrawSign(canvas, kRaidUnitFlag, kSideFlags, unit.m_nSide);
  CAirTotal total;
  total.AddAirForce(unit);
  const int aCounts[] = {total.GetFighterCount(), total.GetBomberCount(), total.GetReconCount(),
                         total.GetTransportCount()};
  for (int i = 0; i < 4; ++i) canvas.Text(RaidRoleCount(i), Format("%d", aCounts[i]), FontGothic14, kWhite, kRight);
  canvas.Gauge(kRaidStrength, m_nFullCount, unit.GetAircraftCount(), kCyan, kRed);
  canvas.Text(kRaidPlaceName, FullWidth(strPlace) + "上空", FontGothic16Bold, kWhite, kCenter);
  canvas.Text(kRaidAltitude, GetAttackAltitude(unit.m_nMission) == kHighAltitude ? "高高度" : "低高度", FontGothic14,
              kWhite, kCenter);
  canvas.Text(kRaidWeather, WeatherNames[m_raid.GetWeather()], FontGothic14, kWhite, kCenter);

  for (int i = 0; i < CAirForce::kSlots; ++i) {
    const CAirForce::CSlot& group = unit.m_aSlots[i];
    // Parked aircraft count too: a group with 0 in its slot and 3 parked still gets its plate.
    const int nCount = group.m_nCount + unit.m_aParked[i];
    if (!group.m_pType || nCount <= 0) continue;
    const CRect plate = RaidGroupPlate(i);
    canvas.Draw(m_parts, kRaidPlatePicture, plate.TopLeft());
    canvas.Text({plate.left + 6, plate.top, plate.right - 50, plate.bottom}, group.m_pType->m_strName);
    canvas.Text({plate.right - 50, plate.top, plate.right - 6, plate.bottom}, Format("%d機", nCount), FontGothic14,
                kWhite, kRight);
    canvas.DrawKeyed(m_aSymbols[i], m_aSymbols[i].GetRect(), RaidGroup(i).TopLeft());
  }
}

void CRaidScene::DrawFlak(CCanvas& canvas) const {
  if (m_bLargeGuns)
    for (const int n : m_aFlashes)
      canvas.DrawMasked(m_flash, kAntiAircraftFlash.Picture(0), kAntiAircraftFlash.Mask(0).TopLeft(), RaidGun(n));
  m_film.Draw(canvas);
}
