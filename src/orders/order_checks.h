// Whether a unit can do something now: its state, its place and the weather there. Whose unit it is, the caller knows;
// so the player's windows and the computer player ask the same, and each order asks it again before it begins.
#pragma once

#include "data/refusal.h"

class CBase;
class CBasePoint;
class CForce;
class CKavrelDoc;

// ---- whose it is: only the player's windows ask

CRefusal CheckOwn(const CBasePoint& unit);  // an unarmed base, too
CRefusal CheckJapanese(const CBasePoint& unit);

// ---- fleets and squadrons

CRefusal CheckNotActed(const CForce& force);  // at sea, in this turn
CRefusal CheckSailing(const CForce& force);   // out of port, or on from where it is at sea
CRefusal CheckEnteringPort(CKavrelDoc& doc, const CForce& force);
CRefusal CheckStopping(const CForce& force);      // at sea, for this turn
CRefusal CheckLeavingRoute(const CForce& force);  // or a plotted way

// ---- ports

CRefusal CheckPort(const CBase& base);
CRefusal CheckLoading(CKavrelDoc& doc, const CBasePoint& place);

// ---- fleets and squadrons, against bases

CRefusal CheckLandOperations(CKavrelDoc& doc, const CForce& force);  // of any kind
CRefusal CheckLandings(CKavrelDoc& doc, const CForce& force);
CRefusal CheckBombardments(CKavrelDoc& doc, const CForce& force);
CRefusal CheckHarbourAttacks(CKavrelDoc& doc, const CForce& force);
// The weather where the fleet lies, and that at its target.
CRefusal CheckWeatherToLand(CKavrelDoc& doc, const CBasePoint& place);
CRefusal CheckWeatherToBombard(CKavrelDoc& doc, const CBasePoint& place);
CRefusal CheckWeatherInHarbour(CKavrelDoc& doc, const CBasePoint& place);

// ---- aircraft of bases and forces

CRefusal CheckFlights(CKavrelDoc& doc, const CBasePoint& start);
CRefusal CheckPatrols(CKavrelDoc& doc, const CBasePoint& start);
CRefusal CheckPatrolNow(CKavrelDoc& doc, const CBasePoint& start);
CRefusal CheckRegularPatrol(const CForce& squadron);
