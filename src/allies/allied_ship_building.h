// The warships that the United States and Britain build. Nobody sees their docks: large ships come on fixed dates,
// destroyers and submarines by what the yards can do.
#pragma once

class CKavrelDoc;
class CShip;
class CShipArray;

// Adds to the array what the enemy may hear of: large ships.
void BuildUsWarships(CKavrelDoc& doc, int nCapacity, CShipArray& completed);
void BuildBritishWarships(CKavrelDoc& doc);

// Entering the war before December 1941 brings the building dates forward. Once, in the first turn after it: whoever
// lets the United States join needs only set their m_nWarStartTurn.
void ShiftScheduleToWar(CKavrelDoc& doc);

bool IsModernUsDestroyer(const CShip& ship);  // not one from the last war
