/*
 * Tests how picture dialogs light, frame and press their spots by mouse and keys, and how they
 * behave under a second dialog or a message. A test first writes a small bitmap into a temporary
 * folder, then makes the desktop, a window and the dialog that loads it. Each face in the bitmap
 * is one flat colour, so a single pixel on the screen tells the state of a spot. Presses end in
 * OnSpot, which logs them by number, and the tests compare that log or the result of the dialog.
 */
#include "ui/picture_window.h"

#include <gtest/gtest.h>

#include "fixtures/temporary_folder.h"
#include "platform/look.h"
#include "ui/amount_field.h"
#include "ui/cursor_back.h"
#include "windows/test_window.h"

namespace {
// The log shows these as numbers: kData is 100, kChange 101, kPage 102 and kRow 103.
enum { kData = 100, kChange, kPage, kRow };
constexpr CSize kClient{124, 100};
// The order here is the order of Tab. A face is given by its corner in the bitmap and is as large
// as the spot, 20 by 10. The row has no faces and is inverted instead.
constexpr CSpot kSpots[] = {
    {kData, {.place = {8, 10, 28, 20}, .lit = {0, 100}, .disabled = {20, 100}}},
    {kChange, {.place = {8, 30, 28, 40}, .lit = {0, 100}, .disabled = {20, 100}}},
    {kPage, {.place = {8, 50, 28, 60}, .lit = {0, 100}, .selected = {40, 100}}},
    {kRow, {.place = {40, 10, 60, 20}}, true},
    {kOk, {.place = {8, 70, 28, 80}, .lit = {0, 100}, .disabled = {20, 100}}},
};
// One pixel inside the corner, to miss the frame drawn on the edge: {9, 11} for kData. An unknown
// id gives {0, 0}, which lies in no spot.
constexpr CPoint In(int nSpot) {
  for (const CSpot& spot : kSpots)
    if (spot.nId == nSpot) return {spot.layout.place.left + 1, spot.layout.place.top + 1};
  return {};
}

// A grey ground; below it the faces: red lit, blue disabled, yellow selected.
struct CPictureFolder : CTemporaryFolder {
  CPictureFolder() {
    // Ten rows higher than the client area, which ends at 100, so the faces are in the bitmap but
    // not in view.
    CPicture picture({124, 110}, kGrey);
    CCanvas canvas(picture);
    canvas.Fill({0, 100, 20, 110}, kRed);
    canvas.Fill({20, 100, 40, 110}, kBlue);
    canvas.Fill({40, 100, 60, 110}, kYellow);
    // EXPECT, because ASSERT returns from the function around it and can't be used in a
    // constructor.
    EXPECT_TRUE(SavePicture(picture, *this / "spots.bmp"));
  }
};

class CSpotDlg : public CPictureDialog {
 public:
  explicit CSpotDlg(CWnd* pParent = nullptr) : CPictureDialog(pParent, "spots", "spots.bmp", kClient, kSpots) {}

  Log log;
  std::function<void(int)> onSpot;
  bool bEnabled = true, bFramed = true;
  int nPage = 0;

  // The page spot can be pressed even when bEnabled is off, which leaves exactly one spot for the
  // tests of disabled ones.
  bool IsSpotEnabled(int nSpot) const override { return nSpot == kPage || bEnabled; }
  bool IsSpotSelected(int nSpot) const override { return nSpot == kPage && nPage == 1; }
  bool IsFramed(int nSpot) const override { return bFramed && CPictureDialog::IsFramed(nSpot); }
  void OnSpot(int nSpot) override {
    // Logged before onSpot runs, since that may open another dialog and not return for a while.
    log.push_back("spot " + std::to_string(nSpot));
    if (nSpot == kPage) nPage = 1;
    if (onSpot) onSpot(nSpot);
  }
  // Reads the screen and not the dialog, so whatever lies over the spot is seen as well.
  CColor Shown(int nSpot) { return Desktop().GetScreen().GetPixel(ClientToScreen(In(nSpot))); }
};
}  // namespace

