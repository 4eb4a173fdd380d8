// Draws what every loading and supply dialog shows of a ship: name, symbol, aircraft, structure and speed.
// PaintShipPanel in ship_panel_picture.h paints the ground for it.
//
//   inline constexpr CShipPanelLayout kFooShip{.name = {394, 44, 549, 65}, .symbol = {516, 74}};
//   DrawShipPanel(canvas, kFooShip, m_ship);
#pragma once

#include <string>
#include <vector>

#include "orders/loading/ship_panel_layout.h"
#include "ui/cells.h"

class CAirList;
class CShip;

void DrawShipPanel(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship);
// With these aircraft aboard in place of its own.
void DrawShipPanel(CCanvas& canvas, const CShipPanelLayout& layout, const CShip& ship, const CAirList& aircraft);

// A row of their lists of ships: name, type, damage, and what it carries.
std::vector<CListCell> GetShipCells(const CShip& ship, const std::string& strLoad);
