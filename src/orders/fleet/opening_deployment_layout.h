// "remove1.bmp": where ten task forces begin the war.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kOpeningDeploySize{461, 498};
inline constexpr CRect kOpeningDeployMap{12, 28, 449, 310};
// Where a point of the world lies on the map.
constexpr CPoint OnOpeningMap(CPoint world) {
  constexpr CSize kWorld{1024, 660};
  return {kOpeningDeployMap.left + world.x * kOpeningDeployMap.Width() / kWorld.cx,
          kOpeningDeployMap.top + world.y * kOpeningDeployMap.Height() / kWorld.cy};
}
inline constexpr CSpotLayout kOpeningDeployOk{.place = {355, 472, 461, 497}, .lit = {0, 498}};

// With its open list. Two columns of five.
constexpr CRect OpeningDeployBox(int i) { return CRect::At(i < 5 ? 128 : 340, 329 + 26 * (i % 5), 92, 230); }
