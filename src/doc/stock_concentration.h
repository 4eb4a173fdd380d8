// Moves all that the bases on the railway to Tokyo hold into the national stocks, as far as there is room.
#pragma once

class CKavrelDoc;

void ConcentrateMaterials(CKavrelDoc& doc);
void ConcentrateAircraft(CKavrelDoc& doc);
void ConcentrateLandWeapons(CKavrelDoc& doc);
