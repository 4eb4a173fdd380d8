/*
 * Builds men, guns and vehicles out of simple solids, measured in metres, and draws them into
 * pictures at a scale that fits. CLandModel does the building in its constructor: it picks a
 * method by the kind of the shape, and that method adds parts to one shared solid and notes where
 * the muzzle is. DrawInto builds each model twice, first to measure it and then again with the
 * pixel size that the scale gives, because thin parts are thickened to stay visible. The
 * registered pictures and the drawing for use in other pictures both go through DrawInto; only the
 * registered ones get shaded ground. The nationality picks colours from a table, and also details
 * such as helmets, wheels and markings.
 */
#include "painter/land_weapon_shape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/data_files.h"
#include "painter/land_weapon_drawing.h"
#include "painter/solid.h"
#include "platform/text.h"

namespace {

// Metres: x forwards (to the right in the picture), y towards the viewer, z from the ground up.
constexpr CView kView{-28, 9, 0};
// Holds for DrawLandWeapon only; the registered pictures put their ground at 0.97 of their height.
constexpr double kGround = 152;

const CSurfacePaint kSteel = Painted(CColor(0x50565A), 0.25), kRubber = Painted(CColor(0x2C2E30), 0.02),
                    kWood = Painted(CColor(0x8A6238), 0.05), kLeather = Painted(CColor(0x5E4026), 0.08),
                    kSkin = Painted(CColor(0xDDB088), 0.05), kConcrete = Painted(CColor(0xA3A297), 0);

// Cloth and helmet are for the men, armour and patch for vehicles and guns. Where patches is 0,
// the table gives both of the latter the same colour.
struct CUniform {
  CColor cloth, helmet, armour, patch;
  double patches = 0;  // share of the vehicles that has the second colour
};

// Nationalities of the land weapon table: 0 Japan 1 US 2 UK 3 China 4 Netherlands 5 USSR 6 France 7 Thailand 8 Germany
// 9 Italy 10 Allies 11 neutral
const CUniform& UniformOf(int nationality) {
  static const CUniform kUniforms[] = {{CColor(0xA08F56), CColor(0x6C6440), CColor(0x94854C), CColor(0x5C6A3C), 0.5},
                                       {CColor(0x858A5C), CColor(0x58603A), CColor(0x6F764A), CColor(0x6F764A), 0},
                                       {CColor(0x9C8E62), CColor(0x66664A), CColor(0x7C8058), CColor(0x5A5F45), 0.35},
                                       {CColor(0x7C8CA8), CColor(0x66768C), CColor(0x757A58), CColor(0x5C6146), 0.3},
                                       {CColor(0x7A8C7A), CColor(0x58685A), CColor(0x747F5A), CColor(0x5A6446), 0.3},
                                       {CColor(0x9E9260), CColor(0x566840), CColor(0x5C7446), CColor(0x5C7446), 0},
                                       {CColor(0x9C946A), CColor(0x686E62), CColor(0x7E8558), CColor(0x86734C), 0.4},
                                       {CColor(0x96986C), CColor(0x686C4C), CColor(0x78805A), CColor(0x5E6444), 0.3},
                                       {CColor(0x788078), CColor(0x50564E), CColor(0xB09E62), CColor(0x6E7A44), 0.4},
                                       {CColor(0x8A9072), CColor(0x626A50), CColor(0x96895A), CColor(0x666B42), 0.4},
                                       {CColor(0x6E7F52), CColor(0x46553A), CColor(0x707850), CColor(0x707850), 0},
                                       {CColor(0x868C94), CColor(0x5C646C), CColor(0x807F5C), CColor(0x63634A), 0.3}};
  // A number outside the table takes the nearest row: -1 is drawn like 0, 12 like 11. The table is
  // static, so a reference to a row stays valid.
  return kUniforms[std::clamp(nationality, 0, 11)];
}

// ---- men

struct CPosture {
  // In metres from the point between the feet where the man stands, facing along x.
  CVec hip, chest;
  CVec knees[2], feet[2], elbows[2], hands[2];  // the near side first
  CVec butt, muzzle;                            // of the rifle; both the same: none
  double bayonet = 0;
};

// The rows are picked by number, and callers write these numbers as literals, so a new posture
// belongs at the end, with the limit of the clamp below raised.
const CPosture& PostureOf(int pose) {
  static const CPosture kPostures[] = {// marches, the rifle on his shoulder
                                       {{0, 0, .88},
                                        {.03, 0, 1.36},
                                        {{.17, .1, .5}, {-.06, -.1, .47}},
                                        {{.24, .1, .08}, {-.3, -.1, .14}},
                                        {{.06, .25, 1.06}, {-.1, -.25, 1.08}},
                                        {{.3, .2, 1.12}, {.08, -.24, .9}},
                                        {.36, .21, 1.1},
                                        {-.52, .2, 1.98}},
                                       // charges
                                       {{0, 0, .82},
                                        {.2, 0, 1.27},
                                        {{.36, .1, .6}, {-.12, -.1, .45}},
                                        {{.42, .1, .09}, {-.52, -.1, .26}},
                                        {{-.02, .3, 1}, {.42, -.16, 1}},
                                        {{.16, .22, 1}, {.55, .08, 1.06}},
                                        {-.12, .22, .98},
                                        {.98, .14, 1.12},
                                        .4},
                                       // kneels and fires
                                       {{-.06, 0, .5},
                                        {.06, 0, .98},
                                        {{.02, .13, .09}, {.36, -.12, .5}},
                                        {{-.4, .13, .1}, {.36, -.12, .07}},
                                        {{.16, .32, .9}, {.42, -.12, .84}},
                                        {{.32, .16, 1.03}, {.64, .06, 1.05}},
                                        {.08, .16, 1.06},
                                        {1.2, .1, 1.12}},
                                       // stands and serves a gun
                                       {{0, 0, .86},
                                        {.16, 0, 1.28},
                                        {{.08, .12, .46}, {-.04, -.12, .45}},
                                        {{.04, .12, .08}, {-.24, -.12, .08}},
                                        {{.34, .28, 1.06}, {.34, -.26, 1.06}},
                                        {{.58, .14, 1.12}, {.58, -.12, 1.12}},
                                        {},
                                        {}},
                                       // kneels at one
                                       {{-.06, 0, .5},
                                        {.08, 0, .96},
                                        {{.02, .13, .09}, {.34, -.12, .48}},
                                        {{-.4, .13, .1}, {.34, -.12, .07}},
                                        {{.28, .28, .82}, {.3, -.24, .84}},
                                        {{.52, .16, .94}, {.52, -.1, .94}},
                                        {},
                                        {}}};
  return kPostures[std::clamp(pose, 0, 4)];
}

// Rebels wear caps with a white band in place of helmets, and a white one on each arm.
void AddSoldier(CSolid& solid, const CVec& at, int nationality, int pose, double pixel, bool rebel = false) {
  // Puts a man together from rods and balls, placing the joints of his posture relative to `at`.
  // `pixel`, the size of one in metres, thickens nothing but the rifle and its bayonet.
  const CUniform& look = UniformOf(nationality);
  const CPosture& p = PostureOf(pose);
  const CSurfacePaint cloth = Painted(look.cloth, 0.02), dark = Painted(look.cloth * 0.82, 0.02),
                      helmet = Painted(look.helmet, 0.12), band = Painted(CColor(0xF4F1E6), 0.02);
  // The ball at the far end has the radius of the rod there, which rounds the joint where the next
  // limb sets off in another direction.
  const auto limb = [&](const CVec& from, const CVec& to, double r0, double r1, const CSurfacePaint& paint) {
    solid.Rod(at + from, at + to, r0, r1, paint);
    solid.Ball(at + to, {r1, r1, r1}, paint);
  };
  // Side 1 is the far one. As y grows towards the viewer, it gets -1, and darker cloth keeps its
  // arm and leg apart from the near ones.
  for (int side : {1, 0}) {
    const double y = side ? -1 : 1;
    const CVec hip = p.hip + CVec{0, y * 0.09, 0}, shoulder = p.chest + CVec{0, y * 0.19, 0.02};
    limb(hip, p.knees[side], .1, .075, side ? dark : cloth);
    limb(p.knees[side], p.feet[side] + CVec{0, 0, .05}, .07, .05, side ? dark : cloth);  // puttees
    // A foot higher than 9 cm has its heel up, like the far one of the charging man at .26; its
    // boot hangs a centimetre lower under the ankle.
    const bool onToes = p.feet[side].z > 0.09;
    solid.Ball(at + p.feet[side] + CVec{.07, 0, onToes ? -.03 : -.02}, {.14, .055, .06}, kLeather);
    solid.Ball(at + shoulder, {.075, .075, .075}, side ? dark : cloth);
    limb(shoulder, p.elbows[side], .07, .055, side ? dark : cloth);
    if (rebel) {
      // The band covers the upper arm from a quarter to seven tenths of its length. It must be
      // wider than the sleeve, .085 against .07, or it would vanish inside.
      const CVec arm = p.elbows[side] - shoulder;
      solid.Rod(at + shoulder + arm * .25, at + shoulder + arm * .7, .085, .08, band);
    }
    limb(p.elbows[side], p.hands[side], .052, .042, side ? dark : cloth);
    solid.Ball(at + p.hands[side], {.055, .05, .05}, kSkin);
  }
  // `up` runs along the spine and `back` at right angles to it: an upright man has up {0, 0, 1}
  // and back {-1, 0, 0}. Belt, pouches and pack are placed by these two, so they lean with the
  // body.
  const CVec up = Unit(p.chest - p.hip), back{-up.z, 0, up.x};
  solid.Ball(at + p.hip, {.14, .17, .13}, cloth);
  solid.Rod(at + p.hip, at + p.chest, .155, .18, cloth);
  solid.Ball(at + p.chest, {.18, .2, .13}, cloth);
  solid.Rod(at + p.hip + up * .07, at + p.hip + up * .13, .18, .18, kLeather);  // belt
  // A negative distance along `back` is the front of the body.
  solid.Ball(at + p.hip + up * .1 + back * -.17, {.06, .14, .05}, kLeather);    // pouches
  solid.Ball(at + p.hip + up * .34 + back * .2, {.11, .15, .17}, Painted(look.helmet * 1.15, 0.02));

  // The offset isn't turned with the spine, so the head stays upright even when he leans forward
  // in a charge.
  const CVec head = p.chest + CVec{.05, 0, .25};
  solid.Rod(at + p.chest, at + head, .06, .06, kSkin);
  solid.Ball(at + head, {.095, .08, .115}, kSkin);
  if (rebel) {
    solid.Ball(at + head + CVec{-.01, 0, .08}, {.11, .1, .09}, cloth);
    // Wider than the cap, .118 against .11, so that the band shows around it.
    solid.Rod(at + head + CVec{0, 0, .02}, at + head + CVec{0, 0, .08}, .118, .118, band);
  } else {
    // Nationality 2 has a shallow helmet with a wide brim, 9 cm and 20 cm against 12 and about 15
    // for the others. Nationality 0 also gets a cloth behind the neck.
    const bool flat = nationality == 2;
    const double brim = flat ? .2 : nationality == 0 ? .145 : .15;
    solid.Ball(at + head + CVec{-.01, 0, .05}, {.132, .12, flat ? .09 : .12}, helmet);
    solid.Rod(at + head + CVec{0, 0, .035}, at + head + CVec{0, 0, .06}, brim, brim * .9, helmet);
    if (nationality == 0)
      solid.Ball(at + head + CVec{-.1, 0, -.05}, {.05, .1, .12}, Painted(look.cloth * 1.12, 0));  // against the sun
  }

  // Comparing x is enough, since each rifle in the posture table has its ends at different x. One
  // held upright would count as none.
  if (p.butt.x == p.muzzle.x) return;
  const CVec along = p.muzzle - p.butt;
  // A radius of .55 pixels is a little more than one pixel across. At 62 pixels per metre the real
  // 2 cm win; at 19.7 a pixel is 5.1 cm and the radius grows to 2.8 cm.
  const double thick = std::max(.02, pixel * 0.55);
  // The three sections overlap, at .2 to .24 and at .7 to .78 of the length, so no gap opens
  // between them.
  solid.Rod(at + p.butt, at + p.butt + along * .24, std::max(.05, pixel * .8), std::max(.03, thick), kWood);
  solid.Rod(at + p.butt + along * .2, at + p.butt + along * .78, std::max(.028, thick), kWood);
  solid.Rod(at + p.butt + along * .7, at + p.muzzle, thick, kSteel);
  if (p.bayonet > 0)
    solid.Rod(at + p.muzzle, at + p.muzzle + Unit(along) * p.bayonet, thick * .8, thick * .5,
              Painted(CColor(0xD5DADC), 0.5));
}

// One finished model: the constructor builds it, and afterwards it is only measured, drawn and
// asked for its muzzle. It refers to the shape without copying it, so the shape must outlive it.
// Its armour paint holds a pointer to the model, so a copy would still paint with the colours of
// the first one.
class CLandModel {
 public:
  // `pixel` is its size in metres: nothing is made thinner.
  CLandModel(const CLandWeaponShape& shape, int nationality, double pixel)
      : s(shape), m_nation(nationality), m_pixel(pixel), m_look(UniformOf(nationality)) {
    // Blotches of the second colour, taken from noise at the place on the model, so they run on
    // from one part to the next. With patches = .5 the second colour starts where the noise passes
    // .47 and is full at .5325; with .3 it starts at .57. The factor 16 makes this edge narrow.
    m_armour = [this](const CVec& at, const CVec&) -> CFinish {
      if (m_look.patches <= 0) return {m_look.armour, 0.08};
      const double noise = Noise(at.x * 1.5 + 20, (at.y * 0.6 + at.z) * 1.1 + 9, 2, 3);
      return {Mix(m_look.armour, m_look.patch, std::clamp((noise - 0.72 + m_look.patches * 0.5) * 16, 0.0, 1.0)), 0.08};
    };
    Build();
  }
  const CSolid& Solid() const { return m_solid; }
  const CVec& Muzzle() const { return m_muzzle; }

