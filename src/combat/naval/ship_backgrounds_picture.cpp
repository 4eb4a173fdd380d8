// "shipback0.bmp" to "shipback20.bmp": what lies behind a ship that is hit or shown on its sheet. The ship's waterline
// stands at row 146.
#include "painter/data_files.h"
#include "painter/scenery.h"
#include "platform/text.h"

namespace {

constexpr int kHorizon = 104;
const CRect kArea{0, 0, 640, 158};

void Coast(CCanvas& canvas, const CScene& scene) {
  PaintHills(canvas, kArea, 50, kHorizon, CColor(0x56734A), scene, 0.5, 4);
  PaintHills(canvas, kArea, 80, kHorizon + 3, CColor(0x5F8048), scene, 0.25, 6);
}

void Harbour(CCanvas& canvas, const CScene& scene) {
  Coast(canvas, scene);
  const auto lit = [&](unsigned rgb) {
    return Mix(Mix(CColor(rgb), scene.zenith * 0.25, scene.shade), scene.horizon, 0.18);
  };
  canvas.Fill({0, 100, 640, 108}, lit(0x8A8578)), canvas.Fill({0, 108, 640, 111}, lit(0x4A463E));
  for (int i = 0; i < 9; ++i) {  // sheds and cranes along the quay
    const int x = 12 + i * 71, height = 14 + i * 7 % 11;
    canvas.FillDown({x, 100 - height, x + 48, 100}, lit(i % 3 ? 0xA58C72 : 0x9AA0A0), lit(0x6E604F));
    canvas.Polygon({{x - 2.0, 100.0 - height}, {x + 24.0, 92.0 - height}, {x + 50.0, 100.0 - height}},
                   lit(i % 2 ? 0x7A3F33 : 0x55636B));
    if (i % 2)
      canvas.Lines({{x + 56.0, 100}, {x + 58.0, 62}, {x + 84.0, 52}}, lit(0x3E4A52), 2),
          canvas.Line({x + 84.0, 52}, {x + 84.0, 74}, lit(0x3E4A52), 0.8);
  }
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

void Paint(CCanvas& canvas, int number) {
  const bool night = number == 7 || number == 16 || number == 20;
  CScene scene = night ? Night() : number == 0 ? Storm() : ClearDay();
  if (number == 4 || number == 9 || number == 13 || number == 15) scene = CloudyDay();
  if (number == 5 || number == 10 || number == 6 || number == 11) scene = Storm(), scene.swell = 1.3;
  if (number == 2 || number == 18) {
    PaintUnderwater(canvas, kArea, number == 2, number);
    if (number == 18)
      for (int i = 0; i < 60; ++i)
        canvas.Disc({40 + Noise(i * 2.1, 1, 1, 7) * 560, 150 - Noise(i * 1.3, 4, 1, 8) * 140},
                    1 + 3 * Noise(i, 6, 1, 9), CColor(0.75, 0.92, 1, 0.4));
    return;
  }
  PaintSkyAndSea(canvas, kArea, kHorizon, scene, number);
  if (number >= 8 && number <= 11) Coast(canvas, scene);
  if (number == 12 || number == 13 || number == 20) Harbour(canvas, scene);
  if (number >= 14 && number <= 16) AirAttack(canvas, scene);
  if (number == 0 || number == 5 || number == 10) PaintRain(canvas, kArea, number == 0 ? 1 : 0.6);
  if (number == 6 || number == 11) PaintRain(canvas, kArea, 0.6, true);
  if (number == 17) {  // oil burns where she went down
    canvas.Ellipse({320, 146}, 250, 9, CColor(0.03, 0.04, 0.05, 0.65));
    for (int i = 0; i < 5; ++i)
      PaintFire(canvas, {170.0 + i * 74, 138}, 13, i),
          PaintSmoke(canvas, {170.0 + i * 74, 130}, -150, 92, CColor(0.08, 0.08, 0.09, 0.8), i);
  }
  if (number == 19) {  // the bank on which she lies
    canvas.Shade({0, 128, 640, 158}, [](int x, int y) {
      const double edge = 134 + 12 * Noise(x / 70.0, 1, 3, 5);
      if (y < edge) return CColor(0.9, 0.96, 0.97, std::max(0.0, 1 - (edge - y) / 4) * 0.7);
      return CColor(0xCDB98A) * (0.75 + 0.4 * Noise(x / 6.0, y / 3.0, 3, 6));
    });
  }
}

const bool kAdded = [] {
  for (int number = 0; number <= 20; ++number)
    AddPicture(Format("shipback%d.bmp", number), 640, 158, [number](CCanvas& canvas) { Paint(canvas, number); });
  return true;
}();

}  // namespace
