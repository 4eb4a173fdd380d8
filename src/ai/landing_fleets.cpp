/*
 * Picks the ships for landings and loads them, in a different way for each nation. For the
 * Americans the strength comes first: ComposeLandingFleet fills a row of a fixed table,
 * ComposeLandingEscort adds warships in proportion to it, and FillLandingCargo then loads each
 * ship by its kind and charges the national stock. For the British, whose transports are loaded
 * beforehand, ComposeEscortFleet lets the number of fit destroyers decide how many large ships may
 * sail. The functions that compose a fleet answer false when ships are lacking.
 */
#include "ai/landing_fleets.h"

#include <algorithm>
#include <string_view>

#include "ai/ship_picks.h"
#include "ai/voyages.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_list.h"
#include "data/world/weapon_reserve.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

// ---- the Americans

struct CLandingRow {
  // Matched by value and not by position, so a strength may have more than one row.
  int nLevel;
  int nSmallTransports;
  int nTroopTransports;
  int nLsd;
  int nLst;
  int nTankers;
  int nHugeTransports;
  bool bTankerCarriers;
};

// Strengths 3 to 7 have two rows, the one with LSDs before the one with LSTs, and are tried in
// this order. The ships must carry what CLandingForces reckons with: for strength 15, 18 troop
// transports with 2 loads and a huge one with 9 make its 45 units of troops, and 18 LSTs with 2
// make its 36 of tanks. Change the two tables together.
constexpr CLandingRow kLandingRows[] = {
    {1, 3, 0, 0, 0, 0, 0, false},    {2, 6, 0, 0, 0, 0, 0, false},    {3, 0, 1, 1, 0, 1, 0, false},
    {3, 0, 1, 0, 1, 1, 0, false},    {4, 0, 2, 2, 0, 1, 0, false},    {4, 0, 2, 0, 2, 1, 0, false},
    {5, 0, 3, 3, 0, 1, 0, false},    {5, 0, 3, 0, 3, 1, 0, false},    {6, 0, 4, 4, 0, 1, 0, false},
    {6, 0, 4, 0, 4, 1, 0, false},    {7, 0, 5, 5, 0, 1, 0, false},    {7, 0, 5, 0, 5, 1, 0, false},
    {8, 0, 6, 0, 6, 2, 0, false},    {9, 0, 8, 0, 8, 2, 0, false},    {10, 0, 10, 0, 10, 2, 0, false},
    {11, 0, 12, 0, 12, 2, 0, false}, {12, 0, 14, 0, 14, 2, 0, false}, {13, 0, 16, 0, 16, 2, 0, false},
    {14, 0, 18, 0, 18, 2, 0, false}, {15, 0, 18, 0, 18, 1, 1, false}, {16, 0, 18, 0, 18, 0, 2, true},
};

// Ships are added even when there are too few of a kind, so after false the fleet holds a part of
// the row and the caller has to empty it.
bool FillRow(const CShipArray& ships, const CLandingRow& row, CShipArray& fleet) {
  const auto take = [&](std::string_view kind, int n, const CShipArray& candidates) {
    Trace<kLandingShipsWanted>(kind, n);
    const CShipArray taken = candidates.GetFirst(n);
    for (const CShip* p : taken) Trace<kSailTakes>(p);
    fleet.Append(taken);
    return taken.GetSize() >= n;
  };
  // Stops at the first kind that runs short. A column with 0 is met without any ship.
  if (!take("APD", row.nSmallTransports, ships.GetShipsOfType(kSmallTransport).GetReadyFullOilShips()) ||
      !take("兵員輸送船", row.nTroopTransports, GetReadyOfClass(ships, g_pTroopTransportClass)) ||
      !take("LST", row.nLst, GetReadyOfClass(ships, g_pLstClass)) ||
      !take("LSD", row.nLsd, GetReadyOfClass(ships, g_pLsdClass)) ||
      !take("超大型輸送船", row.nHugeTransports, GetReadyOfClass(ships, g_pHugeTransportClass)) ||
      !take("タンカー", row.nTankers, GetReadyOfClass(ships, g_pAlliedMediumTankerClass)))
    return false;
  Trace<kLandingCarriersWanted>(row.bTankerCarriers ? 2 : 0);
  if (!row.bTankerCarriers) return true;
  CShipArray carriers = ships.GetCarriers().GetReadyFullOilShips().Select(CarriesFuel);
  // Up to six, as far as the landing ships of the row leave places; two are enough for the row to
  // count as filled.
  carriers = carriers.GetFirst(std::min(6, kFleetPlaces - row.nLst - row.nLsd));
  for (const CShip* p : carriers) Trace<kSailTakes>(p);
  fleet.Append(carriers);
  return carriers.GetSize() >= 2;
}

