/*
 * Checks what the seeded generator draws, how percentages and amounts are rounded, and how the
 * containers draw and search. The first two tests seed before they draw, because the generator
 * keeps its state and call count outside the tests.
 */
#include "platform/random.h"

#include <gmock/gmock.h>

#include <algorithm>

#include "platform/containers.h"
#include "platform/trace.h"

using testing::Each;
using testing::ElementsAre;

TEST(Random, EveryValueWithinTheRange) {
  SeedRandom(1);
  std::vector<int> counts(6, 0);
  // An index outside 0 to 5 makes at() throw, so the range is tested together with the spread
  // around 1000 per slot.
  for (int i = 0; i < 6000; ++i) ++counts.at(Random(6));
  EXPECT_THAT(counts, Each(testing::AllOf(testing::Gt(850), testing::Lt(1150))));
  EXPECT_EQ(RandomCallCount, 6000);
  EXPECT_EQ(Random(1), 0);
  EXPECT_EQ(Random(0), 0);
}

TEST(Random, SameSeedSameDrawsAndTrace) {
  const auto draws = [] {
    std::vector<int> drawn;
    for (int i = 0; i < 17; ++i) drawn.push_back(Random(100));
    return drawn;
  };
  SeedRandom(41);
  const std::vector<int> first = draws();
  std::string last;
  SetTraceSink([&](int channel, const std::string& text, const std::string&) {
    EXPECT_EQ(channel, 2);
    last = text;
  });
  CheckFlags[CF_RANDOM_TRACE] = 1;
  SeedRandom(41);
  EXPECT_EQ(draws(), first);
  CheckFlags[CF_RANDOM_TRACE] = 0;
  // The sink holds a reference to a local of this test, so it has to go before that does.
  SetTraceSink({});
  EXPECT_EQ(last, " entry 17 Randam " + std::to_string(first.back()));
}

TEST(Random, PercentRoundsByKeys) {
  EXPECT_EQ(ApplyPercent(10, 25, 3, 5), 3);  // 2.5: same parity
  EXPECT_EQ(ApplyPercent(10, 25, 3, 4), 2);
  // Equal keys would take 2.5 up, but negative ones leave it at 2.
  EXPECT_EQ(ApplyPercent(10, 25, -1, -1), 2);
  EXPECT_EQ(ApplyPercent(7, 30, 14, 24), 3);  // 2.1: same last digit
  EXPECT_EQ(ApplyPercent(7, 30, 14, 23), 2);
  // Keys of the same parity take -2.5 up to -2, not away from zero to -3.
  EXPECT_EQ(ApplyPercent(-10, 25, 3, 5), -2);
}

TEST(Random, AmountsShareOutWhole) {
  std::vector<int> out;
  DistributeByWeight({1, 1, 1}, out, 10, 3);
  EXPECT_THAT(out, ElementsAre(4, 3, 3));
  // A weight sum of 0 hands out nothing instead of dividing by it.
  DistributeByWeight({0, 5}, out, 10, 0);
  EXPECT_THAT(out, ElementsAre(0, 0));
  DistributeByWeight({}, out, 10, 3);
  EXPECT_TRUE(out.empty());
  // 1000001 times 1000000 is beyond a 32-bit int, so the product needs a wider type.
  DistributeByWeight({1000000, 1000000}, out, 1000001, 2000000);
  EXPECT_THAT(out, ElementsAre(500001, 500000));
  DistributeEvenly(out, 7, 3);
  std::sort(out.begin(), out.end());
  EXPECT_THAT(out, ElementsAre(2, 2, 3));
  PickRandomSlots(out, 5, 9);
  EXPECT_THAT(out, ElementsAre(1, 1, 1, 1, 1));
}

TEST(Containers, DrawsEachIdOnce) {
  CIDSelect bag;
  bag.Fill(5);
  std::vector<int> drawn;
  for (int i = 0; i < 5; ++i) drawn.push_back(bag.Draw());
  EXPECT_THAT(drawn, testing::UnorderedElementsAre(0, 1, 2, 3, 4));
  EXPECT_EQ(bag.Draw(), -1);
}

TEST(Containers, VolumeSearches) {
  CVolumeArray volumes = {3, 7, 7, -1};
  EXPECT_EQ(volumes.MinIndex(), 3);
  EXPECT_THAT(volumes.RandomMaxIndex(), testing::AnyOf(1, 2));
  EXPECT_EQ(CVolumeArray({10000000}).MinIndex(), -1);
  EXPECT_EQ(CVolumeArray().RandomMaxIndex(), -1);
  // Appending the array to itself must survive the growth of its own storage: a sum of 16 becomes
  // 32.
  volumes.Append(volumes);
  EXPECT_EQ(volumes.Sum(), 32);
  EXPECT_EQ(volumes.GetSize(), 8);
}
