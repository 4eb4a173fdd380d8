/*
 * Paints the backgrounds of the two totals windows. Frames, headings and cells come from the same
 * CTotalsLayout that the dialogs draw their numbers by, so a change to the layout moves both
 * together.
 */
#include "info/campaign_totals_layout.h"
#include "painter/style.h"

namespace {

void Table(CCanvas& canvas, const CTotalsLayout& table) {
  const int rows = static_cast<int>(table.kinds.size()), columns = static_cast<int>(table.columns.size());
  const CRect made = table.Made(0);
  // The frame is spanned from the first to the last cell, so it grows with the number of kinds.
  Group(canvas, {5, made.top - 24, 143, table.Made(rows - 1).bottom + 5}, table.title);
  for (int row = 0; row < rows; ++row) {
    const CRect cell = table.Made(row);
    Label(canvas, {10, cell.top, cell.left - 4, cell.bottom}, table.kinds[row], EAlign::kRight, 13);
    Cell(canvas, cell);
  }
  // The bottom right cell sets the size of the frame: the land table with its four columns gets a
  // narrower one than the others.
  const CRect last = table.Cell(rows - 1, columns - 1);
  Group(canvas, {148, made.top - 24, last.right + 5, last.bottom + 4});
  for (int column = 0; column < columns; ++column) {
    const CRect top = table.Cell(0, column);
    Heading(canvas, {top.left, top.top - 50, top.right, top.top - 22}, table.columns[column]);
    Label(canvas, {top.left, top.top - 20, top.right, top.top - 3}, "連合    日本", EAlign::kCenter, 12);
    for (int row = 0; row < rows; ++row) Cell(canvas, table.Cell(row, column));
  }
  for (int row = 0; row < rows; ++row) {
    const CRect cell = table.Cell(row, 0);
    Label(canvas, {152, cell.top, cell.left - 8, cell.bottom}, table.kinds[row], EAlign::kRight, 15);
  }
}

}  // namespace

// The picture is 25 taller than the window, 558 against 533, because the lit close button lies
// below the visible part.
PAINT("total1.bmp", 795, 558) {
  Panel(canvas, {0, 0, kShipTotalsSize.cx, kShipTotalsSize.cy});
  Table(canvas, kShipTotalsLayout);
  Button(canvas, kShipTotalsClose, "閉じる");
}

PAINT("total2.bmp", 795, 490) {
  Panel(canvas, {0, 0, kAirLandTotalsSize.cx, kAirLandTotalsSize.cy});
  Table(canvas, kAirTotalsLayout);
  Table(canvas, kLandTotalsLayout);
  Button(canvas, kAirLandTotalsClose, "閉じる");
}
