// A Japanese fleet that patrols have seen is met at sea.
#pragma once

#include "ai/act.h"

class CForce;
class CKavrelDoc;
class CStage;

// From the base of the offensive, and from those that watch over other oceans: one fleet against each enemy in a turn,
// and none without escorts.
CAct SendInterceptors(CKavrelDoc& doc, CStage& stage);

// After the next enemy near its port, or home. It always sails on.
bool GoOnHunting(CKavrelDoc& doc, CForce& force);
