/*
 * Casts rays from the eye through a grid of samples and turns what they meet into lit colours.
 * PaintLandscape builds a CShot, whose constructor stores a depth and a thing-and-part pair for
 * each sample, ground before models; Pixel then lights and averages the samples. Eye rays advance
 * one metre in z per unit of t, and t means the same inside a scaled model, so depths of ground
 * and models compare directly. CModel's methods build the parts that the Meet functions intersect,
 * and a ball around them that rules out distant rays early.
 */
#include "painter/landscape.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// Stands for "no hit" and for a sample nothing covers. Any finite distance is smaller, so a plain
// `<` picks the nearest hit without a separate flag.
constexpr double kNever = std::numeric_limits<double>::infinity();
// Pixel names its samples as first, first + 1, last - 1 and last, which are the whole pixel only
// while this is 2.
constexpr int kFine = 2;  // each pixel is the mean of kFine x kFine

// Turns about the upright axis: at 90 degrees (1, 0, 0) becomes (0, 0, 1). Passing the sine
// negated undoes the turn, which is how places and rays get into a model's own axes.
CVec Turned(const CVec& v, double cosine, double sine) {
  return {v.x * cosine - v.z * sine, v.y, v.x * sine + v.z * cosine};
}

// Hashes two numbers with wrapping unsigned arithmetic and keeps 16 bits, so the result is at
// least 0 and below 1. Having no state, it gives the same scatter each time a picture is painted.
double Chance(unsigned a, unsigned b) {  // the same for the same place
  unsigned h = a * 374761393u + b * 668265263u;
  h = (h ^ h >> 13) * 1274126177u;
  return ((h ^ h >> 16) & 0xFFFF) / 65536.0;
}

struct CHit {
  double t = kNever;
  // Not of unit length for cones and balls; Sample applies Unit before using it.
  CVec normal;
};

// ---- where a ray meets a part: the first place beyond `after`

CHit MeetBody(const CModel::CPart& part, const CVec& o, const CVec& d, double after) {
  // Clips the ray against one plane after another: `enter` is the last plane crossed inwards,
  // `leave` the first crossed outwards. With faces at z = 10 and z = 12 and a ray from 0 along z,
  // enter is 10 and leave 12, so the hit is at 10. A ray that starts inside the body finds no hit,
  // because its entry is not beyond `after`.
  double enter = -kNever, leave = kNever;
  const CVec* normal = nullptr;
  for (const auto& [n, distance] : part.planes) {
    const double speed = Dot(n, d), room = distance - Dot(n, o);
    if (std::abs(speed) < 1e-12) {
      // A ray along a plane and outside it can't get into the body, whatever the other planes say.
      if (room < 0) return {};
    } else if (speed < 0) {
      if (room / speed > enter) enter = room / speed, normal = &n;
    } else {
      leave = std::min(leave, room / speed);
    }
  }
  return normal && enter < leave && enter > after ? CHit{enter, *normal} : CHit{};
}

CHit MeetBall(const CModel::CPart& part, const CVec& o, const CVec& d, double after) {
  const auto shrink = [&](const CVec& v) { return CVec{v.x / part.to.x, v.y / part.to.y, v.z / part.to.z}; };
  // Dividing by the radii makes the ellipsoid a unit ball about the origin. Origin and direction
  // shrink alike, so t needs no conversion back.
  const CVec from = shrink(o - part.from), way = shrink(d);
  const double a = Dot(way, way), b = Dot(from, way), c = Dot(from, from) - 1, root = b * b - a * c;
  if (root <= 0) return {};
  // `a` is positive, so the first root is the nearer one. The far side counts when the near one
  // lies before `after` or has a hole there.
  for (const double side : {-1.0, 1.0}) {
    const double t = (-b + side * std::sqrt(root)) / a;
    if (t <= after) continue;
    const CVec at = from + way * t, place = o + d * t;
    // Dividing the unit ball's point by the radii once more gives the direction square to the
    // ellipsoid. The sign turns it outwards on the near side and inwards on the far side, towards
    // where the ray comes from.
    const CVec normal = shrink(at) * side * -1.0;
    if (part.ragged == 0) return {t, normal};
    // Leaves: holes between them, and each turned another way.
    const double size = 9 / (part.to.x + part.to.y);
    // The pattern depends on the place in the model and the ball's centre, not on the ray, so a
    // shadow ray finds holes by the same rule as an eye ray.
    const auto leaves = [&](double x, double y, double z) {
      return Noise(place.x * size + place.z * size * 0.7 + x, place.y * size + place.z * size * 0.4 + y, 3,
                   static_cast<unsigned>(part.from.x * 7 + part.from.z * 13 + z));
    };
    // A hole lets the ray go on to the far side; if there is one there too, the ball is missed.
    if (leaves(0, 0, 0) < part.ragged) continue;
    const CVec turned{leaves(5, 0, 1) - 0.5, leaves(0, 5, 2) - 0.5, leaves(5, 5, 3) - 0.5};
    return {t, Unit(normal) + turned * 2.4};
  }
  return {};
}

