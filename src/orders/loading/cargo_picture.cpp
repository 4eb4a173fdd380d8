/*
 * Paints the backgrounds of the two cargo windows and the two pattern windows. The positions come
 * mostly from the layout constants that the dialogs use too, so frames and live contents stay
 * together when a layout changes. PaintCargo and PaintPattern draw what each pair shares, and the
 * PAINT entries add the buttons and titles that differ.
 */
#include "orders/loading/cargo_pattern_layout.h"
#include "orders/loading/ship_panel_picture.h"
#include "orders/logistics/material_rows_picture.h"

namespace {
void PaintCargo(CCanvas& canvas, const CCargoLayout& layout, std::string_view amount) {
  Panel(canvas, {0, 0, layout.size.cx, layout.size.cy}, layout.pszTitle);
  // The frames follow the lists. For loading, the left one ends at 364 + 5 = 369 and the right one
  // begins at 395 - 7 = 388; for unloading it is 319 and 338.
  Group(canvas, {5, 24, layout.portUnits.right + 5, 547});
  Group(canvas, {layout.shipUnits.left - 7, 24, layout.size.cx - 5, 524});
  Cell(canvas, kCargoPort);
  PaintShipPanel(canvas, layout.ship);
  Cells(canvas, layout.ship.At(kCargoShip));
  GaugeFrame(canvas, layout.ship.At(kCargoGauge));

  const auto column = [&](int nLeft, std::string_view title, bool bNames) {
    PaintMaterialColumn(canvas, title, bNames, [&](int i) { return layout.Material(nLeft, i); });
  };
  // The names of the materials are wanted once on each side, so only the first column of the port
  // and that of the load aboard ask for them.
  column(kCargoNotMoved, "未移動", true);
  column(kCargoMoved, "移動済", false);
  column(layout.nAboard, "積荷", true);
  column(layout.nAmount, amount, false);

  ListFrame(canvas, layout.portUnits, layout.portColumns);
  ListFrame(canvas, layout.shipUnits, layout.shipColumns);
  Cells(canvas, kCargoLand);
  GaugeFrame(canvas, kCargoLandGauge);
}

void PaintPattern(CCanvas& canvas, std::string_view title) {
  Panel(canvas, {0, 0, kCargoPatternSize.cx, kCargoPatternSize.cy}, title);
  Group(canvas, {8, 52, 134, 260}, "物資");
  PaintMaterialColumn(canvas, {}, true, CargoPatternMaterial);
  Label(canvas, {141, 54, 301, 72}, "ﾊﾟﾀｰﾝ", EAlign::kCenter, 13);
  ListFrame(canvas, kCargoPatternNames);
  Group(canvas, {8, 266, 302, 496}, "陸上部隊");
  ListFrame(canvas, kCargoPatternUnits, kCargoLoadLayout.shipColumns);
  Cells(canvas, kCargoPatternLoad);
  Button(canvas, kCargoPatternCancel, "中止");
  Button(canvas, kCargoPatternOk, "決定");
}
}  // namespace

// 50 higher than the window, for two strips of buttons, lit and disabled.
PAINT("supply2f.bmp", 765, 604) {
  PaintCargo(canvas, kCargoLoadLayout, "搭載量");
  Button(canvas, kCargoLoadRegister, "ﾊﾟﾀｰﾝ登録");
  Button(canvas, kCargoLoadPattern, "ﾊﾟﾀｰﾝ搭載");
  Button(canvas, kCargoLoadClear, "クリア");
  Button(canvas, kCargoLoadCancel, "中止");
  Button(canvas, kCargoLoadOk, "決定");
}

// Only 25 higher than the window: both states share one strip.
PAINT("supply2i.bmp", 773, 579) {
  PaintCargo(canvas, kCargoUnloadLayout, "揚陸量");
  Button(canvas, kCargoUnloadAll, "全て揚陸");
  Button(canvas, kCargoUnloadClear, "クリア");
  Button(canvas, kCargoUnloadCancel, "中止");
  Button(canvas, kCargoUnloadOk, "決定");
}

PAINT("SUPPLY2G.BMP", 310, 577) { PaintPattern(canvas, "積荷ﾊﾟﾀｰﾝの登録"); }

PAINT("SUPPLY2H.BMP", 310, 577) {
  PaintPattern(canvas, "積荷ﾊﾟﾀｰﾝの選択");
  Button(canvas, kCargoPatternDelete, "削除");
}
