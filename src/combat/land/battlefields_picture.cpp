// The battlefields of land battles, the men in their corners, and what fires in each part of a round.
#include <cmath>

#include "painter/land_weapon_drawing.h"
#include "painter/scenery.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

void Place(CCanvas& canvas, const CLandWeaponShape& weapon, int nation, CPoint2 at, double scale,
           bool toTheLeft = false) {
  CCanvas drawing(640, 158);
  DrawLandWeapon(drawing, weapon, nation);
  canvas.Placed({at.x + (toTheLeft ? 640 * scale : 0), at.y}, toTheLeft ? -scale : scale, scale, [&] {
    cairo_set_source_surface(canvas.Cairo(), cairo_get_target(drawing.Cairo()), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(canvas.Cairo()), CAIRO_FILTER_BEST);
    cairo_paint(canvas.Cairo());
  });
}

// 1 plain, 2 mountains, 3 jungle, 4 marsh, 5 landing beach.
void Battlefield(CCanvas& canvas, int kind) {
  const CScene scene = kind == 4 ? CloudyDay() : ClearDay();
  const CRect all = canvas.Bounds();
  constexpr int kHorizon = 78;
  PaintSky(canvas, all, kHorizon, scene, kind);
  if (kind == 5) {  // from the sea's edge inland: the attacker comes from the left
    PaintSea(canvas, all, kHorizon, scene, 6);
    PlaceShip(canvas, {96, 92}, 96, Ship(32, 130), 0, scene, 0.35),
        PlaceShip(canvas, {190, 86}, 50, Ship(19, 118), 0, scene, 0.45);
    canvas.Shade({0, kHorizon, all.right, all.bottom}, [&](int x, int y) {
      const double edge = 330 - (y - kHorizon) * 0.72 + 30 * Noise(y / 40.0, 3, 3, 8);
      if (x < edge) return x > edge - 7 ? CColor(0.95, 0.98, 0.99, 0.85) : CColor(0, 0, 0, 0);
      const double inland = (x - edge) / 130;
      return Mix(CColor(0xDCC997), CColor(0x5E8042),
                 std::clamp(inland + Noise(x / 30.0, y / 20.0, 3, 9) - 0.5, 0.0, 1.0)) *
             (0.76 + 0.42 * Noise(x / 5.0, y / 3.0, 3, 10));
    });
    for (int i = 0; i < 26; ++i) {
      const double y = 96 + i * 11.5, x = 420 - (y - kHorizon) * 0.5 + Noise(i * 2.7, 1, 1, 4) * 240;
      PaintTree(canvas, {x, y}, 26 + i * 2.2, scene, true, i);
    }
    return;
  }
  const CColor nears[] = {CColor(0x6C8C48), CColor(0x7A7658), CColor(0x3F6634), CColor(0x5D6E45)},
               patches[] = {CColor(0xA39658), CColor(0x5E6A44), CColor(0x577D3C), CColor(0x4D6A70)};
  PaintCountry(canvas, all, kHorizon, nears[kind - 1], patches[kind - 1], scene, kind);
  if (kind == 1) {
    PaintHills(canvas, all, 58, kHorizon + 6, CColor(0x6A8A5C), scene, 0.5, 2, 0.45);
    for (int i = 0; i < 17; ++i)
      PaintTree(canvas, {Noise(i * 3.3, 1, 1, 5) * 640 - 70, 92.0 + i * i * 0.95}, 14 + i * 1.6, scene, false, i);
  } else if (kind == 2) {
    PaintHills(canvas, all, 18, 120, CColor(0x7F8478), scene, 0.5, 3, 0.45),
        PaintHills(canvas, all, 60, 250, CColor(0x77765A), scene, 0.22, 5, 0.45),
        PaintHills(canvas, all, 170, 520, CColor(0x7E7550), scene, 0.03, 8, 0.45);
  } else if (kind == 3) {
    for (int row = 0; row < 9; ++row)
      for (int i = 0; i < 15; ++i) {
        const double x = i * 40.0 - 30 + Noise(i * 1.7, row, 1, 6) * 44,
                     y = 92 + row * row * 4.6 + Noise(i, row, 1, 7) * 14;
        if (std::abs(x - 250 - (row - 4) * 12) > 34 + row * 13)
          PaintTree(canvas, {x, y}, 34 + row * 9, scene, (i + row) % 3 == 0, i * 9 + row);
      }
  } else {
    for (int i = 0; i < 24; ++i) {
      const double y = 92 + i * i * 0.55, x = Noise(i * 2.1, 5, 1, 8) * 620 - 60, w = 26 + i * 4.4;
      canvas.Ellipse({x, y}, w, w * 0.17, CColor(0x52707A)),
          canvas.Ellipse({x - w * 0.1, y - w * 0.02}, w * 0.72, w * 0.09, CColor(0x8FA9AE));
      for (int reed = 0; reed < 12; ++reed)
        canvas.Line({x + w * (0.7 + 0.04 * reed), y + w * 0.1},
                    {x + w * (0.72 + 0.045 * reed), y - w * (0.15 + 0.2 * Noise(reed, i, 1, 9))}, CColor(0x6B7F3C),
                    1.3);
    }
  }
}

