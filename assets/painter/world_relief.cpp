/*
 * Builds the relief of a map from an outline and tables, and colours points from it on demand.
 * MakeRelief measures the coast into its grid, raises ranges and trenches from the mountain table,
 * and last spreads the land covers; that step reads the coast grid, which must be filled before
 * it. LandColor and SeaColor just read the finished grids and add noise for small forms.
 * DrawRivers stands apart: it reads its own table and draws straight onto a cairo context, in map
 * units times nScale.
 */
#include "painter/world_relief.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "tables/assets_folder.h"
#include "tables/text_table.h"

namespace {

// Splits the cell at '>' and projects the places in order, so "135.5,34>136,35" gives two points;
// std::stod throws where a part doesn't begin with a number.
std::vector<CMapPoint> ReadCourse(const CTableRow& row, const std::string& key, const CProjection& project) {
  std::vector<CMapPoint> points;
  for (const std::string& text : row.List(key, '>')) {
    const size_t comma = text.find(',');
    if (comma == std::string::npos) row.Fail("a place is degrees east,north");
    points.push_back(project(std::stod(text.substr(0, comma)), std::stod(text.substr(comma + 1))));
  }
  return points;
}

// Projects p on the segment and clamps to its ends: from (0,0) to (10,0) the point (13,4) has t =
// 1.3, cut to 1, and the distance 5. A segment of no length counts as a point, which AddRange
// needs for the last place of a crest.
double DistanceToSegment(CMapPoint p, CMapPoint a, CMapPoint b) {
  const double dx = b.x - a.x, dy = b.y - a.y, length = dx * dx + dy * dy;
  const double t = length > 0 ? std::clamp(((p.x - a.x) * dx + (p.y - a.y) * dy) / length, 0.0, 1.0) : 0;
  return std::hypot(p.x - a.x - t * dx, p.y - a.y - t * dy);
}

// Each range rises to its crest; where two overlap the higher one holds, a little raised by the other.
void AddRange(CField& field, const std::vector<CMapPoint>& crest, double height, double width, bool bTrench) {
  const int scale = field.CellsPerUnit();
  // At four widths near is 4 and 1 + 4 * 4 = 17, so the term subtracted from the rise below brings
  // it to zero just here and the range ends without a step.
  const double reach = width * 4;
  double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
  for (const CMapPoint& p : crest) {
    left = std::min(left, p.x - reach), right = std::max(right, p.x + reach);
    top = std::min(top, p.y - reach), bottom = std::max(bottom, p.y + reach);
  }
  for (int y = std::max(0, int(top * scale)); y < std::min<double>(field.Height(), bottom * scale); ++y) {
    for (int x = std::max(0, int(left * scale)); x < std::min<double>(field.Width(), right * scale); ++x) {
      // Values belong to the middle of a cell, hence the half; Between takes it off again.
      const CMapPoint p{(x + 0.5) / scale, (y + 0.5) / scale};
      double distance = 1e9;
      for (size_t i = 0; i < crest.size(); ++i)
        distance = std::min(distance, DistanceToSegment(p, crest[i], crest[std::min(i + 1, crest.size() - 1)]));
      if (distance >= reach) continue;
      const double near = distance / width;
      // The factor 1.026 makes up for the subtracted tail, so the crest itself gets the full
      // height; one width away about 39 percent remain.
      double rise = height * (std::pow(1 + near * near, -1.3) - std::pow(17, -1.3)) * 1.026;
      if (bTrench) {  // grows shallow towards its ends
        const auto from = [&](CMapPoint end) { return std::hypot(p.x - end.x, p.y - end.y); };
        // Zero at both ends of the crest and full from 22 map units on; 11 units from the nearer
        // end it is half.
        rise *= std::min(1.0, std::min(from(crest.front()), from(crest.back())) / 22);
      }
      float& value = field.At(x, y);
      // A rise of 1000 over 2000 gives 2000 + 180 = 2180. On an empty cell the rise stands as it
      // is.
      value = static_cast<float>(std::max<double>(value, rise) + 0.18 * std::min<double>(value, rise));
    }
  }
}

// Exact distances on a grid, by columns and then along the rows (Felzenszwalb and Huttenlocher).
void SquaredDistances(std::vector<float>& grid, int width, int height) {
  // One line in linear time: a parabola stands on every cell, and the result is the lowest of
  // them. v holds the cells whose parabolas show in this lower envelope, z[k] and z[k + 1] the
  // borders between which v[k] is lowest.
  const auto line = [](const std::vector<float>& f, std::vector<float>& out, int n) {
    // Kept from call to call so that lines don't allocate anew; assign clears what the last line
    // left. z is one longer, as z[k + 1] is written too.
    static thread_local std::vector<int> v;
    static thread_local std::vector<double> z;
    v.assign(n, 0), z.assign(n + 1, 0);
    int k = 0;
    z[0] = -1e20, z[1] = 1e20;
    for (int q = 1; q < n; ++q) {
      // Where the parabolas of p and q cross; with equal values at 0 and 4 that is 16 / 8 = 2,
      // midway.
      const auto meet = [&](int p) { return ((f[q] + double(q) * q) - (f[p] + double(p) * p)) / (2.0 * (q - p)); };
      // Parabolas that the new one hides wholly are dropped from the end. The border z[0] = -1e20
      // lies below any crossing of the values used here, so k doesn't fall under 0.
      double s = meet(v[k]);
      while (s <= z[k]) s = meet(v[--k]);
      v[++k] = q;
      z[k] = s, z[k + 1] = 1e20;
    }
    k = 0;
    for (int q = 0; q < n; ++q) {
      while (z[k + 1] < q) ++k;
      out[q] = static_cast<float>((q - v[k]) * double(q - v[k]) + f[v[k]]);
    }
  };
  // Sized for the longer side, since both directions share them.
  std::vector<float> from(std::max(width, height)), to(from.size());
  for (int x = 0; x < width; ++x) {
    for (int y = 0; y < height; ++y) from[y] = grid[size_t(y) * width + x];
    line(from, to, height);
    for (int y = 0; y < height; ++y) grid[size_t(y) * width + x] = to[y];
  }
  // The rows start from the squared distances within the columns; adding the squared distance
  // along the row makes the sum exact, so this pass must come second.
  for (int y = 0; y < height; ++y) {
    std::copy_n(&grid[size_t(y) * width], width, from.begin());
    line(from, to, width);
    std::copy_n(to.begin(), width, &grid[size_t(y) * width]);
  }
}

void MeasureCoast(CField& coast, const std::vector<CMapRing>& outline) {
  const CMapRaster land = CoverLand(outline, coast.CellsPerUnit());
  std::vector<float> toLand(land.cells.size()), toSea(land.cells.size());
  for (size_t i = 0; i < land.cells.size(); ++i) {
    // Zero marks the cells to be reached; the large number must exceed any squared distance on the
    // grid, or cells far from a coast would come out too near.
    toLand[i] = land.cells[i] >= 96 ? 0 : 1e10f;
    toSea[i] = land.cells[i] < 96 ? 0 : 1e10f;
  }
  SquaredDistances(toLand, land.width, land.height);
  SquaredDistances(toSea, land.width, land.height);
  for (int y = 0; y < land.height; ++y)
    for (int x = 0; x < land.width; ++x) {
      const size_t i = size_t(y) * land.width + x;
      // One of the two roots is zero in each cell, so the sign tells land from sea. At two cells
      // per unit, a sea cell 6 cells from land gets 3.
      coast.At(x, y) = (std::sqrt(toLand[i]) - std::sqrt(toSea[i])) / coast.CellsPerUnit();
    }
}

void SetColor(cairo_t* cr, const CColor& color) { cairo_set_source_rgba(cr, color.r, color.g, color.b, color.a); }

// Round its course a lake narrows towards both ends, and its shore winds.
void DrawLake(cairo_t* cr, const std::vector<CMapPoint>& course, double width, int nScale) {
  // The way from the start to each place; the course needs at least two different places, as the
  // shores take their direction from its segments.
  std::vector<double> lengths{0};
  for (size_t i = 1; i < course.size(); ++i)
    lengths.push_back(lengths.back() + std::hypot(course[i].x - course[i - 1].x, course[i].y - course[i - 1].y));
  constexpr int kSteps = 40;
  const auto shore = [&](int step, int side) {
    const double way = lengths.back() * step / kSteps;
    size_t i = 1;
    while (i + 1 < course.size() && lengths[i] < way) ++i;
    const CMapPoint a = course[i - 1], b = course[i];
    const double length = lengths[i] - lengths[i - 1], t = (way - lengths[i - 1]) / length;
    const double x = a.x + (b.x - a.x) * t, y = a.y + (b.y - a.y) * t;
    // Dividing by nScale samples the noise in map units, so a lake keeps its shape at every scale;
    // 41 + side gives the two shores different noise.
    const double wind = Noise(x / nScale / 1.6, y / nScale / 1.6, 3, 41 + side);
    // The sine is zero at the first and last step, so the shores meet there. Halfway, noise of 0.5
    // puts the shore 0.6 widths from the course.
    const double half = side * width * (0.25 + 0.7 * wind) * std::pow(std::sin(step * std::numbers::pi / kSteps), 0.6);
    cairo_line_to(cr, x - (b.y - a.y) / length * half, y + (b.x - a.x) / length * half);
  };
  // Down one shore and back along the other, so that the points run round the lake in one closed
  // path.
  for (int step = 0; step <= kSteps; ++step) shore(step, 1);
  for (int step = kSteps; step >= 0; --step) shore(step, -1);
  cairo_close_path(cr);
  SetColor(cr, CColor(0x4F8CA6));
  // Keeps the path for the outline; the stroke then clears it for the next shape.
  cairo_fill_preserve(cr);
  SetColor(cr, CColor(0x23301F, nScale > 1 ? 0.7 : 0.35));
  cairo_set_line_width(cr, nScale > 1 ? 1 : 0.5);
  cairo_stroke(cr);
}

CColor CoverColor(const CTableRow& row) {
  static const std::vector<std::string> kCovers{"taiga",  "tundra", "forest",  "farm",    "steppe",
                                                "desert", "jungle", "savanna", "outback", "ice"};
  // In the order of kCovers: the index of the name picks the colour, so a new cover needs an entry
  // at the same place in both.
  static const std::array kColors{CColor(0x6B8465), CColor(0x9AA089), CColor(0x7C9A62), CColor(0xA3B070),
                                  CColor(0xB4AF7F), CColor(0xCFBE97), CColor(0x527F4C), CColor(0xA6A767),
                                  CColor(0xC99D6C), CColor(0xBDB29C)};
  return kColors[row.Choice("cover", kCovers)];
}

void SpreadCover(CWorldRelief& world, const std::vector<CTableRow>& rows, const CProjection& project) {
  std::vector<std::pair<CMapPoint, CColor>> places;
  for (const CTableRow& row : rows) places.emplace_back(project(row.Real("east"), row.Real("north")), CoverColor(row));
  for (int y = 0; y < kMapHeight; ++y) {
    for (int x = 0; x < kMapWidth; ++x) {
      // The coast grid has two cells per unit and the cover grids one. Skipped cells stay zero,
      // and the margin of 4 units keeps them away from the shore, where LandColor blends
      // neighbouring cells.
      if (world.coast.At(x * 2, y * 2) > 4) continue;  // the open sea needs none
      // Shifted by noise, so that the borders of the covers wind.
      const double px = x + 44 * (Noise(x / 45.0, y / 45.0, 4, 3) - 0.5);
      const double py = y + 44 * (Noise(x / 45.0, y / 45.0, 4, 4) - 0.5);
      double r = 0, g = 0, b = 0, sum = 0;
      for (const auto& [at, color] : places) {
        // The 20 avoids a division by zero at a place itself. Weights fall with the sixth power of
        // the distance: places 10 and 20 units away have 120 and 420 here, so the nearer counts
        // about 43 times as much.
        const double d2 = (at.x - px) * (at.x - px) + (at.y - py) * (at.y - py) + 20;
        const double weight = 1 / (d2 * d2 * d2);
        r += color.r * weight, g += color.g * weight, b += color.b * weight, sum += weight;
      }
      world.cover[0].At(x, y) = static_cast<float>(r / sum);
      world.cover[1].At(x, y) = static_cast<float>(g / sum);
      world.cover[2].At(x, y) = static_cast<float>(b / sum);
    }
  }
}

}  // namespace

