/*
 * Paints the window of the base choice and, below its 165 pixels, the buttons' other faces: 165 +
 * 25 + 25 = 215.
 */
#include "orders/base_choice_layout.h"
#include "painter/style.h"

PAINT("basesel2.bmp", 168, 215) {
  Panel(canvas, {0, 0, kBaseChoiceSize.cx, kBaseChoiceSize.cy}, "候補一覧");
  ListFrame(canvas, kBaseChoiceList);
  Label(canvas, {9, 119, 158, 136}, "赤：選択不可", EAlign::kCenter, 12);
  Button(canvas, kBaseChoiceCancel, "中止");
  Button(canvas, kBaseChoiceOk, "決定");
}
