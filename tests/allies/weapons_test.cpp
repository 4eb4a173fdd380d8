// Factories, and the stocks of the nations.
#include "allied_fixture.h"
#include "allies/convoys.h"
#include "allies/us_industry.h"
#include "allies/weapon_production.h"
#include "data/forces/army_array.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"

namespace {

// Shortcuts into the stock of a nation. Stock reads the count of a whole role, while Line reaches
// one weapon series inside it.
class AlliedIndustry : public AlliedWorld {
 protected:
  int Stock(int nNation, int nRole) { return Nation(nNation).m_Stock.GetCategoryCount(nRole); }
  // The series is found by the index of its land block. The reference lets a test overwrite the
  // count as well as read it.
  int& Line(int nNation, const char* pszLine) {
    return Nation(nNation).m_Stock.m_aSeries[m_doc.GetLandBlockIndex(m_doc.GetLandBlockArray().FindByName(pszLine))];
  }
};

}  // namespace

TEST_F(AlliedIndustry, BombedFactoriesAreRepairedTwiceAMonth) {
  CBase* pFactory = nullptr;
  // Takes the first air factory in the coast range, so the loop over the inland ones further down
  // leaves it alone.
  for (int i = kFirstCoastFactory; i < kFirstInlandFactory && !pFactory; ++i)
    if (m_doc.GetOffMapBase(i)->m_nFactoryKind == kUsAirFactory) pFactory = m_doc.GetOffMapBase(i);
  ASSERT_TRUE(pFactory);
  SetDate(1942, 5, 2);
  RunUsFactories(m_doc);  // the others have their full power, whatever the tables say
  constexpr int kFull = 300;
  for (int i = kFirstInlandFactory; i < kAfterFactories; ++i)
    if (CBase* p = m_doc.GetOffMapBase(i); p->m_nFactoryKind == kUsAirFactory) p->m_nProductionPower = kFull;
  // Ten short of kFull. On 2 May it still works with 290, which gives the man-hours to compare
  // with.
  pFactory->m_nProductionPower = 290;
  const int nBefore = RunUsFactories(m_doc).nAirManHours;
  // By 6 May the power is back at 300, yet the output is lower, because a factory under repair
  // adds nothing. On 7 May the flag is gone and it counts again.
  SetDate(1942, 5, 6);
  EXPECT_LT(RunUsFactories(m_doc).nAirManHours, nBefore) << "it stands still while it is repaired";
  EXPECT_EQ(pFactory->m_nProductionPower, 300) << "and grows no larger than before";
  EXPECT_TRUE(pFactory->m_bExpanding);
  SetDate(1942, 5, 7);
  EXPECT_GE(RunUsFactories(m_doc).nAirManHours, nBefore);
  EXPECT_FALSE(pFactory->m_bExpanding);

  // Even from nothing it comes back.
  pFactory->m_nProductionPower = 0;
  // Five years of turns leave time for many small repairs. Ending at exactly 300 also shows that
  // growth stops there.
  for (int nDate = TurnOf(1942, 6, 1); nDate < TurnOf(1947, 6, 1); ++nDate) {
    Header().m_nDate = nDate;
    RunUsFactories(m_doc);
  }
  EXPECT_EQ(pFactory->m_nProductionPower, 300);
}

