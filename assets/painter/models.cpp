/*
 * Builds the things of a landscape out of boxes, prisms, cones and balls, with y upwards and
 * negative z towards the eye. Each builder fills a CModel and returns it by value. Shape and look
 * are kept apart: a look is a function from a point and its normal to a CMatter, and the ones at
 * the top are shared by several builders. Patterns and chance come from position, index and seed
 * alone, so no state is shared and the same arguments give the same model. Crowns stands apart, as
 * it returns a height instead of a model.
 */
#include "painter/models.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

using enum CModel::EAxis;

double Part(double v) { return v - std::floor(v); }  // what is left of a whole number

// Picks the level coordinate that runs along a side: z where the side faces x, otherwise x. A
// normal straight up is a tie and gives x, which Hangar relies on.
double Across(const CVec& p, const CVec& n) { return std::abs(n.x) > std::abs(n.z) ? p.z : p.x; }

CColor Weathered(const CColor& color, const CVec& p) {
  return color * (0.84 + 0.32 * Noise(p.x * 0.5 + p.z * 0.3, p.y * 0.8 + p.z * 0.4, 4, 3));
}

// A ridge along x, over walls up to `eaves`.
void Roof(CModel& model, double width, double depth, double eaves, double rise, const CSurface& surface) {
  // The roof juts out 0.5 all round and starts 0.15 below the eaves, yet its slope must pass above
  // the wall's top edge: with depth 10, eaves 3.3 and rise 3.4 it is about 3.47 high there.
  const double over = 0.5, half = depth / 2 + over;
  // With kX the outline is given as (z, y) and drawn out along x; kZ takes (x, y) and kY takes (x,
  // z).
  model.Prism(kX, {{-half, eaves - 0.15}, {0, eaves + rise}, {half, eaves - 0.15}}, -width / 2 - over, width / 2 + over,
              surface);
}

double Random(int i, unsigned seed) { return Noise(i * 3.71 + 0.5, seed * 1.37 + 0.5, 1, seed); }

}  // namespace

// Divides a wall into cells of `window` by `storey`. The pane fills the middle half of a cell's
// width and 0.32 to 0.78 of its height, so a storey of 3 has glass from 0.96 to 2.34. The captures
// are copies because the function outlives this call.
CSurface Walls(const CColor& color, double storey, double window, bool lit) {
  return [=](const CVec& p, const CVec& n) -> CMatter {
    const CColor wall = Weathered(color, p);
    if (n.y > 0.5) return wall;
    const double u = Part(Across(p, n) / window), v = Part(p.y / storey);
    if (u < 0.25 || u > 0.75 || v < 0.32 || v > 0.78) return wall * (v < 0.04 ? 0.8 : 1);
    // Sampled at the cell's whole numbers, so one value holds for an entire pane; sampling at p
    // itself would put several shades into one window.
    const double which = Noise(std::floor(Across(p, n) / window) + 0.5, std::floor(p.y / storey) + 0.5, 1, 7);
    if (lit && which > 0.45) return {CColor(0xFFC766), 0.85};
    return CMatter(lit ? CColor(0x1A2028) : Mix(CColor(0x24303A), CColor(0x7F9CAC), which));
  };
}

CSurface Tiles(const CColor& color) {
  return
      [=](const CVec& p, const CVec&) { return CMatter(Weathered(color, p) * (Part(p.y * 2.6) < 0.25 ? 0.78 : 1.04)); };
}

CSurface Corrugated(const CColor& color) {
  return [=](const CVec& p, const CVec& n) {
    // Rust begins where the noise passes about 0.52 and is full from 0.85; a noise of 0.6 gives
    // 0.25, and so a share of 0.15 of the rust colour.
    const double rust = std::clamp(Noise(p.x * 0.22, p.z * 0.5 + p.y, 4, 11) * 3 - 1.55, 0.0, 1.0);
    const double rib = 0.93 + 0.1 * std::sin(Across(p, n) * 7);
    return CMatter(Mix(Weathered(color, p), CColor(0x84553A), rust * 0.6) * rib);
  };
}