CHit MeetCone(const CModel::CPart& part, const CVec& o, const CVec& d, double after) {
  const CVec axis = part.to - part.from;
  const double length = std::sqrt(Dot(axis, axis)), widen = (part.toRadius - part.fromRadius) / length;
  const CVec along = axis * (1 / length), from = o - part.from;
  // `s` and `q` are the ray's start and speed along the axis. The squared distance from the axis
  // is set equal to the squared radius at that height, which gives a quadratic with b already
  // halved.
  const double s = Dot(from, along), q = Dot(d, along), radius = part.fromRadius + widen * s;
  const double a = Dot(d, d) - q * q * (1 + widen * widen), b = Dot(from, d) - s * q - widen * q * radius,
               c = Dot(from, from) - s * s - radius * radius, root = b * b - a * c;
  CHit best;
  // With `a` near zero there is no quadratic to solve, as when looking straight along a cylinder;
  // then only the end discs can be met.
  if (root > 0 && std::abs(a) > 1e-12)
    for (const double side : {-1.0, 1.0}) {
      const double t = (-b + side * std::sqrt(root)) / a, y = s + t * q;
      // `a` may be negative, which swaps the order of the roots, so both are compared with best.t.
      // The limits on y cut the endless surface to its length, and the radius test drops the
      // mirrored cone beyond the tip.
      if (t > after && t < best.t && y >= 0 && y <= length && part.fromRadius + widen * y >= 0)
        best = {t, from + d * t - along * (y + widen * (part.fromRadius + widen * y))};
    }
  // The flat ends. One of radius 0 has no disc, since no squared distance is below 0.
  if (std::abs(q) > 1e-12)
    for (const auto& [end, r, side] :
         {std::tuple{0.0, part.fromRadius, -1.0}, std::tuple{length, part.toRadius, 1.0}}) {
      const double t = (end - s) / q;
      const CVec at = from + d * t - along * end;
      if (t > after && t < best.t && Dot(at, at) < r * r) best = {t, along * side};
    }
  return best;
}

CHit Meet(const CModel::CPart& part, const CVec& o, const CVec& d, double after) {
  if (part.ball) return MeetBall(part, o, d, after);
  // Prism adds at least its two end planes, so a part that has none and isn't a ball must be a
  // cone.
  return part.planes.empty() ? MeetCone(part, o, d, after) : MeetBody(part, o, d, after);
}

// ---- a thing at its place

struct CThing {
  // Points into the landscape's own list, so that list must stay unchanged while the thing is in
  // use.
  const CModel* model;
  CVec at, center;
  double cosine, sine, scale, radius;

