// What lies where, as the map shows it: a pie for each base that the player knows all of. Counted when it is painted.
#pragma once

#include <vector>

#include "doc/work/map_display_work.h"

class CKavrelDoc;

struct CPie {
  CPoint center;
  int nRadius;  // pixels on the main map
  int nFirst;   // in cyan, clockwise from the top
  int nSecond;
};
std::vector<CPie> GetDistributionPies(CKavrelDoc& doc, EMapLayer layer);
