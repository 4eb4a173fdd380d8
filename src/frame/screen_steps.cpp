// Steps that show a screen, leave one, or bring the present phase back.
#include "doc/kavrel_doc.h"
#include "doc/map_selection.h"
#include "doc/work/turn_work.h"
#include "frame/frame_tables.h"
#include "frame/main_frame.h"
#include "phases/command_turns.h"
#include "phases/phase_driver.h"
#include "ui/record_list.h"
#include "ui/steps.h"

namespace {

template <EScreen kScreen>
void Show(CMainFrame& frame, CStep& step) {
  frame.ShowScreen(kScreen, CScreenEntry::FromValue(static_cast<int>(step.nValue)));
}

void ReturnToMap(CMainFrame& frame, CStep&) {
  frame.EnableWindow(true);
  frame.ShowScreen(kScreenMainMap, {.bNoTitle = true});
}

void ResumeMap(CMainFrame& frame, CStep&) { frame.ShowScreen(kScreenMainMap, {.bResume = true}); }

template <bool kOutward>
void ShowUsMap(CMainFrame& frame, CStep&) {
  frame.ShowScreen(kScreenUsMap, {.bOutward = kOutward});
  frame.Activate();
}

void ShowSinarioSelection(CMainFrame& frame, CStep& step) {
  frame.ShowScreen(kScreenSinarioSelection, {.nSinario = static_cast<int>(step.nValue)});
}

void RestartPhase(CMainFrame&, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  doc.Work().m_pTurn->m_nDataLock = 0;
  ClearMapLayers(doc);
  ResetRecordLists();
  RunTurnStep(doc, kStepRestartPhase, 0);
}

// An information screen ends as if it were the phase's own; that one comes back.
void EndScreen(CMainFrame& frame, CStep&) {
  CKavrelDoc& doc = ActiveDoc();
  frame.IsShowingInformation() ? ShowPhaseAgain(doc) : AdvancePhase(doc);
}

constexpr CFrameStep kSteps[] = {
    {kStepRestartPhase, RestartPhase},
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
};

}  // namespace

constinit const std::span<const CFrameStep> ScreenSteps = kSteps;
