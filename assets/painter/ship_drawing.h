// Ships as parts of other pictures.
#pragma once

#include "painter/canvas.h"
#include "painter/ship_shape.h"

// Draws into 640 x 158 pixels from the origin on, the waterline at row 146, the bow to the right.
void DrawShip(CCanvas& canvas, const CShipShape& shape, int nationality, bool submerged = false);
bool IsSubmarine(const CShipShape& shape);
