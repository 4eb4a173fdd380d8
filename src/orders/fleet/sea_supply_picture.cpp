/*
 * Paints the backgrounds of the two supply dialogs from the layout constants that the dialogs use
 * for text, lists and buttons, so a place moved there moves in both.
 */
#include "orders/fleet/sea_supply_layout.h"
#include "orders/loading/ship_panel_picture.h"
#include "painter/scenery.h"

// Taller than the dialog by 25, from 692 to 717, which leaves a strip for the lit buttons.
PAINT("SUPPLY1.bmp", 968, 717) {
  Panel(canvas, {0, 0, kSeaSupplySize.cx, kSeaSupplySize.cy});
  Banner(canvas, {11, 15, 225, 60}, "洋上補給");
  Cell(canvas, kSeaSupplyName);
  PaintShipPanel(canvas, kSeaSupplyShip);

  constexpr CRect kView{555, 15, 956, 72};
  constexpr int kHorizon = 42;
  const CScene scene = ClearDay();
  PaintSkyAndSea(canvas, kView, kHorizon, scene, 5);
  // The ships stand at 54, which is 12 below the horizon and inside the view that ends at 72.
  // Multiplying by 1.0 makes x floating-point like the other coordinate.
  for (const int x : {640, 790, 900})
    PlaceShip(canvas, {x * 1.0, kHorizon + 12.0}, 90, {"日中型貨物船"}, 0, scene, 0.3);
  canvas.Frame(kView, kBrassDark);

  Label(canvas, {12, 112, 496, 130}, "補給を受ける艦", EAlign::kCenter, 15);
  ListFrame(canvas, kSeaSupplyFleet, kSeaSupplyFleetColumns);
  Label(canvas, {559, 112, 956, 130}, "補給艦", EAlign::kCenter, 15);
  ListFrame(canvas, kSeaSupplySuppliers, kSeaSupplySupplierColumns);
  Cells(canvas, kSeaSupplyTotals);
  // A single cell, passed as a list of one.
  Cells(canvas, {&kSeaSupplyVoyage, 1});

  Button(canvas, kSeaSupplyClearShip, "補給艦取消");
  Button(canvas, kSeaSupplySmallShips, "小型艦に補給");
  Button(canvas, kSeaSupplyAllShips, "全艦に補給");
  Button(canvas, kSeaSupplyAuto, "自動補給");
  Button(canvas, kSeaSupplyClearAll, "全て取消");
  Button(canvas, kSeaSupplyExecute, "補給実行");
}

PAINT("supply1a.bmp", 559, 233) {
  Panel(canvas, {0, 0, kShipSupplySize.cx, kShipSupplySize.cy});
  PaintShipPanel(canvas, kShipSupplyReceiver);
  PaintShipPanel(canvas, kShipSupplySupplier);
  const auto title = [&](const CRect& cell, const char* pszText) {
    // The caption stands above its cell with a gap of two: for a cell that begins at 153 it runs
    // from 135 to 151.
    Label(canvas, {cell.left, cell.top - 18, cell.right, cell.top - 2}, pszText, EAlign::kCenter, 13);
  };
  for (const CRect& cell : {kShipSupplyOil, kShipSupplyRoom, kShipSupplyCargo}) Cell(canvas, cell);
  for (const CRect& gauge : {kShipSupplyOilGauge, kShipSupplyCargoGauge}) GaugeFrame(canvas, gauge);
  title(kShipSupplyOil, "重油");
  title(kShipSupplyRoom, "余積");
  title(kShipSupplyCargo, "積荷の重油");
  Button(canvas, kShipSupplyMost, "最大補給");
  Button(canvas, kShipSupplyCancel, "中止");
  Button(canvas, kShipSupplyOk, "決定");
}