CSurface Gates(const CColor& color, double height, double every, double width) {
  return [=](const CVec& p, const CVec& n) {
    // Distance from the middle of the bay. With `every` 8 a bay runs from 0 to 8, so gates stand
    // at x = -4, 4 and 12 but not at 0, and a width of 3.6 covers 2.2 to 5.8.
    const double u = std::abs(Part(p.x / every) - 0.5) * every;
    if (n.z < -0.5 && p.y < height && u < width / 2)
      return CMatter(CColor(0x2A2622) * (u > width / 2 - 0.25 ? 1.8 : 1));
    return CMatter(Weathered(color, p));
  };
}

CModel House(double width, double depth, const CColor& roof, int storeys, bool lit) {
  CModel model;
  // The 3 must match the storey handed to Walls, so that each storey gets one row of windows; the
  // extra 0.3 stays plain wall under the eaves.
  const double eaves = 3 * storeys + 0.3;
  // The walls reach down to -1 so that ground falling away beneath them leaves no gap.
  model.Block({-width / 2, -1, -depth / 2}, {width / 2, eaves, depth / 2}, Walls(CColor(0xC9B999), 3, 2.6, lit));
  Roof(model, width, depth, eaves, depth * 0.34, Tiles(roof));
  return model;
}

CModel Store(double width, double depth, const CColor& roof, double height) {
  CModel model;
  model.Block({-width / 2, -1, -depth / 2}, {width / 2, height, depth / 2},
              Gates(CColor(0xA6977C), height * 0.68, 8, 3.6));
  Roof(model, width, depth, height, depth * 0.22, Corrugated(roof));
  return model;
}

CModel Works(double width, double depth, bool lit) {
  CModel model;
  constexpr double kWall = 7, kTooth = 3.6;
  model.Block({-width / 2, -1, -depth / 2}, {width / 2, kWall, depth / 2}, Walls(CColor(0x9A7B66), 7, 3.4, lit));
  // Whole teeth of about 7, but at least two: width 30 gives 4 of 7.5, width 10 gives 2 of 5. A
  // tooth must stay wider than the 0.6 its steep side takes.
  const int teeth = std::max(2, static_cast<int>(width / 7));
  const CSurface iron = Corrugated(CColor(0x767C80));
  for (int i = 0; i < teeth; ++i) {
    const double left = -width / 2 + width * i / teeth, right = left + width / teeth;
    model.Prism(kZ, {{left, kWall}, {left + 0.6, kWall + kTooth}, {right, kWall}}, -depth / 2, depth / 2,
                [=](const CVec& p, const CVec& n) -> CMatter {
                  // The steep side rises 3.6 over 0.6, so its normal points almost straight to -x,
                  // about -0.99, and this test finds the glazing. The long slope has a positive
                  // n.x and falls through to iron.
                  if (n.x < -0.5) return {lit ? CColor(0xFFC766) : CColor(0x9DBBC8), lit ? 0.8 : 0.0};
                  return n.z < -0.5 ? CMatter(CColor(0x8A6E5C)) : iron(p, n);
                });
  }
  return model;
}

CModel Chimney(double height, bool smokes) {
  CModel model;
  model.Cone({0, -1, 0}, {0, height, 0}, height * 0.05 + 0.7, height * 0.025 + 0.55, [=](const CVec& p, const CVec& n) {
    if (n.y > 0.7) return CMatter(CColor(0x14110F));
    // Soot sets in at 0.78 of the height and is full from 0.98.
    const double soot = std::clamp((p.y - height * 0.78) / (height * 0.2), 0.0, 1.0);
    return CMatter(Mix(Weathered(CColor(0x9C5440), p), CColor(0x332A27), soot * 0.8) *
                   (Part(p.y * 1.2) < 0.12 ? 0.8 : 1));
  });
  for (int i = 0; i < 6 && smokes; ++i) {  // to the right, as the wind blows
    const double size = 1.1 + 0.38 * i;
    model.Ball(
        {1.2 + i * 2.6, height + 0.8 + 0.32 * i, 0.4 * i}, {size * 1.3, size * 0.85, size},
        [=](const CVec&, const CVec&) { return CMatter(CColor(0x8B8784) * (0.8 + 0.06 * i), 0.1); }, 0.3 + 0.03 * i);
  }
  return model;
}

