/*
 * Chooses ships for fleets by a weight. PickShips does the choosing, and the narrower pickers cut
 * the candidates down by category, type or range before they pass them to it. ComposeSurfaceFleet
 * chains these pickers into a whole fleet, while the two Remove functions shorten the caller's own
 * array.
 */
#include "ai/ship_picks.h"

#include "doc/special_types.h"
#include "platform/trace_lines.h"

int GetMaxSteps(const CShip& ship) { return ship.m_pClass->GetMaxSteps(); }

int GetAircraftCapacity(const CShip& ship) { return ship.m_pClass->m_nAircraft; }

int PickShips(CShipArray candidates, CShipArray& fleet, int n, int (*getWeight)(const CShip&), EPickOrder order) {
  int nPicked = 0;
  for (; nPicked < n && !candidates.IsEmpty(); ++nPicked) {
    // Alternating begins with the largest: of the weights 9, 7, 4 and 2 it takes 9, 2, 7, 4.
    const bool bSmallest = order == kSmallestFirst || (order == kAlternating && nPicked % 2 == 1);
    CShip* p = bSmallest ? candidates.FindSmallest(getWeight) : candidates.FindLargest(getWeight);
    candidates.Remove(p);
    fleet.Add(p);
    Trace<kSailTakes>(p);
  }
  return nPicked;
}

CShipArray OfCategory(const CShipArray& ships, int nCategory) {
  return ships.Select([=](const CShip& ship) { return ship.m_pClass->GetShipCategory() == nCategory; });
}

int PickCarriers(const CShipArray& ships, CShipArray& fleet, int n) { return PickShips(ships.GetCarriers(), fleet, n); }

int PickMajorsNonCarrier(const CShipArray& ships, CShipArray& fleet, int n) {
  CShipArray majors = OfCategory(ships, kCategoryMajor);
  // Picked ships remain candidates, so a carrier left in here could enter the same fleet twice.
  majors.RemoveIf([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupCarrier; });
  return PickShips(majors, fleet, n);
}

int PickSmallWarships(const CShipArray& ships, CShipArray& fleet, int n, int nRange) {
  return PickShips(OfCategory(ships, kCategorySmall).Select([=](const CShip& ship) {
    return nRange == kAnyRange || ship.GetRange() >= nRange;
  }),
                   fleet, n);
}

void ComposeSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers) {
  const int nCarriers = bCarriers ? PickCarriers(ships, fleet, kFleetCarriers) : 0;
  // Places that carriers leave free go to other major ships: with 4 carriers found, kFleetPlaces -
  // 4 are asked for. The small warships have an allowance of their own.
  PickMajorsNonCarrier(ships, fleet, kFleetPlaces - nCarriers);
  PickSmallWarships(ships, fleet, kFleetPlaces, kAnyRange);
}

CShipArray GetReadyOfClass(const CShipArray& ships, const CClass* pClass) {
  return ships.GetShipsOfClass(pClass).GetReadyFullOilShips();
}

void RemoveOldDestroyers(CShipArray& ships) { ships.TakeShipsOfClass(g_pOldDestroyerClass); }

void RemoveSmallestEscortCarriers(CShipArray& ships, int n, int (*getWeight)(const CShip&)) {
  // PickShips shortens only its own copy, so the ships it chose must be taken out of the caller's
  // array here.
  CShipArray removed;
  PickShips(ships.GetShipsOfType(kEscortCarrier), removed, n, getWeight, kSmallestFirst);
  for (const CShip* p : removed) ships.Remove(p);
}
