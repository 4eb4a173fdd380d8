/*
 * Holds each row's amount to what GetMost allows, and refused rows to zero.
 */
#include "orders/loading/ship_transfer.h"

#include <algorithm>

#include "ui/amount.h"

bool CShipTransfer::HasAmounts() const {
  return std::any_of(m_aAmounts.begin(), m_aAmounts.end(), [](int n) { return n != 0; });
}

void CShipTransfer::SetAmount(int nRow, int n) {
  // GetMost expects the row's own amount to be 0; a refused row stays at 0.
  m_aAmounts[nRow] = 0;
  if (CheckRow(nRow)) return;
  m_aAmounts[nRow] = CutAmount(n, GetMost(nRow));
}

void CShipTransfer::SetAll() {
  Clear();
  for (int i = 0; i < static_cast<int>(m_aAmounts.size()); ++i) SetAmount(i, kMaximumAmount);
}

void CShipTransfer::Clear() { std::fill(m_aAmounts.begin(), m_aAmounts.end(), 0); }
