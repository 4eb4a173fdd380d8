// All ships of the player, in an order that he chooses.
#pragma once

class CShip;

// The next (1) or previous (-1) ship for a sheet: in the list's order while that is open. It goes round, past ships of
// the enemy.
CShip* GetNeighbourShip(CShip* pShip, int nBy);