TEST(HotSpots, LightUpUnderTheMouseAndActOnlyWhenLit) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CSpotDlg dialog;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(dialog.Shown(kOk), kRed) << "the cursor is put on the main button, which lights up as by a real move";
    EXPECT_EQ(dialog.Shown(kData), kGrey);

    player.MoveTo(dialog, In(kRow));
    EXPECT_EQ(dialog.Shown(kOk), kGrey);
    // The grey of the ground is 192, and 255 - 192 = 63.
    EXPECT_EQ(dialog.Shown(kRow), CColor(63, 63, 63)) << "inverted";
    player.MoveTo(dialog, {100, 90});
    player.Press();
    player.Release();
    EXPECT_TRUE(dialog.log.empty());

    player.Click(dialog, In(kPage));
    // The mouse is still on the spot, so the selected face goes before the lit one.
    EXPECT_EQ(dialog.Shown(kPage), kYellow);
    player.MoveTo(dialog, In(kData));
    player.DoubleClick();
    EXPECT_EQ(dialog.log, (Log{"spot 102", "spot 100"})) << "a double click is one action";

    player.MoveTo({0, 0});
    EXPECT_EQ(dialog.Shown(kData), kGrey) << "dark when the mouse has left the window";
  });
}

TEST(HotSpots, APressNeedsNoMoveBeforeIt) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CSpotDlg dialog;
  desktop.Play([&](CPlayer& player) {
    player.MoveTo({520, 375});
    player.Start([&] { dialog.DoModal(); });
    // The dialog moves under a resting cursor and no mouse move follows. The click has to find its
    // spot from its own position.
    player.Start([&] { dialog.SetPosition(player.GetCursorPos() - CPoint{12, 33}); });  // a spot below the cursor
    player.Click();
    EXPECT_EQ(dialog.log, Log{"spot 100"});
  });
}

TEST(HotSpots, DisabledOnesShowItAndKeepTheirKeyFromActing) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CSpotDlg dialog;
  dialog.bEnabled = false;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_EQ(dialog.Shown(kData), kBlue);
    player.Click(dialog, In(kData));
    player.Click(dialog, In(kOk));
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow());
    EXPECT_TRUE(dialog.log.empty());

    player.MoveTo(dialog, In(kPage));
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.log, Log{"spot 102"}) << "what is lit instead";
    // The main button can be chosen again but has no frame, and Enter still goes to the lit page
    // spot. The frame decides, not whether the button is enabled.
    dialog.bEnabled = true;
    dialog.bFramed = false;
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.log.size(), 2u) << "also where it can be chosen, but has no frame";
    dialog.bEnabled = false;
    dialog.bFramed = true;
    CAmountField field;
    player.Start([&] {
      field.Create(dialog, 9, {70, 10, 110, 30}, [](int) {});
      field.SetFocus();
    });
    // Enter after typing belongs to the field. The lit page spot, which took the Enter before,
    // must not get this one.
    player.Type("12");
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.log.size(), 2u) << "that ended the typing";

    dialog.bEnabled = true;
    // bEnabled and bFramed are plain members, and setting them repaints nothing. Without this the
    // frame wouldn't be on the screen to be checked.
    player.Start([&] { dialog.Invalidate(); });
    const CRect& ok = kSpots[4].layout.place;
    EXPECT_EQ(desktop.GetScreen().GetPixel(dialog.ClientToScreen(ok.TopLeft())), kDefaultFrame);
    player.MoveTo(dialog, In(kPage));
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.GetResult(), kOk) << "the framed button, wherever the mouse is";
  });
}

TEST(HotSpots, AreFoundAndPressedWithKeysAlone) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CSpotDlg dialog;
  // In is one pixel inside the spot, so stepping back by one gives its corner, where the frame is
  // drawn.
  const auto isFramed = [&](int nSpot) {
    return desktop.GetScreen().GetPixel(dialog.ClientToScreen(In(nSpot) - CPoint{1, 1})) == kDefaultFrame;
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_TRUE(isFramed(kOk));
    // Arrows go by place: up from kOk at 70 to kPage at 50 and kChange at 30. By the order of the
    // table two steps back would end on kPage.
    player.Key(kKeyUp);
    player.Key(kKeyUp);
    EXPECT_TRUE(dialog.Shown(kChange) == kRed && isFramed(kChange) && !isFramed(kOk));
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.log, Log{"spot 101"}) << "the one with the frame";
    EXPECT_TRUE(isFramed(kOk)) << "the next Enter goes on";
    player.MoveTo(dialog, In(kData));
    // Right leads from kData to kRow beside it, and Space presses that. Two Tabs then pass kOk and
    // wrap round to kData.
    player.Key(kKeyRight);
    player.Key(kKeySpace);
    player.Key(kKeyTab);
    player.Key(kKeyTab);
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.log, (Log{"spot 101", "spot 103", "spot 100"})) << "round, in their order";

    dialog.bEnabled = false;
    player.MoveTo(dialog, In(kData));
    player.Key(kKeyDown);
    EXPECT_TRUE(isFramed(kPage)) << "the only one that can be pressed";
    dialog.bEnabled = true;
    player.MoveTo(dialog, {100, 90});
    CAmountField field;
    player.Start([&] {
      field.Create(dialog, 9, {70, 10, 110, 30}, [](int) {});
      field.SetFocus();
    });
    player.Key(kKeyTab);
    EXPECT_TRUE(isFramed(kData)) << "after the controls";
    player.Key(kKeyTab, {.bShift = true});
    EXPECT_TRUE(field.HasFocus() && !isFramed(kData));
    // Nothing has been typed into the field, so this Enter isn't used up by it and goes on to the
    // framed button.
    player.Key(kKeyEnter);
    EXPECT_EQ(dialog.GetResult(), kOk);
  });
}

