// The computer player scouts Japanese bases: his other plans wait for a flight over their target, but not for a second
// one in the same turn.
#pragma once

#include "ai/act.h"

class CBase;
class CKavrelDoc;
class CStage;

// One flight, from the nearest base that has a scout for it. Empty: none can be flown, or it was tried in this turn.
CAct ScoutBase(CKavrelDoc& doc, CBase& target, CStage& stage);

// Whether it was seen in the last so many turns, this one among them: with 1 in this turn.
bool WasScouted(CKavrelDoc& doc, const CBase& base, int nWithinTurns);

// Any base of which nothing has been heard for long. Both ration their flights.
CAct ScoutOnFirstDay(CKavrelDoc& doc, CStage& stage);
CAct ScoutEnemy(CKavrelDoc& doc, CStage& stage);
