/*
 * Lists the land weapons of the document in a window and opens the data sheet of the one chosen.
 * The list view takes its cells from GetLandRow and its orders from the table in its constructor.
 * The state g_state stands outside the view, and GetNeighbourLand uses the same g_window, so that
 * a data sheet can step through the weapons in the order of the list.
 */
#include "info/land_list_window.h"

#include <climits>

#include "data/forces/chassis.h"
#include "data/forces/land.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/info_windows.h"
#include "info/land_data.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// In the order of GetLandRow.
constexpr CReportColumn kColumns[] = {
    {"略称", 21, kLeft},   {"種別", 6, kLeft},    {"国籍", 6, kLeft},  {"装備形式", 10, kLeft}, {"対装甲", 8, kRight},
    {"対部隊", 8, kRight}, {"銃撃", 6, kRight},   {"白兵", 6, kRight}, {"対空", 6, kRight},     {"警備", 6, kRight},
    {"射程", 6, kRight},   {"耐久", 6, kRight},   {"踏破", 6, kRight}, {"故障", 6, kRight},     {"軽油", 6, kRight},
    {"工数", 6, kRight},   {"鉄", 6, kRight},     {"軍馬", 6, kRight}, {"シャーシ", 15, kLeft}, {"空輸", 6, kRight},
    {"海輸", 6, kRight},   {"水陸", 6},           {"対艦", 6},         {"対空戦１", 10},        {"開発状況", 10, kLeft},
    {"開発ﾎﾟｲﾝﾄ", 11},     {"総生産", 8, kRight},
};

// The order to begin with. It is written like one of the names in the constructor below, and the
// two have to stay alike.
CRecordListState<CLandArray> g_state{.strOrder = "国籍順"};

int GetChassisOrder(const CLand& land) {
  const int i = ActiveDoc().GetChassisArray().IndexOf(land.m_pChassis);
  // Weapons without a known chassis get the largest key there is, and so come after those with one
  // when keys ascend.
  return i < 0 ? INT_MAX : i;
}

class CLandListView : public CRecordListView<CLandArray> {
 public:
  // The first order ignores the array it is given and takes the document's own, which needs no
  // sorting. "対艦順" asks whether m_nShipWeapon is 0: the answer is false for weapons that have one,
  // and false comes before true when keys ascend.
  CLandListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", [](const CLandArray&) { return ActiveDoc().GetLandArray(); }},
                         {"種別順", &CLandArray::SortByKind},
                         {"国籍順", &CLandArray::SortByNationality},
                         {"装備形式順", By(&CLand::m_nForm)},
                         {"水陸順", MostFirst(&CLand::m_bAmphibious)},
                         {"対艦順", By([](const CLand& land) { return land.m_nShipWeapon == 0; })},
                         {"対空戦１順", MostFirst(&CLand::m_bAntiAir1)},
                         {"軍馬数順", MostFirst(&CLand::m_nHorses)},
                         {"シャーシ順", By(GetChassisOrder)},
                         {"開発状況順", &CLandArray::SortByDevelopmentState}}) {}

  const CLandArray& GetRecords() const override { return ActiveDoc().GetLandArray(); }
  void OpenRecord(CLand& land) override { ShowLandData(land); }

  CListRow GetCells(const CLand& land) const override { return GetLandRow(land); }
};

CInfoWindow<CLandListView> g_window("陸上兵力総覧", LANDLISTFRAME);

void ShowLandList(CMainFrame& frame) { g_window.Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdLandList, ShowLandList, CanOpenLists}};

}  // namespace

// The table itself is private to this file and is reached through this span. With constinit the
// span is set before any initialisation at run time begins, so its users need not care about the
// order.
constinit const std::span<const CFrameCommand> LandListCommands = kCommands;

CLand* GetNeighbourLand(const CLand* pLand, int nBy) {
  return GetNeighbourRecord(g_window, ActiveDoc().GetLandArray(), pLand, nBy);
}
