// "Fleetbtl1.bmp" by day and "Fleetbtl2.bmp" by night: two fleets in battle. "fbparts1.bmp" holds the faces of what
// changes.
#pragma once

#include "combat/naval/battle_form.h"
#include "combat/naval/battle_line_layout.h"

// ---- the headline
inline constexpr CRect kFleetBattleWeather{268, 12, 308, 29};
inline constexpr CRect kFleetBattleEnd{426, 11, 464, 28};
inline constexpr CRect kFleetBattleDistance{555, 11, 593, 28};
inline constexpr CRect kFleetBattleForm{684, 11, 741, 28};
constexpr CRect FleetBattleRound(int nRound) {  // from 1; a gap after each step of a night battle
  const int nGaps = (nRound > kNightSteps[0]) + (nRound > kNightSteps[1]);
  return CRect::At(280 + 32 * (nRound - 1) + 7 * nGaps, 37, 30, 18);
}

// ---- "fbparts1.bmp"
enum ERoundFace { kRoundToCome, kRoundNow, kRoundNever };
constexpr CRect RoundFace(ERoundFace face, int nRound) { return CRect::At(30 * (nRound - 1), 18 * face, 30, 18); }
constexpr CRect BattleFormFace(int i) { return CRect::At(57 * i, 60, 57, 17); }    // as BattleFormNames
constexpr CRect BattleStanceFace(int i) { return CRect::At(96 * i, 84, 96, 28); }  // attack, defence, retreat
