// The program as a player meets it: from its start to its end.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "app/app.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/save_slots.h"
#include "doc/work/map_window_work.h"
#include "doc/work/turn_work.h"
#include "fixtures/full_campaign.h"
#include "fixtures/temporary_folder.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/play_on.h"
#include "platform/canvas.h"
#include "platform/files.h"
#include "platform/player.h"
#include "platform/trace.h"
#include "ui/question.h"
#include "ui/settings.h"

using ::testing::Contains;
using ::testing::ElementsAre;

namespace {

// A program folder of its own, in which the program is started as often as the test likes.
class Session : public ::testing::Test {
 protected:
  // Relative file names, such as the letter.txt that one test passes as an argument, are looked up
  // in the program folder, hence the change of directory. The two empty files keep the notice
  // about missing title music away. Window places are forgotten so that a frame moved by another
  // test doesn't open where that one left it.
  Session() {
    std::filesystem::current_path(ProgramFolder);
    for (const char* pszMusic : {"kv3bgm1.mid", "kv3bgm3.mid"}) WriteWholeFile(m_folder / pszMusic, {});
    ForgetWindowPlaces();
  }
  // Puts back state that belongs to the whole process and would reach the next test. This body
  // runs before the members are destroyed, so the process has already left the temporary folder
  // when m_folder goes.
  ~Session() override {
    SetAnswerer({});
    DebugMode = EarthquakeEvent = false;
    std::filesystem::current_path(m_before);
  }

  // One run of the program, from InitInstance to ExitInstance. The recorder has to be in place
  // before the start, as the title may already play music. A test can call this several times: the
  // folder, m_aPlayed and the globals last from one run to the next, while the application and its
  // desktop are new. The result of InitInstance is dropped, so a start that is meant to fail has
  // to be written out by hand.
  void Play(std::vector<std::string> aArguments, const std::function<void(CPlayer&, CMainFrame&)>& script) {
    CHeadlessDesktop desktop;
    CKavrelApp app(std::move(aArguments));
    app.m_pSound = std::make_unique<CSoundRecorder>(m_aPlayed);
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { app.InitInstance(); });
      script(player, *GetMainFrame());
    });
    app.ExitInstance();
  }

  // Scenario settings and history settings: the player takes them as they are.
  void AcceptSettings(CPlayer& player) {
    player.Key(kKeyEnter);  // no editing
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);  // the fleets begin where they are
  }

  // A short war in the spring of 1942, as a scenario file.
  std::string WriteSinario() {
    CKavrelDoc doc;
    SetActiveDoc(&doc);
    fixtures::MakeCampaign(doc);
    CSinarioHeader& header = doc.GetSinarioHeader();
    header.m_nNumber = 12;
    header.m_nDate = header.m_nStartTurn = TurnOf(1942, 3, 1);
    // The game is over when the date reaches m_nEndTurn, so this war lasts two turns: the first
    // and the second of March 1942.
    header.m_nEndTurn = header.m_nDate + 2;
    // Panic can take a further command from a side, which would upset the counts of 200 and 198
    // that tests below expect.
    header.m_bCampaignChangeAllowed = header.m_bJapanesePanic = header.m_bAlliedPanic = false;
    const std::string strPath = MakeDataPath("war.snr");
    // EXPECT and not ASSERT, because a failing ASSERT returns without a value, which a function
    // that returns a string can't do.
    EXPECT_TRUE(SaveSinario(doc, strPath));
    // The document is a local variable, so it must stop being the active one before the function
    // returns.
    SetActiveDoc(nullptr);
    return strPath;
  }

  // Initialised before the constructor's body changes the directory, so it holds the one to return
  // to.
  std::filesystem::path m_before = std::filesystem::current_path();
  CTemporaryFolder m_folder;
  std::vector<std::string> m_aPlayed;
};

bool IsEnabled(CMainFrame& frame, int nCommand) { return frame.AskCommand(nCommand).bEnabled; }

bool IsInOperations() { return ActiveDoc().GetSinarioHeader().m_nPhase == kPhaseOperations; }
// News can stand without a window of its own: the frame is then still the player's window while a
// handler waits for him. Looking at the window alone doesn't tell whether something is waiting to
// be read.
bool IsReading() { return Desktop().IsHandlerWaiting(); }

