// Lists with a map of the theatre beside them: the holders of a type, the ships of a class.
#pragma once

#include "ui/spot_layout.h"

struct CPlaceListLayout {
  CSize size;
  CRect title;
  CRect rows;
  CRect map;
};
inline constexpr CPlaceListLayout kPlaceList{{783, 307}, {274, 6, 475, 25}, {15, 51, 472, 275}, {487, 28, 767, 209}};
inline constexpr CSpotLayout kPlaceListClose{.place = {574, 282, 682, 307}, .lit = {0, 307}};
