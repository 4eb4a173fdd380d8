// "airorg3.bmp": aircraft come home to the ships of a fleet. Below the window lie the faces of its buttons, and what
// tells whether a carrier can work or only transports.
#pragma once

#include "data/forces/air_texts.h"
#include "orders/loading/ship_panel_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The picture is painted 762 high. What lies below the window, from 698 on, is never seen in place
// and serves only as a source for copying.
inline constexpr CSize kLandingSize{1007, 697};

// ---- the ship

inline constexpr CShipPanelLayout kLandingShip{.name = {271, 58, 412, 79}, .symbol = {15, 62}};
// DrawShip passes its ten texts by position, so a cell added or moved here needs the same change
// there.
inline constexpr CCellLayout kLandingShipCells[] = {
    {{346, 93, 375, 108}, "飛行場", kRight},   {{346, 110, 375, 125}, "発着", kCenter},
    {{416, 93, 476, 108}, "軽油", kRight},     {{430, 110, 456, 125}, "ｵｸﾀﾝ価", kRight},
    {{356, 420, 375, 436}, "艦上機", kCenter}, {{432, 420, 451, 436}, "艦水機", kCenter},
    {{508, 420, 527, 436}, "潜水機", kCenter}, {{584, 420, 603, 436}, "陸/誘", kCenter},
    {{90, 420, 158, 435}, "搭載", kCenter},    {{196, 420, 228, 435}, "余積", kRight}};
inline constexpr CRect kLandingGauge{234, 421, 294, 432};
// Where the sign appears in the window. Its size, 87 by 21, also holds for both signs below.
inline constexpr CRect kLandingCarrier{485, 59, 572, 80};
// The signs lie side by side: the first begins at 640 and is 87 wide, so the second begins at 727.
inline constexpr CPoint kLandingCarrierWorks{640, 718}, kLandingCarrierTransports{727, 718};

inline constexpr CRect kLandingAircraft{12, 200, 715, 416};
// After the name come the three counts that the dialog hands to GetAircraftRow, in its order:
// ready, used and landing.
inline constexpr CColumn kLandingAircraftColumns[] = {{2, 104, "機種"},
                                                      {110, 152, "未飛行", kRight},
                                                      {160, 202, "飛行済", kRight},
                                                      {210, 238, "着艦", kRight},
                                                      {252, 280, "発進", kRight},
                                                      {292, 320, kAirRoleTitle, kCenter},
                                                      {330, 358, kAirBasingTitle, kCenter},
                                                      {368, 396, "速度", kRight},
                                                      {408, 436, "旋回", kRight},
                                                      {448, 476, "防御", kRight},
                                                      {488, 516, "軽油", kRight},
                                                      {524, 566, "故障率", kRight},
                                                      {580, 608, "夜間", kCenter},
                                                      {618, 660, "高高度", kCenter}};

// ---- the fleet

inline constexpr CRect kLandingFleet{732, 40, 957, 61};
inline constexpr CPoint kLandingWeather{424, 52};
inline constexpr CRect kLandingShips{733, 108, 996, 550};
inline constexpr CColumn kLandingShipColumns[] = {
    {2, 104, "艦名"}, {108, 150, "艦種"}, {156, 184, "損傷", kCenter}, {190, 244, "搭載", kCenter}};
// In the order in which DrawContents lists its totals: fighters, bombers, reconnaissance,
// transports, missiles.
inline constexpr CCellLayout kLandingTotals[] = {{{782, 554, 816, 569}, "戦闘機", kRight},
                                                 {{782, 572, 816, 587}, "爆撃機", kRight},
                                                 {{870, 554, 904, 569}, "偵察機", kRight},
                                                 {{870, 572, 904, 587}, "輸送機", kRight},
                                                 {{958, 554, 992, 569}, "誘導弾", kRight}};

// ---- the unit: a row for each type, which opens the calculator for the ship

inline constexpr int kLandingRows = 6;
// Rows are 15 high and 19 apart, which leaves a gap of 4: row 0 covers 534 to 549 and row 1 begins
// at 553. The last of the six ends at 644, just above the cell for the remaining aircraft at 651.
constexpr CRect LandingRow(int nType) { return CRect::At(15, 534 + 19 * nType, 457, 15); }
// The same columns as in the list of aircraft aboard, but with two counts instead of three:
// remaining and landing.
inline constexpr CColumn kLandingRowColumns[] = {
    {2, 104, "機種"},         {107, 128, "残", kRight},           {135, 156, "着", kRight},
    {163, 184, "発", kRight}, {190, 218, kAirRoleTitle, kCenter}, {222, 250, kAirBasingTitle, kCenter},
    {255, 276, "速", kRight}, {283, 304, "旋", kRight},           {311, 332, "防", kRight},
    {337, 365, "油", kRight}, {372, 393, "故", kRight},           {403, 417, "夜", kCenter},
    {429, 443, "高", kCenter}};
constexpr CSpotLayout LandingRowClear(int nType) {
  // Begins 2 above its row and is as high as the rows are apart, so the buttons touch: row 0
  // covers 532 to 551 and row 1 goes on from there. All rows share one lit and one disabled face,
  // which lie next to each other, as 863 + 49 = 912.
  return {.place = CRect::At(476, 532 + 19 * nType, 49, 19), .lit = {863, 698}, .disabled = {912, 698}};
}
inline constexpr CCellLayout kLandingRemaining{{48, 651, 96, 666}, "残り", kRight};

// ---- buttons

inline constexpr CSpotLayout kLandingClearShip{.place = {625, 129, 719, 152}, .lit = {640, 739}};
// This button and the next four are 128 by 25, and their lit faces fill the strip at 718 from 0 to
// 640 without gaps, where the carrier signs begin. A wider button would need its neighbours' faces
// moved too.
inline constexpr CSpotLayout kLandingClear{.place = {747, 673, 875, 698}, .lit = {384, 718}};
inline constexpr CSpotLayout kLandingFillByType{.place = {614, 644, 742, 669}, .lit = {0, 718}};
inline constexpr CSpotLayout kLandingSpreadByType{.place = {747, 644, 875, 669}, .lit = {128, 718}};
inline constexpr CSpotLayout kLandingFillByShip{.place = {880, 644, 1008, 669}, .lit = {256, 718}};
inline constexpr CSpotLayout kLandingFinish{.place = {880, 673, 1008, 698}, .lit = {512, 718}};
