// "subcom1.bmp": what can be done with a submarine squadron.
#pragma once

#include "ui/spot_layout.h"

inline constexpr CSize kSquadronCommandSize{124, 132};
inline constexpr CRect kSquadronCommandName{3, 3, 121, 22};
inline constexpr CSpotLayout kSquadronData{.place = {8, 26, 116, 51}, .lit = {0, 132}};
inline constexpr CSpotLayout kSquadronReturn{.place = {8, 51, 116, 76}, .lit = {0, 157}, .disabled = {0, 257}};
inline constexpr CSpotLayout kSquadronSplit{.place = {8, 76, 116, 101}, .lit = {0, 182}, .disabled = {0, 282}};
inline constexpr CSpotLayout kSquadronClose{.place = {8, 101, 116, 126}, .lit = {0, 207}};

// In place of the order to return once that is given: takes it back.
inline constexpr CPoint kSquadronStayFace{0, 332};
inline constexpr CSpotLayout kSquadronStay{.place = kSquadronReturn.place, .lit = {0, 357}, .disabled = {0, 307}};
