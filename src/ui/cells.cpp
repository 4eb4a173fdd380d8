#include "ui/cells.h"

#include <algorithm>

void DrawCells(CCanvas& canvas, std::span<const CCellLayout> cells, const std::vector<CListCell>& aValues,
               const CFont& font, CColor color) {
  constexpr int kMargin = 3;  // between a number and the edge of its cell, when there is room
  for (size_t i = 0; i < std::min(cells.size(), aValues.size()); ++i) {
    CRect place = cells[i].place;
    if (cells[i].align == kRight && font.GetWidth(aValues[i].strText) + kMargin <= place.Width())
      place.right -= kMargin;
    canvas.Text(place, aValues[i].strText, font, aValues[i].color.value_or(color), cells[i].align);
  }
}
