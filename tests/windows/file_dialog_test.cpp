/*
 * Plays the open and save forms of AskForFile on a headless desktop, against real files in a
 * temporary folder. Each test hands the blocking call to the player's Start, works the dialog with
 * mouse and keys, and finds the result in a captured optional after the dialog has closed.
 * Questions don't appear as windows to be clicked: the fixture installs an answerer that logs
 * their text and returns a preset number.
 */
#include "ui/file_dialog.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "fixtures/temporary_folder.h"
#include "test_window.h"
#include "ui/question.h"

namespace fs = std::filesystem;

namespace {
// A folder with some files, and the answers to the questions that come up.
struct CFolder : CTemporaryFolder {
  // Set before the constructor body changes the current directory, so the destructor can return
  // there.
  fs::path home = fs::current_path();
  Log questions;
  int nAnswer = 1;
  CAnswerer before;

  CFolder() {
    fs::create_directories(*this / "old");
    for (const char* pszName : {"a.ROUTE", "b.route", "c.txt", "old/d.ROUTE"}) WriteWholeFile(*this / pszName, {1});
    fs::current_path(ProgramFolder);
    before = SetAnswerer([this](const CQuestion& question) {
      questions.push_back(question.strText);
      return nAnswer;
    });
  }
  // The installed answerer holds this pointer, so the former one must be back before the folder
  // object goes.
  ~CFolder() {
    SetAnswerer(before);
    fs::current_path(home);
  }
};

const std::string kFilter = "航路データ(*.ROUTE)|*.ROUTE|全てのﾌｧｲﾙ(*.*)|*.*||";
}  // namespace

TEST(FileDialog, OpensWhatIsThere) {
  CHeadlessDesktop desktop;
  CFolder folder;
  CTestWnd& wnd = CTestWnd::Open();
  std::optional<std::string> path;
  desktop.Play([&](CPlayer& player) {
    auto start = [&] {
      player.Start([&] { path = AskForFile(&wnd, {CFileRequest::kOpen, "ROUTE", kFilter}); });
      return dynamic_cast<CListBox*>(player.GetWindow().GetChild(102));
    };
    CListBox* pList = start();
    ASSERT_EQ(pList->GetCount(), 3) << "a folder and two routes";
    // The folder old is listed first, so y 8 hits it and y 24 hits a.ROUTE.
    player.MoveTo(*pList, {20, 24});
    player.DoubleClick();
    EXPECT_EQ(path, folder / "a.ROUTE");

    pList = start();
    player.MoveTo(*pList, {20, 8});
    player.DoubleClick();
    EXPECT_EQ(pList->GetText(0), "d.ROUTE");
    player.Key('N', {.bAlt = true});
    // The extension is added before the lookup. A failed lookup leaves the dialog open, hence the
    // Escape that follows.
    player.Type("none");
    player.Key(kKeyEnter);
    EXPECT_EQ(folder.questions, Log{"「none.ROUTE」が見つかりません。"});
    player.Key(kKeyEscape);
    EXPECT_EQ(path, std::nullopt);
  });
}

TEST(FileDialog, SavesAndAsksBeforeItReplaces) {
  CHeadlessDesktop desktop;
  CFolder folder;
  CTestWnd& wnd = CTestWnd::Open();
  std::optional<std::string> path;
  const CFileRequest request{CFileRequest::kSave, "ROUTE", kFilter};
  desktop.Play([&](CPlayer& player) {
    auto save = [&](const std::string& strName) {
      path.reset();
      player.Start([&] { path = AskForFile(&wnd, request); });
      player.Type(strName);
      player.Key(kKeyEnter);
      // No path means that the dialog is still up; it must close before the next save starts.
      if (!path) player.Key(kKeyEscape);
      return path ? fs::path(*path).filename().string() : "";
    };
    EXPECT_EQ(save("new"), "new.ROUTE");
    EXPECT_TRUE(folder.questions.empty());
    EXPECT_EQ(save("a"), "a.ROUTE");
    EXPECT_EQ(save("B"), "b.route") << "the one that is there";
    folder.nAnswer = 2;
    EXPECT_EQ(save("a"), "");
    // One question each for a, B and the refused a; new raised none.
    EXPECT_EQ(folder.questions.size(), 3U);
    EXPECT_EQ(save("nowhere/x"), "");
    EXPECT_EQ(folder.questions.size(), 4U);
  });
}
