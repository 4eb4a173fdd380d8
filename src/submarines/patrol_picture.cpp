/*
 * Paints the still background of the patrol chart: each sea gets a named box with labelled, empty
 * cells, placed by the layout functions through which the view later writes weather and counts.
 */
#include "data/world/off_map_places.h"
#include "submarines/patrol_layout.h"
#include "submarines/submarine_picture.h"

PAINT("SUBOPE1.BMP", 1024, 729) {
  OceanChart(canvas, "潜水艦マップ外哨戒", kPatrolMap);
  for (int i = 0; i < kPatrolSeas; ++i) {
    const CRect &box = kPatrolBoxes[i], weather = PatrolWeather(i), count = PatrolCount(i);
    ChartBox(canvas, box, ReadOffMapName(kFirstPatrolSea + i));
    for (const auto& [cell, label] : {std::pair(weather, "天候"), std::pair(count, "部隊")}) {
      Label(canvas, {box.left + 5, cell.top, cell.left, cell.bottom}, label, EAlign::kLeft, 12);
      Cell(canvas, cell);
    }
  }
}
