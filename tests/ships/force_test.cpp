/*
 * Checks forces at sea: their names, pace, morale, routes, missions, meetings with others and
 * storage. A force carries its own position and flags, while its ships are found through their
 * location pointer, so most tests place ships by pointing them at the force. A move runs in a
 * fixed order: the route is set, the move prepared, the steps taken and the move ended. Orders for
 * returning, joining, transfer and interception are tested through the functions that decide on
 * them, with the document supplying bases and routes.
 */
#include "ai/fleet_interception.h"
#include "data/forces/air_force.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "fixtures/stored_form.h"
#include "fleet_fixture.h"
#include "orders/air/flight_targets.h"
#include "phases/maintenance.h"
#include "platform/check_flags.h"
#include "submarines/beyond_the_map.h"

TEST_F(CFleetTest, EnemyFleetsHideTheirNames) {
  CForce& force = AddForce(nullptr, kSideAllies);
  force.SetAlliedName(3);
  doc.GetSinarioHeader().m_aSettings[kSetEnemyFleetNames] = 0;
  EXPECT_EQ(force.GetName(), "敵艦隊");
  force.m_bFleet = false;
  force.SetAlliedName(3);
  EXPECT_EQ(force.GetName(), "敵潜水隊");
  // The setting is read when the name is asked for: switching it shows the full name without
  // naming the force again.
  doc.GetSinarioHeader().m_aSettings[kSetEnemyFleetNames] = 1;
  EXPECT_EQ(force.GetName(), "連合軍第3潜水隊");
}

TEST_F(CFleetTest, TheSlowestShipSetsThePace) {
  CClass& slow = AddClass(kTransport);
  // The speed is set on the class before a ship is made from it; the slow ship itself joins the
  // force only later.
  slow.m_nSurfaceSpeed = 12;
  CForce& force = AddForce();
  AddShip(AddClass(kDestroyer), &force);
  EXPECT_EQ(force.GetMoveRating(force.GetShips()), 15);
  force.m_bMoveCap = true;
  // The cap brings the destroyer down to the 9 that the slow transport reaches without it.
  EXPECT_EQ(force.GetMoveRating(force.GetShips()), 9);
  force.m_bMoveCap = false;
  AddShip(slow, &force);
  EXPECT_EQ(force.GetMoveRating(force.GetShips()), 9);
  force.m_bZigzag = true;
  EXPECT_EQ(force.GetMoveRating(force.GetShips()), 5);
  force.m_bFleet = force.m_bSurfaced = false;
  // The fixture sets no submerged speed, so a submerged force of these ships cannot move.
  EXPECT_EQ(force.GetMoveRating(force.GetShips()), 0);  // they cannot dive
}

TEST_F(CFleetTest, AFleetFollowsItsRouteAndStaysAtTheEnd) {
  CForce& force = AddForce();
  AddShip(AddClass(kDestroyer), &force);
  CRute rute;
  rute.AddPoint({500, 300});
  rute.AddPoint({540, 300});
  force.SetRute(rute);
  force.PrepareRouteMove();
  int nCounted = 0;
  // The way is 40 points long, and 60 steps are more than it needs. The surplus calls must neither
  // carry the fleet past the end nor count again.
  for (int i = 0; i < 60; ++i) nCounted += force.MoveAlongRoute();
  EXPECT_EQ(force.m_ptPos, (CPoint{540, 300}));
  EXPECT_EQ(nCounted, 1);
  force.EndMove();
  EXPECT_TRUE(force.GetShips()[0]->IsMoved());
}

TEST_F(CFleetTest, MoraleRecoversUnlessItIsBroken) {
  CForce& broken = AddForce();
  CForce& tired = AddForce();
  CForce& inPort = AddForce(&doc.AddBase());
  // Morale starts at 5, so only 5 of the 9 can be taken, and the return value tells how much it
  // was.
  EXPECT_EQ(broken.ConsumeMorale(9), 5);
  tired.ConsumeMorale(3);
  inPort.ConsumeMorale(5);
  RestCrews(doc.GetForceArray());
  // At sea a crew at 0 stays there, while the tired one gains a point, 2 to 3. A port restores
  // even a crew at 0 to the full 5.
  EXPECT_EQ(broken.m_nMorale, 0);
  EXPECT_EQ(tired.m_nMorale, 3);
  EXPECT_EQ(inPort.m_nMorale, 5);
}

