/*
 * Paints the data sheet and, under its visible 526 rows, the spare pieces that the window copies
 * from there when needed.
 */
#include "info/engine_data_layout.h"
#include "painter/style.h"

PAINT("MOTDAT1.bmp", 304, 551) {
  Panel(canvas, {0, 0, kEngineDataSize.cx, kEngineDataSize.cy});
  Cell(canvas, kEngineDataTitle);
  Group(canvas, {6, 38, 298, 171});
  canvas.Frame(kEngineDataPicture.Inflated(1), kBrassDark);
  Cells(canvas, kEngineDataCells);
  GaugeFrame(canvas, kEngineDataGauge);
  Label(canvas, kEngineOutputLabel, "出力", EAlign::kRight, 13);
  // The panel ends at y 526, so this label needs a ground of its own. It starts at x 108, just
  // right of the lit button.
  canvas.Fill(kEngineThrustLabel, CColor(0x0E2233));
  Label(canvas, kEngineThrustLabel, "推力", EAlign::kRight, 13);
  Heading(canvas, {6, 176, 298, 196}, "搭載する航空機");
  ListFrame(canvas, kEngineAircraft, kEngineAircraftColumns);
  Button(canvas, kEngineDataClose, "閉じる");
}
