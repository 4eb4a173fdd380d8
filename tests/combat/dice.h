// Chance decided beforehand: for tests that follow a rule from draw to draw.
#pragma once

#include <gtest/gtest.h>

#include <vector>

#include "platform/random.h"

struct CRoll {
  int nOf;     // the n of Random(n)
  int nComes;  // what it gives
};

// Makes the next calls of Random give these numbers, if they come in this order.
inline void SetDice(const std::vector<CRoll>& rolls) {
  for (uint32_t nSeed = 1; nSeed < 100000000; ++nSeed) {
    SeedRandom(nSeed);
    const uint32_t state = GetRandomState();
    bool bFits = true;
    for (size_t i = 0; bFits && i < rolls.size(); ++i) bFits = Random(rolls[i].nOf) == rolls[i].nComes;
    if (!bFits) continue;
    SetRandomState(state);
    RandomCallCount = 0;
    return;
  }
  FAIL() << "no such rolls";
}
