// A machine plays the scenarios.
//
//   CAMPAIGN_SEED=7 CAMPAIGN_TURNS=727 CAMPAIGN_SCENARIO=4 build/test/test_campaigns
//
// What it finds is told with the turn and the order; the same values bring it back.
#include <cstdlib>

#include "fixtures/campaign.h"
#include "frame/open_game.h"
#include "frame/phase_work.h"
#include "machine/machine_player.h"

namespace {

int ReadNumber(const char* pszVariable, int nUsual) {
  const char* const pszValue = std::getenv(pszVariable);
  return pszValue ? std::atoi(pszValue) : nUsual;
}

class Campaigns : public testing::Test {
 protected:
  Campaigns() { OpeningDialogs = {}; }
  ~Campaigns() override { OpeningDialogs = m_dialogs; }
  const COpeningDialogs m_dialogs = OpeningDialogs;
};

TEST_F(Campaigns, AMachineFightsTheWar) {
  const int nSeed = ReadNumber("CAMPAIGN_SEED", 19), nTurns = ReadNumber("CAMPAIGN_TURNS", 15);
  for (const int nNumber : GetScenarioNumbers(AssetsFolder())) {
    if (const int nWanted = ReadNumber("CAMPAIGN_SCENARIO", 4); nWanted && nWanted != nNumber) continue;
    SCOPED_TRACE(Format("CAMPAIGN_SEED=%d CAMPAIGN_SCENARIO=%d", nSeed, nNumber));
    SeedRandom(nSeed);
    CKavrelDoc doc;
    CompileScenario(doc, AssetsFolder(), nNumber);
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

}  // namespace
