// Values that a window writes into painted cells, each with its label: one table for the window and the painter.
#pragma once

#include <array>
#include <string_view>

#include "platform/geometry.h"

struct CCellLayout {
  CRect place;
  std::string_view label = {};  // stands left of the cell
  EAlign align = kLeft;         // of the value
};

// The same cells elsewhere: for windows that tell the same of several things.
template <size_t n>
constexpr std::array<CCellLayout, n> MovedCells(std::array<CCellLayout, n> cells, int dx, int dy) {
  for (CCellLayout& cell : cells) cell.place = cell.place.Moved(dx, dy);
  return cells;
}
template <size_t n>
constexpr std::array<CCellLayout, n> MovedCells(const CCellLayout (&cells)[n], int dx, int dy) {
  return MovedCells(std::to_array(cells), dx, dy);
}