CModel OilTank(double radius, double height) {
  CModel model;
  const auto plates = [=](const CVec& p, const CVec& n) {
    const double seam = Part(p.y / 2.2) < 0.07 || Part(std::atan2(p.z, p.x) * 2.5) < 0.04 ? 0.86 : 1;
    // The noise changes fast round the tank and slowly with height, which draws the stains out
    // into upright streaks. Taking off 0.5 leaves at most 0.5, so a stain darkens to no less than
    // 0.65.
    const double stain = std::clamp(Noise(std::atan2(p.z, p.x) * 5, p.y * 0.1, 3, 6) - 0.5, 0.0, 1.0);
    return CMatter(Weathered(n.y > 0.5 ? CColor(0xCBCFC9) : CColor(0xB9BDB6), p) * seam * (1 - stain * 0.7));
  };
  model.Cone({0, -1, 0}, {0, height, 0}, radius, radius, plates);
  model.Cone({0, height, 0}, {0, height + radius * 0.14, 0}, radius, 0.3, plates);
  return model;
}

CModel Hangar(double radius, double length) {
  CModel model;
  const CSurface iron = Corrugated(CColor(0x8C9588));
  model.Cone({0, 0, -length / 2}, {0, 0, length / 2}, radius, radius, [=](const CVec& p, const CVec& n) {
    // Swapping x and z and passing an upward normal makes Across return the old z, so the ribs
    // follow one another along the hangar and each runs round the barrel.
    if (n.z > -0.8) return CMatter(iron({p.z, p.y, p.x}, {0, 1, 0}).color);
    const double r = std::hypot(p.x, p.y);
    return r < radius * 0.86 && p.y < radius * 0.72 ? CMatter(CColor(0x1C1E1D) * (0.7 + 0.4 * r / radius))
                                                    : CMatter(CColor(0x7C8478));
  });
  return model;
}

CModel Shelter(double radius, double length) {
  CModel model;
  model.Cone({0, -0.3, -length / 2}, {0, -0.8, length * 0.7}, radius, radius * 0.55, [=](const CVec& p, const CVec& n) {
    const double r = std::hypot(p.x, p.y);
    if (n.z < -0.8) return CMatter(r < radius * 0.78 ? CColor(0x191A16) : CColor(0x9C9887));
    return CMatter(Mix(CColor(0x5F7440), CColor(0x8A7B4E), Noise(p.x * 0.6, p.z * 0.6 + p.y, 4, 21)) *
                   (0.7 + 0.6 * Noise(p.x * 3, p.z * 3, 2, 22)));
  });
  return model;
}

CModel Tent(double length) {
  CModel model;
  model.Prism(kX, {{-2.4, 0}, {-2.2, 1}, {0, 2.9}, {2.2, 1}, {2.4, 0}}, -length / 2, length / 2,
              Plain(CColor(0xC9BD94), 0.15));
  return model;
}

CModel Tower(double height) {
  CModel model;
  model.Block({-3, -1, -3}, {3, height - 3, 3}, Walls(CColor(0xD2CCB8), 3, 2));
  model.Block({-3.6, height - 3, -3.6}, {3.6, height - 0.4, 3.6}, [](const CVec& p, const CVec& n) {
    return CMatter(Part(Across(p, n) / 1.2) < 0.12 ? CColor(0xC8C4B6) : CColor(0x4C6E80));
  });
  model.Block({-4, height - 0.4, -4}, {4, height, 4}, Plain(CColor(0x8E8A7C)));
  return model;
}

CModel Mast(double height) {
  CModel model;
  const CSurface steel = Plain(CColor(0x8C5A48));
  for (double side : {-1.0, 1.0})
    for (double deep : {-1.0, 1.0})
      model.Cone({side * height * 0.05, 0, deep * height * 0.05}, {side * 0.2, height, deep * 0.2}, 0.22, 0.16, steel);
  for (int i = 1; i < 6; ++i) {
    // The legs' half width at this level plus a little, so that the braces lie just outside them:
    // at height 40 and i = 3 the legs are at 1.1 and the brace starts at 1.2.
    const double y = height * i / 6, w = height * 0.05 * (1 - i / 6.0) + 0.2;
    model.Cone({-w, y, -w}, {w, y + height / 7, -w * 0.8}, 0.12, 0.12, steel);
  }
  return model;
}

