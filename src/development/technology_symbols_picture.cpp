// What stands for a line of science: 0 against ships, 1 against submarines, 2 against aircraft, 3 on land.

#include "painter/scenery.h"
#include "painter/style.h"

// A ship on the sea with a slim body running towards it. The thin light stroke comes after the
// thick dark one and slightly higher, so that it reads as a gleam; the white stroke behind is the
// trail.
PAINT("techsym0.bmp", 122, 56) {
  PaintSkyAndSea(canvas, canvas.Bounds(), 26, ClearDay(), 3);
  PlaceShip(canvas, {84, 29}, 56, {"ｱｲｵﾜ"}, 1, ClearDay(), 0.2, true);
  canvas.Line({10, 45}, {52, 41}, CColor(0x27323A), 6);
  canvas.Line({12, 43.4}, {50, 39.6}, CColor(0xA9B6BE), 1.6);
  canvas.Line({2, 46}, {10, 45}, CColor(1, 1, 1, 0.8), 3);
  canvas.Frame(canvas.Bounds(), kBrass);
}
// A submarine under water, built from an ellipse for the hull and a polygon for the tower in the
// same colour, so that they merge.
PAINT("techsym1.bmp", 122, 56) {
  PaintUnderwater(canvas, canvas.Bounds(), true, 3);
  canvas.Ellipse({78, 38}, 32, 6, CColor(0x22323E));
  canvas.Polygon({{72, 33}, {74, 25}, {86, 25}, {88, 33}}, CColor(0x22323E));
  for (int i = 1; i <= 4; ++i) {  // sound waves
    // Four arcs around one centre with radii 9, 18, 27 and 36, fading from an opacity of 0.78 to
    // 0.27. Stroking clears the path, or the next arc would be joined to this one by a line.
    cairo_arc(canvas.Cairo(), 10, 18, 9.0 * i, -0.5, 1.0);
    cairo_set_source_rgba(canvas.Cairo(), 0.75, 1, 0.9, 0.95 - 0.17 * i);
    cairo_set_line_width(canvas.Cairo(), 2);
    cairo_stroke(canvas.Cairo());
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("techsym2.bmp", 122, 56) {
  PaintSky(canvas, canvas.Bounds(), 80, CloudyDay(), 3);
  canvas.Line({30, 54}, {30, 20}, CColor(0x232C33), 3);
  // Four bars at heights 12, 18, 24 and 30; the uprights run from 11 to 31 and so cross them all.
  for (int i = 0; i < 4; ++i) canvas.Line({14, 12.0 + i * 6}, {46, 12.0 + i * 6}, CColor(0x232C33), 1.4);
  for (double x : {14.0, 25.0, 36.0, 46.0}) canvas.Line({x, 11}, {x, 31}, CColor(0x232C33), 1.4);
  PlaceAircraft(canvas, {92, 22}, 42, Bomber(20), 2, ClearDay(), 0.15);
  canvas.Frame(canvas.Bounds(), kBrass);
}
// A firearm on a green ground. The brown parts are painted first, so that the dark metal lies over
// them where they meet.
PAINT("techsym3.bmp", 122, 56) {
  canvas.FillDown(canvas.Bounds(), CColor(0x5F6B45), CColor(0x3A4229));
  canvas.Polygon({{8, 42}, {14, 30}, {40, 27}, {42, 34}, {26, 38}, {20, 46}}, CColor(0x6B4526));
  canvas.Polygon({{38, 26}, {74, 24}, {74, 33}, {40, 35}}, CColor(0x7A5030));
  canvas.Line({72, 27}, {114, 24}, CColor(0x1E2326), 4);
  canvas.Line({72, 31}, {96, 29.5}, CColor(0x1E2326), 3);
  canvas.Polygon({{50, 34}, {59, 33}, {62, 50}, {53, 51}}, CColor(0x23282B));
  canvas.Line({30, 23}, {66, 21}, CColor(0x23282B), 3.4);
  canvas.Frame(canvas.Bounds(), kBrass);
}
// The sign for a line with nothing left, in the size that the screen's kNothingLeft names.
PAINT("techsymxx.bmp", 122, 56) {
  Panel(canvas, canvas.Bounds());
  canvas.Text(canvas.Bounds(), "研究完了", kDim, 14, EAlign::kCenter, EFont::kGothic, true);
}
