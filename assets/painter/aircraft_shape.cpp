/*
 * Builds an aircraft from its measurements as a solid in metres and draws it to fit a picture. x
 * runs from the nose to the tail, y sideways and z upwards. The constructor of CAircraftModel adds
 * part after part to one CSolid, together with functions that give the finish at a point of the
 * surface. DrawInto builds the model twice: first to measure it, then with the real pixel size, so
 * that thin parts stay visible. Scaled resizes a shape beforehand, and AddAircraftPictures
 * registers the same drawing in two sizes.
 */
#include "painter/aircraft_shape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "painter/aircraft_drawing.h"
#include "painter/aircraft_paint.h"
#include "painter/data_files.h"
#include "painter/solid.h"
#include "platform/text.h"

namespace {

// From the front, the side and above; a large aircraft towers, and one looks less down on it.
CView ViewOf(const CAircraftShape& shape) {
  // The angle falls with the span: 12 m would give 16.2 and is held at 16, 20 m gives 14.7, and 38
  // m would give 11.3 and is held at 11.5.
  const double rise = std::clamp(18.5 - shape.wing.span * 0.19, 11.5, 16.0);
  return {27, rise, rise * 0.3};
}

// ---- outlines

// Through the sections without swinging over them.
CBodySection SectionAt(const std::vector<CBodySection>& body, double x) {
  // Places beyond the ends get the end section, so callers needn't check x. This also guarantees
  // that the search below stops. The body must have at least one section, and x must rise from one
  // to the next, since the distances are divisors.
  if (x <= body.front().x) return body.front();
  if (x >= body.back().x) return body.back();
  size_t i = 0;
  while (body[i + 1].x < x) ++i;
  const double width = body[i + 1].x - body[i].x, t = (x - body[i].x) / width;
  const auto blend = [&](double CBodySection::*value) {
    const auto slope = [&](size_t k) {  // between the sections k and k + 1
      return (body[k + 1].*value - body[k].*value) / (body[k + 1].x - body[k].x);
    };
    // The slope at a section is the harmonic mean of those on both sides, which leans to the
    // flatter one: 1 and 3 give 1.5. Where the outline turns from rising to falling it is zero, so
    // the curve has its peak at the section itself and doesn't overshoot. The two ends take the
    // slope of their one neighbour.
    const auto at = [&](size_t k) {
      if (k == 0) return slope(0);
      if (k + 1 == body.size()) return slope(k - 1);
      const double before = slope(k - 1), behind = slope(k);
      return before * behind <= 0 ? 0 : 2 * before * behind / (before + behind);
    };
    // A cubic through both sections with the slopes found above: t = 0 gives `from`, t = 1 gives
    // `to`. The slopes are per metre while t runs from 0 to 1, hence the factor `width`.
    const double from = body[i].*value, to = body[i + 1].*value, u = 1 - t;
    return from * (1 + 2 * t) * u * u + at(i) * width * t * u * u + to * (3 - 2 * t) * t * t -
           at(i + 1) * width * t * t * u;
  };
  return {x, blend(&CBodySection::top), blend(&CBodySection::bottom), blend(&CBodySection::width)};
}

// A cut through one wing half, parallel to the body: x of its front edge, its length from there
// backwards, its distance from the middle and its height.
struct CChord {
  double front, depth, out, up;
};
// `share` goes from 0 at the root to 1 at the tip; depth, sweep and distance grow or shrink evenly
// with it.
CChord ChordAt(const CWingShape& wing, double share) {
  const double out = wing.span / 2 * share;
  double depth = wing.root + (wing.tip - wing.root) * share, front = wing.x + wing.sweep * share;
  // Within the last `round` of the half the depth shrinks like a quarter of an ellipse, with 40 %
  // of the loss taken from the front edge. The lower limit leaves 2 % of the depth at the tip, so
  // paints can still divide by it. With `round` at 0 a share up to 1 doesn't get here, which
  // avoids dividing by zero.
  if (share > 1 - wing.round) {
    const double t = (share - 1 + wing.round) / wing.round, left = std::sqrt(std::max(0.0004, 1 - t * t));
    front += depth * 0.4 * (1 - left), depth *= left;
  }
  const double slope = std::tan(wing.rise * std::numbers::pi / 180);
  double up = wing.z + out * slope;
  // A bent wing first sinks by `bend` up to `bendAt` and rises with the slope from there: with a
  // bend of 0.5 at 2 m, it is 0.25 lower at 1 m, and 0.5 lower less one metre of slope at 3 m.
  if (wing.bendAt > 0)
    up = wing.z - wing.bend * std::min(1.0, out / wing.bendAt) + std::max(0.0, out - wing.bendAt) * slope;
  return {front, depth, out, up};
}

// The model keeps a reference to the shape, and many of its paints hold `this`. Shape and model
// must therefore both stay in place for as long as the solid may call the paints.
class CAircraftModel {
 public:
  // `pixel` is its size in metres: nothing is made thinner.
  CAircraftModel(const CAircraftShape& shape, int nationality, double pixel)
      : s(shape), m_nation(nationality), m_pixel(pixel), m_scheme(SchemeOf(shape, nationality)) {
    Body();
    // Nacelles bring their own propellers, so the nose gets one only without them.
    if (s.blades > 0 && s.engines.empty()) NoseEngine();
    if (!s.canopy.empty()) Canopy();
    Wing(s.wing, true);
    if (s.upperWing.span > 0) Wing(s.upperWing, true), Struts();
    Wing(s.tailplane, false);
    Wing(s.canard, false);
    Fins();
    for (const CNacelle& engine : s.engines) Nacelle(engine);
    for (const CDome& dome : s.turrets) Turret(dome);
    // As with many of the measurements, the place is also the switch: zero means that the aircraft
    // doesn't have the part.
    if (s.slantGuns > 0) {
      const CVec foot{s.slantGuns, 0, SectionAt(s.body, s.slantGuns).top};
      // The barrels start 0.1 m inside the body and climb 0.72 m over 0.75 m forwards, about 44
      // degrees.
      for (double side : {-0.14, 0.14}) Barrel(foot + CVec{0, side, -0.1}, foot + CVec{-0.75, side, 0.62});
    }
    if (s.scoop > 0) Scoop();
    if (s.stubs > 0) Stubs();
    if (s.noseGuns > 0) NoseGuns();
    if (s.pylon > 0) Pylon();
    if (s.wheels > 0) Wheels();
    if (s.floats.length > 0) Floats();
    if (s.tipFloats > 0) TipFloats();
  }
  const CSolid& Solid() const { return m_solid; }

