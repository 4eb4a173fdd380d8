// "supply2a.bmp" and "supply2b.bmp": oil from the port into a ship's tanks, and from there ashore.
#pragma once

#include "orders/loading/ship_panel_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kSupplyOrderSize{427, 300};
inline constexpr CRect kSupplyOrderPort{11, 44, 149, 65};
inline constexpr CShipPanelLayout kSupplyOrderShip{.name = {179, 44, 334, 65}, .symbol = {177, 74}};

// The port's stocks: a row for light oil, heavy oil and ammunition, with what can be moved on and what can't.
constexpr CRect SupplyOrderStock(int nColumn, int nRow) {
  return CRect::At(47 + 56 * nColumn, 117 + 17 * nRow, 53, 14);
}

// The ship's tanks.
struct CSupplyOrderTank {
  CRect amount, room, gauge;
};
constexpr CSupplyOrderTank SupplyOrderTank(int nRow) {
  const int y = 205 + 17 * nRow;
  return {{216, y, 296, y + 15}, {299, y, 338, y + 15}, {341, y + 1, 401, y + 12}};
}
inline constexpr CRect kSupplyOrderAmmunition{306, 247, 366, 262};

inline constexpr CSpotLayout kSupplyOrderMost{.place = {143, 275, 235, 300}, .lit = {0, 300}};
inline constexpr CSpotLayout kSupplyOrderCancel{.place = {235, 275, 327, 300}, .lit = {92, 300}};
inline constexpr CSpotLayout kSupplyOrderOk{.place = {335, 275, 427, 300}, .lit = {184, 300}, .disabled = {184, 325}};
