// The map of the home islands on the production screens: where it lies and which part of the world it shows.
#pragma once

#include "platform/geometry.h"

inline constexpr CRect kHomeMapOnScreen{826, 66, 1010, 230};
inline constexpr CPoint kHomeMapCorner{436, 126};  // map unit at its upper left
inline constexpr int kHomeMapScale = 3;            // pixels for two map units

// The upper left corner of the mark for a base.
constexpr CPoint ToHomeMap(CPoint pt) {
  constexpr int kHalfMark = 3;
  return {kHomeMapOnScreen.left + (pt.x - kHomeMapCorner.x) * kHomeMapScale / 2 - kHalfMark,
          kHomeMapOnScreen.top + (pt.y - kHomeMapCorner.y) * kHomeMapScale / 2 - kHalfMark};
}
