// What fleets burn at sea, and the end of ships that run dry there.
#pragma once

class CForce;
class CKavrelDoc;

// Each ship burns the fuel of a move. With the report, ships that ran dry sink; true when none is left.
bool ConsumeForceFuel(CKavrelDoc& doc, CForce& force, bool bReport);
// A turn at sea costs fuel without a move, too. Who runs dry has gone.
void WaitAtSea(CKavrelDoc& doc, CForce& force);

void ReportForceAnnihilated(const CForce& force);
