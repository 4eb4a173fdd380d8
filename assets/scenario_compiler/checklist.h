// What the rules ask of a scenario. Each fault names the record, the rule and the remedy.
#pragma once

#include <string>
#include <vector>

#include "data/world/off_map_places.h"

class CKavrelDoc;

inline constexpr int kOffMapBases = kLaunchPoint + 1;  // with fewer most of the list can't be asked

class CChecklist {
 public:
  explicit CChecklist(CKavrelDoc& document) : doc(document) {}

  void Demand(bool bMet, const std::string& fault) {
    if (!bMet) faults.push_back(fault);
  }

  CKavrelDoc& doc;
  std::vector<std::string> faults;
};

// The list by subject: what the records themselves must hold, what is in service at the start, what the map and Japan's
// side need, what the computer player needs to act, whether it can carry on a war, and where its ships sail.
void CheckRecords(CChecklist& list);
void CheckInService(CChecklist& list);
void CheckWorld(CChecklist& list);
void CheckAllies(CChecklist& list);
void CheckAlliedWar(CChecklist& list);
void CheckSea(CChecklist& list);

std::vector<std::string> CheckScenario(CKavrelDoc& doc);
