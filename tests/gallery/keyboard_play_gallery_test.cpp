// The game with the keyboard alone: from the title through a turn of production, and the war at sea. No mouse is
// touched; "gallery_keys_*.png" shows what the player has before him.
#include <algorithm>
#include <cstdlib>

#include "data/world/dock.h"
#include "gallery/campaign_play.h"
#include "gallery/gallery_data.h"
#include "orders/air/carrier_landing_dialog.h"
#include "production/dock_dialogs.h"
#include "production/ship_building_view.h"

namespace {

// Press refers to these by index: 0 is down, 1 right, 2 up and 3 left. Its table of ways has to be
// changed along with this order.
constexpr int kArrows[] = {kKeyDown, kKeyRight, kKeyUp, kKeyLeft};

// Keyboard counterparts of what a player does with the mouse. GoTo brings the cursor to a place on
// the map, Press lights a spot and confirms it, and GiveOrder and SailTo are put together from
// these two. Confirm then plays the order to its end and collects the window captions in m_seen,
// where the tests look up which windows came up.
class KeyboardPlay : public CampaignPlay {
 protected:
  // ---- on the map

  void GoTo(CPlayer& player, CPoint place) {
    // Taken as the stride of a plain arrow key. With less than this left to go, Shift is held for
    // the fine steps.
    constexpr int kStep = 8;
    const auto& map = static_cast<const CMapView&>(*m_frame.GetActiveView());
    // Worked out once, in screen coordinates, so the map must not scroll while the cursor is on
    // its way.
    const CPoint aim = map.ClientToScreen(map.MapToClient(place));
    for (int i = 0; i < 500; ++i) {
      const CPoint by = aim - player.GetCursorPos();
      if (by == CPoint{}) return;
      // The longer of the two distances is shortened first, and a tie goes to the vertical. With
      // 20 across and 5 down left, the first key is Right without Shift; with 4 and 5 left it is
      // Down with Shift.
      const bool bAcross = std::abs(by.x) > std::abs(by.y);
      const int n = bAcross ? by.x : by.y, nKey = bAcross ? (n > 0 ? kKeyRight : kKeyLeft) : n > 0 ? kKeyDown : kKeyUp;
      player.Key(nKey, {.bShift = std::abs(n) < kStep});
    }
    FAIL() << "the cursor doesn't get to " << aim.x << ", " << aim.y << " but stays at " << player.GetCursorPos().x
           << ", " << player.GetCursorPos().y << " in " << player.GetWindow().GetCaption();
  }

  // ---- on pictures

  void Press(CPlayer& player, CPictureBase* pWindow, int nSpot) {
    ASSERT_TRUE(pWindow);
    // Four ways of searching, 20 keys each: straight down, down in a zigzag, up in a zigzag,
    // straight up. Key 21 falls in row 1, column 1, which is index 1 of kArrows, so Right. The
    // limit of 80 keeps i / 20 within the four rows.
    constexpr int kWays[][4] = {{0, 0, 0, 0}, {0, 1, 0, 3}, {2, 1, 2, 3}, {2, 2, 2, 2}};
    for (int i = 0; i < 80 && !pWindow->IsSpotLit(nSpot); ++i) player.Key(kArrows[kWays[i / 20][i % 4]]);
    // Enter acts on whatever is lit, so it must not be sent while another spot has the light.
    ASSERT_TRUE(pWindow->IsSpotLit(nSpot)) << nSpot;
    player.Key(kKeyEnter);
  }

  // ---- orders

  void GiveOrder(CPlayer& player, CBasePoint& unit, int nButton, std::initializer_list<int> rows) {
    // A unit that is linked to another is found at the position of that other, not at its own.
    GoTo(player, unit.m_pLink ? unit.m_pLink->m_ptPos : unit.m_ptPos);
    player.Key(kKeyEnter);
    ASSERT_TRUE(Card());
    // Several units can share one place. Tab turns the card from one to the next until the wanted
    // unit is on it.
    for (int i = 0; i < 20 && Card()->GetUnit() != &unit; ++i) player.Key(kKeyTab);
    ASSERT_EQ(Card()->GetUnit(), &unit);
    Press(player, Card(), nButton);
    // A row can open a further menu, so the last CSubCommandWnd is looked up anew for each row. If
    // plotting has begun already, the remaining rows are left out.
    for (const int nRow : rows) {
      if (m_doc.Work().m_pPlot->m_bPlotting) return;  // nobody can supply the ships
      player.SaveScreen("gallery_keys_orders.png");
      Press(player, FindLast<CSubCommandWnd>(), nRow);
    }
  }
  void SailTo(CPlayer& player, CForce& force, CPoint to) {
    constexpr int kAtSea = 1, kSail = 0, kWithoutSupply = 1, kEndHere = 2;
    // The second row answers the question of supply. GiveOrder skips it where plotting starts
    // without that question.
    GiveOrder(player, force, kAtSea, {kSail, kWithoutSupply});
    GoTo(player, to);
    player.Key(kKeyEnter);
    Press(player, Card(), kEndHere);
  }

