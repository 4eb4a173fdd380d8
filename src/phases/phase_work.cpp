#include "phases/phase_work.h"

#include "ai/fleet/submarine_patrols.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/center_auto_move.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "diplomacy/diplomacy.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/phase_news.h"
#include "doc/sightings.h"
#include "doc/stage.h"
#include "doc/turn_services.h"
#include "events/events.h"
#include "events/turn_end.h"
#include "orders/air/allied_patrols.h"
#include "orders/logistics/regular_transports.h"
#include "phases/engineer_work.h"
#include "phases/maintenance.h"
#include "submarines/distant_patrols.h"
#include "submarines/special_missions.h"
#include "ui/question.h"

namespace {

void AskForSurprise(CKavrelDoc& doc) {
  const bool bSurprise = Ask({.strText = "戦略奇襲を選択すると宣戦布告手交前の開戦となりゲーム開始後、\n"
                                         "７～９コマンドに渡り連合軍はコマンドスキップします。\n"
                                         "その間、連合軍は爆撃に対して迎撃せず対空戦１は火力０となります。\n"
                                         "ただし、米国民の戦意は「無し」より１０多く高まります。",
                              .strFirst = "有り",
                              .strSecond = "無し",
                              .strTitle = "戦略奇襲",
                              .bMustChoose = true}) == 1;
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (bSurprise)
    header.StartSurpriseAttack();
  else
    header.m_nSurpriseCommands = 0;
  if (CNational* pUsa = doc.GetNational(kNationUsa)) pUsa->AddWarMorale(bSurprise ? 20 : 10);
}

// Neighbours on land always know of each other.
void LookAcrossTheFront(CKavrelDoc& doc) {
  for (CBase* p : doc.GetBaseArray()) {
    if (!p->HasEnemyNeighbour()) continue;
    p->m_nLastReconnaissance = doc.GetSinarioHeader().m_nDate;
    if (p->IsAllied()) p->RefreshSummary();
  }
}

}  // namespace

bool StartGame(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  CStage& stage = GetStage();
  stage.Choose(doc, kChooseSettings);
  TakeOverHistorySettings(header);
  stage.Choose(doc, kChooseHistory);
  StartScenario(doc);
  DeployAlliedSubmarines(doc);
  if (header.GetStartDate().m_nYear == 1941) AskForSurprise(doc);
  if (header.m_bOpeningDeployment) stage.Choose(doc, kChooseDeployment);
  if (header.m_bOpeningClassChange && !header.m_bEdited) stage.Choose(doc, kChooseCarrierAircraft);
  return true;
}

bool StartTurn(CKavrelDoc& doc) {
  ResetTurnState(doc);
  return true;
}

bool RunEvents(CKavrelDoc& doc) {
  RunEventPhase(doc, GetStage());
  return true;
}

// Japan says nothing.
bool PassDiplomacy(CKavrelDoc& doc) {
  BeginDiplomacy(doc, GetStage());
  FinishDiplomacy(doc, GetStage());
  return true;
}

bool RunPatrols(CKavrelDoc& doc) {
  SurfaceSubmarines(doc);
  LookAcrossTheFront(doc);
  FlyAlliedPatrols(doc);
  RenewDetection(doc);
  return true;
}

bool MoveMaterials(CKavrelDoc& doc) {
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
