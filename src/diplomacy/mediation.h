// A nation that has made peace with Japan brings the United States to the table, perhaps: each tries once in a game,
// and what has come of it is known in the next phase. If Japan doesn't talk then, nobody tries again.
#pragma once

#include <string>

class CKavrelDoc;
class CStage;

bool CanMediate(CKavrelDoc& doc, int nNation);
int GetMediationChance(CKavrelDoc& doc, int nNation);         // percent
std::string AdviseOnMediation(CKavrelDoc& doc, int nNation);  // what the foreign minister thinks of it
bool AskToMediate(CKavrelDoc& doc, int nNation, CStage& stage);

void ReportMediation(CKavrelDoc& doc, CStage& stage);
void EndMediation(CKavrelDoc& doc, CStage& stage);  // of talks that Japan hasn't taken up
