// Frames, order, activation, hover and capture.
#include <gtest/gtest.h>

#include "platform/frame.h"
#include "test_window.h"

TEST(Frames, GiveTheirViewExactlyTheAskedSize) {
  CHeadlessDesktop desktop({1200, 800});
  CTestWnd& mainFrame = CTestWnd::Open({20, 10, 1100, 790});
  CWndStyle style;
  style.frame = CWndStyle::kDialog;
  style.bMinimiseBox = true;
  style.bVisible = false;
  CRect saved;
  // Opens the frame hidden and shows it only once size and place are settled. The first time, a
  // small rectangle stands in until SetViewSize enlarges it and the frame is centred; later the
  // saved rectangle is used and centring is skipped, as it would undo the player's placing.
  auto open = [&]() -> CFrameWnd& {
    auto& frame = CWnd::Create<CFrameWnd>();
    frame.CreateTop(nullptr, saved.IsEmpty() ? CRect{0, 0, 10, 10} : saved, style);
    frame.CreateView<CView>();
    frame.SetViewSize({1023, 710});
    if (saved.IsEmpty()) frame.CenterWindow(&mainFrame);
    frame.ShowWindow(true);
    return frame;
  };
  desktop.Play([&](CPlayer& player) {
    CFrameWnd* pFrame = nullptr;
    player.Start([&] { pFrame = &open(); });
    EXPECT_EQ(pFrame->GetActiveView()->GetClientRect(), (CRect{0, 0, 1023, 710}));
    EXPECT_EQ(RectCenter(pFrame->GetWindowRect()), RectCenter(mainFrame.GetWindowRect()));
    EXPECT_TRUE(pFrame->GetActiveView()->HasFocus());

    // Takes the frame by its title and moves it 30 to the left and 7 down, so that the saved place
    // differs from the centred one.
    player.Drag(pFrame->GetWindowRect().TopLeft() + CPoint{100, 10},
                pFrame->GetWindowRect().TopLeft() + CPoint{70, 17});
    saved = pFrame->GetWindowRect();
    pFrame->Minimise();
    EXPECT_NE(pFrame->GetWindowRect(), saved);
    EXPECT_NE(&player.GetWindow(), pFrame);
    player.Click(*pFrame);  // a minimised window comes back by a press
    EXPECT_EQ(pFrame->GetWindowRect(), saved);
    player.Start([&] { pFrame->PostClose(); });
    player.Start([&] { pFrame = &open(); });
    // Asking for the same view size again must not shift or enlarge a frame that was opened at its
    // saved rectangle.
    EXPECT_EQ(pFrame->GetWindowRect(), saved);
  });
}

TEST(Frames, OwnedWindowsStayAboveHideAndGoWithTheirOwner) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 400, 400});
  CTestWnd& tool = CTestWnd::Open({50, 50, 150, 150}, &frame);
  CTestWnd& other = CTestWnd::Open({100, 0, 500, 400});
  Log log;
  tool.onDestroy = [&] { log.push_back("tool"); };
  frame.onDestroy = [&] { log.push_back("frame"); };
  desktop.Play([&](CPlayer& player) {
    // The point lies in all three windows; the one opened last is on top.
    EXPECT_EQ(desktop.WindowFromPoint({120, 100}), &other);
    // At x 10 there is only the frame, since the other window begins at 100. Bringing the frame up
    // must lift its tool window above the other one too.
    player.Click(CPoint{10, 350});
    EXPECT_EQ(&player.GetWindow(), &frame);
    EXPECT_EQ(desktop.WindowFromPoint({120, 100}), &tool);
    player.Start([&] { frame.Minimise(); });
    EXPECT_FALSE(tool.IsVisible());
    player.Start([&] { frame.Restore(); });
    EXPECT_EQ(desktop.WindowFromPoint({120, 100}), &tool);
    player.Start([&] { frame.DestroyWindow(); });
  });
  // The owned window goes first, while its owner still exists.
  EXPECT_EQ(log, (Log{"tool", "frame"}));
}

