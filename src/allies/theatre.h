// The theatre of the Allied offensive: its centre is the base from which landings, strikes and supplies go out. It is
// chosen anew every 9 to 11 turns, and given up when too few marines hold it.
#pragma once

#include "data/world/material.h"

class CBase;
class CKavrelDoc;
class CLandingForces;
class CStage;

// Before each command: without its marines the centre goes back to the United States.
void CheckTheatreCentre(CKavrelDoc& doc);

// In the event phase. The player may hear of it.
void ReviewTheatre(CKavrelDoc& doc, CStage& stage);

// True when a decision was due and taken, be it for the old centre.
bool DecideTheatre(CKavrelDoc& doc);

// The first centre that marines hold and from which something is left to take, if possible by a landing that would win.
// Null: the offensive waits at home.
CBase* ChooseTheatre(CKavrelDoc& doc, const CLandingForces& forces);

bool IsSnowedIn(CKavrelDoc& doc, const CBase& base);  // nobody fights for the Kuriles in winter

// Of each material that ships and aircraft use up at a main base, and that is low, the amount that should be there. All
// armies there give it to them. With a reserve of so many times as much.
CMaterial GetMissingStores(CKavrelDoc& doc, const CBase& base, int nReserve = 1);
inline bool HasStoresForFleets(CKavrelDoc& doc, const CBase& base) {
  return GetMissingStores(doc, base).GetTotal() == 0;
}
