// What only shows itself while the game is being debugged, on the large map.
#include <algorithm>
#include <map>

#include "data/forces/army_array.h"
#include "data/world/base.h"
#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "doc/work/map_display_work.h"
#include "map/map_drawing.h"
#include "map/map_layers.h"
#include "platform/trace.h"

// Goes through the neighbours of each base, so a road entered at both ends is drawn twice. The
// class of a road stands at the same index as the neighbour it leads to.
void DrawRoads(CMapDrawing& map) {
  if (!CheckFlags[CF_ROAD_CHECK]) return;
  constexpr CColor kClasses[] = {kBlue, kMagenta, kRed, kYellow, kGreen, kWhite};
  constexpr int kWidth = 7, kLegend = 100, kStep = 10;
  for (const CBase* p : map.m_doc.GetBaseArray()) {
    for (size_t i = 0; i < p->m_pAdjacentBase.size(); ++i) {
      const CBase* pOther = p->m_pAdjacentBase[i];
      if (!pOther) continue;
      const auto& aBack = pOther->m_pAdjacentBase;
      // Where the other base knows the way back; equal to the size of its list if it does not. The
      // test of nBack below must therefore come before its use as an index, and the range of
      // nClass is tested before a colour is picked by it.
      const size_t nBack = std::find(aBack.begin(), aBack.end(), p) - aBack.begin();
      const int nClass = p->m_nRoadClass[i];
      // One that its two ends tell differently is grey.
      const bool bGood = nBack < aBack.size() && pOther->m_nRoadClass[nBack] == nClass && nClass >= 0 &&
                         nClass < static_cast<int>(std::size(kClasses));
      map.Line(p->m_ptPos, pOther->m_ptPos, bGood ? kClasses[nClass] : kGrey, kWidth);
    }
  }
  // The legend at the canvas's upper left: one bar for each class, 7 high and 10 apart, with class
  // 0 on top. Class 2, in red, begins at y = 20.
  for (int i = 0; i < static_cast<int>(std::size(kClasses)); ++i)
    map.m_canvas.Fill(CRect::At(0, i * kStep, kLegend, kWidth), kClasses[i]);
}

void DrawArmyNames(CMapDrawing& map) {
  if (!map.m_work.m_pMapDisplay->m_bArmyLayer) return;
  std::map<const CBase*, int> aCounts;
  for (const CArmy* p : map.m_doc.GetArmyArray()) {
    if (!p->m_pBase || p->m_pBase->m_bOffMap) continue;
    // Armies at the same base are written below each other. A base not met before starts at 0 in
    // the map, so its first army stands at the base's point and its third two text heights lower.
    const int nLine = aCounts[p->m_pBase]++ * FontGothic16.GetHeight();
    map.m_canvas.TextAt(map.At(p->m_pBase->m_ptPos) + CPoint{0, nLine}, p->m_strName, FontGothic16);
  }
}

void DrawLand(CMapDrawing& map) {
  if (!CheckFlags[CF_OBSTACLE_MAP]) return;
  const std::vector<uint8_t>& aLand = LoadLandMask(map.m_doc);
  // The mask has one entry for each map unit, row after row. All of them are walked at each paint,
  // and only those in view are drawn.
  for (int y = 0; y < kMapSize.cy; ++y)
    for (int x = 0; x < kMapSize.cx; ++x)
      if (aLand[y * kMapSize.cx + x] && map.IsInView({x, y})) map.m_canvas.Frame(map.At({x, y, x + 1, y + 1}), kRed);
}
