/*
 * Paints the dialog's picture from the layout constants that the dialog also uses.
 */
#include "orders/air/us_target_layout.h"
#include "painter/style.h"

PAINT("BOMBSEL3.bmp", 304, 305) {
  Panel(canvas, {0, 0, kUsTargetSize.cx, kUsTargetSize.cy});
  EmptyRow(canvas, kUsTargetInfoPlace, kUsTargetInfoRow);
  Cell(canvas, kUsTargetTitle);
  ListFrame(canvas, kUsTargetList, kUsTargetColumns);
  Cells(canvas, kUsTargetCells);
  Button(canvas, kUsTargetCancel, "中止");
  Button(canvas, kUsTargetOk, "決定");

  // The button moves down by 280 - 205 = 75, into the strip that is copied over the other buttons.
  Face(canvas, kUsTargetClose.place.Moved(0, kUsTargetInfoRow.top - kUsTargetInfoPlace.y), "閉じる");
  Face(canvas, kUsTargetClose.Face(kUsTargetClose.lit), "閉じる", EFace::kLit);
}
