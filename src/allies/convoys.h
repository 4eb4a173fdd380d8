// How much of their goods the Allies get across the seas: their industries depend on it.
#pragma once

class CKavrelDoc;

int GetUsaConvoyRate(CKavrelDoc& doc);  // percent, as the next one
int GetUkConvoyRate(CKavrelDoc& doc);
