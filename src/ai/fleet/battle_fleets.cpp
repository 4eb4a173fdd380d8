/*
 * Builds fleets out of a list of candidate ships and judges whether ships are fit to sail or
 * strong enough to strike. Nearly all make-ups are chains of calls to one picking routine, which
 * works on its own copy of the candidates; the number it returns tells the next call how many
 * places are left. Since a picked ship stays in the caller's list, the groups asked for within one
 * make-up must not overlap. Major ships, small warships and merchants are counted apart, each
 * against its own limit.
 */
#include "ai/fleet/battle_fleets.h"

#include "ai/fleet/transport_fleets.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/naval_weapon.h"
#include "data/world/base.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

// ---- picks

namespace {

enum EOrder { kLargestFirst, kSmallestFirst, kAlternating };

int GetMaxSteps(const CShip& ship) { return ship.m_pClass->GetMaxSteps(); }
int GetAircraftCapacity(const CShip& ship) { return ship.m_pClass->m_nAircraft; }

// The candidates come by value, so removing a ship here only keeps it from being chosen twice in
// this call. Fewer than n are returned when they run out, and a zero or negative n takes nothing.
// Alternating starts with the largest: weights 90, 60, 30, 20 and n = 3 give 90, 20, 60.
int Pick(CShipArray candidates, CShipArray& fleet, int n, int (*getWeight)(const CShip&) = GetMaxSteps,
         EOrder order = kLargestFirst) {
  int nPicked = 0;
  for (; nPicked < n && !candidates.IsEmpty(); ++nPicked) {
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

CShipArray OfGroup(const CShipArray& ships, int nGroup) {
  return ships.Select([=](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == nGroup; });
}

// With kAnyRange the ship's own range is not looked at.
CShipArray WithRange(const CShipArray& ships, int nRange) {
  return ships.Select([=](const CShip& ship) { return nRange == kAnyRange || ship.GetRange() >= nRange; });
}

// Works on a filtered copy first, then strikes the result from the real list. If there are fewer
// than n of the type, all of them go.
void RemoveSmallestOfType(CShipArray& ships, int nType, int n, int (*getWeight)(const CShip&)) {
  CShipArray removed;
  Pick(ships.GetShipsOfType(nType), removed, n, getWeight, kSmallestFirst);
  for (const CShip* p : removed) ships.Remove(p);
}

}  // namespace

static int PickCarriers(const CShipArray& ships, CShipArray& fleet, int n) {
  return Pick(ships.GetCarriers(), fleet, n);
}

// Carriers are left out because they have their own limit and are picked beforehand; otherwise
// they would enter the fleet a second time.
static int PickMajorsNonCarrier(const CShipArray& ships, CShipArray& fleet, int n) {
  CShipArray majors = OfCategory(ships, kCategoryMajor);
  majors.RemoveIf([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupCarrier; });
  return Pick(majors, fleet, n);
}

int PickSmallWarships(const CShipArray& ships, CShipArray& fleet, int n, int nRange) {
  return Pick(WithRange(OfCategory(ships, kCategorySmall), nRange), fleet, n);
}

static int PickMerchants(const CShipArray& ships, CShipArray& fleet, int n) {
  return Pick(OfCategory(ships, kCategoryMerchant), fleet, n);
}

// Takes them in list order, without weighing them.
static int PickFirstMerchants(const CShipArray& ships, CShipArray& fleet, int n) {
  const CShipArray merchants = OfGroup(ships, kGroupMerchant).GetFirst(n);
  fleet.Append(merchants);
  return merchants.GetSize();
}

// Goes by the aircraft aboard now, not by what the ship could hold, so a large empty carrier comes
// last.
static int PickCarriersMostAircraft(const CShipArray& ships, CShipArray& fleet, int n) {
  return Pick(ships.GetCarriers(), fleet, n, [](const CShip& ship) { return ship.GetAircraftAboard(); });
}

// Does not filter: the caller must hand over carriers only.
int PickCarriersAlternating(const CShipArray& ships, CShipArray& fleet, int n) {
  Trace<kSailAlternating>();
  return Pick(ships, fleet, n, GetAircraftCapacity, kAlternating);
}

static int PickAlternatingBySteps(const CShipArray& ships, CShipArray& fleet, int n) {
  return Pick(ships, fleet, n, GetMaxSteps, kAlternating);
}

int PickLargestBySteps(const CShipArray& ships, CShipArray& fleet, int n) { return Pick(ships, fleet, n); }

int PickReadyCruisers(const CShipArray& ships, CShipArray& fleet) {
  constexpr int kMost = 4;
  const CShipArray cruisers = ships.GetCruisers().GetReadyFullOilShips().GetUndamagedShips();
  // Four at most, fewer when the fleet has fewer major places left. A fleet that is already full
  // gets none.
  return Pick(cruisers, fleet, std::min(kMost, kFleetPlaces - fleet.CountMajorShips()));
}

// Longest range first. When the answer is false, the submarines that there were have already been
// added to the fleet.
bool PickSubmarinesByRange(const CShipArray& ships, int n, CShipArray& fleet) {
  return Pick(OfGroup(ships, kGroupSubmarine), fleet, n, [](const CShip& ship) { return ship.m_pClass->GetRange(); }) ==
         n;
}

namespace {

CShipArray FullOfOilAndFit(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) { return ship.IsFullOil() && ship.GetDamageLevel() == 0; });
}

}  // namespace