float CField::Between(double mapX, double mapY) const {
  // The limit keeps left + 1 within the grid, and points beyond the map take the values of its
  // edge. At two cells per unit, mapX 3 gives 5.5, half of cell 5 and half of cell 6.
  const double x = std::clamp(mapX * m_nScale - 0.5, 0.0, m_nWidth - 1.001);
  const double y = std::clamp(mapY * m_nScale - 0.5, 0.0, m_nHeight - 1.001);
  const int left = static_cast<int>(x), top = static_cast<int>(y);
  const float u = static_cast<float>(x - left), v = static_cast<float>(y - top);
  const float upper = At(left, top) * (1 - u) + At(left + 1, top) * u;
  const float lower = At(left, top + 1) * (1 - u) + At(left + 1, top + 1) * u;
  return upper * (1 - v) + lower * v;
}

void CField::Soften(int nRadius) {
  const auto pass = [&](int n, int count, size_t step, size_t lineStep) {
    std::vector<float> line(n);
    for (int i = 0; i < count; ++i) {
      float* p = &m_values[i * lineStep];
      // The copy is needed because the window still reads cells that have been overwritten.
      for (int k = 0; k < n; ++k) line[k] = p[k * step];
      double sum = 0;
      for (int k = -nRadius; k <= nRadius; ++k) sum += line[std::clamp(k, 0, n - 1)];
      for (int k = 0; k < n; ++k) {
        p[k * step] = static_cast<float>(sum / (2 * nRadius + 1));
        sum += line[std::min(k + nRadius + 1, n - 1)] - line[std::max(k - nRadius, 0)];
      }
    }
  };
  pass(m_nWidth, m_nHeight, 1, m_nWidth);
  pass(m_nHeight, m_nWidth, m_nWidth, 1);
}

