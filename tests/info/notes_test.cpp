// What the player reads and writes beside the game: the war's chronicle and his memo.
#include <gmock/gmock.h>

#include <filesystem>

#include "data/world/base.h"
#include "data/world/history.h"
#include "doc/campaign.h"
#include "doc/work/turn_work.h"
#include "fixtures/menus.h"
#include "frame/commands.h"
#include "sinario/session.h"
#include "ui/settings.h"

namespace {

class Notes : public Session {
 protected:
  // HOME belongs to the whole process, so it is pointed into the test's folder here and put back
  // at the end. The old value is already saved, since members are initialised before this body
  // runs.
  Notes() {
    m_doc.Work().m_pTurn->m_bGameActive = true;
    setenv("HOME", (m_folder / "nobody").c_str(), 1);
  }
  // An empty m_strHome stands for a HOME that was not set.
  ~Notes() override { m_strHome.empty() ? unsetenv("HOME") : setenv("HOME", m_strHome.c_str(), 1); }

  // Moves the date on after each entry, so that every uprising gets a date line of its own.
  void AddUprisings(int nCount) {
    Header().m_bHistoryRecording = true;
    CHistoryArray& history = m_doc.GetHistoryArray();
    for (int i = 0; i < nCount; ++i, ++Header().m_nDate) {
      history.AddEntry(kHistoryUprising, &m_base);
      history.CloseEntry();
    }
  }
  CWnd& GetView(CPlayer& player) { return *static_cast<CFrameWnd&>(player.GetWindow()).GetActiveView(); }

  CBase& m_base = m_doc.AddBase();

 private:
  std::string m_strHome = getenv("HOME") ? getenv("HOME") : "";
};

}  // namespace

TEST_F(Notes, TheChronicleHasPages) {
  AddUprisings(700);  // each with a date and an empty line; the very first has none before it
  m_doc.GetHistoryArray().AddEntry(kHistoryUprising, &m_base);  // still open
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdHistory); });
    ASSERT_EQ(Title(player), "戦闘履歴");
    CWnd& view = GetView(player);
    // A line is 16 pixels high, so the scroll range divided by 16 is the number of lines on the
    // page.
    const auto lines = [&] { return view.GetScroll(EBar::kVertical).nCount / 16; };
    const auto place = [&] { return view.GetScroll(EBar::kVertical).nPos; };
    // 700 entries of three lines, less the empty line missing before the first, make 2099. A page
    // takes 2000, which leaves 99 for the second. The open entry adds nothing yet.
    EXPECT_EQ(lines(), 700 * 3 - 1 - 2000) << "the last page";
    EXPECT_EQ(place(), lines() * 16 - view.GetClientRect().Height()) << "it opens with the latest news";
    EXPECT_TRUE(view.AskCommand(GetMenuCommand(view, "ﾍﾟｰｼﾞ２(&2)")).bChecked);
    EXPECT_FALSE(view.AskCommand(GetMenuCommand(view, "ﾍﾟｰｼﾞ３(&3)")).bEnabled);
    EXPECT_FALSE(view.AskCommand(GetMenuCommand(view, "履歴のクリア")).bEnabled);
    player.Start([&] { view.SendCommand(GetMenuCommand(view, "ﾍﾟｰｼﾞ３(&3)")); });
    EXPECT_TRUE(view.AskCommand(GetMenuCommand(view, "ﾍﾟｰｼﾞ２(&2)")).bChecked) << "there is no third page";
    player.Start([&] { view.SendCommand(GetMenuCommand(view, "ﾍﾟｰｼﾞ１(&1)")); });
    EXPECT_EQ(lines(), 2000);

    // At the top the up key has nowhere to go, so one step down ends at exactly one line.
    player.Key(kKeyUp);
    player.Key(kKeyUp);
    player.Key(kKeyDown);
    EXPECT_EQ(place(), 16) << "the keys move the text";
    player.Key(kKeyPageUp);
    EXPECT_EQ(place(), 16 + view.GetClientRect().Height() / 4);
    player.Key(kKeyEnd);
    EXPECT_EQ(place(), lines() * 16 - view.GetClientRect().Height());
    player.Key(kKeyHome);
    EXPECT_EQ(place(), 0);

    // All entries are uprisings, so showing only conquests leaves no line.
    player.Start([&] { view.SendCommand(GetMenuCommand(view, "占領のみ")); });
    EXPECT_EQ(lines(), 0);
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    player.Start([&] { m_frame.SendCommand(kCmdHistory); });
    EXPECT_TRUE(GetView(player).AskCommand(GetMenuCommand(GetView(player), "占領のみ")).bChecked)
        << "the choice stays with the game";
    player.Start([&] { GetView(player).SendCommand(GetMenuCommand(GetView(player), "通常")); });
    EXPECT_GT(GetView(player).GetScroll(EBar::kVertical).nCount, 0);

    player.Start([&] { GetView(player).SendCommand(GetMenuCommand(GetView(player), "戦闘履歴設定")); });
    EXPECT_EQ(Title(player), "戦闘履歴設定");
    // The lock is held for as long as the settings are open and must be given back when they are
    // left with escape.
    EXPECT_EQ(m_doc.Work().m_pTurn->m_nDataLock, 1);
    player.Key(kKeyEscape);
    EXPECT_EQ(m_doc.Work().m_pTurn->m_nDataLock, 0);
  });
}

