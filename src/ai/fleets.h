// The computer player's fleets go to sea, and sail on in the next turns. What they are about: ai/voyages.h
#pragma once

#include "ai/act.h"
#include "ai/voyages.h"

class CStage;

// Find the way, choose the ships, load them, send them: in this order nothing has to be undone.
CAct SendFleet(CKavrelDoc& doc, const CSortie& sortie, CStage& stage);

// The next one at sea that hasn't moved in this turn: strikes first, submarines last.
CAct MoveFleetAtSea(CKavrelDoc& doc, CStage& stage);

// From its own tankers, where ships can't go far any more, or the fleet is slow anyway: small ships first, so that as
// many as possible are full.
bool RefuelAtSea(CKavrelDoc& doc, CForce& force);

// Out of port or on from where it is, with oil from its tankers if its mission lets it. The force may be gone then.
void GoOn(CKavrelDoc& doc, CForce& force, CStage& stage);
