// The leg that a click adds to the sea route that is being plotted.
#pragma once

#include <vector>

#include "platform/geometry.h"

class CKavrelDoc;

// From the last plotted point, which may be unset, to the place: straight, even over land. Only a harbour on a river or
// behind islands has its pilots: near it the leg bends where that helps. A place on land by a harbour means the water
// off it.
std::vector<CPoint> GetPlotLeg(CKavrelDoc& doc, CPoint from, CPoint place);
