// "bwbtl1.bmp" and "bwbtl2.bmp": a fleet before a base. "BWTACSEL1.bmp": how close it goes.
#pragma once

#include "combat/naval/battle_line_layout.h"
#include "ui/spot_layout.h"

inline constexpr CRect kBombardmentWeather{268, 12, 308, 29};
inline constexpr CRect kBombardmentEnd{426, 11, 464, 28};
inline constexpr CRect kBombardmentHitRate{555, 11, 593, 28};
inline constexpr int kBombardmentDistances = 14;  // 16 to 3
constexpr CRect BombardmentDistance(int i) { return CRect::At(280 + 40 * i, 37, 38, 18); }
enum EDistanceFace { kDistanceAhead, kDistanceNow, kDistanceNever };
constexpr CRect DistanceFace(EDistanceFace face, int i) { return CRect::At(38 * i, 710 + 18 * face, 38, 18); }

// What there is to fire at: factories, troops, the airfield, stocks. What the base has is lit.
constexpr CRect BombardmentLamp(int i) { return CRect::At(540 + 118 * i, 470, 112, 24); }
constexpr CRect BombardmentLampFace(int i) { return CRect::At(112 * i, 764, 112, 24); }
inline constexpr CPoint kBombardmentBase{540, 74};
inline constexpr CRect kBombardmentShore{502, 195, 1000, 553};  // where the coast guns are seen

// ---- how close
inline constexpr CSize kDistanceChoiceSize{297, 357};
inline constexpr CRect kDistanceChoiceFleet{60, 52, 245, 73};
inline constexpr CPoint kDistanceChoiceWeather{239, 9};
constexpr CSpotLayout DistanceChoiceRow(int i) {
  return {.place = CRect::At(16, 103 + 17 * i, 45, 17), .lit = {45 * (i % 6), 357 + 17 * (i / 6)}};
}
constexpr CRect DistanceChoiceGuns(int i) { return CRect::At(66, 105 + 17 * i, 92, 15); }
constexpr CRect DistanceChoiceCount(int i) { return CRect::At(162, 105 + 17 * i, 50, 15); }
