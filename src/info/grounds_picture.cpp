// What stands behind the pictures and symbols of aircraft, ships and land weapons.
#include <cmath>

#include "painter/country.h"
#include "painter/style.h"

namespace {

// The panel covers the whole canvas and so has to be drawn before the text.
void SymbolNote(CCanvas& canvas, const char* text, const CColor& color) {
  Panel(canvas, canvas.Bounds());
  canvas.Text(canvas.Bounds(), text, color, 14, EAlign::kCenter, EFont::kGothic, true);
}

// Changes its own copy of the clear day, so the pictures that use ClearDay directly keep their
// light.
CScene HighAbove() {  // the sun itself stays out of the picture
  CScene scene = ClearDay();
  scene.sunHeight = 0.7;
  return scene;
}

}  // namespace

PAINT("airback1.bmp", 640, 158) { PaintSky(canvas, canvas.Bounds(), 230, HighAbove(), 12); }
PAINT("AIRSYMBG.bmp", 203, 50) { PaintSky(canvas, canvas.Bounds(), 72, HighAbove(), 15); }
PAINT("AIRSYMX.bmp", 203, 50) { SymbolNote(canvas, "開発機種を選択", kBrassLight); }
PAINT("AIRSYMXX.bmp", 203, 50) { SymbolNote(canvas, "開発対象なし", kDim); }

// The history window lays aircraft as well as ship classes over clsbg1.bmp, so a change here shows
// behind both.
PAINT("clsbg1.bmp", 640, 158) { PaintSkyAndSea(canvas, canvas.Bounds(), 108, ClearDay(), 6); }
PAINT("clssymbg.bmp", 240, 59) { PaintSkyAndSea(canvas, canvas.Bounds(), 44, ClearDay(), 7); }

PAINT("LandBG1.bmp", 640, 158) { PaintOpenGround(canvas, canvas.Bounds(), 92, HighAbove(), 4); }

// Engines: 1 air-cooled, 2 water-cooled, 3 jet, 4 none, 5 a maker without one.
static void PaintEngine(CCanvas& canvas, int kind) {
  Panel(canvas, canvas.Bounds());
  const CColor steel(0x9AA6AE), dark(0x3E474E);
  // The dark line is 2 wider than the steel one above it and remains as an outline. Five fins then
  // cross the cylinder at each sixth of its length.
  const auto cylinder = [&](CPoint2 from, CPoint2 to, double width) {
    canvas.Line(from, to, dark, width + 2), canvas.Line(from, to, steel, width);
    for (int i = 1; i < 6; ++i) {
      const CPoint2 at{from.x + (to.x - from.x) * i / 6, from.y + (to.y - from.y) * i / 6};
      // (dx, dy) is the axis turned by a right angle, and n scales it to half the width. From (28,
      // 27) to (31, 11) with width 9 it is (16, 3), of length 16.3, so n is 0.276 and each half
      // fin 4.5 long. The two ends must differ, or this divides by zero.
      const double dx = -(to.y - from.y), dy = to.x - from.x, n = width / 2 / std::hypot(dx, dy);
      canvas.Line({at.x - dx * n, at.y - dy * n}, {at.x + dx * n, at.y + dy * n}, dark, 1);
    }
  };
  if (kind == 1) {
    for (int i = 0; i < 9; ++i) {
      // 0.698 is 40 degrees, so nine cylinders close the circle. Subtracting 1.571, a right angle,
      // points the first straight up, from (61, 20) to (61, 5), as y grows downwards.
      const double a = i * 0.698 - 1.571;
      cylinder({61 + 8 * std::cos(a), 28 + 8 * std::sin(a)}, {61 + 23 * std::cos(a), 28 + 23 * std::sin(a)}, 7.5);
    }
    // Drawn last: the cylinders start 8 from the centre, and the disc of 9.5 hides their inner
    // ends.
    canvas.Disc({61, 28}, 9.5, dark), canvas.Disc({61, 28}, 8, CColor(0xC9B784)), canvas.Disc({61, 28}, 3, dark);
  } else if (kind == 2) {
    canvas.Round({20, 25, 100, 43}, 5, dark), canvas.Round({21, 26, 99, 41}, 5, steel * 0.8);
    // The feet at y 27 lie inside the crankcase, whose top is at 25, so no gap shows between them.
    for (int i = 0; i < 6; ++i) cylinder({28.0 + i * 12, 27}, {31.0 + i * 12, 11}, 9);
    canvas.Polygon({{99, 30}, {108, 33}, {108, 36}, {99, 39}}, CColor(0xC9B784));
    canvas.Line({24, 9}, {96, 9}, CColor(0x8A5A3A), 3);
  } else if (kind == 3) {
    canvas.Polygon({{18, 16}, {34, 12}, {82, 14}, {104, 20}, {104, 36}, {82, 42}, {34, 44}, {18, 40}}, dark);
    canvas.Polygon({{20, 18}, {35, 14}, {81, 16}, {102, 21}, {102, 35}, {81, 40}, {35, 42}, {20, 38}}, steel);
    canvas.Ellipse({20, 28}, 4, 11, CColor(0x14191D));
    for (double x : {40.0, 54.0, 68.0}) canvas.Line({x, 14}, {x, 42}, dark, 1.4);
    canvas.Polygon({{104, 22}, {118, 28}, {104, 34}}, CColor(0xFF9B3C));
    canvas.Polygon({{104, 25}, {112, 28}, {104, 31}}, CColor(0xFFF0B0));
  } else {
    // Each kind other than 1 to 4 ends here with "開発終了", not just 5.
    canvas.Text(canvas.Bounds(), kind == 4 ? "発動機なし" : "開発終了", kDim, 14, EAlign::kCenter, EFont::kGothic,
                true);
  }
}
PAINT("ENG1.BMP", 122, 56) { PaintEngine(canvas, 1); }
PAINT("ENG2.BMP", 122, 56) { PaintEngine(canvas, 2); }
PAINT("ENG3.BMP", 122, 56) { PaintEngine(canvas, 3); }
PAINT("ENG4.BMP", 122, 56) { PaintEngine(canvas, 4); }
PAINT("ENG5.BMP", 122, 56) { PaintEngine(canvas, 5); }
