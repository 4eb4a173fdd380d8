// "airorg2.bmp": aircraft of a fleet are put together for a mission.
#pragma once

#include "orders/air/air_plan_layout.h"
#include "orders/loading/ship_panel_layout.h"

// The window fills the top 705 rows of the picture, and the faces that are copied into it later
// lie below them.
inline constexpr CAirPlanLayout kFleetAirLayout{.size = {1008, 705}, .weather = {424, 52}, .bCargo = false};

// ---- the fleet, with what stays aboard its ships

inline constexpr CRect kFleetAirName{732, 50, 956, 71};
inline constexpr CRect kFleetAirShips{733, 108, 996, 540};
// Columns count from the left edge of the list, not of the window: the last one ends at 733 + 244
// = 977, which leaves 19 pixels of the list free.
inline constexpr CColumn kFleetAirShipColumns[] = {
    {2, 112, "艦名"}, {116, 158, "艦種", kCenter}, {162, 190, "損傷", kCenter}, {194, 244, "搭載機", kRight}};
inline constexpr CCellLayout kFleetAirTotals[] = {{{782, 554, 816, 569}, "戦闘機", kRight},
                                                  {{782, 573, 816, 588}, "爆撃機", kRight},
                                                  {{870, 554, 904, 569}, "偵察機", kRight},
                                                  {{870, 573, 904, 588}, "輸送機", kRight},
                                                  {{958, 554, 992, 569}, "誘導弾", kRight}};

// ---- the ship that is shown

inline constexpr CShipPanelLayout kFleetAirShip{.name = {271, 58, 412, 79}, .symbol = {15, 62}};
inline constexpr CCellLayout kFleetAirFacts[] = {
    {{346, 90, 375, 105}, "飛行場能力", kRight}, {{346, 109, 375, 124}, "発艦", kCenter},
    {{416, 90, 476, 105}, "軽油", kRight},       {{440, 109, 476, 124}, "ｵｸﾀﾝ価", kRight},
    {{512, 90, 572, 105}, "必要", kRight},       {{609, 90, 669, 105}, "残り", kRight}};
inline constexpr CCellLayout kFleetAirDeck[] = {{{90, 420, 158, 435}, "艦に残る", kCenter},
                                                {{196, 420, 228, 435}, "余積", kRight}};
inline constexpr CRect kFleetAirDeckGauge{234, 422, 294, 433};

// ---- what lies below the window

inline constexpr int kFleetAirFaces = kFleetAirLayout.size.cy + kAirPlanPictureBelow;
// Each face is as large as its place, here 94 by 23, so the faces of the two buttons stand side by
// side at x = 0, 94 and 188.
inline constexpr CSpotLayout kFleetAirClearShip{.place = {525, 129, 619, 152}, .lit = {0, kFleetAirFaces}};
inline constexpr CSpotLayout kFleetAirFillShip{
    .place = {625, 129, 719, 152}, .lit = {94, kFleetAirFaces}, .disabled = {188, kFleetAirFaces}};
// Carriers work as such, or with too many aircraft aboard they only transport them.
inline constexpr CRect kFleetAirMode{612, 57, 699, 78};
// The signs follow the three button faces in the same row: 3 * 94 = 282, and one sign of 87
// further, 369. If a button or the sign changes its width, these numbers have to change too.
constexpr CRect FleetAirModeSign(bool bTransports) {
  return CRect::At(bTransports ? 369 : 282, kFleetAirFaces, kFleetAirMode.Width(), kFleetAirMode.Height());
}
// The 23 rows added hold the tallest face, that of a button; the signs need only 21.
inline constexpr CSize kFleetAirPicture{kFleetAirLayout.size.cx, kFleetAirFaces + 23};
