/*
 * Paints the three background pictures of the repair ship dialogs from the same layout constants
 * that the dialogs use for drawing and for their spots, so a rectangle changed there moves in
 * both. Each picture is taller than its dialog, and the strip below the visible part holds pieces
 * to be copied in at run time, such as lit buttons and marks.
 */
#include "orders/fleet/repair_ships_layout.h"
#include "painter/style.h"

PAINT("supply2m.bmp", 1005, 605) {
  Panel(canvas, {0, 0, kRepairShipsSize.cx, kRepairShipsSize.cy}, "工作艦修理一覧");
  for (int nRow = 0; nRow < kRepairShipRows; ++nRow) {
    Group(canvas, RepairRow(kRepairShipBand, nRow));
    Cells(canvas, RepairCells(kRepairShipCells, nRow));
    for (const int nTarget : {0, 1}) {
      Cells(canvas, RepairCells(kRepairTargetCells, nRow, nTarget));
      const CRect place = RepairTarget(kRepairTargetPlace, nRow, nTarget);
      Cell(canvas, place);
      Label(canvas, place, "修理対象なし", EAlign::kCenter);
      for (const CRect& gauge : {kRepairUpperGauge, kRepairLowerGauge})
        GaugeFrame(canvas, RepairTarget(gauge, nRow, nTarget));
    }
  }
  Button(canvas, kRepairShipsClose, "閉じる");
  for (const bool bPossible : {true, false}) {
    const CRect mark = RepairMark(bPossible);
    canvas.Fill(mark, bPossible ? kShallow : kSunRed);
    canvas.Text(mark, bPossible ? "修理可" : "修理不可", kIvory, 13, EAlign::kCenter);
  }
}

// The dialog shows the top 107 rows. Below them come the second heading (19 rows), three lit
// buttons of 25 rows down to 201, and two disabled ones down to 251.
PAINT("repcom1.bmp", 124, 251) {
  Panel(canvas, {0, 0, kRepairCommandSize.cx, kRepairCommandSize.cy});
  const CPoint second = kRepairCommandSecondTitle;
  const CRect& title = kRepairCommandTitle;
  Heading(canvas, title, "修理対象１");
  Heading(canvas, CRect::At(second.x, second.y, title.Width(), title.Height()), "修理対象２");
  Button(canvas, kRepairCommandSet, "指定");
  Button(canvas, kRepairCommandRelease, "解除");
  Button(canvas, kRepairCommandClose, "閉じる");
}

PAINT("supply2n.bmp", 500, 297) {
  Panel(canvas, {0, 0, kRepairChoiceSize.cx, kRepairChoiceSize.cy}, "修理対象選択");
  Label(canvas, {12, 36, 488, 54}, "工作艦に修理させる艦を選びます。");
  ListFrame(canvas, kRepairChoiceList, kRepairChoiceColumns, 18);
  Button(canvas, kRepairChoiceCancel, "中止");
  Button(canvas, kRepairChoiceOk, "決定");
}
