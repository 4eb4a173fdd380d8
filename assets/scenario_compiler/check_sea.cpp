// The sea: where routes, patrols and missions must find water, and the routes that the Allied fleets look for.
#include <algorithm>
#include <map>
#include <set>

#include "data/forces/army.h"
#include "data/forces/army_array.h"
#include "data/forces/force.h"
#include "data/forces/ship_class.h"
#include "data/forces/special_mission.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/rute.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "scenario_compiler/checklist.h"
#include "scenario_compiler/sea_chart.h"
#include "tables/map_outline.h"

namespace {

// Submarine patrols and all other routes part ways halfway through the loop: patrols are counted
// and measured against the range of a boat, the others need a way back.
void CheckRoutes(CChecklist& list, const CMapRaster& land) {
  const CRuteArray& routes = list.doc.GetUsaRuteArray();
  // Counts submarine patrols by the base where they start, for the test after the loop.
  std::map<const CBase*, int> patrols;
  for (const CRute* p : routes) {
    const std::string name = "route " + p->GetEndsText() + " " + p->m_strName;
    list.Demand(p->GetPointCount() >= 3, name + ": has fewer than three points");
    // Without points there is no first or last one to read, so the route is left after the
    // complaint above.
    if (!p->GetPointCount()) continue;
    // Pairs each end of the route with its outermost point. An end off the map may lie anywhere,
    // one on the map must match the point outside its port exactly.
    for (const auto& [pEnd, point] :
         {std::pair(p->m_pStart.Get(), p->m_aPoints.front()), {p->m_pEnd.Get(), p->m_aPoints.back()}})
      list.Demand(pEnd->m_bOffMap || point == pEnd->m_ptPortOutside,
                  name + ": does not end before the port of " + pEnd->m_strName);
    // A route of n points has n - 1 legs, and each is tested by itself against the land mask.
    for (int i = 0; i + 1 < p->GetPointCount(); ++i)
      list.Demand(IsLegClear(land, p->GetPoint(i), p->GetPoint(i + 1)), name + ": runs over land");
    if (p->m_bSubmarine) {
      ++patrols[p->m_pStart];
      // The start decides which boat is measured: ｶﾞﾄｰ from the American west coast, T型潜水艦 from
      // any other place off the map and ｼﾁｭｰｶ from a base on it.
      const bool bUs = p->m_pStart == list.doc.GetOffMapBase(kUsWestPort);
      const CClass* pType = list.doc.GetClassArray().FindByName(bUs                      ? "ｶﾞﾄｰ"
                                                                : p->m_pStart->m_bOffMap ? "T型潜水艦"
                                                                                         : "ｼﾁｭｰｶ");
      // American patrols must keep 1000 km in hand: if the range were 20000 km, a patrol of 19000
      // km would fail and one of 18999 pass. The others may use all but the last km.
      list.Demand(pType && p->GetLengthKm() < pType->GetRange() - (bUs ? 1000 : 0),
                  name + ": " + std::to_string(p->GetLengthKm()) + " km are too long for the submarines");
      continue;
    }
    // The copy is reversed and not the route itself, which has to stay as it is in the document.
    CRute back = *p;
    back.Reverse();
    list.Demand(routes.FindSame(back), name + ": has no way back along the same points");
  }
  const CBaseArray& bases = list.doc.GetBaseArray();
  CBase* pWest = list.doc.GetOffMapBase(kUsWestPort);
  // A start without patrols has no entry yet. The brackets then create one with 0, so it is
  // reported like the others.
  for (const CBase* pStart :
       {pWest, list.doc.GetOffMapBase(kMadagascar), bases.FindByName("ｳﾗｼﾞｵｽﾄｯｸ"), bases.FindByName("ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ")})
    list.Demand(patrols[pStart] >= 3,
                "submarines of " + pStart->m_strName + ": need three patrols, as a used one is blocked");
}

// Every pair of places between which the computer player sends fleets.
void CheckJoinedPlaces(CChecklist& list) {
  const CBaseArray& bases = list.doc.GetBaseArray();
  CBase *const pWest = list.doc.GetOffMapBase(kUsWestPort), *const pMadagascar = list.doc.GetOffMapBase(kMadagascar);
  // Asks for one direction only, as CheckRoutes already demands the way back for every route that
  // is not a submarine patrol. Names that are not found arrive here as null and are skipped, and
  // so is a place paired with itself.
  const auto joined = [&](const CBase* pFrom, const CBase* pTo) {
    if (pFrom && pTo && pFrom != pTo)
      list.Demand(list.doc.GetUsaRuteArray().FindNth(pFrom, pTo, 0),
                  "no route leads from " + pFrom->m_strName + " to " + pTo->m_strName);
  };
  const auto joinedToEach = [&](const CBase* pFrom, std::initializer_list<const char*> names) {
    for (const char* pszName : names) joined(pFrom, bases.FindByName(pszName));
  };
  CBaseArray centres = bases.GetSectorCentres();
  for (CBase* pCentre : centres) joined(pWest, pCentre);
  // Added only after the loop above, so ｱｯｽﾞ is not given a route from the west coast there, but
  // its own bases are still gone through below.
  CBase* pAddu = bases.FindByName("ｱｯｽﾞ");
  if (pAddu) centres.Add(pAddu);
  for (CBase* pCentre : centres)
    for (const auto* pList : {&pCentre->m_aFirstClassBases, &pCentre->m_aSecondClassBases})
      for (const CLink<CBase>& base : *pList) {
        // Bases of either class must be joined to their centre. Those under ｱｯｽﾞ need nothing
        // more, all others need a way straight from the west coast too.
        joined(pCentre, base);
        if (pCentre != pAddu) joined(pWest, base);
      }
  // American marines come from the west coast, those of every other nation from Madagascar. A
  // force without a base is skipped by joined.
  for (const CArmy* p : list.doc.GetArmyArray())
    if (p->IsMarineForce()) joined(p->m_nNationality == kAmerican ? pWest : pMadagascar, p->m_pBase);

  joined(pWest, list.doc.GetOffMapBase(kLaunchPoint));
  // The same four beaches for which check_offensive.cpp wants marines, so both lists must change
  // together.
  joinedToEach(pWest, {"鹿児島", "静岡", "横須賀", "九十九里"});
  joinedToEach(pMadagascar, {"ｱｯｽﾞ", "ﾘﾝｶﾞ"});
  joinedToEach(bases.FindByName("沖縄"), {"鹿児島", "静岡", "横須賀", "九十九里", "名古屋", "佐世保"});
  joinedToEach(bases.FindByName("ﾆｭｰｶﾚﾄﾞﾆｱ"), {"ｶﾞﾀﾞﾙｶﾅﾙ"});
  for (const char* pszName : {"ｼﾝｶﾞﾎﾟｰﾙ", "ｻﾝｼﾞｬｯｸ", "ﾊﾞﾝｺｸ"}) joinedToEach(bases.FindByName(pszName), {"ﾘﾝｶﾞ"});

  // Ships whose port falls sail home.
  for (const CBase* p : bases) {
    // Relies on the order of the regions: Japan's come first, up to South Sakhalin, and the Soviet
    // ones last. A region added at the wrong place would change which ports are tested.
    const bool bJapan = p->m_nRegion <= kRegionSouthSakhalin, bSoviet = p->m_nRegion >= kRegionSoviet;
    if (!p->m_nPortSize || bJapan || bSoviet) continue;
    // Ports in these four regions need only the way to the west coast. Those in the remaining
    // regions need one to Madagascar as well.
    const bool bPacific = p->m_nRegion == kRegionPacific1 || p->m_nRegion == kRegionPacific2 ||
                          p->m_nRegion == kRegionNewGuinea || p->m_nRegion == kRegionAustralia;
    joined(p, pWest);
    if (!bPacific) joined(p, pMadagascar);
  }
}

// Routes that fleets look for by start and name; those of the opening fleets must be longer than what they have sailed.
void CheckNamedRoutes(CChecklist& list) {
  // Where no length is given the limit is 0, so any route with some length passes.
  struct CNamedRoute {
    const char *pszFrom, *pszName;
    int nLongerThanKm = 0;
  };
  static const CNamedRoute kNamed[] = {{"", "上陸　→ｿﾛﾝ①"},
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
                                       {"", "補充・上陸　→ｻｲﾊﾟﾝ①", 2300},
                                       {"", "補充・上陸　→ｻｲﾊﾟﾝ③", 2300},
                                       {"", "補充・上陸　→ｸﾞｧﾑ①", 2300},
                                       {"", "補充・回航　→ﾎﾛﾑｼﾛ①", 2300},
                                       {"", "補充・回航　→ﾎﾛﾑｼﾛ②", 2300},
                                       {"", "補充・回航　→ﾎﾛﾑｼﾛ③", 2300},
                                       {"", "補充・上陸　→ｳｪｰｸ③", 3100},
                                       {"", "補充・上陸　→ﾍﾟﾘﾘｭｰ③", 3100},
                                       {"", "補充・上陸　→ﾃﾆｱﾝ①", 3100},
                                       {"", "上陸　→ﾅｳﾙ①", 3900},
                                       {"", "上陸　→ﾓｰﾄﾛｯｸ②", 3900},
                                       {"", "補充・回航　→ｳﾙｼｰ②", 3900},
                                       {"ｱｯｽﾞ", "打撃・上陸　→ﾍﾟﾅﾝ①"},
                                       {"ｱｯｽﾞ", "打撃・上陸　→ﾘﾝｶﾞ②"},
                                       {"ｱｯｽﾞ", "打撃・上陸　→ﾊﾞﾝｼﾞｪﾙﾏｼﾝ①"},
                                       {"", "補充・回航　→沖縄②", 6600}};
  for (const auto& [pszFrom, pszName, nLongerThanKm] : kNamed) {
    // A row whose start has no characters means the American west port, which is fetched by number
    // and not by name.
    const CBase* pFrom = *pszFrom ? list.doc.GetBaseArray().FindByName(pszFrom) : list.doc.GetOffMapBase(kUsWestPort);
    const CRute* p = list.doc.GetUsaRuteArray().FindByName(pFrom, pszName);
    list.Demand(p, std::string("route ") + pszName + ": is missing, and fleets look for it");
    // A missing route passes here, as it was reported just above and has no length to read. The
    // limit itself is too short: with 2300 in the table, 2300 km fails and 2301 passes.
    list.Demand(!p || p->GetLengthKm() > nLongerThanKm, std::string("route ") + pszName + ": must be longer than " +
                                                            std::to_string(nLongerThanKm) +
                                                            " km; its fleet has already sailed that far");
  }
}

// Submarines work in strips along the edge of the map, and ships come and go there.
void CheckEdges(CChecklist& list, const CMapRaster& land) {
  // More than half of the rectangle must be sea. Cells outside the map count towards its area but
  // not as sea, so a strip of 9 by 10 cells needs 46 of its 90 on the map and in water.
  const auto hasSea = [&](const CRect& rect) {
    int nSea = 0;
    for (int y = rect.top; y < rect.bottom; ++y)
      for (int x = rect.left; x < rect.right; ++x) nSea += land.Contains(x, y) && !land.At(x, y);
    return 2 * nSea > rect.Width() * rect.Height();
  };
  // Mission i belongs to the i-th base from kFirstMissionArea on, so the table of missions and the
  // off-map bases must keep the same order.
  for (int i = 0; i < kMissionCount; ++i)
    list.Demand(hasSea(kSpecialMissions[i].edge), "base " + list.doc.GetOffMapBase(kFirstMissionArea + i)->m_strName +
                                                      ": its part of the map's edge must be sea");
  constexpr int kInTheEast = 8, kInTheSouth = 5;  // patrol seas; the others lie in the west
  for (int i = 0; i < kPatrolSeas; ++i) {
    const CBase& patrol = *list.doc.GetOffMapBase(kFirstPatrolSea + i);
    // Starts as the whole area of the climate zone and is then cut down to the nine columns or
    // rows along one edge. Seas 0 to 7 use the right edge, 8 to 12 the lower one and the rest the
    // left.
    CRect rect = CWeather::GetAreaRect(patrol.m_nClimateZone);
    if (i < kInTheEast)
      rect.left = kMapWidth - 9;
    else if (i < kInTheEast + kInTheSouth)
      rect.top = kMapHeight - 9;
    else
      rect.right = 9;
    list.Demand(hasSea(rect), "base " + patrol.m_strName + ": its part of the map's edge must be sea");
  }

  // Fleets that wait for an enemy, and patrols that shall meet some.
  for (const CBase* p : list.doc.GetBaseArray())
    list.Demand(
        p->m_nInterceptionRadius == 0 || (land.Contains(p->m_ptInterceptionCentre.x, p->m_ptInterceptionCentre.y) &&
                                          !land.At(p->m_ptInterceptionCentre.x, p->m_ptInterceptionCentre.y)),
        "base " + p->m_strName + ": its fleets would wait for the enemy on land");
  // A set, so that a sea where many routes end is counted once.
  std::set<int> seas;
  for (const CRute* p : list.doc.GetUsaRuteArray())
    if (p->GetPointCount())
      for (const CPoint& end : {p->m_aPoints.front(), p->m_aPoints.back()}) seas.insert(CForce().GetOffMapBaseAt(end));
  constexpr int kEnough = 10;
  // Ends that are no patrol sea give numbers outside this range and are left out.
  const auto nCrossed =
      std::ranges::count_if(seas, [](int n) { return n >= kFirstPatrolSea && n < kFirstPatrolSea + kPatrolSeas; });
  list.Demand(nCrossed >= kEnough, "Allied routes cross only " + std::to_string(nCrossed) +
                                       " of the patrol seas along the map's edges; nobody would be met in the others");

  const CPoint launch = list.doc.GetOffMapBase(kLaunchPoint)->m_ptPos;
  const CRute* pWay =
      list.doc.GetUsaRuteArray().FindNth(list.doc.GetOffMapBase(kUsWestPort), list.doc.GetOffMapBase(kLaunchPoint), 0);
  // Contains is asked before At, so that no cell outside the map is read. The last point of the
  // way must be exactly the launch point, not just near it.
  list.Demand(
      land.Contains(launch.x, launch.y) && !land.At(launch.x, launch.y) && pWay && pWay->m_aPoints.back() == launch,
      "off:64 must lie at sea on the map, and the way from the west coast end there");
}

}  // namespace

void CheckSea(CChecklist& list) {
  // The checks below use off-map bases by number and read many of them without a test for null, so
  // they cannot run on a list that is too short.
  if (list.doc.GetOffMapBaseArray().GetSize() < kOffMapBases) return;  // told by another check
  const CMapRaster& land = GetLandMask();
  CheckRoutes(list, land);
  CheckJoinedPlaces(list);
  CheckNamedRoutes(list);
  CheckEdges(list, land);
}
