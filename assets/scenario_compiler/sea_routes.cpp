// Sea routes, those of the Allies and a few for the player.
#include <algorithm>
#include <map>

#include "allies/opening_fleets.h"
#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/rute.h"
#include "doc/campaign.h"
#include "scenario_compiler/sea_chart.h"
#include "scenario_compiler/source.h"

namespace {

// Nine signs: a row's "ways" may be 9 at most, and the search for a free sign in Connect stops at
// index 8.
const char* const kCircled[] = {"①", "②", "③", "④", "⑤", "⑥", "⑦", "⑧", "⑨"};

// Turns table rows into routes of the document. Source and chart are held by reference and must
// outlive the planner; the chart keeps the ways it found, so pairs that recur cost no new search.
class CRoutePlanner {
 public:
  CRoutePlanner(const CScenarioSource& source, CSeaChart& chart) : m_source(source), m_chart(chart) {}

  void Plan(const CTableRow& row) {
    for (const std::string& strFrom : row.List("from")) {
      // Here the word joins each sector centre with the bases of its own two lists, and the row's
      // "to" isn't read. As a "to" it means all those places together, see FindPlaces.
      if (strFrom == "戦区") {
        for (CBase* pCentre : m_source.doc.GetBaseArray().GetSectorCentres())
          for (const auto* pBases : {&pCentre->m_aFirstClassBases, &pCentre->m_aSecondClassBases})
            for (const CLink<CBase>& base : *pBases) Connect(row, *pCentre, *base);
        continue;
      }
      for (CBase* pFrom : FindPlaces(row, strFrom))
        for (const std::string& strTo : row.List("to"))
          for (CBase* pTo : FindPlaces(row, strTo)) Connect(row, *pFrom, *pTo);
    }
  }

  // Builds a closed loop that starts and ends at one base. A base on the map contributes its port
  // point as the first stop; for one beyond the map the loop begins at the first listed point, so
  // the row must list one.
  void PlanPatrol(const CTableRow& row, CRute& loop) {
    CBase& base = m_source.FindBase(row, row.Needed("from"));
    loop.m_strName = row.Needed("name");
    loop.m_pStart = loop.m_pEnd = &base;
    std::vector<CPoint> stops;
    if (!base.m_bOffMap) stops.push_back(base.m_ptPortOutside);
    for (const std::string& text : row.List("points", '>')) {
      const std::vector<std::string> xy = SplitText(text, ',');
      if (xy.size() != 2) row.Fail("a point is x,y");
      stops.push_back({ToInt(xy[0], row), ToInt(xy[1], row)});
    }
    // The first stop is repeated at the end, so the leg home is searched like the others.
    stops.push_back(stops.front());
    loop.AddPoint(stops.front());
    for (size_t i = 0; i + 1 < stops.size(); ++i) {
      const std::vector<CPoint> way = m_chart.FindWay(stops[i], stops[i + 1]);
      if (way.empty()) row.Fail("there is no way over the sea between its points");
      // Each way begins with the point that ended the one before, so that one is skipped. One stop
      // besides the base, with three points per way, gives 1 + 2 + 2 = 5 points.
      for (size_t k = 1; k < way.size(); ++k) loop.AddPoint(way[k]);
    }
  }

  // A row with "points" becomes a loop; any other becomes one route in one direction, without the
  // way back that Connect adds.
  void PlanOwn(const CTableRow& row, CRute& route) {
    if (row.Has("points")) return PlanPatrol(row, route);
    CBase &from = m_source.FindBase(row, row.Needed("from")), &to = m_source.FindBase(row, row.Needed("to"));
    route.m_strName = row.Needed("name");
    route.m_pStart = &from;
    route.m_pEnd = &to;
    route.m_aPoints = m_chart.FindWay(from.m_ptPortOutside, to.m_ptPortOutside);
    if (route.m_aPoints.empty()) row.Fail("there is no way over the sea");
  }

