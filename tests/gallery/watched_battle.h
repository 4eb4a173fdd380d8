// Watches a battle for a while and saves what is seen; then closes its window, and the rest is fought unseen.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "platform/check_flags.h"
#include "platform/dialog.h"
#include "platform/player.h"

inline void WatchBattle(CPlayer& player, CDialog& dialog, const std::string& strName) {
  constexpr int kPictures = 14, kKeysBetween = 3, kAll = kPictures * kKeysBetween;
  player.Start([&] { dialog.DoModal(); });
  for (int i = 0; dialog.IsWindow() && i < kAll; ++i) {
    if (i % kKeysBetween == 0) player.SaveScreen("gallery_" + strName + std::to_string(i / kKeysBetween) + ".png");
    player.Key(i % 2 ? kKeyEnter : kKeySpace);
    player.Wait(600);
  }
  CheckFlags[CF_RIGHT_CLICK] = true;
  for (int i = 0; dialog.IsWindow() && i < 4000; ++i) {
    constexpr int kKeys[] = {kKeyEscape, kKeyEnter, kKeySpace};  // for the window, its questions, and messages
    player.Key(kKeys[i % 3]);
    if (i % 8 == 7) player.Wait(100);
  }
  CheckFlags[CF_RIGHT_CLICK] = false;
  ASSERT_FALSE(dialog.IsWindow());
}
