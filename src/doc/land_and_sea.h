// Where there is land on the map, and on the straight way between two places.
#pragma once

#include "platform/geometry.h"

class CKavrelDoc;

bool IsLand(CKavrelDoc& doc, CPoint at);  // beyond the edge of the map there is none

// Where a ship that steers straight from one position to the other meets land. Unset: nowhere. The start may lie on it.
CPoint FindLandOnLine(CKavrelDoc& doc, CPoint from, CPoint to);
bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to);