// From the operations to the next turn, in which there is news from Europe.
void PlayOnToNews(CPlayer& player, CMainFrame& frame) {
  CSinarioHeader& header = ActiveDoc().GetSinarioHeader();
  // Called during the operations, so the date still rises by one before the events come. The
  // scenario written above would have ended in March, so the end is moved along with the date;
  // otherwise the game would finish instead of reaching the news.
  header.m_nDate = TurnOf(1942, 6, 6);
  header.m_nEndTurn = header.m_nDate + 9;
  PlayOn(player, frame, [&] { return IsReading() && ActiveDoc().GetSinarioHeader().m_nPhase == kPhaseEvent; });
}

}  // namespace

TEST_F(Session, BeginsWithTheTitle) {
  Play({}, [&](CPlayer& player, CMainFrame& frame) {
    EXPECT_EQ(frame.GetCaption(), "Marovia３");
    EXPECT_EQ(frame.GetActiveView()->GetClientRect(), (CRect{0, 0, 1024, 660}));
    EXPECT_EQ(&player.GetWindow(), &frame);
    EXPECT_FALSE(IsEnabled(frame, kCmdSaveGame)) << "there is no game";
    // The folder is new, so there is nothing to go on with. ContinuesAGameThatWasLost shows the
    // opposite case, with a game broken off in an earlier run.
    EXPECT_FALSE(IsEnabled(frame, kCmdContinue));
    EXPECT_FALSE(IsEnabled(frame, kCmdEndPhase));
    EXPECT_TRUE(IsEnabled(frame, kCmdAbout));
    EXPECT_EQ(frame.GetMenu().aItems.size(), 2u);
  });
}

TEST_F(Session, TheTitleIsSeenBeforeTheWordAboutMissingMusic) {
  // Has to happen before Play, since the notice comes up during the start. The test then finds the
  // notice as the player's window, with the frame already visible behind it.
  std::filesystem::remove(m_folder / "kv3bgm1.mid");
  Play({}, [&](CPlayer& player, CMainFrame& frame) {
    EXPECT_NE(&player.GetWindow(), &frame);
    EXPECT_TRUE(frame.IsVisible());
    player.Key(kKeyEnter);
    EXPECT_EQ(&player.GetWindow(), &frame);
  });
}

TEST_F(Session, ShowsTheDebugMenuOnlyWhenAsked) {
  Play({"-orlo", "-eq"}, [&](CPlayer& player, CMainFrame& frame) {
    EXPECT_TRUE(EarthquakeEvent);
    EXPECT_EQ(frame.GetMenu().aItems.back().strText, "デバッグ");
    // The command is sent twice, and the view measured after each, so that its size is shown not
    // to depend on what the command does to the bar.
    for (int i = 0; i < 2; ++i) {
      player.Start([&] { frame.SendCommand(kCommandToolBar); });
      EXPECT_EQ(frame.GetActiveView()->GetClientRect(), (CRect{0, 0, 1024, 660})) << "as large as its picture";
    }
    player.Start([&] { frame.SendCommand(kCmdCheckFlags); });
    player.ClickButton("右クリッククローズ");
    EXPECT_TRUE(CheckFlags[CF_RIGHT_CLICK]);
    // The switch was set by a button of this very dialog, and it already holds for the dialog that
    // is still open.
    player.RightClick();
    EXPECT_EQ(&player.GetWindow(), &frame) << "closed as the switch says";
  });
}

TEST_F(Session, AsksBeforeItEndsAndComesBackInItsPlace) {
  Play({}, [&](CPlayer& player, CMainFrame& frame) {
    // This reference turns false once the frame is destroyed, which is how the test sees whether
    // an answer closed it. The plain frame reference must not be used after the 'Y'.
    const CRef<CMainFrame> pFrame = &frame;
    frame.SetPosition({0, 2});
    player.Start([&] { frame.PostClose(); });
    EXPECT_EQ(player.GetWindow().GetCaption(), "終了");
    player.Key(kKeyEnter);
    ASSERT_TRUE(pFrame) << "the usual answer is no";
    player.Start([&] { frame.PostClose(); });
    player.Key('Y');
    EXPECT_FALSE(pFrame);
  });
  // Clears the place kept in memory, so that the second run has to get {0, 2} from what the first
  // one stored.
  MAINFRAME = {};
  Play({}, [&](CPlayer&, CMainFrame& frame) { EXPECT_EQ(frame.GetWindowRect().TopLeft(), (CPoint{0, 2})); });
}

