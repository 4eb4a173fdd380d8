#include "orders/loading/midget_move.h"

#include <algorithm>

#include "ui/amount.h"

void CMidgetMove::SetCount(int nCount) {
  const int nMost = std::max(std::min(m_from.nCount, m_to.GetRoom()), 0);
  m_nCount = nCount == kMaximumAmount ? nMost : std::clamp(nCount, 0, nMost);
}
