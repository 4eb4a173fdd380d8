// The player moves materials over land: he points at their destination on the map.
#include "data/world/train.h"
#include "doc/campaign.h"
#include "doc/work/map_display_work.h"
#include "doc/work/transport_work.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "map/large_map_frame.h"
#include "map_session.h"
#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/regular_transports.h"

namespace {

// Orders materials overland in three ways, at once by rail, each turn leg by leg, and each turn
// along the railway, all through map clicks, cards, guides and the amounts dialog. Order opens the
// card of seoul and puts the turn into command mode; PointAt then names a destination and Load
// fills in the dialog. Legs are plotted in the transport work first and reach the campaign's
// regular transports only when the order is completed. ExpectNothingWaits checks after each
// ending, completed or given up, that command mode, guides and plotted legs are all gone.
class TransportSession : public MapSession {
 protected:
  // kRailMove and kConfirm are the same spot on two different cards: the one that offers orders
  // and the one that confirms a destination.
  static constexpr CPoint kRailMove{150, kCommandBaseHeight + 10}, kByLegs{50, kCommandBaseHeight + 35},
      kAlongRailway{150, kCommandBaseHeight + 35}, kConfirm{150, kCommandBaseHeight + 10};

  TransportSession() {
    doc.GetSinarioHeader().m_nPhase = kPhaseTransport;
    Join(seoul, pusan);
    Join(pusan, mukden);
    seoul.m_StockNotMoved.SetAmount(kIron, 500);
  }
  // Fills slot 1 of the first base and slot 0 of the second, so a chain must be joined in order.
  // Pusan, second and then first, keeps both neighbours; a base given twice as the first would
  // lose one.
  void Join(CBase& a, CBase& b) {
    a.m_pAdjacentBase[1] = &b;
    b.m_pAdjacentBase[0] = &a;
    CTrain& train = doc.GetTrainArray().AddNew();
    train.m_pEndA = &a;
    train.m_pEndB = &b;
  }

