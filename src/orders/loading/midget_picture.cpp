/*
 * Paints the backgrounds of the three midget submarine dialogs from the constants of
 * midget_layout.h. Loading and unloading share one painter and differ in the title and the text of
 * one button, while the transfer picture shows two ships side by side. Frames and labels drawn
 * here carry no numbers.
 */
#include "orders/loading/midget_layout.h"
#include "orders/loading/ship_panel_picture.h"

namespace {

void PaintHold(CCanvas& canvas, const CShipPanelLayout& ship) {
  PaintShipPanel(canvas, ship);
  for (const auto& [place, pszLabel] : {std::pair(kMidgetLoad, "甲標的"), std::pair(kMidgetRoom, "余積")}) {
    // The two cells are given relative to a ship's panel, so the same pair serves each ship.
    const CRect cell = ship.At(place);
    Label(canvas, {cell.left - 48, cell.top, cell.left - 3, cell.bottom}, pszLabel, EAlign::kRight, 13);
    Cell(canvas, cell);
  }
}

void PaintWithStock(CCanvas& canvas, const char* pszTitle, const char* pszMost) {
  Panel(canvas, {0, 0, kMidgetSize.cx, kMidgetSize.cy}, pszTitle);
  Group(canvas, {4, 26, 118, 209}, "国家備蓄");
  Label(canvas, {10, kMidgetStock.top, kMidgetStock.left - 3, kMidgetStock.bottom}, "甲標的", EAlign::kRight, 13);
  Cell(canvas, kMidgetStock);
  Group(canvas, {122, 26, 374, 209}, "艦船");
  PaintHold(canvas, kMidgetShip);
  Button(canvas, kMidgetMost, pszMost);
  Button(canvas, kMidgetClose, "中止");
  Button(canvas, kMidgetOk, "決定");
}

}  // namespace

// The window is 240 high; the lit buttons take the 25 rows below it and the disabled OK the next
// 25, which makes 290.
PAINT("supply2c.bmp", 378, 290) { PaintWithStock(canvas, "甲標的搭載", "最大搭載"); }
PAINT("supply2d.bmp", 378, 290) { PaintWithStock(canvas, "甲標的揚陸", "最大揚陸"); }

// No button has a disabled state here, so one row of lit pictures is enough: 240 + 25 = 265.
PAINT("supply2e.bmp", 528, 265) {
  Panel(canvas, {0, 0, kMidgetTransferSize.cx, kMidgetTransferSize.cy}, "甲標的補給");
  Group(canvas, {4, 26, 258, 209}, "補給元");
  PaintHold(canvas, kMidgetSource);
  Group(canvas, {273, 26, 524, 209}, "補給先");
  PaintHold(canvas, kMidgetTarget);
  Button(canvas, kMidgetTransferClose, "中止");
  Button(canvas, kMidgetTransferOk, "決定");
}