  explicit CThing(const CLandscape::CPlaced& placed)
      : model(&placed.model),
        at(placed.at),
        cosine(std::cos(placed.turn * std::numbers::pi / 180)),
        sine(std::sin(placed.turn * std::numbers::pi / 180)),
        scale(placed.scale),
        radius(placed.model.Radius() * placed.scale) {
    // Set in the body because `center` is declared before `cosine`, `sine` and `scale` and would
    // otherwise be initialised before them.
    center = at + Turned(model->Center(), cosine, sine) * scale;
  }
  // Only turns and scales; for a place, the caller subtracts `at` first. As start and direction
  // are both divided by the scale, t is the same outside and inside: at scale 2 and z = 100, a
  // wall at -5 stands at 90, and inside it is (-5 + 50) / 0.5 = 90.
  CVec Inward(const CVec& v) const { return Turned(v, cosine, -sine) * (1 / scale); }
  bool IsNear(const CVec& o, const CVec& d) const {
    const CVec to = center - o;
    const double along = Dot(to, d), square = Dot(d, d);
    // Measures the squared distance of the centre from the whole line, in both directions, so
    // things behind the start pass too; Stops sorts those out itself.
    return Dot(to, to) - along * along / square < radius * radius;
  }
  // `d` must be of unit length, since the test against -radius and `reach` are in metres. A miss
  // gives kNever, which is not below a reach of kNever, so it stops nothing. The 1e-3 keeps a ray
  // from being stopped where it starts.
  bool Stops(const CVec& o, const CVec& d, double reach) const {
    if (!IsNear(o, d) || Dot(center - o, d) < -radius) return false;
    const CVec from = Inward(o - at), way = Inward(d);
    return std::ranges::any_of(model->Parts(), [&](const auto& part) { return Meet(part, from, way, 1e-3).t < reach; });
  }
};

// The things that may shade a place, or take a part of the sky from it, found by the place's cell.
class CNeighbours {
 public:
  CNeighbours(const std::vector<CThing>& things, const CVec& light) {
    // With no columns and no rows, At answers with the empty list everywhere.
    if (things.empty()) return;
    double right = -1e9, far = -1e9;
    m_left = m_near = 1e9;
    // Metres of light path for each metre of height. The floor of 0.15 keeps shadows under a very
    // low light from growing without bound.
    const double reach = 1 / std::max(0.15, light.y);
    const auto shadow = [&](const CThing& thing) {
      // Height from the foot to above the top, generously taken. A radius of 10 with its centre 8
      // up gives 28 metres, and a light whose x and y are equal in size moves the shadow's end 28
      // metres sideways.
      const double length = (thing.radius * 2 + std::max(0.0, thing.center.y - thing.at.y)) * reach;
      return CVec{-light.x * length, 0, -light.z * length};
    };
    for (const CThing& thing : things) {
      const CVec end = thing.center + shadow(thing);
      const double r = thing.radius + kSky;
      m_left = std::min({m_left, thing.center.x - r, end.x - r}),
      right = std::max({right, thing.center.x + r, end.x + r});
      m_near = std::min({m_near, thing.center.z - r, end.z - r}), far = std::max({far, thing.center.z + r, end.z + r});
    }
    // Cells are 8 metres or more and at most 201 fit in a row or column: 1000 metres give 126
    // columns of 8, while 4000 give 201 of 20.
    m_cell = std::max({8.0, (right - m_left) / 200, (far - m_near) / 200});
    m_columns = static_cast<int>((right - m_left) / m_cell) + 1, m_rows = static_cast<int>((far - m_near) / m_cell) + 1;
    m_cells.resize(static_cast<size_t>(m_columns) * m_rows);
    for (const CThing& thing : things) {
      const CVec way = shadow(thing);
      // 0.71 of a cell is half its diagonal. The test below uses the cell's middle, and this
      // margin makes it hold for places in the corners. The 1e-9 avoids a division by zero when
      // the shadow has no length.
      const double square = std::max(1e-9, Dot(way, way)), r = thing.radius + kSky + m_cell * 0.71;
      for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column) {
          const CVec to{m_left + (column + 0.5) * m_cell - thing.center.x, 0,
                        m_near + (row + 0.5) * m_cell - thing.center.z};
          // Distance from the nearest point of the line between the thing and its shadow's end,
          // seen from above.
          const CVec off = to - way * std::clamp(Dot(to, way) / square, 0.0, 1.0);
          if (Dot(off, off) < r * r) m_cells[static_cast<size_t>(row) * m_columns + column].push_back(&thing);
        }
    }
  }
  const std::vector<const CThing*>& At(const CVec& p) const {
    static const std::vector<const CThing*> none;
    // Rounds down before the cast, which would otherwise turn -0.3 into column 0 instead of -1.
    const int column = static_cast<int>(std::floor((p.x - m_left) / m_cell)),
              row = static_cast<int>(std::floor((p.z - m_near) / m_cell));
    return column < 0 || row < 0 || column >= m_columns || row >= m_rows
               ? none
               : m_cells[static_cast<size_t>(row) * m_columns + column];
  }
  static constexpr double kSky = 9;  // things further away take no light of the sky

 private:
  double m_left = 0, m_near = 0, m_cell = 1;
  int m_columns = 0, m_rows = 0;
  std::vector<std::vector<const CThing*>> m_cells;
};

