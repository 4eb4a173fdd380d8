// All land weapons, in an order that the player chooses.
#pragma once

class CLand;

// The next (1) or previous (-1) weapon for a sheet: in the list's order while that is open. It goes round.
CLand* GetNeighbourLand(const CLand* pLand, int nBy);
