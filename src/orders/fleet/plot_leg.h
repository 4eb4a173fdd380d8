// The leg that a click adds to the sea route that is being plotted, and whether it can be sailed.
#pragma once

#include <vector>

#include "data/refusal.h"
#include "platform/geometry.h"

class CKavrelDoc;
struct CPlotWork;

// From the last plotted point, which may be unset, to the place: straight, even over land. Only a harbour on a river or
// behind islands has its pilots: near it the leg bends where that helps. A place on land by a harbour means the water
// off it.
std::vector<CPoint> GetPlotLeg(CKavrelDoc& doc, CPoint from, CPoint place);

void AddPlotLeg(CPlotWork& work, const std::vector<CPoint>& aLeg);
// Adds the leg to the place to the force's voyage. One that it can't sail is added, too: the plot's m_refusal tells
// why, and the commands for the point refuse it. False: the route has come there already.
bool PlotVoyageLeg(CKavrelDoc& doc, CPoint place);
// The same for a route of the list. False: the leg crosses land and is left out.
bool PlotSavedLeg(CKavrelDoc& doc, CPoint place);
CRefusal CheckPlotOn(CKavrelDoc& doc);  // whether the route can go on from its last point

void UndoPlotPoint(CKavrelDoc& doc);
