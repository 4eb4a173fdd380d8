// Questions about places on the map.
#pragma once

#include "platform/geometry.h"

class CKavrelDoc;

// Whether a ship could steer straight from one position to the other. The start may lie on land.
bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to);

// Finds the bases that share the national stockpile: the railway joins them to Tokyo.
void MarkRailLinksToTokyo(CKavrelDoc& doc);
