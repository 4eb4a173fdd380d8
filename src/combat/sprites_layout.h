// Animated pieces of the battle screens: cells one below the other, each with its mask at its right.
#pragma once

#include "platform/geometry.h"

struct CSpriteSheet {
  const char* file;
  CSize cell;
  int frames;

  constexpr CRect Picture(int frame) const { return CRect::At(0, frame * cell.cy, cell.cx, cell.cy); }
  constexpr CRect Mask(int frame) const { return CRect::At(cell.cx, frame * cell.cy, cell.cx, cell.cy); }
};

inline constexpr CSpriteSheet kAirMuzzleFlash{"anime1.bmp", {56, 30}, 3};  // to the left
inline constexpr CSpriteSheet kAirBurst{"anime2.bmp", {80, 80}, 6};        // 0 to 2 shot down, 3 to 5 driven back
inline constexpr CSpriteSheet kBombExplosion{"anime3.bmp", {80, 80}, 8};
inline constexpr CSpriteSheet kAntiAircraftFlash{"anime4.bmp", {60, 40}, 1};  // upwards
inline constexpr CSpriteSheet kShellHit{"anime6.bmp", {80, 80}, 3};
inline constexpr CSpriteSheet kDepthChargeHit{"anime8.bmp", {80, 80}, 3};
inline constexpr CSpriteSheet kTorpedoHit{"anime9.bmp", {45, 80}, 3};  // stands on the waterline
inline constexpr CSpriteSheet kDudTorpedo{"anime10.bmp", {45, 80}, 3};
inline constexpr CSpriteSheet kLandExplosion{"anime30.bmp", {27, 27}, 3};
inline constexpr CSpriteSheet kTargetMarker{"target2.bmp", {48, 48}, 1};
