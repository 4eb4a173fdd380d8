#include "painter/aircraft_shape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/aircraft_drawing.h"
#include "painter/data_files.h"
#include "platform/text.h"

namespace {

constexpr CColor kOutline(0.06, 0.09, 0.08, 0.8);

struct CLivery {
  CColor top, patch, below;
};

const CLivery& LiveryOf(int nationality) {
  static const CLivery kLiveries[] = {
      {CColor(0x40603F), CColor(0x38553A), CColor(0xB4BBB2)},  // Japanese navy
      {CColor(0x707A55), CColor(0x59663F), CColor(0xC3C7BC)},  // Japanese army
      {CColor(0x3A5876), CColor(0x324E6A), CColor(0xBFC9D0)},  // United States
      {CColor(0x55623F), CColor(0x75603F), CColor(0xA9BCC4)},  // Britain
      {CColor(0x566E43), CColor(0x47603A), CColor(0x9CBACB)},  // Soviet Union
      {CColor(0x5E6A4C), CColor(0x7A6A48), CColor(0xA8B4B8)},  // Netherlands
      {CColor(0x667048), CColor(0x5A6440), CColor(0xB2BAB8)},  // China
      {CColor(0x7D8470), CColor(0x70785F), CColor(0xC0C6C0)},  // Thailand
      {CColor(0x58653F), CColor(0x725E3E), CColor(0xA4BAC8)},  // Australia
      {CColor(0x6E7562), CColor(0x7B6648), CColor(0xAEC0CA)},  // France
      {CColor(0x6D7673), CColor(0x555E5C), CColor(0xA9BAC4)},  // Germany
      {CColor(0x8C805A), CColor(0x5F6B42), CColor(0xB4BCBC)},  // Italy
      {CColor(0x66693F), CColor(0x585C38), CColor(0xABB1AE)},  // United States, army
  };
  return kLiveries[std::clamp(nationality, 0, 12)];
}

class CAircraftDrawing {
 public:
  CAircraftDrawing(CCanvas& canvas, const CAircraftShape& shape, int nationality)
      : c(canvas),
        s(shape),
        m_nation(nationality),
        m_paint(LiveryOf(nationality == 2 && shape.overLand ? 12 : nationality)) {
    const bool missile = s.cockpit == ECockpit::kNone;
    m_size =
        std::clamp(missile ? 120 + 16 * s.length : 170 + 13 * s.length, 150.0, s.gear == EGear::kHull ? 440.0 : 560.0);
    const bool large = s.engines > 1 || s.cockpit == ECockpit::kFlightDeck;
    m_thick = (missile ? 0.062 : s.gear == EGear::kHull ? 0.07 : large ? 0.062 : 0.073) * s.girth;
    m_span = missile ? 0.07 : std::min(0.2, 62 / m_size);
    // The body lies higher when something hangs below it.
    m_middle = s.gear == EGear::kFloat || s.gear == EGear::kTwoFloats ? 62
               : s.gear == EGear::kHull                               ? (s.wing == EWing::kParasol ? 104 : 90)
               : s.wing == EWing::kLow                                ? 70
                                                                      : 74;
  }

