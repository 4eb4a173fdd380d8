/*
 * Limits a move to the smaller of the giver's count and the receiver's room: 5 wanted, 3 held and
 * 2 free give 2.
 */
#include "orders/loading/midget_move.h"

#include <algorithm>

#include "ui/amount.h"

void CMidgetMove::SetCount(int nCount) { m_nCount = CutAmount(nCount, std::min(m_from.nCount, m_to.GetRoom())); }
