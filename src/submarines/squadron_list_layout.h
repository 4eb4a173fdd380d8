// The lists of squadrons beyond the map: "SUBLIST2.BMP" of a patrol sea, "SUBLIST1.bmp" of a special mission.
#pragma once

#include <span>

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The geometry of one list, shared by the dialog that fills it in and the painter that draws its
// background, so a change here moves both together. Columns are measured from rows.x, not from the
// edge of the window. The span does not own its columns, which must therefore be static arrays.
struct CSquadronListLayout {
  const char* picture;
  CSize size;
  CRect title;
  CPoint rows;  // upper left corner of the first name
  int nRows;
  std::span<const CColumn> columns;  // from there on; the first is the name
  CSpotLayout ok;

  // Rows are 17 apart and 15 high, which leaves a gap of 2. In kMissionSquadrons, row 2 and column
  // 1 give 17 + 142 = 159 to 189 across and 77 + 34 = 111 to 126 down. Neither index is checked.
  constexpr CRect Cell(int nRow, int nColumn) const {
    return {rows.x + columns[nColumn].left, rows.y + 17 * nRow, rows.x + columns[nColumn].right,
            rows.y + 17 * nRow + 15};
  }
};

inline constexpr CColumn kSeaSquadronColumns[] = {{0, 138, "潜水隊"}, {142, 246, "航続", kCenter}};
inline constexpr CSquadronListLayout kSeaSquadrons{"SUBLIST2.BMP",
                                                   {279, 239},
                                                   {12, 9, 150, 30},
                                                   {18, 79},
                                                   3,
                                                   kSeaSquadronColumns,
                                                   {.place = {86, 215, 194, 240}, .lit = {0, 240}}};
inline constexpr CRect kSeaSquadronsWeather{81, 138, 126, 153};

// GetMissionTexts supplies one text for each column after the name, in this order. A column added
// here needs a text there as well.
inline constexpr CColumn kMissionSquadronColumns[] = {{0, 138, "潜水隊"},          {142, 172, "往路", kCenter},
                                                      {176, 206, "任務", kCenter}, {210, 240, "復路", kCenter},
                                                      {244, 348, "航続", kCenter}, {352, 485, "帰還予定"}};
inline constexpr CSquadronListLayout kMissionSquadrons{"SUBLIST1.bmp",
                                                       {517, 249},
                                                       {11, 9, 199, 30},
                                                       {17, 77},
                                                       6,
                                                       kMissionSquadronColumns,
                                                       {.place = {204, 224, 312, 249}, .lit = {0, 249}}};
