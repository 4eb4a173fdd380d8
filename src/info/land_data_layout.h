// "Landdat1.bmp": the data sheet of a land weapon.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// The part of the bitmap that the window shows. Two strips of button pictures, 25 rows each,
// follow below it at 453 and 478, which makes the bitmap 503 rows high.
inline constexpr CSize kLandDataSize{683, 453};
inline constexpr CRect kLandDataPicture{11, 15, 651, 173};
inline constexpr CRect kLandDataTitle{11, 185, 309, 205};
inline constexpr CRect kLandDataNote{316, 190, 676, 205};
inline constexpr CRect kLandDataFlag{265, 237, 325, 282};
// Lies in the second row of the lower group, which runs from 384 to 399.
inline constexpr CRect kLandDataGauge{84, 389, 326, 399};

// A cell of the sheet: its edges, and the row within its group.
constexpr CRect LandDataCell(int left, int right, int top, int row) {
  // Rows are 18 apart and cells 15 high, which leaves a gap of 3. Row 4 of the upper groups starts
  // at 236 + 72 = 308 and ends at 323.
  return {left, top + 18 * row, right, top + 18 * row + 15};
}
// Five rows from here end at 323, still inside the group frames that are painted down to 331.
constexpr int kLandDataTop = 236;       // of the upper groups' first rows
// Two rows from here end at 399, inside frames that go down to 410.
constexpr int kLandDataLowerTop = 366;  // of the lower ones'

// In the order of GetLandTexts.
inline constexpr CCellLayout kLandDataCells[] = {
    {LandDataCell(84, 246, kLandDataTop, 0), "略称"},
    {LandDataCell(84, 246, kLandDataTop, 1), "国籍"},
    {LandDataCell(84, 246, kLandDataTop, 2), "種別"},
    {LandDataCell(84, 246, kLandDataTop, 3), "装備形式"},
    {LandDataCell(84, 246, kLandDataTop, 4), "シャーシ"},

    {LandDataCell(396, 438, kLandDataTop, 0), "対装甲", kRight},
    {LandDataCell(396, 438, kLandDataTop, 1), "対部隊", kRight},
    {LandDataCell(396, 438, kLandDataTop, 2), "銃撃", kRight},
    {LandDataCell(396, 438, kLandDataTop, 3), "白兵", kRight},
    {LandDataCell(396, 438, kLandDataTop, 4), "対空", kRight},
    {LandDataCell(484, 526, kLandDataTop, 0), "警備", kRight},
    {LandDataCell(484, 526, kLandDataTop, 1), "射程", kRight},
    {LandDataCell(484, 526, kLandDataTop, 2), "耐久", kRight},
    {LandDataCell(484, 526, kLandDataTop, 3), "踏破", kRight},
    {LandDataCell(484, 526, kLandDataTop, 4), "故障", kRight},

    {LandDataCell(622, 668, kLandDataTop, 0), "水陸両用", kCenter},
    {LandDataCell(622, 668, kLandDataTop, 1), "対艦反撃", kCenter},
    {LandDataCell(622, 668, kLandDataTop, 2), "対空戦１", kCenter},
    {LandDataCell(622, 668, kLandDataTop, 3), "空輸", kRight},
    {LandDataCell(622, 668, kLandDataTop, 4), "海輸", kRight},

    {LandDataCell(396, 438, kLandDataLowerTop, 0), "工数", kRight},
    {LandDataCell(484, 526, kLandDataLowerTop, 0), "鉄", kRight},
    {LandDataCell(396, 438, kLandDataLowerTop, 1), "軍馬", kRight},
    {LandDataCell(622, 668, kLandDataLowerTop, 0), "軽油", kRight},

    {LandDataCell(84, 154, kLandDataLowerTop, 0), "開発状況"},
    {LandDataCell(256, 326, kLandDataLowerTop, 0), "開発ﾎﾟｲﾝﾄ", kCenter},
};
// The same rectangle as the cell "シャーシ" above. The window offers the menu of the chassis here, so
// the two have to move together.
inline constexpr CRect kLandDataChassis = LandDataCell(84, 246, kLandDataTop, 4);

// The places are where the buttons stand in the window; the other points are the corners of their
// pictures in the bitmap. Each button is 108 wide, so the lit pictures follow one another at 0,
// 108, 216, 324 and 432.
inline constexpr CSpotLayout kLandDataHistory{.place = {137, 428, 245, 453}, .lit = {0, 453}, .disabled = {0, 478}};
inline constexpr CSpotLayout kLandDataHolders{.place = {245, 428, 353, 453}, .lit = {108, 453}, .disabled = {108, 478}};
// This button and the two after it have no disabled picture, as CLandDataView::IsSpotEnabled never
// turns them off.
inline constexpr CSpotLayout kLandDataPrevious{.place = {353, 428, 461, 453}, .lit = {216, 453}};
inline constexpr CSpotLayout kLandDataNext{.place = {461, 428, 569, 453}, .lit = {324, 453}};
inline constexpr CSpotLayout kLandDataClose{.place = {575, 428, 683, 453}, .lit = {432, 453}};
