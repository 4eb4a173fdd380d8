// "basesel1.bmp": the ports in which a voyage can end.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kDestinationSize{168, 165};
inline constexpr CRect kDestinationList{9, 24, 158, 115};
inline constexpr CSpotLayout kDestinationClose{.place = {0, 140, 84, 165}, .lit = {0, 165}};
inline constexpr CSpotLayout kDestinationOk{.place = {84, 140, 168, 165}, .lit = {84, 165}};