TEST_F(Session, RefusesAFileThatIsNoGame) {
  WriteWholeFile(m_folder / "letter.txt", {'h', 'i'});
  CHeadlessDesktop desktop;
  CKavrelApp app({"letter.txt"});
  app.m_pSound = std::make_unique<CSoundRecorder>(m_aPlayed);
  // Begins as true, so that the test also fails if InitInstance never returns a value. It lives
  // outside the desktop's Play because the result may arrive only after the key below has closed
  // the message.
  bool bStarted = true;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { bStarted = app.InitInstance(); });
    player.Key(kKeyEnter);
  });
  EXPECT_FALSE(bStarted);
}

TEST_F(Session, PlaysAWarToItsEnd) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    AcceptSettings(player);
    player.Key(kKeyEnter);  // there is no music
    EXPECT_EQ(player.GetWindow().GetCaption(), "ターン開始");
    EXPECT_EQ(frame.GetCaption(), "Marovia３:1942年3月1ﾀｰﾝ:イベント");
    EXPECT_TRUE(ActiveDoc().Work().m_pTurn->m_bGameActive);
    // PlayOn stops when the condition holds and the frame is the player's window again, so a last
    // dialog is still confirmed. It gives up after 1000 rounds; a game that hangs then fails at
    // the caption below instead of running on for ever.
    PlayOn(player, frame, [] { return !ActiveDoc().Work().m_pTurn->m_bGameActive; });
    EXPECT_EQ(frame.GetCaption(), "Marovia３");
    EXPECT_FALSE(IsEnabled(frame, kCmdSaveGame));
  });
}

// What he has chosen in lists and boxes stays, and so does the music.
TEST_F(Session, InformationLeavesThePhaseAsItWas) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    constexpr std::pair<int, EScreen> kPhases[] = {{kPhaseLocalMining, kScreenMining},
                                                   {kPhaseLocalShipBuilding, kScreenShipBuilding},
                                                   {kPhaseAirProduction, kScreenAirProduction},
                                                   {kPhaseLandProduction, kScreenLandProduction}};
    for (const auto& [nPhase, screen] : kPhases) {
      // The phase is set by hand and its screen shown as at a phase start, which saves playing
      // through the turn to reach each of the four.
      ActiveDoc().GetSinarioHeader().m_nPhase = nPhase;
      player.Start([&] { frame.ShowScreen(screen, {.bPhaseStart = true}); });
      while (&player.GetWindow() != &frame) player.Key(kKeyEnter);  // news
      // Moves the selection and the focus away from where a new screen would have them. Without
      // this, a screen that was built afresh would look just like one that was kept.
      for (const int nKey : {kKeyDown, kKeyDown, kKeyTab, kKeyDown}) player.Key(nKey);
      player.Key(kKeyTab, {.bShift = true});
      player.Key(kKeyEnd);
      player.MoveTo(CPoint{1, 1});
      const auto getPixels = [&] {
        const CPicture& picture = player.GetScreen();
        // Copies the pixels, since the screen is painted over afterwards. The row after the last
        // one serves merely as the end of the range, which relies on the rows lying one behind the
        // other.
        return std::vector<uint32_t>(picture.GetRow(0), picture.GetRow(picture.GetSize().cy));
      };
      const auto aBefore = getPixels();
      const size_t nPlayed = m_aPlayed.size();
      player.Start([&] { frame.SendCommand(kCmdEngineInfo); });
      ASSERT_TRUE(frame.IsShowingInformation());
      player.Key(kKeyEscape);
      ASSERT_FALSE(frame.IsShowingInformation());
      // The cursor returns to the spot it had for the first picture, so that its position can't
      // make the two differ.
      player.MoveTo(CPoint{1, 1});
      // Compared inside EXPECT_TRUE, because EXPECT_EQ would print both pictures' pixels on a
      // failure.
      EXPECT_TRUE(getPixels() == aBefore) << "phase " << nPhase;
      EXPECT_EQ(m_aPlayed.size(), nPlayed) << m_aPlayed.back();
    }
  });
}

