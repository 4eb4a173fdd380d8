/*
 * Lists the bases of the map in one wide table with a choice of sort orders, and opens the sheet
 * of a base from its row. RefreshAll updates what has been seen of the bases, after which GetCells
 * builds a row through CKnownBase and replaces what the player does not know with dashes or
 * blanks. The airfield and ship orders go by the same knowledge and put unknown bases last. The
 * window object is also used by GetNeighbourBase, which lets another window step through the bases
 * in the order of the list.
 */
#include "info/base_list_window.h"

#include <algorithm>
#include <numeric>
#include <tuple>
#include <vector>

#include "data/forces/air_total.h"
#include "data/world/base.h"
#include "data/world/base_texts.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/base_data.h"
#include "info/info_windows.h"
#include "orders/logistics/base_facts_view.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// GetCells adds its cells in exactly this order and without names, so a column added, moved or
// removed here needs the same change there. The 49 columns are 17 on the base itself, 9 stocks, 5
// land, 6 air, 9 ship and 3 closing ones.
constexpr CReportColumn kColumns[] = {{"根拠地名", 13, kLeft},
                                      {"勢力", 6},
                                      {"地域", 9},
                                      {"地形", 6},
                                      {"規模", 7},
                                      {"地積", 6},
                                      {"港湾", 6},
                                      {"民度", 6},
                                      {"治安", 6},
                                      {"警備戦力", 10},
                                      {"工場", 22},
                                      {"採掘資源", 22},
                                      {"天候", 6},
                                      {"飛行場", 8},
                                      {"陣地", 6},
                                      {"陣地Lv", 9},
                                      {"工兵任務", 10},
                                      {"ｾﾒﾝﾄ", 9},
                                      {"弾薬", 9},
                                      {"軽油", 9},
                                      {"重油", 9},
                                      {"鉄", 9},
                                      {"アルミ", 9},
                                      {"鉄鉱石", 9},
                                      {"ﾎﾞｰｷｻｲﾄ", 9},
                                      {"原油", 9},
                                      {"兵員", 6},
                                      {"火砲", 6},
                                      {"車両", 6},
                                      {"後方", 6},
                                      {"陸上総数", 10},
                                      {"戦闘機", 8},
                                      {"爆撃機", 8},
                                      {"偵察機", 8},
                                      {"輸送機", 8},
                                      {"誘導弾", 8},
                                      {"総機数", 8},
                                      {"戦艦", 6},
                                      {"空母", 6},
                                      {"巡洋艦", 8},
                                      {"小型艦", 8},
                                      {"潜水艦", 8},
                                      {"その他", 8},
                                      {"ﾀﾝｶｰ", 6},
                                      {"輸送船", 8},
                                      {"総隻数", 8},
                                      {"ドック", 27},
                                      {"哨戒", 13},
                                      {"最終偵察ﾀｰﾝ", 17}};
// Has the same order as the nine stock columns in kColumns.
constexpr EMaterial kMaterials[] = {kCement,    kAmmunition, kLightOil, kHeavyOil, kIron,
                                    kAluminium, kIronOre,    kBauxite,  kCrudeOil};

// ---- orders

// A kind of -1 is none and comes last.
unsigned KindOrder(int nKind) { return static_cast<unsigned>(nKind); }

// The negated power puts the greater producer first within a kind when compared in ascending
// order: {2, -50} comes before {2, -30}. A kind of -1 turns into the largest unsigned number.
std::tuple<unsigned, int> GetFactoryOrder(const CBase& base) {
  return {KindOrder(base.m_nFactoryKind), -base.m_nProductionPower};
}
// Built like GetFactoryOrder, with the mining amount deciding within a kind.
std::tuple<unsigned, int> GetResourceOrder(const CBase& base) {
  return {KindOrder(base.m_nResourceKind), -base.m_nMiningAmount};
}

