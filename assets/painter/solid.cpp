/*
 * Builds bodies as lists of triangles with a normal at each corner and paints them through a depth
 * buffer. The shapes come down to Skin, which rounds between its points, and Flat, which does not;
 * both store their paint first, and Add then ties each triangle to the paint stored last. Draw
 * turns the corners to the view, keeps the nearest triangle at each of 4 by 4 samples a pixel, and
 * asks the paints and Lit for colours afterwards, so hidden surfaces cost no shading. Extent and
 * Seen use the same turning, so their results match what Draw paints.
 */
#include "painter/solid.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace painting {

namespace {

constexpr double kRadians = std::numbers::pi / 180;

// Turns a point of the body to the viewer: x to the right, y towards him, z upwards in his picture.
class CTurned {
 public:
  explicit CTurned(const CView& view)
      : m_sinTurn(std::sin(view.turn * kRadians)),
        m_cosTurn(std::cos(view.turn * kRadians)),
        m_sinRise(std::sin(view.rise * kRadians)),
        m_cosRise(std::cos(view.rise * kRadians)),
        m_sinClimb(std::sin(view.climb * kRadians)),
        m_cosClimb(std::cos(view.climb * kRadians)) {}

  // In the world, where the light comes from above.
  CVec World(const CVec& p) const {
    // The climb comes before the turn, so it tilts the body about its own y axis. At a climb of 90
    // the point (1, 0, 0) goes to z = -1: the far end sinks, which raises the end at x = 0.
    const double x = p.x * m_cosClimb + p.z * m_sinClimb, z = p.z * m_cosClimb - p.x * m_sinClimb;
    return {x * m_cosTurn + p.y * m_sinTurn, p.y * m_cosTurn - x * m_sinTurn, z};
  }
  // The result's y is the depth, larger when nearer. At a rise of 90 it equals the world's z, a
  // view from straight above.
  CVec Picture(const CVec& p) const {
    const CVec world = World(p);
    return {world.x, world.y * m_cosRise + world.z * m_sinRise, world.z * m_cosRise - world.y * m_sinRise};
  }

 private:
  double m_sinTurn, m_cosTurn, m_sinRise, m_cosRise, m_sinClimb, m_cosClimb;
};

// What lies foremost at a place of the picture.
struct CSample {
  float depth = -std::numeric_limits<float>::infinity();
  int triangle = -1;
  float b = 0, c = 0;  // shares of its second and third corner
};

// Both vectors must have unit length and be in world coordinates. The result may exceed 1: a matt
// surface facing straight up gets a light of about 1.13, and Draw caps the channels.
CColor Lit(const CFinish& finish, const CVec& normal, const CVec& toViewer) {
  static const CVec kSun = Unit({-0.45, 0.5, 0.85});
  const double sun = std::max(0.0, Dot(normal, kSun)), sky = 0.5 + 0.5 * normal.z;
  const CVec half = Unit(kSun + toViewer);
  const double shine = std::pow(std::max(0.0, Dot(normal, half)), 28) * (0.12 + finish.gloss * 0.5);
  // Polished surfaces mirror the bright sky and the dark ground.
  const CVec mirrored = normal * (2 * Dot(normal, toViewer)) - toViewer;
  // Reaches full brightness when the mirrored ray climbs to z = 0.2 and its darkest at z = -0.11,
  // so the horizon shows as a narrow band.
  const double horizon = std::clamp(mirrored.z * 2 + 0.6, 0.38, 1.0);
  const double light = (0.34 + 0.3 * sky + 0.62 * sun) * (1 - finish.gloss * 0.55) + finish.gloss * 0.85 * horizon;
  return finish.color * light + CColor(shine, shine, shine);
}

// Around an axis, with the first point again at the end.
std::vector<CVec> Circle(const CVec& center, const CVec& axis, double radius) {
  constexpr int kCorners = 20;
  // A helper direction nearly parallel to the axis would make the cross product vanish, hence the
  // switch to x for steep axes. Circles about the same axis get the same side and up, so their
  // points pair off without a twist.
  const CVec along = Unit(axis), side = Unit(Cross(along, std::abs(along.z) < 0.9 ? CVec{0, 0, 1} : CVec{1, 0, 0})),
             up = Cross(side, along);
  std::vector<CVec> points;
  for (int i = 0; i <= kCorners; ++i) {
    // The remainder brings the last angle back to exactly 0, so the last point equals the first
    // and Skin finds the ring closed.
    const double a = i % kCorners * 2 * std::numbers::pi / kCorners;
    points.push_back(center + side * (radius * std::cos(a)) + up * (radius * std::sin(a)));
  }
  return points;
}

}  // namespace