  void Draw() {
    const double wingX = s.engine == EEngine::kJet ? 0.4
                         : s.engines > 1           ? 0.3
                                                   : 0.26,
                 chord = s.engines > 1 ? 0.19 : 0.23;
    const bool biplane = s.wing == EWing::kBiplane;
    const bool engineAloft = s.gear == EGear::kHull && s.engines == 1;  // away from the spray
    const double wingY = biplane && engineAloft             ? -m_thick * 0.6
                         : s.wing == EWing::kLow || biplane ? m_thick * 0.6
                         : s.wing == EWing::kMiddle         ? 0
                         : s.wing == EWing::kHigh           ? -m_thick * 0.85
                                                            : -m_thick * 1.7;
    const int outer = s.engines > 1 ? (s.engines + 1) / 2 : 0;

    Wing(wingX, wingY, chord, -0.45, m_paint.top * 0.72);
    for (int i = outer - 1; i >= 0; --i) Nacelle(wingX, wingY, chord, -0.2 - 0.16 * i, 0.75);
    const bool booms = s.tail == ETail::kBooms;
    if (booms)
      Boom(wingX, wingY - m_span * 0.2);
    else
      Tailplane(-0.5);
    if (s.wing == EWing::kParasol || (s.gear == EGear::kHull && s.wing == EWing::kHigh)) Pylon(wingX, wingY, chord);
    const double upperY = wingY - m_thick * 2.5;
    if (biplane) Wing(wingX - 0.05, upperY, chord * 0.85, -0.16, m_paint.top * 0.8);
    if (!booms) Fin(s.tail == ETail::kTwin ? 0.85 : 1, s.tail == ETail::kTwin ? -m_thick * 0.5 : 0);
    if (s.gear == EGear::kFloat || s.gear == EGear::kTwoFloats) Float(wingX, 1);
    Body();
    Cockpit();
    Turrets();
    if (s.cockpit != ECockpit::kNone && !booms)
      DrawRoundel(c, At(s.engine == EEngine::kJet ? 0.74 : 0.66, 0), m_size * m_thick * 0.42, m_nation);
    if (s.engines == 1 && !engineAloft) FrontEngine();
    if (!booms) Tailplane(1);
    if (s.tail == ETail::kTwin) Fin(0.9, m_span * 0.36 + m_thick * 0.4);
    Wing(wingX, wingY, chord, 1, m_paint.top * 1.04);
    if (engineAloft) Nacelle(wingX, (wingY + upperY) / 2, chord, 0, 1);
    if (biplane) {
      for (double x : {0.05, 0.14}) Rod(wingX + x, wingY + m_span * 0.25, wingX + x - 0.05, upperY + m_span * 0.1, 1.6);
      Wing(wingX - 0.05, upperY, chord * 0.85, 0.16, m_paint.top * 1.1);
    }
    if (booms) Boom(wingX, wingY + m_span * 0.3);
    for (int i = outer - 1; i >= 0; --i) Nacelle(wingX, wingY, chord, 0.3 + 0.34 * i, 1);
    if (s.gear == EGear::kFixed) {
      Smooth({{wingX + 0.02, wingY + 0.02},
              {wingX + 0.015, wingY + 0.085},
              {wingX + 0.045, wingY + 0.105},
              {wingX + 0.09, wingY + 0.09},
              {wingX + 0.085, wingY + 0.02}},
             m_paint.top * 0.9, m_paint.below * 0.8);
      c.Disc(At(wingX + 0.045, wingY + 0.104), m_size * 0.016, CColor(0x1C1F20));
    }
    if (s.gear == EGear::kHull) {  // float below the near wing
      Rod(wingX + 0.1, wingY + m_span * 0.8, wingX + 0.1, wingY + m_span * 0.8 + 0.05, 2);
      Smooth({{wingX + 0.05, wingY + m_span * 0.8 + 0.055},
              {wingX + 0.1, wingY + m_span * 0.8 + 0.035},
              {wingX + 0.17, wingY + m_span * 0.8 + 0.055},
              {wingX + 0.1, wingY + m_span * 0.8 + 0.08}},
             m_paint.top, m_paint.below);
    }
    if (s.gear == EGear::kTwoFloats) Float(wingX + 0.02, 1.35);
  }

 private:
  // Shares of the length: x from the nose on, y downwards from the body's middle line.
  CPoint2 At(double x, double y) const { return {320 - m_size / 2 + x * m_size, m_middle + y * m_size}; }

  // A closed line through the points without corners, painted dark above and pale below.
  void Smooth(std::vector<CPoint2> points, const CColor& top, const CColor& below, double tension = 1) {
    for (CPoint2& p : points) p = At(p.x, p.y);
    double high = 1e9, low = -1e9;
    for (const CPoint2& p : points) high = std::min(high, p.y), low = std::max(low, p.y);
    cairo_t* cairo = c.Cairo();
    const size_t n = points.size();
    cairo_move_to(cairo, points[0].x, points[0].y);
    for (size_t i = 0; i < n; ++i) {
      const CPoint2 &a = points[(i + n - 1) % n], &b = points[i], &d = points[(i + 1) % n], &e = points[(i + 2) % n];
      const double k = tension / 6;
      cairo_curve_to(cairo, b.x + (d.x - a.x) * k, b.y + (d.y - a.y) * k, d.x - (e.x - b.x) * k, d.y - (e.y - b.y) * k,
                     d.x, d.y);
    }
    cairo_close_path(cairo);
    c.FillPath({0, high}, {0, low + 0.1},
               {{0, top * 1.35}, {0.3, top}, {0.6, top * 0.85}, {0.72, below}, {1, below * 0.72}}, kOutline, 1);
  }
  void Rod(double x0, double y0, double x1, double y1, double width, const CColor& color = CColor(0x2B322C)) {
    c.Line(At(x0, y0), At(x1, y1), color, width);
  }

