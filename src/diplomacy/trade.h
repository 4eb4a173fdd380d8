// Raw materials that neutral nations sell for aluminium or cement, the prices on their markets, and the embargo of the
// United States, which makes them sell less.
#pragma once

class CKavrelDoc;
class CSinarioHeader;
class CStage;

bool CanTrade(CKavrelDoc& doc, int nNation);
bool HasOffer(int nNation, int nMaterial);
int GetOffer(CKavrelDoc& doc, int nNation, int nMaterial);  // t
int GetPrice(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);
bool Buy(CKavrelDoc& doc, int nNation, int nMaterial, int nPayment);

// Of the coming turn: the news from Europe drives them.
void MovePrices(CSinarioHeader& header);

int GetJapaneseHeavyOil(CKavrelDoc& doc);  // the more there is, the harder the embargo
void TightenEmbargo(CKavrelDoc& doc, CStage& stage);
