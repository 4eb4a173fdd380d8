// As a player who has nothing to change: confirms every dialog, ends every phase.
#pragma once

#include "frame/commands.h"
#include "frame/main_frame.h"
#include "platform/player.h"

inline void PlayOn(CPlayer& player, CMainFrame& frame, const std::function<bool()>& isOver) {
  for (int i = 0; i < 1000 && !(&player.GetWindow() == &frame && isOver()); ++i)
    if (&player.GetWindow() != &frame)
      player.Key(kKeyEnter);
    else
      player.Start([&] { frame.SendCommand(kCmdEndPhase); });
}
