// "shiplist1.bmp": the ships of a class.
#pragma once

#include "info/place_list_layout.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"

inline constexpr CColumn kClassShipColumns[] = {
    {2, 93, "艦名"}, {115, 305, "所在"}, {317, 371, "状態", kCenter}, {393, 429, "竣工", kCenter}, {447, 493, "損傷"}};
inline constexpr CCellLayout kClassShipCount{{93, 279, 134, 294}, "隻数", kRight};
