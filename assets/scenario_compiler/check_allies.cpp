// What the computer player needs: without one of these some part of the Allied side stands still.
#include <algorithm>
#include <functional>
#include <map>
#include <set>

#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_rute.h"
#include "data/forces/army.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/land_block.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_name.h"
#include "data/forces/us_class_names.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "platform/line_stepper.h"
#include "scenario_compiler/checklist.h"
#include "tables/assets_folder.h"
#include "tables/map_outline.h"

namespace {

void CheckNations(CChecklist& list) {
  const CNationalArray& nations = list.doc.GetNationalArray();
  list.Demand(nations.GetSize() == kNationCount, "there must be exactly fifteen nations");
  for (int i = 0; i < std::min(nations.GetSize(), static_cast<int>(kNationCount)); ++i) {
    const CNational& nation = *nations[i];
    list.Demand(nation.m_strName == NationNames[i],
                "nation " + nation.m_strName + ": stands in the place of " + NationNames[i]);
    list.Demand(nation.IsAlliedPower() == (nation.m_nWarStartTurn >= 0),
                "nation " + nation.m_strName +
                    ": the turn of its entry into the war must be set when, and only when, it fights");
    if (i <= kNationSovietUnion)
      list.Demand(nation.m_Stock.GetCategoryCount(0) > 0, "nation " + nation.m_strName + ": has no weapons in reserve");
  }
}

// ---- classes and types by name

void CheckNamedClasses(CChecklist& list) {
  const CClassArray& classes = list.doc.GetClassArray();
  const auto need = [&](const std::string& name, int nType = -1, int nCargo = 0) {
    const CClass* p = classes.FindByName(name);
    list.Demand(p && (nType < 0 || p->m_nType == nType) && p->m_nCargo >= nCargo,
                "class " + name + ": must be there" +
                    (nType < 0 ? "" : std::string(" as ") + ShipTypeTable[nType].pszName) +
                    (nCargo ? " with room for " + std::to_string(nCargo) : ""));
  };
  need("兵員輸送船", kTransport, 11000), need("連合中速ﾀﾝｶｰ", kTanker, 16500), need("連合低速ﾀﾝｶｰ", kTanker);
  need("連合貨物船", kTransport), need("超大型輸送船"), need("LST"), need("LSD");
  for (const char* pszName : {"ﾀﾝﾊﾞｰ", "ｶﾞﾄｰ", "ﾊﾞﾗｵ", "ﾃﾝﾁ", "ｶﾞﾋﾟｰ", "ｶﾞﾄｰ改", "ﾊﾞﾗｵ改", "S型潜水艦", "T型潜水艦"})
    need(pszName, kSubmarine);
  for (const char* pszName : {"A型駆逐艦", "U型駆逐艦", "ﾊﾞﾄﾙ"}) need(pszName, kDestroyer);
  for (const char* pszName :
       {"ｱﾗｽｶ",       "ｸﾘｰﾌﾞﾗﾝﾄﾞ",  "ﾌｧｰｺﾞ",     "ﾊﾞﾙﾁﾓｱ",       "ｵﾚｺﾞﾝｼﾃｨ", "ｳｰｽﾀｰ",  "ﾃﾞ･ﾓｲﾝ",    "ｻｳｽﾀﾞｺﾀ", "ｱｲｵﾜ",
        "ﾓﾝﾀﾅ",       "ﾐｯﾄﾞｳｪｰ",    "ｴｾｯｸｽ",     "ｲﾝﾃﾞｨﾍﾟﾝﾃﾞﾝｽ", "ｻｲﾊﾟﾝ",    "ﾈﾊﾞﾀﾞ",  "ｱﾘｿﾞﾅ",     "ﾃﾈｼｰ",    "ｺﾛﾗﾄﾞ",
        "ﾈﾊﾞﾀﾞ:対空", "ｱﾘｿﾞﾅ:対空", "ﾃﾈｼｰ:対空", "ｺﾛﾗﾄﾞ:対空",   "ﾚｷｼﾝﾄﾝ",   "特型潜", "大型輸送潜"})
    need(pszName);

  using namespace us_class;
  for (const char* pszName : kDestroyers) need(pszName, kDestroyer);
  for (const char* pszName : kAntiSubRefits) need(pszName), need(std::string(pszName) + ":対潜");
  need(kOldDestroyer, kDestroyer), need(kOldAntiSub), need(kOldFastTransport, kSmallTransport);
  need(kOldMinesweeper, kMinesweeper), need(kOldMinelayer, kSmallMinelayer), need(kEscort, 20);
  need(kFastTransport, kSmallTransport), need(kNewMinesweeper, kMinesweeper), need(kNewMinelayer, kSmallMinelayer);
  if (const CClass* p = classes.FindByName(kOldDestroyer))
    list.Demand(p->m_pBody && p->m_pBody->m_strName == kOldDestroyer,
                std::string("class ") + kOldDestroyer + ": its hull must bear the same name");
}

void CheckCarrierAircraft(CChecklist& list) {
  const CAirArray& airs = list.doc.GetAirArray();
  for (const int nNation : {static_cast<int>(CAir::kUsa), static_cast<int>(CAir::kBritain)}) {
    const std::string strNation = nNation == CAir::kUsa ? "米国" : "英国";
    for (const int nLevel : {50, 60}) {
      list.Demand(airs.FindBestCarrierFighter(nNation, nLevel), strNation + ": no carrier fighter at the start");
      list.Demand(airs.FindBestCarrierNightFighter(nNation, nLevel), strNation + ": no carrier fighter for the night");
      list.Demand(airs.FindBestCarrierDiveBomber(nNation, nLevel), strNation + ": no carrier dive bomber at the start");
    }
    list.Demand(airs.FindBestCarrierTorpedoBomber(nNation), strNation + ": no torpedo aircraft at the start");
  }
  for (const int nNation : {CAir::kUsa, CAir::kBritain, CAir::kSovietUnion, CAir::kNetherlands, CAir::kFrance})
    list.Demand(airs.FindBestShipFloatPlane(nNation),
                "nation " + std::to_string(nNation) + ": no ship-borne float plane");
  list.Demand(airs.FindPbyType() && airs.FindSunderlandType() && airs.FindLincolnType(),
              "one of the marks ＰＢＹ, サンダーランド, リンカーン stands on no aircraft");
  for (const char* pszName : {"B29重爆", "B32重爆", "B36重爆", "PBY飛行艇", "F4F8艦戦", "B25B軽爆"})
    list.Demand(airs.FindByName(pszName), std::string("aircraft ") + pszName + ": is missing");
  list.Demand(list.doc.GetAirCategoryArray().FindByName("C16(ソ重爆)"), "air category C16(ソ重爆): is missing");
}

void CheckWeaponLines(CChecklist& list) {
  const CLandBlockArray& lines = list.doc.GetLandBlockArray();
  for (const char* pszName :
       {"米迫撃砲系列", "米野砲系列", "米重砲系列", "米対戦車砲系列", "米戦車系列１", "米戦車系列２", "米軽対空砲系列",
        "英野砲系列２", "英迫撃砲系列", "英対戦車砲系列", "米重対空砲系列", "米要塞砲系列", "英重対空砲系列",
        "英要塞砲系列", "ソ連重対空砲系列", "ソ連要塞砲系列", "中国野砲系列"}) {
    const CLandBlock* p = lines.GetAt(lines.FindByName(pszName));
    const CLand* pLatest = p ? p->GetLatestProducible() : nullptr;
    list.Demand(pLatest, std::string("weapon line ") + pszName + ": nothing of it is built at the start");
    if (pLatest && std::string_view(pszName).starts_with("米戦車"))
      list.Demand(pLatest->m_nSeaCost <= 700,
                  pLatest->m_strName + ": takes more than 700 by sea; landings would have no tanks");
    if (pLatest && std::string_view(pszName) == "米軽対空砲系列")
      list.Demand(pLatest->m_nSeaCost <= 300, pLatest->m_strName + ": takes more than 300 by sea");
  }
  list.Demand(lines.FindByName("米戦車系列１") != 0, "weapon line 米戦車系列１ must not be the first");
  for (const int nNation : {static_cast<int>(kJapanese), static_cast<int>(kAlliedForces), static_cast<int>(kNeutral)})
    for (const auto pRole : LandRoles)
      list.Demand(list.doc.GetLandArray().FindRole(nNation, pRole) >= 0,
                  std::string(NationalityNames[nNation]) + ": one of the eight roles has no weapon");
  for (const char* pszName :
       {"改造38式野砲", "94式37mm対戦車砲", "92式歩兵砲", "98式20mm高射機関砲", "88式75mm高射砲", "日本軍要塞砲",
        "25ﾎﾟﾝﾄﾞ野砲", "2ﾎﾟﾝﾄﾞ対戦車砲", "3ｲﾝﾁ迫撃砲", "ﾎﾞﾌｫｰｽ40㎜高射機関砲", "3.7ｲﾝﾁ高射砲", "英軍要塞砲",
        "M2型105㎜榴弾砲", "M3型37㎜対戦車砲", "M1型81㎜迫撃砲", "M16対空自走砲", "M1型90㎜高射砲", "米軍要塞砲"})
    list.Demand(list.doc.GetLandArray().FindByName(pszName),
                std::string("land weapon ") + pszName + ": is missing; neutral weapons turn into it");
}

// ---- armies, air bases, theatres

void CheckArmies(CChecklist& list) {
  const int nNow = list.doc.GetSinarioHeader().m_nDate;
  for (CBase* pBase : list.doc.GetBaseArray()) {
    if (pBase->IsJapanese()) continue;
    int nUnattached = 0;
    bool bAirReady = false;
    for (CArmy* p : list.doc.GetArmyArray()) {
      if (p->m_pBase != pBase) continue;
      nUnattached += p->IsUnattachedForce();
      if (!p->IsGarrisonForce() && !p->IsMarineForce()) continue;
      const CFixLand* pTable = p->m_pFixLand;
      const int nStage = pTable ? pTable->GetStageIndex(nNow) : 0;
      bAirReady |= pTable && p->HasMaintenanceTroops() && pTable->m_aStages[nStage].m_Materials.GetLightOilAmount() > 0;
    }
    list.Demand(nUnattached == 1, "base " + pBase->m_strName + ": must have exactly one unattached army");
    list.Demand(bAirReady || pBase->m_aAirEstablishment[0] + pBase->m_aAirEstablishment[1] == 0,
                "base " + pBase->m_strName + ": no maintenance troops with light oil for its aircraft");
  }
  for (const CFixLand* p : list.doc.GetFixLandArray()) {
    int nLast = 0;
    while (nLast + 1 < CFixLand::kStages && p->m_aStages[nLast + 1].m_nLastTurn != -1) ++nLast;
    list.Demand(p->m_aStages[nLast].m_nLastTurn == 8401,
                "establishment " + p->m_strName + ": its last stage must be open");
    const bool bBritish = std::ranges::any_of(
        p->m_aBlocks, [](const auto& b) { return b.m_pBlock && b.m_pBlock->m_strName.starts_with("英"); });
    list.Demand(p->m_strName.find("英") == std::string::npos || bBritish || p->m_strName == "英鉄道隊",
                "establishment " + p->m_strName + ": 英 in the name moves its dates with Britain's");
  }
  for (const char* pszName : {"ソ連タイプ１", "ソ連タイプ２", "ソ連タイプ３"})
    list.Demand(list.doc.GetFixLandArray().FindByName(pszName),
                std::string("establishment ") + pszName + ": is missing");
  for (const CArmyRute* p : list.doc.GetArmyRuteArray())
    for (size_t i = 0; i + 1 < p->m_aBases.size(); ++i)
      list.Demand(p->m_aBases[i]->IndexOfNeighbour(p->m_aBases[i + 1]) >= 0,
                  "advance route " + p->m_strName + ": no road from " + p->m_aBases[i]->m_strName + " to " +
                      p->m_aBases[i + 1]->m_strName);
}

void CheckAirBases(CChecklist& list) {
  std::set<int> kinds;
  for (CBase* p : list.doc.GetBaseArray()) {
    if (p->m_nAppearanceKind == 0) continue;
    kinds.insert(p->m_nAppearanceKind);
    list.Demand(p->m_AirList.GetTotalAircraft() > 0,
                "base " + p->m_strName + ": has no aircraft; flying boats at least belong there");
    if (p->m_nAppearanceKind == 4) continue;  // China's arrive at the base itself
    list.Demand(p->m_pLinkedBase && p->m_pLinkedBase->m_bOffMap && p->m_pLinkedBase->m_pLinkedBase == p,
                "base " + p->m_strName + ": aircraft appear here, so it needs a base beyond the map, linked both ways");
  }
  for (const int nKind : {1, 3, 5, 6, 7})
    list.Demand(kinds.contains(nKind), "no base lets aircraft of kind " + std::to_string(nKind) + " appear");

  // Aircraft advance routes without a circle.
  std::map<const CBase*, std::vector<const CBase*>> next;
  for (const CAirRute* p : list.doc.GetAirRuteArray()) next[p->m_pFrom].push_back(p->m_pTo);
  std::set<const CBase*> done, open;
  const std::function<void(const CBase*)> walk = [&](const CBase* p) {
    list.Demand(!open.contains(p),
                "air routes lead in a circle through " + p->m_strName + "; the search would never end");
    if (open.contains(p) || !done.insert(p).second) return;
    open.insert(p);
    for (const CBase* pNext : next[p]) walk(pNext);
    open.erase(p);
  };
  for (const CAirRute* p : list.doc.GetAirRuteArray()) walk(p->m_pFrom);
}

void CheckTheatres(CChecklist& list) {
  CBaseArray centres = list.doc.GetBaseArray().GetSectorCentres();
  centres.SortBySectorNumber();
  list.Demand(centres.GetSize() == 9, "there must be nine theatres");
  for (int i = 0; i < centres.GetSize(); ++i) {
    const CBase& centre = *centres[i];
    list.Demand(centre.m_nSector == i, "theatre " + centre.m_strName + ": the numbers 0 to 8 must follow each other");
    list.Demand(centre.m_nPortSize == 3 && !centre.m_aFirstClassBases.empty() && !centre.m_aSecondClassBases.empty(),
                "theatre " + centre.m_strName + ": needs a large port and both lists of bases");
  }
  if (centres.GetSize() == 9) list.Demand(centres[8]->m_strName == "ﾎﾛﾑｼﾛ", "the last theatre must be ﾎﾛﾑｼﾛ");
  const CSinarioHeader& header = list.doc.GetSinarioHeader();
  if (CDays(header.m_nStartTurn).m_nYear == 1945)
    list.Demand(header.m_pTheatreCentre && header.m_pTheatreCentre->m_strName == "沖縄",
                "a start in 1945 has its centre in 沖縄");
}

// ---- beyond the map

void CheckOffMap(CChecklist& list) {
  const CBaseArray& bases = list.doc.GetOffMapBaseArray();
  list.Demand(bases.GetSize() >= 65, "there must be 65 bases beyond the map");
  if (bases.GetSize() < 65) return;
  int nIndustry = 0;
  std::set<int> west, east;
  for (int i = 15; i <= 38; ++i) {
    const CBase& base = *bases[i];
    (i <= 22 ? west : east).insert(base.m_nFactoryKind);
    if (i > 22) continue;
    nIndustry += base.m_nProductionPower;
    list.Demand(base.m_nBaseType == kUsWestCoast && base.m_nFactoryKind >= kUsAirFactory,
                "base " + base.m_strName + ": the west coast needs its type and a factory");
    list.Demand(std::ranges::any_of(list.doc.GetArmyArray(),
                                    [&](const CArmy* p) { return p->m_pBase == &base && p->IsUsMainlandForce(); }),
                "base " + base.m_strName + ": without its army no fighter would rise");
  }
  list.Demand(nIndustry >= 1000, "the west coast produces less than 1,000");
  for (const int nKind : {kUsAirFactory, kUsLandWeaponFactory, kUsShipyard})
    list.Demand(west.contains(nKind) && east.contains(nKind),
                std::string(FactoryNames[nKind]) + ": missing in the west or the east");
  for (const CBase* p : bases) list.Demand(p->m_nClimateZone >= 0, "base " + p->m_strName + ": needs a weather area");
}

void CheckFleets(CChecklist& list) {
  const CShipArray& ships = list.doc.GetShipArray();
  const auto need = [&](const std::string& name, int nOffMap, int nMerchants, int nEscorts) {
    CForce* p = list.doc.GetForceArray().FindByName(name);
    const CShipArray here = ships.GetShipsAt(p);
    const int nFound = here.Count([](const CShip& ship) { return ship.m_pClass->GetTypeGroup() == kGroupMerchant; });
    list.Demand(p && p->m_pLink == list.doc.GetOffMapBase(nOffMap) && nFound >= nMerchants &&
                    here.GetSize() - nFound >= nEscorts,
                "fleet " + name + ": must lie at off:" + std::to_string(nOffMap) + " with " +
                    std::to_string(nMerchants) + " merchants and " + std::to_string(nEscorts) + " escorts");
  };
  need("米第１船団", 11, 20, 5), need("米第２船団", 11, 20, 5), need("インド洋英船団", 8, 20, 4),
      need("濠州英船団", 12, 20, 4);
  need("英大西洋哨戒隊", 9, 0, 5), need("米大西洋哨戒隊", 9, 0, 5), need("米太平洋哨戒隊", 10, 0, 5);
  constexpr int kPreset[13] = {0, 0, 0, 0, 0, 0, 0, 0, 2, 5, 9, 9, 12};
  for (int i = 1; i <= kPreset[std::clamp(list.doc.GetSinarioHeader().m_nNumber, 0, 12)]; ++i) {
    const std::string name = "連合軍第" + std::to_string(i) + "艦隊";
    CForce* p = list.doc.GetForceArray().FindByName(name);
    list.Demand(p && !ships.GetShipsAt(p).IsEmpty(), "fleet " + name + ": this scenario starts with it");
  }
  for (const CForce* p : list.doc.GetForceArray()) {
    const CShipArray here = ships.GetShipsAt(p);
    const auto count = [&](int nCategory) {
      return here.Count([&](const CShip& s) { return s.m_pClass->GetShipCategory() == nCategory; });
    };
    list.Demand(!here.IsEmpty(), "fleet " + p->m_strName + ": has no ships");
    list.Demand(
        p->m_bFleet ? count(kCategorySubmarine) == 0 && count(kCategoryMajor) <= 20 && count(kCategorySmall) <= 20 &&
                          count(kCategoryMerchant) <= 20
                    : count(kCategorySubmarine) == here.GetSize() && here.GetSize() <= 10,
        "fleet " + p->m_strName + ": up to 20 large ships, 20 small ones and 20 merchants, or 10 submarines alone");
  }
}

void CheckNames(CChecklist& list) {
  std::array<int, kShipNameCategories> free{};
  std::set<int> used;
  for (const CShip* p : list.doc.GetShipArray()) used.insert(p->m_nNameId);
  const CShipNameArray& names = GetShipNames();
  for (int i = 0; i < names.GetSize(); ++i) free[names[i]->m_nCategory] += !used.contains(i);
  for (const int nCategory : {9, 10, 11, 12, 13, 14, 16, 18, 19})
    list.Demand(free[nCategory] > 0,
                std::string(ShipNameCategoryNames[nCategory]) + ": no free names; such ships would not be built");
  for (const CCPUShipProduct* p : list.doc.Campaign().m_aCPUShipProducts[1])
    list.Demand(p->m_nNameId >= 0, "British schedule, " + p->m_pClass->m_strName + ": needs a name");
}

// ---- sea routes

bool IsLegClear(const CMapRaster& land, CPoint from, CPoint to) {
  CLineStepper line;
  line.Init(from, to);
  for (line.Advance(); line.GetPoint().IsSet(); line.Advance()) {
    const CPoint p = line.GetPoint();
    if (land.Contains(p.x, p.y) && land.At(p.x, p.y)) return false;
  }
  return true;
}

void CheckSeaRoutes(CChecklist& list) {
  static const CMapRaster land = MakeLandMask(AssetsFolder());
  const CRuteArray& routes = list.doc.GetUsaRuteArray();
  std::map<std::pair<const CBase*, const CBase*>, int> pairs;
  for (const CRute* p : routes) ++pairs[{p->m_pStart, p->m_pEnd}];
  std::map<const CBase*, int> patrols;
  for (const CRute* p : routes) {
    const std::string name = "route " + p->GetEndsText() + " " + p->m_strName;
    list.Demand(p->GetPointCount() >= 3, name + ": has fewer than three points");
    for (int i = 0; i + 1 < p->GetPointCount(); ++i)
      list.Demand(IsLegClear(land, p->GetPoint(i), p->GetPoint(i + 1)), name + ": runs over land");
    if (p->m_bSubmarine) {
      ++patrols[p->m_pStart];
      const bool bUs = p->m_pStart == list.doc.GetOffMapBase(0);
      const CClass* pType = list.doc.GetClassArray().FindByName(bUs                      ? "ｶﾞﾄｰ"
                                                                : p->m_pStart->m_bOffMap ? "T型潜水艦"
                                                                                         : "ｼﾁｭｰｶ");
      list.Demand(pType && p->GetLengthKm() < pType->GetRange() - (bUs ? 1000 : 0),
                  name + ": " + std::to_string(p->GetLengthKm()) + " km are too long for the submarines");
      continue;
    }
    list.Demand(pairs[{p->m_pStart, p->m_pEnd}] == pairs[{p->m_pEnd, p->m_pStart}], name + ": has no way back");
  }
  const CBaseArray& bases = list.doc.GetBaseArray();
  CBase* pWest = list.doc.GetOffMapBase(0);
  for (const CBase* pStart :
       {pWest, list.doc.GetOffMapBase(7), bases.FindByName("ｳﾗｼﾞｵｽﾄｯｸ"), bases.FindByName("ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ")})
    list.Demand(patrols[pStart] >= 3,
                "submarines of " + pStart->m_strName + ": need three patrols, as a used one is blocked");

  const auto joined = [&](const CBase* pFrom, const CBase* pTo) {
    list.Demand(pairs[{pFrom, pTo}] > 0, "no route leads from " + pFrom->m_strName + " to " + pTo->m_strName);
  };
  for (CBase* pCentre : bases.GetSectorCentres()) {
    joined(pWest, pCentre);
    for (const auto* pList : {&pCentre->m_aFirstClassBases, &pCentre->m_aSecondClassBases})
      for (const CLink<CBase>& base : *pList) joined(pWest, base), joined(pCentre, base);
  }
  for (const CArmy* p : list.doc.GetArmyArray())
    if (p->IsMarineForce()) joined(p->m_nNationality == kAmerican ? pWest : list.doc.GetOffMapBase(7), p->m_pBase);
  const std::pair<const char*, const char*> kNamed[] = {{"", "上陸　→ｿﾛﾝ①"},
                                                        {"", "補充・上陸　→ｳﾙｯﾌﾟ①"},
                                                        {"", "補充・上陸　→Pﾀﾞｰｳｨﾝ①"},
                                                        {"", "補充・上陸　→ﾐﾐｶ①"},
                                                        {"ﾒｼﾞｭﾛ", "打撃・機動　→ｻﾝﾀｸﾙｰｽﾞ①"},
                                                        {"ﾆｭｰｶﾚﾄﾞﾆｱ", "打撃・機動　→ﾌﾞｰｹﾞﾝﾋﾞﾙ①"},
                                                        {"ﾆｭｰｶﾚﾄﾞﾆｱ", "打撃・機動　→ﾌﾞｰｹﾞﾝﾋﾞﾙ②"},
                                                        {"ﾆｭｰｶﾚﾄﾞﾆｱ", "打撃・機動　→ﾀﾗﾜ①"},
                                                        {"ｴﾆｳｪﾄｸ", "打撃・機動　→ﾄﾗｯｸ①"},
                                                        {"ｴﾆｳｪﾄｸ", "打撃・機動　→ﾏｰｶｽ①"},
                                                        {"ｴﾆｳｪﾄｸ", "打撃・機動　→ｻｲﾊﾟﾝ①"},
                                                        {"", "補充・上陸　→ｻｲﾊﾟﾝ①"},
                                                        {"", "補充・上陸　→ｻｲﾊﾟﾝ③"},
                                                        {"", "補充・上陸　→ｸﾞｧﾑ①"},
                                                        {"", "補充・回航　→ﾎﾛﾑｼﾛ①"},
                                                        {"", "補充・回航　→ﾎﾛﾑｼﾛ②"},
                                                        {"", "補充・回航　→ﾎﾛﾑｼﾛ③"},
                                                        {"", "補充・上陸　→ｳｪｰｸ③"},
                                                        {"", "補充・上陸　→ﾍﾟﾘﾘｭｰ③"},
                                                        {"", "補充・上陸　→ﾃﾆｱﾝ①"},
                                                        {"", "上陸　→ﾅｳﾙ①"},
                                                        {"", "上陸　→ﾓｰﾄﾛｯｸ②"},
                                                        {"", "補充・回航　→ｳﾙｼｰ②"},
                                                        {"ｱｯｽﾞ", "打撃・上陸　→ﾍﾟﾅﾝ①"},
                                                        {"ｱｯｽﾞ", "打撃・上陸　→ﾘﾝｶﾞ②"},
                                                        {"ｱｯｽﾞ", "打撃・上陸　→ﾊﾞﾝｼﾞｪﾙﾏｼﾝ①"},
                                                        {"", "補充・回航　→沖縄②"}};
  for (const auto& [pszFrom, pszName] : kNamed)
    list.Demand(routes.FindByName(*pszFrom ? bases.FindByName(pszFrom) : pWest, pszName),
                std::string("route ") + pszName + ": is missing, and fleets look for it");
}

}  // namespace

void CheckAllies(CChecklist& list) {
  CheckNations(list);
  CheckNamedClasses(list);
  CheckCarrierAircraft(list);
  CheckWeaponLines(list);
  CheckArmies(list);
  CheckAirBases(list);
  CheckTheatres(list);
  CheckOffMap(list);
  CheckFleets(list);
  CheckNames(list);
  CheckSeaRoutes(list);
}
