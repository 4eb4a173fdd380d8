#include "scenario_compiler/source.h"

#include <algorithm>
#include <filesystem>

#include "data/world/base.h"
#include "data/world/days.h"

int ReadTurn(const std::string& text, const CTableRow& row) {
  const std::vector<std::string> parts = SplitText(text, '-');
  if (parts.size() < 2 || parts.size() > 3) row.Fail("\"" + text + "\" is no date like 1941-12 or 1941-12-3");
  return TurnOf(ToInt(parts[0], row), ToInt(parts[1], row), parts.size() == 3 ? ToInt(parts[2], row) : 1);
}

namespace {

const CMapRaster& LandMask(const std::string& folder) {
  static const CMapRaster mask = MakeLandMask(folder);
  return mask;
}

}  // namespace

CScenarioSource::CScenarioSource(CKavrelDoc& document, std::string strFolder, const CTableRow& row)
    : doc(document),
      folder(std::move(strFolder)),
      settings(row),
      nNumber(row.Int("number")),
      nTurn(ReadTurn(row.Needed("start"), row)),
      land(LandMask(folder)) {
  const bool bBefore = nTurn < TurnOf(1941, 12, 1);
  for (const auto& entry : std::filesystem::directory_iterator(folder + "/scenario/history")) {
    const int nMonth = ReadTurn(entry.path().filename(), row);
    const bool bTellsBefore = nMonth < TurnOf(1941, 12, 1);
    constexpr int kMonth = 10;
    if (bBefore == bTellsBefore && (bBefore ? nMonth + kMonth > nTurn : nMonth <= nTurn))
      m_changes.push_back(entry.path());
  }
  std::ranges::sort(m_changes);
  if (bBefore) std::ranges::reverse(m_changes);
  for (const std::string& change : row.List("changes")) m_changes.push_back(folder + "/scenario/" + change);
}

std::vector<CTableRow> CScenarioSource::ReadChanges(const std::string& name) const {
  std::vector<CTableRow> all;
  for (const std::string& change : m_changes) {
    const std::string path = change + "/" + name + ".txt";
    if (!std::filesystem::exists(path)) continue;
    const std::vector<CTableRow> rows = ReadTable(path);
    all.insert(all.end(), rows.begin(), rows.end());
  }
  return all;
}

const std::vector<CTableRow>& CScenarioSource::Read(const std::string& name) const {
  const auto [table, isNew] = m_tables.try_emplace(name);
  std::vector<CTableRow>& rows = table->second;
  if (!isNew) return rows;
  rows = ReadTable(folder + "/scenario/" + name + ".txt");
  for (const CTableRow& change : ReadChanges(name)) {
    const std::string key = change.Needed("name");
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

CBase& CScenarioSource::FindBase(const CTableRow& row, const std::string& name) const {
  if (name.starts_with("off:")) {
    if (CBase* p = doc.GetOffMapBase(ToInt(name.substr(4), row))) return *p;
    row.Fail("there is no base " + name);
  }
  return Find(doc.GetBaseArray(), name, row);
}
