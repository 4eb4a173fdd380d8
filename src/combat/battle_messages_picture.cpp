// What stands above the messages of battles, and the paper of those in land battles.
#include "painter/scenery.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

// The form of a field telegram: the game writes on it in black.
void Telegram(CCanvas& canvas) {
  const CRect all = canvas.Bounds();
  canvas.Shade(all, [](int x, int y) {
    const double fibre = Noise(x / 9.0, y / 2.5, 3, 71), stain = Noise(x / 90.0, y / 90.0, 3, 72);
    return CColor(0xF1E6C4) * (0.92 + 0.08 * fibre + 0.06 * stain);
  });
  for (const auto& [edge, color] : {std::pair{0, kBrassDark}, {1, kBrass}, {2, kBrassLight}, {3, kBrassDark}})
    canvas.Frame(all.Inflated(-edge), color);
}

void Falling(CCanvas& canvas, CPoint2 at, double width, const CAircraftShape& shape, int nation, const CScene& scene,
             double angle) {
  PaintSmoke(canvas, {at.x - 6, at.y - 2}, -96, 54, CColor(0.07, 0.07, 0.08, 0.9), 4);
  PlaceAircraft(canvas, at, width, shape, nation, scene, 0.05, true, angle);
  PaintFlames(canvas, {at.x - 6, at.y + 3}, 16, 15, 2);
}

// Fighters over the clouds.
void Dogfight(CCanvas& canvas, const CScene& scene) {
  PaintSky(canvas, canvas.Bounds(), 130, scene, 12);
  canvas.Clipped(canvas.Bounds(), [&] {
    Falling(canvas, {182, 58}, 58, AircraftType("F4F"), 2, scene, 24);
    PlaceAircraft(canvas, {66, 34}, 92, AircraftType("A6M"), 0, scene, 0, true, 8);
    for (const double gun : {0.0, 5.0})  // tracers
      for (int i = 0; i < 4; ++i)
        canvas.Line({112.0 + i * 15, 40 + gun + i * 4.0}, {119.0 + i * 15, 42 + gun + i * 4.0}, CColor(0xFFF2A8), 1.4);
  });
  canvas.Frame(canvas.Bounds(), kBrass);
}

// Shells burst among the attackers.
void Flak(CCanvas& canvas, const CScene& scene, bool allied) {
  const CAircraftShape& type = AircraftType(allied ? "SBD" : "B5N");
  const int nation = allied ? 2 : 0;
  PaintSky(canvas, canvas.Bounds(), 130, scene, 15);
  canvas.Clipped(canvas.Bounds(), [&] {
    for (int i = 0; i < 9; ++i) {
      const CPoint2 at{16.0 + i * 27, 14.0 + i * 37 % 66};
      canvas.Glow(at, 10, CColor(0.1, 0.1, 0.1, 0.95));
      canvas.Glow({at.x + 5, at.y - 3}, 7, CColor(0.17, 0.16, 0.16, 0.85));
      if (i % 3 == 1) canvas.Glow(at, 7, CColor(1, 0.75, 0.35));
    }
    PlaceAircraft(canvas, {58, 30}, 62, type, nation, scene, 0.1, true, 2);
    PlaceAircraft(canvas, {118, 68}, 50, type, nation, scene, 0.15, true, 2);
    Falling(canvas, {196, 44}, 60, type, nation, scene, 22);
  });
  canvas.Frame(canvas.Bounds(), kBrass);
}

const bool kAdded = [] {
  const auto add = [](const char* format, int number, const auto& paint) {
    AddPicture(Format(format, number), 240, 96, paint);
  };
  // Clear, cloudy, night: as the skies of air combat.
  CScene (*const kCombatSkies[])() = {ClearDay, CloudyDay, Night};
  for (int i = 0; i < 3; ++i)
    add("abmsg%d.bmp", i + 1, [scene = kCombatSkies[i]](CCanvas& canvas) { Dogfight(canvas, scene()); });
  // As the skies of raids; from 4 on the Allies attack.
  CScene (*const kRaidSkies[])() = {Storm, ClearDay, CloudyDay, Night};
  for (int i = 0; i < 8; ++i)
    add("bbmsg%d.bmp", i, [=, scene = kRaidSkies[i % 4]](CCanvas& canvas) { Flak(canvas, scene(), i >= 4); });
  return true;
}();

}  // namespace

// Losses; fire, with its picture above three lines or two.
PAINT("lbmsg1.bmp", 388, 178) { Telegram(canvas); }
PAINT("LBMSG2.bmp", 332, 180) { Telegram(canvas); }
PAINT("LBMSG3.bmp", 332, 166) { Telegram(canvas); }
