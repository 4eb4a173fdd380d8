// "turninfo1.bmp": what the player should know about the turn. The labels are painted; the values are written.
#pragma once

#include <string_view>

#include "ui/spot_layout.h"

// The visible part only. The picture itself is 25 taller and holds the lit button there.
inline constexpr CSize kTurnInfoSize{509, 340};
// The button is 108 by 25; its lit state is taken from the left edge just below the visible part.
inline constexpr CSpotLayout kTurnInfoOk{.place = {201, 315, 309, 340}, .lit = {0, 340}};
inline constexpr CRect kTurnInfoTitle{14, 9, 299, 30};

// A field of the form. The place is for the value; the painter sets the label to the left of it,
// ending 4 pixels before.
struct CTurnInfoCell {
  CRect place;
  std::string_view label;
  bool bLeft = false;  // the value's alignment; usually right
};

// Rows are 15 high and 17 apart, leaving 2 pixels between them. With top 45, row 2 reaches from 79
// to 94.
constexpr CRect TurnInfoRow(int left, int right, int top, int row) {
  return {left, top + 17 * row, right, top + 17 * row + 15};
}

constexpr CRect TurnInfoGoal(int i) { return {56, 258 + 16 * i, 499, 273 + 16 * i}; }

// In the order of the values.
inline constexpr CTurnInfoCell kTurnInfoCells[] = {
    {TurnInfoRow(92, 245, 45, 0), "現在", true},
    {TurnInfoRow(92, 245, 45, 1), "最終ターン", true},
    {TurnInfoRow(92, 245, 45, 2), "残り", true},
    {TurnInfoRow(327, 492, 45, 0), "フェイズ", true},
    {TurnInfoRow(327, 404, 45, 1), "残りｺﾏﾝﾄﾞ", true},

    {TurnInfoRow(174, 211, 104, 0), "開始時の日本軍根拠地"},
    {TurnInfoRow(174, 211, 104, 1), "現在の日本軍根拠地"},
    {TurnInfoRow(174, 211, 104, 2), "連合軍主力艦撃沈"},
    {TurnInfoRow(174, 211, 104, 3), "本土の生産力"},
    {TurnInfoRow(174, 211, 104, 4), "オクタン価"},
    {TurnInfoRow(174, 211, 104, 5), "人造石油の効率"},

    {TurnInfoRow(325, 355, 104, 0), "日本"},
    {TurnInfoRow(325, 355, 104, 1), "米国"},
    {TurnInfoRow(325, 355, 104, 2), "英国"},
    {TurnInfoRow(325, 355, 104, 3), "ソ連"},
    {TurnInfoRow(325, 355, 104, 4), "オランダ"},
    {TurnInfoRow(325, 355, 104, 5), "中国"},
    {TurnInfoRow(464, 494, 104, 0), "タイ"},
    {TurnInfoRow(464, 494, 104, 1), "濠州"},
    {TurnInfoRow(464, 494, 104, 2), "フランス"},

    {{295, 216, 328, 231}, "米国船団の損害"},
    {{295, 233, 328, 248}, "英国船団の損害"},
    {{412, 216, 438, 231}, "米国の戦意"},
    {{412, 233, 438, 248}, "米国の民力"},
};
