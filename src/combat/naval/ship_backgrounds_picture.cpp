// "shipback0.bmp" to "shipback20.bmp": what lies behind a ship that is hit or shown on its sheet. The ship's waterline
// stands at row 146. "shipsunk0.bmp" and so on: the same place when she has gone down there.
#include "painter/country.h"
#include "painter/data_files.h"
#include "platform/text.h"

namespace {

constexpr int kHorizon = 104;
const CRect kArea{0, 0, 640, 158};

void PaintCoast(CCanvas& canvas, const CScene& scene, bool harbour) {
  CLandscape coast = Coast(1500, 170, 4);
  if (harbour) AddHarbour(coast, 900, scene.stars > 0);
  PaintLandscape(canvas, kArea, {.horizon = kHorizon, .height = 18}, coast, scene);
}

void AirAttack(CCanvas& canvas, const CScene& scene) {
  for (int i = 0; i < 11; ++i) {
    const double x = 30 + i * 57, y = 16 + i * 37 % 58;
    canvas.Glow({x, y}, 13, CColor(0.13, 0.12, 0.12, 0.9)),
        canvas.Glow({x + 6, y - 3}, 9, CColor(0.2, 0.19, 0.18, 0.8));
    if (i % 4 == 1) canvas.Glow({x, y}, 8, CColor(1, 0.7, 0.3));
  }
  for (int i = 0; i < 5; ++i)
    PlaceAircraft(canvas, {90.0 + i * 118, 30.0 + i * 23 % 34}, 26, Attacker(10), i % 2 ? 2 : 0, scene, 0.35,
                  i % 2 != 0, i % 2 ? 18 : -18);
  for (double x : {58.0, 571.0}) PaintSplash(canvas, {x, 136}, 62, static_cast<unsigned>(x));
}

// Oil burns where she went down.
void Wreck(CCanvas& canvas) {
  for (const double reach : {1.0, 0.9, 0.78, 0.6})
    canvas.Ellipse({320, 147}, 150 * reach, 7 * reach, CColor(0.03, 0.04, 0.05, 0.26));
  for (int i = 0; i < 3; ++i) {  // no longer than a destroyer
    const double x = 262 + i * 56, size = 0.9 + 0.7 * Noise(i * 1.7, 2, 1, 3);
    PaintSmoke(canvas, {x, 128}, -150, 92, CColor(0.08, 0.08, 0.09, 0.8), i);
    PaintFlames(canvas, {x, 148.0 - i % 2 * 4}, 44 * size, 30 * size, i);
  }
}

void Paint(CCanvas& canvas, int number, bool sunk) {
  const bool night = number == 7 || number == 16 || number == 20;
  CScene scene = night ? Night() : number == 0 ? Storm() : ClearDay();
  if (number == 4 || number == 9 || number == 13 || number == 15) scene = CloudyDay();
  if (number == 5 || number == 10 || number == 6 || number == 11) scene = Storm(), scene.swell = 1.3;
  if (number == 2) {
    PaintUnderwater(canvas, kArea, !sunk, sunk ? 18 : 2);
    if (sunk)
      for (int i = 0; i < 60; ++i)
        canvas.Disc({40 + Noise(i * 2.1, 1, 1, 7) * 560, 150 - Noise(i * 1.3, 4, 1, 8) * 140},
                    1 + 3 * Noise(i, 6, 1, 9), CColor(0.75, 0.92, 1, 0.4));
    return;
  }
  PaintSkyAndSea(canvas, kArea, kHorizon, scene, number);
  const bool harbour = number == 12 || number == 13 || number == 20;
  if (harbour || (number >= 8 && number <= 11)) PaintCoast(canvas, scene, harbour);
  if (number >= 14 && number <= 16) AirAttack(canvas, scene);
  if (number == 0 || number == 5 || number == 10) PaintRain(canvas, kArea, number == 0 ? 1 : 0.6);
  if (number == 6 || number == 11) PaintRain(canvas, kArea, 0.6, true);
  if (number == 19) {  // the bank on which she lies
    canvas.Shade({0, 128, 640, 158}, [](int x, int y) {
      const double edge = 134 + 12 * Noise(x / 70.0, 1, 3, 5);
      if (y < edge) return CColor(0.9, 0.96, 0.97, std::max(0.0, 1 - (edge - y) / 4) * 0.7);
      return CColor(0xCDB98A) * (0.75 + 0.4 * Noise(x / 6.0, y / 3.0, 3, 6));
    });
  }
  if (sunk) Wreck(canvas);
}

const bool kAdded = [] {
  for (const int number : {0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 19, 20})
    for (const bool sunk : {false, true})
      AddPicture(Format(sunk ? "shipsunk%d.bmp" : "shipback%d.bmp", number), 640, 158,
                 [=](CCanvas& canvas) { Paint(canvas, number, sunk); });
  return true;
}();

}  // namespace
