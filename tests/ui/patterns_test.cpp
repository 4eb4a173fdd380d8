/*
 * Plays through the list boxes, amount inputs, sheets, phase screens and battle dialogs as a user
 * would, on a simulated desktop. An interactive test makes a CHeadlessDesktop, opens windows on it
 * and gives Play a script, whose CPlayer sends mouse and key input while the checks read pixels,
 * texts, logs and counters. Lists get their rows through callbacks that capture the test's own
 * data by reference, so that data must outlive them. The answerer, the sheet hook and the
 * right-click flag are shared by the whole program; tests that set them put them back at the end.
 */
#include <gtest/gtest.h>

#include "platform/controls/combo_box.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/amount_list_box.h"
#include "ui/battle_dialog.h"
#include "ui/notify_list_box.h"
#include "ui/phase_view.h"
#include "ui/picture_chance.h"
#include "ui/quantity_dialog.h"
#include "ui/question.h"
#include "ui/sheet_view.h"
#include "windows/test_window.h"

// ---- lists

TEST(NotifyListBox, ShowsItsRowsAndTheirMenus) {
  CHeadlessDesktop desktop;
  class CListWnd : public CTestWnd {
   public:
    Log log;
    void OnNotice(int, ENotice notice) override { log.push_back(std::to_string(static_cast<int>(notice))); }
  };
  auto& wnd = CWnd::Create<CListWnd>();
  wnd.CreateTop(nullptr, {0, 0, 400, 300}, {});
  // An ampersand in a Windows menu text marks the shortcut letter after it. The third name holds
  // one and is handed to the menu, and the "i" typed later must still reach its command.
  std::vector<std::string> aNames{"赤城", "加賀", "P&W"};
  constexpr CColumn kColumns[] = {{2, 60}, {80, 110, "", kRight}};
  CNotifyListBox list;
  list.getRow = [&](int i) { return CListRow{{aNames[i], {std::to_string(i), kRed}}, kWhite, kBlue}; };
  // The command runs after getMenu has returned, so i is captured by value. A reference to the
  // parameter would dangle by then.
  list.getMenu = [&](int i) { return RecordMenu(aNames[i], [&, i] { wnd.log.push_back("show " + aNames[i]); }); };
  list.Create(wnd, 5, {10, 10, 210, 190}, kColumns);
  list.Refill(3);
  const std::string strDouble = std::to_string(static_cast<int>(ENotice::kDoubleClicked));
  desktop.Play([&](CPlayer& player) {
    player.Wait(0);
    EXPECT_EQ(list.GetItemRect(0).Height(), 18);
    EXPECT_EQ(desktop.GetScreen().GetPixel({11, 11}), kBlue);
    // Rows are 18 high, so y 30 falls in row 1 (18 to 35) and y 40, used below, in row 2 (36 to
    // 53).
    player.MoveTo(list, {20, 30});
    player.DoubleClick();
    EXPECT_EQ(desktop.GetScreen().GetPixel({11, 30}), kWhite) << "the selected row is inverted";
    EXPECT_EQ(wnd.log.back(), strDouble);
    player.Key(kKeySpace);
    EXPECT_EQ(wnd.log.back(), strDouble);

    player.MoveTo(list, {20, 40});
    player.RightClick();
    EXPECT_EQ(list.GetCurSel(), 2) << "the row under the cursor";
    EXPECT_EQ(player.GetCursorPos(), list.ClientToScreen(CPoint{20, 40})) << "5, 5 inside the menu";
    // Escape leaves the menu without running its command. The menu key then opens it for the
    // selected row, index 2, which is why "show P&W" is logged.
    player.Key(kKeyEscape);
    player.Key(kKeyMenu);
    player.Type("i");
    EXPECT_EQ(wnd.log.back(), "show P&W");

    // The names shrink before the refill, so getRow isn't asked for an index beyond their end. The
    // selection was 2 and has to drop to 1.
    aNames.pop_back();
    player.Start([&] { list.Refill(2); });
    EXPECT_EQ(list.GetCurSel(), 1) << "its row is gone: the last one";
  });
}

