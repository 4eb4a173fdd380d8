#include "phases/phase_driver.h"

#include <array>

#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/edit_snapshot.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/work/turn_work.h"
#include "frame/menus.h"
#include "frame/screens.h"
#include "phases/phase_work.h"
#include "platform/check_flags.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

constexpr int kNever = -1;

// Returns whether the phase is over then.
using CPhaseWork = bool (*)(CKavrelDoc& doc);
bool NoWork(CKavrelDoc&) { return true; }
bool Stay(CKavrelDoc&) { return false; }
bool LeaveGame(CKavrelDoc&) {
  PostStep(kStepLeaveGame);
  return false;
}

struct CPhase {
  int nStep;  // shows its screen; 0: it has none
  int nMenu;
  int nSkip = kNever;  // debug switch
  CPhaseWork pWork = NoWork;
  bool bCentral = false;
};

constexpr std::array<CPhase, kPhaseCount> kPhases = {{
    {0, kTitleMenu, kNever, StartGame},
    {0, kTitleMenu, kNever, StartGame},
    {kStepShowUserEdit, kEditingMenu},
    {0, kScreensMenu, kNever, StartTurn},
    {kStepShowEvents, kScreensMenu, kNever, RunEvents},
    {kStepShowDiplomacy, kScreensMenu, CF_DIPLOMACY_PHASE_SKIP, MovePrices},
    {kStepShowTechnologyDevelopment, kScreensMenu, CF_TECHNOLOGY_DEVELOPMENT_PHASE_SKIP},
    {kStepShowEngineDevelopment, kScreensMenu, CF_ENGINE_DEVELOPMENT_PHASE_SKIP},
    {kStepShowAirDevelopment, kScreensMenu, CF_AIR_DEVELOPMENT_SKIP},
    {kStepShowLandDevelopment, kScreensMenu, CF_LAND_DEVELOPMENT_SKIP},
    {kStepShowClassDevelopment, kScreensMenu, CF_CLASS_DEVELOPMENT_SKIP},
    {kStepShowMining, kScreensMenu, CF_MINE_SKIP, NoWork, true},
    {kStepShowMining, kScreensMenu, CF_MINE_SKIP},
    {kStepShowProcessing, kScreensMenu, CF_MAKE_SKIP, NoWork, true},
    {kStepShowProcessing, kScreensMenu, CF_MAKE_SKIP},
    {kStepShowMobilisation, kScreensMenu, CF_INFANTRY_PRODUCT_SKIP},
    {kStepShowShipBuilding, kShipBuildingMenu, CF_SHIP_BUILD_PHASE_SKIP, NoWork, true},
    {kStepShowShipBuilding, kShipBuildingMenu, CF_SHIP_BUILD_PHASE_SKIP},
    {kStepShowAirProduction, kScreensMenu, CF_AIR_PRODUCT_SKIP},
    {kStepShowEngineProduction, kScreensMenu, CF_ENGINE_PRODUCT_PHASE_SKIP},
    {kStepShowLandProduction, kScreensMenu, CF_LAND_PRODUCT_PHASE_SKIP},
    {kStepShowChassisProduction, kScreensMenu, CF_CHASSIS_PRODUCT_PHASE_SKIP},
    {kStepShowMainMap, kMapsMenu, CF_PATROL_PHASE_SKIP, RunPatrols},
    {kStepShowMainMap, kOperationsMenu, CF_OPERATION_PHASE_SKIP},
    {kStepShowMainMap, kOperationsMenu, CF_AIR_AUTO_MOVE_PHASE_SKIP},
    {kStepShowMainMap, kOperationsMenu, CF_RUTE_MOVE_PHASE_SKIP},
    {kStepShowMainMap, kMapsMenu, CF_TRANSPORT_PHASE_SKIP, MoveMaterials},
    {kStepShowMainMap, kMapsMenu, CF_CONSTRUCTION_PHASE_SKIP, LetEngineersWork},
    {kStepShowMainMap, kMapsMenu, CF_EQUIPMENT_PHASE_SKIP, Maintain},
    {kStepShowSubmarineMission1, kSubmarinesMenu, CF_SS_OPERATION_SKIP},
    {kStepShowSubmarineMission2, kSubmarinesMenu, CF_SS_OPERATION_SKIP},
    {0, kScreensMenu, kNever, EndTurn},
    {0, kTitleMenu, kNever, Stay},
    {kStepShowSinarioSelection, kTitleMenu, kNever, LeaveGame},
    {kStepShowSinarioCaption, kTitleMenu, kNever, LeaveGame},
    {kStepShowEnding, kScreensMenu, kNever, EndGame},
}};