 private:
  CColor Camouflage(const CVec& at, const CVec& normal, bool flat) const {
    // Wings and tailplanes switch to the lower colour at a higher limit than bodies: the usual
    // -0.3 becomes 0, so their whole underside is pale, while on a body the sides keep the upper
    // colour some way round. The limit -2 becomes -1.7, still out of reach.
    if (normal.z < (flat ? std::min(0.0, m_scheme.belowFrom + 0.3) : m_scheme.belowFrom)) return m_scheme.below;
    if (m_scheme.patches <= 0) return m_scheme.top;
    // Sizes above 1 are meant for an aircraft of 10 m and grow with it: 3 becomes 6 m on one of 20
    // m. Smaller ones, such as those of the mottled paint, are taken as metres.
    const double size = m_scheme.patchSize * (m_scheme.patchSize > 1 ? s.Length() / 10 : 1);
    // Height is mixed into the second coordinate so that the pattern also changes up an upright
    // surface, where y hardly does.
    const double noise = Noise(at.x / size + 7, (at.y + at.z * 1.7) / size + 40, 2, 5);
    // The factor 14 makes the edges of the patches narrow. `patches` shifts the limit: with 0.5
    // the colours meet at a noise of 0.5, with 0.4 at 0.55, which leaves less of the second
    // colour.
    return Mix(m_scheme.top, m_scheme.patch,
               std::clamp((noise - 0.5 + (m_scheme.patches - 0.5) * 0.5) * 14 + 0.5, 0.0, 1.0));
  }
  CFinish Paint(const CColor& color) const { return {color, m_scheme.gloss}; }
  CFinish Line(CFinish finish) const { return {finish.color * 0.7, finish.gloss}; }
  // Panes with frames; `along` and `across` in panes.
  CFinish Glass(double along, double across, const CVec& normal, double paneSize) const {
    // Frames are at least 0.035 m and 0.45 pixels to either side of a pane's edge. The limit of
    // 0.24 keeps more than half of a pane's width as glass, however small the picture.
    const double frame = std::clamp(std::max(0.035, m_pixel * 0.45) / paneSize, 0.0, 0.24);
    const auto isFrame = [&](double value) { return std::abs(value - std::round(value)) < frame; };
    // On bare metal only dark frames are seen.
    const bool bright = m_scheme.top.g > 0.62;
    if (isFrame(along) || isFrame(across)) return Paint(m_scheme.top * (bright ? 0.42 : 0.8));
    // Glass gets lighter the more it faces the sky: the share of the pale colour is 0.35 on an
    // upright pane and 0.9 on one that lies flat.
    return {Mix(CColor(0x3E5F73), CColor(0xB7DCEA), std::clamp(0.35 + normal.z * 0.55, 0.0, 1.0)), 0.35};
  }
  CSurfacePaint Camouflaged() const {
    return [this](const CVec& at, const CVec& normal) { return Paint(Camouflage(at, normal, false)); };
  }
  void Strut(const CVec& from, const CVec& to, double radius = 0.04) {
    // At least 0.6 pixels of radius: in a picture with 0.1 m to the pixel a strut of 0.04 m is
    // drawn with 0.06 m.
    m_solid.Rod(from, to, std::max(radius, m_pixel * 0.6), Painted(m_scheme.top * 0.8));
  }
  void Barrel(const CVec& from, const CVec& to) {
    m_solid.Rod(from, to, std::max(0.04, m_pixel * 0.6), Painted(CColor(0x24282A), 0.2));
  }

