#include "painter/ship_shape.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "painter/data_files.h"
#include "painter/ship_drawing.h"
#include "platform/text.h"

namespace {

constexpr CSize kShipModelSize{200, 60};
constexpr double kTall = 1.22;  // heights are drawn larger than lengths, as on recognition charts
constexpr int kWaterline =
    kShipWaterline;  // rows 145 to 147 carry the black line that the game takes for the ship's length

enum class EBuild { kGunShip, kCarrier, kMerchant, kTanker, kDepot, kSubmarine };

// The usual look of a ship type: build, main turrets before and behind, barrels of each, funnels, height of the deck
// in metres, weight of the superstructure (1: destroyer, 3: battleship).
struct CTypeLook {
  EBuild build;
  int fore, aft, barrels, funnels;
  double deck, bulk;
};

const CTypeLook& LookOf(int type) {
  using enum EBuild;
  static const CTypeLook kLooks[] = {
      {kCarrier, 0, 0, 0, 1, 15, 2},     // armoured carrier
      {kCarrier, 0, 0, 0, 1, 14, 2},     // carrier
      {kCarrier, 0, 0, 0, 1, 12, 1.4},   // light carrier
      {kCarrier, 0, 0, 0, 1, 12, 1.2},   // escort carrier
      {kGunShip, 2, 2, 2, 1, 7.5, 3},    // battleship
      {kGunShip, 2, 2, 2, 2, 7.5, 2.7},  // battle cruiser
      {kGunShip, 2, 0, 2, 1, 7.5, 3},    // battleship with an aircraft deck
      {kGunShip, 3, 2, 2, 2, 6.5, 2.1},  // heavy cruiser
      {kGunShip, 2, 1, 2, 3, 5.5, 1.5},  // light cruiser
      {kGunShip, 4, 0, 2, 1, 6.5, 2.1},  // aircraft cruiser
      {kGunShip, 1, 1, 2, 1, 6, 1.4},    // training cruiser
      {kGunShip, 1, 1, 2, 2, 6, 1.5},    // old cruiser
      {kDepot, 1, 0, 2, 1, 8, 1.4},      // large transport of the navy
      {kCarrier, 0, 0, 0, 1, 12, 1.2},   // aircraft transport
      {kDepot, 2, 0, 2, 1, 7.5, 1.6},    // seaplane carrier
      {kDepot, 1, 0, 2, 1, 7.5, 1.5},    // flying boat tender
      {kDepot, 1, 1, 2, 1, 8, 1.5},      // submarine depot
      {kDepot, 1, 1, 2, 1, 7.5, 1.4},    // repair ship
      {kGunShip, 1, 1, 2, 2, 6, 1.4},    // large minelayer
      {kGunShip, 1, 2, 2, 2, 4.2, 1},    // destroyer
      {kGunShip, 1, 1, 2, 1, 4.2, 0.9},  // escort destroyer
      {kGunShip, 1, 1, 1, 1, 4, 0.8},    // coast defence ship
      {kGunShip, 1, 1, 1, 1, 3.5, 0.8},  // torpedo boat
      {kGunShip, 1, 1, 1, 1, 4, 0.8},    // despatch vessel
      {kGunShip, 1, 0, 2, 1, 4.2, 0.9},  // small transport
      {kGunShip, 1, 0, 1, 1, 4, 0.8},    // small minelayer
      {kGunShip, 1, 1, 1, 1, 3.8, 0.8},  // minesweeper
      {kSubmarine, 1, 0, 1, 0, 3, 1},   {kSubmarine, 1, 0, 1, 0, 3.2, 1.2}, {kSubmarine, 0, 0, 1, 0, 3, 1},
      {kSubmarine, 0, 0, 0, 0, 1, 0.5}, {kTanker, 0, 0, 0, 1, 6, 1},        {kMerchant, 0, 0, 0, 1, 7.5, 1.2},
      {kCarrier, 0, 0, 0, 1, 13, 1.2},  {kMerchant, 1, 1, 1, 1, 8, 1.3},    {kMerchant, 1, 1, 1, 1, 6, 0.9},
      {kMerchant, 1, 1, 1, 1, 8, 1.3},  {kMerchant, 1, 1, 1, 1, 8, 1.3},
  };
  return kLooks[std::clamp(type, 0, 37)];
}

// Bridges and masts do not shrink with the hull as they would below these lengths.
CShipShape Proportioned(CShipShape shape) {
  const EBuild build = LookOf(shape.type).build;
  const double least = build == EBuild::kSubmarine ? 66 : build == EBuild::kGunShip ? 76 : 105;
  shape.length = std::max(shape.length, least);
  return shape;
}

class CShipDrawing {
 public:
  CShipDrawing(CCanvas& canvas, const CShipShape& shape, int nationality)
      : c(canvas),
        m_shape(Proportioned(shape)),
        m_look(LookOf(shape.type)),
        m_length(ShipWidth(shape)),
        m_scale(m_length / m_shape.length),
        m_half(m_shape.length / 2),
        m_nation(nationality) {
    if (shape.turretsFore >= 0) m_look.fore = shape.turretsFore;
    if (shape.turretsAft >= 0) m_look.aft = shape.turretsAft;
    if (shape.barrels >= 0) m_look.barrels = shape.barrels;
    if (shape.funnels >= 0) m_look.funnels = shape.funnels;
    static constexpr unsigned kGreys[] = {0x77838C, 0x8C9BA9, 0x9AA6AA, 0x8D9498, 0x7F98A3, 0x84908F,
                                          0x98A2AC, 0x8E969A, 0x8A9294, 0xA2A8A8, 0x93A0A8, 0x9A9A94};
    m_grey = CColor(kGreys[std::clamp(nationality, 0, 11)]);
  }