  // `side` 1 is the wing towards the viewer, which reaches down in the picture; negative ones lie behind the body.
  void Wing(double x, double y, double chord, double side, const CColor& color) {
    const double tip = y + m_span * side, sweep = s.engine == EEngine::kJet ? 0.09 : 0.035;
    const CPoint2 a = At(x, y), b = At(x + chord, y + 0.004), d = At(x + chord * 0.82 + sweep * std::abs(side), tip),
                  e = At(x + chord * 0.3 + sweep * std::abs(side), tip - 0.004 * side);
    cairo_t* cairo = c.Cairo();
    cairo_move_to(cairo, a.x, a.y);
    cairo_line_to(cairo, b.x, b.y);
    cairo_curve_to(cairo, b.x, (b.y + d.y) / 2, d.x + 4, d.y - side, d.x, d.y);
    const double round = s.character & 2 ? 0 : 3 * side;
    cairo_curve_to(cairo, d.x - 6, d.y + round, e.x + 2, e.y + round, e.x, e.y);
    cairo_close_path(cairo);
    c.FillPath({a.x, 0}, {b.x, 0}, {{0, color * 1.3}, {0.35, color}, {1, color * 0.8}}, kOutline, 1);
    if (side < 1 || s.cockpit == ECockpit::kNone) return;
    c.Line({b.x - 0.18 * (b.x - a.x), b.y + 2}, {d.x - 0.3 * (d.x - e.x), d.y - 2}, CColor(0x18201A, 0.5), 0.8);
    const CPoint2 mark{(a.x + b.x) / 2 + (e.x - a.x) * 0.45, a.y + (e.y - a.y) * 0.62};
    c.Placed(mark, 1, 0.5, [&] { DrawRoundel(c, {0, 0}, m_size * chord * 0.2, m_nation); });
  }

