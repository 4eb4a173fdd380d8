// What fire from below does to aircraft: some fall, others turn away.
#pragma once

#include "combat/air/burst_film.h"

class CAir;
class CAirForce;
class CKavrelDoc;

// Of so many that are hit.
CAirLosses SplitFlakHits(const CAir& type, int nHits);
// The fire that falls on each group of a raid, made of a total; fire for one hit is this much.
inline constexpr int kFlakForOneHit = 40;
std::vector<int> ShareFlak(const CAirForce& raid, int nFire);
// Whole hits; what is left over may give another. At most so many percent of the group.
int DrawFlakHits(int nFire, int nCapPercent, int nAircraft);

// Takes them out of the unit, and notes them among the losses of its side. Returns what was really lost.
CAirLosses LoseToFlak(CKavrelDoc& doc, CAirForce& raid, int nGroup, const CAirLosses& losses);
std::string FormatFlakLosses(const CAirForce& raid, const std::vector<CAirLosses>& losses);  // empty: there are none
