// Landings: of a fleet that is at sea already, of those that the Allies send, and those of a whole war.
//
//   WAR_SEEDS=20 WAR_TURNS=100 WAR_SCENARIO=8 WAR_ORDERS=12 build/fast/test_ai --gtest_filter=AlliedOffensive.*
#include "ai/landings.h"

#include "ai/campaign.h"
#include "ai/landing_fleets.h"
#include "ai/offensive.h"
#include "ai/standstill.h"
#include "ai/strikes.h"
#include "ai/war.h"
#include "data/forces/fix_land.h"
#include "data/world/carry.h"
#include "data/world/national.h"
#include "data/world/off_map_places.h"
#include "doc/ship_removal.h"
#include "doc/special_types.h"

using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class AlliedLandings : public CAlliedCampaign {
 protected:
  // The fleet that is at sea already turns round before the coast.
  void BringFleetOffTheCoast() {
    m_goal.m_LandList.RemoveAll();
    m_doc.GetWeather().m_aStates.fill(kRain);
    for (int i = 0; i < 9 && m_fleet.m_nVoyageMode == kVoyageLandingOut; ++i) PlayTurn();
    ASSERT_TRUE(IsOffCoast(m_fleet, m_goal));
  }

  CForce& m_fleet = *FindFleet(kVoyageLandingOut);
  CBase& m_goal = *GetLandingGoal(m_fleet);
};

TEST_F(AlliedLandings, AFleetLandsAndTakesThePort) {
  BringFleetOffTheCoast();
  m_doc.GetWeather().m_aStates.fill(kFine);
  const CRef<CForce> pFleet = &m_fleet;
  EXPECT_THAT(LandTroops(m_doc, m_stage), EndsWith(m_goal.m_strName + " 占領"));
  PlayTurn();
  EXPECT_EQ(m_fleet.m_pLink, &m_goal);
  CBase& home = *m_doc.GetOffMapBase(kUsWestPort);
  home.m_bPortTraffic = false;
  for (int i = 0; i < 20 && m_fleet.m_pLink; ++i) PlayTurn();
  EXPECT_TRUE(home.m_bPortTraffic) << "it is expected there";
  for (int i = 0; i < 20 && pFleet; ++i) PlayTurn();
  EXPECT_FALSE(pFleet) << "it comes home";
  EXPECT_GE(m_doc.GetArmyArray().FindMarineAt(&m_goal)->m_LandList.GetInfantryCount(kBoth), 108);
}

TEST_F(AlliedLandings, AFleetGoesHomeFromARainyCoast) {
  BringFleetOffTheCoast();
  const CPoint off = m_fleet.m_ptPos;
  PlayTurn();
  EXPECT_EQ(m_fleet.m_nVoyageMode, kVoyageLandingReturn);
  EXPECT_NE(m_fleet.m_ptPos, off);
}

// One at a time, with escorts, and with troops from the nation's reserve.
TEST_F(AlliedLandings, TheAmericansSendAFleetThatWouldWin) {
  EXPECT_THAT(SendLandingFleet(m_doc, m_stage), IsEmpty());
  DeleteShips(m_doc, m_fleet.GetShips());
  DeleteForce(m_doc, &m_fleet);
  CWeaponReserve& reserve = m_doc.GetNational(kNationUsa)->m_Stock;
  reserve.FillAll();
  m_doc.GetSinarioHeader().m_nDate = TurnOf(1943, 10, 2);  // a place that is alone counts, too
  const int nInfantry = reserve.GetCategoryCount(kInfantryRole);
  ASSERT_THAT(SendLandingFleet(m_doc, m_stage), HasSubstr("米本土西部>"));
  const CForce& fleet = *FindFleet(kVoyageLandingOut);
  const CBase& goal = *fleet.m_pDestination->AsBase();
  EXPECT_TRUE(WouldWin(m_doc, fleet, goal)) << goal.m_strName;
  EXPECT_EQ(m_doc.GetSinarioHeader().m_aLandingDestinations[0], &goal);
  EXPECT_GE(fleet.GetShips().CountSmallWarships(), 4);
  EXPECT_EQ(nInfantry - reserve.GetCategoryCount(kInfantryRole), GetTroopsAboard(m_doc, fleet).GetInfantryCount(kBoth));
  EXPECT_THAT(SendLandingFleet(m_doc, m_stage), IsEmpty());
}

// Else the war would stand still there.
TEST_F(AlliedLandings, TheOnlyPlaceThatCanBeWonIsAttackedEveryOtherMonth) {
  DeleteShips(m_doc, m_fleet.GetShips());
  DeleteForce(m_doc, &m_fleet);
  m_doc.GetNational(kNationUsa)->m_Stock.FillAll();
  for (CBase* p : m_doc.GetBaseArray())
    if (p->IsJapanese() && p != &m_goal)
      p->m_LandList.Of(CWeaponReserve::GetCategoryWeapon(kInfantryRole)).m_nReady = 5000;
  m_doc.GetSinarioHeader().m_aLandingDestinations[0] = &m_goal;
  m_doc.GetSinarioHeader().m_nDate = TurnOf(1944, 5, 1);
  EXPECT_THAT(SendLandingFleet(m_doc, m_stage), IsEmpty());
  m_doc.GetSinarioHeader().m_nDate = TurnOf(1944, 6, 2);
  EXPECT_THAT(SendLandingFleet(m_doc, m_stage), HasSubstr("米本土西部>" + m_goal.m_strName));
}

