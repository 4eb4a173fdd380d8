/*
 * Paints the background of the keep dialog, with the cells where the layout puts them; the numbers
 * are drawn later.
 */
#include "orders/logistics/base_stock_edit_layout.h"
#include "orders/logistics/material_rows_picture.h"

// 444 pixels of window and a strip of 25 for the lit buttons make 469.
PAINT("keepedit1.bmp", 248, 469) {
  Panel(canvas, {0, 0, kBaseStockEditSize.cx, kBaseStockEditSize.cy}, "残留量設定");
  Group(canvas, {9, 28, 239, 413}, "根拠地");
  Cell(canvas, kBaseStockEditName);
  for (const auto& [nColumn, title] :
       {std::pair(kStockReady, "未移動"), std::pair(kStockUsed, "移動済"), std::pair(kStockKept, "残留量")})
    PaintMaterialColumn(canvas, title, nColumn == kStockReady,
                        [nColumn = nColumn](int i) { return BaseStockEditCell(nColumn, i); });
  Cells(canvas, kBaseStockEditFacts);
  Button(canvas, kBaseStockEditCancel, "中止");
  Button(canvas, kBaseStockEditOk, "決定");
}