  std::vector<CPoint2> m_muzzles;
  bool m_atSea = true;  // with foam and the black waterline
  double m_mast = 1.5;  // its thickness; small pictures need more

  void Draw(bool submerged) {
    switch (m_look.build) {
      case EBuild::kGunShip:
        GunShip();
        break;
      case EBuild::kCarrier:
        Carrier();
        break;
      case EBuild::kMerchant:
        Merchant();
        break;
      case EBuild::kTanker:
        Tanker();
        break;
      case EBuild::kDepot:
        Depot();
        break;
      case EBuild::kSubmarine:
        Submarine(submerged);
        break;
    }
  }

 private:
  // Metres to pixels: x from the middle of the ship towards the bow, y up from the waterline.
  CPoint2 At(double x, double y) const { return {320 + x * m_scale, kWaterline - y * m_scale * kTall}; }
  double Length(double share) const { return m_shape.length * share; }

  void Shape(std::vector<CPoint2> points, const CColor& color) {
    double top = 1e9, bottom = -1e9;
    for (CPoint2& p : points) {
      p = At(p.x, p.y);
      top = std::min(top, p.y), bottom = std::max(bottom, p.y);
    }
    for (const CPoint2& p : points) cairo_line_to(c.Cairo(), p.x, p.y);
    cairo_close_path(c.Cairo());
    c.FillPath({0, top}, {0, bottom + 0.1}, {{0, color * 1.22}, {0.25, color}, {1, color * 0.66}},
               CColor(0.04, 0.07, 0.1, 0.55), 0.8);
  }
  void Box(double x0, double x1, double y0, double y1, const CColor& color, double slant = 0) {
    Shape({{x0, y0}, {x0 + slant, y1}, {x1 + slant, y1}, {x1, y0}}, color);
  }
  void Rod(double x0, double y0, double x1, double y1, double width = 1, const CColor& color = CColor(0x2A333B)) {
    c.Line(At(x0, y0), At(x1, y1), color, width);
  }
  void Windows(double x0, double x1, double y) {
    for (double x = x0; x < x1; x += 3.2 / m_scale) c.Disc(At(x, y), 0.75, CColor(0x10181F, 0.85));
  }

  // The hull with its deck line; `step` is the height of the raised forecastle, which ends at `stepAt`.
  void Hull(double deck, double step, double stepAt, const CColor& color, bool clipper = true) {
    const double bow = clipper ? m_half : m_half * 0.985, foot = clipper ? m_half * 0.965 : m_half * 0.97;
    const double fore = deck + step;
    Shape({{-m_half * 0.965, 0},
           {-m_half, deck * 0.45},
           {-m_half * 0.985, deck * 0.95},
           {stepAt - 2, deck},
           {stepAt, fore},
           {m_half * 0.55, fore * 1.04},
           {bow, fore * 1.3},
           {foot, fore * 0.45},
           {foot, 0}},
          color);
    Windows(-m_half * 0.85, m_half * 0.85, deck * 0.55);
    c.Line(At(-m_half * 0.97, deck * 0.12), At(foot, deck * 0.12), CColor(0x5A201C, 0.9), 1.6);
    m_bow = foot;
  }
  // The black waterline and the foam over it: the game looks for pure black in these rows.
  void Waterline() {
    if (!m_atSea) return;
    const int left = static_cast<int>(At(-m_half * 0.965, 0).x), right = static_cast<int>(At(m_bow, 0).x);
    for (int y = kWaterline - 1; y <= kWaterline + 1; ++y)
      for (int x = left; x < right; ++x) c.SetPixel(x, y, CColor(0, 0, 0));
    for (int x = left - 8; x < right + 10; ++x) {
      const double fromBow = (right - x) / 30.0, fromStern = (x - left) / 18.0;
      const double foam =
          1.2 + 4.5 * std::exp(-std::abs(fromBow - 0.25) * 2.2) + 2.5 * std::exp(-std::abs(fromStern) * 2);
      const int height = static_cast<int>(foam * (0.65 + 0.7 * Noise(x / 3.0, 1, 2)));
      for (int y = 0; y < height; ++y)
        c.SetPixel(std::clamp(x, 0, 639), kWaterline + 2 + y, Mix(CColor(0xF3FAFD), CColor(0x9CC0D0), y / 6.0));
    }
  }

