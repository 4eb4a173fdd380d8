// Lists whose rows take an amount. A double click or a digit opens the calculator at the row, Space means as much as
// possible, Delete and Backspace nothing, the arrows one more or less.
//
//   m_units.getRow = [this](int i) { return CListRow{{m_attack.GetUnit(i).m_strName, ...}}; };
//   m_units.getRefusal = [this](int i) { return m_attack.CheckUnit(i); };
//   m_units.getAmount = [this](int i) { return m_attack.GetAmount(i); };
//   m_units.setAmount = [this](int i, int nAmount) {
//     m_attack.SetAmount(i, nAmount);  // cuts it to what is possible; kMaximumAmount is all that is
//     Invalidate();                    // the list does so by itself
//   };
#pragma once

#include "ui/calculator.h"
#include "ui/notify_list_box.h"

class CAmountListBox : public CNotifyListBox {
 public:
  std::function<int(int i)> getAmount;
  std::function<void(int i, int nAmount)> setAmount;

  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;

 protected:
  void UseRow(int i) override;

 private:
  void Set(int i, int nAmount);

  CCalculatorWnd m_calculator;
};
