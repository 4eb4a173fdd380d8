// Which ships of a side are attacked, and how much each gets: by guns and torpedoes, from the air, and in port.
#pragma once

#include "data/forces/ship_array.h"
#include "platform/check_flags.h"

// Tells the meaning of a target code: ESurfaceTarget for surface fire, else EStrikeTarget.
enum EAttackKind { kSurfaceFire, kAirAttack, kUnderwaterAttack };
ECheckFlag GetTraceTopic(EAttackKind attack);  // that traces it
int CountTargets(const CShipArray& ships, EAttackKind attack, int nTarget);
CShip* PickTarget(CShipArray& ships, EAttackKind attack, int nTarget);  // taken out; null when none fits
// Every fifth ship is taken for another.
CShipArray ChooseTargetShips(const CShipArray& ships, EAttackKind attack, int nTarget, int nWanted);
// The first third of the targets draw some of the attackers or shots that were meant for the last third: the more, the
// fewer hits (nWanted) each is to take.
void SkewToFront(int nWanted, std::vector<int>& shares);
void SpreadOverTargets(const CShipArray& ships, int nPerTarget, int nTotal, CShipArray& targets, CVolumeArray& amounts);

int ChooseAutoTargetType(const CShipArray& ships, int nWeapon);  // an EStrikeTarget
// The code of how many of nShots weapons, hitting at nHitRate percent, should aim at one target.
int ChooseConcentration(const CShipArray& ships, int nWeapon, int nTarget, int nShots, int nHitRate);
int GetConcentrationCode(int nHits);                                  // for so many on one ship
int ConcentrationForSize(int nHitsNeeded, int nShots, int nHitRate);  // when one ship takes so many hits
