// Moves what lies ready at the bases on the railway to Tokyo into the national stockpile, as far as there is room. What
// has acted or arrived in this turn stays.
#pragma once

class CKavrelDoc;

void ConcentrateMaterials(CKavrelDoc& doc);
void ConcentrateAircraft(CKavrelDoc& doc);
void ConcentrateLandWeapons(CKavrelDoc& doc);