// When no places are left all of them come along: better too many large ships than landing troops without any.
static int PickOrAll(const CShipArray& candidates, CShipArray& fleet, int n) {
  // A negative n counts as no places left too. The number returned can then exceed n, which pushes
  // a caller's remaining places below zero, and the next call again takes all.
  return Pick(candidates, fleet, n > 0 ? n : candidates.GetSize());
}

static int PickBattleships(const CShipArray& ships, CShipArray& fleet, int n) {
  return PickOrAll(FullOfOilAndFit(ships.GetBattleships()), fleet, n);
}

static int PickCruisers(const CShipArray& ships, CShipArray& fleet, int n) {
  return PickOrAll(FullOfOilAndFit(ships.GetCruisers()), fleet, n);
}

// The flag chooses between escort carriers and all other carriers. Those that have moved or hold
// less than half their aircraft are dropped; the half is rounded down, so 10 are enough for a
// capacity of 21.
static int PickCarriersWithAircraft(const CShipArray& ships, CShipArray& fleet, int n, bool bEscortCarriers) {
  CShipArray carriers = FullOfOilAndFit(ships.GetCarriers());
  carriers.RemoveIf([=](const CShip& ship) {
    return (ship.m_pClass->m_nType == kEscortCarrier) != bEscortCarriers || ship.IsMoved() ||
           ship.GetAircraftAboard() < ship.m_pClass->m_nAircraft / 2;
  });
  return PickOrAll(carriers, fleet, n);
}

// ---- out of the candidates

static void RemoveSmallest(CShipArray& ships, int n) {
  // All the work is done in the condition. The count is tested first, so that no ship is lost when
  // n is 0, and the loop ends early when the list is empty.
  for (; n > 0 && ships.TakeSmallest(); --n) {
  }
}

static void RemoveFirstEscortCarriers(CShipArray& ships, int n) {
  for (; n > 0 && ships.TakeEscortCarrier(); --n) {
  }
}

static void DropSmallestEscortCarriers(CShipArray& ships, int n) {
  RemoveSmallestOfType(ships, kEscortCarrier, n, GetAircraftCapacity);
}

void RemoveOldDestroyers(CShipArray& ships) { ships.TakeShipsOfClass(g_pOldDestroyerClass); }

namespace {

// Takes the largest from the copy, then removes the same ship from the real list. Null when there
// is no candidate.
CShip* PopLargest(CShipArray& ships, CShipArray candidates) {
  CShip* p = candidates.TakeLargest();
  if (p) ships.Remove(p);
  return p;
}

}  // namespace

static CShip* PopLargestCarrier(CShipArray& ships) { return PopLargest(ships, ships.GetCarriers()); }
static CShip* PopLargestBattleshipOrCruiser(CShipArray& ships) {
  return PopLargest(ships, ships.GetBattleshipsAndCruisers());
}
static CShip* PopLargestSmallWarship(CShipArray& ships) {
  return PopLargest(ships, OfGroup(ships, kGroupSmallWarship));
}

// ---- make-ups

void ComposeStrikeFleet(const CShipArray& ships, CShipArray& fleet) {
  ComposeSurfaceFleet(ships, fleet, true);
  PickMerchants(ships, fleet, kFleetPlaces);
}