TEST_F(Session, ADoubleClickEndsOnePhase) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    const auto getPhase = [] { return ActiveDoc().GetSinarioHeader().m_nPhase; };
    const auto click = [&](int nPause) {  // on the button to which each screen takes the cursor
      player.MoveTo(player.GetCursorPos());
      player.Press();
      player.Release();
      player.Wait(nPause);
    };
    PlayOn(player, frame, [&] { return getPhase() == kPhaseTechnologyDevelopment; });
    player.Wait(1000);
    // The second click follows after 150 ms and counts as part of a double click, so the two end
    // one phase. The 1000 ms after it let the next click count afresh.
    click(150);
    click(1000);
    EXPECT_EQ(getPhase(), kPhaseEngineDevelopment);
    click(350);
    EXPECT_EQ(getPhase(), kPhaseAirDevelopment) << "quick, but one for each screen";
    // The first comes 350 ms after the last click and ends the air development. The second follows
    // after 200 ms and is ignored. The third is 200 ms after that, but 400 ms after the last one
    // that counted, so it ends a phase again: three clicks, two phases.
    for (int i = 0; i < 3; ++i) click(200);
    EXPECT_EQ(getPhase(), kPhaseShipDevelopment) << "too quick to have seen each: every other one";

    player.Start([&] { frame.SendCommand(kCmdEngineInfo); });
    ASSERT_TRUE(frame.IsShowingInformation());
    for (int nPause : {120, 120, 1000}) click(nPause);
    EXPECT_FALSE(frame.IsShowingInformation());
    EXPECT_EQ(getPhase(), kPhaseShipDevelopment) << "it was for the information";
  });
}

// The screen below the information belongs to the game before, and no screen of the phase takes its place.
TEST_F(Session, ALoadedPhaseThatIsSkippedPassesBehindInformation) {
  Play({"-orlo", WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    int& nPhase = ActiveDoc().GetSinarioHeader().m_nPhase;
    PlayOn(player, frame, [&] { return nPhase == kPhaseTechnologyDevelopment; });
    // The phase is changed just for the save: the slot holds a game in the patrol phase, while the
    // running game goes back to its technology development. The skip switch is set after that, so
    // it meets the patrol phase on loading.
    nPhase = kPhasePatrol;
    player.Start([] { SaveSlot(ActiveDoc(), 0, "春"); });
    nPhase = kPhaseTechnologyDevelopment;
    CheckFlags[CF_PATROL_PHASE_SKIP] = true;
    player.Start([&] { frame.SendCommand(kCmdEngineInfo); });
    player.Start([&] { frame.SendCommand(kCmdLoadGame); });
    ASSERT_EQ(player.GetWindow().GetCaption(), "データロード");
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.Wait(1000);
    // The switch outlives this session, so it is put back here, once the wait has given the loaded
    // game time to pass the patrol phase.
    CheckFlags[CF_PATROL_PHASE_SKIP] = false;
    EXPECT_FALSE(frame.IsShowingInformation());
    EXPECT_TRUE(IsInOperations());
  });
}

// Who has ended his operations may still have to decide where lost men go.
TEST_F(Session, TellsTheCommandsLeftAlsoWhileTheEnemyActs) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    player.Start([] {
      ActiveDoc().GetSinarioHeader().m_nJapaneseCommands = 0;
      Tell("敵襲");
    });
    ASSERT_TRUE(IsReading());
    std::vector<std::string> aTexts;
    // The hook takes down the texts drawn while the tool bar repaints. It refers to the local
    // aTexts, so it has to be removed before that goes. The handler that called Tell is still
    // waiting meanwhile, which stands for the enemy's move.
    OnTextDrawn = [&](const CPicture&, const CRect&, const CRect&, std::string_view text) {
      aTexts.emplace_back(text);
    };
    player.Start([&] { frame.GetToolBar().Invalidate(); });
    OnTextDrawn = {};
    EXPECT_THAT(aTexts, Contains("残り0コマンド"));
  });
}

TEST_F(Session, WritesAndReadsDataFiles) {
  Play({"-orlo", WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    constexpr int kSaveBases = kCmdSaveFile + int{kBaseFile}, kLoadBases = kCmdLoadFile + int{kBaseFile};
    const auto choose = [&](int nCommand) {
      player.Start([&, nCommand] { frame.SendCommand(nCommand); });
      player.Type("all");
      player.Key(kKeyEnter);
    };
    const std::string strName = ActiveDoc().GetBase(0)->m_strName;
    choose(kSaveBases);
    EXPECT_TRUE(FileExists(MakeDataPath("all.BASE")));
    // Changed between saving and loading, so that the old name can come back only from the file.
    // The name is typed without an extension; the check above shows that the program adds it.
    ActiveDoc().GetBase(0)->m_strName = "別名";
    choose(kLoadBases);
    EXPECT_EQ(ActiveDoc().GetBase(0)->m_strName, strName);
    EXPECT_TRUE(IsInOperations() && &player.GetWindow() == &frame);
  });
}

