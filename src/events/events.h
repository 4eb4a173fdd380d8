// What happens in the world at the beginning of each turn, from the weather to the news of the United States: one event
// after the other, in one table. Each is a function in the file of its subject (turn_events.h).
#pragma once

class CKavrelDoc;
class CStage;

void RunEventPhase(CKavrelDoc& doc, CStage& stage);
