// Values that a window writes into painted cells, each with its label: one table for the window and the painter.
#pragma once

#include <string_view>

#include "platform/geometry.h"

struct CCellLayout {
  CRect place;
  std::string_view label = {};  // stands left of the cell
  EAlign align = kLeft;         // of the value
};
