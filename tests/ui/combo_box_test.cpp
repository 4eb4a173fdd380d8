/*
 * Works a combo box with coloured rows, by looking at single pixels of the screen and by noting
 * the keys that reach its owner. getRow gives the text and colours of a row. The open list, the
 * focus and the enabled state decide whether a row's ground has its own colour or kFilterGround.
 */
#include <gtest/gtest.h>

#include "platform/dialog.h"
#include "ui/key_forward_combo_box.h"
#include "windows/test_window.h"

TEST(PictureCombos, RowsHaveTheirColoursAndRefusedOnesCanBeSeenAndChosen) {
  CHeadlessDesktop desktop;
  CTestWnd& wnd = CTestWnd::Open();
  std::vector<int> aKeys;
  wnd.onKey = [&](int nKey) { return aKeys.push_back(nKey), true; };
  CKeyForwardComboBox combo;
  combo.getRow = [](int i) {
    return CListRow{{i == 1 ? "空母(0)" : "戦艦(2)"}, i == 1 ? kRed : kWhite, kFilterGround};
  };
  combo.Create(wnd, 5, {10, 10, 120, 200}, 3);
  const int nRow = combo.GetClientRect().Height();
  const auto ground = [&](int nBelow) {  // at the right end of a row, where there is no text
    const CRect field = combo.GetWindowRect();
    // 0 is the field and 1 the first row of the list below it: for 1 the pixel lies half a row
    // under the field's lower edge.
    return desktop.GetScreen().GetPixel({field.left + 80, field.bottom - nRow / 2 + nRow * nBelow});
  };
  desktop.Play([&](CPlayer& player) {
    player.Wait(0);
    EXPECT_EQ(combo.GetCurSel(), 0);
    EXPECT_EQ(ground(0), kFilterGround);
    player.Click(combo);
    EXPECT_EQ(ground(1), kWhite) << "the chosen row";
    EXPECT_EQ(ground(2), kFilterGround);
    player.Key(kKeyDown);
    EXPECT_EQ(ground(2), kRed) << "in its own colour";
    player.Key(kKeyEnter);
    EXPECT_EQ(combo.GetCurSel(), 1);
    EXPECT_EQ(ground(0), kRed) << "the field has the focus";
    player.Start([&] { combo.EnableWindow(false); });
    EXPECT_EQ(ground(0), kFilterGround);
    player.Start([&] { combo.EnableWindow(true); });
    player.Click(combo);
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
    EXPECT_EQ(aKeys, std::vector<int>{kKeyEscape}) << "the first one closed the list";

    player.Click(combo);
    CDialog question;
    player.Start([&] { question.DoModal(); });
    EXPECT_FALSE(combo.IsOpen()) << "it gives way to a dialog that comes up by itself";
    player.Key(kKeyEnter);
    EXPECT_EQ(question.GetResult(), kOk);
  });
}
