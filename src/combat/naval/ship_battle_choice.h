// Choices that every battle makes over the ships of a side: targets, fire lists, the spread of attacks.
#pragma once

#include "data/forces/ship_array.h"
#include "platform/check_flags.h"

class CFireList;

// Tells the meaning of a target code: ESurfaceTarget for surface fire, else EStrikeTarget.
enum EAttackKind { kSurfaceFire, kAirAttack, kUnderwaterAttack, kRandomAttack };
ECheckFlag GetTraceTopic(EAttackKind attack);  // that traces it
int CountTargets(const CShipArray& ships, EAttackKind attack, int nTarget);
CShip* PickTarget(CShipArray& ships, EAttackKind attack, int nTarget);  // taken out; null when none fits
// Every fifth ship is taken for another.
CShipArray ChooseTargetShips(const CShipArray& ships, EAttackKind attack, int nTarget, int nWanted);
void SpreadOverTargets(const CShipArray& ships, int nPerTarget, int nTotal, CShipArray& targets, CVolumeArray& amounts);
void SpendAntiAircraftFire(const CShipArray& ships, int nPool);

// ---- fire lists; each starts with an empty one
void BuildGunnery(const CShipArray& ships, int nFrom, int nDownTo, int nLongRangeDistance, CFireList& fire, bool bBow);
void BuildGunsAtRange(const CShipArray& ships, int nRange, CFireList& fire);
void BuildDepthCharges(const CShipArray& ships, CFireList& fire);
void BuildTorpedoes(const CShipArray& ships, bool bBow, CFireList& fire);
void BuildMidgetSubmarines(const CShipArray& ships, CFireList& fire);
bool HasTorpedoes(const CShipArray& boats);  // to fire from the bow or the stern

int ChooseAutoTargetType(const CShipArray& ships, int nWeapon);  // an EStrikeTarget
// The code of how many of nShots weapons, hitting at nHitRate percent, should aim at one target.
int ChooseConcentration(const CShipArray& ships, int nWeapon, int nTarget, int nShots, int nHitRate);
int ConcentrationForSize(int nHitsNeeded, int nShots, int nHitRate);  // when one ship takes so many hits
