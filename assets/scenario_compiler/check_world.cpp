// The map and Japan's side: what the first turns need, what the player must be able to reach.
#include <algorithm>
#include <array>
#include <set>

#include "data/forces/air_array.h"
#include "data/forces/engine.h"
#include "data/forces/force.h"
#include "data/forces/land.h"
#include "data/forces/ship.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/sinarios.h"
#include "data/world/train.h"
#include "data/world/weather.h"
#include "diplomacy/trade.h"
#include "doc/kavrel_doc.h"
#include "doc/railways.h"
#include "platform/text.h"
#include "scenario_compiler/checklist.h"
#include "tables/map_outline.h"

namespace {

// How many units the Soviet Union respects at each base of the border.
int GetSovietBorderGuard(const CSinarioHeader& header) {
  // This scenario asks for the same 200 units on every date, so it leaves before the table of
  // dates is read.
  if (header.m_nNumber == kHomelandInvasion) return 200;
  // Each pair holds the last turn on which a number applies. The rows must stay in ascending order
  // of date, because the search below takes the first row that is not yet over. A start in March
  // 1942 is past the first row and within the second, so it asks for 750.
  static const std::pair<int, int> kGuards[] = {{TurnOf(1941, 6, 10), 900},  {TurnOf(1942, 6, 10), 750},
                                                {TurnOf(1942, 12, 10), 660}, {TurnOf(1943, 6, 10), 570},
                                                {TurnOf(1943, 12, 10), 480}, {TurnOf(1944, 12, 10), 390}};
  for (const auto& [nLast, nGuard] : kGuards)
    if (header.m_nDate <= nLast) return nGuard;
  // Any start after the last row, from the middle of December 1944 on, needs 300.
  return 300;
}

// Both ends belong to the range, so Within(100, 1, 100) holds.
bool Within(int n, int nFirst, int nLast) { return n >= nFirst && n <= nLast; }

// Where each of the home islands begins in the table of bases; Hokkaido is the first.
constexpr int kHonshu = 5, kShikoku = 33, kKyushu = 36, kHomeBases = 42;

// The bases that rules name. Where one is missing, the rule that needs it does nothing or harm.
constexpr const char* kNamedBases[] = {
    "東京",   "横須賀",      "船橋",    "新潟",       "九十九里",   "静岡",         "名古屋",     "呉",
    "佐世保", "鹿児島",      "大宮",    "長野",       "前橋",       "宇都宮",       "ﾊｲﾗﾙ",       "孫呉",
    "ﾁｬﾑｽ",   "東安",        "牡丹江",  "ﾊﾙﾋﾟﾝ",      "ﾁﾁﾊﾙ",       "高雄",         "ｻﾝｼﾞｬｯｸ",    "ｶﾑﾗﾝ",
    "沖縄",   "硫黄島",      "ｳﾙｯﾌﾟ",   "ﾎﾛﾑｼﾛ",      "ｳﾙｼｰ",       "ﾏｰｶｽ",         "ﾃﾆｱﾝ",       "ｻｲﾊﾟﾝ",
    "ﾄﾗｯｸ",   "ﾊﾟﾗｵ",        "ﾍﾟﾘﾘｭｰ",  "ﾓｰﾄﾛｯｸ",     "ｴﾆｳｪﾄｸ",     "ｸｪｾﾞﾘﾝ",       "ﾒｼﾞｭﾛ",      "ｸﾞｧﾑ",
    "ｳｪｰｸ",   "ﾐｯﾄﾞｳｪｰ",     "ﾊﾜｲ",     "ﾀﾞｯﾁﾊｰﾊﾞｰ",  "ｷｽｶ",        "ﾀﾗﾜ",          "ﾅｳﾙ",        "ｴﾘｽ",
    "ﾊﾟﾙﾐｭﾗ", "ｻﾓｱ",         "ﾌｨｼﾞｰ",   "ﾆｭｰｶﾚﾄﾞﾆｱ",  "ｻﾝﾀｸﾙｰｽﾞ",   "香港",         "広東",       "上海",
    "南京",   "重慶",        "内江",    "成都",       "綿陽",       "蒲州",         "西安",       "延安",
    "定辺",   "蘭州",        "西寧",    "鄭州",       "長沙",       "ﾊﾞﾝｺｸ",        "ﾏﾝﾀﾞﾚｰ",     "ｲｴ",
    "ﾃﾞﾘｰ",   "ﾌﾞﾊﾞﾈｼｭﾜﾙ",   "ｱｯｽﾞ",    "ｼﾝｶﾞﾎﾟｰﾙ",   "ﾍﾟﾅﾝ",       "ﾊﾟﾚﾝﾊﾞﾝ",      "ﾘﾝｶﾞ",       "ﾊﾞﾝｼﾞｪﾙﾏｼﾝ",
    "ﾏﾆﾗ",    "ｱﾊﾟﾘ",        "ﾗﾊﾞｳﾙ",   "ﾌﾞｰｹﾞﾝﾋﾞﾙ",  "ﾆｭｰｼﾞｮｰｼﾞｱ", "ｶﾞﾀﾞﾙｶﾅﾙ",     "ﾎﾟｰﾄﾓﾚｽﾋﾞｰ", "ﾋﾞｱｸ",
    "ｿﾛﾝ",    "ﾐﾐｶ",         "ﾀｳﾝｽﾋﾞﾙ", "ﾎﾟｰﾄﾀﾞｰｳｨﾝ", "ｳﾗｼﾞｵｽﾄｯｸ",  "ﾍﾟﾄﾛﾊﾟﾌﾞﾛﾌｽｸ", "ｸﾗｽﾉﾔﾙｽｸ",   "ﾀｲｼｪﾄ",
    "ｼﾞﾏ",    "ｲﾙｸｰﾂｸ",      "ｳﾗﾝｳﾃﾞ",  "ﾁﾀ",         "ﾈﾙﾁﾝｽｸ",     "ﾋﾞﾛｰｸ",        "ﾊﾊﾞﾛﾌｽｸ",    "ｲﾏﾝ",
    "ｳｽﾘｰｽｸ", "ｱﾚｸｻﾝﾄﾞﾛﾌｽｸ", "ｵﾊ"};

// Looks at the scenario's header alone, apart from the oil that Japan holds. Demand only records a
// failure and returns, so one run reports all wrong values together instead of stopping at the
// first.
void CheckHeader(CChecklist& list) {
  const CSinarioHeader& header = list.doc.GetSinarioHeader();
  list.Demand(Within(header.m_nNumber, 1, 12), "the scenario's number must be 1 to 12; it selects the test of victory");
  list.Demand(
      Within(CDays(header.m_nStartTurn).m_nYear, 1939, 1947) && Within(CDays(header.m_nEndTurn).m_nYear, 1939, 1947),
      "the dates must lie within 1939 to 1947; other years have no picture");
  // The current date, the start and the end are separate fields. A scenario that hasn't been
  // played must have the first two equal, and the end must be strictly later, so a scenario of
  // zero turns fails.
  list.Demand(header.m_nDate == header.m_nStartTurn && header.m_nStartTurn < header.m_nEndTurn,
              "the scenario must begin at its start and end later");
  list.Demand(header.m_ProductionHistory.m_nWindow == 10 && header.m_TurnProduction.m_nWindow == 1,
              "the production records must hold 10 turns and 1");
  // A limit of zero is refused for each material separately, and the message names the one
  // concerned.
  for (int i = 0; i < kMaterialCount; ++i)
    list.Demand(header.m_StockpileLimit.GetAmount(i) > 0,
                std::string(MaterialNames[i]) + ": the stockpile has no room, which would shut every mine");
  list.Demand(header.m_nHorseStock > 0, "there are no war horses; no gun could be built");
  list.Demand(header.m_nSubmarineGroupSize > 0, "the Allied submarine groups have no size; none would sail");
  constexpr int kFirstEmbargo = 200000;
  // The oil only matters while the embargo level is still 0. With 199,999 tons the demand is met,
  // with 200,000 it fails, and at a higher level any amount passes.
  list.Demand(header.m_nEmbargoLevel > 0 || GetJapaneseHeavyOil(list.doc) < kFirstEmbargo,
              "Japan has 200,000 tons of heavy oil or more; the United States would answer with an embargo at once");
  // Asked only if Germany is at war in the header. A single entry other than zero in the list of
  // visits is enough.
  list.Demand(!header.m_bGermanyAtWar || std::ranges::any_of(header.m_aUBoatVisits, [](int n) { return n != 0; }),
              "no U-boat ever comes; add one to u_boats.txt");
  for (int n : header.m_nCrewSkill) list.Demand(Within(n, 1, 100), "the skill of air crews must be 1 to 100");
}

// Tests one base by itself; what concerns its neighbours and its place in the table is left to
// CheckPlaces. The limits on ground, industry and order hold for both sides, the ones on aircraft
// for Japan only.
void CheckBase(CChecklist& list, CBase& base) {
  const std::string name = "base " + base.m_strName;
  // The width is counted in columns of text, not in bytes or characters. Bases of the home region
  // have 8 columns, the others 12.
  list.Demand(TextColumns(base.m_strName) <= (base.m_nRegion == kRegionJapan ? 8 : 12),
              name + ": the name is too long for the lists");
  list.Demand(Within(base.m_nMiningAmount, 0, 9999) && Within(base.m_nProductionPower, 0, 999),
              name + ": mines hold up to 9,999, factories up to 999");
  // A negative kind means that nothing is mined here and passes. Otherwise the kinds up to crude
  // oil are allowed, and cement as the one exception above them.
  list.Demand(base.m_nResourceKind < 0 || base.m_nResourceKind <= kCrudeOil || base.m_nResourceKind == kCement,
              name + ": this material is not mined");
  list.Demand(base.m_nFactoryKind <= kShipyard, name + ": this factory has no phase on the map");
  // The comparison works both ways: a dockyard without a dock fails, and so does a dock at a base
  // with another kind of factory or none.
  list.Demand((base.m_nFactoryKind == kShipyard) == (base.GetDock() != nullptr), name + ": docks belong to dockyards");
  // Rates move in steps of 50, so 75 fails on the remainder and 250 on the range. Both rates must
  // pass both tests.
  list.Demand(base.m_nMiningRate % 50 == 0 && base.m_nFactoryRate % 50 == 0 && Within(base.m_nFactoryRate, 0, 200) &&
                  Within(base.m_nMiningRate, 0, 200),
              name + ": rates are 0, 50, 100, 150 or 200; \"fit to capacity\" would not end");
  list.Demand(Within(base.m_nPublicOrder, 50, 100) && Within(base.m_nCivilLevel, 0, 100),
              name + ": order must be 50 to 100 and the people's level 0 to 100");
  list.Demand(
      base.m_nAirfieldCapacity <= base.GetMaxAirfieldCapacity(),
      name + ": the airfield is larger than its ground allows (" + std::to_string(base.GetMaxAirfieldCapacity()) + ")");
  // Rear units don't count against the ground's capacity; the same total is used in the message so
  // that the two numbers can be compared.
  list.Demand(base.m_LandList.GetTotalExceptRear() <= base.GetLandCapacity(),
              name + ": more troops than its ground holds (" + std::to_string(base.m_LandList.GetTotalExceptRear()) +
                  " of " + std::to_string(base.GetLandCapacity()) + ")");
  // The aircraft below are examined at Japanese bases only.
  if (!base.IsJapanese()) return;
  for (const CAirEntry& entry : base.m_AirList) {
    list.Demand(Within(entry.GetTotal(), 0, CAirList::kMaxAircraft), name + ": more than 999 aircraft of a type");
    // A seaplane needs a port of any size, and an airfield doesn't help it. Every other type
    // depends on what the base says of land aircraft.
    list.Demand(entry.m_pType->IsSeaplane() ? base.m_nPortSize > 0 : base.CanOperateLandAircraft(),
                name + ": " + entry.m_pType->m_strName + " cannot stay there");
  }
}

// Tests the table of bases as a whole: that the named ones exist, that no two share a name or
// crowd each other, that ports touch the sea and that the order of the table fits the constants
// above. CheckBase is called from here for each entry.
void CheckPlaces(CChecklist& list) {
  constexpr CRect kGuides{0, 54, 275, 159};  // where the main map shows them, and half a base's mark around
  const CBaseArray& bases = list.doc.GetBaseArray();
  // A missing name is reported here once. The later checks can therefore pass over a base they
  // don't find without hiding the mistake.
  for (const char* pszName : kNamedBases)
    list.Demand(bases.FindByName(pszName), std::string("base ") + pszName + ": is missing, and rules look for it");
  list.Demand(bases.GetSize() >= 200, "fewer than 200 bases: no scenario could be won");
  std::set<std::string> names;
  // Counts the bases of each region. The region is used directly as an index, so it must lie from
  // 0 to kRegionCount - 1.
  std::array<int, kRegionCount> regions{};
  const CMapRaster& land = GetLandMask();
  for (int i = 0; i < bases.GetSize(); ++i) {
    CBase& base = *bases[i];
    const std::string name = "base " + base.m_strName;
    ++regions[base.m_nRegion];
    CheckBase(list, base);
    // The set refuses a name it already holds, and the second part of its answer is then false.
    // The fault is reported at the later of the two bases.
    list.Demand(names.insert(base.m_strName).second, name + ": the name stands twice");
    // Each base is compared only with those before it, so a pair is reported once. The distance is
    // the larger of the two differences: 6 across and 5 down gives 6 and fails, 7 across and 0
    // down gives 7 and passes.
    for (int j = 0; j < i; ++j)
      list.Demand(
          std::max(std::abs(base.m_ptPos.x - bases[j]->m_ptPos.x), std::abs(base.m_ptPos.y - bases[j]->m_ptPos.y)) >= 7,
          name + ": less than 7 map units from " + bases[j]->m_strName + "; both would be picked together");
    list.Demand(!kGuides.Contains(base.m_ptPos), name + ": a guide would cover it while a place on the map is picked");
    // Only bases with a port need the point outside. It must be set, must not be land on the mask,
    // and may lie at most one map unit away in each direction, diagonals included.
    if (base.m_nPortSize)
      list.Demand(base.m_ptPortOutside.IsSet() && !land.At(base.m_ptPortOutside.x, base.m_ptPortOutside.y) &&
                      std::abs(base.m_ptPortOutside.x - base.m_ptPos.x) <= 1 &&
                      std::abs(base.m_ptPortOutside.y - base.m_ptPos.y) <= 1,
                  name + ": its port has no sea right before it");
    // Again both directions are tested: a base of the home region at index 42 or later fails, and
    // so does a foreign one at 0 to 41. CheckJapan walks the islands by index and relies on this
    // order.
    list.Demand((base.m_nRegion == kRegionJapan) == (i < kHomeBases),
                name + ": the home islands are the first " + std::to_string(kHomeBases) + " bases");
  }
  for (int i = 0; i < kRegionCount; ++i)
    list.Demand(regions[i] > 0, "region " + std::to_string(i) + " has no base and would count as conquered at once");

  // Gives -1 for a base that is missing, which can't equal the areas 38 and 66 asked for below.
  const auto area = [&](const char* pszName) {
    const CBase* p = bases.FindByName(pszName);
    return p ? CWeather::GetAreaAt(p->m_ptPos) : -1;
  };
  list.Demand(area("ﾊﾜｲ") == 38 && area("ｶﾞﾀﾞﾙｶﾅﾙ") == 66 && CWeather::GetZoneOfArea(area("ﾎﾛﾑｼﾛ")) == 1,
              "ﾊﾜｲ, ｶﾞﾀﾞﾙｶﾅﾙ or ﾎﾛﾑｼﾛ lies in the wrong weather area");
}

// A road is stored at both of its ends, in one of four slots each. Both entries must exist and
// have the same class; a road that is wrong at one end can be reported from both.
void CheckRoads(CChecklist& list) {
  for (CBase* p : list.doc.GetBaseArray())
    for (int i = 0; i < 4; ++i) {
      const CBase* pOther = p->m_pAdjacentBase[i];
      // Empty slots may stand between used ones, so the search goes on instead of stopping here.
      if (!pOther) continue;
      const int nBack = pOther->IndexOfNeighbour(p);
      // The index is tested first because the class is read with it; a negative one means that the
      // other base doesn't know this road.
      list.Demand(nBack >= 0 && pOther->m_nRoadClass[nBack] == p->m_nRoadClass[i],
                  "road " + p->m_strName + " - " + pOther->m_strName + ": differs from its way back");
    }
  // A railway needs a neighbour at its other end and the same side at both ends. The way back is
  // covered by the roads above.
  for (const CTrain* p : list.doc.GetTrainArray())
    list.Demand(
        p->m_pEndA->IndexOfNeighbour(p->m_pEndB) >= 0 && p->m_pEndA->m_nSide == p->m_pEndB->m_nSide,
        "railway " + p->m_pEndA->m_strName + " - " + p->m_pEndB->m_strName + ": joins no neighbours of one side");
}

// Asks whether Japan can survive its first turns and whether each phase of its economy has
// something to show. The railway links, the homeland's production, the border with the Soviet
// Union, the occupied towns and the ships are examined in turn.
void CheckJapan(CChecklist& list) {
  const CBaseArray& bases = list.doc.GetBaseArray();
  CBase* pTokyo = bases.FindByName("東京");
  // Nothing below makes sense without 東京, and CheckPlaces has already reported its absence.
  if (!pTokyo) return;
  list.Demand(pTokyo->IsJapanese(), "東京 is not Japanese: the game would be lost");
  // This sets the marks that m_bRailLinked is read from below, so it has to run before the loop
  // and the searches for factories.
  MarkRailLinksToTokyo(list.doc);
  // Begins at index 5, which leaves out Hokkaido at 0 to 4. Shikoku at 33 to 35 is exempt as well,
  // and so are bases that Japan doesn't hold. Honshu at 5 to 32 and Kyushu at 36 to 41 must be
  // linked.
  for (int i = kHonshu; i < kHomeBases; ++i)
    list.Demand(
        (i >= kShikoku && i < kKyushu) || bases[i]->m_bRailLinked || !bases[i]->IsJapanese(),
        "base " + bases[i]->m_strName + ": no railway joins it to 東京, so it has no part in the central economy");
  // The invasion scenario may start below the least production; the others may not.
  const int nPower = bases.GetHomelandProductionPower();
  list.Demand(
      nPower >= kLeastHomelandProduction || list.doc.GetSinarioHeader().m_nNumber == kHomelandInvasion,
      Format("the home islands produce %d: below %d the first turn ends the game", nPower, kLeastHomelandProduction));
  // Every kind of factory from the navy's aircraft works to the dockyard needs at least one
  // example on the railway net, because the central economy has a phase for each.
  for (int nKind = kNavyAirFactory; nKind <= kShipyard; ++nKind)
    list.Demand(
        std::ranges::any_of(bases, [&](const CBase* p) { return p->m_nFactoryKind == nKind && p->m_bRailLinked; }),
        std::string(FactoryNames[nKind]) + ": none is joined to 東京, and its phase would be skipped");
  // The counterpart of the loop above: one Japanese dockyard must stay off the net.
  list.Demand(
      std::ranges::any_of(
          bases, [](const CBase* p) { return p->IsJapanese() && p->m_nFactoryKind == kShipyard && !p->m_bRailLinked; }),
      "no dockyard lies away from the railways of 東京; the regional building phase would be skipped");

  const int nGuard = GetSovietBorderGuard(list.doc.GetSinarioHeader());
  for (const char* pszName : {"ﾊｲﾗﾙ", "孫呉", "ﾁｬﾑｽ", "東安", "牡丹江"})
    if (const CBase* p = bases.FindByName(pszName))
      list.Demand(
          p->m_LandList.GetTotalExceptRear() >= nGuard,
          "base " + p->m_strName + ": fewer than " + std::to_string(nGuard) + " units; the Soviet Union would attack");
  // Indexed by the size of the town, which must therefore be 0 to 4.
  constexpr int kGuards[] = {0, 30, 60, 120, 240};
  for (CBase* p : bases) {
    // Japan's own region, those from Korea to South Sakhalin and the first Pacific region need no
    // guards against a rising. The middle test relies on the order in which the regions are
    // numbered.
    const bool bHome = p->m_nRegion == kRegionJapan ||
                       (p->m_nRegion >= kRegionKorea && p->m_nRegion <= kRegionSouthSakhalin) ||
                       p->m_nRegion == kRegionPacific1;
    // Good order or enough guards will do. A town of size 3 at order 80 needs none; at order 79 it
    // needs a security power of 120.
    if (p->IsJapanese() && !bHome)
      list.Demand(p->m_nPublicOrder >= 80 || p->GetSecurityPower() >= kGuards[p->m_nCitySize],
                  "base " + p->m_strName + ": too few guards for its people; they would rise");
  }
  // A ship that isn't at a base is passed over.
  for (const CShip* p : list.doc.GetShipArray())
    if (const CBase* pBase = p->GetBase(); pBase && p->IsJapanese())
      list.Demand(pBase->IsJapanese(), "ship " + p->GetName() + ": lies in an Allied port and would be deleted");
}

// What the U-boats bring must wait in the state that their arrival looks for.
void CheckUBoatAid(CChecklist& list) {
  // An aircraft that is missing and one in the wrong state give the same message, which names the
  // state expected.
  const auto air = [&](const char* pszName, int nState) {
    const CAir* p = list.doc.GetAirArray().FindByName(pszName);
    list.Demand(p && p->m_nDevelopmentState == nState, std::string("aircraft ") + pszName +
                                                           ": must be there in state " + std::to_string(nState) +
                                                           " for the aid of a U-boat");
  };
  for (const char* pszName :
       {"3式戦1型丙", "2式単戦2型改", "Ｈｓ２９３", "イ号１型甲", "イ号１型乙", "奮龍４", "奮龍５"})
    air(pszName, CAir::kUnplanned);
  if (list.doc.GetSinarioHeader().m_nDate <= TurnOf(1941, 12, 10))  // later Japan develops them itself
    for (const char* pszName :
         {"3式戦1型乙", "3式戦1型丁", "3式戦2型", "5式戦1型", "5式戦2型", "2式単戦2型", "2式単戦3型", "4式戦甲"})
      air(pszName, CAir::kNotDeveloped);
  // Besides the state, the chassis is needed; a weapon without one fails even if it is unplanned.
  for (const char* pszName : {"虎1式戦車", "灰色熊突撃砲", "豹甲型戦車", "虎2式戦車", "東風対空戦車"}) {
    const CLand* p = list.doc.GetLandArray().FindByName(pszName);
    list.Demand(
        p && p->m_nDevelopmentState == CLand::kUnplanned && p->m_pChassis,
        std::string("land weapon ") + pszName + ": must wait unplanned, with a chassis, for the aid of a U-boat");
  }
  // Man-hours are stored in tenths, so the least value of 10 is the 1.0 of the message.
  for (const char* pszName : {"熱田2型", "熱田3型"}) {
    const CEngine* p = list.doc.GetEngineArray().FindByName(pszName);
    list.Demand(p && p->m_nManHours >= 10,
                std::string("engine ") + pszName + ": must be there and take 1.0 man-hours for the aid of a U-boat");
  }
  list.Demand(list.doc.GetClassArray().FindByName("呂500潜"), "class 呂500潜: is missing");
}

}  // namespace

// The parts only add to the list and never stop it, so a broken header doesn't keep the map from
// being examined. CheckPlaces comes ahead of CheckJapan, and the report of a missing base stands
// before the faults that may follow from it.
void CheckWorld(CChecklist& list) {
  CheckHeader(list);
  CheckPlaces(list);
  CheckRoads(list);
  CheckJapan(list);
  CheckUBoatAid(list);
}
