// "resmove1.bmp": moving goods between a base and the national stockpile.
#pragma once

#include "data/forces/air_texts.h"
#include "orders/logistics/material_rows_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The bitmap is 25 rows taller, 704 in all. The lit buttons lie in the rows from 679 on, so their
// origins have to follow a change of this height.
inline constexpr CSize kStockpileMoveSize{813, 679};

// The first two functions serve three purposes: the picture is painted with them, the numbers are
// written into them and the dialog uses them as spots. The base's block uses the same rows 267
// pixels lower, 390 against 123.
constexpr CRect StockpileMoveNational(int nMaterial) { return CRect::At(669, MaterialRowTop(123, nMaterial), 68, 15); }
constexpr CRect StockpileMoveReady(int nMaterial) { return CRect::At(669, MaterialRowTop(390, nMaterial), 55, 15); }
// Starts four pixels after the ready column, which ends at 669 + 55 = 724. The dialog makes no
// spot of it, because what has been moved can't leave the base.
constexpr CRect StockpileMoveUsed(int nMaterial) { return CRect::At(728, MaterialRowTop(390, nMaterial), 55, 15); }

// Both the place of the number and the spot that opens the calculator for the horses.
inline constexpr CRect kStockpileMoveHorses{367, 293, 425, 308};
inline constexpr CRect kStockpileMoveBase{15, 319, 99, 339};
inline constexpr CRect kStockpileMoveLandGauge{533, 549, 585, 562};

// Open down to their full height.
inline constexpr CRect kStockpileMoveAirFilter{216, 75, 317, 244}, kStockpileMoveLandFilter{502, 75, 603, 244};

inline constexpr CRect kStockpileMoveNationalAircraft{15, 120, 317, 280}, kStockpileMoveBaseAircraft{15, 387, 317, 544},
    kStockpileMoveNationalUnits{330, 120, 603, 280}, kStockpileMoveBaseUnits{330, 387, 603, 544};
// Offsets count from the left edge of the list, so the last column ends at 15 + 261 = 276. The
// first four columns take the cells of GetStockCells, the fifth the single national number from
// GetCounts. The picture of the stockpile overview uses these columns too.
inline constexpr CColumn kNationalAirColumns[] = {{2, 100, "航空機"},
                                                  {108, 139, "発進", kRight},
                                                  {147, 175, kAirRoleTitle, kCenter},
                                                  {183, 211, kAirBasingTitle, kCenter},
                                                  {219, 261, "備蓄", kRight}};
// Six columns, because a base counts ready and used aircraft apart. To fit both in a list of the
// same width the middle columns move to the left and the number columns are 28 wide instead of 42.
inline constexpr CColumn kBaseAirColumns[] = {{2, 100, "航空機"},
                                              {104, 132, "発進", kRight},
                                              {140, 168, kAirRoleTitle, kCenter},
                                              {176, 204, kAirBasingTitle, kCenter},
                                              {212, 240, "未", kRight},
                                              {248, 276, "済", kRight}};
// Name and kind from GetStockCells, then the national number. A cell added there needs a column
// here and in kBaseLandColumns.
inline constexpr CColumn kNationalLandColumns[] = {
    {2, 142, "陸上兵力"}, {144, 172, "種別", kCenter}, {180, 222, "備蓄", kRight}};
// The two numbers have 28 pixels each, and GetCounts writes them in compact form for this list.
inline constexpr CColumn kBaseLandColumns[] = {
    {2, 142, "陸上兵力"}, {144, 172, "種別", kCenter}, {180, 208, "未", kRight}, {216, 244, "済", kRight}};

// The order is that of GetBaseCells in the dialog, which supplies 15 texts for these 15 places.
// Moving an entry without moving its text would put a value under the wrong caption: the fifth,
// for example, holds the three aircraft counts.
inline constexpr CCellLayout kStockpileMoveCells[] = {{{679, 573, 777, 588}, "工場"},
                                                      {{679, 590, 777, 605}, "生産力"},
                                                      {{679, 607, 777, 622}, "資源"},
                                                      {{679, 624, 777, 639}, "採掘量"},
                                                      {{49, 549, 201, 564}, "機数", kCenter},
                                                      {{364, 549, 448, 564}, "兵力", kCenter},
                                                      {{489, 549, 530, 564}, "空き", kRight},
                                                      {{63, 584, 145, 599}, "陣地", kCenter},
                                                      {{63, 601, 145, 616}, "飛行場", kCenter},
                                                      {{63, 618, 145, 633}, "地雷", kCenter},
                                                      {{244, 584, 275, 599}, "陣地Lv", kCenter},
                                                      {{232, 618, 275, 633}, "天候", kCenter},
                                                      {{339, 583, 367, 598}, "治安度", kRight},
                                                      {{413, 583, 441, 598}, "民度", kRight},
                                                      {{399, 600, 467, 615}, "警備戦力", kCenter}};

// The lit origins are steps of 108, the width of a button, along the strip below the window: 108,
// 216 and 324 at height 679. The place is where the button lies in the window itself.
inline constexpr CSpotLayout kStockpileMoveReset{.place = {481, 654, 589, 679}, .lit = {108, 679}};
inline constexpr CSpotLayout kStockpileMoveCancel{.place = {589, 654, 697, 679}, .lit = {216, 679}};
inline constexpr CSpotLayout kStockpileMoveOk{.place = {705, 654, 813, 679}, .lit = {324, 679}};
