/*
 * Picks ships out of those in a port to make up strike fleets, task forces and their escorts, and
 * judges whether a set of ships is strong enough to sail. The composers add to the fleet they are
 * handed and don't clear it, so a caller puts the carriers and large ships in first and the
 * escorts after them. The number of carriers found decides how many places are left for
 * battleships and cruisers. The conditions at the end change nothing and can be asked of a whole
 * port or of a composed fleet.
 */
#include "ai/strike_fleets.h"

#include <algorithm>

#include "ai/ship_picks.h"
#include "platform/trace_lines.h"

namespace {

int PickCarriersMostAircraft(const CShipArray& ships, CShipArray& fleet, int n) {
  return PickShips(ships.GetCarriers(), fleet, n, [](const CShip& ship) { return ship.GetAircraftAboard(); });
}

// Ships whose guns reach far, and those whose guns reach very far.
struct CGunships {
  int nLong, nVeryLong;
  // Six ships with long guns are enough, or three with very long ones. The second kind is counted
  // in both numbers.
  bool AreEnough() const { return nLong > 5 || nVeryLong > 2; }
};

// A ship counts once, at its first gun that outranges the limit, is in action and has enough
// salvos left. One such weapon slot is sufficient.
CGunships CountGunships(const CShipArray& ships, int nFewestSalvos) {
  const auto count = [&](int nRange) {
    return ships.Count([=](const CShip& ship) {
      for (int i = 0; i < CClass::kWeaponSlots; ++i)
        if (ship.m_pClass->GetWeaponGunFlag(i) && ship.m_pClass->GetWeaponRange(i) > nRange && ship.IsInAction(i) &&
            ship.m_aSalvos[i] >= nFewestSalvos)
          return true;
      return false;
    });
  };
  return {count(6), count(9)};
}

}  // namespace

int PickCarriersAlternating(const CShipArray& ships, CShipArray& fleet, int n) {
  Trace<kSailAlternating>();
  return PickShips(ships, fleet, n, GetAircraftCapacity, kAlternating);
}

void ComposeCarrierFleetByAircraft(const CShipArray& ships, CShipArray& fleet) {
  // Carriers that can't be found leave their places to battleships and cruisers, so the fleet may
  // still be filled up.
  const int nCarriers = PickCarriersMostAircraft(ships, fleet, kFleetCarriers);
  PickShips(ships.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers);
}

void ComposeFastCarrierFleet(const CShipArray& ships, CShipArray& fleet) {
  const CShipArray fast = ships.GetFastShips();
  const int nCarriers = PickCarriersAlternating(fast.GetCarriers(), fleet, kFleetCarriers);
  PickShips(fast.GetBattleshipsAndCruisers(), fleet, kFleetPlaces - nCarriers, GetMaxSteps, kAlternating);
}

void ComposeSlowCarrierFleet(const CShipArray& ships, CShipArray& fleet) {
  CShipArray slow = ships.GetSlowShips();
  RemoveSmallestEscortCarriers(slow, 5, GetAircraftCapacity);
  ComposeCarrierFleetByAircraft(slow, fleet);
}

void ComposeCarrierGroup(const CShipArray& ships, CShipArray& fleet, int n, int nRange) {
  const int nCarriers = PickCarriersMostAircraft(ships, fleet, std::min(n, kFleetCarriers));
  // The cap of n holds for carriers and majors together; the destroyers then get n places of their
  // own.
  PickMajorsNonCarrier(ships, fleet, std::min(n, kFleetPlaces) - nCarriers);
  PickSmallWarships(ships.GetDestroyers(), fleet, n, nRange);
}

void ComposeMinesweepingGroup(const CShipArray& ships, CShipArray& fleet, int n) {
  const int nMinesweepers = PickSmallWarships(ships.GetMinesweepers(), fleet, 4, kAnyRange);
  PickSmallWarships(ships.GetDestroyers(), fleet, n - nMinesweepers, kAnyRange);
}

void ComposeDestroyerScreen(const CShipArray& ships, CShipArray& fleet, bool bFourTankers) {
  CShipArray destroyers = ships.GetDestroyers();
  RemoveOldDestroyers(destroyers);
  destroyers.RemoveIf([](const CShip& ship) { return ship.IsMoved() || !ship.IsFullOil(); });
  // Ten fit destroyers stay behind: of 14 at most 4 go, of 10 or fewer none. The count is taken
  // after old, moved and half-fuelled ones are out.
  PickSmallWarships(destroyers, fleet, std::clamp(destroyers.GetSize() - 10, 0, kFleetPlaces), kAnyRange);

  CShipArray tankers = ships.GetTankers();
  // One tanker, and one more for each full ten major ships: 12 majors ask for 2. The large ships
  // must therefore be in the fleet before this runs. When the tankers run out, it sails with
  // fewer.
  for (int n = bFourTankers ? 4 : fleet.CountMajorShips() / 10 + 1; n > 0 && !tankers.IsEmpty(); --n)
    fleet.Add(tankers.TakeRandomShip());
}

// ---- conditions

bool MeetsStrikeConditions(const CShipArray& ships) {
  const int nAircraft = ships.GetCarriers().GetOperationalCarrierAircraft();
  const CGunships gunships = CountGunships(ships, 1);
  Trace<kStrikeConditions>(nAircraft, gunships.nLong, gunships.nVeryLong);
  return nAircraft > 99 || gunships.AreEnough();
}

// Two salvos are asked here where a strike as such needs one.
bool HasStrikeGuns(const CShipArray& ships) { return CountGunships(ships, 2).AreEnough(); }

bool CanFormFastCarrierForce(const CShipArray& ships) {
  int nLargest = 0;
  // The high start value never reaches the sum below: with fewer than two carriers the first test
  // fails already.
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
  // The largest and the smallest carrier together must hold 100 aircraft: 90 and 20 will do, 50
  // and 45 won't. The tests stop at the first that fails, so one reason is traced.
  return TraceUnless<kTaskForceFewCarriers>(carriers.GetSize() >= 2) &&
         TraceUnless<kTaskForceFewAircraft>(nLargest + nSmallest >= 100) &&
         TraceUnless<kTaskForceFewLarge>(nMajors >= 6) &&
         TraceUnless<kTaskForceFewSmall>(ships.CountSmallWarships() >= 10) &&
         TraceUnless<kTaskForceFewTankers>(nTankers >= nTankersNeeded, nTankersNeeded, nTankers);
}

bool HasBalancedTaskForce(const CShipArray& ships) {
  const int nMajors = ships.GetBattleshipsAndCruisers().GetSize();
  // At least two majors, four carriers and ten small warships; 20 majors need three tankers.
  return nMajors > 1 && ships.CountCarriers() > 3 && ships.CountSmallWarships() > 9 &&
         ships.GetTankers().GetSize() > nMajors / 10;
}
