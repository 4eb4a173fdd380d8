// Commands of the menu that only the debug mode has.
#include "app/check_flag_view.h"
#include "data/world/history.h"
#include "doc/kavrel_doc.h"
#include "doc/totals.h"
#include "doc/work/turn_work.h"
#include "editor/record_editor.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "map/main_map_view.h"
#include "platform/trace.h"
#include "ui/info_frame.h"

namespace {

// Some debug switches show something on the maps.
void ApplyCheckFlag(ECheckFlag flag) {
  auto* pMap = dynamic_cast<CMainMapView*>(GetMainFrame()->GetActiveView());
  // The weather controls are made and destroyed through the main map's view. With another screen
  // active the cast gives null, and the switch changes only the flag.
  if (flag == CF_WEATHER_EDIT && pMap)
    CheckFlags[flag] ? pMap->CreateWeatherControls() : pMap->DestroyWeatherControls();
  if (flag == CF_INTERSEPT_MAP || flag == CF_USA_RUTE_MAP) RefreshMainMap();
}

void ShowCheckFlags(CMainFrame& frame) {
  static CRect rcPlace;  // for this run only
  static CInfoWindow<CCheckFlagView> window("チェックフラッグ", rcPlace);
  CCheckFlagView::onChanged = ApplyCheckFlag;
  window.Open(frame);
}
bool IsDebugging(CMainFrame&) { return DebugMode; }

// Follows m_pLargeMap without a test of its own, so its condition in the table,
// IsLargeMapElsewhere, has to have passed first.
void LayLargeMapOverMainMap(CMainFrame& frame) { frame.m_pLargeMap->MoveWindow(frame.GetWindowRect()); }
bool IsLargeMapElsewhere(CMainFrame& frame) {
  return frame.m_pLargeMap && frame.m_pLargeMap->GetWindowRect() != frame.GetWindowRect();
}

// The lock is a count of open dialogs, kept by SetModalDialogOpen. With two dialogs open it is 2;
// this sets it to 0, and their later closing leaves it at 0, because the count is held at zero or
// above.
void CancelDataLock(CMainFrame&) { ActiveDoc().Work().m_pTurn->m_nDataLock = 0; }
bool IsDataLocked(CMainFrame&) { return ActiveDoc().Work().m_pTurn->m_nDataLock; }

void ClearHistory(CMainFrame&) { ActiveDoc().GetHistoryArray().RemoveAll(); }
bool HasHistory(CMainFrame&) { return !ActiveDoc().GetHistoryArray().IsEmpty(); }

void ClearTotals(CMainFrame&) {
  ChangeOrTell([] { RebuildTotals(ActiveDoc()); });
}

constexpr CFrameCommand kCommands[] = {
    {kCmdCancelDataLock, CancelDataLock, IsDataLocked},
    {kCmdLargeMapOverMainMap, LayLargeMapOverMainMap, IsLargeMapElsewhere},
    {kCmdCheckFlags, ShowCheckFlags, IsDebugging},
    {kCmdClearHistory, ClearHistory, HasHistory},
    {kCmdClearTotals, ClearTotals},
};

}  // namespace

// The span is filled at compile time, so the lookup tables can be gathered from it at any moment,
// even while other globals are still being set up.
constinit const std::span<const CFrameCommand> DebugCommands = kCommands;
