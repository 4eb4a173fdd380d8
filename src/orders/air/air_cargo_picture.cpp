/*
 * Paints the cargo window's background from the same layout functions the dialog uses for its
 * numbers and fields, so that both agree on the cells.
 */
#include "data/world/material.h"
#include "orders/air/air_cargo_layout.h"
#include "painter/style.h"

// Below the window's 407 rows come 25 of lit buttons, 25 of disabled ones, and at 457 the title
// for a drop.
PAINT("airorg4.bmp", 258, 485) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kAirCargoSize.cx, kAirCargoSize.cy}, "空輸物資");
  Heading(canvas, kAirCargoDropTitle, "空挺部隊");

  const auto table = [&](auto place, const std::initializer_list<const char*>& aTitles, int nRows, auto names) {
    int nColumn = 0;
    for (const char* pszTitle : aTitles) {
      const CRect first = place(0, nColumn).place;
      // The title stands where a row above the first would be, 17 higher.
      Label(canvas, {first.left - 2, first.top - 17, first.right + 2, first.top - 2}, pszTitle, EAlign::kCenter, 13);
      for (int i = 0; i < nRows; ++i) Cell(canvas, place(i, nColumn).place);
      ++nColumn;
    }
    for (int i = 0; i < nRows; ++i) {
      const CRect first = place(i, 0).place;
      Label(canvas, {8, first.top, first.left - 4, first.bottom}, names[i], EAlign::kRight, 13);
    }
  };
  constexpr const char* kTroops[] = {"歩兵", "空挺部隊"};
  Group(canvas, {4, 34, 254, 112}, "部隊");
  table(AirCargoTroops, {"重量", "整備", "未整", "空輸"}, 2, kTroops);
  Group(canvas, {4, 123, 254, 322}, "物資");
  table(AirCargoMaterial, {"未移動", "移動済", "空輸"}, kMaterialCount, MaterialNames);
  Cells(canvas, kAirCargoLoad);
  Button(canvas, kAirCargoCancel, "中止");
  Button(canvas, kAirCargoOk, "決定");
}
