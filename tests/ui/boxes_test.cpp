/*
 * Plays through the boxes in which the player answers a question, enters an amount or makes a
 * choice, on a headless desktop. Play runs the player's script. Start opens a box inside it and
 * comes back while the box is still open, so the next steps can look at it and answer it. The
 * answer reaches the test's own variable when the box closes, and until then the variable keeps
 * its old value. The message box tests hold a CPlayerAnswers while they ask; the calculator
 * reports through a callback instead.
 */
#include <gtest/gtest.h>

#include "fixtures/controls.h"
#include "platform/text.h"
#include "ui/calculator.h"
#include "ui/choice_dialog.h"
#include "ui/message_box.h"
#include "windows/test_window.h"

namespace {
// While it lives the player answers, as in the program.
class CPlayerAnswers {
 public:
  CPlayerAnswers() { InstallMessageBox(); }
  ~CPlayerAnswers() { SetAnswerer({}); }
};

// The number of a button is also the answer that it gives, 1 for yes and 2 for no.
CWnd& ButtonOf(CPlayer& player, int nId) { return *player.GetWindow().GetChild(nId); }
}  // namespace

TEST(MessageBox, PutsTheCursorOnTheDefaultButtonAndBringsItBack) {
  CHeadlessDesktop desktop;
  const CPlayerAnswers answers;
  CTestWnd::Open();
  int nAnswer = 0;
  auto ask = [&](int nDefault) {
    nAnswer = AskYesNo("既にデータがセーブされています。\n上書きしてよろしいですか？", nDefault);
  };
  desktop.Play([&](CPlayer& player) {
    player.MoveTo({30, 40});
    player.Start([&] { ask(1); });
    EXPECT_EQ(player.GetCursorPos(), RectCenter(ButtonOf(player, 1).GetWindowRect()));
    EXPECT_EQ(ButtonOf(player, 2).GetCaption(), "いいえ(&N)");
    player.Click();
    EXPECT_EQ(nAnswer, 1);
    EXPECT_EQ(player.GetCursorPos(), (CPoint{30, 40}));

    player.Start([&] { ask(2); });
    EXPECT_EQ(player.GetCursorPos(), RectCenter(ButtonOf(player, 2).GetWindowRect()));
    player.Key(kKeyEnter);
    EXPECT_EQ(nAnswer, 2);
    player.Start([&] { ask(2); });
    // The letter wins over the default button, which is no here, and below Escape means no
    // although the default is yes.
    player.Key('Y');
    EXPECT_EQ(nAnswer, 1);
    player.Start([&] { ask(1); });
    player.Key(kKeyEscape);
    EXPECT_EQ(nAnswer, 2);
    player.Start([&] { nAnswer = Ask({.strText = "終"}); });
    EXPECT_FALSE(player.GetWindow().GetChild(2)) << "one button";
    player.Key(kKeyEscape);
    EXPECT_EQ(nAnswer, 2);
  });
}

TEST(MessageBox, WaitsForItsAnswerWhateverElseCloses) {
  CHeadlessDesktop desktop;
  const CPlayerAnswers answers;
  CTestWnd& frame = CTestWnd::Open();
  CCalculatorWnd calculator;
  int nAnswer = 0;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { calculator.Open(frame, {100, 100, 160, 114}, {}); });
    player.Start([&] { nAnswer = AskYesNo("台風が接近しています。"); });
    EXPECT_FALSE(calculator.IsWindow()) << "the player has to turn to the question";
    // Still 0: the calculator closing mustn't end the wait for the question.
    EXPECT_EQ(nAnswer, 0);
    player.Key(kKeyEnter);
    EXPECT_EQ(nAnswer, 1);
    EXPECT_EQ(&player.GetWindow(), &frame);
  });
}

TEST(MessageBox, IsAsLargeAsItsTextNeeds) {
  CHeadlessDesktop desktop;
  const CPlayerAnswers answers;
  CTestWnd::Open();
  std::string strReport;
  for (int i = 1; i <= 12; ++i) strReport += Format("%2d行目\n", i);
  desktop.Play([&](CPlayer& player) {
    auto sizeOf = [&](CQuestion question) {
      player.Start([question] { Ask(question); });
      const CSize size = player.GetWindow().GetClientRect().Size();
      player.Key(kKeyEnter);
      return size;
    };
    // One line is 14 high, and 46 goes to the gaps and the button. Further lines add 14 and 3
    // between them, so two make 46 + 28 + 3 = 77. A column is 7 wide: 50 make 350, or 175 when
    // wrapped at 25.
    EXPECT_EQ(sizeOf({.strText = "終"}), (CSize{88 + 42, 7 + 14 + 7 + 25 + 7}));
    EXPECT_EQ(sizeOf({.strText = "終", .strSecond = "詳細"}).cx, 178 + 42);
    EXPECT_EQ(sizeOf({.strText = std::string(50, 'x')}).cx, 350 + 42);
    EXPECT_EQ(sizeOf({.strText = std::string(50, 'x'), .nWrapColumns = 25}), (CSize{175 + 42, 74 + 3}));
    EXPECT_EQ(sizeOf({.strText = strReport}).cy, 46 + 12 * 14 + 11 * 3);
    // With scrolling the box stays at ten rows, 206 high instead of 247, so two of the twelve
    // lines have to be scrolled to.
    EXPECT_EQ(sizeOf({.strText = strReport, .bScrolls = true}).cy, 46 + 10 * 16);
    player.Start([&] { Ask({.strText = strReport, .bScrolls = true}); });
    auto& report = GetControl<CEdit>(player.GetWindow());
    player.MoveTo(report);
    player.Wheel(-1);
    EXPECT_EQ(report.GetFirstLine(), 1);
  });
}

