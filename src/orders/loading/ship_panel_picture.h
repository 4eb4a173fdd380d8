// The ground of what loading and supply dialogs show of a ship.
#pragma once

#include "orders/loading/ship_panel_layout.h"
#include "painter/style.h"

void PaintShipPanel(CCanvas& canvas, const CShipPanelLayout& layout);
