/*
 * Paints the background of the minelaying dialog from the layout constants that the dialog uses
 * too, so both stay aligned.
 */
#include "orders/loading/mine_laying_layout.h"
#include "painter/style.h"

PAINT("supply2l.bmp", 284, 310) {
  Panel(canvas, {0, 0, kMineLayingSize.cx, kMineLayingSize.cy}, "機雷敷設");
  Cells(canvas, {&kMinesLaid, 1});
  Label(canvas, {12, 46, 272, 66}, "敷設する艦を選択", EAlign::kCenter, 13);
  ListFrame(canvas, kMineLayingList, kMineLayingColumns);
  Button(canvas, kMineLayingCancel, "中止");
  Button(canvas, kMineLayingOk, "敷設");
}
