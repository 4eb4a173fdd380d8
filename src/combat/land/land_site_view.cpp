#include "combat/land/land_site_view.h"

#include <algorithm>

#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/state_rules.h"
#include "doc/terrain.h"
#include "doc/weather_queries.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {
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
    aCells[kEntrenchmentRate] =
        FormatTenths(base.GetEntrenchmentRate(seen.m_LandList.SumTroopsAndGuns(), seen.m_nEntrenchment));
  }
  return aCells;
}

std::string GetLastSeenText(CKavrelDoc& doc, const CBase& base) {
  const int nSeen = CheckFlags[CF_DATA_FREE] ? doc.GetSinarioHeader().m_nDate : base.m_nLastReconnaissance;
  return nSeen < 0 ? "----年--月--ﾀｰﾝ" : CDays(nSeen).FormatPadded();
}

std::vector<CListCell> GetLandStrength(const CLandList& force) {
  return {Format("%4d", force.CountTroops(kBoth)), Format("%4d", force.CountVehicles(kBoth)),
          Format("%4d", force.CountGuns(kBoth)), FormatCompactNumber(force.CountRearUnits(kBoth))};
}

CListCell FormatGuard(CKavrelDoc& doc, const CBase& base, const CLandList& units) {
  const int nGuard = units.GetGuardStrength();
  const int nRequired = GetRequiredGarrison(doc, base);
  if (nRequired < 0) return Format("%4d/----", nGuard);
  return {Format("%4d/%4d", nGuard, nRequired), nGuard < nRequired ? kRed : nGuard >= 4 * nRequired ? kCyan : kWhite};
}

bool MayLeaveBase(const CBase& source, const CBase& target, const CLandList& force, const CLandList& remaining) {
  constexpr int kEnough = 4;  // one man for so many who go
  const int nTroops = remaining.CountTroops(kBoth);
  if (nTroops * kEnough >= force.CountTroops(kBoth)) return true;
  const auto& neighbours = source.m_pAdjacentBase;
  const auto pEnemy =
      std::ranges::find_if(neighbours, [&](const CBase* p) { return p && p != &target && p->IsAllied(); });
  return pEnemy == neighbours.end() ||
         AskYesNo(Format("%sに残る兵員は%dで、%sから攻められると奪われかねません。\nこのまま進攻しますか？",
                         source.GetName(), nTroops, (*pEnemy)->GetName())) == 1;
}

std::string ExplainNoAmmunition(int nTransportCapacity) {
  return nTransportCapacity > 0 ? "弾薬がありません" : "弾薬を運ぶ軍馬・トラックがありません";
}

bool GoesWithAmmunition(int nAmmunition, int nNeed, int nTransportCapacity) {
  if (nAmmunition >= nNeed) return true;
  const char* const pszWhy = nAmmunition < nTransportCapacity ? "" : "もっと運ぶには、軍馬かトラックが要ります。\n";
  return AskYesNo(Format("弾薬が必要量の%dtに足りず、すぐに尽きます。\n%sこのまま進攻しますか？", nNeed, pszWhy)) == 1;
}
