// The morale (士気) with which armies fight: by the period of the war and by the side, at bases and of troops that
// land. Battles change that of a base until the next turn.
#pragma once

class CBase;
class CBasePoint;
class CKavrelDoc;

int GetArmyMoraleForDate(const CBase& base, int nTurn);
int GetArmyMorale(const CBasePoint& unit, int nTurn);  // as it is: of a base, or of troops that land

void ResetArmyMorale(CKavrelDoc& doc);               // of all bases, at both ends of a turn
void ResetArmyMorale(CKavrelDoc& doc, CBase& base);  // under a new owner
