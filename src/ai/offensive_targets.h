// Where the Allied offensive aims: one of the bases that a landing would win, or a raid of a task force on whatever is
// worth it.
#pragma once

#include <vector>

#include "data/world/base_array.h"

class CKavrelDoc;

inline constexpr const char* kHomeBeaches[] = {"鹿児島", "静岡", "横須賀", "九十九里"};  // of Japan itself

// Where the Americans may land now: on what lies near and far around the present centre, on other centres, and on the
// beaches of Japan.
struct CLandingTarget {
  CBase* pBase;
  bool bRaid = false;  // a far one: small transports alone go there
};
std::vector<CLandingTarget> GetLandingTargets(CKavrelDoc& doc);

// Of two theatres' bases the near ones come first, then the far ones, the centres, and Japan itself; or the centres
// come before all others.
enum ELandingOrder { kNearBasesFirst, kCentresSecond };
CBase* ChooseLandingTarget(CKavrelDoc& doc, const CBaseArray& candidates, ELandingOrder order);

bool HasMilitaryValue(const CBase& base);  // enough for a bombardment from the sea
// Worth a strike by so many aircraft, or by the fleet of the Indian Ocean.
bool IsStrikeCandidate(const CBase& base, bool bNaval, int nStrength);
// Of the centre's sector; the nearest, as a rule.
CBase* ChooseStrikeTarget(CKavrelDoc& doc, const CBase& centre, bool bNaval, int nStrength);

// Worth a raid by so many aircraft, in weather in which they fly. Japan itself and what lies before it are spared in
// the first months of the war, as is where a landing fleet is about.
CBase* ChooseRaidTarget(CKavrelDoc& doc, int nAircraft);
CBase* ChooseIslandToRaid(CKavrelDoc& doc, int nAircraft);  // centres without a railway to Tokyo first