TEST_F(Notes, TheChronicleGoesToAFile) {
  m_base.m_strName = "東京";
  AddUprisings(1);
  std::vector<std::string> aTold;
  // Answers each message with 1 and keeps its text, so no box waits for the player.
  SetAnswerer([&](const CQuestion& question) {
    aTold.push_back(question.strText);
    return 1;
  });
  const std::string strPath = m_folder / "戦闘履歴.TXT";
  const auto exportText = [&] {
    m_desktop.Play([&](CPlayer& player) {
      player.Start([&] { m_frame.SendCommand(kCmdHistory); });
      player.Start([&] { GetView(player).SendCommand(GetMenuCommand(GetView(player), "テキストファイルへ出力")); });
    });
  };
  exportText();
  // Stops here if nothing was told, because the next line reads the first text.
  ASSERT_EQ(aTold.size(), 1u);
  EXPECT_THAT(aTold[0], testing::HasSubstr(ProgramFolder));
  EXPECT_THAT(ReadTextFile(strPath).value_or(""), testing::HasSubstr("　　東京で蜂起発生\r\n"));

  std::filesystem::remove(strPath);
  // A folder that is not empty takes the file's name, so the file can be neither created nor put
  // in its place.
  std::filesystem::create_directories(strPath + "/in the way");
  exportText();
  EXPECT_EQ(aTold.back(), "ファイルの作成ができませんでした");
}

TEST_F(Notes, TheMemoIsKeptWithTheGame) {
  // The place of the memo window is global. Once emptied, the window opens over the whole main
  // frame, which is checked below; it is emptied again at the end for the tests that follow.
  MEMOFRAME = {};
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdMemo); });
    ASSERT_EQ(Title(player), "メモ帳");
    EXPECT_EQ(player.GetWindow().GetWindowRect(), m_frame.GetWindowRect());
    player.Type("トラックへ油");
    // The campaign has the text while the window is still open, so a game stored at this moment
    // contains it.
    EXPECT_EQ(m_doc.Campaign().m_strMemo, "トラックへ油");
    const CBytes saved = StoreGame(m_doc);
    // Typed after the storing, so this character must be gone once the saved game is loaded.
    player.Type("2");
    player.Key(kKeyEscape);
    EXPECT_EQ(&player.GetWindow(), &m_frame);

    player.Start([&] { m_frame.SendCommand(kCmdMemo); });
    player.Start([&] {
      LoadGame(m_doc, saved);
      m_doc.Work().m_pTurn->m_bGameActive = true;
    });
    ASSERT_EQ(Title(player), "メモ帳") << "it stays, with that game's text";
    player.Type("1");
    // Where the caret stands after loading is left open; the text must be the loaded one with the
    // new character at either end.
    EXPECT_THAT(m_doc.Campaign().m_strMemo, testing::AnyOf("1トラックへ油", "トラックへ油1"));
    player.Key(kKeyEscape);
  });
  MEMOFRAME = {};
}
