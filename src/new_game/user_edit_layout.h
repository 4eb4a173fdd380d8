// "useredit1.bmp", where the player chooses what he edits before a new game. It is 1024 × 660; the lit faces of its
// buttons lie below that.
#pragma once

#include "ui/spot_layout.h"

// Two columns.
inline constexpr int kUserEditors = 8;
inline constexpr int kUserEditorRows = kUserEditors / 2;
constexpr CRect UserEditorPlace(int i) {
  return CRect::At(i < kUserEditorRows ? 62 : 521, 92 + 130 * (i % kUserEditorRows), 442, 116);
}

inline constexpr CSpotLayout kUserEditAbandon{.place = {746, 635, 882, 660}, .lit = {0, 660}};
inline constexpr CSpotLayout kUserEditFinish{.place = {888, 635, 1024, 660}, .lit = {136, 660}};
