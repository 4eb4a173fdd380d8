// What the computer player needs: without one of these some part of the Allied side stands still.
#include <algorithm>
#include <functional>
#include <map>
#include <set>

#include "allies/carrier_aircraft.h"
#include "allies/theatre_loss.h"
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
#include "data/forces/special_mission.h"
#include "data/forces/us_class_names.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/base_nation.h"
#include "doc/campaign.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "scenario_compiler/checklist.h"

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

// Only a neutral nation's bases are neutral, and an ally's are Japanese.
void CheckSides(CChecklist& list) {
  const CNationalArray& nations = list.doc.GetNationalArray();
  if (nations.GetSize() != kNationCount) return;
  for (const CBase* p : list.doc.GetBaseArray()) {
    const CNational& owner = *GetBaseNation(list.doc, *p);
    const bool bNeutral = owner.m_nState == kNeutralNation || owner.m_nState == kFriendlyNeutral;
    list.Demand(p->IsNeutral() == bNeutral &&
                    (owner.m_nState != kAllyOfJapan || &owner == nations[kNationJapan] || p->IsJapanese()),
                "base " + p->m_strName + ": its side does not fit " + owner.m_strName + ", which is " +
                    NationStateNames[owner.m_nState]);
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
  for (const CClass* p : classes)
    list.Demand(p->m_nType != kSmallTransport || p->m_nNationality != kAmerican || p->m_nCargo >= 2000,
                "class " + p->m_strName + ": needs room for 2,000; else small landings come without ammunition");
  need("兵員輸送船", kTransport, 11000), need("連合中速ﾀﾝｶｰ", kTanker, 16500), need("連合低速ﾀﾝｶｰ", kTanker);
  need("連合貨物船", kTransport), need("超大型輸送船"), need("LST"), need("LSD");
  for (const char* pszName : {"ﾀﾝﾊﾞｰ", "ｶﾞﾄｰ", "ﾊﾞﾗｵ", "ﾃﾝﾁ", "ｶﾞﾋﾟｰ", "ｶﾞﾄｰ改", "ﾊﾞﾗｵ改", "S型潜水艦", "T型潜水艦"})
    need(pszName, kSubmarine);
  for (const char* pszName : {"ﾊﾝﾄ1型", "ﾊﾝﾄ2型", "ﾊﾝﾄ3型"}) need(pszName, kEscortDestroyer);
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
      list.Demand(FindBestCarrierFighter(airs, nNation, nLevel), strNation + ": no carrier fighter at the start");
      list.Demand(FindBestCarrierNightFighter(airs, nNation, nLevel), strNation + ": no carrier fighter for the night");
      list.Demand(FindBestCarrierDiveBomber(airs, nNation, nLevel),
                  strNation + ": no carrier dive bomber at the start");
    }
    list.Demand(FindBestCarrierTorpedoBomber(airs, nNation), strNation + ": no torpedo aircraft at the start");
  }
  for (const int nNation : {CAir::kUsa, CAir::kBritain, CAir::kSovietUnion, CAir::kNetherlands, CAir::kFrance})
    list.Demand(FindBestShipFloatPlane(airs, nNation),
                "nation " + std::to_string(nNation) + ": no ship-borne float plane");
  for (const auto& [pMark, pszMark] : {std::pair{&CAir::m_bPby, "ＰＢＹ"},
                                       {&CAir::m_bSunderland, "サンダーランド"},
                                       {&CAir::m_bLincoln, "リンカーン"}})
    list.Demand(airs.Find([&](const CAir& air) { return air.*pMark; }),
                std::string("the mark ") + pszMark + " stands on no aircraft");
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
    const CLandBlock* p = lines.FindByName(pszName);
    const CLand* pLatest = p ? p->GetLatestProducible() : nullptr;
    list.Demand(pLatest, std::string("weapon line ") + pszName + ": nothing of it is built at the start");
    if (pLatest && std::string_view(pszName).starts_with("米戦車"))
      list.Demand(pLatest->m_nSeaCost <= 700,
                  pLatest->m_strName + ": takes more than 700 by sea; landings would have no tanks");
    if (pLatest && std::string_view(pszName) == "米軽対空砲系列")
      list.Demand(pLatest->m_nSeaCost <= 300, pLatest->m_strName + ": takes more than 300 by sea");
  }
  for (const int nNation : {static_cast<int>(kJapanese), static_cast<int>(kAlliedForces), static_cast<int>(kNeutral)})
    for (const auto pRole : LandRoles)
      list.Demand(list.doc.GetLandArray().FindRole(nNation, pRole) >= 0,
                  std::string(NationalityNames[nNation]) + ": one of the eight roles has no weapon");
  for (const char* pszName :
       {"改造38式野砲",  "94式37mm対戦車砲", "92式歩兵砲",      "98式20mm高射機関砲", "88式75mm高射砲",
        "日本軍要塞砲",  "25ﾎﾟﾝﾄﾞ野砲",      "2ﾎﾟﾝﾄﾞ対戦車砲",  "3ｲﾝﾁ迫撃砲",         "ﾎﾞﾌｫｰｽ40㎜高射機関砲",
        "3.7ｲﾝﾁ高射砲",  "英軍要塞砲",       "M2型105㎜榴弾砲", "M3型37㎜対戦車砲",   "M1型81㎜迫撃砲",
        "M16対空自走砲", "M1型90㎜高射砲",   "米軍要塞砲",      "中立国野砲",         "中立国対戦車砲",
        "中立国迫撃砲",  "中立国高射機関砲", "中立国高射砲",    "中立国要塞砲"})
    list.Demand(list.doc.GetLandArray().FindByName(pszName),
                std::string("land weapon ") + pszName + ": is missing; neutral weapons turn into others");
  for (const char* pszSide : {"日本軍", "連合軍", "中立軍"})
    for (const char* pszRole :
         {"歩兵分隊", "騎兵分隊", "空挺分隊", "整備分隊", "工兵分隊", "ﾄﾗｯｸ", "輸送馬", "ﾌﾞﾙﾄﾞｰｻﾞｰ"})
      list.Demand(list.doc.GetLandArray().FindByName(std::string(pszSide) + pszRole),
                  std::string("land weapon ") + pszSide + pszRole + ": is missing; neutral weapons turn into others");
}