CModel Crane(double height) {
  CModel model;
  const CSurface steel = Plain(CColor(0x6E7A78));
  for (double side : {-2.5, 2.5})
    for (double deep : {-2.5, 2.5})
      model.Cone({side, 0, deep}, {side * 0.7, height * 0.55, deep * 0.7}, 0.4, 0.3, steel);
  model.Block({-2.6, height * 0.52, -2.4}, {2.6, height * 0.72, 2.4}, Walls(CColor(0x9C5B3C), 4, 2));
  // The jib, the stay and the hanging rope share the point (height * 0.75, height); move it in all
  // three or they come apart.
  model.Cone({1.5, height * 0.66, 0}, {height * 0.75, height, 0}, 0.6, 0.3, steel);
  model.Cone({-1, height * 0.7, 0}, {-0.5, height * 0.95, 0}, 0.3, 0.2, steel);
  model.Cone({-0.5, height * 0.95, 0}, {height * 0.75, height, 0}, 0.12, 0.12, steel);
  model.Cone({height * 0.75, height * 0.3, 0}, {height * 0.75, height, 0}, 0.1, 0.1, steel);
  return model;
}

CModel Crates(int rows, unsigned seed) {
  CModel model;
  for (int i = 0; i < rows * 3; ++i) {
    // i / rows is a whole division made before the multiplication: with 4 rows, crate 5 stands at
    // x = 2.3, z = 2.3. Sizes stay within 2.1, so crates do not touch. With no rows the loop is
    // skipped, and the division with it.
    const double size = 1.6 + 0.5 * Random(i, seed), x = (i % rows) * 2.3, z = i / rows * 2.3;
    const CColor wood = Mix(CColor(0xA8834F), CColor(0x6F7350), Random(i + 40, seed) > 0.6 ? 1 : 0);
    model.Block({x, 0, z}, {x + size, size * (Random(i + 9, seed) > 0.5 ? 1.9 : 1), z + size},
                [=](const CVec& p, const CVec& n) {
                  return CMatter(wood * (Part(p.y * 2) < 0.12 || Part(Across(p, n) * 1.2) < 0.1 ? 0.7 : 1));
                });
  }
  return model;
}

CModel Derrick(double height) {
  CModel model;
  const CSurface wood = Plain(CColor(0x7A6142), 0.25);
  const double foot = height * 0.16, head = height * 0.035;
  // Corner i at share t of the height. Corners are numbered round the square, so i and i + 1 share
  // a side and 4 wraps to 0. At height 30 the half width shrinks from 4.8 to 1.05.
  const auto corner = [&](int i, double t) {
    const double w = foot + (head - foot) * t;
    return CVec{i % 4 == 0 || i % 4 == 3 ? -w : w, height * t, i % 4 < 2 ? -w : w};
  };
  for (int i = 0; i < 4; ++i) {
    model.Cone(corner(i, 0), corner(i, 1), 0.32, 0.24, wood);
    for (int step = 0; step < 7; ++step) {
      const double a = step / 7.0, b = (step + 1) / 7.0;
      model.Cone(corner(i, b), corner(i + 1, b), 0.16, 0.16, wood);
      model.Cone(corner(i, a), corner(i + 1, b), 0.12, 0.12, wood);
      model.Cone(corner(i + 1, a), corner(i, b), 0.12, 0.12, wood);
    }
  }
  model.Block({-head * 1.6, height, -head * 1.6}, {head * 1.6, height + 0.5, head * 1.6}, wood);
  model.Block({foot * 1.1, 0, -3}, {foot * 1.1 + 8, 3.4, 3}, Gates(CColor(0x8B6B45), 2.4, 8, 2));
  return model;
}

