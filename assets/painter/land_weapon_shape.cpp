#include "painter/land_weapon_shape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/data_files.h"
#include "painter/land_weapon_drawing.h"
#include "platform/text.h"

namespace {

constexpr double kGround = 150;
const CColor kSteel(0x4A4F4C), kRubber(0x24262A), kWood(0x7A5C38);

struct CUniform {
  CColor cloth, helmet, armour, patch;
};

// Nationalities of the land weapon table: 0 Japan 1 US 2 UK 3 China 4 Netherlands 5 USSR 6 France 7 Thailand 8 Germany
// ...
const CUniform& UniformOf(int nationality) {
  static const CUniform kUniforms[] = {
      {CColor(0x8E7F4E), CColor(0x5F5A38), CColor(0x837747), CColor(0x59603A)},
      {CColor(0x757A52), CColor(0x4F5634), CColor(0x646B40), CColor(0x5A6138)},
      {CColor(0x8C8058), CColor(0x5C5C42), CColor(0x6F7452), CColor(0x5A5F45)},
      {CColor(0x73809A), CColor(0x5C667C), CColor(0x6C7152), CColor(0x5C6146)},
      {CColor(0x6F8070), CColor(0x4F5E50), CColor(0x6A7552), CColor(0x5A6446)},
      {CColor(0x8F8456), CColor(0x4E5E38), CColor(0x53683F), CColor(0x475A36)},
      {CColor(0x8E8660), CColor(0x5E6458), CColor(0x737A50), CColor(0x7E6C48)},
      {CColor(0x8A8B62), CColor(0x5E6145), CColor(0x6E7550), CColor(0x5E6444)},
      {CColor(0x6D746C), CColor(0x484D46), CColor(0x9A8A56), CColor(0x6E6A3E)},
      {CColor(0x7E8468), CColor(0x586048), CColor(0x8A8052), CColor(0x666B42)},
      {CColor(0x787C56), CColor(0x50563A), CColor(0x666D44), CColor(0x5A613C)},
      {CColor(0x84805F), CColor(0x5C5B46), CColor(0x757452), CColor(0x63634A)},
  };
  return kUniforms[std::clamp(nationality, 0, 11)];
}

class CLandDrawing {
 public:
  CLandDrawing(CCanvas& canvas, const CLandWeaponShape& shape, int nationality)
      : c(canvas), s(shape), m_nation(nationality), m_look(UniformOf(nationality)) {}

  void Draw() {
    using enum ELandKind;
    switch (s.kind) {
      case kInfantry:
        Men({0, 0, 1, 0, 2});
        break;
      case kParatroops:
        for (double x : {390.0, 480.0, 560.0}) Parachute(x, 20 + std::fmod(x, 37), 1);
        Men({1, 1, 0});
        break;
      case kMaintenance:
        Men({0, 0});
        Drum(270), Drum(296);
        Toolbox(345);
        Engine(430);
        break;
      case kEngineers:
        Men({0, 1, 0});
        for (int i = 0; i < 4; ++i) Sandbags(455 + i * 6, i);
        break;
      case kCavalry:
        for (double x : {190.0, 335.0, 480.0}) Horse(x, 112, true);
        break;
      case kHorse:
        Horse(250, 116, false);
        Horse(400, 116, false);
        break;
      case kTruck:
        Truck();
        break;
      case kBulldozer:
        Bulldozer();
        break;
      case kFieldGun:
      case kAntiTankGun:
        TowedGun();
        break;
      case kMortar:
        Mortar();
        break;
      case kAntiAircraftGun:
      case kMachineCannon:
        AntiAircraftGun(320, kGround, 1);
        Men({0}, 470);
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
        TrackedVehicle();
        break;
      case kHalfTrack:
      case kArmouredCar:
        Wheeled();
        break;
    }
  }

