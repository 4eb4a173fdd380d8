// Where the ships of a battle lie on its picture: one side at the lower left, the other at the upper right. Each has
// three groups of twenty in rows of five, numbered as CBattleLine does: the small warships before the large ones, seen
// from the enemy, and the merchants behind.
#pragma once

#include "platform/geometry.h"

enum EBattleLine { kLowerLeftLine, kUpperRightLine, kBelowRaidLine };  // the last: over the whole width

inline constexpr CSize kShipSilhouette{74, 20};
inline constexpr int kBattleGroup = 20;  // places; those of the first, the large ships, have names below them
inline constexpr int kBattlePlaces = 3 * kBattleGroup;

constexpr CRect BattlePlace(EBattleLine line, int place) {
  if (line == kBelowRaidLine) {
    constexpr int kTops[] = {540, 576, 470, 494, 622, 646};
    return CRect::At(16 + 101 * (place % 10), kTops[place / 10], kShipSilhouette.cx, kShipSilhouette.cy);
  }
  // Five columns from the middle outwards; four rows for each group, the first ones with room for the names.
  constexpr int kLefts[2][5] = {{209, 112, 306, 15, 403}, {728, 631, 825, 534, 922}};
  constexpr int kTops[2][12] = {{544, 510, 476, 442, 420, 398, 376, 354, 578, 600, 622, 644},
                                {202, 236, 270, 304, 338, 360, 382, 404, 180, 158, 136, 114}};
  return CRect::At(kLefts[line][place % 5], kTops[line][place / 5], kShipSilhouette.cx, kShipSilhouette.cy);
}

constexpr CRect BattleName(EBattleLine line, int place) {
  const CRect ship = BattlePlace(line, place);
  return {ship.left - 11, ship.bottom, ship.right + 11, ship.bottom + 14};
}
