// Raw materials that neutral nations sell for aluminium or cement, and the embargo of the United States, which makes
// them sell less.
#pragma once

#include "data/refusal.h"

class CKavrelDoc;
class CStage;

CRefusal CheckTrade(CKavrelDoc& doc, int nNation);
CRefusal CheckPurchase(CKavrelDoc& doc, int nNation, int nMaterial);  // whether it sells that
int GetOffer(CKavrelDoc& doc, int nNation, int nMaterial);            // t
int GetPrice(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);
CRefusal Buy(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);

int GetJapaneseHeavyOil(CKavrelDoc& doc);  // the more there is, the harder the embargo
void TightenEmbargo(CKavrelDoc& doc, CStage& stage);
