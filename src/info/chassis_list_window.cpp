/*
 * Shows all chassis in a list window and opens the data sheet for the one chosen. The view
 * supplies the records and their texts, while the shared record list does the rest. The sheet
 * comes back here through GetNeighbourChassis to step to the next record.
 */
#include "info/chassis_list_window.h"

#include "data/forces/chassis.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "info/chassis_data.h"
#include "info/info_windows.h"
#include "ui/record_list.h"
#include "ui/settings.h"

namespace {

// In the order of GetChassisRow.
constexpr CReportColumn kColumns[] = {
    {"名称", 15, kLeft}, {"工数", 6, kRight}, {"鉄", 4, kRight}, {"国家備蓄", 10, kRight}, {"生産", 6}};

// Kept outside the view, so it outlasts a view that is closed and made anew.
CRecordListState<CChassisArray> g_state;

class CChassisListView : public CRecordListView<CChassisArray> {
 public:
  // The one order offered is by ID, which is the document's own array as it stands; the lambda
  // therefore ignores its argument.
  CChassisListView()
      : CRecordListView(g_state, kColumns,
                        {{"ＩＤ順", [](const CChassisArray&) { return ActiveDoc().GetChassisArray(); }}}) {}

  const CChassisArray& GetRecords() const override { return ActiveDoc().GetChassisArray(); }
  void OpenRecord(CChassis& chassis) override { ShowChassisData(chassis); }

  CListRow GetCells(const CChassis& chassis) const override { return GetChassisRow(chassis); }
};

CInfoWindow<CChassisListView> g_window("シャーシ総覧", CHASSISLISTFRAME);

void ShowChassisList(CMainFrame& frame) { g_window.Open(frame); }

constexpr CFrameCommand kCommands[] = {{kCmdChassisList, ShowChassisList, CanOpenLists}};

}  // namespace

constinit const std::span<const CFrameCommand> ChassisListCommands = kCommands;

CChassis* GetNeighbourChassis(const CChassis* pChassis, int nBy) {
  return GetNeighbourRecord(g_window, ActiveDoc().GetChassisArray(), pChassis, nBy);
}