 private:
  void Build() {
    using enum ELandKind;
    // There is no default: a kind without a case leaves the solid empty, so a new kind needs one
    // here. Kinds that fire nothing don't set the muzzle.
    switch (s.kind) {
      case kInfantry:
        // Five men from x = -2.7 to 2.7, the odd ones half a metre further back. The middle one
        // charges, the foremost kneels and fires, the rest march.
        for (int i = 0; i < 5; ++i) Man(i * 1.35 - 2.7, i % 2 * -.5, i == 2 ? 1 : i == 4 ? 2 : 0);
        break;
      case kRebels:
        // The poses come out as 3, 1, 0, 1: the first man stands with his hands out, the others
        // charge, march and charge.
        for (int i = 0; i < 4; ++i)
          AddSoldier(m_solid, {i * 1.5 - 2.7, i % 2 * -.5, 0}, m_nation, i % 2 ? 1 : 3 * (i == 0), m_pixel, true);
        // The pole stands in the hands of the first man: he is at -2.7, and pose 3 reaches .58
        // forward.
        Banner({-2.12, .1, 0});
        break;
      case kParatroops:
        Man(-2.2, 0, 1), Man(-.8, -.4, 1), Man(.5, 0, 2);
        for (auto [x, z] : {std::pair{2.3, .5}, {3.5, .85}, {4.7, .45}}) Parachute({x, -1, z});
        break;
      case kMaintenance:
        // The second man at .2 reaches to .78, just short of the engine, whose cylinders begin at
        // 1.35 - .52 = .83.
        Man(-2.6, 0, 0), Man(.2, .1, 3);
        AircraftEngine({1.35, 0, 0});
        for (double x : {-1.6, -1.0}) Drum({x, -.6, 0});
        // A crate is .42 high, so the second one lies on top of the first.
        Crate({2.6, 0, 0}), Crate({2.7, -.1, .42});
        break;
      case kEngineers:
        Man(-2.4, 0, 0), Man(-1.1, -.3, 3), Man(3.1, -.1, 2);
        // A wall of sandbags with 5, 4, 3 and 2 in a row. Each row is shifted by .25, half the
        // distance between bags, so a bag lies over the joint of two below.
        for (int row = 0; row < 4; ++row)
          for (int i = 0; i < 5 - row; ++i)
            m_solid.Ball({.2 + i * .5 + row * .25, -.2, .12 + row * .2}, {.3, .2, .13}, Painted(CColor(0xB3A274), 0));
        break;
      case kCavalry:
        // The factor -.1 staggers the riders in depth: the rearmost is nearest to the viewer, at y
        // = .29.
        for (double x : {-2.9, 0.0, 2.9}) Horse({x, x * -.1, 0}, true);
        break;
      case kHorse:
        Horse({-1.6, 0, 0}, false), Horse({1.5, -.2, 0}, false);
        break;
      case kTruck:
        Truck();
        break;
      case kBulldozer:
        Bulldozer();
        break;
      case kFieldGun:
      case kAntiTankGun:
        WheeledGun();
        break;
      case kMortar:
        Mortar();
        break;
      case kAntiAircraftGun:
      case kMachineCannon:
        AntiAircraftGun({0, 0, 0}, true);
        break;
      case kCoastGun:
        CoastGun();
        break;
      case kRocket:
        Rocket();
        break;
      case kTank:
      case kAmphibian:
      case kAssaultGun:
      case kAntiAircraftTank:
        // These four share hull and tracks; Tank looks at the kind again for floats and for what
        // stands on the hull.
        Tank();
        break;
      case kHalfTrack:
      case kArmouredCar:
        // An armoured car is the same body with two rear axles in place of the tracks.
        HalfTrack();
        break;
    }
  }

