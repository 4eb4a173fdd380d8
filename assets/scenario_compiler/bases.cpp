// The places: nations, bases on and beyond the map, roads and railways.
#include <algorithm>
#include <array>
#include <set>

#include "data/forces/air_array.h"
#include "data/forces/land.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/train.h"
#include "data/world/transport.h"
#include "doc/campaign.h"
#include "scenario_compiler/garrisons.h"
#include "scenario_compiler/source.h"
#include "tables/home_map.h"

namespace {

// The position in the list becomes m_nRegion, which is compared with constants such as
// kRegionJapan, so the order must not change.
const std::vector<std::string> kRegions{"日本",     "満州",   "朝鮮",    "台湾",   "南樺太", "仏印",     "太平洋１",
                                        "太平洋２", "中国",   "タイ",    "ビルマ", "インド", "インド洋", "マレー",
                                        "蘭印",     "ﾌｨﾘﾋﾟﾝ", "ﾆｭｰｷﾞﾆｱ", "濠州",   "ソ連",   "北樺太"};
// "-" comes first so that no port is 0, which CompileMapBases tests.
const std::vector<std::string> kSizes{"-", "小", "中", "大"};

void CompileNations(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("nations")) {
    CNational& nation = source.doc.AddNational();
    nation.m_strName = row.Needed("name");
    nation.m_nState = row.Choice("state", {"同盟国", "友好中立", "中立国", "連合国", "併合", "解散", "未存在"});
    nation.m_nCivilLevel = row.Int("civil");
    nation.m_nWarMorale = row.Int("morale");
    nation.m_nProJapan = row.Int("friendly");
    // An Allied power has been at war since December 1941 at the latest; an earlier start of the
    // game takes its own turn instead.
    if (nation.m_nState == kAlliedPower) nation.m_nWarStartTurn = std::min(source.nTurn, TurnOf(1941, 12, 3));
    constexpr int kSettled = 10;  // the question of its founding
    if (nation.m_nState != kNotFounded) nation.m_nFoundingStage = kSettled;
    // The series need their length before the counts are set, and it comes from the land blocks,
    // which must be in the document by now. A stock of 5 gives 10 to each category and 5 / 2 = 2
    // to each series.
    nation.m_Stock.SetSeriesLength(source.doc.GetLandBlockCount());
    const int nStock = row.Int("stock");
    for (int i = 0; i < CWeaponReserve::kCategoryCount; ++i) nation.m_Stock.SetCategoryCount(i, nStock * 2);
    for (int i = 0; i < nation.m_Stock.GetSeriesLength(); ++i) nation.m_Stock.SetSeriesCount(i, nStock / 2);
  }
}

// "鉄鉱石:3000"
void ReadResource(const CTableRow& row, CBase& base) {
  // A base has one resource: if several are listed, the last one holds.
  for (const auto& [kind, n] : ReadNumbers(row, "resource")) {
    base.m_nResourceKind = IndexIn(MaterialNames, kind, row);
    base.m_nMiningAmount = n;
  }
}

// "製鉄所:300", or a dockyard with its large, medium and small docks: "造船所:1/2/3"
void ReadFactory(const CTableRow& row, CBase& base) {
  const std::vector<std::string> parts = row.List("factory", ':');
  // Without a factory the base keeps its defaults.
  if (parts.empty()) return;
  if (parts.size() != 2) row.Fail("a factory is kind:power");
  base.m_nFactoryKind = IndexIn(FactoryNames, parts[0], row);
  if (base.m_nFactoryKind != kShipyard) {
    base.m_nProductionPower = ToInt(parts[1], row);
    return;
  }
  const std::vector<std::string> docks = SplitText(parts[1], '/');
  if (docks.size() != 3) row.Fail("docks are large/medium/small");
  int nSlot = 0;
  base.m_Dock.emplace();
  // "1/2/3" fills slot 0 with a large dock, slots 1 and 2 with the next size and 3 to 5 with the
  // smallest. This relies on the size constants being consecutive, and the sum must not exceed the
  // slots of m_Dock.
  for (int i = 0; i < 3; ++i)
    for (int n = ToInt(docks[i], row); n > 0; --n) base.m_Dock->m_aSlots[nSlot++].m_nSize = kLargeDock - i;
  // Taken from the docks, so they must be filled first.
  base.m_nProductionPower = base.m_Dock->GetTotalCapacity();
}

