// Allied aircraft move towards the front, one flight a command. They leave behind what their base is meant to have, and
// land only where ground crews, oil and an airfield wait for them.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct MoveOntoMap(CKavrelDoc& doc, CStage& stage);      // from America, Britain and the Soviet Union
CAct MoveFlyingBoats(CKavrelDoc& doc, CStage& stage);  // to the ports that patrol
CAct MoveAlongRoutes(CKavrelDoc& doc, CStage& stage);  // the others, leg by leg
