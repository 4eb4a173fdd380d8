// "shiplist1.bmp": the ships of a class.
#pragma once

#include "info/place_list_layout.h"
#include "ui/cell_layout.h"
#include "ui/list_layout.h"

// Beside the scroll bar.
inline constexpr CColumn kClassShipColumns[] = {{2, 100, "艦名"},
                                                {106, 281, "所在"},
                                                {286, 340, "状態", kCenter},
                                                {346, 378, "竣工", kCenter},
                                                {386, 434, "損傷", kCenter}};
// The painter draws the label and the empty box from this, and the dialog later writes the number
// into it, so a change here moves both together.
inline constexpr CCellLayout kClassShipCount{{93, 279, 134, 294}, "隻数", kRight};
