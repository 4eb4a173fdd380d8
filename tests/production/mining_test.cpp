/*
 * Checks what mines yield, how they expand and how their rates are held to the stockpile's room.
 * The fixture links one base to Tokyo, so its yield goes to the stockpile, and leaves another
 * unlinked, which fills its own base. A test sets up bases and header, builds a CMining on them
 * and calls Finish where the yields and civil levels are to be booked.
 */
#include "production/mining.h"

#include <gtest/gtest.h>

#include "doc/world_of_bases.h"

namespace {

class MiningTest : public WorldOfBases {
 protected:
  // A month's first turn: one can expand.
  void SetUp() override {
    WorldOfBases::SetUp();
    Header().m_nDate = CDays(1942, 4, 1).GetSerial();
    Header().m_Stockpile.SetLargeCapacity();
    Header().m_StockpileLimit.FillToCapacity();
    for (CBase* p : {&tokyo, &central, &regional}) {
      p->m_nCivilLevel = 90;
      p->m_nMiningAmount = 1000;
    }
    Join({&tokyo, &central});
    AddRailway(tokyo, central);
  }
  CSinarioHeader& Header() { return m_Doc.GetSinarioHeader(); }

  CBase& tokyo = AddBase("東京");
  CBase& central = AddBase("中央");
  CBase& regional = AddBase("地方");
};

TEST_F(MiningTest, CentralMinesFillTheStockpileOthersTheirOwnBase) {
  central.m_nResourceKind = regional.m_nResourceKind = kIronOre;
  central.m_nMiningRate = 150;
  regional.m_nMiningRate = 0;
  CMining mines(m_Doc, true, true);
  EXPECT_EQ(mines.GetBases(), std::vector{&central});
  // 1000 at a rate of 150 percent and a level of 90 percent is 1350; the 450 further down comes
  // from a rate of 50 in the same way.
  EXPECT_EQ(mines.GetStockAfter().GetIronOreAmount(), 1350);
  mines.Finish();
  EXPECT_EQ(Header().m_Stockpile.GetIronOreAmount(), 1350);
  EXPECT_EQ(central.m_nCivilLevel, 89);
  CMining others(m_Doc, false, true);
  others.SetRate(regional, 50);
  others.Finish();
  EXPECT_EQ(regional.m_StockMoved.GetIronOreAmount(), 450);
  EXPECT_EQ(regional.m_nCivilLevel, 91);
  EXPECT_EQ(Header().m_TurnProduction.Get(kMinedIronOre, 0), 1800);
}

TEST_F(MiningTest, AnExpansionIsPaidOnceAndRestsTheMineUntilTheNextChance) {
  central.m_nResourceKind = kCrudeOil;
  central.m_nMiningAmount = 1010;
  Header().m_Stockpile.SetAmount(kIron, 2000);
  const auto playTurn = [&](bool bExpand) {
    CMining mines(m_Doc, true, true);
    EXPECT_EQ(mines.Expand(central), bExpand);
    const CMaterial promised = mines.GetStockAfter();
    mines.Finish();
    EXPECT_EQ(promised.m_aAmounts, Header().m_Stockpile.m_aAmounts);
    ++Header().m_nDate;
  };
  playTurn(true);
  // 12 percent of 1010 is 121 with the fraction cut, and the step costs 7 of iron per unit.
  EXPECT_EQ(central.m_nMiningAmount, 1131);
  EXPECT_EQ(Header().m_Stockpile.GetIronAmount(), 2000 - 7 * 121);
  // The date moves on by one per turn. Four more attempts are refused, and the mine yields no oil
  // in these five turns.
  for (int i = 0; i < 4; ++i) playTurn(false);
  EXPECT_EQ(Header().m_Stockpile.GetAmount(kCrudeOil), 0);
  playTurn(true);  // again: 70 percent of the step
  // 12 percent of 1131 is 135, and 70 percent of that is 94.5, rounded up to 95.
  EXPECT_EQ(central.m_nMiningAmount, 1131 + (1131 * 12 / 100 * 7 + 9) / 10);
  EXPECT_TRUE(central.m_bMiningExpandedAgain);
}

TEST_F(MiningTest, RefusalsComeInTheirOrder) {
  central.m_nResourceKind = kBauxite;
  CMining mines(m_Doc, true, true);
  // Iron is missing too, and at the end the level is still too low when the maximum is reported:
  // the first reason in the order wins.
  EXPECT_STREQ(mines.CheckExpansion(central), "セメント不足");
  Header().m_Stockpile.SetAmount(kCement, 90);
  EXPECT_STREQ(mines.CheckExpansion(central), "鉄不足");
  Header().m_Stockpile.SetAmount(kIron, 90);
  EXPECT_STREQ(mines.CheckExpansion(central), nullptr);
  central.m_nCivilLevel = 89;
  EXPECT_STREQ(mines.CheckExpansion(central), "民度不足");
  central.m_nMiningAmount = 9999;
  EXPECT_STREQ(mines.CheckExpansion(central), "採掘量最大");
}

TEST_F(MiningTest, RatesFitTheStockpilesRoom) {
  central.m_nResourceKind = tokyo.m_nResourceKind = kCement;
  Header().m_StockpileLimit.SetAmount(kCement, 1400);
  tokyo.m_nMiningRate = central.m_nMiningRate = 100;
  CMining mines(m_Doc, true, false);
  // Two mines at 900 exceed 1400, so the second goes down to 450, which makes 1350.
  mines.FitToCapacity(kCement);
  EXPECT_EQ(tokyo.m_nMiningRate, 100);
  EXPECT_EQ(central.m_nMiningRate, 50);
  central.m_nMiningRate = 75;  // of a scenario that somebody has edited: no step leads down from it
  Header().m_StockpileLimit.SetAmount(kCement, 900);
  mines.FitToCapacity(kAllKinds);
  EXPECT_EQ(central.m_nMiningRate, 75);
}

}  // namespace