CModel ParkedAircraft(const CColor& color, int engines) {
  CModel model;
  // The count only tells one engine from several, so 2 and 4 give the same, larger model.
  const double size = engines > 1 ? 1.75 : 1, span = 6.2 * size, y = 1.5 * size;
  const CSurface paint = Plain(color, 0.08), dark = Plain(CColor(0x2C2F33), 0.05);
  const auto v = [&](double x, double up, double z) { return CVec{x * size, y + up * size, z * size}; };
  if (engines == 1) {
    model.Cone(v(0, 0.1, -3.9), v(0, 0.1, -2.7), 0.62, 0.74, dark);
    model.Cone(v(0, 0.1, -2.7), v(0, 0.15, 0.4), 0.74, 0.68, paint);
  } else {
    model.Cone(v(0, 0.2, -3.4), v(0, 0.2, 0.4), 0.45, 0.68, paint);
    model.Ball(v(0, 0.2, -3.4), {0.45 * size, 0.45 * size, 0.8 * size}, Plain(CColor(0x9CC3D6)));
    for (double side : {-1.7, 1.7}) {
      model.Cone(v(side, -0.1, -2.6), v(side, -0.05, -1.6), 0.5, 0.52, dark);
      model.Cone(v(side, -0.05, -1.6), v(side, 0, 1), 0.5, 0.2, paint);
    }
  }
  model.Cone(v(0, 0.15, 0.4), v(0, 0, 4.9), 0.68 * size, 0.12, paint);
  model.Prism(kY,
              {{-span, -1.0 * size},
               {0, -1.9 * size},
               {span, -1.0 * size},
               {span, -0.1 * size},
               {0, 0.6 * size},
               {-span, -0.1 * size}},
              y - 0.35 * size, y - 0.12 * size, paint);
  model.Prism(kY,
              {{-2.2 * size, 3.9 * size},
               {0, 3.5 * size},
               {2.2 * size, 3.9 * size},
               {2.2 * size, 4.7 * size},
               {-2.2 * size, 4.7 * size}},
              y + 0.05 * size, y + 0.17 * size, paint);
  model.Prism(kX, {{3.5 * size, y}, {4.4 * size, y + 1.5 * size}, {4.95 * size, y + 1.5 * size}, {5.1 * size, y}},
              -0.09 * size, 0.09 * size, paint);
  model.Ball(v(0, 0.75, -0.5), {0.42 * size, 0.42 * size, 1.25 * size}, Plain(CColor(0xA9CDDC), 0.2));
  for (double side : {-1.6, 1.6})
    model.Cone({side * size, 0.35, -1.1 * size}, {side * size, y, -1 * size}, 0.22, 0.15, dark);
  return model;
}

CModel TankModel(const CColor& color) {
  CModel model;
  const CSurface paint = [=](const CVec& p, const CVec&) {
    return CMatter(Mix(color, CColor(0x6A5636), Noise(p.x * 0.5 + 3, p.z * 0.5 + p.y * 0.3, 2, 9) > 0.54 ? 0.7 : 0.0));
  };
  const CSurface track = [](const CVec& p, const CVec& n) {
    // Light and dark alternate every 0.91 along x, low on the side faces only, which suggests
    // wheels; other faces stay dark.
    return CMatter(std::abs(n.z) > 0.5 && Part(p.x * 1.1) < 0.6 && p.y < 0.9 ? CColor(0x57503F) : CColor(0x34302A));
  };
  for (double side : {-1.3, 1.3})
    model.Prism(kZ, {{-2.9, 0.6}, {-2.3, 0}, {2.3, 0}, {2.9, 0.6}, {2.5, 1.15}, {-2.5, 1.15}}, side - 0.3, side + 0.3,
                track);
  // The hull reaches z = 1.25, into the tracks that begin at 1.0. Turret, hatch and gun likewise
  // start inside the part that carries them, so no joint gapes.
  model.Prism(kZ, {{-2.7, 0.5}, {2.8, 0.5}, {3, 1}, {1.9, 1.75}, {-2.5, 1.75}, {-2.9, 1.2}}, -1.25, 1.25, paint);
  model.Cone({0, 1.7, 0}, {0, 2.55, 0}, 1.15, 0.9, paint);
  model.Cone({-0.3, 2.5, 0.2}, {-0.3, 2.8, 0.2}, 0.4, 0.4, paint);
  model.Cone({0.9, 2.1, 0}, {3.9, 2.25, 0}, 0.13, 0.1, paint);
  return model;
}

