// What a peace treaty does. At once all of its lands are unarmed: the enemy's troops and ships there are gone, Japan's
// may stay and have 15 turns to leave. Then what was promised to the other nation becomes neutral, with all that was
// left there, and the rest becomes Japanese.
#pragma once

class CBase;
class CKavrelDoc;
class CStage;

void ConcludeTreaty(CKavrelDoc& doc, int nNation, int nTerms, CStage& stage);  // terms: 0 for the mildest demand
// Leaves the base unarmed: the Allied armies, ships and stocks there are gone.
void DemilitariseBase(CKavrelDoc& doc, CBase& base);
int GetTreatyHistory(int nNation);

void CountWithdrawal(CKavrelDoc& doc, int nNation, CStage& stage);
