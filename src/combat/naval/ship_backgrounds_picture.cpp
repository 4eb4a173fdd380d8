// What lies behind a ship that is hit or shown on her sheet, by EShipBackground. Her waterline stands at row 146.
#include "combat/naval/hit_display_layout.h"
#include "painter/country.h"
#include "painter/data_files.h"
#include "platform/text.h"

namespace {

// This leaves the sea 54 of the 158 rows, 104 to 157.
constexpr int kHorizon = 104;
const CRect kArea{0, 0, 640, 158};

void PaintCoast(CCanvas& canvas, const CScene& scene, bool harbour) {
  CLandscape coast = Coast(1500, 170, 4);
  if (harbour) AddHarbour(coast, 900, scene.stars > 0);
  PaintLandscape(canvas, kArea, {.horizon = kHorizon, .height = 18}, coast, scene);
}

void AirAttack(CCanvas& canvas, const CScene& scene) {
  for (int i = 0; i < 11; ++i) {
    // The remainder scatters the heights, but the same way each time: i = 2 gives 74 % 58 = 16, so
    // that burst stands at (144, 32).
    const double x = 30 + i * 57, y = 16 + i * 37 % 58;
    canvas.Glow({x, y}, 13, CColor(0.13, 0.12, 0.12, 0.9));
    canvas.Glow({x + 6, y - 3}, 9, CColor(0.2, 0.19, 0.18, 0.8));
    // Bursts 1, 5 and 9 still glow, painted over their own smoke.
    if (i % 4 == 1) canvas.Glow({x, y}, 8, CColor(1, 0.7, 0.3));
  }
  for (int i = 0; i < 5; ++i)
    PlaceAircraft(canvas, {90.0 + i * 118, 30.0 + i * 23 % 34}, 26, Attacker(10), i % 2 ? 2 : 0, scene, 0.35,
                  i % 2 != 0, i % 2 ? 18 : -18);
  for (double x : {58.0, 571.0}) PaintSplash(canvas, {x, 136}, 62, static_cast<unsigned>(x));
}

// The smoke of burning oil hides what lies behind it: sky, coast and hour.
void PaintShipSunk(CCanvas& canvas) {
  PaintSkyAndSea(canvas, kArea, kHorizon,
                 {.zenith = CColor(0x211F20),
                  .horizon = CColor(0x4A3A30),
                  .sun = CColor(0x8A5A38),
                  .sunSize = 0,
                  .clouds = 0.9,
                  .cloudLight = CColor(0x4A4340),
                  .cloudDark = CColor(0x161516),
                  .water = CColor(0x161A1E),
                  .haze = 0.6},
                 kSunkAtSurface);
  // The ellipses lie over one another, so the dark patch is thin at the rim and dense in the
  // middle: one layer covers 0.26, all four 1 - 0.74 * 0.74 * 0.74 * 0.74, about 0.70.
  for (const double reach : {1.0, 0.9, 0.78, 0.6})
    canvas.Ellipse({320, 147}, 150 * reach, 7 * reach, CColor(0.03, 0.04, 0.05, 0.26));
  for (int i = 0; i < 3; ++i) {  // no longer than a destroyer
    const double x = 262 + i * 56, size = 0.9 + 0.7 * Noise(i * 1.7, 2, 1, 3);
    PaintSmoke(canvas, {x, 128}, -150, 92, CColor(0.08, 0.08, 0.09, 0.8), i);
    PaintFlames(canvas, {x, 148.0 - i % 2 * 4}, 44 * size, 30 * size, i);
  }
}

void PaintSunkBelowWater(CCanvas& canvas) {
  PaintUnderwater(canvas, kArea, false, kSunkBelowWater);
  for (int i = 0; i < 60; ++i)  // air rises
    canvas.Disc({40 + Noise(i * 2.1, 1, 1, 7) * 560, 150 - Noise(i * 1.3, 4, 1, 8) * 140}, 1 + 3 * Noise(i, 6, 1, 9),
                CColor(0.75, 0.92, 1, 0.4));
}

void PaintSandbank(CCanvas& canvas) {
  canvas.Shade({0, 128, 640, 158}, [](int x, int y) {
    const double edge = 134 + 12 * Noise(x / 70.0, 1, 3, 5);
    // Foam above the edge fades out within 4 rows: one row away its opacity is 0.75 * 0.7 = 0.525,
    // and from four rows on it is 0, so the sea shows through.
    if (y < edge) return CColor(0.9, 0.96, 0.97, std::max(0.0, 1 - (edge - y) / 4) * 0.7);
    return CColor(0xCDB98A) * (0.75 + 0.4 * Noise(x / 6.0, y / 3.0, 3, 6));
  });
}

// Backgrounds that aren't named here get clear daylight, the sandbank among them. Rain and snow
// share one scene; Paint tells them apart by what it lays over it.
CScene GetScene(int background) {
  switch (background) {
    case kOpenSeaByNight:
    case kRaidedSeaByNight:
    case kHarbourByNight:
      return Night();
    case kOpenSeaCloudy:
    case kCoastCloudy:
    case kHarbourCloudy:
    case kRaidedSeaCloudy:
      return CloudyDay();
    case kOpenSeaInRain:
    case kOpenSeaInSnow:
    case kCoastInRain:
    case kCoastInSnow: {
      CScene scene = Storm();
      scene.swell = 1.3;
      return scene;
    }
    case kSeaInStorm:
      return Storm();
    default:
      return ClearDay();
  }
}

void Paint(CCanvas& canvas, int background) {
  // This one and the next two paint the whole picture themselves, so GetScene has no case for
  // them.
  if (background == kBelowWater) return PaintUnderwater(canvas, kArea, true, background);
  if (background == kSunkAtSurface) return PaintShipSunk(canvas);
  if (background == kSunkBelowWater) return PaintSunkBelowWater(canvas);
  const CScene scene = GetScene(background);
  PaintSkyAndSea(canvas, kArea, kHorizon, scene, background);
  // kHarbourByNight stands apart from the other harbours in the enum, so they are named one by
  // one. The range tests below lean on the enum's order, and a value put in the middle would also
  // renumber the picture files.
  const bool harbour = background == kHarbour || background == kHarbourCloudy || background == kHarbourByNight;
  if (harbour || (background >= kCoast && background <= kCoastInSnow)) PaintCoast(canvas, scene, harbour);
  if (background >= kRaidedSea && background <= kRaidedSeaByNight) AirAttack(canvas, scene);
  if (background == kSeaInStorm) PaintRain(canvas, kArea, 1);
  if (background == kOpenSeaInRain || background == kCoastInRain) PaintRain(canvas, kArea, 0.6);
  if (background == kOpenSeaInSnow || background == kCoastInSnow) PaintRain(canvas, kArea, 0.6, true);
  if (background == kSandbank) PaintSandbank(canvas);
}

// The initializer does the work: defining this constant registers the pictures as the program
// starts up.
const bool kAdded = [] {
  // Each background below kShipBackgrounds gets its picture, so shipback12.bmp is kHarbour. The
  // painter holds its own copy of i, which it needs if it runs after the loop has ended.
  for (int i = 0; i < kShipBackgrounds; ++i)
    AddPicture(Format("shipback%d.bmp", i), 640, 158, [i](CCanvas& canvas) { Paint(canvas, i); });
  return true;
}();

}  // namespace