  void Propeller(double x, double y, double radius) {
    if (s.engine != EEngine::kRadial && s.engine != EEngine::kInline) return;
    const CPoint2 hub = At(x, y);
    const double r = radius * m_size;
    c.Polygon(
        {{hub.x - 0.3, hub.y}, {hub.x - 2.2, hub.y - r * 0.6}, {hub.x, hub.y - r}, {hub.x + 1.8, hub.y - r * 0.5}},
        CColor(0x33302C));
    c.Polygon(
        {{hub.x - 0.3, hub.y}, {hub.x - 1.8, hub.y + r * 0.5}, {hub.x, hub.y + r}, {hub.x + 2.2, hub.y + r * 0.6}},
        CColor(0x33302C));
    c.Disc({hub.x, hub.y - r + 2}, 1.4, CColor(0xE2B93F)), c.Disc({hub.x, hub.y + r - 2}, 1.4, CColor(0xE2B93F));
  }
  void Nacelle(double x, double y, double chord, double side, double light) {
    const double cy = y + m_span * side, thick = m_thick * (s.engine == EEngine::kInline ? 0.42 : 0.5),
                 front = s.pusher ? x + 0.02 : x - 0.06;
    const double back = s.pusher ? x + chord + 0.05 : x + chord * 0.78, shift = 0.03 * std::abs(side);
    const CColor cowl = (s.engine == EEngine::kRadial && m_nation < 2 ? CColor(0x2C3236) : m_paint.top * 0.88) * light;
    if (s.engine == EEngine::kJet) {
      Smooth({{front + shift, cy},
              {front + shift + 0.01, cy - thick * 0.8},
              {back, cy - thick * 0.5},
              {back + 0.05, cy},
              {back, cy + thick * 0.6},
              {front + shift + 0.01, cy + thick * 0.9}},
             m_paint.top * light, m_paint.below * light);
      c.Ellipse(At(front + shift + 0.004, cy), 2.5, thick * m_size * 0.6, CColor(0x15181A));
      return;
    }
    Smooth({{front + shift, cy},
            {front + shift + 0.008, cy - thick},
            {x + 0.05, cy - thick * 0.9},
            {back, cy - thick * 0.2},
            {x + 0.06, cy + thick * 0.95},
            {front + shift + 0.01, cy + thick}},
           m_paint.top * light, m_paint.below * light);
    Smooth({{front + shift, cy},
            {front + shift + 0.006, cy - thick},
            {front + shift + 0.045, cy - thick * 0.98},
            {front + shift + 0.045, cy + thick * 0.98},
            {front + shift + 0.006, cy + thick}},
           cowl, cowl * 0.8, 0.6);
    c.Disc(At(front + shift - 0.003, cy), m_size * thick * 0.3, CColor(0x8D8A80) * light);
    Propeller(s.pusher ? back + 0.008 : front + shift - 0.008, cy, std::min(0.075, m_thick * 1.15));
  }
  void FrontEngine() {
    const double t = m_thick;
    if (s.engine == EEngine::kRadial) {
      const CColor cowl = m_nation == 0 ? CColor(0x262D31) : m_paint.top * 0.82;
      Smooth({{0.012, 0}, {0.018, -t * 0.86}, {0.12, -t * 0.98}, {0.125, t * 0.96}, {0.018, t * 0.84}}, cowl,
             cowl * 0.85, 0.55);
      c.Ellipse(At(0.013, 0), 3.4, t * m_size * 0.7, CColor(0x121517));
      for (double y : {-0.5, 0.0, 0.5}) Rod(0.125, t * y, 0.14, t * y, 2, CColor(0x171B1C));
    } else if (s.engine == EEngine::kInline) {
      for (int i = 0; i < 6; ++i) Rod(0.07 + i * 0.017, -t * 0.42, 0.078 + i * 0.017, -t * 0.36, 2.2, CColor(0x241C18));
      Smooth({{0.11, t * 0.75}, {0.13, t * 1.15}, {0.2, t * 1.1}, {0.22, t * 0.7}}, m_paint.top * 0.9,
             m_paint.below * 0.8);
    }
    if (s.engine == EEngine::kJet || s.engine == EEngine::kRocket || s.engine == EEngine::kNone) {
      if (s.engine == EEngine::kJet) c.Ellipse(At(0.012, 0), 3, t * m_size * 0.5, CColor(0x131618));
      if (s.engine != EEngine::kNone) {
        c.Ellipse(At(0.985, 0), 3, t * m_size * 0.34, CColor(0x2A1B12));
        if (s.engine == EEngine::kRocket)
          c.Polygon({At(0.99, -t * 0.3), At(1.13, 0), At(0.99, t * 0.3)}, CColor(0xFFB347)),
              c.Polygon({At(0.99, -t * 0.16), At(1.07, 0), At(0.99, t * 0.16)}, CColor(0xFFF3C4));
      }
      return;
    }
    const double x = s.pusher ? 0.995 : 0.0;
    Smooth({{x - 0.018, 0}, {x + 0.004, -t * 0.28}, {x + 0.016, -t * 0.3}, {x + 0.016, t * 0.3}, {x + 0.004, t * 0.28}},
           CColor(0x9A958A), CColor(0x5C584F));
    Propeller(x + 0.002, 0, std::min(0.165, m_thick * 2.0));
  }

