// "diplosel1.bmp", the list of demands. A row that is lit, and one that holds no demand, lie below the window.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kPeaceTermsSize{647, 299};
inline constexpr int kPeaceTermRows = 9;
inline constexpr CPoint kPeaceTermLit{0, 299};
constexpr CSpotLayout PeaceTerm(int i) { return {.place = CRect::At(16, 37 + 25 * i, 614, 25), .disabled = {0, 324}}; }
constexpr CRect PeaceTermMarker(int i) { return {22, 45 + 25 * i, 29, 54 + 25 * i}; }
constexpr CRect PeaceTermText(int i) { return {34, 37 + 25 * i, 630, 62 + 25 * i}; }
inline constexpr CSpotLayout kPeaceTermsOk{.place = {222, 274, 320, 299}, .lit = {0, 349}};
inline constexpr CSpotLayout kPeaceTermsCancel{.place = {326, 274, 424, 299}, .lit = {98, 349}};