TEST(MessageBox, ClosesItselfAndStandsWhereItIsWanted) {
  CHeadlessDesktop desktop;
  const CPlayerAnswers answers;
  CTestWnd& frame = CTestWnd::Open();
  int nAnswer = 0;
  CPoint remembered = kUnsetPoint;
  desktop.Play([&](CPlayer& player) {
    player.Start(
        [&] { nAnswer = Ask({.strText = "第１ラウンド", .strSecond = "中止", .nDefault = 2, .nCloseAfterMs = 500}); });
    player.Wait(499);
    EXPECT_EQ(nAnswer, 0);
    player.Wait(1);
    // Time running out gives 1, though the default is the second button.
    EXPECT_EQ(nAnswer, 1);

    // The second place lies off the screen of 1040 by 750, so the box is pushed back until its
    // corner touches the screen's. It also shows that m_ptTopLeft counts and not the place
    // remembered from the first pass.
    for (const CPoint at : {CPoint{200, 150}, CPoint{2000, 2000}}) {
      CMessageBoxDlg box(&frame, {.strText = "終"});
      box.m_ptTopLeft = at;
      box.m_pRememberedPos = &remembered;
      player.Start([&] { box.DoModal(); });
      const CRect rect = box.GetWindowRect();
      EXPECT_EQ(rect.TopLeft(), at.x == 200 ? at : (CPoint{1040 - rect.Width(), 750 - rect.Height()}));
      player.Start([&] { box.SetPosition({300, 310}); });
      player.Key(kKeyEnter);
      EXPECT_EQ(remembered, (CPoint{300, 310}));
    }
  });
}

TEST(Calculator, TakesAmountsByKeyAndMouse) {
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({200, 200, 800, 600});
  CCalculatorWnd calculator;
  std::vector<int> aAmounts;
  desktop.Play([&](CPlayer& player) {
    auto open = [&] {
      player.Start([&] { calculator.Open(frame, {100, 100, 160, 114}, [&](int n) { aAmounts.push_back(n); }); });
    };
    auto typed = [&](const std::string& strText, int nKey) {
      open();
      player.Type(strText);
      player.Key(nKey);
      return aAmounts.empty() ? -2 : aAmounts.back();
    };
    auto click = [&](ECalculatorKey key) {
      player.Click(calculator, RectCenter(kCalculatorKeys[static_cast<size_t>(key)].place));
    };

    player.MoveTo({210, 230});
    open();
    EXPECT_EQ(player.GetCursorPos(), calculator.ClientToScreen(RectCenter(kCalculatorKeys[13].place)));
    player.Click();
    EXPECT_EQ(aAmounts, std::vector{kMaximumAmount});
    EXPECT_FALSE(calculator.IsWindow());
    EXPECT_EQ(player.GetCursorPos(), (CPoint{210, 230}));

    // The point adds three zeros. An amount has at most nine digits: 999999 still takes them,
    // 1000000 doesn't, and of ten digits the last is dropped.
    EXPECT_EQ(typed("1.", kKeyEnter), 1000);
    EXPECT_EQ(typed("999999.", kKeyEnter), 999999000);
    EXPECT_EQ(typed("1000000.", kKeyEnter), 1000000) << "no room for three more zeros";
    EXPECT_EQ(typed("1234567899", kKeyEnter), 123456789);
    // The zeros before the 5 add nothing, whether typed or from the point.
    EXPECT_EQ(typed("0.05", kKeyEnter), 5);
    EXPECT_EQ(typed("", kKeyEnter), 0);
    EXPECT_EQ(typed("7", kKeySpace), kMaximumAmount);
    open();
    // The maximum given by the space bar just before isn't remembered, and neither is the 0 before
    // that, so this goes back to the 5 from 0.05.
    click(ECalculatorKey::kRecall);
    EXPECT_EQ(aAmounts.back(), 5) << "the last amount that was not 0";

    open();
    for (int key : {4, 2, 8}) click(static_cast<ECalculatorKey>(key));
    click(ECalculatorKey::kBack);
    player.Drag(calculator.ClientToScreen(RectCenter(kCalculatorKeys[1].place)),
                calculator.ClientToScreen(CPoint{4, 4}));
    click(ECalculatorKey::kConfirm);
    EXPECT_EQ(aAmounts.back(), 42) << "a key that is left before it is released doesn't act";

    // Neither Escape nor a click on the owner may report an amount, so the count has to stay.
    const size_t nCount = aAmounts.size();
    open();
    player.Key(kKeyEscape);
    EXPECT_FALSE(calculator.IsWindow());
    open();
    player.Click(frame, {20, 20});
    EXPECT_FALSE(calculator.IsWindow()) << "the player has turned to its owner";
    EXPECT_EQ(aAmounts.size(), nCount);

    open();
    player.Start([&] { calculator.SetPosition({10, 300}); });
    player.Key(kKeyEscape);
    open();
    EXPECT_EQ(calculator.GetWindowRect().TopLeft(), (CPoint{10, 300})) << "where it was last moved";
  });
}

TEST(ChoiceDialog, HoldsItsButtonsHoweverNarrowItsChoicesAre) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  // The choices are one character wide, so the width must come from the two buttons.
  CChoiceDialog dialog(nullptr, "揚陸", {{"機", {{"数", {"一", "二"}}}}}, {{kOk, "OK"}, {kCancel, "中止"}});
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    for (const int nId : {kOk, kCancel}) {
      const CRect button = dialog.GetChild(nId)->GetWindowRect(), window = dialog.GetWindowRect();
      EXPECT_GT(button.left, window.left);
      EXPECT_LT(button.right, window.right);
    }
    player.Key(kKeyEscape);
  });
}
