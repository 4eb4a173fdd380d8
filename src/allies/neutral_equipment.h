// Neutral nations follow the types of the Allies: they take a new one over in four steps.
#pragma once

class CKavrelDoc;

void UpdateNeutralArmies(CKavrelDoc& doc);  // also those of great powers that aren't at war yet
void UpdateNeutralAircraft(CKavrelDoc& doc);