  // What is the same for the whole body is worked out once and copied into the paint. The paint
  // then asks from the topmost layer down, and the first that covers the point decides: glass,
  // cowling, mark, wheel, mouth, band, and last the camouflage with its seams. Changing the order
  // changes what hides what.
  CSurfacePaint BodyPaint() const {
    const bool open = s.engine == EEngine::kRadial && s.cowl > 0;
    const double length = s.body.back().x;
    // The mark stands between the wing and the tail.
    const double wingEnd = s.wing.x + s.wing.root, tail = s.tailplane.span > 0 ? s.tailplane.x : length;
    // With a wing that ends at 5 m and a tailplane from 8 m the mark sits at 6.5 m. With a
    // foreplane it sits a metre behind that one's root instead.
    const double markX = s.canard.span > 0 ? s.canard.x + s.canard.root + 1 : wingEnd + (tail - wingEnd) * 0.5;
    const CBodySection markAt = SectionAt(s.body, markX);
    const double markRadius = (markAt.top - markAt.bottom) * 0.36, markZ = (markAt.top + markAt.bottom) / 2;
    const bool marked = s.wing.span > s.Length() * 0.7;

    return [=, this](const CVec& at, const CVec& normal) -> CFinish {
      const CBodySection section = SectionAt(s.body, at.x);
      const double height = section.top - section.bottom;
      if (at.x < s.glassNose || (s.tailTurret > 0 && at.x > s.tailTurret)) {
        // A pane is a quarter of the glazed nose but at least 0.45 m, which also keeps the divisor
        // above zero when just the tail is glazed.
        const double pane = std::max(0.45, s.glassNose / 4);
        // The angle from the top, scaled so that five panes lie between top and keel on either
        // side.
        const double around = std::atan2(at.y, at.z - (section.top + section.bottom) / 2) / std::numbers::pi * 5;
        return Glass(at.x / pane, around, normal, pane);
      }
      if (at.x < s.cowl && open) {
        const bool black = m_nation == 0 && s.paint != EPaintwork::kSilver;
        const CColor cowl = black ? CColor(0x2B3034) : Camouflage(at, normal, false);
        // The rear edge of the cowling gets a dark line at least half a pixel wide.
        return at.x > s.cowl - std::max(0.06, m_pixel * 0.5) ? Line(Paint(cowl)) : Paint(cowl);
      }
      // The strip along the top and the keel is left out; otherwise the marks of both sides would
      // run over the back and meet there.
      if (marked && std::abs(at.y) > section.width * 0.2) {
        // Seen from outside, the nose points the opposite way on the two sides, so x changes its
        // sign to keep the mark the same way round.
        const double side = at.y > 0 ? -1 : 1;
        if (const auto mark =
                MarkColor(m_nation, s.barred, side * (at.x - markX) / markRadius, (at.z - markZ) / markRadius))
          return Paint(*mark);
      }
      // A retracted wheel is just painted on, as a dark disc with a radius of 3.3 % of the length
      // and a lighter hub up to half of that.
      if (const double wheel = std::hypot(at.x - s.sideWheel.x, at.z - s.sideWheel.y) / (0.033 * length);
          s.sideWheel.x > 0 && wheel < 1)
        return {wheel < 0.5 ? CColor(0x9CA3A6) : CColor(0x26282A), 0.05};
      if (s.sharkMouth) {
        // The mouth covers the first fifth of the body. Its middle line is 0.16 below `lip`, so it
        // climbs from -0.26 at the nose to 0.06, while the half opening shrinks from 0.3 to
        // nothing. The max keeps the root from a negative value further back.
        const double share = at.x / length, lip = -0.1 + share * 1.6;  // in heights of the body, around its middle
        const double z = (at.z - (section.top + section.bottom) / 2) / height,
                     open = 0.3 * std::sqrt(std::max(0.0, 1 - share / 0.2));
        if (share < 0.2 && std::abs(z - lip + 0.16) < open) {
          // A zigzag with 42 teeth to the length of the body, each up to 0.12 deep. It is measured
          // inwards from the edge of the mouth, so both jaws get teeth.
          const double tooth = std::abs(std::remainder(share * 42, 1)) * 0.24;
          return {open - std::abs(z - lip + 0.16) < tooth ? CColor(0xF4F2E8) : CColor(0xA8241C), 0.1};
        }
      }
      // The band of the front line.
      if (m_nation == 1 && s.engines.empty() && std::abs(at.x - markX - markRadius * 2) < length * 0.014)
        return Paint(CColor(0xEDECE4));
      const CFinish finish = Paint(Camouflage(at, normal, false));
      // Seams are left out where the body is not more than five pixels high, as they would darken
      // too much of it.
      for (double seam : {0.27, 0.62, 0.8})
        if (std::abs(at.x - seam * length) < m_pixel * 0.4 && height > 5 * m_pixel)
          return {finish.color * 0.84, finish.gloss};
      return finish;
    };
  }
  void Body() {
    const double front = s.body.front().x, length = s.body.back().x - front;
    constexpr int kRows = 72, kCorners = 36;
    std::vector<std::vector<CVec>> rows;
    for (int i = 0; i <= kRows; ++i) {
      // Closer together at the ends, where the outline bends most.
      const double t = 0.5 - 0.5 * std::cos(i * std::numbers::pi / kRows);
      rows.push_back(Ring(SectionAt(s.body, front + length * t), kCorners));
    }
    // The rows carry the shape alone; the paint looks up the section again from x, so details of
    // the colouring don't depend on how many rows there are.
    m_solid.Skin(rows, BodyPaint());
  }
  // The engine in the nose, or behind it, with its propeller.
  void NoseEngine() {
    const CBodySection front = s.body.front();
    const bool open = s.engine == EEngine::kRadial && s.cowl > 0;
    const double radius = front.width / 2, middle = (front.top + front.bottom) / 2;
    // An open radial engine shows its face, any other engine in the nose a dark flat front. With a
    // propeller at the back the nose needs no opening.
    if (open)
      EngineFace({front.x + 0.06, 0, middle}, radius * 0.97);
    else if (!s.pusher) {
      auto intake = Ring(front, 24);
      // Ring ends with its first point again, to close a skin; a flat outline goes without the
      // repeat.
      intake.pop_back();
      m_solid.Flat(intake, Painted(CColor(0x23282A)));
    }
    if (s.pusher) {
      const CBodySection end = s.body.back();
      Propeller({end.x + 0.25, 0, (end.top + end.bottom) / 2}, s.propeller / 2, std::min(end.width / 2, s.spinner), 0.6,
                true);
      // The rest is for a propeller in front, exhaust pipes included.
      return;
    }
    const double cap = open ? s.spinner : std::min(front.top - front.bottom, front.width) / 2;
    // A spinner that isn't in front of an open cowling lies level with the top of the nose. For a
    // front from -0.5 to 0.5 and 0.8 wide the cap has a radius of 0.4 and its hub sits at 0.1.
    const double hub = open ? middle : front.top - cap;
    // Propeller puts 55 % of the cap before the blades and 45 % behind them. With the hub at 0.55
    // of front.x, the cap reaches from x = 0 exactly to the first section.
    Propeller({front.x * 0.55, 0, hub}, s.propeller / 2, cap, front.x, false);
    if (s.engine == EEngine::kInline) {
      for (int i = 0; i < 6; ++i) {  // exhaust pipes
        const double x = front.x + 0.45 + i * 0.2;
        const CBodySection section = SectionAt(s.body, x);
        const double z = section.top * 0.35;
        for (double side : {-1.0, 1.0})
          m_solid.Rod({x, side * section.width * 0.42, z}, {x + 0.12, side * (section.width * 0.5 + 0.07), z},
                      std::max(0.05, m_pixel * 0.5), Painted(CColor(0x4B3A30)));
      }
    }
  }
  // A cross-section as a closed ring, starting at the top. The last point is computed from the
  // same angle as the first, so there is no gap.
  std::vector<CVec> Ring(const CBodySection& section, int corners) const {
    std::vector<CVec> ring;
    const double middle = (section.top + section.bottom) / 2, half = (section.top - section.bottom) / 2;
    for (int i = 0; i <= corners; ++i) {
      // `square` sets the form: 2 gives an ellipse, 4 the power 0.5 and thus fuller corners. It
      // must not be 0.
      const double a = i % corners * 2 * std::numbers::pi / corners, power = 2 / s.square;
      const auto bulge = [&](double v, double p) { return std::copysign(std::pow(std::abs(v), p), v); };
      const bool keel = section.x < s.hull && std::cos(a) < 0;
      double y = bulge(std::sin(a), power), z = bulge(std::cos(a), power);
      // At the sides, where y is 1 or -1, this gives z = 0 and so meets the upper half; at the
      // middle it reaches -1.
      if (keel) y = std::sin(a), z = -(1 - std::pow(std::abs(y), 1.6));  // runs out into an edge
      ring.push_back({section.x, y * section.width / 2, middle + z * half});
    }
    return ring;
  }
  void EngineFace(const CVec& at, double radius) {
    std::vector<CVec> ring;
    for (int i = 0; i < 24; ++i) {
      const double a = i * std::numbers::pi / 12;
      ring.push_back({at.x, at.y + radius * std::sin(a), at.z + radius * std::cos(a)});
    }
    m_solid.Flat(ring, [=](const CVec& p, const CVec&) -> CFinish {
      const double y = p.y - at.y, z = p.z - at.z, share = std::hypot(y, z) / radius;
      if (share < 0.42) return {CColor(0x8B8F8C), 0.2};
      // The distance in angle to the nearest of nine evenly spaced spokes, each 0.4 wide in
      // radians.
      const double spoke = std::abs(std::remainder(std::atan2(y, z), 2 * std::numbers::pi / 9));
      return {share < 0.86 && spoke < 0.2 ? CColor(0x6A655C) : CColor(0x23282A), 0.05};
    });
  }
  // `length` is that of the cap, from the blades on forwards, or backwards.
  void Propeller(const CVec& hub, double radius, double cap, double length, bool pushes) {
    const CColor steel = m_nation < 2 ? CColor(0x6B4436) : CColor(0x2E3032);
    const double back = pushes ? -1 : 1;
    // The tip points away from the blades' pull: forwards for a propeller in front, backwards for
    // one behind.
    const CVec tip{hub.x - back * length * 0.55, hub.y, hub.z}, end{hub.x + back * length * 0.45, hub.y, hub.z};
    // The square root makes a blunt cap: a quarter of the way from the tip it already has half its
    // radius.
    m_solid.Spindle(
        tip, end, 8, [=](double t) { return cap * std::sqrt(t); },
        Painted(m_nation < 2    ? CColor(0x7A5040)
                : m_nation == 2 ? CColor(0x8C9294)
                                : CColor(0x3A4044),
                0.3));
    for (int blade = 0; blade < s.blades; ++blade) {
      // The 0.12 of a step keeps blades from standing exactly upright; with three blades the first
      // leans by 14 degrees.
      const double a = (blade + 0.12) * 2 * std::numbers::pi / s.blades;
      // Across the blade goes partly along the shaft, which twists it by about 30 degrees, so that
      // it shows some width even from the side.
      const CVec out{0, std::sin(a), std::cos(a)}, across = CVec{0, std::cos(a), -std::sin(a)} * 0.85 + CVec{0.5, 0, 0};
      std::vector<std::vector<CVec>> plate;
      for (int i = 0; i <= 8; ++i) {
        // At least 1.5 pixels before the narrowing towards root and tip; the limit 0.05 leaves the
        // tip a blunt end instead of a point.
        const double t = i / 8.0, width = std::max(radius * 0.17, m_pixel * 1.5) *
                                          std::sqrt(std::max(0.05, 1 - std::pow(t, 6))) * (0.6 + 0.4 * std::sin(t * 3));
        const CVec middle = hub + out * (radius * t);
        plate.push_back({middle - across * (width / 2), middle + across * (width / 2)});
      }
      m_solid.Skin(plate, [=](const CVec& p, const CVec&) -> CFinish {
        return {Dot(p - hub, out) > radius * 0.9 ? CColor(0xE9BE3C) : steel, 0.15};
      });
    }
  }

