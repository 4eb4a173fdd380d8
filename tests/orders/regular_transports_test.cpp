// Goods over the railway: every turn, and all at once to Tokyo.
#include "orders/logistics/regular_transports.h"

#include "doc/work/transport_work.h"
#include "doc/world_of_bases.h"
#include "orders/logistics/stock_concentration.h"

// A line of bases in which each neighbouring pair is joined, linked by railway and given one
// regular transport leg. The leg for bases i-1 and i has index i-1, so the legs stand in the order
// in which goods travel.
class TransportTest : public WorldOfBases {
 protected:
  void MakeChain(int nBases) {
    for (int i = 0; i < nBases; ++i) m_chain.push_back(&AddBase("base"));
    for (int i = 1; i < nBases; ++i) {
      Join({m_chain[i - 1], m_chain[i]});
      AddRailway(*m_chain[i - 1], *m_chain[i]);
      CTransport& leg = GetRegularTransportArray(m_Doc).AddNew();
      // The load has no limit, so what a leg carries is decided by the stock at its source and by
      // what that base keeps.
      leg.SetLoad(CMaterial(CMaterial::kNoLimit));
      leg.m_pSource = m_chain[i - 1];
      leg.m_pDestination = m_chain[i];
      leg.m_nGroup = 0;
    }
  }
  std::vector<CBase*> m_chain;
};

// Base 0 wants to keep 300 iron. The 100 in its moved stock count towards that, so 200 of the
// ready 1000 stay and 800 leave. Base 1 keeps 50 of them, and 750 reach base 2 in the same run,
// although they arrived at base 1 as moved stock.
TEST_F(TransportTest, PacksLeaveWhatEachBaseIsShortOf) {
  MakeChain(3);
  m_chain[0]->m_StockNotMoved.SetAmount(kIron, 1000);
  m_chain[0]->m_KeepMaterial.SetAmount(kIron, 300);
  m_chain[0]->m_StockMoved.SetAmount(kIron, 100);  // 200 of the ready stock stay
  m_chain[1]->m_KeepMaterial.SetAmount(kIron, 50);
  // A negative amount has to count as nothing, or cement would turn up at the source.
  GetRegularTransportArray(m_Doc)[0]->SetAmount(kCement, -5);
  RunRegularTransports(m_Doc);
  EXPECT_EQ(m_chain[0]->m_StockNotMoved.GetAmount(kCement), 0) << "nothing goes backwards";
  EXPECT_EQ(m_chain[0]->m_StockNotMoved.GetAmount(kIron), 200);
  EXPECT_EQ(m_chain[1]->m_StockMoved.GetAmount(kIron), 50);
  EXPECT_EQ(m_chain[2]->m_StockMoved.GetAmount(kIron), 750);
}

TEST_F(TransportTest, TheRailwayDistanceAndTheEnemyStopThem) {
  MakeChain(6);
  // With this setting the cement gets as far as base 4 and not to base 5, though a leg leads
  // there.
  m_Doc.GetSinarioHeader().m_aSettings[kSetRailwayDistance] = 0;  // four bases a turn
  m_chain[0]->m_StockNotMoved.SetAmount(kCement, 100);
  m_chain[0]->m_StockNotMoved.SetAmount(kIron, 100);
  m_chain[0]->m_KeepMaterial.SetAmount(kIron, CMaterial::kNoLimit);
  RunRegularTransports(m_Doc);
  EXPECT_EQ(m_chain[4]->m_StockMoved.GetAmount(kCement), 100);
  EXPECT_EQ(m_chain[0]->m_StockNotMoved.GetAmount(kIron), 100) << "all of it is kept";

  m_chain[0]->m_StockNotMoved.SetAmount(kCement, 100);
  // Base 2 changes sides, so the second load has to stop at base 1, the last base before it.
  m_chain[2]->m_nSide = kSideAllies;
  RunRegularTransports(m_Doc);
  EXPECT_EQ(m_chain[1]->m_StockMoved.GetAmount(kCement), 100);
}

TEST_F(TransportTest, ARouteIsPlottedAlongTheRailway) {
  MakeChain(4);
  // MakeChain has added legs of its own, which would spoil the count below.
  GetRegularTransportArray(m_Doc).RemoveAll();
  m_chain[0]->m_pAdjacentBase[2] = m_chain[2];  // a road is shorter
  m_chain[2]->m_pAdjacentBase[2] = m_chain[0];
  CMaterial order;
  order.SetAmount(kHeavyOil, 7);
  PlotRegularTransportLegs(m_Doc, *m_chain[0], *m_chain[2], order);
  AddRegularTransport(m_Doc, "first");
  // No railway leads to the island, so this plot finds no route. It must add no legs to the two
  // already stored and leave no plotted ones behind.
  PlotRegularTransportLegs(m_Doc, *m_chain[0], AddBase("island"), order);
  const CTransportArray& legs = GetRegularTransportArray(m_Doc);
  ASSERT_EQ(legs.GetSize(), 2);
  EXPECT_TRUE(legs[0]->m_pSource == m_chain[0] && legs[1]->m_pDestination == m_chain[2]);
  EXPECT_EQ(legs[1]->GetAmount(kHeavyOil), 7);
  EXPECT_EQ(legs[1]->m_nGroup, 0);
  EXPECT_TRUE(m_Doc.Work().m_pTransport->m_aPlottedLegs.IsEmpty());
}

TEST_F(TransportTest, StocksOnTheRailwayGatherInTokyo) {
  MakeChain(2);
  // The calls below are given no destination, so base 0 has to be recognisable as Tokyo in the
  // document.
  m_chain[0]->m_strName = "東京";
  CMaterial& stockpile = m_Doc.GetSinarioHeader().m_Stockpile;
  // There is room for 9 more iron, so 91 of the 100 stay where they are. The aircraft below are
  // cut the same way: 9 of the 30 ready ones fit, and 21 stay.
  stockpile.SetAmount(kIron, 99999990);
  m_chain[1]->m_StockNotMoved.SetAmount(kIron, 100);
  CLand& horses = m_Doc.AddLand();
  horses.m_bWarHorse = true;
  // Horses go to the count in the header instead of the stock of their type, and an entry with
  // nothing left disappears from the base's list.
  m_chain[1]->m_LandList.Of(&horses).m_nReady = 30;
  CAir& air = m_Doc.AddAir();
  air.m_nStock = 999990;
  m_chain[1]->m_AirList.Of(&air) = {{&air, 30, 5}};

  ConcentrateMaterials(m_Doc);
  ConcentrateLandWeapons(m_Doc);
  ConcentrateAircraft(m_Doc);
  EXPECT_EQ(stockpile.GetAmount(kIron), 99999999);
  EXPECT_EQ(m_chain[1]->m_StockNotMoved.GetAmount(kIron), 91);
  EXPECT_EQ(m_Doc.GetSinarioHeader().m_nHorseStock, 30);
  EXPECT_EQ(m_chain[1]->m_LandList.GetListSize(), 0);
  EXPECT_EQ(air.m_nStock, 999999);
  EXPECT_EQ(m_chain[1]->m_AirList[0].m_nReady, 21);
  EXPECT_EQ(m_chain[1]->m_AirList[0].m_nUsed, 5) << "they have flown";
}
