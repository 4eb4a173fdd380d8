// Scenes of events: notices on the map, the event screen, the ending.
#include <cmath>

#include "painter/scenery.h"
#include "painter/style.h"

namespace {

const CShipShape kBattleship = Ship(4, 225).Tower(), kCarrier = Ship(1, 250), kCruiser = Ship(7, 200).Funnels(2, true);
const CShipShape kForeign = Ship(4, 210).Turrets(2, 1, 3), kDestroyer = Ship(19, 118);

// Day and night share this picture, and only the scene differs. Things are painted from far to
// near, since later ones cover earlier ones; the frame comes last so that nothing runs over it.
void Encounter(CCanvas& canvas, const CScene& scene) {
  PaintSkyAndSea(canvas, canvas.Bounds(), 58, scene, 2);
  PlaceShip(canvas, {172, 60}, 62, kForeign, 1, scene, 0.45, true);
  PlaceShip(canvas, {216, 59}, 38, kDestroyer, 1, scene, 0.5, true);
  // The position serves as the seed too, which gives the two splashes different shapes.
  for (double x : {150.0, 190.0}) PaintSplash(canvas, {x, 64}, 30, static_cast<unsigned>(x));
  // PlaceShip returns the muzzles, and those left of 90 stay silent, so the ship fires toward the
  // enemy on the right.
  for (const CPoint2& muzzle : PlaceShip(canvas, {72, 96}, 176, kBattleship, 0, scene, 0.08))
    if (muzzle.x > 90) PaintFire(canvas, {muzzle.x + 4, muzzle.y - 1}, 8, 3);
  canvas.Frame(canvas.Bounds(), kBrassDark);
}

}  // namespace

PAINT("infodsp1.bmp", 231, 121) { Encounter(canvas, ClearDay()); }
PAINT("infodsp2.bmp", 231, 121) { Encounter(canvas, Night()); }
PAINT("infodsp4.bmp", 231, 121) {  // a fleet raids a base
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 62, scene, 4);
  PaintHills(canvas, canvas.Bounds(), 26, 64, CColor(0x4C5E42), scene, 0.2, 3);
  // Fire and smoke are joined by a comma, so both belong to the loop without braces. They stand at
  // x 40, 102 and 164, before the carrier is painted over the scene.
  for (int i = 0; i < 3; ++i)
    PaintFire(canvas, {40.0 + i * 62, 52}, 9, i),
        PaintSmoke(canvas, {40.0 + i * 62, 48}, -60, 34, CColor(0.08, 0.07, 0.08, 0.8), i);
  PlaceShip(canvas, {130, 104}, 180, kCarrier, 0, scene, 0.1);
  // The middle aircraft flies 9 higher: y is 24, 15, 24.
  for (int i = 0; i < 3; ++i)
    PlaceAircraft(canvas, {60.0 + i * 42, 24.0 - i % 2 * 9}, 26, Attacker(10), 0, scene, 0.2, false, -6);
  canvas.Frame(canvas.Bounds(), kBrassDark);
}
PAINT("infodsp6.bmp", 231, 121) {  // a signal arrives
  Panel(canvas, canvas.Bounds());
  CompassRose(canvas, {58, 60}, 46);
  canvas.Fill({112, 24, 214, 98}, CColor(0xE9DFC0)), canvas.Frame({112, 24, 214, 98}, kBrassDark);
  canvas.Text({112, 28, 214, 46}, "至急電報", kSunRed, 15, EAlign::kCenter, EFont::kMincho, true);
  // The lines of writing end unevenly: i * 37 % 40 gives 0, 37, 34, 31, so the right ends are 204,
  // 167, 170 and 173.
  for (int i = 0; i < 4; ++i) canvas.Fill({122, 54 + i * 10, 204 - i * 37 % 40, 56 + i * 10}, CColor(0x6B5F48));
}
PAINT("infodsp7.bmp", 231, 121) {  // balloon bombs on the wind
  CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 98, scene, 9);
  // All parts of a balloon are measured in its radius r, so the smaller ones look farther off
  // without numbers of their own.
  for (const auto& [x, y, r] :
       {std::tuple{62.0, 36.0, 22.0}, std::tuple{132.0, 26.0, 15.0}, std::tuple{186.0, 44.0, 10.0}}) {
    // The ropes go first, as the envelope must cover their upper ends. They meet at 2.2 r below
    // the centre, where the load hangs.
    for (double dx : {-0.7, -0.25, 0.25, 0.7})
      canvas.Line({x + dx * r, y + r * 0.7}, {x, y + r * 2.2}, CColor(0x4A4038), 0.8);
    canvas.Disc({x, y}, r, CColor(0xB9B09C)),
        canvas.Ellipse({x - r * 0.25, y - r * 0.2}, r * 0.6, r * 0.7, CColor(0xE9E2CE));
    // The added 1 makes up for the cut to whole pixels and keeps a tiny load visible: for r = 22
    // it is 8 wide and 7 high, for r = 10 it is 4 by 4.
    canvas.Fill(CRect::At(static_cast<int>(x - r * 0.18), static_cast<int>(y + r * 2.2), static_cast<int>(r * 0.36) + 1,
                          static_cast<int>(r * 0.3) + 1),
                CColor(0x2C2620));
  }
  canvas.Frame(canvas.Bounds(), kBrassDark);
}

