// Whether an Allied base can receive aircraft: asked before they are produced for it, or sent there.
#pragma once

class CBase;
class CKavrelDoc;

bool HasMaintenanceCapacity(CKavrelDoc& doc, const CBase& base);  // for half of what has flown
bool HasLightOilReserve(CKavrelDoc& doc, const CBase& base);

enum EAirReadiness {
  kAirBaseReady = 0,
  kAirBaseNotAllied = -1,
  kAirfieldTooSmall = -2,
  kAirBaseWithoutMaintenance = -3,
  kAirBaseWithoutOil = -4
};
int CheckAirBaseReadiness(CKavrelDoc& doc, const CBase& base, int nLeastAirfield);

// False when an advance route leads on from the base to one that is ready.
bool LacksReadyAdvanceBase(CKavrelDoc& doc, const CBase& base);
