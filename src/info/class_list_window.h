// All ship classes, in an order that the player chooses.
#pragma once

class CClass;

// The next (1) or previous (-1) class for a sheet: in the list's order while that is open. It goes round.
CClass* GetNeighbourClass(const CClass* pClass, int nBy);
