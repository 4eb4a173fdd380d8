/*
 * Draws numbers from one 32-bit state and uses them to round percentages and share amounts out.
 * Random is the way to the state for the other routines, and it counts and traces its calls. The
 * same seed therefore gives the same results only while the calls keep their number and order; an
 * added draw shifts all later ones.
 */
#include "platform/random.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <ctime>
#include <numeric>

#include "platform/trace_lines.h"

int RandomCallCount = 0;

namespace {

uint32_t g_state = 1;

int DrawRaw() {
  // Unsigned arithmetic wraps at 32 bits, and bits 16 to 30 are the result: state 1 becomes
  // 2745024 and gives 41.
  g_state = g_state * 214013 + 2531011;
  return g_state >> 16 & 0x7FFF;
}

}  // namespace

uint32_t SeedRandom(uint32_t seed) {
  RandomCallCount = 0;
  g_state = seed != 0 ? seed : static_cast<uint32_t>(std::time(nullptr));
  return g_state;
}

uint32_t GetRandomState() { return g_state; }
void SetRandomState(uint32_t state) { g_state = state; }

int Random(int n) {
  ++RandomCallCount;
  int result = 0;
  // For n = 6 the range is 26: remainders 10 to 15 give 0 to 5, the others are drawn again. For n
  // below 1 the call is counted and traced, but the state stays.
  if (n > 0) {
    // The ends of the range are thrown away: they come up unevenly when n does not divide the raw range.
    const int64_t range = static_cast<int64_t>(n) + 20;
    int64_t drawn = 0;
    do {
      drawn = DrawRaw() % range;
    } while (drawn < 10 || drawn >= range - 10);
    result = static_cast<int>(drawn - 10);
  }
  Trace<kRandom>(RandomCallCount, result);
  return result;
}

int ApplyPercent(int value, int percent, int key1, int key2) {
  return ApplyPercentReal(value, static_cast<double>(percent), key1, key2);
}

int ApplyPercentReal(int value, double percent, int key1, int key2) {
  const double exact = value * percent * 0.01;
  const int whole = static_cast<int>(exact);
  if (exact == 0 || key1 == -1) return whole;
  // 10 percent of 55 is 5.5, so whole is 5 and tenths 5: keys that are both odd or both even give
  // 6, others 5. A fraction below 0.1 is dropped, and negative values go towards zero.
  const int tenths = static_cast<int>((exact - whole) * 100) / 10;
  const auto byChance = [&] {
    int drawn = 0;
    do {
      drawn = Random(120);
    } while (drawn < 20);
    // 100 values are left, 20 to 119; with 3 tenths, the 30 from 20 to 49 round up.
    return drawn < 20 + tenths * 10;
  };
  bool bUp = false;
  if (tenths == 1)
    bUp = key1 % 10 == key2 % 10;
  else if (tenths == 5)
    bUp = key1 % 2 == key2 % 2;
  else if (tenths == 9)
    bUp = key1 % 10 != key2 % 10;
  else if (tenths > 0)
    bUp = byChance();
  return whole + bUp;
}

void DistributeByWeight(const std::vector<int>& weights, std::vector<int>& out, int amount, int totalWeight) {
  const size_t nSlots = weights.size();
  std::vector<int> shares(nSlots, 0);
  std::vector<bool> takesTurns(nSlots, false);
  int nLeft = totalWeight != 0 && nSlots > 0 ? amount : 0;
  if (nLeft != 0) {
    for (size_t i = 0; i < nSlots; ++i) {
      const auto tenths = static_cast<int64_t>(static_cast<double>(amount) * weights[i] * 10.0 / totalWeight);
      shares[i] = static_cast<int>(tenths / 10);
      takesTurns[i] = tenths % 10 != 0;
      nLeft -= shares[i];
    }
    // When no share has a fraction but something is left, every slot takes turns; otherwise the
    // loop below would never end.
    if (std::find(takesTurns.begin(), takesTurns.end(), true) == takesTurns.end()) takesTurns.assign(nSlots, true);
  }
  while (nLeft > 0) {
    for (size_t i = 0; i < nSlots && nLeft > 0; ++i) {
      if (!takesTurns[i]) continue;
      ++shares[i];
      --nLeft;
    }
  }
  out = std::move(shares);
}

void DistributeEvenly(std::vector<int>& out, int amount, int count) {
  out.assign(std::max(count, 0), 0);
  if (count <= 0) return;
  const int share = amount / count;
  out.assign(count, share);
  for (int nLeft = amount % count; nLeft > 0;) {
    int& slot = out[Random(count)];
    // Already raised, so draw again. The remainder is less than count, so a free slot is left: 11
    // among 4 gives three slots 3 and one 2.
    if (slot != share) continue;
    ++slot;
    --nLeft;
  }
}

void PickRandomSlots(std::vector<int>& out, int count, int n) {
  out.assign(std::max(count, 0), 0);
  // Without the cap at count the loop would run out of free slots and never end.
  for (int nLeft = std::min(n, count); nLeft > 0;) {
    int& slot = out[Random(count)];
    if (slot) continue;
    slot = 1;
    --nLeft;
  }
}

int SumDWordArray(const std::vector<int>& values) { return std::accumulate(values.begin(), values.end(), 0); }
