// The morale of the armies at the bases.
#pragma once

class CKavrelDoc;

void ResetArmyMorale(CKavrelDoc& doc);
