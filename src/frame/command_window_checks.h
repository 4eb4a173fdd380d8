// What command_window_orders.cpp (orders for a unit) and command_window_places.cpp (the unit as the place that
// something waits for) have in common: why it is refused, and what both ask about a unit.
#pragma once

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/command_window_orders.h"

// Codes of error_text.h.
enum ERefusal {
  kGiven = 0,
  kNoRangeLeft = 1,
  kNoPortNear = 2,
  kNoPortHere = 4,
  kOutOfReach = 6,
  kNotAdjacent = 8,
  kMoved = 17,
  kNoMidgetSubmarines = 25,
  kNoCourse = 33,
  kPatrolFlown = 57,
  kNoFlightsInPort = 59,
  kNoPatrolInPort = 60,
  kBadWeather = 61,
  kNoPatrolSubmerged = 62,
  kBadLandingWeather = 65,
  kBadDeckWeather = 66,
  kOnlyToBases = 68,
  kNotABase = 81,
  kNotJapaneseBase = 82,
  kBadFlyingWeather = 83,
  kShipsHaveMoved = 95,
  kBadBombingWeather = 96,
  kTyphoonInPort = 98,
  kBeyondRange = 104,
  kSeaOperationDone = 106,
  kLandOperationDone = 107,
  kNotAlliedBase = 117,
  kSquadronsDontLand = 120,
  kNoGunsSubmerged = 121,
  kNoBaseToLandAt = 122,
  kBadWeatherAshore = 123,
  kBadWeatherForGuns = 124,
  kNoRetreatThere = 129,
  kOnlyABase = 130,
  kNotAlliedFleet = 134,
  kNotAlliedSquadron = 135,
  kNoLandingAtEnemy = 138,
  kNotJapaneseFleet = 139,
  kNotJapaneseSquadron = 140,
  kNoBaseNear = 142,
  kNoFlightsSubmerged = 144,
  kNoLandOperationInPort = 145,
  kNoMoraleToLand = 147,
  kNoMoraleToBombard = 148,
  kNoPatrolSeaHere = 149,
  kNoMissionAreaHere = 150,
  kFuelShort = 151,
  kFuelShortForMission = 152,
  kPatrolSeaFull = 153,
  kOnlySubmerged = 154,
  kMissionAreaFull = 155,
  kMissionsClosed = 148,  // with the number of the area
  kNoReconWeather = 163,
  kNoHarbourWeather = 164,
  kNoDropWeather = 170,
  kDropsOnlyOnBases = 171,
  kNobodyToJoin = 172,
  kNoStrategicRaidFromHere = 173,
  kNoDeckSubmerged = 176,
  kThatIsTheStart = 180,
  kNoDeckForSome = 182,
  kNoHarbourAttackSurfaced = 183,
  kNoAttackFromUnarmed = 184,  // the next ones, too: reconnaissance, patrol, paratroopers, automatic transfer
  kNoReconFromUnarmed = 185,
  kNoPatrolFromUnarmed = 186,
  kNoDropFromUnarmed = 187,
  kNoAutoTransferFromUnarmed = 188,
  kTooManyParatroops = 190,
  kNoRangeToSail = 194,
  kStartIsTarget = 195,
  kHighBombingOfFleet = 211,
  kNoRouteToCancel = 212,
  kUsaAtPeace = 214,
  kNoShipsInPort = 217,
};

using CSite = COrderSite;

inline CBase& Base(const CSite& site) { return static_cast<CBase&>(site.unit); }
inline CForce& Force(const CSite& site) { return static_cast<CForce&>(site.unit); }
inline bool IsFleet(const CBasePoint& unit) {
  return unit.IsForce() && !static_cast<const CForce&>(unit).IsSubmarineSquadron();
}
inline int GetWeather(const CSite& site) {
  const CBasePoint& place = site.unit.m_pLink ? *site.unit.m_pLink : site.unit;
  return site.doc.GetWeather().GetWeatherAt(place);
}
inline bool HasBaseNear(const CSite& site) {
  return !site.doc.GetBaseArray().GetBasesNear(site.unit.m_ptPos).IsEmpty();
}

inline int CheckOwnBase(const CSite& site) { return site.unit.IsOwn() ? kGiven : kNotJapaneseBase; }
inline int CheckJapaneseBase(const CSite& site) { return site.unit.IsJapanese() ? kGiven : kNotJapaneseBase; }
inline int CheckJapaneseForce(const CSite& site) {
  return site.unit.IsJapanese() ? kGiven : IsFleet(site.unit) ? kNotJapaneseFleet : kNotJapaneseSquadron;
}

enum EUnitKind { kABase, kAFleet, kASquadron, kAnyUnit };
inline EUnitKind GetKind(const CBasePoint& unit) {
  return !unit.IsForce() ? kABase : IsFleet(unit) ? kAFleet : kASquadron;
}

inline constexpr COrder kData{kShowData};

// The buttons for a unit while something waits for a place: its data, and its choice as that place.
COrderSet GetPlaceButtons(const COrderSite& site, ECommandMode mode);
