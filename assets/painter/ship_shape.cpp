#include "painter/ship_shape.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "painter/data_files.h"
#include "painter/ship_drawing.h"
#include "painter/ship_profile.h"
#include "platform/text.h"
#include "tables/text_table.h"

namespace {

constexpr double kTall = 1.12;  // heights are drawn a little larger than lengths, as on recognition charts
constexpr int kWaterline = kShipWaterline;

const CShipProfile& ProfileOf(const CShipShape& shape) {
  const CShipProfile* profile = FindShipProfile(shape.profile);
  if (!profile) throw CTableError("ship_profile.txt has no " + shape.profile);
  return *profile;
}

double LengthOf(const CShipShape& shape) { return shape.length > 0 ? shape.length : ProfileOf(shape).length; }

constexpr double kBarrelStep = 0.085;  // by how much each barrel of a turret is raised above the next

// How a gun house looks from the side.
enum class EHouse {
  kSloped,   // Japanese: a long sloping face
  kAngular,  // American: low, the face cut off sharply
  kSquare,   // British: a box with rounded edges
  kRound,    // dual-purpose guns in a closed house
  kShield,   // open behind
  kMount,    // high-angle guns behind a small shield
  kCasemate  // in the side of the hull
};

// In metres: the house behind and before the pivot, its height, the barrel before it and its thickness.
struct CGunLook {
  EHouse house;
  double back, front, height, barrel, thickness;
  int barrels = 1;  // that are seen: each is raised a little more than the last
};

// As shares of its length behind (-1) and before (1) the pivot, and of its height.
const std::vector<CPoint2>& HouseOutline(EHouse house) {
  static const std::vector<CPoint2> kOutlines[] = {
      {{-1, 0.08}, {-1, 0.8}, {-0.82, 1}, {0.3, 1}, {1, 0.3}, {0.94, 0}, {-0.8, 0}},
      {{-1, 0.12}, {-1, 0.86}, {0.42, 1}, {1, 0.28}, {0.9, 0}, {-0.7, 0}},
      {{-1, 0}, {-1, 0.88}, {-0.9, 1}, {0.8, 1}, {1, 0.82}, {1, 0}},
      {{-1, 0}, {-1, 0.75}, {-0.7, 1}, {0.45, 1}, {1, 0.6}, {1, 0}},
      {{-0.3, 0.35}, {-1, 0.9}, {0.5, 1}, {1, 0.6}, {1, 0.1}},
      {{-1, 0.4}, {-0.6, 1}, {0.6, 1}, {1, 0.4}},
      {{-1, 0}, {-1, 1}, {1, 1}, {1, 0}}};
  return kOutlines[static_cast<int>(house)];
}

const CGunLook& GunLook(const CShipPart& part) {
  using enum EHouse;
  static const std::map<std::string, CGunLook> kGuns = {
      {"j46", {kSloped, 9.5, 7.5, 5.6, 15, 1.25, 3}},
      {"j41", {kSloped, 8.2, 6, 4.8, 13, 1.1, 2}},
      {"j36", {kSloped, 7, 5.4, 4.4, 11.5, 1, 2}},
      {"j20", {kSloped, 4.6, 3.6, 3.2, 6.8, 0.62, 2}},
      {"j15", {kSloped, 5, 3.6, 3.1, 7, 0.6, 3}},
      {"j13", {kSloped, 3.1, 2.3, 2.8, 4.6, 0.5}},
      {"j10", {kRound, 3.2, 2.4, 3, 5.2, 0.45}},
      {"j14", {kShield, 1.6, 2, 2.7, 4.6, 0.5}},
      {"j12", {kShield, 1.3, 1.6, 2.3, 3.9, 0.45}},
      {"jha", {kMount, 1.5, 1.4, 2.3, 3.4, 0.45}},
      {"u16", {kAngular, 9.4, 7, 4.6, 13.5, 1.15, 3}},
      {"u14", {kAngular, 8, 5.8, 4.2, 11, 1.05, 3}},
      {"u16d", {kAngular, 8.4, 6.2, 4.4, 12.5, 1.15, 2}},
      {"u14d", {kAngular, 7.2, 5.4, 4, 11, 1.05, 2}},
      {"u8d", {kAngular, 5, 3.8, 3.1, 7.4, 0.62, 2}},
      {"u6d", {kAngular, 4.2, 3.2, 2.8, 5.2, 0.52, 2}},
      {"j15d", {kSloped, 4, 3, 2.9, 6, 0.55, 2}},
      {"b14d", {kSquare, 7.4, 5.6, 4.4, 12, 1.1, 2}},
      {"b6d", {kSquare, 3.6, 2.9, 2.8, 5.2, 0.52, 2}},
      {"u8", {kAngular, 5.6, 4.2, 3.2, 7.6, 0.65, 3}},
      {"u6", {kAngular, 4.8, 3.6, 3, 5.4, 0.55, 3}},
      {"u5", {kRound, 2.9, 2.3, 3.3, 3.6, 0.5}},
      {"u5s", {kRound, 2.4, 1.9, 3.2, 3.7, 0.5}},
      {"u5o", {kMount, 1.5, 1.4, 2.2, 3.8, 0.45}},
      {"b16", {kSquare, 8.6, 7.4, 5, 13, 1.2, 3}},
      {"b14", {kSquare, 8.8, 6.8, 4.8, 12, 1.1, 4}},
      {"b15", {kSquare, 7.4, 5.8, 4.5, 12, 1.1, 2}},
      {"b8", {kSquare, 4.8, 4, 3.4, 6.8, 0.6, 2}},
      {"b6", {kSquare, 4, 3.2, 2.9, 5.2, 0.52, 3}},
      {"b5", {kRound, 3.1, 2.5, 3, 4.2, 0.48}},
      {"b4", {kShield, 1.4, 1.8, 2.5, 3.9, 0.45}},
      {"bha", {kMount, 1.4, 1.3, 2.1, 2.8, 0.42}},
      {"m", {kMount, 1.2, 1.1, 1.8, 3, 0.42}},
      {"c14", {kCasemate, 1.4, 1.2, 1.9, 2.8, 0.42}},
      {"c20", {kCasemate, 2, 1.8, 2.4, 4.4, 0.6}},
  };
  const auto it = kGuns.find(part.word);
  if (it == kGuns.end()) part.Fail("no gun is called \"" + part.word + "\"");
  return it->second;
}

class CShipDrawing {
 public:
  CShipDrawing(CCanvas& canvas, const CShipShape& shape, int nationality)
      : c(canvas), m_profile(ProfileOf(shape)), m_width(ShipWidth(shape)), m_scale(m_width / m_profile.length) {
    static constexpr unsigned kGreys[] = {0x727B80, 0x9AABBC, 0xA2ADB0, 0x8D9498, 0x7F98A3, 0x84908F,
                                          0x98A2AC, 0x8E969A, 0x8A9294, 0xA2A8A8, 0x93A0A8, 0x9A9A94};
    m_grey = m_paint = CColor(kGreys[std::clamp(nationality, 0, 11)]);
    m_nation = nationality, m_japanese = nationality == 0;
    cairo_matrix_t matrix;
    cairo_get_matrix(c.Cairo(), &matrix);
    m_pixel = 1 / std::hypot(matrix.xx, matrix.yx);
  }

