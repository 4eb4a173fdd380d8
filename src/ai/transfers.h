// Ships between the theatre and the rear: those that can fight go forward when oil waits for them there, and damaged,
// empty and superfluous ones come home. Nobody sails further than his oil lasts.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct SendShipsForward(CKavrelDoc& doc, CStage& stage);
CAct SendShipsHome(CKavrelDoc& doc, CStage& stage);
