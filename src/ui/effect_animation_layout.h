// The strips "anime11A.bmp" to "anime28.bmp": frames one below the other.
#pragma once

#include "platform/geometry.h"

inline constexpr CSize kEffectFrame{340, 200};
inline constexpr int kEffectFrames = 6;
