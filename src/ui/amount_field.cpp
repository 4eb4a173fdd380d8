#include "ui/amount_field.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "platform/dialog.h"

namespace {
constexpr const char* kMaximum = "最大";
constexpr size_t kMostDigits = 9;
}  // namespace

bool CAmountField::Create(CWnd& parent, int nId, const CRect& rect, std::function<void(int)> onAmount) {
  m_onAmount = std::move(onAmount);
  return CEdit::Create(parent, nId, rect, {.bNumber = true, .frame = CWndStyle::kNone});
}

// A text that stays leaves the caret where the player is typing.
void CAmountField::ShowAmount(int nAmount) {
  const std::string strAmount = nAmount == kMaximumAmount ? kMaximum : std::to_string(nAmount);
  if (strAmount != GetText()) ShowText(strAmount);
}

void CAmountField::OnLButtonDown(const CMousePoint&) { m_calculator.Open(*this, GetClientRect(), m_onAmount); }

void CAmountField::TellChange() { m_onAmount(GetText() == kMaximum ? kMaximumAmount : GetNumber()); }

// Before the dialog's own rules for these keys.
bool CAmountField::OnKeyOffer(const CKeyPress& key) {
  if (key.bAlt) return false;
  switch (key.nKey) {
    case kKeyEnter:
      GetParent()->PostCommand(kOk);
      return true;
    case kKeyEscape:
      GetParent()->SendCommand(kCancel);
      return true;
    case kKeySpace:
      m_onAmount(kMaximumAmount);
      return true;
    default:
      return false;
  }
}

bool CAmountField::OnChar(char32_t c) {
  if (c >= '0' && c <= '9' && GetText() == kMaximum) SelectAll();  // a digit takes its place
  return CEdit::OnChar(c);
}

std::string CAmountField::Accept(const std::string& strAdded) const {
  std::string strDigits;
  std::copy_if(strAdded.begin(), strAdded.end(), std::back_inserter(strDigits),
               [](char c) { return c >= '0' && c <= '9'; });
  const size_t nOthers = GetText().size() - (GetSelEnd() - GetSelStart());
  return nOthers + strDigits.size() <= kMostDigits ? strDigits : std::string();
}

// A number has neither leading zeros nor no digits at all.
void CAmountField::OnChanged() { Rewrite(std::to_string(std::max(0, GetNumber()))); }
