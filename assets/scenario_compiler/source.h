// Where the scenario compiler reads from and writes to: the text tables of assets/scenario, with what one scenario
// changes in them, and the document that takes the records.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "doc/kavrel_doc.h"
#include "tables/map_outline.h"
#include "tables/scenario_tables.h"
#include "tables/text_table.h"

class CBase;

class CScenarioSource {
 public:
  CScenarioSource(CKavrelDoc& document, const CTableRow& row);

  // The table of that name as it is at the scenario's start, and only the changes that lead there.
  const std::vector<CTableRow>& Read(const std::string& name) const;
  std::vector<CTableRow> ReadChanges(const std::string& name) const { return ::ReadChanges(m_changes, name); }

  // The month after "from" has come, or the row names none.
  bool IsDue(const CTableRow& row) const;

  // A place by name, "off:15" for a base beyond the map.
  CBase& FindBase(const CTableRow& row, const std::string& name) const;

  // Finds a record by its name, or reports the row that asks for it.
  template <class Array>
  static auto& Find(const Array& records, const std::string& name, const CTableRow& row) {
    if (auto* p = records.FindByName(name)) return *p;
    row.Fail("nothing is called \"" + name + "\"");
  }

  CKavrelDoc& doc;
  const CTableRow settings;  // the scenario's row
  const int nNumber;
  const int nTurn;         // the start
  const CMapRaster& land;  // 1 land, 0 sea

 private:
  const std::vector<std::string> m_changes;  // folders
  mutable std::map<std::string, std::vector<CTableRow>> m_tables;
};

// The lines of a table of names joined by signs, without the comments.
std::vector<std::string> ReadChains(const std::string& name);

// "歩兵:12,工兵:3"
std::vector<std::pair<std::string, int>> ReadNumbers(const CTableRow& row, const std::string& column);

// The place of a name in one of the game's lists, or the row's fault.
template <class Names>
int IndexIn(const Names& names, std::string_view name, const CTableRow& row) {
  const auto it = std::find(std::begin(names), std::end(names), name);
  if (it == std::end(names)) row.Fail("nothing is called \"" + std::string(name) + "\"");
  return static_cast<int>(it - std::begin(names));
}

// "1941-12" is the month's first turn, "1941-12-3" its third.
int ReadTurn(const std::string& text, const CTableRow& row);

// Each fills the document's tables of its subject. Later ones refer to what earlier ones made.
void CompileEquipment(CScenarioSource& source);    // engines, aircraft, land weapons, hulls, classes, technologies
void CompileBases(CScenarioSource& source);        // bases, roads, railways, nations
void CompileAlliedPlans(CScenarioSource& source);  // theatres, air bases, establishments, routes by land and air
void CompileForces(CScenarioSource& source);       // fleets, ships, garrisons, armies, building schedules
void CompileSeaRoutes(CScenarioSource& source);
void CompileHeader(CScenarioSource& source);