TEST(NotifyListBox, RowsAndColumnsHaveColoursOfTheirOwn) {
  CHeadlessDesktop desktop;
  auto& wnd = CTestWnd::Open({0, 0, 400, 300});
  constexpr CColor kBand(96, 0, 0), kSelectedRed(168, 0, 0);
  constexpr CColumn kColumns[] = {{2, 60}, {60, 90, "", kRight, true}, {90, 120, "", kRight, true}};
  constexpr CColumn kWideColumns[] = {{2, 150}};
  CNotifyListBox list;
  // The cells are empty so that the pixels read below show the ground of the row and not a stroke
  // of some letter.
  list.getRow = [](int i) { return CListRow{{"", "", ""}, i == 1 ? kRed : kWhite, kBlue}; };
  list.Create(wnd, 5, {10, 10, 210, 190}, kColumns);
  list.Refill(3);
  // In the name, in the band, behind the columns.
  const auto colours = [&](int nRow) {
    std::vector<CColor> aColours;
    // The banded columns run from 60 to 120: 10 lies before them, 89 on the last pixel of the
    // first, 140 past both. The y is the middle of a row, for row 1 it is 18 + 9 = 27.
    for (const int x : {10, 89, 140})
      aColours.push_back(desktop.GetScreen().GetPixel(list.ClientToScreen(CPoint{x, nRow * 18 + 9})));
    return aColours;
  };
  const std::vector<CColor> aPlain{kBlue, kBand, kBlue}, aRefused(3, kBlue);  // red can't be read on the band
  desktop.Play([&](CPlayer& player) {
    player.Wait(0);
    EXPECT_EQ(colours(0), aPlain);
    EXPECT_EQ(colours(1), aRefused);
    player.Click(list, {20, 27});
    EXPECT_EQ(colours(1), std::vector(3, kSelectedRed)) << "a refused row is selected";
    player.Click(list, {20, 9});
    EXPECT_EQ(colours(0), std::vector(3, kWhite));
    EXPECT_EQ(colours(1), aRefused);

    // The row stays selected but no longer shows it. The new column has no band, so x 89, which
    // was in one before, must now have the plain ground too.
    player.Start([&] {
      list.m_bShowsSelection = false;
      list.SetColumns(kWideColumns);
    });
    EXPECT_EQ(list.GetCurSel(), 0);
    EXPECT_EQ(colours(0), std::vector(3, kBlue));
  });
}

// ---- amounts

namespace {
class CProductDlg : public CQuantityDlg {
 public:
  static constexpr CSpot kSpots[] = {{kQuantityField, {.place = {100, 20, 160, 36}}},
                                     {kCancel, {.place = {10, 60, 90, 80}}},
                                     {kOk, {.place = {100, 60, 180, 80}}}};
  // The spots are static, so they exist before the base constructor gets them and stay valid as
  // long as any dialog made from them.
  CProductDlg() : CQuantityDlg(nullptr, "生産", "none.bmp", CSize{200, 100}, kSpots) {}
  int GetMaxQuantity() const override { return 500; }
};
}  // namespace

TEST(QuantityDialog, AllInputEndsInOneAmount) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CProductDlg dialog;
  // Looks the field up at each call and casts it without a check: the dialog must be open, and its
  // child with this id must be a CEdit.
  auto field = [&] { return static_cast<CEdit*>(dialog.GetChild(kQuantityField))->GetText(); };
  auto center = [&](int nSpot) { return dialog.ClientToScreen(RectCenter(dialog.FindSpot(nSpot)->layout.place)); };
  desktop.Play([&](CPlayer& player) {
    // DoModal doesn't return before the dialog ends. Started this way it stays open while the
    // script goes on.
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(player.GetCursorPos(), center(kQuantityField));
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "nothing is not an amount";
    player.Type("50");
    EXPECT_EQ(dialog.m_nQuantity, 50);
    EXPECT_EQ(player.GetCursorPos(), center(kOk));
    // The digits are added to the 50 already there: 500, then 5000, which GetMaxQuantity cuts back
    // to 500.
    player.Type("00");
    EXPECT_EQ(field(), "500");
    // Space asks for as much as there can be. The field shows the word, m_nQuantity holds the real
    // limit of 500, and m_nRequested keeps the wish itself.
    player.Key(kKeySpace);
    EXPECT_EQ(field(), "最大");
    EXPECT_EQ(dialog.m_nQuantity, 500);
    EXPECT_EQ(dialog.m_nRequested, kMaximumAmount);
    player.Type("7");
    EXPECT_EQ(field(), "7") << "in the place of the word";
    player.Key(kKeyBackspace);
    EXPECT_EQ(field(), "0");

    player.Click(center(kQuantityField));  // the field passes the press on to the spot below it
    // The keys below are meant for the calculator. If it isn't there, ASSERT leaves the script
    // instead of typing into the dialog. The first Enter closes just the calculator and hands over
    // its 12; the second ends the dialog.
    ASSERT_EQ(player.GetWindow().GetCaption(), "電卓");
    player.Type("12");
    player.Key(kKeyEnter);
    EXPECT_EQ(field(), "12");
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.GetResult(), kOk);
    EXPECT_EQ(dialog.m_nQuantity, 12);
  });
}

