/*
 * Plays the hits on one ship, then lets the player read the result. Show runs the whole course in
 * nested message loops: a timer tick reaches OnStep, which calls the current frame method, and
 * ShowNextHit resolves a hit on the real ship as it marks it. So the film drives the outcome, and
 * Finish settles whatever the film left over. A null m_pFrame ends a film, a cleared m_bReadable
 * ends the reading, and a destroyed window ends both.
 */
#include "combat/naval/hit_display_window.h"

#include <algorithm>

#include "combat/naval/hit_display_layout.h"
#include "combat/sprites_layout.h"
#include "data/forces/ship.h"
#include "data/world/weather.h"
#include "platform/desktop.h"
#include "platform/sound.h"
#include "platform/text.h"
#include "platform/trace.h"
#include "ui/settings.h"

namespace {

constexpr int kAutoCloseMs = 500;
constexpr int kHitSound = 4, kSinkSound = 3;
constexpr CSpot kSpots[] = {{kOk, kHitClose}};
// Mark keeps kUnseenHit out, so only looks that have a film are used as an index here and in
// m_aFilms.
constexpr CSpriteSheet kFilms[] = {kShellHit, kTorpedoHit, kDudTorpedo, kDepthChargeHit};  // as in EHitLook
// One count times all four films, so no sheet may have fewer frames than this.
constexpr int kFrames = kShellHit.frames;

// Behind the picture of a clear sky stand those of a cloudy or foggy one, of rain and of snow.
int ByWeather(EShipBackground clear, int nWeather) {
  // Steps along the enum from the clear picture: code 5 over kCoast gives kCoast + 3, which is
  // kCoastInSnow. A negative entry falls back to the storm. nWeather must lie within 0 to 9.
  constexpr int kSteps[] = {0, 0, 1, 2, -1, 3, -1, 1, -1, -1};
  return kSteps[nWeather] < 0 ? int{kSeaInStorm} : clear + kSteps[nWeather];
}
int ByClouds(EShipBackground clear, int nWeather) {
  return nWeather <= kStrongWind ? int{clear} : nWeather == kCloudy ? clear + 1 : int{kSeaInStorm};
}

int ChooseBackground(const CHitScene& scene, const CShipHits& hits) {
  // Sinking outranks place, weather and hour. During the film of the hits it doesn't show yet, as
  // Finish sets the ship's state.
  if (hits.HasSunk()) return scene.bSubmerged ? kSunkBelowWater : kSunkAtSurface;
  switch (scene.place) {
    case CHitScene::kRaidOnPort:
      return scene.bDay ? ByClouds(kHarbour, scene.nWeather) : int{kHarbourByNight};
    case CHitScene::kRaidOnFleet:
      return scene.bDay ? ByClouds(kRaidedSea, scene.nWeather) : int{kRaidedSeaByNight};
    case CHitScene::kSubmarineBattle:
      return scene.bSubmerged ? int{kBelowWater} : ByWeather(kOpenSea, scene.nWeather);
    case CHitScene::kOffCoast:
    case CHitScene::kInHarbour:
    case CHitScene::kInDistantHarbour:
      return hits.IsAground() ? int{kSandbank} : ByWeather(kCoast, scene.nWeather);
    default:
      return scene.bDay ? ByWeather(kOpenSea, scene.nWeather) : int{kOpenSeaByNight};
  }
}

}  // namespace

CHitDisplayWnd::CHitDisplayWnd() : CPictureWindow("hitdisp1.bmp", kSpots), m_timer(*this) {
  for (size_t i = 0; i < m_aFilms.size(); ++i) m_aFilms[i] = LoadPicture(kFilms[i].file);
}