struct CLight {
  // Unit vector from a place towards the light.
  CVec to;
  CColor sun, sky, air;
  double clear;  // metres at which the air hides most
  double grey;   // how much of its colour everything loses
  CColor shade;  // lies over what stands against the sun; its alpha is how much
};

CLight LightOf(const CScene& scene) {
  const bool behindClouds = scene.sunSize == 0, night = scene.stars > 0;
  const bool low = !night && scene.sunHeight < 0.1;  // stands before the eye
  // A low sun is put ahead of the eye (z positive), so sides facing the eye are dark; otherwise
  // light comes from behind the eye, from the left and above. Clouds are asked about before night,
  // so they decide when both hold.
  return {.to = low ? Unit({(scene.sunX - 0.5) * 1.6, 0.3, 0.75}) : Unit({-0.56, 0.56, -0.6}),
          .sun = behindClouds ? scene.cloudLight * 0.4
                 : night      ? scene.cloudLight * 0.85
                              : CColor(scene.cloudLight.r * 1.2, scene.cloudLight.g * 1.12, scene.cloudLight.b * 0.98),
          .sky = Mix(scene.zenith, scene.horizon, 0.55) * (behindClouds ? 1.15
                                                           : night      ? 1.9
                                                                        : 0.86),
          .air = Mix(scene.horizon, scene.zenith, 0.22),
          .clear = 5400 / (0.25 + scene.haze),
          .grey = night ? 0.6 : 0,
          .shade = (scene.zenith * 0.3).Alpha(low ? scene.shade : 0)};
}

// Leaves values below 0.75 alone and bends brighter ones towards 1, joining without a kink: 1
// becomes about 0.91. Strong light therefore keeps some drawing instead of being cut off flat.
double Soft(double v) { return v < 0.75 ? v : 0.75 + 0.25 * (1 - std::exp(-(v - 0.75) / 0.25)); }

// One picture in the making.
class CShot {
 public:
  CShot(const CCamera& camera, const CLandscape& land, const CScene& scene, int columns, int rows)
      : m_camera(camera),
        m_land(land),
        m_light(LightOf(scene)),
        m_columns(columns * kFine),
        m_rows(rows * kFine),
        m_things(land.models.begin(), land.models.end()),
        m_neighbours(m_things, m_light.to),
        m_depths(static_cast<size_t>(m_columns) * m_rows, kNever),
        m_seen(m_depths.size(), {-1, -1}) {
    // The ground must come first: FindGround writes its depths without comparing, while FindThing
    // replaces only a depth that is further away.
    for (int x = 0; x < m_columns; ++x) FindGround(x);
    for (size_t i = 0; i < m_things.size(); ++i) FindThing(static_cast<int>(i));
  }

  // The colour of a pixel; its alpha is the share that something covers.
  CColor Pixel(int x, int y) const {
    // Open ground has no edges: two of its samples do.
    const size_t first = Index(x * kFine, y * kFine), last = Index(x * kFine + 1, y * kFine + 1);
    // `first` is in the upper row, where ground lies further off. A jump of 4 percent or more
    // means a ridge, and an uncovered sample's infinite depth fails the test too, so both get the
    // full four samples.
    const bool open = m_seen[first].first < 0 && m_seen[last].first < 0 && m_seen[first + 1].first < 0 &&
                      m_seen[last - 1].first < 0 && m_depths[first] < m_depths[last] * 1.04;
    CColor sum(0, 0, 0, 0);
    // A step of 3 takes samples 0 and 3, the two on the diagonal; the divisor at the end is then 2
    // instead of 4.
    const int step = open ? kFine * kFine - 1 : 1;
    for (int i = 0; i < kFine * kFine; i += step) {
      const CColor c = Sample(x * kFine + i % kFine, y * kFine + i / kFine);
      // Weighted by coverage, so that uncovered samples don't darken an edge; the share covered
      // goes into the alpha alone.
      sum = sum + c * c.a, sum.a += c.a;
    }
    if (sum.a <= 0) return sum;
    const double share = 1 / sum.a;
    return {Soft(sum.r * share), Soft(sum.g * share), Soft(sum.b * share), sum.a / (open ? 2 : kFine * kFine)};
  }

