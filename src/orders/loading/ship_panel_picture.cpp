/*
 * Paints the fixed ground around a ship's symbol, shifting each place by the layout's symbol
 * point; the name has a place of its own.
 */
#include "orders/loading/ship_panel_picture.h"

void PaintShipPanel(CCanvas& canvas, const CShipPanelLayout& layout) {
  if (!layout.name.IsEmpty()) Cell(canvas, layout.name);
  canvas.Frame(layout.At(kShipPanelSymbol).Inflated(1), kBrass);
  const auto title = [&](const CRect& value, const char* pszText) {
    const CRect cell = layout.At(value);
    // The label is 15 wide and ends 2 before its cell.
    Label(canvas, {cell.left - 17, cell.top, cell.left - 2, cell.bottom}, pszText, EAlign::kRight, 13);
    Cell(canvas, cell);
  };
  title(kShipPanelAircraft, "機");
  title(kShipPanelSpeed, "速");
  // Too close together for the usual frames.
  for (const CRect& gauge : {kShipPanelUpper, kShipPanelLower}) canvas.Frame(layout.At(gauge).Inflated(1), kBrassDark);
}
