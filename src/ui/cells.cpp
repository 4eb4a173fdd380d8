#include "ui/cells.h"

#include <algorithm>

void DrawCells(CCanvas& canvas, std::span<const CCellLayout> cells, const std::vector<CListCell>& aValues) {
  constexpr int kMargin = 3;  // between a number and the edge of its cell, when there is room
  for (size_t i = 0; i < std::min(cells.size(), aValues.size()); ++i) {
    CRect place = cells[i].place;
    if (cells[i].align == kRight && FontGothic14.GetWidth(aValues[i].strText) + kMargin <= place.Width())
      place.right -= kMargin;
    canvas.Text(place, aValues[i].strText, FontGothic14, aValues[i].color.value_or(kWhite), cells[i].align);
  }
}
