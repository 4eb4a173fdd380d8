// The columns of a list, in pixels from its left edge: the list writes its cells there, the painter the titles above.
#pragma once

#include <string_view>

#include "platform/geometry.h"

struct CColumn {
  int left, right;
  std::string_view title = {};
  EAlign align = kLeft;
  bool bBand = false;  // on dark red, which sets groups of columns apart; those that touch each other make one band
};
