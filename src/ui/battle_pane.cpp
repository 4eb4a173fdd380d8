/*
 * Lets a battle written as plain calls wait for its window: each wait runs the desktop's loop
 * until a callback sets a flag, the popup is gone or the window closes. An animation advances only
 * if the window passes its steps to TakeTick.
 */
#include "ui/battle_pane.h"

#include <utility>

#include "platform/desktop.h"

namespace {
constexpr int kAutoMessageMs = 500;
}

// bDone is a reference because a callback changes it during the loop; a copy would stay false.
void CBattlePane::WaitFor(const bool& bDone) {
  Desktop().RunUntil([&] { return bDone || !m_wnd.IsWindow(); });
}

void CBattlePane::ShowMessage(CPopup popup) {
  if (!m_wnd.IsWindow()) return;
  // A popup that brings its own time keeps it.
  if (m_bAutoMessages && !popup.nCloseAfterMs) popup.nCloseAfterMs = kAutoMessageMs;
  m_picture.ShowPopup(popup);
  Desktop().RunUntil([&] { return !m_picture.HasPopup() || !m_wnd.IsWindow(); });
}

void CBattlePane::Animate(int nFrames, const std::function<void(int)>& onFrame) {
  constexpr int kFrameMs = 70;
  if (!m_bAnimates || !m_wnd.IsWindow()) return;
  int nFrame = 0;
  bool bDone = false;
  m_onTick = [&] {
    if (nFrame < nFrames) {
      onFrame(nFrame++);
      Refresh();
    } else {
      bDone = true;
    }
  };
  m_timer.Start(kFrameMs);
  WaitFor(bDone);
  m_timer.Stop();
  // The function refers to locals of this call, so it must not outlive it.
  m_onTick = {};
}

void CBattlePane::PlayEffect(const CEffect& effect, const CRect& over) {
  if (!m_bAnimates || !m_wnd.IsWindow()) return;
  bool bDone = false;
  m_effect.Play(m_wnd, over, effect, [&] { bDone = true; });
  WaitFor(bDone);
}

void CBattlePane::Refresh() {
  m_wnd.Invalidate();
  m_wnd.UpdateWindow();
}

bool CBattlePane::TakeTick(const CStep& step) {
  if (step.nCode != kTickStep || step.nValue != m_timer.GetId()) return false;
  if (m_onTick) m_onTick();
  m_timer.Acknowledge();
  return true;
}