  void Order(CPlayer& player, CPoint button) {
    player.Click(Map(), seoul.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click(*Card(), button);
    EXPECT_FALSE(Card());
    EXPECT_TRUE(work.m_pTurn->m_bCommandMode);
  }
  void PointAt(CPlayer& player, const CBase& base) {
    player.Click(Map(), base.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click(*Card(), kConfirm);
  }
  // In the dialog that asks for the amounts.
  void Load(CPlayer& player, const char* pszIron, const CSpotLayout& button) {
    CWnd& dialog = player.GetWindow();
    ASSERT_EQ(dialog.GetCaption(), "物資移動");
    // An empty string leaves the amounts as the dialog proposes them.
    if (*pszIron) {
      player.Click(dialog, RectCenter(MaterialMoveCell(kMoveAmount, kIron)));
      player.Type(pszIron);
      player.Key(kKeyEnter);
    }
    player.Click(dialog, RectCenter(button.place));
  }
  CMapGuideWnd* Guide(EGuide guide) { return pFrame->m_guides.Get(guide); }
  void PressGuide(CPlayer& player, EGuide guide, int nButton) {
    // The buttons are looked up by the mode the guide is in, not by which guide it is.
    player.Click(*Guide(guide), RectCenter(kMapGuideLayouts[Guide(guide)->GetMode()].buttons[nButton].place));
  }
  void ExpectNothingWaits() {
    EXPECT_FALSE(work.m_pTurn->m_bCommandMode);
    for (const EGuide guide : {kRailMoveGuide, kTransportGuide, kRailTransportGuide}) EXPECT_FALSE(Guide(guide));
    EXPECT_TRUE(work.m_pTransport->m_aPlottedLegs.IsEmpty());
    EXPECT_EQ(doc.GetSinarioHeader().m_nPhase, kPhaseTransport);
  }

  CBase& seoul = AddBase("京城", {400, 250}, kSideJapan);
  CBase& pusan = AddBase("釜山", {420, 290}, kSideJapan);
  CBase& mukden = AddBase("奉天", {350, 200}, kSideJapan);
  CBase& island = AddBase("済州島", {380, 330}, kSideJapan);
  const CTransportArray& legs = doc.Campaign().m_aRegularTransports;
};

}  // namespace

TEST_F(TransportSession, AtOnceByRail) {
  Play([&](CPlayer& player) {
    Order(player, kRailMove);
    ASSERT_TRUE(Guide(kRailMoveGuide));
    // No railway was joined to the island, so it is out of reach by rail.
    PointAt(player, island);
    EXPECT_EQ(aTold.back(), "移動可能範囲外");
    PointAt(player, mukden);
    player.Key(kKeyEscape);
    ASSERT_TRUE(Guide(kRailMoveGuide)) << "he may choose another base";
    PointAt(player, pusan);
    Load(player, "120", kMaterialMoveOk);
    // 500 less the 120 sent. They arrive in the stock of moved goods, apart from what can still be
    // sent.
    EXPECT_EQ(seoul.m_StockNotMoved.GetAmount(kIron), 380);
    EXPECT_EQ(pusan.m_StockMoved.GetAmount(kIron), 120);
    ExpectNothingWaits();

    Order(player, kRailMove);
    PressGuide(player, kRailMoveGuide, 0);
    ExpectNothingWaits();
  });
}

TEST_F(TransportSession, EveryTurnLegByLeg) {
  // Positions of the buttons in the guide's layout; the order must match it.
  enum { kGiveUp, kTakeBack, kName };
  Play([&](CPlayer& player) {
    Order(player, kByLegs);
    PressGuide(player, kTransportGuide, kName);
    EXPECT_TRUE(Guide(kTransportGuide)) << "there is no leg yet";
    // Mukden is joined to pusan only, so it can't be reached from seoul in one leg.
    PointAt(player, mukden);
    EXPECT_EQ(aTold.back(), "非隣接根拠地");
    PointAt(player, pusan);
    Load(player, "40", kMaterialMoveNext);
    // The guide names the base the next leg starts from, which is the end of the last one.
    EXPECT_EQ(Guide(kTransportGuide)->m_strText, "移動元:釜山");
    PointAt(player, seoul);
    EXPECT_EQ(aTold.back(), "非隣接根拠地") << "the route has been there";
    PointAt(player, mukden);
    Load(player, "", kMaterialMoveNext);
    // Escape takes back the latest leg only, so the route stands at pusan again and the same leg
    // can be plotted anew.
    player.Key(kKeyEscape);
    ASSERT_TRUE(Guide(kTransportGuide));
    EXPECT_EQ(Guide(kTransportGuide)->m_strText, "移動元:釜山");
    PointAt(player, mukden);
    Load(player, "", kMaterialMoveNext);
    PressGuide(player, kTransportGuide, kName);
    // Enter accepts the name offered, made of the first and last base of the route.
    player.Key(kKeyEnter);
    ExpectNothingWaits();
    ASSERT_EQ(legs.GetSize(), 2);
    EXPECT_EQ(legs[1]->GetText(), "釜山         → 奉天        ");
    EXPECT_EQ(legs[1]->GetAmount(kIron), 40) << "as on the leg before";
    EXPECT_EQ(GetRegularTransportNames(doc)[0], "京城=>奉天");

    Order(player, kByLegs);
    PointAt(player, pusan);
    Load(player, "40", kMaterialMoveNext);
    // Taking back the only leg ends the order; the Escape further down does the same where no leg
    // was plotted.
    PressGuide(player, kTransportGuide, kTakeBack);
    ExpectNothingWaits();
    Order(player, kByLegs);
    player.Key(kKeyEscape);
    ExpectNothingWaits();

    Order(player, kByLegs);
    PointAt(player, pusan);
    Load(player, "40", kMaterialMoveNext);
    player.Start([&] { OpenLargeMap(pusan.m_ptPos); });
    // With the large map opened after the first leg, Escape leaves a guide that starts from seoul
    // again, and a second Escape is needed to end the order.
    player.Key(kKeyEscape);
    ASSERT_TRUE(Guide(kTransportGuide)) << "on the large map it begins anew";
    EXPECT_EQ(Guide(kTransportGuide)->m_strText, "移動元:京城");
    player.Key(kKeyEscape);
    ExpectNothingWaits();
    // Still the two legs of the completed order; those given up since have added none.
    EXPECT_EQ(legs.GetSize(), 2);
  });
}

TEST_F(TransportSession, EveryTurnAlongTheRailway) {
  // This guide has buttons of its own, so these positions differ from those in the test above.
  enum { kGiveUp, kApprove };
  Play([&](CPlayer& player) {
    const auto plot = [&] {
      Order(player, kAlongRailway);
      PointAt(player, mukden);
      Load(player, "70", kMaterialMoveFinish);
      player.Key(kKeyEnter);
      ASSERT_TRUE(Guide(kRailTransportGuide));
      EXPECT_EQ(Guide(kRailTransportGuide)->m_strText, "京城=>奉天");
      // Seoul to mukden becomes two legs by way of pusan. So far they are only plotted, and giving
      // up must leave the campaign's list empty.
      EXPECT_EQ(work.m_pTransport->m_aPlottedLegs.GetSize(), 2) << "the map shows them";
      player.Click(Map(), pusan.m_ptPos);
      EXPECT_FALSE(Card()) << "the maps rest until he has decided";
    };
    plot();
    PressGuide(player, kRailTransportGuide, kGiveUp);
    ExpectNothingWaits();
    EXPECT_TRUE(legs.IsEmpty());
    plot();
    PressGuide(player, kRailTransportGuide, kApprove);
    ExpectNothingWaits();
    ASSERT_EQ(legs.GetSize(), 2);
    EXPECT_EQ(legs[0]->GetAmount(kIron), 70);

    player.Start([&] { pFrame->SendCommand(kCmdRegularTransports); });
    EXPECT_EQ(player.GetWindow().GetCaption(), "定期物動一覧");
    // While the list is open the map shows the transport at index 0; -1 after closing means none.
    EXPECT_EQ(work.m_pMapDisplay->m_nShownTransport, 0);
    player.Key(kKeyEscape);
    EXPECT_EQ(work.m_pMapDisplay->m_nShownTransport, -1);
  });
}
