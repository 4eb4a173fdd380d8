// "FBEND1.bmp": what both forces lost in a battle at sea.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kBattleEndSize{498, 210};
inline constexpr CRect kBattleEndTitle{7, 6, 181, 38};
// Below the visible 210 rows and as large as kBattleEndTitle, so it can replace it; the lit button
// lies to its right.
inline constexpr CRect kBattleEndOtherTitle{0, 210, 174, 242};
inline constexpr CSpotLayout kBattleEndClose{.place = {186, 185, 312, 210}, .lit = {174, 210}};

constexpr CRect BattleEndName(int nSide) { return CRect::At(nSide ? 261 : 11, 49, 185, 21); }
constexpr CRect BattleEndSteps(int nSide) { return CRect::At(nSide ? 374 : 124, 154, 79, 15); }

inline constexpr int kBattleEndGroups = 7;
inline constexpr const char* kBattleEndGroupNames[] = {"戦艦", "空母", "巡洋艦", "小型艦", "商船", "潜水艦", "その他"};
// The cells follow the order of kBattleEndGroupNames, not that of the rows: merchant ships (4)
// stand below submarines (5). Side 1 lies 250 further right, so its submarines are at 425, 100.
constexpr CRect BattleEndGroup(int nSide, int i) {
  constexpr CPoint kCells[] = {{62, 83}, {62, 100}, {62, 117}, {175, 83}, {175, 117}, {175, 100}, {62, 134}};
  return CRect::At(kCells[i].x + (nSide ? 250 : 0), kCells[i].y, 58, 15);
}
