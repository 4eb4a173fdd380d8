/*
 * Paints the background of the window for landing troops: the panel, two title banners, then group
 * by group the frames and cells, and last the buttons. Positions come mostly from shared layout
 * constants; the group frames have their own numbers here and must be moved by hand with their
 * contents.
 */
#include "orders/land/landing_layout.h"
#include "orders/loading/ship_panel_picture.h"
#include "painter/style.h"

PAINT("LANDORG2.bmp", 863, 757) {
  Panel(canvas, {0, 0, kAshoreSize.cx, kAshoreSize.cy});
  Banner(canvas, kAshoreTitle, "上陸編成　部隊");
  // The units' banner is moved by the ammunition title's x and y, which serve as an offset here,
  // so both have the same size.
  Banner(canvas, kAshoreTitle.Moved(kAshoreAmmunitionTitle.x, kAshoreAmmunitionTitle.y), "上陸編成　弾薬");

  Group(canvas, {5, 47, 552, 313});
  PaintShipPanel(canvas, kAshoreShip);
  Cells(canvas, kAshoreShipLoad);
  GaugeFrame(canvas, kAshoreLoadGauge);
  ListFrame(canvas, kAshoreCargo, kAshoreCargoColumns, kLandUnitTitles);
  ListFrame(canvas, kAshoreShips, kAshoreShipColumns);
  Label(canvas, {559, 68, 800, 88}, "上陸艦隊の艦船");

  Group(canvas, {5, 318, 522, 611});
  Cells(canvas, kAshoreFleet);
  ListFrame(canvas, kAshoreForce, kLandAttackForceColumns, kLandUnitTitles);
  Cells(canvas, kAshoreTotals);

  Group(canvas, {526, 340, 858, 611});
  Cell(canvas, kAshoreTargetName);
  Cells(canvas, kAshoreSite);
  Cells(canvas, kAshoreWay);
  Cells(canvas, kAshoreEnemy);

  Button(canvas, kAshoreNone, "全て０");
  Button(canvas, kAshoreMost, "全て最大");
  Button(canvas, kAshoreData, "データ");
  Button(canvas, kAshoreBack, "部隊編成に戻る");
  Button(canvas, kAshoreClear, "リセット");
  Button(canvas, kAshoreCancel, "中止");
  Button(canvas, kAshoreAuto, "自動編成");
  Button(canvas, kAshoreOk, "決定");
}
