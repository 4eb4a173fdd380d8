// "chasdat1.bmp": the data sheet of a chassis.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kChassisDataSize{366, 288};
inline constexpr CRect kChassisDataTitle{13, 11, 175, 32};
// The window passes its texts to DrawCells in this order, so a new cell needs a text at the same
// position.
inline constexpr CCellLayout kChassisDataCells[] = {
    {{47, 46, 68, 61}, "工数", kRight}, {{104, 46, 125, 61}, "鉄", kRight}, {{204, 46, 264, 61}, "国家備蓄", kRight}};

// The land weapons on it.
inline constexpr CRect kChassisWeapons{15, 113, 355, 249};
// Measured from the left edge of the list, not of the sheet.
inline constexpr CColumn kChassisWeaponColumns[] = {
    {2, 144, "略称"}, {148, 183, "種別", kCenter}, {187, 252, "開発状況", kCenter}, {256, 319, "国家備蓄", kRight}};

// The lit button lies just below the 288 visible rows.
inline constexpr CSpotLayout kChassisDataClose{.place = {121, 263, 229, 288}, .lit = {0, 288}};
