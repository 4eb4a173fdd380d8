// The player moves an army over land: he points at its destination on the map.
#include "data/forces/land_list.h"
#include "doc/work/transport_work.h"
#include "doc/work/turn_work.h"
#include "map/map_input.h"
#include "map_session.h"
#include "orders/land/army_move_layout.h"

namespace {

// Drives an overland army move by clicks and keys alone, from the source base to the dialog that
// sends the men. Order leaves the map waiting for a destination, PointAt answers that wait, and
// ExpectNothingWaits checks that no trace of it is left.
class ArmyMoveSession : public MapSession {
 protected:
  static constexpr CPoint kOverLand{150, kCommandBaseHeight + 35}, kConfirm{150, kCommandBaseHeight + 10};

  // The bases below are members, so they exist before this body links them. Seoul and Pusan name
  // each other as neighbours, while the island gets no link and serves as the place out of reach.
  ArmyMoveSession() {
    doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
    doc.GetSinarioHeader().m_nJapaneseCommands = 5;
    seoul.m_pAdjacentBase[0] = &pusan;
    pusan.m_pAdjacentBase[0] = &seoul;
    pusan.m_nLandArea = kSmallArea;
    seoul.m_LandList.Of(&doc.AddLand()).m_nReady = 70;
  }
  // A failed ASSERT in here leaves only this helper, and the calling script goes on.
  void Order(CPlayer& player) {
    player.Click(Map(), seoul.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click(*Card(), kOverLand);
    ASSERT_FALSE(GetLists().empty());
    player.Click(*GetLists().back(), Row(1));
    ASSERT_TRUE(pFrame->m_guides.Get(kArmyMoveGuide));
    EXPECT_EQ(pFrame->m_guides.Get(kArmyMoveGuide)->m_strText, "移動元:京城");
  }
  // Needs a move that already waits, since only then does this button confirm a destination.
  void PointAt(CPlayer& player, const CBase& base) {
    player.Click(Map(), base.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click(*Card(), kConfirm);
  }
  void ExpectNothingWaits() {
    EXPECT_FALSE(work.m_pTransport->m_pArmyMoveSource);
    EXPECT_FALSE(pFrame->m_guides.Get(kArmyMoveGuide));
  }

  CBase& seoul = AddBase("京城", {400, 250}, kSideJapan);
  CBase& pusan = AddBase("釜山", {420, 290}, kSideJapan);
  CBase& island = AddBase("済州島", {380, 330}, kSideJapan);
};

}  // namespace

TEST_F(ArmyMoveSession, ToANeighbour) {
  Play([&](CPlayer& player) {
    Order(player);
    player.Click(*pFrame->m_guides.Get(kArmyMoveGuide), RectCenter(kMapGuideLayouts[kGuideArmyMove].buttons[0].place));
    ExpectNothingWaits();
    EXPECT_FALSE(work.m_pTurn->m_bCommandMode);

    // Giving the order again shows that cancelling by the guide left nothing that blocks a new
    // one.
    Order(player);
    PointAt(player, island);
    // The refusal keeps the order waiting, so Pusan can be pointed at next without another Order.
    EXPECT_EQ(aTold.back(), "移動可能範囲外");
    ClickMap(doc, {pusan.m_ptPos, true, false});
    EXPECT_TRUE(Card()) << "Ctrl moves no marker now";
    PointAt(player, pusan);
    ASSERT_EQ(player.GetWindow().GetCaption(), "部隊移動");
    player.Key(kKeyEscape);
    ExpectNothingWaits();
    EXPECT_FALSE(work.m_pTurn->m_bCommandMode);

    Order(player);
    PointAt(player, pusan);
    ASSERT_EQ(player.GetWindow().GetCaption(), "部隊移動");
    player.Click(player.GetWindow(), RectCenter(kArmyMoveAll.place));
    player.Key(kKeyEnter);
    ExpectNothingWaits();
  });
  // All 70 ready men put into Seoul have arrived.
  EXPECT_EQ(pusan.m_LandList.GetTotal(), 70);
  EXPECT_LT(doc.GetSinarioHeader().m_nJapaneseCommands, 5) << "it was his command";
}
