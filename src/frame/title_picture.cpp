/*
 * Paints the title picture in layers, each covering the one before: sky and sea, rays of light,
 * ships with their smoke, aircraft, darkened edges, and last the lettering. The dawn scene is
 * shared by nearly all of it, so its sun has to be moved before anything is painted. BrassTitle
 * draws the large letters with cairo directly, for their soft shadow and metal gradient.
 */
#include <cmath>

#include "painter/data_files.h"
#include "painter/scenery.h"
#include "painter/style.h"

namespace {

// Letters of polished brass: shadow, dark edge, then a light that breaks at half their height.
void BrassTitle(CCanvas& canvas, CPoint2 baseline, std::string_view text, double size) {
  cairo_t* cairo = canvas.Cairo();
  cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
  // Nine faint strokes, 36 down to 4 wide, make a soft shadow. At the rim one stroke gives 0.075
  // opacity; close to the letters all nine overlap to about 0.5. The path is set anew each time
  // because cairo_stroke consumes it.
  for (int i = 9; i >= 1; --i) {
    canvas.TextPath({baseline.x + 2, baseline.y + 4}, text, size, EFont::kMincho);
    cairo_set_source_rgba(cairo, 0.02, 0.03, 0.09, 0.075);
    cairo_set_line_width(cairo, i * 4);
    cairo_stroke(cairo);
  }
  canvas.TextPath(baseline, text, size, EFont::kMincho);
  cairo_set_source_rgb(cairo, 0.16, 0.09, 0.03);
  cairo_set_line_width(cairo, size * 0.06);
  // The path is kept for the next stroke and the fill. At size 138 the dark line is about 8.3 wide
  // and the light one 4.7, so a dark rim of some 1.8 stays visible outside.
  cairo_stroke_preserve(cairo);
  cairo_set_source_rgb(cairo, 1, 0.93, 0.72);
  cairo_set_line_width(cairo, size * 0.034);
  cairo_stroke_preserve(cairo);
  cairo_pattern_t* brass = cairo_pattern_create_linear(0, baseline.y - size * 0.8, 0, baseline.y + size * 0.04);
  const std::pair<double, CColor> stops[] = {{0, CColor(0xFFF6D8)},
                                             {0.42, CColor(0xE3B356)},
                                             {0.52, CColor(0x8E5A1C)},
                                             {0.62, CColor(0xC98F35)},
                                             {1, CColor(0xFFE9AE)}};
  for (const auto& [at, c] : stops) cairo_pattern_add_color_stop_rgb(brass, at, c.r, c.g, c.b);
  cairo_set_source(cairo, brass);
  cairo_fill(cairo);
  cairo_pattern_destroy(brass);
}

}  // namespace

PAINT("title1.bmp", 1024, 660) {
  CScene dawn = Dawn();
  dawn.sunX = 0.795;
  constexpr int kHorizon = 404;
  PaintSkyAndSea(canvas, canvas.Bounds(), kHorizon, dawn, 4);

  // Must agree with the sun painted above: x is 0.795 * 1024, about 814. The height is scaled by
  // the width of the picture too.
  const CPoint2 sun{dawn.sunX * 1024, kHorizon - dawn.sunHeight * 1024};
  for (int i = 0; i < 16; ++i) {  // light that falls through the gaps of the clouds
    // The angles run from just over pi to just under two pi, which is upwards since y grows
    // downwards. Rays stand about 0.196 apart and are 0.08 wide, so sky shows between them.
    const double a = 3.1416 + (i + 0.5) * 3.1416 / 16, spread = 0.04, far = 1100;
    canvas.Polygon({sun,
                    {sun.x + far * std::cos(a - spread), sun.y + far * std::sin(a - spread)},
                    {sun.x + far * std::cos(a + spread), sun.y + far * std::sin(a + spread)}},
                   CColor(1, 0.86, 0.6, 0.05));
  }

  const CShipShape carrier{"翔鶴"}, destroyer{"陽炎"}, cruiser{"高雄"};
  // What is painted later lies on top, so the large ship in front comes last.
  PlaceShip(canvas, {960, 408}, 70, destroyer, 0, dawn, 0.5);
  PlaceShip(canvas, {822, 410}, 128, carrier, 0, dawn, 0.35);
  PlaceShip(canvas, {672, 409}, 112, cruiser, 0, dawn, 0.48);
  PaintSmoke(canvas, {671, 394}, -120, 18, CColor(0.16, 0.1, 0.14, 0.5), 3);
  PlaceShip(canvas, {190, 424}, 250, {"金剛"}, 0, dawn, 0.3);
  PaintSmoke(canvas, {201, 391}, -290, 50, CColor(0.13, 0.08, 0.13, 0.7), 5);
  PlaceShip(canvas, {455, 482}, 580, {"大和"}, 0, dawn, 0.05);
  PaintSmoke(canvas, {416, 408}, -470, 74, CColor(0.12, 0.08, 0.12, 0.75), 8);

  const CAircraftShape fighter = Fighter(9.1), bomber = Attacker(10.2);
  for (int i = 0; i < 9; ++i) {  // three flights of three
    const int flight = i / 3, place = i % 3;
    // For i = 4 flight and place are both 1: a bomber at x = 688, y = 228. Each further flight
    // stands higher, to the right and smaller.
    const double x = 560 + flight * 96 + place * 32, y = 268 - flight * 26 + (place == 1 ? -14 : place == 2 ? 6 : 0);
    PlaceAircraft(canvas, {x, y}, 28 - flight * 3, flight == 1 ? bomber : fighter, 0, dawn, 0.2 + 0.1 * flight, false,
                  4);
  }

  // Both bands fade out towards the middle. They come before the lettering, so they darken the
  // ground behind it and not the letters.
  canvas.FillDown({0, 0, 1024, 200}, CColor(0.03, 0.04, 0.12, 0.65), CColor(0.03, 0.04, 0.12, 0));
  canvas.FillDown({0, 560, 1024, 660}, CColor(0.01, 0.03, 0.07, 0), CColor(0.01, 0.03, 0.07, 0.7));
  const std::string_view title = "Marovia３";
  constexpr double kSize = 138;
  const double width = canvas.TextWidth(title, kSize, EFont::kMincho);
  BrassTitle(canvas, {(1024 - width) / 2, 158}, title, kSize);
  // Runs for -1 and 1 and mirrors a thin blade about x = 512. The gap of 26 on either side is left
  // for the compass rose.
  for (int side = -1; side <= 1; side += 2)
    canvas.Polygon({{512 + side * 26.0, 190}, {512 + side * 270.0, 191}, {512 + side * 26.0, 192.6}},
                   kBrassLight.Alpha(0.9));
  CompassRose(canvas, {512, 191}, 17);
  const CRect foot{0, 628, 1024, 648};
  canvas.Text(foot.Moved(1, 1), "「ﾌｧｲﾙ」の「新規シナリオ」で始めます", CColor(0, 0, 0, 0.7), 14, EAlign::kCenter);
  canvas.Text(foot, "「ﾌｧｲﾙ」の「新規シナリオ」で始めます", kIvory.Alpha(0.85), 14, EAlign::kCenter);
}
