// All that the Allies develop and make in a turn: one call of the phase of events. A new type of aircraft or weapon is
// in service as soon as its date has come; in Australia it replaces the older aircraft at once.
#pragma once

#include <vector>

#include "data/forces/ship_array.h"

class CAir;
class CKavrelDoc;
class CLand;
class CTechnology;

// What the player may hear of it.
struct CAlliedNews {
  std::vector<CTechnology*> aTechnologies;  // developed
  std::vector<CAir*> aAircraft;             // in service from now on, as the next
  std::vector<CLand*> aWeapons;
  CShipArray ships;  // large American ones that were completed, and British ones that reached Madagascar
};
CAlliedNews RunAlliedProduction(CKavrelDoc& doc);
