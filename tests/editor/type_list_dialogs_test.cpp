/*
 * Tests the dialog that edits a list of land units with their ready and used counts. The entries
 * are made with keys in a second dialog, opened by the button for adding or by a double click on
 * an entry. After each step the list itself is compared as text, which also covers its order.
 */
#include "editor/type_list_dialogs.h"

#include "airland/campaign_fixture.h"
#include "fixtures/controls.h"
#include "windows/test_window.h"

namespace {
class LandListEditor : public CCampaignTest {
 protected:
  CLandList list;
};
}  // namespace

TEST_F(LandListEditor, AddsChangesMovesAndRemovesEntries) {
  // The order matters: the entry dialog is steered by how many types down the wanted one is, so 2
  // means the tanks.
  for (const char* pszName : {"歩兵", "工兵", "戦車"}) AddLand(pszName);
  CHeadlessDesktop desktop;
  CTestWnd& frame = CTestWnd::Open();
  CLandListEditDlg dialog(&frame, list);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const auto enter = [&](int nTypesDown, const char* pszReady, const char* pszUsed) {
      for (int i = 0; i < nTypesDown; ++i) player.Key(kKeyDown);
      player.Key(kKeyTab);
      player.Type(pszReady);
      player.Key(kKeyTab);
      player.Type(pszUsed);
      player.Key(kKeyEnter);
    };
    player.ClickButton("追加");
    enter(0, "30", "5");
    player.ClickButton("追加");
    enter(2, "12", "0");
    EXPECT_EQ(FormatEntries(list), (Log{"歩兵\t30\t5", "戦車\t12\t0"}));
    player.ClickButton("追加");
    enter(0, "7", "1");
    EXPECT_EQ(FormatEntries(list), (Log{"歩兵\t7\t1", "戦車\t12\t0"})) << "a listed type gets the new counts";

    CWnd& shown = GetControl<CListBox>(dialog);
    // One line height plus a few pixels below the top lies in the second row, so the double click
    // opens the tanks.
    player.MoveTo(shown, {20, 5 + FontGothic14.GetHeight() + 2});
    player.DoubleClick();
    // Up goes from the tanks to the engineers. The counts aren't touched, so 12 and 0 must still
    // be there.
    player.Key(kKeyUp);
    player.Key(kKeyEnter);
    EXPECT_EQ(FormatEntries(list), (Log{"歩兵\t7\t1", "工兵\t12\t0"})) << "it began with what was there";
    player.ClickButton("↑");
    // The first press has already brought the entry to the top, and the second must leave it
    // there.
    player.ClickButton("↑");
    EXPECT_EQ(FormatEntries(list), (Log{"工兵\t12\t0", "歩兵\t7\t1"}));
    player.ClickButton("削除");
    player.ClickButton("削除");
    // The list has only two entries, so this press meets an empty one and must do nothing.
    player.ClickButton("削除");
    EXPECT_TRUE(list.m_aEntries.empty());
    player.ClickButton("追加");
    player.Key(kKeyEscape);
    EXPECT_TRUE(list.m_aEntries.empty());
    player.ClickButton("閉じる");
    EXPECT_FALSE(dialog.IsWindow());
  });
}
