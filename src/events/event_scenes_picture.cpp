// Scenes of events: notices on the map, the event screen.
#include <cmath>
#include <numbers>

#include "events/event_picture.h"
#include "painter/country.h"
#include "painter/style.h"

namespace {

const CShipShape kBattleship{"長門"}, kCarrier{"翔鶴"}, kCruiser{"高雄"};
const CShipShape kForeign{"ﾉｰｽｶﾛﾗｲﾅ"}, kDestroyer{"陽炎"};

// Paints from far to near, since each call covers what is already there: the two ships near the
// horizon, splashes, the large battleship, and its fire last. The caller chooses the scene, so one
// composition serves both day and night.
void Encounter(CCanvas& canvas, const CScene& scene) {
  PaintSkyAndSea(canvas, canvas.Bounds(), 58, scene, 2);
  PlaceShip(canvas, {172, 60}, 62, kForeign, 1, scene, 0.45, true);
  PlaceShip(canvas, {216, 59}, 38, kDestroyer, 1, scene, 0.5, true);
  for (double x : {150.0, 190.0}) PaintSplash(canvas, {x, 64}, 30, static_cast<unsigned>(x));
  // PlaceShip returns the ship's muzzles as points of the canvas. Of these, just the ones right of
  // x = 90 fire, towards the two ships at x = 172 and 216.
  for (const CPoint2& muzzle : PlaceShip(canvas, {72, 96}, 176, kBattleship, 0, scene, 0.08))
    if (muzzle.x > 90) PaintMuzzleFire(canvas, muzzle, 12, 2, 1);
  canvas.Frame(canvas.Bounds(), kBrassDark);
}

// A parliament: a hall with a portico below a dome, and two wings.
CModel Capitol() {
  const CColor stone(0xECE8DC);
  // Makes a surface whose columns stand `every` units apart. It captures by value because the
  // surface outlives this call.
  const auto columns = [=](double every) {
    return [=](const CVec& p, const CVec& n) {
      // u runs along the wall: a wall whose normal points mostly along x is measured in z, the
      // others in x. Subtracting the floor keeps share between 0 and 1 left of the middle too: u =
      // -1 with every = 3.2 gives -0.3125 + 1 = 0.6875.
      const double u = std::abs(n.x) > std::abs(n.z) ? p.z : p.x, share = u / every - std::floor(u / every);
      // The first 0.34 of each share is a column, the rest a dark opening. Faces that look up (n.y
      // of 0.5 or more) stay stone. The remainder lies between -8 and 8 and is at most -6.5 for y
      // from just above 9 to 10.5, which leaves a solid band between two rows of windows.
      const bool window = n.y < 0.5 && share > 0.34 && std::remainder(p.y - 1, 16.0) > -6.5;
      return CMatter(stone * (window ? 0.5 : 0.94 + 0.06 * Noise(p.x, p.y, 2, 3)));
    };
  };
  const CSurface plain = Plain(stone, 0.04);
  CModel model;
  // The front looks towards negative z: the body begins at z = -9, the wings at -15, the portico
  // at -19, and the steps reach -30.
  model.Block({-62, -2, -12}, {62, 5, 14}, Plain(stone * 0.9, 0.05)).Block({-60, 5, -9}, {60, 17, 14}, columns(3.4));
  for (double side : {-48.0, 48.0})
    model.Block({side - 13, 5, -15}, {side + 13, 18, 12}, columns(3.2))
        .Prism(CModel::EAxis::kZ, {{side - 14, 18}, {side, 22}, {side + 14, 18}}, -16, 12, plain);
  model.Block({-19, 5, -19}, {19, 19, 14}, columns(3.2));
  model.Prism(CModel::EAxis::kZ, {{-20, 19}, {0, 25.5}, {20, 19}}, -20, 14, plain);
  // Each block starts 2 further forward and ends 1 lower than the one before, with tops at 4, 3,
  // 2, 1 and 0. All reach back to the portico, so that no gap opens between them.
  for (int i = 0; i < 5; ++i) model.Block({-17, -2, -22.0 - i * 2}, {17, 4.0 - i, -19}, plain);  // steps
  model.Cone({0, 18, 2}, {0, 27, 2}, 14.5, 14.5, plain)
      .Cone({0, 27, 2}, {0, 37, 2}, 12.5, 12.5, [=](const CVec& p, const CVec&) {
        // The full turn times 5 is about 31.4, hence some 31 columns around the drum, each light
        // for 0.42 of its share.
        const double turn = std::atan2(p.z - 2, p.x) * 5;
        return CMatter(stone * (turn - std::floor(turn) > 0.42 ? 0.5 : 1));
      });
  // The ball is a whole one around y = 39. Its radius of 12.4 is less than the drum's 12.5, so the
  // lower half stays hidden and the upper shows as the dome, up to y = 53. The lantern starts at
  // 52, inside it.
  model.Cone({0, 37, 2}, {0, 39, 2}, 13.3, 13.3, plain)
      .Ball({0, 39, 2}, {12.4, 14, 12.4}, [=](const CVec& p, const CVec&) {
        const double rib = std::atan2(p.z - 2, p.x) * 4;
        return CMatter(stone * (rib - std::floor(rib) < 0.12 ? 0.82 : 1));
      });
  model.Cone({0, 52, 2}, {0, 57.5, 2}, 2.6, 2.2, columns(1.2))
      .Cone({0, 57.5, 2}, {0, 62, 2}, 1.4, 0.5, Plain(CColor(0x6E7E70)));
  return model;
}

// On a thin stand that begins at `foot`; `at` is the middle of its ribbed head, `size` its height.
void Microphone(CCanvas& canvas, CPoint2 at, double size, CPoint2 foot) {
  const CColor dark(0x1B2024), chrome(0xAEB8BE);
  const double half = size * 0.31;  // of the width
  const CPoint2 neck{at.x, at.y + size * 0.78};
  // Stand and fork are each drawn twice, wide and dark and then narrow and bright, which leaves a
  // dark outline.
  canvas.Line(neck, foot, dark, size * 0.13), canvas.Line(neck, foot, chrome, size * 0.05);
  std::vector<CPoint2> fork;  // that holds the head
  // Half an ellipse in 17 points: from the left of the head at its middle height, down to 0.76 of
  // the size below it, and up again on the right. The lowest point meets the neck at 0.78.
  for (int i = 0; i <= 16; ++i) {
    const double turn = i * std::numbers::pi / 16;
    fork.push_back({at.x - std::cos(turn) * half * 1.5, at.y + std::sin(turn) * size * 0.76});
  }
  canvas.Lines(fork, dark, size * 0.14), canvas.Lines(fork, chrome, size * 0.06);
  const CRect head{static_cast<int>(at.x - half), static_cast<int>(at.y - size / 2), static_cast<int>(at.x + half) + 1,
                   static_cast<int>(at.y + size / 2) + 1};
  canvas.Round(head.Inflated(1), half, dark);
  canvas.Shade(head, [&](int x, int y) {
    // Both are measured in half widths. The head is a capsule: its sides are straight while |down|
    // is at most end, 0.5 / 0.31 - 1 = 0.61, and beyond that round. Pixels outside get alpha 0 and
    // keep what lies behind.
    const double across = (x + 0.5 - at.x) / half, down = (y + 0.5 - at.y) / half, end = size / 2 / half - 1;
    if (std::hypot(across, std::max(0.0, std::abs(down) - end)) > 1) return CColor(0, 0, 0, 0);
    const double light = std::exp(-(across + 0.35) * (across + 0.35) * 5);
    // Every third row is a dark slit, counted from the top of the head so that the pattern moves
    // with it. The band across the middle has none.
    const bool band = std::abs(down) < 0.3, slit = !band && (y - head.top) % 3 == 0;
    return Mix(CColor(0x565F66), CColor(0xF4F7F8), light) * (slit ? 0.3 : band ? 0.8 : 1);
  });
}

// The speaker's desk, close to the eye.
void Lectern(CCanvas& canvas, CPoint2 top) {
  const CColor wood(0x5A3620);
  // The body comes first, because the board's front edge covers its upper two rows. It reaches
  // down to y = 160, beyond a picture 158 high, so the caller clips.
  canvas.Polygon({{top.x - 50, top.y + 14}, {top.x + 50, top.y + 14}, {top.x + 44, 160}, {top.x - 44, 160}},
                 wood * 0.7);
  canvas.Polygon({{top.x - 46, top.y}, {top.x + 46, top.y}, {top.x + 56, top.y + 12}, {top.x - 56, top.y + 12}},
                 wood * 1.3);
  canvas.Polygon(
      {{top.x - 56, top.y + 12}, {top.x + 56, top.y + 12}, {top.x + 56, top.y + 16}, {top.x - 56, top.y + 16}},
      wood * 0.45);
  canvas.Polygon({{top.x - 20, top.y + 2}, {top.x + 18, top.y + 2}, {top.x + 21, top.y + 10}, {top.x - 23, top.y + 10}},
                 CColor(0xEFEBDD));  // his speech
}

// Oil that shoots up from `foot` and falls back on all sides.
void Gusher(CCanvas& canvas, CPoint2 foot, double height, unsigned seed) {
  const double spread = height * 0.62;
  const CRect area{static_cast<int>(foot.x - spread), static_cast<int>(foot.y - height * 1.15),
                   static_cast<int>(foot.x + spread) + 1, static_cast<int>(foot.y) + 1};
  canvas.Shade(area, [&](int px, int py) {
    // Measured in heights of the gusher, so that its shape is the same at any size: up is 0 at the
    // foot and 1 at full height, across is 0 in the middle.
    const double up = (foot.y - py) / height, across = (px + 0.5 - foot.x) / height;
    // The jet widens upwards; from its head fountains fall in arcs.
    const double jet = 1 - std::abs(across) / (0.035 + 0.09 * up * up);
    // Positive inside an ellipse around up = 0.9, about 0.33 to each side and 0.24 up and down.
    const double crown = 1 - std::hypot(across * 1.9, (up - 0.9) * 2.6) / 0.62;
    // Positive below the parabola on which the oil falls: 1.02 high in the middle, 0.79 at across
    // = 0.3, and near the ground at 0.62, the edge of the area. The factors of fall fade it out
    // above that curve, close to the jet and far outside.
    const double arc = 1.02 - up - 2.6 * across * across,
                 fall = std::min(1.0, 0.35 + arc * 0.7) * Rise(-0.05, 0.1, arc) * Rise(0.02, 0.14, std::abs(across)) *
                        Rise(0.55, 0.3, std::abs(across));
    // Drops are stretched upwards, 2.6 to 9 pixels, and look like falling streaks. Folds fray the
    // edges of jet and crown.
    const double drops = Noise(px / 2.6, py / 9.0, 4, seed), folds = Noise(px / 9.0, py / 11.0, 4, seed + 1);
    // The densest of the three shapes counts, so overlaps don't add up. The jet stops at up = 1,
    // where the crown takes over.
    const double density = std::max({Rise(-0.35, 0.25, jet + (folds - 0.5) * 1.2) * (up < 1 ? 1 : 0),
                                     Rise(0, 0.3, crown + (folds - 0.5) * 1.1), fall * Rise(0.42, 0.75, drops) * 0.75});
    // The same noise (seed + 1) read a little aside, less folds, gives its slope, which lights the
    // cloud like a relief. Subtracting across makes the left side brighter.
    const double light =
        std::clamp(0.25 + (Noise(px / 9.0 + 0.2, py / 11.0 + 0.2, 4, seed + 1) - folds) * 3.2 - across, 0.0, 1.0);
    return Mix(CColor(0x120D0A), CColor(0x6E5440), light).Alpha(density);
  });
}

// Oil is struck.
void PaintOilField(CCanvas& canvas) {
  constexpr int kHorizon = 178;
  CScene scene = ClearDay();
  scene.sunHeight = 0.7;
  PaintSky(canvas, canvas.Bounds(), kHorizon, scene, 8);
  CLandscape land;
  land.top = 240;
  // The ground is almost flat where the wells and trucks stand; the hills rise only from z = 500
  // on.
  land.height = [](double x, double z) {
    return 1.5 * Noise(x / 30, z / 30, 3, 2) + Rise(500, 2600, z) * 220 * Hills(x, z, 1400, 3);
  };
  land.ground = [](double x, double z, double y, double steep) -> CMatter {
    // Spilt oil lies around the wells.
    double oil = 0;
    // The same places as in kWells below: a well that is moved has to be moved in both. Oil is 1
    // at a well and sinks to 0 at 15 to the side or 19 in depth.
    for (const auto& [wx, wz] : {std::pair{-34.0, 135.0}, std::pair{8.0, 185.0}, std::pair{52.0, 150.0}})
      oil = std::max(oil, 1 - std::hypot((x - wx) / 15, (z - wz) / 19));
    const CColor earth = Mix(Mix(CColor(0xB89C68), kDry, Noise(x / 25, z / 25, 3, 4)), Mix(kWoods, kRock, steep),
                             Rise(30, 160, y) * 0.8) *
                         Grain(x, z);
    return Mix(earth, CColor(0x1E1712), Rise(0.1, 0.4, oil + 0.5 * (Noise(x / 5, z / 6, 3, 5) - 0.5)));
  };
  const CCamera camera = Aimed({.horizon = kHorizon, .height = 14}, canvas.Bounds());
  // From far to near, as the gushers are painted in this order and a nearer one has to cover those
  // behind.
  constexpr CVec kWells[] = {{8, 0, 185}, {52, 0, 150}, {-34, 0, 135}};
  for (const CVec& well : kWells) land.Place(Derrick(30), well, 20);
  land.Place(TruckModel(CColor(0x7E7A58)), {-8, 0, 112}, 25);
  land.Place(TruckModel(CColor(0x7E7A58)), {22, 0, 120}, -30);
  for (int i = 0; i < 4; ++i) land.Place(OilTank(7, 8), {-96.0 + i * 17, 0, 215.0 + i * 6});
  land.Place(House(14, 8, CColor(0x7A5A44)), {88, 0, 190}, -12), land.Place(Crates(4, 3), {34, 0, 108}, 12);
  PaintLandscape(canvas, canvas.Bounds(), camera, land, scene);
  // Painted over the finished landscape, with the camera giving the point of the canvas for a
  // height of 29 at each well. Dividing by the distance makes near ones taller: about 62, 77 and
  // 85 pixels. The seeds 3, 8 and 13 lie apart because Gusher also uses seed + 1.
  for (int i = 0; i < 3; ++i) Gusher(canvas, camera.At({kWells[i].x, 29, kWells[i].z}), 11500 / kWells[i].z, i * 5 + 3);
}

}  // namespace

