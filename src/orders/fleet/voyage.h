// The voyage of a fleet or squadron through its turn: point by point along its route, with all that can stop it.
#pragma once

class CBase;
class CEncounterScreen;
class CForce;
class CKavrelDoc;
class CMapScreen;

// What kept it from going on.
enum EVoyageEnd {
  kVoyageTurnOver,  // it has gone as far as it can in this turn
  kVoyageInPort,    // perhaps dissolved there
  kVoyagePortFull,
  kVoyageTyphoonAhead,  // the player had it stop
  kVoyageLost,
};

// It needs a route. Whatever the end, its ships have burnt the fuel of the way.
EVoyageEnd SailForce(CKavrelDoc& doc, CForce& force, CMapScreen& screen, CEncounterScreen& battles);
EVoyageEnd SailForce(CKavrelDoc& doc, CForce& force, CMapScreen& screen);  // battles are fought unseen

// The player is asked whether the fleet dissolves there, unless it always does.
void EnterPortAsking(CKavrelDoc& doc, CBase& port, CForce& force);
