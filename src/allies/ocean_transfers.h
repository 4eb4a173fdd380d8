// How Allied ships get from the yards to both oceans.
#pragma once

class CKavrelDoc;
class CShipArray;

void TransferUsShips(CKavrelDoc& doc);  // from the Atlantic and from Britain to the Pacific, past the canal
void OpenCanal(CKavrelDoc& doc);        // counts down until it is repaired

void SendDamagedFromMadagascar(CKavrelDoc& doc);
// Adds the warships that went there to the array: the enemy may hear of them.
void TransferBritishShips(CKavrelDoc& doc, CShipArray& arrived);
