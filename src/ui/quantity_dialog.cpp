/*
 * Every amount passes through SetQuantity, which caps it by GetMaxQuantity() at that moment and
 * sets field and picture to match.
 */
#include "ui/quantity_dialog.h"

#include <algorithm>

bool CQuantityDlg::OnInitDialog() {
  m_field.Create(*this, kQuantityField, FindSpot(kQuantityField)->layout.place,
                 [this](int nAmount) { SetQuantity(nAmount); });
  m_field.ShowAmount(m_nQuantity);
  m_field.SelectAll();  // a number that is typed takes its place
  return true;
}

void CQuantityDlg::SetQuantity(int nRequested) {
  const int nMost = std::max(0, GetMaxQuantity());
  const bool bMaximum = nRequested == kMaximumAmount;
  m_nRequested = nRequested;
  // With at most 30, a request for 50 gives 30; m_nRequested keeps the 50.
  m_nQuantity = bMaximum ? nMost : std::min(nRequested, nMost);
  m_field.ShowAmount(bMaximum && m_bShowsMaximum ? kMaximumAmount : m_nQuantity);
  Invalidate();
  if (m_nQuantity != 0) PutCursorOn(kOk);
}
