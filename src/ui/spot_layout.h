// A button of a picture window: its place on the window, and where its other faces lie in the same picture file,
// mostly below the visible part. The window and the program that paints the picture read the same constants.
#pragma once

#include "platform/geometry.h"

struct CSpotLayout {
  CRect place;
  CPoint lit = kUnsetPoint;  // unset: the button has no such face
  CPoint disabled = kUnsetPoint;
  CPoint pressed = kUnsetPoint;
  CPoint selected = kUnsetPoint;     // tabs: the page that is shown
  CPoint disabledLit = kUnsetPoint;  // a refused command can still be pointed at

  constexpr CRect Face(CPoint at) const { return CRect::At(at.x, at.y, place.Width(), place.Height()); }
};