TEST_F(Session, GoesOnWithASavedGame) {
  std::string strSaved;
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame&) {
    AcceptSettings(player);
    strSaved = GetSlotPath(0);
    // Closes the notice about the music, as in PlaysAWarToItsEnd, so the game is saved while the
    // opening notice of the turn still stands.
    player.Key(kKeyEnter);
    player.Start([&] { SaveSlot(ActiveDoc(), 0, "春"); });
  });
  Play({strSaved}, [&](CPlayer&, CMainFrame& frame) {
    EXPECT_TRUE(ActiveDoc().Work().m_pTurn->m_bGameActive);
    EXPECT_NE(frame.GetCaption().find("1942年3月"), std::string::npos) << frame.GetCaption();
  });
}

TEST_F(Session, CanBeLeftWhileANoticeStands) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    PlayOnToNews(player, frame);
    player.Start([&] { frame.PostClose(); });
    EXPECT_EQ(player.GetWindow().GetCaption(), "終了");
    player.Key('Y');
    // A handler is still waiting inside the events when the frame closes. It has to come to its
    // end without opening a further window, or one would be left over here.
    EXPECT_TRUE(Desktop().GetTopWindows().empty()) << "the rest of the events asks nothing any more";
  });
}

// To play his turn once more, when the events of the next one have shown him what came of it.
TEST_F(Session, ALoadedGameIsSparedTheEventsOfTheOldOne) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    player.Start([] { SaveSlot(ActiveDoc(), 0, "春"); });
    const int nSaved = ActiveDoc().GetSinarioHeader().m_nDate;
    PlayOnToNews(player, frame);
    for (const int nCommand : {kCmdNewSinario, kCmdLoadGame, kCmdSaveGame, kCmdEngineInfo})
      EXPECT_FALSE(IsEnabled(frame, nCommand)) << nCommand;

    const auto load = [&] {  // from the menu, where it is the second entry
      // F1 + 9 is F10, which opens the menu bar. The unary plus makes the key constants plain ints
      // like the sum before them, because a braced list in a loop needs elements of one type.
      for (const int nKey : {kKeyF1 + 9, +kKeyDown, +kKeyDown, +kKeyEnter}) player.Key(nKey);
    };
    load();
    player.Key(kKeyEscape);  // the menu still stands: the entry is grey
    EXPECT_TRUE(IsReading() && &player.GetWindow() == &frame);
    PlayOn(player, frame, [&] { return !IsReading(); });
    load();
    ASSERT_EQ(player.GetWindow().GetCaption(), "データロード");
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.Wait(1000);
    EXPECT_TRUE(IsInOperations());
    EXPECT_EQ(ActiveDoc().GetSinarioHeader().m_nDate, nSaved);
    EXPECT_EQ(ActiveDoc().GetSinarioHeader().m_nJapaneseCommands, 200);
  });
}

TEST_F(Session, ContinuesAGameThatWasLost) {
  Play({WriteSinario()}, [&](CPlayer& player, CMainFrame& frame) {
    PlayOn(player, frame, IsInOperations);
    // Each skip spends one Japanese command, so the three lead from 200 to 197. The run then ends
    // without closing the game, and the next one goes on at 198, one command earlier.
    for (int i = 0; i < 3; ++i) player.Start([&] { frame.SendCommand(kCmdSkip1); });
  });
  Play({}, [&](CPlayer& player, CMainFrame& frame) {
    ASSERT_TRUE(IsEnabled(frame, kCmdContinue));
    player.Start([&] { frame.SendCommand(kCmdContinue); });
    PlayOn(player, frame, IsInOperations);
    EXPECT_EQ(frame.GetCaption(), "Marovia３:1942年3月1ﾀｰﾝ:作戦");
    EXPECT_EQ(ActiveDoc().GetSinarioHeader().m_nJapaneseCommands, 198) << "the save before the last one";
    EXPECT_FALSE(IsEnabled(frame, kCmdContinue)) << "once";
    // Takes both states in one go and ends with the map unlocked, as it was before.
    for (const bool bSails : {true, false}) {
      ActiveDoc().Work().m_pMapWindows->m_bMapLocked = bSails;
      EXPECT_EQ(IsEnabled(frame, kCmdSkip1), !bSails);
      EXPECT_EQ(IsEnabled(frame, kCmdLoadGame), !bSails) << "a fleet is on its way";
    }
  });
}
