// Fleets of the computer player on a small ocean: America, an Allied island, from which the offensive goes out, and a
// Japanese one.
#pragma once

#include "ai/fleets.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/stage.h"
#include "phases/phase_work.h"
#include "ships/fleet_fixture.h"

// Lays out three places joined by sea routes and lets fleets of the computer player sail between
// them. The constructor places and connects them, Send forms a fleet in one port and gives it its
// first command, and Follow plays turns until the fleet is in port or gone and reports its modes.
// Places have to be connected before Send is called.
class AlliedVoyages : public CFleetTest {
 protected:
  AlliedVoyages() {
    for (int i = 0; i < kNationCount; ++i) doc.AddNational().m_nState = kNeutralNation;
    doc.GetWeather().m_aStates.fill(kFine);
    america.m_strName = "米本土西部";
    america.m_bOffMap = true;
    america.m_nSide = kSideAllies;
    Place(tarawa, "ﾀﾗﾜ", {700, 400}, kSideAllies);
    Place(saipan, "ｻｲﾊﾟﾝ", {500, 300}, kSideJapan);
    tarawa.m_nInterceptionRadius = 120;
    tarawa.m_ptInterceptionCentre = tarawa.m_ptPortOutside;
    saipan.m_nAirfieldCapacity = 200;  // worth a strike
    saipan.m_AirList.Of(&doc.AddAir()).m_nReady = 60;
    Connect(america, tarawa, {1020, 400});
    Connect(america, saipan, {1020, 300});
    Connect(tarawa, saipan, tarawa.m_ptPortOutside);
    doc.GetSinarioHeader().m_pTheatreCentre = &tarawa;
    battleship.m_nNationality = kAmerican;
    battleship.m_aWeapons[0] = {kGun46, 9, 50};
    freighter.m_nNationality = kAmerican;
    for (CClass* p : {&battleship, &freighter}) p->m_nSurfaceSpeed = 12;  // every leg takes several turns
  }

  static void Place(CBase& base, const char* pszName, CPoint at, int nSide) {
    base.m_strName = pszName;
    base.m_ptPos = at;
    // Routes end here and not at the port itself, two map units to the east.
    base.m_ptPortOutside = {at.x + 2, at.y};
    base.m_nSide = nSide;
    base.m_nPortSize = kLargePort;
    base.m_nRegion = kRegionPacific1;
  }
  void Connect(CBase& from, CBase& to, CPoint start) {
    CRute& way = doc.AddUsaRute();
    way.m_pStart = &from;
    way.m_pEnd = &to;
    way.AddPoint(start);
    way.AddPoint(to.m_ptPortOutside);
    CRute& back = doc.AddUsaRute();
    // The way back is the same points copied and turned round, so a change to the outward way has
    // to come before this line.
    back = way;
    back.Reverse();
  }

  CForce& Send(CBase& home, CBase& goal, int nVoyageMode, CClass& type, int n = 6) {
    CShipArray ships;
    for (int i = 0; i < n; ++i) {
      CShip& ship = AddShip(type, &home);
      ship.m_nSide = kSideAllies;
      ships.Add(&ship);
    }
    // FindWay is dereferenced at once: without a Connect between home and goal there is no way to
    // sail.
    CForce& force = FormFleet(doc, {ships, home, goal, *FindWay(doc, home, goal, ships, kThereAndBack), nVoyageMode});
    GoOn(doc, force, m_stage);
    return force;
  }
  // A carrier with bombers for a raid on Tokyo, and with oil for the way home.
  CForce& SendSpecialRaid() {
    while (doc.GetOffMapBaseCount() <= kLaunchPoint) doc.AddOffMapBase().m_bOffMap = true;
    // kLaunchPoint is a fixed index into the off-map bases, of which america is the first. The
    // loop above fills the list up to it.
    CBase& launch = *doc.GetOffMapBase(kLaunchPoint);
    launch.m_ptPos = launch.m_ptPortOutside = {640, 250};
    Connect(america, launch, {1020, 250});
    CClass& carrier = AddClass(kFleetCarrier);
    carrier.m_nNationality = kAmerican;
    carrier.m_nAirfield = 60;
    carrier.m_nAircraft = 100;
    carrier.m_nLightOil = 5000;
    CAir& bomber = doc.AddAir();
    bomber.m_nRole = CAir::kBomber;
    bomber.m_nBombingType = CAir::kLevel;
    bomber.m_aSlots[CAir::kBombSlot1] = {.m_nRange = 3000, .m_nLoadKind = CAirEquipment::kSmallBomb, .m_nLoadCount = 4};
    CForce& fleet = Send(america, launch, kVoyageSpecialForceOut, carrier, 1);
    CShip& ship = *fleet.GetShips()[0];
    // Aircraft and oil come aboard only now, after Send has formed the fleet and given the first
    // command, so neither of these saw them.
    ship.m_pAirList->Of(&bomber).m_nReady = 16;
    ship.EnsureCargoList();
    ship.m_pCargoList->AddQuantity(kHeavyOil, 5000);
    return fleet;
  }

  // The modes in which it passes, one for each turn in which they change.
  std::vector<int> Follow(CForce& fleet) {
    // Begins with the present mode and adds one only when it differs from the last: turns in modes
    // 1, 1, 2, 2, 1 give 1, 2, 1. What changes twice within one turn shows only its last mode.
    std::vector<int> aModes{fleet.m_nVoyageMode};
    const CRef<CForce> pFleet = &fleet;
    // Ends when the fleet has been deleted, which empties the reference, when it lies in a port,
    // or after 40 turns, so that a fleet that is stuck can't hang the test.
    for (int i = 0; i < 40 && pFleet && !pFleet->IsAtBase(); ++i) {
      ResetTurnMoveFlags(doc);
      // One call is one command, and an empty text means that nobody has anything left to do in
      // this turn.
      while (!MoveFleetAtSea(doc, m_stage).empty()) {
      }
      if (fleet.m_nVoyageMode != aModes.back()) aModes.push_back(fleet.m_nVoyageMode);  // readable when it has gone
    }
    return aModes;
  }
  int CountShipsAt(const CBase& base) { return doc.GetShipArray().GetShipsAtBase(base).GetSize(); }

  CBase& america = doc.AddOffMapBase();
  CBase& tarawa = doc.AddBase();
  CBase& saipan = doc.AddBase();
  CClass& battleship = AddClass(kBattleship);
  CClass& freighter = AddClass(kTransport);
  CStage m_stage;
};
