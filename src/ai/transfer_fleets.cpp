/*
 * Divides ships into fit and unfit and makes up transfer fleets. The make-ups leave the candidates
 * as they are and only add to the fleet; ships that must stay behind are taken out of copies.
 * Small escorts and major ships have separate places, and carriers are chosen before other major
 * ships, under a limit of their own. ComposeReturnFleet needs the fit and unfit lists to be exact
 * opposites under the same flag, or a ship could be chosen both as unfit and as escort.
 */
#include "ai/transfer_fleets.h"

#include <algorithm>

#include "ai/ship_picks.h"
#include "data/forces/air_list.h"
#include "data/world/base_point.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

bool IsFit(const CShip& ship, bool bSteps) {
  const CClass& shipClass = *ship.m_pClass;
  const int nGroup = shipClass.GetTypeGroup();
  if (nGroup == kGroupCarrier) {
    // Holds with either flag. A carrier with room for 72 aircraft needs 36 aboard and 22 bombers,
    // since 21 are less than 21.6. Without an air list it counts as having no bombers.
    const int nBombers = ship.m_pAirList ? ship.m_pAirList->CountBombers(kBoth) : 0;
    if (ship.GetAircraftAboard() < shipClass.m_nAircraft / 2 || shipClass.m_nAircraft * 0.3 > nBombers) return false;
  }
  // A troop transport has to carry its landing load. Other merchants are never fit, so even
  // undamaged ones land in the unfit list and go home.
  if (IsTroopTransport(ship) ? !ship.HasStandardLandingLoad() : nGroup == kGroupMerchant) return false;
  if (!bSteps) return ship.IsFullCondition();
  // Only major ships are measured here: of 10 steps 6 must be left. The others pass whatever their
  // damage.
  return shipClass.GetShipCategory() != kCategoryMajor || ship.GetSteps() >= 0.6 * shipClass.GetMaxSteps();
}

void PickMerchants(const CShipArray& ships, CShipArray& fleet, int n) {
  PickShips(OfCategory(ships, kCategoryMerchant), fleet, n);
}

void PickFirstMerchants(const CShipArray& ships, CShipArray& fleet, int n) {
  fleet.Append(
      ships.Select([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupMerchant; }).GetFirst(n));
}

// Stops when the list is empty. A negative n removes nothing, which SendBritish relies on when
// more escorts are away than have to stay.
void RemoveSmallest(CShipArray& ships, int n) {
  for (; n > 0 && ships.TakeSmallest(); --n) {
  }
}

void RemoveFirstEscortCarriers(CShipArray& ships, int n) {
  for (; n > 0 && ships.TakeEscortCarrier(); --n) {
  }
}

void PickSmallEscorts(const CShipArray& ships, CShipArray& fleet, int nMinesweepers) {
  // n is what was found, not what was asked for, so destroyers also fill the places of missing
  // minesweepers.
  const int n = PickShips(ships.GetMinesweepers(), fleet, nMinesweepers);
  PickShips(ships.GetDestroyers(), fleet, kFleetPlaces - n);
}

// Returns how many.
int PickMajorEscorts(const CShipArray& ships, const CShipArray& carriers, CShipArray& fleet, int nRepairShips) {
  // The three picks share kFleetPlaces. Repair ships are served before battleships and cruisers,
  // which get what remains.
  int nPicked = PickShips(carriers, fleet, kFleetCarriers);
  nPicked += PickShips(ships.GetRepairShips(), fleet, std::min(nRepairShips, kFleetPlaces - nPicked));
  return nPicked + PickShips(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nPicked);
}

}  // namespace

// ---- who is fit

CShipArray GetFitShips(const CShipArray& ships, bool bSteps) {
  return ships.Select([=](const CShip& ship) { return IsFit(ship, bSteps); });
}

CShipArray GetUnfitShips(const CShipArray& ships, bool bSteps) {
  return ships.Select([=](const CShip& ship) { return !IsFit(ship, bSteps); });
}

// A ship in a fleet does not count, even in port, because its location is then the force and not
// the base.
bool NeedsToReturn(const CShipArray& ships, bool bSteps) {
  return ships.Any(
      [=](const CShip& ship) { return ship.m_pLocation && ship.m_pLocation->IsBase() && !IsFit(ship, bSteps); });
}

