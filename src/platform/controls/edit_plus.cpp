/*
 * Makes a CEdit into a field that lies over a value and takes digits, a name or the wish for the
 * maximum. A character passes through OnChar and Accept into the text, and OnChanged then puts a
 * number into its plain form. OnCreate empties the text and reads the numeric flag and the range,
 * so those are set before creation and the text after it.
 */
#include "platform/controls/edit_plus.h"

#include <algorithm>

#include "platform/dialog.h"
#include "platform/text.h"

namespace {
constexpr int kSpinId = 1002;
constexpr int kMostDigits = 9;
}  // namespace

void CEditPlus::SetText(const std::string& strText) {
  CEdit::SetText(m_bMaxMode && strText == "-1" ? "最大" : strText);
}

void CEditPlus::OnCreate() {
  CEdit::OnCreate();
  if (!m_bNumeric || m_nSpinUpper <= m_nSpinLower) return;
  m_pSpin = std::make_unique<CSpinButton>();
  m_pSpin->Create(*this, kSpinId);
  m_pSpin->SetRange(m_nSpinLower, m_nSpinUpper);
}

void CEditPlus::OnDestroy() {
  if (m_pSpin) m_pSpin->DestroyWindow();
  if (GetParent()) GetParent()->OnEditString(*this, GetText());
}

void CEditPlus::OnKillFocus(CWnd* pOther) {
  CEdit::OnKillFocus(pOther);
  if (m_bCloseOnKillFocus && pOther != GetParent() && pOther != this) DestroyWindow();
}

// ---- mouse

void CEditPlus::OnLButtonDown(const CMousePoint& point) {
  if (m_bClickNotify && GetParent()) GetParent()->PostStep(kStepFieldClicked, GetId());
  CEdit::OnLButtonDown(point);
}

// ---- keyboard

// All keys reach the field before the dialog's own rules.
bool CEditPlus::OnKeyOffer(const CKeyPress& key) {
  CWnd* pParent = GetParent();
  if (!pParent || key.bAlt) return false;
  if (m_bForwardKeys && key.nKey != kKeyEscape) pParent->PostStep(kStepKey, key.nKey);
  switch (key.nKey) {
    case kKeyTab:
      return pParent->OnDialogKey(key, *this);
    case kKeyEnter:
      pParent->PostCommand(kOk);
      return true;
    case kKeyEscape:
      if (m_bEscapeCancels) pParent->SendCommand(kCancel);
      return m_bEscapeCancels;
    case kKeySpace:
      // Goes past this class's SetText, Accept and OnChanged, so the parent reads "-1" and not
      // "最大" or "0".
      CEdit::SetText("-1");  // the wish for the maximum; the parent answers by setting what it means
      return true;
    default:
      return false;
  }
}

bool CEditPlus::OnChar(char32_t c) {
  // A digit takes the place of "最大" or "-1".
  if (c >= '0' && c <= '9' && (GetText() == "最大" || GetText() == "-1")) SelectAll();
  return CEdit::OnChar(c);
}

// Takes all the digits or none, judged by the whole text they would make: with an upper end of 50,
// a 1 after "5" is refused, and so is "12" after "4". The length is tested first, so ToNumber gets
// no more than nine characters.
std::string CEditPlus::Accept(const std::string& strAdded) const {
  if (!m_bNumeric) return CEdit::Accept(strAdded);
  std::string strDigits;
  std::copy_if(strAdded.begin(), strAdded.end(), std::back_inserter(strDigits),
               [](char c) { return c >= '0' && c <= '9'; });
  const std::string strResult = GetText().substr(0, GetSelStart()) + strDigits + GetText().substr(GetSelEnd());
  const bool bFits = strResult.size() <= kMostDigits && (m_nSpinUpper < 0 || ToNumber(strResult) <= m_nSpinUpper);
  return bFits ? strDigits : std::string();
}

// A number has neither leading zeros nor no digits at all.
void CEditPlus::OnChanged() {
  // Typing 5 after "0" gives "05" and then "5"; an emptied field becomes "0".
  if (m_bNumeric) Rewrite(std::to_string(std::max(0, GetNumber())));
}