// ---- the British

CShipArray FullOfOilAndFit(const CShipArray& ships) {
  return ships.Select([](const CShip& ship) { return ship.IsFullOil() && ship.GetDamageLevel() == 0; });
}

// When no places are left all of them come along: better too many large ships than landing troops without any.
int PickOrAll(const CShipArray& candidates, CShipArray& fleet, int n) {
  // With 3 candidates, n = 2 asks for 2 of them, but n = 0 or -1 asks for all 3.
  return PickShips(candidates, fleet, n > 0 ? n : candidates.GetSize());
}

int PickBattleships(const CShipArray& ships, CShipArray& fleet, int n) {
  return PickOrAll(FullOfOilAndFit(ships.GetBattleships()), fleet, n);
}

int PickCruisers(const CShipArray& ships, CShipArray& fleet, int n) {
  return PickOrAll(FullOfOilAndFit(ships.GetCruisers()), fleet, n);
}

int PickCarriersWithAircraft(const CShipArray& ships, CShipArray& fleet, int n, bool bEscortCarriers) {
  CShipArray carriers = FullOfOilAndFit(ships.GetCarriers());
  // Keeps either the escort carriers or the others, never both. Half is rounded down: a class for
  // 27 aircraft needs 13 aboard.
  carriers.RemoveIf([=](const CShip& ship) {
    return (ship.m_pClass->m_nType == kEscortCarrier) != bEscortCarriers || ship.IsMoved() ||
           ship.GetAircraftAboard() < ship.m_pClass->m_nAircraft / 2;
  });
  return PickOrAll(carriers, fleet, n);
}

int PickLargestDestroyers(const CShipArray& ships, int nRange, CShipArray& fleet) {
  CShipArray destroyers = ships.GetDestroyers().Select([=](const CShip& ship) {
    return ship.GetDamageLevel() == 0 && !ship.IsMoved() && ship.IsFullOil() && ship.m_pClass->GetRange() >= nRange;
  });
  RemoveOldDestroyers(destroyers);
  int nPicked = 0;
  // TakeLargest removes the ship from the list, so none is added twice and the loop also ends when
  // the list runs out.
  for (; nPicked < kFleetPlaces && !destroyers.IsEmpty(); ++nPicked) fleet.Add(destroyers.TakeLargest());
  return nPicked;
}

}  // namespace

// Takes the first row of this strength that can be filled completely. The fleet is emptied before
// each try, and again at the end, so false leaves it empty; an unknown strength gives false too.
bool ComposeLandingFleet(const CShipArray& ships, int nLevel, CShipArray& fleet) {
  for (const CLandingRow& row : kLandingRows) {
    if (row.nLevel != nLevel) continue;
    fleet.RemoveAll();
    if (FillRow(ships, row, fleet)) return true;
  }
  fleet.RemoveAll();
  return false;
}

