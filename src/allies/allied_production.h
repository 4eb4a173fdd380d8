// All that the Allies develop and make in a turn, for the phase of events. A new type of aircraft or weapon is
// in service as soon as its date has come; in Australia it replaces the older aircraft at once.
#pragma once

#include <vector>

#include "data/forces/ship_array.h"

class CAir;
class CKavrelDoc;
class CLand;
class CTechnology;

struct CAlliedTypes {
  std::vector<CTechnology*> aTechnologies;  // developed
  std::vector<CAir*> aAircraft;             // in service from now on, as the next
  std::vector<CLand*> aWeapons;
};
CAlliedTypes DevelopAlliedTypes(CKavrelDoc& doc);

// Returns the large American ships that were completed, and the British ones that reached Madagascar.
CShipArray RunAlliedProduction(CKavrelDoc& doc);
