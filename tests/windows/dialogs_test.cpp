/*
 * Checks how modal dialogs nest, block other windows, return results, take keys and find their
 * place, on a headless desktop. CTestDlg passes its virtual handlers on to optional functions, so
 * a test can script a dialog without a class of its own. DoModal blocks its caller until the
 * dialog ends, so the scripts begin it through player.Start, which comes back while the dialog is
 * still open. The next steps then act on the open dialog, and its result can be read once it has
 * closed.
 */
#include <gtest/gtest.h>

#include "platform/controls/button.h"
#include "platform/dialog.h"
#include "test_window.h"

namespace {
class CTestDlg : public CDialog {
 public:
  // Without a parent the owner is settled only when DoModal runs. Some tests below depend on that
  // and check which window was taken.
  explicit CTestDlg(CWnd* pParent = nullptr, const std::string& strCaption = "dialog")
      : CDialog(pParent, strCaption, {300, 200}) {}

  std::function<bool()> onInit;
  std::function<void()> onIdle;
  std::function<void(CStep&)> onStep;
  std::function<void(CPoint)> onPress;
  std::function<void(CPoint)> onMove;

  // With no function set the dialog opens as usual; a function that is set must return a value of
  // its own.
  bool OnInitDialog() override { return !onInit || onInit(); }
  void OnIdle() override {
    if (onIdle) onIdle();
  }
  void OnStep(CStep& step) override {
    if (onStep) onStep(step);
  }
  void OnLButtonDown(const CMousePoint& point) override {
    if (onPress) onPress(point.at);
  }
  void OnMouseMove(const CMousePoint& point) override {
    if (onMove) onMove(point.at);
  }
};
}  // namespace

TEST(Dialogs, RunInsideEachOtherAndEndWithAnyNumber) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  Log log;
  std::vector<CWnd*> aOpen{&frame};
  const int aResults[] = {101, 2, 117, 1};
  // Runs one dialog and, on step 1, the next one from inside its handler, so the calls nest like
  // the dialogs. aOpen holds pointers to the local dialogs, which stay valid because each is
  // popped before its own call returns. The window beneath must then be enabled and active again.
  std::function<void(int)> open = [&](int nLevel) {
    if (nLevel == 4) return;
    CTestDlg dialog(aOpen.back(), "level " + std::to_string(nLevel));
    aOpen.push_back(&dialog);
    dialog.onStep = [&](CStep& step) {
      if (step.nCode == 1) open(nLevel + 1);
      if (step.nCode == 2) dialog.EndDialog(aResults[nLevel]);
    };
    log.push_back(std::to_string(dialog.DoModal()));
    aOpen.pop_back();
    EXPECT_TRUE(aOpen.back()->IsEnabled());
    EXPECT_EQ(desktop.GetActiveWindow(), aOpen.back());
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { open(0); });
    for (int i = 0; i < 3; ++i) player.Start([&] { aOpen.back()->PostStep(1); });
    // The frame and four dialogs must be open, since the checks below index into aOpen.
    ASSERT_EQ(aOpen.size(), 5U);
    EXPECT_EQ(player.GetWindow().GetCaption(), "level 3");
    EXPECT_FALSE(frame.IsEnabled());
    EXPECT_FALSE(aOpen[3]->IsEnabled());
    // aOpen.back() is read when the step runs, so each round ends the innermost dialog left. The
    // results therefore come out in reverse: 1, 117, 2, 101.
    for (int i = 0; i < 4; ++i) player.Start([&] { aOpen.back()->PostStep(2); });
    EXPECT_TRUE(frame.IsEnabled());
  });
  EXPECT_EQ(log, (Log{"1", "117", "2", "101"}));
}

