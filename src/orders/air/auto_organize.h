// Aircraft that are put together by themselves: what the player says of them, and the order in which they are taken.
#pragma once

#include <functional>
#include <vector>

class CAir;
class CAirOrganize;
struct CAirOrganizeEntry;

struct CAutoOrganizeSettings {
  enum EAircraft { kFighters, kBombers, kAllAircraft };
  enum ESource { kCarriers, kOtherShips, kAllShips };  // of a fleet
  enum ELoad { kTorpedoes, kLightBombs, kHeavyBombs, kGuidedWeapons };

  int nAircraft = kAllAircraft;
  int nSource = kAllShips;
  int nLoad = kLightBombs;  // a type without it takes the next lighter one
  int nMinRange = 0;        // km

  bool TakesType(const CAir& air) const;
  // Whether this is the fit with which the type flies when no range is asked for.
  bool PrefersFit(const CAirOrganize& group, const CAirOrganizeEntry& entry) const;
};

struct CAirCandidate {
  CAirOrganize* pGroup;
  int nEntry;
  int nRange;  // km
  int nStock;  // aircraft that are left to take
};

// The longest range first, of equal ones the entry with the most aircraft. `takeOne` puts one aircraft into the unit;
// an entry for which it answers false is given up.
void TakeLongestFirst(std::vector<CAirCandidate> aCandidates, const std::function<bool(const CAirCandidate&)>& takeOne);
