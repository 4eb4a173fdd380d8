// "LANDORG2.bmp": organising a landing from a fleet's cargo.
#pragma once

#include "combat/land/land_attack_layout.h"
#include "orders/loading/ship_panel_layout.h"

// The visible part of the bitmap. Below it lie the spare pictures: lit buttons from 639 and 664,
// disabled ones from 688, and the second title from 713.
inline constexpr CSize kAshoreSize{863, 639};
inline constexpr CRect kAshoreTitle{0, 0, 553, 44};
inline constexpr CPoint kAshoreAmmunitionTitle{0, 713};  // in its place while the ammunition is chosen

// ---- the ships, the one that is selected, and its cargo

inline constexpr CRect kAshoreShips{559, 108, 851, 334};
// Counted from the left edge of the list, whose width is 851 - 559 = 292.
inline constexpr CColumn kAshoreShipColumns[] = {
    {2, 108, "艦名"}, {108, 152, "艦種", kCenter}, {152, 184, "損傷", kCenter}, {184, 272, "積荷", kRight}};
inline constexpr CShipPanelLayout kAshoreShip{.name = {14, 68, 240, 86}, .symbol = {14, 90}};
inline constexpr CCellLayout kAshoreShipLoad[] = {{{330, 68, 430, 83}, "積荷", kCenter},
                                                  {{480, 68, 546, 83}, "余積", kRight}};
inline constexpr CRect kAshoreLoadGauge{330, 90, 546, 98};

inline constexpr CRect kAshoreCargo{12, 200, 533, 309};
// The two titles stand for the two amounts in each row, still aboard and going ashore, in that
// order.
inline constexpr auto kAshoreCargoColumns = LandUnitColumns<2>(505, {"艦上", "上陸"});
inline constexpr CRect kAshoreForce{12, 418, 488, 537};

// ---- what goes ashore: as in an attack over land, a little lower

inline constexpr int kAshoreBelow = 23;
// Moving keeps the order of the cells, so kLandAttackRear finds the rear units here as well.
inline constexpr auto kAshoreTotals = MovedCells(kLandAttackTotals, 0, kAshoreBelow);
inline constexpr CCellLayout kAshoreFleet[] = {{{60, 330, 260, 346}, "艦隊"}, {{340, 330, 488, 346}, "司令部"}};

// ---- the target

inline constexpr CRect kAshoreTargetName{559, 350, 740, 370};
// Weather first, then the morale of the army.
inline constexpr CPoint kAshoreTargetSigns[] = {{752, 346}, {803, 346}};
inline constexpr auto kAshoreSite = MovedCells(LandSiteCells(0), -41, 300);
// The second cell has no caption; the dialog writes the kind of battle into it.
inline constexpr CCellLayout kAshoreWay[] = {{{622, 480, 764, 495}, "最終偵察", kCenter},
                                             {{790, 480, 848, 495}, "", kCenter}};
inline constexpr auto kAshoreEnemy = MovedCells(kLandAttackEnemy, -43, 83);

// ---- buttons

inline constexpr CSpotLayout kAshoreNone{.place = {336, 129, 430, 152}, .lit = {553, 639}};
inline constexpr CSpotLayout kAshoreMost{.place = {436, 129, 530, 152}, .lit = {647, 639}};
inline constexpr CSpotLayout kAshoreData{.place = {747, 564, 853, 587}, .lit = {741, 639}};
// The disabled picture lies 24 pixels under the lit one, exactly the height of the button.
inline constexpr CSpotLayout kAshoreBack{.place = {219, 615, 347, 639}, .lit = {0, 664}, .disabled = {0, 688}};
inline constexpr CSpotLayout kAshoreClear{.place = {347, 615, 475, 639}, .lit = {128, 664}};
inline constexpr CSpotLayout kAshoreCancel{.place = {475, 615, 603, 639}, .lit = {256, 664}};
inline constexpr CSpotLayout kAshoreAuto{.place = {603, 615, 731, 639}, .lit = {384, 664}};
inline constexpr CSpotLayout kAshoreOk{.place = {735, 615, 863, 639}, .lit = {512, 664}, .disabled = {512, 688}};
