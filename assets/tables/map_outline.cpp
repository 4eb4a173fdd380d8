/*
 * Turns the coast file into rings of points, the rings into a raster of land cover, and that into
 * a mask of land and sea. GetLandMask runs these steps once, on its first call, and draws the
 * fairways over the result in the order of their rows, so a later row wins where two cross.
 * ReachableSea then floods a mask it is given from one fixed cell.
 */
#include "tables/map_outline.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "tables/assets_folder.h"
#include "tables/text_table.h"

// Linear in both directions, with y growing southwards: 140 east, 35 north gives 518.3, 199.35.
CMapPoint ToMap(double longitude, double latitude) { return {7.3 * (longitude - 69), 477.6 - 7.95 * latitude}; }

std::vector<CMapRing> ReadOutline() {
  std::vector<CMapRing> rings;
  std::istringstream lines(ReadTableText(AssetsFolder() + "/map/coast.txt"));
  for (std::string line; std::getline(lines, line);) {
    if (line.empty() || line[0] == '#') continue;
    CMapRing ring;
    std::istringstream steps(line);
    int x = 0, y = 0, dx, dy;
    // Each pair is a step from the point before, in twentieths of a unit, and the first counts
    // from 0,0: "200,100 20,-10" gives 10,5 and 11,4.5.
    for (char comma; steps >> dx >> comma >> dy;) {
      x += dx, y += dy;
      ring.push_back({x / 20.0, y / 20.0});
    }
    rings.push_back(std::move(ring));
  }
  return rings;
}

CMapRaster CoverLand(const std::vector<CMapRing>& outline, int nCellsPerUnit) {
  const int width = kMapWidth * nCellsPerUnit, height = kMapHeight * nCellsPerUnit;
  CMapRaster raster{width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height)};

  // Four sample lines a cell; along each the exact stretch of land is known.
  constexpr int kLines = 4;
  std::vector<std::vector<float>> crossings(static_cast<size_t>(height) * kLines);
  for (const CMapRing& ring : outline) {
    for (size_t i = 0; i < ring.size(); ++i) {
      CMapPoint a = ring[i], b = ring[(i + 1) % ring.size()];
      if (a.y > b.y) std::swap(a, b);
      const double scale = nCellsPerUnit * kLines;
      // The range takes in the line at the upper end but not the one at the lower, so a corner
      // shared by two edges is not counted twice. A level edge gets no lines, which also keeps b.y
      // - a.y from being zero below.
      const int nFirst = std::max(0, static_cast<int>(std::ceil(a.y * scale - 0.5)));
      const int nLast = std::min(height * kLines, static_cast<int>(std::ceil(b.y * scale - 0.5)));
      for (int line = nFirst; line < nLast; ++line) {
        const double y = (line + 0.5) / scale;
        crossings[line].push_back(static_cast<float>((a.x + (b.x - a.x) * (y - a.y) / (b.y - a.y)) * nCellsPerUnit));
      }
    }
  }
  std::vector<float> covered(width);
  for (int y = 0; y < height; ++y) {
    std::fill(covered.begin(), covered.end(), 0.f);
    for (int line = y * kLines; line < (y + 1) * kLines; ++line) {
      std::vector<float>& xs = crossings[line];
      std::sort(xs.begin(), xs.end());
      // Sorted crossings pair up: land runs from the first to the second, from the third to the
      // fourth.
      for (size_t i = 0; i + 1 < xs.size(); i += 2) {
        const float from = std::clamp(xs[i], 0.f, static_cast<float>(width));
        const float to = std::clamp(xs[i + 1], 0.f, static_cast<float>(width));
        // End cells count in part: from 2.25 to 4.5 adds 0.75, 1 and 0.5 to cells 2, 3 and 4.
        for (int x = static_cast<int>(from); x < width && x < to; ++x)
          covered[x] += std::min(to, x + 1.f) - std::max(from, static_cast<float>(x));
      }
    }
    for (int x = 0; x < width; ++x)
      raster.At(x, y) = static_cast<uint8_t>(std::clamp(covered[x] / kLines * 255.f + 0.5f, 0.f, 255.f));
  }
  return raster;
}

static CMapRaster MakeLandMask() {
  CMapRaster mask = CoverLand(ReadOutline(), 1);
  for (uint8_t& cell : mask.cells) cell = cell >= 128;

  for (const CTableRow& row : ReadTable(AssetsFolder() + "/map/fairways.txt")) {
    std::vector<CPoint> points;
    for (const std::string& text : row.List("points", '>')) {
      const std::vector<std::string> xy = SplitText(text, ',');
      if (xy.size() != 2) row.Fail("a point is x,y");
      points.push_back({ToInt(xy[0], row), ToInt(xy[1], row)});
    }
    const uint8_t cell = row.Choice("kind", {"sea", "land"}) == 1;
    for (size_t i = 0; i < points.size(); ++i) {
      // The last point is paired with itself, so a row with a single point still marks its cell;
      // the 1 in nSteps then avoids a division by zero.
      const CPoint a = points[i], b = points[std::min(i + 1, points.size() - 1)];
      const int nSteps = std::max({std::abs(b.x - a.x), std::abs(b.y - a.y), 1});
      for (int step = 0; step <= nSteps; ++step) {
        const int x = a.x + (b.x - a.x) * step / nSteps, y = a.y + (b.y - a.y) * step / nSteps;
        if (mask.Contains(x, y)) mask.At(x, y) = cell;
        // No diagonal step: a ship must find the way cell by cell.
        const int nBefore = a.x + (b.x - a.x) * std::max(step - 1, 0) / nSteps;
        // Going from 0,0 to 1,1 also marks 0,1, which joins the two cells by their sides.
        if (mask.Contains(nBefore, y)) mask.At(nBefore, y) = cell;
      }
    }
  }
  return mask;
}

const CMapRaster& GetLandMask() {
  static const CMapRaster mask = MakeLandMask();
  return mask;
}

std::vector<uint8_t> ReachableSea(const CMapRaster& land) {
  std::vector<uint8_t> sea(land.cells.size());
  // The flood does not test this cell: it must be sea and lie inside the raster.
  std::vector<CPoint> open{{1000, 500}};  // the Pacific
  sea[static_cast<size_t>(500) * land.width + 1000] = 1;
  while (!open.empty()) {
    const CPoint p = open.back();
    open.pop_back();
    for (const CPoint next : {CPoint{p.x + 1, p.y}, {p.x - 1, p.y}, {p.x, p.y + 1}, {p.x, p.y - 1}}) {
      if (!land.Contains(next.x, next.y) || land.At(next.x, next.y)) continue;
      uint8_t& cell = sea[static_cast<size_t>(next.y) * land.width + next.x];
      // Marked when it is put on the stack, so no cell gets there twice.
      if (!cell) cell = 1, open.push_back(next);
    }
  }
  return sea;
}
