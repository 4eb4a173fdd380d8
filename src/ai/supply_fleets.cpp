/*
 * Puts ships into Allied supply fleets and fills their holds. Callers pass the ships at hand and a
 * fleet to add to, and the pickers add what fits up to a limit. PickSupplyShips leaves the loading
 * to LoadSupplyFleet, while LoadTroopTransports and the tanker pickers fill a ship as they pick
 * it. Where the candidates come as a const array, a picked ship stays among them and a later call
 * can meet it again.
 */
#include "ai/supply_fleets.h"

#include <algorithm>

#include "ai/ship_picks.h"
#include "data/forces/land_list.h"
#include "data/world/carry.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kInSmallPort = 4;  // troop transports

// Moves up to n ships from the candidates into the fleet; true when there were as many.
bool Move(CShipArray& ships, const CShipArray& chosen, int n, CShipArray& fleet) {
  for (CShip* p : chosen.GetFirst(n)) {
    ships.Remove(p);
    fleet.Add(p);
  }
  // Too few ships are still moved, so false can leave a partly filled fleet. For n of 0 the answer
  // is true.
  return chosen.GetSize() >= n;
}

}  // namespace

// ---- fuel

bool PickSupplyShips(CShipArray& ships, CShipArray& fleet, const CMaterial& wanted) {
  // The smallest amount of oil asks for five tankers, the smallest amount of ammunition for four
  // transports. A kind that is not wanted gets 0, which Move counts as fulfilled.
  const int nTankers = wanted.GetHeavyOilAmount() > 0 || wanted.GetLightOilAmount() > 0 ? 5 : 0;
  const int nTransports = wanted.GetAmmunitionAmount() > 0 ? 4 : 0;
  if (nTankers + nTransports == 0) return false;
  const bool bTankers = Move(ships, GetReadyOfClass(ships, g_pAlliedMediumTankerClass), nTankers, fleet);
  const bool bTransports = Move(ships, GetReadyOfClass(ships, g_pTroopTransportClass), nTransports, fleet);
  const CShipArray escortCarriers = ships.GetShipsOfType(kEscortCarrier);
  // One goes along only if at least three others remain; going without it does not change the
  // result.
  if (escortCarriers.GetSize() > 3) fleet.Add(escortCarriers[0]);
  return bTankers && bTransports;
}

// Loads every tanker and troop transport it is given, so it wants the picked fleet and not the
// candidates.
void LoadSupplyFleet(const CShipArray& ships, const CMaterial& wanted) {
  Trace<kSupplyLoading>(wanted);
  const bool bHeavy = wanted.GetHeavyOilAmount() > 0;
  const bool bLight = wanted.GetLightOilAmount() > 0;
  for (CShip* p : ships.GetTankers()) {
    p->EnsureCargoList();
    // What is wanted decides the kind of oil, not the amount: 12000 heavy and 4500 light add up to
    // the 16500 loaded of a single kind.
    if (bHeavy) p->m_pCargoList->Add(kHeavyOil, bLight ? 12000 : 16500);
    if (bLight) p->m_pCargoList->Add(kLightOil, bHeavy ? 4500 : 16500);
  }
  for (CShip* p : ships.GetShipsOfClass(g_pTroopTransportClass)) {
    p->EnsureCargoList();
    p->m_pCargoList->Add(kAmmunition, 11000);
  }
}

bool PickOneTanker(const CShipArray& ships, CShipArray& fleet) {
  CShip* p = GetReadyOfClass(ships, g_pAlliedMediumTankerClass).GetAt(0);
  if (!p) return false;
  const int nHalf = p->m_pClass->m_nCargo / 2;
  p->ResetCargoList();
  p->m_pCargoList->Add(kHeavyOil, nHalf);
  p->m_pCargoList->Add(kLightOil, nHalf);
  fleet.Add(p);
  return true;
}

