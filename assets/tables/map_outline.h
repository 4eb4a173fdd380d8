// The coast of the game's map, in map units: 1024 x 660 of them, 14 km each.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/geometry.h"

constexpr int kMapWidth = 1024;
constexpr int kMapHeight = 660;

struct CMapPoint {
  double x, y;
};

// The map's projection: degrees east (0 to 360) and north.
CMapPoint ToMap(double longitude, double latitude);

using CMapRing = std::vector<CMapPoint>;

// Closed outlines; what lies inside an odd number of them is land.
std::vector<CMapRing> ReadOutline();

// Cells of one byte, row by row from the north.
struct CMapRaster {
  int width, height;
  std::vector<uint8_t> cells;

  bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
  uint8_t& At(int x, int y) { return cells[static_cast<size_t>(y) * width + x]; }
  uint8_t At(int x, int y) const { return cells[static_cast<size_t>(y) * width + x]; }
};

// How much of each cell is land, 0 to 255.
CMapRaster CoverLand(const std::vector<CMapRing>& outline, int nCellsPerUnit);

// One cell a map unit, 0 sea and 1 land, as the fleets sail: harbours that lie up a river or behind islands are
// opened to the sea (fairways.txt).
const CMapRaster& GetLandMask();

// The sea cells of the mask that ships reach from the Pacific; 1 for each.
std::vector<uint8_t> ReachableSea(const CMapRaster& land);
