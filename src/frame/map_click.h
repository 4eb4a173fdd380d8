// A click on either map: the units at the place, to which orders can be given.
#pragma once

#include "data/world/base_point.h"
#include "platform/geometry.h"

class CKavrelDoc;

// Bases first, then what lies there and near: only what the player may see. While something is measured, his markers,
// too; while a place for aircraft, troops or a landing is picked, no fleets in port.
CBasePointArray GatherUnitsAt(CKavrelDoc& doc, CPoint at);
