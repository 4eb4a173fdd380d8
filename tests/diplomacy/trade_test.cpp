#include "diplomacy/trade.h"

#include <gtest/gtest.h>

#include "data/world/sinario_header.h"
#include "platform/random.h"

TEST(Trade, TheNewsMoveThePrices) {
  SeedRandom(1);
  CSinarioHeader header;
  // With nothing going on every level comes up, the outer ones less often.
  constexpr int kTurns = 500;
  int aLevels[3] = {};
  for (int i = 0; i < kTurns; ++i) {
    MovePrices(header);
    ++aLevels[header.m_Markets[0].m_nPriceLevel];
  }
  for (const int nOuter : {0, 2}) {
    EXPECT_GT(aLevels[1], aLevels[nOuter]);
    EXPECT_GT(aLevels[nOuter], kTurns / 4);
  }

  header.m_nEuropeEvent = 4;  // a peak of crude oil, the third market
  MovePrices(header);
  EXPECT_EQ(header.m_Markets[2].m_aQueue, (std::vector<int>{3, 2, 2, 3, 3}));
  EXPECT_TRUE(header.m_Markets[1].m_aQueue.empty());
  header.m_nEuropeEvent = -1;
  MovePrices(header);
  MovePrices(header);
  EXPECT_EQ(header.m_Markets[2].m_nPriceLevel, kHighPrice);  // of trend 2 always
}