// A floating window belongs to the frame in which the player works, and goes over from within the activation.
TEST(Frames, AWindowCanMoveOverToTheFrameThatIsActivated) {
  CHeadlessDesktop desktop;
  CTestWnd& mainFrame = CTestWnd::Open({0, 0, 400, 400});
  CTestWnd& map = CTestWnd::Open({100, 0, 600, 400});
  CTestWnd& command = CTestWnd::Open({120, 60, 320, 160}, &mainFrame);
  for (CTestWnd* pFrame : {&mainFrame, &map})
    pFrame->onActivate = [&, pFrame](bool bActive) {
      // Changes the owner while the activation is still going on, so the new order of windows has
      // to take this into account.
      if (bActive) command.SetOwner(*pFrame);
    };
  desktop.Play([&](CPlayer& player) {
    // x 10 belongs to the main frame alone and x 500 to the map alone, while 200,120 lies in both
    // and in the command window.
    player.Click(CPoint{10, 350});
    EXPECT_EQ(desktop.WindowFromPoint({200, 120}), &command);
    player.Click(CPoint{500, 350});
    EXPECT_EQ(command.GetOwner(), &map);
    EXPECT_EQ(desktop.WindowFromPoint({200, 120}), &command);
    player.Click(CPoint{10, 350});
    EXPECT_EQ(desktop.WindowFromPoint({200, 120}), &command);
    // The last click gave the command window back to the main frame, so it must survive the map.
    player.Start([&] { map.DestroyWindow(); });
    EXPECT_TRUE(command.IsWindow()) << "it is no longer that one's";
  });
}

// ---- hot spots, as most windows have them

namespace {
// Lights a spot while the mouse is over it and holds the capture for just that time, so that it
// also learns when the mouse leaves. A press counts only while the spot is lit.
class CSpotWnd : public CTestWnd {
 public:
  CRect spot{50, 50, 150, 100};
  bool bLit = false;
  int nActions = 0;

  void OnMouseMove(const CMousePoint& point) override {
    // With the capture, moves arrive even when another window covers the spot, so the position
    // alone isn't enough: the window under the cursor must be this one or a child.
    CWnd* pUnder = Desktop().WindowFromPoint(Desktop().GetCursorPos());
    const bool bOver = spot.Contains(point.at) && pUnder && (pUnder == this || pUnder->IsChildOf(*this));
    // Only a change goes on, so the capture is taken and released once each time and the spot
    // isn't painted for every move.
    if (bOver == bLit) return;
    bLit = bOver;
    bLit ? SetCapture() : ReleaseCapture();
    Invalidate(spot);
  }
  void OnLButtonDown(const CMousePoint&) override {
    if (!bLit) return;
    // Puts out the light before acting, so a second press without a move between does nothing.
    bLit = false;
    ReleaseCapture();
    ++nActions;
  }
  void OnPaint(CCanvas& canvas) override {
    ++nPaints;
    canvas.Fill(GetClientRect(), kBlue);
    canvas.Fill(spot, bLit ? kYellow : kGrey);
  }
};

CSpotWnd& OpenSpots() {
  auto& wnd = CWnd::Create<CSpotWnd>();
  wnd.CreateTop(nullptr, {100, 100, 500, 400}, {});
  return wnd;
}
}  // namespace

TEST(Hover, APressActsOnWhatIsLit) {
  CHeadlessDesktop desktop;
  CSpotWnd& wnd = OpenSpots();
  CInputEvent press;
  press.kind = CInputEvent::kLeftDown;
  // The window starts at 100,100, so this is 100,70 inside it, within the spot.
  press.at = {200, 170};
  desktop.GetHeadless().Push(press);  // without a move before it
  desktop.Play([&](CPlayer& player) {
    EXPECT_EQ(wnd.nActions, 0);
    player.Wait(600);
    player.MoveTo(wnd, {100, 70});
    EXPECT_EQ(player.GetScreen().GetPixel({200, 170}), kYellow);
    player.Press();
    EXPECT_EQ(wnd.nActions, 1);
    player.Press();
    EXPECT_EQ(wnd.nActions, 1);
    player.MoveTo(wnd, {300, 200});
    EXPECT_FALSE(wnd.HasCapture());
  });
}

TEST(Hover, AWindowOverASpotTakesThePress) {
  CHeadlessDesktop desktop;
  CSpotWnd& wnd = OpenSpots();
  int nPressed = 0;
  desktop.Play([&](CPlayer& player) {
    player.MoveTo(wnd, {100, 70});
    CTestWnd* pCalculator = nullptr;
    // The new window comes up under a resting cursor, while the spot is lit and has the capture.
    player.Start([&] { pCalculator = &CTestWnd::Open({180, 120, 400, 360}, &wnd); });
    pCalculator->onPress = [&](CPoint) { ++nPressed; };
    // The same place again: this move lets the spot notice the window above it and release the
    // capture, without which the press would go to the wrong window.
    player.MoveTo({200, 170});
    EXPECT_FALSE(wnd.bLit);
    EXPECT_EQ(desktop.GetCapture(), nullptr);
    player.Press();
    EXPECT_EQ(nPressed, 1);
    EXPECT_EQ(wnd.nActions, 0);
  });
}

