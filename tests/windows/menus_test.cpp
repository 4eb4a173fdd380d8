/*
 * Checks context menus, the menu bar and the toolbar of a frame through the commands that reach
 * its view. The view logs each command it handles and also the moment when its context menu call
 * returns, so the log shows order as well as choice. Tests play mouse and keys on the fixture's
 * desktop, then take the log, which empties it for the next check.
 */
#include <gtest/gtest.h>

#include "platform/controls/list_box.h"
#include "platform/dialog.h"
#include "platform/frame.h"
#include "test_window.h"

namespace {
enum { kShow = 32837, kSave = 57603, kRefused = 4000, kUnknown = 5000, kSort = 3000 };

class CCommandView : public CView {
 public:
  Log log;
  CMenu context{{{kShow, "赤城の表示(&I)"}, {}, {kRefused, "解散"}}};

  // The range is half open: 3000 to 3079 are sorts, 3080 is not.
  static bool IsSort(int nCommand) { return nCommand >= kSort && nCommand < kSort + 80; }
  static bool IsKnown(int nCommand) { return nCommand == kShow || nCommand == kRefused || IsSort(nCommand); }
  // A refused command would be logged as "show" too, so a grey item that got through would show up
  // as an extra entry.
  bool OnCommand(int nCommand) override {
    if (IsKnown(nCommand)) log.push_back(IsSort(nCommand) ? "sort " + std::to_string(nCommand - kSort) : "show");
    return IsKnown(nCommand);
  }
  // Returning false leaves a command without a handler, which is why kUnknown comes out disabled
  // although nothing here clears its flag.
  bool OnUpdateCommand(CCommandState& state) override {
    if (state.nCommand == kRefused) state.bEnabled = false;
    return IsKnown(state.nCommand);
  }
  // A request without a mouse position gets a fixed place in the client area. The entry "returned"
  // is written before the chosen command arrives, because the command is only carried out after
  // the menu call has ended.
  bool OnContextMenu(CPoint screen) override {
    if (screen == kNoPlace) screen = ClientToScreen(CPoint{700, 550});
    TrackContextMenu(*this, context, screen);
    log.push_back("returned");
    return true;
  }
};

struct CMenuFrame {
  // Declared first, since members are built in order and the frame needs a desktop to live on.
  CHeadlessDesktop desktop;
  CFrameWnd& frame = CWnd::Create<CFrameWnd>();
  CCommandView* pView = nullptr;
  CMenuFrame() {
    CWndStyle style;
    style.frame = CWndStyle::kDialog;
    frame.CreateTop(nullptr, {100, 50, 1000, 740}, style);
    pView = &frame.CreateView<CCommandView>();
    frame.SetMenu(
        {{{0, "表示(&V)", {{kShow, "情報(&I)"}, {kRefused, "解散"}, {kUnknown, "不明"}}}, {kSort + 2, "艦名順(&N)"}}});
  }
  Log Take() { return std::exchange(pView->log, {}); }
};
}  // namespace

TEST(Menus, GiveWayToADialogThatComesUpByItself) {
  CMenuFrame f;
  CDialog dialog(&f.frame, "報告");
  f.desktop.Play([&](CPlayer& player) {
    player.MoveTo(*f.pView, {200, 100});
    player.RightClick();
    EXPECT_FALSE(f.desktop.IsHandlerWaiting()) << "what is chosen is done after the menu";
    player.Start([&] { dialog.DoModal(); });
    EXPECT_TRUE(f.desktop.IsHandlerWaiting());
    // These are the frame and the dialog; a menu still open would make three.
    EXPECT_EQ(f.desktop.GetTopWindows().size(), 2u) << "the menu is gone";
    player.Key(kKeyEscape);
    EXPECT_FALSE(dialog.IsWindow());
    EXPECT_EQ(f.Take(), Log{"returned"});
  });
}

TEST(Menus, AContextMenuLiesWhollyOnTheScreenWithTheCursorInsideItsCorner) {
  CMenuFrame f;
  f.desktop.Play([&](CPlayer& player) {
    // The cursor has to be five pixels inside the menu's corner, so a right click at 200,100 puts
    // the corner at 195,95.
    auto check = [&] {
      const CRect menu = f.desktop.GetTopWindows().back()->GetWindowRect();
      EXPECT_EQ(menu.Intersected(f.desktop.GetWorkArea()), menu);
      EXPECT_EQ(player.GetCursorPos(), menu.TopLeft() + (CPoint{5, 5}));
      return menu.TopLeft();
    };
    player.MoveTo(*f.pView, {200, 100});
    player.RightClick();
    EXPECT_EQ(check(), f.pView->ClientToScreen(CPoint{195, 95}));
    player.Click();  // the item that lies below the cursor
    EXPECT_EQ(f.Take(), (Log{"returned", "show"}));

    // Far down and to the right, where a menu placed at the cursor could run off the screen. If
    // the menu is shifted, the cursor has to go with it for the check to hold.
    player.MoveTo(*f.pView, {880, 640});
    player.RightClick();
    const CPoint corner = check();
    player.Type("i");
    EXPECT_EQ(f.Take(), (Log{"returned", "show"}));

    player.Key(kKeyMenu);
    EXPECT_NE(check(), corner);
    // Up in a fresh menu goes to the last item, the grey one. Enter then leaves the menu open, so
    // not even "returned" is logged until the click outside closes it.
    player.Key(kKeyUp);
    player.Key(kKeyEnter);  // a grey item can't be chosen
    EXPECT_TRUE(f.Take().empty());
    player.Click(CPoint{10, 10});
    EXPECT_EQ(f.Take(), Log{"returned"});
  });
}

