// The screen of air attacks: sky above row 400, sea or land below it, and the target of a raid on a base.
#include <algorithm>
#include <cmath>

#include "combat/air/air_raid_layout.h"
#include "painter/country.h"
#include "painter/data_files.h"
#include "platform/text.h"

namespace {

// As large as the BBSea and BBLand pictures, whose top row is the horizon.
const CRect kGround{0, 0, 1024, 310};
// Land and target are seen by one eye, so that the target's ground goes over into the land around it.
constexpr double kEye = 70, kFocus = 1024;
CCamera LandCamera() { return {.middle = 512, .horizon = 0, .height = kEye, .focus = kFocus}; }
// The land's camera moved by the place of the target's picture in the window, so that a point on
// the ground falls on the same spot of the screen in both. Height and focus must stay equal to
// those of LandCamera.
CCamera TargetCamera() {
  return {.middle = 512.0 - kRaidTargetPlace.x,
          .horizon = 0.0 + kRaidHorizon - kRaidTargetPlace.y,
          .height = kEye,
          .focus = kFocus};
}

// 0 where a target lies, 1 away from it.
double AwayFromTarget(double x, double z) {
  // Column and row in the target's picture at which this point of the ground is seen. The row
  // follows from kFocus * kEye / z: at 280 metres the ground lies 256 rows below the horizon.
  const double u = 512 + kFocus * x / z - kRaidTargetPlace.x, v = kFocus * kEye / z + kRaidHorizon - kRaidTargetPlace.y;
  // Distance in pixels beyond the left, right or upper edge of the 660 columns; below the picture
  // nothing is added. Rows weigh 2.2 times as much, so the change is complete 70 columns to the
  // side but already about 32 rows above.
  return Rise(0, 70, std::hypot(std::max({-u, u - 660, 0.0}), std::max(-v, 0.0) * 2.2));
}

// ---- targets

struct CSite {
  // What the builders below fill: they put models and lamps into the landscape, and Target paints
  // it afterwards.
  CLandscape land;
  bool night;
  int size;  // 1 small to 3 large

