// Allied fleets raid Japanese bases with guns and aircraft. Strikes start from the base of the offensive and from the
// Indian Ocean; while the offensive waits at home, task forces cross the ocean from there. How they sail on: fleets.h
#pragma once

#include "ai/act.h"

class CKavrelDoc;
class CStage;

CAct SendStrike(CKavrelDoc& doc, CStage& stage);
CAct SendTaskForce(CKavrelDoc& doc, CStage& stage);

// Whoever lies off the coast that he came for shells it, if anything there is worth it.
CAct BombardCoast(CKavrelDoc& doc, CStage& stage);
