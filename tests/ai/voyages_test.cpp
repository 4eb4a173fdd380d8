// A fleet of each mission goes out, arrives and comes home.
#include <gmock/gmock.h>

#include "ai/allied_voyages.h"
#include "ai/unloading.h"
#include "allies/arrivals.h"
#include "data/world/carry.h"
#include "data/world/off_map_places.h"
#include "doc/ship_removal.h"

using testing::ElementsAre;
using testing::EndsWith;

namespace {

TEST_F(AlliedVoyages, StrikesAndTaskForcesComeHome) {
  // Follow sails the fleet on and lists the modes it passes through. Send makes fleets of six,
  // which is what the counts in port rest on.
  EXPECT_THAT(Follow(Send(tarawa, saipan, kVoyageStrikeOut, battleship)),
              ElementsAre(kVoyageStrikeOut, kVoyageStrikeReturn));
  EXPECT_EQ(CountShipsAt(tarawa), 6);
  EXPECT_THAT(Follow(Send(america, saipan, kVoyageTaskForceOut, battleship)),
              ElementsAre(kVoyageTaskForceOut, kVoyageReturnToPort));
  EXPECT_EQ(CountShipsAt(america), 6);

  // Nothing worth a shell is left there: they stay out of range of the coast.
  saipan.m_AirList.RemoveAll();
  saipan.m_nAirfieldCapacity = 0;
  EXPECT_THAT(Follow(Send(america, saipan, kVoyageTaskForceOut, battleship)),
              ElementsAre(kVoyageTaskForceOut, kVoyageTaskForceShort, kVoyageReturnToPort));
  // The six of the voyage before are lying there too.
  EXPECT_EQ(CountShipsAt(america), 12);
}

TEST_F(AlliedVoyages, ATaskForceTakesOilFromItsTankersAsSoonAsItTurnsHome) {
  CForce& fleet = Send(america, saipan, kVoyageTaskForceOut, battleship);
  const CShip& tanker = *fleet.GetShips()[0];
  fleet.GetShips()[0]->EnsureCargoList();
  tanker.m_pCargoList->AddQuantity(kHeavyOil, 400);
  // Each ship is set to 100 before each turn, so the want is the same on the way out and on the
  // way home, and the direction alone makes the difference.
  const auto sailOnNearlyDry = [&] {
    ResetTurnMoveFlags(doc);
    for (CShip* p : fleet.GetShips()) p->m_nHeavyOil = 100;
    MoveFleetAtSea(doc, m_stage);
  };
  sailOnNearlyDry();
  EXPECT_EQ(tanker.GetCargoHeavyOil(), 400);
  // With the goal in Allied hands there is nothing to attack. The fleet turns round in the next
  // turn, and the whole 400 is handed over in that same turn.
  saipan.m_nSide = kSideAllies;
  sailOnNearlyDry();
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageReturnToPort);
  EXPECT_EQ(tanker.GetCargoHeavyOil(), 0);
}

TEST_F(AlliedVoyages, LandingFleetsTurnRoundBeforeTheCoast) {
  doc.GetWeather().m_aStates.fill(kRain);  // nobody can tell yet how the landing would end
  // Neither a battle nor a port stands in the list: the fleet goes straight from the way out to
  // the way back, with all its ships.
  EXPECT_THAT(Follow(Send(america, saipan, kVoyageLandingOut, freighter)),
              ElementsAre(kVoyageLandingOut, kVoyageLandingReturn));
  EXPECT_EQ(CountShipsAt(america), 6);
}