bool InStar(double x, double y, double radius) {
  const double step = 2 * std::numbers::pi / 5, distance = std::hypot(x, y) / radius;
  // Folds the angle, measured from straight up, into 0 to 36 degrees: 100 degrees become 28. One
  // edge then stands for all ten. The formula below gives 1 at 0 degrees and 0.382 at 36.
  const double around = std::abs(std::remainder(std::atan2(x, y), step));  // from the next point of the star
  const double inner = 0.382, a = step / 2;
  // The edge runs from the point (1, at 0) to the notch (inner, at half a step).
  const double edge =
      inner * std::sin(a) / (std::sin(around) * (1 - inner * std::cos(a)) + inner * std::sin(a) * std::cos(around));
  return distance <= edge;
}

CSurfacePaint Painted(const CColor& color, double gloss) {
  return [finish = CFinish{color, gloss}](const CVec&, const CVec&) { return finish; };
}

// The caller must have stored a paint before, or the part would be -1.
void CSolid::Add(const CCorner& a, const CCorner& b, const CCorner& c) {
  m_triangles.push_back({{a, b, c}, static_cast<int>(m_paints.size()) - 1});
}

void CSolid::Skin(const std::vector<std::vector<CVec>>& rows, const CSurfacePaint& paint) {
  m_paints.push_back(paint);
  // The first row sets the column count for the others, so there must be at least one row, and no
  // row may be shorter than it.
  const size_t columns = rows[0].size();
  std::vector<std::vector<CVec>> normals(rows.size(), std::vector<CVec>(columns));
  for (size_t i = 0; i + 1 < rows.size(); ++i) {
    for (size_t j = 0; j + 1 < columns; ++j) {
      // The cross product of the diagonals is left at its length, twice the area of a flat quad,
      // so larger faces weigh more in the rounding. It still gives a direction where one side
      // shrinks to a point, as at the poles of a ball.
      const CVec face = Cross(rows[i + 1][j + 1] - rows[i][j], rows[i][j + 1] - rows[i + 1][j]);
      for (auto [row, column] : {std::pair{i, j}, {i + 1, j}, {i, j + 1}, {i + 1, j + 1}})
        normals[row][column] = normals[row][column] + face;
    }
  }
  for (size_t i = 0; i < rows.size(); ++i) {
    // At a seam the first and last columns have each gathered the faces of one side only. Sharing
    // the sum avoids a visible crease there; points up to 0.00001 apart count as joined.
    const CVec gap = rows[i].front() - rows[i].back();
    if (Dot(gap, gap) < 1e-10) normals[i].front() = normals[i].back() = normals[i].front() + normals[i].back();
  }
  for (size_t i = 0; i + 1 < rows.size(); ++i) {
    for (size_t j = 0; j + 1 < columns; ++j) {
      const auto corner = [&](size_t row, size_t column) {
        return CCorner{rows[row][column], Unit(normals[row][column])};
      };
      Add(corner(i, j), corner(i + 1, j), corner(i + 1, j + 1));
      Add(corner(i, j), corner(i + 1, j + 1), corner(i, j + 1));
    }
  }
}

void CSolid::Flat(const std::vector<CVec>& corners, const CSurfacePaint& paint) {
  m_paints.push_back(paint);
  CVec normal;
  // Adds up the whole fan of cross products instead of taking one corner, so three corners in a
  // line at the start do not spoil the normal.
  for (size_t i = 0; i < corners.size(); ++i)
    normal = normal + Cross(corners[i] - corners[0], corners[(i + 1) % corners.size()] - corners[0]);
  normal = Unit(normal);
  // The fan starts at the first corner, which is why the plate must be convex. Fewer than three
  // corners leave a paint without triangles.
  for (size_t i = 1; i + 1 < corners.size(); ++i)
    Add({corners[0], normal}, {corners[i], normal}, {corners[i + 1], normal});
}

void CSolid::Prism(const std::vector<CVec>& lower, const std::vector<CVec>& upper, const CSurfacePaint& paint) {
  // Both outlines run the same way round, so their stored normals point the same way and one looks
  // into the body. Draw turns normals towards the viewer, so this does not show.
  Flat(lower, paint), Flat(upper, paint);
  for (size_t i = 0; i < lower.size(); ++i) {
    const size_t next = (i + 1) % lower.size();
    Flat({lower[i], lower[next], upper[next], upper[i]}, paint);
  }
}

// The ends become Flat plates, so the outline has to be convex too.
void CSolid::Block(const std::vector<CPoint2>& outline, double from, double to, const CSurfacePaint& paint) {
  std::vector<CVec> sides[2];
  for (const CPoint2& p : outline) sides[0].push_back({p.x, from, p.y}), sides[1].push_back({p.x, to, p.y});
  Prism(sides[0], sides[1], paint);
}

