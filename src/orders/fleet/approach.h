// A fleet comes in to an enemy base: through its minefield, then its guns prepare a landing or do their own work.
#pragma once

#include "data/refusal.h"

class CBase;
class CForce;
class CKavrelDoc;
class CStage;

CRefusal BombardBase(CKavrelDoc& doc, CForce& force, CBase& base, CStage& stage);

// ---- the way in, for landings too

enum EApproachAim { kToBombard, kToLand, kForDrop };            // the last: paratroopers wait for those who land
enum EApproachEnd { kApproached, kTurnedAway, kApproachLost };  // the last: no ship is left, the fleet has gone

// A landing has its history entry open; a bombardment opens and closes its own.
EApproachEnd ApproachBase(CKavrelDoc& doc, CForce& fleet, CBase& base, EApproachAim aim, CStage& stage);
