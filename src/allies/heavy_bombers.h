// Heavy bombers for the bases from which Japan can be reached. In the Pacific other bombers make room for them.
#pragma once

class CBase;
class CKavrelDoc;

void BuildHeavyBombers(CKavrelDoc& doc, int& nManHours);  // of the United States
void BuildLincolns(CKavrelDoc& doc, int& nManHours);      // of Britain
void BuildSovietHeavyBombers(CKavrelDoc& doc, int& nManHours);
void ScrapForHeavyBombers(CKavrelDoc& doc);  // goes by the ratings of RateAirSufficiency
bool KeepsRoomForHeavyBombers(CKavrelDoc& doc, const CBase& base);
