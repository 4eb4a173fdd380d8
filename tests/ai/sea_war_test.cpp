// Who sails against whom, and what he does there.
#include <gtest/gtest.h>

#include "ai/allied_voyages.h"
#include "ai/fleet_interception.h"
#include "ai/special_raid.h"
#include "ai/strikes.h"
#include "ai/submarine_sorties.h"
#include "ai/war.h"
#include "combat/naval/shore_bombardment.h"
#include "data/forces/army.h"
#include "data/world/carry.h"
#include "data/world/off_map_places.h"
#include "doc/load_fixes.h"

namespace {

// Adds an enemy to meet and a stage that counts battles to the map of the voyages. Station fills
// the Allied ports and SightFleet sets the enemy up. The Send functions answer with an empty line
// when nobody sails, and EndTurn carries on whoever did.
class AlliedSeaWar : public AlliedVoyages {
 protected:
  // Overriding two overloads of Fight would hide the others, hence the using. Both overrides
  // merely count and do nothing to the ships, so the tests can expect all of them back in port.
  struct CAccount : CStage {
    using CStage::Fight;
    void Fight(CFleetBattle&) override { ++nBattles; }
    void Fight(CShoreBombardment&) override { ++nBombardments; }
    int nBattles = 0, nBombardments = 0;
  };

  CShipArray Station(CBase& base, CClass& type, int n) {
    CShipArray ships = AddShips(n, type);
    for (CShip* p : ships) p->m_nSide = kSideAllies;
    ships.SetLocation(&base);
    return ships;
  }
  CForce& SightFleet(int n) {
    CForce& enemy = AddForce();
    enemy.m_ptPos = {tarawa.m_ptPos.x - 60, tarawa.m_ptPos.y};
    enemy.m_bDetected = true;
    AddShips(n, heavy).SetLocation(&enemy);
    return enemy;
  }
  // The flags go first, or whoever has already moved would stay where he is. Then the call is
  // repeated until its empty answer says that nobody is left to move.
  void EndTurn() {
    ResetTurnMoveFlags(doc);
    while (!MoveFleetAtSea(doc, account).empty()) {
    }
  }

