// All ships of the player, in an order that he chooses.
#pragma once

#include "data/forces/ship_array.h"

// The next (1) or previous (-1) ship for a sheet: in the list's order while that is open. It goes round, past ships of
// the enemy.
CShip* GetNeighbourShip(CShip* pShip, int nBy);

// In dock first, then the worst damage.
CShipArray SortByDamage(const CShipArray& ships);
// As the lists of bases and forces have their places. Ships without one are left out.
CShipArray SortByPlace(const CShipArray& ships);