 private:
  void Form(const std::vector<CPoint2>& points, const CColor& color) {
    double top = 1e9, bottom = -1e9;
    for (const CPoint2& p : points) top = std::min(top, p.y), bottom = std::max(bottom, p.y);
    for (const CPoint2& p : points) cairo_line_to(c.Cairo(), p.x, p.y);
    cairo_close_path(c.Cairo());
    c.FillPath({0, top}, {0, bottom + 0.1}, {{0, color * 1.28}, {0.3, color}, {1, color * 0.68}},
               CColor(0.07, 0.08, 0.05, 0.85), 1.1);
  }
  void Box(double left, double top, double right, double bottom, const CColor& color) {
    Form({{left, top}, {right, top}, {right, bottom}, {left, bottom}}, color);
  }
  void Wheel(double x, double radius, const CColor& tyre = kRubber, int spokes = 0, double y = -1) {
    const CPoint2 at{x, y < 0 ? kGround - radius : y};
    c.Disc(at, radius, tyre * 0.8);
    c.Disc(at, radius * (spokes ? 0.86 : 0.62), spokes ? CColor(0x9A9270, 0.35) : m_look.armour * 0.85);
    for (int i = 0; i < spokes; ++i) {
      const double a = i * 2 * std::numbers::pi / spokes;
      c.Line(at, {at.x + radius * 0.9 * std::cos(a), at.y + radius * 0.9 * std::sin(a)}, kWood, 2);
    }
    c.Ring(at, radius - 0.5, CColor(0x14161A), 1.4);
    c.Disc(at, radius * 0.2, CColor(0x2E312C));
  }
  void Barrel(CPoint2 from, double angle, double length, double width, bool brake = false) {
    const double a = angle * std::numbers::pi / 180, dx = std::cos(a), dy = -std::sin(a);
    const auto at = [&](double along, double side) {
      return CPoint2{from.x + dx * along - dy * side, from.y + dy * along + dx * side};
    };
    Form({at(0, -width * 0.62), at(length, -width * 0.42), at(length, width * 0.42), at(0, width * 0.62)},
         kSteel * 1.05);
    Form({at(-width, -width), at(length * 0.36, -width * 0.85), at(length * 0.36, width * 0.85), at(-width, width)},
         m_look.armour * 0.95);
    if (brake)
      Form({at(length - width * 1.4, -width * 0.75), at(length + 2, -width * 0.75), at(length + 2, width * 0.75),
            at(length - width * 1.4, width * 0.75)},
           kSteel);
  }
  double CalibreWidth() const { return 3.5 + std::sqrt(s.calibre) * 0.62; }

  void Men(const std::vector<int>& poses, double from = 0) {
    const double step = 78, width = poses.size() * step;
    double x = from > 0 ? from : (s.kind == ELandKind::kInfantry ? 320 - width / 2 + 30 : 110);
    for (int pose : poses) DrawSoldier(c, {x, kGround}, 116, m_nation, pose), x += step;
  }
  void Parachute(double x, double y, double scale) {
    for (double dx : {-26.0, -9.0, 9.0, 26.0})
      c.Line({x + dx * scale, y + 20 * scale}, {x, y + 58 * scale}, CColor(0xDDDDD0), 1);
    Form({{x - 30 * scale, y + 22 * scale},
          {x - 26 * scale, y + 4 * scale},
          {x - 10 * scale, y - 7 * scale},
          {x + 10 * scale, y - 7 * scale},
          {x + 26 * scale, y + 4 * scale},
          {x + 30 * scale, y + 22 * scale}},
         CColor(0xE8E6D8));
    for (double dx : {-12.0, 0.0, 12.0})
      c.Line({x + dx * 0.3 * scale, y - 7 * scale}, {x + dx * scale, y + 22 * scale}, CColor(0x9C9A88), 1);
    c.Disc({x, y + 61 * scale}, 4 * scale, m_look.helmet);
    Box(x - 4 * scale, y + 64 * scale, x + 4 * scale, y + 82 * scale, m_look.cloth);
  }
  void Drum(double x) {
    Box(x, kGround - 40, x + 24, kGround, CColor(0x7C3B2E));
    c.Line({x, kGround - 27}, {x + 24, kGround - 27}, CColor(0x381610), 1.5);
    c.Line({x, kGround - 13}, {x + 24, kGround - 13}, CColor(0x381610), 1.5);
  }
  void Toolbox(double x) {
    Box(x, kGround - 18, x + 44, kGround, kWood);
    c.Line({x + 12, kGround - 22}, {x + 32, kGround - 22}, kSteel, 3);
  }
  void Engine(double x) {
    Box(x - 30, kGround - 12, x + 34, kGround, kWood);
    for (int i = 0; i < 9; ++i) {
      const double a = i * 2 * std::numbers::pi / 9, r = 26;
      c.Line({x, kGround - 44}, {x + r * std::cos(a), kGround - 44 + r * std::sin(a)}, CColor(0x5C6266), 9);
      c.Line({x + r * std::cos(a) * 0.6, kGround - 44 + r * std::sin(a) * 0.6},
             {x + r * std::cos(a), kGround - 44 + r * std::sin(a)}, CColor(0x8C9498), 5);
    }
    c.Disc({x, kGround - 44}, 11, CColor(0xA7A79C)), c.Disc({x, kGround - 44}, 4, CColor(0x45484A));
  }
  void Sandbags(double x, int row) {
    for (int i = 0; i < 5 - row; ++i)
      c.Ellipse({x + i * 24.0 + row * 6, kGround - 8 - row * 12.0}, 13, 7, CColor(0x6B5C3E)),
          c.Ellipse({x + i * 24.0 + row * 6, kGround - 9.5 - row * 12.0}, 12, 5.4, CColor(0xA8976A));
  }