TEST_F(CFleetTest, ZonesAtTheEdgeOfTheMap) {
  const CForce& force = AddForce();
  const CRect area = CWeather::GetAreaRect(9);
  // The zone at the edge begins between 1010 and 1020 on this side, and the height decides which
  // base lies beyond.
  EXPECT_EQ(force.GetOffMapBaseAt({1020, area.top}), 48);
  EXPECT_EQ(force.GetOffMapBaseAt({1010, area.top}), -1);
  // Without an argument the force's own position counts, here the middle of the map, where no such
  // base is reached.
  EXPECT_EQ(force.GetOffMapBaseAt(), -1);
  EXPECT_EQ(force.GetOffMapBaseAt({3, CWeather::GetAreaRect(50).top}), 63);
  EXPECT_EQ(GetMissionAreaAt(force), -1);
  const int cases[][3] = {{5, 500, 8}, {1020, 400, 10}, {5, 550, 14}};
  for (const auto& [x, y, nZone] : cases) {
    // The position is all that counts, so a force outside the document will do.
    CForce there;
    there.m_ptPos = {x, y};
    EXPECT_EQ(GetMissionAreaAt(there), nZone);
  }
}

TEST_F(CFleetTest, AnAbortedMissionRunsItsLegsBack) {
  while (doc.GetOffMapBaseCount() < 10) doc.AddOffMapBase().m_bOffMap = true;
  // The base has index 9, so ten must exist first.
  CForce& force = AddForce(doc.GetOffMapBase(9));
  force.m_nMissionState = kMissionOutbound;
  force.m_nMissionLegs = 5;
  force.AbortSpecialMission();
  EXPECT_EQ(force.m_nMissionState, kMissionReturn);
  EXPECT_EQ(force.m_nMissionLegs, 19);  // 24 less 5
}

TEST_F(CFleetTest, ReturnsFollowTheAlliedRouteBack) {
  CBase& home = doc.AddBase();
  CBase& target = doc.AddBase();
  CRute& out = doc.AddUsaRute();
  out.m_pStart = &home;
  out.m_pEnd = &target;
  out.m_aPoints = {{10, 10}, {20, 10}, {30, 30}};
  CForce& force = AddForce(nullptr, kSideAllies);
  force.m_pDeparture = &home;
  force.m_pDestination = &target;
  force.m_pRute = &out;
  force.SetRute(out);
  // The copy is made while no route leads back, and it is sent home before one exists.
  const std::unique_ptr<CForce> pStranded = force.Clone();
  pStranded->StartStrikeReturn();
  EXPECT_EQ(pStranded->m_pRute, nullptr);  // there is no way back

  CRute& back = doc.AddUsaRute();
  back = out;
  // The copy still runs from home to target; only turned round does it match a force that looks
  // for the way from target to home.
  back.Reverse();
  // Copied while still outbound, because the strike return below changes the original.
  CForce landing = force;
  force.StartStrikeReturn();
  EXPECT_EQ(force.m_pRute, &back);
  EXPECT_EQ(force.m_nVoyageMode, kVoyageStrikeReturn);
  EXPECT_EQ(force.m_pDestination, &home);

  landing.StartLandingReturn();
  EXPECT_EQ(landing.m_pDestination, &target);  // a base on the map does not call it home
  // The first attempt has already changed the force, so the voyage and its route are set again
  // before the second.
  landing.m_nVoyageMode = kVoyageLandingReady;
  landing.SetRute(out);
  home.m_bOffMap = true;
  landing.StartLandingReturn();
  EXPECT_EQ(landing.m_pDestination, &home);
}

TEST_F(CFleetTest, AFleetWithin50KmJoinsParatroops) {
  CBase& base = doc.AddBase();
  base.m_nSide = kSideAllies;
  base.m_ptPos = {500, 300};
  CForce& fleet = AddForce();
  CForce& enemy = AddForce(nullptr, kSideAllies);
  // The nearest force lies one point away but belongs to the side of the base, so it must not
  // count as the fleet that joins.
  enemy.m_ptPos = {501, 300};
  // A map point is 14 km: 4 x 14 = 56 is beyond the limit of 50, and 3 x 14 = 42 is within it.
  fleet.m_ptPos = {504, 300};  // 56 km
  EXPECT_FALSE(CanBeJoined(doc, base));
  fleet.m_ptPos = {503, 300};  // 42 km
  EXPECT_TRUE(CanBeJoined(doc, base));
  fleet.m_bFleet = false;
  EXPECT_FALSE(CanBeJoined(doc, base)) << "submarines land nobody";
  fleet.m_bFleet = true;
  fleet.m_bLandOperationDone = true;
  EXPECT_FALSE(CanBeJoined(doc, base)) << "the choice that follows would have nobody to offer";
}