void CHitDisplayWnd::Show(CWnd& owner, CShipHits& hits, const CHitScene& scene, bool bAutoClose) {
  if (!owner.IsWindow()) return;
  constexpr int kHitMs = 180, kSinkMs = 100;
  m_pHits = &hits;
  m_scene = scene;
  m_aMarks = {};
  m_nLastFrames = m_aMarks.size();
  m_nExplosions = 0;
  m_bReadable = false;
  CRect rect = CRect::At(0, 0, kHitDisplaySize.cx, kHitDisplaySize.cy);
  CenterRectOver(owner.GetClientRect(), rect);
  LoadShip();
  LoadScene();
  CreateChild(owner, kNoId, rect);

  PlayFilm(CheckFlags[CF_SHIP_DAMAGE_CHECK] ? 4000 : kHitMs, &CHitDisplayWnd::ShowNextHit);
  // Comes before HasSunk is asked, since it is Finish that marks the ship as sunk. It also
  // resolves the hits if the animation is off or the window went away.
  hits.Finish();
  LoadScene();
  if (hits.HasSunk() && GBLSHIPDAMAGEANIMATION) PlayWave(kSinkSound);
  if (hits.HasSunk()) PlayFilm(kSinkMs, &CHitDisplayWnd::ShowNextExplosion);
  if (IsWindow()) {
    m_bReadable = true;
    Invalidate();
    if (bAutoClose) {
      UpdateWindow();
      Desktop().WaitFor(kAutoCloseMs);
    } else {
      PutCursorOn(kOk);
      LightAtCursor();
      Desktop().RunUntil([this] { return !m_bReadable || !IsWindow(); });
    }
  }
  DestroyWindow();
}

void CHitDisplayWnd::LoadShip() {
  const CClass& shipClass = *m_pHits->GetShip().m_pClass;
  const bool bSurfaced = shipClass.GetShipCategory() == kCategorySubmarine && !m_scene.bSubmerged;
  m_ship = LoadPicture(Format(bSurfaced ? "cls%dA.bmp" : "cls%d.bmp", shipClass.m_nGraphic));
}

void CHitDisplayWnd::LoadScene() {
  const int nGround = ChooseBackground(m_scene, *m_pHits);
  // Loads only when the number changes. Number and picture both survive from one Show to the next.
  if (std::exchange(m_nGround, nGround) != nGround) m_ground = LoadPicture(Format("shipback%d.bmp", nGround));
}

// ---- the films

void CHitDisplayWnd::PlayFilm(int nMs, bool (CHitDisplayWnd::*pFrame)()) {
  if (!GBLSHIPDAMAGEANIMATION || !IsWindow()) return;
  m_pFrame = pFrame;
  m_timer.Start(nMs);
  Desktop().RunUntil([this] { return !m_pFrame || !IsWindow(); });
  m_timer.Stop();
  m_pFrame = nullptr;
}

void CHitDisplayWnd::OnStep(CStep& step) {
  if (step.nCode != kTickStep || step.nValue != m_timer.GetId()) return CPictureWnd::OnStep(step);
  if (m_pFrame && !(this->*m_pFrame)()) m_pFrame = nullptr;
  Invalidate();
  m_timer.Acknowledge();
}

bool CHitDisplayWnd::ShowNextHit() {
  AgeMarks();
  // When no hit is left, m_nLastFrames grants three more ticks and the fourth ends the film, so
  // the last marks can play on.
  if (!m_pHits->ResolveNext()) return m_nLastFrames-- > 0;
  LoadScene();
  PlayWave(kHitSound);
  Mark(m_pHits->GetLook());
  return true;
}

bool CHitDisplayWnd::ShowNextExplosion() {
  constexpr int kExplosions = 10;
  AgeMarks();
  if (m_nExplosions++ < kExplosions) Mark(kBurst);
  // A burst begun on tick 10 is back at age 0 on tick 10 + kFrames, the very tick on which this
  // ends the film.
  return m_nExplosions < kExplosions + kFrames;
}

void CHitDisplayWnd::AgeMarks() {
  // Ages 1 to kFrames show pictures 0 to kFrames - 1. The step after that wraps to 0 and frees the
  // slot.
  for (CMark& mark : m_aMarks)
    if (mark.nAge > 0) mark.nAge = (mark.nAge + 1) % (kFrames + 1);
}

void CHitDisplayWnd::Mark(EHitLook look) {
  const auto it = std::find_if(m_aMarks.begin(), m_aMarks.end(), [](const CMark& mark) { return mark.nAge == 0; });
  // With all three slots busy the hit gets no mark but still counts. An empty ship picture has to
  // stop here, as FindPlace needs its size and pixels.
  if (it != m_aMarks.end() && look != kUnseenHit && !m_ship.IsEmpty()) *it = {1, look, FindPlace(look)};
}

