// The large picture of a class, an aircraft or a land weapon, on its ground: for windows that keep the one they show.
#pragma once

#include <string_view>

#include "platform/picture.h"

inline constexpr CSize kTypePicture{640, 158};
CPicture LoadTypePicture(std::string_view ground, std::string_view format,
                         int nNumber);  // none there: that of number 0
