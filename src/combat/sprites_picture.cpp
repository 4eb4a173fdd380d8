/*
 * Paints the sprite sheets of the battle animations, from muzzle flashes to the target marker.
 * AddSheet turns a function that draws one frame into a painter for the whole sheet, with file,
 * cell size and frame count taken from the layout. The helpers above it draw explosions, sparks
 * and water columns for a given moment or size. All sheets are added while kAdded is initialised.
 */
#include <cmath>

#include "combat/sprites_layout.h"
#include "painter/data_files.h"
#include "painter/scenery.h"

namespace {

// Each spark is a short line over the outer 28 percent of its own radius. Frames that share a seed
// give Noise the same inputs, so their sparks differ only through the radius.
void Sparks(CCanvas& canvas, CPoint2 at, double radius, int count, unsigned seed) {
  for (int i = 0; i < count; ++i) {
    const double a = Noise(i * 3.1, 5, 1, seed) * 12.57, r = radius * (0.55 + 0.45 * Noise(i * 2.3, 7, 1, seed));
    canvas.Line({at.x + r * 0.72 * std::cos(a), at.y + r * 0.72 * std::sin(a)},
                {at.x + r * std::cos(a), at.y + r * std::sin(a)}, CColor(0xFFD27A), 1.7);
  }
}

// The sprite's edge is hard: what is half transparent is cut at its middle.
void Explosion(CCanvas& canvas, CPoint2 at, double size, double t, unsigned seed) {
  // The square root makes the burst grow quickly at first: from 0.62 of the size at t 0 to 0.845
  // at 0.25, and 1.07 at the end. It also drifts upwards.
  PaintBurst(canvas, {at.x, at.y - size * 0.15 * t}, size * (0.62 + 0.45 * std::sqrt(t)), t, seed);
  // No sparks in the first instant or once the fire fades: of the eight bomb frames, 1 to 4 have
  // them.
  if (t > 0.05 && t < 0.7) Sparks(canvas, at, size * (0.7 + 0.3 * t), 6, seed);
}

void Column(CCanvas& canvas, double x, double foot, double width, double height, unsigned seed) {
  // The height is a divisor below, so an empty column must end here.
  if (height <= 0) return;
  const CRect area{static_cast<int>(x - width), static_cast<int>(foot - height) - 4, static_cast<int>(x + width) + 1,
                   static_cast<int>(foot) + 1};
  canvas.Shade(area, [&](int px, int py) {
    // Here up runs from 0 at the foot to 1 at the top, and across is 1 at the nominal edge, which
    // narrows from 0.5 to 0.28 of the width.
    const double up = (foot - py) / height, across = (px + 0.5 - x) / (width * (0.5 - 0.22 * up));
    const double spray = Noise(px / 3.4, py / 9.0 + 40, 4, seed),
                 fold = Noise(px / 3.4 + 0.5, py / 9.0 + 40.3, 4, seed);
    // Noise frays the edge. Above three quarters of the height the second term thins the column:
    // at the very top even the middle shows only where spray is over 0.2.
    if (std::abs(across) + std::max(0.0, up - 0.75) * 3 > 0.55 + spray) return CColor(0, 0, 0, 0);
    // The difference between two samples of noise close together acts as a slope and gives the
    // water relief; the left side is lighter.
    const double light = std::clamp(0.62 + (fold - spray) * 4 - across * 0.4, 0.0, 1.0);
    return Mix(CColor(0x6FA2B8), CColor(0xF8FDFF), light);
  });
  for (int i = 0; i < 14; ++i)
    canvas.Disc({x + (Noise(i * 2.9, 1, 1, seed) - 0.5) * width * 2.1, foot - height * Noise(i * 1.3, 9, 1, seed)}, 1.1,
                CColor(0xE3F1F8));
  canvas.Ellipse({x, foot}, width * 0.75, width * 0.16, CColor(0xD5E6EE));
}

bool AddSheet(const CSpriteSheet& sheet, const std::function<void(CCanvas&, int frame, double age)>& draw) {
  // Captured by value, so the painter doesn't depend on the caller's arguments still being there
  // when it runs.
  return AddPicture(sheet.file, sheet.cell.cx * 2, sheet.cell.cy * sheet.frames, [=](CCanvas& canvas) {
    for (int frame = 0; frame < sheet.frames; ++frame) {
      // A canvas of its own for each frame cuts off whatever reaches past the cell, which would
      // otherwise spill into the next frame or the mask.
      CCanvas cell(sheet.cell.cx, sheet.cell.cy);
      // Age runs from 0 to 1: three frames get 0, 0.5 and 1. A single frame gets 0, which avoids
      // dividing by zero.
      draw(cell, frame, sheet.frames > 1 ? frame / (sheet.frames - 1.0) : 0);
      canvas.Masked(cell, sheet.Picture(frame).TopLeft(), sheet.Mask(frame).TopLeft());
    }
  });
}

const bool kAdded = [] {
  AddSheet(kAirMuzzleFlash, [](CCanvas& c, int frame, double) {
    // The flash is longest in the middle frame: its tip lies at x 25.4, then 2, then 15.
    constexpr double kPower[] = {0.55, 1, 0.75};
    for (double y : {8.0, 21.0})
      PaintFlash(c, {54, y}, {54 - 52 * kPower[frame], y + frame - 1}, 13 * kPower[frame], frame + static_cast<int>(y));
  });
  AddSheet(kAirBurst, [](CCanvas& c, int frame, double) {
    if (frame < 3) return Explosion(c, {40, 42}, 34, 0.1 + frame * 0.3, 5);
    const double t = (frame - 3) / 2.0;  // driven back: trailing smoke, no fire
    PaintPuff(c, {40, 40 - 6 * t}, 15 + 16 * t, CColor(0x6F7478), CColor(0xEEF0F0), 8);
    if (frame == 3) Sparks(c, {40, 40}, 20, 8, 3);
  });
  AddSheet(kBombExplosion, [](CCanvas& c, int, double age) { Explosion(c, {40, 52 - 8 * age}, 36, age, 11); });
  AddSheet(kAntiAircraftFlash, [](CCanvas& c, int, double) {
    PaintFlash(c, {18, 39}, {11, 8}, 12, 1);
    PaintFlash(c, {42, 39}, {49, 8}, 12, 2);
    PaintFlash(c, {30, 39}, {30, 1}, 18, 3);
  });
  AddSheet(kShellHit, [](CCanvas& c, int, double age) { Explosion(c, {40, 42}, 35, 0.08 + 0.72 * age, 21); });
  AddSheet(kDepthChargeHit, [](CCanvas& c, int, double age) {
    PaintPuff(c, {40, 42}, 24 + 16 * age, CColor(0x3F86A6), CColor(0xF2FBFE), 31);
    if (age < 0.9) PaintBurst(c, {40, 42}, 15 - 6 * age, 0.1 + 0.3 * age, 32);
  });
  AddSheet(kTorpedoHit, [](CCanvas& c, int, double age) {
    // The sine lets the column rise and sink a little again: about 34, 66 and 63 high over the
    // three frames.
    Column(c, 22.5, 76, 22 + 8 * age, 34 + 36 * std::sin(age * 2.2), 41);
    if (age < 0.9) PaintBurst(c, {22.5, 66}, 14 - 5 * age, 0.2 + 0.3 * age, 42);
  });
  AddSheet(kDudTorpedo, [](CCanvas& c, int frame, double age) {
    Column(c, 22.5, 76, 9, frame == 1 ? 18 : 9, 43);
    c.Line({2, 77 - age}, {20 - 4 * age, 76 - age}, CColor(0x46535C), 3);
  });
  AddSheet(kLandExplosion, [](CCanvas& c, int, double age) { Explosion(c, {13.5, 15}, 12, 0.1 + 0.7 * age, 51); });
  return AddSheet(kTargetMarker, [](CCanvas& c, int, double) {
    // The marker is drawn twice, dark and wide, then bright and narrower, which leaves a dark
    // outline that stands out on any background.
    c.Ring({24, 24}, 19, CColor(0x2A0A08), 5), c.Ring({24, 24}, 19, CColor(0xFF4A36), 3);
    for (int i = 0; i < 4; ++i) {
      const double dx = i == 0 ? 1 : i == 2 ? -1 : 0, dy = i == 1 ? 1 : i == 3 ? -1 : 0;
      c.Line({24 + dx * 9, 24 + dy * 9}, {24 + dx * 24, 24 + dy * 24}, CColor(0x2A0A08), 4.6);
      c.Line({24 + dx * 10, 24 + dy * 10}, {24 + dx * 23, 24 + dy * 23}, CColor(0xFFB02E), 2.6);
    }
  });
}();

}  // namespace