// Carriers come first because the other major ships get only the places they leave: 4 carriers of
// 20 places leave 16. Small warships have a full set of places to themselves. Without the flag no
// carrier sails at all.
void ComposeSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers) {
  const int nCarriers = bCarriers ? PickCarriers(ships, fleet, kFleetCarriers) : 0;
  PickMajorsNonCarrier(ships, fleet, kFleetPlaces - nCarriers);
  PickSmallWarships(ships, fleet, kFleetPlaces, kAnyRange);
}

void ComposeFastSurfaceFleet(const CShipArray& ships, CShipArray& fleet, bool bCarriers) {
  ComposeSurfaceFleet(ships.GetFastShips(), fleet, bCarriers);
}

static void ComposeCarrierFleetAlternating(const CShipArray& ships, CShipArray& fleet) {
  const int nCarriers = PickCarriersAlternating(ships.GetCarriers(), fleet, kFleetCarriers);
  PickAlternatingBySteps(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers);
}

void ComposeCarrierFleetByAircraft(const CShipArray& ships, CShipArray& fleet) {
  const int nCarriers = PickCarriersMostAircraft(ships, fleet, kFleetCarriers);
  PickLargestBySteps(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers);
}

void ComposeFastCarrierFleet(const CShipArray& ships, CShipArray& fleet) {
  ComposeCarrierFleetAlternating(ships.GetFastShips(), fleet);
}

void ComposeSlowCarrierFleet(const CShipArray& ships, CShipArray& fleet) {
  CShipArray slow = ships.GetSlowShips();
  // The five smallest escort carriers are kept back. Only this local list loses them; the caller
  // still has them as candidates.
  DropSmallestEscortCarriers(slow, 5);
  ComposeCarrierFleetByAircraft(slow, fleet);
}

// The limit n holds for major ships and for destroyers separately. With n = 10 and 6 carriers
// found there is room for 4 other major ships, and 10 destroyers may join. The range is asked of
// the destroyers only.
void ComposeCarrierGroup(const CShipArray& ships, CShipArray& fleet, int n, int nRange) {
  const int nCarriers = PickCarriersMostAircraft(ships, fleet, std::min(n, kFleetCarriers));
  PickMajorsNonCarrier(ships, fleet, std::min(n, kFleetPlaces) - nCarriers);
  PickSmallWarships(ships.GetDestroyers(), fleet, n, nRange);
}

// Up to four minesweepers sail whatever n is; if they exceed n, the rest is negative and no
// destroyer is picked.
void ComposeMinesweepingGroup(const CShipArray& ships, CShipArray& fleet, int n) {
  const int nMinesweepers = PickSmallWarships(ships.GetMinesweepers(), fleet, 4, kAnyRange);
  PickSmallWarships(ships.GetDestroyers(), fleet, n - nMinesweepers, kAnyRange);
}

// The fleet must already hold its major ships, since the tankers are counted from them.
void ComposeDestroyerScreen(const CShipArray& ships, CShipArray& fleet, bool bFourTankers) {
  CShipArray destroyers = ships.GetDestroyers();
  RemoveOldDestroyers(destroyers);
  destroyers.RemoveIf([](const CShip& ship) { return ship.IsMoved() || !ship.IsFullOil(); });
  // Ten destroyers stay behind, the smallest, because the largest are picked first: of 25 fit ones
  // 15 sail, of 8 none. Old, moved and unfuelled ones are gone before the count and do not make up
  // the ten.
  PickSmallWarships(destroyers, fleet, std::clamp(destroyers.GetSize() - 10, 0, kFleetPlaces), kAnyRange);

  CShipArray tankers = ships.GetTankers();
  // Without the flag: one tanker for 0 to 9 major ships, two for 10 to 19.
  for (int n = bFourTankers ? 4 : fleet.CountMajorShips() / 10 + 1; n > 0 && !tankers.IsEmpty(); --n)
    fleet.Add(tankers.TakeRandomShip());
}