  // The beam behind an engine, with its half of the tail.
  void Boom(double x, double y) {
    const double t = m_thick * 0.42;
    c.Polygon({At(0.88, y), At(0.97, y), At(0.97, y - m_span * 0.2), At(0.9, y - m_span * 0.2)}, m_paint.top * 0.8);
    Smooth({{x, y - t},
            {x + 0.3, y - t * 0.8},
            {0.98, y - t * 0.3},
            {0.98, y + t * 0.3},
            {x + 0.3, y + t * 0.8},
            {x, y + t}},
           m_paint.top, m_paint.below, 0.5);
    Fin(0.75, y + m_thick * 0.2);
    DrawRoundel(c, At(0.68, y), m_size * t * 0.8, m_nation);
  }
  void Body() {
    const double t = m_thick;
    if (s.tail == ETail::kBooms) {
      Smooth({{0.04, t * 0.1},
              {0.08, -t * 0.5},
              {0.2, -t * 0.95},
              {0.4, -t * 0.9},
              {0.58, t * 0.1},
              {0.4, t * 0.8},
              {0.2, t},
              {0.08, t * 0.6}},
             m_paint.top, m_paint.below);
      return;
    }
    const bool jet = s.engine == EEngine::kJet, missile = s.cockpit == ECockpit::kNone;
    if (s.gear == EGear::kHull) {
      Smooth({{0.0, -t * 0.1},
              {0.05, -t * 0.85},
              {0.2, -t},
              {0.5, -t * 0.9},
              {0.8, -t * 0.85},
              {1, -t * 1.15},
              {0.98, -t * 0.75},
              {0.75, t * 0.2},
              {0.56, t * 0.8},
              {0.545, t * 1.2},
              {0.3, t * 1.3},
              {0.08, t * 0.95}},
             m_paint.top, m_paint.below, 0.8);
      c.Line(At(0.04, t * 0.55), At(0.55, t * 0.85), CColor(0x1B241E, 0.6), 1);
    } else if (s.engines > 1 || s.cockpit == ECockpit::kFlightDeck) {
      const double nose = s.glassNose ? -t * 0.02 : -t * 0.1;
      Smooth({{0, nose},
              {0.035, -t * 0.68},
              {0.14, -t * 0.98},
              {0.45, -t},
              {0.8, -t * 0.62},
              {1, -t * 0.2},
              {0.985, t * 0.12},
              {0.8, t * 0.35},
              {0.5, t * 0.95},
              {0.14, t},
              {0.035, t * 0.7}},
             m_paint.top, m_paint.below);
      if (s.glassNose)
        Glass({{0.004, nose}, {0.034, -t * 0.6}, {0.085, -t * 0.72}, {0.085, t * 0.3}, {0.03, t * 0.45}}, 3);
    } else if (missile) {
      Smooth({{0, 0},
              {0.1, -t * 0.75},
              {0.3, -t},
              {0.75, -t * 0.95},
              {1, -t * 0.55},
              {1, t * 0.55},
              {0.75, t * 0.95},
              {0.3, t},
              {0.1, t * 0.75}},
             CColor(0xA8ADA6), CColor(0x7C827C));
    } else {
      const double nose = jet ? 0.62 : s.engine == EEngine::kInline ? 0.5 : 0.8;
      Smooth({{0.005, 0},
              {0.03, -t * nose},
              {0.16, -t * 0.95},
              {0.42, -t * 0.95},
              {0.72, -t * 0.52},
              {0.985, -t * 0.14},
              {0.99, t * 0.1},
              {0.72, t * 0.45},
              {0.42, t * 0.95},
              {0.16, t * 0.98},
              {0.03, t * nose}},
             m_paint.top, m_paint.below);
    }
    for (double x : {0.3, 0.48, 0.8})
      if (!missile) c.Line(At(x, -t * 0.55), At(x, t * 0.4), CColor(0x18201A, 0.28), 0.8);
  }
  // Panes between frames.
  void Glass(const std::vector<CPoint2>& outline, int panes) {
    Smooth(outline, CColor(0xBFE0EC), CColor(0x5F8EA6), 0.7);
    double left = 1e9, right = -1e9, top = 1e9, bottom = -1e9;
    for (const CPoint2& p : outline)
      left = std::min(left, p.x), right = std::max(right, p.x), top = std::min(top, p.y),
      bottom = std::max(bottom, p.y);
    for (int i = 1; i < panes; ++i) {
      const double x = left + (right - left) * i / panes;
      Rod(x, top + (bottom - top) * 0.1, x, bottom - 0.003, 1.1, m_paint.top * 0.7);
    }
    Rod(left + (right - left) * 0.15, (top + bottom) / 2, right - 0.004, (top + bottom) / 2, 0.8, m_paint.top * 0.7);
  }
  void Cockpit() {
    const double t = m_thick, roof = -t * (s.gear == EGear::kHull ? 0.95 : 0.9);
    const double at = (s.engine == EEngine::kJet             ? 0.24
                       : s.pusher || s.tail == ETail::kBooms ? 0.2
                                                             : 0.33) +
                      (s.character & 4 ? 0.035 : 0);
    switch (s.cockpit) {
      case ECockpit::kNone:
        break;
      case ECockpit::kBubble:
        Glass({{at - 0.01, roof + 0.008},
               {at + 0.03, roof - t * 0.62},
               {at + 0.09, roof - t * 0.55},
               {at + 0.14, roof + 0.01}},
              2);
        break;
      case ECockpit::kFraming:
        Glass(
            {{at, roof + 0.008}, {at + 0.03, roof - t * 0.55}, {at + 0.08, roof - t * 0.6}, {at + 0.17, roof + 0.016}},
            5);
        break;
      case ECockpit::kLongFraming:
        Glass({{at - 0.03, roof + 0.008},
               {at, roof - t * 0.56},
               {at + 0.09, roof - t * 0.62},
               {at + 0.22, roof - t * 0.4},
               {at + 0.27, roof + 0.026}},
              8);
        Rod(at + 0.22, roof - t * 0.35, at + 0.28, roof - t * 0.75, 1.4);
        break;
      case ECockpit::kFlightDeck:
        Glass({{0.1, -t * 0.86}, {0.125, -t * 1.28}, {0.18, -t * 1.36}, {0.23, -t * 0.95}}, 4);
        break;
    }
  }
  void Turrets() {
    for (int i = 0; i < s.turrets; ++i) {
      const double x = s.turrets == 1 ? 0.58 : 0.34 + 0.3 * i, y = -m_thick * (x > 0.6 ? 0.82 : 0.95);
      Rod(x, y - m_thick * 0.3, x + 0.055, y - m_thick * 0.75, 1.8);
      Glass({{x - 0.022, y + 0.006},
             {x - 0.012, y - m_thick * 0.5},
             {x + 0.016, y - m_thick * 0.5},
             {x + 0.026, y + 0.008}},
            2);
    }
    if (s.turrets > 0) {
      const double y = s.gear == EGear::kHull ? -m_thick * 0.95 : 0;
      Rod(0.985, y - m_thick * 0.1, 1.025, y - m_thick * 0.2, 1.8);
      Glass({{0.965, y - m_thick * 0.25}, {0.985, y - m_thick * 0.3}, {1, y}, {0.97, y + m_thick * 0.15}}, 1);
    }
  }
  void Fin(double size, double down) {
    if (s.tail == ETail::kNone) return;
    const double up = s.gear == EGear::kHull ? m_thick * 0.8 : 0,
                 height = (s.engines > 1 ? 0.115 : 0.105) * size * (s.character & 8 ? 1.14 : 0.97);
    const double root = -m_thick * 0.2 - up + down;
    Smooth({{0.82, root - 0.005},
            {0.89, root - height * 0.85},
            {0.93, root - height},
            {0.985, root - height * 0.75},
            {1.0, root - height * 0.2},
            {0.985, root + 0.012}},
           m_paint.top, m_paint.top * 0.9, s.character & 1 ? 0.15 : 0.95);
    c.Line(At(0.945, root - height * 0.92), At(0.95, root), CColor(0x18201A, 0.6), 1);
  }
  void Tailplane(double side) {
    if (s.cockpit == ECockpit::kNone) {
      c.Polygon({At(0.86, 0), At(0.97, 0), At(0.99, 0.07 * side), At(0.93, 0.07 * side)},
                m_paint.below * (side > 0 ? 0.8 : 0.6));
      return;
    }
    const double y = s.gear == EGear::kHull ? -m_thick * 1.2 : -m_thick * 0.1, reach = m_span * 0.36 * side;
    c.Polygon({At(0.87, y), At(0.97, y), At(0.975, y + reach), At(0.92, y + reach)},
              m_paint.top * (side > 0 ? 1.1 : 0.7));
    c.Lines({At(0.87, y), At(0.92, y + reach), At(0.975, y + reach), At(0.97, y)}, CColor(0x10160F, 0.7), 1);
  }
  void Pylon(double x, double y, double chord) {
    Smooth({{x + 0.03, -m_thick * 0.7}, {x + 0.04, y}, {x + chord * 0.8, y}, {x + chord * 0.85, -m_thick * 0.7}},
           m_paint.top * 0.95, m_paint.top * 0.8, 0.4);
  }
  void Float(double x, double down) {
    const double y = m_thick * (1.6 + down * 0.9);
    for (double dx : {0.02, 0.16}) Rod(x + dx, m_thick * 0.7, x + dx - 0.01, y, 2.6, m_paint.top * 0.7);
    Smooth({{x - 0.22, y - 0.012},
            {x - 0.12, y - 0.022},
            {x + 0.2, y - 0.014},
            {x + 0.42, y + 0.002},
            {x + 0.12, y + 0.028},
            {x - 0.14, y + 0.026}},
           m_paint.below * 0.95, m_paint.below * 0.75);
  }

