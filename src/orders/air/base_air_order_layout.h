// "airorder1.bmp": the order in which a base has its aircraft serviced.
#pragma once

#include "data/forces/air_texts.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The size of the window, not of the picture: that is 399 high, and the button faces for other
// states lie below y = 312.
inline constexpr CSize kBaseAirOrderSize{503, 312};
inline constexpr CRect kBaseAirOrderName{142, 6, 255, 25};
inline constexpr CRect kBaseAirOrderRows{12, 70, 377, 227};
// The order must match the cells that getRow in CBaseAirOrderDlg returns. The fifth column pairs
// the points for one aircraft with the number forecast to be serviced.
inline constexpr CColumn kBaseAirOrderColumns[] = {{2, 104, "機種"},
                                                   {110, 138, "発進", kRight},
                                                   {146, 174, kAirRoleTitle, kCenter},
                                                   {180, 208, kAirBasingTitle, kCenter},
                                                   {214, 256, "整備:機", kCenter},
                                                   {262, 304, "未飛行", kRight},
                                                   {308, 346, "飛行済", kRight}};
// DrawContents fills these by position, so a change of order here needs the same change there.
inline constexpr CCellLayout kBaseAirOrderCells[] = {{{89, 231, 137, 246}, "飛行場能力", kRight},
                                                     {{236, 231, 362, 246}, "陸･艦/水上/計", kCenter},
                                                     {{89, 248, 156, 263}, "整備兵", kCenter},
                                                     {{246, 248, 294, 263}, "整備能力", kRight}};

// The lit and disabled points are top left corners of faces as large as the place. This one is 108
// by 31, hence steps of 108 between buttons and 31 between the two rows.
inline constexpr CSpotLayout kBaseAirOrderTop{.place = {388, 72, 496, 103}, .lit = {0, 312}, .disabled = {0, 343}};
inline constexpr CSpotLayout kBaseAirOrderUp{.place = {388, 105, 496, 136}, .lit = {108, 312}, .disabled = {108, 343}};
inline constexpr CSpotLayout kBaseAirOrderDown{
    .place = {388, 159, 496, 190}, .lit = {216, 312}, .disabled = {216, 343}};
inline constexpr CSpotLayout kBaseAirOrderBottom{
    .place = {388, 192, 496, 223}, .lit = {324, 312}, .disabled = {324, 343}};
// Neither this button nor OK has a disabled face, since IsSpotEnabled never turns them off.
inline constexpr CSpotLayout kBaseAirOrderCancel{.place = {279, 287, 387, 312}, .lit = {0, 374}};
inline constexpr CSpotLayout kBaseAirOrderOk{.place = {395, 287, 503, 312}, .lit = {108, 374}};
