// Heavy bombers for the bases in the Pacific from which Japan can be reached. Other bombers make room for them.
#pragma once

class CBase;
class CKavrelDoc;

void BuildHeavyBombers(CKavrelDoc& doc, int& nManHours);  // of the United States
void ScrapForHeavyBombers(CKavrelDoc& doc);               // goes by the ratings of RateAirSufficiency
bool KeepsRoomForHeavyBombers(CKavrelDoc& doc, const CBase& base);
