/*
 * Paints the backgrounds of the three quantity dialogs with one function, which takes its places
 * from the layouts, so that the painted cells lie where the layouts put the values. What a dialog
 * lacks is an empty rectangle in its layout and is left out. The PAINT lines at the end tie each
 * bitmap's name and size to its layout.
 */
#include "painter/style.h"
#include "production/product_dialogs_layout.h"

namespace {

void PaintProductDialog(CCanvas& canvas, const CProductDialogLayout& layout) {
  constexpr const char* kColumns[] = {"使用可能", "必要", "残り"};
  Panel(canvas, {0, 0, layout.size.cx, layout.size.cy}, "生産数");
  Cell(canvas, layout.name);
  if (!layout.symbol.IsEmpty()) Cell(canvas, layout.symbol);
  const auto label = [&](const CRect& cell, int nWidth, std::string_view text) {
    Label(canvas, {cell.left - nWidth, cell.top - 1, cell.left - 3, cell.bottom + 1}, text);
  };
  label(layout.stock, 56, "保有数");
  Cell(canvas, layout.stock);
  label(layout.amount, 50, "生産数");
  Cell(canvas, layout.amount);
  Button(canvas, layout.cancel, "中止");
  Button(canvas, layout.ok, "生産実行");

  const CProductRow& first = layout.rows.front();
  // The frame starts 43 above the first row to leave room for its title and the column headings:
  // 233 gives 190 for aircraft, just below the buttons, which end at 183.
  Group(canvas, {6, first.nTop - 43, layout.size.cx - 6, layout.size.cy - 6}, "必要量");
  for (int i = 0; i < 3; ++i) {
    const CRect cell = layout.Value(first, i);
    Label(canvas, {cell.left, cell.top - 18, cell.right, cell.top - 2}, kColumns[i], EAlign::kCenter, 13);
  }
  for (const CProductRow& row : layout.rows) {
    label(layout.Value(row, 0), 48, row.label);
    for (int i = 0; i < 3; ++i) Cell(canvas, layout.Value(row, i));
    const CRect cost = layout.Value(row, 1);
    canvas.Text({cost.right + 2, cost.top, layout.aColumns[2] - 2, cost.bottom}, "⇒", kBrassLight, 14, EAlign::kCenter);
  }
  if (layout.part.IsEmpty()) return;
  label(layout.part, 48, "名称");
  Cell(canvas, layout.part);
}

}  // namespace

// The picture is higher than the dialog, since the lit and disabled buttons have their places
// below it: 350 and two strips of 25 make 400.
PAINT("product4b.bmp", 298, 400) { PaintProductDialog(canvas, kAirProductLayout); }
PAINT("product4d.bmp", 296, 275) { PaintProductDialog(canvas, kPartProductLayout); }
PAINT("product5b.bmp", 297, 383) { PaintProductDialog(canvas, kLandProductLayout); }
