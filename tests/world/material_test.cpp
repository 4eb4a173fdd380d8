/*
 * Checks the arithmetic on sets of material amounts, their texts and their stored form, then the
 * classes built around them. Amounts are kept in one array indexed by material, and a cap per set
 * bounds additions. Parcels and transport legs carry amounts between bases, while product records
 * keep a sliding window of turns. Several operations return what did not fit or was not there, so
 * the results are checked as closely as the stocks.
 */
#include "data/world/material.h"

#include "data/world/product_record.h"
#include "data/world/transport.h"
#include "world_fixture.h"

namespace {

CMaterial Amounts(const std::array<int, kMaterialCount>& amounts) {
  CMaterial materials;
  materials.m_aAmounts = amounts;
  return materials;
}

using CMaterialTest = CWorldTest;

}  // namespace

TEST(Material, StocksAreCapped) {
  CMaterial stock;
  stock.SetAmount(kIron, 9999998);
  // There is room for 1 of the 5, and the result is the 4 left over.
  EXPECT_EQ(stock.AddAmount(kIron, 5), 4);
  EXPECT_EQ(stock.GetAmount(kIron), 9999999);
  // Raises the cap of this one set, so the next 4 fit and nothing is returned.
  stock.SetLargeCapacity();
  EXPECT_EQ(stock.AddAmount(kIron, 4), 0);
  EXPECT_EQ(stock.GetAmount(kIron), 10000003);

  CMaterial small = Amounts({9999990, 7});
  CMaterial load = Amounts({20, 3});
  // The first entry has room for 9 of the 20, so 11 stay in the load. The second fits whole: 7 + 3
  // = 10. Nothing is lost at the cap.
  small.MoveFrom(load);
  EXPECT_EQ(small.m_aAmounts, Amounts({9999999, 10}).m_aAmounts);
  EXPECT_EQ(load.m_aAmounts, Amounts({11, 0}).m_aAmounts);
}

TEST(Material, TakingEndsAtNothing) {
  CMaterial stock = Amounts({5, 5, 5});
  // SubtractAmount returns the shortage, 7 - 5 = 2, whereas TakeAmount returns what it got, here
  // 5.
  EXPECT_EQ(stock.SubtractAmount(kIronOre, 7), 2);
  EXPECT_EQ(stock.TakeAmount(kBauxite, 7), 5);
  EXPECT_EQ(stock.TakeAmount(kCrudeOil, 3), 3);
  EXPECT_EQ(stock.m_aAmounts, Amounts({0, 0, 2}).m_aAmounts);
}

TEST(Material, LimitsOfMinusOneLimitNothing) {
  CMaterial limits(CMaterial::kNoLimit);
  // Iron is the fourth entry; the others keep -1 and so let the full stock through.
  limits.SetAmount(kIron, 10);
  const CMaterial stock = Amounts({50, 0, 0, 50});
  EXPECT_EQ(stock.GetLimited(limits).m_aAmounts, Amounts({50, 0, 0, 10}).m_aAmounts);

  CMaterial left = stock;
  CMaterial request = limits;
  // The request is overwritten with what was granted. An entry of -1 asks for everything, so the
  // 50 ore go whole, and 10 of the 50 iron.
  left.TakeRequest(request);
  EXPECT_EQ(request.m_aAmounts, Amounts({50, 0, 0, 10}).m_aAmounts);
  EXPECT_EQ(left.m_aAmounts, Amounts({0, 0, 0, 40}).m_aAmounts);

  // Only a set that itself means "no entry" by -1 skips the entries of -1.
  CMaterial sum = limits;
  // The copy carries the blank value of -1 along, so cement stays -1 and does not become -2, while
  // iron adds up to 20.
  sum.Add(limits);
  EXPECT_EQ(sum.GetAmount(kIron), 20);
  EXPECT_EQ(sum.GetAmount(kCement), -1);
}

TEST(Material, Texts) {
  std::string text;
  const CMaterial stock = Amounts({1200, 0, 0, 34});
  stock.AppendNonZeroLines(text);
  EXPECT_EQ(text, "\r\n鉄鉱石     1200\r\n鉄           34");
  text.clear();
  stock.AppendAlignedLines(text);
  EXPECT_EQ(text, "\n 鉄鉱石:1200\n     鉄:34");
  const std::vector<std::string> lines = stock.GetStockpileLines();
  // One heading and nine materials.
  ASSERT_EQ(lines.size(), 10u);
  EXPECT_EQ(lines[0], "    国家備蓄：");
  // The numbers are padded to the longest one, 1200, hence two blanks before 34; in an empty set
  // the 0 needs none.
  EXPECT_EQ(lines[4], "        鉄     :  34");
  EXPECT_EQ(CMaterial().GetStockpileLines()[1], "        鉄鉱石 :0");
}

