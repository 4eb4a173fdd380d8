#include "phases/phase_driver.h"

#include <algorithm>
#include <array>

#include "data/forces/force.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/days.h"
#include "data/world/sinario_header.h"
#include "doc/edit_snapshot.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "doc/work/turn_work.h"
#include "phases/phase_work.h"
#include "platform/trace.h"
#include "ui/data_watcher.h"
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
  CPhaseWork pWork = NoWork;  // without its screen
  int nSkip = kNever;         // debug switch
  bool bScreen = true;
};

constexpr std::array<CPhase, kPhaseCount> kPhases = {{
    {StartGame, kNever, false},
    {StartGame, kNever, false},
    {},
    {StartTurn, kNever, false},
    {RunEvents},
    {PassDiplomacy, CF_DIPLOMACY_PHASE_SKIP},
    {NoWork, CF_TECHNOLOGY_DEVELOPMENT_PHASE_SKIP},
    {NoWork, CF_ENGINE_DEVELOPMENT_PHASE_SKIP},
    {NoWork, CF_AIR_DEVELOPMENT_SKIP},
    {NoWork, CF_LAND_DEVELOPMENT_SKIP},
    {NoWork, CF_CLASS_DEVELOPMENT_SKIP},
    {NoWork, CF_MINE_SKIP},
    {NoWork, CF_MINE_SKIP},
    {NoWork, CF_MAKE_SKIP},
    {NoWork, CF_MAKE_SKIP},
    {NoWork, CF_INFANTRY_PRODUCT_SKIP},
    {NoWork, CF_SHIP_BUILD_PHASE_SKIP},
    {NoWork, CF_SHIP_BUILD_PHASE_SKIP},
    {NoWork, CF_AIR_PRODUCT_SKIP},
    {NoWork, CF_ENGINE_PRODUCT_PHASE_SKIP},
    {NoWork, CF_LAND_PRODUCT_PHASE_SKIP},
    {NoWork, CF_CHASSIS_PRODUCT_PHASE_SKIP},
    {RunPatrols, CF_PATROL_PHASE_SKIP},
    {NoWork, CF_OPERATION_PHASE_SKIP},
    {NoWork, CF_AIR_AUTO_MOVE_PHASE_SKIP},
    {NoWork, CF_RUTE_MOVE_PHASE_SKIP},
    {MoveMaterials, CF_TRANSPORT_PHASE_SKIP},
    {LetEngineersWork, CF_CONSTRUCTION_PHASE_SKIP},
    {Maintain, CF_EQUIPMENT_PHASE_SKIP},
    {PatrolBeyondMap, CF_SS_OPERATION_SKIP},
    {RunMissions, CF_SS_OPERATION_SKIP},
    {EndTurn, kNever, false},
    {Stay, kNever, false},
    {LeaveGame},
    {LeaveGame},
    {LeaveGame},
}};

const CPhase& GetPhase(int nPhase) { return kPhases[nPhase >= 0 && nPhase < kPhaseCount ? nPhase : kPhaseTitle]; }

// Phases in which there is nothing to see or to do pass without their screen.
bool IsIdle(CKavrelDoc& doc, int nPhase) {
  if (nPhase == kPhaseMobilisation) return CDays(doc.GetSinarioHeader().m_nDate).m_nTurn != 1;
  const bool bSubmarines = nPhase == kPhaseSubmarineMission1 || nPhase == kPhaseSubmarineMission2;
  return bSubmarines &&
         std::ranges::none_of(doc.GetForceArray(), [](const CForce* p) { return p->IsJapanese() && p->IsBeyondMap(); });
}

bool IsSkipped(const CPhase& phase, CKavrelDoc& doc) {
  return (phase.nSkip != kNever && CheckFlags[phase.nSkip]) || IsIdle(doc, doc.GetSinarioHeader().m_nPhase);
}

// What is set when the phase is entered, with or without its screen.
void Enter(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  if (nPhase == kPhaseEditing) doc.GetSinarioHeader().m_bEdited = true;
  if (nPhase == kPhaseOperations) {
    doc.Work().m_pTurn->m_bAlliesEnded = false;
    ForgetThoughts();
  }
  if (nPhase == kPhaseCentralShipBuilding && bPhaseStart)
    for (CBase* p : doc.GetBaseArray())
      if (p->m_nFactoryKind == kShipyard) p->m_bExpanding = false;
}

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
      return nPhase < kPhaseTurnEnd ? nPhase + 1 : nPhase;
  }
}

}  // namespace

void RunPhase(CKavrelDoc& doc, int nPhase, bool bPhaseStart) {
  constexpr int kNoSinario = -1;  // is chosen already
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nPhase = nPhase;
  Enter(doc, nPhase, bPhaseStart);
  NotifyDataChanged(kPhaseBegun, nullptr);
  const CPhase& phase = GetPhase(nPhase);
  if (phase.bScreen && !IsSkipped(phase, doc))
    PostStep(kStepShowPhase, nPhase == kPhaseSinarioLoad ? kNoSinario : bPhaseStart);
  else
    PassPhase(doc);
}

void AdvancePhase(CKavrelDoc& doc) { RunPhase(doc, GetNextPhase(doc), true); }

void PassPhase(CKavrelDoc& doc) {
  if (GetPhase(doc.GetSinarioHeader().m_nPhase).pWork(doc)) PostStep(kStepEndPhase);
}

bool IsMapPhase(int nPhase) { return nPhase >= kPhasePatrol && nPhase <= kPhaseMaintenance; }