 private:
  std::vector<CBase*> FindPlaces(const CTableRow& row, const std::string& text) const {
    std::vector<CBase*> places;
    const auto add = [&](CBase* p) {
      // Words that stand for many places yield only bases with a port, each once, even when
      // several sectors list the same base.
      if (p->m_nPortSize && std::ranges::find(places, p) == places.end()) places.push_back(p);
    };
    if (text == "戦区") {
      for (CBase* pCentre : m_source.doc.GetBaseArray().GetSectorCentres()) {
        add(pCentre);
        for (const auto* pBases : {&pCentre->m_aFirstClassBases, &pCentre->m_aSecondClassBases})
          for (const CLink<CBase>& base : *pBases) add(base);
      }
    } else if (text.starts_with("港:")) {
      const std::string strRegion = text.substr(std::string("港:").size());
      // The keys must match the table's text exactly, half-width kana included; an unknown region
      // is reported as the row's fault.
      static const std::map<std::string, int> kRegions{
          {"太平洋１", kRegionPacific1},  {"太平洋２", kRegionPacific2},    {"ﾆｭｰｷﾞﾆｱ", kRegionNewGuinea},
          {"濠州", kRegionAustralia},     {"ﾋﾞﾙﾏ", kRegionBurma},           {"ｲﾝﾄﾞ", kRegionIndia},
          {"ｲﾝﾄﾞ洋", kRegionIndianOcean}, {"ﾏﾚｰ", kRegionMalaya},           {"蘭印", kRegionDutchIndies},
          {"ﾌｨﾘﾋﾟﾝ", kRegionPhilippines}, {"仏印", kRegionFrenchIndochina}, {"ﾀｲ", kRegionThailand},
          {"中国", kRegionChina}};
      const auto it = kRegions.find(strRegion);
      if (it == kRegions.end()) row.Fail("no region is called " + strRegion);
      for (CBase* p : m_source.doc.GetBaseArray())
        if (p->m_nRegion == it->second) add(p);
    } else {
      // A base named outright is taken without a look at its port size.
      places.push_back(&m_source.FindBase(row, text));
    }
    return places;
  }

  // Beyond the map fleets come from several directions: on the first way straight from their home, on the second at the
  // height of the other end, on the third around the south of it where that is near. So patrols along the edges meet
  // some.
  CPoint GetSeaPoint(const CBase& base, const CBase& other, int nWay) const {
    // Where no point outside the port is set, the base's own position serves.
    const CPoint home = base.m_ptPortOutside.IsSet() ? base.m_ptPortOutside : base.m_ptPos;
    if (!base.m_bOffMap || other.m_bOffMap || nWay == 0) return home;
    constexpr int kSouth = 580, kOffTheCoast = 60;
    // With home at x 1100 and the other end at y 300, the second way starts at 1100,300. The third
    // does the same unless the other end lies below y 580; then it starts on the bottom row, 60
    // cells east of that end.
    const CPoint edge = nWay == 2 && other.m_ptPos.y > kSouth
                            ? CPoint{other.m_ptPos.x + kOffTheCoast, m_source.land.height - 1}
                            : CPoint{home.x, other.m_ptPos.y};
    // The shifted point may be land or closed-off water, from which no way could be found, so home
    // takes its place.
    return m_chart.IsSea(edge) ? edge : home;
  }

  // Different ways to one place leave the straight line: to the south, then to the north.
  std::vector<CPoint> FindVariant(CPoint from, CPoint to, int nVariant) const {
    const std::vector<CPoint> direct = m_chart.FindWay(from, to);
    // The first way is the direct one. Without a direct way a bend isn't tried, and the empty
    // result lets Connect report the row.
    if (nVariant == 0 || direct.size() < 2) return direct;
    const double dx = to.x - from.x, dy = to.y - from.y;
    for (double share : {0.22, 0.12, 0.06}) {
      const double side = nVariant % 2 ? share : -share;
      // The bend lies beside the middle of the line, at right angles to it. From 0,100 to 100,100
      // with share 0.22, variant 1 bends at 50,122 and variant 2 at 50,78. If a bend can't be
      // used, a smaller share brings it closer to the line.
      const CPoint bend{static_cast<int>(from.x + dx / 2 - dy * side), static_cast<int>(from.y + dy / 2 + dx * side)};
      if (!m_source.land.Contains(bend.x, bend.y) || m_source.land.At(bend.x, bend.y)) continue;
      std::vector<CPoint> way = m_chart.FindWay(from, bend);
      const std::vector<CPoint> rest = m_chart.FindWay(bend, to);
      // The check above only rules out land; a bend in water without access to the sea shows up
      // here as an empty way.
      if (way.empty() || rest.empty()) continue;
      // The bend ends the first part and begins the second, so it is left out once.
      way.insert(way.end(), rest.begin() + 1, rest.end());
      return way;
    }
    // No bend worked, so this variant runs like the direct way and differs from it only in name.
    return direct;
  }

