// Commands that begin, save, load and continue games.
#include "data/world/sinario_header.h"
#include "doc/campaign_files.h"
#include "doc/kavrel_doc.h"
#include "doc/load_fixes.h"
#include "doc/save_slot_dialogs.h"
#include "doc/save_slots.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "phases/phase_driver.h"
#include "ui/file_dialog.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

bool IsChoosingSinario() {
  return GetPhase() == kPhaseSinarioLoad || GetPhase() == kPhaseSinarioExplanation ||
         GetPhase() == kPhaseSinarioSettings;
}
// Shared by starting, loading and saving. While a scenario is being chosen all three are refused,
// even if nothing else is under way.
bool CanStartOther(CMainFrame& frame) { return IsIdle(frame) && !IsChoosingSinario(); }
bool CanSave(CMainFrame& frame) {
  return CanStartOther(frame) && ActiveDoc().Work().m_pTurn->m_bGameActive && GetPhase() != kPhaseEvent &&
         !frame.IsShowingInformation();
}
bool CanContinueGame(CMainFrame& frame) { return IsIdle(frame) && CanContinue(); }

void ChooseSinario(CMainFrame& frame) {
  CloseCommandWnd();
  // Only the answer 1 gives up the running game; the title screen has none to give up, so it skips
  // the question.
  if (!frame.IsShowing(kScreenTitle) && AskYesNo("現在プレイ中のシナリオを終了します。\nよろしいですか？", 2) != 1)
    return;
  CloseInfoWindows();
  frame.CloseLargeMap();
  ActiveDoc().Work().m_pTurn->m_bGameActive = false;
  // Posted rather than called, so the scenario is loaded after this command has returned and the
  // windows above are closed.
  frame.PostStep(kStepLoadSinario, -1);
}

template <bool kSave>
void OpenSlots(CMainFrame& frame) {
  CloseCommandWnd();
  CSaveSlotDlg(&frame, ActiveDoc(), kSave).DoModal();
}

void Continue(CMainFrame& frame) {
  frame.Activate();
  ContinueGame(ActiveDoc());
}

constexpr const char* kSinarioFilter = "Marovia３シナリオデータ(*.SNR)|*.SNR|全てのﾌｧｲﾙ(*.*)|*.*||";

void WriteSinarioFile(CMainFrame& frame) {
  const auto strPath = AskForFile(&frame, {CFileRequest::kSave, "SNR", kSinarioFilter});
  if (strPath && !SaveSinario(ActiveDoc(), *strPath)) Tell("シナリオファイルを作成できませんでした。");
}

void ReadSinarioFile(CMainFrame& frame) {
  const auto strPath = AskForFile(&frame, {CFileRequest::kOpen, "SNR", kSinarioFilter});
  if (!strPath) return;
  CKavrelDoc& doc = ActiveDoc();
  // Both values are taken before LoadSinario, which works on this same document. The phase is put
  // back before BeginLoadedCampaign, so that it already sees the phase in which play goes on.
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  const bool bGameActive = doc.Work().m_pTurn->m_bGameActive;
  if (!LoadSinario(doc, *strPath)) return Tell("シナリオファイルを読み込めませんでした。");
  doc.GetSinarioHeader().m_nPhase = nPhase;  // it goes on with the other data
  BeginLoadedCampaign(doc);
  // Put back after BeginLoadedCampaign, so whatever that call does to the flag, saving stays
  // possible or refused just as before.
  doc.Work().m_pTurn->m_bGameActive = bGameActive;
  // A phase played on the map needs only the main map shown again. The others are begun anew by a
  // step, which waits until this command is over.
  if (IsMapPhase(nPhase))
    frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  else
    PostStep(kStepRestartPhase);
}

// Writing a scenario has no condition, while reading one replaces records and so must pass
// CanReplaceRecords.
constexpr CFrameCommand kCommands[] = {
    {kCmdNewSinario, ChooseSinario, CanStartOther},  {kCmdSaveGame, OpenSlots<true>, CanSave},
    {kCmdLoadGame, OpenSlots<false>, CanStartOther}, {kCmdContinue, Continue, CanContinueGame},
    {kCmdWriteSinarioFile, WriteSinarioFile},        {kCmdReadSinarioFile, ReadSinarioFile, CanReplaceRecords},
};

}  // namespace

constinit const std::span<const CFrameCommand> GameCommands = kCommands;