TEST(Hover, AChildGetsThePressAfterAMoveOntoIt) {
  CHeadlessDesktop desktop;
  CSpotWnd& wnd = OpenSpots();
  CTestWnd child;
  int nPressed = 0;
  child.onPress = [&](CPoint) { ++nPressed; };
  child.CreateChild(wnd, 5, {160, 50, 260, 150});
  desktop.Play([&](CPlayer& player) {
    player.MoveTo(wnd, {100, 70});
    // Going to the child and back changes the spot twice, and each change invalidates it in the
    // parent.
    const int nPaints = child.nPaints;
    player.MoveTo(child);
    player.MoveTo(wnd, {100, 70});
    EXPECT_EQ(child.nPaints, nPaints) << "a change of the parent leaves its children alone";
    player.MoveTo(child);
    player.Press();
    EXPECT_EQ(nPressed, 1);
    child.EnableWindow(false);
    player.MoveTo(child);
    EXPECT_EQ(desktop.WindowFromPoint(player.GetCursorPos()), &wnd) << "the parent has the mouse over disabled ones";
  });
}

// An arrow that turns pages: once for the press, after half a second again and again; after a double click sooner.
TEST(Hover, AnArrowRepeatsWhileItIsHeld) {
  struct CPagesWnd : CTestWnd {
    int nPage = 0;
    void Turn(int nNextMs) {
      ++nPage;
      // The timer repeats at this interval until the button is released.
      SetTimer(1, nNextMs);
    }
    void OnLButtonDown(const CMousePoint&) override { Turn(500); }
    void OnLButtonDblClk(const CMousePoint&) override { Turn(200); }
    void OnLButtonUp(const CMousePoint&) override { KillTimer(1); }
    void OnTimer(int) override { ++nPage; }
  };
  CHeadlessDesktop desktop;
  auto& wnd = CWnd::Create<CPagesWnd>();
  wnd.CreateTop(nullptr, {100, 100, 300, 300}, {});
  desktop.Play([&](CPlayer& player) {
    player.MoveTo(wnd);
    player.Press();
    player.Wait(1000);
    // One page for the press, then one each at 500 and 1000 ms.
    EXPECT_EQ(wnd.nPage, 3);
    player.Release();
    player.Wait(1000);
    EXPECT_EQ(wnd.nPage, 3);
    player.Press();
    player.Release();
    player.Press();  // the second press of a double click comes instead of a press
    EXPECT_EQ(wnd.nPage, 5);
    player.Wait(600);
    // The press and the double click made 5; ticks at 200, 400 and 600 ms add three.
    EXPECT_EQ(wnd.nPage, 8);
  });
}

TEST(Painting, EachUpdateIsShownAtOnce) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open({100, 100, 500, 400});
  desktop.Play([&](CPlayer& player) {
    // All three colours are drawn within a single handler, so the loop has no chance to paint
    // between them; each UpdateWindow must put its picture on the screen by itself.
    player.Start([&] {
      for (const CColor color : {kRed, kGreen, kYellow}) {
        wnd.ground = color;
        wnd.Invalidate();
        const int nShown = desktop.GetHeadless().GetShownCount();
        wnd.UpdateWindow();
        EXPECT_EQ(desktop.GetHeadless().GetShownCount(), nShown + 1);
        EXPECT_EQ(desktop.GetScreen().GetPixel({300, 300}), color);
      }
    });
  });
}

TEST(Painting, WindowsComeBackIntoViewWhenTheScreenShrinks) {
  CHeadlessDesktop desktop({1400, 900});
  CTestWnd& wnd = CTestWnd::Open({1100, 600, 1380, 880});
  CTestWnd& minimised = CTestWnd::Open({10, 10, 610, 510});
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { minimised.Minimise(); });
    desktop.GetHeadless().SetScreenSize({1040, 750});
    player.Wait(1);
    // The window keeps its 280 by 280 pixels and is pushed in to the new right and lower edges:
    // 1040 - 280 is 760 and 750 - 280 is 470.
    EXPECT_EQ(wnd.GetWindowRect(), (CRect{760, 470, 1040, 750}));
    EXPECT_EQ(minimised.GetWindowRect().bottom, 750);
    player.Click(minimised);
    // Kept at its distance from the middle, the window would lie at -170,-65, so it is stopped at
    // the corner.
    EXPECT_EQ(minimised.GetWindowRect(), (CRect{0, 0, 600, 500})) << "its bar moves alone";
    desktop.GetHeadless().SetScreenSize({1400, 900});
    player.Wait(1);
    // The middle moves by half the growth, 360 / 2 and 150 / 2, and the window moves by the same
    // 180,75.
    EXPECT_EQ(minimised.GetWindowRect(), (CRect{180, 75, 780, 575})) << "as far from the middle as before";
    EXPECT_EQ(player.GetScreen().GetSize(), (CSize{1400, 900}));
  });
}