  // A radius of at least .6 pixels, thus 1.2 pixels across, which keeps rods and spokes from
  // fading away in the small picture.
  double Thick(double radius) const { return std::max(radius, m_pixel * 0.6); }
  void Man(double x, double y, int pose) { AddSoldier(m_solid, {x, y, 0}, m_nation, pose, m_pixel); }
  // Turns two opposite corners into an outline in x and z, which Block stretches from one y to the
  // other.
  void Box(const CVec& from, const CVec& to, const CSurfacePaint& paint) {
    m_solid.Block({{from.x, from.z}, {to.x, from.z}, {to.x, to.z}, {from.x, to.z}}, from.y, to.y, paint);
  }
  // A tube from its breech on; its end is where it fires.
  void Barrel(const CVec& breech, double degrees, double length, bool brake = false) {
    // The tube is thicker than its bore: 75 mm give a radius of .0585 m where the bore alone would
    // have .0375. The angle is counted upwards from the horizontal.
    const double a = degrees * std::numbers::pi / 180, radius = Thick(s.calibre / 1000 * 0.78);
    const CVec along{std::cos(a), 0, std::sin(a)};
    const CSurfacePaint tube = Painted(m_look.armour * 0.82, 0.15);
    // Two sections, the rear one thicker, overlapping between .38 and .4 of the length.
    m_solid.Rod(breech, breech + along * (length * .4), radius * 1.35, radius * 1.25, tube);
    m_solid.Rod(breech + along * (length * .38), breech + along * length, radius * 1.05, radius * .85, tube);
    // Each call overwrites this, so with several barrels the last one tells where the muzzle is.
    m_muzzle = breech + along * length;
    if (brake) m_solid.Rod(m_muzzle - along * (radius * 4.5), m_muzzle, radius * 1.6, tube);
    // The dark mouth of the tube. It sticks out by a centimetre, otherwise the end of the tube
    // would cover it.
    m_solid.Rod(m_muzzle, m_muzzle + along * .01, radius * .6, Painted(CColor(0x17191A), 0));
  }

  // ---- parts of vehicles

  void Ring(const CVec& center, double radius, double thick, const CSurfacePaint& paint) {
    // A ring that stands upright, its axle along y: 28 steps around the wheel and 8 around its
    // thickness. The remainders i % 28 and j % 8 make the last points equal the first ones, so the
    // surface closes without a seam.
    std::vector<std::vector<CVec>> rows;
    for (int i = 0; i <= 28; ++i) {
      const double a = i % 28 * std::numbers::pi / 14;
      auto& row = rows.emplace_back();
      for (int j = 0; j <= 8; ++j) {
        const double b = j % 8 * std::numbers::pi / 4, r = radius + thick * std::cos(b);
        row.push_back(center + CVec{r * std::cos(a), thick * std::sin(b), r * std::sin(a)});
      }
    }
    m_solid.Skin(rows, paint);
  }
  void SpokedWheel(const CVec& center, double radius) {
    Ring(center, radius - .035, Thick(.04), Painted(CColor(0x54422C), 0.05));
    // Twelve spokes, 30 degrees apart. They end at .95 of the radius, inside the rim.
    for (int i = 0; i < 12; ++i) {
      const double a = i * std::numbers::pi / 6;
      m_solid.Rod(center, center + CVec{radius * .95 * std::cos(a), 0, radius * .95 * std::sin(a)}, Thick(.022), kWood);
    }
    m_solid.Rod(center - CVec{0, .1, 0}, center + CVec{0, .1, 0}, .09, kSteel);
  }
  void Tyre(const CVec& center, double radius, double width) {
    const CVec half{0, width / 2, 0};
    m_solid.Rod(center - half, center + half, radius, kRubber);
    // The disc is 2 cm wider than the rubber on either side, or it would be hidden within it.
    m_solid.Rod(center - half - CVec{0, .02, 0}, center + half + CVec{0, .02, 0}, radius * .62,
                Painted(m_look.armour * .9, .05));
    // The hub is put on the near side only, towards larger y.
    m_solid.Rod(center + half, center + half + CVec{0, .05, 0}, radius * .2, kSteel);
  }
  void Track(double from, double to, double height, double y, double width, int wheels, double wheel,
             ESuspension suspension = ESuspension::kPlain, bool idlerDown = false) {
    // With idlerDown the rear end has .72 of the front's radius. Both ends touch the ground, so
    // the upper run then slopes down to the rear.
    const double r = height / 2, rear = idlerDown ? r * .72 : r;
    std::vector<CPoint2> outline;
    // The outline climbs the front curve from (to - r, 0) to (to - r, height); the second loop
    // goes down the rear one. The straight runs above and below come from joining the ends.
    for (int i = 0; i <= 10; ++i) {
      const double a = (i - 5) * std::numbers::pi / 10;
      outline.push_back({to - r + r * std::cos(a), r + r * std::sin(a)});
    }
    for (int i = 0; i <= 10; ++i) {
      const double a = (i + 5) * std::numbers::pi / 10;
      outline.push_back({from + rear + rear * std::cos(a), rear + rear * std::sin(a)});
    }
    // Captures by value, as the paint may be asked for after this method has returned.
    m_solid.Block(outline, y - width / 2, y + width / 2, [=](const CVec& at, const CVec& normal) -> CFinish {
      // How far the point lies beyond the centre of an end curve, negative at the rear, and 0
      // along the straight part.
      const double dx = at.x < from + rear ? at.x - from - rear : at.x > to - r ? at.x - to + r : 0;
      // Half the height of the track at this x, going evenly from the rear radius to the front
      // one.
      const double half = rear + (r - rear) * std::clamp((at.x - from - rear) / (to - from - r - rear), 0.0, 1.0);
      // On the side faces, what lies more than 8 cm within the edge is the dark space behind the
      // wheels; the rim that is left is the track seen from the side.
      const bool inside = std::abs(normal.y) > .5 && std::hypot(dx, at.z - half) < half - .08;
      if (inside) return {CColor(0x2A2C2A), 0};
      // Links of 1 / 6.5 m, about 15 cm, with the first .35 of each dark. On the curves z counts
      // as well, since x alone hardly changes where the track runs steeply. The abs keeps fmod
      // from giving negative values.
      const double link = std::fmod(std::abs(at.x * 6.5 + (dx != 0 ? at.z * 6.5 : 0)), 1.0);
      return {link < .35 ? CColor(0x3A3B38) : CColor(0x66665C), .1};
    });
    // The wheels go on the outer face: that is the larger y for the near track and the smaller one
    // for the far track.
    const double side = y > 0 ? 1 : -1, face = y + side * width / 2;
    // Tyre, disc and hub end 5, 8 and 11 cm outside the plane, so each shows in front of the one
    // before. `out` moves the whole wheel outwards, `light` brightens or darkens its metal.
    const auto roller = [&](double x, double z, double radius, double out = 0, double light = 1) {
      const double plane = face + side * out;
      m_solid.Rod({x, plane - side * .05, z}, {x, plane + side * .05, z}, radius, kRubber);
      m_solid.Rod({x, plane, z}, {x, plane + side * .08, z}, radius * .74, Painted(m_look.armour * light, .05));
      m_solid.Rod({x, plane, z}, {x, plane + side * .11, z}, radius * .25, Painted(m_look.armour * .7 * light, .05));
    };
    roller(from + rear, idlerDown ? rear : r * 1.12, idlerDown ? rear * .82 : r * .74);
    roller(to - r, r * 1.12, r * .74);
    // The road wheels share the room that the end wheels leave. For a track from -1.6 to 1.5, .95
    // high, with five wheels of .17, they run from -.721 to .621, about .34 apart.
    const double first = from + (idlerDown ? rear * 2 + wheel : r * 1.6 + wheel * .7), last = to - r * 1.6 - wheel * .7;
    // The max avoids dividing by zero for a single wheel, which then stands at `first`.
    const auto at = [&](double i) { return first + (last - first) * i / std::max(1, wheels - 1); };
    switch (suspension) {
      case ESuspension::kPlain:
        // The axle is 7 cm higher than the radius, which leaves room for the track under the
        // wheel.
        for (int i = 0; i < wheels; ++i) roller(at(i), wheel * 1.14 + .07, wheel * 1.14);
        break;
      case ESuspension::kOverlapping:  // the inner row is seen between the outer one
        // First wheels 1, 3, 5 and so on, flat on the face and darkened, then 0, 2, 4 and so on,
        // 13 cm further out and lighter.
        for (const int outer : {0, 1})
          for (int i = 1 - outer; i < wheels; i += 2)
            roller(at(i), wheel * 1.14 + .07, wheel * 1.14, outer ? .13 : 0, outer ? 1.05 : .62);
        break;
      case ESuspension::kBogies:
        // Takes the wheels in pairs and moves them together around the middle of each pair, below
        // a common bracket. A last wheel without a partner is left out.
        for (int i = 0; i + 1 < wheels; i += 2) {
          const double middle = (at(i) + at(i + 1)) / 2, half = wheel * 1.12;
          for (const double end : {-half, half}) roller(middle + end, wheel * 1.05 + .07, wheel * 1.05);
          m_solid.Block({{middle - half, wheel + .1},
                         {middle + half, wheel + .1},
                         {middle + .16, height * .8},
                         {middle - .16, height * .8}},
                        face + side * .02, face + side * .17, Painted(m_look.armour * .86, .05));
          roller(middle - .1, height - .12, .1, .08);
        }
        break;
      case ESuspension::kTriple:
        for (int i = 0; i < wheels; ++i) {
          // In each six the first and the last wheel are larger, as with 0, 5, 6 and 11; the
          // others have .86 of the given radius.
          const double radius = i % 6 == 0 || i % 6 == 5 ? wheel * 1.2 : wheel * .86;
          roller(at(i), radius + .07, radius);
        }
        // A bar joins each three wheels, from the first to the third.
        for (int i = 0; i + 2 < wheels; i += 3)
          m_solid.Rod({at(i), face + side * .1, wheel + .2}, {at(i + 2), face + side * .1, wheel + .2}, .06,
                      Painted(m_look.armour * .8, .05));
        break;
    }
  }
  // Between a lower and an upper edge, each given by its ends in x and half its width.
  void Hull(double x0, double x1, double y, double z, double upperX0, double upperX1, double upperY, double upperZ) {
    // Both rectangles go round their corners in the same order, so that lower and upper corners
    // pair up. An upper edge that is shorter or narrower makes the plates slope.
    m_solid.Prism(
        {{x0, -y, z}, {x1, -y, z}, {x1, y, z}, {x0, y, z}},
        {{upperX0, -upperY, upperZ}, {upperX1, -upperY, upperZ}, {upperX1, upperY, upperZ}, {upperX0, upperY, upperZ}},
        m_armour);
  }
  // The mark of the nation on the near side.
  CSurfacePaint Marked(double x, double z, double radius) const {
    // Counts u and v in radii from the centre of the mark. Only faces turned towards the viewer
    // carry it, sloping ones included; elsewhere, and for nations without a mark here, the plain
    // armour shows. With a radius of .26 the field of nationality 0 is about 62 by 44 cm.
    return [=, this](const CVec& at, const CVec& normal) -> CFinish {
      const double u = (at.x - x) / radius, v = (at.z - z) / radius;
      if (normal.y > .3) {
        if (m_nation == 0 && std::abs(u) < 1.2 && std::abs(v) < .85)
          return {std::hypot(u, v) < .55 ? CColor(0xC8281F) : CColor(0xEFEDE2), .05};
        if (m_nation == 2 && std::abs(u) < 1.5 && std::abs(v) < .75)  // white, red, white
          return {std::abs(u) < .5 ? CColor(0xC8281F) : CColor(0xEFEDE2), .05};
        if ((m_nation == 1 || m_nation == 10 || m_nation == 5) && InStar(u, v, 1))
          return {m_nation == 5 ? CColor(0xC23A2C) : CColor(0xF0EEE2), .05};
      }
      return m_armour(at, normal);
    };
  }
  void Turret(double z) {
    // Builds the turret upwards from `z`, the roof of the hull, and ends with its gun, which sets
    // the muzzle.
    const CTankShape& t = s.tank;
    const auto ring = [&](double up, double inset) {
      std::vector<CVec> points;
      for (int i = 0; i < t.corners; ++i) {
        // The half step turns a flat face to the front instead of a corner. A power below 1 pushes
        // the corners outwards, from an ellipse towards a rectangle: with 8 corners, .924 becomes
        // .952.
        const double a = (i + .5) * 2 * std::numbers::pi / t.corners, power = t.corners > 8 ? .8 : .62;
        // The sign is kept apart, because pow of a negative number with a broken exponent is not a
        // number.
        const auto bulge = [&](double v) { return std::copysign(std::pow(std::abs(v), power), v); };
        points.push_back({t.turretAt + bulge(std::cos(a)) * (t.turretLength / 2 - inset),
                          bulge(std::sin(a)) * (t.turretWidth / 2 - inset), z + up});
      }
      return points;
    };
    const CSurfacePaint paint = Marked(t.turretAt - t.turretLength * .12, z + t.turretHeight * .5, t.turretHeight * .3);
    // More than 8 corners stand for a rounded turret: its wall is widest at a quarter of the
    // height and draws in towards the roof. Fewer give flat plates that lean in by t.slope.
    if (t.corners > 8) {
      std::vector<std::vector<CVec>> rows = {ring(0, .04), ring(t.turretHeight * .25, 0),
                                             ring(t.turretHeight * .8, t.slope * .6),
                                             ring(t.turretHeight, t.slope + .08)};
      // Repeats the first point so that the wall closes. The roof below takes a fresh ring without
      // the repeated point.
      for (auto& row : rows) row.push_back(row.front());
      m_solid.Skin(rows, paint);
      m_solid.Flat(ring(t.turretHeight, t.slope + .08), m_armour);
    } else {
      m_solid.Prism(ring(0, 0), ring(t.turretHeight, t.slope), paint);
    }
    const double roof = z + t.turretHeight;
    if (t.cupola > 0) {
      // Behind the middle and towards the viewer.
      const CVec at{t.turretAt - t.turretLength * .18, t.turretWidth * .12, roof};
      m_solid.Rod(at, at + CVec{0, 0, t.cupola}, .3, .27, m_armour);
      m_solid.Rod(at + CVec{0, 0, t.cupola}, at + CVec{0, 0, t.cupola + .04}, .24, Painted(m_look.armour * .8, .05));
    }
    // Either a rectangular rail 12 cm above the roof, on four slanting legs, or a single thin rod
    // at the back.
    if (t.rail) {
      for (double side : {-1.0, 1.0})
        m_solid.Rod({t.turretAt - .75, side * .72, roof + .12}, {t.turretAt + .75, side * .72, roof + .12}, Thick(.025),
                    kSteel);
      for (double end : {-1.0, 1.0}) {
        m_solid.Rod({t.turretAt + end * .75, -.72, roof + .12}, {t.turretAt + end * .75, .72, roof + .12}, Thick(.025),
                    kSteel);
        for (double side : {-1.0, 1.0})
          m_solid.Rod({t.turretAt + end * .7, side * .7, roof + .12}, {t.turretAt + end * .55, side * .55, roof - .1},
                      Thick(.02), kSteel);
      }
    } else {
      m_solid.Rod({t.turretAt - t.turretLength * .4, -.3, roof}, {t.turretAt - t.turretLength * .5, -.3, roof + .5},
                  Thick(.01), kSteel);
    }
    const CVec mantlet{t.turretAt + t.turretLength * .46, 0, z + t.turretHeight * .5};
    m_solid.Ball(mantlet, {.2, t.turretWidth * .26, t.turretHeight * .36}, m_armour);
    // The tube starts inside the mantlet, which reaches .2 forwards; the added .2 lets the given
    // length show in front of it. Only long guns from 75 mm on have a muzzle brake.
    Barrel(mantlet, 2, s.length + .2, s.calibre >= 75 && s.length > 2.5);
  }

