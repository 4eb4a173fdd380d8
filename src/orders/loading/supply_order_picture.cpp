/*
 * Paints the backgrounds of the two supply dialogs with one function, as they differ only in title
 * and in the text of one button. It places the cells by the layout header from which the dialog
 * takes its places, so that numbers and frames coincide. The amounts themselves are left to the
 * dialog.
 */
#include "orders/loading/ship_panel_picture.h"
#include "orders/loading/supply_order_layout.h"
#include "painter/scenery.h"

namespace {

// Indexed by row: all three names serve the port's stocks, the first two the ship's tanks.
constexpr const char* kSupplies[] = {"軽油", "重油", "弾薬"};

void PaintSupplyOrder(CCanvas& canvas, const char* pszTitle, const char* pszMost) {
  Panel(canvas, {0, 0, kSupplyOrderSize.cx, kSupplyOrderSize.cy}, pszTitle);
  Group(canvas, {4, 26, 164, 172}, "根拠地");
  Cell(canvas, kSupplyOrderPort);
  for (int nRow = 0; nRow < 3; ++nRow) {
    const CRect first = SupplyOrderStock(0, nRow);
    // The label ends 3 pixels before the cell: with the cell at 47 it runs from 11 to 44.
    Label(canvas, {11, first.top, first.left - 3, first.bottom}, kSupplies[nRow], EAlign::kLeft, 14);
    for (int nColumn = 0; nColumn < 2; ++nColumn) Cell(canvas, SupplyOrderStock(nColumn, nRow));
  }
  for (int nColumn = 0; nColumn < 2; ++nColumn) {
    const CRect first = SupplyOrderStock(nColumn, 0);
    // The headings stand above the first row: its top is 117, so they reach from 100 to 115.
    Label(canvas, {first.left, first.top - 17, first.right, first.top - 2}, nColumn ? "移動済" : "未移動",
          EAlign::kCenter, 13);
  }

  constexpr CRect kView{4, 178, 164, 268};
  constexpr int kHorizon = 226;
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, kView, kHorizon, scene, 9);
  // 84 is the middle of the view, which runs from 4 to 164.
  PlaceShip(canvas, {84, kHorizon + 16.0}, 120, {"日中型貨物船"}, 0, scene, 0.1);
  canvas.Frame(kView, kBrassDark);

  Group(canvas, {170, 26, 423, 268}, "艦船");
  PaintShipPanel(canvas, kSupplyOrderShip);
  for (int nRow = 0; nRow < 2; ++nRow) {
    const CSupplyOrderTank tank = SupplyOrderTank(nRow);
    Label(canvas, {179, tank.amount.top, tank.amount.left - 3, tank.amount.bottom}, kSupplies[nRow]);
    Cell(canvas, tank.amount);
    Cell(canvas, tank.room);
    GaugeFrame(canvas, tank.gauge);
  }
  const CSupplyOrderTank first = SupplyOrderTank(0);
  Label(canvas, {first.amount.left, 188, first.amount.right, 203}, "搭載量", EAlign::kCenter, 13);
  Label(canvas, {first.room.left, 188, first.room.right, 203}, "余積", EAlign::kCenter, 13);
  Label(canvas, {216, kSupplyOrderAmmunition.top, 303, kSupplyOrderAmmunition.bottom}, "必要弾薬", EAlign::kRight);
  Cell(canvas, kSupplyOrderAmmunition);

  Button(canvas, kSupplyOrderMost, pszMost);
  Button(canvas, kSupplyOrderCancel, "中止");
  Button(canvas, kSupplyOrderOk, "決定");
}

}  // namespace

// The window takes the upper 300 pixels; below lie two strips of 25 for the lit and the disabled
// buttons.
PAINT("supply2a.bmp", 427, 350) { PaintSupplyOrder(canvas, "燃料・弾薬補給", "全補給"); }
PAINT("supply2b.bmp", 427, 350) { PaintSupplyOrder(canvas, "燃料揚陸", "全揚陸"); }