TEST(Menus, TheBarOpensPopupsAndRunsCommandsOfItsOwn) {
  CMenuFrame f;
  f.desktop.Play([&](CPlayer& player) {
    player.Click(CPoint{110, 80});
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    // There is no "returned" here, because a popup of the bar doesn't pass through OnContextMenu.
    EXPECT_EQ(f.Take(), Log{"show"});
    player.Key('V', {.bAlt = true});
    player.Key(kKeyEscape);
    // This bar item has no popup, so its letter runs the command at once: kSort + 2 is logged as
    // "sort 2".
    player.Key('N', {.bAlt = true});
    EXPECT_EQ(f.Take(), Log{"sort 2"});
    player.Click(CPoint{190, 80});
    EXPECT_EQ(f.Take(), Log{"sort 2"});
  });
}

TEST(Menus, AMinimisedFrameTakesNoKeys) {
  CMenuFrame f;
  f.desktop.Play([&](CPlayer& player) {
    player.Start([&] { f.frame.Minimise(); });
    player.MoveTo(f.frame);
    player.RightClick();
    player.Key(kKeyF1 + 9);
    player.Key('N', {.bAlt = true});
    // Only the frame itself is left, so neither the right click nor F10 has opened a menu.
    EXPECT_EQ(f.desktop.GetTopWindows().size(), 1u);
    EXPECT_TRUE(f.Take().empty());
    // The click restores the frame, after which the same key works again.
    player.Click(f.frame);
    player.Key('N', {.bAlt = true});
    EXPECT_EQ(f.Take(), Log{"sort 2"});
  });
}

TEST(Menus, ManyCommandsOnTheBarStandInRows) {
  CMenuFrame f;
  CMenu menu;
  for (int i = 0; i < 15; ++i) menu.Append(kSort + i, "建造年月日順 " + std::to_string(i));
  f.frame.SetMenu(menu);
  // Fifteen items wrap into three rows of 19 pixels, and the view starts below them at 57.
  EXPECT_EQ(f.pView->GetRectInParent().top, 3 * 19);
  // Five pixels above the view lies the lowest row, so the first item there can't be number 0.
  f.desktop.Play([&](CPlayer& player) { player.Click(f.pView->GetWindowRect().TopLeft() + CPoint{20, -5}); });
  ASSERT_EQ(f.pView->log.size(), 1U);
  EXPECT_NE(f.pView->log[0], "sort 0") << "the last row";
}

TEST(Menus, ToolbarButtonsAskWhetherTheCommandCanRun) {
  CMenuFrame f;
  f.frame.GetToolBar().SetButtons(nullptr, {kShow, kRefused}, f.frame.GetMenu());
  f.frame.RecalcLayout();
  f.desktop.Play([&](CPlayer& player) {
    const CToolBar& bar = f.frame.GetToolBar();
    player.Click(bar, {20, 13});
    player.Click(bar, {40, 13});
    // Both buttons were clicked, but the second is disabled by OnUpdateCommand, so one entry is
    // left.
    EXPECT_EQ(f.Take(), Log{"show"});
    EXPECT_FALSE(f.frame.AskCommand(kUnknown).bEnabled);
  });
}

TEST(Menus, ToolbarButtonsAreGreyBehindADialog) {
  CMenuFrame f;
  CPicture faces({20, 20});
  CCanvas(faces).Fill(faces.GetRect(), kRed);
  f.frame.GetToolBar().SetButtons(&faces, {kShow}, f.frame.GetMenu());
  f.frame.RecalcLayout();
  CDialog dialog(&f.frame, "報告");
  const CPoint button = f.frame.GetToolBar().ClientToScreen(CPoint{20, 13});
  // One pixel of the red face tells the state: it keeps its pure colour only while the button is
  // enabled.
  const auto isBright = [&] { return f.desktop.GetScreen().GetPixel(button) == kRed; };
  f.desktop.Play([&](CPlayer& player) {
    player.Wait(0);
    EXPECT_TRUE(isBright());
    player.Start([&] { dialog.DoModal(); });
    EXPECT_FALSE(isBright());
    player.Key(kKeyEscape);
    EXPECT_TRUE(isBright());
  });
}
