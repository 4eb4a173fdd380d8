/*
 * Puts together the fleets that carry troops, fuel and ammunition, loads them, and lets ships in
 * port draw on the stock of an army. A landing fleet follows a table of strengths, and its escort
 * is measured by the ships already in it. Supply fleets are picked first and loaded afterwards.
 * Some routines take the chosen ships out of the candidates and others leave them there, so a
 * caller that picks twice from one list has to know which it is calling.
 */
#include "ai/fleet/transport_fleets.h"

#include "ai/fleet/battle_fleets.h"
#include "data/forces/army.h"
#include "data/forces/fix_land.h"
#include "data/world/base.h"
#include "data/world/carry.h"
#include "data/world/weapon_reserve.h"
#include "doc/special_types.h"
#include "platform/trace_lines.h"

namespace {

constexpr int kInSmallPort = 4;  // troop transports

CShipArray ReadyOfClass(const CShipArray& ships, const CClass* pClass) {
  return ships.GetShipsOfClass(pClass).GetReadyFullOilShips();
}

bool CarriesFuel(const CShip& ship) { return ship.m_pClass->m_nCargo > 0 && ship.m_pClass->m_bFuelCargo; }

// Moves up to n ships from the candidates into the fleet; true when there were as many.
bool Move(CShipArray& ships, const CShipArray& chosen, int n, CShipArray& fleet) {
  // With too few ships, those that there were have still been moved when the answer is false.
  // Asking for none is always met.
  for (CShip* p : chosen.GetFirst(n)) {
    ships.Remove(p);
    fleet.Add(p);
  }
  return chosen.GetSize() >= n;
}

}  // namespace

// ---- landing fleets

namespace {

// The ships that a landing of one level needs. Rows with the same level are alternatives.
struct CLandingRow {
  int nLevel;
  int nSmallTransports;
  int nTroopTransports;
  int nLsd;
  int nLst;
  int nTankers;
  int nHugeTransports;
  bool bTankerCarriers;
};

// The order within a level is the order of preference: levels 3 to 7 try LSDs first and then the
// same number of LSTs. From level 14 on, transports and tankers make up 20 ships, 18 + 2, so in
// levels 15 and 16 each huge transport displaces a tanker.
constexpr CLandingRow kLandingRows[] = {
    {1, 3, 0, 0, 0, 0, 0, false},    {2, 6, 0, 0, 0, 0, 0, false},    {3, 0, 1, 1, 0, 1, 0, false},
    {3, 0, 1, 0, 1, 1, 0, false},    {4, 0, 2, 2, 0, 1, 0, false},    {4, 0, 2, 0, 2, 1, 0, false},
    {5, 0, 3, 3, 0, 1, 0, false},    {5, 0, 3, 0, 3, 1, 0, false},    {6, 0, 4, 4, 0, 1, 0, false},
    {6, 0, 4, 0, 4, 1, 0, false},    {7, 0, 5, 5, 0, 1, 0, false},    {7, 0, 5, 0, 5, 1, 0, false},
    {8, 0, 6, 0, 6, 2, 0, false},    {9, 0, 8, 0, 8, 2, 0, false},    {10, 0, 10, 0, 10, 2, 0, false},
    {11, 0, 12, 0, 12, 2, 0, false}, {12, 0, 14, 0, 14, 2, 0, false}, {13, 0, 16, 0, 16, 2, 0, false},
    {14, 0, 18, 0, 18, 2, 0, false}, {15, 0, 18, 0, 18, 1, 1, false}, {16, 0, 18, 0, 18, 0, 2, true},
};

bool FillRow(const CShipArray& ships, const CLandingRow& row, CShipArray& fleet) {
  // Takes ships in list order and adds them even when they are too few. The candidates are not
  // reduced, which works because each call asks for a different kind of ship.
  const auto take = [&](std::string_view kind, int n, const CShipArray& candidates) {
    Trace<kLandingShipsWanted>(kind, n);
    const CShipArray taken = candidates.GetFirst(n);
    for (const CShip* p : taken) Trace<kSailTakes>(p);
    fleet.Append(taken);
    return taken.GetSize() >= n;
  };
  // The chain stops at the first kind that falls short, leaving a partly filled fleet for the
  // caller to clear.
  if (!take("APD", row.nSmallTransports, ships.GetShipsOfType(kSmallTransport).GetReadyFullOilShips()) ||
      !take("兵員輸送船", row.nTroopTransports, ReadyOfClass(ships, g_pTroopTransportClass)) ||
      !take("LST", row.nLst, ReadyOfClass(ships, g_pLstClass)) ||
      !take("LSD", row.nLsd, ReadyOfClass(ships, g_pLsdClass)) ||
      !take("超大型輸送船", row.nHugeTransports, ReadyOfClass(ships, g_pHugeTransportClass)) ||
      !take("タンカー", row.nTankers, ReadyOfClass(ships, g_pAlliedMediumTankerClass)))
    return false;
  Trace<kLandingCarriersWanted>(row.bTankerCarriers ? 2 : 0);
  if (!row.bTankerCarriers) return true;
  CShipArray carriers = ships.GetCarriers().GetReadyFullOilShips().Select(CarriesFuel);
  // LSTs and LSDs use up places that carriers need. In level 16, 18 LSTs leave 2 places, just the
  // two carriers that the row demands.
  carriers = carriers.GetFirst(std::min(6, kFleetPlaces - row.nLst - row.nLsd));
  for (const CShip* p : carriers) Trace<kSailTakes>(p);
  fleet.Append(carriers);
  return carriers.GetSize() >= 2;
}

}  // namespace

