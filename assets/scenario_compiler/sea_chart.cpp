/*
 * Finds ways for ships over a raster of land and sea with an A* search and reduces them to a few
 * straight legs. The constructor prices the reachable sea cells; a cost of 0 bars a cell from then
 * on. FindWay looks in its store first, and on a miss Search walks the cells before Straighten and
 * FindBetween thin out the chain. The working tables are members that every search overwrites, so
 * two searches must not run at once.
 */
#include "scenario_compiler/sea_chart.h"

#include <algorithm>
#include <cmath>
#include <queue>

#include "platform/line_stepper.h"

bool IsLegClear(const CMapRaster& land, CPoint from, CPoint to) {
  CLineStepper line;
  line.Init(from, to);
  // Points beyond the raster count as open; only a land cell on it blocks the leg.
  for (line.Advance(); line.GetPoint().IsSet(); line.Advance()) {
    const CPoint p = line.GetPoint();
    if (land.Contains(p.x, p.y) && land.At(p.x, p.y)) return false;
  }
  return true;
}

CSeaChart::CSeaChart(const CMapRaster& land) : m_land(land), m_cost(land.cells.size()) {
  // Near land a step costs more, so that routes run in open water where there is some.
  const std::vector<uint8_t> sea = ReachableSea(land);
  for (int y = 0; y < land.height; ++y) {
    for (int x = 0; x < land.width; ++x) {
      if (!sea[Cell(x, y)]) continue;
      int nNear = 0;
      for (int dy = -3; dy <= 3; ++dy)
        for (int dx = -3; dx <= 3; ++dx) nNear += land.Contains(x + dx, y + dy) && land.At(x + dx, y + dy) ? 1 : 0;
      // One land cell among the 7 by 7 makes a step cost 1.12, eight or more 1.96. No sea cell
      // costs less than 1, which the guess in Search relies on.
      m_cost[Cell(x, y)] = 1 + std::min(nNear, 8) * 0.12f;
    }
  }
}

const std::vector<CPoint>& CSeaChart::FindWay(CPoint from, CPoint to) {
  // An empty result is stored too, so a hopeless search runs only once. Map nodes stay put, so the
  // returned reference survives later calls.
  const auto [it, bNew] = m_ways.try_emplace({from, to});
  if (bNew) it->second = Search(Cell(from.x, from.y), Cell(to.x, to.y));
  return it->second;
}

std::vector<CPoint> CSeaChart::Search(int nStart, int nGoal) {
  m_length.assign(m_cost.size(), 1e9f);
  m_before.assign(m_cost.size(), -1);
  const int nGoalX = nGoal % m_land.width, nGoalY = nGoal / m_land.width;
  const auto guess = [&](int cell) {
    const int dx = std::abs(cell % m_land.width - nGoalX), dy = std::abs(cell / m_land.width - nGoalY);
    // Diagonal steps, then straight ones, at the lowest cost: 10 by 4 cells give 11.64. It never
    // overestimates, so the goal's length is final once it tops the queue.
    return std::max(dx, dy) + 0.41f * std::min(dx, dy);
  };
  using CStep = std::pair<float, int>;
  std::priority_queue<CStep, std::vector<CStep>, std::greater<>> open;
  m_length[nStart] = 0;
  open.emplace(guess(nStart), nStart);
  while (!open.empty() && open.top().second != nGoal) {
    const auto [estimate, cell] = open.top();
    open.pop();
    // A cell is queued again whenever a shorter way to it turns up; its older entries are dropped
    // here. The margin absorbs float rounding.
    if (estimate > m_length[cell] + guess(cell) + 0.01f) continue;
    const int x = cell % m_land.width, y = cell / m_land.width;
    for (int dy = -1; dy <= 1; ++dy) {
      for (int dx = -1; dx <= 1; ++dx) {
        if ((!dx && !dy) || !m_land.Contains(x + dx, y + dy)) continue;
        const int next = Cell(x + dx, y + dy);
        // No squeezing through between two cells of land that touch at their corners.
        if (m_cost[next] == 0 || (dx && dy && (m_cost[Cell(x + dx, y)] == 0 || m_cost[Cell(x, y + dy)] == 0))) continue;
        const float length = m_length[cell] + m_cost[next] * (dx && dy ? 1.41f : 1.f);
        if (length >= m_length[next]) continue;
        m_length[next] = length;
        m_before[next] = cell;
        open.emplace(length + guess(next), next);
      }
    }
  }
  if (open.empty()) return {};
  std::vector<CPoint> way;
  for (int cell = nGoal; cell >= 0; cell = m_before[cell]) way.push_back({cell % m_land.width, cell / m_land.width});
  std::reverse(way.begin(), way.end());
  return Straighten(way);
}

// Leaves out every point that a straight leg in both directions can do without; a route has three at least.
std::vector<CPoint> CSeaChart::Straighten(const std::vector<CPoint>& way) const {
  std::vector<CPoint> legs{way.front()};
  for (size_t at = 0; at + 1 < way.size();) {
    size_t reach = at + 1;
    // Tries every eighth cell while more than eight remain, then each one, so that the last cell
    // is tested: of 30 cells 2, 10, 18, 26, 27, 28, 29. A blocked cell doesn't end the search, as
    // a later one may be open again.
    for (size_t next = at + 2, step = 1; next < way.size(); next += step) {
      if (IsOpen(way[at], way[next])) reach = next;
      step = std::min<size_t>(8, way.size() - 1 - next > 8 ? 8 : 1);
      if (next - at > 160) break;
    }
    legs.push_back(way[reach]);
    at = reach;
  }
  if (legs.size() == 2) legs.insert(legs.begin() + 1, FindBetween(way));
  return legs;
}

// The cell nearest to the middle that straight legs reach from both ends.
CPoint CSeaChart::FindBetween(const std::vector<CPoint>& way) const {
  const size_t middle = way.size() / 2;
  // Works outwards from the middle: of 7 cells 3, 2, 4, 1, 5. If none fits, the start is returned
  // and stands twice in the route, which still gives it three points.
  for (size_t off = 0; off < middle; ++off)
    for (const size_t i : {middle - off, middle + off})
      if (i < way.size() && IsOpen(way.front(), way[i]) && IsOpen(way[i], way.back())) return way[i];
  return way.front();
}

CSeaChart& GetSeaChart() {
  static CSeaChart chart(GetLandMask());
  return chart;
}
