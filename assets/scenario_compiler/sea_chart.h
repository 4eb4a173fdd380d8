// The shortest ways over the sea that keep off the coast.
#pragma once

#include <map>
#include <utility>
#include <vector>

#include "platform/geometry.h"
#include "tables/map_outline.h"

// The cells that a ship crosses on its way are all sea. The way back may cross others.
bool IsLegClear(const CMapRaster& land, CPoint from, CPoint to);

class CSeaChart {
 public:
  explicit CSeaChart(const CMapRaster& land);

  bool IsSea(CPoint p) const { return m_land.Contains(p.x, p.y) && m_cost[Cell(p.x, p.y)] > 0; }

  // The way from one sea cell to another as few straight legs, all free of land. Empty when there is none.
  const std::vector<CPoint>& FindWay(CPoint from, CPoint to);

 private:
  int Cell(int x, int y) const { return y * m_land.width + x; }
  bool IsOpen(CPoint a, CPoint b) const { return IsLegClear(m_land, a, b) && IsLegClear(m_land, b, a); }
  std::vector<CPoint> Search(int nStart, int nGoal);
  std::vector<CPoint> Straighten(const std::vector<CPoint>& way) const;
  CPoint FindBetween(const std::vector<CPoint>& way) const;

  const CMapRaster& m_land;
  std::vector<float> m_cost;  // 0: no way for ships
  std::vector<float> m_length;
  std::vector<int> m_before;
  std::map<std::pair<CPoint, CPoint>, std::vector<CPoint>> m_ways;
};

// One for the whole program: all games share the sea, and so the ways that were found.
CSeaChart& GetSeaChart();
