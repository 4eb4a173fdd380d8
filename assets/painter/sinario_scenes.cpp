/*
 * Paints one of twelve small pictures, chosen by number, on a canvas of its own and copies it into
 * the caller's rectangle. Most scenes work from back to front: sky and sea, then land, then ships,
 * aircraft, smoke and fire, each covering what came before, so the order of the calls decides what
 * hides what. A CScene carries the light and is handed on to the painters, which keeps the parts
 * of a picture in the same daylight. Ships and aircraft stand at fixed pixel positions, so they do
 * not grow with the rectangle.
 */
#include "painter/sinario_scenes.h"

#include <cmath>
#include <functional>

#include "painter/country.h"
#include "painter/style.h"
#include "painter/world_map.h"

namespace {

const CShipShape kBattleship{"大和"}, kOldBattleship{"長門"}, kCarrier{"翔鶴"}, kCruiser{"高雄"}, kDestroyer{"陽炎"},
    kTransport{"日中型貨物船"}, kTanker{"日高速油槽船"}, kForeignCarrier{"ｴｾｯｸｽ"}, kForeignCruiser{"ﾉｰｻﾝﾌﾟﾄﾝ"};

// Places a row of aircraft, each 5% of the first one's width smaller than the one before and with
// a larger distance value: four from a width of 30 come out at 30, 28.5, 27 and 25.5. The width
// would reach zero at the twenty-first, so count must stay at 20 or below.
void Flight(CCanvas& canvas, CPoint2 first, CPoint2 step, int count, double width, const CAircraftShape& type,
            int nation, const CScene& scene, bool toTheRight, double angle = 0) {
  for (int i = 0; i < count; ++i)
    PlaceAircraft(canvas, {first.x + step.x * i, first.y + step.y * i}, width * (1 - 0.05 * i), type, nation, scene,
                  0.1 + 0.05 * i, toTheRight, angle);
}

// Burning oil tanks behind a tropical beach: the oil of the south.
void OilOfTheSouth(CCanvas& canvas) {
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), 34, scene, 3);
  CLandscape land = Coast(330, 60, 12);
  // % and * bind equally and run from the left, so the tanks stand alternately at 372 and 386,
  // behind the palms at 344 to 356.
  for (int i = 0; i < 5; ++i) land.models.push_back({OilTank(11, 12), {-20.0 + i * 30, 5, 372.0 + i % 2 * 14}, 0, 1});
  for (int i = 0; i < 12; ++i)
    land.models.push_back({Palm(17, i), {-120.0 + i * 21, 1.5, 344.0 + i % 3 * 6}, i * 40.0, 1});
  // The horizon has to be the row given to PaintSkyAndSea, here 34, or the land would not meet the
  // sea. The same holds for the other scenes with a landscape.
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 34, .height = 26}, land, scene);
  // The comma joins both calls into one statement, so the loop without braces lights a fire under
  // each column of smoke.
  for (const double x : {150.0, 200.0})
    PaintSmoke(canvas, {x, 24}, -130, 22, CColor(0.06, 0.05, 0.06, 0.95), static_cast<unsigned>(x)),
        PaintFlames(canvas, {x, 37}, 22, 20, 4);
  PlaceShip(canvas, {150, 66}, 92, kTransport, 0, scene, 0.05);
}

void GunDuel(CCanvas& canvas) {
  const CScene scene = CloudyDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), 38, scene, 6);
  PlaceShip(canvas, {64, 41}, 62, kForeignCruiser, 1, scene, 0.45, true);
  for (const double x : {132.0, 168.0, 236.0}) PaintSplash(canvas, {x, 56}, 36, static_cast<unsigned>(x));
  // PlaceShip paints the ship once, before the loop starts, and returns its muzzles, so the
  // flashes lie on top of the finished hull.
  for (const CPoint2& muzzle : PlaceShip(canvas, {176, 62}, 176, kBattleship, 0, scene, 0.04, true))
    PaintMuzzleFire(canvas, muzzle, 8, 2, -1);
}

void BattleLine(CCanvas& canvas) {
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, canvas.Bounds(), 40, scene, 9);
  // Counts down from the farthest ship, 60 wide at x = 34, to the nearest, 150 wide at x = 190, so
  // that nearer ships cover farther ones. Each ship's smoke is painted before it and rises from
  // behind it.
  for (int i = 3; i >= 0; --i) {
    const double width = 150 - i * 30, x = 190 - i * 52;
    PaintSmoke(canvas, {x, 56.0 - i * 4 - width * 0.17}, -width * 0.7, 9, CColor(0.12, 0.08, 0.12, 0.6), i);
    PlaceShip(canvas, {x, 60.0 - i * 5.4}, width, kOldBattleship, 0, scene, 0.05 + 0.1 * i);
  }
}

