/*
 * Builds a scenario's tables from the base tables and the change folders laid over them.
 * GetScenarioChanges lists the folders in the order they apply, ReadChanges joins one table's rows
 * from them in that order, and ReadChangedTable works these into the base rows, so each change
 * meets what the earlier ones left.
 */
#include "tables/scenario_tables.h"

#include <algorithm>
#include <filesystem>

#include "tables/assets_folder.h"

static const std::string kFolder = AssetsFolder() + "/scenario/";

std::vector<std::string> GetScenarioChanges(const CTableRow& scenario) {
  const std::string kPresent = "1941-12";
  std::string start = scenario.Needed("start");  // "1944-6-2" comes behind the folder 1944-06
  // Months are compared as text, so they need two digits.
  if (start.size() < 7 || start[6] == '-') start.insert(5, "0");
  start.resize(7);
  const bool bBefore = start < kPresent;
  std::vector<std::string> changes;
  for (const auto& entry : std::filesystem::directory_iterator(kFolder + "history")) {
    const std::string month = entry.path().filename();
    // The base tables stand at 1941-12. A start in 1941-10 applies 1941-11 and then 1941-10, going
    // back; a later start applies the months from 1941-12 up to its own.
    if (bBefore ? month < kPresent && month >= start : month >= kPresent && month <= start)
      changes.push_back(entry.path());
  }
  std::ranges::sort(changes);
  if (bBefore) std::ranges::reverse(changes);
  for (const std::string& change : scenario.List("changes")) changes.push_back(kFolder + change);
  return changes;
}

std::vector<CTableRow> ReadChanges(const std::vector<std::string>& changes, const std::string& name) {
  std::vector<CTableRow> all;
  for (const std::string& change : changes) {
    const std::string path = change + "/" + name + ".txt";
    if (!std::filesystem::exists(path)) continue;
    const std::vector<CTableRow> rows = ReadTable(path);
    all.insert(all.end(), rows.begin(), rows.end());
  }
  return all;
}

std::vector<CTableRow> ReadChangedTable(const std::vector<std::string>& changes, const std::string& name) {
  std::vector<CTableRow> rows = ReadTable(kFolder + name + ".txt");
  for (const CTableRow& change : ReadChanges(changes, name)) {
    const std::string key = change.Needed("name");
    // A name such as "X*" changes all rows of region X; each then gets its own name back in place
    // of the pattern.
    if (key.back() == '*') {
      for (CTableRow& row : rows)
        if (row.Text("region") + "*" == key) row = row.With(change).With(CTableRow("", {{"name", row.Text("name")}}));
      continue;
    }
    const auto it = std::ranges::find_if(rows, [&](const CTableRow& row) { return row.Text("name") == key; });
    if (change.Has("gone")) {
      if (it != rows.end()) rows.erase(it);
    } else if (it == rows.end()) {
      rows.push_back(change);
    } else {
      *it = it->With(change);
    }
  }
  return rows;
}
