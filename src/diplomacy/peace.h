// Peace with those who fight Japan. An enemy asks for talks when Japan holds what his row in peace.cpp names; each step
// lets Japan demand more. Whoever isn't answered in the same phase doesn't ask again. The United States talk when
// another nation has brought them to it (mediation.h): peace with them ends the game.
#pragma once

#include <span>
#include <string>

#include "data/refusal.h"

class CKavrelDoc;
class CStage;

void HearPeaceRequests(CKavrelDoc& doc, CStage& stage);
void DropPeaceRequests(CKavrelDoc& doc, CStage& stage);  // that the player hasn't answered

CRefusal CheckTalks(CKavrelDoc& doc, int nNation);
std::span<const char* const> GetDemands(int nNation);  // the mildest first
int GetPeaceLevel(CKavrelDoc& doc);                    // the best that the United States would accept, up to 8
int GetBestDemand(CKavrelDoc& doc, int nNation);       // that would be accepted now, from 1 on; 0: none
// What the player should know before he sends it: that it is refused whatever happens, and what follows; or that a
// short scenario's goals depend on what the treaty returns. Empty: nothing.
std::string WarnOfDemand(CKavrelDoc& doc, int nNation, int nDemand);
CRefusal DemandPeace(CKavrelDoc& doc, int nNation, int nDemand, CStage& stage);

CRefusal CheckSurrender(CKavrelDoc& doc, int nNation);
CRefusal Surrender(CKavrelDoc& doc, int nNation);
