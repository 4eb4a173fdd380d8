// "fleetdat1.bmp": everything about one fleet or submarine squadron, with its ships in a list of three pages. The
// values stand in the order of the texts in force_data.h. Below the sheet lie the other faces of its buttons.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kForceDataSize{1023, 710};
// Below the sheet's 710 rows come three rows of button faces up to 806, the tab faces up to 827
// and two strips of column titles up to 861. More faces or titles need a greater height.
inline constexpr int kForceDataPictureHeight = 870;

// Values one below the other: the row and the cell's left and right edge.
constexpr CCellLayout ForceCell(int top, int row, int left, int right, std::string_view label, EAlign align = kRight) {
  // Rows are 17 apart and cells 15 high, which leaves a gap of 2. Row 2 of a block that starts at
  // 182 runs from 216 to 231.
  return {{left, top + 17 * row, right, top + 17 * row + 15}, label, align};
}

inline constexpr CRect kForceName{12, 8, 243, 32};
inline constexpr CRect kForcePortrait{12, 36, 243, 137};
// Top left corners of the three signs. The window leaves the morale out until the force is
// identified.
inline constexpr CPoint kForceSide{12, 142}, kForceMorale{64, 144}, kForceWeather{116, 144};

// The first two cells hold side and kind and have no label. They don't fit the grid of ForceCell,
// so their places are written out.
inline constexpr CCellLayout kForceStateCells[] = {{{170, 143, 243, 158}, "", kCenter},
                                                   {{170, 160, 243, 175}, "", kCenter},
                                                   ForceCell(182, 0, 72, 243, "司令部", kLeft),
                                                   ForceCell(182, 1, 72, 243, "現在位置", kLeft),
                                                   ForceCell(182, 2, 72, 243, "航海", kLeft),
                                                   ForceCell(182, 3, 72, 100, "移動", kCenter),
                                                   ForceCell(182, 3, 215, 243, "陸上作戦", kCenter)};
// The key's lines start 19 below the top and are 17 high, so this height of 92 has room for four
// colours: 19 + 4 * 17 = 87.
inline constexpr CRect kForceColorGroup{8, 258, 247, 350};

inline constexpr CRect kForceShipGroup{252, 6, 446, 166};
// Runs left to right, then down, with two counts in each of the first six rows. The two step
// totals get a wider cell and a row of their own.
inline constexpr CCellLayout kForceShipCells[] = {
    ForceCell(26, 0, 306, 342, "戦艦"),       ForceCell(26, 0, 404, 440, "空母"),
    ForceCell(26, 1, 306, 342, "巡洋艦"),     ForceCell(26, 1, 404, 440, "小型艦"),
    ForceCell(26, 2, 306, 342, "潜水艦"),     ForceCell(26, 2, 404, 440, "水母"),
    ForceCell(26, 3, 306, 342, "大輸艦"),     ForceCell(26, 3, 404, 440, "輸送船"),
    ForceCell(26, 4, 306, 342, "ﾀﾝｶｰ"),       ForceCell(26, 4, 404, 440, "その他"),
    ForceCell(26, 5, 306, 342, "大型艦"),     ForceCell(26, 5, 404, 440, "商船"),
    ForceCell(26, 6, 376, 440, "現在の構造"), ForceCell(26, 7, 376, 440, "無傷の構造"),
};

inline constexpr CRect kForceWeaponGroup{252, 170, 446, 245};
// Also left to right, then down; the last cell takes the midget submarines.
inline constexpr CCellLayout kForceWeaponCells[] = {
    ForceCell(190, 0, 302, 344, "巨砲"), ForceCell(190, 0, 398, 440, "中小砲"), ForceCell(190, 1, 302, 344, "高角砲"),
    ForceCell(190, 1, 398, 440, "魚雷"), ForceCell(190, 2, 302, 344, "爆雷"),   ForceCell(190, 2, 398, 440, "甲標的"),
};

inline constexpr CRect kForceSpeedGroup{252, 249, 446, 375};
// The label 移動力 occurs twice: first the move rating on the surface, then the submerged one. What
// tells them apart is the position.
inline constexpr CCellLayout kForceSpeedCells[] = {
    ForceCell(269, 0, 322, 344, "水上速力"),       ForceCell(269, 0, 418, 440, "移動力"),
    ForceCell(269, 1, 322, 344, "水中速力"),       ForceCell(269, 1, 418, 440, "移動力"),
    ForceCell(269, 2, 376, 440, "１ターンの距離"), ForceCell(269, 3, 376, 440, "残航続距離"),
    ForceCell(269, 4, 402, 440, "戦闘時刻"),       ForceCell(269, 5, 402, 440, "潜水隊の状態"),
};

