// All engines, in an order that the player chooses.
#pragma once

class CEngine;

// The next (1) or previous (-1) engine for a sheet: in the list's order while that is open. It goes round.
CEngine* GetNeighbourEngine(const CEngine* pEngine, int nBy);
