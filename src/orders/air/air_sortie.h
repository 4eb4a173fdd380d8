// Aircraft put together for an order, from a base or from the ships of a fleet.
//
// Who flies is decided by the rules of the organisation or by the player in its window. Nothing leaves the ground
// before the mission begins: until then an order can be taken back.
#pragma once

#include <memory>

#include "data/forces/air_force.h"
#include "data/forces/air_organize.h"

struct CAirSortie {
  std::unique_ptr<CAirForce> pUnit;
  CAirOrganizeArray groups;  // where its aircraft are taken from: one group of the base, or one for each ship
};

struct CAirTask {
  int nMission = kTransfer;  // EAirMission
  int nDistance = 0;         // km to a place that the player has measured on the map, 0: none
  // A defence or a counter-attack: how much of it the level allows (interception.h, counter_attack.h).
  int nLevel = -1;
  int nRaiders = 0;
};