// Ships wait outside the port on the neighbouring sea cell with the most water around it.
CPoint FindOffPortPoint(const CMapRaster& land, CPoint port) {
  // Worked out at the first call and kept, so all calls must pass the same land raster.
  static const std::vector<uint8_t> sea = ReachableSea(land);
  CPoint best = kUnsetPoint;
  int nBest = -1;
  for (int dy = -1; dy <= 1; ++dy) {
    for (int dx = -1; dx <= 1; ++dx) {
      const CPoint p{port.x + dx, port.y + dy};
      // Water that the open sea doesn't reach is passed over, or ships would wait in a lake.
      if (p == port || !land.Contains(p.x, p.y) || !sea[static_cast<size_t>(p.y) * land.width + p.x]) continue;
      // Water cells count 2 each, so this 1 merely settles ties for the straight neighbours: with
      // 10 cells of water a straight one has 21, a diagonal one 20, but a diagonal one with 11 has
      // 22.
      int nWater = dx && dy ? 0 : 1;
      for (int y = -2; y <= 2; ++y)
        for (int x = -2; x <= 2; ++x) nWater += land.Contains(p.x + x, p.y + y) && !land.At(p.x + x, p.y + y) ? 2 : 0;
      if (nWater > nBest) nBest = nWater, best = p;
    }
  }
  // Still unset if no neighbour will do; CompileMapBases then rejects the row.
  return best;
}

// Groups that are listed once for several starts are re-equipped as the years pass.
std::string CurrentType(const std::vector<CTableRow>& successors, int nTurn, std::string type) {
  // One pass in table order: A to B and then B to C leads to C once both turns have come, but if B
  // to C stands first, the result is B. Later successors must therefore stand further down.
  for (const CTableRow& row : successors)
    if (row.Text("name") == type && ReadTurn(row.Text("from"), row) <= nTurn) type = row.Needed("successor");
  return type;
}

void CompileMapBases(const CScenarioSource& source) {
  for (const CTableRow& row : source.Read("bases")) {
    CBase& base = source.doc.AddBase();
    base.m_strName = row.Needed("name");
    base.m_strSortName = row.Text("yomi", base.m_strName);
    base.m_ptPos = {row.Int("x"), row.Int("y")};
    base.m_nRegion = row.Choice("region", kRegions);
    base.m_nSide = row.Choice("side", {"日本", "連合", "中立", "非武装"});
    base.m_nPortSize = row.Choice("port", kSizes);
    base.m_nCitySize = row.Choice("city", {"無", "村", "小", "中", "大"});
    base.m_nTerrain = row.Choice("ground", {"平", "荒", "山", "湿", "密", "森"});
    base.m_nLandArea = row.Choice("area", {"小", "中", "大"});
    base.m_nAirfieldCapacity = row.Int("field");
    base.m_nCivilLevel = row.Int("civil");
    base.m_nPublicOrder = row.Int("order");
    base.m_nArmyMorale = 4;
    if (row.Text("hq") != "-") base.m_strArmyHQ = row.Text("hq");
    ReadResource(row, base);
    ReadFactory(row, base);
    if (base.m_nPortSize) {
      // Needs m_ptPos, which is set above.
      base.m_ptPortOutside = FindOffPortPoint(source.land, base.m_ptPos);
      if (!base.m_ptPortOutside.IsSet()) row.Fail("the port has no way to the sea; see map/fairways.txt");
    }
    // Bases in Japan have a second place on the home map; without true_x and true_y it follows
    // from the map position.
    if (base.m_nRegion == kRegionJapan)
      base.m_ptProductionScreen = ToHomeMap({row.Int("true_x", base.m_ptPos.x), row.Int("true_y", base.m_ptPos.y)});
    if (base.m_nSide == kSideJapan) {
      PlaceJapaneseGarrison(source, row, base);
      base.SetDefaultEngineeringTargets();
    }
  }
  // The groups come after the loop because FindBase looks up bases that it has added.
  const std::vector<CTableRow> successors = source.Read("successors");
  for (const CTableRow& row : source.Read("air_groups")) {
    CBase& base = source.FindBase(row, row.Needed("name"));
    // A base that isn't Japanese at this start is skipped, so its groups may stay in the table.
    if (!base.IsJapanese()) continue;
    for (const auto& [type, n] : ReadNumbers(row, "aircraft")) {
      const std::string now = CurrentType(successors, source.nTurn, type);
      // Added, not set, since two listed types can have the same successor by now.
      base.m_AirList.Of(&source.Find(source.doc.GetAirArray(), now, row)).m_nReady += n;
    }
  }
}

// ---- roads and railways

int RoadGrade(const CBase& a, const CBase& b) {
  // Plain ground at both ends gives 2, one end in mountains or jungle 3, both 4.
  const auto rough = [](const CBase& base) { return base.m_nTerrain == kMountains || base.m_nTerrain == kJungle; };
  return 2 + rough(a) + rough(b);
}

