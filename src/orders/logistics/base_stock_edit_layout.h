// "keepedit1.bmp": what regular transports leave at a base.
#pragma once

#include "orders/logistics/material_rows_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kBaseStockEditSize{248, 444};
inline constexpr CRect kBaseStockEditName{19, 48, 145, 63};

// The values index kLefts in BaseStockEditCell, so both must keep the same order.
enum EBaseStockColumn { kStockReady, kStockUsed, kStockKept };
constexpr CRect BaseStockEditCell(int nColumn, int nMaterial) {
  constexpr int kLefts[] = {68, 123, 178};
  return CRect::At(kLefts[nColumn], MaterialRowTop(86, nMaterial), 51, 15);
}

inline constexpr auto kBaseStockEditFacts = BaseFactsAt(17, 267);

// The lit buttons lie from y = 444, just below the visible window. Their x is counted from the
// first button: 128 - 12 = 116 would include the gap, 108 doesn't.
inline constexpr CSpotLayout kBaseStockEditCancel{.place = {12, 419, 120, 444}, .lit = {0, 444}};
inline constexpr CSpotLayout kBaseStockEditOk{.place = {128, 419, 236, 444}, .lit = {108, 444}};
