// "basesel2.bmp": the places that an operation can aim at or start from.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kBaseChoiceSize{168, 165};
inline constexpr CRect kBaseChoiceList{9, 24, 158, 115};
inline constexpr CSpotLayout kBaseChoiceCancel{.place = {0, 140, 84, 165}, .lit = {0, 165}};
inline constexpr CSpotLayout kBaseChoiceOk{.place = {84, 140, 168, 165}, .lit = {84, 165}, .disabled = {84, 190}};