TEST_F(AlliedVoyages, ALandingFleetUnloadsInThePortThatItHasWon) {
  CForce& fleet = Send(america, saipan, kVoyageLandingOut, freighter);
  // The battle is skipped by setting what a victory leaves behind: the island's new side and the
  // mode for entering its port.
  saipan.m_nSide = kSideAllies;
  fleet.m_nVoyageMode = kVoyageLandingPort;
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageLandingPort, kVoyageLandingUnload));
  EXPECT_EQ(fleet.m_pLink, &saipan);
  // SendHome has to succeed before GoOn sets the fleet moving. Left alone, it would stay in the
  // port where Follow ended.
  ASSERT_TRUE(SendHome(doc, fleet, saipan, kVoyageLandingReturn));
  GoOn(doc, fleet, m_stage);
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageLandingReturn));
  EXPECT_EQ(CountShipsAt(america), 6);
}

TEST_F(AlliedVoyages, SuppliesWaitInPortUntilTheyAreUnloaded) {
  CForce& fleet = Send(america, tarawa, kVoyageSupplyOut, freighter);
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageSupplyOut, kVoyageSupplyPort));
  EXPECT_EQ(fleet.m_pLink, &tarawa);
  ASSERT_TRUE(SendHome(doc, fleet, tarawa, kVoyageSupplyReturn));
  GoOn(doc, fleet, m_stage);
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageSupplyReturn));
  EXPECT_EQ(CountShipsAt(america), 6);

  CForce& near = Send(america, tarawa, kVoyageSupplyOut, freighter);
  // One unit more than three counted steps from the port, and a single call must still bring it
  // in.
  near.m_ptPos.x = tarawa.m_ptPortOutside.x + 3 * CRuteMove::kCountedStep + 1;
  ResetTurnMoveFlags(doc);
  MoveFleetAtSea(doc, m_stage);
  EXPECT_EQ(near.m_pLink, &tarawa);  // it doesn't stop for the night in sight of the port

  CForce& late = Send(america, tarawa, kVoyageSupplyOut, freighter);
  tarawa.m_nSide = kSideJapan;
  EXPECT_THAT(Follow(late), ElementsAre(kVoyageSupplyOut, kVoyageSupplyReturn));
  // The first fleet and the late one make 12; the near one still lies in ﾀﾗﾜ.
  EXPECT_EQ(CountShipsAt(america), 12);
}

TEST_F(AlliedVoyages, EscortsDontStayWhereTheirConvoyWasSunk) {
  CForce& fleet = Send(america, tarawa, kVoyageSupplyOut, freighter);
  Follow(fleet);
  ResetTurnMoveFlags(doc);
  // The fleet has no freighter any more, so there is nothing to wait for in port, and the next
  // work there sends it home.
  for (CShip* p : fleet.GetShips()) p->m_pClass = &battleship;
  EXPECT_THAT(WorkInPort(doc, m_stage), EndsWith("出港"));
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageSupplyReturn);
}

TEST_F(AlliedVoyages, TransfersStayWhereTheyAreWanted) {
  EXPECT_THAT(Follow(Send(america, tarawa, kVoyageTransfer, battleship)), ElementsAre(kVoyageTransfer));
  EXPECT_EQ(CountShipsAt(tarawa), 6);
  CForce& fleet = Send(america, tarawa, kVoyageTransfer, battleship);
  // The offensive moves to America while the fleet is under way, so ﾀﾗﾜ no longer wants it.
  doc.GetSinarioHeader().m_pTheatreCentre = &america;
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageTransfer, kVoyageTransferReturn));
  EXPECT_EQ(CountShipsAt(america), 6);
}

TEST_F(AlliedVoyages, InterceptorsGoHomeWhenNobodyIsLeft) {
  CForce& fleet = Send(tarawa, saipan, kVoyageInterceptOut, battleship);
  // It was sent as kVoyageInterceptOut, but the list doesn't hold that mode: with no enemy about,
  // it is free before the first entry.
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageInterceptFree, kVoyageInterceptReturn));
  EXPECT_EQ(CountShipsAt(tarawa), 6);
}