  void Turret(double x, double y, double size, int barrels, int direction) {
    const double length = size * 2.6, height = size * 0.85;
    m_muzzles.push_back(At(x + direction * (size + length), y + height));
    Box(x - size * 0.85, x + size * 0.85, y - size * 1.3, y + 0.1, m_grey * 0.8);
    for (int i = 0; i < std::min(barrels, 3); ++i) {
      const double lift = height * (0.45 + 0.12 * i);
      Rod(x + direction * size, y + lift, x + direction * (size + length), y + lift + size * 0.28,
          size * m_scale * 0.2 + 0.5, m_grey * 0.55);
    }
    const double d = direction;
    Shape({{x - d * size * 1.15, y},
           {x - d * size * 1.15, y + height * 0.9},
           {x + d * size * 0.5, y + height},
           {x + d * size * 1.15, y + height * 0.55},
           {x + d * size * 1.15, y}},
          m_grey * 1.03);
  }
  // The deck rises towards the bow.
  double Sheer(double x, double foreDeck) const {
    const double t = x / m_half;
    return foreDeck * (t < 0.55 ? 1 + 0.04 * std::max(0.0, t) / 0.55 : 1.04 + 0.26 * (t - 0.55) / 0.45);
  }
  void Turrets(int fore, int aft, double from, double to, double deck, double foreDeck, double size) {
    // Every second one fires over its neighbour.
    for (int i = 0; i < fore; ++i) {
      const bool high = fore > 1 && i == (fore >= 3 ? 1 : fore - 1);
      const double x = from - i * size * 4.1;
      Turret(x, Sheer(x, foreDeck) + (high ? size * 1.05 : 0), size, m_look.barrels, i >= 2 && fore == 3 ? -1 : 1);
    }
    for (int i = 0; i < aft; ++i)
      Turret(to + i * size * 4.1, deck + (aft > 1 && i == aft - 1 ? size * 1.0 : 0.1), size, m_look.barrels, -1);
  }
  void Funnel(double x, double y, double width, double height, double slant) {
    Box(x - width / 2, x + width / 2, y, y + height, m_grey * 0.94, slant);
    Box(x - width / 2 + slant * 0.86, x + width / 2 + slant * 0.86, y + height * 0.84, y + height, CColor(0x20262B),
        slant * 0.14);
  }
  void Mast(double x, double y, double height, bool tripod = false) {
    Rod(x, y, x, y + height, m_mast);
    if (tripod)
      Rod(x - height * 0.22, y, x, y + height * 0.75, 1.5), Rod(x + height * 0.18, y, x, y + height * 0.75, 1.2);
    Rod(x - height * 0.12, y + height * 0.72, x + height * 0.12, y + height * 0.72, 1);
    Rod(x - height * 0.08, y + height * 0.88, x + height * 0.08, y + height * 0.88, 0.8);
  }
  void Bridge(double x, double y, double bulk) {
    const double step = 2.4 + bulk * 0.3, width = 4.5 + bulk * 3.5;
    const int levels = m_shape.tower ? 9 : static_cast<int>(2 + bulk * 1.4);
    for (int i = 0; i < levels; ++i) {
      const double w = width * (1 - (m_shape.tower ? 0.5 : 0.6) * i / levels) * (m_shape.tower && i % 2 ? 0.82 : 1);
      Box(x - w / 2, x + w / 2, y + i * step, y + (i + 1) * step, m_grey * (1.04 - 0.015 * i));
      if (i > 0) Windows(x - w * 0.38, x + w * 0.4, y + (i + 0.6) * step);
    }
    const double top = y + levels * step;
    Box(x - width * 0.14, x + width * 0.14, top, top + step * 0.7, m_grey * 1.08);
    Rod(x - width * 0.3, top + step * 0.75, x + width * 0.3, top + step * 0.75, 2, m_grey * 0.7);
    Mast(x - width * 0.12, top, 5 + bulk * 1.6);
  }
  void SmallGuns(double x0, double x1, double y, int count) {
    for (int i = 0; i < count; ++i) {
      const double x = x0 + (x1 - x0) * (i + 0.5) / count;
      Box(x - 1.1, x + 1.1, y, y + 1.8, m_grey * 0.85);
      Rod(x, y + 1.3, x + (i * 2 >= count ? 2.8 : -2.8), y + 3.1, 1.1);
    }
  }
  void Boat(double x, double y, double length) {
    Shape({{x, y + 1.6}, {x + length, y + 1.7}, {x + length * 0.9, y + 0.2}, {x + length * 0.1, y + 0.2}},
          CColor(0xB9B39C));
  }
  void Floatplane(double x, double y, double length) {
    Shape({{x, y + 2},
           {x + length * 0.75, y + 3.1},
           {x + length, y + 2.6},
           {x + length * 0.9, y + 1.8},
           {x + length * 0.3, y + 1.6}},
          CColor(0x4E6A4C));
    Rod(x + length * 0.35, y + 3.4, x + length * 0.85, y + 3.4, 1.4, CColor(0x3A523A));
    Rod(x + length * 0.3, y + 0.5, x + length * 0.95, y + 0.6, 1.8, CColor(0x9AA09A));
    Rod(x, y + 2, x - length * 0.02, y + 3.6, 1.6, CColor(0x4E6A4C));
  }
  void Crane(double x, double y, double height, double reach) {
    Rod(x, y, x, y + height * 0.75, 2, m_grey * 0.7);
    Rod(x, y + 1, x + reach, y + height, 1.6, m_grey * 0.6);
    Rod(x, y + height * 0.75, x + reach, y + height, 0.7);
  }
  void Rigging(double x0, double y0, double x1, double y1) { Rod(x0, y0, x1, y1, 0.45, CColor(0x1C252C, 0.7)); }

