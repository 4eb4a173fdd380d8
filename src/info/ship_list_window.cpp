/*
 * Shows the player's ships as a table with a choice of orders, and finds the next or previous ship
 * for the single sheet. The view takes its ships from GetRecords, its orders from GetSorts and the
 * text of a row from GetCells, whose cells have to match kColumns one for one. With CF_DATA_FREE
 * set, a column and an order for the nationality are added. GetNeighbourShip asks the list while
 * it is open, so that the sheet steps in the order seen there, and otherwise goes through the
 * document's array.
 */
#include "info/ship_list_window.h"

#include <map>

#include "data/forces/air_total.h"
#include "data/world/base_point.h"
#include "data/world/carry.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/class_data.h"
#include "info/info_windows.h"
#include "info/ship_colors.h"
#include "info/ship_data.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// In the order of GetCells.
constexpr CReportColumn kColumns[] = {
    {"個艦名", 14, kLeft},
    {"艦型", 14, kLeft},
    {"艦種", 11, kLeft},
    {"船体", 13, kLeft},
    {"状態", 7, kLeft},
    {"能力", 6},
    {"損傷", 6},
    {"発着", 6},
    {"所属", 19, kLeft},
    {"飛行場", 8, kRight},
    {"ｻｲｽﾞ", 6},
    {"構造", 6},
    {"新造", 6, kRight},
    {"速力", 12, kRight},
    {"重油", 19, kRight},
    {"航続距離", 16, kRight},
    {"上部規模", 12, kRight},
    {"下部規模", 12, kRight},
    {"軽油", 10, kRight},
    {"甲標的", 8, kRight},
    {"武装１", 30, kLeft},
    {"武装２", 30, kLeft},
    {"武装３", 30, kLeft},
    {"武装４", 30, kLeft},
    {"武装５", 30, kLeft},
    {"積荷搭載量", 13, kRight},
    {"鉄鉱石", 8, kRight},
    {"ﾎﾞｰｷｻｲﾄ", 9, kRight},
    {"原油", 7, kRight},
    {"鉄", 7, kRight},
    {"ｱﾙﾐ", 7, kRight},
    {"ｾﾒﾝﾄ", 7, kRight},
    {"軽油", 7, kRight},
    {"重油", 7, kRight},
    {"弾薬", 7, kRight},
    {"兵員", 7, kRight},
    {"火砲", 7, kRight},
    {"車両", 7, kRight},
    {"後方", 7, kRight},
    {"搭載機", 8, kRight},
    {"戦闘機", 8, kRight},
    {"爆撃機", 8, kRight},
    {"偵察機", 8, kRight},
    {"誘導弾", 8, kRight},
    {"国籍", 10, kLeft},  // only while the debugger sees all sides
};

// The dock comes before all else. A ship that counts as not moved gets a text without a colour of
// its own, and only there does "未竣工" replace the name of the state.
CListCell GetStateCell(const CShip& ship) {
  if (ship.IsInDock()) return {ShipStateNames[kShipInDock], kRed};
  if (ship.IsNotMoved()) return ship.m_bUnderConstruction ? "未竣工" : ship.GetStateName();
  return {ship.GetStateName(), ship.IsMoved() ? CColor(kShipColors[kShipHasMoved].rgb) : kWhite};
}

// The upper structure's mark comes first, then the lower one's; two blanks stand for a full one
// and keep the place of a mark. The index is the condition divided by 25: 60 gives 60 / 25 = 2, so
// "△". The fifth mark is for a condition that comes out as 100 although the structure is not at
// its full value.
std::string GetConditionMarks(const CShip& ship) {
  if (ship.IsInDock()) return "　　";
  constexpr const char* kMarks[] = {"×", "□", "△", "○", "－"};  // in quarters
  const std::string strUpper = ship.m_nUpper == ship.m_pClass->m_nUpper ? "  " : kMarks[ship.GetUpperCondition() / 25];
  return strUpper + (ship.IsLowerFull() ? "  " : kMarks[ship.GetLowerCondition() / 25]);
}

CListCell GetDamageCell(const CShip& ship) {
  constexpr CColor kColors[] = {kWhite, kCyan, kYellow, kRed};
  // The level indexes both tables, and kColors has four entries, so it must lie in 0 to 3. In dock
  // the ship shows as level 0.
  const int nLevel = ship.IsInDock() ? 0 : ship.GetDamageLevel();
  return {DamageLevelNames[nLevel], kColors[nLevel]};
}

