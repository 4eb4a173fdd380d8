// "SUBOPE1.BMP": the map with the sixteen patrol seas around it.
#pragma once

#include <algorithm>

#include "submarines/submarine_layout.h"

inline constexpr CRect kPatrolMap{142, 89, 850, 545};

inline constexpr CRect kPatrolBoxes[] = {
    {906, 49, 1002, 108},  {907, 116, 1003, 175}, {907, 184, 1003, 243}, {907, 252, 1003, 311},
    {907, 321, 1003, 380}, {907, 390, 1003, 449}, {907, 459, 1003, 518}, {907, 527, 1003, 586},
    {753, 575, 849, 634},  {638, 575, 734, 634},  {523, 575, 619, 634},  {351, 575, 447, 634},
    {231, 575, 327, 634},  {89, 575, 185, 634},   {17, 417, 113, 476},   {18, 321, 114, 380},
};
constexpr CRect PatrolWeather(int nSea) {
  return CRect::At(kPatrolBoxes[nSea].left + 38, kPatrolBoxes[nSea].top + 24, 54, 15);
}
constexpr CRect PatrolCount(int nSea) {
  return CRect::At(kPatrolBoxes[nSea].left + 50, kPatrolBoxes[nSea].top + 41, 42, 15);
}

// Squadrons lie between the box of their sea and the edge of the map; who came home, just inside.
constexpr CPoint PatrolPlace(int nSea, int i) {
  const CRect& box = kPatrolBoxes[nSea];
  if (nSea < 8) return {859, box.top + 10 + 16 * i};
  if (nSea < 14) return {box.left + 12 + 26 * i, 556};
  return {118, box.top + 10 + 16 * i};
}
constexpr CPoint PatrolHome(int nSea) {
  const CRect& box = kPatrolBoxes[nSea];
  if (nSea < 8) return {827, std::min(box.top + 26, 534)};
  if (nSea < 14) return {box.left + 38, 532};
  return {146, box.top + 26};
}