// Sorts by a value taken from the player's knowledge, highest first. Bases with equal values keep
// the order they came in.
template <class Value>
CBaseArray SortByKnown(const CBaseArray& bases, Value value) {
  // Lies below zero, so an unknown base also comes after a known one whose value is 0.
  constexpr int kLast = -2;
  std::vector<int> aValues;
  for (const CBase* p : bases) {
    const CKnownBase known(ActiveDoc(), *p, GetBaseKnowledge(*p));
    aValues.push_back(known.nLevel == kBaseUnknown ? kLast : value(known));
  }
  // Indexes are sorted instead of bases, so the knowledge of each base is worked out once and not
  // again at each comparison. Values 3, -2, 7 turn the order 0, 1, 2 into 2, 0, 1.
  std::vector<int> aOrder(aValues.size());
  std::iota(aOrder.begin(), aOrder.end(), 0);
  std::ranges::stable_sort(aOrder, std::greater(), [&](int i) { return aValues[i]; });
  CBaseArray sorted;
  for (const int i : aOrder) sorted.Add(bases[i]);
  return sorted;
}
// The ship kind is a template argument, so each instance takes nothing but the bases and fits into
// the table of orders as a plain function.
template <EPortShips kind>
CBaseArray SortByShips(const CBaseArray& bases) {
  return SortByKnown(bases, [](const CKnownBase& known) { return known.ships.m_aCounters[kind]; });
}
CBaseArray SortByAirfield(const CBaseArray& bases) {
  return SortByKnown(bases, [](const CKnownBase& known) { return known.nAirfieldCapacity; });
}
// Ignores the bases passed in and returns the document's own array, whose order serves as the
// order by ID.
CBaseArray SortById(const CBaseArray&) { return ActiveDoc().GetBaseArray(); }

// Kept outside the view, so the state does not end with it. The name must match one of the orders
// given in the constructor below.
CRecordListState<CBaseArray> g_state{.strOrder = "地域順"};

// ---- cells

std::string FormatDocks(const CKnownBase& known) {
  // A base without a dock gets an empty cell even when it is unknown. An unknown base with a dock
  // shows that the dock exists, but no numbers.
  if (!known.base.m_Dock) return {};
  if (known.nLevel == kBaseUnknown) return " 大:--/-- 中:--/-- 小:--/--";
  const CDock& dock = *known.base.m_Dock;
  const auto count = [&](const char* pszSize, int nSize) {
    const int nAll = dock.CountFinishedOfSize(nSize);
    // The first number is the free docks, the second all finished ones. With 4 finished and 1
    // occupied the large size reads " 大: 3/ 4".
    return Format(" %s:%2d/%2d", pszSize, nAll - dock.CountOccupiedOfSize(nSize), nAll);
  };
  return count("大", kLargeDock) + count("中", kMediumDock) + count("小", kSmallDock);
}

CListCell FormatSeen(const CKnownBase& known) {
  const int nSeen = known.base.m_nLastReconnaissance;
  // A negative date means that there is no reconnaissance to show. Own bases stay blank too,
  // unless CF_DATA_FREE is set.
  if (nSeen < 0 || (known.nLevel == kBaseOwn && !CheckFlags[CF_DATA_FREE])) return "";
  if (nSeen == known.doc.GetSinarioHeader().m_nDate) return "現ターン";
  // A date other than the present one is shown in red, to mark the information as old.
  return {CDays(nSeen).FormatShort(), kRed};
}

// Supplies the records, the cells and the action on opening a row; the rest of the list's work is
// left to CRecordListView.
class CBaseListView : public CRecordListView<CBaseArray> {
 public:
  CBaseListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", SortById},
                         {"名前順", &CBaseArray::SortByName},
                         {"勢力順", By(&CBase::m_nSide)},
                         {"地域順", By(&CBase::m_nRegion)},
                         {"工場生産順", By(GetFactoryOrder)},
                         {"採掘資源順", By(GetResourceOrder)},
                         {"治安度順", MostFirst(&CBase::m_nPublicOrder)},
                         {"民度順", MostFirst(&CBase::m_nCivilLevel)},
                         {"陣地順", MostFirst(&CBase::m_nEntrenchment)},
                         {"飛行場順", SortByAirfield},
                         {"港湾順", MostFirst(&CBase::m_nPortSize)},
                         {"空母順", SortByShips<kPortCarriers>},
                         {"小型艦順", SortByShips<kPortSmallWarships>},
                         {"輸送船順", SortByShips<kPortTransportShips>},
                         {"ﾀﾝｶｰ順", SortByShips<kPortTankers>}}) {}

  const CBaseArray& GetRecords() const override { return ActiveDoc().GetBaseArray(); }
  // The update of all bases has to come before the base class refreshes, because GetCells reads
  // the knowledge when it builds a row.
  void RefreshAll() override {
    for (CBase* p : GetRecords()) UpdateSeenBase(ActiveDoc(), *p);
    CRecordListView::RefreshAll();
    m_list.Invalidate();
  }
  CListRow GetCells(const CBase& base) const override;
  void OpenRecord(CBase& base) override { ShowBaseData(base); }
};

