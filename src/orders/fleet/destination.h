// Where a voyage can end: the bases around a place on the map, and what keeps a fleet out of them.
#pragma once

#include "data/refusal.h"
#include "data/world/base_array.h"
#include "platform/geometry.h"

class CForce;
class CKavrelDoc;

// ---- for the route that the player plots, by its kind

CBaseArray GetPlotDestinations(CKavrelDoc& doc, CPoint end);
CRefusal CheckPlotDestination(CKavrelDoc& doc, const CBase& base);
CRefusal CheckPlotIntoPort(CKavrelDoc& doc);  // whether there is any base where the route has come to

// ---- for a fleet that is to enter port where it lies

CBaseArray GetPortsToEnter(CKavrelDoc& doc, const CForce& force);
CRefusal CheckPortToEnter(CKavrelDoc& doc, const CBase& base, const CForce& force);
