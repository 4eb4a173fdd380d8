// Peace with those who fight Japan. An enemy asks for talks when Japan holds what his row in peace.cpp names; each step
// lets Japan demand more. Whoever isn't answered in the same phase doesn't ask again. The United States talk when
// another nation has brought them to it (mediation.h): peace with them ends the game.
#pragma once

#include <span>

class CKavrelDoc;
class CStage;

void HearPeaceRequest(CKavrelDoc& doc, int nNation, CStage& stage);
void DropPeaceRequest(CKavrelDoc& doc, int nNation, CStage& stage);  // that the player hasn't answered

bool CanTalk(CKavrelDoc& doc, int nNation);
std::span<const char* const> GetDemands(int nNation);  // the mildest first
int GetPeaceLevel(CKavrelDoc& doc);                    // the best that the United States would accept, up to 8
int GetBestDemand(CKavrelDoc& doc, int nNation);       // that would be accepted now, from 1 on; 0: none
bool DemandPeace(CKavrelDoc& doc, int nNation, int nDemand, CStage& stage);
