/*
 * Looks points up in the land mask and walks lines over it point by point.
 */
#include "doc/land_and_sea.h"

#include "doc/kavrel_doc.h"
#include "doc/map_data.h"
#include "platform/line_stepper.h"

bool IsLand(CKavrelDoc& doc, CPoint at) {
  const CRect map{0, 0, kMapSize.cx, kMapSize.cy};
  // The bounds test comes first, so a point off the map counts as no land.
  return map.Contains(at) && LoadLandMask(doc)[at.x + kMapSize.cx * at.y] != 0;
}

CPoint FindLandOnLine(CKavrelDoc& doc, CPoint from, CPoint to) {
  CLineStepper line;
  line.Init(from, to);
  while (!line.IsAtEnd()) {
    // Advancing before the test leaves the starting point itself unchecked.
    line.Advance();
    if (IsLand(doc, line.GetPoint())) return line.GetPoint();
  }
  return kUnsetPoint;
}

bool IsLineFreeOfLand(CKavrelDoc& doc, CPoint from, CPoint to) { return !FindLandOnLine(doc, from, to).IsSet(); }
