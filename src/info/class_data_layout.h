// "clsdat1.bmp": the sheet of a ship class.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// Rows of cells, in the sheets of classes and of ships.
constexpr CRect SheetRow(int left, int right, int top, int row) {
  // Rows are 15 high and 17 apart, which leaves 2 between them: with a top of 224, row 2 runs from
  // 258 to 273.
  return {left, top + 17 * row, right, top + 17 * row + 15};
}

// The visible part only. The picture goes on below it, from 572 down, with the lit and disabled
// buttons.
inline constexpr CSize kClassDataSize{750, 572};
inline constexpr CPoint kClassDataPicture{11, 15};
inline constexpr CPoint kClassDataFlag{671, 24};
inline constexpr CRect kClassDataName{11, 179, 425, 199};

// Groups of facts, with their titles.
struct CGroupLayout {
  CRect place;
  std::string_view title;
};
// Frames for the painter alone. The cells below have places of their own, so moving a group means
// moving its cells too.
inline constexpr CGroupLayout kClassDataGroups[] = {
    {{8, 204, 248, 330}, "艦型"}, {{252, 204, 494, 330}, "性能"},     {{498, 204, 742, 330}, "建造・開発"},
    {{8, 334, 494, 458}, "武装"}, {{498, 334, 742, 458}, "同型船体"}, {{8, 462, 742, 538}, "搭載"},
};

// In the order of GetClassFacts.
inline constexpr CCellLayout kClassDataCells[] = {
    {{661, 74, 741, 89}, "", kCenter},
    {SheetRow(70, 240, 224, 0), "艦種"},
    {SheetRow(70, 240, 224, 1), "船体"},
    {SheetRow(70, 240, 224, 2), "構造"},
    {SheetRow(70, 240, 224, 3), "大きさ"},
    {SheetRow(70, 240, 224, 4), "上部規模"},
    {SheetRow(70, 240, 224, 5), "下部規模"},

    {SheetRow(318, 370, 224, 0), "舷側装甲", kRight},
    {SheetRow(436, 488, 224, 0), "甲板装甲", kRight},
    {SheetRow(318, 370, 224, 1), "潜航深度", kRight},
    {SheetRow(436, 488, 224, 1), "騒音ﾚﾍﾞﾙ", kRight},
    {SheetRow(318, 370, 224, 2), "水上戦速", kRight},
    {SheetRow(436, 488, 224, 2), "水上移動", kRight},
    {SheetRow(318, 370, 224, 3), "水中戦速", kRight},
    {SheetRow(436, 488, 224, 3), "水中移動", kRight},
    {SheetRow(318, 370, 224, 4), "燃費", kRight},
    {SheetRow(436, 488, 224, 4), "重油", kRight},
    {SheetRow(318, 370, 224, 5), "航続距離", kRight},

    {SheetRow(562, 736, 224, 0), "新造規模"},
    {SheetRow(562, 736, 224, 1), "建造工程"},
    {SheetRow(562, 736, 224, 2), "開発状況"},
    {SheetRow(562, 736, 224, 3), "開発ﾎﾟｲﾝﾄ"},

    {SheetRow(92, 148, 482, 0), "飛行場能力", kRight},
    {SheetRow(92, 148, 482, 1), "搭載機数", kRight},
    {SheetRow(92, 148, 482, 2), "軽油", kRight},
    {SheetRow(238, 294, 482, 0), "艦上機", kCenter},
    {SheetRow(238, 294, 482, 1), "艦水機", kCenter},
    {SheetRow(238, 294, 482, 2), "潜水機", kCenter},
    {SheetRow(384, 440, 482, 0), "陸／誘", kCenter},
    {SheetRow(384, 440, 482, 1), "甲標的数", kRight},
    {SheetRow(384, 440, 482, 2), "積荷搭載量", kRight},
    {SheetRow(530, 586, 482, 0), "貨物搭載", kCenter},
    {SheetRow(530, 586, 482, 1), "燃料搭載", kCenter},
    {SheetRow(676, 732, 482, 0), "戦車上陸", kCenter},
    {SheetRow(676, 732, 482, 1), "移動後揚陸", kCenter},
};
// Row 4 of the building and development group, right under the points that it shows as a bar.
inline constexpr CRect kClassDataGauge = SheetRow(562, 736, 224, 4);

// A row for each weapon: its texts, and a sign for each salvo.
inline constexpr CCellLayout kClassWeaponCells[] = {{{16, 354, 124, 369}, "兵器"},
                                                    {{134, 354, 176, 369}, "門数", kRight},
                                                    {{186, 354, 216, 369}, "回数", kRight},
                                                    {{340, 354, 404, 369}, "貫徹/威力", kRight},
                                                    {{418, 354, 452, 369}, "射程", kRight}};
// Fills the gap between the salvo count, which ends at 216, and the power, which starts at 340.
// The signs start at its top left corner, and the painter takes the width for the heading.
inline constexpr CRect kClassSalvos{228, 354, 328, 369};
// Wider than the 17 of SheetRow. The cells above are those of the first weapon; the others lie a
// multiple of this further down, so slot 2 starts at 394.
inline constexpr int kClassWeaponStep = 20;

// Serves both as the place to click and, by its top, as the offset for drawing the cells of the
// row.
constexpr CRect ClassSisterRow(int row) { return SheetRow(504, 736, 354, row); }
// Unlike the weapon cells these start at 0, so they have to be moved down by the full top of their
// row: 354 for the first, 371 for the second.
inline constexpr CCellLayout kClassSisterCells[] = {{{504, 0, 612, 15}}, {{616, 0, 680, 15}}, {{684, 0, 736, 15}}};

inline constexpr CSpotLayout kClassDataHistory{.place = {98, 547, 206, 572}, .lit = {0, 572}};
// The only button here with a disabled picture, since a class can be shown that has no ships to
// list. Its picture comes after the five lit ones, which stand 108 apart: 0, 108, 216, 324 and
// 432, then 540.
inline constexpr CSpotLayout kClassDataShips{.place = {206, 547, 314, 572}, .lit = {108, 572}, .disabled = {540, 572}};
inline constexpr CSpotLayout kClassDataPrevious{.place = {326, 547, 434, 572}, .lit = {216, 572}};
inline constexpr CSpotLayout kClassDataNext{.place = {434, 547, 542, 572}, .lit = {324, 572}};
inline constexpr CSpotLayout kClassDataClose{.place = {642, 547, 750, 572}, .lit = {432, 572}};