CWorldRelief MakeRelief(const std::vector<CMapRing>& outline, const std::string& mountains, const std::string& covers,
                        const CProjection& project, double kmPerUnit) {
  const std::string folder = AssetsFolder() + "/map/";
  CWorldRelief made;
  MeasureCoast(made.coast, outline);
  for (const CTableRow& row : ReadTable(folder + mountains)) {
    const int nHeight = row.Int("height");
    // The sign of the height picks the grid, and its amount is stored, so trench depths are
    // positive. Widths come in km: 140 at 14 km per unit make 10 units.
    AddRange(nHeight > 0 ? made.height : made.trench, ReadCourse(row, "crest", project), std::abs(nHeight),
             row.Real("width") / kmPerUnit, nHeight < 0);
  }
  SpreadCover(made, ReadTable(folder + covers), project);
  return made;
}

const CWorldRelief& WorldRelief() {
  // The first call does the whole work, later ones return the same object; the language lets just
  // one thread build it.
  static const CWorldRelief world = MakeRelief(ReadOutline(), "mountains.txt", "land_cover.txt", ToMap, kKmPerMapUnit);
  return world;
}

CColor CWorldRelief::LandColor(double mapX, double mapY, int nDetail) const {
  // The height with its small forms: ridges where the land is high, soft hills elsewhere.
  const auto ground = [&](double x, double y) {
    const double base = height.Between(x, y);
    // Highest where the noise passes 0.5, which draws sharp lines; noise from 0 to 1 scales the
    // base height by 0.45 to 1.3.
    const double ridge = 1 - std::abs(2 * Noise(x / 5, y / 5, nDetail, 11) - 1);
    return base * (0.45 + 0.85 * ridge * ridge) + 260 * Noise(x / 7, y / 7, nDetail - 1, 12);
  };
  // With finer forms the slope is taken over a shorter step, or they would be smoothed away.
  const double kStep = nDetail > 3 ? 0.35 : 0.8;
  const double here = ground(mapX, mapY);
  const double slopeX = (ground(mapX + kStep, mapY) - here) / kStep;
  const double slopeY = (ground(mapX, mapY + kStep) - here) / kStep;
  // Light from the north-west.
  const double light = std::clamp((slopeX + slopeY) / 2300, -0.34, 0.30);

  const double base = height.Between(mapX, mapY);
  CColor color(cover[0].Between(mapX, mapY), cover[1].Between(mapX, mapY), cover[2].Between(mapX, mapY));
  color = Mix(color, CColor(0xA08B68), std::clamp((base - 700) / 3600, 0.0, 0.6));
  // North of y = 300 the snow line sinks by 9 m a unit: at y = 100 it lies at 3800.
  const double snowLine = 5600 - std::max(0.0, 300 - mapY) * 9;
  color = Mix(color, CColor(0xF4F4F0), std::clamp((0.5 * (here + base) - snowLine) / 1500, 0.0, 0.85));
  color = color * (0.97 + 0.07 * Noise(mapX * 1.7, mapY * 1.7, 3, 13));
  return light > 0 ? Mix(color, CColor(0xFFFBE8), light) : color * (1 + light);
}