TEST_F(AlliedVoyages, SubmarinesWaitATurnBeforeAPort) {
  CClass& type = AddClass(kSubmarine);
  type.m_nNationality = kAmerican;
  type.m_aWeapons[1] = {kBowTube53, 6, 3};
  CRute& loop = doc.AddUsaRute();
  loop.m_pStart = loop.m_pEnd = &america;
  loop.m_bSubmarine = true;
  // The middle point is the water before the port of ｻｲﾊﾟﾝ, where the wait is expected.
  for (const CPoint pt : {CPoint{1020, 200}, saipan.m_ptPortOutside, CPoint{1020, 420}}) loop.AddPoint(pt);
  CShip& boat = AddShip(type, &america);
  boat.m_nSide = kSideAllies;
  CShipArray boats;
  boats.Add(&boat);
  CForce& squadron = FormFleet(doc, {boats, america, america, loop, kVoyageRute});
  GoOn(doc, squadron, m_stage);
  int nWaits = 0;
  // The fleet is deleted when it comes home, and squadron then refers to nothing. So pSquadron is
  // asked first wherever squadron is read after a move.
  const CRef<CForce> pSquadron = &squadron;
  for (int i = 0; i < 60 && pSquadron && !pSquadron->IsAtBase(); ++i) {
    ResetTurnMoveFlags(doc);
    const CPoint before = squadron.m_ptPos;
    // The turn is played to its end, so a place that is the same afterwards means a turn of
    // waiting and not a voyage half done.
    while (!MoveFleetAtSea(doc, m_stage).empty()) {
    }
    if (pSquadron && squadron.m_ptPos == before) ++nWaits;
  }
  EXPECT_EQ(nWaits, 1);
  EXPECT_FALSE(pSquadron);
  EXPECT_EQ(CountShipsAt(america), 1);
}

TEST_F(AlliedVoyages, TheSpecialRaidWaitsAtItsLaunchingPoint) {
  CForce& fleet = SendSpecialRaid();
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageSpecialForceOut));
  // Waiting has no mode of its own, so the place must show that the fleet has arrived.
  EXPECT_EQ(fleet.m_ptPos, doc.GetOffMapBase(kLaunchPoint)->m_ptPos);
  doc.GetNational(kNationSovietUnion)->m_nState = kAlliedPower;  // nobody would take the airmen in
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageSpecialForceOut, kVoyageReturnToPort));
  EXPECT_EQ(CountShipsAt(america), 1);
}

// The base from which it came has fallen meanwhile.
TEST_F(AlliedVoyages, AFleetFindsAnotherHome) {
  CForce& fleet = Send(tarawa, saipan, kVoyageStrikeOut, battleship);
  // The port falls after the fleet has left. It still turns back as a strike, then changes to the
  // general return and ends in America.
  tarawa.m_nSide = kSideJapan;
  EXPECT_THAT(Follow(fleet), ElementsAre(kVoyageStrikeOut, kVoyageStrikeReturn, kVoyageReturnToPort));
  EXPECT_EQ(CountShipsAt(america), 6);

  CForce& straggler = Send(america, saipan, kVoyageLandingOut, freighter);
  straggler.m_nVoyageMode = kVoyageLandingBattle;  // which has no place in the order of movement
  EXPECT_THAT(Follow(straggler), ElementsAre(kVoyageLandingBattle, kVoyageReturnToPort));
  EXPECT_EQ(CountShipsAt(america), 12);
}

// The player sees them only where somebody looks.
TEST_F(AlliedVoyages, ShowThemselvesToPatrolsAlone) {
  struct CWatcher : CStage {
    void ShowStep(const CBasePoint& unit) override { aSeen.push_back(unit.m_ptPos); }
    std::vector<CPoint> aSeen;
  } watcher;
  constexpr int kSight = 50;
  // The range of a patrol is in km and positions are in map units, so the sight is kept in units
  // and converted here.
  saipan.m_nPatrolRange = kSight * kKmPerMapUnit;
  battleship.m_nSurfaceSpeed = 90;
  CForce& fleet = Send(america, saipan, kVoyageTaskForceOut, battleship);
  while (fleet.m_nVoyageMode == kVoyageTaskForceOut) {
    ResetTurnMoveFlags(doc);
    MoveFleetAtSea(doc, watcher);
  }
  // With an empty list the loop below would pass without a check. The one unit more allows for
  // rounding, and the forty places show that the fleet is drawn step by step and not once a turn.
  ASSERT_FALSE(watcher.aSeen.empty());
  for (const CPoint at : watcher.aSeen) EXPECT_LE(PointDistance(at, saipan.m_ptPos), kSight + 1);
  EXPECT_GE(watcher.aSeen.size(), 40u);
}

