// The campaign as a player meets it, and played without windows. Whole wars take minutes: bench_war plays them.
#include <gtest/gtest.h>

#include "combat/land/land_attack_dialog.h"
#include "data/world/days.h"
#include "doc/campaign_files.h"
#include "doc/load_fixes.h"
#include "doc/save_slots.h"
#include "fixtures/campaign.h"
#include "fixtures/temporary_folder.h"
#include "frame/commands.h"
#include "frame/play_on.h"
#include "frame/turn_runner.h"
#include "new_game/open_game.h"
#include "orders/logistics/stock_concentration.h"
#include "platform/random.h"
#include "ui/question.h"

namespace {

// Questions are answered with 1 and no window is opened, so a campaign runs through its phases as
// fast as it can be computed.
class Campaign : public ::testing::Test {
 protected:
  Campaign() {
    SetAnswerer([](const CQuestion&) { return 1; });
  }
  ~Campaign() override { SetAnswerer({}); }

  // The player uses some of his commands, ends each phase, and tidies up his stocks once a month. Returns when he
  // is to act in the operations of that turn, or at the end of the game.
  void PlayUntil(CKavrelDoc& doc, CTurnRunner& runner, int nDate) {
    // The runner goes on until the player has to act or the title is reached. An ASSERT in here
    // only leaves this method, so callers check the date or the state of the game themselves.
    const CSinarioHeader& header = doc.GetSinarioHeader();
    for (runner.Run(); header.m_nPhase != kPhaseTitle; runner.Run()) {
      ASSERT_TRUE(runner.IsWaiting());
      // 200 commands are the full number, so this is the beginning of the operations and nothing
      // has been ordered yet. The return lies before the first command is used, and the turn is
      // left whole for the caller.
      if (header.m_nPhase == kPhaseOperations && header.m_nJapaneseCommands == 200) {
        if (header.m_nDate == nDate) return;
        SkipCommands(doc, 1);
        runner.Run();
        SkipCommands(doc, 10);
        runner.Run();
      }
      // Stocks are concentrated while the maintenance phase is still open, before the call below
      // ends it.
      if (header.m_nPhase == kPhaseMaintenance && CDays(header.m_nDate).m_nTurn == 1) {
        ConcentrateMaterials(doc);
        ConcentrateAircraft(doc);
      }
      ASSERT_TRUE(EndPhaseByPlayer(doc)) << "phase " << header.m_nPhase << ", turn " << header.m_nDate;
    }
  }

  const CBytes& m_campaign = GetCampaign();
  const CTemporaryFolder m_folder;
};

}  // namespace

TEST_F(Campaign, GoesOnFromASavedGameAsIfItHadNeverStopped) {
  for (const uint32_t nSeed : {1u, 1941u}) {
    SCOPED_TRACE(nSeed);
    SeedRandom(nSeed);
    const std::set<int> aStops{kPhasePatrol, kPhaseOperations, kPhaseRutes, kPhaseTransport, kPhaseMaintenance};
    // Saved after some turns of play and then played for another month, long enough for a small
    // difference to spread.
    const int nSaved = TurnOf(1942, 1, 2), nEnd = TurnOf(1942, 2, 2);
    uint32_t nRandomState = 0;
    CBytes played, continued;
    {
      // The first game lives in a block of its own, so the second can take over nothing from it
      // but the saved slot and the random state.
      CKavrelDoc doc;
      CTurnRunner runner(doc);
      runner.m_aStops = aStops;
      ASSERT_TRUE(LoadGame(doc, m_campaign));
      CreateDefaultMarkers(doc);
      BeginNewGame(doc);
      PlayUntil(doc, runner, nSaved);
      ASSERT_EQ(doc.GetSinarioHeader().m_nDate, nSaved);
      ASSERT_TRUE(SaveSlot(doc, 0, "途中"));
      // Noted between saving and playing on. The second game starts from the same state, or its
      // dice would fall differently and the comparison would fail for that reason alone.
      nRandomState = GetRandomState();
      PlayUntil(doc, runner, nEnd);
      EXPECT_EQ(doc.GetSinarioHeader().m_nDate, nEnd);
      played = StoreGame(doc);
    }
    {
      CKavrelDoc doc;
      CTurnRunner runner(doc);
      runner.m_aStops = aStops;
      ASSERT_TRUE(LoadSlot(doc, 0));
      SetRandomState(nRandomState);
      runner.Run();
      PlayUntil(doc, runner, nEnd);
      continued = StoreGame(doc);
    }
    // Compares the whole stored games byte by byte; as a plain truth value a failure doesn't print
    // them.
    EXPECT_TRUE(played == continued);
  }
}