TEST(AmountFields, EachHasItsCalculatorAndItsRule) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  int aAmounts[2] = {};
  CAmountField aFields[2];
  // The fields lie at x 20 and 270, each 60 wide. Their callbacks run long after the loop, so i is
  // copied. A field doesn't limit the amount itself: the callback cuts it at 500 and shows the
  // result.
  for (int i = 0; i < 2; ++i)
    aFields[i].Create(wnd, 10 + i, CRect::At(20 + 250 * i, 20, 60, 16), [&, i](int nAmount) {
      aAmounts[i] = std::min(nAmount, 500);
      aFields[i].ShowAmount(aAmounts[i]);
    });
  desktop.Play([&](CPlayer& player) {
    player.Click(aFields[0]);
    EXPECT_EQ(player.GetWindow().GetCaption(), "電卓");
    // The point is inside the second field (270 to 330), outside the first. The first calculator
    // is given up without an amount, and 700 goes to the second field, whose callback makes it
    // 500.
    player.Click(wnd, {290, 28});  // the second one, beside the first one's calculator
    player.Type("700");
    player.Key(kKeyEnter);
    EXPECT_EQ(aAmounts[0], 0) << "turned away from";
    EXPECT_EQ(aAmounts[1], 500);
    EXPECT_EQ(aFields[1].GetText(), "500");
    player.Key(kKeySpace);
    // kMaximumAmount passes through the callback's min unchanged, so ShowAmount receives it and
    // shows the word instead of a number.
    EXPECT_EQ(aAmounts[1], kMaximumAmount);
    EXPECT_EQ(aFields[1].GetText(), "最大");
    // Only the plain 7 is taken. The full-width digit and the letter are dropped.
    player.Type("８7a");
    EXPECT_EQ(aFields[1].GetText(), "7") << "in its place";
    player.Key(kKeyBackspace);
    EXPECT_EQ(aFields[1].GetText(), "0");
    // Pasting picks the digits out of the text, so "x1y2" gives 12. The longer text further down
    // is refused as a whole; were it taken, the callback would have left 500.
    desktop.GetHeadless().SetClipboard("x1y2");
    player.Key('V', {.bControl = true});
    EXPECT_EQ(aAmounts[1], 12);
    desktop.GetHeadless().SetClipboard("12345678");
    player.Key('V', {.bControl = true});
    EXPECT_EQ(aAmounts[1], 12) << "more digits than a number has";
  });
}

