// Midget submarines attack a harbour: ordered on the map, and seen there.
#include "data/forces/ship_array.h"
#include "data/world/weather.h"
#include "doc/work/turn_work.h"
#include "map/large_map_frame.h"
#include "map_session.h"

namespace {

// Sets a submarine force with one midget submarine just off an enemy harbour and lets the player
// order the attack by clicks and keys. OrderAttack stops at the last dialog, so each test decides
// whether the attack is launched or dropped.
class HarbourSession : public MapSession {
 protected:
  HarbourSession() {
    CSinarioHeader& header = doc.GetSinarioHeader();
    header.m_nPhase = kPhaseOperations;
    header.m_nJapaneseCommands = header.m_nAlliedCommands = 5;
    header.m_bAlliedPanic = true;  // their next command passes
    doc.GetWeather().m_aStates.fill(kFine);
    pHawaii->m_bPortTraffic = true;
    pFleet->m_ptPos = pHawaii->m_ptPos + CPoint{2, 1};
    pFleet->m_nMorale = 5;
    boat.m_nMidgetSubmarines = 1;
    doc.GetSinarioHeader().m_aSettings[kSetSettleOnBottom] = false;
  }
  // Called from the initialisers of boat and target, before the constructor's body runs. The first
  // call makes the one body that both classes share, and InitFromClass comes last because it needs
  // the class filled in and assigned.
  CShip& AddShip(int nType, CBasePoint& at) {
    if (doc.GetBodyCount() == 0) doc.AddBody().m_nSize = 1000;
    CClass& shipClass = doc.AddClass();
    shipClass.m_nType = nType;
    shipClass.m_pBody = doc.GetBody(0);
    shipClass.m_nUpper = 1000;
    CShip& ship = doc.AddShip();
    ship.m_pClass = &shipClass;
    ship.m_pLocation = &at;
    ship.m_nSide = at.m_nSide;
    ship.InitFromClass();
    return ship;
  }
  // By clicks alone, to the plot of the fire.
  void OrderAttack(CPlayer& player, CView& map, CPoint at) {
    player.Click(map, at);
    ASSERT_TRUE(Card());
    // Hawaii lies only two points away, so make sure the click took the fleet and not the base.
    ASSERT_EQ(Card()->GetUnit(), pFleet);
    player.Click(*Card(), {150, kCommandForceHeight + 35});
    ASSERT_EQ(GetLists().size(), 1u);
    player.Click(*GetLists()[0], Row(3));
    ASSERT_EQ(player.GetWindow().GetCaption(), "攻撃先選択");
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    ASSERT_EQ(player.GetWindow().GetCaption(), "射撃目標");
    EXPECT_FALSE(Card());
  }
  // The attack is shown in a child of the main map's view, even when it was ordered on the large
  // map.
  bool IsSeen() { return !Map().GetChildren().empty(); }

  CShip& boat = AddShip(kSubmarine, *pFleet);
  CShip& target = AddShip(kDestroyer, *pHawaii);
};

}  // namespace

TEST_F(HarbourSession, MessagesLieOverTheMap) {
  Play([&](CPlayer& player) {
    OrderAttack(player, Map(), pFleet->m_ptPos);
    player.Key(kKeyEnter);
    ASSERT_TRUE(IsSeen());
    EXPECT_FALSE(Desktop().GetModalDialog()) << "it has no window of its own";
    EXPECT_EQ(boat.m_nMidgetSubmarines, 0);
    player.Click(Map(), pTokyo->m_ptPos);
    EXPECT_FALSE(Card()) << "the map takes no clicks";
    // The first message is already up, so the expected 4 means three rounds of waiting and
    // pressing Space. The limit of 9 ends the loop if the messages never close.
    int nRead = 1;
    for (; IsSeen() && nRead < 9; ++nRead) {
      player.Wait(3000);  // the hits are watched
      player.Key(kKeySpace);
    }
    EXPECT_EQ(nRead, 4) << "the launch, the target, its hits and the end";
    EXPECT_TRUE(pFleet->m_bLandOperationDone);
    player.Click(Map(), pTokyo->m_ptPos);
    EXPECT_TRUE(Card());
  });
}

TEST_F(HarbourSession, TheLargeMapStepsAside) {
  Play([&](CPlayer& player) {
    player.Start([&] { OpenLargeMap(pFleet->m_ptPos); });
    CLargeMapView& map = GetLargeMap()->GetMap();
    doc.GetSinarioHeader().m_aSettings[kSetLargeMapRedisplay] = true;
    // Giving up comes first because it costs nothing; the real attack uses the boat's only midget
    // submarine.
    for (const bool bAttacks : {false, true}) {
      OrderAttack(player, map, map.MapToClient(pFleet->m_ptPos));
      EXPECT_FALSE(map.IsVisible());
      player.Key(bAttacks ? kKeyEnter : kKeyEscape);
      // After Escape the large map returns at once, but during an attack it stays hidden, since
      // the messages lie over the main map.
      EXPECT_EQ(map.IsVisible(), !bAttacks) << "he thinks better of it";
      EXPECT_EQ(IsSeen(), bAttacks);
      EXPECT_EQ(work.m_pTurn->m_bCommandMode, bAttacks);
    }
  });
}