  // Of the heaviest guns; the others don't take part in a salvo.
  std::vector<CPoint2> MainMuzzles() const {
    std::vector<CPoint2> muzzles;
    for (const auto& [at, thickness] : m_muzzles)
      if (thickness > 0.85 * m_heaviest) muzzles.push_back(at);
    return muzzles;
  }

  void Draw(bool submerged) {
    m_submerged = submerged;
    if (submerged)
      for (const CShipPart& part : m_profile.parts)
        if (part.name == "body") m_place.y = part[3] - 0.7;  // the keel a little below the waterline of others
    Parts(m_profile);
  }

  // The black waterline and the foam below it: the game looks for pure black in these rows. A submerged boat has none.
  void Waterline() {
    if (m_submerged) return;
    const int left = static_cast<int>(m_sternFoot), right = static_cast<int>(m_bowFoot);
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

 private:
  CPoint2 At(double x, double y) const {
    return {320 - m_width / 2 + (m_place.x + x) * m_scale, kWaterline - (m_place.y + y) * m_scale * kTall};
  }

  void Parts(const CShipProfile& profile) {
    static const std::map<std::string, void (CShipDrawing::*)(const CShipPart&)> kParts = {
        {"hull", &CShipDrawing::Hull},       {"body", &CShipDrawing::Body},       {"block", &CShipDrawing::Block},
        {"shape", &CShipDrawing::Free},      {"stack", &CShipDrawing::Stack},     {"gun>", &CShipDrawing::Guns},
        {"gun<", &CShipDrawing::Guns},       {"funnel", &CShipDrawing::Funnel},   {"bent", &CShipDrawing::BentFunnel},
        {"mast", &CShipDrawing::Mast},       {"tripod", &CShipDrawing::Tripod},   {"cage", &CShipDrawing::Cage},
        {"yard", &CShipDrawing::Yard},       {"rod", &CShipDrawing::Rod},         {"wire", &CShipDrawing::Wire},
        {"finder", &CShipDrawing::Finder},   {"aa", &CShipDrawing::SmallGuns},    {"boat", &CShipDrawing::Boats},
        {"plane", &CShipDrawing::Seaplanes}, {"planes", &CShipDrawing::Aircraft}, {"crane", &CShipDrawing::Crane},
        {"tubes", &CShipDrawing::Tubes},     {"ports", &CShipDrawing::Ports},     {"dark", &CShipDrawing::Dark},
        {"deck", &CShipDrawing::FlightDeck}, {"posts", &CShipDrawing::Posts},     {"gallery", &CShipDrawing::Gallery},
        {"hall", &CShipDrawing::Hall},       {"radar", &CShipDrawing::Radar},     {"derrick", &CShipDrawing::Derrick},
        {"paint", &CShipDrawing::Paint},     {"use", &CShipDrawing::Use}};
    for (const CShipPart& part : profile.parts) {
      const auto it = kParts.find(part.name);
      if (it == kParts.end()) part.Fail("nothing is called \"" + part.name + "\"");
      (this->*it->second)(part);
    }
  }
  void Use(const CShipPart& part) {
    const CShipProfile* profile = FindShipProfile(part.word);
    if (!profile) part.Fail("there is no " + part.word);
    const CPoint2 place = m_place;
    m_place = {place.x + part.Number(0, 0), place.y + part.Number(1, 0)};
    Parts(*profile);
    m_place = place;
  }
  void Paint(const CShipPart& part) {
    m_paint = m_grey * part.Number(0, 1);
    m_owned = part.word.empty();
    if (m_owned) return;
    char* end = nullptr;
    m_paint = CColor(static_cast<unsigned>(std::strtoul(part.word.c_str() + 1, &end, 16)));
    if (part.word.size() != 7 || *end != 0) part.Fail("a colour looks like x3E4851");
  }

  // What stands on a deck reaches a little below it, where the deck that is drawn later covers its foot.
  double Foot(double y) const { return std::max(y - std::max(2.0, 1.5 * m_pixel / m_scale), std::min(y, 0.4)); }

  // ---- strokes
  bool Small() const { return m_pixel > 1.6; }  // reduced pictures leave small things out
  bool Tiny() const { return m_pixel > 3.5; }   // a ship that is a finger's breadth long

  void Shape(const std::vector<CPoint2>& points, const CColor& color) {
    double top = 1e9, bottom = -1e9;
    for (const CPoint2& point : points) {
      const CPoint2 p = At(point.x, point.y);
      top = std::min(top, p.y), bottom = std::max(bottom, p.y);
      cairo_line_to(c.Cairo(), p.x, p.y);
    }
    cairo_close_path(c.Cairo());
    c.FillPath({0, top}, {0, bottom + 0.1}, {{0, color * 1.2}, {0.25, color}, {1, color * 0.72}},
               CColor(0.05, 0.08, 0.11, 0.6), 0.8);
  }
  void Box(double x0, double x1, double y0, double y1, const CColor& color, double lean = 0) {
    Shape({{x0, y0}, {x0 + lean, y1}, {x1 + lean, y1}, {x1, y0}}, color);
  }
  // A line as thick as it is in metres, but never thinner than a pixel: upright and level ones stand on whole pixels,
  // so that no part of a mast is lost at the picture's hard edge.
  void Line(double x0, double y0, double x1, double y1, double metres, const CColor& color = CColor(0x343F47)) {
    CPoint2 from = At(x0, y0), to = At(x1, y1);
    cairo_t* cairo = c.Cairo();
    cairo_user_to_device(cairo, &from.x, &from.y), cairo_user_to_device(cairo, &to.x, &to.y);
    const bool upright = std::abs(from.x - to.x) < 0.7, level = std::abs(from.y - to.y) < 0.7;
    const double width = std::max(metres * m_scale / m_pixel, upright || level ? 1.0 : metres < 0.15 ? 1.1 : 1.3);
    if (upright && width < 1.6) from.x = to.x = std::floor((from.x + to.x) / 2) + 0.5;
    if (level && width < 1.6) from.y = to.y = std::floor((from.y + to.y) / 2) + 0.5;
    cairo_save(cairo);
    cairo_identity_matrix(cairo);
    cairo_set_line_cap(cairo, CAIRO_LINE_CAP_SQUARE);
    c.Line(from, to, color, width);
    cairo_restore(cairo);
  }
  static constexpr double kPortholes = 1.5;  // from one to the next
  void Windows(double x0, double x1, double y) {
    if (Small()) return;
    for (double x = x0; x <= x1; x += kPortholes) c.Disc(At(x, y), 0.7, CColor(0x10181F, 0.8));
  }

  // ---- hulls
  // The overhang of the bow, how hollow (1) or full (-1) it is, the overhang of the stern; then the deck line.
  std::vector<CPoint2> Outline(const CShipPart& p, size_t deck) {
    const double rake = p[0], hollow = p[1], counter = p[2];
    std::vector<CPoint2> points;
    for (size_t i = deck; i + 1 < p.numbers.size(); i += 2) points.push_back({p[i], p[i + 1]});
    const CPoint2 stern = points.front(), bow = points.back();
    const auto curve = [&](CPoint2 from, CPoint2 middle, CPoint2 to) {
      for (int i = 1; i <= 8; ++i) {
        const double t = i / 8.0, u = 1 - t;
        points.push_back({u * u * from.x + 2 * u * t * middle.x + t * t * to.x,
                          u * u * from.y + 2 * u * t * middle.y + t * t * to.y});
      }
    };
    curve(bow, {bow.x - rake * (0.5 + 0.5 * hollow), bow.y * 0.45}, {bow.x - rake, 0});
    points.push_back({stern.x + counter, 0});
    curve(points.back(), {stern.x - counter * 0.1, stern.y * 0.3}, stern);
    m_bowFoot = At(bow.x - rake, 0).x, m_sternFoot = At(stern.x + counter, 0).x;
    return points;
  }
  void Hull(const CShipPart& p) {
    const std::vector<CPoint2> points = Outline(p, 3);
    Shape(points, m_paint * 0.92);
    const size_t decks = (p.numbers.size() - 3) / 2;
    const double length = p[p.numbers.size() - 2] - p[3];
    if (m_owned) Camouflage(points, decks);
    // Portholes follow the deck, except where armour lies; a light edge sets the deck off.
    for (size_t i = 0; i + 1 < decks; ++i) {
      const CPoint2 from = points[i], to = points[i + 1];
      if (to.x - from.x < 3 || Small()) continue;
      for (double x = from.x + 2; x < to.x - 1; x += kPortholes) {
        const double y = from.y + (to.y - from.y) * (x - from.x) / (to.x - from.x);
        const double share = (x - p[3]) / length;
        if (share < 0.04 || share > 0.95) continue;
        c.Disc(At(x, y - 1.7), 0.65, CColor(0x10181F, 0.75));
        if (y > 7 && (share < 0.25 || share > 0.72)) c.Disc(At(x, y - 4.2), 0.65, CColor(0x10181F, 0.6));
      }
    }
    for (size_t i = 0; i + 1 < decks; ++i)
      if (points[i + 1].x - points[i].x > 2)
        c.Line(At(points[i].x, points[i].y - 0.3), At(points[i + 1].x, points[i + 1].y - 0.3), m_paint * 1.16, 0.9);
    if (!Small()) {  // the anchor
      const CPoint2 bow = points[decks - 1];
      const CPoint2 at = At(bow.x - p[0] - length * 0.035, bow.y * 0.66);
      c.Line({at.x, at.y - 2}, {at.x, at.y + 2}, CColor(0x20282E), 1.4);
      c.Line({at.x - 1.8, at.y + 2}, {at.x + 1.8, at.y + 2}, CColor(0x20282E), 1.4);
    }
    c.Line({m_sternFoot, kWaterline - 1.2}, {m_bowFoot, kWaterline - 1.2}, CColor(0x38262A), 2.4);
  }
  // The hulls of the United States are dark blue up to the lowest part of the deck, those of Britain have a blue panel
  // amidships.
  void Camouflage(const std::vector<CPoint2>& hull, size_t decks) {
    constexpr int kAmerican = 1, kBritish = 2;
    if (m_nation != kAmerican && m_nation != kBritish) return;
    const double stern = hull[0].x, bow = hull[decks - 1].x, length = bow - stern;
    double low = 1e9, high = 0;
    for (size_t i = 0; i < decks; ++i) low = std::min(low, hull[i].y), high = std::max(high, hull[i].y);
    cairo_t* cairo = c.Cairo();
    cairo_save(cairo);
    for (const CPoint2& point : hull) {
      const CPoint2 at = At(point.x, point.y);
      cairo_line_to(cairo, at.x, at.y);
    }
    cairo_close_path(cairo);
    cairo_clip(cairo);
    const auto fill = [&](std::vector<CPoint2> points, const CColor& color) {
      for (CPoint2& point : points) point = At(point.x, point.y);
      c.Polygon(points, color);
    };
    if (m_nation == kAmerican)
      fill({{stern - 9, 0}, {stern - 9, low - 0.5}, {bow + 9, low - 0.5}, {bow + 9, 0}}, CColor(0x45587A));
    else
      fill({{stern + length * 0.2, 0},
            {stern + length * 0.17, high},
            {stern + length * 0.7, high},
            {stern + length * 0.73, 0}},
           CColor(0x5C7A92));
    cairo_restore(cairo);
  }
  // A midget has no deck on its hull, but a cutter against nets at the bow and a guard round its screws.
  void Midget(double length, double radius, const CColor& steel) {
    const auto frame = [&](double foot, double end) {
      Line(foot, radius, end, radius, 0.14), Line(foot, -radius, end, -radius, 0.14);
      for (const double x : {foot, end}) Line(x, -radius, x, radius, 0.14);
    };
    frame(length - 1, length + 0.9), frame(1.4, -1.4);
    Line(-0.5, -radius, -0.5, radius, 0.3, CColor(0xB08A4A));
    Line(1, -radius * 1.1, 1, radius * 1.1, 0.5, steel * 0.7);
  }
  // A submarine: as a hull, then its draught and the deck. Below the surface all of it shows.
  void Body(const CShipPart& p) {
    const double draught = p[3], bow = p[p.numbers.size() - 2], stern = p[4];
    const bool midget = bow - stern < 30;
    const CColor steel = m_paint * (m_submerged ? 0.72 : 0.8);
    if (!m_submerged) {
      Shape(Outline(p, 4), steel);
      for (double x = stern + (bow - stern) * 0.2; x < bow * 0.88 && !Small() && !midget; x += 2.6)
        c.Line(At(x, p[7] * 0.62), At(x + 1.4, p[7] * 0.62), CColor(0x10181F, 0.85), 1.2);
      return;
    }
    std::vector<CPoint2> points;
    for (size_t i = 4; i + 1 < p.numbers.size(); i += 2) points.push_back({p[i], p[i + 1]});
    const double length = bow - stern;
    std::vector<CPoint2> below{{stern + length * 0.992, 0}};
    for (const auto& [x, y] :
         {CPoint2{0.985, -0.15}, {0.95, -0.6}, {0.88, -0.92}, {0.78, -1}, {0.24, -1}, {0.12, -0.72}, {0.03, -0.3}})
      below.push_back({stern + length * x, draught * y});
    points.insert(points.end(), below.begin() + 1, below.end());
    Shape(points, steel);
    below.push_back({stern + length * 0.005, 0});
    for (CPoint2& point : below) point = At(point.x, point.y);
    c.Polygon(below, CColor(0x1F5C86, 0.42));  // what a surfaced boat has under water
    m_sternFoot = At(stern + length * 0.25, 0).x, m_bowFoot = At(stern + length * 0.77, 0).x;
    if (midget) return Midget(length, draught, steel);
    Line(stern + length * 0.02, -draught * 0.78, stern + length * 0.02, -draught * 0.1, 1.3, steel * 0.7);   // rudder
    Line(stern + length * 0.06, -draught * 0.62, stern + length * 0.11, -draught * 0.62, 0.7, steel * 0.6);  // planes
    Line(stern + length * 0.84, -draught * 0.35, stern + length * 0.9, -draught * 0.35, 0.8, steel * 0.6);
    for (double x = stern + length * 0.2; x < stern + length * 0.88; x += 2.6)
      c.Line(At(x, 0.4), At(x + 1.4, 0.4), CColor(0x10181F, 0.85), 1.2);
  }

  // ---- superstructure
  void Block(const CShipPart& p) {  // x from, x to, y from, y to; how far its top leans forward
    Box(p[0], p[1], p[2], p[3], m_paint, p.Number(4, 0));
    for (double y = p[2] + 1.7; y + 0.7 < p[3] && p[1] - p[0] > 4; y += 2.6)
      Windows(p[0] + 1.3 + p.Number(4, 0) / 2, p[1] - 1 + p.Number(4, 0) / 2, y);
  }
  void Free(const CShipPart& p) {  // an outline of points
    std::vector<CPoint2> points;
    for (size_t i = 0; i + 1 < p.numbers.size(); i += 2) points.push_back({p[i], p[i + 1]});
    Shape(points, m_paint);
  }
  // Platforms over each other: the height of each, y of the lowest, then from and to of each.
  void Stack(const CShipPart& p) {
    const double step = p[0];
    double y = p[1];
    for (size_t i = 2; i + 1 < p.numbers.size(); i += 2, y += step) {
      const double from = p[i], to = p[i + 1], in = std::min(0.9, (to - from) * 0.12);
      Box(from + in, to - in, y - 0.2, y + step * 0.6, m_paint * 0.74);
      Windows(from + in + 0.8, to - in - 0.4, y + step * 0.32);
      Box(from, to, y + step * 0.5, y + step, m_paint * 1.06);
    }
  }
  void Ports(const CShipPart& p) { Windows(p[0], p[1], p[2]); }
  void Dark(const CShipPart& p) {  // openings: x from, x to, y from, y to
    c.Polygon({At(p[0], p[2]), At(p[0], p[3]), At(p[1], p[3]), At(p[1], p[2])}, CColor(0x1D272F));
  }
  // Rangefinders and directors: x, y of the foot, width of the arms.
  void Finder(const CShipPart& p) {
    const double x = p[0], y = p[1], arm = p[2] / 2, size = std::max(0.9, p[2] * 0.17);
    Box(x - size, x + size, y, y + size * 1.5, m_paint * 1.05);
    Line(x - arm, y + size * 0.9, x + arm, y + size * 0.9, size * 0.5, m_paint * 0.8);
  }
  void Radar(const CShipPart& p) {  // x, y of its foot, width, height
    const double x = p[0], y = p[1], half = p[2] / 2, height = p[3];
    if (Small()) return Box(x - half, x + half, y, y + height, CColor(0x46525B));
    Line(x, y - 0.5, x, y + height, 0.4);
    for (int i = 0; i <= 2; ++i) Line(x - half, y + height * i / 2, x + half, y + height * i / 2, 0.3);
    for (int i = -1; i <= 1; ++i) Line(x + half * i, y, x + half * i, y + height, 0.3);
  }

  // ---- funnels
  void Funnel(const CShipPart& p) {  // the foot from and to, its y; the top from and to, its y
    const CPoint2 a = At(p[0], Foot(p[2])), b = At(p[3], p[5]), d = At(p[4], p[5]), e = At(p[1], Foot(p[2]));
    const auto fill = [&](const CPoint2& a, const CPoint2& b, const CPoint2& d, const CPoint2& e, const CColor& color) {
      for (const CPoint2& point : {a, b, d, e}) cairo_line_to(c.Cairo(), point.x, point.y);
      cairo_close_path(c.Cairo());
      c.FillPath({std::min(b.x, d.x), b.y}, {std::max(b.x, d.x), b.y},
                 {{0, color * 0.7}, {0.55, color * 1.08}, {0.75, color * 1.16}, {1, color * 0.82}},
                 CColor(0.05, 0.08, 0.11, 0.6), 0.8);
    };
    fill(a, b, d, e, m_paint * 0.98);
    const double share = std::min(0.2, 2.4 / std::max(1.0, p[5] - p[2]));
    const auto between = [&](const CPoint2& from, const CPoint2& to, double t) {
      return CPoint2{from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t};
    };
    fill(between(b, a, share), b, d, between(d, e, share), CColor(0x262C31));
    if (Small()) return;
    const CPoint2 left = between(b, a, share * 2.1), right = between(d, e, share * 2.1);
    c.Line(left, right, m_paint * 0.66, 0.8);
  }
  // Bent down over the side of a carrier: x of its foot, y of the upper edge, width, how far down and aft it reaches.
  void BentFunnel(const CShipPart& p) {
    const double x = p[0], y = p[1], half = p[2] / 2, down = p[3], aft = p.Number(4, p[3] * 0.8);
    Shape({{x - half, y},
           {x - half - aft * 0.35, y - down * 0.22},
           {x - half - aft, y - down * 0.82},
           {x + half - aft * 0.8, y - down},
           {x + half * 1.1, y - down * 0.5},
           {x + half * 1.1, y}},
          m_paint * 1.1);
    Shape({{x - half - aft * 1.08, y - down * 0.74},
           {x - half - aft * 1.08, y - down * 0.94},
           {x + half - aft * 0.8, y - down * 1.14},
           {x + half - aft * 0.66, y - down * 0.92}},
          CColor(0x262C31));
  }

  // ---- masts
  void Rod(const CShipPart& p) { Line(p[0], p[1], p[2], p[3], p.Number(4, 0.5)); }
  void Wire(const CShipPart& p) {
    if (!Small()) Line(p[0], p[1], p[2], p[3], 0.1, CColor(0x4A5660));
  }
  void Yards(double x, double y, double width) {
    if (!Tiny()) Line(x - width / 2, y, x + width / 2, y, 0.3);
  }
  void Yard(const CShipPart& p) { Yards(p[0], p[1], p[2]); }
  void Mast(const CShipPart& p) {  // x, y from, y to; how far the top leans forward; without yards at 0
    const double x = p[0], y = p[1], top = p[2], lean = p.Number(3, 0), yard = p.Number(4, (top - y) * 0.2);
    Line(x, Foot(y), x + lean, top, 0.55);
    if (yard > 0) Yards(x + lean * 0.75, y + (top - y) * 0.75, yard);
  }
  // x, y from, y to of the legs; how far the legs stand apart (behind the mast; negative: before it); the topmast.
  void Tripod(const CShipPart& p) {
    const double x = p[0], y = p[1], top = p[2], spread = p[3], pole = p.Number(4, top + (top - y) * 0.5);
    Line(x, Foot(y), x, top, 0.95), Line(x - spread * 1.1, Foot(y), x, top, 0.8);
    Line(x, top, x, pole, 0.45);
    Box(x - 1.5, x + 1.5, top - 0.8, top + 0.9, m_paint);
    Yards(x, top + (pole - top) * 0.55, (top - y) * 0.3);
  }
  void Cage(const CShipPart& p) {  // x, y from, y to, width below
    const double x = p[0], y = p[1], top = p[2], foot = p[3] / 2, neck = foot * 0.42;
    const auto half = [&](double t) { return foot + (neck - foot) * (1.35 * t - 0.35 * t * t); };
    constexpr int kRings = 7;
    if (m_pixel > 1.3) Shape({{x - foot, y}, {x - neck, top}, {x + neck, top}, {x + foot, y}}, m_paint * 0.8);
    for (int i = 0; i < kRings; ++i) {
      const double t0 = i / double{kRings}, t1 = (i + 1) / double{kRings}, w0 = half(t0), w1 = half(t1);
      const double y0 = y + (top - y) * t0, y1 = y + (top - y) * t1;
      for (const double side : {-1.0, 1.0}) Line(x + side * w0, y0, x + side * w1, y1, 0.3);
      Line(x - w0, y0, x + w1 * 0.3, y1, 0.2), Line(x + w0, y0, x - w1 * 0.3, y1, 0.2);
      Line(x - w1, y1, x + w1, y1, 0.2);
    }
  }

  // ---- weapons
  void Guns(const CShipPart& p) {  // of one kind, each with x and the y of the deck below it
    const CGunLook& look = GunLook(p);
    for (size_t i = 0; i + 1 < p.numbers.size(); i += 2) Gun(look, p[i], p[i + 1], p.name == "gun>" ? 1 : -1);
  }
  void Gun(const CGunLook& g, double x, double y, double d) {
    const double f = g.front * d, h = g.height;
    const double lift = g.house == EHouse::kMount      ? 0.35
                        : g.house == EHouse::kCasemate ? 0
                                                       : 0.05,
                 root = y + h * (g.house == EHouse::kMount ? 0.7 : 0.5);
    if (g.house < EHouse::kShield)
      Box(x - g.back * 0.66, x + g.back * 0.66, y - h * (g.house == EHouse::kRound ? 0.5 : 1.35), y + 0.2,
          m_paint * 0.8);  // barbette
    const double length = g.barrel + g.front * 0.5;
    // One above the other, so that they can be counted.
    for (int i = Small() ? 1 : g.barrels; i-- > 0;)
      Line(x + f * 0.5, root, x + f * 0.5 + d * length * (1 - 0.012 * i), root + length * (lift + i * kBarrelStep),
           g.thickness * (g.barrels > 1 ? 0.8 : 1), m_paint * (0.58 - 0.05 * i));
    if (!Small() && g.thickness > 0.9)
      Line(x + f * 0.5, root, x + f * 0.5 + d * length * 0.36, root + length * lift * 0.36, g.thickness * 1.6,
           m_paint * 0.78);
    m_muzzles.emplace_back(At(x + f * 0.5 + d * length, root + length * lift), g.thickness);
    m_heaviest = std::max(m_heaviest, g.thickness);
    if (g.house == EHouse::kShield || g.house == EHouse::kMount)
      Box(x - 0.85, x + 0.85, Foot(y), y + h * 0.5, m_paint * 0.7);
    std::vector<CPoint2> house;
    for (const CPoint2& p : HouseOutline(g.house))
      house.push_back({x + d * p.x * (p.x < 0 ? g.back : g.front), y + p.y * h});
    Shape(house, m_paint * (g.house == EHouse::kCasemate ? 0.8 : 1.04));
  }
  void SmallGuns(const CShipPart& p) {
    for (size_t i = 0; i + 1 < p.numbers.size(); i += 2) {
      const double x = p[i], y = p[i + 1], d = i % 4 ? -1 : 1;
      Box(x - 1.3, x + 1.3, Foot(y), y + 1.1, m_paint * 0.92);
      Line(x, y + 0.9, x + d * 1.7, y + 2.7, 0.3);
    }
  }
  void Tubes(const CShipPart& p) {  // torpedo tubes: the middle and the deck below each
    for (size_t i = 0; i + 1 < p.numbers.size(); i += 2) {
      const double x = p[i], y = p[i + 1], half = 4.3;
      Box(x - 1.2, x + 1.2, Foot(y), y + 1, m_paint * 0.7);
      Line(x - half, y + 1.3, x + half, y + 1.3, 0.95, m_paint * 0.68);
      Box(x - 2.4, x + 1, y + 0.7, y + 2.6, m_paint * 1.02);
    }
  }

  // ---- what stands on deck
  void Boats(const CShipPart& p) {  // x, y, length of each
    for (size_t i = 0; i + 2 < p.numbers.size(); i += 3) {
      const double x = p[i], y = p[i + 1], length = p[i + 2];
      Shape({{x, y + 1.5}, {x + length, y + 1.7}, {x + length * 0.88, y - 0.3}, {x + length * 0.08, y - 0.3}},
            Mix(m_paint, CColor(0xC9C2AC), 0.5));
    }
  }
  void Seaplanes(const CShipPart& p) {  // on a catapult or a trolley: x and y of each
    if (Tiny()) return;
    for (size_t i = 0; i + 1 < p.numbers.size(); i += 2) {
      const double x = p[i], y = p[i + 1], length = 9.2;
      const CColor paint = m_japanese ? CColor(0x4C6A4A) : CColor(0x4A6079);
      Box(x + length * 0.2, x + length * 0.8, Foot(y), y + 0.4, m_paint * 0.62);
      Box(x - 1, x + length + 1.5, y - 0.2, y + 0.9, m_paint * 0.7);
      Line(x + length * 0.42, y + 0.8, x + length * 0.5, y + 2.8, 0.35);
      Shape({{x + 1.2, y + 1.5}, {x + 2.6, y + 0.9}, {x + length, y + 1}, {x + length + 0.8, y + 1.8}},
            CColor(0x98A2A2));
      Shape({{x - 0.2, y + 3.4},
             {x - 0.5, y + 5},
             {x + 0.9, y + 4.9},
             {x + 1.8, y + 3.7},
             {x + length * 0.45, y + 4.1},
             {x + length * 0.55, y + 4.7},
             {x + length * 0.72, y + 4.2},
             {x + length, y + 3.9},
             {x + length, y + 2.7},
             {x + length * 0.5, y + 2.5}},
            paint);
      Line(x + length * 0.5, y + 3, x + length * 0.86, y + 3.1, 0.5, paint * 0.6);
    }
  }
  void Aircraft(const CShipPart& p) {  // ranged on a flight deck: x from, x to, y
    const CColor paint = m_japanese ? CColor(0x4D6B50) : CColor(0x34506E);
    for (double x = p[0]; x < p[1]; x += 9.8) {
      const double y = p[2];
      Line(x + 5.3, y, x + 5.3, y + 1.2, 0.5);
      Shape({{x, y + 1.3}, {x + 4.6, y + 3}, {x + 7.2, y + 2.8}, {x + 7.2, y + 1.3}, {x + 1.5, y + 0.7}}, paint);
      Line(x + 0.4, y + 1, x, y + 3.1, 0.8, paint);
      if (!Small()) Line(x + 7.3, y + 0.5, x + 7.3, y + 3.5, 0.2);
    }
  }
  void Crane(const CShipPart& p) {  // x, y, height, reach
    const double x = p[0], y = p[1], height = p[2], reach = p[3];
    Line(x, Foot(y), x, y + height * 0.75, 0.7), Line(x, y + 1, x + reach, y + height, 0.5);
    if (!Small()) Line(x, y + height * 0.75, x + reach, y + height, 0.15);
  }
  void Derrick(const CShipPart& p) {  // x, y, height
    const double x = p[0], y = p[1], height = p[2];
    const CColor buff = Mix(m_paint, CColor(0xA08A55), 0.6);
    if (Tiny()) return Line(x, Foot(y), x, y + height, 0.9, buff);
    for (const double side : {-1.0, 1.0}) {
      const double end = x + side * height * 0.66, up = y + height * 0.3;
      Line(x, y + 1.2, end, up, 0.45, buff * 0.85);
      if (!Small()) Line(x, y + height * 0.92, end, up, 0.1, buff * 0.6);
    }
    Line(x, Foot(y), x, y + height, 0.9, buff);
    Yards(x, y + height * 0.93, 2.4);
  }

  // ---- carriers
  void FlightDeck(const CShipPart& p) {  // x from, x to, y of its surface; how far it drops aft and forward
    const double from = p[0], to = p[1], y = p[2], quarter = (to - from) / 4, aft = y - p.Number(3, 0),
                 fore = y - p.Number(4, 0);
    Shape({{from, aft - 1.7},
           {from + 0.3, aft - 0.9},
           {from + 3, aft},
           {from + quarter, y},
           {to - quarter, y},
           {to - 3, fore},
           {to - 0.2, fore - 0.7},
           {to, fore - 1.6},
           {to - quarter, y - 1.6},
           {from + quarter, y - 1.6}},
          m_japanese ? CColor(0x97876A) : CColor(0x5E6E7C));
  }
  void Posts(const CShipPart& p) {  // x from, x to, y from, y to, how many
    const int count = static_cast<int>(p[4]);
    for (int i = 0; i < count; ++i) {
      const double x = count > 1 ? p[0] + (p[1] - p[0]) * i / (count - 1) : p[0];
      Line(x, p[2], x, p[3], 0.7, m_paint * 0.66);
    }
  }
  void Gallery(const CShipPart& p) {  // gun platforms below the edge of the flight deck: x from, x to, y
    Shape({{p[0] + 1.2, p[2] - 1.4}, {p[0], p[2]}, {p[1], p[2]}, {p[1] - 1.2, p[2] - 1.4}}, m_paint * 1.02);
    for (double x = p[0] + 1.6; x < p[1] - 1; x += 3.6) Line(x, p[2], x + 1, p[2] + 2, 0.3);
  }
  void Hall(const CShipPart& p) {  // the side of the hangar with its openings: x from, x to, y from, y to, how many
    Box(p[0], p[1], p[2], p[3], m_paint * 0.95);
    const int count = static_cast<int>(p[4]);
    const double step = (p[1] - p[0]) / count, height = p[3] - p[2];
    for (int i = 0; i < count; ++i) {
      const double x = p[0] + step * (i + 0.18);
      c.Polygon({At(x, p[2] + height * 0.22), At(x, p[2] + height * 0.8), At(x + step * 0.64, p[2] + height * 0.8),
                 At(x + step * 0.64, p[2] + height * 0.22)},
                CColor(0x27323A));
    }
  }

  CCanvas& c;
  const CShipProfile& m_profile;
  const double m_width, m_scale;  // pixels, and pixels a metre
  CPoint2 m_place;                // of the parts that belong together
  CColor m_grey, m_paint;
  int m_nation;
  bool m_japanese, m_submerged = false;
  bool m_owned = true;  // painted as its navy paints
  double m_pixel = 1;   // the size of a pixel of the picture
  std::vector<std::pair<CPoint2, double>> m_muzzles;
  double m_heaviest = 0;
  double m_bowFoot = 0, m_sternFoot = 0;
};

void DrawAtSea(CCanvas& canvas, const CShipShape& shape, int nationality, bool submerged) {
  CShipDrawing drawing(canvas, shape, nationality);
  drawing.Draw(submerged);
  drawing.Waterline();
}

// The water at a small ship, by whole pixels from the row below its hull on: foam in patches, and under way a wave at
// the bow and a wake.
void Foam(CCanvas& canvas, int stern, int bow, int row, bool underWay) {
  const CColor white(0xF4FAFC), grey(0xA9C4D2);
  const auto spot = [&](int x, int up, const CColor& color) {
    const int y = row - up;
    if (x >= 0 && y >= 0 && x < canvas.Width() && y < canvas.Height()) canvas.SetPixel(x, y, color);
  };
  const auto touches = [&](int x) {  // the hull, whose ends stand back from its length
    return x > 0 && x + 1 < canvas.Width() &&
           (canvas.Pixel(x - 1, row - 1).a > 0.5 || canvas.Pixel(x, row - 1).a > 0.5 ||
            canvas.Pixel(x + 1, row - 1).a > 0.5);
  };
  while (stern < bow && !touches(stern)) ++stern;
  while (stern < bow && !touches(bow)) --bow;
  for (int x = stern + 1; x < bow; ++x)
    if (const double foam = Noise(x / 3.1, row, 2, 31); foam > 0.42) spot(x, 0, foam > 0.6 ? white : grey);
  if (!underWay) return;
  for (int x = -5; x < 3; ++x) spot(bow + x, 0, white);
  for (int x = -1; x < 3; ++x) spot(bow + x, 1, white);
  spot(bow + 1, 2, white);
  for (int x = 0; x < 8; ++x) spot(stern - x, 0, x < 5 ? white : grey);
  for (int x = 0; x < 3; ++x) spot(stern - x, 1, white);
}

// Drawn anew at its smaller size: reduced pixels would tear the masts.
void DrawReduced(CCanvas& canvas, const CShipShape& shape, int nationality) {
  const double scale = std::min(0.46, (canvas.Width() - 4) / ShipWidth(shape));
  const double water = canvas.Height() - 2.0;
  canvas.Placed({canvas.Width() / 2.0 - 320 * scale, water - kWaterline * scale}, scale, scale,
                [&] { DrawHullAndDecks(canvas, shape, nationality); });
  const double half = ShipWidth(shape) * scale / 2;
  const int middle = canvas.Width() / 2, reach = static_cast<int>(half);
  Foam(canvas, middle - reach, middle + reach, static_cast<int>(water), false);
}

}  // namespace

// Small ships are drawn somewhat larger than large ones.
double ShipWidth(const CShipShape& shape) { return std::min(90 + 1.92 * LengthOf(shape), 620.0); }

std::vector<CPoint2> DrawHullAndDecks(CCanvas& canvas, const CShipShape& shape, int nationality) {
  CShipDrawing drawing(canvas, shape, nationality);
  drawing.Draw(false);
  return drawing.MainMuzzles();
}

void DrawSubmergedBoat(CCanvas& canvas, const CShipShape& shape, int nationality) {
  CShipDrawing(canvas, shape, nationality).Draw(true);
}

bool IsSubmarine(const CShipShape& shape) { return ProfileOf(shape).submarine; }

void AddShipPictures(int number, const CShipShape& shape, int nationality) {
  const bool submarine = IsSubmarine(shape);
  AddPicture(Format("cls%d.bmp", number), 640, 158,
             [=](CCanvas& canvas) { DrawAtSea(canvas, shape, nationality, submarine); });
  if (submarine)
    AddPicture(Format("cls%dA.bmp", number), 640, 158,
               [=](CCanvas& canvas) { DrawAtSea(canvas, shape, nationality, false); });
  for (const auto& [name, size] :
       {std::pair{"clssym%d.bmp", CSize{240, 59}}, std::pair{"shipmodel%d.BMP", CSize{200, 60}}})
    AddPicture(Format(name, number), size.cx, size.cy,
               [=](CCanvas& canvas) { DrawReduced(canvas, shape, nationality); });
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

// Sets a light ship off from seas that are as light.
static void DarkEdge(CCanvas& cell) {
  CCanvas ship(cell.Width(), cell.Height());
  ship.Copy(cell, cell.Bounds(), {});
  const auto covered = [&](int x, int y) {
    return x >= 0 && y >= 0 && x < ship.Width() && y < ship.Height() && ship.Pixel(x, y).a > 0.5;
  };
  for (int y = 0; y < ship.Height(); ++y)
    for (int x = 0; x < ship.Width(); ++x)
      if (!covered(x, y) && (covered(x - 1, y) || covered(x + 1, y) || covered(x, y - 1) || covered(x, y + 1)))
        cell.SetPixel(x, y, CColor(0x0C1A26));
}

void AddMiniShipPictures(std::vector<CShipOfNation> ships) {
  constexpr CSize kCell{74, 20};
  const auto draw = [](CCanvas& cell, const CShipOfNation& ship, int damage) {
    const double width = ShipWidth(ship.shape), scale = (22 + 0.083 * width) / width;
    const double list = damage == 3 ? 0.045 : 0;  // a heavily damaged ship leans
    cairo_save(cell.Cairo());
    cairo_translate(cell.Cairo(), 37, 18.5);
    cairo_rotate(cell.Cairo(), list);
    cairo_scale(cell.Cairo(), scale, scale * 1.05);
    cairo_translate(cell.Cairo(), -320, -kWaterline);
    DrawHullAndDecks(cell, ship.shape, ship.nationality);
    cairo_restore(cell.Cairo());
    // Brighter than the sea, also under clouds.
    cairo_set_operator(cell.Cairo(), CAIRO_OPERATOR_ATOP);
    cell.Fill(cell.Bounds(), CColor(1, 1, 0.97, 0.4));
    cairo_set_operator(cell.Cairo(), CAIRO_OPERATOR_OVER);
    DarkEdge(cell);
    const double half = width * scale / 2;
    Foam(cell, static_cast<int>(37 - half), static_cast<int>(37 + half * 0.95), 19, true);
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
