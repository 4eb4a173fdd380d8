#include "orders/loading/ship_transfer.h"

#include <algorithm>

bool CShipTransfer::HasAmounts() const {
  return std::any_of(m_aAmounts.begin(), m_aAmounts.end(), [](int n) { return n != 0; });
}

void CShipTransfer::SetAmount(int nRow, int n) {
  m_aAmounts[nRow] = 0;
  if (CheckRow(nRow)) return;
  const int nMost = std::max(GetMost(nRow), 0);
  m_aAmounts[nRow] = n < 0 ? nMost : std::min(n, nMost);
}

void CShipTransfer::SetAll() {
  Clear();
  for (int i = 0; i < static_cast<int>(m_aAmounts.size()); ++i) SetAmount(i, -1);
}

void CShipTransfer::Clear() { std::fill(m_aAmounts.begin(), m_aAmounts.end(), 0); }