CModel TruckModel(const CColor& color) {
  CModel model;
  const CSurface paint = Plain(color, 0.12);
  model.Block({-2.9, 0.8, -1}, {1.3, 1.3, 1}, Plain(color * 0.7));
  model.Prism(kX, {{-1, 1.3}, {-1.05, 2.4}, {-0.6, 2.95}, {0.6, 2.95}, {1.05, 2.4}, {1, 1.3}}, -2.9, 0.9,
              Plain(Mix(color, CColor(0x9B9264), 0.6)));
  model.Block({1, 0.8, -0.95}, {2, 2.4, 0.95},
              [=](const CVec& p, const CVec&) { return CMatter(p.y > 1.7 && p.y < 2.2 ? CColor(0x83A2AE) : color); });
  model.Block({2, 0.8, -0.7}, {3.3, 1.65, 0.7}, paint);
  for (double x : {-2.0, -0.9, 2.5})
    for (double side : {-1.0, 0.75})
      model.Cone({x, 0.5, side}, {x, 0.5, side + 0.25}, 0.5, 0.5, Plain(CColor(0x262422)));
  return model;
}

CModel GunModel(const CColor& color, double barrel, double rise) {
  CModel model;
  const CSurface paint = Plain(color);
  const double a = rise * std::numbers::pi / 180;
  // The barrel turns about a point 1.1 above the ground, with 0.4 of it behind: a barrel of 4 at
  // 30 degrees runs from (-0.35, 0.9) to (3.46, 3.1).
  model.Cone({-0.4 * std::cos(a), 1.1 - 0.4 * std::sin(a), 0}, {barrel * std::cos(a), 1.1 + barrel * std::sin(a), 0},
             0.2, 0.1, paint);
  model.Block({0.2, 0.5, -0.9}, {0.3, 1.7, 0.9}, paint);
  for (double side : {-0.9, 0.75})
    model.Cone({0, 0.65, side}, {0, 0.65, side + 0.15}, 0.65, 0.65, Plain(CColor(0x4A3C2C)));
  for (double side : {-0.5, 0.5}) model.Cone({0, 0.6, side * 0.4}, {-2.6, 0.1, side * 2}, 0.12, 0.1, paint);
  return model;
}

namespace {

// Puts wheels on the near side alone, standing on y = 0 because the centre is as high as the
// radius. The hub reaches z = -1, 0.05 nearer than the tyre, or it would be hidden.
void AddWheels(CModel& model, std::initializer_list<double> places, double radius) {
  for (double x : places)
    model.Cone({x, radius, -0.95}, {x, radius, -0.8}, radius, radius, Plain(CColor(0x2C2826)))
        .Cone({x, radius, -1}, {x, radius, -0.9}, radius * 0.35, radius * 0.35, Plain(CColor(0x8A8880)));
}

}  // namespace

CModel Locomotive() {
  const CSurface black = Plain(CColor(0x34383C), 0.1), frame = Plain(CColor(0x24262A)),
                 coal = Plain(CColor(0x1A1A1C), 0.6), steel = Plain(CColor(0xA8AAA8)), brass = Plain(CColor(0xB8924A));
  CModel model;
  model.Cone({-1, 2.75, 0}, {7.2, 2.75, 0}, 0.92, 0.88, black).Cone({7.2, 2.75, 0}, {8.5, 2.75, 0}, 0.95, 0.95, frame);
  model.Cone({7.9, 3.5, 0}, {7.9, 4.35, 0}, 0.26, 0.32, frame).Ball({4.6, 3.55, 0}, {1.7, 0.55, 0.5}, black);
  for (double x : {1.4, 3.2, 5.6}) model.Cone({x, 2.75, 0}, {x + 0.09, 2.75, 0}, 0.95, 0.95, brass);
  model.Block({-3.3, 1.5, -1.3}, {-1, 3.9, 1.3}, [](const CVec& p, const CVec&) {
    // The nested distances make two windows from one test: 0.5 either side of the cab's middle at
    // -2.15, so at -2.65 and -1.65, each 0.76 wide.
    const bool window = p.y > 2.75 && p.y < 3.5 && std::abs(std::abs(p.x + 2.15) - 0.5) < 0.38;
    return CMatter(window ? CColor(0xB9C8C8) : CColor(0x34383C));
  });
  model.Block({-3.7, 3.9, -1.45}, {-0.8, 4.05, 1.45}, frame).Block({-1, 1.6, -1.25}, {8.7, 1.74, 1.25}, steel);
  model.Block({-3.3, 0.9, -0.7}, {8.6, 1.6, 0.7}, frame).Block({6.4, 0.65, -1.2}, {7.9, 1.35, -0.6}, black);
  AddWheels(model, {-0.2, 1.35, 2.9, 4.45}, 0.72), AddWheels(model, {-2.3, 6, 7.6}, 0.45);
  // The rods lie beyond z = -1, where the hubs end, so they pass in front of the wheels.
  model.Block({-0.3, 0.55, -1.12}, {4.6, 0.7, -1.02}, steel).Block({2.9, 0.8, -1.16}, {6.6, 0.92, -1.06}, steel);
  model.Block({-10.6, 1.2, -1.3}, {-3.9, 3.1, 1.3}, black).Block({-10.6, 0.9, -0.9}, {-3.9, 1.2, 0.9}, frame);
  model.Ball({-6.6, 3, 0}, {2.5, 0.75, 1.1}, coal, 0.3);
  AddWheels(model, {-9.6, -8.2, -6.3, -4.9}, 0.45);
  return model;
}

