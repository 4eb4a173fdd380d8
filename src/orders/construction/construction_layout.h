// "CONSTSEL1.bmp": the work of one base's engineers. "CONSTSEL2.bmp": the neighbour to which they lay a railway.
// "ALLCONST1.bmp": the work at many bases at once.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// A row to choose, with the lamp that tells what is chosen. All rows have the same size.
constexpr CSpotLayout ConstructionRow(int x, int y, int nLitTop, int n) {
  // Rows touch, being 22 high and 22 apart, and their lit faces are stacked likewise at the left
  // edge from nLitTop. Row 2 from (16, 36) with 208 lies at y 80 and has its lit face at y 252.
  return {.place = CRect::At(x, y + 22 * n, 107, 22), .lit = {0, nLitTop + 22 * n}};
}
constexpr CRect ConstructionLamp(const CSpotLayout& row) {
  // Fits inside the frame of 7 by 10 that PaintRow draws at +6, +6, leaving its border of one
  // pixel free. For a row at (16, 36) the lamp starts at (23, 43).
  return CRect::At(row.place.left + 7, row.place.top + 7, 5, 8);
}

inline constexpr CSize kConstructionSize{342, 208};
// The index is the number of the mission. The lit faces end at 208 + 5 * 22 = 318, the height of
// the picture, so another row needs a higher one.
inline constexpr CSpotLayout kConstructionMissions[] = {
    ConstructionRow(16, 36, 208, 0), ConstructionRow(16, 36, 208, 1), ConstructionRow(16, 36, 208, 2),
    ConstructionRow(16, 36, 208, 3), ConstructionRow(16, 36, 208, 4)};
// DrawContents fills these by position; a cell that is moved in the list takes another text.
inline constexpr CCellLayout kConstructionCells[] = {{{125, 6, 238, 25}},
                                                     {{127, 41, 210, 56}, {}, kCenter},
                                                     {{127, 63, 210, 78}, {}, kCenter},
                                                     {{127, 85, 210, 100}, {}, kCenter},
                                                     {{127, 107, 210, 122}, {}, kCenter},
                                                     {{274, 59, 327, 73}},
                                                     {{189, 129, 284, 144}, "敷設先"},
                                                     {{60, 154, 129, 169}, "工兵", kCenter},
                                                     {{206, 154, 277, 169}, "工兵力"}};
// In the order of the first three missions, each field beside the cell with the present amount, 22
// lower than the last like the rows.
inline constexpr CRect kConstructionTargets[] = {{213, 40, 252, 55}, {213, 62, 252, 77}, {213, 84, 252, 99}};
// Lit faces of the buttons stand at x 214, clear of those of the rows, which end at x 107.
inline constexpr CSpotLayout kConstructionCancel{.place = {61, 183, 169, 208}, .lit = {214, 208}};
inline constexpr CSpotLayout kConstructionDecide{.place = {177, 183, 285, 208}, .lit = {214, 258}};

inline constexpr CSize kRailwayLayingSize{136, 168};
inline constexpr CRect kRailwayLayingList{9, 29, 110, 133};
inline constexpr CColumn kRailwayLayingColumns[] = {{2, 86}};
inline constexpr CSpotLayout kRailwayLayingCancel{.place = {0, 143, 68, 168}, .lit = {0, 168}};
// Three faces of 25 pixels below each other: the disabled one ends at 193 + 25 = 218, the height
// of the picture.
inline constexpr CSpotLayout kRailwayLayingOk{.place = {68, 143, 136, 168}, .lit = {68, 168}, .disabled = {68, 193}};

inline constexpr CSize kConstructionOverviewSize{308, 211};
// What is changed: four kinds of work, or all; and into what.
inline constexpr CSpotLayout kConstructionFrom[] = {ConstructionRow(16, 37, 211, 0), ConstructionRow(16, 37, 211, 1),
                                                    ConstructionRow(16, 37, 211, 2), ConstructionRow(16, 37, 211, 3),
                                                    ConstructionRow(16, 37, 211, 4)};
// These share the lit faces of the first four rows above, which works as long as both groups carry
// the same texts in the same order.
inline constexpr CSpotLayout kConstructionTo[] = {ConstructionRow(184, 37, 211, 0), ConstructionRow(184, 37, 211, 1),
                                                  ConstructionRow(184, 37, 211, 2), ConstructionRow(184, 37, 211, 3)};
inline constexpr CRect kConstructionRegion{214, 2, 306, 400};
inline constexpr CSpotLayout kConstructionOverviewCancel{.place = {42, 186, 150, 211}, .lit = {214, 211}};
inline constexpr CSpotLayout kConstructionOverviewOk{.place = {158, 186, 266, 211}, .lit = {214, 261}};
