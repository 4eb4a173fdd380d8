// What a click on either map does: it selects, plots a sea route, or moves one of the player's three markers.
#pragma once

#include "platform/geometry.h"

class CKavrelDoc;

struct CMapClick {
  CPoint at;
  bool bControl = false;
  bool bShift = false;
};

bool IsMapLocked(CKavrelDoc& doc);  // it takes no clicks
void ClickMap(CKavrelDoc& doc, const CMapClick& click);
void MoveOnMap(CKavrelDoc& doc, CPoint at);  // pulls the rubber band of a route that is being plotted
