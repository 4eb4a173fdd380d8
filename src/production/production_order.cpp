/*
 * Computes what n pieces cost, how many can be made, and takes the cost from the stores. Sums stay
 * in tenths until the end, and parts missing from stock are charged as work and material.
 */
#include "production/production_order.h"

#include <algorithm>

// Three aircraft with two engines each take 4 from a stock of 4; GetTenths charges the other 2 as
// built.
int CProductionOrder::GetPartsTaken(int n) const {
  return m_pPartStock ? std::clamp(n * m_nParts, 0, std::max(*m_pPartStock, 0)) : 0;
}

int64_t CProductionOrder::GetTenths(int nNeed, int n) const {
  const CNeed& need = m_aNeeds[nNeed];
  const int nBuilt = m_pPartStock ? n * m_nParts - GetPartsTaken(n) : 0;
  return int64_t{n} * need.nCost + int64_t{nBuilt} * need.nPartCost;
}

// Rounded once for all n: three at 4 tenths cost 2 units, not 3.
int CProductionOrder::GetCost(int nNeed, int n) const {
  return nNeed == kNeedParts ? GetPartsTaken(n) : static_cast<int>((GetTenths(nNeed, n) + 9) / 10);
}

int CProductionOrder::GetStore(int nNeed) const {
  const int* pStore = nNeed == kNeedParts ? m_pPartStock : m_aNeeds[nNeed].pStore;
  return pStore ? *pStore : 0;
}

bool CProductionOrder::IsShort(int nNeed, int n) const {
  return nNeed != kNeedParts && m_aNeeds[nNeed].pStore && GetTenths(nNeed, n + 1) > int64_t{GetStore(nNeed)} * 10;
}

// A binary search: nPossible can be made, nAbove can't or is over the limit. It relies on a need
// that is short for n being short for more.
int CProductionOrder::GetMaximum(int nMost) const {
  int nPossible = 0, nAbove = std::clamp(nMost, 0, std::max(kMostInStock - m_nStock, 0)) + 1;
  while (nAbove - nPossible > 1) {
    const int n = (nPossible + nAbove) / 2;
    bool bPossible = true;
    for (int i = 0; i < kNeedCount; ++i) bPossible = bPossible && !IsShort(i, n - 1);
    (bPossible ? nPossible : nAbove) = n;
  }
  return nPossible;
}

void CProductionOrder::Pay(int n) const {
  // All costs are worked out before the parts are taken, since they depend on the part stock.
  // Otherwise parts just taken would be charged as built too.
  std::array<int, kNeedCount> aCosts;
  for (int i = 0; i < kNeedCount; ++i) aCosts[i] = GetCost(i, n);
  if (m_pPartStock) *m_pPartStock -= GetPartsTaken(n);
  for (int i = 0; i < kNeedCount; ++i)
    if (m_aNeeds[i].pStore) *m_aNeeds[i].pStore -= aCosts[i];
}
