/*
 * Reads the list of scenarios and builds the one asked for in the caller's document. The document
 * is made the active one first, then equipment, bases, plans, forces, sea routes and header are
 * filled in from the same source. Records are looked up by name, so what others refer to must be
 * compiled before them. An unknown number ends in a CTableError.
 */
#include "scenario_compiler/compile.h"

#include "doc/special_types.h"
#include "scenario_compiler/source.h"
#include "tables/assets_folder.h"

static std::vector<CTableRow> ReadScenarios() { return ReadTable(AssetsFolder() + "/scenario/scenarios.txt"); }

std::vector<int> GetScenarioNumbers() {
  std::vector<int> numbers;
  for (const CTableRow& row : ReadScenarios()) numbers.push_back(row.Int("number"));
  return numbers;
}

void CompileScenario(CKavrelDoc& doc, int nNumber) {
  SetActiveDoc(&doc);
  // The first row with the number is used, and the return after it keeps the error below for
  // numbers that were not found.
  for (const CTableRow& row : ReadScenarios()) {
    if (row.Int("number") != nNumber) continue;
    CScenarioSource source(doc, row);
    CompileEquipment(source);
    CacheSpecialTypes(doc);  // landing fleets are loaded by the classes of their ships
    CompileBases(source);
    CompileAlliedPlans(source);
    CompileForces(source);
    CompileSeaRoutes(source);
    CompileHeader(source);
    return;
  }
  throw CTableError("scenarios.txt has no scenario " + std::to_string(nNumber));
}
