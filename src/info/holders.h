// Who has aircraft or land weapons of a type, or a material, in the order in which windows list them.
#pragma once

class CAir;
class CKavrelDoc;
class CLand;
class CPositionList;

// Bases, then ships, then the national stockpile; appended.
void ListAirHolders(CKavrelDoc& doc, CAir& type, CPositionList& holders);
void ListLandHolders(CKavrelDoc& doc, CLand& type, CPositionList& holders);
// The national stockpile, then the bases and ships that the player knows all of.
void ListMaterialHolders(CKavrelDoc& doc, int nMaterial, CPositionList& holders);
