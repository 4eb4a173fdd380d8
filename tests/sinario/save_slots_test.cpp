// The player keeps games in slots, finds them again, loads and erases them.
#include "doc/save_slot_dialogs.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "sinario/session.h"
#include "ui/settings.h"

namespace {

class SaveSlots : public Session {
 protected:
  SaveSlots() {
    // These are globals that outlive a test. The last used slot decides which one the dialog
    // selects, so each test begins at slot 0; autosaving is switched back on in the destructor.
    giLastFile = 0;
    GBLAUTOSAVE = 0;
    Header().m_strName = "太平洋戦争";
    Header().m_nPhase = kPhaseTitle;  // it goes nowhere by itself after loading
    m_doc.Work().m_pTurn->m_bGameActive = true;
  }
  ~SaveSlots() override { GBLAUTOSAVE = 1; }

  void Open(CPlayer& player, int nCommand) {
    player.Start([&] { m_frame.SendCommand(nCommand); });
  }
  std::string SlotFile(int nSlot) const { return GetSlotPath(nSlot); }
};

}  // namespace

TEST_F(SaveSlots, AGameIsSavedNamedFoundAgainAndLoaded) {
  m_desktop.Play([&](CPlayer& player) {
    Open(player, kCmdSaveGame);
    EXPECT_EQ(Title(player), "データセーブ");
    // Two steps down from slot 0 select slot 2, the file checked below.
    player.Key(kKeyDown);
    player.Key(kKeyDown);
    player.ClickButton("セーブ");
    player.Type("first");
    player.Key(kKeyEnter);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    EXPECT_TRUE(FileExists(SlotFile(2)));

    // The running game gets another name, so the old one can come back only through loading.
    Header().m_strName = "another";
    Open(player, kCmdLoadGame);
    EXPECT_EQ(Title(player), "データロード");
    player.Click();  // the cursor stands on ロード, and the last slot is selected
    player.Click();  // and then on ロード実行
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    EXPECT_EQ(Header().m_strName, "太平洋戦争");
    EXPECT_EQ(Header().m_strSaveName, "first");
  });
}

TEST_F(SaveSlots, AnotherGameIsReplacedOnlyWhenThePlayerAgrees) {
  m_desktop.Play([&](CPlayer& player) {
    ASSERT_TRUE(SaveSlot(m_doc, 0, "old"));
    Open(player, kCmdSaveGame);
    player.Key(kKeyEnter);
    player.Type("new");
    player.Key(kKeyEnter);
    // Refusing leads back to the name and leaves the file alone, which still holds the old game.
    // Enter then asks the same question again.
    player.ClickButton("いいえ(&N)");
    EXPECT_EQ(Title(player), "データセーブ") << "back at the name";
    EXPECT_EQ(ReadSlotHeader(0)->m_strSaveName, "old");
    player.Key(kKeyEnter);
    player.ClickButton("はい(&Y)");
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    EXPECT_EQ(ReadSlotHeader(0)->m_strSaveName, "new");
  });
}

TEST_F(SaveSlots, AreErasedWithTheDeleteKey) {
  m_desktop.Play([&](CPlayer& player) {
    ASSERT_TRUE(SaveSlot(m_doc, 0, "old"));
    // Three bytes that are no game: the slot is occupied, but it can be neither loaded nor erased
    // from the list.
    WriteWholeFile(SlotFile(1), {1, 2, 3});
    Open(player, kCmdLoadGame);
    player.Key(kKeyDelete);
    // Escape counts as a refusal, so the file is still there. The second attempt is confirmed with
    // Y.
    player.Key(kKeyEscape);
    EXPECT_TRUE(FileExists(SlotFile(0))) << "asked first";
    player.Key(kKeyDelete);
    player.Key('Y');
    EXPECT_FALSE(FileExists(SlotFile(0)));
    player.Key(kKeyEnter);
    EXPECT_EQ(Title(player), "データロード") << "an empty slot can't be loaded";

    player.Key(kKeyDown);
    player.Key(kKeyDelete);
    player.Key('Y');
    EXPECT_EQ(Title(player), "データロード") << "nor can something that isn't a game";
    EXPECT_TRUE(FileExists(SlotFile(1)));
    player.Key(kKeyEscape);

    // Makes the dialog open on slot 1, the one with the foreign file. Escape refuses the question
    // about overwriting, and its three bytes stay.
    giLastFile = 1;
    Open(player, kCmdSaveGame);
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    EXPECT_EQ(ReadWholeFile(SlotFile(1))->size(), 3) << "nor is it overwritten unasked";
  });
}

TEST_F(SaveSlots, AFailedSaveOrLoadIsToldAndChangesNothing) {
  m_desktop.Play([&](CPlayer& player) {
    ASSERT_TRUE(SaveSlot(m_doc, 0, "cut"));
    Header().m_strSaveName = "running";
    Open(player, kCmdLoadGame);
    const CBytes file = *ReadWholeFile(SlotFile(0));  // its head is good, its end is missing
    // The file is cut after the list has been opened, so the slot still looks loadable and the
    // failure comes during loading. The running game must keep its name, even though the head of
    // the file can be read.
    WriteWholeFile(SlotFile(0), {file.begin(), file.end() - 50});
    player.Click();
    player.Click();
    EXPECT_EQ(Title(player), "データロード");
    EXPECT_NE(dynamic_cast<CMessageBoxDlg*>(&player.GetWindow()), nullptr);
    player.Key(kKeyEnter);
    EXPECT_NE(dynamic_cast<CSaveSlotDlg*>(&player.GetWindow()), nullptr) << "the list stays open";
    EXPECT_EQ(Header().m_strSaveName, "running");
    player.Key(kKeyEscape);

    // A folder that isn't empty takes the place of the slot's file, so writing there fails even
    // after the player has agreed to replace it.
    std::filesystem::create_directories(SlotFile(3) + "/in the way");
    giLastFile = 3;
    Open(player, kCmdSaveGame);
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.ClickButton("はい(&Y)");
    EXPECT_NE(dynamic_cast<CMessageBoxDlg*>(&player.GetWindow()), nullptr);
    player.Key(kKeyEnter);
    EXPECT_NE(dynamic_cast<CSaveSlotDlg*>(&player.GetWindow()), nullptr);
    // A failed save must not give the running game a new name either.
    EXPECT_EQ(Header().m_strSaveName, "running");
  });
}
