// What every loading and supply dialog shows of a ship, at the same places around its symbol.
#pragma once

#include <array>

#include "ui/cell_layout.h"

struct CShipPanelLayout {
  CRect name;
  CPoint symbol;

  // Whatever else a window has at fixed places around the symbol.
  constexpr CRect At(const CRect& place) const { return place.Moved(symbol.x, symbol.y); }
  template <size_t n>
  constexpr std::array<CCellLayout, n> At(const CCellLayout (&cells)[n]) const {
    return MovedCells(cells, symbol.x, symbol.y);
  }
};

inline constexpr CRect kShipPanelSymbol{0, 0, 240, 59};
inline constexpr CRect kShipPanelAircraft{18, 63, 78, 78}, kShipPanelSpeed{193, 63, 236, 78};
inline constexpr CRect kShipPanelUpper{84, 66, 172, 69}, kShipPanelLower{84, 72, 172, 75};
