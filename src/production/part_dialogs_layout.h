// "scrap5.bmp": how many engines or chassis to scrap.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

// The picture is 50 rows taller than this; the lit and disabled button faces lie below the dialog.
inline constexpr CSize kPartScrapSize{298, 189};
inline constexpr CRect kPartScrapField{195, 58, 259, 73};
inline constexpr CSpotLayout kPartScrapCancel{.place = {14, 85, 122, 110}, .lit = {0, 189}};
// Buttons are 108 by 25, so these faces start at x 108 and at y 189 + 25 = 214.
inline constexpr CSpotLayout kPartScrapOk{.place = {128, 85, 236, 110}, .lit = {108, 189}, .disabled = {108, 214}};
// The picture captions entries 2 to 4 by index, so keep their order.
inline constexpr CCellLayout kPartScrapCells[] = {
    {{19, 34, 221, 53}},
    {{76, 59, 138, 74}, "保有数", kRight},
    {{62, 160, 126, 175}, "鉄", kRight},
    {{130, 160, 194, 175}, "", kRight},
    {{220, 160, 284, 175}, "", kRight},
};