void CarriersLaunch(CCanvas& canvas) {
  CScene scene = Dawn();
  // Has to be set before the first painting call, as sky, ships and aircraft all take their light
  // from this scene.
  scene.sunX = 0.7;
  PaintSkyAndSea(canvas, canvas.Bounds(), 44, scene, 12);
  PlaceShip(canvas, {62, 47}, 70, kCarrier, 0, scene, 0.35);
  PlaceShip(canvas, {168, 64}, 176, kCarrier, 0, scene, 0.03);
  Flight(canvas, {252, 44}, {-26, -11}, 4, 30, AircraftType("A6M"), 0, scene, true, -9);
}

void JungleMountains(CCanvas& canvas) {
  const CScene scene = ClearDay();
  PaintSky(canvas, canvas.Bounds(), 52, scene, 14);
  CLandscape land;
  land.top = 800;
  // Used for both height and colour, so that bright crowns fall on the bumps and dark gaps between
  // them. The lambdas below hold it by copy.
  const auto crowns = [](double x, double z) { return Crowns(x, z, 30, 2); };
  land.height = [=](double x, double z) {
    // The mountains grow with distance between 500 and 3600. With every factor at 1 the terms add
    // up to 750, which stays below land.top.
    return 30 + 640 * Rise(500, 3600, z) * Hills(x, z, 1500, 61) + 60 * Hills(x, z, 400, 62) + 20 * crowns(x, z);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    return Mix(CColor(0x3F6A30), CColor(0x7A9050), Rise(300, 700, y)) * (0.55 + 0.6 * crowns(x, z)) *
           Grain(x / 6, z / 6);
  };
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 52, .height = 190}, land, scene);
  Flight(canvas, {118, 46}, {52, -15}, 3, 62, AircraftType("A6M"), 0, scene, true, -4);
}

// A tanker in the periscope of a submarine.
void Periscope(CCanvas& canvas) {
  canvas.Fill(canvas.Bounds(), CColor(0x04090C));
  // The view is painted whole on a second canvas, since only the copy further down goes through
  // the round clip.
  CCanvas view(canvas.Width(), canvas.Height());
  const CScene scene = CloudyDay();
  PaintSkyAndSea(view, view.Bounds(), 40, scene, 17);
  PaintSmoke(view, {206, 30}, -120, 20, CColor(0.06, 0.06, 0.07, 0.9), 2);
  PlaceShip(view, {184, 48}, 132, kTanker, 0, scene, 0.1);
  PaintFlames(view, {206, 44}, 26, 22, 5), PaintSplash(view, {206, 48}, 30, 4);
  PlaceShip(view, {98, 43}, 50, kTransport, 0, scene, 0.3);
  cairo_t* cairo = canvas.Cairo();
  // The clip holds until cairo_restore. The ring is drawn after that, because its stroke lies half
  // outside the circle and would otherwise lose its outer half.
  cairo_save(cairo);
  cairo_arc(cairo, 180, 39, 74, 0, 6.2832);
  cairo_clip(cairo);
  canvas.Copy(view, view.Bounds(), {0, 0});
  const CColor hair(0.02, 0.05, 0.06, 0.8);
  canvas.Line({104, 39}, {256, 39}, hair, 1), canvas.Line({180, 0}, {180, 78}, hair, 1);
  // Marks every 8 pixels, with a longer one at each fourth. The remainder is 0 for -8 and -4 too,
  // so both sides match.
  for (int i = -8; i <= 8; ++i)
    canvas.Line({180.0 + i * 8, i % 4 ? 36.0 : 33.0}, {180.0 + i * 8, i % 4 ? 42.0 : 45.0}, hair, 1);
  cairo_restore(cairo);
  canvas.Ring({180, 39}, 74, CColor(0x1B2A30), 3);
}

