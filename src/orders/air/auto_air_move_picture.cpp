/*
 * Paints the bitmap of the transfer window from the rectangles that the dialog uses.
 */
#include "orders/air/auto_air_move_layout.h"
#include "painter/style.h"
#include "painter/world_map.h"

// 44 rows higher than the window: the strips of button states need 25 and 19.
PAINT("airmove1.bmp", 724, 334) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kAutoAirMoveSize.cx, kAutoAirMoveSize.cy});
  Heading(canvas, {10, 6, 417, 25}, "航空機自動移動一覧");
  Label(canvas, {12, 31, 417, 47}, "毎ターン、上にあるものから順に実行されます。");
  ListFrame(canvas, kAutoAirMoveRows, kAutoAirMoveColumns);
  ListFrame(canvas, kAutoAirMoveUnit, kAutoAirMoveUnitColumns);
  Cells(canvas, kAutoAirMoveEnds);
  Heading(canvas, {kAutoAirMoveMap.left - 2, 6, kAutoAirMoveMap.right + 2, 25}, "移動経路");
  // Two pixels outside the map, so DrawWorldMap does not cover it.
  canvas.Frame(kAutoAirMoveMap.Inflated(2), kBrass);
  DrawWorldMap(canvas, kAutoAirMoveMap);
  Button(canvas, kAutoAirMoveUp, "▲ 上へ");
  Button(canvas, kAutoAirMoveDown, "▼ 下へ");
  Button(canvas, kAutoAirMoveCancel, "移動解除");
  Button(canvas, kAutoAirMoveClose, "閉じる");
}
