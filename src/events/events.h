// What happens in the world at the beginning of each turn: weather, what the Allies make, news from Europe. One step
// after the other, in one table; a step tells of itself by notices (doc/stage.h), and asks through ui/question.h.
#pragma once

class CKavrelDoc;
class CStage;

void RunEventPhase(CKavrelDoc& doc, CStage& stage);
