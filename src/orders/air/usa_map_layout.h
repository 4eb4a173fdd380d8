// "usamap1.bmp": the western United States with their state of war. The cities stand where the off-map bases say.
#pragma once

#include "platform/geometry.h"

inline constexpr int kUsaCities = 8;  // the off-map bases from kFirstCoastFactory on
constexpr CRect UsaWeather(int city) { return CRect::At(166, 172 + 21 * city, 58, 16); }
inline constexpr CRect kUsaWill{900, 470, 976, 486};
inline constexpr CRect kUsaPower{900, 491, 976, 507};
// Kind: aircraft, land weapons, ships; column: production power, output.
constexpr CRect UsaProduction(int kind, int column) { return CRect::At(850 + 66 * column, 542 + 21 * kind, 60, 16); }
inline constexpr CRect kUsaConvoyRate{916, 609, 976, 625};
