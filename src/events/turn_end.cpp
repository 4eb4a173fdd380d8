/*
 * Decides at the end of a turn whether the game stops, and records the ending. CheckTurnEnd looks
 * for a defeat first, so a defeat on the last turn brings no offer to go on. From the end turn on,
 * the player may be offered the campaign instead; accepting rewrites the header in place and play
 * continues. EndGame writes the history and the result before it posts the step that ends the
 * game.
 */
#include "events/turn_end.h"

#include "data/world/base.h"
#include "data/world/history.h"
#include "data/world/sinarios.h"
#include "doc/frame_link.h"
#include "doc/kavrel_doc.h"
#include "events/ending.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Tokyo is tested before the industry, so when both are lost the ending is kGameTokyoLost.
EGameEnd FindDefeat(CKavrelDoc& doc) {
  const CBaseArray& bases = doc.GetBaseArray();
  const CBase* pTokyo = bases.FindByName("東京");
  if (pTokyo && pTokyo->IsAllied()) return kGameTokyoLost;
  // In that scenario the industry is lost from the start.
  if (doc.GetSinarioHeader().m_nNumber != kHomelandInvasion &&
      bases.GetHomelandProductionPower() < kLeastHomelandProduction)
    return kGameIndustryLost;
  return kGameGoesOn;
}

// Who goes on never sees the screen that judges him, so the question shows the goals.
bool OffersExtension(CKavrelDoc& doc) {
  if (!doc.GetSinarioHeader().m_bCampaignChangeAllowed) return false;
  std::string strGoals;
  for (const CGoal& goal : ReviewGoals(doc)) strGoals += "\n" + goal.GetLine();
  if (!strGoals.empty()) strGoals.insert(0, "\n");
  return Ask({.strText = "シナリオの最終ターンが終了しました。\n延長するとキャンペーンシナリオに移行します" + strGoals,
              .strFirst = "延長する",
              .strSecond = "勝敗判定へ",
              .strTitle = "継続"}) == 1;
}

void Extend(CSinarioHeader& header) {
  // Clearing this makes the offer a single one: at the new end turn OffersExtension returns false
  // at once and the game ends with kGameLastTurn.
  header.m_bCampaignChangeAllowed = false;
  header.m_strName += "(C)";
  header.m_nTheatreDecisionTurn = header.m_nDate + 1;
  header.m_nNumber = kPacificWar;  // whose victory is judged from now on
  header.m_bCampaign = true;
  header.m_nEndTurn = TurnOf(1947, 12, 10);
}

}  // namespace

void EndGame(CKavrelDoc& doc, EGameEnd end) {
  doc.GetHistoryArray().AddEntry(kHistoryGameEnd);
  doc.GetHistoryArray().CloseEntry();
  doc.GetSinarioHeader().SetGameEndState(end);
  PostStep(kStepEndGame, end);
}

bool CheckTurnEnd(CKavrelDoc& doc) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  EGameEnd end = FindDefeat(doc);
  if (end == kGameGoesOn) {
    if (header.m_nDate < header.m_nEndTurn) return false;
    if (OffersExtension(doc)) {
      Extend(header);
      return false;
    }
    end = kGameLastTurn;
  }
  EndGame(doc, end);
  return true;
}
