// Paints what the charts of both submarine phases share.
//
//   PAINT("SUBOPE1.BMP", 1024, 729) {
//     OceanChart(canvas, "潜水艦マップ外哨戒", kPatrolMap);
//     ...
//   }
#pragma once

#include <string_view>

#include "painter/style.h"

// The oceans with the game's map in their midst, title, date, the Allies' supply rates, the buttons and the icons.
void OceanChart(CCanvas& canvas, std::string_view title, const CRect& map);
// A place beyond the map: a box that is named.
void ChartBox(CCanvas& canvas, const CRect& box, std::string_view name);
std::string ReadOffMapName(int nOffMapBase);
