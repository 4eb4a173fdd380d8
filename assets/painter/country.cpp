/*
 * Computes colours and heights of ground from layered noise and builds landscapes out of them. A
 * landscape carries two functions of place, one for the height and one for the matter on it; both
 * must use the same woods and seeds, or the leaves would not lie on the trees. PaintOpenGround
 * paints its landscape at once, while Coast returns one, to which AddHarbour can then add models
 * and lamps.
 */
#include "painter/country.h"

#include <algorithm>
#include <cmath>

double Hills(double x, double z, double size, unsigned seed) {
  // Folding the noise at 0.5 makes the sharp crest: 0.5 gives 1, while 0.25 gives 0.5 and,
  // squared, 0.25. The squaring widens the valleys.
  const double ridge = 1 - std::abs(2 * Noise(x / size, z / size, 5, seed) - 1);
  return ridge * ridge;
}

// Tufts are as long as wide before the eye's feet, and drawn out where one looks along the ground.
static double Tufts(double x, double z, unsigned seed) {
  // The logarithm's slope is 200 / (160 + z): 1.25 at the feet, the same as 1 / 0.8 across, but
  // 0.125 at z = 1440, where tufts are ten times as long. Places behind the eye count as z = 0.
  return Noise(x / 0.8, 200 * std::log1p(std::max(0.0, z) / 160), 3, seed);
}

double Grain(double x, double z) { return 0.75 + 0.45 * Tufts(x, z, 39); }

CColor Meadow(double x, double z) {
  const double dry = Rise(0.42, 0.62, Noise(x / 70, z / 70, 3, 3));
  return Mix(kGrass, kDry, dry * 0.8) * (0.72 + 0.5 * Tufts(x, z, 4));
}

CColor Fields(double x, double z) {
  constexpr double kWidth = 46, kDepth = 34;
  constexpr CColor kCrops[] = {CColor(0x8A9A50), CColor(0xB9A866), CColor(0x7F8C4C), CColor(0x9A8058),
                               CColor(0x9CA562)};
  // Turns the axes by about 20 degrees, so that the paths don't run straight along the view; 0.94
  // and 0.34 have squares that sum to nearly 1, which keeps lengths.
  const double u = x * 0.94 + z * 0.34, v = z * 0.94 - x * 0.34, grain = Grain(x, z);
  if (std::min(std::abs(std::remainder(u, kWidth)), std::abs(std::remainder(v, kDepth))) < 1.3) return kEarth * grain;
  const double which = Noise(std::floor(u / kWidth + 0.5) + 0.5, std::floor(v / kDepth + 0.5) + 0.5, 1, 41);
  const double rows = 0.94 + 0.08 * std::sin(v * 2.4) * Rise(900, 300, z);
  // The noise is spread around its middle to reach the outer crops more often. The limit of 0.99
  // keeps the index in the table: 0.99 * 5 is cut to 4.
  return kCrops[static_cast<int>(std::clamp((which - 0.5) * 1.7 + 0.5, 0.0, 0.99) * 5)] * (grain * rows);
}

CMatter Leaves(double x, double y, double z, double crown) {
  return Mix(kWoods, CColor(0x6C7F3A), Noise(x / 9, z / 9, 2, 44)) *
         ((0.45 + 0.6 * crown) * (0.7 + 0.6 * Noise(x / 0.7, z / 0.9 + y, 2, 45)));
}

void PaintOpenGround(CCanvas& canvas, const CRect& rect, int skyline, const CScene& scene, unsigned seed) {
  PaintSky(canvas, rect, rect.top + skyline, scene, seed + 3);
  CLandscape land;
  land.top = 90;
  // Three seeds are used from here on, so neighbouring values share none: seed 1 takes 3 to 5,
  // seed 2 takes 6 to 8.
  const unsigned form = seed * 3;
  const auto wood = [=](double x, double z) {
    return Rise(60, 90, z) * Rise(0.5, 0.6, Noise(x / 40, z / 90, 2, form + 2)) * Crowns(x, z, 7, form);
  };
  land.height = [=](double x, double z) {
    return 0.5 * Noise(x / 7, z / 7, 3, form) + Rise(120, 900, z) * 60 * Hills(x, z, 640, form + 1) + 7 * wood(x, z);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    if (const double crown = wood(x, z); crown > 0.05)
      return CMatter(kWoods * ((0.45 + 0.9 * Noise(x / 0.55, y / 0.4 + z * 0.5, 4, 64)) * (0.65 + 0.5 * crown)));
    const double grain = 0.7 + 0.6 * Noise(x / 0.16, z / 0.7, 4, 61);
    const double bare = Rise(0.5, 0.62, Noise(x / 2.2, z / 5, 3, 63)) * Rise(60, 10, z);
    return Mix(Mix(kGrass, kDry, Noise(x / 5, z / 9, 3, 62)), kEarth, bare) * grain;
  };
  PaintLandscape(canvas, rect, {.horizon = skyline + 0.0, .height = 2.4}, land, scene);
}