CModel GoodsWagon(int kind) {
  CModel model;
  const CSurface frame = Plain(CColor(0x2E2C2A));
  model.Block({-3.8, 0.85, -1.1}, {3.8, 1.15, 1.1}, frame).Block({-4.3, 0.95, -0.15}, {4.3, 1.1, 0.15}, frame);
  AddWheels(model, {-2.2, 2.2}, 0.45);
  // Kinds repeat by three: 3 is covered again, 4 is a tank.
  if (kind % 3 == 0) {  // covered, of planks, with a door
    const CColor wood(0x70503C);
    model.Block({-3.8, 1.15, -1.25}, {3.8, 3.4, 1.25}, [=](const CVec& p, const CVec&) {
      const bool edge = std::abs(std::abs(p.x) - 0.9) < 0.07 || std::abs(p.x) > 3.65;
      return CMatter(wood * (edge ? 0.55 : Part(p.x * 2.2) < 0.12 ? 0.75 : 1));
    });
    model.Prism(kX, {{-1.4, 3.4}, {-0.7, 3.75}, {0.7, 3.75}, {1.4, 3.4}}, -3.95, 3.95, Plain(CColor(0x8A8C8A)));
  } else if (kind % 3 == 1) {  // a tank
    model.Cone({-3.5, 2.25, 0}, {3.5, 2.25, 0}, 1.1, 1.1, Plain(CColor(0x5A6266), 0.1));
    model.Cone({0, 3.2, 0}, {0, 3.75, 0}, 0.5, 0.5, frame);
    for (double x : {-2.3, 2.3}) model.Cone({x, 2.25, 0}, {x + 0.1, 2.25, 0}, 1.14, 1.14, frame);
  } else {  // open, with ore
    model.Block({-3.8, 1.15, -1.25}, {3.8, 2.3, 1.25}, [](const CVec& p, const CVec&) {
      // The length of 7.6 holds five panels of 1.52; the added 0.5 makes the first post begin at
      // the left end, x = -3.8.
      return CMatter(CColor(0x4E5654) * (Part(p.x / 1.52 + 0.5) < 0.08 ? 0.6 : 1));
    });
    for (double x : {-1.9, 1.6}) model.Ball({x, 2.2, 0}, {2, 0.75, 1.1}, Plain(CColor(0x9A6A48), 0.5), 0.3);
  }
  return model;
}

CModel Tree(double height, const CColor& leaves, unsigned seed) {
  CModel model;
  model.Cone({0, -0.5, 0}, {0, height * 0.55, 0}, height * 0.035, height * 0.02, Plain(CColor(0x4E4030)));
  const CSurface crown = [=](const CVec& p, const CVec& n) -> CMatter {
    const double leaf = Noise(p.x * 3.4 + p.z * 1.7, p.y * 3.4 + p.z * 1.3, 4, seed);
    // Light falls through, and the crown's own shade grows towards its foot.
    return {leaves * (0.22 + 0.95 * leaf + 0.12 * n.y + 0.35 * p.y / height), 0.12};
  };
  constexpr int kLobes = 13;
  for (int i = 0; i < kLobes; ++i) {
    // Turning by 2.4 radians, about the golden angle, and moving out with the square root spreads
    // the lobes evenly over a disc. The 12.0 is kLobes - 1, which gives the last lobe the full
    // distance, so change both together.
    const double turn = 2.4 * i, out = height * 0.24 * std::sqrt(i / 12.0) * (0.8 + 0.4 * Random(i, seed)),
                 r = height * (0.11 + 0.07 * Random(i + 7, seed));
    // Later lobes sit lower as well as further out, which rounds the crown: before chance is
    // added, 0.84 of the height for the first and about 0.53 for the last.
    model.Ball({out * std::cos(turn), height * (0.84 - 0.026 * i + 0.1 * Random(i + 3, seed)), out * std::sin(turn)},
               {r * 1.3, r * 0.95, r * 1.3}, crown, 0.3);
  }
  return model;
}