const CPhase& GetPhase(int nPhase) { return kPhases[nPhase >= 0 && nPhase < kPhaseCount ? nPhase : kPhaseTitle]; }

bool IsSkipped(const CPhase& phase, const CSinarioHeader& header) {
  const bool bMobilises = CDays(header.m_nDate).m_nTurn == 1;
  return (phase.nSkip != kNever && CheckFlags[phase.nSkip]) || (header.m_nPhase == kPhaseMobilisation && !bMobilises);
}

// What is set when the phase is entered, with or without its screen.
void Enter(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  if (nPhase == kPhaseEditing) doc.GetSinarioHeader().m_bEdited = true;
  if (nPhase == kPhaseOperations) doc.Work().m_pTurn->m_bAlliesEnded = false;
  if (nPhase == kPhaseCentralShipBuilding && bPhaseStart)
    for (CBase* p : doc.GetBaseArray())
      if (p->m_nFactoryKind == kShipyard) p->m_bExpanding = false;
}

int GetNextPhase(CKavrelDoc& doc) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  switch (nPhase) {
    case kPhaseGameSettings:
      if (!HasScreen(kScreenUserEdit) || AskYesNo("エディタを使用しますか？", 2) != 1) return kPhaseSinarioSettings;
      TakeEditSnapshot(doc);
      return kPhaseEditing;
    case kPhaseEditing:
      ClearEditSnapshot(doc);
      return kPhaseSinarioSettings;
    case kPhaseSinarioSettings:
    case kPhaseTurnEnd:
      return kPhaseTurnStart;
    default:
      return nPhase < kPhaseTurnEnd ? nPhase + 1 : nPhase;
  }
}

// In the step that shows the phase's screen.
intptr_t GetScreenValue(int nPhase, bool bPhaseStart) {
  constexpr int kNoSinario = -1;  // is chosen already
  if (nPhase == kPhaseSinarioLoad) return kNoSinario;
  return CScreenEntry{.bPhaseStart = bPhaseStart, .bCentral = GetPhase(nPhase).bCentral}.ToValue();
}

}  // namespace

void RunPhase(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nPhase = nPhase;
  Enter(doc, nPhase, bPhaseStart);
  NotifyDataChanged(kPhaseBegun, nullptr);
  const CPhase& phase = GetPhase(nPhase);
  if (phase.nStep == 0 || IsSkipped(phase, header))
    PassPhase(doc);
  else
    PostStep(phase.nStep, GetScreenValue(nPhase, bPhaseStart));
}

void AdvancePhase(CKavrelDoc& doc) { RunPhase(doc, GetNextPhase(doc), true); }

void PassPhase(CKavrelDoc& doc) {
  if (GetPhase(doc.GetSinarioHeader().m_nPhase).pWork(doc)) PostStep(kStepEndPhase);
}

void ShowPhaseAgain(CKavrelDoc& doc) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  const CPhase& phase = GetPhase(nPhase);
  if (IsMapPhase(nPhase))
    PostStep(kStepReturnToMainMap);
  else if (phase.nStep)
    PostStep(phase.nStep, GetScreenValue(nPhase, false));
}

bool IsMapPhase(int nPhase) { return nPhase >= kPhasePatrol && nPhase <= kPhaseMaintenance; }
int GetPhaseMenu(int nPhase) { return GetPhase(nPhase).nMenu; }
int GetPhaseToolBar(int nPhase) {
  const int nMenu = GetPhaseMenu(nPhase);
  return nMenu == kShipBuildingMenu ? kScreensMenu : nMenu;  // it has none of its own
}

std::string GetFrameTitle(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const std::string strProgram = PhaseNames[kPhaseTitle];
  switch (header.m_nPhase) {
    case kPhaseTitle:
      return strProgram;
    case kPhaseSinarioSettings:
    case kPhaseEditing:
    case kPhaseSinarioLoad:  // there is no campaign yet that would have a date
      return strProgram + ":" + PhaseNames[header.m_nPhase];
    default:
      return strProgram + ":" + CDays(header.m_nDate).FormatShort() + ":" + PhaseNames[header.m_nPhase];
  }
}