  void Canopy() {
    // The outline needs two points or more with different x, and `panes` must not be 0, since the
    // paint divides by `pane`.
    const double from = s.canopy.front().x, to = s.canopy.back().x, pane = (to - from) / s.panes;
    std::vector<std::vector<CVec>> rows;
    for (size_t i = 0; i + 1 < s.canopy.size(); ++i) {
      const CPoint2 &a = s.canopy[i], &b = s.canopy[i + 1];
      // Six rows to a stretch, without its end point, as that is the start of the next; the last
      // stretch adds its own. Four points give 6 + 6 + 7 = 19 rows.
      for (int k = 0; k < 6 + (i + 2 == s.canopy.size() ? 1 : 0); ++k) {
        const double t = k / 6.0, x = a.x + (b.x - a.x) * t, top = a.y + (b.y - a.y) * t;
        const CBodySection section = SectionAt(s.body, x);
        // The base is sunk by 11 % of the body's height, so that the lower edges stay inside the
        // curved back.
        const double base = section.top - 0.22 * (section.top - section.bottom) * 0.5,
                     height = std::max(0.01, top - base);
        // Low places of the canopy are also narrower; the full width is reached at a height of
        // 0.76 of it. It stays within the body's width.
        const double width =
            std::min(s.canopyWidth, section.width * 0.96) * std::min(1.0, 0.62 + 0.5 * height / s.canopyWidth);
        auto& row = rows.emplace_back();
        for (int j = 0; j <= 16; ++j) {
          const double a2 = (j / 16.0 - 0.5) * std::numbers::pi;
          row.push_back({x, width / 2 * std::copysign(std::pow(std::abs(std::sin(a2)), 0.8), a2),
                         base + height * std::pow(std::cos(a2), 0.75)});
        }
      }
    }
    if (s.telescope) {  // the gunsight sticks out of the windscreen
      const CVec eye{from + (s.canopy[1].x - from) * 0.7, 0, s.canopy[0].y + (s.canopy[1].y - s.canopy[0].y) * 0.55};
      Barrel(eye, eye - CVec{s.Length() * 0.085, 0, 0});
    }
    m_solid.Skin(rows, [=, this](const CVec& at, const CVec& normal) {
      const double sill = SectionAt(s.body, at.x).top + std::max(0.02, m_pixel * 0.3);
      // Just above the back the canopy is painted as a solid sill, at least 0.3 pixels high.
      if (at.z < sill) return Paint(m_scheme.top * 0.8);
      // Frames lie at whole numbers, so the constant 0.5 means none lengthwise. Canopies with more
      // than three panes get one on either side of the middle.
      return Glass((at.x - from) / pane, s.panes > 3 ? std::abs(at.y) / (s.canopyWidth * 0.38) + 0.5 : 0.5, normal,
                   pane);
    });
  }

