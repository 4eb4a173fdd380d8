/*
 * Builds small worlds of bases, lets a phase of factory work run over them and compares the stocks
 * with what the recipes give. Central factories hang on a railway chain and share the header's
 * stockpile, while regional ones live on the stocks of their own base; the second argument of
 * CProcessing picks which of the two a pass handles. Rules and expansions are ordered on the pass
 * first, then its forecast can be read, and Finish carries the work out. Bases stay in the world
 * for the whole test, so a factory added earlier would go on working in later passes.
 */
#include "production/processing.h"

#include <gtest/gtest.h>

#include "doc/world_of_bases.h"
#include "platform/random.h"

namespace {

class ProcessingTest : public WorldOfBases {
 protected:
  void SetUp() override {
    WorldOfBases::SetUp();
    Header().m_nDate = CDays(1942, 4, 2).GetSerial();
    Header().m_Stockpile.SetLargeCapacity();
    Header().m_StockpileLimit.FillToCapacity();
    AddBase("東京");
  }
  CSinarioHeader& Header() { return m_Doc.GetSinarioHeader(); }
  CMaterial& Stockpile() { return Header().m_Stockpile; }
  // Its output is its power.
  CBase& AddFactory(int nKind, int nPower, bool bCentral) {
    CBase& base = AddBase("工場" + std::to_string(m_Doc.GetBaseArray().GetSize()));
    base.m_nFactoryKind = nKind;
    base.m_nProductionPower = nPower;
    base.m_nCivilLevel = base.m_nFactoryRate = 100;
    // A central factory is joined to the end of the chain and becomes its new end, so a test must
    // set m_pLast before it adds the first one.
    if (bCentral) {
      CBase& last = *m_pLast;
      Join({&last, &base});
      AddRailway(last, base);
      m_pLast = &base;
    }
    return base;
  }
  CBase* m_pLast = nullptr;
};

// What the base holds before the turn, and the totals that must lie there after it; materials that
// aren't named in after aren't checked.
struct CCase {
  int nKind, nPower, nMode;
  std::pair<int, int> held;
  std::vector<std::pair<int, int>> after;
};

// At power 50 the iron works take 2000 of ore and make 100 of iron; with only 1000 there they make
// 50. Ammunition takes two of iron each, so 15 make 7 and leave 1. The refinery's mode only shifts
// the split: 100 of crude oil give 50 in both cases, as 5 and 45 or as 15 and 35.
TEST_F(ProcessingTest, EachKindOfFactoryTakesAndMakesItsShare) {
  const CCase kCases[] = {
      {kIronWorks, 50, 1, {kIronOre, 3000}, {{kIronOre, 1000}, {kIron, 100}}},
      {kIronWorks, 50, 1, {kIronOre, 1000}, {{kIronOre, 0}, {kIron, 50}}},
      {kRefinery, 7, 1, {kBauxite, 1000}, {{kBauxite, 640}, {kAluminium, 3}}},
      {kOilRefinery, 10, 0, {kCrudeOil, 100}, {{kCrudeOil, 0}, {kLightOil, 5}, {kHeavyOil, 45}}},
      {kOilRefinery, 10, 2, {kCrudeOil, 150}, {{kCrudeOil, 50}, {kLightOil, 15}, {kHeavyOil, 35}}},
      {kSyntheticOilPlant, 100, 1, {kIron, 0}, {{kLightOil, 10}, {kHeavyOil, 40}}},
      {kAmmunitionFactory, 10, 1, {kIron, 15}, {{kIron, 1}, {kAmmunition, 7}}},
  };
  for (const CCase& test : kCases) {
    SCOPED_TRACE(FactoryNames[test.nKind]);
    CBase& base = AddFactory(test.nKind, test.nPower, false);
    Header().m_nRefineryMode = test.nMode;
    // The input is split over both stocks, 15 as 7 and 8, so a factory that used only one of them
    // would miss its figures.
    base.m_StockNotMoved.SetAmount(test.held.first, test.held.second / 2);
    base.m_StockMoved.SetAmount(test.held.first, test.held.second - test.held.second / 2);
    CProcessing works(m_Doc, false, true);
    works.Finish();
    for (const auto& [nMaterial, nAmount] : test.after)
      EXPECT_EQ(base.GetMaterialTotal(nMaterial), nAmount) << MaterialNames[nMaterial];
    // Takes this factory out of work, so that the pass of the next case finds only its own.
    base.m_nFactoryKind = kNoFactory;
  }
}

TEST_F(ProcessingTest, AmmunitionIsMadeOfTheIronOfTheSameTurn) {
  m_pLast = m_Doc.GetBase(0);
  // Stands before the iron works in the chain on purpose: the result must not depend on the order
  // of the bases. 2000 of ore become 100 of iron, and 30 of ammunition take 60 of it, which leaves
  // 40.
  AddFactory(kAmmunitionFactory, 30, true);
  AddFactory(kIronWorks, 50, true);
  Stockpile().SetAmount(kIronOre, 2000);
  CProcessing works(m_Doc, true, true);
  EXPECT_EQ(works.GetStockAfter().GetIronAmount(), 40);
  works.Finish();
  EXPECT_EQ(Stockpile().GetIronAmount(), 40);
  EXPECT_EQ(Stockpile().GetAmmunitionAmount(), 30);
}

TEST_F(ProcessingTest, TellsOnceWhatRunsOut) {
  m_pLast = m_Doc.GetBase(0);
  AddFactory(kIronWorks, 50, true);  // 2000 t of ore a turn
  Stockpile().SetAmount(kIronOre, 25000);
  std::vector<int> aTold;
  // Twelve turns use 24000 of the ore and the thirteenth the last 1000, so the loop runs on past
  // the end of the stock and would catch a second message.
  for (int nTurn = 0; nTurn < 14; ++nTurn) {
    CProcessing works(m_Doc, true, true);
    for (const int nMaterial : works.GetRunningOut()) aTold.insert(aTold.end(), {nMaterial, nTurn});
    works.Finish();
  }
  // Turn 2 takes the ore from 21000 to 19000, which is where it falls below ten turns of use.
  EXPECT_EQ(aTold, (std::vector<int>{kIronOre, 2}));
}

TEST_F(ProcessingTest, RulesLowerRatesOfTheirKindAlone) {
  m_pLast = m_Doc.GetBase(0);
  CBase& iron = AddFactory(kIronWorks, 100, true);
  CBase& oil = AddFactory(kOilRefinery, 100, true);
  CBase& regional = AddFactory(kIronWorks, 100, false);
  Stockpile().SetAmount(kIronOre, 2500);
  regional.m_StockNotMoved.SetAmount(kIronOre, 2500);
  // The full rate needs 4000 of ore and only 2500 are there, so the rate drops to 50, which needs
  // 2000. The rule changes the base at once, without Finish.
  CProcessing(m_Doc, true, true).ApplyRule(CProcessing::kWhereInputIsShort, kIronWorks);
  EXPECT_EQ(iron.m_nFactoryRate, 50);
  EXPECT_EQ(oil.m_nFactoryRate, 100);
  // At half its rate it would leave ore lying there.
  CProcessing(m_Doc, false, true).ApplyRule(CProcessing::kWhereInputIsShort, kAllKinds);
  // Half the rate would use 2000 of the 2500.
  EXPECT_EQ(regional.m_nFactoryRate, 100);
  regional.m_nCivilLevel = 85;
  CProcessing(m_Doc, false, true).ApplyRule(CProcessing::kWhereCivilLevelIsLow, kAllKinds);
  EXPECT_EQ(regional.m_nFactoryRate, 50);
}

TEST_F(ProcessingTest, ExpansionsNeedWhatTheOthersLeave) {
  Header().m_nDate = CDays(1942, 4, 1).GetSerial();
  m_pLast = m_Doc.GetBase(0);
  CBase& first = AddFactory(kIronWorks, 100, true);
  CBase& second = AddFactory(kIronWorks, 100, true);
  CBase& regional = AddFactory(kIronWorks, 100, false);
  const int nIron = first.GetFactoryExpansionIronCost(false), nCement = first.GetFactoryExpansionCementCost(false);
  const int nStep = first.GetFactoryExpansionStep(false);
  // Cement is enough for two expansions but iron is one short, so iron alone decides whether the
  // second may follow the first.
  Stockpile().SetAmount(kIron, 2 * nIron - 1);
  Stockpile().SetAmount(kCement, 2 * nCement);
  CProcessing works(m_Doc, true, true);
  EXPECT_STREQ(works.CheckExpansion(second), nullptr);
  ASSERT_TRUE(works.Expand(first));
  EXPECT_STREQ(works.CheckExpansion(second), "鉄不足");
  EXPECT_FALSE(works.Expand(second));
  // Expand has set the materials of the first aside; cancelling must release them, or the next
  // order would fail.
  works.CancelExpansion(first);
  ASSERT_TRUE(works.Expand(second));
  works.Finish();
  EXPECT_EQ(first.m_nProductionPower, 100);
  EXPECT_EQ(second.m_nProductionPower, 100 + nStep);
  EXPECT_EQ(Stockpile().GetIronAmount(), nIron - 1);
  EXPECT_EQ(Stockpile().GetCementAmount(), nCement);

  const CProcessing regionalWorks(m_Doc, false, true);
  regional.m_StockMoved.SetAmount(kIron, nIron);
  regional.m_StockMoved.SetAmount(kCement, nCement);
  // Iron and cement are both missing from the unloaded stock here, and cement is named first.
  EXPECT_STREQ(regionalWorks.CheckExpansion(regional), "セメント不足") << "it isn't unloaded yet";
  regional.m_StockNotMoved.SetAmount(kCement, nCement);
  EXPECT_STREQ(regionalWorks.CheckExpansion(regional), "鉄不足");
  regional.m_StockNotMoved.SetAmount(kIron, nIron);
  EXPECT_STREQ(regionalWorks.CheckExpansion(regional), nullptr);
  regional.m_nProductionPower = 999;
  EXPECT_STREQ(regionalWorks.CheckExpansion(regional), "工場生産力最大");
  // The power is still at its limit, so this also shows that the civil level is checked before it.
  regional.m_nCivilLevel = 89;
  EXPECT_STREQ(regionalWorks.CheckExpansion(regional), "民度不足");
}

// What was promised happens, and nothing appears or goes but by the recipes.
TEST_F(ProcessingTest, ForecastAndExecutionAgree) {
  SeedRandom(18);
  m_pLast = m_Doc.GetBase(0);
  std::vector<CBase*> aBases;
  // Twelve central and twelve regional factories, so that each of the ten kind numbers turns up in
  // both groups.
  for (int i = 0; i < 24; ++i) aBases.push_back(&AddFactory(i % 10, 100, i < 12));
  for (int nTurn = 0; nTurn < 200; ++nTurn) {
    for (CBase* p : aBases) {
      p->m_nProductionPower = Random(1000);
      p->m_nFactoryRate = 50 * Random(5);
      p->m_nCivilLevel = 80 + Random(21);
      for (int m = 0; m < kMaterialCount; ++m) {
        p->m_StockNotMoved.SetAmount(m, Random(5000));
        p->m_StockMoved.SetAmount(m, Random(5000));
      }
    }
    for (int m = 0; m < kMaterialCount; ++m) Stockpile().SetAmount(m, Random(60000));
    for (const bool bCentral : {true, false}) {
      CProcessing works(m_Doc, bCentral, true);
      for (CBase* p : works.GetBases())
        if (Random(4) == 0) works.Expand(*p);
      // Has to be read after the expansions are ordered, so that their costs are in it, and copied
      // before Finish changes the stocks.
      const CMaterial promised = works.GetStockAfter();
      works.Finish();
      if (bCentral) {
        EXPECT_EQ(promised.m_aAmounts, Stockpile().m_aAmounts) << nTurn;
      }
      for (const int n : Stockpile().m_aAmounts) EXPECT_GE(n, 0);
      for (const CBase* p : aBases)
        for (int m = 0; m < kMaterialCount; ++m) EXPECT_GE(p->m_StockNotMoved.GetAmount(m), 0);
    }
    ++Header().m_nDate;
  }
}

TEST_F(ProcessingTest, TheRefinerysModeMovesTheOctaneValue) {
  Header().m_nOctane = 99;
  Header().m_nRefineryMode = kHighPrecision;
  CProcessing(m_Doc, false, true).Finish();
  EXPECT_EQ(Header().m_nOctane, 100);
  // The octane value has reached 100, so high precision is no longer offered and the mode that was
  // set falls back to standard.
  EXPECT_EQ(CProcessing(m_Doc, true, true).GetRefineryModes(), (std::vector<int>{kStandardPrecision, kLowPrecision}));
  EXPECT_EQ(Header().m_nRefineryMode, kStandardPrecision);
}

}  // namespace