// Lives outside the view, which only gets a reference to it.
CRecordListState<CShipArray> g_state{.bOutlivesGame = true};

class CShipListView : public CRecordListView<CShipArray> {
 public:
  // The nationality has to stay the last of kColumns, because leaving it out means taking one
  // column less from the end. The flag is read when the view is made, for the columns as for the
  // orders.
  CShipListView()
      : CRecordListView(g_state, std::span(kColumns).first(std::size(kColumns) - (CheckFlags[CF_DATA_FREE] ? 0 : 1)),
                        GetSorts()) {}

  // The result is a reference, so the selection is kept in a member; a local array would be gone
  // on return. The next call replaces it.
  const CShipArray& GetRecords() const override {
    m_ships = ActiveDoc().GetShipArray().Select(IsOwnShip);
    return m_ships;
  }
  void OpenRecord(CShip& ship) override { ShowShipData(ship); }
  CListRow GetCells(const CShip& ship) const override;

 private:
  static std::vector<COrder> GetSorts();

  mutable CShipArray m_ships;
};

// Static, because the constructor calls it to build the base class, before the view itself exists.
// A ship without a cargo list counts as 0 in its order.
std::vector<CShipListView::COrder> CShipListView::GetSorts() {
  std::vector<COrder> aSorts = {{"艦型順", &CShipArray::CopySortedByClass},
                                {"損傷順", SortByDamage},
                                {"所属順", SortByPlace},
                                {"艦種順", By([](const CShip& ship) { return ship.m_pClass->m_nType; })},
                                {"積荷搭載量順", MostFirst([](const CShip& ship) {
                                   return ship.m_pCargoList ? ship.m_pCargoList->GetSeaLoad() : 0;
                                 })},
                                {"搭載機順", MostFirst(&CShip::GetAircraftAboard)}};
  if (CheckFlags[CF_DATA_FREE]) aSorts.push_back({"国籍順", By(&CShip::m_nNationality)});
  return aSorts;
}

// The first list below makes 20 cells. Then follow 5 weapons, the cargo and its 9 materials, 4
// kinds of land units, the aircraft and their 4 kinds, and the nationality: 45 in all, as many as
// kColumns. A new column needs its cell at the same position.
CListRow CShipListView::GetCells(const CShip& ship) const {
  const CClass& type = *ship.m_pClass;
  const CBody* pBody = type.m_pBody;
  const auto number = [](int n) { return Format("%d", n); };
  const auto unlessNone = [](int n) { return n ? Format("%d", n) : std::string(); };
  // Blank means that the class cannot carry the thing at all; a ship that could but has none shows
  // 0 and its room, such as " 0/ 4".
  const auto share = [](bool bCan, const char* pszFormat, int n, int nMost) {
    return bCan ? Format(pszFormat, n, nMost) : std::string();
  };
  // Goes behind the surface speeds. A class that cannot dive, with 30 and 20 on the surface, gives
  // "30/20:--/--".
  const std::string strSubmerged =
      type.m_nSubmergedSpeed ? Format(":%2d/%2d", ship.GetSubmergedSpeed(), ship.GetSubmergedMove()) : ":--/--";
  CListRow row{{ship.GetName(),
                type.m_strName,
                type.GetTypeName(),
                pBody ? pBody->m_strName : "",
                GetStateCell(ship),
                GetConditionMarks(ship),
                GetDamageCell(ship),
                MarkText(ship.IsOperational()),
                ship.m_pLocation ? ship.m_pLocation->GetName() : "",
                number(type.m_nAirfield),
                pBody ? BodySizeNames[pBody->GetSizeClass()] : "",
                pBody ? BodyTypeNames[pBody->m_nType] : "",
                number(type.m_nBuildSize),
                Format("%2d/%2d", ship.GetSurfaceSpeed(), ship.GetSurfaceMove()) + strSubmerged,
                FormatHeavyOil(ship),
                Format("%6d/%6dkm", ship.GetRange(), type.GetRange()),
                Format("%5d/%5d", ship.m_nUpper, type.m_nUpper),
                Format("%5d/%5d", ship.m_nLower, type.GetMaxLowerStructure()),
                share(type.m_nAircraft, "%4d/%4d", ship.m_nLightOil, type.m_nLightOil),
                share(type.m_nMidgetSubmarines, "%2d/%2d", ship.m_nMidgetSubmarines, type.m_nMidgetSubmarines)},
               CColor(kShipColors[GetShipColor(ship)].rgb)};
  const auto add = [&](std::string strText) { row.aCells.push_back(std::move(strText)); };
  for (int i = 0; i < CClass::kWeaponSlots; ++i) add(ship.FormatWeaponLine(i));

  // Stays empty for a ship without a cargo list, and unlessNone then leaves the cells of its
  // materials and units blank.
  CCarryTotal cargo;
  if (ship.m_pCargoList) cargo.AddCarryList(*ship.m_pCargoList);
  add(share(type.m_nCargo, "%5d/%5dt", ship.m_pCargoList ? ship.m_pCargoList->GetSeaLoad() : 0, type.m_nCargo));
  for (int i = 0; i < kMaterialCount; ++i) add(unlessNone(cargo.GetMaterialTotals().GetAmount(i)));
  for (int i = 0; i < 4; ++i) add(unlessNone(cargo.GetLandUnitCount(i)));

  CAirTotal aircraft;
  aircraft.AddAirList(ship.m_pAirList.get());
  add(share(type.m_nAircraft, "%3d/%3d", aircraft.GetTotal(), type.m_nAircraft));
  for (const int n :
       {aircraft.GetFighterCount(), aircraft.GetBomberCount(), aircraft.GetReconCount(), aircraft.GetMissileCount()})
    add(unlessNone(n));
  // Added even when its column is left out; being the last, it shifts no other cell.
  add(NationalityNames[ship.m_nNationality]);
  return row;
}