bool ComposeLandingFleet(const CShipArray& ships, int nLevel, CShipArray& fleet) {
  for (const CLandingRow& row : kLandingRows) {
    if (row.nLevel != nLevel) continue;
    // Clears what a failed row left behind, and also whatever the fleet held before the call. A
    // level without a row ends with an empty fleet and false.
    fleet.RemoveAll();
    if (FillRow(ships, row, fleet)) return true;
  }
  fleet.RemoveAll();
  return false;
}

// Adds to the landing fleet only at the very end, so after false it is as it was. The transports
// must be in it beforehand, because every number here is derived from them.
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
    // The key is false for carriers with fuel, so in ascending order they stand in front and are
    // the first to be taken.
    carriers.SortBy([](const CShip& ship) { return !CarriesFuel(ship); });
  }
  const int nMajors = landingFleet.CountMajorShips();
  // Five escort carriers stay behind, and there are fewer carriers than troop transports. With 9
  // carriers, 8 transports and 8 major ships of 20 the terms are 4, 6, 7 and 12, so 4 sail. With
  // fewer than five carriers the result is negative, which the next line turns into 0.
  int nCarriers = std::min({carriers.GetSize() - 5, 6, CountTroopTransports(landingFleet) - 1, kFleetPlaces - nMajors});
  CShipArray escorts = carriers.GetFirst(std::max(nCarriers, 0));

  const int nGuarded = nMajors + landingFleet.CountMerchants();
  // Two small warships for each guarded ship, but the full number of places from 10 guarded ships
  // on: 9 want 18.
  const int nWanted = nGuarded * 2 > 18 ? kFleetPlaces : nGuarded * 2;
  // At least half as many, rounded up, and never under four: 9 guarded ships need 5, 6 need 4.
  const int nNeeded = std::max((nGuarded + 1) / 2, 4);
  int nSmall = 0;
  // The count of small ships is shared by both calls below, so minesweepers taken first reduce the
  // destroyers that follow.
  const auto takeLargest = [&](CShipArray from, int n) {
    for (; n > 0 && nSmall < nWanted && !from.IsEmpty(); --n, ++nSmall) escorts.Add(from.TakeLargest());
  };
  takeLargest(candidates(kMinesweeper), 6);
  takeLargest(candidates(kDestroyer), kFleetPlaces);
  if (nSmall < nNeeded) return false;
  landingFleet.Append(escorts);
  return true;
}

// Twenty fit small warships are enough alone. Twelve will do if there is also a fit battleship or
// a troop transport loaded for landing.
bool EnoughEscortsForLanding(const CShipArray& ships) {
  const CShipArray ready =
      ships.Select([](const CShip& ship) { return ship.IsFullOil() && ship.IsUndamaged() && !ship.IsMoved(); });
  const int nSmall = ready.CountSmallWarships();
  return nSmall > 19 ||
         (nSmall > 11 && (ready.CountBattleships() > 0 || CountTroopTransportsWithStandardLoad(ready) > 0));
}

// ---- supply fleets

