#include "orders/logistics/material_move_layout.h"
#include "orders/logistics/material_rows_picture.h"

PAINT("moveback1.bmp", 517, 562) {
  Panel(canvas, {0, 0, kMaterialMoveSize.cx, kMaterialMoveSize.cy}, "物資移動");
  PaintTransports(canvas, {9, 28, 508, 70}, 52, {90, 200, 330, 440});

  constexpr CRect kSides[] = {{9, 75, 239, 462}, {316, 75, 508, 462}};
  Group(canvas, kSides[0], "移動元");
  Group(canvas, kSides[1], "移動先");
  Group(canvas, {243, 84, 312, 308});
  Cell(canvas, kMaterialMoveSource);
  Cell(canvas, kMaterialMoveTarget);

  constexpr const char* kTitles[] = {"未移動", "移動済", "残留量", "移動量", "未移動", "移動済"};
  for (int nColumn = 0; nColumn < kMoveColumnCount; ++nColumn)
    PaintMaterialColumn(canvas, kTitles[nColumn], nColumn == kMoveSourceReady || nColumn == kMoveTargetReady,
                        [=](int i) { return MaterialMoveCell(nColumn, i); });
  Cells(canvas, kMaterialMoveSourceFacts);
  Cells(canvas, kMaterialMoveTargetFacts);

  Button(canvas, kMaterialMoveCancel, "中止");
  Button(canvas, kMaterialMoveNext, "次の区間");
  Button(canvas, kMaterialMoveFinish, "設定終了");
  Button(canvas, kMaterialMoveOk, "移動");
}
