// The field that picture windows lay over a value: a number up to a limit, a name, or a wish for the maximum.
// Many are made on the fly and close when the focus leaves them; the parent then gets the final text in OnEditString.
#pragma once

#include <memory>

#include "platform/controls/spin_button.h"

enum EFieldStep {
  kStepKey = 546,  // the value is the key
  kStepFieldClicked = 549,
};

class CEditPlus : public CEdit {
 public:
  bool m_bMaxMode = false;  // "-1" is shown as "最大"
  bool m_bCloseOnKillFocus = false;
  bool m_bNumeric = false;      // digits only
  int m_nSpinLower = -1;        // with a range there is a spin button
  int m_nSpinUpper = -1;        // also the largest number that can be typed; below 0: any
  bool m_bClickNotify = false;  // step 549
  bool m_bEscapeCancels = false;
  bool m_bForwardKeys = false;  // step 546

  void SetText(const std::string& strText);

  void OnCreate() override;
  void OnDestroy() override;
  void OnKillFocus(CWnd* pOther) override;
  void OnLButtonDown(const CMousePoint& point) override;
  bool OnKeyOffer(const CKeyPress& key) override;
  bool OnChar(char32_t c) override;
  bool WantsText() const override { return !m_bNumeric && CEdit::WantsText(); }

 protected:
  std::string Accept(const std::string& strAdded) const override;
  bool HoldsNumber() const override { return m_bNumeric; }
  void OnChanged() override;

 private:
  std::unique_ptr<CSpinButton> m_pSpin;
};