bool PickSupplyShips(CShipArray& ships, CShipArray& fleet, const CMaterial& wanted) {
  const int nTankers = wanted.GetHeavyOilAmount() > 0 || wanted.GetLightOilAmount() > 0 ? 5 : 0;
  const int nTransports = wanted.GetAmmunitionAmount() > 0 ? 4 : 0;
  if (nTankers + nTransports == 0) return false;
  const bool bTankers = Move(ships, ReadyOfClass(ships, g_pAlliedMediumTankerClass), nTankers, fleet);
  const bool bTransports = Move(ships, ReadyOfClass(ships, g_pTroopTransportClass), nTransports, fleet);
  const CShipArray escortCarriers = ships.GetShipsOfType(kEscortCarrier);
  // One escort carrier goes along only if there are more than three. Unlike the others it stays
  // among the candidates.
  if (escortCarriers.GetSize() > 3) fleet.Add(escortCarriers[0]);
  return bTankers && bTransports;
}

// Loads every tanker and troop transport in the list, so it must be given the fleet and not the
// candidates.
void LoadSupplyFleet(const CShipArray& ships, const CMaterial& wanted) {
  Trace<kSupplyLoading>(wanted);
  const bool bHeavy = wanted.GetHeavyOilAmount() > 0;
  const bool bLight = wanted.GetLightOilAmount() > 0;
  for (CShip* p : ships.GetTankers()) {
    p->EnsureCargoList();
    // A tanker gets 16500 in all: 12000 heavy and 4500 light when both are wanted, else everything
    // of the one kind.
    if (bHeavy) p->m_pCargoList->Add(kHeavyOil, bLight ? 12000 : 16500);
    if (bLight) p->m_pCargoList->Add(kLightOil, bHeavy ? 4500 : 16500);
  }
  for (CShip* p : ships.GetShipsOfClass(g_pTroopTransportClass)) {
    p->EnsureCargoList();
    p->m_pCargoList->Add(kAmmunition, 11000);
  }
}

// Half heavy and half light oil. The tanker remains among the candidates.
bool PickOneTanker(const CShipArray& ships, CShipArray& fleet) {
  CShip* p = ReadyOfClass(ships, g_pAlliedMediumTankerClass).GetAt(0);
  if (!p) return false;
  const int nHalf = p->m_pClass->m_nCargo / 2;
  p->ResetCargoList();
  p->m_pCargoList->Add(kHeavyOil, nHalf);
  p->m_pCargoList->Add(kLightOil, nHalf);
  fleet.Add(p);
  return true;
}

bool PickTankerIfNew(const CShipArray& ships, CShipArray& fleet) {
  // Tankers picked earlier may still be candidates, so those already in the fleet have to be
  // passed over.
  CShip* p =
      ReadyOfClass(ships, g_pAlliedMediumTankerClass).Find([&](const CShip& ship) { return !fleet.Contains(&ship); });
  if (!p) return false;
  p->ResetCargoList();
  p->m_pCargoList->Add(kLightOil, p->m_pClass->m_nCargo);
  fleet.Add(p);
  return true;
}

void LoadTankersWithHeavyOil(const CShipArray& ships) {
  for (CShip* p : ships.GetTankers()) p->FillHeavyOilCargo();
}

void LoadFuelCargoShips(const CShipArray& ships) {
  for (CShip* p : ships)
    if (p->m_pClass != g_pAlliedMediumTankerClass && CarriesFuel(*p)) p->FillHeavyOilCargo();
}

// ---- troop transports

namespace {

// Fills the ship in the order of the list. A unit that does not fit is skipped and later, smaller
// ones may still go aboard: with 100 free, 3 of cost 30 leave 10, then 2 of cost 5. What is loaded
// moves from one list to the other, so the next ship goes on with the remainder.
void LoadTroops(CShip& ship, CLandList& lands, CLandList& loaded) {
  ship.ResetCargoList();
  int nFree = ship.GetFreeCargoSpace();
  for (CLandEntry& entry : lands) {
    const int nCost = entry.m_pType->m_nSeaCost;
    // Units without a sea cost all go aboard; the test also prevents a division by zero.
    const int n = nCost > 0 ? std::min(nFree / nCost, entry.m_nReady) : entry.m_nReady;
    if (n <= 0) continue;
    ship.m_pCargoList->AddQuantity(kCargoLandUnit, n, entry.m_pType);
    loaded.Of(entry.m_pType).m_nReady += n;
    entry.m_nReady -= n;
    nFree -= n * nCost;
  }
}

int CountTroopTransportsIf(const CShipArray& ships, bool (*test)(const CShip&)) {
  return ships.GetShipsOfClass(g_pTroopTransportClass).Count(test);
}

}  // namespace

