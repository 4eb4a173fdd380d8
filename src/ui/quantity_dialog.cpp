#include "ui/quantity_dialog.h"

#include <algorithm>

bool CQuantityDlg::OnInitDialog() {
  m_field.m_bNumeric = m_field.m_bMaxMode = m_field.m_bForwardMouse = m_field.m_bEscapeCancels = true;
  m_field.Create(*this, kQuantityField, FindSpot(kQuantityField)->layout.place, {.frame = CWndStyle::kNone});
  m_field.ShowText(std::to_string(m_nQuantity));
  return true;
}

void CQuantityDlg::SetQuantity(int nRequested) {
  const int nMost = std::max(0, GetMaxQuantity());
  const bool bMaximum = nRequested == kMaximumAmount;
  m_nRequested = nRequested;
  m_nQuantity = bMaximum ? nMost : std::min(nRequested, nMost);
  m_field.ShowText(bMaximum && m_bShowsMaximum ? "最大" : std::to_string(m_nQuantity));
  Invalidate();
  if (m_nQuantity != 0) PutCursorOn(kOk);
}

void CQuantityDlg::OnSpot(int nSpot) {
  if (nSpot == kQuantityField)
    m_calculator.Open(*this, FindSpot(nSpot)->layout.place, [this](int nAmount) { SetQuantity(nAmount); });
}

void CQuantityDlg::OnNotice(int nId, ENotice notice) {
  if (nId == kQuantityField && notice == ENotice::kChanged) SetQuantity(m_field.GetNumber());
}
