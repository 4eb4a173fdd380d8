/*
 * Paints the picture behind the ship name dialog, taking places from its layout so that buttons
 * drawn and spots clicked agree.
 */
#include "orders/fleet/ship_name_layout.h"
#include "painter/style.h"

PAINT("namesel2.bmp", 258, 540) {
  Panel(canvas, {0, 0, kShipNameSize.cx, kShipNameSize.cy}, "艦名選択");
  canvas.Frame(kShipNameSymbol.Inflated(1), kBrass);
  Label(canvas, {20, 92, 238, 112}, "使用できる艦名", EAlign::kCenter);
  ListFrame(canvas, kShipNameList);
  Button(canvas, kShipNamesOfKind, "同種");
  Button(canvas, kShipNamesOfAll, "全種");
  Button(canvas, kShipNameCancel, "中止");
  Button(canvas, kShipNameType, "名称入力");
  Button(canvas, kShipNameOk, "決定");
}
