#include "ui/amount_field.h"

#include <utility>

namespace {
constexpr const char* kMaximum = "最大";
}

bool CAmountField::Create(CWnd& parent, int nId, const CRect& rect, std::function<void(int)> onAmount) {
  m_bNumeric = m_bMaxMode = m_bEscapeCancels = true;
  m_onAmount = std::move(onAmount);
  return CEditPlus::Create(parent, nId, rect, {.frame = CWndStyle::kNone});
}

// A text that stays leaves the caret where the player is typing.
void CAmountField::ShowAmount(int nAmount) {
  const std::string strAmount = nAmount == kMaximumAmount ? kMaximum : std::to_string(nAmount);
  if (strAmount != GetText()) ShowText(strAmount);
}

void CAmountField::OnLButtonDown(const CMousePoint&) { m_calculator.Open(*this, GetClientRect(), m_onAmount); }

void CAmountField::TellChange() { m_onAmount(GetText() == kMaximum ? kMaximumAmount : GetNumber()); }