  void Tank() {
    using enum ELandKind;
    const CTankShape& t = s.tank;
    // `out` is half the width over the tracks, `inner` half the width of the hull between them.
    // The deck lies a little below the top of the tracks, at .86 of their height.
    const double half = t.length / 2, out = t.width / 2, inner = out - t.trackWidth, deck = t.tracks * .86;
    for (double side : {-1.0, 1.0}) {
      Track(-half, half, t.tracks, side * (out - t.trackWidth / 2), t.trackWidth, t.wheels, t.wheel, t.suspension,
            t.idlerDown);
      if (t.skirts > 0)
        Box({-half + .3, side * (out + .1), deck - t.skirts}, {half - .75, side * (out + .14), deck + .05}, m_armour);
      if (t.fenders)
        Box({-half + .15, side * inner, t.tracks + .01}, {half - .1, side * out, t.tracks + .05}, m_armour);
    }
    // The lower hull sits between the tracks, .42 above the ground, and widens upwards at both
    // ends.
    m_solid.Block({{-half + .35, .42}, {half - .45, .42}, {half - .12, deck}, {-half + .1, deck}}, -inner, inner,
                  m_armour);
    // Half the width of the upper hull at its foot. Between fenders it covers about a third of
    // each track, otherwise it reaches 2 cm beyond them.
    const double y = t.fenders ? inner + t.trackWidth * .35 : out + .02;
    if (s.kind == kAmphibian) {  // floats before and behind
      // Multiplying by `end` mirrors the outline, so one list serves for bow and stern.
      for (double end : {-1.0, 1.0})
        m_solid.Block({{end * (half - .2), .5},
                       {end * (half + 1), .95},
                       {end * (half + 1.25), t.height - .1},
                       {end * (half - .2), t.height}},
                      -out * .95, out * .95, m_armour);
    }
    // The plates lean in on their way up: by t.tail at the back, t.nose in front and t.side at the
    // sides.
    Hull(-half + .08, half - .12, y, deck, -half + .08 + t.tail, half - .12 - t.nose, y - t.side, t.height);
    // What the driver sees through, and the gun beside him.
    const double slopeX = half - .12 - t.nose * .55, slopeZ = deck + (t.height - deck) * .55;
    Box({slopeX - .35, .15 * out, slopeZ - .1}, {slopeX + .06, .6 * out, slopeZ + .16}, m_armour);
    m_solid.Ball({slopeX, -.38 * out, slopeZ}, {.14, .14, .14}, m_armour);
    m_solid.Rod({slopeX, -.38 * out, slopeZ}, {slopeX + .42, -.38 * out, slopeZ + .02}, Thick(.025), kSteel);
    if (t.fenders || t.side > .3)
      m_solid.Rod({-half + .5, out * .8, t.height - .05}, {-half + 1.3, out * .8, t.height - .05}, .1,
                  Painted(CColor(0x6A4A36), .05));  // exhaust
    if (!t.fenders) {                               // a guard above the tracks, and tools
      Box({-half + .15, out, deck - .02}, {half - .25, out + .06, deck + .04}, Painted(m_look.armour * .8, .05));
      // The same for the tools on the side: at 42 percent of the height the wall has come in by
      // .42 of t.side, and the tools lie 5 cm outside it.
      const double up = deck + (t.height - deck) * .42, side = out + .07 - t.side * .42;
      m_solid.Rod({-half * .62, side, up}, {-half * .1, side, up}, Thick(.025), kWood);
      Box({-half * .1, side - .03, up - .1}, {half * .02, side + .02, up + .1}, kSteel);
      Box({half * .2, side - .04, up - .08}, {half * .42, side + .02, up + .1}, Painted(m_look.armour * .72, .05));
    }
    // Only whether sponsonGun is above 0 counts here; the gun has the same size each time.
    if (t.sponsonGun > 0) {
      m_solid.Ball({half - .75, out * .55, deck + .4}, {.5, .45, .45}, m_armour);
      m_solid.Rod({half - .6, out * .55, deck + .4}, {half + 1.1, out * .55, deck + .45}, Thick(.09),
                  Painted(m_look.armour * .82, .15));
    }
    if (s.kind == kAntiAircraftTank) {
      m_solid.Rod({0, 0, t.height}, {0, 0, t.height + .25}, .8, m_armour);
      // Only the mount, without platform and crew. It starts half a metre below the roof, so its
      // column rises out of the ring.
      AntiAircraftGun({0, 0, t.height - .5}, false);
    } else if (s.kind == kAssaultGun) {
      // The fixed superstructure in place of a turret, higher for guns of more than 100 mm. Its
      // walls lean inwards and carry the mark.
      const double top = t.height + (s.calibre > 100 ? 1.05 : .8), front = half * .55;
      m_solid.Prism({{-half * .35, -out * .82, t.height},
                     {front, -out * .82, t.height},
                     {front, out * .82, t.height},
                     {-half * .35, out * .82, t.height}},
                    {{-half * .3, -out * .66, top},
                     {front - .35, -out * .66, top},
                     {front - .35, out * .66, top},
                     {-half * .3, out * .66, top}},
                    Marked(-.1, (t.height + top) / 2, .2));
      m_solid.Ball({front - .1, 0, (t.height + top) / 2 - .05}, {.3, .4, .3}, m_armour);
      // Unlike in the turret, a brake goes to guns below 100 mm here, again only to long ones.
      Barrel({front - .1, 0, (t.height + top) / 2 - .05}, 3, s.length + .2, s.calibre < 100 && s.length > 2.5);
    } else {
      Turret(t.height);
    }
  }

