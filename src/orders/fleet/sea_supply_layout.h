// "SUPPLY1.bmp" and "supply1a.bmp": handing over heavy oil at sea, in a whole fleet and from ship to ship.
#pragma once

#include "orders/fleet/fleet_rows_layout.h"
#include "orders/loading/ship_panel_layout.h"

// ---- the fleet

inline constexpr CSize kSeaSupplySize{968, 692};
inline constexpr CRect kSeaSupplyName{11, 82, 225, 102};
inline constexpr CShipPanelLayout kSeaSupplyShip{.name = {}, .symbol = {253, 15}};

inline constexpr CRect kSeaSupplyFleet{12, 150, 496, 534}, kSeaSupplySuppliers{559, 150, 956, 576};
// A macro, because the same four columns open two brace lists. Edges count from the left of the
// list: the suppliers' list starts at 559, but its columns run from 2 to 375.
#define SEA_SUPPLY_COLUMNS \
  {2, 108, "艦名"}, {110, 208, "艦型"}, {212, 254, "艦種"}, { 258, 286, "損傷", kCenter }
inline constexpr CColumn kSeaSupplyFleetColumns[] = {
    SEA_SUPPLY_COLUMNS, {294, 322, "燃費", kRight}, {330, 407, "重油", kRight}, {415, 450, "航続", kRight}};
inline constexpr CColumn kSeaSupplySupplierColumns[] = {SEA_SUPPLY_COLUMNS, {298, 375, "積荷の重油", kRight}};
#undef SEA_SUPPLY_COLUMNS

// The order of the calls matters, since the dialog addresses totals by index and puts the shortest
// range at 5.
inline constexpr CFleetTotalCells kSeaSupplyTotals = [] {
  CFleetTotalCells cells;
  cells.Add(1, 87, 538, 53);
  for (const int x : {75, 159, 243, 326}) cells.Add(1, x, 560, 18);
  cells.Add(1, 182, 538, 53);
  cells.AddBlocks(595);
  return cells;
}();
inline constexpr CCellLayout kSeaSupplyVoyage{{319, 538, 380, 553}, "航海"};

// The lit pictures start at 692, just below the visible dialog, and lie side by side: this one is
// 106 wide and runs from 424 to 530, where the one for automatic supply begins.
inline constexpr CSpotLayout kSeaSupplyClearShip{.place = {555, 79, 661, 102}, .lit = {424, 692}};
inline constexpr CSpotLayout kSeaSupplySmallShips{.place = {665, 79, 771, 102}, .lit = {212, 692}};
inline constexpr CSpotLayout kSeaSupplyAllShips{.place = {775, 79, 881, 102}, .lit = {318, 692}};
inline constexpr CSpotLayout kSeaSupplyAuto{.place = {830, 638, 968, 663}, .lit = {530, 692}};
inline constexpr CSpotLayout kSeaSupplyClearAll{.place = {686, 667, 824, 692}, .lit = {668, 692}};
inline constexpr CSpotLayout kSeaSupplyExecute{.place = {830, 667, 968, 692}, .lit = {806, 692}};

// ---- from ship to ship

inline constexpr CSize kShipSupplySize{559, 208};
inline constexpr CShipPanelLayout kShipSupplyReceiver{.name = {12, 11, 167, 32}, .symbol = {10, 41}};
inline constexpr CShipPanelLayout kShipSupplySupplier{.name = {311, 11, 466, 32}, .symbol = {310, 41}};
inline constexpr CRect kShipSupplyOil{49, 153, 129, 168}, kShipSupplyRoom{132, 153, 171, 168};
inline constexpr CRect kShipSupplyOilGauge{174, 154, 234, 165};
// The cargo rectangle serves three times: for the text, as a spot to click and as the place of the
// calculator.
inline constexpr CRect kShipSupplyCargo{349, 153, 429, 168}, kShipSupplyCargoGauge{432, 154, 492, 165};

// Again below the visible part, at 208. Each button is 92 wide, so the lit pictures start at 0, 92
// and 184.
inline constexpr CSpotLayout kShipSupplyMost{.place = {275, 183, 367, 208}, .lit = {0, 208}};
inline constexpr CSpotLayout kShipSupplyCancel{.place = {367, 183, 459, 208}, .lit = {92, 208}};
inline constexpr CSpotLayout kShipSupplyOk{.place = {467, 183, 559, 208}, .lit = {184, 208}};
