/*
 * Runs the six groups of demands over one document and returns their faults in that order; an
 * empty result means that every demand was met.
 */
#include "scenario_compiler/checklist.h"

std::vector<std::string> CheckScenario(CKavrelDoc& doc) {
  CChecklist list(doc);
  CheckRecords(list);
  CheckInService(list);
  CheckWorld(list);
  CheckAllies(list);
  CheckAlliedWar(list);
  CheckSea(list);
  return list.faults;
}