void ComposeSortieFleet(const CShipArray& ships, CShipArray& fleet, int nDestroyersLeft, int nEscortCarriersLeft) {
  CShipArray destroyers = ships.GetDestroyers();
  CShipArray carriers = ships.GetCarriers();
  const CShipArray merchants = OfCategory(ships, kCategoryMerchant);
  Trace<kSailLists>("駆逐艦リスト", destroyers);
  Trace<kSailLists>("空母リスト", carriers);
  Trace<kSailLists>("大型艦リスト", ships.GetBattleshipsAndCruisers());
  Trace<kSailLists>("商船リスト", merchants);
  // The ships to be left behind must go before anything is picked. Smallest destroyers go first,
  // so the sortie gets the largest.
  RemoveSmallest(destroyers, nDestroyersLeft);
  Trace<kSailLists>("残置分除外後の駆逐艦リスト", destroyers);
  RemoveFirstEscortCarriers(carriers, nEscortCarriersLeft);
  Trace<kSailLists>("残置分除外後の空母リスト", carriers);

  PickLargestBySteps(destroyers, fleet, kFleetPlaces);
  const int nCarriers = PickCarriers(carriers, fleet, kFleetCarriers);
  PickLargestBySteps(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers);
  // Merchants come along only with troops loaded for a landing, and their number is not limited.
  fleet.Append(merchants.Select([](const CShip& ship) { return ship.HasStandardLandingLoad(); }));
}

// The destroyers found set the number of major ships, transports included. Twelve destroyers and 4
// transports leave 8 places, so up to 6 escort carriers; if 3 are found, 5 places remain for other
// carriers, of which at most 3, then battleships. Cruisers come last, and all fit ones sail if
// nothing is left for them.
bool ComposeEscortFleet(CShipArray& ships, int nTransports, int nRange, CShipArray& fleet) {
  constexpr int kFewestDestroyers = 6;
  int nPlaces = PickMinelayersAndDestroyersWithRange(ships, kFleetPlaces, 0, nRange, fleet);
  // The few destroyers found are already in the fleet at this point, so the caller must not use it
  // after false.
  if (nPlaces < kFewestDestroyers) return false;
  const int nEscortCarriers =
      PickCarriersWithAircraft(ships, fleet, std::min(nPlaces - nTransports, kFleetCarriers), true);
  nPlaces -= nTransports + nEscortCarriers;
  nPlaces -= PickCarriersWithAircraft(ships, fleet, std::min(kFleetCarriers - nEscortCarriers, nPlaces), false);
  nPlaces -= PickBattleships(ships, fleet, nPlaces);
  PickCruisers(ships, fleet, nPlaces);
  return true;
}

namespace {

int PickSmallEscorts(const CShipArray& ships, CShipArray& fleet, int nMinesweepers) {
  const int n = PickLargestBySteps(ships.GetMinesweepers(), fleet, nMinesweepers);
  return n + PickLargestBySteps(ships.GetDestroyers(), fleet, kFleetPlaces - n);
}

// Returns the places that stay empty.
int PickMajorEscorts(const CShipArray& ships, const CShipArray& carriers, CShipArray& fleet, int nRepairShips) {
  int nPlaces = kFleetPlaces - PickLargestBySteps(carriers, fleet, kFleetCarriers);
  // Repair ships are picked before battleships and cruisers, which could otherwise fill all the
  // places.
  nPlaces -= PickLargestBySteps(ships.GetRepairShips(), fleet, std::min(nRepairShips, nPlaces));
  return nPlaces - PickLargestBySteps(ships.GetBattleshipsAndCruisers(), fleet, nPlaces);
}

}  // namespace

void ComposeWithFleetCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips) {
  PickSmallEscorts(ships, fleet, nMinesweepers);
  const int nLeft = PickMajorEscorts(ships, ships.GetShipsOfType(kFleetCarrier), fleet, nRepairShips);
  // One tanker for every ten major ships or part of ten. With 20 places, 12 major ships leave 8
  // empty, and (29 - 8) / 10 gives 2; with no major ship the result is 0.
  fleet.Append(ships.GetTankers().GetFirst((29 - nLeft) / 10));
}

void ComposeWithAnyCarriers(const CShipArray& ships, CShipArray& fleet, int nMinesweepers, int nRepairShips) {
  PickSmallEscorts(ships, fleet, nMinesweepers);
  CShipArray carriers = ships.GetCarriers();
  // The eight smallest escort carriers stay out of this choice, so they sail only if there are
  // more than eight.
  RemoveSmallestOfType(carriers, kEscortCarrier, 8, GetMaxSteps);
  PickMajorEscorts(ships, carriers, fleet, nRepairShips);
  fleet.Append(ships.GetTankers().GetFirst(2));
}