// Sub-rounds: heavy guns, coast guns, field guns, mortars, tanks, anti-tank guns, rifles, hand to hand.
void Fire(CCanvas& canvas, int part, int nation) {
  using enum ELandKind;
  const bool left = nation != 0;
  const CScene scene = ClearDay();
  PaintSky(canvas, canvas.Bounds(), 52, scene, part);
  PaintCountry(canvas, canvas.Bounds(), 52, CColor(0x78874C), CColor(0xA08F56), scene, part);
  PaintHills(canvas, canvas.Bounds(), 30, 58, CColor(0x6A8259), scene, 0.4, part, 0.45);
  const auto x = [&](double at) { return left ? 316 - at : at; };
  if (part >= 6) {
    for (int i = 0; i < (part == 7 ? 6 : 5); ++i) {
      const double at = 34 + i * 44, foot = 112 - i % 2 * 12;
      canvas.Placed({x(at), foot}, left ? -1 : 1, 1, [&] {
        DrawSoldier(canvas, {0, 0}, 66, nation, part == 7 ? 1 : i % 2 ? 1 : 2);
      });
      if (part == 6)
        canvas.Glow({x(at + 34), foot - (i % 2 ? 31 : 38)}, 9, CColor(1, 0.8, 0.4)),
            canvas.Glow({x(at + 33), foot - (i % 2 ? 31 : 38)}, 4, CColor(1, 1, 0.9));
    }
  } else {
    const CLandWeaponShape kGuns[] = {Gun(kFieldGun, 4.2, 155), Gun(kCoastGun, 7, 150), Gun(kFieldGun, 2.3, 75),
                                      Gun(kMortar, 1.2, 81),    Tank(5.5, 57),          Gun(kAntiTankGun, 2, 47)};
    constexpr CPoint2 kMuzzles[] = {{476, 58}, {498, 42}, {396, 68}, {358, 56}, {452, 56}, {386, 110}};
    for (int i = 0; i < 2; ++i) {
      const double scale = i ? 0.52 : 0.36, top = i ? 32 : 12, at = i ? -48 : 66;
      Place(canvas, kGuns[part], nation, {left ? 316 - at - 640 * scale : at, top}, scale, left);
      const CPoint2 muzzle{x(at + kMuzzles[part].x * scale), top + kMuzzles[part].y * scale};
      PaintFire(canvas, muzzle, 15 * scale * 2, i + part);
    }
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}

const bool kAdded = [] {
  for (int kind = 1; kind <= 5; ++kind)
    AddPicture(Format("lbplain%d.bmp", kind), 502, 408, [kind](CCanvas& canvas) { Battlefield(canvas, kind); });
  for (int number = 1; number <= 16; ++number)
    AddPicture(Format("LBFIRE%d.bmp", number), 316, 120,
               [number](CCanvas& canvas) { Fire(canvas, (number - 1) % 8, number > 8 ? 1 : 0); });
  return true;
}();

}  // namespace

// Men of Japan, the United States, Britain, China and the Soviet Union; they attack to the right.
PAINT("lbparts2.bmp", 172, 470) {
  constexpr int kNations[] = {0, 1, 2, 3, 5}, kFlags[] = {0, 1, 2, 3, 5};
  for (int row = 0; row < 5; ++row) {
    const CRect cell = CRect::At(0, row * 94, 172, 94);
    canvas.FillDown(cell, CColor(0x35607C), CColor(0x6E7346));
    Flag(canvas, CRect::At(6, cell.top + 6, 34, 24), kFlags[row]);
    canvas.Clipped(cell, [&] {
      constexpr int kPoses[] = {2, 1, 1};
      for (int i = 0; i < 3; ++i)
        DrawSoldier(canvas, {34.0 + i * 44, cell.bottom - 5.0 - i % 2 * 5}, 74, kNations[row], kPoses[i]);
    });
    canvas.Frame(cell, kBrass);
  }
}
