/*
 * Gives the compile steps their input: tables with one scenario's changes applied, and helpers
 * that turn cells into turns, numbers and bases. The constructor fixes the start turn and the list
 * of changes, on which Read and IsDue then depend. Malformed text is reported through the row it
 * came from.
 */
#include "scenario_compiler/source.h"

#include "data/world/base.h"
#include "data/world/days.h"
#include "tables/assets_folder.h"

int ReadTurn(const std::string& text, const CTableRow& row) {
  const std::vector<std::string> parts = SplitText(text, '-');
  if (parts.size() < 2 || parts.size() > 3) row.Fail("\"" + text + "\" is no date like 1941-12 or 1941-12-3");
  // Without a third part the first turn is meant: "1941-12" gives the same as "1941-12-1".
  return TurnOf(ToInt(parts[0], row), ToInt(parts[1], row), parts.size() == 3 ? ToInt(parts[2], row) : 1);
}

std::vector<std::string> ReadChains(const std::string& name) {
  std::vector<std::string> chains;
  for (const std::string& line : SplitText(ReadTableText(AssetsFolder() + "/scenario/" + name + ".txt"), '\n'))
    if (line[0] != '#')
      for (const std::string& chain : SplitText(line, ' ')) chains.push_back(chain);
  return chains;
}

std::vector<std::pair<std::string, int>> ReadNumbers(const CTableRow& row, const std::string& column) {
  std::vector<std::pair<std::string, int>> numbers;
  for (const std::string& part : row.List(column)) {
    const std::vector<std::string> words = SplitText(part, ':');
    if (words.size() != 2) row.Fail(column + ": \"" + part + "\" isn't written name:number");
    numbers.emplace_back(words[0], ToInt(words[1], row));
  }
  return numbers;
}

CScenarioSource::CScenarioSource(CKavrelDoc& document, const CTableRow& row)
    : doc(document),
      settings(row),
      nNumber(row.Int("number")),
      nTurn(ReadTurn(row.Needed("start"), row)),
      land(GetLandMask()),
      m_changes(GetScenarioChanges(row)) {}

const std::vector<CTableRow>& CScenarioSource::Read(const std::string& name) const {
  // Each table is read once per scenario. Map nodes don't move, so references handed out earlier
  // stay valid when other tables are added.
  const auto [table, isNew] = m_tables.try_emplace(name);
  if (isNew) table->second = ReadChangedTable(m_changes, name);
  return table->second;
}

bool CScenarioSource::IsDue(const CTableRow& row) const {
  // The starting turn itself counts as due.
  return !row.Has("from") || ReadTurn(row.Text("from"), row) <= nTurn;
}

CBase& CScenarioSource::FindBase(const CTableRow& row, const std::string& name) const {
  if (name.starts_with("off:")) {
    // "off:15" asks for base 15; the four characters of the prefix are cut off first.
    if (CBase* p = doc.GetOffMapBase(ToInt(name.substr(4), row))) return *p;
    row.Fail("there is no base " + name);
  }
  return Find(doc.GetBaseArray(), name, row);
}
