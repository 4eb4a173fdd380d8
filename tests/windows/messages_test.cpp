/*
 * Pins down the order in which the message loop serves posted steps, input, painting, idle
 * messages and timers, and how a whole application runs on it. The headless desktop keeps its own
 * clock, which moves when the player waits or a handler calls Pass, so times can be compared
 * exactly. Windows record what reaches them through callbacks, and Play runs the loop while a
 * script acts as the player. Most of the timer tests turn on what happens to ticks that fall due
 * while a handler is busy.
 */
#include <gtest/gtest.h>

#include <set>
#include <tuple>

#include "platform/dialog.h"
#include "platform/random.h"
#include "platform/tick_timer.h"
#include "platform/win_app.h"
#include "test_window.h"

TEST(Messages, PostedStepsWaitTheirTurn) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  Log log;
  wnd.onStep = [&](CStep& step) {
    log.push_back(std::to_string(step.nCode) + " begins");
    // Step 2 is already queued, so 3 goes behind it, and it doesn't run inside the handler that
    // posts it.
    if (step.nCode == 1) wnd.PostStep(3);
    log.push_back(std::to_string(step.nCode) + " ends");
  };
  wnd.PostStep(1);
  wnd.PostStep(2);
  EXPECT_TRUE(log.empty());
  desktop.Play([](CPlayer&) {});
  EXPECT_EQ(log, (Log{"1 begins", "1 ends", "2 begins", "2 ends", "3 begins", "3 ends"}));
}

TEST(Messages, APostedStepComesBeforeAKeyThatWaited) {
  CHeadlessDesktop desktop;
  Log log;
  CTestWnd& first = CTestWnd::Open();
  CTestWnd* pSecond = nullptr;
  first.onKey = [&](int) { return log.push_back("first"), true; };
  first.onStep = [&](CStep&) {
    pSecond = &CTestWnd::Open();
    pSecond->onKey = [&](int nKey) { return log.push_back("second " + std::to_string(nKey)), true; };
    // By the time the key is handed out, only the second window is left to take it.
    first.DestroyWindow();
  };
  CInputEvent escape;
  escape.kind = CInputEvent::kKeyDown;
  escape.key.nKey = kKeyEscape;
  // The key is queued before the step is posted, yet the step has to run first. Served in order of
  // arrival, the key would go to the first window.
  desktop.GetHeadless().Push(escape);
  first.PostStep(1);
  desktop.Play([](CPlayer&) {});
  EXPECT_EQ(log, Log{"second 27"});
}

TEST(Messages, WhatIsPostedToADeadWindowVanishesWithItsData) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  wnd.onStep = [](CStep&) { ADD_FAILURE() << "handled"; };
  const auto pData = std::make_shared<int>(5);
  wnd.PostStep(550, 0, pData);
  // One reference is held here and one by the waiting step. The count of 1 at the end shows that
  // the step was dropped together with its data, not just left unhandled.
  EXPECT_EQ(pData.use_count(), 2);
  const uint64_t nHandle = wnd.GetHandle();
  wnd.DestroyWindow();
  EXPECT_EQ(desktop.FromHandle(nHandle), nullptr);
  desktop.Play([](CPlayer&) {});
  EXPECT_EQ(pData.use_count(), 1);
}

TEST(Messages, AWindowMayGoInItsOwnHandler) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  Log log;
  wnd.onPress = [&](CPoint) {
    // Each call after this one meets a window that is already destroyed, and has to return without
    // harm while the handler is still running.
    wnd.DestroyWindow();
    wnd.Invalidate();
    wnd.SetFocus();
    wnd.PostStep(1);
    wnd.SetCaption("gone");
    log.push_back(wnd.GetCaption());  // the object is still there
  };
  desktop.Play([&](CPlayer& player) { player.Click(wnd, {10, 10}); });
  EXPECT_EQ(log, Log{"gone"});
}

