// Everybody once, in an order drawn by chance.
#pragma once

#include <utility>
#include <vector>

#include "platform/random.h"
#include "platform/record_array.h"

template <class T>
std::vector<T> InRandomOrder(std::vector<T> items) {
  // A Fisher-Yates shuffle: for n = 3, one of places 0 to 2 is swapped into place 2, which then
  // stays settled.
  for (int n = static_cast<int>(items.size()); n > 1; --n) std::swap(items[n - 1], items[Random(n)]);
  return items;
}

template <class T>
std::vector<T*> InRandomOrder(const CRecordArray<T>& records) {
  return InRandomOrder(std::vector<T*>(records.begin(), records.end()));
}
