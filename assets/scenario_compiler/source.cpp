#include "scenario_compiler/source.h"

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
      land(LandMask(folder)),
      m_changes(GetScenarioChanges(folder, row)) {}

const std::vector<CTableRow>& CScenarioSource::Read(const std::string& name) const {
  const auto [table, isNew] = m_tables.try_emplace(name);
  if (isNew) table->second = ReadChangedTable(folder, m_changes, name);
  return table->second;
}

CBase& CScenarioSource::FindBase(const CTableRow& row, const std::string& name) const {
  if (name.starts_with("off:")) {
    if (CBase* p = doc.GetOffMapBase(ToInt(name.substr(4), row))) return *p;
    row.Fail("there is no base " + name);
  }
  return Find(doc.GetBaseArray(), name, row);
}
