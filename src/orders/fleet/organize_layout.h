// "FLEETORG1.bmp" forms a new fleet or squadron, "fleetorg2.bmp" organises the fleets of a port anew.
#pragma once

#include "orders/fleet/fleet_rows_layout.h"

inline constexpr CFleetRowsLayout kOrganizeLayout{{12, 125, 1011, 314}, {12, 397, 1011, 585}, 326};

inline constexpr CFleetRowsLayout kReorganizeLayout{{12, 126, 1011, 304}, {12, 387, 1011, 566}, 316};
inline constexpr CRect kReorganizeFleets{559, 618, 723, 699};
inline constexpr CColumn kReorganizeFleetColumns[] = {{0, 14, "", kCenter}, {16, 142, "港の艦隊・潜水隊"}};
