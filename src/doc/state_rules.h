// What happens to bases when states are founded, fall or make peace.
#pragma once

class CBase;
class CKavrelDoc;

// Peace leaves the base unarmed: the Allied armies, ships and stocks there are gone.
void DemilitariseBase(CKavrelDoc& doc, CBase& base);
