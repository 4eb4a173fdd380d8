/*
 * Holds the work of the phases that the phase table calls when a screen is passed. Each function
 * runs a few steps on the shared document in a fixed order and returns whether the course of the
 * turn may go on. Only EndTurn can answer no. StartTurn and ResetTurnMoveFlags clear what the last
 * turn left behind, from both sides of the turn's boundary.
 */
#include "phases/phase_work.h"

#include "ai/submarine_patrols.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/rute.h"
#include "data/world/sinario_header.h"
#include "diplomacy/diplomacy.h"
#include "doc/army_morale.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "events/events.h"
#include "events/turn_end.h"
#include "events/turn_events.h"
#include "orders/air/allied_patrols.h"
#include "orders/logistics/regular_transports.h"
#include "orders/logistics/stockpile_auto_moves.h"
#include "phases/engineer_work.h"
#include "phases/maintenance.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"

namespace {

// Neighbours on land always know of each other.
void LookAcrossTheFront(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->HasEnemyNeighbour()) continue;
    p->m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
    // After the date is set, so that the summary is made with the new reconnaissance.
    if (p->IsAllied()) p->RefreshSummary();
  }
}

}  // namespace

bool StartTurn(CKavrelDoc& doc) {
  constexpr int kCommands = 200;
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_nJapaneseCommands = header.m_nAlliedCommands = kCommands;
  header.m_nUsPhaseScoutings = CSinarioHeader::kUsScoutings;
  doc.GetBaseArray().ClearTurnFlags();
  doc.GetOffMapBaseArray().ClearTurnFlags();
  doc.GetForceArray().ResetTurnFlags();
  doc.GetForceArray().ClearStepMarkers();
  // EndTurn has cleared this too, but the first turn follows the scenario settings and has no
  // EndTurn before it.
  doc.GetShipArray().ClearMoved();
  ResetArmyMorale(doc);
  RaiseUsPower(doc);
  doc.GetUsaRuteArray().ClearTurnValues();
  return true;
}

bool RunEvents(CKavrelDoc& doc) {
  RunEventPhase(doc, GetStage());
  return true;
}

// Japan says nothing.
bool PassDiplomacy(CKavrelDoc& doc) {
  // Begun and finished in one go, which leaves no moment for the player to act in between.
  BeginDiplomacy(doc, GetStage());
  FinishDiplomacy(doc, GetStage());
  return true;
}

bool RunPatrols(CKavrelDoc& doc) {
  SurfaceSubmarines(doc);
  LookAcrossTheFront(doc);
  FlyAlliedPatrols(doc);
  // Last, when submarines have surfaced and the Allied patrols have flown.
  RenewDetection(doc);
  return true;
}

bool MoveMaterials(CKavrelDoc& doc) {
  // The automatic moves go first, so the regular transports find the stockpiles as these leave
  // them.
  RunStockpileAutoMoves(doc);
  RunRegularTransports(doc);
  return true;
}

bool LetEngineersWork(CKavrelDoc& doc) {
  RunEngineerPhase(doc, GetStage());
  return true;
}

bool Maintain(CKavrelDoc& doc) {
  RunMaintenancePhase(doc);
  return true;
}

bool PatrolBeyondMap(CKavrelDoc& doc) {
  BeginOffMapPatrols(doc);
  RunOffMapPatrols(doc, GetStage());
  return true;
}

bool RunMissions(CKavrelDoc& doc) {
  BeginSpecialMissions(doc);
  RunSpecialMissions(doc, GetStage());
  return true;
}

bool EndTurn(CKavrelDoc& doc) {
  // When the game has ended, the date stays and the flags aren't reset. False also keeps PassPhase
  // from starting another turn.
  if (CheckTurnEnd(doc)) return false;
  doc.GetSinarioHeader().NextTurn();
  ResetTurnMoveFlags(doc);
  return true;
}

void ResetTurnMoveFlags(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) p->m_bPortTraffic = false;
  CForceArray& forces = doc.GetForceArray();
  forces.ClearOperationFlags();
  forces.ClearInterceptors();
  doc.GetShipArray().ClearMoved();
}
