// The large map beside the main frame: what it shows, and that it takes the same orders.
#include "doc/work/map_display_work.h"
#include "doc/work/map_window_work.h"
#include "doc/work/plot_work.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/player_order.h"
#include "frame/player_stage.h"
#include "map/large_map_frame.h"
#include "map/map_guide_window.h"
#include "map/points_near.h"
#include "map_session.h"
#include "platform/player.h"
#include "ui/settings.h"
#include "ui/steps.h"

// Runs the large map beside the main frame and checks its scrolling, selection, plotting, guides
// and closing. Play supplies the frame, Open centres the large map on a map point, and ClickPlace
// converts such a point to the view's coordinates at its present scroll.
class LargeMap : public MapTest {
 protected:
  LargeMap() {
    // Window places outlive a window, so they are cleared before and after each test; otherwise a
    // size left by one test would be used by the next.
    ForgetWindowPlaces();
    doc.GetSinarioHeader().m_nPhase = kPhaseOperations;
    pTokyo = &AddBase("東京", {500, 200}, kSideJapan);
    pFleet = &AddForce("第1艦隊", {600, 400}, kSideJapan);
  }
  ~LargeMap() override { ForgetWindowPlaces(); }

  void Play(const std::function<void(CPlayer&)>& script) { PlayAtMap(pFrame, script); }

  // Valid only while the large map is open; the reference must not be kept past its closing.
  CLargeMapView& Map() { return GetLargeMap()->GetMap(); }
  void Open(CPlayer& player, CPoint center) {
    player.Start([=] { OpenLargeMap(center); });
  }
  void ClickPlace(CPlayer& player, CPoint pt) { player.Click(Map(), Map().MapToClient(pt)); }

  // Null until Play runs, so it is of use only inside a script.
  CMainFrame* pFrame = nullptr;
  CBase* pTokyo;
  CForce* pFleet;
};

TEST_F(LargeMap, OpensWhereItIsAskedForAndStaysOnTheMap) {
  Play([&](CPlayer& player) {
    player.MoveTo(*pFrame->GetActiveView(), {600, 400});
    player.RightClick();
    player.Type("C");
    ASSERT_TRUE(GetLargeMap());
    EXPECT_EQ(GetLargeMap()->GetWindowRect(), pFrame->GetWindowRect());
    const CSize client = Map().GetClientRect().Size();
    // The large map has five pixels to a map point: 600 and 400 become 3000 and 2000, and half the
    // client area is taken off to centre them.
    EXPECT_EQ(Map().GetScrollPosition(), (CPoint{3000 - client.cx / 2, 2000 - client.cy / 2}));
    const CLargeMapFrame* pFirst = GetLargeMap();
    // At the corners the centre gives way to the edge. The whole map is 1024 x 5 = 5120 wide and
    // 660 x 5 = 3300 high, so the scroll stops one client area short of that.
    const CPoint kCorners[][2] = {{{0, 0}, {0, 0}}, {{1023, 659}, {5120 - client.cx, 3300 - client.cy}}};
    for (const auto& [place, scrolled] : kCorners) {
      Open(player, place);
      EXPECT_EQ(Map().GetScrollPosition(), scrolled);
    }
    // Opening it again moved the window that was there and made no second one.
    EXPECT_EQ(GetLargeMap(), pFirst);

    player.Start([&] { GetLargeMap()->MoveWindow({100, 60, 600, 400}); });
    Open(player, {1023, 659});
    // Enlarging the window at the far corner would show space past the map unless the scroll is
    // pulled back.
    player.Start([&] { GetLargeMap()->MoveWindow({100, 60, 900, 500}); });
    EXPECT_EQ(CPoint(Map().GetPart().right, Map().GetPart().bottom), (CPoint{1024, 660})) << "no more than there is";
    player.Key(kKeyEscape);
    EXPECT_FALSE(GetLargeMap());
    Open(player, pTokyo->m_ptPos);
    EXPECT_EQ(GetLargeMap()->GetWindowRect(), (CRect{100, 60, 900, 500}));
  });
}