// Works from known where knowledge matters and from base for facts shown at each level, such as
// the name, side, terrain and factory. The cells must follow kColumns one for one.
CListRow CBaseListView::GetCells(const CBase& base) const {
  const CKnownBase known(ActiveDoc(), base, GetBaseKnowledge(base));
  // The three flags grow stricter: bSeen is anything but unknown, bOpen starts at kBaseVisible,
  // and bOwn is kBaseOwn alone. Civil level needs bOwn, while public order needs only bOpen.
  const bool bSeen = known.nLevel != kBaseUnknown;
  const bool bOpen = known.nLevel >= kBaseVisible;
  const bool bOwn = known.nLevel == kBaseOwn;
  const CLandList& lands = known.landList;

  CListRow row{{base.GetName(), SideNames[base.m_nSide], RegionNames[base.m_nRegion], TerrainNames[base.m_nTerrain],
                CitySizeNames[base.m_nCitySize], LandAreaNames[base.m_nLandArea], PortNames[base.m_nPortSize],
                bOwn ? Format("%3d", base.m_nCivilLevel) : "---", bOpen ? Format("%3d", base.m_nPublicOrder) : "---",
                bOpen ? GetGarrisonCell(known.doc, known.base, lands.GetGuardStrength()) : "----/----",
                base.FormatFactory(), base.FormatResource(), WeatherNames[known.doc.GetWeather().GetWeatherAt(base)],
                bSeen ? Format("%3d/%3d", known.nAirfieldCapacity, base.GetMaxAirfieldCapacity())
                      : Format("---/%3d", base.GetMaxAirfieldCapacity()),
                bSeen ? Format("%5d", known.nEntrenchment) : "-----", FormatEntrenchmentRates(known),
                bOwn ? EngineerMissionNames[base.m_nEngineerMission] : ""}};
  // Keeps three cases apart: unknown gives "-", a known zero gives an empty cell, and other
  // numbers are padded on the left. 120 at width 8 becomes five spaces and "120".
  const auto add = [&](bool bKnown, int n, int nWidth) {
    row.aCells.emplace_back(!bKnown ? "-" : n ? Format("%*d", nWidth, n) : std::string());
  };
  // Moved and not moved stock are added together here; the base sheet shows them separately.
  for (const EMaterial m : kMaterials) add(bOpen, known.stockNotMoved.GetAmount(m) + known.stockMoved.GetAmount(m), 8);

  for (const int nKind : {CLand::kTroops, CLand::kGuns, CLand::kVehicles, CLand::kRear})
    add(bSeen, lands.CountKind(nKind, kBoth), 4);
  add(bSeen, lands.GetTotal(), 4);

  // Totals are taken from the known aircraft list, not from the base's own.
  CAirTotal airs;
  airs.AddAirList(&known.airList);
  for (const int n : {airs.GetFighterCount(), airs.GetBomberCount(), airs.GetReconCount(), airs.GetTransportCount(),
                      airs.GetMissileCount(), airs.GetTotal()})
    add(bSeen, n, 4);

  const auto& aShips = known.ships.m_aCounters;
  // Gathers the five kinds that have no column of their own. It goes into the sixth ship column,
  // before tankers and transport ships.
  const int nOthers = aShips[kPortMinelayers] + aShips[kPortMinesweepers] + aShips[kPortSeaplaneTenders] +
                      aShips[kPortTransports] + aShips[kPortOthers];
  for (const int n : {aShips[kPortBattleships], aShips[kPortCarriers], aShips[kPortCruisers],
                      aShips[kPortSmallWarships], aShips[kPortSubmarines], nOthers, aShips[kPortTankers],
                      aShips[kPortTransportShips], known.ships.GetShipCount()})
    add(bSeen, n, 4);

  row.aCells.emplace_back(FormatDocks(known));
  row.aCells.emplace_back(FormatPatrol(base));
  // FormatSeen returns a whole cell and not a string, because it may carry a colour.
  row.aCells.push_back(FormatSeen(known));
  return row;
}

CInfoWindow<CBaseListView> g_window("根拠地総覧", BASELISTFRAME);

void ShowBaseList(CMainFrame& frame) { g_window.Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdBaseList, ShowBaseList, CanOpenLists}};

}  // namespace

// constinit has the span set before any code runs, so an initializer in another source file can
// already read it. The table it points to has static storage and stays valid.
constinit const std::span<const CFrameCommand> BaseCommands = kCommands;

CBase* GetNeighbourBase(const CBase* pBase, int nBy) {
  // Both the window and the document's array are passed, the array being there for when no list is
  // open.
  return GetNeighbourRecord(g_window, ActiveDoc().GetBaseArray(), pBase, nBy);
}
