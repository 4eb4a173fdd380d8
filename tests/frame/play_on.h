// As a player who has nothing to change: confirms every dialog, ends every phase. Two keys do for that, but for men
// whom nobody armed.
#pragma once

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "platform/player.h"

inline void PlayOn(CPlayer& player, CMainFrame& frame, const std::function<bool()>& isOver) {
  const auto isFrame = [&] { return &player.GetWindow() == &frame; };
  for (int i = 0; i < 1000 && !(isFrame() && isOver()); ++i) {
    const bool bMenLeft = !isFrame() && ActiveDoc().GetSinarioHeader().m_nPhase == kPhaseMobilisation;
    if (bMenLeft) player.Key('Y');  // he knows that they go home
    if (!bMenLeft || !isFrame()) player.Key(isFrame() ? kKeyEscape : kKeyEnter);
  }
}
