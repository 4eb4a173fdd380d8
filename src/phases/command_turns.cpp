/*
 * Drives a turn by posted steps: a function does its part, posts the next step and returns, and
 * RunTurnStep picks the function for a step that comes back. In the operations phase
 * kStepEndCommand closes the player's command and lets the Allies act; kStepEndAlliedCommand then
 * gives the turn back to the player or posts kStepEndCommand again for a passed command. Both work
 * on the command counters in the header and the flags in CTurnWork. Once both counters are zero,
 * EndCommands tells the losses and posts the end of the phase.
 */
#include "phases/command_turns.h"

#include <algorithm>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "ai/computer_player.h"
#include "data/world/base.h"
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "doc/save_slots.h"
#include "doc/stage.h"
#include "doc/work/scale_work.h"
#include "doc/work/turn_work.h"
#include "orders/air/auto_air_moves.h"
#include "orders/air/patrol.h"
#include "orders/fleet/fleets_at_sea.h"
#include "phases/phase_driver.h"
#include "platform/random.h"
#include "platform/text.h"
#include "platform/trace_lines.h"
#include "ui/data_watcher.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// The first name gets a line break too, so the list can follow straight after a heading. With
// three in a row, names 0, 3 and 6 begin a line.
std::string ListInRows(const std::vector<std::string>& aNames, int nInARow) {
  std::string strText;
  int n = 0;
  for (const std::string& strName : aNames) strText += (n++ % nInARow ? "  " : "\n") + strName;
  return strText;
}

std::string DescribeSunkShips(CTurnWork& work) {
  constexpr int kNamed = 12;
  std::vector<std::string> aNames;
  // Taking the list out leaves it empty, so a sinking is told once.
  for (const auto& [nType, strName] : std::exchange(work.m_sunkShips, {})) aNames.push_back(strName);
  if (aNames.empty()) return {};
  // Counted before the cut: of 14 ships, 12 are named in four rows and the last line speaks of 2
  // more.
  const int nSunk = static_cast<int>(aNames.size());
  aNames.resize(std::min(nSunk, kNamed));  // the largest
  const std::string strText = Format("味方の%d隻が沈みました。", nSunk) + ListInRows(aNames, 3);
  return nSunk > kNamed ? strText + Format("\nほか%d隻", nSunk - kNamed) : strText;
}

// Raids wear garrisons down, turn by turn: those that will soon be gone come first.
std::string DescribeGarrisonLosses(CKavrelDoc& doc) {
  constexpr size_t kRows = 10;
  std::vector<std::pair<int, std::string>> aRows;  // by who is left
  for (const auto& [strBase, nLost] : std::exchange(doc.Work().m_pTurn->m_garrisonLosses, {})) {
    const CBase* const pBase = doc.GetBaseArray().FindByName(strBase);
    // A base may have changed hands since it was hit, so its owner is looked up now.
    if (!pBase || !pBase->IsJapanese() || nLost == 0) continue;
    const int nLeft = pBase->m_LandList.GetTotalExceptRear();
    aRows.emplace_back(nLeft, Format("\n%-10s 損害%4d 残り%4d", pBase->GetName(), nLost, nLeft));
  }
  // Pairs compare by the number left, then by the row's text, so the cut to ten rows drops the
  // strongest garrisons.
  std::ranges::sort(aRows);
  std::string strText;
  for (const auto& [nLeft, strRow] : aRows | std::views::take(kRows)) strText += strRow;
  return strText.empty() ? "" : "爆撃と砲撃で、守備隊が損害を受けました。" + strText;
}

std::string DescribeScoutedBases(CTurnWork& work) {
  const std::vector<std::string> aBases = std::exchange(work.m_aScoutedBases, {});
  return aBases.empty() ? "" : "敵偵察機が上空を通過しました。" + ListInRows(aBases, 5);
}

// Where battles come one after the other, or pass in haste, nobody adds up what they cost.
void TellLosses(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  std::string strText;
  // The three texts are made before the loop begins, and making them empties the three lists even
  // where nothing is worth showing.
  for (const std::string& strPart : {DescribeSunkShips(work), DescribeGarrisonLosses(doc), DescribeScoutedBases(work)})
    if (!strPart.empty()) strText += (strText.empty() ? "" : "\n\n") + strPart;
  if (!strText.empty()) Tell(strText, "敵の行動");
}

