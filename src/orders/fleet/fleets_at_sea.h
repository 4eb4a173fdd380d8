// The phase in which every fleet at sea that hasn't moved in this turn goes on by itself: along its route, or it waits.
#pragma once

class CKavrelDoc;
class CStage;

void MoveFleetsAtSea(CKavrelDoc& doc, CStage& stage);
