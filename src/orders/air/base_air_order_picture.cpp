/*
 * Paints the background of the servicing order window from the same layout constants that the
 * dialog uses, so that frames and live text coincide.
 */
#include "orders/air/base_air_order_layout.h"
#include "painter/style.h"

// The height holds the lowest faces, which start at 374 and are 25 high.
PAINT("airorder1.bmp", 503, 399) {
  canvas.Fill(canvas.Bounds(), kInk);
  Panel(canvas, {0, 0, kBaseAirOrderSize.cx, kBaseAirOrderSize.cy});
  Heading(canvas, {6, 6, 136, 25}, "航空機整備順");
  Cell(canvas, kBaseAirOrderName);
  Label(canvas, {12, 32, 491, 48}, "上にある機種から順に、飛行済の機体が整備されます。");
  ListFrame(canvas, kBaseAirOrderRows, kBaseAirOrderColumns);
  Cells(canvas, kBaseAirOrderCells);
  Button(canvas, kBaseAirOrderTop, "最優先");
  Button(canvas, kBaseAirOrderUp, "▲ 上へ");
  Button(canvas, kBaseAirOrderDown, "▼ 下へ");
  Button(canvas, kBaseAirOrderBottom, "最後");
  Button(canvas, kBaseAirOrderCancel, "中止");
  Button(canvas, kBaseAirOrderOk, "決定");
}
