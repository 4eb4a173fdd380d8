/*
 * Paints the background of the class sheet: frames, labels, empty cells and buttons, at the places
 * where the window later draws its texts.
 */
#include "info/class_data_layout.h"
#include "painter/style.h"

PAINT("clsdat1.bmp", 750, 652) {
  // The panel covers only the sheet itself, so the part below it is filled here first.
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kClassDataSize.cx, kClassDataSize.cy});
  Cell(canvas, CRect::At(kClassDataPicture.x, kClassDataPicture.y, 640, 158));
  Cell(canvas, kClassDataName);
  for (const CGroupLayout& group : kClassDataGroups) Group(canvas, group.place, group.title);
  Cells(canvas, kClassDataCells);
  GaugeFrame(canvas, kClassDataGauge);
  for (int i = 0; i < 5; ++i)
    for (const CCellLayout& cell : kClassWeaponCells) Cell(canvas, cell.place.Moved(0, i * kClassWeaponStep));
  for (const CCellLayout& cell : kClassWeaponCells) {
    const CRect& place = cell.place;
    // The column of names, which starts at 16, gets no heading; the others start beyond 100. The
    // extra 12 on each side gives room for labels wider than their cells.
    Label(canvas, {place.left - 12, 337, place.right + 12, 351}, place.left > 100 ? cell.label : "", kCenter, 13);
  }
  Label(canvas, {kClassSalvos.left, 337, kClassSalvos.right, 351}, "斉射", kCenter, 13);
  // The cells start at 0, so the top of the row is the whole offset.
  for (int row = 0; row < 6; ++row)
    for (const CCellLayout& cell : kClassSisterCells) Cell(canvas, cell.place.Moved(0, ClassSisterRow(row).top));
  Button(canvas, kClassDataHistory, "史実");
  Button(canvas, kClassDataShips, "個艦リスト");
  Button(canvas, kClassDataPrevious, "前の艦型");
  Button(canvas, kClassDataNext, "次の艦型");
  Button(canvas, kClassDataClose, "閉じる");
}