void ComposeReturnFleet(const CShipArray& ships, CShipArray& fleet, bool bSteps, int nEscorts) {
  const CShipArray unfit = GetUnfitShips(ships, bSteps);
  const int nCarriers = PickCarriers(unfit, fleet, kFleetCarriers);
  PickMajorsNonCarrier(unfit, fleet, kFleetPlaces - nCarriers);
  PickFirstMerchants(unfit, fleet, kFleetPlaces);
  const int nPlaces = kFleetPlaces - PickSmallWarships(unfit, fleet, kFleetPlaces, kAnyRange);
  // Fit escorts get only the places that unfit small warships leave: with 8 of those and 20
  // places, 15 wanted escorts become 12.
  nEscorts = std::min(nEscorts, nPlaces);
  Trace<kHomeEscorts>(nPlaces, nEscorts);
  // Without this, fit escorts would sail home with nobody to guard.
  if (fleet.IsEmpty()) return;
  CShipArray escorts = OfCategory(GetFitShips(ships, bSteps), kCategorySmall);
  // Minesweepers are taken out of the escorts so that they fill only what the other small warships
  // leave open.
  const CShipArray minesweepers = escorts.TakeMinesweepers();
  nEscorts -= PickLargestBySteps(escorts, fleet, nEscorts);
  PickLargestBySteps(minesweepers, fleet, nEscorts);
}

void ComposeInterceptionFleet(CShipArray& ships, CShipArray& fleet, int nEnemySize, int nEnemyAircraft) {
  Trace<kHuntMakeUp>(nEnemySize, nEnemyAircraft);
  int nPlaces = kFleetPlaces;
  // The ship that makes the force strong enough does not count.
  for (int i = 0; i < kFleetCarriers; ++i) {
    CShip* p = PopLargestCarrier(ships);
    if (!p) break;
    fleet.Add(p);
    const int nAircraft = fleet.GetOperationalCarrierAircraft();
    Trace<kHuntTakes>(p, nAircraft);
    // The enemy must be exceeded, not just matched: against 100 aircraft, a first carrier with 60
    // is not enough and a second with 60 ends the search.
    if (nAircraft > nEnemyAircraft) break;
    --nPlaces;
  }
  // Goes on until the steps exceed the enemy's: against 30, ships of 20 and 15 are enough. Even
  // against 0 one ship is taken if there is a place.
  for (int nSize = 0; nPlaces > 0 && nSize <= nEnemySize; --nPlaces) {
    CShip* p = PopLargestBattleshipOrCruiser(ships);
    if (!p) break;
    fleet.Add(p);
    nSize += GetMaxSteps(*p);
  }
  for (int i = 0; i < kFleetPlaces; ++i) {
    CShip* p = PopLargestSmallWarship(ships);
    if (!p) break;
    fleet.Add(p);
  }
}

// ---- fitness

namespace {

bool IsFit(const CShip& ship, bool bSteps) {
  const CClass& shipClass = *ship.m_pClass;
  const int nGroup = shipClass.GetTypeGroup();
  if (nGroup == kGroupCarrier) {
    const int nBombers = ship.m_pAirList ? ship.m_pAirList->CountBombers(kBoth) : 0;
    // A carrier of 80 needs 40 aircraft aboard and 24 bombers. Without an air list the bombers
    // count as 0.
    if (ship.GetAircraftAboard() < shipClass.m_nAircraft / 2 || shipClass.m_nAircraft * 0.3 > nBombers) return false;
  }
  // Troop transports are fit only with their standard load; any other ship of the merchant group
  // is unfit whatever its condition, and so goes home with a return fleet.
  if (IsTroopTransport(ship) ? !ship.HasStandardLandingLoad() : nGroup == kGroupMerchant) return false;
  if (!bSteps) return ship.IsFullCondition();
  // Small warships and merchants that come this far pass whatever their steps. A major ship of 10
  // steps needs 6.
  return shipClass.GetShipCategory() != kCategoryMajor || ship.GetSteps() >= 0.6 * shipClass.GetMaxSteps();
}

// A ship counts once, however many of its weapons qualify. The weapon must reach beyond nRange and
// have more than one salvo left.
int CountShipsWithRange(const CShipArray& ships, int nRange) {
  return ships.Count([=](const CShip& ship) {
    for (int i = 0; i < CClass::kWeaponSlots; ++i)
      if (ship.m_pClass->GetWeaponRange(i) > nRange && ship.m_aSalvos[i] > 1) return true;
    return false;
  });
}

}  // namespace