 private:
  // The z of 1 makes t along an eye ray equal to the distance in z, which is what m_depths holds.
  CVec Way(int x, int y) const {  // of the ray through a sample, for each metre away
    return {((x + 0.5) / kFine - m_camera.middle) / m_camera.focus,
            (m_camera.horizon - (y + 0.5) / kFine) / m_camera.focus, 1};
  }
  size_t Index(int x, int y) const { return static_cast<size_t>(y) * m_columns + x; }

  // From the lower edge up: each ray meets the ground further away than the one below it.
  void FindGround(int x) {
    // Without a ground function the depths stay at kNever, and the picture behind shows between
    // the things.
    if (!m_land.ground) return;
    const double eye = m_camera.height;
    double z = 0, before = 0, ground = 0, groundBefore = 0;
    for (int y = m_rows - 1; y >= 0; --y) {
      const CVec way = Way(x, y);
      if (z == 0) {
        // The ray can't meet ground before it has sunk to `top`: from an eye at 60 with top 32 and
        // a slope of -0.5, the march starts at 56 metres. The least value of 0.5 also means that z
        // == 0 marks a column not yet begun.
        z = before = way.y < 0 ? std::max(0.5, (m_land.top - eye) / way.y) : 0.5;
        ground = groundBefore = m_land.Ground(way.x * z, z);
      }
      if (!m_land.height) {
        // Flat ground needs no march: an eye at 80 and a slope of -0.1 meet it at 800 metres. Rows
        // further up look higher still, so the column is done.
        if (way.y >= 0 || -eye / way.y > m_land.far) return;
        m_depths[Index(x, y)] = -eye / way.y;
        continue;
      }
      // way.x is the same for the whole column, so z and the ground there carry over from row to
      // row, and one march serves them all.
      while (ground < eye + way.y * z) {
        if (z > m_land.far) return;
        before = z, groundBefore = ground;
        // Steps grow with distance, 3.2 metres at 1000, and are no shorter than 0.1.
        z += std::max(0.1, z * 0.0032);
        ground = m_land.Ground(way.x * z, z);
      }
      // The ground's height over the ray at the last two places; the meeting is set on a straight
      // line between them. With -1 before and 3 now it lies a quarter of the way. At the very
      // start both places are one, and the check on `under` avoids dividing by zero.
      const double under = groundBefore - eye - way.y * before, over = ground - eye - way.y * z;
      m_depths[Index(x, y)] = under >= 0 ? before : before + (z - before) * under / (under - over);
    }
  }

  void FindThing(int number) {
    const CThing& thing = m_things[number];
    // Sizes the thing's circle by its nearest point, not its centre, so it comes out too large
    // rather than too small: radius 10, nearest at 100 and a focus of 800 give 80 pixels.
    const double near = std::max(0.5, thing.center.z - thing.radius), r = thing.radius * m_camera.focus / near;
    if (thing.center.z + thing.radius < 0.5) return;
    const CPoint2 middle = m_camera.At({thing.center.x, thing.center.y, std::max(near, thing.center.z)});
    // A ball away from the picture's middle is drawn out into an oval, so the rectangle grows with
    // the distance from there.
    const double skew =
        1.05 + std::max(std::abs(middle.x - m_camera.middle), std::abs(middle.y - m_camera.horizon)) / m_camera.focus;
    // From pixels to samples, held to the picture before the cast so that huge values can't
    // overflow an int.
    const auto limit = [](double v, int most) { return static_cast<int>(std::clamp(v * kFine, 0.0, most * 1.0)); };
    const CVec eye{0, m_camera.height, 0}, from = thing.Inward(eye - thing.at);
    for (int y = limit(middle.y - r * skew, m_rows); y < limit(middle.y + r * skew + 1, m_rows); ++y)
      for (int x = limit(middle.x - r * skew, m_columns); x < limit(middle.x + r * skew + 1, m_columns); ++x) {
        const CVec way = Way(x, y);
        if (!thing.IsNear(eye, way)) continue;
        const CVec inward = thing.Inward(way);
        double& depth = m_depths[Index(x, y)];
        for (size_t part = 0; part < thing.model->Parts().size(); ++part)
          if (const double t = Meet(thing.model->Parts()[part], from, inward, 0.5).t; t < depth)
            depth = t, m_seen[Index(x, y)] = {number, static_cast<int>(part)};
      }
  }

