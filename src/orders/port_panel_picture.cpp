#include "orders/port_panel_picture.h"

void PaintPortPanel(CCanvas& canvas, std::string_view title) {
  Panel(canvas, kPortPanel);
  Banner(canvas, {kPortName.left, 9, 282, 46}, title);
  Cell(canvas, kPortName);
  Cell(canvas, CRect::At(kPortWeather.x, kPortWeather.y, 47, 28));
  Cells(canvas, kPortFacts);
  Cells(canvas, kPortShipCounts);
  constexpr std::pair<CRect, const char*> kTitled[] = {{kPortHeadquarters, "陸軍司令部"}, {kPortSpace, "泊地"}};
  for (const auto& [place, pszTitle] : kTitled) {
    Label(canvas, {place.left, place.top - 16, place.right, place.top - 1}, pszTitle, EAlign::kLeft, 13);
    Cell(canvas, place);
  }
}