TEST(HotSpots, ADialogBeforeTheWindowDimsIt) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open({0, 0, 700, 600});
  CSpotDlg dialog(&frame);
  CSpotDlg inner(&dialog);
  const CPoint away{300, 20};  // of the outer one, beside the inner
  dialog.onSpot = [&](int) {
    // Both objects work for as long as they live and so must stand before DoModal. They go in
    // reverse order, the cursor returning first and the dimming ending after it.
    const CDimmed dimmed(dialog);
    const CCursorBack back;
    inner.DoModal();
  };
  inner.onSpot = [&](int) { inner.EndDialog(5); };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    player.Start([&] { dialog.SetPosition(away); });
    player.Click(dialog, In(kData));
    ASSERT_TRUE(inner.IsWindow());
    // Moved well clear of the outer dialog, whose pixels are read next.
    player.Start([&] { inner.SetPosition({20, 300}); });
    EXPECT_EQ(dialog.Shown(kData), CColor(150, 150, 150)) << "dark before its action, then dimmed";
    player.Click(inner, In(kChange));
    EXPECT_EQ(inner.GetResult(), 5);
    EXPECT_EQ(dialog.Shown(kChange), kGrey);
    EXPECT_EQ(dialog.Shown(kData), kRed) << "the cursor is back";
  });
}

TEST(HotSpots, AMessageLiesOverTheWindowUntilItIsDismissed) {
  const CPictureFolder folder;
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  class CBattle : public CSpotDlg {
   public:
    int nShown = 0;
    void Say(const CPopup& popup) {
      ++nShown;
      ShowPopup(popup);
      // Waits in a loop of its own until the message has gone, so nShown counts the messages
      // begun, including the one on show.
      Desktop().RunUntil([this] { return !HasPopup(); });
    }
    void OnStep(CStep& step) override {
      if (step.nCode == 2) return Say({.strText = "終"});
      for (int i = 0; i < 3; ++i) Say({.strText = " \n 爆撃終了 \n "});
      Say({.strText = "終", .nCloseAfterMs = 500});
      Say({.strText = "終"});
    }
  } dialog;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    // Step 1 shows five messages in turn: three plain ones, one that closes after 500 ms, and a
    // last plain one.
    player.Start([&] { dialog.PostStep(1); });
    // This names the first message only and is not to be used once that is dismissed. Its centre
    // is half the client area, 124 / 2 and 100 / 2.
    const CWnd& popup = *dialog.GetChildren().back();
    EXPECT_EQ(popup.GetWindowRect().Size(), (CSize{74, 46}));
    EXPECT_EQ(RectCenter(popup.GetRectInParent()), (CPoint{62, 50}));
    player.MoveTo(popup);
    player.DoubleClick();  // the first press closes one, the second the next
    EXPECT_EQ(dialog.nShown, 3);
    // Enter dismisses the third message, the fourth goes by itself in the wait, and the fifth is
    // up.
    player.Key(kKeyEnter);
    player.Wait(500);
    EXPECT_EQ(dialog.nShown, 5);
    player.KeyDown(kKeyEscape, true);
    EXPECT_TRUE(dialog.HasPopup()) << "Escape was held since the message before";
    player.KeyDown(kKeyEscape);
    EXPECT_FALSE(dialog.HasPopup());
    EXPECT_TRUE(dialog.log.empty());

    CListBox list;
    player.Start([&] {
      // The list covers the whole client area, so a click on it also meets the message. The first
      // one may only dismiss, leaving nothing selected; the second reaches the list.
      list.Create(dialog, 9, dialog.GetClientRect());
      list.SetCount(20);
      dialog.PostStep(2);
    });
    player.Click(list);
    EXPECT_FALSE(dialog.HasPopup()) << "a list below it doesn't keep the press";
    EXPECT_EQ(list.GetCurSel(), -1);
    player.Click(list);
    EXPECT_GE(list.GetCurSel(), 0);
  });
}