CColor CWorldRelief::SeaColor(double mapX, double mapY) const {
  // The first numbers are map units from the coast, not metres. A distance of 7 falls between 4
  // and 10 and mixes their colours half and half; beyond 150 the last colour holds.
  static const std::array<std::pair<double, CColor>, 7> kDepths{{{0, CColor(0x7FB4BD)},
                                                                 {1.2, CColor(0x629DB0)},
                                                                 {4, CColor(0x45819F)},
                                                                 {10, CColor(0x326A8D)},
                                                                 {24, CColor(0x27587C)},
                                                                 {60, CColor(0x204B6D)},
                                                                 {150, CColor(0x1B4162)}}};
  const double swell = Noise(mapX / 26, mapY / 26, 5, 21) - 0.5;
  double depth = std::max(0.0, static_cast<double>(coast.Between(mapX, mapY)));
  // Noise bends the bands of colour: a distance of 10 with a swell of 0.2 becomes 12.2 + 1.2 =
  // 13.4.
  depth = std::max(0.0, depth * (1 + 1.1 * swell) + std::min(depth, 6.0) * swell);
  size_t i = 1;
  while (i + 1 < kDepths.size() && depth > kDepths[i].first) ++i;
  const double t = (depth - kDepths[i - 1].first) / (kDepths[i].first - kDepths[i - 1].first);
  CColor color = Mix(kDepths[i - 1].second, kDepths[i].second, std::clamp(t, 0.0, 1.0));
  // The difference to a point a little south-east works like a slope and shades the sea floor; it
  // fades out within 8 units of the coast.
  const double floor = Noise(mapX / 9, mapY / 9, 5, 22) - Noise((mapX + 0.8) / 9, (mapY + 0.8) / 9, 5, 22);
  color = color * (1 + std::clamp(floor * 0.9, -0.07, 0.07) * std::min(1.0, depth / 8));
  // A trench of 7500 m mixes in half of the dark colour, 0.62 is the most, and next to the coast
  // it vanishes.
  return Mix(color, CColor(0x0F2A49), std::min(0.62, trench.Between(mapX, mapY) / 15000 * std::min(1.0, depth / 2)));
}