// Made at the first call and shared by the menu command and GetNeighbourShip, which looks at the
// list without opening it.
CInfoWindow<CShipListView>& GetListWindow() {
  static CInfoWindow<CShipListView> window("個艦総覧", SHIPLISTFRAME);
  return window;
}

void ShowShipList(CMainFrame& frame) { GetListWindow().Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdShipList, ShowShipList, CanOpenLists}};

}  // namespace

constinit const std::span<const CFrameCommand> ShipListCommands = kCommands;

CShipArray SortByDamage(const CShipArray& ships) {
  // Smallest key first: a ship in dock has -4, level 3 has -3, and an undamaged one 0.
  return SortedBy(ships, [](const CShip& ship) { return ship.IsInDock() ? -4 : -ship.GetDamageLevel(); });
}

CShipArray SortByPlace(const CShipArray& ships) {
  // Looks up each place once, however many ships are there. Every place is entered before the two
  // steps below read the map; a missing one would be added with 0 and pass as a real index.
  std::map<const CBasePoint*, int> places;
  for (const CShip* p : ships)
    if (!places.contains(p->m_pLocation)) places[p->m_pLocation] = ActiveDoc().GetBaseOrForceIndex(p->m_pLocation);
  CShipArray sorted = ships.Select([&](const CShip& ship) { return places[ship.m_pLocation] >= 0; });
  sorted.SortBy([&](const CShip& ship) { return places[ship.m_pLocation]; });
  return sorted;
}

CShip* GetNeighbourShip(CShip* pShip, int nBy) {
  // Falls through to the array when the list is closed, and also when it has no neighbour to give.
  if (const CShipListView* pList = GetListWindow().Get())
    if (CShip* pNeighbour = pList->GetNeighbour(pShip, nBy)) return pNeighbour;
  // Round the array, past ships that the player may not see.
  const CShipArray& ships = ActiveDoc().GetShipArray();
  const int nStart = ships.IndexOf(pShip), nCount = ships.GetSize();
  // A ship that is not in the array has nStart below 0; the loop is then skipped and the ship
  // itself returned.
  for (int i = 1; nStart >= 0 && i <= nCount; ++i) {
    // Adding nCount keeps the sum from going below 0 when stepping back: from 0 in an array of 5,
    // (0 - 1 + 5) % 5 = 4. The last round, i = nCount, comes back to the start.
    CShip* const p = ships[(nStart + nBy * i + nCount) % nCount];
    if (!p->IsAllied() || CheckFlags[CF_DATA_FREE]) return p;
  }
  return pShip;
}
