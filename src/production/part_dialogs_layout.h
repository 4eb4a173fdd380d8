// "product4d.bmp": how many engines or chassis to produce; "scrap5.bmp": how many of them to scrap.
#pragma once

#include "ui/cell_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kPartProductSize{296, 224};
inline constexpr CRect kPartProductField{195, 58, 233, 73};
inline constexpr CSpotLayout kPartProductCancel{.place = {14, 104, 122, 129}, .lit = {0, 225}};
inline constexpr CSpotLayout kPartProductOk{.place = {128, 104, 236, 129}, .lit = {108, 225}, .disabled = {108, 250}};
// The rows: what there is, what it costs, what remains.
inline constexpr CCellLayout kPartProductCells[] = {
    {{19, 34, 220, 52}},
    {{72, 59, 134, 74}, "保有数", kRight},
    {{16, 76, 234, 91}},
    {{61, 179, 125, 194}, "工数", kRight},
    {{129, 179, 193, 194}, "", kRight},
    {{218, 179, 282, 194}, "", kRight},
    {{61, 196, 125, 211}, "鉄", kRight},
    {{129, 196, 193, 211}, "", kRight},
    {{218, 196, 282, 211}, "", kRight},
};

inline constexpr CSize kPartScrapSize{298, 189};
inline constexpr CRect kPartScrapField{195, 58, 259, 73};
inline constexpr CSpotLayout kPartScrapCancel{.place = {14, 85, 122, 110}, .lit = {0, 189}};
inline constexpr CSpotLayout kPartScrapOk{.place = {128, 85, 236, 110}, .lit = {108, 189}, .disabled = {108, 214}};
inline constexpr CCellLayout kPartScrapCells[] = {
    {{19, 34, 221, 53}},
    {{76, 59, 138, 74}, "保有数", kRight},
    {{62, 160, 126, 175}, "鉄", kRight},
    {{130, 160, 194, 175}, "", kRight},
    {{220, 160, 284, 175}, "", kRight},
};
