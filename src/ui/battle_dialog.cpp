/*
 * Shows a battle that proceeds by numbered steps: a message, an animation or an effect is given
 * the step that follows it. Animations and effects post that step when they end, or at once while
 * animations are off, so the battle goes on either way.
 */
#include "ui/battle_dialog.h"

#include <utility>

#include "platform/check_flags.h"

namespace {
constexpr int kAutoMessageMs = 500;
}

bool CBattleDlg::OnInitDialog() {
  EnableClose(false);
  return true;
}

void CBattleDlg::OnCancel() {
  if (CheckFlags[CF_RIGHT_CLICK]) EndDialog(kCancel);
}

void CBattleDlg::ShowMessage(const std::string& strText, int nNextStep, const CPopup& look) {
  CPopup popup = look;
  popup.strText = strText;
  popup.nNextStep = nNextStep;
  if (m_bAutoMessages) popup.nCloseAfterMs = kAutoMessageMs;
  ShowPopup(popup);
}

// The frame state exists once: a second call before the end replaces the frames and the next step
// of the first.
void CBattleDlg::Animate(int nFrames, int nNextStep, std::function<void(int)> onFrame, int nMs) {
  if (!m_bAnimates) return PostStep(nNextStep);
  m_nFrame = 0;
  m_nFrames = nFrames;
  m_nNextStep = nNextStep;
  m_onFrame = std::move(onFrame);
  m_timer.Start(nMs);
}

void CBattleDlg::PlayEffect(const CEffect& effect, const CRect& over, int nNextStep, intptr_t nNextValue) {
  auto next = [this, nNextStep, nNextValue] { PostStep(nNextStep, nNextValue); };
  m_bAnimates ? m_effect.Play(*this, over, effect, next) : next();
}

intptr_t CBattleDlg::OnStep(CStep& step) {
  if (step.nCode != kTickStep || step.nValue != m_timer.GetId()) return 0;
  // With m_nFrames = 3, three ticks draw frames 0 to 2 and the fourth stops the timer and posts
  // the next step.
  if (m_nFrame < m_nFrames) {
    m_onFrame(m_nFrame++);
    Invalidate();
    UpdateWindow();
    m_timer.Acknowledge();
  } else {
    m_timer.Stop();
    PostStep(m_nNextStep);
  }
  return 0;
}
