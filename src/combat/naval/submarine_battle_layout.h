// "SUBBTL1.BMP": submarines against a fleet. "SBPARTS1.bmp" holds the faces of what changes. "SBTACSEL1.bmp": the
// player's submarines have found a fleet.
#pragma once

#include "combat/naval/battle_line_layout.h"
#include "ui/spot_layout.h"

inline constexpr CRect kSubmarineBattleWeather{317, 12, 357, 29};
inline constexpr CRect kSubmarineBattlePatrol{457, 12, 497, 29};
inline constexpr CRect kSubmarineBattleKind{603, 11, 660, 28};
constexpr CRect SubmarineAttackLamp(int i) { return CRect::At(329 + 139 * i, 37, 132, 18); }

enum EAttackLamp { kAttackToCome, kAttackNow, kAttackNever };
constexpr CRect AttackLampFace(EAttackLamp lamp, int i) { return CRect::At(132 * i, 18 * lamp, 132, 18); }
constexpr CRect SubmarineKindFace(int nKind) {  // as ESubmarineBattle
  constexpr int kTops[] = {17, 0, 34};
  return CRect::At(528, kTops[nKind], 57, 17);
}

// ---- the choice before
inline constexpr CSize kEngageSize{551, 413};
inline constexpr CPoint kEngageWeather{194, 9};
constexpr CPoint EngagePortrait(int nSide) { return {nSide ? 307 : 13, 85}; }
constexpr CRect EngageName(int nSide) { return CRect::At(nSide ? 304 : 62, 53, 185, 21); }
enum { kEngageSpeed = 7, kEngageSteps, kEngageFigures };
constexpr CRect EngageFigure(int nSide, int i) {
  const int x = nSide ? 294 : 0;
  if (i == kEngageSpeed) return CRect::At(x + 182, 285, 27, 15);
  if (i == kEngageSteps) return CRect::At(x + 69, 305, 100, 15);
  return CRect::At(x + (i % 2 ? 167 : 69), 234 + i / 2 * 17, 41, 15);
}
inline constexpr CRect kEngageScouted{430, 331, 490, 354};
inline constexpr CPoint kEngageScoutedFaces[] = {{294, 639}, {234, 639}};  // no, yes
inline constexpr CRect kEngageCommand{86, 188, 164, 228};
inline constexpr CPoint kEngageCommandFaces[] = {{378, 589}, {456, 589}};  // attack, evade
inline constexpr CRect kEngageResult{129, 101, 421, 170};
inline constexpr CPoint kEngageResultFaces[] = {{1, 448}, {1, 519}, {295, 519}, {295, 448}};  // by ESubmarineBattle

inline constexpr CSpotLayout kEngageAttack{.place = {144, 388, 270, 413}, .lit = {0, 589}};
inline constexpr CSpotLayout kEngageEvade{.place = {276, 388, 402, 413}, .lit = {126, 589}};
inline constexpr CSpotLayout kEngageClose{.place = {210, 388, 336, 413}, .lit = {252, 589}};
// What the boats risk with each: above its button.
inline constexpr CRect kEngageRisks[] = {{144, 370, 270, 386}, {276, 370, 402, 386}};
inline constexpr CRect kEngageDecided{0, 413, 551, 447};  // replaces the row of buttons
inline constexpr CPoint kEngageDecidedPlace{0, 379};