  CCanvas& c;
  const CAircraftShape s;
  const int m_nation;
  const CLivery m_paint;
  double m_size, m_thick, m_span, m_middle;
};

void Star(CCanvas& canvas, CPoint2 center, double radius, const CColor& color) {
  std::vector<CPoint2> points;
  for (int i = 0; i < 10; ++i) {
    const double a = i * std::numbers::pi / 5, r = i % 2 ? radius * 0.39 : radius;
    points.push_back({center.x + r * std::sin(a), center.y - r * std::cos(a)});
  }
  canvas.Polygon(points, color);
}

}  // namespace

void DrawRoundel(CCanvas& canvas, CPoint2 at, double r, int nationality) {
  const CColor white(0xF4F3EC), red(0xC23A32), blue(0x27406E);
  const auto rings = [&](const CColor& outer, const CColor& middle, const CColor& inner) {
    canvas.Disc(at, r, outer), canvas.Disc(at, r * 0.68, middle), canvas.Disc(at, r * 0.36, inner);
  };
  switch (nationality) {
    case 0:
    case 1:
      canvas.Disc(at, r * 1.1, white), canvas.Disc(at, r * 0.95, CColor(0xC8281F));
      break;
    case 2:
      canvas.Disc(at, r, blue), Star(canvas, at, r, white);
      break;
    case 4:
      Star(canvas, at, r * 1.2, white), Star(canvas, at, r, red);
      break;
    case 5:
      canvas.Polygon({{at.x - r, at.y + r * 0.8}, {at.x, at.y - r}, {at.x + r, at.y + r * 0.8}}, CColor(0xE9822A));
      break;
    case 6:
      rings(blue, white, white);
      break;
    case 7:
      rings(red, white, blue);
      break;
    case 9:
      rings(red, white, blue);
      break;
    case 10:
      for (const auto& [arm, color] : {std::pair{0.42, white}, std::pair{0.24, CColor(0x161616)}}) {
        canvas.Polygon({{at.x - r, at.y - r * arm},
                        {at.x + r, at.y - r * arm},
                        {at.x + r, at.y + r * arm},
                        {at.x - r, at.y + r * arm}},
                       color);
        canvas.Polygon({{at.x - r * arm, at.y - r},
                        {at.x + r * arm, at.y - r},
                        {at.x + r * arm, at.y + r},
                        {at.x - r * arm, at.y + r}},
                       color);
      }
      break;
    case 11:
      rings(CColor(0x2F7A47), white, red);
      break;
    default:
      rings(blue, white, red);
  }
}

void DrawAircraft(CCanvas& canvas, const CAircraftShape& shape, int nationality) {
  CAircraftDrawing(canvas, shape, nationality).Draw();
}

void AddAircraftPictures(int number, const CAircraftShape& shape, int nationality) {
  AddPicture(Format("air%d.bmp", number), 640, 158, [=](CCanvas& canvas) { DrawAircraft(canvas, shape, nationality); });
  AddPicture(Format("airsym%d.bmp", number), 203, 50, [=](CCanvas& canvas) {
    CCanvas large(640, 158);
    DrawAircraft(large, shape, nationality);
    canvas.Fit(large, 0.46);
  });
}