CModel Palm(double height, unsigned seed) {
  CModel model;
  const double lean = (Random(1, seed) - 0.5) * height * 0.4;
  // The middle takes 0.35 of the lean, not half, so the trunk bends: with height 10 and lean 2 it
  // passes x = 0.7 halfway up. Both cones must keep the same radius there.
  const CVec middle{lean * 0.35, height * 0.5, 0}, top{lean, height, 0};
  const CSurface bark = [](const CVec& p, const CVec&) {
    return CMatter(CColor(0x85735A) * (Part(p.y * 2) < 0.3 ? 0.75 : 1));
  };
  model.Cone({0, -0.5, 0}, middle, height * 0.028, height * 0.02, bark);
  model.Cone(middle, top, height * 0.02, height * 0.015, bark);
  constexpr int kFronds = 11;
  for (int i = 0; i < kFronds; ++i) {
    const double length = height * 0.36 * (0.85 + 0.3 * Random(i, seed)), droop = i % 3 ? 0.55 : 0.1;
    const CColor green = Mix(CColor(0x6E8F3C), CColor(0x48702F), Random(i + 20, seed));
    const CSurface leaf = [=](const CVec& p, const CVec&) {
      return CMatter(green * (std::abs(p.z) < 0.06 ? 1.25 : Part(p.x * 2.4) < 0.35 ? 0.72 : 1));
    };
    CModel frond;
    const double w = length * 0.13, bend = length * 0.5, thin = length * 0.05;
    // The frond is built along x from the origin. Its whole bent outline would be hollow
    // underneath, so it is made of two convex prisms that share the edge at `bend`.
    frond.Prism(kZ, {{0, 0}, {bend, length * 0.2}, {bend, length * 0.2 - thin}, {0, -thin}}, -w, w, leaf);
    frond.Prism(kZ, {{bend, length * 0.2}, {length, -length * droop}, {bend, length * 0.2 - thin}}, -w, w, leaf);
    // The turns are 32.7 degrees apart plus at most 20 of chance, so neighbouring fronds stay at
    // least 12 degrees apart.
    model.Add(frond, top, i * 360.0 / kFronds + 20 * Random(i + 5, seed));
  }
  return model;
}

double Crowns(double x, double z, double cell, unsigned seed) {
  const int column = static_cast<int>(std::floor(x / cell)), row = static_cast<int>(std::floor(z / cell));
  double best = 0;
  // Centres lie 0.2 to 0.8 into their cell and radii are 0.45 to 0.75 of a cell, so a crown two
  // cells away ends 0.45 short of this one and the nine cells around suffice.
  for (int i = -1; i <= 1; ++i)
    for (int j = -1; j <= 1; ++j) {
      // Unsigned arithmetic wraps by definition, so negative columns and large products do no
      // harm. From the lowest up, the four bytes of the hash give the crown's x, z, radius and
      // height.
      unsigned h = static_cast<unsigned>(column + i) * 374761393u + static_cast<unsigned>(row + j) * 668265263u + seed;
      h = (h ^ h >> 13) * 1274126177u, h ^= h >> 16;
      const double dx = x / cell - (column + i + 0.2 + 0.6 * (h & 255) / 255.0),
                   dz = z / cell - (row + j + 0.2 + 0.6 * (h >> 8 & 255) / 255.0),
                   radius = 0.45 + 0.3 * (h >> 16 & 255) / 255.0, square = (dx * dx + dz * dz) / (radius * radius);
      // A dome over the crown's disc, 0.6 to 1 high in its middle. Where crowns overlap the higher
      // one counts, and gaps stay 0.
      if (square < 1) best = std::max(best, std::sqrt(1 - square) * (0.6 + 0.4 * (h >> 24) / 255.0));
    }
  return best;
}
