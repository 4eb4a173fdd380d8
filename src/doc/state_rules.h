// States and their bases: what peace and unrest do to them, and the measures that diplomacy, events and the computer
// player go by. Nations are those of ENation.
#pragma once

#include "data/world/weather.h"

class CArmy;
class CBase;
class CKavrelDoc;
class CNational;

CNational* GetBaseNation(CKavrelDoc& doc, const CBase& base);

// ---- peace

// Leaves the base unarmed: the Allied armies, ships and stocks there are gone.
void DemilitariseBase(CKavrelDoc& doc, CBase& base);
void RemoveSovietForces(CKavrelDoc& doc);
void ScrapDockedShips(CKavrelDoc& doc, CBase& base);
bool IsSpecialSeaAreaAtWar(CKavrelDoc& doc, int nArea);  // of a mission: do submarines have enemies there?
int GetPeaceLevel(CKavrelDoc& doc);                      // that the United States would accept: 0 to 8

// ---- garrisons

int GetRequiredGarrison(CKavrelDoc& doc, const CBase& base);  // -1: none is needed
void UpdatePublicOrder(CKavrelDoc& doc);                      // a turn under the garrisons that the Japanese bases have
int GetGarrisonShortfall(CKavrelDoc& doc, const CBase& base);
void RaiseUsMainlandEstablishment(CKavrelDoc& doc);

// ---- the Allies

// 1 in the areas that Allied landing and mobile fleets head for.
CWeather::CAreaMask MarkThreatenedAreas(CKavrelDoc& doc);
