// "wethdat1.bmp": the climate zones and their year. "WETHINFO1.bmp": the weather everywhere now.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kClimateSize{889, 204};
inline constexpr CRect kClimateMap{15, 14, 293, 193};
inline constexpr CRect kClimateZone{301, 16, 527, 36}, kClimateDate{717, 18, 874, 33};
inline constexpr const char* kClimateRows[] = {"霧", "強風", "好天", "荒天", "寒暖"};
inline constexpr int kClimateRowCount = 5;
// Month and row count from 0. Cells are 38 by 17 at steps of 41 and 19, which leaves gaps of 3 and
// 2: December begins at 386 + 41 * 11 = 837 and ends at 875.
constexpr CRect ClimateCell(int row, int month) { return CRect::At(386 + 41 * month, 71 + 19 * row, 38, 17); }
// The lit corner lies just below the 204 rows of the dialog.
inline constexpr CSpotLayout kClimateClose{.place = {390, 179, 498, 204}, .lit = {0, 204}};

inline constexpr CSize kWeatherSize{317, 310};
inline constexpr CRect kWeatherMap{15, 31, 302, 216};
inline constexpr CRect kWeatherReport{15, 236, 302, 256};
inline constexpr CSpotLayout kWeatherOk{.place = {105, 285, 213, 310}, .lit = {0, 310}};