TEST(Messages, TheIdleMessageIsOneSlotAndComesAfterThePaint) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  CTestWnd& closed = CTestWnd::Open();
  Log log;
  wnd.onStep = [&](CStep& step) {
    log.push_back(std::to_string(step.nCode) + (wnd.nPaints ? " painted" : " unpainted"));
  };
  desktop.SetIdleMessage(wnd, 10);
  // Takes the place of message 10, which is never delivered.
  desktop.SetIdleMessage(wnd, 553);
  desktop.Play([&](CPlayer& player) {
    EXPECT_EQ(log, Log{"553 painted"});
    player.Start([&] {
      // The slot now belongs to a window that dies at once. The next message must still get
      // through, and nothing may arrive for the dead one.
      desktop.SetIdleMessage(closed, 10);
      closed.DestroyWindow();
    });
    player.Start([&] { desktop.SetIdleMessage(wnd, 11); });
  });
  EXPECT_EQ(log, (Log{"553 painted", "11 painted"}));
}

TEST(Messages, TasksFromOtherThreadsRunInTheProgramsOwn) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  std::thread::id where;
  // The thread is joined before Play begins, so the task is certainly waiting, and it must not
  // have run on the thread that posted it.
  std::thread([&] { desktop.Post([&] { where = std::this_thread::get_id(); }); }).join();
  desktop.Play([&](CPlayer&) {});
  EXPECT_EQ(where, std::this_thread::get_id());
  EXPECT_TRUE(wnd.IsWindow());
}

TEST(Messages, AnEndlessChainOfStepsIsReported) {
  CHeadlessDesktop desktop;
  desktop.nStepLimit = 1000;
  CTestWnd& wnd = CTestWnd::Open();
  // Each step posts the next, so the queue never runs dry and the wait of 10 ms could never end.
  // The step limit turns that into an exception.
  wnd.onStep = [&](CStep&) { wnd.PostStep(1); };
  EXPECT_THROW(desktop.Play([&](CPlayer& player) {
    wnd.PostStep(1);
    player.Wait(10);
  }),
               std::runtime_error);
}

TEST(Session, WhatTheScriptThrowsEndsThePlay) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  EXPECT_THROW(desktop.Play([](CPlayer& player) { player.ClickButton("出撃"); }), std::runtime_error);
  // The condition never comes true, so the wait gives up after 100 ms by throwing.
  EXPECT_THROW(desktop.Play([](CPlayer& player) { player.WaitUntil([] { return false; }, 100); }), std::runtime_error);
  desktop.Play([&](CPlayer& player) { EXPECT_EQ(&player.GetWindow(), &wnd); });  // and the next one goes well
}

// ---- timers

TEST(Timers, RepeatUntilKilledAndNeverCatchUp) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  std::vector<int64_t> aTimes;
  const int64_t nStart = desktop.Now();
  wnd.onTimer = [&](int) {
    aTimes.push_back(desktop.Now() - nStart);
    // The first tick comes at 100 and its handler lasts until 1100. Of the ticks missed meanwhile
    // a single one follows at 1100, and then the rhythm goes on with 1200 and 1300.
    if (aTimes.size() == 1) desktop.GetHeadless().Pass(1000);
    if (aTimes.size() == 4) wnd.KillTimer(1);
  };
  wnd.SetTimer(1, 50);
  wnd.SetTimer(1, 100);  // replaces the first
  desktop.Play([&](CPlayer& player) { player.Wait(5000); });
  EXPECT_EQ(aTimes, (std::vector<int64_t>{100, 1100, 1200, 1300}));
}

