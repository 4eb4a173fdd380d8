// What the pictures of all windows share in which something is scrapped.
#pragma once

#include <functional>
#include <span>

#include "painter/style.h"

// What goes and what comes back: now, the change, and the sum, with a row for each stock.
inline void ScrapTable(CCanvas& canvas, CSize window, std::span<const char* const> rows,
                       const std::function<CRect(int row, int column)>& getCell) {
  constexpr const char* kColumns[] = {"現在", "増減", "廃棄後"};
  Group(canvas, {6, 172, window.cx - 6, window.cy - 6}, "廃棄による増減");
  for (int column = 0; column < 3; ++column) {
    const CRect top = getCell(0, column);
    Label(canvas, {top.left, top.top - 18, top.right, top.top - 2}, kColumns[column], EAlign::kCenter, 13);
  }
  for (int row = 0; row < static_cast<int>(rows.size()); ++row) {
    for (int column = 0; column < 3; ++column) Cell(canvas, getCell(row, column));
    const CRect value = getCell(row, 0);
    Label(canvas, {14, value.top, 60, value.bottom}, rows[row]);
    canvas.Text({198, value.top, 218, value.bottom}, "⇒", kBrassLight, 14, EAlign::kCenter);
  }
}