bool EnoughEscortsForLanding(const CShipArray& ships) {
  const CShipArray ready =
      ships.Select([](const CShip& ship) { return ship.IsFullOil() && ship.IsUndamaged() && !ship.IsMoved(); });
  const int nSmall = ready.CountSmallWarships();
  // Twenty small warships suffice alone, twelve to nineteen only with a battleship or a loaded
  // transport. 15 and one such transport pass; 11 fail whatever else is there.
  return nSmall > 19 ||
         (nSmall > 11 && (ready.CountBattleships() > 0 || CountTroopTransportsWithStandardLoad(ready) > 0));
}

int CountTroopTransportsWithStandardLoad(const CShipArray& ships) {
  return ships.Count(
      [](const CShip& ship) { return IsTroopTransport(ship) && ship.IsUndamaged() && ship.HasStandardLandingLoad(); });
}

// ---- make-ups

void ComposeWholeFleet(const CShipArray& ships, CShipArray& fleet) {
  ComposeSurfaceFleet(ships, fleet, true);
  PickMerchants(ships, fleet, kFleetPlaces);
}

void ComposeSortieFleet(const CShipArray& ships, CShipArray& fleet, int nDestroyersLeft, int nEscortCarriersLeft) {
  CShipArray destroyers = ships.GetDestroyers();
  CShipArray carriers = ships.GetCarriers();
  const CShipArray merchants = OfCategory(ships, kCategoryMerchant);
  Trace<kSailLists>("駆逐艦リスト", destroyers);
  Trace<kSailLists>("空母リスト", carriers);
  Trace<kSailLists>("大型艦リスト", ships.GetBattleshipsAndCruisers());
  Trace<kSailLists>("商船リスト", merchants);
  // What stays at home has to leave these lists before anything is picked from them.
  RemoveSmallest(destroyers, nDestroyersLeft);
  Trace<kSailLists>("残置分除外後の駆逐艦リスト", destroyers);
  RemoveFirstEscortCarriers(carriers, nEscortCarriersLeft);
  Trace<kSailLists>("残置分除外後の空母リスト", carriers);

  PickShips(destroyers, fleet, kFleetPlaces);
  const int nCarriers = PickCarriers(carriers, fleet, kFleetCarriers);
  PickShips(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers);
  // Merchants with a landing load all go, with no limit on their number; the others stay.
  fleet.Append(merchants.Select([](const CShip& ship) { return ship.HasStandardLandingLoad(); }));
}

void ComposeWithFleetCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips) {
  PickSmallEscorts(ships, fleet, nMinesweepers);
  const int nMajors = PickMajorEscorts(ships, ships.GetShipsOfType(kFleetCarrier), fleet, nRepairShips);
  // Rounded up: 10 major ships get one tanker, 11 get two, none get none.
  fleet.Append(ships.GetTankers().GetFirst((nMajors + 9) / 10));  // one for ten of them
}

void ComposeWithAnyCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips) {
  PickSmallEscorts(ships, fleet, nMinesweepers);
  CShipArray carriers = ships.GetCarriers();
  // Escort carriers may go here, but eight small ones, compared by their full steps, are kept out
  // of the choice.
  RemoveSmallestEscortCarriers(carriers, 8, GetMaxSteps);
  PickMajorEscorts(ships, carriers, fleet, nRepairShips);
  fleet.Append(ships.GetTankers().GetFirst(2));
}

void ComposeReturnFleet(const CShipArray& ships, CShipArray& fleet, bool bSteps, int nEscorts) {
  const CShipArray unfit = GetUnfitShips(ships, bSteps);
  const int nCarriers = PickCarriers(unfit, fleet, kFleetCarriers);
  PickMajorsNonCarrier(unfit, fleet, kFleetPlaces - nCarriers);
  PickFirstMerchants(unfit, fleet, kFleetPlaces);
  const int nPlaces = kFleetPlaces - PickSmallWarships(unfit, fleet, kFleetPlaces, kAnyRange);
  // Unfit small warships have their places already; escorts get at most the rest.
  nEscorts = std::min(nEscorts, nPlaces);
  Trace<kHomeEscorts>(nPlaces, nEscorts);
  // With no unfit ship there is nobody to escort, and fit ones must not leave alone.
  if (fleet.IsEmpty()) return;
  CShipArray escorts = OfCategory(GetFitShips(ships, bSteps), kCategorySmall);
  const CShipArray minesweepers = escorts.TakeMinesweepers();
  // Minesweepers only fill the gap: with five escorts wanted and three other small warships fit,
  // up to two go.
  nEscorts -= PickShips(escorts, fleet, nEscorts);
  PickShips(minesweepers, fleet, nEscorts);
}
