// "HQEdit1.bmp" and "HQEdit2.bmp": what can be done with a headquarters, in four buttons.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kHQEditSize{116, 132};
inline constexpr CSize kHQTransferSize{117, 133};

// The last one closes the window: it is never disabled.
constexpr CSpotLayout HQButton(int n) {
  return {.place = CRect::At(5, 25 + 25 * n, 103, 25),
          .lit = {0, 133 + 25 * n},
          .disabled = n < 3 ? CPoint{0, 233 + 25 * n} : kUnsetPoint};
}
