/*
 * Paints the background sheet of the window of losses: frames, banner and button within the
 * window's own 325 rows, then one flag for each side in the strip below them.
 */
#include "combat/land/land_battle_end_layout.h"
#include "painter/style.h"

PAINT("lbend1.bmp", 622, 350) {
  Panel(canvas, {0, 0, kLandBattleEndSize.cx, kLandBattleEndSize.cy});
  Banner(canvas, {8, 5, 170, 35}, "陸戦結果");
  for (int side = 0; side < 2; ++side) {
    Cell(canvas, LandBattleEndName(side));
    ListFrame(canvas, kLandBattleEndLists[side], kLandBattleEndColumns);
  }
  Label(canvas, {12, 280, 610, 298}, "故障欄には戻って来た落伍兵を含む", EAlign::kCenter, 13);
  Button(canvas, kLandBattleEndClose, "閉じる");
  constexpr int kJapan = 0, kAllies = 11;
  Flag(canvas, LandBattleEndFlagSign(true), kJapan);
  Flag(canvas, LandBattleEndFlagSign(false), kAllies);
}
