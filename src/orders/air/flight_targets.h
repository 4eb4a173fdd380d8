// Where an air unit can go: its target, and the place where it lands. The player's command window asks when he points
// at a place on the map; the weather keeps both sides from the same targets.
#pragma once

#include "data/forces/air_mission_kind.h"
#include "data/refusal.h"

class CAirForce;
class CAirForceData;
class CBase;
class CBasePoint;
class CKavrelDoc;

// An unarmed base can only send its aircraft to another one.
CRefusal CheckMissionFrom(const CBasePoint& start, EAirMission mission);

// ---- the airfield

CRefusal CheckAirfield(const CAirForceData& unit, const CBase& base);  // can all of them land there?

// ---- the weather over the target

CRefusal CheckWeatherToScout(CKavrelDoc& doc, const CBasePoint& target);
CRefusal CheckWeatherToBomb(CKavrelDoc& doc, const CBasePoint& target, int nAltitude = kLowAltitude);
CRefusal CheckWeatherToDrop(CKavrelDoc& doc, const CBasePoint& target);  // paratroops

// ---- the player's unit

CRefusal CheckReconTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target);
CRefusal CheckBombingTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target);
// Paratroops need somebody who joins them: a Japanese army next door, or a fleet off the coast that hasn't landed yet.
bool CanBeJoined(CKavrelDoc& doc, const CBase& base);
CRefusal CheckDropTarget(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& target);
CRefusal CheckTransfer(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& to);
CRefusal CheckAutoTransfer(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& to);     // of every turn
CRefusal CheckLandingPlace(CKavrelDoc& doc, const CAirForce& unit, const CBasePoint& place);  // after its target
CRefusal CheckPlaces(CKavrelDoc& doc, const CAirForce& unit);  // all that were chosen for its mission
