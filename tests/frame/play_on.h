// As a player who has nothing to change: confirms every dialog, ends every phase. Two keys do for that, but for men
// whom nobody armed and nations that nobody answered; and some patience where a battle is shown.
#pragma once

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "frame/main_frame.h"
#include "platform/player.h"

inline void PressOn(CPlayer& player, CMainFrame& frame) {
  const auto isFrame = [&] { return &player.GetWindow() == &frame; };
  if (isFrame()) return player.Key(kKeyEscape);
  const int nPhase = ActiveDoc().GetSinarioHeader().m_nPhase;
  if (nPhase == kPhaseMobilisation || nPhase == kPhaseDiplomacy) player.Key('Y');  // they go home again, or give up
  if (!isFrame()) player.Key(kKeyEnter);
}

inline void PlayOn(CPlayer& player, CMainFrame& frame, const std::function<bool()>& isOver) {
  constexpr int kBattleMs = 600;
  const CWnd* pBefore = nullptr;
  for (int i = 0; i < 1000 && !(&player.GetWindow() == &frame && isOver()); ++i) {
    const CWnd& window = player.GetWindow();
    if (&window == std::exchange(pBefore, &window) && &window != &frame) player.Wait(kBattleMs);  // the key didn't do
    PressOn(player, frame);
  }
}
