// "baseship1.bmp": the ships in port, in a list of three pages. Below the visible part lie the titles of the other
// pages and the faces of the buttons.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// Only the visible part; the bitmap is 416 high, and rows 351 to 415 hold button faces and titles.
inline constexpr CSize kPortShipsSize{1023, 351};
inline constexpr CRect kPortShipsList{12, 48, 1011, 296};

// Page 1 lies at y 376 and page 2 at 396. Each strip is 1001 by 16, the size of the title line in
// the window (1012 - 11 by 46 - 30), so it covers that line exactly when copied over it.
constexpr CRect PortShipsTitles(int page) {
  return page == 0 ? CRect{11, 30, 1012, 46} : CRect::At(0, 356 + 20 * page, 1001, 16);
}

// The three columns that every page begins with.
#define PORT_SHIP_COLUMNS \
  {2, 100, "艦名"}, {101, 192, "艦型"}, { 203, 245, "艦種", kCenter }
// Must match the cells of GetPortShipRow in number and order; the last column is the one it adds
// itself.
inline constexpr CColumn kPortShipStateColumns[] = {PORT_SHIP_COLUMNS,           {261, 275, "移動", kCenter},
                                                    {293, 321, "損傷", kCenter}, {345, 422, "速力:移動力", kCenter},
                                                    {452, 473, "発艦", kCenter}, {487, 501, "戦闘", kCenter},
                                                    {515, 578, "軽油", kCenter}, {590, 611, "燃費", kCenter},
                                                    {625, 702, "重油", kCenter}, {712, 761, "航続", kCenter},
                                                    {775, 796, "搭載", kRight},  {811, 839, "積荷", kCenter},
                                                    {850, 976, "所在"}};
// This page and the next have no column for the place: their cells come from GetForceShipRow
// alone.
inline constexpr CColumn kPortShipAircraftColumns[] = {PORT_SHIP_COLUMNS,
                                                       {257, 334, "構造", kCenter},
                                                       {346, 409, "航空機", kCenter},
                                                       {433, 482, "艦上戦", kCenter},
                                                       {490, 539, "艦上爆", kCenter},
                                                       {547, 596, "艦上偵", kCenter},
                                                       {610, 659, "水上戦", kCenter},
                                                       {667, 716, "水上爆", kCenter},
                                                       {724, 773, "水上偵", kCenter},
                                                       {803, 824, "陸上", kCenter},
                                                       {844, 879, "甲標的", kCenter},
                                                       {894, 957, "爆雷"}};
inline constexpr CColumn kPortShipCargoColumns[] = {
    PORT_SHIP_COLUMNS,          {255, 332, "積荷", kRight},   {340, 375, "兵員", kRight},    {385, 420, "火砲", kRight},
    {432, 467, "車両", kRight}, {479, 514, "後方", kRight},   {530, 565, "軽油", kRight},    {577, 612, "重油", kRight},
    {624, 659, "弾薬", kRight}, {679, 714, "鉄鉱石", kRight}, {730, 765, "ﾎﾞｰｷｻｲﾄ", kRight}, {779, 814, "原油", kRight},
    {824, 859, "鉄", kRight},   {877, 912, "ｱﾙﾐ", kRight},    {932, 967, "ｾﾒﾝﾄ", kRight}};
#undef PORT_SHIP_COLUMNS

// In the order in which GetPortSpaceTexts returns its texts: used and capacity, then what is free.
inline constexpr CCellLayout kPortShipCells[] = {{{59, 302, 178, 317}, "収容", kRight},
                                                 {{214, 302, 260, 317}, "空き", kRight}};

// Page 2 stands at x 770 + 162 = 932, with its selected face at 216 + 152 = 368 and its lit one at
// 444 + 152 = 596. The faces are 76 wide and lie without gaps, the selected ones first; a fourth
// tab would run into the faces of the orders at 672.
constexpr CSpotLayout PortShipTab(int page) {
  return {.place = CRect::At(770 + 81 * page, 308, 76, 22),
          .lit = {444 + 76 * page, 351},
          .selected = {216 + 76 * page, 351}};
}
// The faces go on where those of the tabs end, at 444 + 3 * 76 = 672. Order 1 stands at x 674 and
// ends at 750, left of the first tab at 770.
constexpr CSpotLayout PortShipOrder(int order) {
  return {.place = CRect::At(593 + 81 * order, 308, 76, 22),
          .lit = {824 + 76 * order, 351},
          .selected = {672 + 76 * order, 351}};
}
// The lit face is 25 high and fills rows 351 to 375, right above the titles of page 1.
inline constexpr CSpotLayout kPortShipsClose{.place = {458, 326, 566, 351}, .lit = {0, 351}};
