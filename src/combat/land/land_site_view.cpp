/*
 * Turns a base's terrain, works and garrison into text cells for the screens. The enemy's view
 * starts from the full present facts and then covers or replaces those that reconnaissance has not
 * shown this turn.
 */
#include "combat/land/land_site_view.h"

#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/garrisons.h"
#include "doc/kavrel_doc.h"
#include "doc/local_weather.h"
#include "doc/terrain.h"
#include "platform/check_flags.h"
#include "platform/text.h"

namespace {
// Positions in the list that GetLandSite returns, which must shift together with it: the airfield
// is its ninth cell, so 8.
enum { kAirfield = 8, kEntrenchment, kEntrenchmentRate, kLandMines };
}

std::vector<CListCell> GetLandSite(CKavrelDoc& doc, const CBase& base, const CLandList& force) {
  return {RegionNames[base.m_nRegion],
          CitySizeNames[base.m_nCitySize],
          PortNames[base.m_nPortSize],
          Format("%s(%d)", LandAreaNames[base.m_nLandArea], base.GetLandCapacity()),
          TemperatureNames[GetTemperatureClass(doc, base)],
          TerrainNames[base.m_nTerrain],
          GroundNames[GetGroundState(doc, base)],
          FullWidth(GetTerrainLevel(doc, base)),
          std::to_string(base.m_nAirfieldCapacity),
          std::to_string(base.m_nEntrenchment),
          FormatTenths(base.GetEntrenchmentRate(force.SumTroopsAndGuns())),
          std::to_string(base.m_nLandMines)};
}

// Mines stay hidden even from reconnaissance of this turn; only CF_DATA_FREE shows them. A
// negative date means never seen, an earlier one takes the remembered summary, and today's leaves
// the present values standing.
std::vector<CListCell> GetEnemyLandSite(CKavrelDoc& doc, const CBase& base) {
  std::vector<CListCell> aCells = GetLandSite(doc, base, base.m_LandList);
  if (CheckFlags[CF_DATA_FREE]) return aCells;
  aCells[kLandMines] = "---";
  if (base.m_nLastReconnaissance < 0) {
    aCells[kAirfield] = aCells[kEntrenchmentRate] = "???";
    aCells[kEntrenchment] = "?????";
  } else if (base.m_nLastReconnaissance < doc.GetSinarioHeader().m_nDate) {
    const CBaseSummary& seen = base.m_Summary;
    aCells[kAirfield] = std::to_string(seen.m_nAirfieldCapacity);
    aCells[kEntrenchment] = std::to_string(seen.m_nEntrenchment);
    // Both the troops and the entrenchment come from the summary, so the rate doesn't give away
    // later changes.
    aCells[kEntrenchmentRate] =
        FormatTenths(base.GetEntrenchmentRate(seen.m_LandList.SumTroopsAndGuns(), seen.m_nEntrenchment));
  }
  return aCells;
}

// With CF_DATA_FREE every base counts as seen on the present turn, in line with GetEnemyLandSite.
std::string GetLastSeenText(CKavrelDoc& doc, const CBase& base) {
  const int nSeen = CheckFlags[CF_DATA_FREE] ? doc.GetSinarioHeader().m_nDate : base.m_nLastReconnaissance;
  return nSeen < 0 ? "----年--月--ﾀｰﾝ" : CDays(nSeen).FormatPadded();
}

// Ready and used units are counted together.
std::vector<CListCell> GetLandStrength(const CLandList& force) {
  return {Format("%4d", force.CountTroops(kBoth)), Format("%4d", force.CountVehicles(kBoth)),
          Format("%4d", force.CountGuns(kBoth)), FormatCompactNumber(force.CountRearUnits(kBoth))};
}
