// A fleet comes in to an enemy base: through its minefield, then its guns prepare a landing or do their own work.
#pragma once

#include "combat/naval/shore_bombardment.h"

class CApproachScreen {
 public:
  virtual ~CApproachScreen() = default;

  // The player's way through a minefield that was found. False: the fleet turns away.
  virtual bool ChooseSweeping(const CForce& /*fleet*/, const CBase& /*base*/, EMinesweeping& /*sweeping*/) {
    return true;
  }
  virtual void TellOfAttack(CBase& /*base*/) {}  // an Allied one
  virtual void Fight(CShoreBombardment& bombardment);
};

enum EApproachEnd { kApproached, kTurnedAway, kApproachLost };  // the last: no ship is left, the fleet has gone

// A landing has its history entry open; a bombardment opens and closes its own.
EApproachEnd ApproachBase(CKavrelDoc& doc, CForce& fleet, CBase& base, bool bToLand, CApproachScreen& screen);
