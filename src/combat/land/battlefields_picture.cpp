// The battlefields of land battles, the men in their corners, and what fires in each part of a round.
#include <algorithm>
#include <cmath>

#include "painter/country.h"
#include "painter/style.h"
#include "platform/text.h"

namespace {

constexpr int kHorizon = -60;  // above the picture: the eye looks down
constexpr double kEye = 70, kFocus = 502;

// Tries count places from far to near; count is the number of attempts, not of trees, since places
// that fail the test are dropped. Place, shape and size derive from i alone.
void PlantTrees(CLandscape& land, int count, double near, double far, bool palms,
                const std::function<bool(double x, double z)>& where) {
  for (int i = 0; i < count; ++i) {
    // Distance shrinks by a constant ratio, not by equal steps, so that near ground isn't crowded
    // and far ground isn't bare. From 900 to 95, half way means 900 * sqrt(95 / 900), about 292.
    const double t = (i + Noise(i * 1.7, 3, 1, 4)) / count, z = far * std::pow(near / far, t),
                 x = z * 1.15 * (Noise(i * 3.31, 8, 1, 5) - 0.5);
    // Ground lower than 0.5 stays bare whatever the caller's test says.
    if (!where(x, z) || land.Ground(x, z) < 0.5) continue;
    land.Place(palms ? Palm(10 + i % 5, i) : Tree(8 + i % 6, Mix(kWoods, CColor(0x6C8A3C), i % 4 * 0.25), i), {x, 0, z},
               i * 50);
  }
}

// The height and ground functions are stored in land and called after this function has returned.
// They therefore copy the local lambdas; a capture by reference would dangle. The same holds for
// the other landscapes.
void OpenCountry(CLandscape& land) {
  const auto road = [](double x, double z) { return std::abs(x - 24 - 26 * std::sin(z / 130)); };
  // A product of three factors: where one is zero, there is no wood. The last two keep it away
  // from the foreground and off the road.
  const auto wood = [=](double x, double z) {
    return Rise(0.55, 0.6, Noise(x / 120, z / 120, 3, 13)) * Rise(230, 280, z) * Rise(8, 14, road(x, z));
  };
  land.top = 130;
  land.height = [=](double x, double z) {
    return 2 + Rise(2600, 7000, z) * 120 * Hills(x, z, 2800, 12) + 9 * wood(x, z) * Crowns(x, z, 8, 3);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    // The same product as in the height, with the same arguments to Crowns. If they differed,
    // leaves would be painted beside the raised treetops.
    if (const double crown = wood(x, z) * Crowns(x, z, 8, 3); crown > 0.02) return Leaves(x, y, z, crown);
    if (road(x, z) < 3.2) return CMatter(CColor(0xB9A680) * Grain(x, z) * (road(x, z) < 0.8 ? 0.9 : 1));
    return Mix(Fields(x, z), Meadow(x, z), Rise(3000, 6000, z));
  };
  // Rows of three: house 4 stands in the second column and second row, at x = -74 + 21 = -53 and z
  // = 236 + 24 = 260.
  for (int i = 0; i < 7; ++i)
    land.Place(House(10 + i % 3 * 3, 7, i % 2 ? CColor(0x8A5240) : CColor(0x6A5A48), 1 + i % 4 / 3),
               {-74.0 + i % 3 * 21, 0, 236.0 + i / 3 * 24}, i * 37 % 50 - 20);
  PlantTrees(land, 70, 95, 900, false,
             [=](double x, double z) { return road(x, z) > 7 && Noise(x / 60, z / 60, 2, 15) > 0.47; });
}

// A pass: the road runs between rocks, the high ones on the right, where the light falls on them.
void Mountains(CLandscape& land) {
  land.top = 62;
  // Keeps its sign: positive to the right of the road, negative to the left. The height raises
  // each side by its own term, and the ground between -16 and 10 stays nearly level for the road.
  const auto aside = [](double x, double z) { return x + 30 - 26 * std::sin(z / 120) + z * 0.04; };
  land.height = [=](double x, double z) {
    const double way = aside(x, z), crags = Hills(x, z, 34, 22) * (0.6 + 0.4 * Noise(x / 5, z / 5, 4, 24));
    return 2 + Rise(10, 62, way) * (15 + 24 * Hills(x, z, 120, 21) + 15 * crags) +
           Rise(16, 70, -way) * (5 + 15 * Hills(x, z, 90, 23) + 8 * crags) + 0.8 * Noise(x / 9, z / 9, 3, 24);
  };
  land.ground = [=](double x, double z, double y, double steep) -> CMatter {
    // Rock shows where the ground is steep or high; the noise breaks up the line between it and
    // the meadow.
    const double grain = Grain(x, z), bare = steep + 0.5 * (Noise(x / 14, z / 14, 4, 25) - 0.5) + y / 150;
    const CColor rock = Mix(CColor(0x857F70), CColor(0x978564), Noise(x / 30, z / 30 + y / 9, 3, 26)) *
                        (0.7 + 0.6 * Noise(x / 1.6, z / 1.6 + y / 2, 4, 27));
    if (std::abs(aside(x, z)) < 3.4) return CMatter(CColor(0xB4AA92) * grain);
    return Mix(Meadow(x, z), rock, Rise(0.3, 0.55, bare));
  };
  PlantTrees(land, 110, 90, 700, false, [=](double x, double z) {
    return std::abs(aside(x, z)) > 8 && std::abs(aside(x, z)) < 40 && Noise(x / 40, z / 40, 2, 28) > 0.42;
  });
}

void Jungle(CLandscape& land) {
  // Below zero on the clearing, above zero in the forest. Height, ground and palms all go by this
  // sign, so the edge is at the same place for each.
  const auto path = [](double x, double z) {
    return std::abs(x - 8 - 20 * std::sin(z / 75)) - 15 - 12 * Noise(x / 30, z / 30, 2, 31) - z * 0.02;
  };
  const auto crown = [=](double x, double z) {
    return 0.55 * Crowns(x, z, 9, 3) + 0.3 * Crowns(x, z, 6, 6) + 0.25 * Crowns(x, z, 2.6, 4);
  };
  land.top = 120;
  land.height = [=](double x, double z) {
    // The forest stands up like a wall, within 4 units of its edge.
    return 2 + Rise(0, 4, path(x, z)) * (7 + 7 * crown(x, z)) + Rise(900, 3600, z) * 95 * Hills(x, z, 1900, 32);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    if (path(x, z) > 0) {
      const double leaves = crown(x, z);
      const CMatter matter = Leaves(x, y, z, 0.15 + leaves);
      return CMatter(Mix(matter.color, CColor(0x34552A), 0.3));
    }
    // Rise runs backwards here: bare earth grows from 4 units inside the clearing to 11, so grass
    // is left along the edge.
    return Mix(Meadow(x, z) * 0.85, CColor(0x7A6A48) * Grain(x, z), Rise(-4, -11, path(x, z)) * 0.7);
  };
  // Palms keep to a strip along the edge, from 3 units out on the clearing to 18 within the
  // forest.
  PlantTrees(land, 80, 92, 520, true, [=](double x, double z) { return path(x, z) > -3 && path(x, z) < 18; });
}

void Marsh(CLandscape& land) {
  land.top = 14;
  land.height = [](double x, double z) {
    // Stretched far beyond the clamp on the next line, so that most slopes are short and islands
    // and bottoms come out flat: noise of 0.7 gives 1.55, cut to 0.9.
    const double bank = (Noise(x / 34, z / 48, 4, 41) - 0.5) * 7 + 0.15;
    return std::clamp(bank, -1.0, 0.9) + 0.35 * Noise(x / 1.5, z / 1.5, 2, 42) * Rise(0, 0.4, bank) +
           Rise(1200, 2600, z) * 9 * Crowns(x, z, 14, 5);
  };
  land.ground = [](double x, double z, double y, double) -> CMatter {
    const double grain = Grain(x, z);
    // Banks reach about 1.25 at most, so at this distance what is higher than 1.6 can only be the
    // far wood.
    if (z > 1500 && y > 1.6) return CMatter(kWoods * 0.8 * grain);
    return Mix(CColor(0x584C34) * grain, Mix(CColor(0x6E7C3E), CColor(0x8E8A4E), Noise(x / 18, z / 18, 3, 43)) * grain,
               Rise(0.1, 0.5, y));
  };
  CModel reeds;  // a tuft
  for (int i = 0; i < 22; ++i) {
    const double x = Noise(i * 1.7, 2, 1, 44) * 4 - 2, z = Noise(i * 2.3, 5, 1, 45) * 4 - 2,
                 lean = Noise(i * 3.1, 7, 1, 46) - 0.5;
    reeds.Cone({x, -0.4, z}, {x + lean * 1.4, 1.5 + Noise(i * 1.1, 9, 1, 47) * 1.7, z + lean * 0.6}, 0.11, 0.03,
               [](const CVec& p, const CVec&) { return CMatter(Mix(CColor(0x59682F), CColor(0xB5A660), p.y / 3)); });
  }
  for (int i = 0; i < 230; ++i) {
    // The same spacing as in PlantTrees, which can't be used here because it refuses ground lower
    // than 0.5.
    const double z = 700 * std::pow(88.0 / 700, i / 230.0), x = z * 1.15 * (Noise(i * 3.7, 1, 1, 48) - 0.5),
                 y = land.Ground(x, z);
    // Reeds grow only around the waterline, neither in deeper water nor on top of the banks.
    if (y > -0.15 && y < 0.75) land.Place(reeds, {x, 0, z}, i * 40);
  }
  CModel dead;  // a drowned tree
  const CSurface bark = Plain(CColor(0x6E6456), 0.2);
  dead.Cone({0, -2, 0}, {0.5, 8, 0}, 0.45, 0.16, bark).Cone({0.3, 4, 0}, {2.6, 6.6, 0.5}, 0.16, 0.05, bark);
  dead.Cone({0.2, 5.2, 0}, {-1.9, 7.4, -0.3}, 0.14, 0.05, bark).Cone({0.4, 6.5, 0}, {1.2, 9.2, 0.2}, 0.1, 0.04, bark);
  for (int i = 0; i < 16; ++i) {
    const double z = 100 + i * i * 2.4, x = z * 1.05 * (Noise(i * 2.9, 3, 1, 49) - 0.5);
    // Over a bottom at -1 this gives 1, which makes up for the depth. The trunk starts at -2, so
    // its foot still goes under water.
    land.Place(dead, {x, std::max(0.0, -land.Ground(x, z)), z}, i * 70);
  }
  PlantTrees(land, 26, 150, 900, false, [&](double x, double z) { return land.Ground(x, z) > 0.8; });
}

// From the sea's edge inland: the attacker comes from the left, and the defender's works down the middle stand ashore.
void Beach(CLandscape& land) {
  const auto shore = [](double z) { return -20 - 0.05 * z - 5 * std::sin(z / 55); };
  // Distance from the waterline, negative at sea. Height, colours, wood and palms are all measured
  // from it and move with the shore.
  const auto inland = [=](double x, double z) { return x - shore(z) + 5 * Noise(x / 9, z / 9, 2, 51); };
  const auto wood = [=](double x, double z) {
    return Rise(34, 60, inland(x, z) + 30 * (Noise(x / 30, z / 30, 3, 52) - 0.5)) *
           (0.75 * Crowns(x, z, 8, 3) + 0.3 * Crowns(x, z, 3.5, 4));
  };
  land.top = 100, land.sea = -3;
  land.height = [=](double x, double z) {
    const double edge = inland(x, z);
    // The bottom falls by 0.09 a unit and passes the sea level of -3 about 33 units out, where the
    // painted shallows have also faded away. Ashore the sand rises by 0.11 up to 2.5.
    return edge < 0 ? std::max(-3.1, edge * 0.09)
                    : std::min(2.5, edge * 0.11) + 9 * wood(x, z) + Rise(60, 900, edge) * 80 * Hills(x, z, 700, 53);
  };
  land.ground = [=](double x, double z, double y, double) -> CMatter {
    const double edge = inland(x, z), grain = Grain(x, z);
    if (edge < 0) {  // shallows with two rows of surf
      // The remainder is the distance to the nearest multiple of 11, so surf lies around 0, -11
      // and -22, weaker farther out. Without noise, an edge of -12.5 gives a wave of 1.5, about
      // half foam.
      const double wave = std::abs(std::remainder(edge + 2.5 * Noise(x / 5, z / 5, 3, 54), 11.0)),
                   foam = Rise(2.2, 0.8, wave) * Rise(-26, -2, edge);
      return CMatter(Mix(Mix(CColor(0x5DB8AC), CColor(0x23799A), std::min(1.0, -edge / 30)), CColor(0xF6FAF8), foam)
                         .Alpha(std::max(foam, 0.8 * Rise(-33, -4, edge))));
    }
    if (const double crown = wood(x, z); crown > 0.02) return Leaves(x, y, z, crown);
    return Mix(Mix(CColor(0xB79F72), kSand, Rise(0, 5, edge)) * (0.85 + 0.2 * grain), Meadow(x, z),
               Rise(19, 34, edge + 14 * (Noise(x / 8, z / 8, 3, 55) - 0.5)));
  };
  CModel boat;  // with its ramp down
  const CSurface grey = Plain(CColor(0x6E777C));
  boat.Block({-6, 0, -1.9}, {5, 1.9, -1.6}, grey)
      .Block({-6, 0, 1.6}, {5, 1.9, 1.9}, grey)
      .Block({-6, 0, -1.9}, {5, 0.5, 1.9}, Plain(CColor(0x4E5558)));
  boat.Block({-6.4, 0, -1.9}, {-3.4, 2.5, 1.9}, grey);
  boat.Prism(CModel::EAxis::kZ, {{5, 0.9}, {8.6, 0.1}, {8.6, -0.1}, {5, 0.6}}, -1.6, 1.6, grey);
  for (int i = 0; i < 6; ++i) {
    // The gaps widen with distance: 128, 163, 216, 287, 376, 483.
    const double z = 128 + i * i * 9 + i * 26;
    land.models.push_back({boat, {shore(z) - 11, 0, z}, 8, 1});
  }
  PlantTrees(land, 90, 92, 620, true, [=](double x, double z) { return inland(x, z) > 22 && inland(x, z) < 64; });
}

// 1 plain, 2 mountains, 3 jungle, 4 marsh, 5 landing beach.
void Battlefield(CCanvas& canvas, int kind) {
  CScene scene = kind == 4 ? CloudyDay() : ClearDay();
  const CRect all = canvas.Bounds();
  if (kind == 4) scene.swell = 0.12, scene.water = CColor(0x3A4A40);
  // Painted from back to front: sky and sea, then the ships, then the land, which may cover both.
  PaintSkyAndSea(canvas, all, kHorizon, scene, kind);
  if (kind == 5)
    PlaceShip(canvas, {66, 124}, 124, {"日中型貨物船"}, 0, scene, 0.3),
        PlaceShip(canvas, {118, 46}, 74, {"陽炎"}, 0, scene, 0.4);
  // In the order of the kinds, which count from 1. The index isn't checked; the registration below
  // passes 1 to 5 only.
  constexpr void (*kKinds[])(CLandscape&) = {OpenCountry, Mountains, Jungle, Marsh, Beach};
  CLandscape land;
  kKinds[kind - 1](land);
  PaintLandscape(canvas, all, {.horizon = kHorizon, .height = kEye, .focus = kFocus}, land, scene);
}

// ---- what fires

// Japan's to the right and the others' to the left, as when Japan attacks; "A": the other way.
// Sub-rounds: guns of long, middling and short range, what turns its gun, men and horses, what aims as a whole; rifles,
// hand to hand.
void Fire(CCanvas& canvas, int part, int nation, bool left) {
  using enum ELandKind;
  const bool allied = nation != 0;
  PaintOpenGround(canvas, canvas.Bounds(), 50, ClearDay(), part);
  const double direction = left ? -1 : 1;
  // Mirrors a place across the width of 316: 34 becomes 282. Positions are written once, for fire
  // to the right.
  const auto x = [&](double at) { return left ? 316 - at : at; };
  constexpr int kTurning = 3, kMen = 4, kRifles = 6, kHandToHand = 7;
  if (part == kMen || part >= kRifles) {
    const int men = part == kHandToHand ? 6 : part == kRifles ? 5 : 4;
    for (int i = 0; i < men; ++i) {
      const double at = 34 + i * (part == kMen ? 56 : 44), foot = 112 - i % 2 * 12;
      PlaceSoldier(canvas, {x(at), foot}, 66, nation, part == kHandToHand ? 1 : part == kRifles && i % 2 ? 1 : 2, left);
      // The flash sits 33 ahead of the man, and lower for every second rifleman, who takes the
      // other pose. Hand to hand nobody fires.
      if (part != kHandToHand)
        PaintMuzzleFire(canvas, {x(at + 33), foot - (part == kRifles && i % 2 ? 31.0 : 38.0)}, 5, i % 2 + 1, direction);
    }
  } else {
    CLandWeaponShape assault = allied ? Tank("M4", 105, 1.2) : Tank("Chi-Ha", 75, 1);
    assault.kind = kAssaultGun;
    // Indexed by part, from 0 to 5. The entry for part 4 is empty because the men have their own
    // branch above.
    const CLandWeaponShape kGuns[] = {Gun(kFieldGun, 4.2, 155),
                                      Gun(kFieldGun, 2.3, 75),
                                      Gun(kMortar, 1.2, 81),
                                      allied ? Tank("M4", 75, 1.8) : Tank("Chi-Ha", 57, .7),
                                      {},
                                      assault};
    // The far gun comes first, smaller and higher up, so that the near one is painted over it. The
    // flash shrinks with the gun: 14.4 against 20.8.
    for (int i = 0; i < 2; ++i) {
      const double scale = i ? 0.52 : 0.36;
      const CPoint2 at = i ? CPoint2{x(112), 111} : CPoint2{x(178), 67};
      // Many armies have no tanks: an anti-tank gun stands in front.
      const CLandWeaponShape gun = i && part == kTurning ? Gun(kAntiTankGun, 1.7, 37) : kGuns[part];
      PaintMuzzleFire(canvas, PlaceLandWeapon(canvas, at, scale, gun, nation, left), 40 * scale, 2 - i, direction);
    }
  }
  canvas.Frame(canvas.Bounds(), kBrass);
}

// Initialising this constant registers the pictures at program start; its value has no other use.
const bool kAdded = [] {
  for (int kind = 1; kind <= 5; ++kind)
    AddPicture(Format("lbplain%d.bmp", kind), 502, 408, [kind](CCanvas& canvas) { Battlefield(canvas, kind); });
  for (int number = 1; number <= 16; ++number)
    for (const bool turned : {false, true}) {
      const int nation = number > 8 ? 1 : 0;
      // LBFIRE12A: 12 is above 8, so nation 1; part 11 % 8 = 3; turned, so it fires to the right.
      // The lambda copies its values because it runs after the loop has ended.
      AddPicture(Format("LBFIRE%d%s.bmp", number, turned ? "A" : ""), 316, 120,
                 [=](CCanvas& canvas) { Fire(canvas, (number - 1) % 8, nation, (nation != 0) != turned); });
    }
  return true;
}();

}  // namespace