CLandscape Coast(double distance, double height, unsigned seed) {
  CLandscape land;
  land.top = height + 30;
  // How far a place lies behind the shore, negative at sea. The functions below outlive this call
  // inside the landscape, so they capture by value.
  const auto inland = [=](double x, double z) {
    return z - distance - distance * 0.12 * Noise(x / distance * 4, 1, 3, seed);
  };
  const auto wood = [=](double x, double z, double behind) {
    return Rise(distance * 0.05, distance * 0.1, behind + 30 * Noise(x / 40, z / 40, 2, seed + 5)) *
           Rise(0.34, 0.46, Noise(x / 260, z / 260, 3, seed + 6));
  };
  land.height = [=](double x, double z) {
    const double behind = inland(x, z);
    if (behind < 0) return -1.0;
    // The beach climbs 1 in 10 up to 3. The ground function paints sand below 1.6, so the sand
    // ends at most 16 behind the shore, sooner where the hills add height.
    return std::min(3.0, behind * 0.1) +
           height * Rise(0, distance * 1.3, behind) * (0.25 + 0.75 * Hills(x, z, distance * 1.1, seed + 2)) +
           11 * wood(x, z, behind) * Crowns(x, z, 13, seed);
  };
  land.ground = [=](double x, double z, double y, double steep) -> CMatter {
    const double behind = inland(x, z), grain = 0.75 + 0.5 * Noise(x / 4, z / 12, 3, seed + 7);
    if (y < 1.6) return CMatter(kSand * grain);
    if (const double leaves = wood(x, z, behind); leaves > 0.3)
      return CMatter(Mix(kWoods, CColor(0x6F8440), Noise(x / 90, z / 90, 3, 8)) *
                     (0.55 + 0.6 * Crowns(x, z, 13, seed)) * grain);
    return CMatter(Mix(Mix(kGrass, kDry, Noise(x / 140, z / 140, 3, 9)), kRock, Rise(0.25, 0.6, steep)) * grain);
  };
  return land;
}

void AddHarbour(CLandscape& coast, double distance, bool night) {
  const double unit = distance / 560;  // as large on the picture from any distance
  constexpr CColor kRoofs[] = {CColor(0x8A5240), CColor(0x7C8182), CColor(0x94644A), CColor(0x6C6258)};
  CModel quay;
  quay.Block({-distance, -2, 0}, {distance, 3, 60 * unit}, Plain(CColor(0xA8A08C)));
  coast.models.push_back({quay, {0, 0, distance * 0.97}, 0, 1});
  // Two rows of twenty: i % 20 sets the place along the quay and i / 20 the row. The front row
  // stands on the quay's top at 3, the back one 5 units higher, so that its houses show above the
  // stores.
  for (int i = 0; i < 40; ++i) {
    const double x = (-400 + i % 20 * 42 + 12 * Noise(i * 1.9, 4, 1, 3)) * unit, row = i / 20,
                 z = distance * (1.01 + 0.07 * row);
    const CModel model = row > 0      ? House(22, 12, kRoofs[i * 3 % 4], 2 + i % 2, night)
                         : i % 5 == 2 ? OilTank(9, 10)
                                      : Store(32, 14, kRoofs[i % 4], 7);
    coast.models.push_back({model, {x, 3 + 5 * row * unit, z}, (i % 5 - 2) * 3.0, unit});
    if (row == 0 && i % 3 == 0)
      coast.models.push_back({Crane(30), {x + 22 * unit, 3, distance * 0.985}, i * 40.0, unit});
    if (night && row == 0 && i % 2)
      coast.lamps.push_back({{x, 11 * unit, distance * 0.98}, CColor(1, 0.76, 0.42), 12 * unit});
  }
}