void Connect(const CScenarioSource& source, CBase& a, CBase& b, char kind) {
  // '-' is a railway with road class 0, '+' a railway without a passable road, '~' a link with
  // neither, and '=' a road graded by its ends.
  const bool bRailway = kind == '-' || kind == '+';
  const int nGrade = kind == '+' || kind == '~' ? kImpassableRoad : kind == '-' ? 0 : RoadGrade(a, b);
  const auto add = [&](CBase& from, CBase& to) {
    // Slots fill from the front, so earlier neighbours are compared before the first empty slot is
    // taken. The road class has the same index as its neighbour.
    for (int i = 0; i < 4; ++i) {
      if (from.m_pAdjacentBase[i] == &to)
        throw CTableError("roads.txt: " + from.m_strName + " and " + to.m_strName + " are joined twice");
      if (from.m_pAdjacentBase[i]) continue;
      from.m_pAdjacentBase[i] = &to;
      from.m_nRoadClass[i] = nGrade;
      return;
    }
    throw CTableError("roads.txt: " + from.m_strName + " has more than four neighbours");
  };
  add(a, b), add(b, a);
  // Between two sides the bases become neighbours but get no railway, so the sides must be set
  // before the roads are read.
  if (bRailway && a.m_nSide == b.m_nSide) {
    CTrain& railway = source.doc.AddTrain();
    railway.m_pEndA = &a;
    railway.m_pEndB = &b;
  }
}

void CompileRoads(const CScenarioSource& source) {
  const CTableRow place("roads.txt", {});
  for (const std::string& line : ReadChains("roads")) {
    CBase* pBefore = nullptr;
    char kind = 0;
    // For "A-B=C" the first round just remembers A; the second joins A and B by '-', the third B
    // and C by '='. The kind is stored after Connect, so it is the sign before the current name.
    // Names can't contain these four signs.
    for (size_t at = 0; at < line.size();) {
      const size_t end = std::min(line.find_first_of("-=+~", at), line.size());
      CBase& base = source.FindBase(place, line.substr(at, end - at));
      if (pBefore) Connect(source, *pBefore, base, kind);
      pBefore = &base;
      if (end < line.size()) kind = line[end];
      at = end + 1;
    }
  }
}

// What the railway carries every turn without being told.
void CompileTransports(const CScenarioSource& source) {
  CCampaign& campaign = source.doc.Campaign();
  for (const CTableRow& row : source.Read("transports")) {
    const std::vector<std::string> way = row.List("way", '>');
    CMaterial load;
    constexpr int kAllThereIs = -1;
    for (const std::string& name : row.List("load")) load.SetAmount(IndexIn(MaterialNames, name, row), kAllThereIs);
    // A way of three bases makes two legs with the same load.
    for (size_t i = 0; i + 1 < way.size(); ++i) {
      CTransport& leg = campaign.m_aRegularTransports.AddNew();
      leg.m_pSource = &source.FindBase(row, way[i]);
      leg.m_pDestination = &source.FindBase(row, way[i + 1]);
      // The index that the name gets after the loop; pushing it earlier would give the legs the
      // number of the next group.
      leg.m_nGroup = static_cast<int>(campaign.m_aTransportNames.size());
      leg.SetLoad(load);
    }
    campaign.m_aTransportNames.push_back(row.Needed("name"));
  }
}

// ---- beyond the map

void CompileOffMapBases(const CScenarioSource& source) {
  const std::vector<CTableRow> rows = source.Read("off_map");
  for (const CTableRow& row : rows) {
    CBase& base = source.doc.AddOffMapBase();
    base.m_strName = row.Needed("name");
    base.m_strSortName = base.m_strName;
    base.m_ptPos = {row.Int("x"), row.Int("y")};
    base.m_nSide = kSideAllies;
    base.m_bOffMap = true;
    base.m_nBaseType = row.Choice("type", {"海上", "米西", "米東", "任務", "母港", "後方", "哨戒", "目標"});
    base.m_nClimateZone = row.Int("weather");
    base.m_nPortSize = row.Choice("port", kSizes);
    base.m_nAirfieldCapacity = row.Int("field");
    base.m_nLandArea = kLargeArea;
    base.m_nCivilLevel = base.m_nPublicOrder = 100;
    base.m_nArmyMorale = 4;
    base.m_bUsTarget = row.Int("target");
    ReadFactory(row, base);
    if (row.Has("way")) {
      const std::vector<int> way = row.Ints("way", ',');
      // at() throws if the way has fewer than two numbers.
      base.m_ptPortOutside = {way.at(0), way.at(1)};
    }
  }
  // Row i is taken to be off-map base i, which holds while nothing else has added such bases
  // before this function.
  for (size_t i = 0; i < rows.size(); ++i) {
    if (!rows[i].Has("link")) continue;
    CBase& rear = *source.doc.GetOffMapBase(static_cast<int>(i));
    CBase& front = source.FindBase(rows[i], rows[i].Text("link"));
    // The link goes both ways; if two rows name the same front base, it points back to the later
    // one.
    rear.m_pLinkedBase = &front;
    front.m_pLinkedBase = &rear;
  }
}

}  // namespace

// Roads and transports look bases up by name, so both kinds of bases are compiled before them.
void CompileBases(CScenarioSource& source) {
  CompileNations(source);
  CompileMapBases(source);
  CompileOffMapBases(source);
  CompileRoads(source);
  CompileTransports(source);
}
