#include "data/world/material.h"
#include "orders/logistics/material_move_layout.h"
#include "painter/scenery.h"
#include "painter/style.h"

PAINT("moveback1.bmp", 517, 562) {
  Panel(canvas, {0, 0, kMaterialMoveSize.cx, kMaterialMoveSize.cy}, "物資移動");
  constexpr CRect kView{9, 28, 508, 70};
  constexpr int kHorizon = 52;
  const CScene scene = Dawn();
  PaintSkyAndSea(canvas, kView, kHorizon, scene, 3);
  for (const int x : {90, 200, 330, 440})
    PlaceShip(canvas, {x * 1.0, kHorizon + x % 4 + 5.0}, 74, Ship(32, 130), 0, scene, 0.3);
  canvas.Frame(kView, kBrassDark);

  constexpr CRect kSides[] = {{9, 75, 239, 462}, {316, 75, 508, 462}};
  Group(canvas, kSides[0], "移動元");
  Group(canvas, kSides[1], "移動先");
  Group(canvas, {243, 84, 312, 308});
  Cell(canvas, kMaterialMoveSource);
  Cell(canvas, kMaterialMoveTarget);

  constexpr const char* kTitles[] = {"未移動", "移動済", "残留量", "移動量", "未移動", "移動済"};
  for (int nColumn = 0; nColumn < kMoveColumnCount; ++nColumn) {
    const CRect first = MaterialMoveCell(nColumn, 0);
    Label(canvas, {first.left - 4, first.top - 18, first.right + 4, first.top - 2}, kTitles[nColumn], EAlign::kCenter,
          13);
    for (int i = 0; i < kMaterialCount; ++i) Cell(canvas, MaterialMoveCell(nColumn, i));
  }
  for (int i = 0; i < kMaterialCount; ++i)
    for (const int nColumn : {kMoveSourceReady, kMoveTargetReady}) {
      const CRect cell = MaterialMoveCell(nColumn, i);
      Label(canvas, {cell.left - 52, cell.top, cell.left - 3, cell.bottom}, MaterialNames[i], EAlign::kRight, 12);
    }
  Cells(canvas, kMaterialMoveSourceFacts);
  Cells(canvas, kMaterialMoveTargetFacts);

  Button(canvas, kMaterialMoveCancel, "中止");
  Button(canvas, kMaterialMoveNext, "次の区間");
  Button(canvas, kMaterialMoveFinish, "設定終了");
  Button(canvas, kMaterialMoveOk, "移動");
}