CShipArray GetFitShips(const CShipArray& ships, bool bSteps) {
  return ships.Select([=](const CShip& ship) { return IsFit(ship, bSteps); });
}

CShipArray GetUnfitShips(const CShipArray& ships, bool bSteps) {
  return ships.Select([=](const CShip& ship) { return !IsFit(ship, bSteps); });
}

// Only ships lying directly in a base count. Those whose location is a fleet are passed over, even
// if that fleet is in port.
bool NeedsToReturn(const CShipArray& ships, bool bSteps) {
  return ships.Any(
      [=](const CShip& ship) { return ship.m_pLocation && ship.m_pLocation->IsBase() && !IsFit(ship, bSteps); });
}

bool MeetsStrikeConditions(const CShipArray& ships) {
  const int nAircraft = ships.GetCarriers().GetOperationalCarrierAircraft();
  const int nLongRange = ships.Count([](const CShip& ship) { return ship.HasLongRangeGuns(); });
  const int nVeryLongRange = ships.Count([](const CShip& ship) { return ship.HasVeryLongRangeGuns(); });
  Trace<kStrikeConditions>(nAircraft, nLongRange, nVeryLongRange);
  // One of the three is enough: 100 aircraft, 6 ships with long range guns or 3 with very long
  // range.
  return nAircraft > 99 || nLongRange > 5 || nVeryLongRange > 2;
}

bool HasStrikeGuns(const CShipArray& ships) {
  return CountShipsWithRange(ships, 6) > 5 || CountShipsWithRange(ships, 9) > 2;
}

bool CanFormFastCarrierForce(const CShipArray& ships) {
  int nLargest = 0;
  // With no carriers this start value would pass the aircraft test, and a single carrier would
  // count twice. The test for two carriers therefore has to stay first in the chain below.
  int nSmallest = 10000;
  const CShipArray carriers = ships.GetCarriers().GetFastShips();
  for (const CShip* p : carriers) {
    const int n = GetAircraftCapacity(*p);
    nLargest = std::max(nLargest, n);
    nSmallest = std::min(nSmallest, n);
  }
  const int nMajors = ships.GetBattleshipsAndCruisers().GetSize();
  const int nTankers = ships.GetTankers().GetSize();
  const int nTankersNeeded = nMajors / 10 + 1;
  return TraceUnless<kTaskForceFewCarriers>(carriers.GetSize() >= 2) &&
         TraceUnless<kTaskForceFewAircraft>(nLargest + nSmallest >= 100) &&
         TraceUnless<kTaskForceFewLarge>(nMajors >= 6) &&
         TraceUnless<kTaskForceFewSmall>(ships.CountSmallWarships() >= 10) &&
         TraceUnless<kTaskForceFewTankers>(nTankers >= nTankersNeeded, nTankersNeeded, nTankers);
}

bool HasBalancedTaskForce(const CShipArray& ships) {
  const int nMajors = ships.GetBattleshipsAndCruisers().GetSize();
  return nMajors > 1 && ships.CountCarriers() > 3 && ships.CountSmallWarships() > 9 &&
         ships.GetTankers().GetSize() > nMajors / 10;
}

CShipArray GetUsShipsOnMap(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) {
    if (ship.m_nNationality != kAmerican || !ship.m_pLocation) return false;
    const CBase* pBase = ship.GetBase();
    // Ships at sea have no base and are kept; only a base off the map rules a ship out.
    if (pBase && pBase->m_bOffMap) return false;
    const std::string strPlace = ship.m_pLocation->m_strName;
    if (!ship.m_pLocation->IsForce())
      Trace<kShipInPort>(ship, strPlace);
    else if (pBase)
      Trace<kShipInFleetInPort>(ship, strPlace, pBase);
    else
      Trace<kShipAtSea>(ship, strPlace);
    return true;
  });
}
