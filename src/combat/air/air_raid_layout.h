// The scene of an air raid: the groups of the unit in the sky, below them the sea or the land. "abparts1.bmp" holds
// what is written over it, "BBParts1.bmp" what is known of a base (base_panel_layout.h).
#pragma once

#include "platform/geometry.h"

inline constexpr int kRaidHorizon = 400;  // the lower picture begins there

// ---- what is left of the unit
inline constexpr CRect kRaidUnit{8, 6, 334, 90}, kRaidUnitPicture{0, 0, 326, 84};
inline constexpr CPoint kRaidUnitFlag{282, 12};
inline constexpr const char* kRaidRoles[] = {"戦", "爆", "偵", "輸"};
constexpr CRect RaidRoleCount(int i) { return CRect::At(52 + 78 * i, 49, 40, 16); }
inline constexpr CRect kRaidStrength{23, 71, 321, 81};

// ---- where, how high and in which weather
inline constexpr CRect kRaidPlace{500, 6, 716, 56}, kRaidPlacePicture{330, 0, 546, 50};
inline constexpr CRect kRaidPlaceName{510, 10, 706, 30}, kRaidAltitude{546, 34, 606, 50},
    kRaidWeather{646, 34, 702, 50};

// ---- the groups
constexpr CRect RaidGroup(int i) {
  constexpr CPoint kPlaces[] = {{409, 130}, {281, 223}, {21, 223}, {669, 130}, {149, 130}, {541, 223}};
  return CRect::At(kPlaces[i].x, kPlaces[i].y, 203, 50);
}
constexpr CRect RaidGroupPlate(int i) { return CRect::At(RaidGroup(i).left, RaidGroup(i).top - 20, 175, 21); }
inline constexpr CRect kRaidPlatePicture{0, 90, 175, 111};

// ---- guns that fire at them from below: the flashes stand along the shore, and among the ships
inline constexpr int kRaidGuns = 34;
constexpr CPoint RaidGun(int i) { return {12 + 29 * i, 490 + i * 37 % 20}; }

// ---- a base
inline constexpr CPoint kRaidTargetPlace{364, 550};
inline constexpr CPoint kRaidBase{10, 560};
inline constexpr CRect kRaidBombs{523, 620, 886, 642};  // where they fall