void CSolid::Spindle(const CVec& from, const CVec& to, int steps, const std::function<double(double share)>& radius,
                     const CSurfacePaint& paint) {
  std::vector<std::vector<CVec>> rings;
  // Needs at least one step, since the share divides by it. With 4 steps the radius is asked for
  // at 0, 0.25, 0.5, 0.75 and 1.
  for (int i = 0; i <= steps; ++i) {
    const double share = static_cast<double>(i) / steps;
    rings.push_back(Circle(from + (to - from) * share, to - from, radius(share)));
  }
  Skin(rings, paint);
}

void CSolid::Rod(const CVec& from, const CVec& to, double radius, double endRadius, const CSurfacePaint& paint) {
  std::vector<CVec> ends[2] = {Circle(from, to - from, radius), Circle(to, to - from, endRadius)};
  Skin({ends[0], ends[1]}, paint);
  // Skin has copied the rings by now. Flat closes its outline itself, so the repeated point must
  // go. The plates bring their own normals, which keeps the rim sharp; an end of radius 0 yields
  // triangles without area, which Draw skips.
  for (auto& end : ends) {
    end.pop_back();
    Flat(end, paint);
  }
}

void CSolid::Ball(const CVec& center, const CVec& radius, const CSurfacePaint& paint) {
  std::vector<std::vector<CVec>> rows;
  // Eleven rows from pole to pole, 18 degrees apart, with nineteen points each, 20 degrees apart;
  // the last point repeats the first to close the skin.
  for (int i = 0; i <= 10; ++i) {
    const double up = (i - 5) * std::numbers::pi / 10;
    auto& row = rows.emplace_back();
    for (int j = 0; j <= 18; ++j) {
      const double around = j % 18 * std::numbers::pi / 9;
      row.push_back({center.x + radius.x * std::cos(up) * std::cos(around),
                     center.y + radius.y * std::cos(up) * std::sin(around), center.z + radius.z * std::sin(up)});
    }
  }
  Skin(rows, paint);
}

CSolid::CExtent CSolid::Extent(const CView& view) const {
  const CTurned turned(view);
  // A body without triangles returns these inverted limits, with left greater than right.
  CExtent extent{1e9, 1e9, -1e9, -1e9};
  for (const CTriangle& triangle : m_triangles) {
    for (const CCorner& corner : triangle.corners) {
      const CVec p = turned.Picture(corner.at);
      extent = {std::min(extent.left, p.x), std::min(extent.top, -p.z), std::max(extent.right, p.x),
                std::max(extent.bottom, -p.z)};
    }
  }
  return extent;
}

CPoint2 CSolid::Seen(const CVec& at, const CView& view) {
  const CVec p = CTurned(view).Picture(at);
  return {p.x, -p.z};
}

