// Commands for the stocks of all bases at once.
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "orders/logistics/stock_concentration.h"
#include "orders/logistics/stockpile_auto_move_dialogs.h"
#include "orders/logistics/stockpile_dialog.h"
#include "orders/logistics/stockpile_move.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/question.h"

namespace {

bool CanConcentrate(CMainFrame&) { return IsStockpilePhase(GetPhase()); }

// The way back is long, base by base, and without their fuel no ship leaves the ports.
constexpr const char* kBeforeConcentration =
    "東京と鉄道でつながる全ての根拠地から%sを引き揚げ、\n国家備蓄に移します。よろしいですか？";
// These are named arrays because a string literal can't be a template argument.
constexpr char kMaterials[] = "物資", kAircraft[] = "航空機", kLandWeapons[] = "陸戦兵器";

// Each pair of arguments makes a plain function of its own, which the command table can point to.
// Any answer but 1 leaves the stocks as they are; otherwise the change is announced after the
// move, when the new stocks can be read.
template <void (*pConcentrate)(CKavrelDoc&), const char* pszWhat>
void Concentrate(CMainFrame&) {
  if (AskYesNo(Format(kBeforeConcentration, pszWhat), 2) != 1) return;
  pConcentrate(ActiveDoc());
  NotifyDataChanged(kBaseOrdered);
}

void ShowStockpileMoves(CMainFrame& frame) {
  // It needs a name: a temporary would be gone before DoModal starts.
  const CModalDialogOpen open;
  CStockpileAutoMoveListDlg(&frame).DoModal();
}
// Stricter than for the stockpile itself, which can still be opened when the scenario has ended.
bool CanShowStockpileMoves(CMainFrame& frame) { return IsIdle(frame) && GetPhase() != kPhaseSinarioEnd; }

void ShowStockpile(CMainFrame& frame) {
  const CModalDialogOpen open;
  CStockpileDlg(&frame).DoModal();
}

constexpr CFrameCommand kCommands[] = {
    {kCmdConcentrateMaterials, Concentrate<ConcentrateMaterials, kMaterials>, CanConcentrate},
    {kCmdConcentrateAircraft, Concentrate<ConcentrateAircraft, kAircraft>, CanConcentrate},
    {kCmdConcentrateLandWeapons, Concentrate<ConcentrateLandWeapons, kLandWeapons>, CanConcentrate},
    {kCmdStockpile, ShowStockpile, IsIdle},
    {kCmdStockpileMoves, ShowStockpileMoves, CanShowStockpileMoves},
};

}  // namespace

// Set at compile time, so the table is ready before any start-up code in other files asks for it.
constinit const std::span<const CFrameCommand> StockCommands = kCommands;
