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

// ---- who has enough

// Compares the fighters and bombers of every base with what should be there, into CBase::m_aSufficiency. Bases of the
// others have kNotRated.
inline constexpr int kNotRated = -1;
void RateAirSufficiency(CKavrelDoc& doc);
void RateAirSufficiency(CBase& base, int nEstablishment, double fEnough);  // more are to spare

// Whether advance routes lead from the base to one that is rated so, by way of bases that are ready. The establishment
// is that of fighters or of bombers, the value one of ESufficiency.
bool LeadsToBaseRated(CKavrelDoc& doc, const CBase& from, int nEstablishment, int nSufficiency);
