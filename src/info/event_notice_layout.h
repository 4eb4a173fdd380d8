// "info1.bmp" and "info2.bmp": news under a picture, and news of a place on the map.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kPictureNotice{264, 215};
inline constexpr CRect kNoticePicture{17, 12, 248, 133};
inline constexpr CRect kPictureNoticeText{11, 143, 255, 182};
inline constexpr CSpotLayout kPictureNoticeOk{.place = {80, 190, 184, 215}, .lit = {0, 215}};

inline constexpr CSize kMapNotice{313, 305};
inline constexpr CRect kNoticeMap{17, 14, 296, 194};
inline constexpr CRect kMapNoticeText{17, 202, 296, 267};
inline constexpr CSpotLayout kMapNoticeOk{.place = {105, 280, 209, 305}, .lit = {0, 305}};
