// The Allied convoys and patrols in the seas of submarine missions, and how much of their goods the Allies get across:
// their industries depend on it.
#pragma once

class CKavrelDoc;

int GetUsaConvoyRate(CKavrelDoc& doc);  // percent, as the next one
int GetUkConvoyRate(CKavrelDoc& doc);

// Escorts that the American ones still want; below zero: they have more.
int GetMissingUsEscorts(CKavrelDoc& doc);

void ReplenishConvoys(CKavrelDoc& doc);  // makes all of them good for a turn