  void Horse(double x, double height, bool rider) {
    const double k = height / 116, g = kGround;
    const CColor coat(0x6E4526);
    const auto leg = [&](double from, double foot, const CColor& color) {
      c.Lines(
          {{x + from * k, g - 52 * k}, {x + (from + foot) * 0.5 * k + 3 * k, g - 27 * k}, {x + foot * k, g - 2 * k}},
          color, 6.5 * k);
      c.Line({x + foot * k, g - 3 * k}, {x + (foot + 4) * k, g - 1}, CColor(0x1E1510), 6 * k);
    };
    leg(-24, -32, coat * 0.6), leg(27, 38, coat * 0.6);
    c.Lines({{x - 40 * k, g - 66 * k}, {x - 50 * k, g - 52 * k}, {x - 51 * k, g - 30 * k}}, CColor(0x241710), 6 * k);
    c.Ellipse({x, g - 61 * k}, 42 * k, 19 * k, coat * 0.55);
    c.Ellipse({x - 1, g - 63 * k}, 41 * k, 17.5 * k, coat);
    c.Ellipse({x - 4, g - 70 * k}, 30 * k, 7 * k, coat * 1.3);
    c.Polygon(
        {{x + 20 * k, g - 72 * k}, {x + 47 * k, g - 108 * k}, {x + 60 * k, g - 104 * k}, {x + 40 * k, g - 52 * k}},
        coat);
    c.Polygon({{x + 46 * k, g - 110 * k},
               {x + 52 * k, g - 117 * k},
               {x + 60 * k, g - 109 * k},
               {x + 77 * k, g - 91 * k},
               {x + 72 * k, g - 84 * k},
               {x + 56 * k, g - 93 * k}},
              coat * 1.1);
    c.Lines({{x + 18 * k, g - 76 * k}, {x + 45 * k, g - 110 * k}}, CColor(0x241710), 6 * k);
    c.Disc({x + 59 * k, g - 103 * k}, 1.6 * k, CColor(0x0E0A08));
    leg(-30, -22, coat), leg(25, 24, coat);
    if (!rider) {
      Box(x - 20 * k, g - 88 * k, x + 14 * k, g - 60 * k, CColor(0x8A7A4C));
      c.Line({x - 3 * k, g - 88 * k}, {x - 3 * k, g - 46 * k}, CColor(0x3A2818), 3);
      return;
    }
    c.Lines({{x + 2 * k, g - 78 * k}, {x + 13 * k, g - 58 * k}, {x + 8 * k, g - 40 * k}}, m_look.cloth * 0.8, 8 * k);
    c.Line({x + 8 * k, g - 40 * k}, {x + 15 * k, g - 37 * k}, CColor(0x2A1D12), 6 * k);
    c.Line({x, g - 78 * k}, {x + 3 * k, g - 106 * k}, m_look.cloth, 15 * k);
    c.Lines({{x + 4 * k, g - 102 * k}, {x + 16 * k, g - 90 * k}, {x + 30 * k, g - 88 * k}}, m_look.cloth * 1.15, 6 * k);
    c.Disc({x + 5 * k, g - 116 * k}, 7 * k, CColor(0xD9AE84));
    c.Ellipse({x + 4 * k, g - 121 * k}, 9 * k, 5 * k, m_look.helmet);
    c.Line({x - 14 * k, g - 76 * k}, {x + 2 * k, g - 128 * k}, kSteel * 0.8, 3);
  }