TEST(AmountLists, TakeAmountsByMouseAndKeyOrTellWhyNot) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  constexpr CColumn kColumns[] = {{2, 60}};
  std::vector<int> aAmounts{0, 0};
  Log log;
  CAmountListBox list;
  list.getRow = [&](int i) { return CListRow{{std::to_string(aAmounts[i])}}; };
  // A null pointer means the row takes amounts. Any text is the reason it doesn't, and is put to
  // the player as a question.
  list.getRefusal = [](int i) { return i == 1 ? "攻撃参加不可" : nullptr; };
  list.getAmount = [&](int i) { return aAmounts[i]; };
  // kMaximumAmount has to be tested before the min, which would otherwise let it through as if it
  // were an ordinary amount.
  list.setAmount = [&](int i, int nAmount) { aAmounts[i] = nAmount == kMaximumAmount ? 9 : std::min(nAmount, 9); };
  list.Create(wnd, 5, {10, 10, 210, 190}, kColumns);
  list.Refill(2);
  // The comma logs the text first and then answers 1, so no question waits for a player.
  SetAnswerer([&](const CQuestion& question) { return log.push_back(question.strText), 1; });
  desktop.Play([&](CPlayer& player) {
    const auto press = [&](int nKey) { return player.Key(nKey), aAmounts[0]; };
    player.MoveTo(list, {20, 9});
    player.DoubleClick();
    ASSERT_EQ(player.GetWindow().GetCaption(), "電卓");
    player.Type("7");
    player.Key(kKeyEnter);
    EXPECT_EQ(aAmounts[0], 7);
    // Digits typed at the list begin a new amount instead of adding to the 7, and the leading zero
    // drops out: 05 is 5.
    player.Type("05");
    player.Key(kKeyEnter);
    EXPECT_EQ(aAmounts[0], 5);
    EXPECT_EQ(press(kKeySpace), 9);
    EXPECT_EQ(press(kKeyRight), 9);
    EXPECT_EQ(press(kKeyLeft), 8);
    EXPECT_EQ(press(kKeyDelete), 0);
    // setAmount has no lower bound, so it is the list that stops at 0. The upper stop at 9 is the
    // one set in setAmount.
    EXPECT_EQ(press(kKeyLeft), 0);
    EXPECT_EQ(press(kKeyRight), 1);

    player.MoveTo(list, {20, 27});
    // Three attempts on the refused row bring two messages, and none of them changes its amount.
    player.DoubleClick();
    player.Key(kKeySpace);
    player.Key(kKeyRight);
    EXPECT_EQ(log, (Log{"攻撃参加不可", "攻撃参加不可"}));
    EXPECT_EQ(aAmounts[1], 0);
    // The only column ends at 60, so x 150 shows bare ground. The check asks for clearly more red
    // than green, not for an exact colour.
    const CColor ground = desktop.GetScreen().GetPixel(list.ClientToScreen(CPoint{150, 27}));
    EXPECT_GT(ground.Red(), ground.Green() + 100) << "chosen, it still is a red row";
  });
  // The answerer refers to the local log and must go before it does. A failed ASSERT leaves only
  // the script, so this line is still reached.
  SetAnswerer({});
}

// ---- sheets

namespace {
// A sheet that just counts. Its record number moves with the arrows and its one spot of its own,
// 100, runs whatever onAction a test has set.
class CNumberSheet : public CSheetView {
 public:
  static constexpr CSize kSize{400, 300};
  static constexpr CSpot kSpots[] = {{kPreviousRecord, {.place = {10, 10, 30, 30}}},
                                     {kNextRecord, {.place = {40, 10, 60, 30}}},
                                     {kCloseSheet, {.place = {70, 10, 90, 30}}},
                                     {100, {.place = {100, 10, 120, 30}}}};
  CNumberSheet() : CSheetView("none.bmp", kSpots) {}

  int nRecord = 0;
  int nActions = 0;
  std::function<void()> onAction;

  void OnStepRecord(int nBy) override {
    // Steps are taken only with leave from CanChangeRecord, which refuses while a CHeldSheet holds
    // the sheet.
    if (CanChangeRecord()) nRecord += nBy;
  }
  void OnSpot(int) override {
    ++nActions;
    if (onAction) onAction();
  }
};
}  // namespace

TEST(Sheets, ArrowsRepeatWhileTheyAreHeld) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  CRect saved;
  CInfoWindow<CNumberSheet> window("数", saved, CNumberSheet::kSize);
  CNumberSheet& sheet = window.Open(frame);
  desktop.Play([&](CPlayer& player) {
    player.MoveTo(sheet, {50, 20});
    player.Press();
    EXPECT_EQ(sheet.nRecord, 1);
    // The press itself makes the first step; holding it for 1100 ms adds two more.
    player.Wait(1100);
    EXPECT_EQ(sheet.nRecord, 3);
    player.Release();
    player.Wait(1000);
    EXPECT_EQ(sheet.nRecord, 3);

    // Two presses lead from 3 to 5. Held from the second press of a double click, the arrow
    // repeats sooner: 400 ms are enough for two steps.
    player.Press();
    player.Release();
    player.Press();  // the second press of a double click
    EXPECT_EQ(sheet.nRecord, 5);
    player.Wait(400);
    EXPECT_EQ(sheet.nRecord, 7);
    player.MoveTo(sheet, {200, 200});
    player.Wait(400);
    EXPECT_EQ(sheet.nRecord, 7) << "no longer lit";
    player.Release();

    player.Key(kKeyLeft);
    EXPECT_EQ(sheet.nRecord, 6);
    player.MoveTo(sheet, {110, 20});
    player.DoubleClick();
    // The arrows used above don't arrive at OnSpot, or this count would be higher, and a double
    // click on the spot acts once.
    EXPECT_EQ(sheet.nActions, 1);
  });
}

