/*
 * Turns keys on the selected row into amounts, directly or through the calculator opened at that
 * row. Both ways end in Set, which passes the amount to setAmount and repaints. Without a selected
 * row, keys and characters go to CNotifyListBox.
 */
#include "ui/amount_list_box.h"

#include <algorithm>

void CAmountListBox::UseRow(int i) {
  m_calculator.Open(*this, GetItemRect(i), [this, i](int nAmount) { Set(i, nAmount); });
}

bool CAmountListBox::OnKeyDown(const CKeyPress& key) {
  const int i = GetCurSel();
  if (i < 0 || key.bControl) return CNotifyListBox::OnKeyDown(key);
  switch (key.nKey) {
    case kKeySpace:
      if (!Refuse(i)) Set(i, kMaximumAmount);
      return true;
    case kKeyDelete:
    case kKeyBackspace:
      if (!Refuse(i)) Set(i, 0);
      return true;
    case kKeyLeft:
    case kKeyRight:
      // Left at 0 gives max(0, -1) = 0. There is no upper limit here: setAmount has to cut.
      if (!IsRefused(i)) Set(i, std::max(0, getAmount(i) + (key.nKey == kKeyRight ? 1 : -1)));
      return true;
    default:
      return CNotifyListBox::OnKeyDown(key);
  }
}

bool CAmountListBox::OnChar(char32_t c) {
  const int i = GetCurSel();
  if (i < 0 || c < '0' || c > '9') return CNotifyListBox::OnChar(c);
  if (Refuse(i)) return true;
  UseRow(i);
  // The digit that opened the calculator is also its first input; otherwise typing 25 would enter
  // 5.
  return m_calculator.OnChar(c);
}

// Rows may share what there is: others than this one may change with it.
void CAmountListBox::Set(int i, int nAmount) {
  setAmount(i, nAmount);
  Invalidate();
}
