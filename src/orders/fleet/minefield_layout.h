// "MINESEL1.bmp": a minefield lies off the base. With sweepers the player has three answers, without them two.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kMinefieldSize{264, 252};
inline constexpr CRect kMinefieldPicture{17, 12, 248, 133};
inline constexpr CRect kMinefieldTitle{10, 142, 256, 184};
inline constexpr CCellLayout kMinefieldCells[] = {{{58, 191, 87, 206}, "機雷", kRight},
                                                  {{140, 191, 165, 206}, "強度", kRight},
                                                  {{217, 191, 250, 206}, "掃海艇", kRight}};
constexpr CSpotLayout MinefieldButton(int i) { return {.place = CRect::At(88 * i, 227, 88, 25), .lit = {88 * i, 286}}; }
inline constexpr CRect kMinefieldFewer{0, 252, 264, 286};  // replaces the row of buttons
inline constexpr CPoint kMinefieldFewerPlace{0, 218};
constexpr CSpotLayout MinefieldFewerButton(int i) {
  return {.place = CRect::At(41 + 94 * i, 227, 88, 25), .lit = {88 * i, 336}};
}