  CClass& destroyer = AddClass(kDestroyer);
  CClass& heavy = AddClass(kBattleship);  // large enough to be worth it
  CAccount account;
};

TEST_F(AlliedSeaWar, AFleetThatIsSeenIsMetOnce) {
  battleship.m_nSurfaceSpeed = 30;
  heavy.m_nUpper = 4000;
  CForce& enemy = SightFleet(1);
  Station(tarawa, battleship, 8);
  EXPECT_EQ(SendInterceptors(doc, account), "") << "without escorts";
  Station(tarawa, destroyer, 8);
  enemy.m_bDetected = false;
  EXPECT_EQ(SendInterceptors(doc, account), "") << "unseen";
  enemy.m_bDetected = true;

  EXPECT_NE(SendInterceptors(doc, account), "");
  EXPECT_EQ(account.nBattles, 1);
  EXPECT_GE(CountShipsAt(tarawa), 1) << "only as many as it takes";
  EXPECT_EQ(SendInterceptors(doc, account), "") << "a second fleet against the same enemy";

  // Once out of sight the enemy is given up, and within ten turns all 16 are back: eight
  // battleships and eight destroyers.
  enemy.m_bDetected = false;
  for (int i = 0; i < 10; ++i) EndTurn();
  EXPECT_EQ(CountShipsAt(tarawa), 16);
  // One heavy ship and seven more make eight, against the same sixteen that were willing to meet a
  // single one.
  AddShips(7, heavy).SetLocation(&enemy);
  enemy.m_bDetected = true;
  EXPECT_EQ(SendInterceptors(doc, account), "") << "too strong";
}

TEST_F(AlliedSeaWar, AFleetRightOutsideThePortIsMetToo) {
  battleship.m_nSurfaceSpeed = 30;
  heavy.m_nUpper = 4000;
  CForce& enemy = SightFleet(1);
  enemy.m_ptPos = tarawa.m_ptPortOutside;  // which is the centre of the interception, too
  Station(tarawa, battleship, 8);
  Station(tarawa, destroyer, 8);
  // The way to the enemy has no length here, yet it must still end in a battle and a voyage home.
  EXPECT_NE(SendInterceptors(doc, account), "");
  EXPECT_EQ(account.nBattles, 1);
  enemy.m_bDetected = false;
  for (int i = 0; i < 10; ++i) EndTurn();
  EXPECT_EQ(CountShipsAt(tarawa), 16);
}

// So a saved game can hold them.
TEST_F(AlliedSeaWar, HuntersThatNeverLeftPortServeThereAgainAfterLoading) {
  for (const int nVoyageMode : {kVoyageInterceptFree, kVoyageInterceptReturn}) {
    // FormFleet without a move afterwards leaves the fleet in port. The fixes dissolve it and give
    // its ships back to the base, two in each round, hence the four at the end.
    FormFleet(doc, Station(tarawa, battleship, 2), tarawa, nVoyageMode);
    ApplyLoadFixes(doc);
    EXPECT_EQ(doc.GetForceCount(), 0);
  }
  EXPECT_EQ(doc.GetShipArray().GetShipsAt(&tarawa).GetSize(), 4);
}

TEST_F(AlliedSeaWar, AStrikeShellsTheCoastAndComesHome) {
  tarawa.AddFirstClassSectorBase(&saipan);
  Station(tarawa, battleship, 6);
  Station(tarawa, destroyer, 8);
  EXPECT_EQ(SendStrike(doc, account), "") << "nothing would be left to the garrison";
  CArmy& garrison = doc.AddArmy();
  garrison.m_nType = CArmy::kGarrison;
  garrison.m_pBase = &tarawa;
  garrison.m_Ready.SetAmount(kHeavyOil, 10000);
  garrison.m_Used.SetAmount(kHeavyOil, 20000);  // landed today
  garrison.m_Ready.SetAmount(kLightOil, 3000);
  garrison.m_Ready.SetAmount(kAmmunition, 10000);

  EXPECT_NE(SendStrike(doc, account), "");
  EXPECT_EQ(CountShipsAt(tarawa), 0);
  saipan.m_nSeaMines = 600;
  // The mines are tested first in each turn. They are lifted once the strike has turned for home,
  // so that the shelling can follow, and are laid again after it. The limit of 20 ends the loop
  // even if the fleet doesn't come home.
  for (int i = 0; i < 20 && doc.GetForceCount() > 0; ++i) {
    EXPECT_EQ(BombardCoast(doc, account), "") << "mines";
    if (doc.GetForce(0)->m_nVoyageMode == kVoyageStrikeReturn) saipan.m_nSeaMines = 0;
    if (!BombardCoast(doc, account).empty()) {
      EXPECT_EQ(BombardCoast(doc, account), "") << "once a turn";
      saipan.m_nSeaMines = 600;
    }
    EndTurn();
  }
  // One shelling in the whole voyage, not one a turn, and all 6 + 8 ships are back.
  EXPECT_EQ(account.nBombardments, 1);
  EXPECT_EQ(CountShipsAt(tarawa), 14);
}

TEST_F(AlliedSeaWar, TheSpecialRaidFliesInFairWeatherAndTheFleetGoesHome) {
  CBase &tokyo = doc.AddBase(), &coast = doc.AddBase();
  Place(tokyo, "東京", {560, 240}, kSideJapan);
  tokyo.m_nProductionPower = 100;
  // A neutral airfield beyond Tokyo, where the airmen can come down after the raid.
  Place(coast, "ｳﾗｼﾞｵｽﾄｯｸ", {500, 200}, kSideNeutral);
  coast.m_nAirfieldCapacity = 100;
  CForce& fleet = SendSpecialRaid();
  const CShip& ship = *fleet.GetShips()[0];
  doc.GetWeather().m_aStates.fill(kRain);
  for (int i = 0; i < 20; ++i) EndTurn();
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageSpecialForceOut);
  // Waiting mustn't eat up the way: after twenty turns in the rain the oil still covers the rest
  // of the route.
  EXPECT_LE(fleet.GetRemainingKm(), ship.GetRange());
  EXPECT_EQ(FlySpecialRaid(doc, account), "");
  doc.GetWeather().m_aStates.fill(kFine);
  EndTurn();
  EXPECT_NE(FlySpecialRaid(doc, account), "");
  // The aircraft have left for good and don't land aboard again.
  EXPECT_EQ(ship.GetAircraftAboard(), 0);
  // The fleet is dissolved when it reaches port, so from here on the number of forces is asked and
  // not the fleet itself.
  for (int i = 0; i < 20 && doc.GetForceCount() > 0; ++i) EndTurn();
  EXPECT_EQ(CountShipsAt(america), 1);
}

