// "diplocom7.bmp": what a nation sells, and its price in aluminium or in cement.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kMaterialTradeSize{252, 121};
inline constexpr CRect kTradeOffer{16, 48, 124, 63};
inline constexpr CRect kTradeAluminiumPrice{130, 48, 238, 63};
inline constexpr CRect kTradeCementPrice{130, 65, 238, 80};
inline constexpr CSpotLayout kTradeCancel{.place = {0, 96, 84, 121}, .lit = {0, 121}};
inline constexpr CSpotLayout kPayAluminium{.place = {84, 96, 168, 121}, .lit = {84, 121}, .disabled = {84, 146}};
inline constexpr CSpotLayout kPayCement{.place = {168, 96, 252, 121}, .lit = {168, 121}, .disabled = {168, 146}};