  void GunShip() {
    const double L = m_shape.length, bulk = m_look.bulk, deck = m_look.deck;
    const bool small = bulk < 1.3;
    const double step = m_shape.flushDeck ? 0 : small ? 2.2 : 1.6;
    const double size = small ? 1.5 + bulk * 0.25 : 1.35 * bulk + (m_look.barrels > 2 ? 0.7 : 0);
    const double foreDeck = deck + step;
    const double room = std::min(0.4, 0.1 + m_look.fore * size * 4.1 / L);  // of the ship, taken by the fore turrets
    const double bridge = m_half * 0.86 - L * room - size * 0.6;
    const double aftEnd = -m_half * 0.78, aftTurrets = aftEnd + std::max(0, m_look.aft - 1) * size * 4.1 + size * 3;

    // Everything behind the hull's upper edge first, so that the deck covers its feet.
    Bridge(bridge, foreDeck - 0.5, bulk);
    const int funnels = std::max(0, m_look.funnels);
    const double funnelRoom = bridge - (aftTurrets + size * 2.2), height = 5.5 + bulk * 3.9;
    if (bulk > 1.8) {  // a stepped citadel with the secondary guns
      const double from = aftTurrets + size * 2.4, to = bridge + bulk * 3.4, width = to - from;
      Box(from + width * 0.2, to - width * 0.12, deck + bulk, deck + bulk * 2.4, m_grey * 1.03);
      for (int i = 0; i < 3; ++i) {
        const double x = from + width * (0.3 + 0.2 * i);
        Turret(x, deck + bulk * 2.4, 0.7 + bulk * 0.28, 2, i == 0 ? -1 : 1);
      }
      Box(from, to, deck - 0.4, deck + 1 + bulk, m_grey * 0.95);
      Windows(from + 3, to - 3, deck + bulk * 0.6);
    } else {
      Box(aftTurrets + size * 2, bridge, deck - 0.4, deck + 1.1 + bulk, m_grey * 0.95);
    }
    for (int i = 0; i < funnels; ++i) {
      const double x = bridge - 3 - bulk * 2.2 - (i + 0.5) * std::min(funnelRoom * 0.62 / funnels, 9 + bulk * 3.2);
      const double width = (2.6 + bulk * 1.5) * (m_shape.trunked ? 1.5 : 1);
      Funnel(x, deck + bulk, width, height, m_shape.trunked ? -3.4 : -0.9);
    }
    const double main = aftTurrets + size * 3.4 + bulk;
    if (!small) Box(main - bulk * 1.6, main + bulk * 1.6, deck + bulk, deck + bulk * 3.6, m_grey);
    Mast(main, deck + bulk, (small ? 9 : 12) + bulk * 3.4, m_shape.tripod || bulk > 1.8);
    Rigging(main, deck + bulk + 11 + bulk * 3, bridge, foreDeck + 9 + bulk * 5.5);
    SmallGuns(aftTurrets + size * 3, bridge - bulk, deck + 1.1 + bulk, static_cast<int>(bulk * 2.6));
    if (bulk > 1.3) Boat(main + bulk * 3, deck + 1.2 + bulk, 9);
    if (small && L > 95) {  // torpedo tubes between the funnels
      Box(bridge - funnelRoom * 0.62, bridge - funnelRoom * 0.62 + 7, deck + 2.1, deck + 3.8, m_grey * 0.8);
      Rod(bridge - funnelRoom * 0.62 - 2, deck + 3, bridge - funnelRoom * 0.62 + 7, deck + 3, 2, m_grey * 0.6);
    }
    Turrets(m_look.fore, m_look.aft, m_half * 0.86 - size * 3.2, aftTurrets - std::max(0, m_look.aft - 1) * size * 4.1,
            deck, foreDeck, size);
    if (m_shape.type == 6 || m_shape.type == 9) {  // aircraft deck aft
      Box(-m_half * 0.97, aftTurrets + size * 1.4, deck, deck + (m_shape.type == 6 ? 5.2 : 1.2), m_grey * 0.9);
      for (int i = 0; i < 4; ++i) Floatplane(-m_half * 0.94 + i * 12, deck + (m_shape.type == 6 ? 5.2 : 1.2), 9.5);
    } else if (bulk > 1.8) {
      Floatplane(m_look.aft ? -m_half * 0.97 : aftEnd, deck + 0.4, 8.5);
      Crane(-m_half * 0.94, deck, 8, -5);
    }
    Rod(m_half * 0.985, foreDeck * 1.25, m_half * 0.985, foreDeck * 1.25 + 4, 0.9);
    Rod(-m_half * 0.98, deck, -m_half * 0.995, deck + 5, 0.9);
    Hull(deck, step, m_shape.flushDeck ? 0 : small ? bridge - 4 : -m_half * 0.1, m_grey * 0.9);
    Waterline();
  }

