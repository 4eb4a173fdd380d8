// Patrols and scouts: what the Allies know of the enemy.
#include "ai/scouting.h"

#include "ai/airfield_fixture.h"
#include "doc/sightings.h"
#include "orders/air/allied_patrols.h"
#include "phases/phase_work.h"

namespace {

class AlliedScouts : public CAirfieldTest {
 protected:
  // 24 light oil is exactly what a patrol of eight aircraft burns, three apiece. The tests go one
  // aircraft or one unit of oil below that to see that nobody leaves.
  AlliedScouts() { garrison.m_Ready.SetAmount(kLightOil, 24); }
};

TEST_F(AlliedScouts, PortsPatrolWithFlyingBoatsWhileTheyHaveOilForAll) {
  CAir &far = AddScout("B24D重爆", 4000), &boat = AddScout("PBY飛行艇", 1400);
  boat.m_bPby = true;
  // Twenty bombers can spare the eight of a patrol, while seven boats are one short, so the
  // bombers fly.
  base.m_AirList.Of(&far).m_nReady = 20;
  base.m_AirList.Of(&boat).m_nReady = 7;
  CForce& fleet = AddJapaneseFleet(1000);
  FlyAlliedPatrols(doc);
  EXPECT_EQ(base.m_nPatrolRange, 1200) << "of the bombers: the boats are too few";
  EXPECT_EQ(base.m_AirList.Of(&far).m_nUsed, 8);
  EXPECT_EQ(garrison.m_Ready.GetAmount(kLightOil), 0);
  UpdateForceDetection(doc);
  EXPECT_TRUE(fleet.m_bDetected);

  doc.GetBaseArray().ClearTurnFlags();
  base.m_AirList.Of(&boat).m_nReady = 8;
  // Now eight boats are ready, but 23 oil is one short, and no smaller patrol goes up instead.
  // With 24 the boats fly, which shows in the range of 900 instead of 1200.
  garrison.m_Ready.SetAmount(kLightOil, 23);
  FlyAlliedPatrols(doc);
  EXPECT_EQ(base.m_nPatrolRange, 0);
  garrison.m_Ready.SetAmount(kLightOil, 24);
  FlyAlliedPatrols(doc);
  EXPECT_EQ(base.m_nPatrolRange, 900);
}

TEST_F(AlliedScouts, FleetsAtSeaSendEightAndGetThemBack) {
  CClass& type = AddClass(kFleetCarrier);
  type.m_bCarrierAircraft = true;
  type.m_nAirfield = 60;
  type.m_nAircraft = 50;
  CForce& fleet = AddForce(nullptr, kSideAllies);
  CShip& ship = AddShip(type, &fleet);
  CAir& air = AddScout("SBD艦爆", 800, CAir::kCarrierBased);
  ship.EnsureAirList();
  ship.m_pAirList->Of(&air).m_nReady = 7;
  FlyAlliedPatrols(doc);
  EXPECT_EQ(fleet.m_nPatrolRadius, 0);
  ship.m_pAirList->Of(&air).m_nReady = 20;
  FlyAlliedPatrols(doc);
  EXPECT_EQ(fleet.m_nPatrolRadius, 600);
  EXPECT_EQ(ship.m_pAirList->Of(&air).m_nReady, 12);
  EXPECT_EQ(ship.m_pAirList->Of(&air).m_nUsed, 8);
  // The ship pays from her own tanks, at the same three per aircraft as a base.
  EXPECT_EQ(ship.m_nLightOil, 100 - 24);
}

TEST_F(AlliedScouts, OneFlightToAPlaceInATurn) {
  base.m_AirList.Of(&AddScout("F5偵察機", 2000)).m_nReady = 5;
  CBase& wake = AddBase("ｳｪｰｸ", 1400);
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_FALSE(WasScouted(doc, wake, 1));
  EXPECT_EQ(ScoutBase(doc, wake, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ 偵察");
  EXPECT_TRUE(WasScouted(doc, wake, 1));
  EXPECT_EQ(ScoutBase(doc, wake, m_stage), "");
  // The last argument counts turns back, today included: with 1 yesterday's flight no longer
  // counts, with 2 it still does.
  ++doc.GetSinarioHeader().m_nDate;
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_FALSE(WasScouted(doc, wake, 1));
  EXPECT_TRUE(WasScouted(doc, wake, 2));
  EXPECT_EQ(ScoutBase(doc, AddBase("ﾏｰｶｽ", 2800), m_stage), "");
}

// Far bases are forgotten after nine turns; the flights of a phase are counted.
TEST_F(AlliedScouts, LookAfterWhatTheyHaventSeenForLong) {
  base.m_AirList.Of(&AddScout("F5偵察機", 2000)).m_nReady = 5;
  garrison.m_Ready.SetAmount(kLightOil, 1000);
  for (const int nRegion : {kRegionPacific1, kRegionPacific1, kRegionJapan, kRegionChina}) {
    CBase& island = AddBase("島", 700);
    island.m_nRegion = nRegion;
    // The last visit is the same for all four, so the region is what tells them apart. It isn't
    // long enough ago until the date is raised by one below.
    island.m_nLastReconnaissance = 92;
  }
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "");
  ++doc.GetSinarioHeader().m_nDate;
  // One flight a phase: the second call comes back empty though the other Pacific island has been
  // unseen just as long. That one is left for the turn which StartTurn opens.
  doc.GetSinarioHeader().m_nUsPhaseScoutings = 1;
  EXPECT_NE(ScoutEnemy(doc, m_stage), "");
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "");
  StartTurn(doc);  // the next turn has its own
  EXPECT_NE(ScoutEnemy(doc, m_stage), "");
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "") << "Japan isn't, and China never";
}

}  // namespace
