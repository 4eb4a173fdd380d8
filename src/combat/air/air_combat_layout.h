// "airbtl1.bmp" clear, "airbtl2.bmp" cloudy, "airbtl3.bmp" by night: aircraft against aircraft. The raid flies on the
// left, the interceptors on the right.
#pragma once

#include <iterator>

#include "platform/geometry.h"

inline constexpr CSize kAirSymbol{203, 50};

// ---- the headline
inline constexpr CRect kAirCombatPlace{212, 12, 452, 32};
inline constexpr CRect kAirCombatAltitude{520, 12, 600, 32};
inline constexpr CRect kAirCombatWeather{660, 12, 720, 32};

// ---- a side: what it has left, and how well it flies
constexpr CRect AirCombatPanel(int nSide) { return nSide == 0 ? CRect{10, 64, 506, 118} : CRect{518, 64, 1014, 118}; }
constexpr CPoint AirCombatFlag(int nSide) { return {AirCombatPanel(nSide).left + 6, AirCombatPanel(nSide).top + 10}; }
inline constexpr const char* kAirFigureNames[] = {"戦闘機", "爆撃機", "偵察機", "輸送機", "計", "練度"};
inline constexpr int kAirFigures = std::size(kAirFigureNames);
constexpr CRect AirCombatFigure(int nSide, int i) {
  return CRect::At(AirCombatPanel(nSide).left + 110 + i % 3 * 100, AirCombatPanel(nSide).top + 8 + i / 3 * 21, 42, 16);
}
constexpr CRect AirCombatGauge(int nSide) {
  return CRect::At(AirCombatPanel(nSide).left + 370, AirCombatPanel(nSide).top + 34, 114, 8);
}

// ---- the groups fly in a wedge, the first in front
constexpr CPoint AirGroupPlace(int nSide, int nSlot) {
  constexpr int kRows[] = {2, 1, 4, 0, 5, 3}, kSteps[] = {150, 75, 75, 0, 0, 150};
  const int x = 20 + kSteps[nSlot];
  return {nSide == 0 ? x : 1024 - x - kAirSymbol.cx, 134 + 94 * kRows[nSlot]};
}
constexpr CRect AirGroupName(int nSide, int nSlot) {
  const CPoint at = AirGroupPlace(nSide, nSlot);
  return CRect::At(at.x, at.y + kAirSymbol.cy + 2, 162, 20);
}
constexpr CRect AirGroupCount(int nSide, int nSlot) {
  const CRect name = AirGroupName(nSide, nSlot);
  return {name.right, name.top, name.right + 41, name.bottom};
}
constexpr CRect AirGroupCategory(int nSide, int nSlot) {
  const CPoint at = AirGroupPlace(nSide, nSlot);
  return CRect::At(nSide == 0 ? at.x + kAirSymbol.cx + 4 : at.x - 24, at.y + kAirSymbol.cy + 2, 20, 20);
}
