/*
 * Puts two arrows at the end of a number field and steps its number. The field's text is the only
 * store of the value: GetPos reads it, SetPos writes it. Presses, the repeat timer, the wheel and
 * the arrow keys all go through Step, and losing the capture ends the repeating.
 */
#include "platform/controls/spin_button.h"

#include <algorithm>

#include "platform/canvas.h"
#include "platform/look.h"

namespace {
constexpr int kWidth = 16;
constexpr int kRepeatTimer = 1;
constexpr int kFirstRepeat = 400;
constexpr int kNextRepeat = 60;
}  // namespace

bool CSpinButton::Create(CEdit& field, int nId) {
  if (!field.GetParent()) return false;
  m_pField = &field;
  CRect rect = field.GetRectInParent();
  // Taken before the field shrinks: a field from 10 to 110 gives arrows from 94 to 110 and keeps
  // 10 to 94.
  const CRect arrows{rect.right - kWidth, rect.top, rect.right, rect.bottom};
  rect.right -= kWidth;
  field.MoveWindow(rect);
  field.SetSpin(this);
  return CreateChild(*field.GetParent(), nId, arrows);
}

void CSpinButton::SetRange(int nLower, int nUpper) {
  m_nLower = nLower;
  m_nUpper = nUpper;
  EnableWindow(nLower <= nUpper);
}

int CSpinButton::GetPos() const {
  const auto* pField = static_cast<const CEdit*>(m_pField.Get());
  return pField ? pField->GetNumber() : 0;
}

void CSpinButton::SetPos(int nPos) {
  if (auto* pField = static_cast<CEdit*>(m_pField.Get())) pField->SetText(std::to_string(nPos));
}

void CSpinButton::Step(int nBy) {
  if (!IsEnabled() || m_nLower > m_nUpper) return;
  const int64_t nPos = int64_t{GetPos()} + nBy;  // the player may have typed any number
  // Past an end it goes to the other end, whatever the overshoot: in 1 to 10, a step of 5 from 8
  // gives 1, and so does a step down from a typed 500.
  SetPos(nPos > m_nUpper ? m_nLower : nPos < m_nLower ? m_nUpper : static_cast<int>(nPos));
}

void CSpinButton::OnPaint(CCanvas& canvas) {
  const CRect client = GetClientRect();
  const int nMiddle = client.Height() / 2;
  DrawArrowButton(canvas, {0, 0, client.right, nMiddle}, EArrow::kUp, m_nHeld > 0, IsEnabled());
  DrawArrowButton(canvas, {0, nMiddle, client.right, client.bottom}, EArrow::kDown, m_nHeld < 0, IsEnabled());
}

void CSpinButton::OnLButtonDown(const CMousePoint& point) {
  m_nHeld = point.at.y < GetClientRect().Height() / 2 ? 1 : -1;
  SetCapture();
  SetTimer(kRepeatTimer, kFirstRepeat);
  Invalidate();
  Step(m_nHeld);
}

void CSpinButton::OnTimer(int) {
  SetTimer(kRepeatTimer, kNextRepeat);
  Step(m_nHeld);
}

void CSpinButton::OnCaptureLost() {
  m_nHeld = 0;
  KillTimer(kRepeatTimer);
  Invalidate();
}

bool CSpinButton::OnMouseWheel(int nDelta, const CMousePoint&) {
  // A turn that lowers a scroll position raises the number, hence the minus. A turn of 0 must not
  // reach Step, which would rewrite the field and wrap a typed number that is out of range.
  if (const int nTurn = m_wheel.Turn(nDelta)) Step(-nTurn);
  return true;
}

bool CSpinButton::OnKeyDown(const CKeyPress& key) {
  if (key.nKey != kKeyUp && key.nKey != kKeyDown) return false;
  Step(key.nKey == kKeyUp ? 1 : -1);
  return true;
}
