// "reserve1.bmp": all that lies in the national stockpile.
#pragma once

#include "orders/logistics/material_rows_layout.h"
#include "orders/logistics/stockpile_move_layout.h"

inline constexpr CSize kReserveSize{826, 474};
inline constexpr CRect kReserveDate{653, 16, 810, 31};
inline constexpr CRect kReserveMidgets{373, 297, 502, 314}, kReserveHorses{373, 314, 502, 331};

constexpr CRect ReserveStock(int nMaterial) { return CRect::At(669, MaterialRowTop(85, nMaterial), 68, 15); }
constexpr CRect ReserveLimit(int nMaterial) { return CRect::At(740, MaterialRowTop(85, nMaterial), 68, 15); }

// Open down to their full height.
inline constexpr CRect kReserveAirFilter{216, 37, 317, 212}, kReserveLandFilter{502, 37, 603, 212};

inline constexpr CRect kReserveAircraft{15, 82, 317, 242}, kReserveUnits{330, 82, 603, 242},
    kReserveEngines{15, 296, 183, 457}, kReserveChassis{196, 296, 359, 457};
inline constexpr CColumn kReserveEngineColumns[] = {
    {2, 64, "発動機"}, {68, 103, "種別", kCenter}, {109, 151, "備蓄", kRight}};
inline constexpr CColumn kReserveChassisColumns[] = {{2, 100, "シャーシ"}, {102, 144, "備蓄", kRight}};

inline constexpr CSpotLayout kReserveClose{.place = {718, 449, 826, 474}, .lit = {0, 474}};
