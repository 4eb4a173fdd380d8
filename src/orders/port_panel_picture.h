// The ground of what windows tell of a port, but for its name.
#pragma once

#include <string_view>

#include "orders/port_panel_layout.h"
#include "painter/style.h"

void PaintPortPanel(CCanvas& canvas, std::string_view spaceTitle);
