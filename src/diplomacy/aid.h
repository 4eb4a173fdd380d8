// Goods that Japan gives to the governments that side with it. Support is offered, and raises their liking; aid is
// asked for, and refusing it costs some.
#pragma once

class CKavrelDoc;
class CStage;

void HearAidRequest(CKavrelDoc& doc, int nNation, CStage& stage);
void PunishRefusedAid(CKavrelDoc& doc, int nNation, CStage& stage);

int GetAidAmount(CKavrelDoc& doc, int nMaterial);
bool NeedsSupport(CKavrelDoc& doc, int nNation);  // and Japan has what it needs
bool CanSupportWith(CKavrelDoc& doc, int nNation, int nMaterial);
bool Support(CKavrelDoc& doc, int nNation, int nMaterial);
void BreakOffSupport(CKavrelDoc& doc, int nNation);  // after it was offered

bool CanGrantAid(CKavrelDoc& doc, int nNation);       // it asks for some, and Japan has it
int ChooseAidMaterial(CKavrelDoc& doc, int nNation);  // what it needs now
bool GrantAid(CKavrelDoc& doc, int nNation, int nMaterial);