  // The surface between its edges: both halves lying, or one standing at `y` upwards or downwards.
  void Surface(const CWingShape& wing, double side, bool standing, double y, double thickness,
               const CSurfacePaint& paint) {
    constexpr int kRows = 40, kCorners = 12;
    std::vector<std::vector<CVec>> rows;
    for (int i = 0; i <= kRows; ++i) {
      // The sine puts the rows closer together towards the tip, where the rounding changes the
      // outline fastest.
      const CChord chord = ChordAt(wing, std::sin(i * std::numbers::pi / 2 / kRows));
      auto& row = rows.emplace_back();
      // From the rear edge over the upper side to the front edge at j = 0, and back along the
      // lower side. The power 1.6 crowds the points at the front, where the profile is most
      // curved.
      for (int j = -kCorners; j <= kCorners; ++j) {
        const double c = std::pow(std::abs(j) / static_cast<double>(kCorners), 1.6);
        // The usual four-digit NACA thickness curve. It peaks at half of `thickness` on either
        // side, about 30 % from the front: 0.14 makes a wing 14 % as thick as it is deep.
        const double half =
            chord.depth * thickness * 5 *
            (0.2969 * std::sqrt(c) - 0.126 * c - 0.3516 * c * c + 0.2843 * c * c * c - 0.1 * c * c * c * c);
        const double x = chord.front + chord.depth * c, lift = j < 0 ? half : -half;
        // ChordAt halves the span, which for a standing surface is its whole height; the 2 makes
        // up for that.
        if (standing)
          row.push_back({x, y + lift, wing.z + side * chord.out * 2});
        else
          row.push_back({x, side * chord.out, chord.up + lift});
      }
    }
    m_solid.Skin(rows, paint);
  }
  void Wing(const CWingShape& wing, bool marked) {
    if (wing.span <= 0) return;
    // With more than one pair of nacelles the mark moves further out.
    const double half = wing.span / 2, markOut = half * (s.engines.size() > 1 ? 0.74 : 0.66);
    const CChord markAt = ChordAt(wing, markOut / half);
    // Radius and middle let a disc reach from 11 % to 73 % of the depth, so it ends ahead of the
    // flap line at 76 %.
    const double radius = markAt.depth * 0.31, markX = markAt.front + markAt.depth * 0.42;
    for (double side : {-1.0, 1.0}) {
      Surface(wing, side, false, 0, marked ? 0.14 : 0.1, [=, this](const CVec& at, const CVec& normal) -> CFinish {
        const double out = std::abs(at.y);
        if (marked) {
          // As the pilot sees it from above, the mark stands upright towards the nose.
          if (const auto mark =
                  MarkColor(m_nation, s.barred, -side * (out - markOut) / radius, -(at.x - markX) / radius))
            return Paint(*mark);
        }
        const CFinish finish = Paint(Camouflage(at, normal, true));
        // The paint is given just a point, so it finds the chord again from the distance to the
        // middle. The limit catches points that lie a rounding error beyond the tip.
        const CChord chord = ChordAt(wing, std::min(1.0, out / half));
        const double depth = (at.x - chord.front) / std::max(0.01, chord.depth),
                     line = m_pixel * 0.45 / std::max(0.1, chord.depth);
        if (marked && m_nation < 2 && s.blades > 0 && depth < 0.1 && out > half * 0.14 && out < half * 0.48)
          return {CColor(0xE2A92F), 0.15};
        if (s.diveBrakes && marked && depth > 0.79 && out < half * 0.62 && out > half * 0.12) {
          // Distances to the nearest crossing of a grid of 0.2 m; what lies within 0.065 m of one
          // is painted as a hole.
          const double along = std::remainder(out, 0.2), across = std::remainder(depth * chord.depth, 0.2);
          if (std::hypot(along, across) < 0.065) return {CColor(0x5A2A22), 0};
        }
        if (std::abs(depth - 0.76) < line && out < half * 0.95) return Line(finish);
        return finish;
      });
    }
  }
  void Struts() {
    // A third of the whole span is 0.66 of the half, which is the share used for the upper chord
    // below; change both together.
    const double out = s.upperWing.span * 0.33;
    for (double side : {-1.0, 1.0}) {
      for (double share : {0.2, 0.7}) {
        const CChord low = ChordAt(s.wing, std::min(1.0, out / (s.wing.span / 2))), high = ChordAt(s.upperWing, 0.66);
        Strut({low.front + low.depth * share, side * out, low.up},
              {high.front + high.depth * share, side * out, high.up});
        Strut({high.front + high.depth * share, side * 0.35, s.upperWing.z},
              {high.front + high.depth * share + 0.1, side * 0.3, 0.3});
      }
    }
  }

