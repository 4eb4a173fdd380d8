/*
 * Adds up and sorts holdings that each carry two counts. Both sorts put the largest first and are
 * stable, so holdings that compare equal keep the order they had.
 */
#include "data/world/position_list.h"

#include <algorithm>
#include <numeric>

int CPositionList::SumFirstCounts() const {
  return std::accumulate(m_aHoldings.begin(), m_aHoldings.end(), 0,
                         [](int n, const CHolding& holding) { return n + holding.nFirst; });
}

int CPositionList::SumSecondCounts() const {
  return std::accumulate(m_aHoldings.begin(), m_aHoldings.end(), 0,
                         [](int n, const CHolding& holding) { return n + holding.nSecond; });
}

void CPositionList::SortByFirstCount() {
  std::stable_sort(m_aHoldings.begin(), m_aHoldings.end(),
                   [](const CHolding& a, const CHolding& b) { return a.nFirst > b.nFirst; });
}

// After SortByFirstCount this leaves holdings of equal total in order of their first count.
void CPositionList::SortByTotal() {
  std::stable_sort(m_aHoldings.begin(), m_aHoldings.end(),
                   [](const CHolding& a, const CHolding& b) { return a.GetTotal() > b.GetTotal(); });
}
