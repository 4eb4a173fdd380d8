// "reserve1.bmp": all that lies in the national stockpile.
#pragma once

#include "orders/logistics/material_rows_layout.h"
#include "orders/logistics/stockpile_move_layout.h"

// The bitmap is 826 by 499, 25 rows taller than the window. Those rows, from 474 on, hold the lit
// button, so the lit origin of kStockpileClose has to follow this height.
inline constexpr CSize kStockpileSize{826, 474};
inline constexpr CRect kStockpileDate{653, 16, 810, 31};
inline constexpr CRect kStockpileMidgets{373, 297, 502, 314}, kStockpileHorses{373, 314, 502, 331};

// Both columns start from row top 85, so the amount and the limit of a material share a line: 669
// + 68 ends at 737, three pixels before 740.
constexpr CRect StockpileAmount(int nMaterial) { return CRect::At(669, MaterialRowTop(85, nMaterial), 68, 15); }
constexpr CRect StockpileLimit(int nMaterial) { return CRect::At(740, MaterialRowTop(85, nMaterial), 68, 15); }

// Open down to their full height.
inline constexpr CRect kStockpileAirFilter{216, 37, 317, 212}, kStockpileLandFilter{502, 37, 603, 212};

inline constexpr CRect kStockpileAircraft{15, 82, 317, 242}, kStockpileUnits{330, 82, 603, 242},
    kStockpileEngines{15, 296, 183, 457}, kStockpileChassis{196, 296, 359, 457};
inline constexpr CColumn kStockpileEngineColumns[] = {
    {2, 64, "発動機"}, {68, 103, "種別", kCenter}, {109, 151, "備蓄", kRight}};
inline constexpr CColumn kStockpileChassisColumns[] = {{2, 100, "シャーシ"}, {102, 144, "備蓄", kRight}};

inline constexpr CSpotLayout kStockpileClose{.place = {718, 449, 826, 474}, .lit = {0, 474}};
