// Nations that enter the war on the side of the Allies: of their own will after the player's turn, or because Japan
// declares it. All their bases arm and go over.
#pragma once

class CKavrelDoc;
class CStage;

void JoinAllies(CKavrelDoc& doc, int nNation);
void LetUsaChoose(CKavrelDoc& doc, CStage& stage);  // from 1942 on by chance, in the end for certain
void LetNeutralChoose(CKavrelDoc& doc, int nNation, CStage& stage);

bool CanDeclareWar(CKavrelDoc& doc, int nNation);
bool DeclareWar(CKavrelDoc& doc, int nNation, CStage& stage);