TEST(Sheets, KeepTheirRecordWhileADialogIsOpen) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  CRect saved;
  CInfoWindow<CNumberSheet> window("数", saved, CNumberSheet::kSize);
  CNumberSheet& sheet = window.Open(frame);
  Log log;
  CHeldSheet::onDialog = [&](bool bOpen) { log.push_back(bOpen ? "open" : "closed"); };
  SetAnswerer([&](const CQuestion& question) { return log.push_back(question.strText), 1; });
  sheet.onAction = [&] {
    // The inner hold ends while the outer one still stands. The step after it must be refused all
    // the same, so releasing one hold may not free a sheet that another still keeps. The refusal
    // is logged between the two "closed".
    const CHeldSheet held(sheet);
    { const CHeldSheet second(sheet); }
    sheet.OnStepRecord(1);
  };
  desktop.Play([&](CPlayer& player) { player.Click(sheet, {110, 20}); });
  EXPECT_EQ(log, (Log{"open", "open", "closed", "データホールド", "closed"}));
  EXPECT_EQ(sheet.nRecord, 0);
  CHeldSheet::onDialog = {};
  SetAnswerer({});
}

TEST(Sheets, ComeBackWhereThePlayerLeftThem) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame({100, 100, 700, 700});
  // An empty rectangle means no place has been saved yet: the first window is centred on its
  // frame, whose middle is (100 + 700) / 2 = 400 both ways.
  CRect saved;
  CInfoWindow<CNumberSheet> window("数", saved, CNumberSheet::kSize);
  desktop.Play([&](CPlayer& player) {
    CNumberSheet* pSheet = nullptr;
    player.Start([&] { pSheet = &window.Open(frame); });
    EXPECT_EQ(pSheet->GetClientRect().Size(), CNumberSheet::kSize);
    EXPECT_EQ(RectCenter(pSheet->GetTopWindow()->GetWindowRect()), (CPoint{400, 400}));
    // The window is moved and then minimised, so that what is remembered can be told apart: it
    // must be the place {20, 30}, not that of the minimised window.
    player.Start([&] {
      pSheet->GetTopWindow()->SetPosition({20, 30});
      pSheet->GetTopWindow()->Minimise();
    });
    player.Start([&] { EXPECT_EQ(&window.Open(frame), pSheet) << "there is one of a kind"; });
    player.Click(*pSheet, {80, 20});
    EXPECT_FALSE(window.IsOpen());
    // After a closing, pSheet is taken from Open again before it is used.
    player.Start([&] { pSheet = &window.Open(frame); });
    EXPECT_EQ(pSheet->GetTopWindow()->GetWindowRect().TopLeft(), (CPoint{20, 30}));
    player.Key(kKeyEscape);
    EXPECT_FALSE(window.IsOpen());
  });
}

TEST(Sheets, AWindowFromALargerScreenFits) {
  CHeadlessDesktop desktop;
  CFrameWnd& frame = OpenMainFrame();
  // Far larger than the desktop, so the window must be cut to exactly the work area instead of
  // opening partly out of reach.
  CRect saved{0, 0, 30000, 30000};
  CInfoWindow<CNumberSheet> window("数", saved);
  EXPECT_EQ(window.Open(frame).GetTopWindow()->GetWindowRect(), desktop.GetWorkArea());
}

// ---- phase screens