  void HalfTrack() {
    // The length here is that of the vehicle, not of a barrel. It stretches the model along x
    // alone: 6.2 draws the numbers as they stand, 3.1 halves them, while widths and heights stay.
    const double k = s.length / 6.2;
    const auto x = [&](double at) { return at * k; };
    const bool tracks = s.kind == ELandKind::kHalfTrack;
    for (double side : {-1.0, 1.0}) {
      if (tracks)
        Track(x(-2.7), x(.2), .78, side * .85, .32, 4, .2);
      else
        for (double at : {-2.1, -1.1}) Tyre({x(at), side * .85, .48}, .48, .28);
      Tyre({x(2.1), side * .85, .48}, .48, .26);
      m_solid.Block({{x(1.45), .8}, {x(1.75), 1.08}, {x(2.5), 1.08}, {x(2.75), .78}, {x(2.6), .74}}, side * .68,
                    side * 1.02, m_armour);  // mudguard
    }
    m_solid.Block({{x(-3), .7}, {x(2.8), .7}, {x(2.9), .85}, {x(-3), .9}}, -.6, .6, m_armour);
    m_solid.Block({{x(-3), .85}, {x(.7), .85}, {x(.7), 1.85}, {x(-3), 1.85}}, -1, 1, Marked(x(-1.2), 1.35, .26));
    m_solid.Block({{x(.7), .85}, {x(1.2), .85}, {x(1.2), 1.5}, {x(.95), 1.95}, {x(.7), 1.95}}, -.98, .98, m_armour);
    m_solid.Block({{x(1.2), .8}, {x(2.95), .8}, {x(2.95), 1.3}, {x(1.2), 1.5}}, -.55, .55, m_armour);
    Box({x(2.95), -.45, .85}, {x(2.98), .45, 1.25}, kRubber);  // radiator
    for (double side : {-1.0, 1.0})
      m_solid.Rod({x(2.75), side * .72, 1.15}, {x(2.88), side * .72, 1.15}, .11, Painted(CColor(0xE9E4C8), .5));
    // Any number above 1 gives these four.
    if (s.barrels > 1) {  // four machine guns that turn together
      const CVec at{x(-1.5), 0, 2.05};
      m_solid.Rod({at.x, 0, 1.8}, {at.x, 0, 2}, .7, m_armour);
      Box({at.x - .25, -.3, 1.95}, {at.x + .35, .3, 2.7}, m_armour);
      for (int i = 0; i < 4; ++i) {
        // The integer division comes first, so guns 0 and 1 are at height 2.3, guns 2 and 3 at
        // 2.58, with even ones on the far side.
        const CVec gun{at.x + .1, i % 2 ? .5 : -.5, 2.3 + i / 2 * .28};
        Box({gun.x - .3, gun.y - .08, gun.z - .09}, {gun.x + .3, gun.y + .08, gun.z + .09}, kSteel);
        m_solid.Rod(gun, gun + CVec{1.35, 0, .75}, Thick(.035), kSteel);
        m_muzzle = gun + CVec{1.35, 0, .75};
      }
    } else {
      const CVec gun{x(.45), .2, 2.1};
      m_solid.Rod({gun.x, .2, 1.8}, gun, .04, kSteel);
      m_solid.Rod(gun - CVec{.35, 0, .02}, gun + CVec{.75, 0, .06}, Thick(.035), kSteel);
      // Of the crew, just heads and helmets are built, because the wall up to 1.85 would hide the
      // rest.
      for (double at : {-2.3, -1.5, -.7}) {
        m_solid.Ball({x(at), .2, 1.98}, {.1, .09, .12}, kSkin);
        m_solid.Ball({x(at), .2, 2.05}, {.15, .14, .11}, Painted(m_look.helmet, .1));
      }
    }
  }

  // A truck has fixed measures: length and calibre of the shape play no part.
  void Truck() {
    for (double side : {-1.0, 1.0}) {
      for (double x : {-2.1, -1.1, 1.75}) Tyre({x, side * .85, .46}, .46, .26);
      m_solid.Block({{1.15, .8}, {1.45, 1.02}, {2.05, 1.02}, {2.4, .7}, {2.3, .66}}, side * .68, side * 1.0, m_armour);
    }
    Box({-2.8, -.45, .6}, {2.5, .45, .8}, Painted(m_look.armour * .6, .05));
    Box({-2.8, -1, .85}, {.3, 1, 1.3}, m_armour);
    const CSurfacePaint canvas = [](const CVec& at, const CVec&) -> CFinish {
      // A darker seam 6 cm wide every 60 cm, as remainder gives the distance to the nearest
      // multiple.
      return {CColor(0xA09468) * (std::abs(std::remainder(at.x, .6)) < .03 ? .8 : 1), 0};
    };
    std::vector<std::vector<CVec>> rows;
    for (double x : {-2.75, .25}) {
      auto& row = rows.emplace_back();
      for (int i = 0; i <= 16; ++i) {
        const double a = i * std::numbers::pi / 16;
        // Powers below 1 turn the half circle into a flatter roof with steeper walls. At 45
        // degrees the point lies at y = .84 and z = 2.17. The sign of the cosine is put back,
        // since pow gets its absolute value.
        row.push_back({x, std::copysign(std::pow(std::abs(std::cos(a)), .45), std::cos(a)) * .98,
                       1.28 + std::pow(std::sin(a), .6) * 1.1});
      }
    }
    m_solid.Skin(rows, canvas);
    // The skin is open at both ends; these faces close it.
    for (const auto& row : rows) m_solid.Flat(row, canvas);
    m_solid.Block({{.35, .85}, {1.25, .85}, {1.25, 1.4}, {1.05, 2}, {.35, 2}}, -.85, .85,
                  [this](const CVec& at, const CVec& normal) -> CFinish {
                    // The windows are painted on rather than built: on the side faces between x =
                    // .5 and 1.05, in front within .72 of the middle, both from 1.45 to 1.88 in
                    // height.
                    const bool door =
                        std::abs(normal.y) > .5 && at.x > .5 && at.x<1.05, front = normal.x> .5 && std::abs(at.y) < .72;
                    if ((door || front) && at.z > 1.45 && at.z < 1.88) return {CColor(0x8FB4C2), .5};
                    return m_armour(at, normal);
                  });
    m_solid.Block({{1.25, .8}, {2.5, .8}, {2.5, 1.3}, {1.25, 1.42}}, -.48, .48, m_armour);
    Box({2.5, -.4, .85}, {2.54, .4, 1.25}, kRubber);
    for (double side : {-1.0, 1.0})
      m_solid.Rod({2.42, side * .66, 1.15}, {2.55, side * .66, 1.15}, .12, Painted(CColor(0xEFE9CC), .5));
  }
  void Bulldozer() {
    for (double side : {-1.0, 1.0}) {
      Track(-1.6, 1.5, .95, side * .85, .45, 5, .17);
      m_solid.Rod({-.4, side * 1.2, .5}, {2.1, side * 1.2, .45}, .09, m_armour);
    }
    m_solid.Block({{-.2, .7}, {1.6, .7}, {1.6, 1.65}, {-.2, 1.75}}, -.48, .48, m_armour);
    Box({1.6, -.42, .8}, {1.64, .42, 1.55}, kRubber);
    m_solid.Rod({.8, 0, 1.7}, {.8, 0, 2.45}, .06, kSteel);
    Box({-1.4, -.6, .9}, {-.3, .6, 1.25}, m_armour), Box({-1.35, -.5, 1.25}, {-1.15, .5, 1.8}, kLeather);
    // The kneeling posture serves as a seated one: with his feet at .78 the hips come to 1.28,
    // just above the seat at 1.25.
    AddSoldier(m_solid, {-.75, 0, .78}, m_nation, 4, m_pixel);
    std::vector<std::vector<CVec>> blade;
    for (int i = 0; i <= 6; ++i) {
      // A hollow blade: its upper and lower edges are at 2.48 and its middle is at 2.2, so it
      // curves open to the front.
      const double t = i / 6.0, x = 2.2 + .28 * (2 * t - 1) * (2 * t - 1);
      blade.push_back({{x, -1.6, .05 + 1.1 * t}, {x, 1.6, .05 + 1.1 * t}});
    }
    m_solid.Skin(blade, Painted(CColor(0x9A9C94), .3));
  }

