/*
 * Checks that rectangles put side by side lose the edges they share.
 */
#include "platform/outline.h"

#include <gtest/gtest.h>

namespace {

int Length(const CLineFrameArray& outline) {
  int nLength = 0;
  // Adding both differences works because segments run straight across or down, from the smaller
  // coordinate to the greater.
  for (const auto& [start, end] : outline.GetSegments()) nLength += end.x - start.x + end.y - start.y;
  return nLength;
}

}  // namespace

TEST(Outline, SharedEdgesVanish) {
  CLineFrameArray outline;
  outline.AddRect({0, 0, 1, 1});
  outline.AddRect({1, 0, 2, 1});
  EXPECT_EQ(outline.GetSegments().size(), 6u);
  outline.AddRect({0, 0, 1, 1});
  outline.AddRect({1, 0, 2, 1});
  EXPECT_TRUE(outline.GetSegments().empty());
}

TEST(Outline, ASmallNeighbourOpensAPartOfALongEdge) {
  CLineFrameArray outline;
  outline.AddRect({0, 0, 10, 10});
  outline.AddRect({10, 3, 12, 6});
  // The neighbour's edge of 3 opens the long side, and its other three sides add 2 + 2 + 3 = 7.
  EXPECT_EQ(Length(outline), 40 - 3 + 7);
  outline.AddRect({10, 0, 12, 3});
  outline.AddRect({10, 6, 12, 10});
  EXPECT_EQ(Length(outline), 44);  // of one rectangle, 12 by 10
}
