// The Soviet Union between peace and war: the truce after Nomonhan, and what follows when Manchuria's border is weak.
// Each weak phase takes it a step further: the treaty, relations, war.
#pragma once

class CKavrelDoc;
class CStage;

void OfferNomonhanTruce(CKavrelDoc& doc);  // on the first turn of 1939
void WatchSovietBorder(CKavrelDoc& doc, CStage& stage);
int GetBorderGarrison(CKavrelDoc& doc);  // that each of the five bases on the border needs