TEST_F(CFleetTest, ASubmergedSquadronTakesNoAircraftHoweverFar) {
  CForce& start = AddForce();
  CForce& squadron = AddForce();
  squadron.m_bFleet = squadron.m_bSurfaced = false;
  squadron.m_ptPos = {900, 300};
  CAirForce unit;
  unit.m_pStart = &start;
  // The squadron is also far out of range, 400 points away, but being submerged is checked first.
  // Once it has surfaced, the distance becomes the reason.
  EXPECT_STREQ(CheckTransfer(doc, unit, squadron), "潜水中のため着艦不可");
  squadron.m_bSurfaced = true;
  EXPECT_STREQ(CheckTransfer(doc, unit, squadron), "航続範囲外");
  unit.m_pStart = &squadron;
  EXPECT_STREQ(CheckTransfer(doc, unit, squadron), "移動元と移動先が同一");
}

TEST_F(CFleetTest, InterceptorsChooseTheStrongestTheyCanBeat) {
  CClass& cruiser = AddClass(8);
  const auto addEnemy = [&](int nShips, CPoint at) -> CForce& {
    CForce& force = AddForce(nullptr, kSideAllies);
    force.m_ptPos = at;
    for (CShip* p : AddShips(nShips, cruiser)) p->m_pLocation = &force;
    return force;
  };
  CForce& interceptor = AddForce();
  CShipArray ships = AddShips(4, cruiser);
  ships.SetLocation(&interceptor);
  CForceArray enemies;
  // Four cruisers take on five, which they prefer to the weaker three. Nine are too many, and the
  // other five are 400 points away instead of 10.
  enemies.Add(&addEnemy(3, {510, 300}));
  enemies.Add(&addEnemy(5, {510, 300}));
  enemies.Add(&addEnemy(9, {510, 300}));  // too strong
  enemies.Add(&addEnemy(5, {900, 300}));  // too far
  CForce* pExpected = enemies[1];
  EXPECT_EQ(ChooseNextPrey(interceptor, ships, enemies), pExpected);
}

TEST_F(CFleetTest, ForcesAndTheirLinksSurviveStoring) {
  CBase& port = doc.AddBase();
  // A first route that nobody uses gives the linked one the index 1, so a link that wrongly falls
  // back to the first entry is noticed.
  doc.AddRute();
  CRute& rute = doc.AddRute();
  CShip& ship = AddShip(AddClass(kDestroyer));
  CForce& force = AddForce(&port);
  force.m_strName = "第一艦隊";
  force.m_strHeadquarters = "連合艦隊";
  force.m_pRute = &rute;
  force.m_pPatrolShip = &ship;
  // The force is its own destination, so this link must lead to the newly loaded object and not to
  // the old one.
  force.m_pDestination = &force;
  force.m_ptMissionReturn = {3, 4};
  force.m_bDetectionMessageBefore = true;
  CForceArray& forces = doc.GetForceArray();
  Reload(doc, forces, forces);
  // Loading replaces the contents of the array, so the force is fetched again and the earlier
  // reference is no longer used.
  CForce& loaded = *forces[0];
  EXPECT_EQ(loaded.GetName(), "第一艦隊");
  EXPECT_EQ(loaded.m_pLink, &port);
  EXPECT_EQ(loaded.m_pRute, &rute);
  EXPECT_EQ(loaded.m_pPatrolShip, &ship);
  EXPECT_EQ(loaded.m_pDestination, &loaded);
  // A missing link must stay null and not become the first entry.
  EXPECT_EQ(loaded.m_pDeparture, nullptr);
  EXPECT_EQ(loaded.m_ptMissionReturn, (CPoint{3, 4}));
  EXPECT_TRUE(loaded.m_bDetectionMessageBefore);

  // The force's own version stands behind its map point.
  CBasePoint point = loaded;
  loaded.m_nMorale = 2;
  CForce old;
  Load(old, AsVersion(Store(loaded), 3, Store(point).size()));
  EXPECT_EQ(old.m_strName, "第一艦隊");
  // Version 3 knows no morale, so the default 5 appears and not the 2 just stored.
  EXPECT_EQ(old.m_nMorale, 5);
  EXPECT_TRUE(old.m_bDayBattle);
  EXPECT_EQ(old.m_nMissionState, -1);
  EXPECT_EQ(old.m_strHeadquarters, "");
}