void EndCommands(CKavrelDoc& doc) {
  TellLosses(doc);
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  // A skip longer than the phase would otherwise go on passing commands in the next one.
  work.m_nCommandSkip = 0;
  work.m_bPhaseEnding = false;
  SetCommandMode(doc, false);
  header.m_bJapanesePanic = header.m_bAlliedPanic = false;
  PostStep(kStepEndPhase);
}

// Zero stays zero: one side can run out while the other still has commands, and both are counted
// down in turn.
void CountDown(int& nCommands) {
  if (nCommands != 0) --nCommands;
}

bool HasCommandsLeft(const CSinarioHeader& header) { return header.m_nJapaneseCommands || header.m_nAlliedCommands; }

// They give one command, and it is carried out at once.
void LetAlliesAct(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  if (!work.m_bCommandMode) SetCommandMode(doc, true);  // the player has skipped several, or is the second to act
  // Once ThinkCpu has found nothing to do, the Allies aren't asked again until EndCommand sees a
  // command that wasn't passed. A long row of passed commands thus costs them no further thinking.
  if (TraceIf<kAlliesSkip>(work.m_bAlliesEnded)) return;
  work.m_bAlliesEnded = !ThinkCpu(doc, GetStage());
  if (work.m_bAlliesEnded) Trace<kAlliesPass>();
}

ETurnStep EndCommand(CKavrelDoc& doc, bool bPassed) {
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (!bPassed) work.m_bAlliesEnded = false;  // they may have an answer
  CountDown(header.m_nJapaneseCommands);
  if (work.m_bPhaseEnding) header.m_nJapaneseCommands = 0;
  if (!HasCommandsLeft(header)) {
    EndCommands(doc);
  } else {
    // Panic costs the Allies this one action: the mark is cleared, and the step posted next still
    // counts a command down for them.
    if (!std::exchange(header.m_bAlliedPanic, false)) LetAlliesAct(doc);
    PostStep(kStepEndAlliedCommand);
  }
  return ETurnStep::kDone;
}

ETurnStep EndAlliedCommand(CKavrelDoc& doc) {
  CTurnWork& work = *doc.Work().m_pTurn;
  CSinarioHeader& header = doc.GetSinarioHeader();
  SetCommandMode(doc, false);
  CountDown(header.m_nAlliedCommands);
  CountDown(header.m_nSurpriseCommands);
  // When both sides are done, the Allied commands left over are dropped. Without this the steps
  // would go round until the counter ran out.
  if (work.m_bPhaseEnding && work.m_bAlliesEnded) header.m_nAlliedCommands = 0;
  // The branches go by rank: the end of the phase comes before a skip, and a skip before panic. A
  // Japanese panic that arises during a skip therefore stays set until the skip is used up, and
  // then costs one more command.
  if (!HasCommandsLeft(header)) {
    EndCommands(doc);
  } else if (work.m_bPhaseEnding) {
    PostStep(kStepEndCommand, kPassed);
  } else if (work.m_nCommandSkip > 0) {
    --work.m_nCommandSkip;
    PostStep(kStepEndCommand, kPassed);
  } else if (header.m_bJapanesePanic) {
    header.m_bJapanesePanic = false;
    PostStep(kStepEndCommand, kPassed);
  } else {
    return ETurnStep::kPlayerTurn;
  }
  return ETurnStep::kDone;
}

// Flights and voyages of a phase, one after the other. False: the step is none of these.
bool RunMovements(CKavrelDoc& doc, int nStep) {
  void (*pRun)(CKavrelDoc&, CStage&) = nStep == kStepStartRegularPatrols ? FlyRegularPatrols
                                       : nStep == kStepNextAutoAirMove   ? FlyAutoAirMoves
                                       : nStep == kStepNextRuteMove      ? MoveFleetsAtSea
                                                                         : nullptr;
  if (!pRun) return false;
  // Command mode makes IsFree false, so the player can't end the phase while things move.
  SetCommandMode(doc, true);
  pRun(doc, GetStage());
  SetCommandMode(doc, false);
  GetStage().RefreshGround();
  PostStep(kStepEndPhase);
  return true;
}

void SetPhase(CKavrelDoc& doc, int nPhase, int nNextStep, int nValue = 0) {
  doc.GetSinarioHeader().m_nPhase = nPhase;
  PostStep(nNextStep, nValue);
}

bool IsJapanSureToBegin(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const bool bSurprise =
      header.GetStartDate().m_nYear == 1941 && header.m_nDate == header.m_nStartTurn && header.m_nSurpriseCommands > 0;
  return CheckFlags[CF_JAPAN_COMMAND_FIRST_FIX] || bSurprise;
}

