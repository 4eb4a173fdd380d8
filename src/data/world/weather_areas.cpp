// The 80 areas of the weather: where they lie, and the climate of their zones.
#include <algorithm>

#include "data/world/weather.h"

namespace {

// Eight rows of 82 make 656 and ten columns of 102 make 1020, so the last row and the last column
// each take in the 4 points left over.
constexpr CSize kMap{1024, 660};
constexpr int kRows = 8;
constexpr int kColumns = 10;
constexpr int kRowHeight = 82;
constexpr int kColumnWidth = 102;

// Odd rows are shifted by half an area and have one less.
bool IsOddRow(int nArea) { return nArea / kColumns % 2 != 0; }
int GetShift(int nArea) { return IsOddRow(nArea) ? kColumnWidth / 2 : 0; }
int GetLastColumn(int nArea) { return IsOddRow(nArea) ? kColumns - 2 : kColumns - 1; }
// Numbers run on by ten in each row, so the shorter odd rows leave gaps: 19, 39, 59 and 79 are in
// column 9, past their last column 8.
bool Exists(int nArea) { return nArea % kColumns <= GetLastColumn(nArea); }

constexpr int kNone = -1;
// One line per row of areas. kNone has to stand at just the numbers that Exists refuses, because
// callers use a negative zone as the sign of a missing area.
constexpr int kZones[CWeather::kAreaCount] = {
    0, 0, 0, 0, 0, 1, 1, 1, 1, 1,      //
    0, 0, 0, 0, 0, 3, 3, 3, 3, kNone,  //
    2, 2, 2, 2, 2, 3, 3, 3, 3, 3,      //
    6, 2, 4, 5, 5, 5, 5, 5, 5, kNone,  //
    6, 6, 6, 4, 5, 5, 5, 5, 5, 5,      //
    6, 6, 6, 4, 5, 5, 5, 5, 5, kNone,  //
    6, 6, 6, 4, 4, 4, 5, 5, 5, 5,      //
    6, 6, 4, 4, 4, 5, 5, 5, 5, kNone,  //
};

using CMonths = int[12];

// One zone's year, indexed by month from 0. aClass holds EClimate values, the rest percentages.
// Good and bad together stay below 100 in each month, at most 70 (zone 2, month 9), which leaves a
// remainder for neither.
struct CClimate {
  CMonths aClass;
  CMonths aGood;
  CMonths aBad;
  CMonths aFog;
  CMonths aStrongWind;
};

constexpr CClimate kClimates[CWeather::kZoneCount] = {
    {{7, 6, 5, 4, 3, 2, 1, 2, 3, 4, 5, 6},
     {30, 35, 40, 35, 35, 35, 35, 35, 40, 40, 40, 40},
     {20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20},
     {30, 30, 20, 10, 5, 5, 5, 5, 5, 10, 20, 30},
     {5, 5, 7, 10, 10, 10, 10, 10, 7, 5, 5, 5}},
    {{6, 6, 6, 5, 5, 4, 4, 4, 5, 5, 6, 6},
     {30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30},
     {30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30},
     {5, 10, 15, 20, 30, 40, 30, 20, 15, 10, 5, 0},
     {50, 50, 40, 30, 15, 5, 5, 5, 5, 15, 30, 40}},
    {{6, 5, 4, 3, 3, 2, 1, 2, 3, 3, 4, 5},
     {40, 35, 40, 35, 35, 25, 35, 35, 30, 30, 35, 40},
     {15, 20, 20, 20, 20, 40, 20, 20, 30, 40, 30, 20},
     {15, 10, 7, 5, 5, 1, 5, 5, 5, 5, 7, 10},
     {8, 8, 15, 8, 6, 4, 6, 10, 12, 15, 12, 10}},
    {{5, 5, 4, 3, 3, 2, 2, 2, 3, 3, 4, 5},
     {30, 35, 35, 35, 35, 35, 35, 35, 35, 35, 35, 35},
     {30, 25, 25, 25, 25, 25, 25, 25, 25, 25, 25, 25},
     {5, 5, 7, 7, 10, 7, 7, 5, 5, 3, 3, 3},
     {12, 12, 12, 12, 12, 12, 12, 12, 12, 12, 12, 12}},
    {{2, 2, 2, 2, 1, 1, 0, 0, 1, 1, 2, 2},
     {35, 35, 35, 30, 25, 25, 25, 25, 25, 30, 35, 35},
     {20, 20, 20, 25, 30, 30, 30, 30, 30, 25, 20, 20},
     {4, 4, 4, 5, 6, 6, 6, 6, 6, 5, 4, 4},
     {8, 8, 8, 8, 8, 8, 8, 9, 10, 9, 8, 8}},
    {{2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2},
     {40, 40, 40, 40, 40, 40, 40, 40, 40, 40, 40, 40},
     {20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20, 20},
     {3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3},
     {10, 10, 10, 10, 10, 10, 10, 10, 10, 10, 10, 10}},
    {{2, 2, 2, 2, 1, 1, 0, 0, 1, 1, 2, 2},
     {45, 45, 40, 30, 25, 25, 25, 25, 25, 30, 40, 45},
     {10, 10, 10, 30, 40, 40, 40, 40, 40, 30, 10, 10},
     {2, 2, 2, 3, 4, 4, 4, 4, 4, 3, 2, 2},
     {8, 8, 8, 8, 8, 8, 8, 9, 10, 9, 8, 8}},
};

// Where a map shows the weather of an area: on a grid, but for the places that would cover something.
struct CSymbolGrid {
  int aEvenX[kColumns];
  int aOddX[kColumns - 1];
  int aY[kRows];
  struct {
    int nArea;
    CPoint pt;
  } aMoved[6];
};

constexpr CSymbolGrid kMainMapGrid = {
    {44, 146, 248, 350, 452, 554, 656, 758, 860, 964},
    {69, 197, 299, 401, 503, 605, 707, 809, 938},
    {34, 116, 198, 280, 362, 444, 526, 610},
    {{2, {251, 34}}, {14, {503, 121}}, {22, {248, 204}}, {24, {452, 206}}, {30, {69, 282}}, {41, {146, 367}}}};
// Only five areas are moved here; kNone fills the sixth slot and matches no area number.
constexpr CSymbolGrid kLargeMapGrid = {
    {220, 730, 1240, 1750, 2260, 2770, 3280, 3790, 4300, 4820},
    {345, 985, 1495, 2005, 2515, 3025, 3535, 4045, 4690},
    {170, 580, 990, 1400, 1810, 2220, 2630, 3050},
    {{14, {2515, 560}}, {22, {1240, 964}}, {24, {2295, 1030}}, {30, {345, 1406}}, {31, {985, 1430}}, {kNone, {}}}};

// Moved places go before the grid. On the main map area 14 would be at (503, 116) by the grid but
// is drawn at (503, 121); area 23, which isn't moved, gets column 3 of the even row and row 2:
// (350, 198).
CPoint GetSymbolPoint(const CSymbolGrid& grid, int nArea) {
  if (!Exists(nArea)) return {-1, -1};
  for (const auto& moved : grid.aMoved)
    if (moved.nArea == nArea) return moved.pt;
  const int nColumn = nArea % kColumns;
  return {IsOddRow(nArea) ? grid.aOddX[nColumn] : grid.aEvenX[nColumn], grid.aY[nArea / kColumns]};
}

}  // namespace

