/*
 * Builds the rows and columns of the fleet and squadron lists from one table, kColumns, in which
 * each entry pairs a heading with the function that fills its cell. GetForceListColumns and
 * GetForceListRow filter that table by the same test, which keeps headings and cells in step.
 * CForceListView collects its forces anew at each RefreshAll and hands its base the sort orders.
 * States and windows lie in pairs indexed by bFleets, 0 for squadrons and 1 for fleets, and the
 * commands at the end open one window of the pair.
 */
#include "info/force_list_window.h"

#include "data/world/base.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/force_data.h"
#include "info/info_windows.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/settings.h"

// ---- what the columns show

namespace {

// Indexed directly by m_nVoyageMode, so the order is fixed: 12 gives "上陸:往路" and 25 "打撃:往路". An
// entry left out would shift all names after it and leave a null pointer at the end.
constexpr const char* kVoyageNames[kVoyageModeCount] = {
    "作戦航海",      "航路航海",      "経路航海",     "特殊任務",  "予備1",     "予備2",     "予備3",     "予備4",
    "予備5",         "予備6",         "予備7",        "予備8",     "上陸:往路", "上陸:上陸", "上陸:入港", "上陸:揚搭",
    "上陸:帰投準備", "上陸:復路",     "予備9",        "迎撃:出撃", "迎撃:ﾌﾘｰ",  "迎撃:帰港", "予備11",    "予備12",
    "予備13",        "打撃:往路",     "打撃:200手前", "打撃:復路", "予備16",    "予備17",    "予備18",    "補充:往路",
    "補充:在泊",     "補充:搭載済み", "補充:復路",    "予備19",    "予備20",    "帰港",      "予備21",    "予備22",
    "予備23",        "予備24",        "予備25",       "回航",      "回航帰還",  "予備27",    "予備28",    "予備29",
    "予備30",        "機動:往路",     "特殊機動",     "軌道:200k", "予備",      "予備",      "予備"};

// A mode whose name is only a placeholder, such as 4 with "予備1", shows "error" even if a
// destination is set. In the other modes a null destination leaves the cell blank.
std::string GetDestinationText(const CForce& force) {
  if (std::string_view(GetVoyageModeText(force)).starts_with("予備")) return "error";
  return force.m_pDestination ? force.m_pDestination->GetName() : "";
}

// Joins four values with colons: surface speed, move rating, then submerged speed and submerged
// move. A fleet with speed 9 and rating 12 gives " 9:12:--:--", an empty squadron "**:**:**:**".
// The getters are called for an empty force as well; only their result is dropped.
std::string GetSpeedsText(const CForceFacts& facts) {
  const auto text = [&](int n) { return facts.ships.IsEmpty() ? "**" : Format("%2d", n); };
  const CShipArray& ships = facts.ships;
  const std::string strSurface = text(ships.GetMinSurfaceSpeed()) + ":" + text(facts.force.GetMoveRating(ships)) + ":";
  return strSurface + (facts.force.m_bFleet
                           ? "--:--"
                           : text(ships.GetMinSubmergedSpeed()) + ":" + text(ships.GetMinSubmergedMove()));
}

CListCell Allowed(bool bAllowed) { return bAllowed ? CListCell("○") : CListCell("×", kRed); }

// Who has the column.
enum EListKind { kSquadrons, kFleets, kBoth };

struct CForceColumn {
  CReportColumn report;
  // A plain function pointer: a lambda in the table can't capture anything and has to return
  // exactly CListCell, hence the return types written out where the body yields a string.
  CListCell (*getCell)(const CForceFacts& facts);
  EListKind kind = kBoth;
};

// Zero becomes a blank cell, so that the few real numbers stand out in a wide table. Columns that
// should show 0, such as the free cargo space, format their number themselves.
template <class Value>
CListCell CountCell(Value n) {
  return n ? Format("%d", n) : "";
}
// The index is a template argument because getCell has no room for a further parameter: each
// instance is a function of its own that fits the table. The templates below work the same way.
template <ESummaryShips kKind>
CListCell ShipCount(const CForceFacts& facts) {
  return CountCell(facts.total.m_aCounters[kKind]);
}
template <int kType>
CListCell TypeCount(const CForceFacts& facts) {
  return CountCell(facts.total.m_aTypes[kType]);
}
template <int kMaterial>
CListCell Cargo(const CForceFacts& facts) {
  return CountCell(facts.cargo.m_Materials.GetAmount(kMaterial));
}
template <int kKind>
CListCell LandUnits(const CForceFacts& facts) {
  return CountCell(facts.cargo.m_aLandUnits[kKind]);
}
template <int (CAirTotal::*pGet)() const>
CListCell Aircraft(const CForceFacts& facts) {
  return CountCell((facts.aircraft.*pGet)());
}
CListCell MidgetSubmarines(const CForceFacts& facts) { return CountCell(facts.total.m_nMidgetSubmarines); }

using F = const CForceFacts&;
// The order here is the order on the screen. The two name columns exclude each other by their
// kind, so each list begins with one of them. A patrol radius of 0 leaves the patrol cell blank,
// whatever m_bNormalPatrol says.
const CForceColumn kColumns[] = {
    {{"艦隊名", 19, kLeft}, [](F f) -> CListCell { return f.force.GetName(); }, kFleets},
    {{"潜水隊名", 19, kLeft}, [](F f) -> CListCell { return f.force.GetName(); }, kSquadrons},
    {{"現在位置", 14, kLeft}, [](F f) -> CListCell { return GetPositionText(f.force, 4); }},
    {{"陸上作戦", 10}, [](F f) { return Allowed(!f.force.m_bLandOperationDone); }},
    {{"移動", 6}, [](F f) { return Allowed(!HasMovedThisTurn(f)); }},
    {{"航海モード", 12, kLeft}, [](F f) -> CListCell { return GetVoyageModeText(f.force); }},
    {{"目的地", 13, kLeft}, [](F f) -> CListCell { return GetDestinationText(f.force); }},
    {{"速力", 12}, [](F f) -> CListCell { return GetSpeedsText(f); }},
    {{"残航続", 9, kRight},
     [](F f) -> CListCell { return f.ships.IsEmpty() ? "----km" : Format("%dkm", f.ships.GetMinRange()); }},
    {{"昼夜", 6}, [](F f) -> CListCell { return f.force.m_bDayBattle ? "昼戦" : "夜戦"; }},
    {{"之字", 6}, [](F f) -> CListCell { return f.force.m_bZigzag ? "ON" : "OFF"; }},
    {{"哨戒", 6},
     [](F f) -> CListCell { return !f.force.m_nPatrolRadius  ? ""
                                   : f.force.m_bNormalPatrol ? "通常"
                                                             : "対潜"; }},
    {{"士気", 6}, [](F f) -> CListCell { return FullWidth(f.force.m_nMorale); }},
    {{"天候", 6}, [](F f) -> CListCell { return WeatherNames[ActiveDoc().GetWeather().GetWeatherAt(f.force)]; }},
    {{"総規模", 9, kRight}, [](F f) -> CListCell { return Format("%d", f.total.m_nMaxSteps); }},

    {{"戦艦", 6, kRight}, ShipCount<kSummaryBattleships>, kFleets},
    {{"空母", 6, kRight}, ShipCount<kSummaryCarriers>, kFleets},
    {{"巡洋艦", 8, kRight}, ShipCount<kSummaryCruisers>, kFleets},
    {{"小型艦", 8, kRight}, ShipCount<kSummarySmallWarships>, kFleets},
    {{"大輸艦", 8, kRight}, ShipCount<kSummaryLargeTransports>, kFleets},
    {{"水母", 6, kRight}, ShipCount<kSummarySeaplaneTenders>, kFleets},
    {{"輸送船", 8, kRight}, ShipCount<kSummaryTransportShips>, kFleets},
    {{"ﾀﾝｶｰ", 6, kRight}, ShipCount<kSummaryTankers>, kFleets},
    {{"その他", 8, kRight}, ShipCount<kSummaryOthers>, kFleets},
    {{"潜水艦", 8, kRight}, TypeCount<kSubmarine>, kSquadrons},
    {{"航空潜水艦", 12, kRight}, TypeCount<kAircraftSubmarine>, kSquadrons},
    {{"輸送潜水艦", 12, kRight}, TypeCount<kTransportSubmarine>, kSquadrons},
    {{"甲標的", 8, kRight}, MidgetSubmarines},

    {{"鉄鉱石", 8, kRight}, Cargo<kIronOre>},
    {{"ﾎﾞｰｷｻｲﾄ", 9, kRight}, Cargo<kBauxite>},
    {{"原油", 6, kRight}, Cargo<kCrudeOil>},
    {{"鉄", 7, kRight}, Cargo<kIron>},
    {{"ｱﾙﾐ", 7, kRight}, Cargo<kAluminium>},
    {{"ｾﾒﾝﾄ", 7, kRight}, Cargo<kCement>},
    {{"軽油", 7, kRight}, Cargo<kLightOil>},
    {{"重油", 7, kRight}, Cargo<kHeavyOil>},
    {{"弾薬", 7, kRight}, Cargo<kAmmunition>},
    {{"兵員", 6, kRight}, LandUnits<CLand::kTroops>},
    {{"火砲", 6, kRight}, LandUnits<CLand::kGuns>},
    {{"車両", 6, kRight}, LandUnits<CLand::kVehicles>},
    {{"後方", 8, kRight}, LandUnits<CLand::kRear>},
    {{"積荷余積", 10, kRight}, [](F f) -> CListCell { return Format("%d", f.cargo.m_nCapacity - f.cargo.m_nLoad); }},
    {{"戦闘機", 8, kRight}, Aircraft<&CAirTotal::GetFighterCount>},
    {{"爆撃機", 8, kRight}, Aircraft<&CAirTotal::GetBomberCount>},
    {{"偵察機", 8, kRight}, Aircraft<&CAirTotal::GetReconCount>},
    {{"輸送機", 8, kRight}, Aircraft<&CAirTotal::GetTransportCount>},
    {{"誘導弾", 8, kRight}, Aircraft<&CAirTotal::GetMissileCount>},
    {{"航空余積", 10, kRight},
     [](F f) -> CListCell { return Format("%d", f.aircraft.m_nCarrierRoom + f.aircraft.m_nFloatPlaneRoom); }},
};

// The comparison yields "is a fleet column" and matches it with the list wanted: for kSquadrons
// and bFleets false, false == false lets the column in.
bool IsIn(const CForceColumn& column, bool bFleets) {
  return column.kind == kBoth || (column.kind == kFleets) == bFleets;
}

}  // namespace

