// From the title to the first settings of a new game.
#include "frame/commands.h"
#include "new_game/sinario_screens_layout.h"
#include "platform/text.h"
#include "sinario/session.h"

namespace {

// Scenarios 1, 2 and 8 are there, the second one damaged.
class NewGame : public Session {
 protected:
  NewGame() {
    CKavrelDoc sinario;
    for (int nNumber : {1, 8}) {
      CSinarioHeader& header = sinario.GetSinarioHeader();
      header.m_nNumber = nNumber;
      header.m_strName = nNumber == 1 ? "南方作戦" : "ソロモンの攻防";
      header.m_nDate = header.m_nStartTurn = TurnOf(1942, 8, 3);
      header.m_nEndTurn = header.m_nStartTurn + 2;
      // EXPECT_TRUE, because the fatal ASSERT_TRUE can't be used in a constructor.
      EXPECT_TRUE(SaveSinario(sinario, m_folder / Format("kv3snr%d.snr", nNumber)));
    }
    // Three bytes are enough for the file to exist and be selectable, but not to be read as a
    // scenario.
    WriteWholeFile(m_folder / "kv3snr2.snr", {'K', 'A', 'V'});
  }

  // Asks the frame anew at each call, since the active view changes as the tests move between
  // screens; a kept reference could point to the wrong one.
  CWnd& Screen() { return *m_frame.GetActiveView(); }
  bool IsChoosing() { return m_frame.IsShowing(kScreenSinarioSelection); }
  void Choose(CPlayer& player, int nNumber) {
    // Scenarios are numbered from 1, their places on the screen from 0.
    player.Click(Screen(), RectCenter(SinarioPlace(nNumber - 1)));
    player.MoveTo({1, 1});  // what the mouse points at is shown inverted
  }
  void Press(CPlayer& player, const CSpotLayout& button) { player.Click(Screen(), RectCenter(button.place)); }
  void OpenSelection(CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    ASSERT_TRUE(IsChoosing());
  }
  // Reads the selection from the screen itself, as the colour of one pixel in the middle of the
  // mark. The mouse must be elsewhere at that moment, or inversion would change the colour.
  bool IsMarked(int nNumber) {
    const CPoint at = RectCenter(SinarioMark(nNumber - 1));
    return m_desktop.GetScreen().GetPixel(Screen().ClientToScreen(at)) == CColor(0, 255, 178);
  }
};

}  // namespace

TEST_F(NewGame, IsChosenExplainedAndStartedWithTheMouse) {
  m_desktop.Play([&](CPlayer& player) {
    OpenSelection(player);
    Press(player, kSelectStart);
    EXPECT_TRUE(IsChoosing()) << "nothing is selected yet";
    // A click on a scenario without a file selects nothing, unlike the keyboard, which can stop on
    // such a place.
    Choose(player, 3);
    EXPECT_FALSE(IsMarked(3)) << "there is no such file";
    Choose(player, 8);
    EXPECT_TRUE(IsMarked(8));

    Press(player, kSelectExplain);
    EXPECT_TRUE(m_frame.IsShowing(kScreenSinarioCaption));
    EXPECT_EQ(Header().m_strName, "ソロモンの攻防");
    player.Click();  // the cursor stands on the button that leads back
    EXPECT_TRUE(IsChoosing());
    player.MoveTo({1, 1});
    EXPECT_TRUE(IsMarked(8)) << "the same scenario is selected";

    Press(player, kSelectStart);
    player.Key(kKeyEnter);  // he doesn't want to edit
    EXPECT_EQ(Title(player), "シナリオ設定");
    EXPECT_EQ(m_frame.GetCaption(), "Marovia３:シナリオ設定");
    // Enter closes the first settings dialog and the next one follows by itself, which shows that
    // the row of dialogs is running.
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "戦闘履歴設定");
  });
}

TEST_F(NewGame, IsChosenWithTheKeyboard) {
  m_desktop.Play([&](CPlayer& player) {
    OpenSelection(player);
    // With nothing selected, Up doesn't pick the first scenario, but Right goes to 6. Two steps
    // down from there lead over 7 to 8.
    player.Key(kKeyUp);
    EXPECT_FALSE(IsMarked(1));
    player.Key(kKeyRight);
    EXPECT_TRUE(IsMarked(6)) << "from no selection";
    player.Key(kKeyEnter);
    EXPECT_TRUE(IsChoosing()) << "there is no such file";
    player.Key(kKeyDown);
    player.Key(kKeyDown);
    EXPECT_TRUE(IsMarked(8));
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);  // he doesn't want to edit
    EXPECT_EQ(Title(player), "シナリオ設定");
    EXPECT_EQ(Header().m_nNumber, 8);
  });
}

TEST_F(NewGame, AnUnreadableScenarioLeavesEverythingAsItWas) {
  // Stands for a game in progress. The test looks only at whether the file exists, so its content
  // doesn't matter.
  WriteWholeFile(m_folder / "KV3TEMP0.SAVE", {1});
  Header().m_strName = "前のゲーム";
  m_desktop.Play([&](CPlayer& player) {
    OpenSelection(player);
    Choose(player, 2);
    // Both buttons have to read the damaged file, and both must end in a message, with the
    // selection and the header of the previous game untouched.
    for (const CSpotLayout& button : {kSelectExplain, kSelectStart}) {
      Press(player, button);
      // The player's current window is no longer the frame while a message is open.
      EXPECT_NE(&player.GetWindow(), &m_frame) << "a message";
      player.Key(kKeyEnter);
      EXPECT_TRUE(IsChoosing());
      EXPECT_TRUE(IsMarked(2));
    }
    EXPECT_EQ(Header().m_strName, "前のゲーム");

    Choose(player, 1);
    Press(player, kSelectExplain);
    EXPECT_TRUE(FileExists(m_folder / "KV3TEMP0.SAVE")) << "reading an explanation ends no game";
    // Escape leads from the explanation back to the selection, where scenario 1 is still chosen.
    // Only the real start then removes the temporary file.
    player.Key(kKeyEscape);
    Press(player, kSelectStart);
    player.Key(kKeyEnter);  // he doesn't want to edit
    EXPECT_EQ(Title(player), "シナリオ設定");
    EXPECT_FALSE(FileExists(m_folder / "KV3TEMP0.SAVE"));
  });
}

TEST_F(NewGame, ADoubleClickStartsOnceAndEscapeLeadsBackToTheTitle) {
  m_desktop.Play([&](CPlayer& player) {
    OpenSelection(player);
    player.Key(kKeyEscape);
    EXPECT_TRUE(m_frame.IsShowing(kScreenTitle));
    OpenSelection(player);
    player.MoveTo(Screen(), RectCenter(SinarioPlace(0)));
    player.DoubleClick();
    player.Key(kKeyEnter);  // he doesn't want to edit
    EXPECT_EQ(Title(player), "シナリオ設定");
    player.Key(kKeyEscape);
    // Had the double click started twice, closing the first dialog could bring up シナリオ設定 a second
    // time instead of the next dialog in the row.
    EXPECT_EQ(Title(player), "戦闘履歴設定") << "one start, one row of dialogs";
  });
}
