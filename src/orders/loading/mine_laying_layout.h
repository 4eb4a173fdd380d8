// "supply2l.bmp": which minelayers lay their mines in port.
#pragma once

#include "ui/cell_layout.h"
#include "ui/list_layout.h"
#include "ui/spot_layout.h"

// The size of the window; the bitmap is 50 rows higher, for the button pictures below it.
inline constexpr CSize kMineLayingSize{284, 260};
inline constexpr CCellLayout kMinesLaid{{200, 25, 258, 40}, "港の機雷", kRight};
inline constexpr CRect kMineLayingList{12, 88, 272, 192};
// The columns must stay in the order in which getRow of the dialog fills its cells.
inline constexpr CColumn kMineLayingColumns[] = {{2, 18, "敷設", kCenter},
                                                 {24, 124, "艦名"},
                                                 {132, 148, "移動", kCenter},
                                                 {156, 190, "損傷", kCenter},
                                                 {198, 240, "機雷", kCenter}};
inline constexpr CSpotLayout kMineLayingCancel{.place = {94, 235, 186, 260}, .lit = {0, 260}};
// The disabled picture lies 25 rows, one button height, below the lit one: 260 + 25 = 285.
inline constexpr CSpotLayout kMineLayingOk{.place = {192, 235, 284, 260}, .lit = {92, 260}, .disabled = {92, 285}};
