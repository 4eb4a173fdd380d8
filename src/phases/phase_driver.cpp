/*
 * Leads the game from phase to phase by a table with one row for each phase and a few rules for
 * what comes next. AdvancePhase picks the next phase and hands it to RunPhase, which stores it in
 * the header, sets up what the phase needs, and then posts a step to show its screen or passes it.
 * PassPhase runs the work of the row and posts the end of the phase if that returns true. The
 * helpers share the phase number in the header, so it must be stored before they are asked.
 */
#include "phases/phase_driver.h"

#include <algorithm>
#include <array>
#include <functional>
#include <memory>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/edit_snapshot.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/turn_work.h"
#include "phases/command_turns.h"
#include "phases/phase_work.h"
#include "phases/scenario_start.h"
#include "platform/trace.h"
#include "production/air_industry.h"
#include "production/land_industry.h"
#include "production/ship_building.h"
#include "ui/data_watcher.h"
#include "ui/steps.h"

namespace {

// Stands for "no skip flag". It is no valid index, so IsSkipped tests for it before it reads
// CheckFlags.
constexpr int kNever = -1;

// Returns whether the phase is over then.
using CPhaseWork = bool (*)(CKavrelDoc& doc);
bool NoWork(CKavrelDoc&) { return true; }
bool Stay(CKavrelDoc&) { return false; }
// False, so that PassPhase doesn't post the end of the phase on top of the step that leaves.
bool LeaveGame(CKavrelDoc&) {
  PostStep(kStepLeaveGame);
  return false;
}

struct CPhase {
  EPhase phase;
  CPhaseWork pWork = NoWork;  // without its screen
  int nSkip = kNever;         // debug switch
  bool bScreen = true;
};

// A phase without its screen still does its work: with its skip flag set, kPhaseTransport shows
// nothing, but MoveMaterials moves the goods.
constexpr std::array<CPhase, kPhaseCount> kPhases = {{
    {kPhaseGameSettings, NoWork, kNever, false},
    {kPhaseSinarioSettings, StartGame, kNever, false},
    {kPhaseEditing},
    {kPhaseTurnStart, StartTurn, kNever, false},
    {kPhaseEvent, RunEvents},
    {kPhaseDiplomacy, PassDiplomacy, CF_DIPLOMACY_PHASE_SKIP},
    {kPhaseTechnologyDevelopment, NoWork, CF_TECHNOLOGY_DEVELOPMENT_PHASE_SKIP},
    {kPhaseEngineDevelopment, NoWork, CF_ENGINE_DEVELOPMENT_PHASE_SKIP},
    {kPhaseAirDevelopment, NoWork, CF_AIR_DEVELOPMENT_SKIP},
    {kPhaseLandDevelopment, NoWork, CF_LAND_DEVELOPMENT_SKIP},
    {kPhaseShipDevelopment, NoWork, CF_CLASS_DEVELOPMENT_SKIP},
    {kPhaseCentralMining, NoWork, CF_MINE_SKIP},
    {kPhaseLocalMining, NoWork, CF_MINE_SKIP},
    {kPhaseCentralProcessing, NoWork, CF_MAKE_SKIP},
    {kPhaseLocalProcessing, NoWork, CF_MAKE_SKIP},
    {kPhaseMobilisation, NoWork, CF_INFANTRY_PRODUCT_SKIP},
    {kPhaseCentralShipBuilding, NoWork, CF_SHIP_BUILD_PHASE_SKIP},
    {kPhaseLocalShipBuilding, NoWork, CF_SHIP_BUILD_PHASE_SKIP},
    {kPhaseAirProduction, NoWork, CF_AIR_PRODUCT_SKIP},
    {kPhaseEngineProduction, NoWork, CF_ENGINE_PRODUCT_PHASE_SKIP},
    {kPhaseLandProduction, NoWork, CF_LAND_PRODUCT_PHASE_SKIP},
    {kPhaseChassisProduction, NoWork, CF_CHASSIS_PRODUCT_PHASE_SKIP},
    {kPhasePatrol, RunPatrols, CF_PATROL_PHASE_SKIP},
    {kPhaseOperations, NoWork, CF_OPERATION_PHASE_SKIP},
    {kPhaseAirMovement, NoWork, CF_AIR_AUTO_MOVE_PHASE_SKIP},
    {kPhaseRutes, NoWork, CF_RUTE_MOVE_PHASE_SKIP},
    {kPhaseTransport, MoveMaterials, CF_TRANSPORT_PHASE_SKIP},
    {kPhaseEngineers, LetEngineersWork, CF_CONSTRUCTION_PHASE_SKIP},
    {kPhaseMaintenance, Maintain, CF_EQUIPMENT_PHASE_SKIP},
    {kPhaseSubmarineMission1, PatrolBeyondMap, CF_SS_OPERATION_SKIP},
    {kPhaseSubmarineMission2, RunMissions, CF_SS_OPERATION_SKIP},
    {kPhaseTurnEnd, EndTurn, kNever, false},
    {kPhaseTitle, Stay, kNever, false},
    {kPhaseSinarioLoad, LeaveGame},
    {kPhaseSinarioExplanation, LeaveGame},
    {kPhaseSinarioEnd, LeaveGame},
}};
// GetPhase uses the phase number as the index, so the rows must stand in the order of the enum.
// Two rows swapped, a row given twice or one left out at the end break the strictly rising order
// and stop the build.
static_assert(std::ranges::adjacent_find(kPhases, std::ranges::greater_equal(), &CPhase::phase) == kPhases.end());

// A number out of range gets the row of the title, whose work is Stay: no screen is shown and no
// further phase begins.
const CPhase& GetPhase(int nPhase) { return kPhases[nPhase >= 0 && nPhase < kPhaseCount ? nPhase : kPhaseTitle]; }

// Null in phases in which factories make nothing.
std::unique_ptr<CIndustry> MakeIndustry(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  switch (nPhase) {
    case kPhaseAirProduction:
      return std::make_unique<CAirIndustry>(doc, bPhaseStart);
    case kPhaseEngineProduction:
      return std::make_unique<CEngineIndustry>(doc, bPhaseStart);
    case kPhaseLandProduction:
      return std::make_unique<CLandIndustry>(doc, bPhaseStart);
    case kPhaseChassisProduction:
      return std::make_unique<CChassisIndustry>(doc, bPhaseStart);
    default:
      return nullptr;
  }
}

// Phases in which there is nothing to see or to do pass without their screen.
bool HasNothingToDo(CKavrelDoc& doc, int nPhase) {
  switch (nPhase) {
    case kPhaseMobilisation:
      // Mobilisation shows its screen only when the date falls on turn 1 of CDays.
      return CDays(doc.GetSinarioHeader().m_nDate).m_nTurn != 1;
    case kPhaseCentralShipBuilding:
    case kPhaseLocalShipBuilding:
      return CShipBuilding(doc, nPhase == kPhaseCentralShipBuilding).GetYards().empty();
    case kPhaseSubmarineMission1:
    case kPhaseSubmarineMission2:
      return std::ranges::none_of(doc.GetForceArray(),
                                  [](const CForce* p) { return p->IsJapanese() && p->IsBeyondMap(); });
    default: {
      // False here: asking whether there are factories must not begin the industry's phase. Enter
      // does that.
      const auto pIndustry = MakeIndustry(doc, nPhase, false);
      return pIndustry && pIndustry->GetFactories().empty();
    }
  }
}

bool IsSkipped(const CPhase& phase, CKavrelDoc& doc) {
  // Takes the phase number from the header, not from the row, so RunPhase has to store it first.
  return (phase.nSkip != kNever && CheckFlags[phase.nSkip]) || HasNothingToDo(doc, doc.GetSinarioHeader().m_nPhase);
}

// What is set when the phase is entered, with or without its screen.
void Enter(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  if (nPhase == kPhaseEditing) doc.GetSinarioHeader().m_bEdited = true;
  if (nPhase == kPhaseOperations) {
    doc.Work().m_pTurn->m_bAlliesEnded = false;
    ForgetThoughts();
    if (bPhaseStart) DecideInitiative(doc);
  }
  // Done once for both shipbuilding phases, as the central one comes first. After loading it is
  // left out, or expansions ordered in this phase would be lost.
  if (nPhase == kPhaseCentralShipBuilding && bPhaseStart)
    for (CBase* p : doc.GetBaseArray())
      if (p->m_nFactoryKind == kShipyard) p->m_bExpanding = false;
  // An industry begins its phase when it is made. Here it does so also for a phase that is skipped: else the aircraft
  // of the last turn would count as made in this one.
  if (bPhaseStart) MakeIndustry(doc, nPhase, true);
}

// Editing stands after the scenario settings in the enum but comes before them in play, so these
// two need cases of their own. The snapshot is taken on the way into the editor and dropped on the
// way out.
int GetNextPhase(CKavrelDoc& doc) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  switch (nPhase) {
    case kPhaseGameSettings:
      if (!GetStage().WantsEditor()) return kPhaseSinarioSettings;
      TakeEditSnapshot(doc);
      return kPhaseEditing;
    case kPhaseEditing:
      ClearEditSnapshot(doc);
      return kPhaseSinarioSettings;
    case kPhaseSinarioSettings:
    case kPhaseTurnEnd:
      return kPhaseTurnStart;
    default:
      // Within a turn the next number follows, such as operations after patrols. Phases behind the
      // turn's end, such as the title, lead back to themselves.
      return nPhase < kPhaseTurnEnd ? nPhase + 1 : nPhase;
  }
}

}  // namespace

void RunPhase(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nPhase = nPhase;
  Enter(doc, nPhase, bPhaseStart);
  // Told after Enter, so that the watchers find the values of the new phase.
  NotifyDataChanged(kPhaseBegun, nullptr);
  const CPhase& phase = GetPhase(nPhase);
  if (phase.bScreen && !IsSkipped(phase, doc))
    PostStep(kStepShowPhase, bPhaseStart);
  else
    PassPhase(doc);
}

void AdvancePhase(CKavrelDoc& doc) { RunPhase(doc, GetNextPhase(doc), true); }

void PassPhase(CKavrelDoc& doc) {
  // The next phase isn't called from here but posted as a step, so a row of skipped phases doesn't
  // nest one call in another.
  if (GetPhase(doc.GetSinarioHeader().m_nPhase).pWork(doc)) PostStep(kStepEndPhase);
}

// Relies on the order of the enum: a phase put between these two counts as a map phase as well.
bool IsMapPhase(int nPhase) { return nPhase >= kPhasePatrol && nPhase <= kPhaseMaintenance; }
