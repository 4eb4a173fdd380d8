// Without its marines the base of the Allied offensive is given up: the next one is chosen in ai/theatre.h.
#pragma once

class CBase;
class CKavrelDoc;

bool IsHeldByMarines(CKavrelDoc& doc, const CBase& base);  // with half of the infantry that they should have

// Part of ReformForce. Then it goes back to the United States.
void CheckTheatreCentre(CKavrelDoc& doc);