PAINT("eventdsp1.bmp", 640, 130) {  // a submarine from Europe comes in
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 66, scene, 5);
  PaintHills(canvas, canvas.Bounds(), 34, 68, CColor(0x4A5940), scene, 0.35, 8);
  // The distant cruiser comes before the submarine, which lies nearer and may cover it.
  PlaceShip(canvas, {510, 72}, 90, kCruiser, 0, scene, 0.4, true);
  PlaceShip(canvas, {260, 108}, 330, Ship(27, 77), 8, scene, 0.05);
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("eventdsp2.bmp", 640, 130) {  // the president speaks
  canvas.FillDown(canvas.Bounds(), CColor(0x1A2438), CColor(0x0B1018));
  Flag(canvas, {24, 16, 160, 112}, 1), Flag(canvas, {480, 16, 616, 112}, 1);
  canvas.Glow({320, 50}, 110, CColor(1, 0.9, 0.7, 0.35));
  const CColor suit(0x1D2230), skin(0xD8AE8C);
  canvas.Polygon({{270, 130}, {278, 84}, {302, 74}, {338, 74}, {362, 84}, {370, 130}}, suit);
  canvas.Polygon({{311, 74}, {320, 98}, {329, 74}}, CColor(0xEDEDE8)),
      canvas.Polygon({{317, 78}, {323, 78}, {325, 104}, {320, 110}, {315, 104}}, CColor(0x8E2A2E));
  // The hair is painted after the face and covers its top; the collar and tie are already there,
  // so the chin lies over them.
  canvas.Ellipse({320, 50}, 17, 22, skin), canvas.Ellipse({320, 33}, 17, 8, CColor(0x8E8F92));
  canvas.Line({309, 47}, {331, 47}, CColor(0x3B2A22), 1), canvas.Ring({313, 48}, 4, CColor(0x3B2A22)),
      canvas.Ring({327, 48}, 4, CColor(0x3B2A22));
  canvas.Line({314, 61}, {326, 61}, CColor(0x8C5A48), 1.6);
  // The desk hides the lower part of the suit, and the microphones must follow it to stand in
  // front.
  canvas.FillDown({236, 108, 404, 130}, CColor(0x6E4A2A), CColor(0x3B2614));
  // The outer two lean to the middle by 0.3 of their distance from 320: the one at 288 ends at
  // 297.6, the one at 352 at 342.4.
  for (double x : {288.0, 320.0, 352.0})
    canvas.Line({x, 108}, {x + (320 - x) * 0.3, 88}, CColor(0x9AA2A8), 2),
        canvas.Round(CRect::At(static_cast<int>(x + (320 - x) * 0.3) - 5, 78, 10, 13), 4, CColor(0x3E474E));
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("EVENTBG3.bmp", 640, 330) {  // oil is struck
  const CScene scene = ClearDay();
  PaintSky(canvas, canvas.Bounds(), 200, scene, 8);
  canvas.Fill({0, 200, 640, 330}, CColor(0x8E8557));
  PaintHills(canvas, canvas.Bounds(), 130, 220, CColor(0x6F8660), scene, 0.45, 2, 0.45),
      PaintHills(canvas, canvas.Bounds(), 196, 330, CColor(0x8E7F4E), scene, 0.05, 5, 0.45);
  for (int i = 0; i < 3; ++i) {
    // The towers stand at x 150, 320 and 490. The middle one has its foot 26 higher and is 40
    // shorter, so it seems to stand farther back.
    const double x = 150 + i * 170, foot = 282 - i % 2 * 26, height = 170 - i % 2 * 40;
    for (int drop = 0; drop < 70; ++drop) {
      // t is how far a drop has flown. It starts at the tower's top, is about 31 above it at t =
      // 0.5 and about 58 below it at t = 1, while it spreads sideways and shrinks.
      const double t = Noise(drop * 1.7, i, 1, 3), side = (Noise(drop * 2.9, i, 1, 4) - 0.5) * 90 * t;
      canvas.Disc({x + side, foot - height - 46 * std::sin(t * 3.1) + 60 * t * t}, 4 * (1.2 - t), CColor(0x15120F));
    }
    for (double side : {-1.0, 1.0})
      canvas.Line({x + side * 30, foot}, {x + side * 6, foot - height}, CColor(0x4A3A26), 4);
    // The legs are 30 from the middle at the foot and 6 at the top, so at the part a of the height
    // they are 30 - 24 * a away. The braces use the same formula and end exactly on the legs.
    for (int step = 0; step < 6; ++step) {
      const double a = step / 6.0, b = (step + 1) / 6.0;
      canvas.Line({x - 30 + 24 * a, foot - height * a}, {x + 30 - 24 * b, foot - height * b}, CColor(0x5C4930), 2),
          canvas.Line({x + 30 - 24 * a, foot - height * a}, {x - 30 + 24 * b, foot - height * b}, CColor(0x5C4930), 2);
    }
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}

// The five results of a war: peace, defeat, neutral end, victory, missed.
PAINT("scnend3.bmp", 764, 726) {
  for (int result = 0; result < 5; ++result) {
    // Each result gets a canvas of its own, so smoke or ships that run over the edge can't reach
    // the neighbouring picture.
    CCanvas cell(382, 242);
    CScene scene = result == 1 ? Storm() : result == 4 ? CloudyDay() : result == 2 ? ClearDay() : Dawn();
    PaintSkyAndSea(cell, cell.Bounds(), 140, scene, 30 + result);
    if (result == 0) {  // two ships side by side, guns at rest
      PlaceShip(cell, {280, 150}, 150, kForeign, 1, scene, 0.25, true),
          PlaceShip(cell, {130, 176}, 230, kBattleship, 0, scene, 0.1);
    } else if (result == 1) {
      PlaceShip(cell, {190, 178}, 260, kBattleship, 0, scene, 0.2);
      for (int i = 0; i < 3; ++i)
        PaintFire(cell, {110.0 + i * 70, 156}, 17, i),
            PaintSmoke(cell, {110.0 + i * 70, 146}, -190, 110, CColor(0.06, 0.06, 0.07, 0.9), i);
      PaintRain(cell, cell.Bounds(), 0.5);
    } else if (result == 2) {
      PlaceShip(cell, {190, 174}, 240, kCruiser, 0, scene, 0.15);
    } else if (result == 3) {
      // The two distant ships come first, and the large battleship is laid over them.
      PlaceShip(cell, {300, 146}, 100, kCarrier, 0, scene, 0.4),
          PlaceShip(cell, {90, 148}, 110, kCruiser, 0, scene, 0.4),
          PlaceShip(cell, {200, 186}, 310, kBattleship, 0, scene, 0.06);
      // The five form a wedge: y is 66, 55, 44, 55, 66, with the middle one foremost.
      for (int i = 0; i < 5; ++i)
        PlaceAircraft(cell, {110.0 + i * 44, 44.0 + std::abs(i - 2) * 11}, 30, Fighter(9.1), 0, scene, 0.15);
      Ensign(cell, {16, 14, 92, 66}, 0);
    } else {
      PlaceShip(cell, {230, 148}, 90, Ship(32, 130), 0, scene, 0.5);
    }
    cell.Frame(cell.Bounds(), kBrass), cell.Frame(cell.Bounds().Inflated(-1), kBrassDark);
    // The sheet has two columns and three rows: result 3 goes to (382, 242), result 4 to (0, 484).
    canvas.Copy(cell, cell.Bounds(), {result % 2 * 382, result / 2 * 242});
  }
  // Five results leave the sixth cell empty, so a plain panel fills it.
  Panel(canvas, {382, 484, 764, 726});
}