  void Truck() {
    const double left = 180, right = 455;
    Box(left, 112, right, 124, kSteel * 0.8);
    Form({{left + 4, 112}, {left + 2, 60}, {left + 14, 44}, {left + 160, 44}, {left + 172, 60}, {left + 170, 112}},
         CColor(0x8D8360));
    for (int i = 1; i < 5; ++i) c.Line({left + i * 34.0, 46}, {left + i * 34.0, 92}, CColor(0x50492F, 0.8), 1.4);
    Box(left, 92, left + 174, 114, m_look.armour);
    Form({{left + 178, 114}, {left + 178, 62}, {left + 214, 62}, {left + 224, 86}, {left + 224, 114}},
         m_look.armour * 1.05);
    Form({{left + 186, 84}, {left + 186, 68}, {left + 211, 68}, {left + 217, 84}}, CColor(0x9CC2CF));
    Form({{left + 224, 114}, {left + 224, 86}, {left + 268, 89}, {left + 276, 96}, {left + 276, 114}}, m_look.armour);
    c.Disc({left + 273, 100}, 5, CColor(0xEDE6C2));
    for (double x : {left + 36, left + 84, left + 240}) Wheel(x, 21);
  }
  void Track(double left, double right, double height, int wheels) {
    const double r = height / 2, y = kGround - r;
    c.Round({static_cast<int>(left), static_cast<int>(y - r), static_cast<int>(right), static_cast<int>(kGround)},
            r - 0.5, CColor(0x1D1F1E));
    c.Round({static_cast<int>(left + 4), static_cast<int>(y - r + 4), static_cast<int>(right - 4),
             static_cast<int>(kGround - 4)},
            r - 5, CColor(0x3C3D34));
    for (double x = left + r; x < right - r; x += 7)
      c.Line({x, kGround - 3.5}, {x, kGround}, CColor(0x6B6C60), 2),
          c.Line({x, kGround - height}, {x, kGround - height + 3}, CColor(0x6B6C60), 2);
    const double step = (right - left - height) / std::max(1, wheels - 1);
    for (int i = 0; i < wheels; ++i) {
      const bool end = i == 0 || i == wheels - 1;
      Wheel(left + r + i * step, end ? r * 0.68 : std::min(r * 0.8, step * 0.52), kRubber, 0,
            end ? y - 1 : kGround - 4 - std::min(r * 0.8, step * 0.52));
    }
  }
  void Mark(CPoint2 at, double radius) {
    if (m_nation == 1 || m_nation == 5 || m_nation == 0) {
      std::vector<CPoint2> star;
      for (int i = 0; i < 10; ++i) {
        const double a = i * std::numbers::pi / 5, r = i % 2 ? radius * 0.39 : radius;
        star.push_back({at.x + r * std::sin(a), at.y - r * std::cos(a)});
      }
      c.Polygon(star, m_nation == 0 ? CColor(0xE5BE4E) : m_nation == 5 ? CColor(0xB9352B) : CColor(0xEDEBDD));
    } else {
      c.Disc(at, radius * 0.9, CColor(0xEDEBDD)),
          c.Disc(at, radius * 0.5, m_nation == 8 ? CColor(0x22221E) : CColor(0x9C3B34));
    }
  }
  void TrackedVehicle() {
    const double half = std::clamp(85 + s.length * 11, 110.0, 195.0), left = 300 - half, right = 300 + half,
                 height = std::clamp(26 + s.length * 3.2, 34.0, 56.0);
    const double deck = kGround - height * 0.82, body = 15 + s.length * 2.6, width = CalibreWidth(),
                 gun = std::min(205.0, 34 + s.calibre * 1.15 + s.length * 3);
    const CColor paint = m_look.armour;
    if (s.kind == ELandKind::kAssaultGun) {
      Barrel({300 + half * 0.28, deck - body * 1.25}, 3, gun, width, s.calibre >= 75);
      Form(s.sloped ? std::vector<CPoint2>{{left + half * 0.2, deck - body},
                                           {left + half * 0.45, deck - body * 2},
                                           {300 + half * 0.2, deck - body * 2},
                                           {300 + half * 0.62, deck - body * 0.9}}
                    : std::vector<CPoint2>{{left + half * 0.25, deck - body * 0.9},
                                           {left + half * 0.32, deck - body * 2.1},
                                           {300 + half * 0.26, deck - body * 2.1},
                                           {300 + half * 0.4, deck - body * 0.9}},
           paint * 1.05);
    } else if (s.kind == ELandKind::kAntiAircraftTank) {
      AntiAircraftGun(300, deck - body + 8, 0.62);
    } else {
      const double reach = half * (s.sloped ? 0.44 : 0.36), top = deck - body - (18 + s.length * 2.6);
      Barrel({300 + reach * 0.7, (top + deck - body) / 2 + 1}, 2, gun, width, s.calibre >= 75 && s.sloped);
      Form({{300 - reach, deck - body + 1},
            {300 - reach * (s.sloped ? 0.8 : 0.95), top},
            {300 + reach * 0.62, top},
            {300 + reach, deck - body + 1}},
           paint * 1.06);
      Box(300 - reach * 0.55, top - 9, 300 - reach * 0.02, top + 1, paint);
      c.Line({300 - reach * 0.7, top}, {300 - reach * 0.95, top - 26}, CColor(0x25271F), 1);
      if (!s.sloped)
        for (double x = 300 - reach * 0.85; x < 300 + reach * 0.7; x += 8) c.Disc({x, top + 5}, 1, CColor(0x2E3020));
      Mark({300 - reach * 0.25, (top + deck - body) / 2 + 2}, 8);
    }
    const double nose = s.kind == ELandKind::kAmphibian ? 46 : s.sloped ? 20 : 6;
    Form({{left + 2, deck + 4},
          {left + (s.sloped ? 12 : 5), deck - body},
          {right - nose - body * (s.sloped ? 1.2 : 0.5), deck - body},
          {right - 4, deck + 4}},
         paint);
    c.Polygon({{left + half * 0.5, deck - body + 1},
               {left + half * 0.9, deck - body + 1},
               {left + half * 0.75, deck + 3},
               {left + half * 0.4, deck + 3}},
              m_look.patch.Alpha(0.8));
    c.Polygon({{left + half * 1.4, deck - body + 1},
               {left + half * 1.6, deck - body + 1},
               {left + half * 1.65, deck + 3},
               {left + half * 1.3, deck + 3}},
              m_look.patch.Alpha(0.8));
    if (s.kind == ELandKind::kAmphibian) {
      Form({{right - 40, deck - body}, {right + 26, deck - body + 2}, {right + 10, deck + 12}, {right - 30, deck + 12}},
           paint * 0.96);
      Form({{left + 14, deck - body}, {left - 28, deck - body + 4}, {left - 12, deck + 12}, {left + 20, deck + 12}},
           paint * 0.96);
    }
    Track(left, right, height, std::clamp(static_cast<int>(s.length * 1.15), 5, 9));
    Form({{left + 4, deck - 2}, {right - 8, deck - 2}, {right + 2, deck + 5}, {left - 4, deck + 5}}, paint * 0.9);
  }
  void Wheeled() {
    const CColor paint = m_look.armour;
    const bool half = s.kind == ELandKind::kHalfTrack;
    if (!half) {
      Barrel({350, 66}, 2, 40 + s.calibre * 0.6, CalibreWidth() * 0.8);
      Form({{290, 84}, {298, 54}, {350, 54}, {366, 84}}, paint * 1.06);
    } else {
      c.Line({300, 64}, {372, 50}, kSteel, 4), c.Line({318, 62}, {318, 84}, kSteel, 4);
    }
    Form({{180, 126}, {184, half ? 74.0 : 88.0}, {360, half ? 74.0 : 82.0}, {388, 92}, {450, 98}, {456, 126}}, paint);
    Mark({270, 100}, 9);
    if (half)
      Track(184, 330, 42, 5);
    else
      Wheel(232, 23), Wheel(284, 23);
    Wheel(415, 23);
  }
  void Bulldozer() {
    const CColor yellow = m_look.armour * 1.1;
    Form({{330, 112}, {330, 72}, {420, 72}, {426, 112}}, yellow);
    for (int i = 0; i < 6; ++i) c.Line({412, 78 + i * 5.5}, {424, 78 + i * 5.5}, CColor(0x2A2A20), 2);
    c.Line({372, 72}, {372, 42}, CColor(0x232523), 6);
    Box(262, 78, 332, 112, yellow * 0.9), Box(262, 60, 274, 100, kRubber);
    c.Lines({{268, 76}, {268, 34}, {345, 34}, {345, 76}}, kSteel * 0.8, 3), Box(260, 30, 352, 36, yellow);
    Track(240, 420, 50, 6);
    c.Line({300, 128}, {456, 132}, yellow * 0.7, 8);
    Form({{452, 88}, {464, 94}, {462, 130}, {476, 148}, {458, 148}, {448, 122}}, kSteel * 1.4);
  }
  void TowedGun() {
    const double width = CalibreWidth(), length = std::clamp(s.length * 46, 60.0, 270.0),
                 wheel = s.kind == ELandKind::kAntiTankGun ? 22 : 33, y = kGround - wheel - 12;
    const double x = 290;
    c.Lines({{x, kGround - wheel}, {x - 70, kGround - wheel * 0.5}, {x - 165, kGround - 6}}, m_look.armour * 0.7, 10);
    c.Line({x - 165, kGround - 16}, {x - 172, kGround}, kSteel * 0.8, 8);
    Barrel({x, y}, s.kind == ELandKind::kAntiTankGun ? 1 : 11, length, width,
           s.calibre >= 75 && s.kind == ELandKind::kAntiTankGun);
    Form({{x + 16, kGround - wheel * 0.6}, {x + 8, y - 34}, {x + 15, y - 36}, {x + 26, kGround - wheel * 0.6}},
         m_look.armour);
    Wheel(x, wheel, s.kind == ELandKind::kAntiTankGun ? kRubber : kWood * 0.7,
          s.kind == ELandKind::kAntiTankGun ? 0 : 12);
    DrawSoldier(c, {x - 96, kGround}, 104, m_nation, 2);
  }
  void Mortar() {
    const double width = CalibreWidth() * 1.25;
    Form({{258, kGround}, {262, kGround - 7}, {304, kGround - 7}, {310, kGround}}, kSteel * 0.8);
    c.Line({352, 66}, {372, kGround}, kSteel * 0.7, 5), c.Line({352, 66}, {346, kGround}, kSteel * 0.7, 4);
    Barrel({284, kGround - 12}, 56, 62 + s.calibre * 0.5, width);
    DrawSoldier(c, {210, kGround}, 108, m_nation, 2), DrawSoldier(c, {440, kGround}, 112, m_nation, 0);
  }
  void AntiAircraftGun(double x, double ground, double k) {
    const double width = CalibreWidth() * k, length = std::clamp(s.length * 40, 62.0, 108.0) * k;
    for (double d : {-1.0, 1.0})
      c.Line({x, ground - 16 * k}, {x + d * 88 * k, ground - 4 * k}, m_look.armour * 0.7, 8 * k),
          c.Line({x + d * 88 * k, ground - 12 * k}, {x + d * 88 * k, ground}, kSteel * 0.7, 12 * k);
    Form({{x - 22 * k, ground - 4 * k},
          {x - 12 * k, ground - 52 * k},
          {x + 12 * k, ground - 52 * k},
          {x + 22 * k, ground - 4 * k}},
         m_look.armour * 0.85);
    for (int i = std::min(s.barrels, 4) - 1; i >= 0; --i)
      Barrel({x + i * 7 * k, ground - 58 * k + i * 3 * k}, 52, length, width * (s.barrels > 1 ? 0.7 : 1));
    Form({{x - 30 * k, ground - 42 * k},
          {x - 26 * k, ground - 72 * k},
          {x + 4 * k, ground - 70 * k},
          {x + 8 * k, ground - 42 * k}},
         m_look.armour);
    c.Ring({x - 12 * k, ground - 56 * k}, 8 * k, kSteel, 2.5 * k);
  }
  void CoastGun() {
    const double width = CalibreWidth() * 1.15;
    Barrel({330, 76}, 9, std::clamp(s.length * 24, 130.0, 230.0), width);
    Form({{238, 112}, {246, 58}, {330, 50}, {368, 78}, {372, 112}}, m_look.armour * 0.95 + CColor(0.05, 0.06, 0.08));
    for (double x : {258.0, 286.0, 314.0}) c.Disc({x, 66}, 1.6, CColor(0x23261F));
    Form({{130, kGround}, {158, 110}, {470, 110}, {510, kGround}}, CColor(0x9A9A90));
    for (double x = 180; x < 470; x += 48) c.Line({x, 112}, {x - 8, kGround}, CColor(0x66665E, 0.7), 1.2);
    for (double x = 120; x < 520; x += 26) c.Ellipse({x, kGround + 2}, 20, 8, CColor(0x4C6238));
  }
  void Rocket() {
    for (int i = 0; i < 3; ++i) {
      const double y = 104 - i * 18.0;
      c.Line({230, y + 14}, {430, y - 44}, kSteel, 4);
      Form({{252, y + 1}, {255, y - 9}, {378, y - 45}, {402, y - 42}, {384, y - 34}}, CColor(0x74806A));
    }
    c.Line({262, 96}, {250, kGround}, kSteel * 0.8, 6), c.Line({400, 44}, {420, kGround}, kSteel * 0.8, 6),
        c.Line({330, 76}, {340, kGround}, kSteel * 0.8, 5);
    Form({{220, kGround}, {226, kGround - 9}, {440, kGround - 9}, {448, kGround}}, m_look.armour * 0.8);
  }

