// Neutral nations follow the types of the Allies: they take a new one over in four steps.
#pragma once

class CAir;
class CBase;
class CKavrelDoc;

void UpdateNeutralArmies(CKavrelDoc& doc);  // also those of great powers that aren't at war yet
void UpdateNeutralAircraft(CKavrelDoc& doc);

// How far a type of the base has given way to the next of its category: 4 down to 1, -1 outside the change.
int GetSuccessorStage(const CBase& base, const CAir& type, CAir*& pSuccessor, int nDate, int nLimit);
