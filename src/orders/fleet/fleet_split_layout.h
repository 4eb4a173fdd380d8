// "fleetorg3.bmp": ships leave a fleet. What stays is added up, too.
#pragma once

#include "orders/fleet/fleet_rows_layout.h"

inline constexpr CFleetRowsLayout kFleetSplitLayout{{12, 126, 1011, 304}, {12, 407, 1011, 585}, 336};

constexpr CFleetTotalCells MakeSplitSourceTotals() {
  CFleetTotalCells cells;
  cells.AddLine(kFleetSplitLayout.others.bottom + 4);
  cells.Add(4, 351, 11, 34);
  cells.Add(4, 436, 11, 34);
  cells.Add(2, 521, 11, 34);
  cells.Add(4, 616, 11, 53);
  cells.Add(4, 707, 11, 53);
  cells.Add(1, 800, 11, 53);
  cells.Add(3, 908, 11, 32);
  cells.Add(1, 821, 62, 32);  // transport aircraft find room here
  cells.Add(1, 908, 62, 32);
  cells.Add(4, 978, 11, 32);
  return cells;
}
inline constexpr CFleetTotalCells kSplitSourceTotals = MakeSplitSourceTotals();

// Of the fleet, then of the new force.
constexpr CCellLayout SplitVoyage(const CRect& list) { return {CRect::At(880, list.bottom + 4, 131, 15), "航海"}; }
inline constexpr CCellLayout kSplitForces[] = {
    FleetHeadquarters(kFleetSplitLayout.others), SplitVoyage(kFleetSplitLayout.others),
    FleetHeadquarters(kFleetSplitLayout.force), SplitVoyage(kFleetSplitLayout.force)};
