// Questions about the map's land and sea.
#pragma once

#include "platform/geometry.h"

class CKavrelDoc;

// Whether a ship could steer straight from one position to the other. The start may lie on land.
bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to);