TEST(Dialogs, AllElseIsServedMeanwhile) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 400, 300});
  CTestWnd& data = CTestWnd::Open({500, 0, 900, 300});
  Log log;
  frame.onPress = [&](CPoint) { log.push_back("frame"); };
  data.onPress = [&](CPoint) { log.push_back("data"); };
  // The timer belongs to the disabled frame. The red pixel shows that its timers and its painting
  // go on while the dialog is open.
  frame.onTimer = [&](int) {
    frame.ground = kRed;
    frame.Invalidate();
  };
  frame.SetTimer(1, 400);
  CTestDlg dialog(&frame);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Wait(400);
    EXPECT_EQ(player.GetScreen().GetPixel({20, 280}), kRed);
    // A press on the disabled frame isn't delivered but brings its dialog forward, so the log has
    // no entry for it. The data window isn't disabled and takes its press as usual.
    player.Click(frame, {10, 250});
    EXPECT_EQ(&player.GetWindow(), &dialog);
    player.Click(data, {10, 250});
    EXPECT_EQ(&player.GetWindow(), &data);
    player.Click(frame, {10, 250});  // brings its dialog back to the front
    EXPECT_EQ(&player.GetWindow(), &dialog);
    player.Key(kKeyEscape);
    EXPECT_EQ(dialog.GetResult(), kCancel);
    player.Click(frame, {10, 250});
  });
  EXPECT_EQ(log, (Log{"data", "frame"}));
}

TEST(Dialogs, WhileOneWaitsNothingElseChangesTheGame) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 400, 300});
  CTestWnd& data = CTestWnd::Open({500, 0, 900, 300});
  desktop.SetMainWindow(frame);
  Log log;
  frame.onPress = [&](CPoint) { log.push_back("frame"); };
  data.onPress = [&](CPoint) { log.push_back("data"); };
  desktop.Play([&](CPlayer& player) {
    CTestDlg question, ofData(&data, "of data");
    player.Click(data, {10, 250});
    // The question has no parent. Its owner becomes the main window although the data window was
    // clicked last, so the frame is blocked and the data window isn't.
    player.Start([&] { question.DoModal(); });  // a rule of the main frame asks, but another window is active
    EXPECT_EQ(question.GetOwner(), &frame);
    player.Click(frame, {10, 250});
    EXPECT_EQ(&player.GetWindow(), &question);
    player.Click(data, {10, 250});
    EXPECT_EQ(log, (Log{"data", "data"})) << "information can be read on";

    player.Start([&] { ofData.DoModal(); });
    EXPECT_FALSE(question.IsEnabled()) << "the later one comes first";
    player.Click(frame, {10, 250});
    EXPECT_EQ(&player.GetWindow(), &ofData);
    player.Key(kKeyEscape);
    // The later dialog gives back what it disabled, the data window and the question. The frame
    // stays disabled because the question is still waiting.
    EXPECT_TRUE(data.IsEnabled() && question.IsEnabled());
    EXPECT_FALSE(frame.IsEnabled());
    // This press isn't for the frame: it brings the question to the front, so that Escape reaches
    // it.
    player.Click(frame, {10, 250});
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &frame);
  });
  EXPECT_EQ(log, (Log{"data", "data"}));
}

TEST(Dialogs, ASecondMainWindowRestsToo) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 400, 300});
  CTestWnd& map = CWnd::Create<CTestWnd>();
  // With bLikeMain this window counts as a main one: a dialog without a parent may belong to it,
  // and either of the two is disabled while the dialog is open.
  map.CreateTop(nullptr, {500, 0, 900, 300}, {.frame = CWndStyle::kDialog, .bLikeMain = true});
  desktop.SetMainWindow(frame);
  desktop.Play([&](CPlayer& player) {
    for (CTestWnd* pWnd : {&frame, &map}) {
      CTestDlg question;
      player.Click(*pWnd, {10, 250});
      player.Start([&] { question.DoModal(); });
      EXPECT_EQ(question.GetOwner(), pWnd) << "it comes up where the player works";
      EXPECT_FALSE(frame.IsEnabled() || map.IsEnabled());
      player.Key(kKeyEscape);
      EXPECT_TRUE(frame.IsEnabled() && map.IsEnabled());
      EXPECT_EQ(&player.GetWindow(), pWnd);
    }
  });
}

TEST(Dialogs, WhatWasAskedForBeforeOneCameUpIsDropped) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  CTestDlg dialog(&frame);
  frame.onStep = [&](CStep&) { dialog.DoModal(); };
  desktop.Play([&](CPlayer& player) {
    // Both requests are queued before the dialog exists. The step opens it, and the close request
    // behind the step must then be dropped, or the frame would be gone when the dialog ends.
    player.Start([&] { frame.PostStep(1), frame.PostClose(); });
    player.Key(kKeyEscape);
    EXPECT_TRUE(frame.IsWindow());
  });
}

