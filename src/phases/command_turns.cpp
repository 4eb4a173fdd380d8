#include "phases/command_turns.h"

#include <algorithm>

#include "ai/computer_player.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/map_screen.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "orders/air/patrol.h"
#include "orders/fleet/encounter.h"
#include "orders/fleet/rute_movement.h"
#include "phases/phase_driver.h"
#include "platform/text.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Why the Allied command ended, in the value of its step.
enum EAlliedCommandEnd { kAlliesPassedOnce = 5, kAlliesIdle = 6 };

void EndCommands(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  work.m_nCommandSkip = 0;
  work.m_bPhaseEnding = work.m_bThinking = false;
  SetCommandMode(doc, false);
  header.m_bJapanesePanic = header.m_bAlliedPanic = false;
  PostStep(kStepEndPhase);
}

bool HasCommandsLeft(const CSinarioHeader& header) { return header.m_nJapaneseCommands || header.m_nAlliedCommands; }

// Whether the computer player has begun an action; that goes on by its own steps.
bool LetAlliesAct(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  if (!work.m_bCommandMode) SetCommandMode(doc, true);  // the player has skipped several, or is the second to act
  work.m_bThinking = true;
  if (work.m_bAlliesEnded) return false;
  if (ThinkCpu(doc)) return true;
  work.m_bAlliesEnded = true;
  return false;
}

// Orders that leave the Allies where they were: passing isn't one that they could answer.
bool IsPassing(int nReason) {
  return (nReason >= kEndedPhase && nReason <= kSkippedFifty) || nReason == kPassedAfterEnd || nReason == kPassedBySkip;
}

ETurnStep EndCommand(CKavrelDoc& doc, int nReason) {
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (!IsPassing(nReason)) work.m_bAlliesEnded = false;
  header.EndFirstCommand();
  if (work.m_bPhaseEnding) header.m_nJapaneseCommands = 0;
  if (!HasCommandsLeft(header)) {
    EndCommands(doc);
  } else if (header.m_bAlliedPanic) {
    header.m_bAlliedPanic = false;
    PostStep(kStepEndAlliedCommand, kAlliesPassedOnce);
  } else if (!LetAlliesAct(doc)) {
    PostStep(kStepEndAlliedCommand, kAlliesIdle);
  }
  return ETurnStep::kDone;
}

ETurnStep EndAlliedCommand(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  work.m_bThinking = false;
  SetCommandMode(doc, false);
  header.EndSecondCommand();
  if (work.m_bPhaseEnding && work.m_bAlliesEnded) header.m_nAlliedCommands = 0;
  if (!HasCommandsLeft(header)) {
    EndCommands(doc);
  } else if (work.m_bPhaseEnding) {
    PostStep(kStepEndCommand, kPassedAfterEnd);
  } else if (work.m_nCommandSkip > 0) {
    --work.m_nCommandSkip;
    PostStep(kStepEndCommand, kPassedBySkip);
  } else if (header.m_bJapanesePanic) {
    header.m_bJapanesePanic = false;
    PostStep(kStepEndCommand, kPassedOnce);
  } else {
    return ETurnStep::kPlayerTurn;
  }
  return ETurnStep::kDone;
}

// Flights and voyages that nobody looks at. False: the step is none of them.
bool RunUnseen(CKavrelDoc& doc, int nStep) {
  CMissionScreen unseen;
  switch (nStep) {
    case kStepPlayMission:
      FlyPendingMission(doc, unseen);
      return true;
    case kStepStartRegularPatrols:
      FlyRegularPatrols(doc, unseen);
      break;
    case kStepNextAutoAirMove:
      FlyAutoAirMoves(doc, unseen);
      break;
    case kStepNextRuteMove: {
      CMapScreen maps;
      CEncounterScreen battles;
      MoveFleetsAtSea(doc, maps, battles);
      break;
    }
    default:
      return false;
  }
  PostStep(kStepEndPhase);
  return true;
}

