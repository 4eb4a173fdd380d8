// The voyage of a fleet or squadron through its turn: point by point along its route, with all that can stop it.
#pragma once

#include "data/refusal.h"

class CBase;
class CForce;
class CKavrelDoc;
class CStage;

// What kept it from going on.
enum EVoyageEnd {
  kVoyageTurnOver,  // it has gone as far as it can in this turn
  kVoyageInPort,    // perhaps dissolved there
  kVoyagePortFull,
  kVoyageTyphoonAhead,  // the player had it stop
  kVoyageLost,
};

// The order: on its way, which is plotted. Whose force it is, the caller knows.
CRefusal SendToSea(CKavrelDoc& doc, CForce& force, CStage& stage);

// Whatever the end, its ships have burnt the fuel of the way.
EVoyageEnd SailForce(CKavrelDoc& doc, CForce& force, CStage& stage);

// The fleet dissolves there if the player has set that fleets always do, or says so when he is asked.
void EnterPortAsWished(CKavrelDoc& doc, CBase& port, CForce& force);