TEST(Dialogs, AFloatingWindowHasTheKeysAgainAfterwards) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  CTestWnd& floating = CTestWnd::Open({120, 120, 300, 300}, &frame, "floating");
  CTestDlg dialog;
  desktop.Play([&](CPlayer& player) {
    for (CTestWnd* pWnd : {&floating, &frame}) {
      player.Start([&] {
        pWnd->Activate();
        dialog.DoModal();
      });
      player.Key(kKeyEscape);
      EXPECT_EQ(&player.GetWindow(), pWnd);
    }
    player.Start([&] {
      floating.Activate();
      dialog.DoModal();
    });
    // The window that was active before the dialog is destroyed while it is open, so the
    // activation must fall back to the frame.
    floating.DestroyWindow();
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &frame);
  });
}

TEST(Dialogs, DisabledIsAFlagAndNoCounter) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  frame.EnableWindow(false);
  frame.EnableWindow(false);
  frame.EnableWindow(true);
  EXPECT_TRUE(frame.IsEnabled());
  // A dialog enables only what it has disabled itself.
  frame.EnableWindow(false);
  // The frame is already disabled when this dialog opens, so closing the dialog must leave it so.
  CTestDlg dialog(&frame);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_FALSE(frame.IsEnabled());
  });
}

TEST(Dialogs, TheFirstIdlePutsTheCursorOnASpotThatLightsUp) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  const CRect spot{120, 80, 180, 100};
  bool bLit = false;
  bool bPlaced = false;
  CTestDlg dialog;
  dialog.onIdle = [&] {
    // The cursor is placed only once, since a later idle call would pull it back from wherever the
    // player has moved it. Setting it must also cause a mouse move, as bLit is set nowhere else
    // and the press counts only on a lit spot.
    if (!std::exchange(bPlaced, true)) desktop.SetCursorPos(dialog.ClientToScreen(RectCenter(spot)));
  };
  dialog.onMove = [&](CPoint at) { bLit = spot.Contains(at); };
  dialog.onPress = [&](CPoint) {
    if (bLit) dialog.EndDialog(7);
  };
  desktop.Play([&](CPlayer& player) {
    player.MoveTo({5, 5});
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(player.GetCursorPos(), dialog.ClientToScreen(RectCenter(spot)));
    EXPECT_TRUE(bLit);
    player.Press();
    EXPECT_EQ(dialog.GetResult(), 7);
  });
}

TEST(Dialogs, TheIdleMessageComesOncePerBatch) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CTestDlg dialog;
  int nIdles = 0;
  int nLeft = 3;
  // The first idle call asks for three repaints. Those must not count as new work that brings
  // another idle call, or a dialog which repaints when idle would never come to rest. Two steps
  // posted together bring one call, not two.
  dialog.onIdle = [&] {
    ++nIdles;
    while (nLeft > 0) --nLeft, dialog.Invalidate();
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(nIdles, 1);
    player.Wait(1000);
    EXPECT_EQ(nIdles, 1);
    player.Start([&] { dialog.PostStep(1), dialog.PostStep(2); });
    EXPECT_EQ(nIdles, 2);
  });
}

TEST(Dialogs, StandCentredInExactSizeUnlessMoved) {
  CHeadlessDesktop desktop({1040, 750});
  CTestWnd& frame = CTestWnd::Open({0, 0, 1030, 700});
  desktop.Play([&](CPlayer& player) {
    CTestDlg dialog(&frame);
    // Centred on the frame, whose middle is at y = 350, a client area 710 high would begin at -5
    // even without a caption. The window is moved down to 0 and keeps its size.
    dialog.onInit = [&] { return dialog.SetClientSize({1024, 710}), true; };
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(dialog.GetClientRect(), (CRect{0, 0, 1024, 710}));
    EXPECT_EQ(dialog.GetWindowRect().top, 0);
    player.Key(kKeyEscape);

    CTestDlg small(&frame);
    player.Start([&] { small.DoModal(); });
    EXPECT_EQ(RectCenter(small.GetWindowRect()), RectCenter(frame.GetWindowRect()));
    player.Key(kKeyEscape);

    CTestDlg moved(&frame);
    moved.onInit = [&] { return moved.SetPosition({30, 40}), true; };
    player.Start([&] { moved.DoModal(); });
    EXPECT_EQ(moved.GetWindowRect().TopLeft(), (CPoint{30, 40}));
    // A y of -10 lies above the client area, in the caption. The drag goes 100 to the right and 50
    // down, from {30, 40} to {130, 90}.
    player.Drag(moved.ClientToScreen(CPoint{20, -10}), moved.ClientToScreen(CPoint{120, 40}));
    EXPECT_EQ(moved.GetWindowRect().TopLeft(), (CPoint{130, 90}));
    player.Key(kKeyEscape);
  });
}

