// A Japanese fleet that patrols have seen is met at sea.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

// From the base of the offensive, and from those that watch over other oceans: one fleet against each enemy in a turn,
// and none without escorts. How it goes on from there: fleets.cpp
CAct SendInterceptors(CKavrelDoc& doc, CStage& stage);
