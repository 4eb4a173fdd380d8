// "LBTACSEL1.bmp" and "LBTACSEL2.bmp": what the attacker and the defender can order in a land battle.
#pragma once

#include "ui/spot_layout.h"

inline constexpr int kLandAttackOrders = 8, kLandDefenceOrders = 6;
constexpr int LandOrderCount(bool bAttack) { return bAttack ? kLandAttackOrders : kLandDefenceOrders; }
constexpr CSize LandTacticsSize(bool bAttack) { return {189, bAttack ? 231 : 181}; }
constexpr CSpotLayout LandOrderSpot(bool bAttack, int i) {
  const int nFaces = LandTacticsSize(bAttack).cy + 1 + 25 * i;
  return {.place = CRect::At(8, 26 + 25 * i, 173, 25),
          .lit = {0, nFaces},
          .disabled = {0, nFaces + 25 * LandOrderCount(bAttack)}};
}