bool IsFree(CKavrelDoc& doc) {
  const CTurnWork& work = *doc.Work().m_pTurn;
  return !work.m_bPhaseEnding && !work.m_bCommandMode && !work.m_bTurnDeferred &&
         doc.Work().m_pScale->m_nScaleMode == kNoScale;
}

}  // namespace

void SetCommandMode(CKavrelDoc& doc, bool bOn) {
  doc.Work().m_pTurn->m_bCommandMode = bOn;
  Trace<kCommandMode>(bOn ? "ＯＮ" : "ＯＦＦ");
  NotifyDataChanged(kOrderBegun, nullptr);
}

void Announce(const std::string& strText) {
  constexpr int kShownMs = 800;
  Ask({.strText = strText, .nCloseAfterMs = kShownMs});
}

void DecideInitiative(CKavrelDoc& doc) {
  // The draw is made only when Japan isn't sure to begin, as && stops at the first false.
  doc.Work().m_pTurn->m_bAlliesBegin = !IsJapanSureToBegin(doc) && Random(100) < 50;
}

void TellInitiative(CKavrelDoc& doc) {
  if (doc.Work().m_pTurn->m_bAlliesBegin) return Announce("連合軍先攻");
  Announce("日本軍先攻");
  // A temporary save is written only when the draw let Japan begin; a sure start or an Allied one
  // returns earlier. The old saves must go first, or the new one would be deleted with them.
  if (IsJapanSureToBegin(doc)) return;
  DeleteTempSaves();
  SaveTemporary(doc);
}

void BeginCommands(CKavrelDoc& doc) {
  // The flag is cleared as it is read, so the Allies get the opening command once.
  if (!std::exchange(doc.Work().m_pTurn->m_bAlliesBegin, false)) return;
  doc.GetSinarioHeader().AddFirstCommand();  // letting them begin costs the player none
  PostStep(kStepEndCommand);
}

ETurnStep RunTurnStep(CKavrelDoc& doc, int nStep, int nValue) {
  switch (nStep) {
    case kStepRestartPhase:
      RunPhase(doc, doc.GetSinarioHeader().m_nPhase, false);
      break;
    case kStepLeaveGame:
      doc.Work().m_pTurn->m_bGameActive = false;
      SetPhase(doc, kPhaseTitle, kStepShowPhase);
      break;
    case kStepExplainSinario:
      SetPhase(doc, kPhaseSinarioExplanation, kStepShowPhase);
      break;
    case kStepLoadSinario:
      SetPhase(doc, kPhaseSinarioLoad, kStepShowSinarios, nValue);
      break;
    case kStepEndGame:
      doc.GetSinarioHeader().SetGameEndState(nValue);
      SetPhase(doc, kPhaseSinarioEnd, kStepShowPhase);
      break;
    case kStepEndCommand:
      return EndCommand(doc, nValue == kPassed);
    case kStepEndAlliedCommand:
      return EndAlliedCommand(doc);
    case kStepEndPhase:
      AdvancePhase(doc);
      break;
    default:
      return RunMovements(doc, nStep) ? ETurnStep::kDone : ETurnStep::kUnknown;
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
      // From here the steps run without the player: EndCommand sets his counter to zero, and
      // EndAlliedCommand posts passed commands until the Allies have none left or ThinkCpu finds
      // nothing more to do.
      doc.Work().m_pTurn->m_bPhaseEnding = true;
      SetCommandMode(doc, true);
      PostStep(kStepEndCommand, kPassed);
      break;
    case kPhaseRutes:
      PostStep(kStepEndPhase);
      break;
    default:
      PassPhase(doc);
  }
  return true;
}

// A single pass is allowed while a longer skip is counting, but a second long one is refused, as
// it would overwrite the counter.
bool CanSkipCommands(CKavrelDoc& doc, int nCommands) {
  return doc.GetSinarioHeader().m_nPhase == kPhaseOperations && IsFree(doc) &&
         (nCommands == 1 || doc.Work().m_pTurn->m_nCommandSkip == 0);
}

void SkipCommands(CKavrelDoc& doc, int nCommands) {
  if (!CanSkipCommands(doc, nCommands)) return;
  if (nCommands == 1)
    SetCommandMode(doc, true);
  else
    doc.Work().m_pTurn->m_nCommandSkip = nCommands;
  PostStep(kStepEndCommand, kPassed);
}

std::string GetCommandsLeft(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  return header.m_nPhase == kPhaseOperations ? Format("残り%dコマンド", header.m_nJapaneseCommands) : "";
}