// Adds escort carriers, minesweepers and destroyers to a fleet that ComposeLandingFleet has put
// together. Their number depends on the ships already in it, so it has to be called second. The
// landing fleet is changed only on success.
bool ComposeLandingEscort(const CShipArray& ships, int nLevel, int nRange, CShipArray& landingFleet) {
  const auto candidates = [&](int nType) {
    return ships.GetShipsOfType(nType).Select([=](const CShip& ship) {
      return ship.m_pClass != g_pOldDestroyerClass && !ship.IsMoved() && ship.IsFullOil() &&
             ship.m_pClass->GetRange() >= nRange;
    });
  };
  CShipArray carriers = candidates(kEscortCarrier);
  if (nLevel >= 14) {
    if (carriers.Count(CarriesFuel) < 2) return false;
    // False sorts before true, so carriers with fuel come first and GetFirst takes them before the
    // others.
    carriers.SortBy([](const CShip& ship) { return !CarriesFuel(ship); });
  }
  const int nMajors = landingFleet.CountMajorShips();
  // Five escort carriers stay at home, and there is at least one fewer than troop transports. With
  // 9 candidates and 6 transports it is min(4, 6, 5) = 4, if there are places; with a single
  // transport it is 0.
  const int nCarriers =
      std::min({carriers.GetSize() - 5, 6, landingFleet.Count(IsTroopTransport) - 1, kFleetPlaces - nMajors});
  CShipArray escorts = carriers.GetFirst(std::max(nCarriers, 0));

  const int nGuarded = nMajors + landingFleet.CountMerchants();
  const int nWanted = std::min(2 * nGuarded, kFleetPlaces);
  // Up to two small escorts for each ship guarded, and at least one for every two, but not below
  // four: 15 ships need 8, while 5 ships would need 3 and so need 4. The escort carriers just
  // chosen don't count as guarded.
  const int nNeeded = std::max((nGuarded + 1) / 2, 4);
  int nSmall = 0;
  const auto takeLargest = [&](CShipArray from, int n) {
    for (; n > 0 && nSmall < nWanted && !from.IsEmpty(); --n, ++nSmall) escorts.Add(from.TakeLargest());
  };
  // Minesweepers first, six at most; destroyers fill up the rest of nWanted.
  takeLargest(candidates(kMinesweeper), 6);
  takeLargest(candidates(kDestroyer), kFleetPlaces);
  if (nSmall < nNeeded) return false;
  landingFleet.Append(escorts);
  return true;
}

void FillLandingCargo(const CShipArray& ships, CWeaponReserve& stock, bool bLateArmour) {
  CFixLand troops, armour, manyTroops, lightTroops;
  troops.MakeUsTemplate();
  // Copied before troops is doubled, so that a huge transport gets nine single loads and not
  // eighteen.
  manyTroops = troops;
  troops.Scale(2);
  manyTroops.Scale(9);
  armour.MakeUsArmourTemplate(bLateArmour);
  armour.Scale(2);
  lightTroops.MakeUsLightTemplate();
  for (CShip* p : ships) {
    const CFixLand* pTable = IsTroopTransport(*p)                      ? &troops
                             : IsLstOrLsd(*p)                          ? &armour
                             : IsHugeTransport(*p)                     ? &manyTroops
                             : p->m_pClass->m_nType == kSmallTransport ? &lightTroops
                                                                       : nullptr;
    // Tankers and other ships without a table sail without troops and cost the stock nothing.
    if (!pTable) continue;
    CLandList units;
    pTable->SetWeapons(units);
    p->LoadLandUnitsFrom(units);
    // Charged ship by ship, so call this only when the fleet is sure to sail.
    stock.RemoveEstablishment(*pTable);
  }
}

// Expects the transports in the fleet already, and counts them through nTransports. After false
// the destroyers picked so far remain in it, so the caller must drop the fleet.
bool ComposeEscortFleet(const CShipArray& ships, int nTransports, int nRange, CShipArray& fleet) {
  constexpr int kFewestDestroyers = 6;
  int nPlaces = PickLargestDestroyers(ships, nRange, fleet);
  if (nPlaces < kFewestDestroyers) return false;
  const int nEscortCarriers =
      PickCarriersWithAircraft(ships, fleet, std::min(nPlaces - nTransports, kFleetCarriers), true);
  // There is one place for a large ship to each destroyer, transports included. With 10 destroyers
  // and 4 transports 6 are left; if 2 escort carriers and 1 fleet carrier are found, 3 remain for
  // battleships and then cruisers.
  nPlaces -= nTransports + nEscortCarriers;
  nPlaces -= PickCarriersWithAircraft(ships, fleet, std::min(kFleetCarriers - nEscortCarriers, nPlaces), false);
  nPlaces -= PickBattleships(ships, fleet, nPlaces);
  PickCruisers(ships, fleet, nPlaces);
  return true;
}

int CountStandardLoads(const CShipArray& ships) {
  return ships.Count([](const CShip& ship) {
    return IsTroopTransport(ship) && ship.IsReady() && ship.IsFullCondition() && ship.HasStandardLandingLoad();
  });
}

void PickStandardLoadedTransports(const CShipArray& ships, int n, CShipArray& fleet) {
  const CShipArray loaded = ships.GetShipsOfClass(g_pTroopTransportClass).Select([](const CShip& ship) {
    return ship.HasStandardLandingLoad();
  });
  fleet.Append(loaded.GetFirst(n));
}