TEST_F(LargeMap, ADragMovesItAndAClickSelects) {
  Play([&](CPlayer& player) {
    Open(player, pFleet->m_ptPos);
    const CPoint before = Map().GetScrollPosition();
    const CPoint fleet = Map().MapToClient(pFleet->m_ptPos);
    player.MoveTo(Map(), fleet);
    player.Press();
    player.MoveTo(Map(), fleet + CPoint{30, -20});
    player.Release();
    // The map follows the pointer: 30 right and 20 up lowers the horizontal scroll by 30 and
    // raises the vertical by 20. Such a drag must not count as a click on the fleet.
    EXPECT_EQ(Map().GetScrollPosition(), before + CPoint(-30, 20));
    EXPECT_FALSE(work.m_pMapDisplay->m_pSelectedPoint);
    ClickPlace(player, pFleet->m_ptPos);
    EXPECT_EQ(work.m_pMapDisplay->m_pSelectedPoint, pFleet);

    player.Start([&] { pFrame->Activate(); });
    EXPECT_EQ(GetOrderMap(), kMainMap);
    ASSERT_TRUE(pFrame->m_pCommandWnd);
    // The command window belongs to whichever frame is active, so it has to change owner each time
    // the player switches.
    EXPECT_EQ(pFrame->m_pCommandWnd->GetOwner(), pFrame);
    player.Start([&] { GetLargeMap()->Activate(); });
    EXPECT_EQ(pFrame->m_pCommandWnd->GetOwner(), GetLargeMap()) << "it goes with the player";
    player.Start([&] { GetLargeMap()->PostClose(); });
    EXPECT_FALSE(GetLargeMap());
    EXPECT_EQ(GetOrderMap(), kMainMap);

    Open(player, pFleet->m_ptPos);
    // With the lock on, the same kind of drag leaves the scroll alone.
    work.m_pMapWindows->m_bMapLocked = true;
    const CPoint locked = Map().GetScrollPosition();
    player.MoveTo(Map(), {300, 200});
    player.Press();
    player.MoveTo(Map(), {200, 200});
    player.Release();
    EXPECT_EQ(Map().GetScrollPosition(), locked);
  });
}

// On the main map an enemy covered by a fleet can be clicked at a small shift from his true place.
// The large map gives him no such shift, so the same point selects nothing there.
TEST_F(LargeMap, WhoeverLooksOutFromBehindStandsAtHisPlace) {
  AddForce("敵", pFleet->m_ptPos, kSideAllies).m_bDetected = true;
  const CPoint beside = pFleet->m_ptPos + kCoveredEnemyShift;
  Play([&](CPlayer& player) {
    Open(player, pFleet->m_ptPos);
    ClickPlace(player, beside);
    EXPECT_FALSE(work.m_pMapDisplay->m_pSelectedPoint) << "that is the open sea, far from his mark";
    player.Start([&] { pFrame->Activate(); });
    player.Start([&] { OnMapClick(beside); });
    EXPECT_TRUE(work.m_pMapDisplay->m_pSelectedPoint) << "here he is seen";
  });
}

TEST_F(LargeMap, ARouteIsPlottedOnIt) {
  CPlotWork& plot = *work.m_pPlot;
  Play([&](CPlayer& player) {
    Open(player, pFleet->m_ptPos);
    // Sets up by hand a route that has just its starting point, so the first click adds the
    // second.
    plot.m_bPlotting = true;
    plot.m_PlottedRute.AddPoint(pFleet->m_ptPos);
    plot.m_ptLastPlotted = pFleet->m_ptPos;
    ClickPlace(player, {620, 390});
    EXPECT_EQ(plot.m_PlottedRute.m_aPoints.back(), (CPoint{620, 390}));
    player.MoveTo(Map(), Map().MapToClient({640, 395}));
    EXPECT_EQ(plot.m_ptPlotCursor, (CPoint{640, 395}));
    // The map is moved away first, so that taking the point back has to scroll to the fleet before
    // it can put the pointer there.
    player.Start([&] { Map().CenterOn({100, 100}), ::PostStep(kStepTakeBackPoint); });
    EXPECT_EQ(plot.m_PlottedRute.GetPointCount(), 1);
    EXPECT_EQ(player.GetCursorPos(), Map().ClientToScreen(Map().MapToClient(pFleet->m_ptPos)))
        << "the map moves to where the player goes on";
  });
}

