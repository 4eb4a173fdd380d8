// What fire from below does to aircraft: some fall, others turn away.
#pragma once

#include <vector>

#include "platform/check_flags.h"

class CAir;
class CAirForce;
class CBattleScreen;
class CKavrelDoc;
class CShipArray;
class CSinarioSettings;

struct CAirLosses {
  int nShotDown = 0;
  int nDrivenBack = 0;
};

// The fire that hits one aircraft.
inline constexpr int kLargeFlakForOneHit = 40, kLightFlakForOneHit = 30;
// More than this doesn't help against so many aircraft.
int GetMostFlak(int nCapPercent, int nAircraft);
double GetLightFlakFactor(const CSinarioSettings& settings, int nForm, int nSide);  // by how the aircraft attack

double LetFlakWaver(double dFire, ECheckFlag topic);  // by ten percent to both sides

// The fire that falls on each group of a raid.
std::vector<int> ShareFlak(const CAirForce& raid, int nFire);
// Whole hits; what is left over may give another. At most so many percent of the aircraft.
int DrawFlakHits(double dFire, int nFireForOneHit, int nCapPercent, int nAircraft);

// How many of the hits shoot an aircraft down, and how many drive one off.
CAirLosses SplitFlakHits(const CAir& type, int nHits, ECheckFlag topic);

// The ships of a fleet or a port pay for what they fire.
void SpendAntiAircraftFire(const CShipArray& ships, int nPool);

// Takes them out of the unit, and notes them among the losses of its side. Returns what was really lost.
CAirLosses LoseToFlak(CKavrelDoc& doc, CAirForce& raid, int nGroup, const CAirLosses& losses);
void TellFlakLosses(CBattleScreen& screen, const CAirForce& raid, const std::vector<CAirLosses>& losses);