int CWeather::GetAreaAt(CPoint pt) {
  // 0 is also a real area, so a caller can't tell from the result that the point was off the map.
  if (!CRect{0, 0, kMap.cx, kMap.cy}.Contains(pt)) return 0;
  // Without the limit, y from 656 on would give row 8, which doesn't exist.
  const int nRow = std::min(pt.y / kRowHeight, kRows - 1);
  const int nFirst = nRow * kColumns;
  // In an odd row the first 51 points, left of the shifted grid, fall to the first column: (30,
  // 100) is in area 10. At the other end (1023, 659) gives column 9, limited to 8, so area 78.
  const int nColumn = std::max(pt.x - GetShift(nFirst), 0) / kColumnWidth;
  return nFirst + std::min(nColumn, GetLastColumn(nFirst));
}

CRect CWeather::GetAreaRect(int nArea) {
  if (!Exists(nArea)) return {};
  const int nRow = nArea / kColumns;
  const int nColumn = nArea % kColumns;
  const int nLeft = GetShift(nArea) + kColumnWidth * nColumn;
  // The counterpart of GetAreaAt: outer areas stretch to the edge of the map. Area 10 spans x from
  // 0 to 153 instead of starting at 51, and area 18 runs from 867 to 1024. Change the two
  // together.
  return {nColumn == 0 ? 0 : nLeft, kRowHeight * nRow, nColumn == GetLastColumn(nArea) ? kMap.cx : nLeft + kColumnWidth,
          nRow == kRows - 1 ? kMap.cy : kRowHeight * (nRow + 1)};
}

// The index isn't checked: it must be from 0 to 79.
int CWeather::GetZoneOfArea(int nArea) { return kZones[nArea]; }

CPoint CWeather::GetMainMapSymbolPoint(int nArea) { return GetSymbolPoint(kMainMapGrid, nArea); }
CPoint CWeather::GetLargeMapSymbolPoint(int nArea) { return GetSymbolPoint(kLargeMapGrid, nArea); }

// Here and in the four below, the zone must be 0 to 6 and the month 0 to 11; the -1 of a missing
// area must be caught before.
int CWeather::GetZoneClimate(int nZone, int nMonth) { return kClimates[nZone].aClass[nMonth]; }
int CWeather::GetGoodRate(int nZone, int nMonth) { return kClimates[nZone].aGood[nMonth]; }
int CWeather::GetBadRate(int nZone, int nMonth) { return kClimates[nZone].aBad[nMonth]; }
int CWeather::GetFogChance(int nZone, int nMonth) { return kClimates[nZone].aFog[nMonth]; }
int CWeather::GetStrongWindChance(int nZone, int nMonth) { return kClimates[nZone].aStrongWind[nMonth]; }
