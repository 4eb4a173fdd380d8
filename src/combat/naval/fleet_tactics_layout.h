// "FBTACSEL1.bmp": two fleets have met, and the player says what his one does.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kTacticsSize{551, 413};
inline constexpr CPoint kTacticsWeather{194, 9};
inline constexpr CRect kTacticsTime{247, 9, 297, 37};
// The right half lies 294 to the right of the left one; names, figures and stances follow from
// this x.
constexpr CPoint TacticsPortrait(int nSide) { return {nSide ? 307 : 13, 85}; }
constexpr CPoint TacticsMorale(int nSide) { return {nSide ? 495 : 9, 331}; }
constexpr CRect TacticsName(int nSide) { return CRect::At(TacticsPortrait(nSide).x, 58, 231, 22); }

// Starts at 7 because rows 0 to 6 are the ship counters. kTacticsFigures becomes 9, the number of
// labels below.
enum { kTacticsStrength = 7, kTacticsSpeed, kTacticsFigures };
inline constexpr const char* kTacticsLabels[] = {"戦艦",   "空母",   "巡洋艦", "小型艦", "商船",
                                                 "潜水艦", "その他", "戦力",   "速力"};
constexpr CRect TacticsFigure(int nSide, int i) {
  const int x = TacticsPortrait(nSide).x + 58;
  if (i == kTacticsStrength) return CRect::At(x, 264, 124, 15);
  if (i == kTacticsSpeed) return CRect::At(x, 281, 50, 15);
  // Two columns, filled row by row: figure 3 stands in the right column at y 192 + 17 = 209.
  return CRect::At(x + i % 2 * 116, 192 + i / 2 * 17, 50, 15);
}
// 能動側, 被索敵, 哨戒
constexpr CRect TacticsSign(int nSide, int i) { return CRect::At((nSide ? 307 : 61) + 62 * i, 331, 60, 28); }
// What the fleet decided.
constexpr CRect TacticsStance(int nSide) { return CRect::At(TacticsPortrait(nSide).x, 302, 231, 24); }
inline constexpr CRect kTacticsForm{220, 334, 331, 372};

constexpr CSpotLayout TacticsButton(int i) {
  // Lit and disabled faces lie side by side, 126 apart. The fourth lit face, at 378, belongs to
  // kTacticsOk.
  return {.place = CRect::At(78 + 132 * i, 388, 126, 25), .lit = {126 * i, 447}, .disabled = {126 * i, 472}};
}
// The strip is 34 high and goes to y 379, so it reaches the window's lower edge at 413.
inline constexpr CRect kTacticsDecided{0, 413, 551, 447};  // replaces the row of buttons
inline constexpr CPoint kTacticsDecidedPlace{0, 379};
inline constexpr CSpotLayout kTacticsOk{.place = {210, 388, 336, 413}, .lit = {378, 447}};
