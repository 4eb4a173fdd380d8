// "shipdat1.bmp": the sheet of a single ship.
#pragma once

#include "data/forces/air_texts.h"
#include "info/class_data_layout.h"
#include "ui/list_layout.h"

// The part shown on the screen. The picture itself is 783 by 830: below y 710 it has room for the
// other states of the buttons, to which .lit and .disabled further down point.
inline constexpr CSize kShipDataSize{783, 710};
// Only the top left corner. The frame painted for it is 640 by 158, so it ends at x 651 and y 173,
// left of the flag and above the name.
inline constexpr CPoint kShipDataPicture{11, 15};
inline constexpr CPoint kShipDataFlag{686, 18};
// The place of the first one. DrawContents steps right by the width of a sign and 1 more for each
// that follows.
inline constexpr CPoint kShipDataSigns{658, 92};  // three, side by side
inline constexpr CRect kShipDataName{12, 180, 300, 202};

// The groups keep 8 from the sides of the sheet and 4 from each other: 254 to 258 across, 334 to
// 338 down. A group with an empty title is a bare frame.
inline constexpr CGroupLayout kShipDataGroups[] = {
    {{8, 208, 254, 334}, "艦型"},   {{258, 208, 508, 334}, "性能"}, {{512, 208, 775, 334}, "船体・燃料"},
    {{8, 338, 775, 361}, ""},       {{8, 365, 775, 458}, ""},       {{8, 462, 388, 682}, "搭載機"},
    {{392, 462, 775, 682}, "積荷"},
};

// In the order of GetShipFacts. Where two or three values stand in a cell: now / full : slowest of its fleet.
inline constexpr CCellLayout kShipDataCells[] = {
    {{664, 68, 772, 83}, "", kCenter},
    {{708, 122, 772, 137}, "損傷", kCenter},
    {{350, 183, 550, 198}, "所在"},
    {{600, 183, 772, 198}, "位置"},

    {SheetRow(70, 248, 228, 0), "艦種"},
    {SheetRow(70, 248, 228, 1), "艦型"},
    {SheetRow(70, 248, 228, 2), "船体"},
    {SheetRow(70, 126, 228, 3), "構造"},
    {SheetRow(190, 248, 228, 3), "大きさ"},
    {SheetRow(70, 126, 228, 4), "新造規模", kRight},
    {SheetRow(190, 248, 228, 4), "全規模", kRight},
    {SheetRow(70, 126, 228, 5), "飛行場", kRight},

    {SheetRow(322, 380, 228, 0), "舷側装甲", kRight},
    {SheetRow(444, 502, 228, 0), "甲板装甲", kRight},
    {SheetRow(322, 380, 228, 1), "潜航深度", kRight},
    {SheetRow(444, 502, 228, 1), "騒音ﾚﾍﾞﾙ", kRight},
    {SheetRow(322, 380, 228, 2), "水上戦速", kRight},
    {SheetRow(444, 502, 228, 2), "水上移動", kRight},
    {SheetRow(322, 380, 228, 3), "水中戦速", kRight},
    {SheetRow(444, 502, 228, 3), "水中移動", kRight},
    {SheetRow(322, 380, 228, 4), "燃費", kRight},
    {SheetRow(444, 502, 228, 4), "甲標的", kRight},

    {SheetRow(572, 700, 228, 0), "上部構造", kRight},
    {SheetRow(572, 700, 228, 1), "下部構造", kRight},
    {SheetRow(572, 700, 228, 2), "重油", kRight},
    {SheetRow(572, 700, 228, 3), "航続距離", kRight},
    {SheetRow(572, 700, 228, 4), "軽油", kRight},

    {{92, 342, 120, 357}, "航空機運用", kCenter},
    {{219, 342, 247, 357}, "航空機搭載", kCenter},
    {{346, 342, 374, 357}, "掃海", kCenter},
    {{473, 342, 501, 357}, "機雷敷設", kCenter},
    {{600, 342, 628, 357}, "貨物積載", kCenter},
    {{727, 342, 755, 357}, "重油積載中", kCenter},

    {{62, 482, 90, 497}, "艦上機", kCenter},
    {{154, 482, 182, 497}, "艦水機", kCenter},
    {{246, 482, 274, 497}, "潜水機", kCenter},
    {{338, 482, 366, 497}, "陸／誘", kCenter},
    {{62, 499, 128, 514}, "搭載数", kRight},
    {{338, 499, 382, 514}, "余積", kRight},

    {{462, 482, 490, 497}, "貨物", kCenter},
    {{536, 482, 564, 497}, "燃料", kCenter},
    {{632, 482, 660, 497}, "戦車上陸", kCenter},
    {{740, 482, 768, 497}, "移動後揚陸", kCenter},
    {{462, 499, 542, 514}, "搭載量", kRight},
    {{718, 499, 768, 514}, "余積", kRight},
};

