// "supply2g.bmp" and "supply2h.bmp": storing a loading pattern, and choosing one.
#pragma once

#include "orders/loading/cargo_layout.h"

inline constexpr CSize kCargoPatternSize{310, 527};
constexpr CRect CargoPatternMaterial(int i) { return CRect::At(71, MaterialRowTop(86, i), 55, 15); }
// The units' list is 264 wide, as in the loading window, because it borrows that window's four
// ship columns.
inline constexpr CRect kCargoPatternNames{141, 75, 301, 251}, kCargoPatternUnits{18, 305, 282, 462};
inline constexpr CColumn kCargoPatternColumns[] = {{4, 28}, {28, 142}};
inline constexpr CCellLayout kCargoPatternLoad[] = {{{233, 474, 281, 489}, "総重量", kRight}};
// As the window is 527 high, the bitmap holds lit buttons from 527 and disabled ones from 552.
inline constexpr CSpotLayout kCargoPatternDelete{.place = {25, 502, 117, 527}, .lit = {0, 527}, .disabled = {0, 552}};
inline constexpr CSpotLayout kCargoPatternCancel{.place = {117, 502, 209, 527}, .lit = {92, 527}};
inline constexpr CSpotLayout kCargoPatternOk{.place = {218, 502, 310, 527}, .lit = {184, 527}, .disabled = {184, 552}};
