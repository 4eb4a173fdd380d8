// "scrap3.bmp" and "scrap4.bmp": how many weapons of one type to scrap, from the national stockpile (mode 0) or at a
// base (mode 1).
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kLandScrapSizes[2] = {{297, 297}, {298, 278}};
inline constexpr CRect kLandScrapName{19, 34, 221, 53};
inline constexpr CRect kLandScrapSymbol{17, 57, 220, 107};
inline constexpr CRect kLandScrapStock{76, 115, 138, 129};
inline constexpr CRect kLandScrapAmount{195, 113, 259, 128};
inline constexpr CRect kLandScrapChassisName{62, 269, 194, 284};  // mode 0

// Columns: now, change, sum; rows: iron, war horses, chassis.
constexpr CRect LandScrapValue(int mode, int row, int column) {
  constexpr int kLeft[] = {62, 130, 220}, kTop[2][3] = {{215, 232, 252}, {215, 232, 249}};
  return CRect::At(kLeft[column], kTop[mode][row], 64, 15);
}

inline constexpr CSpotLayout kLandScrapClose[2] = {{.place = {14, 140, 122, 165}, .lit = {0, 298}},
                                                   {.place = {14, 140, 122, 165}, .lit = {0, 278}}};
inline constexpr CSpotLayout kLandScrapOk[2] = {
    {.place = {128, 140, 236, 165}, .lit = {108, 298}, .disabled = {108, 323}},
    {.place = {128, 140, 236, 165}, .lit = {108, 278}, .disabled = {108, 303}}};
