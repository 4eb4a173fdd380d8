// The game's one random generator, and the routines that share amounts out.
#pragma once

#include <cstdint>
#include <vector>

// 0 takes the clock. Returns the seed used.
uint32_t SeedRandom(uint32_t seed);
int Random(int n);  // uniform in 0 to n - 1; 0 for n below 1
extern int RandomCallCount;
// An index below n. Random throws twenty values of its range away: for a short list almost all that are drawn, but few
// of ten times as many.
inline int DrawIndex(int n) { return Random(n * 10) / 10; }

// The generator's whole state, so that a test can carry on where it left off.
uint32_t GetRandomState();
void SetRandomState(uint32_t state);

// value * percent / 100 with the fraction rounded by chance, or by the two keys; key1 = -1 drops it.
int ApplyPercent(int value, int percent, int key1, int key2);
int ApplyPercentReal(int value, double percent, int key1, int key2);

void DistributeByWeight(const std::vector<int>& weights, std::vector<int>& out, int amount, int totalWeight);
void DistributeEvenly(std::vector<int>& out, int amount, int count);
void PickRandomSlots(std::vector<int>& out, int count, int n);

int SumDWordArray(const std::vector<int>& values);
