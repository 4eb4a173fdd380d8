// As a player who has nothing to change: confirms every dialog, ends every phase. Two keys do for that, and some
// patience where a battle is shown.
#pragma once

#include "frame/main_frame.h"
#include "platform/player.h"

inline void PlayOn(CPlayer& player, CMainFrame& frame, const std::function<bool()>& isOver) {
  constexpr int kBattleMs = 600;
  const CWnd* pBefore = nullptr;
  for (int i = 0; i < 1000 && !(&player.GetWindow() == &frame && isOver()); ++i) {
    CWnd& window = player.GetWindow();
    if (&window == std::exchange(pBefore, &window) && &window != &frame) player.Wait(kBattleMs);  // the key didn't do
    player.Key(&window == &frame ? kKeyEscape : kKeyEnter);
  }
}
