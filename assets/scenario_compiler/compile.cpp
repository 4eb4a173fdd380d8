#include "scenario_compiler/compile.h"

#include "doc/special_types.h"
#include "scenario_compiler/source.h"

std::vector<int> GetScenarioNumbers(const std::string& assets) {
  std::vector<int> numbers;
  for (const CTableRow& row : ReadTable(assets + "/scenario/scenarios.txt")) numbers.push_back(row.Int("number"));
  return numbers;
}

void CompileScenario(CKavrelDoc& doc, const std::string& assets, int nNumber) {
  SetActiveDoc(&doc);
  for (const CTableRow& row : ReadTable(assets + "/scenario/scenarios.txt")) {
    if (row.Int("number") != nNumber) continue;
    CScenarioSource source(doc, assets, row);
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