  void Fins() {
    if (s.fin.span <= 0) return;
    const auto paint = [this](const CVec& at, const CVec&) -> CFinish {
      constexpr int kBritish = 3, kAustralian = 8, kFrench = 9;
      // The normal is given as pointing up, so an upright fin takes the upper colours on both
      // sides.
      const CFinish finish = Paint(Camouflage(at, {0, 0, 1}, false));
      const CChord chord = ChordAt(s.fin, std::clamp(std::abs(at.z - s.fin.z) / s.fin.span, 0.0, 1.0));
      const bool hinge = std::abs(at.x - chord.front - chord.depth * 0.6) < m_pixel * 0.5;
      if (hinge) return Line(finish);
      const double along = (at.x - chord.front) / chord.depth, up = (at.z - s.fin.z) / s.fin.span;
      if (m_nation == kFrench && along > 0.6)  // the rudder
        return Paint(along < 0.73 ? CColor(0x2F4A86) : along < 0.87 ? CColor(0xF2F0E8) : CColor(0xC3342B));
      if ((m_nation == kBritish || m_nation == kAustralian) && s.finsAt <= 0 && std::abs(up - 0.5) < 0.16) {
        // Counts stripes forwards from just ahead of the rudder, each 13 % of the root wide: 0 to
        // 1 is blue, 1 to 2 white, 2 to 3 red.
        const double stripe = (chord.front + chord.depth * 0.56 - at.x) / (0.13 * s.fin.root);
        if (stripe > 0 && stripe < 3)
          return Paint(stripe < 1 ? CColor(0x2F4A86) : stripe < 2 ? CColor(0xF2F0E8) : CColor(0xC3342B));
      }
      return finish;
    };
    if (s.finsAt <= 0) {
      Surface(s.fin, 1, true, 0, 0.09, paint);
      if (s.fillet > 0) {
        const CChord chord = ChordAt(s.fin, 0.5);
        const double top = s.fin.z + s.fin.span * 0.5;
        std::vector<std::vector<CVec>> rows;
        for (int i = 0; i <= 10; ++i) {
          // A ridge from the back of the body up to the middle of the fin. It rises with the
          // square of t, so it leaves the body smoothly, and its lower edges are sunk by 0.1 m to
          // leave no gap.
          const double t = i / 10.0, x = s.fillet + (chord.front + chord.depth * 0.3 - s.fillet) * t,
                       z = SectionAt(s.body, x).top;
          const double up = std::max(z, z + (top - z) * t * t);
          rows.push_back({{x, -0.1, z - 0.1}, {x, 0, up}, {x, 0.1, z - 0.1}});
        }
        m_solid.Skin(rows, paint);
      }
      return;
    }
    for (double side : {-1.0, 1.0}) {
      // Each of the twin fins is made of two surfaces from the same root line, 62 % of the height
      // upwards and 38 % downwards. The copy keeps the shape itself unchanged.
      CWingShape part = s.fin;
      part.span = s.fin.span * 0.62;
      Surface(part, 1, true, side * s.finsAt, 0.09, paint);
      part.span = s.fin.span - part.span;
      Surface(part, -1, true, side * s.finsAt, 0.09, paint);
    }
  }

  void Nacelle(const CNacelle& n) {
    const bool radial = s.engine == EEngine::kRadial, rocket = s.engine == EEngine::kRocket,
               jet = s.engine == EEngine::kJet;
    const bool beam = s.finsAt > 0 && std::abs(s.finsAt - n.y) < 0.01 * s.Length();  // carries the tail
    // The outline from front (t = 0) to back (t = 1) as a radius. The usual form swells up to t =
    // 0.16, stays full to 0.4 and then tapers, to 6 % behind a propeller and to 64 % for jets and
    // rockets.
    const auto radius = [&](double t) {
      if (beam && t > 0.3) return n.radius * std::max(0.3, 1 - (t - 0.3) * 1.6);
      if (s.pusher) return n.radius * (t < 0.5 ? 0.4 + 1.2 * t : t < 0.8 ? 1 : 1 - (t - 0.8) * 2.5);
      const double front = radial || jet ? 0.86 : rocket ? 0.06 : 0.55;
      if (t < 0.16) return n.radius * (front + (1 - front) * std::sin(t / 0.16 * std::numbers::pi / 2));
      return n.radius * (t < 0.4         ? 1
                         : jet || rocket ? 1 - (t - 0.4) * 0.6
                                         : std::max(0.06, 1 - std::pow((t - 0.4) / 0.6, 1.5) * 0.94));
    };
    for (double side : {-1.0, 1.0}) {
      const CVec front{n.x, side * n.y, n.z}, back{n.x + n.length, side * n.y, n.z};
      // Zero stands for no cowling line, so the whole nacelle then has the camouflage.
      const double cowl = radial && !s.pusher ? n.x + n.radius * 1.5 : 0;
      m_solid.Spindle(front, back, 30, radius, [=, this](const CVec& at, const CVec& normal) -> CFinish {
        const bool black = m_nation == 0 && radial && s.paint != EPaintwork::kSilver;
        const CColor color = at.x < cowl && black ? CColor(0x2B3034) : Camouflage(at, normal, false);
        if (std::abs(at.x - cowl) < m_pixel * 0.5) return Line(Paint(color));
        return Paint(color);
      });
      if (radial && !s.pusher) EngineFace(front + CVec{0.05, 0, 0}, radius(0) * 0.97);
      if (s.chins) {
        const CVec chin = front + CVec{0.75, 0, -n.radius * 0.8};
        m_solid.Ball(chin, {0.85, n.radius * 0.7, n.radius * 0.75}, Camouflaged());
        m_solid.Ball(chin - CVec{0.62, 0, 0.02}, {0.2, n.radius * 0.5, n.radius * 0.46}, Painted(CColor(0x1C2022)));
      }
      if (jet)
        m_solid.Rod(front + CVec{-0.01, 0, 0}, front + CVec{0.1, 0, 0}, radius(0) * 0.9, Painted(CColor(0x15181A)));
      if (s.pusher)
        Propeller(back + CVec{0.15, 0, 0}, s.propeller / 2, radius(1), 0.6, true);
      else if (!jet && !rocket)
        Propeller(front - CVec{0.25, 0, 0}, s.propeller / 2, radial ? s.spinner : radius(0), 0.6, false);
    }
  }

