// For the painters of attacks on bases.
#pragma once

#include "combat/base_panel_layout.h"
#include "painter/style.h"

// Paints the fields of a base panel, shifted by the given corner, with each label to the left of
// its field. With the default nLabel a label is 66 - 3 = 63 wide.
inline void PaintBasePanel(CCanvas& canvas, CPoint at, CSize size, std::span<const CCellLayout> cells,
                           int nLabel = 66) {
  const auto place = [at](const CRect& rect) { return rect.Moved(at.x, at.y); };
  Panel(canvas, CRect::At(at.x, at.y, size.cx, size.cy));
  Cell(canvas, place(kBasePanelName));
  for (const CCellLayout& cell : cells) {
    const CRect rect = place(cell.place);
    Label(canvas, {rect.left - nLabel, rect.top, rect.left - 3, rect.bottom}, cell.label, EAlign::kLeft, 13);
    Cell(canvas, rect);
  }
}
