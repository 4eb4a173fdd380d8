// A field for an amount: typed, or entered on the calculator that a press on the field opens. A window holds as many of
// them as it needs:
//
//   CAmountField m_aAmounts[kMaterialCount];
//
//   for (int m = 0; m < kMaterialCount; ++m)
//     m_aAmounts[m].Create(*this, kAmount + m, kAmountFields[m], [this, m](int nAmount) {
//       m_order.SetAmount(m, nAmount);  // cuts it to what is possible
//       m_aAmounts[m].ShowAmount(m_order.GetAmount(m));
//     });
//
// Every way of input calls the function, with kMaximumAmount for "as much as possible". What the window shows doesn't
// come back as input.
#pragma once

#include <functional>

#include "platform/controls/edit.h"
#include "ui/calculator.h"

class CAmountField : public CEdit {
 public:
  bool Create(CWnd& parent, int nId, const CRect& rect, std::function<void(int nAmount)> onAmount);
  void ShowAmount(int nAmount);  // "最大" for kMaximumAmount

  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;

 protected:
  std::string Accept(const std::string& strAdded) const override;
  void OnChanged() override;
  void TellChange() override;

 private:
  std::function<void(int)> m_onAmount;
  CCalculatorWnd m_calculator;
};