inline constexpr CRect kForceCargoGroup{451, 6, 697, 200};
// Unlike the ships, these run down the left column first and then down the right. The first nine
// labels follow the material indices. Row 9 stands below both columns, its load cell wide enough
// for load and capacity together.
inline constexpr CCellLayout kForceCargoCells[] = {
    ForceCell(26, 0, 514, 570, "鉄鉱石"),    ForceCell(26, 1, 514, 570, "ﾎﾞｰｷｻｲﾄ"),
    ForceCell(26, 2, 514, 570, "原油"),      ForceCell(26, 3, 514, 570, "鉄"),
    ForceCell(26, 4, 514, 570, "ｱﾙﾐ"),       ForceCell(26, 5, 514, 570, "ｾﾒﾝﾄ"),
    ForceCell(26, 6, 514, 570, "軽油"),      ForceCell(26, 7, 514, 570, "重油"),
    ForceCell(26, 8, 514, 570, "弾薬"),      ForceCell(26, 0, 646, 691, "兵員"),
    ForceCell(26, 1, 646, 691, "火砲"),      ForceCell(26, 2, 646, 691, "車両"),
    ForceCell(26, 3, 646, 691, "整備兵"),    ForceCell(26, 4, 646, 691, "工兵"),
    ForceCell(26, 5, 646, 691, "トラック"),  ForceCell(26, 6, 646, 691, "軍馬"),
    ForceCell(26, 7, 646, 691, "ﾌﾞﾙﾄﾞｰｻﾞｰ"), ForceCell(26, 9, 486, 602, "積荷"),
    ForceCell(26, 9, 634, 691, "余積"),
};

inline constexpr CRect kForcePatrolGroup{451, 204, 697, 279};
// The last two cells span the group, as they hold names instead of numbers.
inline constexpr CCellLayout kForcePatrolCells[] = {
    ForceCell(224, 0, 504, 568, "種類", kCenter), ForceCell(224, 0, 634, 691, "半径"),
    ForceCell(224, 1, 504, 691, "航空機", kLeft), ForceCell(224, 2, 504, 691, "発進艦", kLeft)};

inline constexpr CRect kForceVoyageGroup{451, 283, 697, 375};
inline constexpr CCellLayout kForceVoyageCells[] = {
    ForceCell(303, 0, 504, 691, "目的地", kLeft), ForceCell(303, 1, 504, 691, "航路", kLeft),
    ForceCell(303, 2, 627, 691, "航路の長さ"), ForceCell(303, 3, 627, 691, "残りの航程")};

inline constexpr CRect kForceAircraftGroup{702, 6, 1015, 222};
// Columns are 62 apart and 54 wide, so column 2 runs from 956 to 1010. Just the first cell of a
// row needs a label, hence the empty default.
constexpr CCellLayout ForceAircraftCell(int row, int column, std::string_view label = {}) {
  return ForceCell(43, row, 832 + 62 * column, 886 + 62 * column, label);
}
// A macro because one entry has to expand to three elements of the array, which a function call
// can't do.
#define FORCE_AIRCRAFT_ROW(row, label) \
  ForceAircraftCell(row, 0, label), ForceAircraftCell(row, 1), ForceAircraftCell(row, 2)
// Seven rows of three, then the grand total, which stands in the sum column alone. The room cells
// of rows 8 and 9 have the edges of column 2, to line up with the sums above.
inline constexpr CCellLayout kForceAircraftCells[] = {
    FORCE_AIRCRAFT_ROW(0, "艦上戦闘機"),        FORCE_AIRCRAFT_ROW(1, "艦上爆撃機"),
    FORCE_AIRCRAFT_ROW(2, "艦上偵察機"),        FORCE_AIRCRAFT_ROW(3, "水上戦闘機"),
    FORCE_AIRCRAFT_ROW(4, "水上爆撃機"),        FORCE_AIRCRAFT_ROW(5, "水上偵察機"),
    FORCE_AIRCRAFT_ROW(6, "陸上機・誘導弾"),    ForceAircraftCell(7, 2, "全機"),
    ForceCell(43, 8, 832, 886, "空母の搭載"),   ForceCell(43, 8, 956, 1010, "余積"),
    ForceCell(43, 9, 832, 886, "水上機の搭載"), ForceCell(43, 9, 956, 1010, "余積"),
};
#undef FORCE_AIRCRAFT_ROW

// ---- buttons

