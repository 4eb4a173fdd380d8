// Who rises against an air raid, and how many; patrols of a fleet; how well aircraft stand fire from below.
#pragma once

#include <memory>

class CAir;
class CAirForce;
class CAirOrganize;
class CAirOrganizeArray;
class CBase;
class CBasePoint;
class CForce;
class CKavrelDoc;
class CShipArray;

// ---- levels: drawn once for each point that answers a raid

inline constexpr int kUnlimitedPercent = 1000000;

int GetInterceptLevel(CKavrelDoc& doc, const CBasePoint& point, const CAirForce& raid);  // 1 to 14, the Allies' to 11
int GetInterceptPercent(int nLevel);                                                     // of the raid's aircraft
int GetCounterattackLevel();                                                             // 0 to 9
int GetCounterattackPercent(int nLevel);

// ---- units: null when nothing can take off. The organisation notes what was assigned, and the fuel.

struct CInterceptTask {
  int nRaiders = 0;
  int nLevel = 0;
  bool bNight = false;
  bool bHigh = false;
};
// The computer player's: the player organises his own.
std::unique_ptr<CAirForce> MakeBaseInterceptUnit(CKavrelDoc& doc, CBase& base, CAirOrganize& organize,
                                                 const CInterceptTask& task);
// The organisations stand in the order of the ships.
std::unique_ptr<CAirForce> MakeFleetInterceptUnit(CForce& fleet, CAirOrganizeArray& organize, const CShipArray& ships,
                                                  const CInterceptTask& task);
// Eight aircraft, or none.
std::unique_ptr<CAirForce> MakeFleetPatrolUnit(CForce& fleet, CAirOrganizeArray& organize, const CShipArray& ships,
                                               bool bAntiSubmarine);

// ---- ratings

int GetAverageAircrewSkill(CKavrelDoc& doc, const CAirForce& unit);  // 1 to 100

struct CAntiAircraftRates {
  int nShotDown;    // percent of the aircraft that are hit
  int nDrivenBack;  // and of those that turn away
};
CAntiAircraftRates GetAntiAircraftRates(const CAir& air);
