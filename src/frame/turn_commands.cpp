// Commands that end a phase or skip commands, and those that look at the screens of other phases.
#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/commands.h"
#include "frame/frame_services.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "frame/turn_info_dialog.h"
#include "phases/command_turns.h"

namespace {

// An information screen blocks this, so that a phase is not ended while the player looks at the
// screen of another one.
bool CanEndThisPhase(CMainFrame& frame) {
  return IsIdle(frame) && !frame.IsShowingInformation() && CanEndPhase(ActiveDoc());
}
// The number of commands is a template argument, so that each count gives a function of its own
// that can stand in the table below.
template <int kCommands>
bool CanSkip(CMainFrame& frame) {
  return IsIdle(frame) && !frame.IsShowingInformation() && CanSkipCommands(ActiveDoc(), kCommands);
}

// An information screen can be opened beside every phase but its own. Events run on their own and would not come back.
template <EScreen kScreen, int kOwnPhase>
bool CanInform(CMainFrame& frame) {
  // The last condition refuses a screen that is already open for information, since opening it
  // again would change nothing.
  return IsIdle(frame) && GetPhase() != kOwnPhase && GetPhase() != kPhaseEvent &&
         ActiveDoc().Work().m_pTurn->m_bGameActive && !(frame.IsShowing(kScreen) && frame.IsShowingInformation());
}

void EndThisPhase(CMainFrame& frame) {
  // The command window is closed before the phase changes under it. The large map goes only if
  // EndPhaseByPlayer returns true; otherwise it stays as it was.
  CloseCommandWnd();
  if (EndPhaseByPlayer(ActiveDoc())) frame.CloseLargeMap();
}

template <int kCommands>
void Skip(CMainFrame& frame) {
  CloseCommandWnd();
  // Skipping 10 or 50 commands closes the map before the skip starts; skipping one leaves it open.
  if (kCommands > 1) frame.CloseLargeMap();  // after one it is there again
  SkipCommands(ActiveDoc(), kCommands);
}

// ---- information

template <EScreen kScreen>
void Inform(CMainFrame& frame) {
  CloseCommandWnd();
  // The flag marks the screen as opened only to be looked at, not as the screen of the running
  // phase.
  frame.ShowScreen(kScreen, {.bInformation = true});
}

void ShowTurnInfo(CMainFrame& frame) { CTurnInfoDlg(&frame).DoModal(); }

// Each row holds a command, its action and the check that allows it. The screen must be the same
// in Inform and CanInform, and the phase must be the one that the screen belongs to. The map of
// kCmdUsMap passes -1, as it has no phase of its own to exclude. kCmdTurnInfo has no check.
constexpr CFrameCommand kCommands[] = {
    {kCmdEndPhase, EndThisPhase, CanEndThisPhase},
    {kCmdSkip1, Skip<1>, CanSkip<1>},
    {kCmdSkip10, Skip<10>, CanSkip<10>},
    {kCmdSkip50, Skip<50>, CanSkip<50>},
    {kCmdDiplomacyMap, Inform<kScreenDiplomacy>, CanInform<kScreenDiplomacy, kPhaseDiplomacy>},
    {kCmdUsMap, Inform<kScreenUsMap>, CanInform<kScreenUsMap, -1>},
    {kCmdOffMapPatrolMap, Inform<kScreenSubmarineMission1>,
     CanInform<kScreenSubmarineMission1, kPhaseSubmarineMission1>},
    {kCmdSpecialMissionMap, Inform<kScreenSubmarineMission2>,
     CanInform<kScreenSubmarineMission2, kPhaseSubmarineMission2>},
    {kCmdTechnologyInfo, Inform<kScreenTechnologyDevelopment>,
     CanInform<kScreenTechnologyDevelopment, kPhaseTechnologyDevelopment>},
    {kCmdEngineInfo, Inform<kScreenEngineDevelopment>, CanInform<kScreenEngineDevelopment, kPhaseEngineDevelopment>},
    {kCmdAirInfo, Inform<kScreenAirDevelopment>, CanInform<kScreenAirDevelopment, kPhaseAirDevelopment>},
    {kCmdLandInfo, Inform<kScreenLandDevelopment>, CanInform<kScreenLandDevelopment, kPhaseLandDevelopment>},
    {kCmdClassInfo, Inform<kScreenClassDevelopment>, CanInform<kScreenClassDevelopment, kPhaseShipDevelopment>},
    {kCmdTurnInfo, ShowTurnInfo},
};

}  // namespace

// Being constinit, the span is ready before any dynamic initialiser runs. It only refers to
// kCommands, which lives as long as the program.
constinit const std::span<const CFrameCommand> TurnCommands = kCommands;
