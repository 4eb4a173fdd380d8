// The maintenance phase: what has acted in this turn is made ready for the next, and aircraft wear out.
#pragma once

class CForceArray;
class CKavrelDoc;

void RunMaintenancePhase(CKavrelDoc& doc);

// The morale of fleets and squadrons comes back: in port at once.
void RestCrews(const CForceArray& forces);
