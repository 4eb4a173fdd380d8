// Amounts that a player or a rule asks for.
#pragma once

#include <algorithm>

inline constexpr int kMaximumAmount = -1;  // "as much as possible"

// As much of it as is possible.
constexpr int CutAmount(int n, int nMost) {
  nMost = std::max(nMost, 0);
  return n == kMaximumAmount ? nMost : std::clamp(n, 0, nMost);
}