// ---- armies, air bases, theatres

void CheckArmies(CChecklist& list) {
  const int nNow = list.doc.GetSinarioHeader().m_nDate;
  const CArmyArray& armies = list.doc.GetArmyArray();
  for (CBase* pBase : list.doc.GetBaseArray()) {
    list.Demand(armies.FindUnattachedDesignatedTo(pBase),
                "base " + pBase->m_strName + ": no army takes in what the Allies land there");
    if (pBase->IsJapanese()) continue;
    int nUnattached = 0, nStaying = 0;
    bool bAirReady = false;
    for (CArmy* p : list.doc.GetArmyArray()) {
      if (p->m_pBase != pBase) continue;
      nUnattached += p->IsUnattachedForce();
      if (!p->IsGarrisonForce() && !p->IsMarineForce()) continue;
      nStaying += p->m_LandList.GetTotalExceptRear();
      const CFixLand* pTable = p->m_pFixLand;
      const int nStage = pTable ? pTable->GetStageIndex(nNow) : 0;
      bAirReady |= pTable && p->HasMaintenanceTroops() && pTable->m_aStages[nStage].m_Materials.GetLightOilAmount() > 0;
    }
    list.Demand(nStaying <= pBase->GetLandCapacity(),
                "base " + pBase->m_strName + ": more troops than its ground holds; nobody could come there any more");
    list.Demand(nUnattached == 1, "base " + pBase->m_strName + ": must have exactly one unattached army");
    const CArmy* pGarrison = armies.FindGarrisonAt(pBase);
    const std::string strTable = pGarrison && pGarrison->m_pFixLand ? pGarrison->m_pFixLand->m_strName : "";
    list.Demand((strTable != "米守備大" && strTable != "米守備中") || armies.FindMarineAt(pBase),
                "base " + pBase->m_strName + ": its Americans need a marine army, to which supplies are shipped");
    list.Demand(
        bAirReady ||
            pBase->m_aAirEstablishment[kFighterEstablishment] + pBase->m_aAirEstablishment[kBomberEstablishment] == 0,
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
  for (const CArmyRute* p : list.doc.GetArmyRuteArray()) {
    const CBase* pRear = p->m_aBases.GetAt(0) ? p->m_aBases.GetAt(0)->m_pLinkedBase : nullptr;
    const int nNation = list.doc.GetNationalArray().IndexOf(p->m_pNation);
    if (nNation == kNationBritain || nNation == kNationSovietUnion)
      list.Demand(pRear && pRear->m_bOffMap, "advance route " + p->m_strName +
                                                 ": its first base needs one beyond the map, where armies come from");
    for (size_t i = 0; i + 1 < p->m_aBases.size(); ++i)
      list.Demand(p->m_aBases[i]->IndexOfNeighbour(p->m_aBases[i + 1]) >= 0,
                  "advance route " + p->m_strName + ": no road from " + p->m_aBases[i]->m_strName + " to " +
                      p->m_aBases[i + 1]->m_strName);
  }
}

void CheckAirBases(CChecklist& list) {
  std::set<int> kinds;
  for (CBase* p : list.doc.GetBaseArray()) {
    if (p->m_nAppearanceKind == kNoAppearance) continue;
    kinds.insert(p->m_nAppearanceKind);
    list.Demand(p->m_AirList.GetTotalAircraft() > 0,
                "base " + p->m_strName + ": has no aircraft; flying boats at least belong there");
    if (p->m_nAppearanceKind == kChineseAppear) continue;  // they arrive at the base itself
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
    list.Demand(
        centre.m_nAirfieldCapacity >= 120 && centre.m_nInterceptionRadius > 0 && centre.m_ptInterceptionCentre.IsSet(),
        "theatre " + centre.m_strName + ": needs an airfield of 120 and a sea that its aircraft guard");
    for (const auto* pBases : {&centre.m_aFirstClassBases, &centre.m_aSecondClassBases})
      for (const CBase* p : *pBases)
        list.Demand(list.doc.GetArmyArray().FindMarineDesignatedTo(p),
                    "theatre " + centre.m_strName + ": no marines would hold " + p->m_strName + " after a landing");
    list.Demand(
        centre.m_nPortSize == kLargePort && !centre.m_aFirstClassBases.empty() && !centre.m_aSecondClassBases.empty(),
        "theatre " + centre.m_strName + ": needs a large port and both lists of bases");
  }
  CSinarioHeader& header = list.doc.GetSinarioHeader();
  const CLink<CBase> pCentre = header.m_pTheatreCentre;
  CheckTheatreCentre(list.doc);
  list.Demand(header.m_pTheatreCentre == pCentre,
              "the Allied centre has no marine army at half its strength and would go home");
  header.m_pTheatreCentre = pCentre;
  for (const CBase* pBase :
       {static_cast<const CBase*>(pCentre), static_cast<const CBase*>(list.doc.GetBaseArray().FindByName("ｱｯｽﾞ"))}) {
    if (!pBase || pBase->m_bOffMap || !pBase->IsAllied()) continue;
    const CArmy* pStore = list.doc.GetArmyArray().FindUnattachedAt(pBase);
    list.Demand(list.doc.GetArmyArray().FindMarineAt(pBase),
                "base " + pBase->m_strName + ": needs a marine army, to which supplies are shipped");
    list.Demand(pStore && pStore->GetMaterialTotal(kHeavyOil) >= 50000 &&
                    pStore->GetMaterialTotal(kLightOil) >= 10000 && pStore->GetMaterialTotal(kAmmunition) >= 20000,
                "base " + pBase->m_strName +
                    ": needs 50,000 heavy oil, 10,000 light oil and 20,000 ammunition; else no strikes start there");
  }
  if (centres.GetSize() == 9) list.Demand(centres[8]->m_strName == "ﾎﾛﾑｼﾛ", "the last theatre must be ﾎﾛﾑｼﾛ");
  if (CDays(header.m_nStartTurn).m_nYear == 1945)
    list.Demand(header.m_pTheatreCentre && header.m_pTheatreCentre->m_strName == "沖縄",
                "a start in 1945 has its centre in 沖縄");
}

// ---- beyond the map

void CheckOffMap(CChecklist& list) {
  const CBaseArray& bases = list.doc.GetOffMapBaseArray();
  list.Demand(bases.GetSize() >= kOffMapBases,
              "there must be " + std::to_string(kOffMapBases) + " bases beyond the map");
  if (bases.GetSize() < kOffMapBases) return;
  int nIndustry = 0;
  std::set<int> west, east;
  for (int i = kFirstCoastFactory; i < kAfterFactories; ++i) {
    const CBase& base = *bases[i];
    (i < kFirstInlandFactory ? west : east).insert(base.m_nFactoryKind);
    if (i >= kFirstInlandFactory) continue;
    nIndustry += base.m_nProductionPower;
    list.Demand(
        base.m_nBaseType == kUsWestCoast && base.m_nFactoryKind >= kUsAirFactory && base.m_nAirfieldCapacity >= 120,
        "base " + base.m_strName + ": the west coast needs its type, a factory and an airfield of 120");
    list.Demand(std::ranges::any_of(list.doc.GetArmyArray(),
                                    [&](const CArmy* p) { return p->m_pBase == &base && p->IsUsMainlandForce(); }),
                "base " + base.m_strName + ": without its army no fighter would rise");
  }
  list.Demand(nIndustry >= 1000, "the west coast produces less than 1,000");
  for (const auto& [nKind, nLeast] :
       {std::pair(kUsShipyard, 3000), {kUsAirFactory, 1500}, {kUsLandWeaponFactory, 500}}) {
    int nPower = 0;
    for (int i = kFirstCoastFactory; i < kAfterFactories; ++i)
      if (bases[i]->m_nFactoryKind == nKind) nPower += bases[i]->m_nProductionPower;
    list.Demand(nPower >= nLeast, std::string(FactoryNames[nKind]) + ": together they produce " +
                                      std::to_string(nPower) + ", too little for the war; needs " +
                                      std::to_string(nLeast));
  }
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
  need("米第１船団", kUsSupplyArea, 20, 5), need("米第２船団", kUsSupplyArea, 20, 5);
  need("インド洋英船団", kIndianOceanArea, 20, 4), need("濠州英船団", kAustralianArea, 20, 4);
  need("英大西洋哨戒隊", kEuropeArea, 0, 5), need("米大西洋哨戒隊", kEuropeArea, 0, 5);
  need("米太平洋哨戒隊", kPanamaArea, 0, 5);
  constexpr int kPreset[13] = {0, 0, 0, 0, 0, 0, 0, 0, 2, 5, 9, 9, 12};
  for (int i = 1; i <= kPreset[std::clamp(list.doc.GetSinarioHeader().m_nNumber, 0, 12)]; ++i) {
    const std::string name = "連合軍第" + std::to_string(i) + "艦隊";
    CForce* p = list.doc.GetForceArray().FindByName(name);
    list.Demand(p && !ships.GetShipsAt(p).IsEmpty(), "fleet " + name + ": this scenario starts with it");
  }
}

// What must lie at the homes of the fleets that are at war; less, and none sails until the yards deliver.
void CheckHomes(CChecklist& list) {
  const auto need = [&](int nOffMap, int nLeast, const char* pszWhat,
                        const std::function<bool(const CClass&)>& isMeant) {
    const CBase* pHome = list.doc.GetOffMapBase(nOffMap);
    const int n =
        list.doc.GetShipArray().GetShipsAt(pHome).Count([&](const CShip& ship) { return isMeant(*ship.m_pClass); });
    list.Demand(n >= nLeast, "base " + pHome->m_strName + ": " + std::to_string(n) + " " + pszWhat + ", needs " +
                                 std::to_string(nLeast));
  };
  const auto type = [](int nType) { return [=](const CClass& c) { return c.m_nType == nType; }; };
  const auto group = [](int nGroup) { return [=](const CClass& c) { return c.GetTypeGroup() == nGroup; }; };
  for (const auto& [nNation, nHome] : {std::pair(kNationUsa, kUsWestPort), {kNationBritain, kMadagascar}})
    if (list.doc.GetNational(nNation)->IsAlliedPower())
      need(nHome, 5, "tankers", type(kTanker)), need(nHome, 4, "transports", type(kTransport));
  if (list.doc.GetNational(kNationBritain)->IsAlliedPower())
    need(kMadagascar, 12, "small warships", group(kGroupSmallWarship));
  if (!list.doc.GetNational(kNationUsa)->IsAlliedPower()) return;
  need(kUsWestPort, 40, "destroyers and minesweepers",
       [](const CClass& c) { return c.m_nType == kDestroyer || c.m_nType == kMinesweeper; });
  if (list.doc.GetSinarioHeader().m_nDate >= TurnOf(1942, 1, 1))  // before, the new ones serve in the Atlantic
    need(kUsWestPort, 30, "destroyers and minesweepers that aren't of the old class", [](const CClass& c) {
      return (c.m_nType == kDestroyer || c.m_nType == kMinesweeper) && &c != g_pOldDestroyerClass;
    });
  need(kUsWestPort, 3, "large ships", [](const CClass& c) { return c.GetShipCategory() == kCategoryMajor; });
  need(kUsWestPort, 6, "fast transports", type(kSmallTransport));
  need(kUsWestPort, 10, "escorts", type(kEscortDestroyer));
  if (list.doc.GetSinarioHeader().m_nDate > TurnOf(1941, 12, 10))
    return;  // later the Atlantic fleet has sent its ships
  need(kAtlanticPort, 6, "battleships", group(kGroupBattleship));
  need(kAtlanticPort, 3, "carriers", group(kGroupCarrier));
  need(kAtlanticPort, 8, "cruisers", group(kGroupCruiser));
  need(kAtlanticPort, 30, "destroyers", type(kDestroyer));
}

void CheckNames(CChecklist& list) {
  std::array<int, kShipNameCategories> free{};
  std::set<int> used;
  for (const CShip* p : list.doc.GetShipArray()) used.insert(p->m_nNameId);
  const CShipNameArray& names = GetShipNames();
  for (int i = 0; i < names.GetSize(); ++i) free[names[i]->m_nCategory] += !used.contains(i);
  for (const int nCategory :
       {kAlliedBattleshipNames, kAlliedCruiserNames, kAlliedCarrierNames, kAlliedEscortCarrierNames, kUsSubmarineNames,
        kUsDestroyerNames, kHuntClassNames, kBritishSubmarineNames, kBritishDestroyerNames})
    list.Demand(free[nCategory] > 0,
                std::string(ShipNameCategoryNames[nCategory]) + ": no free names; such ships would not be built");
  for (const CCPUShipProduct* p : list.doc.Campaign().m_aCPUShipProducts[1])
    list.Demand(p->m_nNameId >= 0, "British schedule, " + p->m_pClass->m_strName + ": needs a name");
}

}  // namespace

void CheckAllies(CChecklist& list) {
  CheckNations(list);
  CheckSides(list);
  CheckNamedClasses(list);
  CheckCarrierAircraft(list);
  CheckWeaponLines(list);
  CheckArmies(list);
  CheckAirBases(list);
  CheckTheatres(list);
  CheckOffMap(list);
  CheckFleets(list);
  CheckHomes(list);
  CheckNames(list);
}
