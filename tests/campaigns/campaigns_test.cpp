// A machine plays the scenarios.
//
//   CAMPAIGN_SEED=7 CAMPAIGN_TURNS=727 CAMPAIGN_SCENARIO=4 build/test/test_campaigns
//
// What it finds is told with the turn and the order; the same values bring it back.
#include <string_view>

#include "data/world/days.h"
#include "doc/load_fixes.h"
#include "doc/map_data.h"
#include "fixtures/campaign.h"
#include "fixtures/read_number.h"
#include "fixtures/temporary_folder.h"
#include "machine/machine_player.h"
#include "new_game/open_game.h"
#include "platform/random.h"
#include "tables/map_outline.h"

namespace {

class Campaigns : public testing::Test {
 protected:
  // Ships keep off the land. In a game it comes from the data folder.
  static void GiveLand(CKavrelDoc& doc) { doc.MapData().m_aLandMask = GetLandMask().cells; }
};

TEST_F(Campaigns, AMachineFightsTheWar) {
  const int nSeed = ReadNumber("CAMPAIGN_SEED", 19), nTurns = ReadNumber("CAMPAIGN_TURNS", 15);
  for (const int nNumber : GetScenarioNumbers()) {
    if (const int nWanted = ReadNumber("CAMPAIGN_SCENARIO", 4); nWanted && nWanted != nNumber) continue;
    SCOPED_TRACE(Format("CAMPAIGN_SEED=%d CAMPAIGN_SCENARIO=%d", nSeed, nNumber));
    SeedRandom(nSeed);
    CKavrelDoc doc;
    GiveLand(doc);
    CompileScenario(doc, nNumber);
    CTurnRunner runner(doc);
    CMachinePlayer player(doc, runner);
    BeginNewGame(doc);
    for (int i = 0; i < nTurns && player.PlayTurn(); ++i) {
      StoreGame(doc);
      if (HasFailure()) return;
    }
    std::cout << player.GetReport() << "\n";
  }
}

TEST_F(Campaigns, GoOnWhenTheGameWasSavedWithoutThePlacesBeyondTheMap) {
  SeedRandom(3);
  CKavrelDoc doc;
  GiveLand(doc);
  CompileScenario(doc, 4);
  CTurnRunner runner(doc);
  CMachinePlayer player(doc, runner);
  BeginNewGame(doc);
  while (doc.GetOffMapBaseCount() > 0) doc.RemoveOffMapBase(0);
  BeginLoadedCampaign(doc);
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(player.PlayTurn());
}

// With the same orders and the same luck, saved half way to the last of so many turns.
TEST_F(Campaigns, GoOnFromASavedGameAsIfTheyHadNeverStopped) {
  const int nSeed = ReadNumber("CAMPAIGN_SEED", 42), nTurns = ReadNumber("CAMPAIGN_TURNS", 8);
  const int nNumber = ReadNumber("CAMPAIGN_SCENARIO", 4), nBefore = nTurns / 2;
  const CTemporaryFolder folder;
  uint32_t nRandomState = 0;
  std::vector<size_t> aStates;  // of each turn after that
  const auto getState = [](CKavrelDoc& doc) {
    const CBytes bytes = StoreGame(doc);
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
  };
  SeedRandom(nSeed);
  {
    CKavrelDoc doc;
    GiveLand(doc);
    CompileScenario(doc, nNumber);
    CTurnRunner runner(doc);
    CreateDefaultMarkers(doc);  // loading does it
    CMachinePlayer player(doc, runner);
    BeginNewGame(doc);
    for (int i = 0; i < nBefore; ++i) ASSERT_TRUE(player.PlayTurn());
    ASSERT_TRUE(SaveSlot(doc, 0, "途中"));
    nRandomState = GetRandomState();
    for (int i = nBefore; i < nTurns && player.PlayTurn(); ++i) aStates.push_back(getState(doc));
  }
  ASSERT_FALSE(aStates.empty());
  CKavrelDoc doc;
  GiveLand(doc);
  CTurnRunner runner(doc);
  CMachinePlayer player(doc, runner);
  ASSERT_TRUE(LoadSlot(doc, 0));
  SetRandomState(nRandomState);
  for (const size_t nState : aStates) {
    ASSERT_TRUE(player.PlayTurn());
    ASSERT_EQ(getState(doc), nState) << CDays(doc.GetSinarioHeader().m_nDate).FormatShort();
  }
}

}  // namespace