// A coral island with its airfield, as those see it who attack.
void Atoll(CCanvas& canvas) {
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), 12, scene, 20);
  CLandscape land;
  land.sea = -6;
  const auto ring = [](double x, double z) {  // metres inside the reef
    // The factor 0.8 stretches the ring in depth, and the sine gives it three bulges, with a
    // radius from 790 to 970. The result is positive in the lagoon, 880 at its centre, and
    // negative outside the reef.
    const double u = x - 330, v = (z - 3050) * 0.8, turn = std::atan2(v, u);
    return std::pair{880 + 90 * std::sin(turn * 3) - std::hypot(u, v), turn};
  };
  const auto island = [](double x, double z) {
    // Two ellipses, each 1 at its centre and 0 on its rim; the larger value joins them into one
    // island.
    return std::max(1 - std::hypot((x - 200) / 330, (z - 2730) / 190),
                    1 - std::hypot((x - 660) / 250, (z - 2900) / 130));
  };
  land.height = [=](double x, double z) {
    const double depth = ring(x, z).first;
    if (island(x, z) + 0.12 * Noise(x / 60, z / 60, 3, 3) > 0.05) return 3.0;
    // The water is shallowest over the reef and deepens to both sides. More than 160 outside, the
    // ground drops to -7, below land.sea; the lagoon, at most about -4.7, stays above it.
    return depth < -160 ? -7.0 : -1 - std::abs(depth) / 260;
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    // The same sum as in land.height, so sand and woods follow the ragged coast. Change both
    // together.
    const double depth = ring(x, z).first, inner = island(x, z) + 0.12 * Noise(x / 60, z / 60, 3, 3);
    if (y < 0) {
      // White where the distance is about 60 to 74 outside the ring: full within 12 of that line,
      // gone at 34. The colour fades out completely at -160, just where the ground drops away, so
      // no hard edge shows.
      const double surf = Rise(34, 12, std::abs(depth + 60 + 14 * Noise(x / 40, z / 40, 3, 4)));
      return CMatter(Mix(Mix(CColor(0x6FD0C0), CColor(0x2B93A8), Rise(0, 700, depth)), CColor(0xF8FCFA), surf)
                         .Alpha(Rise(-160, -20, depth)));
    }
    // Turns the axes by about 17 degrees round the middle of the larger ellipse. The first strip
    // is 500 long and 34 wide along u, the second crosses it at a slant.
    const double u = (x - 200) * 0.95 + (z - 2730) * 0.3, v = (z - 2730) * 0.95 - (x - 200) * 0.3;
    if ((std::abs(v) < 17 && std::abs(u) < 250) || (std::abs(u + v * 0.8) < 20 && std::abs(v) < 120))
      return CMatter(CColor(0xBDB8AA));
    return Mix(CColor(0xF0E4BC), Mix(kWoods, kGrass, Noise(x / 30, z / 30, 3, 5)), Rise(0.1, 0.24, inner));
  };
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 12, .height = 560}, land, scene);
  PaintSmoke(canvas, {176, 60}, -90, 28, CColor(0.1, 0.1, 0.1, 0.8), 3);
  Flight(canvas, {96, 22}, {44, 9}, 3, 46, AircraftType("D3A"), 0, scene, true, 20);
}

void NightBattle(CCanvas& canvas) {
  const CScene scene = Night();
  PaintSkyAndSea(canvas, canvas.Bounds(), 40, scene, 23);
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 40, .height = 18}, Coast(1500, 240, 5), scene);
  // A wide faint glow with a small bright one in it makes each shell.
  for (const CPoint2& star : {CPoint2{46, 13}, CPoint2{84, 8}, CPoint2{118, 15}})  // star shells
    canvas.Glow(star, 22, CColor(0.9, 0.95, 1, 0.4)), canvas.Glow(star, 4, CColor(1, 1, 0.95));
  canvas.Polygon({{176, 45}, {20, 30}, {20, 50}}, CColor(0.85, 0.92, 1, 0.22));  // a searchlight
  // A narrower beam over the first brightens its middle.
  canvas.Polygon({{176, 45}, {20, 35}, {20, 45}}, CColor(0.9, 0.95, 1, 0.25));
  // Lit by ClearDay instead of the night scene, as this ship lies in the searchlight; it is
  // painted after the beam so as to stand out against it.
  PlaceShip(canvas, {56, 45}, 70, kForeignCruiser, 1, ClearDay(), 0.1, true);
  PaintFlames(canvas, {62, 42}, 15, 14, 3);
  for (const CPoint2& muzzle : PlaceShip(canvas, {190, 63}, 152, kCruiser, 0, scene, 0, true))
    PaintMuzzleFire(canvas, muzzle, 7, 1, -1);
}

