// How long a turn takes without its screens. Build the target bench_turns, without sanitizers, and run it beside the
// data folder's scenarios or give it one.
#include <cstdio>

#include "frame/turn_runner.h"
#include "measure.h"
#include "new_game/open_game.h"
#include "platform/files.h"

int main(int nArguments, char** ppArguments) {
  InitProgramFolder();
  CKavrelDoc doc;
  CTurnRunner runner(doc);
  const std::string strPath = nArguments > 1 ? ppArguments[1] : MakeDataPath("kv3snr1.snr");
  if (!OpenSinario(doc, strPath)) {
    std::printf("No scenario: %s\n", strPath.c_str());
    return 1;
  }
  constexpr int kTurns = 727;
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nEndTurn = header.m_nDate + 2 * kTurns;
  const int nEnd = header.m_nDate + kTurns;
  const double dMs = TakeMs([&] {
    BeginNewGame(doc);
    runner.Run(nEnd);
  });
  std::printf("%d turns, %.3f ms each, wanted below 2\n", kTurns, dMs / kTurns);
  return header.m_nDate == nEnd ? 0 : 1;
}