// Somewhere on the ship. A torpedo's column stands at the waterline, which the picture marks with black pixels; a bomb
// strikes what lies highest above it.
CPoint CHitDisplayWnd::FindPlace(EHitLook look) {
  constexpr int kWaterline = 145, kTries = 500;
  const CSize size = m_ship.GetSize();
  const bool bRaid = m_scene.place == CHitScene::kRaidOnPort || m_scene.place == CHitScene::kRaidOnFleet;
  const bool bBomb = look == kBurst && bRaid && !m_pHits->IsOver();
  const bool bAtWater = look == kWaterColumn || look == kWeakColumn || bBomb;
  // Bounded, because a picture may have no fitting pixel. The mark then goes amidships at the
  // waterline.
  for (int i = 0; i < kTries; ++i) {
    CPoint at{m_chance(size.cx - 2) + 1, bAtWater ? m_chance(3) + kWaterline : m_chance(size.cy - 2) + 1};
    const CColor pixel = m_ship.GetPixel(at);
    if (bAtWater ? pixel != kBlack : pixel == kKeyColor) continue;
    if (bBomb)
      for (at.y = 1; m_ship.GetPixel(at) == kKeyColor;) ++at.y;
    return at;
  }
  return {size.cx / 2, kWaterline};
}

// ---- the window

bool CHitDisplayWnd::IsSpotEnabled(int) const { return m_bReadable; }
void CHitDisplayWnd::OnSpot(int) { m_bReadable = false; }

bool CHitDisplayWnd::TakeKey(const CKeyPress& key) {
  const bool bCloses = key.nKey == kKeySpace || key.nKey == kKeyEnter || key.nKey == kKeyEscape;
  // A key that isn't taken goes on to the owner's own handling, and keys pressed during the film
  // can't close the window unread.
  if (!IsWindow() || !m_bReadable || !bCloses) return false;
  m_bReadable = false;
  return true;
}

void CHitDisplayWnd::DrawContents(CCanvas& canvas) {
  const CShip& ship = m_pHits->GetShip();
  const CClass& shipClass = *ship.m_pClass;
  const CPicture& parts = GetBackground();
  canvas.Text(kHitTitle, FullWidth(ship.GetName() + "(" + shipClass.m_strName + ")"), FontGothic16Bold, kYellow);
  canvas.Draw(m_ground, kHitShip.TopLeft());
  // A sunk ship stays visible while the timer has an id, that is during the explosions, and is
  // gone from the final picture.
  if (!m_pHits->HasSunk() || m_timer.GetId()) canvas.DrawKeyed(m_ship, m_ship.GetRect(), kHitShip.TopLeft());

  const auto drawBar = [&](const CRect& place, int nValue, int nFull) {
    // A bar 551 wide with 30 of 40 points left is lit for 551 * 30 / 40 = 413 pixels.
    const int nLit = nFull > 0 ? place.Width() * nValue / nFull : 0;
    canvas.Draw(parts, CRect::At(kHitBarEmpty.x, kHitBarEmpty.y, place.Width(), place.Height()), place.TopLeft());
    canvas.Draw(parts, CRect::At(kHitBarFull.x, kHitBarFull.y, nLit, place.Height()), place.TopLeft());
  };
  drawBar(kHitUpper, ship.m_nUpper, shipClass.m_nUpper);
  drawBar(kHitLower, ship.m_nLower, shipClass.GetMaxLowerStructure());

  CCanvas area = canvas.GetPart(kHitShip);
  for (const CMark& mark : m_aMarks) {
    if (mark.nAge == 0) continue;
    const CSpriteSheet& film = kFilms[mark.look];
    // A water column stands with its foot on the marked point, while a burst is centred on it.
    const bool bColumn = mark.look == kWaterColumn || mark.look == kWeakColumn;
    area.DrawMasked(m_aFilms[mark.look], film.Picture(mark.nAge - 1), film.Mask(mark.nAge - 1).TopLeft(),
                    {mark.at.x - film.cell.cx / 2, mark.at.y - film.cell.cy / (bColumn ? 1 : 2)});
  }
  canvas.TextLines(kHitText, m_pHits->GetText());
  if (m_bReadable) canvas.Draw(parts, kHitClose.Face(kHitCloseFace), kHitClose.place.TopLeft());
}
