#include "orders/logistics/material_rows_picture.h"
#include "orders/logistics/stockpile_layout.h"

PAINT("reserve1.bmp", 826, 499) {
  Panel(canvas, {0, 0, kReserveSize.cx, kReserveSize.cy});
  Heading(canvas, {6, 8, 640, 30}, "国家備蓄一覧");
  Cell(canvas, kReserveDate);
  Group(canvas, {8, 34, 610, 253});
  Group(canvas, {8, 257, 366, 464});
  Group(canvas, {616, 34, 818, 253}, "物資");
  PaintGoodsTrain(canvas, {369, 257, 818, 444}, 368, 13);

  ListFrame(canvas, kReserveAircraft, kNationalAirColumns);
  ListFrame(canvas, kReserveUnits, kNationalLandColumns);
  ListFrame(canvas, kReserveEngines, kReserveEngineColumns);
  ListFrame(canvas, kReserveChassis, kReserveChassisColumns);
  Cell(canvas, kReserveMidgets);
  Cell(canvas, kReserveHorses);
  PaintMaterialColumn(canvas, "備蓄", true, ReserveStock);
  PaintMaterialColumn(canvas, "上限", false, ReserveLimit);
  Button(canvas, kReserveClose, "閉じる");
}