  void Put(const CModel& model, double x, double z, double turn = 0) { land.Place(model, {x, 0, z}, turn); }
  // Does nothing by day, so the builders can call it without asking for the time.
  void Lamp(double x, double z, double height = 6) {
    if (night) land.lamps.push_back({{x, height, z}, CColor(1, 0.76, 0.42), 11});
  }
};

// Metres to the right of the eye, for a column of the target's picture. Bombs fall around column 340.
double Right(double column, double z) { return (column - TargetCamera().middle) * z / kFocus; }

void Factory(CSite& site) {
  // Places are given as picture columns and turned into metres for their depth, so a model moved
  // nearer or farther keeps its column.
  const auto put = [&](const CModel& model, double column, double z, double turn = 0) {
    site.Put(model, Right(column, z), z, turn);
  };
  put(Store(36, 11, CColor(0x6B6F70)), 290, 372), put(House(16, 9, CColor(0x7A4B3C), 2, site.night), 410, 366);
  for (int i = 0; i < site.size; ++i) {
    // The first works stand close to where the bombs fall; sizes 2 and 3 add one on the left and
    // one on the right.
    const double column = i == 0 ? 330 : i == 1 ? 148 : 512;
    put(Works(38, 24, site.night), column, 322, 3 - i * 4);
    put(Chimney(19, true), column - 44, 300), put(Chimney(19, true), column + 26, 302);
    put(OilTank(5, 7), column + 76, 306), put(OilTank(3.4, 5), column + 74, 286);
    put(Store(20, 8, CColor(0x7A4B3C), 4), column - 24, 278, -3);
    put(Crates(4, i), column + 26, 274), put(TruckModel(kOlive), column + 58, 268, 14);
    site.Lamp(Right(column - 60, 284), 284), site.Lamp(Right(column + 44, 288), 288);
  }
}

// Depths in metres, except that kRunwayHalf is half a width. SiteGround paints the concrete by
// them, and the depths in Airfield must agree: parked aircraft at 270 and 282 stand on the apron,
// hangars at 388 behind the taxiway.
constexpr double kRunway = 318, kRunwayHalf = 11, kApronNear = 258, kApronFar = 290, kTaxiway = 362;

void Airfield(CSite& site) {
  const auto put = [&](const CModel& model, double column, double z, double turn = 0) {
    site.Put(model, Right(column, z), z, turn);
  };
  for (int i = 0; i < site.size; ++i) {
    // Columns 268, 334 and 202: the third hangar goes to the left, as at 400 it would stand in the
    // way of the tower at 412.
    const double column = 268 + 66 * (i == 2 ? -1 : i);
    put(Hangar(8.5, 18), column, 388), site.Lamp(Right(column, 372), 372);
  }
  put(Tower(11), 412, 384), put(House(15, 7, CColor(0x6F7358), 1, site.night), 452, 390), put(Mast(14), 484, 396);
  for (int i = 0; i < site.size; ++i) put(Shelter(6.5, 9), i == 1 ? 566 : 524 + 21 * i, 376);
  const int planes = 2 + site.size * 2;
  // The row grows outwards from column 340 by integer division, which cuts towards zero: i = 0 to
  // 4 give 340, 396, 284, 452 and 228.
  for (int i = 0; i < planes; ++i)  // bombers behind, fighters before them
    put(ParkedAircraft(i % 3 ? CColor(0x8A9266) : CColor(0xB9BEBC), i % 4 == 3 ? 2 : 1),
        340 + (i % 2 ? 1 : -1) * (i + 1) / 2 * 56, i % 4 == 3 ? 282 : 270, -28);
  for (int i = 0; i < site.size; ++i) put(ParkedAircraft(CColor(0x8A9266)), 232 + 92 * i, 256, -28);
  put(TruckModel(kOlive), 300, 298, 20), put(TruckModel(kOlive), 420, 300, -8);
}

void Stores(CSite& site) {
  const CColor roofs[] = {CColor(0x7A4B3C), CColor(0x7C8182), CColor(0x6F7B56)};
  for (int i = 0; i < site.size * 4; ++i) {
    // Size 1 has one row of four places; larger sites have two rows of size * 2 places, filled in
    // turn, even i in front.
    const int row = site.size == 1 ? 0 : i % 2, place = site.size == 1 ? i : i / 2,
              places = site.size == 1 ? 4 : site.size * 2;
    // Centred on column 340: four places lie at 193, 291, 389 and 487.
    const double z = row ? 346 : 298, column = 340 + (place - (places - 1) / 2.0) * 98;
    // A pair of tanks takes the place of a store at place 2 in front and at places 0 and 4 behind,
    // so tanks do not stand behind tanks.
    if ((place + row * 2) % 4 == 2) {
      for (double side : {-22.0, 22.0}) site.Put(OilTank(6, 7.5), Right(column + side, z), z);
    } else {
      site.Put(Store(25, 12, roofs[(i + row) % 3]), Right(column, z), z, 3);
    }
  }
  for (int i = 0; i < site.size * 3; ++i) {
    // Crates and trucks take turns, 66 columns apart around 340; size 1 gives 274, 340 and 406.
    const double column = 340 + (i - site.size * 1.5 + 0.5) * 66, z = 268 + i % 2 * 6;
    if (i % 2)
      site.Put(TruckModel(kOlive), Right(column, z), z, i * 40);
    else
      site.Put(Crates(4, i), Right(column, z), z, 8);
  }
  site.Lamp(Right(270, 282), 282), site.Lamp(Right(400, 282), 282), site.Lamp(Right(340, 322), 322);
}

// Scaled distance from a point to the nearest of the trenches, which lie 40 metres apart from z =
// 268 on. Both the shape of the ground in Troops and its colours in SiteGround come from this
// value, so they stay in step.
double TrenchDistance(double x, double z, int lines) {
  // They end before the picture does.
  const double column = TargetCamera().middle + kFocus * x / z, beyond = std::abs(column - 335) - 130 - 50 * lines;
  double best = 99;
  for (int i = 0; i < lines; ++i) {
    // A zigzag that repeats every 22 metres. The clamp cuts its tips into straight runs: at x = 0
    // the first trench lies at z = 263, at x = 11 at 273.
    const double bend = std::abs(std::remainder(x + i * 7, 22.0)) - 5.5;
    best = std::min(best, std::abs(z - 268 - i * 40 - std::clamp(bend * 1.6, -5.0, 5.0)) * 0.75);
  }
  // Past the end of the lines, every 5 columns add 1 to the distance, so the trench runs out
  // gradually instead of being cut off.
  return best + std::max(0.0, beyond / 5);
}

void Troops(CSite& site) {
  const int lines = site.size;
  site.land.top = 1.5, site.land.sea = -9;
  // Floor 1.5 metres deep up to a distance of 0.7, level ground at 1.5, then a bank up to 0.8 high
  // that has gone again at 4.2.
  site.land.height = [=](double x, double z) {
    const double d = TrenchDistance(x, z, lines);
    return -1.5 * Rise(1.5, 0.7, d) + 0.8 * Rise(1.3, 1.9, d) * Rise(4.2, 2.6, d);
  };
  for (int line = 0; line < lines; ++line)
    for (int i = 0; i < 5; ++i) {
      // The posts stand 18 metres behind their trench. Each line is shifted by 22 columns against
      // the one before, and the gaps widen with the number of lines: 82, 102 or 122 columns.
      const double z = 286 + line * 40.0, column = 340 + (i - 2) * (62.0 + 20 * lines) + line * 22;
      // The offset to the right is in picture columns, the one away from the eye in metres.
      const auto put = [&](const CModel& model, double right, double away, double turn) {
        site.Put(model, Right(column + right, z + away), z + away, turn);
      };
      if (i == 0 || i == 3) put(TankModel(kOlive), 0, 0, 14), put(TankModel(kOlive), 34, 4, 14);
      if (i == 1)
        put(GunModel(kOlive, 3.2, 16), 0, 0, 8), put(GunModel(kOlive, 3.2, 16), 36, 2, 8),
            put(Crates(3, line), 14, 6, 0);
      if (i == 2) put(Tent(6), 0, 6, 10), put(Tent(6), 30, 9, 10);
      if (i == 4) put(TruckModel(kOlive), 0, 0, 24), put(GunModel(kOlive, 3.6, 60), -36, 2, 30);
    }
}

// The ground between the buildings; towards its edge the land around it.
CMatter SiteGround(double x, double z, int kind, int size) {
  // The same projection as in AwayFromTarget; columns measure the outline of the site, metres its
  // details.
  const double u = 512 + kFocus * x / z - kRaidTargetPlace.x, v = kFocus * kEye / z + kRaidHorizon - kRaidTargetPlace.y;
  // The fourth powers make a rectangle with round corners about column 335 and row 82. It reaches
  // 232, 279 or 326 columns to each side for sizes 1 to 3.
  const double rim = std::pow(std::abs((u - 335) / (185 + 47 * size)), 4) + std::pow(std::abs((v - 82) / 72), 4);
  // Transparent, so that the picture of the land shows through around the site.
  if (rim > 1) return CColor(0, 0, 0, 0);
  const CColor meadow = Meadow(x, z);
  // Noise frays the edge before the worn earth fades out. What remains there is Meadow, which Land
  // also uses around the target on flat and rough ground, so the two pictures meet in one colour.
  const double ragged = rim + 0.5 * (Noise(x / 9, z / 9, 4, 12) - 0.5), worn = Rise(0.75, 0.4, ragged);
  const CColor earth = Mix(CColor(0xAE9A74), kGrass, 0.45 * Rise(0.5, 0.65, Noise(x / 12, z / 12, 4, 13))) *
                       (0.78 + 0.4 * Noise(x / 0.7, z / 2.4, 3, 14));
  if (kind == 1) {
    // Half the length of the apron in columns: 108, 170 or 232. The concrete consists of slabs 5
    // metres wide, each with a tint of its own and dark joints.
    const double half = 46 + size * 62, slab = Noise(std::floor(x / 5), std::floor(z / 5), 1, 15);
    const double along = std::abs(u - 335);
    const CColor concrete =
        kConcrete * (0.86 + 0.14 * slab + 0.12 * Noise(x / 2, z / 2, 3, 16)) *
        (std::abs(std::remainder(x, 5.0)) < 0.12 || std::abs(std::remainder(z, 5.0)) < 0.12 ? 0.86 : 1);
    // The runway comes first, because the connecting strips below cross its depth and would
    // otherwise paint over its markings.
    if (along < half + 30 && std::abs(z - kRunway) < kRunwayHalf) {
      // Dashes of 7 metres with gaps of 7.
      const bool middle = std::abs(z - kRunway) < 0.5 && std::remainder(x, 14.0) > 0;
      // Stripes across both ends, 1.8 metres wide with equal gaps.
      const bool threshold = along > half + 6 && along < half + 22 && std::remainder(z, 3.6) > 0;
      return middle || threshold ? CMatter(CColor(0xE6E4D8)) : CMatter(concrete * 0.9);
    }
    if (along < half && z > kApronNear && z < kApronFar) return concrete;
    // One strip at each end, from 26 to 2 columns inside the apron's length; the absolute value in
    // along gives both from one test.
    if (std::abs(along - half + 14) < 12 && z > kApronFar - 1 && z < kTaxiway) return concrete * 0.95;
    if (std::abs(z - kTaxiway) < 5 && along < half - 2) return concrete * 0.95;
  }
  // The limits follow the profile in Troops: dark earth inside, lighter on the bank, and meadow
  // again at 4.4, where the bank has ended.
  if (kind == 3)
    if (const double d = TrenchDistance(x, z, size); d < 4.4)
      return CMatter(Mix(Mix(CColor(0x574630), kEarth, Rise(1.3, 1.9, d)), meadow, Rise(2.6, 4.4, d)) *
                     (0.85 + 0.3 * Noise(x / 0.7, z, 3, 17)));
  return Mix(meadow, earth, worn * (kind == 3 ? 0.35 : kind == 1 ? 0.3 : 0.85));
}

// 2 to 4 factory, large to small, 5 to 7 by night; 8 to 13 airfield; 14 to 19 stores; 20 to 25 troops and trenches.
void Target(CCanvas& canvas, int number, const CScene& day) {
  // Six pictures for each kind: three by day from large to small, then three by night. Number 12
  // gives kind 1 and place 4, an airfield of size 2 by night.
  const int kind = (number - 2) / 6, place = (number - 2) % 6;
  CSite site{.night = place >= 3, .size = 3 - place % 3};
  site.land.ground = [=, size = site.size](double x, double z, double, double) { return SiteGround(x, z, kind, size); };
  // The order is that of the kinds which SiteGround tests: 1 is the airfield, 3 the troops.
  constexpr void (*kKinds[])(CSite&) = {Factory, Airfield, Stores, Troops};
  kKinds[kind](site);
  // Night pictures ignore the scene handed in, so they need no twin under clouds.
  PaintLandscape(canvas, canvas.Bounds(), TargetCamera(), site.land, site.night ? Night() : day);
}

// ---- the land around

void Wood(CLandscape& land, int count, double left, double right, double near, double far, bool palms, unsigned seed) {
  for (int i = 0; i < count; ++i) {
    const double t = Noise(i * 2.17, 3, 1, seed), z = near + (far - near) * t,
                 x = left + (right - left) * Noise(i * 3.31, 8, 1, seed + 1);
    // The count is that of attempts, not of trees: places at the target, on the beach or in the
    // water are dropped.
    if (AwayFromTarget(x, z) < 0.6 || land.Ground(x, z) < 0.8) continue;
    land.Place(palms ? Palm(9 + i % 4, i) : Tree(7 + i % 5, Mix(kWoods, CColor(0x6C8A3C), i % 3 * 0.3), i), {x, 0, z},
               i * 50);
  }
}

void Village(CLandscape& land, int count, double x, double z, bool night, unsigned seed) {
  const CColor roofs[] = {CColor(0x8A5240), CColor(0x6A5A48), CColor(0x73706A)};
  for (int i = 0; i < count; ++i) {
    // Three houses to a row, 21 metres apart, with 23 metres between the rows; noise moves each a
    // little off the grid.
    const CVec at{x + (i % 3 - 1) * 21 + 9 * Noise(i * 1.7, 1, 1, seed), 0,
                  z + i / 3 * 23 + 9 * Noise(i * 2.3, 5, 1, seed)};
    // By integer division only every fourth house, i = 3, 7 and so on, gets 2 as its fourth
    // argument. The turns lie between -16 and 23 degrees.
    land.Place(House(9 + i % 3 * 3, 7, roofs[i % 3], 1 + i % 4 / 3, night), at, -16 + i * 37 % 40);
    if (night && i % 3 == 0) land.lamps.push_back({{at.x + 4, 5, at.z - 8}, CColor(1, 0.74, 0.4), 9});
  }
}

// Woods far off; closer by stand single trees.
double Wooded(double x, double z) {
  return Rise(0.56, 0.6, Noise(x / 130, z / 130, 3, 33)) * Rise(420, 480, z + 40 * Noise(x / 30, 2, 2, 46));
}

// 1 flat, 2 rough, 3 a harbour on the mainland, 4 one on an island.
void Land(CCanvas& canvas, int kind, const CScene& scene) {
  const bool night = scene.stars > 0;
  CLandscape land;
  land.top = 66;
  const bool coast = kind >= 3, island = kind == 4;
  // The sea is painted before the land, because the shallows are half transparent and let it show
  // through. Their colour in land.ground fades out at -5, the level set here.
  if (coast) PaintSea(canvas, kGround, 0, scene, kind), land.sea = -5;
  land.height = [=](double x, double z) {
    // Bumps, crowns and slopes are multiplied by this, so the ground is flat where the target's
    // picture is laid over it.
    const double away = AwayFromTarget(x, z);
    if (kind == 1) {
      const double far = Rise(1500, 6000, z);
      return away * 4 * Noise(x / 160, z / 160, 3, 31) + far * 58 * Hills(x, z, 2600, 32) +
             away * 8 * Crowns(x, z, 7, 5) * Wooded(x, z);
    }
    if (kind == 2) {
      // The slopes form a valley around x = 60: they begin at 470 metres there, but 300 metres to
      // either side already at 230.
      const double rise = away * Rise(470, 760, z + std::abs(x - 60) * 0.8);
      return away * 3 * Noise(x / 60, z / 60, 3, 34) +
             rise * (44 * Hills(x, z, 420, 35) + 22 * Hills(x, z, 90, 36) * Hills(x, z, 420, 35));
    }
    // The shore runs behind the target; the island's bends back on both sides.
    const double shore = island ? 570 - (x - 60) * (x - 60) / 640 : 640 + 90 * std::sin(x / 210) + 0.25 * x;
    // Height of the beach, negative in the water. On the mainland it gains 1 metre in 16 and meets
    // its limit of 2.5 some 40 metres before the shore, on the island 1 in 30 and after 75.
    const double inland = (shore + 46 * (Noise(x / 90, z / 200, 3, 36) - 0.5) - z) / (island ? 30 : 16);
    // The coast across the water, for the mainland only. The -3 keeps it below the surface until
    // its hills have grown enough.
    const double far = island ? -9 : 60 * Hills(x, z, 3000, 37) * Rise(2400, 5200, z) * Rise(-300, 2600, x) - 3;
    // The higher of near land and far coast counts; -9 is the sea floor.
    return std::max({std::clamp(inland, -9.0, 2.5) +
                         std::max(0.0, away * 3 * (Noise(x / 40, z / 40, 3, 38) - 0.3)) * Rise(2, 2.5, inland),
                     -9.0, far});
  };
  land.ground = [=](double x, double z, double y, double steep) -> CMatter {
    const double away = AwayFromTarget(x, z), grain = Grain(x, z);
    if (coast && y < 1.3) {
      // Shallow water, greener and denser towards the beach: the alpha falls from 0.85 at the
      // surface to 0 at -5.
      if (y < 0) return CMatter(Mix(CColor(0x3FA9A8), CColor(0x1E6E92), -y / 5).Alpha(0.85 * (1 + y / 5)));
      // A white line of surf, its width varied by noise.
      if (y < 0.22 + 0.25 * Noise(x / 6, z / 6, 2, 40)) return CMatter(CColor(0xF4F8F6));
      return CMatter(kSand * (0.85 + 0.2 * grain));
    }
    const CColor meadow = Meadow(x, z);
    if (kind == 1 && away > 0) {
      // The same product that raises the crowns in land.height, so the leaves are painted exactly
      // on what stands out as trees. A change to one needs the other.
      if (const double crown = Crowns(x, z, 7, 5) * Wooded(x, z); crown > 0.02) return Leaves(x, y, z, crown);
      return Mix(meadow, Fields(x, z), away * Rise(6000, 2600, z));
    }
    if (kind == 2)
      return CMatter(Mix(meadow, kRock * grain,
                         Rise(0.8, 1, away) * Rise(0.1, 0.34, steep + 0.3 * (Noise(x / 30, z / 30, 3, 42) - 0.5))));
    if (kind == 1) return CMatter(meadow);
    // Only the hills of the far coast are this high; the near land stays well below.
    if (y > 6) return CMatter(kWoods * grain);
    return CMatter(Mix(kSand * grain, meadow, Rise(1.3, 2.4, y + Noise(x / 7, z / 7, 2, 43) - 0.5)));
  };
  if (kind == 1) {
    Village(land, 11, -118, 300, night, 3), Village(land, 7, 330, 560, night, 4);
    Wood(land, 130, -330, -60, 235, 480, false, 6), Wood(land, 40, -420, 460, 480, 900, false, 5);
  } else if (kind == 2) {
    Village(land, 4, -112, 300, night, 5);
    Wood(land, 130, -420, 480, 235, 900, false, 7);
  } else {
    Village(land, island ? 5 : 12, -112, 280, night, 6);
    Wood(land, 60, -300, -70, 232, 560, island, 8), Wood(land, 130, -300, 420, 484, 640, island, 9);
    for (int i = 0; i < (island ? 1 : 3); ++i) {  // a jetty with what belongs to it
      const double x = -330 + i * 90;
      CModel jetty;
      jetty.Block({-4, -6, 0}, {4, 2.2, 90}, Plain(CColor(0x9A8E78)));
      land.models.push_back({jetty, {x + 140, 0, island ? 545.0 : 590}, 0, 1});
      if (!island)
        land.Place(Store(26, 12, CColor(0x6B6F70)), {x + 130, 0, 540}), land.Place(Crane(17), {x + 150, 0, 560});
    }
  }
  PaintLandscape(canvas, kGround, LandCamera(), land, scene);
}

// The roadstead, from higher up: quays and the town on the left, the ships lie on the right.
void Harbour(CCanvas& canvas, bool island, const CScene& scene) {
  const bool night = scene.stars > 0;
  PaintSea(canvas, kGround, 0, scene, 9);
  CLandscape land;
  land.top = 156, land.sea = -4;
  constexpr double kEnd = 2300;                                // of the quays
  // The water's edge as x for a depth: -133 at 600 metres, -350 at 2000. Below, quay(z) - x is the
  // distance inland, positive on the left.
  const auto quay = [](double z) { return -40 - 0.155 * z; };  // left of all ships
  // Trees start 170 to 330 metres inland, give or take the noise. Height and colour both use this,
  // so they match.
  const auto woods = [=](double x, double z) {
    return Rise(170, 330, quay(z) - x + 90 * Noise(x / 120, z / 200, 3, 57)) * Crowns(x, z, 17, 7);
  };
  land.height = [=](double x, double z) {
    // The mainland's far hills start from -4.1, just under the sea level of -4, so nothing shows
    // until they rise. The island has none.
    const double far =
        island ? -9
               : Rise(3300, 5600, z + 900 * Noise(x / 900, 3, 3, 58)) * 150 * (0.1 + 0.9 * Hills(x, z, 1500, 51)) - 4.1;
    const double inland = quay(z) - x;
    // Past the end of the quays, and right of them, there is only the far coast or water.
    if (z > kEnd || inland < 0) return far;
    return 3 + Rise(200, 800, inland) * 110 * Hills(x, z, 700, 52) + 12 * woods(x, z);
  };
  land.ground = [=](double x, double z, double y, double steep) -> CMatter {
    const double grain = 0.8 + 0.35 * Noise(x / 2, z / 8, 3, 53), inland = quay(z) - x;
    if (z > kEnd) return CMatter(y < 3 ? kSand * grain : Mix(kWoods, kGrass, Noise(x / 200, z / 200, 4, 55)) * grain);
    if (inland < 3) return CMatter(CColor(0xCFC8B6));
    if (const double crown = woods(x, z); crown > 0.03) return CMatter(kWoods * (0.6 + 0.6 * crown) * grain);
    // Paved at the water, then streets between yards and gardens.
    const bool street = std::abs(std::remainder(inland - 20, 46.0)) < 4 || std::abs(std::remainder(z, 150.0)) < 6;
    const CColor yard = Mix(kEarth, kGrass, Rise(0.4, 0.6, Noise(x / 25, z / 25, 3, 54)));
    return CMatter(Mix(kConcrete, Mix(street ? CColor(0xB9AE98) : yard, kRock, steep * 0.6), Rise(24, 34, inland)) *
                   grain);
  };
  const CColor roofs[] = {CColor(0x8A5240), CColor(0x7C8182), CColor(0x94644A), CColor(0x6C6258), CColor(0xA08A6C)};
  for (int i = 0; i < 190; ++i) {
    // Rows of seven run inland from the quay, 66 metres apart; column 0 stands at the water.
    const int column = i % 7, row = i / 7;
    const double chance = Noise(i * 1.7, 2, 1, 56), z = 540 + row * 66.0 + 16 * chance;
    // Only the row at the quay is complete. Behind it the gaps grow with the distance, from a
    // limit of 0.26 in column 1 to 0.46 in column 6.
    if (z > kEnd - 40 || (column > 0 && chance < 0.22 + 0.04 * column)) continue;
    // Columns at 43, 89, 135 metres and so on lie midway between the streets that land.ground
    // paints at 20, 66 and 112.
    const double inland = 43 + column * 46 + 10 * (Noise(i * 2.3, 5, 1, 59) - 0.5), x = quay(z) - inland;
    if (column == 0) {
      land.Place(Store(50, 22, roofs[row * 3 % 5], 9), {x + 4, 0, z}, 89);
      if (row % 3 == 1) land.Place(Crane(32), {quay(z) - 9, 0, z + 26});
    } else if (column == 1 && row % 5 == 2) {
      for (int tank = 0; tank < 2; ++tank) land.Place(OilTank(12, 12), {x, 0, z - 14.0 + tank * 28});
    } else {
      land.Place(House(17 + i * 7 % 15, 12, roofs[i * 3 % 5], 1 + i * 5 % 3, night), {x, 0, z},
                 (i % 3 ? 86 : -4) + chance * 12);
    }
    if (night && i % 8 == 0) land.lamps.push_back({{quay(z) - 12, 9, z}, CColor(1, 0.75, 0.42), 22});
  }
  for (const double z : {900.0, 1500.0, kEnd - 20}) {  // piers, and the mole with its light
    CModel pier;
    // Only the last one, at 2280, is the mole of 300 metres; the piers at 900 and 1500 are 28
    // long.
    const double length = z > 2000 ? 300 : 28;
    pier.Block({0, -6, 0}, {length, 3, 16}, Plain(CColor(0xB8B09C)));
    if (z > 2000) pier.Cone({length - 9, 3, 8}, {length - 9, 27, 8}, 4, 2.4, Plain(CColor(0xF4F2EA)));
    land.models.push_back({pier, {quay(z) - 2, 0, z}, 0, 1});
    if (night) land.lamps.push_back({{quay(z) + length - 9, 24, z - 6}, CColor(1, 0.88, 0.6), 24});
  }
  PaintLandscape(canvas, kGround, {.horizon = 0, .height = 160}, land, scene);
}

// Its initial value is computed for the side effect: that is when the pictures are entered under
// their file names, each with the function that paints it.
const bool kAdded = [] {
  // In the order of CRaidScene::ESky, whose value becomes the number in bbsky%d.bmp. It is static
  // so that the painting functions can still use it after this lambda has returned.
  static const CScene (*const kSkies[])() = {
      []() -> const CScene { return Storm(); }, []() -> const CScene { return ClearDay(); },
      []() -> const CScene { return CloudyDay(); }, []() -> const CScene { return Night(); }};
  for (int i = 0; i < 4; ++i)
    AddPicture(Format("bbsky%d.bmp", i), 1024, 400,
               [i](CCanvas& canvas) { PaintSky(canvas, canvas.Bounds(), 400, kSkies[i](), 40); });
  // Storm, clear day and night become BBSea0 to BBSea2; the cloudy sea follows as the twin
  // BBSea1c.
  constexpr int kSeas[] = {0, 1, 3};
  for (int i = 0; i < 3; ++i)
    AddPicture(Format("BBSea%d.bmp", i), 1024, 310,
               [=](CCanvas& canvas) { PaintSea(canvas, kGround, 0, kSkies[kSeas[i]](), 41); });
  AddPicture("BBSea1c.bmp", 1024, 310, [](CCanvas& canvas) { PaintSea(canvas, kGround, 0, CloudyDay(), 41); });
  // 5 to 8, 11 and 12 are by night. What is seen by day has a twin under clouds.
  for (int i = 1; i <= 12; ++i) {
    const bool night = i > 10 || (i > 4 && i < 9);
    // Numbers above 8 are roadsteads, the even ones at an island. Below that the kinds repeat in
    // fours: 7 is kind 3, a mainland harbour, by night.
    const auto add = [i](const char* twin, CScene (*scene)()) {
      AddPicture(Format("BBLand%d%s.bmp", i, twin), 1024, 310, [=](CCanvas& canvas) {
        i > 8 ? Harbour(canvas, i % 2 == 0, scene()) : Land(canvas, (i - 1) % 4 + 1, scene());
      });
    };
    add("", night ? Night : ClearDay);
    if (!night) add("c", CloudyDay);
  }
  for (int i = 2; i <= 25; ++i) {
    AddPicture(Format("BBParts%d.bmp", i), 660, 160, [i](CCanvas& canvas) { Target(canvas, i, ClearDay()); });
    // The same division as in Target: 8 to 10 are by day and get a twin, 11 to 13 are by night and
    // do not.
    if ((i - 2) % 6 < 3)
      AddPicture(Format("BBParts%dc.bmp", i), 660, 160, [i](CCanvas& canvas) { Target(canvas, i, CloudyDay()); });
  }
  return true;
}();

}  // namespace
