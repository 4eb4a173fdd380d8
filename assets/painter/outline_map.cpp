/*
 * Reads named outlines from a table, fills them on a canvas, and lays the painted land over the
 * sea with relief and a coast.
 */
#include "painter/outline_map.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "tables/assets_folder.h"
#include "tables/text_table.h"

COutlines ReadOutlines(const std::string& name) {
  COutlines outlines;
  std::istringstream lines(ReadTableText(AssetsFolder() + "/map/" + name + ".txt"));
  for (std::string line; std::getline(lines, line);) {
    if (line.empty() || line[0] == '#') continue;
    std::istringstream steps(line);
    std::string key;
    steps >> key;
    std::vector<CPoint2> outline;
    int x = 0, y = 0, dx, dy;
    // The steps are added up as whole numbers before the division, so rounding does not build up:
    // 100,50 then 5,-10 gives (10, 5) and (10.5, 4).
    for (char comma; steps >> dx >> comma >> dy;) {
      x += dx, y += dy;
      outline.push_back({x / 10.0, y / 10.0});
    }
    outlines[key].push_back(std::move(outline));
  }
  if (outlines.empty()) throw std::runtime_error("no outlines in " + name);
  return outlines;
}

void FillOutlines(CCanvas& canvas, const COutlines& outlines, const std::string& key, const CColor& color) {
  const auto found = outlines.find(key);
  if (found == outlines.end()) throw std::runtime_error("no outline is called " + key);
  for (const std::vector<CPoint2>& outline : found->second) {
    canvas.Polygon(outline, color);
    canvas.Lines(outline, color, 0.7);  // closes the seam between neighbours
  }
}

void LayLandOnSea(CCanvas& canvas, const CCanvas& land) {
  canvas.Shade({0, 0, land.Width(), land.Height()}, [&](int x, int y) {
    const CColor own = land.Pixel(x, y);
    const auto cover = [&](int dx, int dy) {
      const int nx = std::clamp(x + dx, 0, land.Width() - 1), ny = std::clamp(y + dy, 0, land.Height() - 1);
      return land.Pixel(nx, ny).a;
    };
    if (own.a < 0.5) {  // shallow water along the coast
      // Looks two pixels away on four sides: one covered neighbour gives an alpha of 0.105, open
      // sea gives 0.
      const double near = (cover(-2, 0) + cover(2, 0) + cover(0, -2) + cover(0, 2)) / 4;
      return CColor(0.75, 0.9, 0.97, 0.42 * near);
    }
    const double slope = Noise(x / 14.0 + 0.12, y / 14.0, 4, 61) - Noise(x / 14.0 - 0.12, y / 14.0, 4, 61);
    // Light comes from the upper left: an edge open to that side is brightened, one open to the
    // lower right darkened.
    const double edge = cover(-1, -1) < 0.5 ? 1.25 : cover(1, 1) < 0.5 ? 0.6 : 1;
    // Takes the coverage out of the colour, or half-covered edge pixels would turn dark once made
    // opaque; alpha is at least 0.5 here.
    const CColor lit = CColor(own.r / own.a, own.g / own.a, own.b / own.a) * ((0.98 + slope * 1.2) * edge);
    return lit.Alpha(1);
  });
}
