// Raids on the US mainland: their targets lie beyond the map.
#pragma once

#include "data/refusal.h"
#include "data/world/base_array.h"

class CAirForce;
class CKavrelDoc;

enum ESpecialLocation { kNoSpecialLocation, kAtHawaii, kAtDutchHarbor, kInJapan };
ESpecialLocation GetSpecialLocation(const CBase& start);
bool ReachesUsMainland(const CBase& start, int nRange);         // km
CRefusal CheckRaidsOnUsa(CKavrelDoc& doc, const CBase& start);  // only a few places lie near enough

CBaseArray GetUsTargets(CKavrelDoc& doc);
enum EUsCoast { kNorthCoast, kMiddleCoast, kSouthCoast };
EUsCoast GetUsCoast(CKavrelDoc& doc, const CBase& city);
// Why the unit can't raid the base.
CRefusal CheckUsTarget(CKavrelDoc& doc, const CAirForce& unit, const CBase& target);

// What the war industry of the United States gives in a turn.
struct CUsProduction {
  int nPower = 0, nOutput = 0;
};
CUsProduction GetUsProduction(CKavrelDoc& doc, int nFactoryKind);

// After a raid the armies there are made stronger.
void RaiseUsMainlandEstablishment(CKavrelDoc& doc);
