// A whole campaign by the machine player with 200 orders a turn: how long a turn takes without windows, and whether the
// program needs more memory in the end than after the first year.
//   bench_machine DATA [SEED]
#include <cstdio>
#include <cstdlib>

#include "machine/books.h"
#include "machine/machine_player.h"
#include "measure.h"
#include "new_game/open_game.h"
#include "platform/files.h"
#include "platform/random.h"

int main(int argc, char** argv) {
  if (argc < 2) return std::puts("bench_machine DATA [SEED]"), 2;
  ProgramFolder = argv[1];
  SeedRandom(argc > 2 ? std::atoi(argv[2]) : 1);
  KeepsBooks = false;
  CKavrelDoc doc;
  CTurnRunner runner(doc);
  CMachinePlayer player(doc, runner);
  player.m_nOrders = 200;
  if (!OpenSinario(doc, MakeDataPath("kv3snr4.snr"))) return std::puts("no scenario there"), 1;
  BeginNewGame(doc);

  constexpr int kYear = 120;
  int nTurns = 0, nMegabytes = 0;
  double dSum = 0, dMost = 0;
  while (true) {
    bool bOn = false;
    const double dMs = TakeMs([&] { bOn = player.PlayTurn(); });
    if (!bOn) break;
    dSum += dMs;
    dMost = std::max(dMost, dMs);
    if (++nTurns == kYear) nMegabytes = GetMegabytes();
  }
  std::printf("%d turns of 200 orders: %.1f ms each, the longest %.0f ms, wanted below 50\n", nTurns, dSum / nTurns,
              dMost);
  std::printf("memory after a year %d MB, at the end %d MB\n", nMegabytes, GetMegabytes());
  std::puts(player.GetReport().c_str());
}