  CColor Sample(int x, int y) const {
    const double depth = m_depths[Index(x, y)];
    if (depth == kNever) return {0, 0, 0, 0};
    const CVec eye{0, m_camera.height, 0}, way = Way(x, y), at = eye + way * depth;
    const auto [number, part] = m_seen[Index(x, y)];
    CMatter matter(CColor{});
    CVec normal{0, 1, 0};
    if (number >= 0) {
      const CThing& thing = m_things[number];
      const CModel::CPart& seen = thing.model->Parts()[part];
      const CVec from = thing.Inward(eye - thing.at), inward = thing.Inward(way);
      // Only the depth and the part's number were kept, so the part is met again with the same ray
      // and the same 0.5 as in FindThing, to get the normal.
      const CVec local = Unit(Meet(seen, from, inward, 0.5).normal);
      // The surface is asked in the model's own metres, so its pattern turns and scales with the
      // thing.
      matter = seen.surface(from + inward * depth, local);
      normal = Turned(local, thing.cosine, thing.sine);
      if (Dot(normal, way) > 0) normal = normal * -1;
    } else {
      // A finite depth without a thing is written only by FindGround, so `ground` is set here. The
      // distance between height probes grows with depth, 1.6 metres at 1000, which smooths detail
      // too fine to show.
      const double step = std::max(0.12, depth * 0.0016), y0 = m_land.Ground(at.x, at.z);
      if (m_land.height) {
        if (y0 < m_land.sea) return {0, 0, 0, 0};
        // Leans away from rising ground: a slope of 1 to the right gives (-0.71, 0.71, 0), which
        // the next call passes on as a steepness of about 0.64.
        normal = Unit({y0 - m_land.height(at.x + step, at.z), step, y0 - m_land.height(at.x, at.z + step)});
      }
      matter = m_land.ground(at.x, at.z, y0, std::clamp((1 - normal.y) * 2.2, 0.0, 1.0));
      if (matter.color.a <= 0) return matter.color;
    }
    // Lifted 2 centimetres off the surface, so that shadow rays don't start within it.
    return Lit(matter, at + normal * 0.02, normal, depth, x, y);
  }

  CColor Lit(const CMatter& matter, const CVec& at, const CVec& normal, double depth, int x, int y) const {
    const auto& near = m_neighbours.At(at);
    const double a = Chance(x, y), b = Chance(y + 977, x);
    // Shifts the sun a little for each sample; averaged over a pixel, this softens the edges of
    // shadows.
    const CVec sun = Unit(m_light.to + CVec{(a - 0.5) * 0.05, (b - 0.5) * 0.05, 0});
    double direct = std::max(0.0, Dot(normal, sun)), open = 0.55 + 0.45 * normal.y;
    if (direct > 0 && std::ranges::any_of(near, [&](const CThing* thing) { return thing->Stops(at, sun, kNever); }))
      direct = 0;
    if (direct > 0 && m_land.height) direct *= Sunlit(at, depth);
    if (!near.empty()) {  // what stands close by takes its share of the sky
      constexpr int kRays = 2;
      int free = 0;
      for (int i = 0; i < kRays; ++i) {
        // The two rays point half a turn apart, and odd columns and rows are shifted by a quarter
        // and an eighth, so neighbouring samples look different ways.
        const double turn = 2 * std::numbers::pi * (a + (i + x % 2 * 0.5 + y % 2 * 0.25) / kRays),
                     rise = std::sqrt(0.1 + 0.85 * Chance(x + 31 * i, y + 57)), flat = std::sqrt(1 - rise * rise);
        CVec up = Unit(normal + CVec{0, 0.35, 0});
        // The axis to cross with is chosen so that it can't be parallel to `up`, which would leave
        // no direction for `side`.
        const CVec side = Unit(Cross(up, std::abs(up.x) < 0.7 ? CVec{1, 0, 0} : CVec{0, 0, 1})),
                   other = Cross(up, side);
        const CVec way = up * rise + side * (flat * std::cos(turn)) + other * (flat * std::sin(turn));
        free +=
            !std::ranges::any_of(near, [&](const CThing* thing) { return thing->Stops(at, way, CNeighbours::kSky); });
      }
      // With both rays stopped 0.35 of the sky's light remains, with one 0.675.
      open *= 0.35 + 0.65 * free / kRays;
    }
    CColor light = m_light.sun * direct + m_light.sky * open;
    for (const CLamp& lamp : m_land.lamps) {
      const CVec to = lamp.at - at;
      // `distance` is already squared. A lamp of reach 12 gives about 0.95 at 12 metres and is
      // dropped beyond roughly 85.
      const double distance = Dot(to, to), power = lamp.reach * lamp.reach / (distance + lamp.reach * 0.6);
      if (power > 0.02) light = light + lamp.color * (power * 0.3 * std::max(0.12, Dot(Unit(to), normal)));
    }
    const double bright = 0.3 * matter.color.r + 0.6 * matter.color.g + 0.1 * matter.color.b;
    const CColor c = Mix(matter.color, CColor(bright, bright, bright), m_light.grey * (1 - matter.glow));
    // The glowing share keeps its own colour, untouched by light, and likewise escapes the
    // greying, the shade and the air.
    const CColor lit = Mix(CColor(c.r * light.r, c.g * light.g, c.b * light.b), c, matter.glow);
    // At a depth equal to `clear` the air covers 63 percent, at a tenth of it about 10.
    const double air = 1 - std::exp(-depth / m_light.clear);
    return Mix(Mix(lit, m_light.shade, m_light.shade.a * (1 - matter.glow)), m_light.air, air * (1 - matter.glow))
        .Alpha(matter.color.a);
  }

