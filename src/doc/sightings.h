// Who sees whom at sea: the patrol ranges of both sides, what they detect, and what the player sees of it.
#pragma once

#include <array>

#include "doc/patrol_data.h"

class CBase;
class CForce;
class CKavrelDoc;

// Of the Japanese and of the Allies: from every base, and every force at sea. The range of a force on the move is
// looked at anew with each of its steps, and is left out unless all are wanted.
std::array<CPatrolData, 2> GetPatrolData(CKavrelDoc& doc, bool bAll);
// The same, for those who look for enemies.
void RebuildPatrolData(CKavrelDoc& doc, bool bAll);
void UpdateForceDetection(CKavrelDoc& doc);
// At the beginning of the patrol phase. Of a force that is still seen the player isn't told again.
void RenewDetection(CKavrelDoc& doc);
// The same after a single step of the current force: what its own range covers now, or whether it has come into sight.
void UpdateDetectionForCurrentForce(CKavrelDoc& doc);

// Into CSightingWork::m_aDiscoveredEnemies: detected and not told to the player yet, which they are from now on.
void CollectDiscoveredEnemies(CKavrelDoc& doc, bool bSurfaceOnly);

// Whether the player sees a force at sea: his own, or one that was sighted.
bool IsForceSeen(const CForce& force);
// The same for all of them, before or after something has changed. The result tells after a change
// whether the map has to be drawn again.
bool UpdateForceVisibility(CKavrelDoc& doc, bool bBefore);

// What the player may read about a fleet or a submarine squadron.
enum EForceKnowledge {
  kForceSighted,     // an enemy: that it is there, and of which kinds its ships are
  kForceIdentified,  // its ships, too, but not what they carry and where they are bound
  kForceRevealed,    // everything, by the debug switch
  kForceOwn,
};
EForceKnowledge GetKnowledge(const CForce& force);

bool IsScoutedNow(CKavrelDoc& doc, const CBase& base);  // an enemy's, by reconnaissance in this turn

// Whether Japan would see an aircraft there: in good weather, where a unit looks, and around every base.
bool IsInSight(CKavrelDoc& doc, CPoint pt);