TEST_F(AlliedLandings, TheRaidOnTokyoWaitsForAnOffensiveThatGoesOutFromAmerica) {
  CSinarioHeader& header = m_doc.GetSinarioHeader();
  header.m_nDate = TurnOf(1942, 4, 1);
  header.m_pTheatreCentre = &Base("ﾆｭｰｶﾚﾄﾞﾆｱ");
  EXPECT_THAT(SendTaskForce(m_doc, m_stage), IsEmpty());
  header.m_pTheatreCentre = m_doc.GetOffMapBase(kUsWestPort);
  EXPECT_THAT(SendTaskForce(m_doc, m_stage), HasSubstr("米本土西部>" + m_doc.GetOffMapBase(kLaunchPoint)->m_strName));
}

// From ｱｯｽﾞ, with what is aboard already, and not where a Japanese fleet is near.
TEST_F(AlliedLandings, TheBritishSendAsManyTransportsAsAreNeeded) {
  constexpr int kTransports = 12;
  CBase& addu = Base("ｱｯｽﾞ");
  for (CShip* p : m_doc.GetShipArray().GetShipsAt(m_doc.GetOffMapBase(kMadagascar))) p->m_pLocation = &addu;
  CFixLand table;
  table.MakeBritishTemplate();
  CLandList units;
  table.SetWeapons(units);
  for (int i = 0; i < kTransports; ++i) {
    CShip& ship = m_doc.AddShip();
    ship.m_pClass = g_pTroopTransportClass;
    ship.InitFromClass();
    ship.m_nSide = kSideAllies;
    ship.m_nNationality = kBritish;
    ship.m_pLocation = &addu;
    ship.LoadLandUnitsFrom(units);
  }
  // The largest destroyers would get there, but not home again: the others sail without them.
  CClass& thirsty = *m_doc.GetShipArray().GetShipsAt(&addu).GetDestroyers().TakeLargest()->m_pClass;
  thirsty.m_nFuelUse = thirsty.m_nHeavyOil * kKmPerStep / 4700;
  EXPECT_THAT(SendLandingFleet(m_doc, m_stage), IsEmpty()) << "not on the first turn of a month";
  m_doc.GetSinarioHeader().m_nDate += 3;
  ASSERT_THAT(SendLandingFleet(m_doc, m_stage), HasSubstr("ｱｯｽﾞ>"));
  CBase& goal = *m_doc.GetSinarioHeader().m_pBritishLandingTarget;
  EXPECT_FALSE(IsJapaneseFleetNear(m_doc, goal));
  const int nLeft = CountStandardLoads(m_doc.GetShipArray().GetReadyShipsAt(&addu));
  EXPECT_LT(nLeft, kTransports);
  for (int i = 0; i < 12 && goal.IsJapanese(); ++i) PlayTurn();
  EXPECT_TRUE(goal.IsAllied()) << goal.m_strName;
}

// What the rules and the scenario's data make of the war in the Pacific, without the air war.
TEST(AlliedOffensive, TakesIslandsAndHoldsThem) {
  const int nSeeds = ReadNumber("WAR_SEEDS", 1), nTurns = ReadNumber("WAR_TURNS", 50);
  CheckFlags[CF_CPU_AIR_OPERATION_STOP] = 1;
  for (int nSeed = 1; nSeed <= nSeeds; ++nSeed) {
    SCOPED_TRACE(nSeed);
    CWar war(ReadNumber("WAR_SCENARIO", 9), nSeed, ReadNumber("WAR_ORDERS", 0));
    COffensive offensive;
    CStandstill standstill;
    offensive.Look(war.m_doc, war.m_aActs);
    for (int i = 1; i < nTurns && war.PlayTurn(); ++i) {
      offensive.Look(war.m_doc, war.m_aActs);
      EXPECT_THAT(standstill.Look(war.m_doc), IsEmpty());
    }
    const COffensive::CGarrisons garrisons = COffensive::CountGarrisons(war.m_doc);
    EXPECT_GE(offensive.m_nLandings, 1 + nTurns / 25);  // one is under way at the start
    EXPECT_LE(offensive.m_nLandings, 2 + nTurns / 10);
    EXPECT_LE(offensive.m_nLandings - offensive.m_nWon + offensive.CountLostAgain(war.m_doc), 1);
    EXPECT_GE(garrisons.nHeld * 10, garrisons.nAll * 9) << garrisons.strWeak;
    EXPECT_GE(offensive.m_nTurnsWithFuel * 3, offensive.m_nTurnsForward * 2);  // a new centre has none yet
    EXPECT_THAT(war.m_aDry, IsEmpty());
  }
  CheckFlags[CF_CPU_AIR_OPERATION_STOP] = 0;
}

}  // namespace