void LoadTroopTransports(CShipArray& ships, CLandList& lands, CShipArray& fleet, CLandList& loaded, CMaterial& wanted,
                         bool bSmallPort) {
  // A fleet for a larger port keeps one merchant place free.
  int nPlaces = bSmallPort ? kInSmallPort : kFleetPlaces - 1;
  for (CShip* p : ReadyOfClass(ships, g_pTroopTransportClass)) {
    if (nPlaces == 0) return;
    LoadTroops(*p, lands, loaded);
    // Troops have first claim on the space, then ammunition, then cement. The free space is read
    // anew for each, as the one before may have used it.
    for (const int nMaterial : {kAmmunition, kCement})
      if (const int n = wanted.TakeAmount(nMaterial, std::max(p->GetFreeCargoSpace(), 0)); n > 0)
        p->m_pCargoList->Add(nMaterial, n);
    // A ship that found nothing to carry stays a candidate and uses up no place.
    if (p->m_pCargoList->IsEmpty()) continue;
    ships.Remove(p);
    fleet.Add(p);
    --nPlaces;
  }
}

void FillLandingCargo(const CShipArray& ships, CWeaponReserve& stock, bool bLateArmour) {
  CFixLand troops, armour, manyTroops, lightTroops;
  troops.MakeUsTemplate();
  // The copy must be taken before the scaling: huge transports carry 9 times the template, not 18
  // times.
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
    if (!pTable) continue;
    CLandList units;
    pTable->SetWeapons(units);
    p->LoadLandUnitsFrom(units);
    // Each ship loaded is charged to the stock. The loads come from the tables and do not depend
    // on what the stock holds.
    stock.RemoveEstablishment(*pTable);
  }
}

int CountStandardLoads(const CShipArray& ships) {
  return CountTroopTransportsIf(ships, [](const CShip& ship) {
    return ship.IsReady() && ship.IsFullCondition() && ship.HasStandardLandingLoad();
  });
}

// Less strict than the count above: a ship need not be ready or in full condition, only undamaged
// and loaded.
int CountTroopTransportsWithStandardLoad(const CShipArray& ships) {
  return CountTroopTransportsIf(ships,
                                [](const CShip& ship) { return ship.IsUndamaged() && ship.HasStandardLandingLoad(); });
}

void PickStandardLoadedTransports(const CShipArray& ships, int n, CShipArray& fleet) {
  const CShipArray loaded = ships.GetShipsOfClass(g_pTroopTransportClass).Select([](const CShip& ship) {
    return ship.HasStandardLandingLoad();
  });
  fleet.Append(loaded.GetFirst(n));
}

int CountTroopTransports(const CShipArray& ships) { return ships.GetShipsOfClass(g_pTroopTransportClass).GetSize(); }

CShip* TakeTroopTransport(CShipArray& ships, CShipArray& fleet, bool bSmallPort) {
  // For a small port only the troop transports in the fleet count, otherwise merchants of every
  // kind. The limit is tested first because a ship taken leaves the candidates. Null means either
  // no place or no ship.
  if (bSmallPort ? CountTroopTransports(fleet) >= kInSmallPort : fleet.CountMerchants() >= kFleetPlaces) return nullptr;
  CShip* const p = ships.TakeReadyShipOfClass(g_pTroopTransportClass);
  if (p) fleet.Add(p);
  return p;
}

// ---- small ships

// Supplies go with the smallest destroyers, battle fleets with the largest.
int PickMinelayersAndDestroyers(CShipArray& ships, int nWanted, int nMinelayers, CShipArray& fleet) {
  // The fleet may hold ships already, so the number wanted is measured from here.
  const int nBefore = fleet.GetSize();
  nWanted = std::min(nWanted, kFleetPlaces);
  // Minelayers use up part of the number wanted: of 8 with 3 minelayers allowed and 2 found, 6
  // places remain for destroyers. The minelayers leave the candidates, while the destroyers are
  // taken from a copy and stay.
  Move(ships, ships.GetShipsOfType(kSmallMinelayer).GetReadyFullOilShips(), std::min(nWanted, nMinelayers), fleet);
  CShipArray destroyers = ships.GetDestroyers().GetReadyFullOilShips();
  while (fleet.GetSize() - nBefore < nWanted && !destroyers.IsEmpty()) fleet.Add(destroyers.TakeSmallest());
  return fleet.GetSize() - nBefore;
}

