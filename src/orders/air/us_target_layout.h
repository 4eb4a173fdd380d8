// "BOMBSEL3.bmp": the cities of the American west coast, and what is known of one.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kUsTargetSize{304, 230};
inline constexpr CRect kUsTargetTitle{12, 12, 292, 32};
inline constexpr CRect kUsTargetList{15, 51, 141, 190};
inline constexpr CColumn kUsTargetColumns[] = {{2, 124, "根拠地"}};
// Rows are 17 apart and 15 high, which leaves 2 between them. The last, row 7, runs from 174 to
// 189 and so ends just inside the list's bottom edge at 190.
constexpr CCellLayout UsTargetCell(int nRow, std::string_view label, EAlign align) {
  return {CRect::At(222, 55 + 17 * nRow, 67, 15), label, align};
}
// DrawContents hands over its values in this same order; a row added or moved here must be changed
// there too.
inline constexpr CCellLayout kUsTargetCells[] = {UsTargetCell(0, "工場", kCenter),    UsTargetCell(1, "生産力", kRight),
                                                 UsTargetCell(2, "陸上兵力", kRight), UsTargetCell(3, "陣地", kRight),
                                                 UsTargetCell(4, "飛行場", kRight),   UsTargetCell(5, "航空機", kRight),
                                                 UsTargetCell(6, "艦船", kRight),     UsTargetCell(7, "天候", kCenter)};

// The window shows the upper 230 rows of the picture. Other faces of the buttons lie below, in
// strips 25 high that start at 230 and 255.
inline constexpr CSpotLayout kUsTargetCancel{.place = {45, 205, 149, 230}, .lit = {0, 230}};
inline constexpr CSpotLayout kUsTargetOk{.place = {155, 205, 259, 230}, .lit = {104, 230}, .disabled = {104, 255}};
inline constexpr CRect kUsTargetInfoRow{0, 280, 304, 305};  // replaces the row of buttons where nothing is chosen
inline constexpr CPoint kUsTargetInfoPlace{0, 205};
inline constexpr CSpotLayout kUsTargetClose{.place = {100, 205, 204, 230}, .lit = {0, 255}};