TEST_F(AlliedVoyages, NobodySailsFartherThanHisOil) {
  CShip& ship = AddShip(battleship, &america);
  CShipArray ships;
  ships.Add(&ship);
  EXPECT_TRUE(FindWay(doc, america, saipan, ships, kThereAndBack));
  ship.m_nHeavyOil = 200;  // 8,120 km; the way is some 7,250
  EXPECT_TRUE(FindWay(doc, america, saipan, ships, kOneWay));
  // There and back is 14,500 km, beyond the 8,120 that 200 oil gives. With the tanker's 400 there
  // are 600, some 24,360 km at the same rate, and the return fits again.
  EXPECT_FALSE(FindWay(doc, america, saipan, ships, kThereAndBack));
  ship.EnsureCargoList();
  ship.m_pCargoList->AddQuantity(kHeavyOil, 400);  // a tanker sails with them
  EXPECT_TRUE(FindWay(doc, america, saipan, ships, kThereAndBack));
}

TEST_F(AlliedVoyages, NobodyRunsDryOnHisWayHome) {
  // Everybody has some, who has more than he needs helps.
  CForce& fleet = Send(america, saipan, kVoyageTaskForceOut, battleship);
  saipan.m_nSide = kSideAllies;
  // At about 40 km a unit this is some 800 km, far less than the way home, so she depends on what
  // the other five can spare.
  fleet.GetShips()[0]->m_nHeavyOil = 20;
  Follow(fleet);
  EXPECT_EQ(CountShipsAt(america), 6);

  // Nobody has: they fill up in the nearest port.
  saipan.m_nSide = kSideJapan;
  CForce& dry = Send(america, saipan, kVoyageTaskForceOut, battleship);
  // The fleet must be so far out that ﾀﾗﾜ is nearer than America when the oil gets short.
  while (dry.m_ptPos.x > 750) {
    ResetTurnMoveFlags(doc);
    MoveFleetAtSea(doc, m_stage);
  }
  // The goal changes sides again to turn the fleet round. As all six will be equally short,
  // sharing can't help them.
  saipan.m_nSide = kSideAllies;
  for (CShip* p : dry.GetShips()) p->m_nHeavyOil = 60;  // 2,400 km
  Follow(dry);
  EXPECT_EQ(CountShipsAt(tarawa), 6);
}

TEST_F(AlliedVoyages, NobodyHandsOilOverBeforeTheEnemysEyes) {
  CForce& fleet = Send(america, saipan, kVoyageTaskForceOut, battleship);
  const auto sail = [&] {
    ResetTurnMoveFlags(doc);
    MoveFleetAtSea(doc, m_stage);
  };
  // The first turn takes the fleet out to sea, so that any help comes from its own ships and not
  // from the port.
  sail();
  CShip& thirsty = *fleet.GetShips()[0];
  thirsty.m_nHeavyOil = 60;
  CForce& enemy = doc.AddForce();
  enemy.m_nSide = kSideJapan;
  // Seven map units away, the enemy is near enough to prevent the handing over: she burns some of
  // her 60 and gets nothing. Once he is gone, the next turn lifts her above 60 again.
  enemy.m_ptPos = fleet.m_ptPos + CPoint{7, 0};
  sail();
  EXPECT_LT(thirsty.m_nHeavyOil, 60);
  DeleteForce(doc, &enemy);
  sail();
  EXPECT_GT(thirsty.m_nHeavyOil, 60);
}

}  // namespace