// Men of Japan, the United States, Britain, China and the Soviet Union, as they meet when Japan attacks from the left:
// for attacks of the others the whole strip is mirrored. So the flags fly from a staff on the side of their upper
// corner.
PAINT("lbparts2.bmp", 172, 470) {
  constexpr int kNations[] = {0, 1, 2, 3, 5};
  for (int row = 0; row < 5; ++row) {
    const CRect cell = CRect::At(0, row * 94, 172, 94);
    const bool left = row > 0;
    // Mirrors within the width of 172. The flag's place is mirrored by hand: 172 - 6 - 34 = 132.
    const auto x = [&](double at) { return left ? 172 - at : at; };
    PaintOpenGround(canvas, cell, 46, ClearDay(), row + 2);
    canvas.Line({x(41), cell.top + 4.0}, {x(41), cell.top + 58.0}, CColor(0x6A5236), 2);
    Flag(canvas, CRect::At(left ? 132 : 6, cell.top + 6, 34, 24), kNations[row]);
    // Keeps weapons and feet from reaching into the neighbouring rows of the strip.
    canvas.Clipped(cell, [&] {
      constexpr int kPoses[] = {2, 1, 1};
      for (int i = 0; i < 3; ++i) {
        const CPoint2 foot{x(34.0 + i * 44), cell.bottom - 6.0 - i % 2 * 5};
        PlaceSoldier(canvas, foot, 74, kNations[row], kPoses[i], left);
      }
    });
    canvas.Frame(cell, kBrass);
  }
}
