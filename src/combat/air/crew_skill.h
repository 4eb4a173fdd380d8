// What the skill of aircrews is worth, and what losses cost of it. How they are trained: events/air_crews.cpp
#pragma once

#include <string>

class CAirForce;
class CKavrelDoc;

int GetCrewSkill(CKavrelDoc& doc, const CAirForce& unit);  // 1 to 100
double GetCrewFactor(int nSkill);                          // of the hit rate

// By one for every so many aircraft that the unit has lost. Returns what the player hears of it when all have landed.
std::string LowerCrewSkill(CKavrelDoc& doc, const CAirForce& unit);
