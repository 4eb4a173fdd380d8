// Aircraft as parts of other pictures.
#pragma once

#include "painter/aircraft_shape.h"
#include "painter/canvas.h"

// Draws into 640 x 158 pixels from the origin on, in flight to the left, seen from the front, the side and a little
// from above.
void DrawAircraft(CCanvas& canvas, const CAircraftShape& shape, int nationality);