  // Whether hills and crowns leave the sun to a place.
  double Sunlit(const CVec& at, double depth) const {
    double light = 1;
    // Steps more than double, so a few probes reach far hills. Since the light points upwards, the
    // walk can end once it is above `top`.
    for (double step = std::max(1.6, depth * 0.006); step < 40 * depth && light > 0; step *= 2.1) {
      const CVec p = at + m_light.to * step;
      if (p.y > m_land.top) break;
      const double over = m_land.Ground(p.x, p.z) - p.y;
      // Sinking partly below the ground takes only part of the light: at a step of 10 the full
      // loss needs 1.6 metres, so 0.8 takes half. This blurs the shadows of distant ridges.
      if (over > 0) light -= std::min(1.0, over / (0.12 * step + 0.4));
    }
    return std::max(0.0, light);
  }

  CCamera m_camera;
  const CLandscape& m_land;
  CLight m_light;
  int m_columns, m_rows;
  // Declared before m_neighbours, which is built from it and keeps pointers to its elements; it
  // must not grow afterwards.
  std::vector<CThing> m_things;
  CNeighbours m_neighbours;
  std::vector<double> m_depths;             // of each sample
  std::vector<std::pair<int, int>> m_seen;  // thing and part, -1: the ground
};

}  // namespace

CSurface Plain(const CColor& color, double grain) {
  return [=](const CVec& p, const CVec&) {
    // A noise value of 0.5 leaves the colour as it is; with a grain of 0.12, a value of 1 gives
    // 1.12 times the colour.
    return CMatter(color * (1 - grain + 2 * grain * Noise(p.x * 1.3 + p.z * 0.9, p.y * 1.7 + p.z * 0.6, 3, 5)));
  };
}

// Grows a box and then takes the ball through its corners. The box starts inside out, so the first
// call sets both of its ends.
void CModel::Enclose(const CVec& at, double r) {
  m_low = {std::min(m_low.x, at.x - r), std::min(m_low.y, at.y - r), std::min(m_low.z, at.z - r)};
  m_high = {std::max(m_high.x, at.x + r), std::max(m_high.y, at.y + r), std::max(m_high.z, at.z + r)};
  m_center = (m_low + m_high) * 0.5;
  const CVec half = m_high - m_center;
  m_radius = std::sqrt(Dot(half, half));
}

CModel& CModel::Block(const CVec& from, const CVec& to, const CSurface& surface) {
  return Prism(EAxis::kY, {{from.x, from.z}, {to.x, from.z}, {to.x, to.z}, {from.x, to.z}}, from.y, to.y, surface);
}