namespace {
// A phase that counts how often it is asked to end and how often a row is used, which lets the
// tests tell who got a key.
class CTestPhase : public CPhaseView {
 public:
  static constexpr CSpot kSpots[] = {{kEndPhase, {.place = {900, 630, 1000, 655}, .lit = {0, 660}}}};
  CTestPhase() : CPhaseView("none.bmp", kSpots) {}
  int nAsked = 0;
  int nUsed = 0;
  bool bUsesRows = true;
  CNotifyListBox list;
  void OnInitialUpdate() override {
    list.getRow = [](int) { return CListRow{{"行"}}; };
    list.Create(*this, 1240, {10, 10, 100, 100}, std::vector<CColumn>{{0, 90}});
    list.Refill(3);
    // Begin comes last, when the list has been created and filled, because the list passed here is
    // to have the focus.
    Begin(&list);
  }
  void OnNotice(int nId, ENotice notice) override {
    CPhaseView::OnNotice(nId, notice);
    // The comparison adds 1 or 0. Enter on a row arrives as the same notice as a double click, so
    // both count as use.
    nUsed += notice == ENotice::kDoubleClicked;
  }
  bool UsesRows() const override { return bUsesRows; }
  void EndPhase() override {
    // The first request is only counted, as if the player had been asked to confirm. From the
    // second on the end is posted.
    if (++nAsked > 1) PostPhaseEnd();
  }
};

class PhaseScreens : public testing::Test {
 protected:
  class CMainFrame : public CFrameWnd {
   public:
    Log log;
    void OnStep(CStep& step) override { log.push_back(std::to_string(step.nCode)); }
  };

  PhaseScreens() { frame.CreateTop(nullptr, {0, 0, 1040, 700}, {}); }
  // atOnce runs in the same step as the creation, so what it queues or changes is there before the
  // view handles any input.
  void Open(CPlayer& player, const std::function<void()>& atOnce = {}) {
    player.Start([&] {
      pView = &frame.CreateView<CTestPhase>();
      pView->OnInitialUpdate();
      if (atOnce) atOnce();
    });
  }

  // Members are built in the order they are declared. The desktop must stay above the frame, which
  // is created on it.
  CHeadlessDesktop desktop;
  CMainFrame& frame = CWnd::Create<CMainFrame>();
  CTestPhase* pView = nullptr;
};

}  // namespace

TEST_F(PhaseScreens, EndOnceAndNotBeforeTheyAreSeen) {
  desktop.Play([&](CPlayer& player) {
    Open(player, [&] {  // while it opens the player presses on, meaning the screen before
      const CPoint end = pView->ClientToScreen(RectCenter(CTestPhase::kSpots[0].layout.place));
      for (int i = 0; i < 3; ++i) {
        // Pushed straight into the input queue, these keys and presses are waiting already when
        // the view has opened. None of them may count as a request to end.
        desktop.GetHeadless().Push({.kind = CInputEvent::kKeyDown, .at = end, .key = {.nKey = kKeyEscape}});
        desktop.GetHeadless().Push({.kind = CInputEvent::kLeftDown, .at = end});
      }
    });
    EXPECT_EQ(pView->nAsked, 0);
    EXPECT_TRUE(pView->list.HasFocus());
    EXPECT_TRUE(pView->IsSpotLit(kEndPhase));
    player.Key(kKeyEscape);
    EXPECT_EQ(pView->nAsked, 1) << "the list passes the key on";
    EXPECT_TRUE(frame.log.empty());
    // The first click is the second request and posts the end. The click and the Escape after it
    // must not post another, so the log holds a single step.
    player.Click();
    player.Click();
    player.Key(kKeyEscape);
    EXPECT_EQ(frame.log, Log{std::to_string(kStepEndPhase)});
  });
}

