// Raw materials that neutral nations sell for aluminium or cement, the prices on their markets, and the embargo of the
// United States, which makes them sell less.
#pragma once

#include "data/refusal.h"

class CKavrelDoc;
class CSinarioHeader;
class CStage;

CRefusal CheckTrade(CKavrelDoc& doc, int nNation);
CRefusal CheckPurchase(CKavrelDoc& doc, int nNation, int nMaterial);  // whether it sells that
int GetOffer(CKavrelDoc& doc, int nNation, int nMaterial);            // t
int GetPrice(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);
CRefusal Buy(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);

// Of the coming turn: the news from Europe drives them.
void MovePrices(CSinarioHeader& header);

int GetJapaneseHeavyOil(CKavrelDoc& doc);  // the more there is, the harder the embargo
void TightenEmbargo(CKavrelDoc& doc, CStage& stage);