CModel& CModel::Prism(EAxis along, const std::vector<CPoint2>& outline, double from, double to,
                      const CSurface& surface) {
  const auto place = [along](double u, double v, double w) {
    return along == EAxis::kX ? CVec{w, v, u} : along == EAxis::kY ? CVec{u, w, v} : CVec{u, v, w};
  };
  CPart part;
  part.surface = surface;
  double area = 0;
  for (size_t i = 0; i < outline.size(); ++i) {
    const CPoint2 &a = outline[i], &b = outline[(i + 1) % outline.size()];
    // Adds up twice the signed area, whose sign tells which way round the outline runs. (0, 0),
    // (4, 0), (4, 3), (0, 3) give 24, and the first edge's normal then points to (0, -1), out of
    // the outline. Either direction is accepted.
    area += a.x * b.y - b.x * a.y;
  }
  const double outward = area > 0 ? 1 : -1;
  for (size_t i = 0; i < outline.size(); ++i) {
    const CPoint2 &a = outline[i], &b = outline[(i + 1) % outline.size()];
    const CVec normal = Unit(place((b.y - a.y) * outward, (a.x - b.x) * outward, 0));
    // The outline must be convex because each edge cuts the whole space in two, and the body is
    // what lies behind all the cuts.
    part.planes.emplace_back(normal, Dot(normal, place(a.x, a.y, 0)));
    Enclose(place(a.x, a.y, from), 0), Enclose(place(a.x, a.y, to), 0);
  }
  const CVec axis = place(0, 0, 1);
  // `from` and `to` may come in either order.
  part.planes.emplace_back(axis, std::max(from, to)), part.planes.emplace_back(axis * -1, -std::min(from, to));
  m_parts.push_back(std::move(part));
  return *this;
}

CModel& CModel::Cone(const CVec& from, const CVec& to, double fromRadius, double toRadius, const CSurface& surface) {
  CPart part;
  part.from = from, part.to = to, part.fromRadius = fromRadius, part.toRadius = toRadius, part.surface = surface;
  m_parts.push_back(std::move(part));
  Enclose(from, fromRadius), Enclose(to, toRadius);
  return *this;
}

CModel& CModel::Ball(const CVec& center, const CVec& radii, const CSurface& surface, double ragged) {
  CPart part;
  part.from = center, part.to = radii, part.ragged = ragged, part.ball = true, part.surface = surface;
  m_parts.push_back(std::move(part));
  Enclose(center - radii, 0), Enclose(center + radii, 0);
  return *this;
}

CModel& CModel::Add(const CModel& other, const CVec& at, double turn) {
  const double cosine = std::cos(turn * std::numbers::pi / 180), sine = std::sin(turn * std::numbers::pi / 180);
  for (CPart part : other.m_parts) {
    // The distance needs the normal already turned: a plane at 2 along z, moved by 10, ends up at
    // 12.
    for (auto& [normal, distance] : part.planes) normal = Turned(normal, cosine, sine), distance += Dot(normal, at);
    part.from = Turned(part.from, cosine, sine) + at;
    // A ball keeps its radii here, not a place, so they are neither turned nor moved.
    if (!part.ball) part.to = Turned(part.to, cosine, sine) + at;
    // Takes place and normal back to the added model's own axes before asking its surface. Adding
    // a model that itself had others added wraps these once more for each level.
    part.surface = [=, surface = part.surface](const CVec& p, const CVec& n) {
      return surface(Turned(p - at, cosine, -sine), Turned(n, cosine, -sine));
    };
    m_parts.push_back(std::move(part));
  }
  Enclose(Turned(other.m_center, cosine, sine) + at, other.m_radius);
  return *this;
}

CCamera Aimed(CCamera camera, const CRect& rect) {
  // Must run before a CShot is made, whose rays are divided by the focus. A width of 800 gives
  // middle 400 and focus 800, a view about 53 degrees wide.
  if (camera.middle < 0) camera.middle = rect.Width() / 2.0;
  if (camera.focus == 0) camera.focus = rect.Width();
  return camera;
}

void PaintLandscape(CCanvas& canvas, const CRect& rect, CCamera camera, const CLandscape& land, const CScene& scene) {
  const CShot shot(Aimed(camera, rect), land, scene, rect.Width(), rect.Height());
  // The shot counts its pixels from 0, so the rectangle's corner is taken off.
  canvas.Shade(rect, [&](int x, int y) { return shot.Pixel(x - rect.left, y - rect.top); });
}
