// Times what the player waits for. Build the bench targets without sanitizers.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

// The middle one of many runs, in milliseconds.
template <class F>
void Measure(const char* pszWhat, double dMost, F run) {
  std::vector<double> aTimes;
  for (int i = 0; i < 51; ++i) {
    const auto start = std::chrono::steady_clock::now();
    run();
    aTimes.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  }
  std::nth_element(aTimes.begin(), aTimes.begin() + 25, aTimes.end());
  std::printf("%-46s %7.3f ms, wanted below %g%s\n", pszWhat, aTimes[25], dMost,
              aTimes[25] < dMost ? "" : "  TOO SLOW");
}
