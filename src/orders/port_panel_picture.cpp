/*
 * Paints the empty cells of the port panel; the caller names the last one.
 */
#include "orders/port_panel_picture.h"

void PaintPortPanel(CCanvas& canvas, std::string_view spaceTitle) {
  Cells(canvas, kPortFacts);
  Cells(canvas, kPortShipCounts);
  for (const auto& [place, title] :
       {std::pair(kPortHeadquarters, std::string_view("陸軍司令部")), std::pair(kPortSpace, spaceTitle)}) {
    // For a top of 23 the title takes 7 to 22.
    Label(canvas, {place.left, place.top - 16, place.right, place.top - 1}, title, EAlign::kLeft, 13);
    Cell(canvas, place);
  }
}