// Landing craft before a palm beach.
void AtollLanding(CCanvas& canvas) {
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), 30, scene, 26);
  CLandscape land;
  land.sea = -4;
  // Distance behind the waterline, negative at sea. The line slants: at x = 0 it lies at z = 205
  // to 219, at x = -100 it is 25 farther off.
  const auto inland = [](double x, double z) { return z - 205 + x * 0.25 - 14 * Noise(x / 40, 2, 3, 7); };
  land.height = [=](double x, double z) {
    const double edge = inland(x, z);
    // The beach climbs to 2.6 within about 19 and the sea bed sinks to -4.1 at 82 out, just below
    // land.sea, where the water colour has also faded to nothing. Beyond 150 inland the island
    // ends.
    return edge > 150 ? -9 : edge > 0 ? std::min(2.6, edge * 0.14) : std::max(-4.1, edge * 0.05);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    const double edge = inland(x, z), foam = Rise(2.4, 1, std::abs(edge + 2)) +
                                             Rise(3, 1.4, std::abs(edge + 24 + 8 * Noise(x / 12, z / 12, 2, 8)));
    if (y < 0)
      return CMatter(Mix(Mix(CColor(0x6FCFC2), CColor(0x2C8CA4), -edge / 80), CColor(0xFAFCFB), std::min(1.0, foam))
                         .Alpha(Rise(-82, -10, edge)));
    return Mix(kSand * 1.04, Mix(kGrass, kWoods, 0.5) * Grain(x, z),
               Rise(24, 40, edge + 10 * Noise(x / 8, z / 8, 2, 9)));
  };
  for (int i = 0; i < 34; ++i)
    land.Place(Palm(12 + i % 4, i), {-130 + i * 8.6, 0, 250.0 + i * 7 % 40 - i * 1.9}, i * 47);
  CModel bunker;
  bunker.Block({-8, -1, -5}, {8, 3, 5}, [](const CVec& p, const CVec& n) {
    // The dark slit is only on the side facing the viewer, at heights from 1.3 to 2.1.
    return CMatter(n.z < -0.5 && std::abs(p.y - 1.7) < 0.4 ? CColor(0x16150F) : CColor(0xA39C84));
  });
  land.Place(bunker, {26, 0, 228}, 10), land.Place(bunker, {-52, 0, 246}, -12);
  CModel boat;
  boat.Prism(CModel::EAxis::kX, {{-7, 0}, {-6.4, 2.2}, {6.6, 2.6}, {6.6, 0}}, -2, 2, Plain(CColor(0x67727A)))
      .Block({-1.4, 2.2, 3}, {1.4, 3.8, 6}, Plain(CColor(0x7C888F)));
  // The remainder staggers the boats at depths 138, 167, 150, 179 and 162, all still short of the
  // waterline.
  for (int i = 0; i < 5; ++i) land.models.push_back({boat, {-46.0 + i * 25, -0.3, 138.0 + i * 29 % 46}, 176, 1});
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 30, .height = 17}, land, scene);
  for (const CPoint2& at : {CPoint2{96, 47}, CPoint2{224, 41}})
    PaintBurst(canvas, at, 8, 0.62, 5), PaintSplash(canvas, {at.x + 13, at.y + 9}, 15, 4);
}

void AirBattle(CCanvas& canvas) {
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, canvas.Bounds(), 52, scene, 29);
  PlaceShip(canvas, {176, 66}, 146, kForeignCarrier, 1, scene, 0.05, true);
  PlaceShip(canvas, {66, 56}, 50, kForeignCruiser, 1, scene, 0.35, true);
  for (int i = 0; i < 26; ++i) {
    const CPoint2 burst{40 + 220 * Noise(i * 1.7, 1, 1, 2), 5 + 36 * Noise(i * 2.3, 4, 1, 3)};
    // A dark puff, then a lighter one up and to the right as its lit side.
    canvas.Glow(burst, 7.0 + i % 4, CColor(0.1, 0.09, 0.09, 0.95));
    canvas.Glow({burst.x + 3, burst.y - 2}, 5, CColor(0.3, 0.28, 0.27, 0.7));
  }
  for (int i = 0; i < 8; ++i)
    PlaceAircraft(canvas, {66 + i * 27.0, 11.0 + i * 19 % 30}, 24, AircraftType(i % 3 ? "D3A" : "A6M"), 0, scene, 0.05,
                  true, 12);
  PaintSmoke(canvas, {214, 40}, -46, 30, CColor(0.1, 0.09, 0.09, 0.85), 7), PaintFire(canvas, {214, 40}, 5, 2);
  PaintSplash(canvas, {246, 66}, 30, 3), PaintSplash(canvas, {98, 68}, 26, 6);
}