TEST_F(AlliedIndustry, AmericanStocksKeepABalance) {
  CNational& usa = Nation(kNationUsa);
  usa.m_Stock.Reset();
  // One call on an empty stock has to reach all four amounts below, so they show how a single
  // production is shared out.
  ProduceAlliedWeapons(m_doc, 100'000);
  EXPECT_EQ(Stock(kNationUsa, kMaintenanceRole), 150);
  EXPECT_EQ(Stock(kNationUsa, kBulldozerRole), 50);
  EXPECT_EQ(Line(kNationUsa, "米対戦車砲系列"), 120);
  EXPECT_EQ(Stock(kNationUsa, kInfantryRole), 1000);
  // The same call for a neutral USA adds no infantry.
  usa.m_nState = kNeutralNation;
  usa.m_Stock.Reset();
  ProduceAlliedWeapons(m_doc, 100'000);
  EXPECT_EQ(Stock(kNationUsa, kInfantryRole), 0);
}

TEST_F(AlliedIndustry, OthersMakeWhatTheirArmiesMissMost) {
  const struct {
    int nNation;
    int nInfantryInAYear;
  } kCases[] = {{kNationChina, 500}, {kNationBritain, 100}};
  for (const auto& row : kCases) Nation(row.nNation).m_Stock.Reset();
  // The 120 calls make up the year that nInfantryInAYear speaks of.
  for (int i = 0; i < 120; ++i) ProduceAlliedWeapons(m_doc, 1000);
  for (const auto& row : kCases) EXPECT_GT(Stock(row.nNation, kInfantryRole), row.nInfantryInAYear) << row.nNation;
  EXPECT_GT(Line(kNationChina, "中国迫撃砲系列"), 0);

  // What can't be made yet doesn't hold up all the rest.
  for (const char* pszLine : {"中国野砲系列", "中国迫撃砲系列"}) {
    // Both series are emptied and made impossible to build, so they are badly missed but can't be
    // supplied. Infantry must still grow within two calls.
    for (CLand* p : m_doc.GetLandBlockArray().FindByName(pszLine)->m_aWeapons)
      p->m_nDevelopmentState = CLand::kNotDeveloped;
    Line(kNationChina, pszLine) = 0;
  }
  Nation(kNationChina).m_Stock.SetCategoryCount(kInfantryRole, 0);
  ProduceAlliedWeapons(m_doc, 1000);
  ProduceAlliedWeapons(m_doc, 1000);
  EXPECT_GT(Stock(kNationChina, kInfantryRole), 0);
}

TEST_F(AlliedIndustry, TheSovietArmiesAreReinforcedNineTimes) {
  CNational& soviet = Nation(kNationSovietUnion);
  // Sums the land units of the unattached Soviet forces, so that reinforcement shows as a rise in
  // the total.
  const auto count = [&] {
    int n = 0;
    for (const CArmy* p : m_doc.GetArmyArray())
      if (p->IsUnattachedForce() && p->m_nNationality == kSoviet) n += p->m_LandList.GetTotal();
    return n;
  };
  // Counts the turns on which the total rose, not by how much. Each turn is compared with itself,
  // so the second run needs no reset of the armies.
  const auto play = [&] {
    int nTimes = 0;
    for (int nDate = TurnOf(1945, 4, 1); nDate < TurnOf(1945, 9, 1); ++nDate) {
      Header().m_nDate = nDate;
      const int nBefore = count();
      // With nothing to produce from, a rise can't come from the production amount.
      ProduceAlliedWeapons(m_doc, 0);
      nTimes += count() > nBefore;
    }
    return nTimes;
  };
  soviet.m_nState = kNeutralNation;
  EXPECT_EQ(play(), 9);
  // With the treaty the same five months bring no reinforcement at all.
  soviet.m_bTreaty = true;
  EXPECT_EQ(play(), 0);
}

TEST_F(AlliedIndustry, TheArmiesOfTheMainlandAreFilledFromTheStock) {
  CArmy& army = *m_doc.GetArmyArray().FindUsMainlandAt(m_doc.GetOffMapBase(kFirstCoastFactory));
  army.Clear();
  CNational& usa = Nation(kNationUsa);
  usa.m_Stock.Reset();
  usa.m_Stock.SetCategoryCount(kInfantryRole, 100);
  usa.m_nState = kNeutralNation;
  // The amount is 0, so the 100 infantry that arrive must be those set in the stock, which ends
  // empty.
  ProduceAlliedWeapons(m_doc, 0);
  EXPECT_EQ(army.m_LandList.GetInfantryCount(kBoth), 100);
  EXPECT_EQ(Stock(kNationUsa, kInfantryRole), 0);
  EXPECT_GT(army.m_Used.GetAmount(kAmmunition), 0);
  // Nothing is taken twice.
  usa.m_Stock.SetCategoryCount(kInfantryRole, 10'000);
  // This call fills the army from a stock larger than it needs. The next one must then leave men,
  // stock and ammunition as they are.
  ProduceAlliedWeapons(m_doc, 0);
  const int nFull = army.m_LandList.GetInfantryCount(kBoth), nLeft = Stock(kNationUsa, kInfantryRole);
  const int nAmmunition = army.GetMaterialTotal(kAmmunition);
  ProduceAlliedWeapons(m_doc, 0);
  EXPECT_EQ(army.m_LandList.GetInfantryCount(kBoth), nFull);
  EXPECT_EQ(Stock(kNationUsa, kInfantryRole), nLeft);
  EXPECT_EQ(army.GetMaterialTotal(kAmmunition), nAmmunition);
}