  // ---- guns

  void WheeledGun() {
    // A barrel under a metre makes a small gun that is served kneeling. Nationalities 1, 2 and 5
    // have rubber tyres on their guns.
    const bool small = s.length < 1, antiTank = s.kind == ELandKind::kAntiTankGun,
               tyres = m_nation == 1 || m_nation == 2 || m_nation == 5;
    // The length of the barrel in calibres tells howitzers from guns: 2.1 m at 105 mm are 20
    // calibres, 2.9 m at 75 mm about 39. The calibre must not be 0.
    const double calibres = s.length * 1000 / s.calibre, wheel = small      ? .36
                                                                 : antiTank ? .42 + s.calibre * .002
                                                                 : tyres    ? .52
                                                                            : .66;
    const double track = small ? .42 : .62 + s.calibre * .0015, axis = wheel + (small ? .28 : antiTank ? .28 : .38);
    // The first condition that holds decides: an anti-tank gun lies almost level even when small,
    // a barrel below 26 calibres points steeply at 24 degrees, a longer one at 12.
    const double angle = antiTank        ? 2
                         : small         ? 18
                         : calibres < 26 ? 24
                                         : 12,
                 trail = small ? 1.5 : 2.1 + s.calibre * .007;
    for (double side : {-1.0, 1.0}) {
      // Anti-tank guns above 40 mm have tyres with any nation.
      if (tyres || (antiTank && s.calibre > 40))
        Tyre({0, side * track, wheel}, wheel, .16 + s.calibre * .0006);
      else
        SpokedWheel({0, side * track, wheel}, wheel);
      const double spread = antiTank || calibres > 26 || s.calibre > 90 ? .75 : .12;  // the trail opens, or is one
      m_solid.Rod({-.1, side * .14, wheel}, {-trail, side * spread, .12}, .06 + s.calibre * .0004,
                  .05 + s.calibre * .0003, m_armour);
      m_solid.Block({{-trail, .3}, {-trail + .08, .3}, {-trail - .05, 0}, {-trail - .13, 0}}, side * spread - .12,
                    side * spread + .12, m_armour);
    }
    m_solid.Rod({0, -track, wheel}, {0, track, wheel}, .06, kSteel);
    const double a = angle * std::numbers::pi / 180, r = s.calibre / 1000;
    // `along` follows the bore and `down` stands at right angles below it; for a level gun it is
    // {0, 0, -1}. The breech lies .3 of the length behind the axle, so the tube rests on its mount
    // there.
    const CVec along{std::cos(a), 0, std::sin(a)}, down{std::sin(a), 0, -std::cos(a)},
        breech = CVec{0, 0, axis} - along * (s.length * .3);
    Box(breech - CVec{.12 + r, r * 1.4 + .03, r * 1.5 + .03}, breech + CVec{.15 + r, r * 1.4 + .03, r * 1.5 + .03},
        kSteel);
    Barrel(breech, angle, s.length, s.calibre >= 75 && antiTank);
    m_solid.Rod(breech + down * (r * 2.4), breech + down * (r * 2.4) + along * (s.length * .62), r * .9 + .02,
                m_armour);  // takes up the recoil
    // The shield keeps 10 cm away from the middle of each wheel and leans back at its top.
    const double high = axis + (small ? .25 : .42), wide = track - .1;
    m_solid.Block({{.16, wheel * .55}, {.2, wheel * .55}, {.12, high}, {.08, high}}, -wide, wide, m_armour);
    // The crew moves back as barrel, calibre and trail grow, and a third man joins above 80 mm.
    Man(-.95 - s.length * .15, .55, 4);
    Man(small ? -2 : -1.75 - s.calibre * .004, small ? -.5 : .75, antiTank || small ? 4 : 3);
    if (s.calibre > 80) Man(-trail - .5, -.35, 3);
  }
  void Mortar() {
    // Builds its own tube rather than calling Barrel, so it has to set the muzzle itself. The tube
    // is at least .9 m long and stands at 62 degrees on its base plate.
    const double length = std::max(s.length, .9), a = 62 * std::numbers::pi / 180, r = Thick(s.calibre / 1000 * .7);
    const CVec along{std::cos(a), 0, std::sin(a)};
    m_solid.Rod({0, 0, 0}, {0, 0, .06}, .28, kSteel);
    m_muzzle = CVec{0, 0, .08} + along * length;
    m_solid.Rod({0, 0, .08}, m_muzzle, r, Painted(m_look.armour * .85, .15));
    m_solid.Rod(m_muzzle, m_muzzle + along * .01, r * .7, Painted(CColor(0x17191A), 0));
    // The two legs hold the tube at .68 of its length and reach the ground .42 further forward.
    const CVec collar = CVec{0, 0, .08} + along * (length * .68);
    for (double side : {-1.0, 1.0}) m_solid.Rod(collar, {collar.x + .42, side * .3, 0}, Thick(.025), kSteel);
    m_solid.Rod({collar.x + .22, -.15, collar.z * .5}, {collar.x + .22, .15, collar.z * .5}, Thick(.02), kSteel);
    Man(-.75, .15, 4), Man(-1.9, -.3, 3);
    Crate({1.35, 0, 0});
    for (int i = 0; i < 3; ++i) m_solid.Rod({1.1 + i * .2, .35, .06}, {1.1 + i * .2, .75, .06}, .05, .03, kSteel);
  }
  // The mount at `at`; `manned` also with its platform and its crew.
  void AntiAircraftGun(const CVec& at, bool manned) {
    // Below 30 mm is light, above 60 large; what lies between is neither and mixes the values of
    // both branches. The height of the axis, the angle and the crew follow from this.
    const bool light = s.calibre<30, large = s.calibre> 60;
    const double axis = light ? .75 : 1.25 + s.calibre * .003, angle = large ? 48 : 40, r = s.calibre / 1000;
    if (manned) {
      const double reach = light ? .8 : 1.2 + s.length * .2;
      // Each pass adds one arm along x and one along y, so two passes make the cross with its four
      // feet.
      for (double side : {-1.0, 1.0}) {
        m_solid.Rod(at + CVec{0, 0, .25}, at + CVec{side * reach, 0, .1}, Thick(light ? .04 : .1), m_armour);
        m_solid.Rod(at + CVec{0, 0, .25}, at + CVec{0, side * reach * .8, .1}, Thick(light ? .04 : .1), m_armour);
        m_solid.Rod(at + CVec{side * reach, 0, 0}, at + CVec{side * reach, 0, .14}, light ? .08 : .2, kSteel);
        m_solid.Rod(at + CVec{0, side * reach * .8, 0}, at + CVec{0, side * reach * .8, .14}, light ? .08 : .2, kSteel);
      }
    }
    m_solid.Rod(at + CVec{0, 0, .15}, at + CVec{0, 0, axis - .15}, light ? .16 : .2 + r * 2.6,
                light ? .08 : .14 + r * 1.6, m_armour);
    const double a = angle * std::numbers::pi / 180;
    const CVec along{std::cos(a), 0, std::sin(a)}, down{std::sin(a), 0, -std::cos(a)};
    for (int i = 0; i < s.barrels; ++i) {
      // Spreads the barrels evenly around the middle, 30 cm apart: four lie at -.45, -.15, .15 and
      // .45.
      const double y = (i - (s.barrels - 1) / 2.0) * .3;
      const CVec breech = at + CVec{0, y, axis} - along * (s.length * .28);
      for (double side : {-1.0, 1.0})
        m_solid.Rod(at + CVec{0, y + side * (r * 1.5 + .08), axis - .3},
                    at + CVec{0, y + side * (r * 1.5 + .08), axis + .08}, light ? .05 : .1, m_armour);
      m_solid.Rod(breech - along * (r * 3 + .05), breech + along * (r * 2 + .15), r * 1.6 + .04, kSteel);
      Barrel(breech, angle, s.length);
      m_solid.Rod(breech + down * (r * 2.6), breech + down * (r * 2.6) + along * (s.length * .5), r * .9 + .02,
                  m_armour);
    }
    // The men below are placed from the origin on the ground, not from `at`, so `manned` fits only
    // a mount that stands at the origin.
    if (!manned) return;
    Man(light ? -.85 : -1.25 - r * 5, .35, light ? 4 : 3);
    Man(light ? -1.9 : -2.3 - r * 6, -.4, large ? 3 : 4);
    if (large) Man(1.5 + r * 5, .9, 4);
  }
  void CoastGun() {
    // The measures of platform and shield are multiples of this size: 150 mm give 2.35, 300 mm
    // give 3.1.
    const double r = s.calibre / 1000, size = 1.6 + r * 5;
    m_solid.Rod({0, 0, 0}, {0, 0, size * .28}, size * 1.7, size * 1.6, kConcrete);
    m_solid.Rod({0, 0, size * .28}, {0, 0, size * .36}, size * 1.05, kSteel);
    const double z = size * .36, top = z + size * .95;
    m_solid.Prism({{-size * .8, -size * .62, z},
                   {size * .7, -size * .62, z},
                   {size * .7, size * .62, z},
                   {-size * .8, size * .62, z}},
                  {{-size * .75, -size * .45, top},
                   {size * .2, -size * .45, top},
                   {size * .2, size * .45, top},
                   {-size * .75, size * .45, top}},
                  Painted(Mix(m_look.armour, CColor(0x6E787C), .65), .1));
    // Starts inside the shield and shows .82 of the given length.
    Barrel({size * .25, 0, z + size * .5}, 9, s.length * .82);
    // A gun below about 200 mm leaves room for men on the ground before and behind its platform.
    if (size < 2.6) {
      Man(-size * 1.9, .4, 0), Man(size * 1.95, -.8, 0);
    } else {  // on the platform: beside it they would hardly be seen
      for (int i = 0; i < 4; ++i)
        AddSoldier(m_solid, {size * (.4 * i - .75), size * 1.1, size * .28}, m_nation, i % 2 ? 0 : 3, m_pixel);
    }
  }
  void Rocket() {
    // Launcher and rocket have fixed measures. Both lie along one line at 42 degrees that starts
    // at `foot`.
    const double a = 42 * std::numbers::pi / 180;
    const CVec along{std::cos(a), 0, std::sin(a)}, foot{-.4, 0, .2};
    for (double side : {-1.0, 1.0}) {
      m_solid.Rod(foot + CVec{0, side * .16, -.05}, foot + CVec{0, side * .16, -.05} + along * 1.95, .05, kWood);
      m_solid.Rod(foot + along * 1.5, {1.15, side * .5, 0}, .045, kWood);
    }
    Box({-.75, -.4, 0}, {-.2, .4, .14}, kWood);
    m_solid.Rod(foot + along * .15, foot + along * 1.1, .11, Painted(CColor(0x6E7A66), .2));
    m_solid.Rod(foot + along * 1.1, foot + along * 1.5, .11, .01, Painted(CColor(0x4A5246), .2));
    // The end of the rails, where the rocket leaves them.
    m_muzzle = foot + along * 1.95;
    // Three more rockets on the ground, pointing towards the viewer.
    for (int i = 0; i < 3; ++i) {
      const double x = 1.9 + i * .5;
      m_solid.Rod({x, -.1, .12}, {x, .6, .12}, .11, Painted(CColor(0x6E7A66), .2));
      m_solid.Rod({x, .6, .12}, {x, .95, .12}, .11, .01, Painted(CColor(0x4A5246), .2));
    }
    Man(-1.5, .3, 4), Man(-2.7, -.2, 3);
  }

