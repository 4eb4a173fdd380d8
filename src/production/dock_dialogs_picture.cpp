/*
 * Draws the pictures of the dock dialogs from the same constants that give the places of their
 * controls, so that what is seen and what is clicked agree. The upper part of a picture is the
 * dialog itself; the faces of its buttons lie beneath. Each PAINT gives the full size of its
 * picture, which must have room for the lowest face.
 */
#include "painter/style.h"
#include "production/dock_dialogs_layout.h"

namespace {

void PaintDockDialog(CCanvas& canvas, const char* pszPause) {
  Panel(canvas, {0, 0, kDockDialogSize.cx, kDockDialogSize.cy}, "ドック");
  Cell(canvas, kDockTitle);
  for (const CCellLayout& cell : kDockDialogCells)
    Label(canvas, {16, cell.place.top, cell.place.left - 4, cell.place.bottom}, cell.label);
  // The loop above has drawn the labels already, so Cells gets a copy of the constant array with
  // empty ones.
  Cells(canvas, [] {
    auto cells = std::to_array(kDockDialogCells);
    for (CCellLayout& cell : cells) cell.label = {};
    return cells;
  }());
  // Indexed as DockCommand counts: the first four names go down the left column, the rest down the
  // right.
  const char* const kCommands[] = {"データ表示", "修理", "改装", "新造", "出渠", "解体", pszPause, "閉じる"};
  for (int i = 0; i < 8; ++i) Button(canvas, DockCommand(i), kCommands[i]);
}

}  // namespace

PAINT("product6c.bmp", 222, 454) { PaintDockDialog(canvas, "休止"); }
PAINT("product6H.bmp", 222, 454) { PaintDockDialog(canvas, "再開"); }

PAINT("product6d.bmp", 323, 461) {
  Panel(canvas, {0, 0, kNewShipSize.cx, kNewShipSize.cy});
  Label(canvas, {14, 21, 205, 41}, "赤：このドックでは造れません", EAlign::kLeft, 13);
  ListFrame(canvas, kNewShipList, kNewShipColumns);
  Cells(canvas, kNewShipCells);
  Button(canvas, kNewShipRestore, "中止艦型復帰");
  Button(canvas, kNewShipClose, "閉じる");
  Button(canvas, kNewShipBuild, "建造");
}

PAINT("product6e.bmp", 274, 383) {
  Panel(canvas, {0, 0, kRefitSize.cx, kRefitSize.cy}, "改装");
  // One pixel larger on each side, so that the frame lies around the symbol's area and not in it.
  canvas.Frame(kRefitSymbol.Inflated(1), kBrass);
  Label(canvas, {14, 96, 260, 113}, "現在の艦種と艦型");
  Cells(canvas, kRefitCells);
  constexpr const char* kKinds[] = {"大改装:上部構造を全て撤去", "中改装:上部構造の1/3を残す",
                                    "小改装:上部構造の2/3を残す"};
  for (int i = 0; i < 3; ++i) Label(canvas, CRect::At(14, 141 + 16 * i, 246, 16), kKinds[i], EAlign::kLeft, 13);
  ListFrame(canvas, kRefitList, kRefitColumns);
  Button(canvas, kRefitClose, "中止");
  Button(canvas, kRefitOk, "決定");
}

PAINT("product6f.bmp", 694, 354) {
  Panel(canvas, {0, 0, kDockShipSize.cx, kDockShipSize.cy}, "入渠艦船の選択");
  Label(canvas, {14, 27, 680, 45}, "在泊艦船　赤：選択できません", EAlign::kLeft, 13);
  ListFrame(canvas, kDockShipList, kDockShipColumns);
  Button(canvas, kDockShipClose, "中止");
  Button(canvas, kDockShipOk, "決定");
}

PAINT("product6g.bmp", 182, 308) {
  Panel(canvas, {0, 0, kDockSizeDialogSize.cx, kDockSizeDialogSize.cy}, "規模（生産力は999まで）");
  constexpr const char* kNames[] = {"大型ドック", "中型ドック", "小型ドック"};
  for (int i = 0; i < 3; ++i) Button(canvas, kDockSizes[i], kNames[i]);
  Button(canvas, kDockSizeCancel, "中止");
}
