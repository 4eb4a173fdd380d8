// The maintenance phase: what has acted in this turn is made ready for the next, and aircraft wear out.
#pragma once

class CKavrelDoc;

void RunMaintenancePhase(CKavrelDoc& doc);
