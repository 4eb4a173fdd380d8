// Times what the player waits for. Build the bench targets without sanitizers.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <vector>

template <class F>
double TakeMs(F run) {
  const auto start = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// The middle one of many runs.
template <class F>
void Measure(const char* pszWhat, double dMost, F run) {
  std::vector<double> aTimes;
  for (int i = 0; i < 51; ++i) aTimes.push_back(TakeMs(run));
  std::nth_element(aTimes.begin(), aTimes.begin() + 25, aTimes.end());
  std::printf("%-46s %7.3f ms, wanted below %g%s\n", pszWhat, aTimes[25], dMost,
              aTimes[25] < dMost ? "" : "  TOO SLOW");
}

inline int GetMegabytes() {  // that the program has now
  constexpr int kPage = 4096;
  long nAll = 0, nResident = 0;
  std::ifstream("/proc/self/statm") >> nAll >> nResident;
  return static_cast<int>(nResident * kPage / 1000000);
}
