// Who sees whom at sea: the patrol ranges of both sides, what they detect, and whom a moving fleet meets.
#pragma once

class CBase;
class CBasePoint;
class CForce;
class CKavrelDoc;

// From every base, and every force at sea. Forces that take no part in patrols are left out, unless all are wanted.
int RebuildPatrolData(CKavrelDoc& doc, bool bAll);  // returns the number of forces
void UpdateForceDetection(CKavrelDoc& doc);
// At the beginning of the patrol phase. Of a force that is still seen the player isn't told again.
void RenewDetection(CKavrelDoc& doc);
// The same after a single step of the current force: what its own range covers now, or whether it has come into sight.
void UpdateDetectionForCurrentForce(CKavrelDoc& doc);

// Into CWorkState::m_aDiscoveredEnemies: detected and not told to the player yet, which they are from now on.
void CollectDiscoveredEnemies(CKavrelDoc& doc, bool bSurfaceOnly);
bool IsNearEnoughToMeet(CKavrelDoc& doc, const CForce& current, const CForce& other);
// Into CWorkState::m_aEncounterTargets.
void CollectEncounterTargets(CKavrelDoc& doc);

bool IsScoutedNow(CKavrelDoc& doc, const CBase& base);  // an enemy's, by reconnaissance in this turn

// The nearest Japanese base or fleet at sea: places are told from there. Null when there is none.
CBasePoint* FindNearestJapanesePoint(CKavrelDoc& doc, const CBasePoint& from);

// An enemy at sea within eight map units: no supplies are handed over there. Submerged submarines don't count.
bool IsEnemyForceNear(CKavrelDoc& doc, const CForce& force);
