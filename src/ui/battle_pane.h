// The part of a picture window in which a battle is seen: messages, animations and effects that return when the player
// has seen them. Meanwhile everything else is served, but nothing new begins. When the window closes, they return at
// once.
//
//   void CBaseAirRaidDlg::ShowBombs(int nBombs) {
//     m_stage.Animate(kBombFrames, [&](int nFrame) { m_bombs.Fall(nFrame, nBombs); });
//   }
#pragma once

#include <functional>

#include "platform/tick_timer.h"
#include "ui/effect_animation.h"
#include "ui/picture_window.h"

class CBattlePane {
 public:
  CBattlePane(CWnd& wnd, CPictureBase& picture) : m_wnd(wnd), m_picture(picture), m_timer(wnd) {}

  // The player's wishes for this kind of battle.
  bool m_bAnimates = true;
  bool m_bAutoMessages = false;  // messages go by themselves

  void ShowMessage(CPopup popup);
  // Calls onFrame with 0 to nFrames - 1 and paints after each; nothing while animations are off.
  void Animate(int nFrames, const std::function<void(int nFrame)>& onFrame);
  void PlayEffect(const CEffect& effect, const CRect& over);
  void Refresh();
  void WaitFor(const bool& bDone);  // the player to do something in the window

  bool TakeTick(const CStep& step);  // for the window's OnStep: false, it is another one

 private:
  CWnd& m_wnd;
  CPictureBase& m_picture;
  CAnimationTimer m_timer;
  std::function<void()> m_onTick;
  CEffectAnimationWnd m_effect;
};