  void Carrier() {
    const double L = m_shape.length, deck = m_look.deck, hull = deck * 0.5;
    const double fore = m_shape.closedBow ? m_half * 0.99 : m_half * 0.93, aft = -m_half * 0.99;
    if (m_shape.island) {
      const double x = L * 0.1, bulk = m_look.bulk;
      const bool american = m_nation == 1;
      if (american || m_shape.trunked) Funnel(x - 7 * bulk, deck, 4.4 * bulk, 8.5 * bulk, american ? 0 : -2);
      Box(x - 4.5 * bulk, x + 5 * bulk, deck, deck + 3.2 * bulk, m_grey);
      Bridge(x + bulk, deck + 2, bulk * 0.75);
      Mast(x - 2 * bulk, deck + 4, 9 * bulk + 4, true);
      SmallGuns(x + 5.5 * bulk, x + 13 * bulk, deck, 2);
    }
    // Aircraft ranged aft, noses forward.
    for (double x = aft + 8; x < -L * (m_shape.island ? 0.12 : 0.2); x += 9.5) {
      const CColor paint = m_nation == 0 ? CColor(0x4D6B50) : CColor(0x34506E);
      Shape({{x, deck + 1.6}, {x + 5.5, deck + 2.9}, {x + 7, deck + 2.5}, {x + 7, deck + 1.2}, {x + 1, deck + 1}},
            paint);
      Rod(x + 0.2, deck + 1.4, x - 0.5, deck + 3.2, 1.6, paint);
      Rod(x + 7.2, deck + 0.6, x + 7.2, deck + 3.4, 0.8);
      Rod(x + 5, deck, x + 5, deck + 1.3, 1.2);
    }
    // Open structure below the deck, hangar walls with their openings, gun galleries.
    for (double x = aft + 4; x < fore - 2; x += 6.5) Rod(x, hull, x, deck, 1.3, m_grey * 0.6);
    Box(-m_half * 0.86, m_half * (m_shape.closedBow ? 0.95 : 0.74), hull - 0.5, deck - 1.2, m_grey * 0.97);
    for (double x = -m_half * 0.8; x < m_half * 0.66; x += 13)
      c.Polygon({At(x, hull + 1.2), At(x, deck - 2.8), At(x + 7.5, deck - 2.8), At(x + 7.5, hull + 1.2)},
                CColor(0x1A242C, 0.85));
    for (double share : {-0.72, -0.5, 0.32, 0.56}) {
      const double x = m_half * share;
      Box(x - 4, x + 4, deck - 3.6, deck - 2.4, m_grey * 0.75);
      Rod(x - 1, deck - 2, x + 3.5, deck + 0.9, 1.4);
      Rod(x - 2.4, deck - 2, x + 2.1, deck + 0.9, 1.4);
    }
    if (m_nation != 1 && !m_shape.trunked) {  // the funnel bends down over the side
      Shape({{L * 0.02, deck - 1.5}, {L * 0.02 + 9, deck - 1.5}, {L * 0.02 + 3, hull - 1}, {L * 0.02 - 3, hull - 0.3}},
            m_grey * 0.72);
    }
    Shape({{aft, deck - 0.9},
           {aft - 1, deck - 0.2},
           {aft + 3, deck + 0.2},
           {fore - 3, deck + 0.2},
           {fore + 1, deck - 0.3},
           {fore, deck - 1}},
          CColor(0x8F7F63));
    Hull(hull, m_shape.closedBow ? deck - hull - 2.5 : 1, m_half * 0.7, m_grey * 0.9);
    Waterline();
  }