enum EForceButton {
  // The value is at once the button's place on the sheet, the number of its faces and the index of
  // its text. Reordering moves all three, so the texts must follow; the count stays last.
  kForcePrevious,
  kForceNext,
  kForceOnMap,
  kForceRename,
  kForceSettings,
  kForceHeadquarters,
  kForcePatrolList,
  kForceClose,
  kForceButtonCount
};
inline constexpr std::string_view kForceButtonTexts[] = {"前へ",     "次へ",       "地図で見る", "名称変更",
                                                         "艦隊設定", "司令部変更", "哨戒一覧",   "閉じる"};
// Places the buttons in two columns and finds their faces below the sheet. Button 5 stands at
// column 1, row 2, which is (862, 304).
constexpr CSpotLayout ForceButton(int button) {
  constexpr CSize kButton{152, 32};
  const CPoint at{704 + 158 * (button % 2), 230 + 37 * (button / 2)};
  // Lit and disabled faces alternate, so button 5 has faces 10 and 11.
  const int lit = 2 * button, disabled = lit + 1;
  // Six faces fill a row, as a seventh would end at 1064, beyond the sheet's width of 1023. Face
  // 10 is fifth in the second row, at (608, 742).
  const auto face = [=](int i) { return CPoint{kButton.cx * (i % 6), 710 + kButton.cy * (i / 6)}; };
  return {.place = CRect::At(at.x, at.y, kButton.cx, kButton.cy), .lit = face(lit), .disabled = face(disabled)};
}

// ---- the ships

inline constexpr CRect kForceShipList{10, 426, 1013, 692};
inline constexpr std::string_view kForcePageTitles[] = {"状態・燃料", "航空機・装備", "積荷"};
constexpr CSpotLayout ForceTab(int page) {
  // The three lit faces come first in the row at 806, then the three selected ones: page 1 has
  // them at 140 and 560. No disabled face is given, since the tabs stay enabled without a force
  // too.
  return {
      .place = CRect::At(8 + 142 * page, 386, 140, 21), .lit = {140 * page, 806}, .selected = {140 * (page + 3), 806}};
}
// The column titles of each page: the first above the list, the others below the sheet.
constexpr CRect ForceTitles(int page) {
  constexpr CRect kStrip{8, 409, 1015, 424};
  // Page 0 has its titles in place on the sheet. Those of pages 1 and 2 wait at 830 and 846, just
  // under the tab faces, until the window copies them over the strip.
  return page == 0 ? kStrip : CRect::At(0, 814 + 16 * page, kStrip.Width(), kStrip.Height());
}

// The three columns that every page begins with.
#define FORCE_SHIP_COLUMNS \
  {2, 247, "艦名"}, {251, 335, "艦型"}, { 339, 381, "艦種" }
// After the shared three columns, one for each cell of AddStateCells, in its order.
inline constexpr CColumn kForceStateColumns[] = {FORCE_SHIP_COLUMNS,
                                                 {389, 417, "移動", kCenter},
                                                 {427, 455, "損傷", kCenter},
                                                 {463, 540, "速力:移動力", kCenter},
                                                 {546, 574, "最大", kRight},
                                                 {582, 610, "戦闘", kCenter},
                                                 {616, 679, "軽油", kRight},
                                                 {685, 713, "燃費", kRight},
                                                 {719, 796, "重油", kRight},
                                                 {802, 851, "航続", kRight},
                                                 {861, 896, "航空機", kCenter},
                                                 {910, 938, "積荷", kCenter}};
// Columns without an alignment hold the role cells, whose texts bring their own mark and padding.
inline constexpr CColumn kForceEquipmentColumns[] = {
    FORCE_SHIP_COLUMNS,   {385, 462, "構造", kRight}, {470, 519, "航空機", kRight}, {525, 574, "艦上戦"},
    {579, 628, "艦上爆"}, {633, 682, "艦上偵"},       {687, 736, "水上戦"},         {741, 790, "水上爆"},
    {795, 844, "水上偵"}, {850, 878, "陸上", kRight}, {882, 917, "甲標的", kRight}, {921, 984, "爆雷", kRight}};
// A row without known cargo fills just the first column after the shared three.
inline constexpr CColumn kForceCargoColumns[] = {
    FORCE_SHIP_COLUMNS,         {385, 462, "積荷", kRight},   {466, 494, "兵員", kRight},    {498, 526, "火砲", kRight},
    {530, 558, "車両", kRight}, {562, 597, "後方", kRight},   {604, 639, "軽油", kRight},    {646, 681, "重油", kRight},
    {688, 723, "弾薬", kRight}, {730, 765, "鉄鉱石", kRight}, {772, 807, "ﾎﾞｰｷｻｲﾄ", kRight}, {814, 849, "原油", kRight},
    {856, 891, "鉄", kRight},   {898, 933, "ｱﾙﾐ", kRight},    {940, 975, "ｾﾒﾝﾄ", kRight}};
#undef FORCE_SHIP_COLUMNS
