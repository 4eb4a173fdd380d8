// The number pad on which the player enters an amount. Its owner has it as a member:
//
//   m_calculator.Open(*this, kAmountCell, [this](int nAmount) { SetAmount(nAmount); });
//
// It is gone before the amount arrives. Closed by Escape, or because the player turns to another window, it gives none;
// the owner hears of every closing in OnWindowClosed.
#pragma once

#include <functional>
#include <string>

#include "platform/picture.h"
#include "platform/window.h"
#include "ui/amount.h"
#include "ui/calculator_layout.h"

class CCalculatorWnd : public CWnd {
 public:
  // Opens where the player last moved it, else over the middle of the cell. An open one is closed first.
  void Open(CWnd& owner, const CRect& cell, std::function<void(int nAmount)> onAmount);

  void OnPaint(CCanvas& canvas) override;
  void OnMove() override;
  void OnActivate(bool bActive) override;
  void OnLButtonDown(const CMousePoint& point) override;
  void OnLButtonDblClk(const CMousePoint& point) override { OnLButtonDown(point); }
  void OnLButtonUp(const CMousePoint& point) override;
  void OnCaptureLost() override { SetPressed(-1); }
  bool OnContextMenu(CPoint screen) override;
  bool OnKeyDown(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;

 private:
  void PressKey(ECalculatorKey key);
  void Append(int nFactor, int nDigit);
  void SetAmount(int nAmount);
  void SetPressed(int nKey);
  void Report(int nAmount);

  std::function<void(int)> m_onAmount;
  CPicture m_picture;
  CPoint m_ptCursor;  // before it opened
  int m_nAmount = 0;
  int m_nPressed = -1;
  bool m_bReady = false;
};