TEST(Timers, AnAnimationTimerHoldsBackOneTick) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  CAnimationTimer timer(wnd);
  int nTicks = 0;
  wnd.onStep = [&](CStep& step) {
    EXPECT_EQ(step.nCode, kTickStep);
    EXPECT_EQ(step.nValue, timer.GetId());
    ++nTicks;
  };
  timer.Start(70);
  timer.Start(5);  // keeps its interval
  desktop.Play([&](CPlayer& player) {
    player.Wait(1000);
    // Fourteen intervals of 70 ms fit into the second, but without an acknowledgement only the
    // first tick is delivered.
    EXPECT_EQ(nTicks, 1);
    // The one tick held back comes out at once; the others are lost.
    player.Start([&] { timer.Acknowledge(); });
    EXPECT_EQ(nTicks, 2);
    player.Start([&] { timer.Acknowledge(); });
    // In the old rhythm the next tick would be due at 1050, after 50 ms. That 69 ms pass without
    // one shows that the interval is counted anew.
    player.Wait(69);
    EXPECT_EQ(nTicks, 2) << "what it missed isn't made up";
    player.Wait(1);
    EXPECT_EQ(nTicks, 3);
    timer.Stop();
    // After Stop an acknowledgement must not bring out a tick or start the timer again.
    player.Start([&] { timer.Acknowledge(); });
    player.Wait(500);
    EXPECT_EQ(nTicks, 3);
  });
}

TEST(Timers, ATickTimerQueuesFiveAndKeepsItsPhase) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  CTickTimer timer(wnd);
  std::vector<int64_t> aTimes;
  const int64_t nStart = desktop.Now();
  wnd.onStep = [&](CStep&) {
    aTimes.push_back(desktop.Now() - nStart);
    // The first tick comes at 5 and its handler lasts until 107. Twenty ticks fall due from 10 to
    // 105; five are kept and arrive at 107, and the next comes at 110, still a multiple of 5 from
    // the start.
    if (aTimes.size() == 1) desktop.GetHeadless().Pass(102);
    timer.Acknowledge();
  };
  timer.Start(5);
  desktop.Play([&](CPlayer& player) { player.Wait(120); });
  timer.Stop();
  // Guards the range of seven that is copied below.
  ASSERT_GE(aTimes.size(), 7U);
  EXPECT_EQ((std::vector<int64_t>(aTimes.begin(), aTimes.begin() + 7)),
            (std::vector<int64_t>{5, 107, 107, 107, 107, 107, 110}));
}

TEST(Timers, HoldingSpaceHurriesFilms) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  CAnimationTimer timer(wnd);
  int nTicks = 0;
  wnd.onStep = [&](CStep&) {
    ++nTicks;
    timer.Acknowledge();
  };
  desktop.Play([&](CPlayer& player) {
    timer.Start(180);
    player.Wait(900);
    EXPECT_EQ(nTicks, 5);
    player.KeyDown(kKeySpace);
    player.Wait(900);
    // At least 36 more ticks in the same 900 ms means no more than 25 ms for each, against 180
    // before.
    EXPECT_GT(nTicks, 40);
    player.KeyUp(kKeySpace);
    timer.Stop();
  });
}

// A fleet sails step by step, and the player opens a menu meanwhile: without its own wait the loop of the menu would
// never sleep again, and time would stand still here.
TEST(Timers, AWaitThatIsOverDoesntDisturbTheLoopInsideIt) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CDialog dialog;
  bool bOver = false;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      // The dialog's loop runs inside this wait. The 20 ms are soon over, but the call can't
      // return until the dialog has closed, so bOver stays false until then.
      desktop.WaitFor(20);
      bOver = true;
    });
    player.Start([&] { dialog.DoModal(); });
    const int64_t nBefore = desktop.Now();
    player.Wait(100);
    EXPECT_EQ(desktop.Now(), nBefore + 100);
    EXPECT_FALSE(bOver);
    player.Key(kKeyEscape);
    EXPECT_TRUE(bOver);
  });
}

TEST(Timers, TheTicksThatWaitOutliveTheirTimer) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  CTickTimer timer(wnd);
  int nTaken = 0;
  wnd.onStep = [&](CStep& step) {
    if (step.nCode == 1) {  // the handler is busy while three ticks fall due
      // Ticks fall due at 5, 10 and 15 while the clock jumps to 17.
      desktop.GetHeadless().Pass(17);
      wnd.PostStep(2);
    } else if (step.nCode == 2) {
      timer.Stop();
      // Step 2 overtakes the waiting ticks, so the timer is stopped before any of them is taken;
      // all three must still arrive.
      EXPECT_EQ(nTaken, 0);
    } else {
      timer.Acknowledge();
      ++nTaken;
    }
  };
  timer.Start(5);
  wnd.PostStep(1);
  desktop.Play([&](CPlayer& player) {
    player.Wait(100);
    EXPECT_EQ(nTaken, 3);
    timer.Start(5);
    player.Wait(5);
    EXPECT_EQ(nTaken, 4);
  });
}

