/*
 * Paints the background of the chassis sheet from the layout that the window also uses for its
 * texts.
 */
#include "info/chassis_data_layout.h"
#include "painter/style.h"

PAINT("chasdat1.bmp", 366, 313) {
  Panel(canvas, {0, 0, kChassisDataSize.cx, kChassisDataSize.cy});
  Cell(canvas, kChassisDataTitle);
  Cells(canvas, kChassisDataCells);
  Heading(canvas, {13, 72, 357, 92}, "このシャーシを使う陸上兵力");
  ListFrame(canvas, kChassisWeapons, kChassisWeaponColumns);
  Button(canvas, kChassisDataClose, "閉じる");
}