  void Derrick(double x, double y, double height) {
    Rod(x, y, x, y + height, 2.2, CColor(0x8E7A4E));
    Rod(x, y + 1.5, x + height * 0.62, y + height * 0.72, 1.1, CColor(0x9C8759));
    Rod(x, y + 1.5, x - height * 0.62, y + height * 0.72, 1.1, CColor(0x9C8759));
    Rigging(x, y + height, x + height * 0.62, y + height * 0.72);
    Rigging(x, y + height, x - height * 0.62, y + height * 0.72);
  }
  void House(double x, double y, double width, int levels, bool funnel) {
    const CColor buff(0xC7B891);
    if (funnel) {
      Funnel(x - width * 0.2, y + levels * 2.6 - 1, width * 0.27, 8.5, -0.8);
      Box(x - width * 0.2 - width * 0.135 - 0.45, x - width * 0.2 + width * 0.135 - 0.45, y + levels * 2.6 + 3,
          y + levels * 2.6 + 4.8, m_nation == 0 ? CColor(0xB23A34) : CColor(0xB9A55E));
    }
    for (int i = 0; i < levels; ++i) {
      const double w = width * (1 - 0.17 * i);
      Box(x - w / 2 + i * 0.6, x + w / 2 + i * 0.6, y + i * 2.6, y + (i + 1) * 2.6, buff * (1 + 0.03 * i));
      Windows(x - w * 0.42 + i * 0.6, x + w * 0.44 + i * 0.6, y + (i + 0.55) * 2.6);
    }
  }
  void Merchant() {
    const double deck = m_look.deck, L = m_shape.length;
    const CColor side(0x39424B);
    const int where = std::max(0, m_shape.superstructure);
    if (where != 1) House(0, deck - 0.2, L * 0.2, 4, true);
    if (where != 0) House(-m_half * 0.72, deck - 0.2, L * 0.17, 4, where == 1);
    for (double share : {0.62, 0.34, -0.34, -0.64})
      if (where == 0 || share > -0.5) Derrick(m_half * share, deck, 13 + L * 0.03);
    Rigging(m_half * 0.62, deck + 13, 0, deck + 17);
    for (int i = 0; i < m_look.fore; ++i) Turret(m_half * 0.82, deck + 3, 1.8, 1, 1);
    for (int i = 0; i < m_look.aft; ++i) Turret(-m_half * 0.84, deck + 2.4, 1.8, 1, -1);
    if (m_shape.type == 36) Floatplane(-m_half * 0.55, deck + 1, 9), Floatplane(-m_half * 0.38, deck + 1, 9);
    Box(-m_half * 0.98, -m_half * 0.76, deck - 0.4, deck + 2.3, side);
    Hull(deck, 2.4, m_half * 0.74, side, false);
    Waterline();
  }
  void Tanker() {
    const double deck = m_look.deck, L = m_shape.length;
    const CColor side(0x4A3F3C);
    House(-m_half * 0.74, deck + 1.6, L * 0.15, 3, true);
    if (m_shape.superstructure != 1) House(m_half * 0.12, deck - 0.2, L * 0.085, 4, false);
    Rod(-m_half * 0.58, deck + 2.4, m_half * 0.72, deck + 2.4, 1.5, CColor(0xA7A08A));  // the catwalk over the tanks
    for (double x = -m_half * 0.56; x < m_half * 0.72; x += 6) Rod(x, deck, x, deck + 2.4, 0.8, CColor(0xA7A08A));
    for (double share : {0.5, -0.25}) Mast(m_half * share, deck, 16);
    Rigging(m_half * 0.5, deck + 15, -m_half * 0.25, deck + 15);
    for (double x = -m_half * 0.5; x < m_half * 0.7; x += 13) Box(x, x + 4, deck - 0.1, deck + 0.9, CColor(0x7C5B50));
    Box(-m_half * 0.98, -m_half * 0.56, deck - 0.3, deck + 2, side);
    Hull(deck, 2.8, m_half * 0.76, side, false);
    Waterline();
  }
  void Depot() {
    const double deck = m_look.deck, L = m_shape.length;
    const bool aircraft = m_shape.type == 14 || m_shape.type == 15;
    Bridge(L * 0.17, deck + 1, m_look.bulk);
    Funnel(L * 0.05, deck, 6, 13, -1.2);
    Box(-L * 0.06, L * 0.24, deck - 0.3, deck + 3, m_grey);
    Mast(-L * 0.08, deck, 20, true);
    if (aircraft) {
      for (double x = -m_half * 0.9; x < -L * 0.14; x += 12) Floatplane(x, deck + 0.3, 9.5);
      Crane(-m_half * 0.95, deck, 13, 7);
    } else {
      Box(-m_half * 0.8, -L * 0.1, deck - 0.3, deck + 3.4, m_grey * 0.98);
      Windows(-m_half * 0.77, -L * 0.12, deck + 1.8);
      for (double share : {-0.72, -0.44, 0.62})
        Crane(m_half * share, deck + (share < 0 ? 3 : 0), 14, m_shape.type == 17 ? 11 : 7);
    }
    for (int i = 0; i < m_look.fore; ++i) Turret(m_half * 0.76 - i * 9, deck + 1.8 + (i ? 2 : 0), 2.1, 2, 1);
    for (int i = 0; i < m_look.aft; ++i) Turret(-m_half * 0.88, deck + 0.2, 2.1, 2, -1);
    SmallGuns(-L * 0.05, L * 0.1, deck + 3, 3);
    Hull(deck, 1.8, L * 0.1, m_grey * 0.9);
    Waterline();
  }

