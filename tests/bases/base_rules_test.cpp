/*
 * Checks the arithmetic and limits of a single base: what expansion costs and yields, output, the
 * bounds of its levels, cover from entrenchment, links to neighbours and whether aircraft can
 * land. Most tests set the fields of a bare CBase and call its methods. The campaign is used where
 * units, aircraft types or neighbours are needed.
 */
#include <gtest/gtest.h>

#include "data/forces/air_force.h"
#include "data/forces/land.h"
#include "orders/air/flight_targets.h"
#include "world/world_fixture.h"

namespace {

using CBaseRulesTest = CWorldTest;

TEST_F(CBaseRulesTest, ExpandsMines) {
  struct CCase {
    int nResource, nAmount;
    bool bRepeated;
    int nStep, nIron, nCement;
  };
  // Costs follow the step. Iron ore grows by 80 for 5 cement each, 400, and a repeated expansion
  // gives 70 percent of that, 56 for 280. What can't be mined gives no step and costs nothing.
  for (const CCase& c : {CCase{kCrudeOil, 9990, false, 9, 63, 0},  // no more than 9,999 in all
                         CCase{kIronOre, 1000, false, 80, 0, 400}, CCase{kIronOre, 1000, true, 56, 0, 280},
                         CCase{kBauxite, 1000, true, 21, 63, 63}, CCase{kCement, 100, false, 6, 0, 0},
                         CCase{kAluminium, 100, false, 0, 0, 0}, CCase{-1, 100, true, 0, 0, 0}}) {
    SCOPED_TRACE(c.nResource);
    CBase base;
    base.m_nResourceKind = c.nResource;
    base.m_nMiningAmount = c.nAmount;
    // The costs are asked before expanding, because the step depends on the amount that
    // ExpandMining changes.
    EXPECT_EQ(base.GetMiningExpansionIronCost(c.bRepeated), c.nIron);
    EXPECT_EQ(base.GetMiningExpansionCementCost(c.bRepeated), c.nCement);
    EXPECT_EQ(base.ExpandMining(c.bRepeated), c.nStep);
    EXPECT_EQ(base.m_nMiningAmount, c.nAmount + c.nStep);
  }
}

TEST_F(CBaseRulesTest, ExpandsFactories) {
  struct CCase {
    int nFactory, nPower;
    bool bRepeated;
    int nStep, nIron, nCement;
  };
  // An engine factory at 997 gets the 2 that lead to 999, but a shipyard at 995 gets its full 20.
  // An undefined factory grows by 1 for free.
  for (const CCase& c : {CCase{kIronWorks, 10, true, 1, 15, 15}, CCase{kSyntheticOilPlant, 200, false, 8, 800, 400},
                         CCase{kShipyard, 995, false, 20, 500, 1000}, CCase{kEngineFactory, 997, false, 2, 100, 20},
                         CCase{kUndefinedFactory, 500, false, 1, 0, 0}, CCase{kNoFactory, 500, false, 0, 0, 0}}) {
    SCOPED_TRACE(c.nFactory);
    CBase base;
    base.m_nFactoryKind = c.nFactory;
    base.m_nProductionPower = c.nPower;
    EXPECT_EQ(base.GetFactoryExpansionStep(c.bRepeated), c.nStep);
    EXPECT_EQ(base.GetFactoryExpansionIronCost(c.bRepeated), c.nIron);
    EXPECT_EQ(base.GetFactoryExpansionCementCost(c.bRepeated), c.nCement);
  }
}

TEST_F(CBaseRulesTest, ProducesByCivilLevelAndRate) {
  CBase base;
  base.m_nResourceKind = kIronOre;
  base.m_nMiningAmount = 300;
  base.m_nFactoryKind = kIronWorks;
  base.m_nProductionPower = 80;
  base.m_nCivilLevel = 50;
  base.m_nMiningRate = 200;
  // Mining takes both rates, 300 * 50% * 200% = 300. The factory takes the civil level alone, 80 *
  // 50% = 40.
  EXPECT_EQ(base.GetMiningOutput(), 300);
  EXPECT_EQ(base.GetProductionOutput(), 40);
}

TEST_F(CBaseRulesTest, KeepsLevelsWithinTheirLimits) {
  CBase base;
  base.m_nPublicOrder = 60;
  // Public order stops at 50 here, though 60 - 30 would be 30.
  base.LowerPublicOrder(30);
  EXPECT_EQ(base.m_nPublicOrder, 50);
  base.m_nCivilLevel = 95;
  base.RaiseCivilLevel(10);
  EXPECT_EQ(base.m_nCivilLevel, 100);
  // The Lower methods with a result return what was really taken, here 100 of the 130 asked for.
  EXPECT_EQ(base.LowerCivilLevel(130), 100);
  base.DecrementCivilLevel();
  EXPECT_EQ(base.m_nCivilLevel, 0);

  base.m_nAirfieldCapacity = 35;
  // An airfield isn't lowered below 30: from 35 just 5 are taken, and one already at 25 is left as
  // it is.
  EXPECT_EQ(base.LowerAirfieldCapacity(20), 5);
  base.m_nAirfieldCapacity = 25;
  EXPECT_EQ(base.LowerAirfieldCapacity(20), 0);
  EXPECT_EQ(base.m_nAirfieldCapacity, 25);
  base.m_nEntrenchment = 7;
  EXPECT_EQ(base.LowerEntrenchment(9), 7);

  // Every full 200 mines add 10, so 799 still gives 30 and 800 gives 40.
  for (const auto& [nMines, nRate] : {std::pair{199, 0}, {200, 10}, {799, 30}, {800, 40}, {999, 40}}) {
    base.m_nSeaMines = nMines;
    EXPECT_EQ(base.GetMinefieldRate(), nRate);
  }
  base.AddSeaMines(50);
  EXPECT_EQ(base.m_nSeaMines, 999);
}

TEST_F(CBaseRulesTest, EntrenchmentCoversUnits) {
  CLand& infantry = m_Doc.AddLand();
  CLand& trucks = m_Doc.AddLand();
  trucks.m_nKind = CLand::kRear;
  CBase base;
  EXPECT_EQ(base.GetEntrenchmentRate(), 0);
  base.m_nEntrenchment = 200;
  // Without units there is nothing to cover, so the rate stays 0 despite the entrenchment.
  EXPECT_EQ(base.GetEntrenchmentRate(), 0);
  base.m_LandList.Of(&infantry).m_nReady = 100;
  base.m_LandList.Of(&trucks).m_nUsed = 100;
  // The rate is 200 * 10 / 100 = 20 for the infantry alone, and 10 when the 100 trucks share the
  // cover.
  EXPECT_EQ(base.GetEntrenchmentRate(), 20);
  EXPECT_EQ(base.GetEntrenchmentRateWithRear(), 10);
  // The first argument replaces the number of units and the second the entrenchment. Ten units
  // would get 200, which is cut to 50; 100 units behind 50 get 5.
  EXPECT_EQ(base.GetEntrenchmentRate(10), 50);
  EXPECT_EQ(base.GetEntrenchmentRate(100, 50), 5);
  EXPECT_EQ(base.GetEntrenchmentRateWithRear(100), 20);
  EXPECT_EQ(base.GetMaxEntrenchment(), 1000);
}

TEST_F(CBaseRulesTest, KnowsItsNeighbours) {
  CBase& center = AddBase("中");
  CBase& friendly = AddBase("友");
  CBase& island = AddBase("島");
  CBase& enemy = AddBase("敵", {0, 0}, kSideAllies);
  EXPECT_TRUE(center.HasNoNeighbour());
  // Empty slots hold null, yet a search for null doesn't find them.
  EXPECT_EQ(center.IndexOfNeighbour(nullptr), -1);
  center.m_pAdjacentBase = {&friendly, nullptr, &island, &enemy};
  // One link remains to count: the second slot is empty, the road to the island is impassable and
  // the last base is an enemy's.
  center.m_nRoadClass = {0, 0, kImpassableRoad, 1};
  EXPECT_EQ(center.CountOwnLandLinks(), 1);
  EXPECT_TRUE(center.HasEnemyNeighbour());
  EXPECT_EQ(center.IndexOfNeighbour(&enemy), 3);
  enemy.m_nSide = kSideNeutral;
  EXPECT_FALSE(center.HasEnemyNeighbour());
}

TEST_F(CBaseRulesTest, RefusesAircraftThatCannotLand) {
  CAir& seaplane = m_Doc.AddAir();
  seaplane.m_nBasing = CAir::kFloatPlane;
  CAir& bomber = m_Doc.AddAir();
  bomber.m_nBasing = CAir::kLandBased;
  bomber.m_nLaunchLevel = 60;
  CAirForce force;
  force.AddCount(force.FindOrAddSlot(&seaplane, 0), 3);
  force.AddCount(force.FindOrAddSlot(&bomber, 0), 3);
  CBase base;
  base.m_nAirfieldCapacity = 39;
  // The field is too small for the bomber as well, but the missing port is reported first.
  EXPECT_STREQ(CheckAirfield(force, base), "泊地無し 着陸不可");
  base.m_nPortSize = 1;
  EXPECT_STREQ(CheckAirfield(force, base), "飛行場能力不足");
  // A field of 59 is enough for launch level 60, so the level isn't compared directly with the
  // capacity. Null means that the force may land.
  base.m_nAirfieldCapacity = 59;
  EXPECT_STREQ(CheckAirfield(force, base), nullptr);
}

}  // namespace