  void Turret(const CDome& dome) {
    for (double side : {-1.0, 1.0}) {
      // A turret on the middle line is its own mirror image and is built once.
      if (dome.y == 0 && side < 0) continue;
      const CVec at{dome.x, side * dome.y, dome.z};
      m_solid.Ball(at, {dome.radius * 1.15, dome.radius, dome.radius * 0.9},
                   [=, this](const CVec& p, const CVec& normal) {
                     return Glass((p.x - at.x) / dome.radius, (p.z - at.z) / dome.radius + 0.35, normal, dome.radius);
                   });
      if (dome.y > 0 || dome.blister) continue;
      // The guns point backwards and away from the body: upwards for a turret above, downwards for
      // one at or below zero.
      const double up = dome.z > 0 ? 0.35 : -0.35;
      for (double apart : {-0.3, 0.3})
        Barrel(at + CVec{dome.radius * 0.8, apart * dome.radius, dome.radius * up},
               at + CVec{dome.radius * 2.6, apart * dome.radius, dome.radius * up * 2.8});
    }
  }
  void Scoop() {
    const CBodySection section = SectionAt(s.body, s.scoop);
    const double size = section.width * 0.5;
    m_solid.Ball({s.scoop, 0, section.bottom}, {size * 2.6, size * 0.8, size * 0.75}, Camouflaged());
    m_solid.Ball({s.scoop - size * 1.9, 0, section.bottom - size * 0.16}, {0.12, size * 0.6, size * 0.42},
                 Painted(CColor(0x1C2022)));
  }
  void Stubs() {
    for (double side : {-1.0, 1.0})
      for (int i = 0; i < 4; ++i) {
        const CBodySection section = SectionAt(s.body, s.stubs);
        // Four pipes one below the other at 0.2, 0, -0.2 and -0.4. The root follows a circle, so
        // the lowest one sits at 0.92 of the half width, close to the skin.
        const double up = 0.2 - i * 0.2, out = std::sqrt(1 - up * up) * section.width / 2;
        const CVec at{s.stubs, side * out, (section.top + section.bottom) / 2 + up * section.top};
        m_solid.Rod(at, at + CVec{0.34, side * 0.07, -0.03}, std::max(0.05, m_pixel * 0.6), Painted(CColor(0x5A4436)));
      }
  }
  void NoseGuns() {
    const double top = SectionAt(s.body, s.noseGuns).top;
    for (double side : {-0.17, 0.17}) {
      Barrel({s.noseGuns, side, top}, {s.noseGuns - 0.75, side, top - 0.02});
      m_solid.Ball({s.noseGuns + 0.3, side, top - 0.03}, {0.5, 0.1, 0.1}, Camouflaged());
    }
  }
  void Pylon() {
    const CBodySection section = SectionAt(s.body, s.wing.x + s.wing.root / 2);
    const double from = s.wing.x + s.wing.root * 0.1, half = section.width * 0.2;
    // A side view of the pylon, pulled out to both sides of the middle. Its foot is sunk 0.3 m
    // into the body, and its top is at the height of the wing.
    m_solid.Block({{from, section.top - 0.3},
                   {from + 0.2, s.wing.z},
                   {from + s.pylon, s.wing.z},
                   {from + s.pylon + 0.2, section.top - 0.3}},
                  -half, half, Camouflaged());
    for (double side : {-1.0, 1.0}) {
      for (double share : {0.25, 0.7}) {
        const CChord chord = ChordAt(s.wing, 0.42);
        Strut({chord.front + chord.depth * share, side * section.width * 0.45, (section.top + section.bottom) / 2},
              {chord.front + chord.depth * share, side * chord.out, chord.up}, 0.07);
      }
    }
  }
  void Wheels() {
    const double out = s.wheelsApart / 2, size = s.Length() / 10.2;
    // The legs hang from the wing, at most at 0.9 of its half. On an aircraft of 10.2 m the axle
    // is 1.25 m below the wing and the wheel reaches another 0.34 m down.
    const double top = ChordAt(s.wing, std::min(0.9, out / (s.wing.span / 2))).up, down = top - 1.25 * size;
    for (double side : {-1.0, 1.0}) {
      const CVec axle{s.wheels, side * out, down}, across{0, 0.1, 0};
      m_solid.Rod({s.wheels + 0.2, side * out, top}, axle + CVec{0, 0, 0.3 * size}, 0.16 * size, 0.13 * size,
                  Painted(m_scheme.top));
      m_solid.Ball(axle + CVec{0.14, 0, 0.2} * size, CVec{0.74, 0.23, 0.42} * size,
                   Painted(m_scheme.top, m_scheme.gloss));
      m_solid.Rod(axle - across, axle + across, 0.34 * size, Painted(CColor(0x1D1F21)));
    }
  }
  void Float(double x, double length, double y, double z, double girth) {
    std::vector<std::vector<CVec>> rows;
    for (int i = 0; i <= 24; ++i) {
      // How full the float is: it grows from 0 at the bow to 1 at t = 0.4 and shrinks to 0 at the
      // stern.
      const double t = i / 24.0, full = std::pow(std::max(0.0, t < 0.4 ? std::sin(t / 0.4 * std::numbers::pi / 2)
                                                                       : 1 - std::pow((t - 0.4) / 0.6, 2.2)),
                                                 0.7);
      auto& row = rows.emplace_back();
      for (int j = 0; j <= 16; ++j) {
        const double a = j % 16 * std::numbers::pi / 8, up = std::cos(a);
        // The deck stays level at 0.7 of the girth, as (1 - full) * 0.7 + full * 0.7 shows, and
        // both ends run up to it. Below, the change from 1.1 to 0.75 at t = 0.55 makes the step of
        // the keel.
        row.push_back({x + length * t, y + girth * full * std::sin(a),
                       z + girth * ((1 - full) * 0.7 + full * (up > 0 ? up * 0.7 : up * (t < 0.55 ? 1.1 : 0.75)))});
      }
    }
    m_solid.Skin(rows, Camouflaged());
  }
  void Floats() {
    const CFloatShape& f = s.floats;
    const double girth = f.length * (f.y > 0 ? 0.055 : 0.062);
    for (double side : {-1.0, 1.0}) {
      if (f.y == 0 && side < 0) continue;
      Float(f.x, f.length, side * f.y, f.z, girth);
      for (double share : {0.3, 0.56}) {
        const double x = f.x + f.length * share;
        // Struts of paired floats end at the wing, those of a single middle one 0.1 m inside the
        // body.
        const double top = f.y > 0 ? ChordAt(s.wing, f.y / (s.wing.span / 2)).up : SectionAt(s.body, x).bottom + 0.1;
        Strut({x, side * f.y, f.z}, {x + 0.15, side * f.y * 0.9, top}, 0.1);
      }
    }
  }
  void TipFloats() {
    const CChord chord = ChordAt(s.wing, s.tipFloats / (s.wing.span / 2));
    // A wing of 38 m gets floats of 3.2 m, hanging 1.45 m down if the aircraft is longer than 15
    // m.
    const double length = std::max(1.9, s.wing.span * 0.085), down = length * (s.Length() > 15 ? 0.45 : 0.32);
    for (double side : {-1.0, 1.0}) {
      const double x = chord.front - length * 0.1;
      Float(x, length, side * s.tipFloats, chord.up - down, length * 0.09);
      for (double share : {0.3, 0.6})
        Strut({x + length * share, side * s.tipFloats, chord.up - down},
              {x + length * share, side * s.tipFloats, chord.up}, 0.05);
    }
  }

