// The Allied convoys and patrols in the seas of submarine missions, and how much of their goods the Allies get across:
// their industries depend on it.
#pragma once

class CKavrelDoc;
class CShipArray;

int GetUsaConvoyRate(CKavrelDoc& doc);  // percent, as the next one
int GetUkConvoyRate(CKavrelDoc& doc);

// Escorts that the American ones still want; below zero: they have more.
int GetMissingUsEscorts(CKavrelDoc& doc);

// Those that are lost to their convoy: merchants and small British warships, which Britain builds anew, for good; the
// others to the port from which their nation replaces them.
void SendDamagedHome(CKavrelDoc& doc, CShipArray& ships);
void ReplenishConvoys(CKavrelDoc& doc);  // makes all of them good for a turn