TEST(Material, OlderFilesLackAmmunitionAndTheBlankValue) {
  for (int nVersion : {1, 2, 3}) {
    const CMaterial stock = LoadWritten<CMaterial>([nVersion](CArchive& ar) {
      // Version 1 has eight amounts, version 2 adds ammunition and version 3 the blank value.
      // Distinct numbers reveal a shifted read.
      PutInts(ar, {nVersion, 1, 2, 3, 4, 5, 6, 7, 8});
      if (nVersion >= 2) PutInts(ar, {9});
      if (nVersion >= 3) PutInts(ar, {-1});
    });
    EXPECT_EQ(stock.GetHeavyOilAmount(), 8);
    EXPECT_EQ(stock.GetAmmunitionAmount(), nVersion >= 2 ? 9 : 0);
    EXPECT_EQ(stock.m_nBlank, nVersion >= 3 ? -1 : 0);
  }
}

TEST(Material, ADamagedBlankValueDoesNotFillTheStocks) {
  for (const auto& [nStored, nRead] : {std::pair{0, 0}, {-1, -1}, {5000, 0}}) {
    CMaterial stock = LoadWritten<CMaterial>([n = nStored](CArchive& ar) {
      PutInts(ar, {3, 1, 2, 3, 4, 5, 6, 7, 8, 9, n});
    });
    // Reset fills the amounts with the blank value, so a damaged 5000 would turn into stock; it is
    // read as 0 and only -1 survives.
    stock.Reset();
    EXPECT_EQ(stock.GetAmount(kIron), nRead);
  }
}

TEST_F(CMaterialTest, ParcelsReachTheMovedStock) {
  CBase& base = AddBase("呉");
  base.m_StockMoved.SetAmount(kIron, 5);
  CMaterialPack pack;
  pack.SetAmount(kIron, 7);
  pack.m_pDestination = &base;
  pack.Deliver();
  EXPECT_EQ(base.m_StockMoved.GetAmount(kIron), 12);
}

TEST(ProductRecord, KeepsTheLastTurns) {
  CProductRecord record(3);
  for (int n : {5, 6, 7}) {
    // NextTurn opens a new column of zero and drops the oldest beyond the window, so it has to
    // come before SetLatest. With a window of 3, the 5 falls out on the fourth call.
    record.NextTurn();
    record.SetLatest(0, n);
  }
  record.NextTurn();
  EXPECT_EQ(record.m_aSeries[0], (std::vector<int>{6, 7, 0}));

  CProductRecord nothing;
  // A window of zero keeps no columns, so advancing it must do nothing.
  nothing.NextTurn();
  EXPECT_EQ(nothing.GetColumnCount(), 0);

  // Starts with another window to show that loading replaces it with the stored 3.
  CProductRecord loaded(10);
  Load(loaded, Store(record));
  EXPECT_EQ(loaded.m_aSeries, record.m_aSeries);
  EXPECT_EQ(loaded.m_nWindow, 3);
}

TEST(ProductRecord, ADamagedCountIsAnError) {
  EXPECT_THROW(LoadWritten<CProductRecord>([](CArchive& ar) { PutInts(ar, {1, 10, 1000000}); }), CArchiveError);
}

TEST_F(CMaterialTest, RegularTransportsFormGroups) {
  CBase& kure = AddBase("呉");
  CBase& truk = AddBase("ﾄﾗｯｸ");
  CBase& rabaul = AddBase("ﾗﾊﾞｳﾙ");
  CTransportArray legs;
  auto add = [&](int nGroup, CBase& from, CBase& to) {
    CTransport& leg = legs.AddNew();
    leg.m_nGroup = nGroup;
    leg.m_pSource = &from;
    leg.m_pDestination = &to;
    // The amount reveals the group, so the 30 found after loading belongs to group 3.
    leg.SetAmount(kIron, 10 * nGroup);
  };
  add(1, kure, truk);
  add(2, truk, kure);
  add(3, kure, truk);
  add(3, truk, rabaul);
  // Names are padded to 12 columns, where a kanji takes two and a half-width kana one.
  EXPECT_EQ(legs[0]->GetText(), "呉           → ﾄﾗｯｸ        ");

  CTransportArray loaded;
  Reload(legs, loaded);
  ASSERT_EQ(loaded.GetSize(), 4);
  EXPECT_EQ(loaded[3]->m_pDestination, &rabaul);
  EXPECT_EQ(loaded[3]->GetAmount(kIron), 30);

  loaded.RemoveGroup(2);
  EXPECT_EQ(loaded.GetSize(), 3);
  // Removing group 2 closes the gap, so the former group 3 is now 2; the index within a group
  // starts at 0.
  EXPECT_EQ(loaded.FindNthOfGroup(2, 1)->m_pDestination, &rabaul);

  CTransportArray moved;
  moved.MoveAllFrom(loaded);
  EXPECT_TRUE(loaded.IsEmpty());
  EXPECT_EQ(moved.GetLastDestination(), &rabaul);
}
