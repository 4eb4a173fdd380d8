/*
 * Paints the background of the series comparison, with the base type's band in place and a spare
 * one below the window for the view to copy.
 */
#include "info/air_line_layout.h"
#include "painter/style.h"

static void PaintBand(CCanvas& canvas, CPoint at) {
  const CRect band = CRect::At(at.x, at.y, kAirLineBand.cx, kAirLineBand.cy);
  ChartGround(canvas, band, 7);
  // Two rows are left free at the bottom to part neighbouring bands.
  Group(canvas, {band.left, band.top, band.right, band.bottom - 2});
  Cells(canvas, AirLineCells(at));
  canvas.Frame(kAirLineSymbol.Moved(at.x, at.y).Inflated(1), kBrassDark);
}

PAINT("airline1.bmp", 1021, 772) {
  Panel(canvas, {0, 0, kAirLineSize.cx, kAirLineSize.cy});
  Cell(canvas, kAirLineTitle);
  Heading(canvas, {11, 43, 993, 62}, "基本型");
  PaintBand(canvas, kAirLineBase);
  Heading(canvas, {11, 187, 993, 206}, "派生型");
  Group(canvas, {11, 211, 993, 611});
  Button(canvas, kAirLineClose, "閉じる");
  PaintBand(canvas, kAirLineEmptyBand);
}
