// Whether the Allies can carry on a war. Without one of these they would stand still or lose their men, and nothing
// would tell why.
#include <map>
#include <set>

#include "ai/landing_forces.h"
#include "ai/landings.h"
#include "ai/theatre.h"
#include "data/forces/air_array.h"
#include "data/forces/air_category.h"
#include "data/forces/air_rute.h"
#include "data/forces/army_array.h"
#include "data/forces/army_rute.h"
#include "data/forces/fix_land.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/special_types.h"
#include "scenario_compiler/checklist.h"

namespace {

// FindByName takes these as exact names. CheckLandings wants marines for each, and CheckOffensive
// adds them to the goals that it tests.
constexpr const char* kHomeBeaches[] = {"鹿児島", "静岡", "横須賀", "九十九里"};

void CheckLandings(CChecklist& list) {
  // A fleet in another voyage mode passes at once, without its troops being counted. For a
  // landing, rear units do not count as troops, so a fleet that carries nothing else is reported.
  for (const CForce* p : list.doc.GetForceArray())
    list.Demand(p->m_nVoyageMode != kVoyageLandingOut || GetTroopsAboard(list.doc, *p).GetTotalExceptRear() > 0,
                "fleet " + p->m_strName + ": sails to a landing without troops, and would turn back");
  for (const char* pszName : kHomeBeaches)
    list.Demand(list.doc.GetArmyArray().FindMarineDesignatedTo(list.doc.GetBaseArray().FindByName(pszName)),
                std::string("base ") + pszName + ": no marines would hold it after a landing");
}

// Where the offensive stands. Its first decision comes ten turns after the start, and finds what history found.
void CheckOffensive(CChecklist& list) {
  const int nStart = list.doc.GetSinarioHeader().m_nStartTurn;
  const CLandingForces forces(list.doc, false);
  // The rows must stay in rising order of turns, because the loop below lets each later row that
  // has begun replace the one before. A start in January 1943 lies after the second row and before
  // the third, so ﾆｭｰｶﾚﾄﾞﾆｱ is expected.
  static const std::pair<int, const char*> kCourse[] = {
      {TurnOf(1939, 1, 1), ""},       {TurnOf(1942, 5, 1), "ﾆｭｰｶﾚﾄﾞﾆｱ"}, {TurnOf(1943, 9, 1), "ｶﾞﾀﾞﾙｶﾅﾙ"},
      {TurnOf(1944, 3, 1), "ｴﾆｳｪﾄｸ"}, {TurnOf(1944, 6, 1), "ｻｲﾊﾟﾝ"},     {TurnOf(1945, 7, 1), "沖縄"}};
  std::string strExpected;
  for (const auto& [nFrom, pszName] : kCourse)
    if (nFrom <= nStart) strExpected = pszName;
  // The choice can be null, so the name is read only when there is a base, and the comparison
  // below works on text in both cases.
  const CBase* p = ChooseTheatre(list.doc, forces);
  const std::string strChosen = p ? p->m_strName : "";
  list.Demand(strChosen == strExpected, "the offensive would go to \"" + strChosen + "\" first and not to \"" +
                                            strExpected +
                                            "\" as in history; see theatres.txt, and who holds the bases");

  // What the Americans aim at in the first year must stand what they can land by its summer. Others they
  // may have.
  constexpr int kLevelOf1942 = 10;
  // The rest applies from 1 December 1941 up to, but not including, 1 January 1943. A check that
  // is meant for every start has to stand above this return.
  if (nStart < TurnOf(1941, 12, 1) || nStart >= TurnOf(1943, 1, 1)) return;
  CBaseArray goals = list.doc.GetBaseArray().GetSectorCentres();
  for (const char* pszName : kHomeBeaches)
    if (CBase* pBeach = list.doc.GetBaseArray().FindByName(pszName)) goals.Add(pBeach);
  for (const CBase* pGoal : goals) {
    // Only goals that Japan holds in these two regions are measured. Sector centres elsewhere, or
    // in other hands, are passed over.
    if (!pGoal->IsJapanese() || (pGoal->m_nRegion != kRegionJapan && pGoal->m_nRegion != kRegionPacific1)) continue;
    // Levels 1 to 10 fail and 11 passes. A result of 0 passes too, so it is not treated as the
    // lowest level.
    const int nLevel = forces.FindWinning(*pGoal);
    list.Demand(nLevel == 0 || nLevel > kLevelOf1942,
                "base " + pGoal->m_strName + ": too weakly held for a goal of the Americans; it would fall in 1942");
  }
}

void CheckArmyFronts(CChecklist& list) {
  // The route and its nation are tested for null before the nation is asked for its side. Armies
  // without a route, or on the route of a nation that is not Allied, may stand anywhere.
  for (const CArmy* p : list.doc.GetArmyArray())
    if (p->IsMobileForce() && p->m_pRute && p->m_pRute->m_pNation && p->m_pRute->m_pNation->IsAlliedPower())
      list.Demand(p->m_pBase == p->m_pRute->GetAlliedFront(),
                  "army " + p->m_strName + ": stands behind its front and would go there without its men");
  // Marine establishments are known by the end of their name alone, so one that is renamed without
  // 海兵 drops out of this check.
  for (const CFixLand* p : list.doc.GetFixLandArray()) {
    if (!p->m_strName.ends_with("海兵")) continue;
    // Each stage is compared with the one before it, so the loop starts at 1 and ends at the first
    // stage whose last turn is -1. The halving rounds down: from 9 infantry a step to 19 passes,
    // since 19 / 2 is 9, and a step to 20 fails.
    for (int i = 1; i < CFixLand::kStages && p->m_aStages[i].m_nLastTurn != -1; ++i)
      list.Demand(p->GetRoleCount(kInfantryRole, i) / 2 <= p->GetRoleCount(kInfantryRole, i - 1),
                  "establishment " + p->m_strName +
                      ": more than doubles its infantry at once; the offensive would leave every base that they hold");
  }
}

// From where aircraft appear they must reach all that is planned. Long legs are for bombers alone, but in Siberia.
void CheckAirWays(CChecklist& list) {
  // The limit itself is already too long: a leg of 2100 km is refused to fighters, one just below
  // it is open to them.
  constexpr int kLongestForFighters = 2100;
  // The role constants are the indices here, so the two must stay 0 and 1.
  std::set<const CBase*> reached[2];  // by fighters, by bombers
  // Ways count in one direction only, from m_pFrom to m_pTo. Flying back needs a record of its
  // own.
  std::multimap<const CBase*, const CBase*> ways;
  for (const CAirRute* p : list.doc.GetAirRuteArray()) ways.emplace(p->m_pFrom, p->m_pTo);
  for (const int nRole : {kFighterEstablishment, kBomberEstablishment}) {
    // The search starts from all bases where aircraft appear at once, so a base needs a way from
    // just one of them.
    std::vector<const CBase*> open;
    for (const CBase* p : list.doc.GetBaseArray())
      if (p->m_nAppearanceKind != kNoAppearance) open.push_back(p);
    while (!open.empty()) {
      const CBase* pFrom = open.back();
      open.pop_back();
      // A base that was reached before is dropped here. Without this, two bases with ways to each
      // other would put one another back on the list forever.
      if (!reached[nRole].insert(pFrom).second) continue;
      const auto [first, last] = ways.equal_range(pFrom);
      // The region of the base where the leg starts decides. Fighters may take a long leg out of a
      // Soviet base, but not a long leg into one from another region.
      for (auto it = first; it != last; ++it)
        if (nRole == kBomberEstablishment || pFrom->m_nRegion == kRegionSoviet ||
            PointDistance(pFrom->m_ptPos, it->second->m_ptPos) * kKmPerMapUnit < kLongestForFighters)
          open.push_back(it->second);
    }
    for (const CBase* p : list.doc.GetBaseArray())
      list.Demand(p->m_aAirEstablishment[nRole] == 0 || reached[nRole].contains(p),
                  "base " + p->m_strName + (nRole == kFighterEstablishment ? ": fighters" : ": bombers") +
                      " are planned there, but no way of air_routes.txt leads them to it");
  }
}

void CheckAircraftTypes(CChecklist& list) {
  // The last type of a category has no successor and is not tested. Writing i + 1 < size also
  // keeps the loop from running on an empty category.
  for (const CAirCategory* p : list.doc.GetAirCategoryArray())
    for (int i = 0; i + 1 < p->m_aTypes.GetSize(); ++i) {
      const CAir& air = *p->m_aTypes[i];
      const bool bScrapped = air.m_nNationality == CAir::kUsa || air.m_nNationality == CAir::kBritain ||
                             air.m_nNationality == CAir::kSovietUnion;
      // Retirement on turn 8400 or earlier passes, 8401 or later counts as never. Types of other
      // nationalities are left alone.
      list.Demand(!bScrapped || air.m_nObsoleteTurn < 8401,
                  "aircraft " + air.m_strName + ": has a successor but is never retired, so that one is never built");
    }
  // From the carriers over Tokyo to the Soviet coast.
  const CAir* pRaider = list.doc.GetAirArray().FindByName("B25B軽爆");
  const CBase *pCity = list.doc.GetBaseArray().FindByName("東京"),
              *pCoast = list.doc.GetBaseArray().FindByName("ｳﾗｼﾞｵｽﾄｯｸ");
  const CBase* pLaunch = list.doc.GetOffMapBase(kLaunchPoint);
  // If the aircraft or one of the three places is not found, the test is left out without a word.
  // Otherwise both legs are added in map units and then turned into km, and a flight exactly as
  // long as the range with the first bomb slot still passes.
  if (pRaider && pCity && pCoast && pLaunch)
    list.Demand((PointDistance(pLaunch->m_ptPos, pCity->m_ptPos) + PointDistance(pCity->m_ptPos, pCoast->m_ptPos)) *
                        kKmPerMapUnit <=
                    pRaider->m_aSlots[CAir::kBombSlot1].m_nRange,
                "aircraft B25B軽爆: cannot fly from off:64 over 東京 to ｳﾗｼﾞｵｽﾄｯｸ");
}

void CheckSubmarines(CChecklist& list) {
  const CBaseArray& bases = list.doc.GetBaseArray();
  // A name that is not found puts a null into the set. That does no harm, as ships without a port
  // are skipped before the set is asked.
  const std::set<const CBasePoint*> homes{list.doc.GetOffMapBase(kUsWestPort), list.doc.GetOffMapBase(kMadagascar),
                                          bases.FindByName("ｳﾗｼﾞｵｽﾄｯｸ"), bases.FindByName("ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ")};
  for (const CShip* p : list.doc.GetShipArray()) {
    const CBase* pPort = p->GetBase();
    // Submarines at sea and those in ports off the map pass here. Only Allied boats lying in a
    // base on the map are held against the list of homes.
    if (p->IsJapanese() || p->m_pClass->GetTypeGroup() != kGroupSubmarine || !pPort || pPort->m_bOffMap) continue;
    list.Demand(homes.contains(pPort),
                "submarine " + p->GetName() + ": never sails from " + pPort->m_strName + ", and keeps supplies away");
  }
}

// Who has too few destroyers gets some in the place of the next large ship. In 1941 none is due for months.
void CheckEscorts(CChecklist& list) {
  // Returning when there is no old destroyer class also protects the loop, which reads the hull of
  // that class.
  if (list.doc.GetSinarioHeader().m_nStartTurn < TurnOf(1942, 1, 1) || !g_pOldDestroyerClass) return;
  int nDestroyers = 0, nLarge = 0;
  for (const CShip* p : list.doc.GetShipArray()) {
    if (p->m_nNationality != kAmerican) continue;
    const CClass& type = *p->m_pClass;
    // The hull is compared and not the class, so every class on the old hull is left out of the
    // count, refits included.
    nDestroyers += type.m_nType == kDestroyer && type.m_pBody != g_pOldDestroyerClass->m_pBody;
    // This relies on the order of the type groups: cruisers and all groups numbered below them
    // count as large.
    nLarge += type.GetTypeGroup() <= kGroupCruiser;
  }
  // The division rounds down, so 5 large ships ask for 7 destroyers. With no large ships none are
  // needed.
  list.Demand(nDestroyers >= nLarge * 3 / 2, "the United States have " + std::to_string(nDestroyers) +
                                                 " new destroyers for " + std::to_string(nLarge) +
                                                 " large ships, needs three for two; see history/*/ships.txt");
}

}  // namespace

void CheckAlliedWar(CChecklist& list) {
  // The checks below fetch off-map bases by fixed numbers, which a shorter list would not hold.
  if (list.doc.GetOffMapBaseArray().GetSize() < kOffMapBases) return;  // told by another check
  CheckLandings(list);
  CheckOffensive(list);
  CheckArmyFronts(list);
  CheckAirWays(list);
  CheckAircraftTypes(list);
  CheckSubmarines(list);
  CheckEscorts(list);
}
