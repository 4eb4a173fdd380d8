#include "ui/cells.h"

#include <algorithm>

void DrawCells(CCanvas& canvas, std::span<const CCellLayout> cells, const std::vector<CListCell>& aValues,
               const CFont& font, CColor color) {
  for (size_t i = 0; i < std::min(cells.size(), aValues.size()); ++i)
    canvas.Text(cells[i].place, aValues[i].strText, font, aValues[i].color.value_or(color), cells[i].align);
}
