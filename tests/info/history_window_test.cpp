/*
 * Opens the history window of an aircraft on a small desktop and checks its picture, its text and
 * its scrolling. The pictures and the text file are written first, because the window reads them
 * when it is shown. The same window then serves a second aircraft, and the place in the text is
 * kept only while the aircraft stays the same.
 */
#include <gtest/gtest.h>

#include "data/forces/air.h"
#include "doc/kavrel_doc.h"
#include "fixtures/temporary_folder.h"
#include "info/info_windows.h"
#include "platform/files.h"
#include "windows/test_window.h"

TEST(HistoryWindow, ShowsThePictureAndKeepsThePlaceInTheText) {
  const CTemporaryFolder folder;
  CPicture fallback({640, 158}, kRed);
  // A pixel in the key colour is left out when the picture is laid over the blue ground, so blue
  // shows here and red beside it.
  fallback.SetPixel({0, 0}, kKeyColor);
  ASSERT_TRUE(SavePicture(fallback, MakeDataPath("air0.bmp")));
  ASSERT_TRUE(SavePicture(CPicture({640, 158}, kBlue), MakeDataPath("clsbg1.bmp")));
  // Lines with "?" part the entries. The first has 200 lines, enough to scroll.
  std::string strText = "?\n";
  for (int i = 0; i < 200; ++i) strText += "line\n";
  strText += "?\nother\n";
  ASSERT_TRUE(WriteWholeFile(MakeDataPath("airhis.txt"), {strText.begin(), strText.end()}));

  CKavrelDoc doc;
  SetActiveDoc(&doc);
  CAir zero, betty;
  zero.m_nGraphic = 77;  // there is no such picture
  zero.m_nHistory = 0;
  betty.m_nHistory = 1;
  CHeadlessDesktop desktop;
  CTestWnd& main = CTestWnd::Open({0, 0, 1000, 700});
  desktop.SetMainWindow(main);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { ShowAirHistory(zero); });
    CWnd& frame = player.GetWindow();
    EXPECT_EQ(frame.GetCaption(), "史実");
    CWnd& view = *frame.GetChildren().back();
    CWnd& text = *view.GetChildren().front();
    const CPoint corner = view.ClientToScreen(CPoint{0, 0});
    EXPECT_EQ(player.GetScreen().GetPixel(corner), kBlue) << "the ground shows through";
    EXPECT_EQ(player.GetScreen().GetPixel(corner + CPoint{1, 0}), kRed);
    EXPECT_EQ(text.GetWindowRect().top, corner.y + 158);

    player.Key(kKeyDown);
    const int nScrolled = text.GetScroll(EBar::kVertical).nPos;
    EXPECT_GT(nScrolled, 0);
    player.Start([&] { ShowAirHistory(zero); });
    EXPECT_EQ(text.GetScroll(EBar::kVertical).nPos, nScrolled);
    player.Start([&] { ShowAirHistory(betty); });
    EXPECT_EQ(text.GetScroll(EBar::kVertical).nPos, 0);
    EXPECT_EQ(&player.GetWindow(), &frame) << "one window for all aircraft";
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &main);
  });
  SetActiveDoc(nullptr);
}