const char* GetVoyageModeText(const CForce& force) { return kVoyageNames[force.m_nVoyageMode]; }

std::vector<CReportColumn> GetForceListColumns(bool bFleets) {
  std::vector<CReportColumn> aColumns;
  for (const CForceColumn& column : kColumns)
    if (IsIn(column, bFleets)) aColumns.push_back(column.report);
  return aColumns;
}

// The force's own m_bFleet picks the columns, so the row fits only a list built with the same
// value. The facts are gathered once and shared by all cells of the row.
CListRow GetForceListRow(const CForce& force) {
  const CForceFacts facts(force);
  CListRow row;
  for (const CForceColumn& column : kColumns)
    if (IsIn(column, force.m_bFleet)) row.aCells.push_back(column.getCell(facts));
  return row;
}

// ---- the orders

CForceArray SortForcesByPlace(const CForceArray& forces) {
  // Has to exceed every index of a base on the map, or the keys of the two groups would overlap.
  constexpr int kOffMapFirst = 1000;
  CKavrelDoc& doc = ActiveDoc();
  return SortedBy(forces, [&](const CForce& force) {
    // Comes first because the link is followed as a base below, which holds only for a force at
    // one.
    if (!force.IsAtBase()) return 1;
    const auto* pBase = force.m_pLink->AsBase();
    // Negated so that higher indexes come first: off-map base 2 gets -1002, map base 40 gets -40,
    // and a force at sea, with 1, follows them all.
    return -(pBase->m_bOffMap ? doc.GetOffMapBaseIndex(pBase) + kOffMapFirst : doc.GetBaseIndex(pBase));
  });
}