  const CAircraftShape& s;
  const int m_nation;
  const double m_pixel;
  const CAircraftScheme m_scheme;
  CSolid m_solid;
};

// As large as its picture allows; small types stay smaller than large ones.
void DrawInto(CCanvas& canvas, CSize size, const CAircraftShape& shape, int nationality) {
  const CView view = ViewOf(shape);
  // Pixels to the metre that one would like: a type of 9 m fills 348 of 640 pixels and one of 25 m
  // fills 540. Narrower pictures take the same share of their width.
  const double full = size.cx / 640.0, wish = (240 + 12.0 * shape.Length()) * full / shape.Length();
  // The size has to be known before the scale, and the scale before the pixel size, so this first
  // model uses a fine pixel of 0.01 m just for measuring.
  const CSolid::CExtent extent = CAircraftModel(shape, nationality, 0.01).Solid().Extent(view);
  const double width = extent.right - extent.left, height = extent.bottom - extent.top;
  const double scale = std::min({wish, (size.cx - 4) / width, (size.cy - 3) / height});
  // Moves the middle of the measured extent to the middle of the picture.
  const CPoint2 at{size.cx / 2.0 - (extent.left + extent.right) / 2 * scale,
                   size.cy / 2.0 - (extent.top + extent.bottom) / 2 * scale};
  // The temporary model lives until the end of this statement, so its paints are still valid while
  // it is drawn.
  CAircraftModel(shape, nationality, 1 / scale).Solid().Draw(canvas, at, scale, view);
}

}  // namespace

// Returns a copy in which the lengths are multiplied, so 9 m to 18 m doubles them. Angles, counts
// and shares such as `rise`, `blades` and `round` stay, as they don't depend on size. A zero stays
// zero, so no part appears or vanishes. Length() must not be 0.
CAircraftShape CAircraftShape::Scaled(double length) const {
  const double k = length / Length();
  CAircraftShape scaled = *this;
  for (CBodySection& p : scaled.body) p.x *= k, p.top *= k, p.bottom *= k, p.width *= k;
  for (CPoint2& p : scaled.canopy) p.x *= k, p.y *= k;
  scaled.sideWheel = {sideWheel.x * k, sideWheel.y * k};
  for (CNacelle& p : scaled.engines) p.x *= k, p.y *= k, p.z *= k, p.length *= k, p.radius *= k;
  for (CDome& p : scaled.turrets) p.x *= k, p.y *= k, p.z *= k, p.radius *= k;
  for (CWingShape* p : {&scaled.wing, &scaled.upperWing, &scaled.tailplane, &scaled.canard, &scaled.fin})
    for (double* value : {&p->x, &p->z, &p->span, &p->root, &p->tip, &p->sweep, &p->bend, &p->bendAt}) *value *= k;
  CFloatShape& f = scaled.floats;
  // The pointers lead into the copy. A new length in the shape has to be added here too, or it
  // keeps its old size in scaled aircraft.
  for (double* value : {&scaled.hull,
                        &scaled.cowl,
                        &scaled.propeller,
                        &scaled.spinner,
                        &scaled.canopyWidth,
                        &scaled.glassNose,
                        &scaled.tailTurret,
                        &scaled.finsAt,
                        &scaled.fillet,
                        &scaled.scoop,
                        &scaled.stubs,
                        &scaled.noseGuns,
                        &scaled.slantGuns,
                        &scaled.pylon,
                        &scaled.wheels,
                        &scaled.wheelsApart,
                        &scaled.tipFloats,
                        &f.x,
                        &f.y,
                        &f.z,
                        &f.length})
    *value *= k;
  return scaled;
}

CAircraftShape Fighter(double length) { return AircraftType("A6M").Scaled(length); }
CAircraftShape Attacker(double length) { return AircraftType("B5N").Scaled(length); }
CAircraftShape Bomber(double length) { return AircraftType("G4M").Scaled(length); }
CAircraftShape FlyingBoat(double length) { return AircraftType("H8K").Scaled(length); }

void DrawAircraft(CCanvas& canvas, const CAircraftShape& shape, int nationality) {
  DrawInto(canvas, {640, 158}, shape, nationality);
}

void AddAircraftPictures(int number, const CAircraftShape& shape, int nationality) {
  // Both sizes have nearly the same proportions, so the small picture shows the same view; number
  // 3 gives air3.bmp and airsym3.bmp.
  for (auto [name, size] : {std::pair{"air%d.bmp", CSize{640, 158}}, {"airsym%d.bmp", CSize{203, 50}}})
    AddPicture(Format(name, number), size.cx, size.cy,
               [=](CCanvas& canvas) { DrawInto(canvas, size, shape, nationality); });
}
