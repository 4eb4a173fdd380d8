// Landings: of a fleet that is at sea already, of those that the Allies send, and those of a whole war.
//
//   WAR_SEEDS=20 WAR_TURNS=100 WAR_SCENARIO=8 WAR_ORDERS=12 build/fast/test_ai --gtest_filter=AlliedOffensive.*
#include "ai/landings.h"

#include "ai/campaign.h"
#include "ai/offensive.h"
#include "ai/standstill.h"
#include "ai/war.h"
#include "allies/landing_forces.h"
#include "doc/fleet_services.h"

using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class AlliedLandings : public CAlliedCampaign {
 protected:
  // The fleet that is on its way to ﾀﾗﾜ turns round before the coast.
  CForce& BringFleetOffTheCoast() {
    CForce& fleet = *FindFleet(kVoyageLandingOut);
    m_doc.GetWeather().m_aStates.fill(kRain);
    for (int i = 0; i < 9 && fleet.m_nVoyageMode == kVoyageLandingOut; ++i) PlayTurn();
    EXPECT_TRUE(IsOffCoast(fleet, Base("ﾀﾗﾜ")));
    return fleet;
  }
};

TEST_F(AlliedLandings, AFleetWaitsForWeatherAndTakesThePort) {
  CForce& fleet = BringFleetOffTheCoast();
  const CPoint off = fleet.m_ptPos;
  for (int i = 0; i < 3; ++i) PlayTurn();
  EXPECT_EQ(fleet.m_ptPos, off);
  m_doc.GetWeather().m_aStates.fill(kFine);
  const CRef<CForce> pFleet = &fleet;
  EXPECT_THAT(LandTroops(m_doc, m_stage), EndsWith("ﾀﾗﾜ 占領"));
  EXPECT_EQ(fleet.m_nVoyageMode, kVoyageLandingPort);
  PlayTurn();
  EXPECT_EQ(fleet.m_pLink, &Base("ﾀﾗﾜ"));
  for (int i = 0; i < 20 && pFleet; ++i) PlayTurn();
  EXPECT_FALSE(pFleet) << "it comes home";
  EXPECT_GE(MarinesAt("ﾀﾗﾜ").m_LandList.GetInfantryCount(kBoth), 108);
}

TEST_F(AlliedLandings, AFleetGoesHomeAfterFiveTurnsOfRain) {
  CForce& fleet = BringFleetOffTheCoast();
  const CPoint off = fleet.m_ptPos;
  for (int i = 0; i < 5; ++i) PlayTurn();
  EXPECT_EQ(fleet.m_ptPos, off);
  PlayTurn();
  EXPECT_NE(fleet.m_ptPos, off);
}

TEST_F(AlliedLandings, TheAmericansSendOneFleetThatWouldWin) {
  CStockOfUsa();
}

// What the rules and the scenario's data make of the war in the Pacific.
TEST(AlliedOffensive, TakesIslandsAndHoldsThem) {
  const int nSeeds = ReadNumber("WAR_SEEDS", 1), nTurns = ReadNumber("WAR_TURNS", 50);
  for (int nSeed = 1; nSeed <= nSeeds; ++nSeed) {
    SCOPED_TRACE(nSeed);
    CWar war(ReadNumber("WAR_SCENARIO", 6), nSeed, ReadNumber("WAR_ORDERS", 0));
    COffensive offensive;
    CStandstill standstill;
    offensive.Look(war.m_doc, war.m_aActs);
    for (int i = 1; i < nTurns && war.PlayTurn(); ++i) {
      offensive.Look(war.m_doc, war.m_aActs);
      EXPECT_THAT(standstill.Look(war.m_doc), IsEmpty());
    }
    const COffensive::CGarrisons garrisons = COffensive::CountGarrisons(war.m_doc);
    EXPECT_GE(offensive.m_nLandings * 25, nTurns);
    EXPECT_LE(offensive.m_nLandings * 10, nTurns);
    EXPECT_LE(offensive.m_nLandings - offensive.m_nWon + offensive.CountLostAgain(war.m_doc), 1);
    EXPECT_GE(garrisons.nHeld * 10, garrisons.nAll * 9) << garrisons.strWeak;
    EXPECT_GE(offensive.m_nTurnsWithFuel * 10, offensive.m_nTurnsForward * 8);
    EXPECT_EQ(war.m_nDry, 0);
  }
}

}  // namespace