void CSolid::Draw(CCanvas& canvas, CPoint2 at, double scale, const CView& view) const {
  if (m_triangles.empty()) return;
  constexpr int kFine = 4;  // samples along a pixel
  const CTurned turned(view);
  const CExtent extent = Extent(view);
  // Leaves a spare pixel on each side. With at.x = 100, a scale of 10 and an extent from -2.25 to
  // 2.25, left is 76 and width 48.
  const int left = static_cast<int>(std::floor(at.x + extent.left * scale)) - 1,
            top = static_cast<int>(std::floor(at.y + extent.top * scale)) - 1,
            width = static_cast<int>(std::ceil(at.x + extent.right * scale)) + 1 - left,
            height = static_cast<int>(std::ceil(at.y + extent.bottom * scale)) + 1 - top;
  const int columns = width * kFine, rows = height * kFine;
  std::vector<CSample> samples(static_cast<size_t>(columns) * rows);

  for (size_t n = 0; n < m_triangles.size(); ++n) {
    const CTriangle& triangle = m_triangles[n];
    CVec p[3];
    for (int i = 0; i < 3; ++i) {
      p[i] = turned.Picture(triangle.corners[i].at);
      p[i].x = (at.x + p[i].x * scale - left) * kFine;
      p[i].z = (at.y - p[i].z * scale - top) * kFine;
    }
    // Twice the signed area, in samples. Dividing by it cancels the sign, so triangles are filled
    // whichever way round they run; those seen edge-on would divide by almost nothing and are
    // skipped.
    const double area = (p[1].x - p[0].x) * (p[2].z - p[0].z) - (p[2].x - p[0].x) * (p[1].z - p[0].z);
    if (std::abs(area) < 1e-9) continue;
    const auto [x0, x1] = std::minmax({p[0].x, p[1].x, p[2].x});
    const auto [z0, z1] = std::minmax({p[0].z, p[1].z, p[2].z});
    // Samples sit at the middle of their cells: z0 = 2.3 starts at row 2, whose middle is 2.5.
    for (int row = std::max(0, static_cast<int>(std::ceil(z0 - 0.5))); row < rows && row + 0.5 <= z1; ++row) {
      for (int column = std::max(0, static_cast<int>(std::ceil(x0 - 0.5))); column < columns && column + 0.5 <= x1;
           ++column) {
        const double x = column + 0.5, z = row + 0.5;
        const double b = ((x - p[0].x) * (p[2].z - p[0].z) - (p[2].x - p[0].x) * (z - p[0].z)) / area,
                     c = ((p[1].x - p[0].x) * (z - p[0].z) - (x - p[0].x) * (p[1].z - p[0].z)) / area, a = 1 - b - c;
        // The small tolerance lets a sample on a shared edge belong to both triangles, so no slit
        // opens between them.
        if (a < -1e-9 || b < -1e-9 || c < -1e-9) continue;
        const double depth = p[0].y * a + p[1].y * b + p[2].y * c;
        CSample& sample = samples[static_cast<size_t>(row) * columns + column];
        // The stored depth is rounded to float and the new one is not, so a detail laid on a
        // surface should stand clearly before it rather than at equal depth.
        if (depth > sample.depth)
          sample = {static_cast<float>(depth), static_cast<int>(n), static_cast<float>(b), static_cast<float>(c)};
      }
    }
  }

  // What stands out before something further away gets a dark edge, as wide as most of a pixel.
  const double gap = 5 / scale;
  const auto depthAt = [&](int x, int y) {
    return x < 0 || y < 0 || x >= columns || y >= rows ? -std::numeric_limits<float>::infinity()
                                                       : samples[static_cast<size_t>(y) * columns + x].depth;
  };
  const auto isEdge = [&](int column, int row) {
    const double depth = depthAt(column, row);
    for (auto [dx, dy] : {std::pair{-3, 0}, {3, 0}, {0, -3}, {0, 3}}) {
      // A surface that only runs away from the viewer comes up as much on the other side.
      const double other = depthAt(column - dx, row - dy), slope = std::isinf(other) ? 0 : std::max(0.0, other - depth);
      // Beside the empty ground the difference is infinite, so the outline gets an edge. At a
      // scale of 10 the gap is 0.5 m; a slope falling 0.8 m over three samples rises as much on
      // the other side, which lifts the limit to 1.7 m, and stays plain.
      if (depth - depthAt(column + dx, row + dy) > gap + slope * 1.5) return true;
    }
    return false;
  };
  const double rise = view.rise * kRadians;
  // World has already applied turn and climb, so only the rise is left in this direction.
  const CVec toViewer{0, std::cos(rise), std::sin(rise)};
  CCanvas image(width, height);
  image.Shade(image.Bounds(), [&](int x, int y) {
    CColor sum(0, 0, 0, 0);
    for (int row = y * kFine; row < (y + 1) * kFine; ++row) {
      for (int column = x * kFine; column < (x + 1) * kFine; ++column) {
        const CSample& sample = samples[static_cast<size_t>(row) * columns + column];
        if (sample.triangle < 0) continue;
        const CTriangle& triangle = m_triangles[static_cast<size_t>(sample.triangle)];
        const auto& [p, q, r] = triangle.corners;
        const double a = 1 - sample.b - sample.c;
        // Place and normal go to the paint in the body's own coordinates, so markings stay where
        // they are on the body when the view changes.
        const CVec place = p.at * a + q.at * sample.b + r.at * sample.c;
        // Outwards is where the side that one sees looks to, even when the rounded normal points a little away.
        CVec side = Cross(q.at - p.at, r.at - p.at);
        // The order of the corners says nothing reliable about outwards, so the side is first
        // matched to the stored normals. If it then faces away from the viewer, the normal is
        // reversed and the inside of an open skin is lit as well.
        if (Dot(side, p.normal + q.normal + r.normal) < 0) side = side * -1;
        const double outwards = Dot(turned.World(side), toViewer) < 0 ? -1 : 1;
        const CVec normal = Unit(p.normal * a + q.normal * sample.b + r.normal * sample.c) * outwards,
                   world = turned.World(normal);
        CColor color = Lit(m_paints[static_cast<size_t>(triangle.part)](place, normal), world, toViewer);
        if (isEdge(column, row)) color = color * 0.42;
        // Capping each sample before the sum keeps edges smooth: one sample of 2 among three black
        // ones counts as 0.25, not 0.5. The alpha counts the samples hit.
        sum.r += std::min(1.0, color.r), sum.g += std::min(1.0, color.g), sum.b += std::min(1.0, color.b), ++sum.a;
      }
    }
    if (sum.a == 0) return sum;
    // The colour is averaged over the samples hit and the coverage goes into alpha: 4 of 16 give
    // an alpha of 0.25 without darkening the colour.
    return CColor(sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / (kFine * kFine));
  });
  canvas.Copy(image, image.Bounds(), {left, top});
}

}  // namespace painting