CForceArray SortForcesByMove(const CForceArray& forces) {
  // The key is a bool, and false sorts before true. One ship that has moved is enough to put the
  // whole force among the later ones.
  return SortedBy(forces,
                  [](const CForce& force) { return force.m_bSeaOperationDone || force.GetShips().HasMovedShip(); });
}

// ---- the window

namespace {

CRecordListState<CForceArray> g_aStates[2] = {{.bOutlivesGame = true}, {.bOutlivesGame = true}};
// The frame names run opposite to the index: squadrons, at 0, take FORCELISTFRAME1 and fleets, at
// 1, take FORCELISTFRAME0.
CInfoWindow<CForceListView> g_aWindows[2] = {{"潜水隊総覧", FORCELISTFRAME1}, {"艦隊総覧", FORCELISTFRAME0}};

CForceArray CollectForces(bool bFleets, int nSide) { return ActiveDoc().GetForceArray().GetForces(bFleets, nSide); }

}  // namespace

// The base is constructed before m_bFleets, so its arguments have to use the parameter and not the
// member. g_aStates holds what outlives the view when its window closes.
CForceListView::CForceListView(bool bFleets)
    : CRecordListView(g_aStates[bFleets], GetForceListColumns(bFleets),
                      {{"名前順", &CForceArray::SortByName},
                       {"現在位置順", SortForcesByPlace},
                       {"陸上作戦", By(&CForce::m_bLandOperationDone)},
                       {"移動", SortForcesByMove},
                       {"航海モード順", By(&CForce::m_nVoyageMode)}}),
      m_bFleets(bFleets) {}

