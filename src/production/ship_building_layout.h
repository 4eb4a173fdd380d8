// "product6a.bmp" (the yards that share the national stockpile) and "product6b.bmp" (the others): the shipyards in a
// list, below it the docks of one of them, five in view. Below the visible part lie the tiles of the docks.
#pragma once

#include <algorithm>
#include <array>

#include "ui/cell_layout.h"
#include "ui/list_layout.h"

// ---- the yards

constexpr CRect YardList(bool bCentral) { return {12, 95, bCentral ? 576 : 719, 228}; }
// GetYardRow in the view fills its cells in this order, so a column added or moved here must be
// matched there. Iron and cement have to stay directly before the last column, because the list
// below is cut from this one.
inline constexpr CColumn kLocalYardColumns[] = {{2, 100, "根拠地"},          {106, 162, "地域"},
                                                {168, 196, "勢力"},          {204, 225, "治安", kRight},
                                                {235, 256, "民度", kCenter}, {266, 294, "生産力", kCenter},
                                                {304, 423, "ドック"},        {430, 479, "鉄", kRight},
                                                {489, 538, "ｾﾒﾝﾄ", kRight},  {548, 604, "工場"}};
// Without stocks of their own.
inline constexpr auto kCentralYardColumns = [] {
  // Eight columns out of ten: the first seven are copied as they are, iron and cement fall away,
  // and the factory column moves left to 430, where iron stood.
  std::array<CColumn, std::size(kLocalYardColumns) - 2> columns{};
  std::copy_n(kLocalYardColumns, columns.size() - 1, columns.begin());
  columns.back() = {430, 486, "工場"};
  return columns;
}();

// The sign is the place on the screen, the face the top left corner of its tile in the picture.
// The tile takes its size from the sign, 139 by 30, so changing the sign changes both.
inline constexpr CRect kExpansionTurnSign{541, 8, 680, 38};
inline constexpr CPoint kExpansionTurnFace{761, 720};

// ---- the national stockpile, from iron to ammunition: now, and after this turn's work

inline constexpr CRect kStockGroup{582, 78, 802, 242};
inline constexpr int kStockRows = 6;
// nRow runs from 0 to 5 and stands for the material kIron + nRow. The tops are listed because the
// spacing is uneven: 17 between rows, but 24 from the third to the fourth.
constexpr CRect StockCell(int nRow, bool bAfterwards) {
  constexpr int kTops[kStockRows] = {98, 115, 132, 156, 173, 190};
  return bAfterwards ? CRect::At(735, kTops[nRow], 59, 15) : CRect::At(649, kTops[nRow], 60, 15);
}
inline constexpr CCellLayout kYardMidgets[] = {{{644, 221, 690, 236}, "甲標的", kRight}};

inline constexpr CRect kYardWorldMap{732, 48, 1012, 228};

// ---- the chosen yard

inline constexpr CCellLayout kYardCells[] = {
    {{13, 246, 141, 266}}, {{209, 249, 383, 266}, "ドック"}, {{475, 249, 506, 266}, "建設中", kCenter}};
inline constexpr CSpotLayout kShipsInPort{.place = {511, 247, 590, 266}, .lit = {441, 742}, .disabled = {520, 742}};
// In the sequence of EDockOrder, since the index of a spot becomes the order of the list.
inline constexpr CSpotLayout kDockOrder[] = {
    {.place = {602, 246, 682, 268}, .lit = {521, 720}, .selected = {441, 720}},
    {.place = {688, 246, 768, 268}, .lit = {681, 720}, .selected = {601, 720}},
    {.place = {774, 246, 854, 268}, .lit = {681, 742}, .selected = {601, 742}}};

// ---- its docks. The places are those of the first row.

inline constexpr int kDockRows = 5;
inline constexpr CRect kDockScroll{991, 274, 1008, 628};
// Row 4 moves the band down by 284, to 559 to 627, which still ends within the scroll bar.
constexpr CRect DockRow(const CRect& place, int nRow) { return place.Moved(0, 71 * nRow); }

inline constexpr CRect kDockBand{12, 275, 985, 343};
inline constexpr CRect kDockNumber{18, 282, 76, 310};
inline constexpr CRect kDockSize{21, 316, 71, 339};
inline constexpr CRect kDockPlace{84, 279, 324, 338};
inline constexpr CRect kDockSpot{kDockNumber.left, kDockPlace.top, kDockPlace.right, kDockPlace.bottom};
inline constexpr CRect kDockProgress{264, 323, 321, 338};  // of a dock that is being built
inline constexpr CRect kDockJob{486, 279, 536, 298};
inline constexpr CRect kDockCommission{539, 280, 586, 297};
inline constexpr CRect kDockGauges[] = {{697, 304, 977, 317}, {697, 322, 977, 335}};
// DrawDock passes its texts in this sequence.
inline constexpr CCellLayout kDockCells[] = {{{337, 280, 482, 299}},
                                             {{366, 304, 466, 319}, "艦種"},
                                             {{366, 322, 466, 337}, "艦型"},
                                             {{535, 304, 570, 319}, "船体", kCenter},
                                             {{535, 322, 570, 337}, "ﾀｰﾝ工事", kCenter},
                                             {{608, 304, 693, 319}, "上部", kCenter},
                                             {{608, 322, 693, 337}, "下部", kCenter},
                                             {{865, 286, 979, 301}, "完成予定"}};
constexpr std::array<CCellLayout, std::size(kDockCells)> DockCells(int nRow) {
  auto cells = std::to_array(kDockCells);
  for (CCellLayout& cell : cells) cell.place = DockRow(cell.place, nRow);
  return cells;
}

// Tiles in the picture.
constexpr CRect DockNumberTile(int nDock) {
  // Seven tiles to a row: dock 9 is in column 2 of row 1, at (116, 688). From dock 19 on they
  // continue at y 764, so that dock 19 is at (0, 764).
  return nDock < 19 ? CRect::At(58 * (nDock % 7), 660 + 28 * (nDock / 7), 58, 28)
                    : CRect::At(58 * (nDock - 19), 764, 58, 28);
}
constexpr CRect DockSizeTile(int nSize) { return CRect::At(440 - 50 * nSize, 720, 50, 23); }  // EDockSize
enum EDockTile { kTileIronShort = 6, kTileCementShort };                                      // after the jobs
// Jobs count from 1, at x 0. Tile 6 ends at x 300, where the commission tiles begin, so the
// seventh has its place elsewhere.
constexpr CRect DockJobTile(int nJob) {
  return nJob == kTileCementShort ? CRect::At(638, 764, 50, 19) : CRect::At(50 * (nJob - 1), 744, 50, 19);
}
constexpr CRect DockCommissionTile(bool bNew) { return CRect::At(bNew ? 347 : 300, 743, 47, 17); }
// Both dock tiles measure 240 by 59, exactly like kDockPlace, which they cover when they are
// drawn.
inline constexpr CRect kDockBeingBuilt = CRect::At(406, 660, 240, 59);
inline constexpr CRect kFreeDock = CRect::At(646, 660, 240, 59);
