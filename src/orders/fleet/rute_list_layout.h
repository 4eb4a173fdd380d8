// "routelist1.bmp": the saved sea routes, with a map that shows the selected one.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kRuteListSize{832, 314};
inline constexpr CRect kRuteListRows{15, 51, 524, 258};
inline constexpr CRect kRuteListMap{538, 28, 819, 210};
inline constexpr CColumn kRuteListColumns[] = {
    {2, 184, "航路名"}, {194, 278, "始点"}, {292, 376, "終点"}, {392, 448, "距離", kRight}, {461, 489, "部隊", kRight}};

// Below the 314 rows of the dialog the picture holds the other looks of the buttons, side by side:
// three of 108 pixels end at 324, where the first of two 98 wide begins, and the order buttons
// follow at 520 and 608. Widening one button means shifting those to its right.
inline constexpr CSpotLayout kRuteRename{.place = {327, 265, 425, 284}, .lit = {324, 314}, .disabled = {324, 333}};
inline constexpr CSpotLayout kRuteDelete{.place = {431, 265, 529, 284}, .lit = {422, 314}, .disabled = {422, 333}};
inline constexpr CSpotLayout kRuteLoad{.place = {503, 289, 611, 314}, .lit = {0, 314}};
inline constexpr CSpotLayout kRuteSave{.place = {611, 289, 719, 314}, .lit = {108, 314}};
inline constexpr CSpotLayout kRuteListClose{.place = {724, 289, 832, 314}, .lit = {216, 314}};
inline constexpr CSpotLayout kRutesByStart{.place = {548, 239, 636, 261}, .lit = {520, 336}, .selected = {520, 314}};
inline constexpr CSpotLayout kRutesByEnd{.place = {642, 239, 730, 261}, .lit = {608, 336}, .selected = {608, 314}};
