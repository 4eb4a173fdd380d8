// The screen of air attacks: sky above row 400, sea or land below it, and the target of a raid on a base.
#include <cmath>

#include "painter/aircraft_drawing.h"
#include "painter/data_files.h"
#include "painter/land_weapon_drawing.h"
#include "painter/scenery.h"
#include "platform/text.h"

namespace {

const CRect kGround{0, 0, 1024, 310};
const CColor kGreenField(0x5F7F42), kBrownField(0x8E8452), kRock(0x77725C);

CColor Lit(unsigned rgb, const CScene& scene) { return Mix(CColor(rgb), scene.zenith * 0.28, scene.shade); }

void Paint3D(CCanvas& canvas, double x, double y, double width, double height, double depth, const CColor& wall,
             const CColor& roof) {
  canvas.Polygon({{x + width, y},
                  {x + width + depth, y - depth * 0.5},
                  {x + width + depth, y - depth * 0.5 - height},
                  {x + width, y - height}},
                 wall * 0.62);
  canvas.Polygon({{x, y - height},
                  {x + width, y - height},
                  {x + width + depth, y - height - depth * 0.5},
                  {x + depth, y - height - depth * 0.5}},
                 roof);
  canvas.Polygon({{x, y}, {x + width, y}, {x + width, y - height}, {x, y - height}}, wall);
}

void Shed(CCanvas& canvas, double x, double y, double size, const CScene& scene, bool oil) {
  if (oil) {
    canvas.Polygon({{x, y - size * 0.05}, {x, y - size * 0.5}, {x + size, y - size * 0.5}, {x + size, y - size * 0.05}},
                   Lit(0xA9AFAE, scene));
    canvas.Ellipse({x + size / 2, y - size * 0.05}, size / 2, size * 0.1, Lit(0x8D9493, scene)),
        canvas.Ellipse({x + size / 2, y - size * 0.5}, size / 2, size * 0.12, Lit(0xD2D7D4, scene));
    return;
  }
  Paint3D(canvas, x, y, size, size * 0.34, size * 0.42, Lit(0xA08866, scene), Lit(0x7C4A3C, scene));
  canvas.Polygon({{x + size * 0.36, y},
                  {x + size * 0.36, y - size * 0.24},
                  {x + size * 0.62, y - size * 0.24},
                  {x + size * 0.62, y}},
                 Lit(0x3B3228, scene));
}

void Factory(CCanvas& canvas, double x, double y, double size, const CScene& scene, unsigned seed) {
  for (int i = 0; i < 3; ++i) {
    const double cx = x + size * (0.2 + 0.28 * i);
    canvas.Polygon({{cx, y - size * 0.3},
                    {cx + size * 0.015, y - size * 0.95},
                    {cx + size * 0.07, y - size * 0.95},
                    {cx + size * 0.085, y - size * 0.3}},
                   Lit(0x8A4A3A, scene));
    for (int puff = 0; puff < 5; ++puff)
      canvas.Disc({cx - puff * size * 0.08, y - size * (1 + puff * 0.05)}, size * (0.04 + puff * 0.014),
                  Lit(0x6B6B6E, scene) * (1 + 0.07 * puff));
  }
  Paint3D(canvas, x, y, size, size * 0.36, size * 0.28, Lit(0x9A8C78, scene), Lit(0x5C6468, scene));
  for (int i = 0; i < 5; ++i) {  // saw-tooth roof and windows
    const double left = x + size * i / 5;
    canvas.Polygon(
        {{left, y - size * 0.36}, {left + size * 0.03, y - size * 0.5}, {left + size * 0.2, y - size * 0.36}},
        Lit(0x74808A, scene));
    canvas.Polygon({{left + size * 0.04, y - size * 0.12},
                    {left + size * 0.04, y - size * 0.26},
                    {left + size * 0.15, y - size * 0.26},
                    {left + size * 0.15, y - size * 0.12}},
                   scene.shade > 0.4 ? CColor(0xE8B850) : CColor(0x9CC4D2));
  }
  if (seed % 2) Shed(canvas, x + size * 1.2, y + size * 0.05, size * 0.42, scene, true);
}

void Airfield(CCanvas& canvas, int size, const CScene& scene) {
  const double half = 90 + 70 * size;
  const int nPlanes = 2 + size * 3, nRows = (nPlanes + 3) / 4;
  constexpr double kRow = 20, kSlant = 24;  // the apron on which they stand
  canvas.Polygon(
      {{62, 96}, {352, 96}, {352 - nRows * kSlant, 98 + nRows * kRow}, {62 - nRows * kSlant, 98 + nRows * kRow}},
      Lit(0x7E7D76, scene));
  canvas.Polygon({{330 - half, 150}, {330 - half * 0.55, 66}, {330 - half * 0.2, 66}, {330 + half * 0.25, 150}},
                 Lit(0x8C8B84, scene));
  for (int i = 0; i < 6; ++i)
    canvas.Line({330 - half * 0.375 + (i * 0.0), 70.0 + i * 14}, {330 - half * 0.375, 76.0 + i * 14}, CColor(0xE9E9DF),
                1.5 + i * 0.3);
  if (size > 1) canvas.Polygon({{60, 118}, {60, 128}, {620, 104}, {620, 98}}, Lit(0x8C8B84, scene));
  for (int i = 0; i < size * 2; ++i) {
    const double x = 372 + i % 3 * 92, y = 92 + i / 3 * 40, s = 56;
    canvas.Polygon({{x, y},
                    {x, y - s * 0.3},
                    {x + s * 0.2, y - s * 0.5},
                    {x + s * 0.8, y - s * 0.5},
                    {x + s, y - s * 0.3},
                    {x + s, y}},
                   Lit(0x6F7A58, scene));
    canvas.Polygon({{x + s * 0.14, y}, {x + s * 0.14, y - s * 0.3}, {x + s * 0.86, y - s * 0.3}, {x + s * 0.86, y}},
                   Lit(0x23281F, scene));
  }
  CCanvas plane(640, 158);
  DrawAircraft(plane, Fighter(9.1), 1);
  for (int i = 0; i < nPlanes; ++i)
    canvas.Placed({70.0 + i % 4 * 64 - i / 4 * kSlant, 96 + i / 4 * kRow}, 0.13, 0.13, [&] {
      cairo_set_source_surface(canvas.Cairo(), cairo_get_target(plane.Cairo()), -170, -30), cairo_paint(canvas.Cairo());
    });
}

void Troops(CCanvas& canvas, int strength, const CScene& scene) {
  for (int row = 0; row < strength; ++row) {
    const double y = 76 + row * 34;
    std::vector<CPoint2> trench;
    for (int i = 0; i <= 16; ++i) trench.push_back({40 + i * 36.0, y + (i % 2 ? 9 : -2)});
    canvas.Lines(trench, Lit(0x9C8458, scene), 12), canvas.Lines(trench, Lit(0x3F3220, scene), 5);
  }
  const CLandWeaponShape kinds[] = {Tank(5.5, 57), Gun(ELandKind::kFieldGun, 2.3, 75),
                                    Gun(ELandKind::kAntiAircraftGun, 3.3, 75), Unit(ELandKind::kTruck)};
  for (int i = 0; i < strength * 4; ++i) {
    CCanvas weapon(640, 158);
    DrawLandWeapon(weapon, kinds[i % 4], 0);
    canvas.Placed({-20.0 + i % 4 * 158, 20.0 + i / 4 * 38}, 0.33, 0.33, [&] {
      cairo_set_source_surface(canvas.Cairo(), cairo_get_target(weapon.Cairo()), 0, 0);
      cairo_pattern_set_filter(cairo_get_source(canvas.Cairo()), CAIRO_FILTER_BEST), cairo_paint(canvas.Cairo());
    });
  }
}

// 2 to 4 factory, large to small, 5 to 7 by night; 8 to 13 airfield; 14 to 19 stores; 20 to 22 troops and trenches.
void Target(CCanvas& canvas, int number) {
  const int kind = (number - 2) / 6, place = (number - 2) % 6, size = 3 - place % 3;
  const CScene scene = number < 20 && place >= 3 ? Night() : ClearDay();
  if (kind == 0) {
    for (int i = 0; i < size; ++i) Factory(canvas, 30 + i * 208, 132 - i % 2 * 12, 118, scene, i);
  } else if (kind == 1) {
    Airfield(canvas, size, scene);
  } else if (kind == 2) {
    for (int i = 0; i < size * 4; ++i)
      Shed(canvas, 20 + i % 6 * 106 - i / 6 * 14, 84 + i / 6 * 52, 62, scene, i % 3 == 2);
  } else {
    Troops(canvas, 23 - number, scene);
  }
}

void Land(CCanvas& canvas, int number) {
  const bool night = number >= 5 && number != 9 && number != 10;
  const int kind = number <= 8 ? (number - 1) % 4 : 4 + (number - 9) % 2;  // flat, rough, harbour, island; close-ups
  const CScene scene = night ? Night() : ClearDay();
  if (kind <= 1) {
    PaintCountry(canvas, kGround, 0, kind ? kRock : kGreenField, kind ? CColor(0x5D6F42) : kBrownField, scene, kind);
    if (kind) {
      PaintHills(canvas, kGround, 4, 130, CColor(0x6F7556), scene, 0.4, 3, 0.45);
      PaintHills(canvas, kGround, 40, 230, CColor(0x6A6C4A), scene, 0.18, 7, 0.45);
      PaintHills(canvas, kGround, 110, 400, CColor(0x77714C), scene, 0.04, 9, 0.45);
    }
    for (int i = 0; i < 46; ++i)
      PaintTree(canvas, {Noise(i * 1.9, 1, 1, 3) * 1200 - 90, 24.0 + i * i * 0.09}, 11 + i * 0.45, scene, false, i);
    return;
  }
  PaintSea(canvas, kGround, 0, scene, number);
  const auto shore = [&](double from, double slope, double right) {  // land on the near side of a curved beach
    canvas.Shade(kGround, [&](int x, int y) {
      const double edge = from + slope * std::sin(x / right) + 26 * Noise(x / 60.0, 2, 3, number);
      if (y < edge) return y > edge - 5 ? CColor(0.93, 0.97, 0.98, 0.7 * (1 - scene.shade)) : CColor(0, 0, 0, 0);
      const CColor land =
          y < edge + 13 ? CColor(0xD9C795) : Mix(kGreenField, kBrownField, Noise(x / 50.0, y / 22.0, 3, 8));
      return Mix(land * (0.75 + 0.45 * Noise(x / 5.0, y / 3.0, 3, 9)), scene.zenith * 0.3, scene.shade);
    });
  };
  if (kind >= 4) {  // quays on the left, the roadstead on the right
    canvas.Polygon({{0, 70}, {270, 92}, {330, 150}, {340, 310}, {0, 310}}, Lit(0x8D8878, scene));
    canvas.Lines({{270, 92}, {330, 150}, {340, 310}}, Lit(0x54503F, scene), 7);
    for (int i = 0; i < 7; ++i) Shed(canvas, 20 + i % 3 * 84, 128 + i / 3 * 74, 62, scene, i == 4);
    if (kind == 4) PaintHills(canvas, kGround, 2, 46, CColor(0x5F7B4C), scene, 0.45, 4);
    return;
  }
  if (kind == 2)
    shore(64, 40, 210);
  else
    shore(150, 74, 300);
  for (int i = 0; i < 26; ++i) {
    const double x = Noise(i * 2.3, 4, 1, 5) * 1150 - 60, y = (kind == 3 ? 246 : 196) + i * (kind == 3 ? 2.3 : 4.2);
    PaintTree(canvas, {x, y}, 26 + i * 0.9, scene, kind == 3, i);
  }
  for (int i = 0; i < 4; ++i) Shed(canvas, 70 + i * 74, (kind == 3 ? 262 : 190) + i % 2 * 22, 48, scene, i == 2);
}

const bool kAdded = [] {
  static const CScene (*const kSkies[])() = {
      []() -> const CScene { return Storm(); }, []() -> const CScene { return ClearDay(); },
      []() -> const CScene { return CloudyDay(); }, []() -> const CScene { return Night(); }};
  for (int i = 0; i < 4; ++i)
    AddPicture(Format("bbsky%d.bmp", i), 1024, 400,
               [i](CCanvas& canvas) { PaintSky(canvas, canvas.Bounds(), 400, kSkies[i](), 40); });
  constexpr int kSeas[] = {0, 1, 3};
  for (int i = 0; i < 3; ++i)
    AddPicture(Format("BBSea%d.bmp", i), 1024, 310,
               [=](CCanvas& canvas) { PaintSea(canvas, kGround, 0, kSkies[kSeas[i]](), 41); });
  for (int i = 1; i <= 12; ++i)
    AddPicture(Format("BBLand%d.bmp", i), 1024, 310, [i](CCanvas& canvas) { Land(canvas, i); });
  for (int i = 2; i <= 22; ++i)
    AddPicture(Format("BBParts%d.bmp", i), 660, 160, [i](CCanvas& canvas) { Target(canvas, i); });
  return true;
}();

}  // namespace
