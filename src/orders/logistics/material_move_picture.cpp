/*
 * Paints the picture for moving materials from the shared layout: the panel first, then the train,
 * both bases with their tables, and four buttons.
 */
#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/material_rows_picture.h"

PAINT("moveback1.bmp", 517, 562) {
  Panel(canvas, {0, 0, kMaterialMoveSize.cx, kMaterialMoveSize.cy}, "物資移動");
  PaintGoodsTrain(canvas, {9, 28, 508, 70}, 37, 6);
  PaintTransportEnds(canvas);
  Button(canvas, kMaterialMoveCancel, "中止");
  Button(canvas, kMaterialMoveNext, "次の区間");
  Button(canvas, kMaterialMoveFinish, "設定終了");
  Button(canvas, kMaterialMoveOk, "移動");
}
