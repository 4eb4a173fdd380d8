/*
 * Compares the space that aircraft take with what the class can operate, and derives the ship's
 * room from that.
 */
#include "data/forces/transport_mode.h"

#include "data/forces/air_list.h"
#include "data/forces/ship.h"

namespace {

constexpr int kCrowded = 2;  // times the aircraft that the ship can operate

}  // namespace

bool IsInTransportMode(const CShip& ship) {
  return ship.m_pAirList && IsTransportLoad(*ship.m_pClass, ship.m_pAirList->GetSpaceUsed());
}

bool IsTransportLoad(const CClass& type, int nSpaceUsed) { return nSpaceUsed > type.m_nAircraft; }

int GetMostAircraft(const CClass& type) { return type.m_nAircraft * (type.IsCarrierType() ? kCrowded : 1); }

int GetAircraftRoom(const CClass& type, int nSpaceUsed) {
  // For a class that operates 40, a load of 40 leaves the room at 40, and 41 makes it 80.
  return type.m_nAircraft * (IsTransportLoad(type, nSpaceUsed) ? kCrowded : 1);
}