  void Submarine(bool submerged) {
    // Below the surface the whole body shows; its keel lies on the black rows.
    const double lift = submerged ? 6.2 : 0, deck = m_look.deck + lift;
    const CColor steel = submerged ? CColor(0x41586A) : m_nation == 0 ? CColor(0x3D454B) : CColor(0x55646F);
    m_grey = steel;
    const double tower = m_half * 0.08, width = 5 + m_look.bulk * 2.6;
    if (m_shape.hangar || m_shape.type == 28) {
      Shape({{tower - 1, deck - 0.4},
             {tower - 1, deck + 3.4},
             {tower + 15, deck + 3.4},
             {tower + 18, deck + 1.6},
             {tower + 18, deck - 0.4}},
            steel);
      Rod(tower + 20, deck + 0.3, m_half * 0.85, deck + 1.1, 1.6, steel * 0.7);
    }
    Shape({{tower - width / 2 - 2, deck - 0.5},
           {tower - width / 2, deck + 5},
           {tower + width / 2, deck + 5.4},
           {tower + width / 2 + 1, deck - 0.5}},
          steel * 1.1);
    Windows(tower - width * 0.1, tower + width * 0.4, deck + 3.9);
    Rod(tower - 1, deck + 5, tower - 1, deck + 10.5, 1.6), Rod(tower + 1.5, deck + 5, tower + 1.5, deck + 9, 1.3);
    if (m_look.fore > 0) {
      const double gun = m_shape.hangar || m_shape.type == 28 ? -m_half * 0.2 : m_half * 0.3, d = gun > 0 ? 1 : -1;
      Box(gun - 0.8, gun + 0.8, deck - 0.3, deck + 1.9, steel);
      Rod(gun - d, deck + 1.9, gun + d * 6, deck + 2.5, 1.7, steel * 0.7);
      m_muzzles.push_back(At(gun + d * 6, deck + 2.5));
    }
    Rigging(m_half * 0.93, deck, tower, deck + 7), Rigging(-m_half * 0.93, deck, tower, deck + 7);
    if (submerged) {
      Shape({{-m_half, deck - 3.6},
             {-m_half * 0.8, deck - 1},
             {-m_half * 0.55, deck},
             {m_half * 0.8, deck + 0.2},
             {m_half, deck - 0.5},
             {m_half * 0.97, deck - 5},
             {m_half * 0.86, 0.9},
             {m_half * 0.6, 0},
             {-m_half * 0.55, 0},
             {-m_half * 0.85, 2}},
            steel);
      Box(-m_half * 0.99, -m_half * 0.94, 0.4, deck - 0.6, steel * 0.8);
      Rod(m_half * 0.7, deck - 3, m_half * 0.78, deck - 3, 3, steel * 0.7);
      for (double x = -m_half * 0.5; x < m_half * 0.75; x += 3.2) c.Disc(At(x, deck - 1.6), 0.7, CColor(0x14202A));
      for (int y = kWaterline - 1; y <= kWaterline + 1; ++y)
        for (int x = static_cast<int>(At(-m_half * 0.55, 0).x); x < At(m_half * 0.62, 0).x; ++x)
          c.SetPixel(x, y, CColor(0, 0, 0));
      return;
    }
    Shape({{-m_half * 0.95, 0},
           {-m_half, deck * 0.3},
           {-m_half * 0.6, deck},
           {m_half * 0.7, deck * 1.1},
           {m_half, deck * 1.5},
           {m_half * 0.95, 0}},
          steel);
    for (double x = -m_half * 0.5; x < m_half * 0.75; x += 3.2) c.Disc(At(x, deck * 0.6), 0.7, CColor(0x101820));
    m_bow = m_half * 0.95;
    Waterline();
  }

  CCanvas& c;
  const CShipShape m_shape;
  CTypeLook m_look;
  const double m_length, m_scale, m_half;
  double m_bow = 0;
  const int m_nation;
  CColor m_grey;
};

}  // namespace

double ShipWidth(const CShipShape& shape) { return std::clamp(130 + 1.72 * shape.length, 170.0, 620.0); }