void CForceListView::RefreshAll() {
  // The base sees the records through GetRecords, which returns m_forces, so they are collected
  // before its own refresh runs. CF_DATA_FREE widens the list from Japan's forces to those of any
  // side.
  m_forces = CollectForces(m_bFleets, CheckFlags[CF_DATA_FREE] ? CForceArray::kAnySide : kSideJapan);
  CRecordListView::RefreshAll();
}

void CForceListView::OpenRecord(CForce& force) { ShowForceData(force); }

CForce* GetNeighbourForce(const CForce& force, int nBy) {
  // The force's kind selects both the window and the collection, so stepping from a fleet can't
  // lead to a squadron.
  return GetNeighbourRecord(g_aWindows[force.m_bFleet], CollectForces(force.m_bFleet, kSideJapan), &force, nBy);
}

// ---- commands

namespace {

// A template parameter keeps the signature that the command table needs. The value serves twice,
// as index of the window and as constructor argument of the view.
template <bool kFleetList>
void ShowForceList(CMainFrame& frame) {
  g_aWindows[kFleetList].Open(frame, kFleetList);
}

constexpr CFrameCommand kCommands[] = {
    {kCmdFleetList, ShowForceList<true>, CanOpenLists},
    {kCmdSquadronList, ShowForceList<false>, CanOpenLists},
};

}  // namespace

// Constant initialization makes the span valid before any constructor of a global runs, so code
// that reads it during startup finds it filled.
constinit const std::span<const CFrameCommand> ForceListCommands = kCommands;
