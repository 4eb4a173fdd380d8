// Lists with a map of the theatre beside them: the holders of a type, the ships of a class.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kPlaceListSize{783, 307};
inline constexpr CRect kPlaceListTitle{274, 6, 475, 25};
inline constexpr CRect kPlaceListRows{15, 51, 472, 275};
inline constexpr CRect kPlaceListMap{487, 28, 767, 209};
inline constexpr CSpotLayout kPlaceListClose{.place = {574, 282, 682, 307}, .lit = {0, 307}};