void DrawRivers(cairo_t* cr, const std::string& table, const CProjection& project, double kmPerUnit, int nScale) {
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
  cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
  for (const CTableRow& row : ReadTable(AssetsFolder() + "/map/" + table)) {
    const double width = row.Real("width") / kmPerUnit * nScale;
    std::vector<CMapPoint> course = ReadCourse(row, "course", project);
    for (CMapPoint& p : course) p = {p.x * nScale, p.y * nScale};
    // Over 12 km wide it is drawn as a lake. A single place becomes a level course of 1.2 widths,
    // because DrawLake needs a direction.
    if (row.Real("width") > 12) {
      if (course.size() == 1)
        course = {{course[0].x - width * 0.6, course[0].y}, {course[0].x + width * 0.6, course[0].y}};
      DrawLake(cr, course, width, nScale);
      continue;
    }
    // Between the places of the table a river winds.
    std::vector<CMapPoint> bends{course[0]};
    for (size_t i = 1; i < course.size(); ++i) {
      const CMapPoint a = course[i - 1], b = course[i];
      const double length = std::hypot(b.x - a.x, b.y - a.y);
      // A bend about every 1.2 map units, and at least one step, so that the next place is reached
      // however near it is.
      const int nSteps = std::max(1, static_cast<int>(length / (1.2 * nScale)));
      for (int step = 1; step <= nSteps; ++step) {
        const double t = static_cast<double>(step) / nSteps;
        const double x = a.x + (b.x - a.x) * t, y = a.y + (b.y - a.y) * t;
        // Zero at the end of each stretch, so the river passes through the places of the table;
        // stretches under 20 units swing less.
        const double swing = 5.0 * nScale * std::sin(t * std::numbers::pi) * std::min(1.0, length / (20.0 * nScale));
        bends.push_back({x + swing * (Noise(x / nScale / 6, y / nScale / 6, 3, 31) - 0.5),
                         y + swing * (Noise(x / nScale / 6, y / nScale / 6, 3, 32) - 0.5)});
      }
    }
    // The stroke before has cleared the path, so the first cairo_line_to starts a new one; the
    // caller must leave no open path either.
    for (const CMapPoint& p : bends) cairo_line_to(cr, p.x, p.y);
    SetColor(cr, CColor(0x5C93A8, nScale > 1 ? 0.9 : 0.75));
    cairo_set_line_width(cr, std::max(width, nScale > 1 ? 1.2 : 0.55));
    cairo_stroke(cr);
  }
}