TEST_F(LargeMap, BothMapsHaveTheGuides) {
  Play([&](CPlayer& player) {
    // The scale is started before the large map opens, so its guide has to be added when the
    // window appears.
    player.Start([&] { pFrame->SendCommand(kCmdLineScale); });
    Open(player, pTokyo->m_ptPos);
    // Looks the guide up anew on each call, because Escape below removes it and a kept pointer
    // would dangle.
    const auto guide = [&] { return pFrame->m_guides.Get(kScaleGuide, kLargeMap); };
    ASSERT_TRUE(guide());
    EXPECT_EQ(guide()->GetWindowRect().TopLeft(), Map().ClientToScreen(CPoint{}));
    ClickPlace(player, pTokyo->m_ptPos);
    EXPECT_EQ(work.m_pScale->m_pScaleStart, pTokyo);
    EXPECT_EQ(guide()->GetMode(), kGuideLineEnd);
    player.Start([&] { GetLargeMap()->SetPosition({20, 30}); });
    // The guide is a window placed in screen coordinates, so it has to be moved along with the
    // large map.
    EXPECT_EQ(guide()->GetWindowRect().TopLeft(), Map().ClientToScreen(CPoint{}));
    player.Key(kKeyEscape);
    EXPECT_FALSE(guide() || pFrame->m_guides.Get(kScaleGuide));
    EXPECT_TRUE(GetLargeMap()) << "first what lies over it";
  });
}

// Runs the same stage with the setting on and off. With it on, the large map is only hidden and
// comes back active; with it off, it is closed for good.
TEST_F(LargeMap, ClosesWhileAFleetSailsAndComesBackWithThePlayersTurn) {
  for (const bool bBack : {true, false}) {
    doc.GetSinarioHeader().m_aSettings[kSetLargeMapRedisplay] = bBack;
    Play([&](CPlayer& player) {
      Open(player, pTokyo->m_ptPos);
      CPlayerStage stage;
      player.Start([&] { stage.Begin(); });
      EXPECT_EQ(GetLargeMap() != nullptr, bBack);
      EXPECT_FALSE(GetLargeMap() && GetLargeMap()->IsVisible());
      EXPECT_EQ(GetOrderMap(), kMainMap);
      player.Start([&] {
        stage.End();
        pFrame->DeferPlayerTurn();
      });
      // The player's turn begins later than the call that defers it, so the window may be checked
      // only once the flag has dropped.
      player.WaitUntil([&] { return !work.m_pTurn->m_bTurnDeferred; });
      EXPECT_EQ(GetLargeMap() && GetLargeMap()->IsVisible(), bBack);
      EXPECT_EQ(GetLargeMap() && GetLargeMap()->IsActive(), bBack) << player.GetWindow().GetCaption();
    });
  }
}

TEST_F(LargeMap, StaysOpenWhenOtherRecordsAreRead) {
  Play([&](CPlayer& player) {
    Open(player, pTokyo->m_ptPos);
    // Dropping the records leaves the window open, while going to the title screen closes it.
    player.Start([&] { doc.ForgetAllRecords(); });
    EXPECT_TRUE(GetLargeMap());
    player.Start([&] { pFrame->ShowScreen(kScreenTitle); });
    EXPECT_FALSE(GetLargeMap());
  });
}