  // Adds up to "ways" routes from one base to the other, each with a route back. Names are kept
  // apart per starting base, since FindByName looks them up by both.
  void Connect(const CTableRow& row, CBase& from, CBase& to) {
    if (&from == &to) return;
    CRuteArray& routes = m_source.doc.GetUsaRuteArray();
    const std::string strPlace = "　→" + (to.m_bOffMap && to.m_ptPos.x > 900 ? "西部" : row.Text("as", to.m_strName));
    const std::string strBack =
        row.Text("back", "帰航") + "　→" + (from.m_bOffMap && from.m_ptPos.x > 900 ? "西部" : from.m_strName);
    for (int nWay = 0; nWay < row.Int("ways"); ++nWay) {
      // A pair that an earlier row joined as often needs no more, except under another name.
      const std::string strName = row.Needed("purpose") + strPlace + kCircled[nWay];
      if (routes.FindByName(&from, strName)) continue;
      // A row with this purpose only fills gaps: it leaves the pair as soon as a route joins it,
      // even one it has just added itself.
      if (row.Text("purpose") == "帰航" && routes.FindRandom(&from, &to)) return;
      const std::vector<CPoint> way = FindVariant(GetSeaPoint(from, to, nWay), GetSeaPoint(to, from, nWay), nWay);
      if (way.empty()) row.Fail("there is no way over the sea from " + from.m_strName + " to " + to.m_strName);
      CRute& route = m_source.doc.AddUsaRute();
      route.m_strName = strName;
      route.m_pStart = &from;
      route.m_pEnd = &to;
      route.m_aPoints = way;
      CRute& back = m_source.doc.AddUsaRute();
      back = route;
      back.Reverse();
      // The way back takes the first sign not yet used from that base: with ① and ② taken it
      // becomes ③. Other rows may have used some, so the sign can differ from that of the way out.
      int nFree = 0;
      while (nFree < 8 && routes.FindByName(&to, strBack + kCircled[nFree])) ++nFree;
      back.m_strName = strBack + kCircled[nFree];
    }
  }

  const CScenarioSource& m_source;
  CSeaChart& m_chart;
};

// Allied fleets that are under way when the scenario begins, homeward bound.
void PlaceFleetsUnderWay(const CScenarioSource& source) {
  // Rows without a "way", or whose name matches no force, are passed over. A way for which no
  // route exists is the row's fault.
  for (const CTableRow& row : source.Read("fleets")) {
    CForce* pForce = source.doc.GetForceArray().FindByName(row.Text("name"));
    if (!pForce || !row.Has("way")) continue;
    const std::vector<std::string> way = row.List("way", '>');
    if (way.size() != 2) row.Fail("a way leads from one base to another");
    CBase &from = source.FindBase(row, way[0]), &to = source.FindBase(row, way[1]);
    CRute* pRute = source.doc.GetUsaRuteArray().FindNth(&from, &to, 0);
    if (!pRute) row.Fail("no route leads there");
    pForce->m_nVoyageMode = kVoyageStrikeReturn;
    PlaceFleetOnRoute(*pForce, from, to, *pRute, row.Int("left"));
  }
}

}  // namespace

// Bases and forces must already be in the document. Patrols join the same list as the routes of
// the first table, while the player's own go to the campaign. The fleets come last because they
// are set on routes looked up in that first list.
void CompileSeaRoutes(CScenarioSource& source) {
  CRoutePlanner planner(source, GetSeaChart());
  for (const CTableRow& row : source.Read("sea_routes")) planner.Plan(row);
  for (const CTableRow& row : source.Read("patrol_routes")) {
    CRute& loop = source.doc.AddUsaRute();
    loop.m_bSubmarine = true;
    planner.PlanPatrol(row, loop);
  }
  for (const CTableRow& row : source.Read("own_routes")) planner.PlanOwn(row, source.doc.Campaign().m_aRutes.AddNew());
  PlaceFleetsUnderWay(source);
}
