/*
 * Paints the bitmap of the materials list: panel, headings, list frame, totals, and the buttons
 * for sort order, materials and closing.
 */
#include "info/material_list_layout.h"
#include "painter/style.h"

PAINT("RESLIST1.bmp", 690, 563) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kMaterialList.size.cx, kMaterialList.size.cy});
  Heading(canvas, {13, 6, 320, 25}, "物資一覧");
  Label(canvas, {330, 7, 396, 25}, "並べ替え", EAlign::kRight);
  ListFrame(canvas, kMaterialList.rows, kMaterialListColumns, 18);
  Cells(canvas, kMaterialListTotals);
  constexpr const char* kOrders[] = {"所在順", "未移動順", "合計順"};
  for (int i = 0; i < kMaterialListOrders; ++i) Button(canvas, MaterialListOrder(i), kOrders[i]);
  // The button's position i goes through kMaterialListButtons to find its material, so the buttons
  // needn't follow the order of MaterialNames.
  for (int i = 0; i < kMaterialCount; ++i)
    Button(canvas, MaterialListButton(i), MaterialNames[kMaterialListButtons[i]]);
  Button(canvas, kMaterialListClose, "閉じる");
}
