/*
 * Paints the bitmap of the battle result with the same cells for both sides, and a second title
 * under the panel for submarine battles.
 */
#include "combat/naval/battle_end_layout.h"
#include "painter/style.h"

PAINT("FBEND1.bmp", 498, 242) {
  Panel(canvas, {0, 0, kBattleEndSize.cx, kBattleEndSize.cy});
  Banner(canvas, kBattleEndTitle, "海戦結果");
  Banner(canvas, kBattleEndOtherTitle, "潜水艦戦結果");
  for (int side = 0; side < 2; ++side) {
    Cell(canvas, BattleEndName(side));
    for (int i = 0; i < kBattleEndGroups; ++i) {
      const CRect cell = BattleEndGroup(side, i);
      Label(canvas, {cell.left - 53, cell.top, cell.left - 2, cell.bottom}, kBattleEndGroupNames[i]);
      Cell(canvas, cell);
    }
    // The label needs 115 to the left of the cell, so on side 0 it starts at 9.
    const CRect steps = BattleEndSteps(side);
    Label(canvas, {steps.left - 115, steps.top, steps.left - 4, steps.bottom}, "失われた戦力");
    Cell(canvas, steps);
  }
  Button(canvas, kBattleEndClose, "閉じる");
}
