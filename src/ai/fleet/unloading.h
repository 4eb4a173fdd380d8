// What Allied fleets do in port before they go home: supplies are unloaded and mines laid; who has won the port takes
// back the troops that it doesn't need.
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct WorkInPort(CKavrelDoc& doc, CStage& stage);
