// What each step of the main frame does. The steps of the turn itself need no windows: command_turns.h has them.
#include <unordered_map>

#include "data/world/sinario_header.h"
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/turn_work.h"
#include "frame/command_turns.h"
#include "frame/frame_services.h"
#include "frame/main_frame.h"
#include "frame/phase_driver.h"
#include "frame/steps.h"
#include "map/scale_tool.h"
#include "platform/desktop.h"

namespace {

using CRunStep = intptr_t (*)(CMainFrame& frame, CStep& step);

// The screen is a template argument, so each one yields a plain function that fits CRunStep and
// the table. The step's value carries the whole entry, packed in an int.
template <EScreen kScreen>
intptr_t Show(CMainFrame& frame, CStep& step) {
  frame.ShowScreen(kScreen, CScreenEntry::FromValue(static_cast<int>(step.nValue)));
  return 0;
}

intptr_t ReturnToMap(CMainFrame& frame, CStep&) {
  // The frame takes input again before the map comes up, in case it was disabled for the time in
  // between.
  frame.EnableWindow(true);
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
  return 0;
}

intptr_t ResumeMap(CMainFrame& frame, CStep&) {
  frame.ShowScreen(kScreenMainMap, {.bResume = true});
  return 0;
}

template <bool kOutward>
intptr_t ShowUsMap(CMainFrame& frame, CStep&) {
  // Both directions share the screen; the view learns from bOutward which of the two steps brought
  // it up.
  frame.ShowScreen(kScreenUsMap, {.bOutward = kOutward});
  frame.Activate();
  return 0;
}

intptr_t ShowSinarioSelection(CMainFrame& frame, CStep& step) {
  // The value is a scenario number here, not a packed entry, which is why this step can't use
  // Show.
  frame.ShowScreen(kScreenSinarioSelection, {.nSinario = static_cast<int>(step.nValue)});
  return 0;
}

intptr_t LeaveGameFrom(CMainFrame& frame, CStep& step) {
  // The value is a window handle. If no window answers to it any more, nothing is destroyed and
  // the game is left all the same.
  if (CWnd* pWnd = Desktop().FromHandle(static_cast<uint64_t>(step.nValue))) pWnd->DestroyWindow();
  frame.EnableWindow(true);
  // Posted, not called, so leaving is a step of its own after this one.
  frame.PostStep(kStepLeaveGame);
  return 0;
}

intptr_t RestartPhase(CMainFrame&, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  // The lock and the map layers are cleared before the turn step runs, so the phase starts again
  // without leftovers of the broken-off one.
  doc.Work().m_pTurn->m_nDataLock = 0;
  ClearMapLayers(doc);
  RunTurnStep(doc, kStepRestartPhase, 0);
  return 0;
}

// An information screen ends as if it were the phase's own; that one comes back.
intptr_t EndScreen(CMainFrame& frame, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  frame.IsShowingInformation() ? ShowPhaseAgain(doc) : AdvancePhase(doc);
  return 0;
}

intptr_t BeginPlayerTurn(CMainFrame& frame, CStep&) {
  frame.BeginPlayerTurn();
  return 0;
}

intptr_t SelectPointOfStep(CMainFrame&, CStep& step) {
  // The value is the address of a point, so that point must still exist when the step is handled.
  // Zero gives a null pointer. The maps are invalidated afterwards, so they are painted with the
  // new selection.
  SelectPoint(ActiveDoc(), reinterpret_cast<CBasePoint*>(step.nValue));
  InvalidateMaps();
  return 0;
}

intptr_t CloseCommands(CMainFrame&, CStep&) {
  CloseCommandWnd();
  return 0;
}

intptr_t InvalidateMapsNow(CMainFrame&, CStep&) {
  InvalidateMaps();
  return 0;
}

intptr_t Blink(CMainFrame& frame, CStep& step) {
  frame.SetBlinking(step.nValue != 0);
  return 0;
}

// Finds a handler by step code. Several codes may share a handler, as the two that end a phase do,
// but a code needs a single row: the map keeps one entry per key.
const std::unordered_map<int, CRunStep> kSteps{
    {kStepRestartPhase, RestartPhase},
    {kStepLeaveGameFrom, LeaveGameFrom},
    {kStepPlayerTurn, BeginPlayerTurn},
    {kStepEndPhase, EndScreen},
    {kStepEndPhaseToo, EndScreen},

    {kStepShowTitle, Show<kScreenTitle>},
    {kStepShowSinarioSelection, ShowSinarioSelection},
    {kStepShowSinarioCaption, Show<kScreenSinarioCaption>},
    {kStepShowUserEdit, Show<kScreenUserEdit>},
    {kStepShowEvents, Show<kScreenEvents>},
    {kStepShowDiplomacy, Show<kScreenDiplomacy>},
    {kStepShowTechnologyDevelopment, Show<kScreenTechnologyDevelopment>},
    {kStepShowEngineDevelopment, Show<kScreenEngineDevelopment>},
    {kStepShowAirDevelopment, Show<kScreenAirDevelopment>},
    {kStepShowLandDevelopment, Show<kScreenLandDevelopment>},
    {kStepShowClassDevelopment, Show<kScreenClassDevelopment>},
    {kStepShowMining, Show<kScreenMining>},
    {kStepShowProcessing, Show<kScreenProcessing>},
    {kStepShowMobilisation, Show<kScreenMobilisation>},
    {kStepShowShipBuilding, Show<kScreenShipBuilding>},
    {kStepShowAirProduction, Show<kScreenAirProduction>},
    {kStepShowEngineProduction, Show<kScreenEngineProduction>},
    {kStepShowLandProduction, Show<kScreenLandProduction>},
    {kStepShowChassisProduction, Show<kScreenChassisProduction>},
    {kStepShowMainMap, Show<kScreenMainMap>},
    {kStepReturnToMainMap, ReturnToMap},
    {kStepResumeMainMap, ResumeMap},
    {kStepShowUsMapOutward, ShowUsMap<true>},
    {kStepShowUsMapRaid, ShowUsMap<false>},
    {kStepShowSubmarineMission1, Show<kScreenSubmarineMission1>},
    {kStepShowSubmarineMission2, Show<kScreenSubmarineMission2>},
    {kStepShowEnding, Show<kScreenEnding>},

    {kStepSelectPoint, SelectPointOfStep},
    {kStepCloseCommandWnd, CloseCommands},
    {kStepInvalidateMaps, InvalidateMapsNow},
    {kStepBlink, Blink},
};

}  // namespace

// Tries three places in turn: the table above, the scale tool, then the turn itself. A code found
// in the table never reaches the other two, so an entry there takes precedence over a turn step
// with the same code.
intptr_t RunFrameStep(CMainFrame& frame, CStep& step) {
  if (const auto it = kSteps.find(step.nCode); it != kSteps.end()) return it->second(frame, step);
  if (RunScaleStep(ActiveDoc(), frame, frame.m_guides, step)) return 0;
  CKavrelDoc& doc = ActiveDoc();
  // The value is cut to an int on this path, so a turn step can't carry a pointer or a handle.
  const ETurnStep result = RunTurnStep(doc, step.nCode, static_cast<int>(step.nValue));
  // A step that the turn doesn't know leaves the thinking display as it is. When the player's turn
  // comes, the display is brought up to date first and the turn is deferred after that.
  if (result != ETurnStep::kUnknown) frame.ShowThinking(doc.Work().m_pTurn->m_bThinking);
  if (result == ETurnStep::kPlayerTurn) frame.DeferPlayerTurn();
  return 0;
}
