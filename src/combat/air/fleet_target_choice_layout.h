// "bombsel2.bmp": the next group of an air strike on a fleet, and its target.
#pragma once

#include "ui/list_layout.h"
#include "ui/spot_layout.h"

inline constexpr CSize kFleetChoiceSize{417, 275};
inline constexpr CRect kFleetChoiceFleet{78, 35, 223, 50};
inline constexpr CRect kFleetChoiceGroups{18, 74, 189, 177};
inline constexpr CColumn kFleetChoiceColumns[] = {{2, 100, "航空機"}, {148, 169, "機数", kRight}};
inline constexpr CRect kFleetChoiceTarget{77, 188, 187, 438};  // with its open list, as the next
inline constexpr CRect kFleetChoiceConcentration{77, 212, 187, 462};

// ---- the chosen group
inline constexpr CRect kFleetChoiceSymbol{198, 67, 401, 117};
inline constexpr CRect kFleetChoiceLoad{255, 124, 349, 139};
inline constexpr CRect kFleetChoiceForm{255, 141, 349, 156};
inline constexpr CRect kFleetChoiceSkill{386, 124, 407, 139};

// ---- signs, with their places in the picture
inline constexpr CPoint kFleetChoiceNotice{230, 159};
inline constexpr CRect kFleetChoiceNoticeFace{161, 329, 333, 347};
inline constexpr CPoint kFleetChoiceAltitude{247, 16};
inline constexpr CRect kFleetChoiceAltitudeFaces[] = {{0, 300, 161, 329}, {161, 300, 322, 329}, {0, 329, 161, 358}};

inline constexpr CSpotLayout kFleetChoiceEnd{.place = {101, 250, 205, 275}, .lit = {0, 275}};
inline constexpr CSpotLayout kFleetChoiceExecute{
    .place = {211, 250, 315, 275}, .lit = {104, 275}, .disabled = {208, 275}};