void SetPhase(CKavrelDoc& doc, int nPhase, int nNextStep, int nValue = 0) {
  doc.GetSinarioHeader().m_nPhase = nPhase;
  PostStep(nNextStep, nValue);
}

bool IsFree(CKavrelDoc& doc) {
  const CTurnWork& work = *doc.Work().m_pTurn;
  return !work.m_bPhaseEnding && !work.m_bCommandMode && !work.m_bTurnDeferred &&
         doc.Work().m_pScale->m_nScaleMode == kNoScale;
}

}  // namespace

void SetCommandMode(CKavrelDoc& doc, bool bOn) {
  doc.Work().m_pTurn->m_bCommandMode = bOn;
  NotifyDataChanged(kOrderBegun, nullptr);
}

ETurnStep RunTurnStep(CKavrelDoc& doc, int nStep, int nValue) {
  switch (nStep) {
    case kStepRestartPhase:
      RunPhase(doc, doc.GetSinarioHeader().m_nPhase, false);
      break;
    case kStepLeaveGame:
      doc.Work().m_pTurn->m_bGameActive = false;
      SetPhase(doc, kPhaseTitle, kStepShowTitle);
      break;
    case kStepExplainSinario:
      SetPhase(doc, kPhaseSinarioExplanation, kStepShowSinarioCaption);
      break;
    case kStepLoadSinario:
      SetPhase(doc, kPhaseSinarioLoad, kStepShowSinarioSelection, nValue);
      break;
    case kStepEndGame:
      doc.GetSinarioHeader().SetGameEndState(nValue);
      SetPhase(doc, kPhaseSinarioEnd, kStepShowEnding);
      break;
    case kStepEndCommand:
      return EndCommand(doc, nValue);
    case kStepEndAlliedCommand:
      return EndAlliedCommand(doc);
    case kStepEndPhase:
    case kStepEndPhaseToo:
      AdvancePhase(doc);
      break;
    default:
      return RunUnseen(doc, nStep) ? ETurnStep::kDone : ETurnStep::kUnknown;
  }
  return ETurnStep::kDone;
}

bool CanEndPhase(CKavrelDoc& doc) {
  const int nPhase = doc.GetSinarioHeader().m_nPhase;
  return IsMapPhase(nPhase) && nPhase != kPhaseAirMovement && IsFree(doc);
}

bool EndPhaseByPlayer(CKavrelDoc& doc) {
  if (!CanEndPhase(doc)) return false;
  switch (doc.GetSinarioHeader().m_nPhase) {
    case kPhasePatrol:
      PostStep(kStepStartRegularPatrols);
      break;
    case kPhaseOperations:
      if (AskYesNo("フェイズ終了しますか？") != 1) return false;
      doc.Work().m_pTurn->m_bPhaseEnding = true;
      SetCommandMode(doc, true);
      PostStep(kStepEndCommand, kEndedPhase);
      break;
    case kPhaseRutes:
      PostStep(kStepEndPhase);
      break;
    default:
      PassPhase(doc);
  }
  return true;
}

bool CanSkipCommands(CKavrelDoc& doc, int nCommands) {
  return doc.GetSinarioHeader().m_nPhase == kPhaseOperations && IsFree(doc) &&
         (nCommands == 1 || doc.Work().m_pTurn->m_nCommandSkip == 0);
}

void SkipCommands(CKavrelDoc& doc, int nCommands) {
  if (!CanSkipCommands(doc, nCommands)) return;
  if (nCommands == 1) {
    SetCommandMode(doc, true);
    PostStep(kStepEndCommand, kSkippedOne);
  } else {
    doc.Work().m_pTurn->m_nCommandSkip = nCommands;
    PostStep(kStepEndCommand, nCommands == 10 ? kSkippedTen : kSkippedFifty);
  }
}

std::string GetCommandsLeft(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  return header.m_nPhase == kPhaseOperations ? Format("残り%dコマンド", header.m_nJapaneseCommands) : "";
}
