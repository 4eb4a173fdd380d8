/*
 * Paints the background of the window for moving goods: panel, groups, list and cell frames,
 * captions and buttons. The changing numbers aren't painted here but written over it by the
 * dialog. Both take their places from the same layout constants, so a change there moves frame and
 * content together.
 */
#include "orders/logistics/material_rows_picture.h"
#include "orders/logistics/stockpile_move_layout.h"

// The panel covers the upper 679 rows. The 25 below it belong to the lit buttons.
PAINT("resmove1.bmp", 813, 704) {
  Panel(canvas, {0, 0, kStockpileMoveSize.cx, kStockpileMoveSize.cy}, "国家備蓄移動");
  PaintGoodsTrain(canvas, {6, 24, 806, 67}, 33, 6.2);
  Group(canvas, {6, 70, 806, 313}, "国家備蓄");
  Group(canvas, {6, 316, 806, 647});

  ListFrame(canvas, kStockpileMoveNationalAircraft, kNationalAirColumns);
  ListFrame(canvas, kStockpileMoveNationalUnits, kNationalLandColumns);
  ListFrame(canvas, kStockpileMoveBaseAircraft, kBaseAirColumns);
  ListFrame(canvas, kStockpileMoveBaseUnits, kBaseLandColumns);
  Cells(canvas, {{{kStockpileMoveHorses, "軍馬"}}});
  Cell(canvas, kStockpileMoveBase);

  // The column painter is given the function itself and asks it for the place of a material, so
  // captions and numbers share their rows.
  PaintMaterialColumn(canvas, "備蓄", true, StockpileMoveNational);
  PaintMaterialColumn(canvas, "未移動", true, StockpileMoveReady);
  PaintMaterialColumn(canvas, "移動済", false, StockpileMoveUsed);
  // Who took them for the amount that he wants there would lose what lies there.
  Label(canvas, {606, 82, 800, 98}, "数をクリックして根拠地へ", EAlign::kCenter, 13);
  Label(canvas, {606, 349, 800, 365}, "数をクリックして国家備蓄へ", EAlign::kCenter, 13);
  Cells(canvas, kStockpileMoveCells);
  GaugeFrame(canvas, kStockpileMoveLandGauge);

  Label(canvas, {15, 659, 475, 675}, "※一覧の航空機と陸上兵力は、ダブルクリックして移します。", EAlign::kLeft, 13);
  Button(canvas, kStockpileMoveReset, "リセット");
  Button(canvas, kStockpileMoveCancel, "中止");
  Button(canvas, kStockpileMoveOk, "決定");
}
