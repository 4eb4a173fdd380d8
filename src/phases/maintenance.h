// The maintenance phase: what has acted in this turn is made ready for the next, and aircraft wear out.
#pragma once

class CAirList;
class CAirListPlus;
class CForceArray;
class CKavrelDoc;
class CShip;

void RunMaintenancePhase(CKavrelDoc& doc);

// The morale of fleets and squadrons comes back: in port at once.
void RestCrews(const CForceArray& forces);

// What the aircraft of a ship lose by wear goes to the first list and, when there is one, to that by holder. Ships that
// lie where special missions lead lose none.
void WearAircraftAboard(CShip& ship, CAirList& losses, CAirListPlus* pHolderLosses);
