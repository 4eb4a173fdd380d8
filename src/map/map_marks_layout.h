// The symbols on the two maps: which sheet holds them, in cells of which size, one below the other.
// On sheets with a mask it stands right of each cell; the others leave out pure green.
#pragma once

#include "doc/map_kind.h"
#include "platform/geometry.h"

struct CMarkSheet {
  const char* file;
  int size;  // of a cell
  int rows;
  bool masked;
  int step = size;  // from one row to the next

  constexpr CRect Cell(int row) const { return CRect::At(0, row * step, size, size); }
  constexpr CRect Mask(int row) const { return CRect::At(size, row * step, size, size); }
};

// By map and size (0 small, 1 medium, 2 large). Rows: 0 Japan, 1 Allies, 2 neutral, 3 out of reach. On the large map a
// base with a factory has its cell half a step further down.
inline constexpr CMarkSheet kBaseMarks[2][3] = {
    {{"mark1.bmp", 5, 4, false, 30}, {"mark2.bmp", 9, 4, false, 54}, {"mark3.bmp", 9, 4, false, 54}},
    {{"mark4.bmp", 9, 4, true, 54}, {"mark5.bmp", 13, 4, true, 78}, {"mark6.bmp", 20, 4, true, 120}}};

// Row: 8 for the Allies + 1 submarines + 2 moved in this turn + 4 under way.
inline constexpr CMarkSheet kForceMarks[2][3] = {
    {{"mark7.bmp", 5, 16, true}, {"mark8.bmp", 15, 16, true}, {"mark9.bmp", 20, 16, true}},
    {{"mark10.bmp", 15, 16, true}, {"mark11.bmp", 20, 16, true}, {"mark12.bmp", 25, 16, true}}};

// The force that is being moved. Row: 2 for the Allies + 1 submarines.
inline constexpr CMarkSheet kMovingForceMarks[2] = {{"mark12a.bmp", 25, 4, true}, {"mark12b.bmp", 41, 4, true}};

// By map and setting: resources small, large, factories small, large, engineer missions small, large.
inline constexpr CMarkSheet kSubMarks[2][6] = {{{"mark13.bmp", 7, 9, false},
                                                {"mark14.bmp", 12, 9, false},
                                                {"mark15.bmp", 7, 15, false},
                                                {"mark16.bmp", 12, 15, false},
                                                {"mark21.bmp", 7, 4, false},
                                                {"mark22.bmp", 12, 4, false}},
                                               {{"mark17.bmp", 7, 9, true},
                                                {"mark18.bmp", 12, 9, true},
                                                {"mark19.bmp", 7, 15, true},
                                                {"mark20.bmp", 12, 15, true},
                                                {"mark23.bmp", 7, 4, true},
                                                {"mark24.bmp", 12, 4, true}}};

// Row: ground crew 0 to 4 + 5 x airfield class 0 to 3 + 20 x fuel (0 enough, 1 low, 2 none).
inline constexpr CMarkSheet kAirfieldMarks[2] = {{"MARK28.bmp", 17, 60, true}, {"MARK27.bmp", 31, 60, true}};
// Row: weather code.
inline constexpr CMarkSheet kWeatherMarks[2] = {{"flag6.bmp", 15, 10, true}, {"flag7.bmp", 27, 10, true}};
// Row: 8 x mission code + direction (0 up, clockwise).
inline constexpr CMarkSheet kAirUnitMarks = {"mark26.bmp", 24, 168, true};

// The three markers that the player sets: 8 x 8, masked, from row 34 on.
inline constexpr const char* kPlayerMarks[2] = {"fleetmarker2.bmp", "fleetmarker.bmp"};
constexpr CRect PlayerMarkCell(int i) { return CRect::At(0, 34 + 8 * i, 8, 8); }

// Arrows that point at what a command refers to: columns by the corner that holds the tip (top left, top right, bottom
// left, bottom right), rows by colour (yellow, red, cyan, green, magenta), the masks in row 5.
inline constexpr const char* kPointArrows = "arrows137.bmp";
inline constexpr int kPointArrowSize = 24;
inline constexpr int kPointArrowMaskRow = 5;
