// Where a voyage can end: the bases around a place on the map, and what keeps a fleet out of them.
#pragma once

#include "data/world/base_array.h"
#include "platform/geometry.h"

class CForce;
class CKavrelDoc;

// ---- for the route that the player plots, by its kind

CBaseArray GetPlotDestinations(CKavrelDoc& doc, CPoint end);
int CheckPlotDestination(CKavrelDoc& doc, const CBase& base);  // 0, or the code of the text that tells why not

// ---- for a fleet that is to enter port where it lies

CBaseArray GetPortsToEnter(CKavrelDoc& doc, const CForce& force);
int CheckPortToEnter(CKavrelDoc& doc, const CBase& base, const CForce& force);
