/*
 * Turns the garrison that a scenario row names into troops, trenches and stores at a Japanese
 * base. ReadGarrison splits the row's text into parts, looks each up in the garrisons table and
 * gathers the units and a supply level. PlaceJapaneseGarrison gives the units to the base, adds
 * ground crews, then derives the trenches from that list and the stores from the level. The base's
 * port and airfield sizes must be set beforehand, since crews and heavy oil depend on them.
 */
#include "scenario_compiler/garrisons.h"

#include <algorithm>

#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "scenario_compiler/source.h"

namespace {

void AddUnits(const CScenarioSource& source, const CTableRow& garrison, int nTimes, CLandList& list) {
  for (const auto& [unit, n] : ReadNumbers(garrison, "units"))
    list.Of(&source.Find(source.doc.GetLandArray(), unit, garrison)).m_nReady += n * nTimes;
}

void FillStores(const CScenarioSource& source, int nLevel, CBase& base) {
  for (const CTableRow& row : source.Read("supplies")) {
    if (row.Int("name") != nLevel) continue;
    base.m_StockNotMoved.SetAmount(kAmmunition, row.Int("ammunition"));
    base.m_StockNotMoved.SetAmount(kLightOil, row.Int("lightoil"));
    // Without a port the base gets a tenth, rounded down: 95 becomes 9.
    base.m_StockNotMoved.SetAmount(kHeavyOil, base.m_nPortSize ? row.Int("heavyoil") : row.Int("heavyoil") / 10);
    base.m_StockNotMoved.SetAmount(kCement, row.Int("cement"));
  }
}

}  // namespace

CGarrison ReadGarrison(const CScenarioSource& source, const CTableRow& row, const std::string& column) {
  const std::vector<CTableRow>& garrisons = source.Read("garrisons");
  CGarrison garrison;
  for (const std::string& part : row.List(column, '+')) {
    const std::vector<std::string> words = SplitText(part, '*');
    const auto it = std::ranges::find_if(garrisons, [&](const CTableRow& g) { return g.Text("name") == words[0]; });
    if (it == garrisons.end()) row.Fail("garrisons.txt has no " + words[0]);
    AddUnits(source, *it, words.size() > 1 ? ToInt(words[1], row) : 1, garrison.units);
    // The units of the parts add up, but their supply levels don't: 2 and 3 give 3.
    garrison.nSupply = std::max(garrison.nSupply, it->Int("supply"));
  }
  return garrison;
}

void PlaceJapaneseGarrison(const CScenarioSource& source, const CTableRow& row, CBase& base) {
  const CGarrison garrison = ReadGarrison(source, row, "garrison");
  base.m_LandList = garrison.units;
  // The ground crews of the airfield.
  CLandArray& lands = source.doc.GetLandArray();
  // A capacity of 40 brings 20 crews; below 26 it's the minimum of 12, also for a base that
  // qualifies by its port alone.
  if (base.m_nAirfieldCapacity >= CBase::kLandAirfield || base.m_nPortSize >= kMediumPort)
    base.m_LandList.Of(lands[lands.FindMaintenanceTroopType(kJapanese)]).m_nReady +=
        std::max(12, base.m_nAirfieldCapacity / 2);
  // Five points for each unit shelter it wholly. Who has been there for years has twice as many, so that bombs must
  // first break them down; who came after the tide had turned hasn't.
  const int nTrenches = source.nTurn < TurnOf(1943, 1, 1) ? 10 : 5;
  base.m_nEntrenchment = std::min(CBase::kMaxEntrenchment, base.m_LandList.CountNonRear(kBoth) * nTrenches);
  // A level in the row itself goes before the garrison's.
  FillStores(source, row.Int("supply", garrison.nSupply), base);
}
