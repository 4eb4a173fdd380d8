// "TURNDISP.bmp": the date of the turn that begins. Below the visible part stand the cells from which it is made up.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kTurnBannerSize{278, 168};
inline constexpr CSpotLayout kTurnBannerOk{.place = {85, 143, 191, 168}, .lit = {185, 168}};

// Equal cells in rows, for values that count from a first one.
struct CBannerCells {
  CPoint picture;
  CSize cell;
  int nFirst, nCount;
  int nInRow = 1;

  constexpr bool Has(int n) const { return n >= nFirst && n < nFirst + nCount; }
  constexpr CPoint Offset(int n) const { return {(n - nFirst) % nInRow * cell.cx, (n - nFirst) / nInRow * cell.cy}; }
  constexpr CRect Picture(int n) const {
    return CRect::At(picture.x + Offset(n).x, picture.y + Offset(n).y, cell.cx, cell.cy);
  }
};

inline constexpr int kFirstBannerYear = 1939;
inline constexpr CBannerCells kBannerYears{{0, 218}, {156, 55}, kFirstBannerYear, 9};
inline constexpr CBannerCells kBannerSmallYears{{156, 218}, {99, 27}, kFirstBannerYear, 9};  // 昭和
inline constexpr CBannerCells kBannerMonths{{156, 461}, {47, 26}, 1, 12, 2};
inline constexpr CBannerCells kBannerTurns{{0, 168}, {37, 25}, 1, 10, 5};

inline constexpr CPoint kBannerYearAt{14, 14};
inline constexpr CPoint kBannerSmallYearAt{170, 12};
inline constexpr CPoint kBannerMonthAt{196, 42};
constexpr CPoint GetBannerTurnAt(int nTurn) { return {63 + (nTurn - 1) % 5 * 40, 80 + (nTurn - 1) / 5 * 26}; }