TEST_F(AlliedSeaWar, SubmarinesGoOutInGroups) {
  CClass& type = AddClass(kSubmarine);
  type.m_nNationality = kAmerican;
  CRute& loop = doc.AddUsaRute();
  loop.m_pStart = loop.m_pEnd = &america;
  loop.m_bSubmarine = true;
  for (const CPoint pt : {CPoint{1020, 200}, {700, 200}, {1020, 420}}) loop.AddPoint(pt);
  // Seven boats in groups of three: two groups leave 7 - 6 = 1, too few for a third.
  Station(america, type, 7);
  EXPECT_EQ(SendSubmarines(doc, account), "") << "at peace";
  doc.GetNational(kNationUsa)->m_nState = kAlliedPower;
  EXPECT_EQ(SendSubmarines(doc, account), "") << "without a size";
  doc.GetSinarioHeader().m_nSubmarineGroupSize = 3;
  EXPECT_NE(SendSubmarines(doc, account), "");
  EXPECT_EQ(doc.GetForce(0)->m_strName, "連合軍第1潜水隊");
  EXPECT_EQ(SendSubmarines(doc, account), "") << "the loop is taken in this turn";
  // The mark is cleared by hand because no turn passes here.
  loop.m_bUsed = false;
  EXPECT_NE(SendSubmarines(doc, account), "");
  loop.m_bUsed = false;
  EXPECT_EQ(SendSubmarines(doc, account), "") << "one boat is left";
}

TEST_F(AlliedSeaWar, OnlyBoatsThatFightWithGunsLeaveOnTheSurfaceNearJapan) {
  // Saipan now lies 70 map units from the first point of the loop, so the boats come near it as
  // soon as they leave.
  saipan.m_ptPos = {950, 200};
  CClass& type = AddClass(kSubmarine);
  CRute& loop = doc.AddUsaRute();
  loop.m_pStart = loop.m_pEnd = &america;
  loop.m_bSubmarine = true;
  for (const CPoint pt : {CPoint{1020, 200}, {700, 200}, {1020, 420}}) loop.AddPoint(pt);
  doc.GetNational(kNationUsa)->m_nState = kAlliedPower;
  doc.GetSinarioHeader().m_nSubmarineGroupSize = 3;
  for (const bool bGuns : {false, true}) {
    loop.m_bUsed = false;
    // The class is shared with boats that are already out, so each group is checked in its own
    // round, before the weapons change. Three new boats make exactly one group, and the newest
    // fleet is the last in the list.
    type.m_aWeapons[0] = bGuns ? CClass::CWeaponSlot{kGun12, 2, 5} : CClass::CWeaponSlot{};
    Station(america, type, 3);
    ASSERT_NE(SendSubmarines(doc, account), "");
    EXPECT_EQ(doc.GetForce(doc.GetForceCount() - 1)->m_bSurfaced, bGuns);
  }
}

// A Japanese squadron appears before the base of the offensive and stays there.
TEST(SeaWar, WhoComesTooNearIsMetAndHisHuntersComeHome) {
  CWar war(11, 1, 0);
  war.PlayTurn();  // the first fleets come to port
  CKavrelDoc& doc = war.m_doc;
  const CBase& centre = *doc.GetSinarioHeader().m_pTheatreCentre;
  CForce& enemy = doc.AddForce();
  enemy.m_ptPos = {centre.m_ptInterceptionCentre.x - 50, centre.m_ptInterceptionCentre.y};
  CShipArray ships = doc.GetShipArray().GetJapaneseShips().GetCruisers();
  // A ship without a base is not in port, and one off the map is far from this war. Both are left
  // out, so the two cruisers come from ports on the map.
  ships.RemoveIf([](const CShip& ship) { return !ship.GetBase() || ship.GetBase()->m_bOffMap; });
  ships.GetFirst(2).SetLocation(&enemy);
  int nSorties = 0, nHunters = 0;
  for (int i = 0; i < 12; ++i) {
    war.PlayTurn();
    const auto nNow =
        std::ranges::count_if(war.m_aActs, [](const std::string& s) { return s.find("迎撃出港") != s.npos; });
    EXPECT_LE(nNow, 1);
    nSorties += static_cast<int>(nNow);
    // Counted afresh in each turn, so what remains after the loop is the state of the twelfth
    // alone, while nSorties adds up over all of them.
    nHunters = 0;
    // This relies on the modes of an interception standing together in the enumeration, from Out
    // to Return.
    for (const CForce* p : doc.GetForceArray())
      nHunters += p->m_nVoyageMode >= kVoyageInterceptOut && p->m_nVoyageMode <= kVoyageInterceptReturn;
  }
  EXPECT_GT(nSorties, 0);
  EXPECT_EQ(nHunters, 0);
  EXPECT_TRUE(war.m_aDry.empty());
}

}  // namespace