  // ---- animals and things

  void Horse(const CVec& at, bool ridden) {
    const CSurfacePaint coat = Painted(CColor(0x80502C), .1), far = Painted(CColor(0x643D22), .05),
                        mane = Painted(CColor(0x2A1B12), .05);
    // `knee` and `foot` are how far each joint is shifted along x from the top of the leg; they
    // set the gait.
    const auto leg = [&](double x, double y, double knee, double foot, const CSurfacePaint& paint) {
      const CVec top = at + CVec{x, y, 1.08}, middle = at + CVec{x + knee, y, .58}, end = at + CVec{x + foot, y, .1};
      m_solid.Rod(top, middle, .12, .065, paint), m_solid.Ball(middle, {.065, .065, .065}, paint);
      m_solid.Rod(middle, end, .055, .045, paint), m_solid.Rod(end, end + CVec{.04, 0, -.1}, .055, .075, mane);
    };
    // The far legs are darker than the near ones, as with the men.
    leg(.52, -.15, .1, -.06, far), leg(-.55, -.15, -.1, .1, far);
    leg(.56, .15, .16, .2, coat), leg(-.6, .15, -.12, -.24, coat);
    m_solid.Ball(at + CVec{0, 0, 1.22}, {.78, .27, .3}, coat);
    m_solid.Ball(at + CVec{.5, 0, 1.24}, {.34, .25, .33}, coat);
    m_solid.Ball(at + CVec{-.52, 0, 1.26}, {.34, .27, .32}, coat);
    m_solid.Rod(at + CVec{.58, 0, 1.34}, at + CVec{1.02, 0, 1.82}, .23, .12, coat);
    m_solid.Ball(at + CVec{1.06, 0, 1.84}, {.15, .11, .13}, coat);
    m_solid.Rod(at + CVec{1.06, 0, 1.84}, at + CVec{1.42, 0, 1.56}, .115, .07, coat);
    m_solid.Ball(at + CVec{1.42, 0, 1.56}, {.075, .07, .07}, far);
    m_solid.Ball(at + CVec{1.16, .1, 1.8}, {.02, .02, .02}, Painted(CColor(0x100C0A), .4));
    for (double side : {-1.0, 1.0})
      m_solid.Rod(at + CVec{.98, side * .06, 1.92}, at + CVec{1, side * .07, 2.08}, .04, .01, coat);
    m_solid.Rod(at + CVec{.52, 0, 1.6}, at + CVec{.94, 0, 1.96}, .07, .05, mane);
    m_solid.Rod(at + CVec{-.82, 0, 1.36}, at + CVec{-1.02, 0, .72}, .07, .05, mane);
    // Without a rider it is a pack horse: a saddle and a load on either side, and nothing after
    // that.
    if (!ridden) {
      m_solid.Ball(at + CVec{-.05, 0, 1.5}, {.4, .3, .1}, kLeather);
      for (double side : {-1.0, 1.0})
        Box(at + CVec{-.4, side * .3 - .12, 1.12}, at + CVec{.3, side * .3 + .12, 1.58}, Painted(CColor(0xA5925E), 0));
      return;
    }
    const CSurfacePaint cloth = Painted(m_look.cloth, .02);
    m_solid.Ball(at + CVec{-.08, 0, 1.52}, {.32, .24, .08}, kLeather);
    // The rider is built here from his own parts, since none of the postures sits astride.
    for (double side : {-1.0, 1.0}) {
      m_solid.Rod(at + CVec{-.05, side * .12, 1.62}, at + CVec{.26, side * .32, 1.38}, .1, .08, cloth);
      m_solid.Rod(at + CVec{.26, side * .32, 1.38}, at + CVec{.1, side * .34, .98}, .07, .06, kLeather);
      m_solid.Ball(at + CVec{.16, side * .34, .94}, {.13, .05, .05}, kLeather);
      m_solid.Rod(at + CVec{-.02, side * .2, 2.1}, at + CVec{.14, side * .26, 1.82}, .07, .055, cloth);
      m_solid.Rod(at + CVec{.14, side * .26, 1.82}, at + CVec{.42, side * .1, 1.76}, .052, .045, cloth);
    }
    m_solid.Rod(at + CVec{-.06, 0, 1.6}, at + CVec{-.02, 0, 2.08}, .15, .18, cloth);
    m_solid.Ball(at + CVec{-.02, 0, 2.1}, {.17, .2, .12}, cloth);
    m_solid.Ball(at + CVec{.03, 0, 2.35}, {.095, .08, .115}, kSkin);
    m_solid.Ball(at + CVec{.02, 0, 2.4}, {.14, .13, .11}, Painted(m_look.helmet, .12));
    m_solid.Rod(at + CVec{-.32, .1, 1.5}, at + CVec{.06, .22, 2.34}, Thick(.025), kWood);  // carbine on his back
  }
  void Parachute(const CVec& at) {
    // A quarter turn from the rim up to the crown, 8 steps high and 20 around, the last point of
    // each row equal to the first. Canopy and man together are under 1.7 m high, so they look far
    // away beside the full-sized men.
    std::vector<std::vector<CVec>> rows;
    for (int i = 0; i <= 8; ++i) {
      const double up = i * std::numbers::pi / 16;
      auto& row = rows.emplace_back();
      for (int j = 0; j <= 20; ++j) {
        const double a = j % 20 * std::numbers::pi / 10;
        row.push_back(
            at + CVec{.62 * std::cos(up) * std::cos(a), .62 * std::cos(up) * std::sin(a), 1.25 + .42 * std::sin(up)});
      }
    }
    m_solid.Skin(rows, [=](const CVec& p, const CVec&) -> CFinish {
      // The distance to the nearest seam, in radians. Seams come every 36 degrees, measured around
      // the axis of this canopy, hence the subtraction of `at`.
      const double gore = std::abs(std::remainder(std::atan2(p.y - at.y, p.x - at.x), std::numbers::pi / 5));
      return {gore < .05 ? CColor(0xB9B7A6) : CColor(0xF0EEE0), 0};
    });
    for (double a : {-.5, .5, 2.6, 3.7})
      m_solid.Rod(at + CVec{.6 * std::cos(a), .6 * std::sin(a), 1.25}, at + CVec{0, 0, .55}, Thick(.004),
                  Painted(CColor(0xDDDCCC), 0));
    m_solid.Ball(at + CVec{0, 0, .5}, {.07, .07, .07}, Painted(m_look.helmet, .1));
    m_solid.Rod(at + CVec{0, 0, .45}, at + CVec{.03, 0, .05}, .08, .05, Painted(m_look.cloth, 0));
  }
  void Banner(const CVec& at) {  // a tall one, with signs below each other
    // Four signs of .42 below the top at 2.55 put the lower edge at .87.
    constexpr double kWidth = .5, kSign = .42, kTop = 2.55, kBottom = kTop - 4 * kSign;
    m_solid.Rod(at, at + CVec{0, 0, kTop + .05}, Thick(.025), kWood);
    Box(at + CVec{0, -.01, kBottom}, at + CVec{kWidth, .01, kTop}, [=](const CVec& p, const CVec&) -> CFinish {
      // `up` starts again at 0 with each sign, so one pattern of an upright and two level strokes
      // is repeated four times.
      const double across = std::abs(p.x - at.x - kWidth / 2), up = std::fmod(p.z - at.z - kBottom, kSign);
      const bool inside = across < .16 && up > .06 && up < .37;
      const bool stroke = across < .03 || std::abs(up - .1) < .03 || std::abs(up - .25) < .03;
      return {inside && stroke ? CColor(0x28241F) : CColor(0xF4F1E6), .02};
    });
  }
  void Drum(const CVec& at) {
    m_solid.Rod(at, at + CVec{0, 0, .88}, .29, [=](const CVec& p, const CVec&) -> CFinish {
      // Dark hoops 4 cm wide at heights .15, .44 and .73. They are measured from the ground, where
      // the drums stand.
      return {std::abs(std::remainder(p.z - .15, .29)) < .02 ? CColor(0x5C2C20) : CColor(0x9A4A36), .1};
    });
  }
  void Crate(const CVec& at) {
    // `at` is the middle of the bottom. The dark gaps between boards come every 14 cm, and as the
    // height is three times that, they still fit on a stacked crate.
    Box(at - CVec{.35, .25, 0}, at + CVec{.35, .25, .42}, [](const CVec& p, const CVec&) -> CFinish {
      return {CColor(0xA07C48) * (std::abs(std::remainder(p.z, .14)) < .015 ? .6 : 1), 0};
    });
  }
  void AircraftEngine(const CVec& at) {
    // Two trestles carry a hub whose axle points at the viewer, with nine cylinders 40 degrees
    // apart around it.
    for (double y : {-.3, .3}) {
      m_solid.Rod(at + CVec{-.5, y, 0}, at + CVec{0, y, .8}, .04, kWood);
      m_solid.Rod(at + CVec{.5, y, 0}, at + CVec{0, y, .8}, .04, kWood);
    }
    const CVec hub = at + CVec{0, .1, 1};
    m_solid.Rod(hub - CVec{0, .25, 0}, hub + CVec{0, .2, 0}, .2, Painted(CColor(0x9CA09C), .4));
    for (int i = 0; i < 9; ++i) {
      const double a = i * 2 * std::numbers::pi / 9 + .35;
      m_solid.Rod(
          hub, hub + CVec{.52 * std::cos(a), 0, .52 * std::sin(a)}, .1, [=](const CVec& p, const CVec&) -> CFinish {
            // Fins as rings around the hub: 14 per metre, about 7 cm apart, with .4 of each dark.
            return {
                std::fmod(std::hypot(p.x - hub.x, p.z - hub.z) * 14, 1.0) < .4 ? CColor(0x3C4244) : CColor(0x7C8486),
                .25};
          });
    }
    m_solid.Rod(hub + CVec{0, .2, 0}, hub + CVec{0, .5, 0}, .06, kSteel);
  }