TEST_F(Campaign, EveryScenarioBeginsAndEndsAtItsLastTurn) {
  for (const int nNumber : GetScenarioNumbers()) {
    SCOPED_TRACE(nNumber);
    SeedRandom(nNumber);
    CKavrelDoc doc;
    CompileScenario(doc, nNumber);
    CSinarioHeader& header = doc.GetSinarioHeader();
    // A short war is enough to see each scenario start and stop; whole wars are played elsewhere.
    header.m_nEndTurn = header.m_nStartTurn + 8;
    header.m_bCampaignChangeAllowed = false;
    CTurnRunner runner(doc);
    runner.m_aStops = {kPhaseOperations, kPhaseMaintenance};
    BeginNewGame(doc);
    // No turn has the date -1, so this plays on until the game ends.
    PlayUntil(doc, runner, -1);
    EXPECT_EQ(header.GetGameEndState(), kGameLastTurn);
    EXPECT_EQ(header.m_nDate, header.m_nEndTurn);
  }
}

TEST_F(Campaign, LetsThePlayerAttackOverLandAtOnce) {
  CKavrelDoc doc;
  ASSERT_TRUE(LoadGame(doc, m_campaign));
  SetActiveDoc(&doc);
  CHeadlessDesktop desktop;
  int nReady = 0;
  for (CBase* pBase : doc.GetBaseArray())
    for (CBase* pNeighbour : pBase->m_pAdjacentBase) {
      // Entries for neighbours can be empty, and only a Japanese base beside an allied one can
      // attack.
      if (!pBase->IsJapanese() || !pNeighbour || !pNeighbour->IsAllied()) continue;
      CLandAttackOrganizeDlg dialog(nullptr, *pBase, *pNeighbour);
      desktop.Play([&](CPlayer& player) {
        player.Start([&] { dialog.DoModal(); });
        player.Click();  // all units, then all the ammunition that they can carry
        player.Click();
        player.Click();
        player.Click();
      });
      nReady += dialog.GetResult() == kOk;
      // Everything was chosen at its largest, so the dialog itself must have kept to what the
      // target can hold and to the oil that lies ready at the base.
      EXPECT_LE(dialog.m_attack.GetForce().GetTotalExceptRear(), pNeighbour->GetLandCapacity());
      EXPECT_LE(dialog.m_attack.GetLightOil(), pBase->m_StockNotMoved.GetLightOilAmount());
    }
  // The document belongs to this test and must not stay active after it.
  SetActiveDoc(nullptr);
  // Without this the test would also pass if no pair of bases had been tried.
  EXPECT_GT(nReady, 0);
}

TEST_F(CampaignSession, LeadsFromTheTitleToTheSecondMonthOfTheWarAndBack) {
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    for (int i = 0; i < 4; ++i) player.Key(kKeyDown);
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);  // no editing
    EXPECT_EQ(Title(player), "シナリオ設定");
    PlayOn(player, m_frame,
           [&] { return Header().m_nDate >= TurnOf(1942, 1, 1) && Header().m_nPhase == kPhasePatrol; });
    EXPECT_EQ(m_frame.GetCaption(), "Marovia３:1942年1月1ﾀｰﾝ:哨戒");
    EXPECT_TRUE(m_frame.IsShowing(kScreenMainMap));

    // A new game is asked for in the middle of the running one: Y agrees to give that up, and
    // Escape then leads to the title, where there is nothing to save.
    player.Start([&] { m_frame.SendCommand(kCmdNewSinario); });
    player.Key('Y');
    player.Key(kKeyEscape);
    EXPECT_EQ(m_frame.GetCaption(), "Marovia３");
    EXPECT_FALSE(m_frame.AskCommand(kCmdSaveGame).bEnabled);
  });
}
