// All chassis.
#pragma once

class CChassis;

// The next (1) or previous (-1) chassis for a sheet. It goes round.
CChassis* GetNeighbourChassis(const CChassis* pChassis, int nBy);
