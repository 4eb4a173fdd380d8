/*
 * Paints the background of the stockpile overview: four list frames, the two material columns, the
 * cells for date, midgets and horses, and the close button. The places come from the layout
 * header, so they agree with what is drawn over them.
 */
#include "orders/logistics/material_rows_picture.h"
#include "orders/logistics/stockpile_layout.h"

PAINT("reserve1.bmp", 826, 499) {
  Panel(canvas, {0, 0, kStockpileSize.cx, kStockpileSize.cy});
  Heading(canvas, {6, 8, 640, 30}, "国家備蓄一覧");
  Cell(canvas, kStockpileDate);
  Group(canvas, {8, 34, 610, 253});
  Group(canvas, {8, 257, 366, 464});
  Group(canvas, {616, 34, 818, 253}, "物資");
  PaintGoodsTrain(canvas, {369, 257, 818, 444}, 368, 13);

  // These two lists borrow their columns from the window for moving goods. A change to those
  // tables shows in both pictures.
  ListFrame(canvas, kStockpileAircraft, kNationalAirColumns);
  ListFrame(canvas, kStockpileUnits, kNationalLandColumns);
  ListFrame(canvas, kStockpileEngines, kStockpileEngineColumns);
  ListFrame(canvas, kStockpileChassis, kStockpileChassisColumns);
  Cell(canvas, kStockpileMidgets);
  Cell(canvas, kStockpileHorses);
  PaintMaterialColumn(canvas, "備蓄", true, StockpileAmount);
  PaintMaterialColumn(canvas, "上限", false, StockpileLimit);
  Button(canvas, kStockpileClose, "閉じる");
}