// PickOneTanker leaves its tanker among the candidates. Without the check against the fleet that
// ship could be added twice and its mixed load replaced by light oil.
bool PickTankerIfNew(const CShipArray& ships, CShipArray& fleet) {
  CShip* p = GetReadyOfClass(ships, g_pAlliedMediumTankerClass).Find([&](const CShip& ship) {
    return !fleet.Contains(&ship);
  });
  if (!p) return false;
  p->ResetCargoList();
  p->m_pCargoList->Add(kLightOil, p->m_pClass->m_nCargo);
  fleet.Add(p);
  return true;
}

// ---- troops

void LoadTroopTransports(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CMaterial& wanted,
                         bool bSmallPort) {
  int nPlaces = bSmallPort ? kInSmallPort : kFleetPlaces - 1;
  for (CShip* p : GetReadyOfClass(ships, g_pTroopTransportClass)) {
    if (nPlaces == 0) return;
    p->ResetCargoList();
    loaded.Add(p->LoadLandUnits(lands, kReady));
    // Ammunition gets the space that the land units leave, cement what remains after that.
    // TakeAmount lowers what is wanted, so the next transport sees only the rest.
    for (const int nMaterial : {kAmmunition, kCement})
      if (const int n = wanted.TakeAmount(nMaterial, std::max(p->GetFreeCargoSpace(), 0)); n > 0)
        p->m_pCargoList->Add(nMaterial, n);
    // A transport that found nothing to carry stays a candidate and uses up no place.
    if (p->m_pCargoList->IsEmpty()) continue;
    ships.Remove(p);
    fleet.Add(p);
    --nPlaces;
  }
}

CShip* TakeTroopTransport(CShipArray& ships, CShipArray& fleet, bool bSmallPort) {
  if (bSmallPort ? fleet.Count(IsTroopTransport) >= kInSmallPort : fleet.CountMerchants() >= kFleetPlaces)
    return nullptr;
  CShip* const p = ships.TakeReadyShipOfClass(g_pTroopTransportClass);
  if (p) fleet.Add(p);
  return p;
}

// ---- escorts

// Supplies go with the smallest destroyers, battle fleets with the largest.
int PickMinelayersAndDestroyers(CShipArray& ships, int nWanted, int nMinelayers, CShipArray& fleet) {
  // The fleet may hold ships already, so only those added here count. With six wanted, two
  // minelayers allowed and one ready, up to five destroyers follow. Minelayers leave the
  // candidates; destroyers are taken from a copy.
  const int nBefore = fleet.GetSize();
  nWanted = std::min(nWanted, kFleetPlaces);
  Move(ships, ships.GetShipsOfType(kSmallMinelayer).GetReadyFullOilShips(), std::min(nWanted, nMinelayers), fleet);
  CShipArray destroyers = ships.GetDestroyers().GetReadyFullOilShips();
  while (fleet.GetSize() - nBefore < nWanted && !destroyers.IsEmpty()) fleet.Add(destroyers.TakeSmallest());
  return fleet.GetSize() - nBefore;
}

void PickEscortCarriersSmallFirst(const CShipArray& ships, CShipArray& fleet, int n) {
  CShipArray carriers = ships.GetShipsOfType(kEscortCarrier).GetReadyFullOilShips();
  // The three largest are set aside first: of five ready carriers at most two can go, of three
  // none.
  for (int i = 0; i < 3; ++i) carriers.TakeLargest();
  for (; n > 0 && !carriers.IsEmpty(); --n) fleet.Add(carriers.TakeSmallest());
}

void PickReadyCruisers(const CShipArray& ships, CShipArray& fleet) {
  constexpr int kMost = 4;
  const CShipArray cruisers = ships.GetCruisers().GetReadyFullOilShips().GetUndamagedShips();
  // The room depends on the major ships already in the fleet, so those have to be picked before.
  PickShips(cruisers, fleet, std::min(kMost, kFleetPlaces - fleet.CountMajorShips()));
}
