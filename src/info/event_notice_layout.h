// "info1.bmp": news under a picture.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kPictureNotice{264, 215};
inline constexpr CRect kNoticePicture{17, 12, 248, 133};
inline constexpr CRect kPictureNoticeText{11, 143, 255, 182};
// The lit picture lies right below the visible 215 rows, hence a bitmap of 240.
inline constexpr CSpotLayout kPictureNoticeOk{.place = {80, 190, 184, 215}, .lit = {0, 215}};
