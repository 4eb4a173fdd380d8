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
      land(LandMask(folder)) {}

std::vector<CTableRow> CScenarioSource::ReadChanges(const std::string& name) const {
  const std::string path = folder + "/scenario/" + settings.Text("changes", "none") + "/" + name + ".txt";
  return std::filesystem::exists(path) ? ReadTable(path) : std::vector<CTableRow>();
}

std::vector<CTableRow> CScenarioSource::Read(const std::string& name) const {
  std::vector<CTableRow> rows = ReadTable(folder + "/scenario/" + name + ".txt");
  for (const CTableRow& change : ReadChanges(name)) {
    const std::string key = change.Needed("name");
    const auto it = std::ranges::find_if(rows, [&](const CTableRow& row) { return row.Text("name") == key; });
    if (it == rows.end())
      rows.push_back(change);
    else if (change.Has("gone"))
      rows.erase(it);
    else
      *it = it->With(change);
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
