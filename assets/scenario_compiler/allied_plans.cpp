// What the computer player goes by: theatres, air bases, establishments, the ways of armies and aircraft.
#include <algorithm>

#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_rute.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/land_block.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "scenario_compiler/source.h"

namespace {

// Fleets in port sail against an enemy who was seen within 1,680 km: the rules send slow ones as far as 1,620. They
// gather before the port, from where the way to him must be free of land.
void SetInterception(CBase& base) {
  constexpr int kRadius = 120;  // map units
  base.m_nInterceptionRadius = kRadius;
  base.m_ptInterceptionCentre = base.m_ptPortOutside;
}

void CompileTheatres(const CScenarioSource& source) {
  int nTheatre = 0;
  for (const CTableRow& row : source.Read("theatres")) {
    CBase& centre = source.FindBase(row, row.Needed("name"));
    centre.m_bSectorCentre = row.Int("centre", 1);
    if (centre.m_bSectorCentre) centre.m_nSector = nTheatre++;
    for (const std::string& name : row.List("near")) centre.AddFirstClassSectorBase(&source.FindBase(row, name));
    for (const std::string& name : row.List("far")) centre.AddSecondClassSectorBase(&source.FindBase(row, name));
    SetInterception(centre);
  }
  for (const char* name : {"ﾘﾝｶﾞ", "ｳﾗｼﾞｵｽﾄｯｸ"})
    if (CBase* p = source.doc.GetBaseArray().FindByName(name)) SetInterception(*p);
}

// What flies at an Allied base when the game starts: so much of its establishment, half of it the models before the
// current ones unless they are retired. Australians are there from the beginning, as are flying boats where they
// appear.
void StationAircraft(CBase& base, int nPercent, int nTurn) {
  constexpr int kAustralians = 20, kCatalinas = 24;
  const auto& [nFighters, nBombers, nBoats] = base.m_aAirEstablishment;
  const auto isBomber = [](const CAirCategory* p) {
    return p && (p->m_nKind == CAirCategory::kLightBombers || p->m_nKind == CAirCategory::kHeavyBombers);
  };
  const bool bAmericans =
      base.m_nAppearanceKind == kAmericansAppear || base.m_nAppearanceKind == kAmericansAndAustraliansAppear;
  const int nBomberKinds = static_cast<int>(std::ranges::count_if(base.m_pAirCategory, isBomber));
  const auto countOf = [&](const CAirCategory& category) {
    if (isBomber(&category)) return nBombers * nPercent / 100 / nBomberKinds;
    switch (category.m_nKind) {
      case CAirCategory::kDayFighters:
        return nFighters * nPercent / 100;
      case CAirCategory::kFlyingBoats:
        return bAmericans ? kCatalinas : nPercent || base.m_nAppearanceKind ? nBoats : 0;
      case CAirCategory::kAustralian:  // beyond the map they would take the places of what is built there for the front
        return base.m_bOffMap ? 0 : kAustralians;
      default:
        return 0;
    }
  };
  for (const CAirCategory* p : base.m_pAirCategory) {
    // The newest type that the field is long enough for, and the one before it.
    const auto canStart = [&](int i) { return p->m_aTypes.GetAt(i)->m_nLaunchLevel <= base.m_nAirfieldCapacity; };
    int nCurrent = p ? p->GetLatestProducibleIndex() : -1;
    while (nCurrent >= 0 && !p->m_aTypes.GetAt(nCurrent)->IsSeaplane() && !canStart(nCurrent)) --nCurrent;
    if (nCurrent < 0) continue;
    const bool bBefore =
        nCurrent > 0 && canStart(nCurrent - 1) && p->m_aTypes.GetAt(nCurrent - 1)->m_nObsoleteTurn > nTurn;
    const int nBefore = bBefore ? nCurrent - 1 : nCurrent;
    const int n = countOf(*p);
    if (!n) continue;
    base.m_AirList.Of(p->m_aTypes.GetAt(nCurrent)).m_nReady += (n + 1) / 2;
    base.m_AirList.Of(p->m_aTypes.GetAt(nBefore)).m_nReady += n / 2;
  }
}

void CompileAirBases(const CScenarioSource& source) {
  const int nPercent = source.nTurn < TurnOf(1941, 12, 1) ? 20 : source.nTurn < TurnOf(1943, 1, 1) ? 50 : 80;
  static const std::vector<std::string> kAppearance{"-", "米", "濠", "米濠", "中", "ソ", "英", "英艇"};
  for (const CTableRow& row : source.Read("allied_air_bases")) {
    CBase& base = source.FindBase(row, row.Needed("name"));
    base.m_aAirEstablishment = {row.Int("fighters"), row.Int("bombers"), row.Int("boats")};
    base.m_nAppearanceKind = row.Choice("appears", kAppearance);
    base.m_bFlyingBoatRelay = row.Int("relay");
    // Of each kind of its nation one category: the fighters by day and night, then the bombers.
    const std::string strNation = row.Needed("nation");
    int nSlot = 0;
    for (CAirCategory* p : source.doc.GetAirCategoryArray()) {
      const bool bOwn = p->m_strName.find("(" + strNation) != std::string::npos;
      const bool bAustralian = p->m_nKind == CAirCategory::kAustralian && base.m_nRegion == kRegionAustralia;
      if ((bOwn || bAustralian) && nSlot < static_cast<int>(base.m_pAirCategory.size()))
        base.m_pAirCategory[nSlot++] = p;
    }
    if (base.IsJapanese()) continue;
    const bool bBuiltUp = source.IsDue(row);
    StationAircraft(base, bBuiltUp ? nPercent : 0, source.nTurn);
    for (const char* pszColumn : {"aircraft", "before"}) {
      if (bBuiltUp && pszColumn == std::string_view("before")) continue;
      for (const auto& [type, n] : ReadNumbers(row, pszColumn))
        base.m_AirList.Of(&source.Find(source.doc.GetAirArray(), type, row)).m_nReady += n;
    }
  }
  // Australia's own bases hold its aircraft too.
  for (CBase* pBase : source.doc.GetBaseArray())
    if (pBase->m_nRegion == kRegionAustralia && !pBase->m_pAirCategory[0])
      for (CAirCategory* p : source.doc.GetAirCategoryArray())
        if (p->m_nKind == CAirCategory::kAustralian) pBase->m_pAirCategory[0] = p;
  // The factories at the west coast deliver what their front base flies. They guard themselves with as many fighters,
  // but keep few bombers: the long-range ones are built only where fewer than 30 bombers stand.
  constexpr int kBombersAtHome = 20;
  for (CBase* pBase : source.doc.GetOffMapBaseArray())
    if (pBase->m_pLinkedBase) {
      pBase->m_pAirCategory = pBase->m_pLinkedBase->m_pAirCategory;
      pBase->m_aAirEstablishment = pBase->m_pLinkedBase->m_aAirEstablishment;
      int& nBombers = pBase->m_aAirEstablishment[kBomberEstablishment];
      if (pBase->m_nBaseType == kUsWestCoast) nBombers = std::min(nBombers, kBombersAtHome);
      StationAircraft(*pBase, nPercent, source.nTurn);
    }
  // What is built for the islands near Japan isn't there yet.
  for (const CTableRow& row : source.Read("allied_air_bases")) {
    if (!row.Has("heavy")) continue;
    CBase& base = source.FindBase(row, row.Needed("name"));
    if (!base.m_pLinkedBase) row.Fail("no base beyond the map builds for this one");
    for (CBase* pBase : {&base, base.m_pLinkedBase.Get()})
      for (auto& pCategory : pBase->m_pAirCategory)
        if (pCategory && pCategory->m_nKind == CAirCategory::kHeavyBombers)
          pCategory = &source.Find(source.doc.GetAirCategoryArray(), row.Text("heavy"), row);
  }
}

void CompileAirRoutes(const CScenarioSource& source) {
  constexpr int kShareThatGoesOn = 100;                // percent of what the base doesn't need
  constexpr int kShortLeg = 2100, kOwnWayFrom = 8000;  // km: who flies as far as a B29 doesn't take the short legs
  const CTableRow place("air_routes.txt", {});
  for (const std::string& line : ReadChains("air_routes")) {
    const std::vector<std::string> names = SplitText(line, '>');
    for (size_t i = 0; i + 1 < names.size(); ++i) {
      CBase& from = source.FindBase(place, names[i]);
      CBase& to = source.FindBase(place, names[i + 1]);
      const auto& routes = source.doc.GetAirRuteArray();
      if (std::any_of(routes.begin(), routes.end(),
                      [&](const CAirRute* p) { return p->m_pFrom == &from && p->m_pTo == &to; }))
        continue;
      CAirRute& route = source.doc.AddAirRute();
      route.m_pFrom = &from;
      route.m_pTo = &to;
      route.m_nLimit = kShareThatGoesOn;
      if (PointDistance(from.m_ptPos, to.m_ptPos) * kKmPerMapUnit < kShortLeg) route.m_nDistance = kOwnWayFrom;
    }
  }
}

// ---- establishments

void ReadEstablishment(const CScenarioSource& source, const CTableRow& row, CFixLand& table, int nStage) {
  static const std::vector<std::string> kRoles{"歩兵", "騎兵",     "空挺", "整備兵",
                                               "工兵", "トラック", "軍馬", "ブルドーザー"};
  table.m_aStages[nStage].m_nLastTurn = row.Has("until") ? ReadTurn(row.Text("until"), row) - 1 : 8401;
  for (const auto& [unit, n] : ReadNumbers(row, "units")) {  // roles and weapon lines
    if (const auto role = std::ranges::find(kRoles, unit); role != kRoles.end()) {
      table.SetRoleCount(static_cast<int>(role - kRoles.begin()), nStage, n);
      continue;
    }
    CLandBlock& line = source.Find(source.doc.GetLandBlockArray(), unit, row);
    const auto slot = std::ranges::find_if(
        table.m_aBlocks, [&](const CFixLand::CBlockLine& b) { return !b.m_pBlock || b.m_pBlock == &line; });
    if (slot == table.m_aBlocks.end()) row.Fail("more than eight weapon lines");
    slot->m_pBlock = &line;
    slot->m_aCounts[nStage] = n;
  }
  for (const auto& [material, n] : ReadNumbers(row, "stock"))
    table.m_aStages[nStage].m_Materials.SetAmount(IndexIn(MaterialNames, material, row), n);
}

void CompileEstablishments(const CScenarioSource& source) {
  int nStage = 0;
  for (const CTableRow& row : source.Read("establishments")) {
    CFixLand* pTable = source.doc.GetFixLandArray().FindByName(row.Needed("name"));
    nStage = pTable ? nStage + 1 : 0;
    if (nStage >= CFixLand::kStages) row.Fail("more than six stages");
    if (!pTable) {
      pTable = &source.doc.AddFixLand();
      pTable->m_strName = row.Needed("name");
    }
    ReadEstablishment(source, row, *pTable, nStage);
  }
}

void CompileArmyRoutes(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("army_routes")) {
    CArmyRute& route = source.doc.AddArmyRute();
    route.m_strName = row.Needed("name");
    route.m_pNation = &source.Find(source.doc.GetNationalArray(), row.Needed("nation"), row);
    for (const std::string& name : row.List("bases", '>')) route.AppendBase(&source.FindBase(row, name));
  }
}

}  // namespace

void CompileAlliedPlans(CScenarioSource& source) {
  CompileTheatres(source);
  CompileAirBases(source);
  CompileAirRoutes(source);
  CompileEstablishments(source);
  CompileArmyRoutes(source);
}
