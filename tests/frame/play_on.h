// As a player who has nothing to change: confirms every dialog, ends every phase. Two keys do for that.
#pragma once

#include "frame/main_frame.h"
#include "platform/player.h"

inline void PlayOn(CPlayer& player, CMainFrame& frame, const std::function<bool()>& isOver) {
  for (int i = 0; i < 1000 && !(&player.GetWindow() == &frame && isOver()); ++i)
    player.Key(&player.GetWindow() == &frame ? kKeyEscape : kKeyEnter);
}