TEST(Dialogs, KeysReachTheButtonsAndTheHandlers) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CTestDlg dialog;
  CButton yes, no, check, first, second;
  // The window is gone after each run, so the same button objects are created again for the next
  // one, with the radio group back at its first choice.
  dialog.onInit = [&] {
    yes.Create(dialog, kOk, {10, 10, 100, 32}, "はい(&Y)");
    no.Create(dialog, kCancel, {110, 10, 200, 32}, "いいえ(&N)");
    check.Create(dialog, 10, {10, 40, 200, 56}, "記録(&R)", CButton::kCheck);
    first.Create(dialog, 11, {10, 60, 200, 76}, "自動", CButton::kRadio, true);
    second.Create(dialog, 12, {10, 80, 200, 96}, "手動", CButton::kRadio);
    SetRadioIndex(dialog, 11, 0);
    return true;
  };
  // The act must close the dialog itself, as the result is read right after it.
  auto run = [&](CPlayer& player, const std::function<void()>& act) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_TRUE(yes.HasFocus());
    act();
    EXPECT_FALSE(dialog.IsWindow());
    return dialog.GetResult();
  };
  desktop.Play([&](CPlayer& player) {
    EXPECT_EQ(run(player, [&] { player.Key(kKeyEnter); }), kOk);
    EXPECT_EQ(run(player, [&] { player.Type("n"); }), kCancel);
    EXPECT_EQ(run(player, [&] { player.Key(kKeyTab), player.Key(kKeyEnter); }), kCancel);
    EXPECT_EQ(run(player, [&] { player.Key(kKeyRight), player.Key(kKeyEnter); }), kCancel);
    EXPECT_EQ(run(player, [&] { player.Key(kKeyLeft), player.Key(kKeyLeft), player.Key(kKeyEnter); }), kOk);
    EXPECT_EQ(run(player, [&] { player.ClickButton("いいえ(&N)"); }), kCancel);
    EXPECT_EQ(run(player,
                  [&] {
                    // The letter works the check box without closing the dialog. Tab then enters
                    // the radio group, Down selects its second button and moves the focus there,
                    // and the next Tab leaves the group and comes round to the first button.
                    player.Type("r");
                    EXPECT_TRUE(check.IsChecked());
                    player.Key(kKeyTab);  // the group is one stop
                    player.Key(kKeyDown);
                    EXPECT_EQ(GetRadioIndex(dialog, 11), 1);
                    EXPECT_TRUE(second.HasFocus());
                    player.Key(kKeyTab);
                    EXPECT_TRUE(yes.HasFocus());
                    yes.EnableWindow(false);
                    player.Key(kKeyEnter);  // a disabled button isn't pressed by a key either
                    EXPECT_TRUE(dialog.IsWindow());
                    player.Key(kKeyEscape);
                  }),
              kCancel);
  });
}

TEST(Dialogs, AHeldKeyEndsOnlyOneOfThem) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  CTestDlg outer(&frame);
  CTestDlg inner(&outer);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { outer.DoModal(); });
    player.Start([&] { inner.DoModal(); });
    player.KeyDown(kKeyEscape);
    // The second argument marks a repeat of the held key. The first press has closed the inner
    // dialog, and the repeat must not close the outer one, which waits for a fresh press.
    player.KeyDown(kKeyEscape, true);
    EXPECT_FALSE(inner.IsWindow());
    EXPECT_TRUE(outer.IsWindow());
    player.KeyUp(kKeyEscape);
    player.Key(kKeyEscape);
    EXPECT_FALSE(outer.IsWindow());
  });
}

TEST(Dialogs, MayBeMadeAndDroppedWithoutADesktop) {
  CTestDlg dialog;
  // With no desktop to run on, DoModal must return at once as if cancelled instead of waiting for
  // input.
  EXPECT_EQ(dialog.DoModal(), kCancel);
  EXPECT_FALSE(dialog.IsWindow());
}