// Indices into kShipDataCells, counted from 0: "所在" is the third cell and "艦型" the sixth. A cell
// put in before them must move these numbers too, or GetMenuAt offers the wrong window.
inline constexpr int kShipPlaceCell = 2, kShipClassCell = 5;  // these offer the windows of what they name

// In the order of GetShipGauges.
inline constexpr CRect kShipDataGauges[] = {{706, 231, 768, 240}, {706, 248, 768, 257}, {706, 282, 768, 291},
                                            {706, 299, 768, 308}, {136, 502, 296, 511}, {550, 502, 676, 511}};

// A column for each weapon.
inline constexpr CCellLayout kShipWeaponCells[] = {{SheetRow(78, 211, 369, 0), "兵器"},
                                                   {SheetRow(78, 211, 369, 1), "門数"},
                                                   {SheetRow(78, 211, 369, 2), "貫徹/威力"},
                                                   {SheetRow(78, 211, 369, 3), "射程"}};
// Stands in the row below the four cells of a weapon, but apart from them, because DrawSalvos
// fills it and not DrawCells.
inline constexpr CRect kShipSalvos = SheetRow(78, 211, 369, 4);
// From one weapon's column to the next: 133 of width and a gap of 6. The fifth column runs from 78
// + 4 * 139 = 634 to 767, still inside its group, which ends at 775.
inline constexpr int kShipWeaponStep = 139;

// The picture paints the frames of the lists from these same rectangles and columns, so a list box
// and its frame move together.
inline constexpr CRect kShipAircraftList{16, 534, 380, 678}, kShipCargoList{400, 534, 767, 678};
// Left and right edges count from the left of the list. The cells of a row from GetShipAircraft
// have to come in this order.
inline constexpr CColumn kShipAircraftColumns[] = {{2, 100, "機種"},
                                                   {116, 137, "発進", kRight},
                                                   {146, 174, kAirRoleTitle},
                                                   {183, 211, kAirBasingTitle},
                                                   {223, 244, "未飛行", kRight},
                                                   {260, 281, "飛行済", kRight},
                                                   {295, 323, "計", kRight}};
// The same holds for the rows of GetShipCargo.
inline constexpr CColumn kShipCargoColumns[] = {
    {2, 142, "品目"}, {158, 214, "種類"}, {220, 255, "数量", kRight}, {263, 305, "重量", kRight}};

// A button is 108 by 25. Its lit image lies just below the sheet at y 710 and its disabled one 25
// further down, at y 735.
inline constexpr CSpotLayout kShipDataScuttle{.place = {0, 685, 108, 710}, .lit = {0, 710}, .disabled = {0, 735}};
inline constexpr CSpotLayout kShipDataRename{.place = {108, 685, 216, 710}, .lit = {108, 710}, .disabled = {108, 735}};
inline constexpr CSpotLayout kShipDataAircraft{
    .place = {216, 685, 324, 710}, .lit = {216, 710}, .disabled = {216, 735}};
// From here on .place and .lit differ in x: on the sheet a gap parts these buttons from the orders
// at the left, while the images are packed without gaps, the fourth at 3 * 108 = 324.
inline constexpr CSpotLayout kShipDataPrevious{
    .place = {453, 685, 561, 710}, .lit = {324, 710}, .disabled = {324, 735}};
inline constexpr CSpotLayout kShipDataNext{.place = {561, 685, 669, 710}, .lit = {432, 710}, .disabled = {432, 735}};
// Has no disabled image, as IsSpotEnabled says yes to this one before it tests anything else.
inline constexpr CSpotLayout kShipDataClose{.place = {675, 685, 783, 710}, .lit = {540, 710}};