  CCanvas& c;
  const CLandWeaponShape s;
  const int m_nation;
  const CUniform m_look;
};

}  // namespace

void DrawSoldier(CCanvas& canvas, CPoint2 at, double height, int nationality, int pose) {
  const CUniform& look = UniformOf(nationality);
  const CColor skin(0xD9AE84), boots(0x33251A), leather(0x5A3E22);
  canvas.Placed(at, height / 100, height / 100, [&] {
    const auto limb = [&](const std::vector<CPoint2>& points, const CColor& color, double width) {
      cairo_set_line_cap(canvas.Cairo(), CAIRO_LINE_CAP_ROUND),
          cairo_set_line_join(canvas.Cairo(), CAIRO_LINE_JOIN_ROUND);
      canvas.Lines(points, CColor(0x1B1A10), width + 1.6);
      canvas.Lines(points, color, width);
    };
    const double lean = pose == 1 ? 9 : pose == 2 ? 5 : 1, hip = pose == 2 ? -30 : -47, chest = hip - 29;
    if (pose == 2) {
      limb({{-2, hip}, {-10, -9}, {-26, -4}}, look.cloth * 0.75, 8), limb({{-26, -4}, {-30, -8}}, boots, 6);
      limb({{2, hip}, {17, -26}, {15, -5}}, look.cloth * 0.9, 8.5), limb({{15, -4}, {22, -3}}, boots, 6);
    } else {
      const double stride = pose == 1 ? 19 : 10;
      limb({{-1, hip}, {-3 - stride * 0.3, -25}, {-stride, -6}}, look.cloth * 0.72, 8),
          limb({{-stride, -5}, {-stride + 6, -3}}, boots, 6);
      limb({{1, hip}, {stride * 0.85, -27}, {stride * 0.8, -5}}, look.cloth * 0.9, 8.5),
          limb({{stride * 0.8, -4}, {stride * 0.8 + 7, -3}}, boots, 6);
    }
    if (pose == 0)
      canvas.Line({-12, hip + 6}, {3, chest - 30}, CColor(0x4A3018), 3.2),
          canvas.Line({3, chest - 30}, {5, chest - 37}, CColor(0x30332F), 1.8);
    limb({{-9 + lean * 0.3, hip - 4}, {-10 + lean, chest + 5}}, look.cloth * 0.7, 10);  // pack
    limb({{0, hip}, {lean, chest + 4}}, look.cloth, 15);
    canvas.Line({-8, hip - 2}, {9, hip - 2}, leather, 3.4);
    canvas.Line({lean - 7, chest}, {8, hip - 4}, leather, 1.8);
    if (pose == 0) {
      limb({{lean + 1, chest + 3}, {9, chest + 17}, {14, chest + 26}}, look.cloth * 1.12, 5.5);
      canvas.Disc({14.5, chest + 28}, 2.8, skin);
    } else {
      const double y = pose == 1 ? chest + 17 : chest + 3;
      canvas.Line({lean - 12, y + 3}, {lean + 22, y - 2}, CColor(0x5B3B1E), 4),
          canvas.Line({lean + 22, y - 2}, {lean + 40, y - 4.5}, CColor(0x30332F), 2.2);
      if (pose == 1) canvas.Line({lean + 40, y - 4.5}, {lean + 52, y - 6}, CColor(0xD7DCDD), 1.4);
      limb({{lean + 1, chest + 4}, {lean + 6, y + 8}, {lean + 17, y + 1}}, look.cloth * 1.12, 5.5);
      canvas.Disc({lean + 18, y}, 2.8, skin);
    }
    canvas.Disc({lean + 2, chest - 10}, 7.2, CColor(0x1B1A10)), canvas.Disc({lean + 2, chest - 10}, 6.4, skin);
    canvas.Ellipse({lean + 1, chest - 15}, 9.6, 6, CColor(0x1B1A10)),
        canvas.Ellipse({lean + 1, chest - 15.4}, 8.8, 5.2, look.helmet);
    canvas.Ellipse({lean - 1, chest - 17.5}, 5, 1.8, look.helmet * 1.5);
    canvas.Line({lean - 9, chest - 11.8}, {lean + 12, chest - 11.8}, look.helmet * 0.75, 2);
    cairo_set_line_cap(canvas.Cairo(), CAIRO_LINE_CAP_BUTT);
  });
}

void DrawLandWeapon(CCanvas& canvas, const CLandWeaponShape& shape, int nationality) {
  CLandDrawing(canvas, shape, nationality).Draw();
}

void AddLandWeaponPictures(int number, const CLandWeaponShape& shape, int nationality) {
  AddPicture(Format("land%d.bmp", number), 640, 158,
             [=](CCanvas& canvas) { DrawLandWeapon(canvas, shape, nationality); });
  AddPicture(Format("landsym%d.bmp", number), 203, 50, [=](CCanvas& canvas) {
    CCanvas large(640, 158);
    DrawLandWeapon(large, shape, nationality);
    canvas.Fit(large, 0.42, true);
  });
}
