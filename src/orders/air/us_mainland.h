// Raids on the US mainland: their targets lie beyond the map.
#pragma once

#include "data/world/base_array.h"

class CAirForce;
class CKavrelDoc;

CBaseArray GetUsTargets(CKavrelDoc& doc);
// 0, or the code of the text that tells why the unit can't raid the base.
int CheckUsTarget(CKavrelDoc& doc, const CAirForce& unit, const CBase& target);

// What the war industry of the United States gives in a turn.
struct CUsProduction {
  int nPower = 0, nOutput = 0;
};
CUsProduction GetUsProduction(CKavrelDoc& doc, int nFactoryKind);