  // A reference: the caller keeps the shape alive while the model is in use.
  const CLandWeaponShape& s;
  const int m_nation;
  const double m_pixel;
  const CUniform& m_look;
  CSurfacePaint m_armour;
  CSolid m_solid;
  // In metres like the model; DrawInto turns it into a place in the picture.
  CVec m_muzzle;
};

// Vehicles and guns keep their proportions to one another; only what is too large for the picture is drawn smaller.
CPoint2 DrawInto(CCanvas& canvas, CSize size, const CLandWeaponShape& shape, int nationality, double ground) {
  // Pixels per metre at a width of 640, in proportion for others: a tank gets 43, and 43 * 203 /
  // 640 = 13.6 in the small picture. The comparisons lean on the order of ELandKind, where men and
  // animals end with kHorse and vehicles begin with kTank, so a new kind must be put in the right
  // place.
  const double wish = (shape.kind >= ELandKind::kTank                                        ? 43
                       : shape.kind <= ELandKind::kHorse || shape.kind == ELandKind::kMortar ? 62
                                                                                             : 60) *
                      size.cx / 640.0;
  // The true pixel size is known only after the scale, so this first model takes 1 cm, which
  // thickens hardly anything. The temporary lives until the end of the statement, long enough for
  // Extent.
  const CSolid::CExtent extent = CLandModel(shape, nationality, 0.01).Solid().Extent(kView);
  // The wish holds unless the model would be too wide, with 2 pixels kept free on each side, or
  // too high for the room above the ground.
  const double scale =
      std::min({wish, (size.cx - 4) / (extent.right - extent.left), (ground - 2) / (extent.bottom - extent.top)});
  // Centres the model across the picture and sets its lowest point on the ground row.
  const CPoint2 at{size.cx / 2.0 - (extent.left + extent.right) / 2 * scale, ground - extent.bottom * scale};
  const CLandModel model(shape, nationality, 1 / scale);
  model.Solid().Draw(canvas, at, scale, kView);
  const CPoint2 muzzle = CSolid::Seen(model.Muzzle(), kView);
  return {at.x + muzzle.x * scale, at.y + muzzle.y * scale};
}

// Darkens the grass where something stands on it.
void ShadeGround(CCanvas& canvas) {
  // Works from the pixels already there, so it must run after the model is drawn. The ellipses are
  // collected first and painted afterwards, so that none of them is taken for a part of the model.
  const CRect covered = canvas.Covered();
  const double scale = canvas.Width() / 640.0;
  std::vector<CPoint2> feet;
  for (int x = covered.left; x < covered.right; ++x) {
    int y = covered.bottom - 1;
    while (y > covered.top && canvas.Pixel(x, y).a < 0.5) --y;
    // Counts just the columns whose lowest solid pixel is near the bottom, within 24 pixels at
    // full size and 7.6 in the small picture. A gun barrel high above the grass casts nothing this
    // way.
    if (y > covered.bottom - 24 * scale) feet.push_back({x + 3 * scale, y - 1 * scale});
  }
  // DEST_OVER paints underneath what is there, so the shade shows only around the model. The usual
  // operator has to be restored, or later drawing would go underneath too.
  cairo_set_operator(canvas.Cairo(), CAIRO_OPERATOR_DEST_OVER);
  for (const CPoint2& at : feet) canvas.Ellipse(at, 9 * scale, 3.4 * scale, CColor(0x3F5230));
  cairo_set_operator(canvas.Cairo(), CAIRO_OPERATOR_OVER);
}

}  // namespace

// `calibre` is in millimetres, `barrel` in metres; the fields not named here keep their defaults.
CLandWeaponShape Tank(std::string_view type, double calibre, double barrel) {
  return {.kind = ELandKind::kTank, .length = barrel, .calibre = calibre, .tank = TankType(type)};
}

void DrawSoldier(CCanvas& canvas, CPoint2 at, double height, int nationality, int pose) {
  // 1.78 m is the top of the usual helmet on the marching man: 1.36 + .25 + .05 + .12. The other
  // postures use the same scale and come out lower.
  const double scale = height / 1.78;
  CSolid soldier;
  AddSoldier(soldier, {}, nationality, pose, 1 / scale);
  soldier.Draw(canvas, at, scale, kView);
}

CPoint2 DrawLandWeapon(CCanvas& canvas, const CLandWeaponShape& shape, int nationality) {
  return DrawInto(canvas, {640, 158}, shape, nationality, kGround);
}

void AddLandWeaponPictures(int number, const CLandWeaponShape& shape, int nationality) {
  // Registers the same weapon in two sizes. The painting happens later, so the lambda takes copies
  // of shape and size; a reference to the caller's shape could be dead by then.
  for (auto [name, size] : {std::pair{"land%d.bmp", CSize{640, 158}}, {"landsym%d.bmp", CSize{203, 50}}})
    AddPicture(Format(name, number), size.cx, size.cy, [=](CCanvas& canvas) {
      // Puts the ground at row 153.3 of 158 and 48.5 of 50. The muzzle that DrawInto answers isn't
      // needed here.
      DrawInto(canvas, size, shape, nationality, size.cy * 0.97);
      ShadeGround(canvas);
    });
}