  // Everything that comes up is read and confirmed as it stands.
  void Confirm(CPlayer& player, const std::string& strName) {
    // Captions of an earlier order would otherwise satisfy the checks that follow this one, and
    // the numbering of the pictures would not start at 1.
    m_seen.clear();
    for (int i = 0; i < 3000 && !IsOrderOver(); ++i) {
      const std::string strCaption = player.GetWindow().GetCaption();
      // insert reports whether the caption is new, so a window that stays or comes back isn't
      // saved twice. The number is the size after inserting: the first new caption of "fleets"
      // gives gallery_keys_fleets1.png.
      if (m_seen.insert(strCaption).second)
        player.SaveScreen("gallery_keys_" + strName + std::to_string(m_seen.size()) + ".png");
      // Space and Enter take turns, so a window that answers to just one of them is passed as
      // well.
      player.Key(i % 2 ? kKeyEnter : kKeySpace);
      player.Wait(300);
    }
    EXPECT_TRUE(IsOrderOver()) << player.GetWindow().GetCaption();
  }
};

}  // namespace

TEST_F(KeyboardPlay, ABattleBetweenFleets) {
  CForce& own = Gather("第1戦隊", kSideJapan, {700, 330}, {"長門", "陸奥", "雪風", "初風"});
  // Held through a CRef because the battle can remove the whole force. The check at the end reads
  // an empty reference as no steps left.
  const CRef<CForce> pEnemy =
      &Gather("米第1任務部隊", kSideAllies, {716, 336}, {"ﾒﾘｰﾗﾝﾄﾞ", "ｳｪｽﾄﾊﾞｰｼﾞﾆｱ", "ﾌﾗｯｻｰ", "ﾗﾑｿﾝ"});
  own.m_bDayBattle = pEnemy->m_bDayBattle = true;
  const int nBefore = pEnemy->GetShips().GetTotalSteps();
  m_desktop.Play([&](CPlayer& player) {
    // The destination lies 4 across and 2 down short of the enemy at 716, 336, so the fleet ends
    // close by and not on top of him.
    SailTo(player, own, {712, 334});
    Confirm(player, "fleets");
  });
  EXPECT_TRUE(m_seen.contains("海戦"));
  EXPECT_LT(pEnemy ? pEnemy->GetShips().GetTotalSteps() : 0, nBefore);
}

TEST_F(KeyboardPlay, SubmarinesFindAConvoy) {
  CForce& boats = *m_doc.GetForceArray().FindByName("第1潜水部隊");
  CForce& target = *m_doc.GetForceArray().FindByName("米第１船団");
  boats.m_bSurfaced = false;
  boats.m_ptPos = {900, 330};
  // The link is cut before the position is set, because a linked force counts as being where its
  // link is, as in GiveOrder.
  target.m_pLink = nullptr;
  target.m_ptPos = {908, 330};
  m_desktop.Play([&](CPlayer& player) {
    SailTo(player, boats, {906, 330});
    Confirm(player, "submarines");
  });
  EXPECT_TRUE(m_seen.contains("敵艦隊発見"));
  EXPECT_TRUE(m_seen.contains("潜水艦戦"));
}

TEST_F(KeyboardPlay, ABombardmentBehindAMinefield) {
  CBase& midway = Base("ﾐｯﾄﾞｳｪｰ");
  midway.m_nSeaMines = 600;
  CForce& own = Gather("第3戦隊", kSideJapan, midway.m_ptPos + CPoint{-2, -2}, {"金剛", "榛名", "雪風", "掃海艇1号"});
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kLandings = 3, kBombard = 1, kGoThrough = kFirstControl + 1;
    GiveOrder(player, own, kLandings, {kBombard});
    // The first key moves one choice down; from then on Enter confirms whatever comes, until the
    // minefield window is in front.
    for (int i = 0; i < 20 && player.GetWindow().GetCaption() != "機雷原"; ++i) {
      player.Key(i == 0 ? kKeyDown : kKeyEnter);
      player.Wait(300);
    }
    player.SaveScreen("gallery_keys_mines.png");
    // If the window in front isn't a picture, the cast yields null and Press reports it.
    Press(player, dynamic_cast<CPictureBase*>(&player.GetWindow()), kGoThrough);
    Confirm(player, "bombardment");
  });
  EXPECT_TRUE(m_seen.contains("艦砲射撃"));
  EXPECT_TRUE(own.m_bLandOperationDone);
}