TEST_F(PhaseScreens, TakeOnlyKeysThatAreMeantForThem) {
  desktop.Play([&](CPlayer& player) {
    Open(player);
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 0) << "he was choosing in the list";
    EXPECT_EQ(pView->nUsed, 1);

    player.Wait(300);
    // A window that opens and goes at once leaves keys behind that were meant for it. Escape and
    // its repeat are ignored now, but taken after a pause of 600 ms.
    CTestWnd::Open({400, 300, 600, 400}).DestroyWindow();
    player.KeyDown(kKeyEscape);
    player.KeyDown(kKeyEscape, true);
    EXPECT_EQ(pView->nAsked, 0) << "for the window that has just gone";
    player.Wait(600);
    player.KeyDown(kKeyEscape);
    EXPECT_EQ(pView->nAsked, 1);
    player.Wait(300);
    CTestWnd::Open({400, 300, 600, 400}).DestroyWindow();
    player.KeyDown(kKeyEnter);
    EXPECT_EQ(pView->nUsed, 1);
    // An arrow key shows that the player has turned to the list, so the Enter after it counts
    // without any pause.
    player.KeyDown(kKeyUp);
    player.KeyDown(kKeyEnter);
    EXPECT_EQ(pView->nUsed, 2) << "he goes on in the list";

    player.MoveTo(*pView, {500, 500});
    // The last input before the window goes is now a press of the mouse. Enter can't be a leftover
    // from typing, and it works at once on the lit button.
    player.Press();
    player.Release();
    CTestWnd::Open({400, 300, 600, 400}).DestroyWindow();
    player.MoveTo(*pView, {950, 640});
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 2) << "the button is lit, and he has closed the window with the mouse";
  });
}

TEST_F(PhaseScreens, EnterGoesOnWhereverThePlayerHasClicked) {
  desktop.Play([&](CPlayer& player) {
    Open(player);
    frame.GetToolBar().SetButtons(nullptr, {kFirstControl}, frame.GetMenu());
    frame.RecalcLayout();
    const CPoint empty{500, 400};
    player.Click(*pView, empty);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 1);
    player.Click(pView->list, {20, 30});
    // Moving the mouse away isn't leaving the list; only a click on the empty ground is. A click
    // on the tool bar, further down, doesn't take Enter from the list either.
    player.MoveTo(*pView, empty);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nUsed, 1) << "he is choosing in the list";
    player.Click(frame.GetToolBar(), {20, 13});
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nUsed, 2) << "and goes on with it";
    player.Click(*pView, empty);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 2);
  });
}

TEST_F(PhaseScreens, EnterLeadsFromAFilterToTheList) {
  CComboBox filter;
  desktop.Play([&](CPlayer& player) {
    Open(player, [&] {
      // A row is selected beforehand, so that the second Enter finds one to use. The first only
      // leads out of the filter and neither ends the phase nor uses the row.
      pView->list.SetCurSel(0);
      filter.Create(*pView, 1241, {200, 10, 300, 30});
      filter.SetCount(3);
      filter.SetFocus();
    });
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 0);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nUsed, 1);
  });
}

TEST_F(PhaseScreens, AListThatIsOnlyReadLeavesEnterToThem) {
  desktop.Play([&](CPlayer& player) {
    Open(player);
    pView->bUsesRows = false;
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    EXPECT_EQ(pView->nAsked, 1);
  });
}

// ---- battles

// Two volleys at a target. What is hit depends on chance alone.
class CTestBattle {
 public:
  // ShowVolley does nothing here, so a plain CScreen lets the battle run unseen.
  class CScreen : public CBattleScreen {
   public:
    virtual void ShowVolley(int /*nShells*/) {}
  };

  void Fight(CScreen& screen) {
    screen.ShowMessage("開始");
    for (int i = 0; i < 2; ++i) {
      // A volley takes two draws, one before it is shown and one after. If a screen drew from
      // Random in between, the hits and all later chance would differ from an unseen battle.
      const int nShells = Random(6) + 1;
      screen.ShowVolley(nShells);
      screen.PlayEffect({.nCode = 10}, i);  // the film is missing here: it goes on
      m_nHits += Random(nShells + 1);
      screen.Refresh();
    }
    m_bEnded = true;
  }
  int m_nHits = 0;
  bool m_bEnded = false;
};

class CTestBattleDlg : public CBattleDlg<CTestBattle::CScreen> {
 public:
  // The battle is captured by reference and fought from inside the dialog, so it must outlive the
  // dialog.
  explicit CTestBattleDlg(CTestBattle& battle)
      : CBattleDlg(
            nullptr, "戦闘", "none.bmp", [&](auto& screen) { battle.Fight(screen); }, CSize{600, 400}) {}
  void ShowVolley(int) override {
    m_stage.Animate(3,
                    [this](int nFrame) { log.push_back(std::to_string(nFrame) + "/" + std::to_string(m_chance(1))); });
  }
  using CBattleDlg::m_stage;
  Log log;

 private:
  // Pictures have a chance of their own. Drawing from it leaves the state of Random alone, which
  // the test below compares.
  CPictureChance m_chance;
};

