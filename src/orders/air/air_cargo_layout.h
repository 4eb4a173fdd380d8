// "airorg4.bmp": what transport aircraft take along.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kAirCargoSize{258, 407};
inline constexpr CRect kAirCargoTitle{3, 3, 255, 22}, kAirCargoDropTitle{3, 457, 255, 476};

// The weight of one, what can go, what can't yet, and the field for the amount.
constexpr CCellLayout AirCargoTroops(int nRow, int nColumn) {
  constexpr int kLeft[] = {79, 112, 150, 188}, kWidth[] = {29, 34, 34, 42};
  return {CRect::At(kLeft[nColumn], 73 + 17 * nRow, kWidth[nColumn], 15), {}, kRight};
}
// The stock that can go, what can't yet, and the field.
constexpr CCellLayout AirCargoMaterial(int nRow, int nColumn) {
  constexpr int kLeft[] = {67, 127, 186}, kWidth[] = {56, 55, 54};
  return {CRect::At(kLeft[nColumn], 162 + 17 * nRow, kWidth[nColumn], 15), {}, kRight};
}
inline constexpr CCellLayout kAirCargoLoad[] = {{{186, 333, 242, 348}, "輸送能力", kRight},
                                                {{186, 350, 242, 365}, "積載量", kRight}};

inline constexpr CSpotLayout kAirCargoCancel{.place = {34, 382, 142, 407}, .lit = {0, 407}};
inline constexpr CSpotLayout kAirCargoOk{.place = {150, 382, 258, 407}, .lit = {108, 407}, .disabled = {108, 432}};