int PickMinelayersAndDestroyersWithRange(CShipArray& ships, int nWanted, int nMinelayers, int nRange,
                                         CShipArray& fleet) {
  const int nBefore = fleet.GetSize();
  nWanted = std::min(nWanted, kFleetPlaces);
  const auto isFit = [=](const CShip& ship) {
    return ship.GetDamageLevel() == 0 && !ship.IsMoved() && ship.IsFullOil() && ship.m_pClass->GetRange() >= nRange;
  };
  Move(ships, ships.GetShipsOfType(kSmallMinelayer).Select(isFit), std::min(nWanted, nMinelayers), fleet);
  CShipArray destroyers = ships.GetDestroyers().Select(isFit);
  // Old destroyers are dropped after the fitness test, so they are not used even if nothing else
  // is left.
  destroyers.TakeShipsOfClass(g_pOldDestroyerClass);
  while (fleet.GetSize() - nBefore < nWanted && !destroyers.IsEmpty()) fleet.Add(destroyers.TakeLargest());
  return fleet.GetSize() - nBefore;
}

void PickEscortCarriersSmallFirst(const CShipArray& ships, CShipArray& fleet, int n) {
  CShipArray carriers = ships.GetShipsOfType(kEscortCarrier).GetReadyFullOilShips();
  // The three largest are held back: of 5 ready carriers at most 2 are picked.
  for (int i = 0; i < 3; ++i) carriers.TakeLargest();
  for (; n > 0 && !carriers.IsEmpty(); --n) fleet.Add(carriers.TakeSmallest());
}

// ---- at a base

namespace {

// Fills one of the ship's oils from the stock; what it took, or 0.
int Refuel(int& nAboard, int nFull, CMaterial& stock, int nMaterial) {
  // A ship with more aboard than its full load asks for 0 instead of a negative amount.
  const int n = stock.TakeAmount(nMaterial, std::max(nFull - nAboard, 0));
  nAboard += n;
  return n;
}

// Ships are served in list order until the stock runs out. Oil is given in part if need be,
// ammunition only when the whole need can be met.
bool Resupply(const CShipArray& ships, CMaterial& stock) {
  bool bAny = false;
  const auto note = [&](CShip& ship, std::string_view what, int n) {
    // A ship that received nothing keeps its move.
    if (n <= 0) return;
    ship.SetMoved();
    bAny = true;
    Trace<kPortFillsUp>(ship, what, n);
  };
  for (CShip* p : ships) {
    // Tested once for each ship, before the first delivery marks it as moved, so one call can
    // bring both oils and ammunition. A ship with full oil is passed over.
    if (!p->IsNotMoved() || p->IsFullOil()) continue;
    note(*p, "軽油", Refuel(p->m_nLightOil, p->m_pClass->m_nLightOil, stock, kLightOil));
    note(*p, "重油", Refuel(p->m_nHeavyOil, p->m_pClass->m_nHeavyOil, stock, kHeavyOil));
    const int nNeeded = p->GetAmmunitionNeeded();
    if (nNeeded <= 0 || stock.GetAmmunitionAmount() < nNeeded) continue;
    stock.ConsumeAmmunition(nNeeded);
    p->RefillAmmunition();
    note(*p, "弾薬", nNeeded);
  }
  return bAny;
}

}  // namespace

bool ResupplyFromArmy(const CShipArray& ships, CArmy& army) { return Resupply(ships, army.m_Ready); }

// Escort carriers count as small ships here, although they are not in that type group.
bool ResupplySmallShipsFromArmy(const CShipArray& ships, CArmy& army) {
  const CShipArray small = ships.Select([](const CShip& ship) {
    return ship.m_pClass->GetTypeGroup() == kGroupSmallWarship || ship.m_pClass->m_nType == kEscortCarrier;
  });
  return Resupply(small, army.m_Ready);
}

// Each minelayer lays one salvo and is then marked as moved. Taking on supplies also needs and
// uses the move, so a ship does one or the other in a turn, whichever is called first.
bool LayMines(const CShipArray& ships, CBase& base) {
  bool bAny = false;
  for (CShip* p : ships.GetShipsOfType(kSmallMinelayer)) {
    const int nSlot = p->m_pClass->FindMineLayerSlot();
    if (!p->IsNotMoved() || nSlot < 0 || !p->IsInAction(nSlot)) continue;
    const int nMines = p->GetMinesOfSalvo();
    base.AddSeaMines(nMines);
    p->UseSalvo(nSlot);
    p->SetMoved();
    bAny = true;
    Trace<kPortMines>(p, nMines);
  }
  return bAny;
}
