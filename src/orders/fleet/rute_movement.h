// The phase in which every fleet at sea that hasn't moved in this turn goes on by itself: along its route, or it waits.
#pragma once

class CEncounterScreen;
class CKavrelDoc;
class CMapScreen;

void MoveFleetsAtSea(CKavrelDoc& doc, CMapScreen& maps, CEncounterScreen& battles);