PAINT("infodsp1.bmp", 231, 121) { Encounter(canvas, ClearDay()); }
PAINT("infodsp2.bmp", 231, 121) { Encounter(canvas, Night()); }
PAINT("infodsp4.bmp", 231, 121) {  // a fleet raids a base
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 62, scene, 4);
  CLandscape coast = Coast(1300, 190, 3);
  AddHarbour(coast, 1000, false);
  // The camera's horizon has to be the 62 of the sea, or the coast would not sit on it.
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 62, .height = 30}, coast, scene);
  for (int i = 0; i < 3; ++i)
    PaintSmoke(canvas, {42.0 + i * 64, 56}, -70, 34, CColor(0.08, 0.07, 0.08, 0.8), i),
        PaintFlames(canvas, {42.0 + i * 64, 67}, 20, 17, i);
  PlaceShip(canvas, {130, 104}, 180, kCarrier, 0, scene, 0.1);
  for (int i = 0; i < 3; ++i)
    PlaceAircraft(canvas, {60.0 + i * 42, 24.0 - i % 2 * 9}, 26, Attacker(10), 0, scene, 0.2, false, -6);
  canvas.Frame(canvas.Bounds(), kBrassDark);
}
PAINT("infodsp6.bmp", 231, 121) {  // a signal arrives
  Panel(canvas, canvas.Bounds());
  CompassRose(canvas, {58, 60}, 46);
  canvas.Fill({112, 24, 214, 98}, CColor(0xE9DFC0)), canvas.Frame({112, 24, 214, 98}, kBrassDark);
  canvas.Text({112, 28, 214, 46}, "至急電報", kSunRed, 15, EAlign::kCenter, EFont::kMincho, true);
  // Lines of writing with uneven ends: the right edges are 204, 167, 170 and 173.
  for (int i = 0; i < 4; ++i) canvas.Fill({122, 54 + i * 10, 204 - i * 37 % 40, 56 + i * 10}, CColor(0x6B5F48));
}
PAINT("eventdsp1.bmp", 640, 158) {  // a submarine from Europe comes in
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 80, scene, 5);
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 80, .height = 16}, Coast(1900, 150, 8), scene);
  PlaceShip(canvas, {510, 86}, 90, kCruiser, 0, scene, 0.4, true);
  PlaceShip(canvas, {260, 126}, 340, {"呂500潜"}, 8, scene, 0.05);
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("eventdsp2.bmp", 640, 158) {  // the president speaks to the nation
  constexpr int kHorizon = 126;
  CScene scene = ClearDay();
  scene.sunHeight = 0.7, scene.clouds = 0.5;
  PaintSky(canvas, canvas.Bounds(), kHorizon, scene, 21);
  CLandscape land;
  land.ground = [](double x, double z, double, double) -> CMatter {
    // Negative on the way, which is 9 wide to each side of the middle. Beyond z = 270 it widens by
    // 2 for each unit, to 69 at z = 300, and becomes the court before the building.
    const double way = std::abs(x) - 9 - (z > 270 ? (z - 270) * 2 : 0);
    return Mix(CColor(0x7C9A4C) * Grain(x / 3, z / 3), CColor(0xCFC6B0), Rise(0.8, -0.8, way));
  };
  land.Place(Capitol(), {0, 0, 355});
  // Even trees stand left, odd ones right. The nearest to the middle is at 52 + 250 * 0.16 = 92,
  // so none hides the building, which reaches 62 to each side.
  for (int i = 0; i < 44; ++i) {
    const double side = i % 2 ? 1 : -1, away = 250 + i * 5.0;
    land.Place(Tree(11 + i % 5, Mix(kWoods, CColor(0x7A9448), i % 3 * 0.4), i),
               {side * (52 + away * 0.16 + i * 13 % 60 * 1.9), 0, away}, i * 40);
  }
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = kHorizon, .height = 9}, land, scene);
  for (const int x : {20, 508}) {
    canvas.Line({x + (x < 300 ? 0.0 : 112.0), 6}, {x + (x < 300 ? 0.0 : 112.0), 158}, CColor(0xB8924A), 3);
    Flag(canvas, CRect::At(x, 10, 112, 70), 1);
  }
  canvas.Clipped(canvas.Bounds(), [&] {
    constexpr CPoint2 kDesk{196, 122};
    // The middle microphone comes last, to stand before the others. The desk follows and covers
    // the feet of the stands.
    for (const double side : {-1.0, 1.0, 0.0})
      Microphone(canvas, {kDesk.x + side * 31, side == 0 ? 78.0 : 86.0}, 32, {kDesk.x + side * 25, kDesk.y + 4});
    Lectern(canvas, kDesk);
  });
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("eventdsp3.bmp", 640, 158) {  // balloon bombs on the wind
  PaintSkyAndSea(canvas, canvas.Bounds(), 138, Dawn(), 9);
  constexpr struct {
    double x, y, radius;
  } kBalloons[] = {{96, 44, 30}, {212, 36, 21}, {306, 62, 15}, {388, 34, 12}, {452, 58, 9}, {530, 40, 7}, {590, 62, 5}};
  for (const auto& [x, y, r] : kBalloons) {
    // The ropes run from inside the balloon to one point below it; the disc, painted afterwards,
    // hides their upper ends.
    for (const double dx : {-0.7, -0.25, 0.25, 0.7})
      canvas.Line({x + dx * r, y + r * 0.7}, {x, y + r * 2.2}, CColor(0x4A4038), 0.8);
    canvas.Disc({x, y}, r, CColor(0xB9B09C));
    canvas.Ellipse({x - r * 0.25, y - r * 0.2}, r * 0.6, r * 0.7, CColor(0xE9E2CE));
    canvas.Fill(CRect::At(static_cast<int>(x - r * 0.18), static_cast<int>(y + r * 2.2), static_cast<int>(r * 0.36) + 1,
                          static_cast<int>(r * 0.3) + 1),
                CColor(0x2C2620));
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}
PAINT("EVENTBG3.bmp", 674, 338) {  // as high as there is room above the text
  constexpr CRect inner{17, 14, 657, 324};
  PaintNoticeFrame(canvas, canvas.Bounds(), inner);
  // PaintOilField fills the whole canvas it is given and counts its horizon from the top, so it
  // gets one of the size of the opening, which is then copied into the frame.
  CCanvas field(inner.Width(), inner.Height());
  PaintOilField(field);
  canvas.Copy(field, field.Bounds(), inner.TopLeft());
}
