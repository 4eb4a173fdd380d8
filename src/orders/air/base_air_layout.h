// "airorg1.bmp": aircraft of a base are put together for a mission.
#pragma once

#include "data/world/material.h"
#include "orders/air/air_plan_layout.h"

inline constexpr CAirPlanLayout kBaseAirLayout{.size = {908, 704}, .weather = {460, 52}};
inline constexpr CRect kBaseAirName{271, 58, 448, 79};

// Light oil, then ammunition: what is there, what the formation needs, what is left.
constexpr CCellLayout BaseAirSupply(int nRow, int nColumn) {
  return {CRect::At(80 + 72 * nColumn, 110 + 22 * nRow, 64, 15), {}, kRight};
}
inline constexpr CCellLayout kBaseAirFacts[] = {{{412, 110, 448, 125}, "飛行場能力", kRight},
                                                {{546, 110, 582, 125}, "オクタン価", kRight},
                                                {{660, 110, 708, 125}, "整備能力", kRight},
                                                {{412, 132, 560, 147}, "陸上/水上/全機", kCenter}};

// What lies at the base: the materials, then infantry and paratroops.
constexpr CCellLayout BaseAirStock(int nRow, int nColumn) {
  return {CRect::At(776 + 62 * nColumn, 200 + 19 * nRow + (nRow < kMaterialCount ? 0 : 30), 58, 15), {}, kRight};
}
