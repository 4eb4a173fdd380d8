// How long what the Allies make takes in a turn. Build the target bench_allies, without sanitizers, and run it beside
// the data folder's scenarios or give it one.
#include <cstdio>

#include "allies/allied_production.h"
#include "allies/convoys.h"
#include "allies/quiet_war.h"
#include "measure.h"
#include "new_game/open_game.h"
#include "platform/files.h"

int main(int nArguments, char** ppArguments) {
  InitProgramFolder();
  CKavrelDoc doc;
  SetActiveDoc(&doc);
  const std::string strPath = nArguments > 1 ? ppArguments[1] : MakeDataPath("kv3snr4.snr");
  if (!OpenSinario(doc, strPath)) {
    std::printf("No scenario: %s\n", strPath.c_str());
    return 1;
  }
  CQuietWar war(doc);
  for (int nYear = 1942; nYear <= 1947; ++nYear) {
    war.PlayUntil(TurnOf(nYear, 6, 1));
    constexpr int kTurns = 100;  // one after the other, each with its date
    const double dMs = TakeMs([&] {
      for (int i = 0; i < kTurns; ++i) {
        ++doc.GetSinarioHeader().m_nDate;
        doc.GetShipArray().ClearMoved();
        RunAlliedProduction(doc);
        ReplenishConvoys(doc);
      }
    });
    std::printf("%d: %.3f ms a turn with %d ships, wanted below 1\n", nYear, dMs / kTurns, doc.GetShipCount());
  }
  return 0;
}
