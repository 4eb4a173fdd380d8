// Goods that Japan gives to the governments that side with it. Support is offered, and raises their liking; aid is
// asked for, and refusing it costs some.
#pragma once

#include "data/refusal.h"

class CKavrelDoc;
class CStage;

void HearAidRequests(CKavrelDoc& doc, CStage& stage);
void PunishRefusedAid(CKavrelDoc& doc, CStage& stage);

int GetAidAmount(CKavrelDoc& doc, int nMaterial);
CRefusal CheckSupport(CKavrelDoc& doc, int nNation);
CRefusal CheckSupportWith(CKavrelDoc& doc, int nNation, int nMaterial);
CRefusal Support(CKavrelDoc& doc, int nNation, int nMaterial);
void BreakOffSupport(CKavrelDoc& doc, int nNation);  // after it was offered

CRefusal CheckAid(CKavrelDoc& doc, int nNation);
int ChooseAidMaterial(CKavrelDoc& doc, int nNation);  // what it needs now
CRefusal GrantAid(CKavrelDoc& doc, int nNation, int nMaterial);