// The line that must hold, on the map.
void DefenceLine(CCanvas& canvas) {
  constexpr double kScale = 0.36;
  constexpr CPoint2 kCorner{96, 172};
  DrawWorldPart(canvas, canvas.Bounds(), kCorner, kScale);
  // Turns map coordinates into pixels with the same corner and scale as DrawWorldPart, so the line
  // stays on its places if either is changed. at(690, 130) gives about (214, -15), so the line
  // enters from above the picture.
  const auto at = [&](double x, double y) { return CPoint2{(x - kCorner.x) * kScale, (y - kCorner.y) * kScale}; };
  // The Kuriles, the Bonins, the Marianas, Truk, the west of New Guinea.
  const std::vector<CPoint2> line{at(690, 130), at(640, 200), at(590, 280), at(610, 350),
                                  at(640, 410), at(540, 440), at(470, 460)};
  cairo_t* cairo = canvas.Cairo();
  // A wide dark stroke, then a narrower red one, leaves a dark border. cairo_stroke clears the
  // path, so it is built anew in each pass.
  for (const auto& [color, width] : {std::pair{CColor(0.1, 0, 0, 0.7), 6.0}, std::pair{CColor(0xE8402E), 3.5}}) {
    cairo_move_to(cairo, line[0].x, line[0].y);
    for (size_t i = 1; i + 1 < line.size(); ++i) {
      const CPoint2 middle{(line[i].x + line[i + 1].x) / 2, (line[i].y + line[i + 1].y) / 2};
      // Both control points are the corner itself, so the curve bends towards it and runs on to
      // the middle of the next stretch, which keeps the joints smooth. The line ends half-way
      // between the last two points.
      cairo_curve_to(cairo, line[i].x, line[i].y, line[i].x, line[i].y, middle.x, middle.y);
    }
    cairo_set_source_rgba(cairo, color.r, color.g, color.b, color.a);
    cairo_set_line_width(cairo, width);
    cairo_stroke(cairo);
  }
}

// Heavy bombers over the holy mountain, which stands as near as its size is small.
void Homeland(CCanvas& canvas) {
  CScene scene = ClearDay();
  scene.sunHeight = 0.7, scene.clouds = 0.3;
  PaintSky(canvas, canvas.Bounds(), 64, scene, 32);
  CLandscape land;
  land.top = 800;
  land.height = [](double x, double z) {
    const double away = std::hypot(x - 330, z - 3300), turn = std::atan2(z - 3300, x - 330);
    // Noise that changes fast with the angle and slowly with the distance makes gullies that run
    // down the slope.
    const double gully = Noise(turn * 9 + 40, away / 520, 3, 63) - 0.5;
    // The top is flat for 60 round the peak; at 780 away the height has fallen to 680 / e, about
    // 250. The max keeps the base of pow from going negative, which with the exponent 0.95 would
    // give NaN.
    return 680 * std::exp(-std::pow(std::max(0.0, away - 60) / 720, 0.95)) * (1 + 0.14 * gully) +
           50 * Rise(700, 1500, z) * Hills(x, z, 700, 64);
  };
  land.ground = [](double x, double z, double y, double) -> CMatter {
    // The noise shifts the snow line by up to 110 either way, so it is ragged: at a noise of 0.5
    // snow sets in at 330 and is full at 390.
    const double snow = Rise(330, 390, y + 220 * (Noise(x / 60, z / 90 + y / 200, 4, 65) - 0.5));
    const CColor wood = Mix(CColor(0x4B6B3E), CColor(0x5E5A62), Rise(120, 380, y));
    return CMatter(Mix(wood * Grain(x / 5, z / 5), CColor(0xFFFFFF), snow));
  };
  PaintLandscape(canvas, canvas.Bounds(), {.horizon = 64, .height = 60}, land, scene);
  Flight(canvas, {86, 44}, {62, -15}, 3, 74, AircraftType("B-29"), 2, scene, false);
}

}  // namespace

void PaintSinarioScene(CCanvas& canvas, const CRect& rect, int sinario) {
  // The position in this table is the scene's number, 0 to 11, so the order must not change.
  constexpr void (*kScenes[])(CCanvas&) = {OilOfTheSouth,   GunDuel,   BattleLine,  CarriersLaunch,
                                           JungleMountains, Periscope, Atoll,       NightBattle,
                                           AtollLanding,    AirBattle, DefenceLine, Homeland};
  // On a canvas of its own each scene can count pixels from (0, 0), and ships or smoke that
  // overhang are cut off at its edge instead of running into the surroundings.
  CCanvas scene(rect.Width(), rect.Height());
  kScenes[sinario](scene);
  canvas.Copy(scene, scene.Bounds(), rect.TopLeft());
}