std::vector<CPoint2> DrawHullAndDecks(CCanvas& canvas, const CShipShape& shape, int nationality) {
  CShipDrawing drawing(canvas, shape, nationality);
  cairo_matrix_t matrix;
  cairo_get_matrix(canvas.Cairo(), &matrix);
  drawing.m_mast = std::max(1.5, 0.95 / std::hypot(matrix.xx, matrix.yx));
  drawing.m_atSea = false;
  drawing.Draw(false);
  return drawing.m_muzzles;
}

void DrawShip(CCanvas& canvas, const CShipShape& shape, int nationality, bool submerged) {
  CShipDrawing(canvas, shape, nationality).Draw(submerged);
}

bool IsSubmarine(const CShipShape& shape) { return LookOf(shape.type).build == EBuild::kSubmarine; }

void AddShipPictures(int number, const CShipShape& shape, int nationality) {
  AddPicture(Format("cls%d.bmp", number), 640, 158,
             [=](CCanvas& canvas) { DrawShip(canvas, shape, nationality, IsSubmarine(shape)); });
  if (IsSubmarine(shape))
    AddPicture(Format("cls%dA.bmp", number), 640, 158, [=](CCanvas& canvas) { DrawShip(canvas, shape, nationality); });
  for (const auto& [name, size] :
       {std::pair{"clssym%d.bmp", CSize{240, 59}}, std::pair{"shipmodel%d.BMP", kShipModelSize}})
    AddPicture(Format(name, number), size.cx, size.cy, [=](CCanvas& canvas) {
      CCanvas large(640, 158);
      DrawShip(large, shape, nationality);
      canvas.Fit(large, 0.46, true);
    });
}

// Lighter than the sea above it, with a dark edge.
static void DrawSubmerged(CCanvas& canvas, double y, int damage) {
  const CColor edge(0x0C1A26), body(0x6C8FA6);
  canvas.Ellipse({37, y + 13.5}, 24, 4.4, edge);
  canvas.Polygon({{31, y + 12}, {32, y + 5}, {43, y + 5}, {44, y + 12}}, edge);
  canvas.Ellipse({37, y + 13.5}, 22.6, 3.1, body);
  canvas.Polygon({{33, y + 12}, {34, y + 6.4}, {41, y + 6.4}, {42, y + 12}}, body);
  canvas.Line({19, y + 12.2}, {55, y + 12.2}, CColor(0xA6C8D8), 1);
  canvas.Line({38, y + 6}, {38, y + 1}, CColor(0xB9D6E4), 1.6);
  for (int i = 0; i < damage; ++i) canvas.Disc({26.0 + 9 * i, y + 5.0 + i % 2 * 3}, 1.6, CColor(0xC8E6F2));
}

void AddMiniShipPictures(std::vector<CShipOfNation> ships) {
  constexpr CSize kCell{74, 20};
  const auto draw = [](CCanvas& cell, const CShipOfNation& ship, int damage) {
    const double scale = std::min(0.175, 72 / ShipWidth(ship.shape));
    const double list = damage == 3 ? 0.045 : 0;  // a heavily damaged ship leans
    cairo_save(cell.Cairo());
    cairo_translate(cell.Cairo(), 37, 18.5);
    cairo_rotate(cell.Cairo(), list);
    cairo_scale(cell.Cairo(), scale, scale * 1.15);
    cairo_translate(cell.Cairo(), -320, -kWaterline);
    DrawHullAndDecks(cell, ship.shape, ship.nationality);
    cairo_restore(cell.Cairo());
    // Its wake sets it off from the sea.
    const double half = ShipWidth(ship.shape) * scale / 2;
    cell.Line({37 - half, 19.2}, {37 + half * 0.96, 19.2}, CColor(0xC9DCE6), 1.2);
    for (int i = 0; i < std::min(damage, 2); ++i) {
      const double x = 37 + (i ? -13 : 8);
      for (int puff = 0; puff < 3; ++puff)
        cell.Disc({x - puff * 3.0, 10.0 - puff * 2.6}, 1.5 + puff * 0.45 * damage, CColor(0x2A2C30));
      if (damage > 1)
        cell.Polygon({{x - 2.4, 14}, {x - 0.8, 10}, {x + 0.5, 11}, {x + 1.6, 8.6}, {x + 3, 14}}, CColor(0xFF8A24)),
            cell.Disc({x + 0.4, 12.8}, 0.9, CColor(0xFFE98A));
    }
  };
  for (int damage = 0; damage < 4; ++damage) {
    AddPicture(Format("miniship%d.bmp", damage + 1), kCell.cx, kCell.cy * (static_cast<int>(ships.size()) + 1),
               [=](CCanvas& canvas) {
                 CPoint at{0, 0};
                 for (const CShipOfNation& ship : ships) {
                   CCanvas cell(kCell.cx, kCell.cy);
                   draw(cell, ship, damage);
                   canvas.Copy(cell, cell.Bounds(), at);
                   at.y += kCell.cy;
                 }
                 DrawSubmerged(canvas, at.y, damage);
               });
  }
}
