/*
 * Paints the bitmap of the retreat dialog from the rectangles of its layout and some cells shared
 * with the land attack. The left half has the units at the refuge above those who withdraw, the
 * right half the base and the headquarters.
 */
#include "combat/land/retreat_layout.h"
#include "painter/style.h"

PAINT("landorg4.bmp", 904, 711) {
  Panel(canvas, {0, 0, kRetreatSize.cx, kRetreatSize.cy});
  Banner(canvas, kRetreatTitle, "退却編成　部隊");
  // Moved keeps the size, so this title covers the first one exactly when it is laid over it.
  Banner(canvas, kRetreatTitle.Moved(kRetreatSuppliesTitle.x, kRetreatSuppliesTitle.y), "退却編成　物資");

  Group(canvas, {5, 47, 530, 308}, "退却先の部隊");
  Cells(canvas, kLandAttackHeadquarters);
  ListFrame(canvas, kRetreatArrivals, kRetreatArrivalColumns, kLandUnitTitles);
  Cells(canvas, kRetreatStocks);
  // Each heading is a strip 15 high above its cell, here from 268 to 283.
  for (int i = 0; i < 6; ++i) {
    const CRect& cell = kRetreatStocks[i].place;
    Label(canvas, {cell.left, cell.top - 17, cell.right, cell.top - 2}, i % 2 ? "移動済" : "未移動", EAlign::kCenter,
          12);
  }

  Group(canvas, {5, 340, 530, 588}, "退却する部隊");
  ListFrame(canvas, kRetreatEvacuees, kRetreatEvacueeColumns, kLandUnitTitles);
  Cells(canvas, kRetreatTotals);
  Cells(canvas, kRetreatSuppliesLeft);
  // The label fits into the gap of 44 between two fields: for the second one it runs from 104 to
  // 140.
  for (const CRect& field : kRetreatSupplies) {
    Label(canvas, {field.left - 40, field.top, field.left - 4, field.bottom}, "退却", EAlign::kRight, 13);
    Cell(canvas, field);
  }
  Cells(canvas, kRetreatLoad);

  Group(canvas, {535, 47, 902, 218});
  Cell(canvas, kLandAttackSource);
  Cells(canvas, kLandAttackSourceSite);
  Cells(canvas, kLandAttackGuard);
  Cells(canvas, kRetreatRoom);
  Cells(canvas, kRetreatUnits);
  Group(canvas, {535, 340, 902, 402}, "退却する司令部");
  Cells(canvas, kRetreatHeadquarters);

  Button(canvas, kRetreatData, "データ");
  Button(canvas, kRetreatBack, "部隊編成に戻る");
  Button(canvas, kRetreatClear, "リセット");
  Button(canvas, kRetreatAuto, "自動編成");
  Button(canvas, kRetreatOk, "決定");
}
