/*
 * Shows the engines of the active document as a report with four row orders. The menu command
 * opens g_window, whose view takes its records from the document and leaves the texts of a row to
 * GetEngineRow; opening a row leads to the data sheet. That sheet steps to other engines through
 * GetNeighbourEngine, which consults the same g_window.
 */
#include "info/engine_list_window.h"

#include "data/forces/engine.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/engine_data.h"
#include "info/info_windows.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// In the order of GetEngineRow.
constexpr CReportColumn kColumns[] = {{"略称", 15, kLeft}, {"メーカー", 10},    {"種別", 6},
                                      {"鉄", 4, kRight},   {"工数", 6, kRight}, {"開発状況", 10},
                                      {"開発ﾎﾟｲﾝﾄ", 11},   {"完成度", 8},       {"国家備蓄", 10, kRight}};

// Has to be one of the labels in the constructor below, as the order is identified by its text.
CRecordListState<CEngineArray> g_state{.strOrder = "メーカー順"};

class CEngineListView : public CRecordListView<CEngineArray> {
 public:
  // ＩＤ順 returns the document's array itself, whatever array it is given; the other three name
  // sorting methods of CEngineArray.
  CEngineListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", [](const CEngineArray&) { return ActiveDoc().GetEngineArray(); }},
                         {"メーカー順", &CEngineArray::SortByMaker},
                         {"種別順", &CEngineArray::SortByKind},
                         {"開発状況順", &CEngineArray::SortByDevelopmentState}}) {}

  const CEngineArray& GetRecords() const override { return ActiveDoc().GetEngineArray(); }
  void OpenRecord(CEngine& engine) override { ShowEngineData(engine); }

  CListRow GetCells(const CEngine& engine) const override { return GetEngineRow(engine); }
};

CInfoWindow<CEngineListView> g_window("発動機総覧", ENGINELISTFRAME);

void ShowEngineList(CMainFrame& frame) { g_window.Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdEngineList, ShowEngineList, CanOpenLists}};

}  // namespace

constinit const std::span<const CFrameCommand> EngineListCommands = kCommands;

CEngine* GetNeighbourEngine(const CEngine* pEngine, int nBy) {
  return GetNeighbourRecord(g_window, ActiveDoc().GetEngineArray(), pEngine, nBy);
}
