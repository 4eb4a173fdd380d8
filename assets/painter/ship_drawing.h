// Ships as parts of other pictures.
#pragma once

#include "painter/canvas.h"
#include "painter/ship_shape.h"

// Draws into 640 x 158 pixels from the origin on, the waterline at row 146, the bow to the right, at any scale of the
// canvas. Answers the muzzles of the main guns.
std::vector<CPoint2> DrawHullAndDecks(CCanvas& canvas, const CShipShape& shape, int nationality);
// A submarine below the surface, its keel at the same row.
void DrawSubmergedBoat(CCanvas& canvas, const CShipShape& shape, int nationality);
inline constexpr int kShipWaterline = 146;
double ShipWidth(const CShipShape& shape);  // in these pixels
bool IsSubmarine(const CShipShape& shape);