TEST(Battles, EndTheSameSeenSkippedAndUnseen) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  // The same seed is set before each of the three battles. Hits and final state of this unseen one
  // are the measure for the others.
  SeedRandom(7);
  CTestBattle unseen;
  CTestBattle::CScreen screen;
  unseen.Fight(screen);
  const uint32_t nState = GetRandomState();

  desktop.Play([&](CPlayer& player) {
    SeedRandom(7);
    CTestBattle shown;
    CTestBattleDlg dialog(shown);
    player.Start([&] { dialog.DoModal(); });
    // Tab doesn't dismiss the message, and neither do two seconds of waiting; Space does. Then two
    // volleys of three frames each give the six entries.
    player.Key(kKeyTab);
    player.Wait(2000);
    EXPECT_TRUE(dialog.log.empty()) << "the message waits for the player";
    player.Key(kKeySpace);
    player.Wait(100);
    EXPECT_LT(dialog.log.size(), 3U);
    player.Wait(1000);
    EXPECT_EQ(dialog.log, (Log{"0/0", "1/0", "2/0", "0/0", "1/0", "2/0"}));
    EXPECT_FALSE(dialog.IsWindow());
    EXPECT_EQ(shown.m_nHits, unseen.m_nHits);
    EXPECT_EQ(GetRandomState(), nState);

    SeedRandom(7);
    CTestBattle fast;
    CTestBattleDlg fastDialog(fast);
    // With no animation and messages that close by themselves, the battle ends without a key and
    // draws no frame.
    fastDialog.m_stage.m_bAnimates = false;
    fastDialog.m_stage.m_bAutoMessages = true;
    player.Start([&] { fastDialog.DoModal(); });
    player.Wait(500);
    EXPECT_TRUE(fast.m_bEnded && fastDialog.log.empty());
    EXPECT_EQ(GetRandomState(), nState);
  });
}

TEST(Battles, GoOnUnseenWhenTheirWindowIsClosed) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  CTestWnd::Open({0, 0, 50, 50}, nullptr, "trace");
  CTestBattle battle;
  CTestBattleDlg dialog(battle);
  CheckFlags[CF_RIGHT_CLICK] = 1;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] {
      // The second window was opened later, so the frame is activated to make it the one the
      // player came from and must return to.
      frame.Activate();
      dialog.DoModal();
    });
    player.MoveTo(dialog);
    player.RightClick();
    // The opening message hasn't been answered, yet the battle has been fought to its end: closing
    // the window ends the showing, not the fight.
    EXPECT_TRUE(battle.m_bEnded && !dialog.IsWindow());
    EXPECT_EQ(&player.GetWindow(), &frame) << "the player works on where he was";
  });
  CheckFlags[CF_RIGHT_CLICK] = 0;
}

TEST(Effects, EachWeaponHasItsFilm) {
  // A row names just the fields of the effect that matter to it and leaves the others at their
  // defaults. Then come the expected file, passes and sound.
  struct {
    CEffect effect;
    const char* pszFile;
    int nPasses, nSound;
  } const kCases[] = {
      {{.nCode = 4}, "anime11A.bmp", 3, 5},
      {{.nCode = 5, .bDay = false}, "anime12B.bmp", 3, 5},
      {{.nCode = 36}, "anime14A.bmp", 3, 6},
      {{.nCode = 39, .bAllied = true}, "anime19A.bmp", 3, 6},
      {{.nCode = 77}, "anime15A.bmp", 3, 7},
      {{.nCode = 10, .bFleet = false}, "anime16A.bmp", 3, 8},
      {{.nCode = 70, .bFleet = false}, "anime24.bmp", 1, 8},
      {{.nCode = CEffect::kCoastGuns}, "anime27.bmp", 3, 5},
      {{.nCode = 78, .bAllied = true}, "anime25.bmp", 1, 9},
  };
  for (const auto& known : kCases) {
    const CEffectFilm film = ChooseEffectFilm(known.effect);
    EXPECT_EQ(film.strFile, known.pszFile);
    EXPECT_EQ(film.nPasses, known.nPasses) << film.strFile;
    EXPECT_EQ(film.nSound, known.nSound) << film.strFile;
  }
}
