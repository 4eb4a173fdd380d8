// What a battle at sea tells of one side, beside its ships.
#pragma once

#include "platform/geometry.h"

// The side at the lower left has its panel at the lower right, the other one at the upper left.
constexpr CRect BattlePanel(int nSide) { return nSide == 0 ? CRect{540, 592, 1010, 700} : CRect{14, 70, 484, 178}; }
constexpr CRect BattlePanelName(int nSide) {
  const CRect panel = BattlePanel(nSide);
  return {panel.left + 8, panel.top + 7, panel.left + 210, panel.top + 29};
}
constexpr CPoint BattlePanelMorale(int nSide) { return {BattlePanel(nSide).left + 262, BattlePanel(nSide).top + 5}; }
constexpr CRect BattlePanelStance(int nSide) {
  return CRect::At(BattlePanel(nSide).left + 362, BattlePanel(nSide).top + 5, 96, 28);
}
constexpr CRect BattlePanelGauge(int nSide) {
  return CRect::At(BattlePanel(nSide).left + 222, BattlePanel(nSide).top + 41, 236, 10);
}
constexpr CRect BattlePanelFigure(int nSide, int i) {  // the strength, below it the speed, the losses, hit rates
  const CPoint at{BattlePanel(nSide).left + 76, BattlePanel(nSide).top};
  if (i == 0) return CRect::At(at.x, at.y + 38, 124, 17);
  return CRect::At(at.x + (i - 1) % 2 * 220, at.y + 62 + (i - 1) / 2 * 22, 60, 17);
}

// ---- where messages and the films of a salvo stand
inline constexpr CRect kBattleQuarters[] = {{14, 330, 512, 688}, {502, 95, 1000, 453}};
