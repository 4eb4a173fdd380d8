// Patrols and scouts: what the Allies know of the enemy.
#include "ai/scouting.h"

#include "data/forces/army.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "orders/air/allied_patrols.h"
#include "ships/fleet_fixture.h"

namespace {

class AlliedScouts : public CFleetTest {
 protected:
  AlliedScouts() {
    doc.GetWeather().m_aStates.fill(kFine);
    doc.GetSinarioHeader().m_nDate = 100;
    base.m_strName = "ﾐｯﾄﾞｳｪｰ";
    base.m_ptPos = {500, 300};
    base.m_nSide = kSideAllies;
    base.m_nPortSize = kSmallPort;
    base.m_nAirfieldCapacity = 100;
    CLand& mechanics = doc.AddLand();
    mechanics.m_bMaintenance = true;
    garrison.m_nType = CArmy::kGarrison;
    garrison.m_pBase = &base;
    garrison.m_LandList.Of(&mechanics).m_nReady = 100;
    garrison.m_Ready.SetAmount(kLightOil, 24);
  }
  CAir& AddScout(const char* pszName, int nKm, int nBasing = CAir::kLandBased) {
    CAir& air = doc.AddAir();
    air.m_strName = pszName;
    air.m_nRole = CAir::kReconnaissance;
    air.m_nBasing = nBasing;
    air.m_nDefence = 5;
    air.m_nLightOilUse = 30;
    air.m_aSlots[CAir::kReconSlot].m_nRange = nKm;
    return air;
  }
  CForce& AddJapaneseFleet(int nKmAway) {
    CForce& fleet = AddForce();
    fleet.m_ptPos = {base.m_ptPos.x - nKmAway / kKmPerMapUnit, base.m_ptPos.y};
    AddShip(AddClass(kBattleship), &fleet);
    return fleet;
  }

  CBase& base = doc.AddBase();
  CArmy& garrison = doc.AddArmy();
  CStage m_stage;
};

TEST_F(AlliedScouts, PortsPatrolWithFlyingBoatsWhileTheyHaveOilForAll) {
  CAir &far = AddScout("B24D重爆", 4000), &boat = AddScout("PBY飛行艇", 1400);
  boat.m_bPby = true;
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
  garrison.m_Ready.SetAmount(kLightOil, 23);
  FlyAlliedPatrols(doc);
  EXPECT_EQ(base.m_nPatrolRange, 0);
  garrison.m_Ready.SetAmount(kLightOil, 24);
  FlyAlliedPatrols(doc);
  EXPECT_EQ(base.m_nPatrolRange, 900);
}

TEST_F(AlliedScouts, FleetsAtSeaSendEightAndGetThemBack) {
  CClass& type = AddClass(kFleetCarrier);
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
  EXPECT_EQ(ship.m_nLightOil, 100 - 24);
}

TEST_F(AlliedScouts, OneFlightToAPlaceInATurn) {
  base.m_AirList.Of(&AddScout("F5偵察機", 2000)).m_nReady = 5;
  CBase& wake = doc.AddBase();
  wake.m_strName = "ｳｪｰｸ";
  wake.m_ptPos = {400, 300};
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_FALSE(WasScouted(doc, wake, 1));
  EXPECT_EQ(ScoutBase(doc, wake, m_stage), "ﾐｯﾄﾞｳｪｰ>ｳｪｰｸ");
  EXPECT_TRUE(WasScouted(doc, wake, 1));
  EXPECT_EQ(ScoutBase(doc, wake, m_stage), "");
  ++doc.GetSinarioHeader().m_nDate;
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_FALSE(WasScouted(doc, wake, 1));
  EXPECT_TRUE(WasScouted(doc, wake, 2));
  wake.m_ptPos = {300, 300};  // 2,800 km
  EXPECT_EQ(ScoutBase(doc, wake, m_stage), "");
}

// Far bases are forgotten after nine turns; the flights of a phase are counted.
TEST_F(AlliedScouts, LookAfterWhatTheyHaventSeenForLong) {
  base.m_AirList.Of(&AddScout("F5偵察機", 2000)).m_nReady = 5;
  garrison.m_Ready.SetAmount(kLightOil, 1000);
  for (const int nRegion : {kRegionPacific1, kRegionPacific1, kRegionJapan, kRegionChina}) {
    CBase& island = doc.AddBase();
    island.m_ptPos = {450, 300};
    island.m_nRegion = nRegion;
    island.m_nLastReconnaissance = 91;
  }
  doc.GetBaseArray().ClearTurnFlags();
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "");
  ++doc.GetSinarioHeader().m_nDate;
  doc.GetSinarioHeader().m_nUsPhaseScoutings = 1;
  EXPECT_NE(ScoutEnemy(doc, m_stage), "");
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "");
  doc.GetSinarioHeader().m_nUsPhaseScoutings = 10;
  EXPECT_NE(ScoutEnemy(doc, m_stage), "");
  EXPECT_EQ(ScoutEnemy(doc, m_stage), "") << "Japan isn't, and China never";
}

}  // namespace
