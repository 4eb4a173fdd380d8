// Nations that enter the war on the side of the Allies: of their own will after the player's turn, or because Japan
// declares it. All their bases arm and go over.
#pragma once

#include <vector>

#include "data/refusal.h"

class CKavrelDoc;
class CStage;

void JoinAllies(CKavrelDoc& doc, int nNation);
void LetUsaChoose(CKavrelDoc& doc, CStage& stage);  // from 1942 on by chance, in the end for certain
void LetNeutralsChoose(CKavrelDoc& doc, CStage& stage);

CRefusal CheckDeclaration(CKavrelDoc& doc, int nNation);
std::vector<int> FindFollowers(CKavrelDoc& doc, int nNation);  // who would join the Allies in the same turn
CRefusal DeclareWar(CKavrelDoc& doc, int nNation, CStage& stage);
