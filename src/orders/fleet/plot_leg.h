// The leg that a click adds to the sea route that is being plotted.
#pragma once

#include <vector>

#include "platform/geometry.h"

class CKavrelDoc;
struct CPlotWork;

// From the last plotted point, which may be unset, to the place: straight, even over land. Only a harbour on a river or
// behind islands has its pilots: near it the leg bends where that helps. A place on land by a harbour means the water
// off it.
std::vector<CPoint> GetPlotLeg(CKavrelDoc& doc, CPoint from, CPoint place);

void AddPlotLeg(CPlotWork& work, const std::vector<CPoint>& aLeg);
// Takes the last point of the plotted route back. False: it has none to give.
bool UndoPlotPoint(CKavrelDoc& doc);
// What is left of the plotted force's movement and fuel after the route so far.
void RecalcPlotRanges(CKavrelDoc& doc);
