// "hitdisp1.bmp": a ship that is being hit.
#pragma once

#include "ui/spot_layout.h"

// What lies behind a ship, here and on her data sheet: the number of a "shipback%d.bmp".
enum EShipBackground {
  kSeaInStorm,  // in any weather that has no picture of its own
  kSeaOfSheet,
  kBelowWater,
  kOpenSea,
  kOpenSeaCloudy,
  kOpenSeaInRain,
  kOpenSeaInSnow,
  kOpenSeaByNight,
  kCoast,
  kCoastCloudy,
  kCoastInRain,
  kCoastInSnow,
  kHarbour,
  kHarbourCloudy,
  kRaidedSea,
  kRaidedSeaCloudy,
  kRaidedSeaByNight,
  kSunkAtSurface,  // anywhere, at any hour
  kSunkBelowWater,
  kSandbank,
  kHarbourByNight,
  kShipBackgrounds
};

inline constexpr CSize kHitDisplaySize{666, 467};
inline constexpr CRect kHitTitle{17, 12, 371, 32};
inline constexpr CRect kHitShip{13, 42, 653, 200};
inline constexpr CRect kHitUpper{84, 212, 635, 223};
inline constexpr CRect kHitLower{84, 229, 635, 240};
inline constexpr CRect kHitText{38, 257, 629, 420};
inline constexpr CPoint kHitBarFull{0, 467}, kHitBarEmpty{0, 478};
inline constexpr CPoint kHitCloseFace{0, 489};
inline constexpr CSpotLayout kHitClose{.place = {279, 426, 385, 451}, .lit = {106, 489}};
