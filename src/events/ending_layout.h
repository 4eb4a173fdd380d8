// "SCNEND1.bmp", the screen of the end, 1024 × 660: the other face of its button lies below that. "scnend2.bmp" has the
// banners of the five results, one below the other, "scnend3.bmp" their pictures, "scnend4.bmp" the titles of the
// scenarios.
#pragma once

#include "new_game/sinario_screens_layout.h"

inline constexpr CRect kEndingResult{114, 30, 505, 117};
inline constexpr CRect kEndingTitle{112, 126, 508, 163};
inline constexpr CRect kEndingPicture{527, 40, 909, 282};
inline constexpr CRect kEndingText{77, 320, 949, 615};
inline constexpr CSpotLayout kEndingOk{.place = {458, 635, 566, 660}, .lit = {0, 660}};
inline constexpr int kEndingSummaryRight = kEndingTitle.left - kCaptionTitle.left;  // of where the explanation has it

// In their files, by EEndingResult.
inline constexpr int kEndingResults = 5;
constexpr CRect ResultBanner(int nResult) { return CRect::At(0, 87 * nResult, 391, 87); }
constexpr CRect ResultPicture(int nResult) { return CRect::At(382 * (nResult % 2), 242 * (nResult / 2), 382, 242); }
constexpr CRect EndingTitleStrip(int i) {
  return CRect::At(396 * (i / kSinarioRows), 37 * (i % kSinarioRows), 396, 37);
}