// ---- the whole program

TEST(Application, RunsUntilItsMainWindowGoes) {
  struct CTestApp : CWinApp {
    Log log;
    bool InitInstance() override {
      m_pMainWnd = &CTestWnd::Open();
      return true;
    }
    // The entry is added before the size is tested, so the third call returns false and asks for
    // no more idle time.
    bool OnIdle() override { return log.push_back("idle"), log.size() < 3; }
    int ExitInstance() override { return log.push_back("exit"), 7; }
  } app;
  CHeadlessDesktop desktop;
  // Run drives the loop itself here, so the script is started by hand instead of through Play.
  desktop.GetHeadless().StartPlayer([&] {
    CPlayer player(desktop, desktop.GetHeadless());
    EXPECT_EQ(app.log, (Log{"idle", "idle", "idle"}));
    // A disabled main window stands for one behind a modal dialog: the quit event has to be
    // ignored until it is enabled again.
    app.m_pMainWnd->EnableWindow(false);
    CInputEvent quit;
    quit.kind = CInputEvent::kQuit;
    desktop.GetHeadless().Push(quit);
    player.Wait(1);
    EXPECT_TRUE(app.m_pMainWnd->IsWindow()) << "a dialog stands before it";
    app.m_pMainWnd->EnableWindow(true);
    desktop.GetHeadless().Push(quit);
    player.Wait(1);
  });
  EXPECT_EQ(app.Run(desktop), 7);
}

// A battle in small: a dialog that goes on by its own steps, draws lots and asks a question in the middle of a rule.
TEST(Application, AChainOfStepsEndsTheSameWayWithTheSameSeed) {
  struct CBattleDlg : CDialog {
    int nJapan = 20, nAllies = 20;
    std::function<bool()> doRetreat;
    bool bStarted = false;
    void OnIdle() override {
      // The idle call may come more than once, but the chain must start only once, or two chains
      // would draw from the same random numbers.
      if (!std::exchange(bStarted, true)) PostStep(261);
    }
    void OnOK() override {}  // no way out but its own steps
    void OnCancel() override {}
    void OnStep(CStep& step) override {
      if (step.nCode == 261) PostStep(343);
      if (step.nCode != 343) return;
      (Random(2) ? nJapan : nAllies) -= 1 + Random(3);
      // The retreat is asked about only when both sides are above zero and nJapan is below 5, and
      // it is granted the second time.
      if (nJapan <= 0 || nAllies <= 0 || (nJapan < 5 && doRetreat()))
        EndDialog(100 + nJapan);
      else
        PostStep(343);
    }
  };
  auto fight = [](unsigned nSeed) {
    // Each fight gets a fresh desktop and seed, so nothing carries over from the one before.
    CHeadlessDesktop desktop;
    CTestWnd::Open();
    SeedRandom(nSeed);
    CBattleDlg battle;
    int nAsked = 0;
    battle.doRetreat = [&] { return ++nAsked == 2; };
    int nResult = 0;
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { nResult = battle.DoModal(); });
      EXPECT_FALSE(battle.IsWindow());
    });
    return std::make_tuple(nResult, battle.nAllies, nAsked);
  };
  std::set<int> results;
  for (unsigned nSeed = 1; nSeed <= 8; ++nSeed) {
    // Compares the result, the other side's remainder and the number of questions, so two runs
    // that merely end alike aren't enough.
    EXPECT_EQ(fight(nSeed), fight(nSeed));
    results.insert(std::get<0>(fight(nSeed)));
  }
  // Without this, a generator that ignored its seed would pass too.
  EXPECT_GT(results.size(), 1U);
}
