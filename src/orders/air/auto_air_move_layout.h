// "airmove1.bmp": the standing transfers of aircraft, with a map that shows the way of the selected one.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// Places everything in the window of the standing transfers, for the dialog and for the painter of
// its bitmap alike, so that lists, cells and buttons meet their painted frames. A change of a
// rectangle moves both.
inline constexpr CSize kAutoAirMoveSize{724, 290};
inline constexpr CRect kAutoAirMoveRows{12, 70, 223, 245};
inline constexpr CColumn kAutoAirMoveColumns[] = {{2, 86, "出発地"}, {88, 102}, {104, 188, "目的地"}};
inline constexpr CRect kAutoAirMoveUnit{247, 70, 415, 208};
inline constexpr CColumn kAutoAirMoveUnitColumns[] = {{2, 104, "機種"}, {112, 146, "機数", kRight}};
inline constexpr CCellLayout kAutoAirMoveEnds[] = {{{298, 212, 404, 227}, "出発"}, {{298, 229, 404, 244}, "到着"}};
inline constexpr CRect kAutoAirMoveMap{429, 28, 710, 210};

// Lit and disabled buttons lie below the window's 290 rows. The first strip holds pictures 108
// wide at x 0, 108, 216, 324 and 432; the second starts at 315, after their height of 25.
inline constexpr CSpotLayout kAutoAirMoveUp{.place = {7, 255, 115, 280}, .lit = {0, 290}, .disabled = {324, 290}};
inline constexpr CSpotLayout kAutoAirMoveDown{.place = {120, 255, 228, 280}, .lit = {108, 290}, .disabled = {432, 290}};
inline constexpr CSpotLayout kAutoAirMoveCancel{.place = {324, 255, 420, 274}, .lit = {96, 315}, .disabled = {0, 315}};
inline constexpr CSpotLayout kAutoAirMoveClose{.place = {616, 265, 724, 290}, .lit = {216, 290}};
