// Allied raids on bases, ports and fleets. Bases and carriers follow the same rules, and one raid is one command.
#pragma once

#include "ai/act.h"

class CAirForce;
class CKavrelDoc;
class CStage;

CAct StrikeFromCarriers(CKavrelDoc& doc, CStage& stage);  // ports and bases
CAct StrikeFleets(CKavrelDoc& doc, CStage& stage);        // at sea: carriers first, then bases

// From bases: dive bombers against large ports and whoever holds a base. The others come in a second wave, when
// aircraft have moved on: they bomb airfields before troops, and any ship in port.
CAct StrikeWithDiveBombers(CKavrelDoc& doc, CStage& stage);
CAct StrikeWithAllBombers(CKavrelDoc& doc, CStage& stage);

// Too few aren't worth the fuel.
bool IsLargeEnough(const CAirForce& raid);