namespace {

// Starts at the title screen instead of with a campaign made ready. SetUp replaces the inherited
// one without calling it, and the script itself chooses the scenario.
class KeyboardGame : public KeyboardPlay {
 protected:
  void SetUp() override {
    ProgramFolder = GalleryData.m_strPath;
    // A fixed seed makes the chance events fall the same way in each run, so that the script meets
    // the same windows.
    SeedRandom(13);
    m_frame.ShowScreen(kScreenTitle);
  }

  int CountShipsInDocks() {
    int n = 0;
    // A base without a dock has a null m_Dock and is passed over.
    for (const CBase* p : m_doc.GetBaseArray())
      if (p->m_Dock) n += p->m_Dock->CountOccupied();
    return n;
  }
  // Through the docks of one yard after the other until one takes a new ship.
  void BuildAShip(CPlayer& player, CShipBuildView& yards) {
    constexpr int kDocks = 4, kYards = 12, kBuild = kFirstControl + 3;
    const int nBefore = CountShipsInDocks();
    // Counts docks across the yards: i % 4 is the dock, and i / 4 the yard. At i = 5 the second
    // dock of the second yard is tried.
    for (int i = 0; i < kYards * kDocks; ++i) {
      const int nDock = CShipBuildView::kFirstDock + i % kDocks;
      // Must stand before the check for a disabled dock. Otherwise a yard whose first dock is
      // disabled would not be moved on to, and the count would no longer match the list.
      if (i > 0 && i % kDocks == 0) player.Key(kKeyDown);
      if (!yards.IsSpotEnabled(nDock)) continue;
      for (int n = 0; n < 40 && !yards.IsSpotLit(nDock); ++n) player.Key(kKeyTab);
      player.Key(kKeyEnter);
      auto* const pDock = dynamic_cast<CDockDlg*>(&player.GetWindow());
      ASSERT_TRUE(pDock);
      if (pDock->IsSpotEnabled(kBuild)) {
        Press(player, pDock, kBuild);
        player.SaveScreen("gallery_keys_new_ship.png");
        // Down the list to a class that this dock can take; the others tell why not.
        for (int n = 0; n < 200 && &player.GetWindow() != &m_frame; ++n) player.Key(n % 2 ? kKeyEnter : kKeyDown);
        // The loop above also ends after 200 keys, so the count shows whether a ship was really
        // laid down, and no more than one.
        EXPECT_EQ(CountShipsInDocks(), nBefore + 1);
        return;
      }
      // Back to the list of yards, where the next dock can be reached with Tab.
      player.Key(kKeyEscape);
    }
    FAIL() << "no dock is free";
  }
};

}  // namespace

TEST_F(KeyboardGame, FromTheTitleThroughATurnOfProduction) {
  constexpr int kWarBegins = 4;  // the scenario of December 1941
  bool bBuilt = false;
  m_desktop.Play([&](CPlayer& player) {
    player.Key('F', {.bAlt = true});
    player.SaveScreen("gallery_keys_title.png");
    for (const int nKey : {kKeyDown, kKeyEnter}) player.Key(nKey);
    ASSERT_TRUE(m_frame.IsShowing(kScreenSinarioSelection));
    for (int i = 0; i < kWarBegins; ++i) player.Key(kKeyDown);
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_keys_begins.png");
    for (int i = 0; i < 3000 && Header().m_nDate <= Header().m_nStartTurn; ++i) {
      const bool bScreen = &player.GetWindow() == &m_frame;
      // std::exchange comes last in the condition, so bBuilt is set only when the yards are
      // showing with no dialog in front. The ship is then built in that round and not again.
      if (auto* const pDocks = dynamic_cast<CShipBuildView*>(m_frame.GetActiveView());
          pDocks && bScreen && !std::exchange(bBuilt, true))
        BuildAShip(player, *pDocks);
      if (dynamic_cast<CCarrierLandingDlg*>(&player.GetWindow())) {  // back past the end to a method to spread them
        for (int n = 0; n < 2; ++n) player.Key(kKeyTab, {.bShift = true});
        player.Key(kKeyEnter);
      }
      // Escape moves on from the main screen, Enter confirms a dialog. bScreen was read at the top
      // of the round, before the ship was built.
      player.Key(bScreen ? kKeyEscape : kKeyEnter);
      player.Wait(100);
    }
  });
  EXPECT_TRUE(bBuilt);
  EXPECT_GT(Header().m_nDate, Header().m_nStartTurn);
}
