// Steps that show a screen, leave one, or bring the present phase back.
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "map/map_commands.h"
#include "phases/command_turns.h"
#include "phases/phase_driver.h"
#include "ui/record_list.h"
#include "ui/steps.h"

namespace {

void ShowScreenOfPhase(CMainFrame& frame, CStep& step) {
  const CPhaseScreen& phase = GetPhaseScreen(GetPhase());
  frame.ShowScreen(phase.screen, {.bPhaseStart = step.nValue != 0, .bCentral = phase.bCentral});
}

void ShowSinarios(CMainFrame& frame, CStep& step) {
  frame.ShowScreen(kScreenSinarioSelection, {.nSinario = static_cast<int>(step.nValue)});
}

void RestartPhase(CMainFrame& frame, CStep&) {
  frame.CloseInformation();  // a phase that is skipped ends without a screen of its own
  frame.CloseLargeMap();
  CKavrelDoc& doc = ActiveDoc();
  doc.Work().m_pTurn->m_nDataLock = 0;
  ClearMapLayers(doc);
  ResetRecordLists();
  RunTurnStep(doc, kStepRestartPhase, 0);
}

// An information screen ends as if it were the phase's own; that one comes back.
void EndScreen(CMainFrame& frame, CStep&) {
  if (frame.IsShowingInformation())
    frame.CloseInformation();
  else
    AdvancePhase(ActiveDoc());
}

constexpr CFrameStep kSteps[] = {
    {kStepRestartPhase, RestartPhase},
    {kStepEndPhase, EndScreen},
    {kStepShowPhase, ShowScreenOfPhase},
    {kStepShowSinarios, ShowSinarios},
};

}  // namespace

constinit const std::span<const CFrameStep> ScreenSteps = kSteps;
