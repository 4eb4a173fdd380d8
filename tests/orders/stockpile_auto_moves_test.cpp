/*
 * Runs the standing orders that move materials between bases and the national stockpile, and
 * checks how such orders are added, checked and dropped. Orders are carried out in the sequence of
 * their array, and each one sees the stocks the one before has left. An order may exist without a
 * base: it is then skipped when the orders are run, and it keeps a further one from being added.
 */
#include "orders/logistics/stockpile_auto_moves.h"
#include "data/world/center_auto_move.h"

#include <gtest/gtest.h>

#include "data/world/sinario_header.h"
#include "data/world/train.h"
#include "doc/campaign.h"
#include "world/world_fixture.h"

namespace {

class StockpileAutoMoves : public CWorldTest {
 protected:
  void AddMove(CBase* pBase, bool bExtract, int nMaximum) {
    CCenterAutoMove& move = m_Doc.Campaign().m_aCenterAutoMoves.AddNew();
    move.m_pBase = pBase;
    move.m_bExtract = bExtract;
    move.m_nMaterial = kIron;
    move.m_nMaximum = nMaximum;
  }
};

// Naha is passed over, as no train reaches it. Osaka gives 30, then 70 of its remaining 470,
// because the stockpile had room for just 100. Tokyo's 40 come out of the full stockpile
// afterwards.
TEST_F(StockpileAutoMoves, MovesAlongTheRailwayOnly) {
  CBase& tokyo = AddBase("東京");
  CBase& osaka = AddBase("大阪");
  CBase& naha = AddBase("那覇");
  tokyo.m_pAdjacentBase = {&osaka, &naha};
  osaka.m_pAdjacentBase[0] = &tokyo;
  CTrain& train = m_Doc.AddTrain();
  train.m_pEndA = &osaka;
  train.m_pEndB = &tokyo;
  CMaterial& stockpile = m_Doc.GetSinarioHeader().m_Stockpile;
  stockpile.SetAmount(kIron, CMaterial::kLargeCap - 100);
  for (CBase* p : {&osaka, &naha}) p->m_StockNotMoved.SetAmount(kIron, 500);
  // A stale mark. The run must go by the trains that exist now and not by this flag.
  naha.m_bRailLinked = true;  // as it was before its railway went

  AddMove(&naha, true, CCenterAutoMove::kNoLimit);
  AddMove(&osaka, true, 30);
  AddMove(&osaka, true, CCenterAutoMove::kNoLimit);
  AddMove(&tokyo, false, 40);
  AddMove(nullptr, false, 40);
  RunStockpileAutoMoves(m_Doc);
  EXPECT_EQ(naha.m_StockNotMoved.GetIronAmount(), 500);
  EXPECT_EQ(osaka.m_StockNotMoved.GetIronAmount(), 400);
  EXPECT_EQ(tokyo.m_StockMoved.GetIronAmount(), 40);
  EXPECT_EQ(stockpile.GetIronAmount(), CMaterial::kLargeCap - 40);

  // Saved and loaded again, an order must point to the same base as before, and one without a base
  // must stay so.
  CCenterAutoMoveArray loaded;
  Reload(m_Doc.Campaign().m_aCenterAutoMoves, loaded);
  ASSERT_EQ(loaded.GetSize(), 5);
  EXPECT_EQ(loaded[1]->m_pBase, &osaka);
  EXPECT_EQ(loaded[1]->m_nMaximum, 30);
  EXPECT_EQ(loaded[4]->m_pBase, nullptr);
}

TEST_F(StockpileAutoMoves, OneOrderAtATimeWaitsForItsBase) {
  CCenterAutoMoveArray& orders = m_Doc.Campaign().m_aCenterAutoMoves;
  AddAutoMove(m_Doc);
  // The first order still has no base, so this call adds nothing.
  AddAutoMove(m_Doc);
  ASSERT_EQ(orders.GetSize(), 1);
  EXPECT_STREQ(CheckNewAutoMove(m_Doc), "非根拠地");
  orders[0]->m_pBase = &AddBase("那覇");
  EXPECT_STREQ(CheckAutoMove(*orders[0]), "鉄道が無い為 移動不可");
  // The first order has a base now, and that is enough to allow another, even though it can't be
  // carried out without a railway. The new one has no base and is the one dropped below.
  AddAutoMove(m_Doc);
  EXPECT_EQ(orders.GetSize(), 2);
  DropUnsetAutoMoves(m_Doc);
  EXPECT_EQ(orders.GetSize(), 1);
}

}  // namespace
