// "lbend1.bmp": what both sides lost in a land battle.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kLandBattleEndSize{622, 325};
inline constexpr CRect kLandBattleEndLists[] = {{12, 87, 300, 277}, {322, 87, 610, 277}};
inline constexpr CColumn kLandBattleEndColumns[] = {
    {2, 142, "名称"}, {146, 183, "参加", kRight}, {187, 225, "損害", kRight}, {229, 267, "故障", kRight}};
constexpr CRect LandBattleEndFlag(int nSide) { return CRect::At(nSide == 0 ? 272 : 582, 42, 29, 19); }
constexpr CRect LandBattleEndName(int nSide) { return CRect::At(nSide == 0 ? 12 : 322, 42, 180, 19); }
// The sheet is 25 rows taller than the window, and both signs lie in that strip, at y 326. They
// start at x 253, clear of the lit face of the close button, which takes x 0 to 126 there.
constexpr CRect LandBattleEndFlagSign(bool bJapanese) { return CRect::At(bJapanese ? 253 : 284, 326, 29, 19); }
inline constexpr CSpotLayout kLandBattleEndClose{.place = {249, 300, 375, 325}, .lit = {0, 325}};
