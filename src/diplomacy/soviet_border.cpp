/*
 * Moves the Soviet Union between war and neutrality, apart from the peace talks.
 * OfferNomonhanTruce can end the war that a 1939 game opens with. WatchSovietBorder compares the
 * border bases with GetBorderGarrison and raises m_nSovietEntryLevel by one for each call that
 * finds them weak, until JoinAllies brings war. The level isn't lowered here when the garrisons
 * recover.
 */
#include "diplomacy/soviet_border.h"

#include <algorithm>

#include "data/world/days.h"
#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/sinarios.h"
#include "diplomacy/nations.h"
#include "diplomacy/war_entries.h"
#include "doc/kavrel_doc.h"
#include "doc/stage.h"
#include "ui/question.h"

namespace {

constexpr const char* kBorder[] = {"ﾊｲﾗﾙ", "孫呉", "ﾁｬﾑｽ", "東安", "牡丹江"};

// As long as the Soviets may still draw their conclusions.
bool IsBorderWeak(CKavrelDoc& doc) {
  const CNational& soviets = GetNation(doc, kNationSovietUnion);
  // One short base of the five is enough. A name that isn't among the bases is passed over, not
  // taken for an empty garrison.
  const auto isWeak = [&](const char* psz) {
    const CBase* const p = doc.GetBaseArray().FindByName(psz);
    return p && p->m_LandList.GetTotalExceptRear() < GetBorderGarrison(doc);
  };
  return soviets.m_nState == kNeutralNation && !soviets.m_bTreaty &&
         doc.GetSinarioHeader().m_nSovietEntryLevel < kSovietsAtWar && std::ranges::any_of(kBorder, isWeak);
}

void MakeSovietsNeutral(CKavrelDoc& doc) {
  GetNation(doc, kNationSovietUnion).m_nState = kNeutralNation;
  for (CBase* p : doc.GetBaseArray())
    if (IsLandOf(kNationSovietUnion, *p)) p->m_nSide = kSideNeutral;
}

}  // namespace

void OfferNomonhanTruce(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  if (!IsInState(doc, kNationSovietUnion, kAlliedPower) || header.GetStartDate().m_nYear != 1939 ||
      header.m_nDate != header.m_nStartTurn)
    return;
  if (AskYesNo("「ソ連がノモンハン事件での停戦交渉を求めてきております。応じますか？」") == 1) {
    MakeSovietsNeutral(doc);
    NoteInHistory(doc, kHistoryNomonhanTruce);
  }
  // Whatever the answer, and the other nations too.
  for (int i = 0; i < kForeignNations; ++i) GetNation(doc, i).m_bActed = true;  // that is all for this turn
}

int GetBorderGarrison(CKavrelDoc& doc) {
  constexpr int kTurnsInMonth = 10;
  constexpr struct {
    int nYear, nMonth, nSquads;  // to the end of that month
  } kNeeds[] = {{1941, 6, 900},  {1942, 6, 750},   {1942, 12, 660}, {1943, 6, 570}, {1943, 12, 480}, {1944, 12, 390},
                {1945, 5, 300},  {1945, 6, 390},   {1945, 7, 480},  {1945, 8, 570}, {1945, 9, 660},  {1945, 10, 750},
                {1945, 11, 900}, {1945, 12, 1200}, {1946, 1, 1500}, {1946, 2, 2000}};
  constexpr int kLater = 3000, kInvasionNeed = 200;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  if (header.m_nNumber == kHomelandInvasion) return kInvasionNeed;
  // The first row whose month hasn't ended applies, so the rows must stay in order of time. July
  // 1941 is past the first row and needs 750; anything after February 1946 needs kLater.
  const auto it = std::ranges::find_if(
      kNeeds, [&](const auto& need) { return header.m_nDate <= TurnOf(need.nYear, need.nMonth, kTurnsInMonth); });
  return it == std::end(kNeeds) ? kLater : it->nSquads;
}

void WatchSovietBorder(CKavrelDoc& doc, CStage& stage) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  if (!IsBorderWeak(doc) || header.m_nEuropeEvent >= 0) return;
  // IsBorderWeak has checked that the level is still below kSovietsAtWar, so the count can't run
  // past war.
  switch (++header.m_nSovietEntryLevel) {
    case kSovietsBrokeTreaty:
      Say(stage, "外相", "ソ連政府が一方的に日ソ中立条約の破棄を通告してきました！");
      return NoteInHistory(doc, kHistorySovietTreatyBroken);
    case kSovietsBrokeRelations:
      Say(stage, "外相", "ソ連政府が突如として国交を断絶してまいりました。");
      return NoteInHistory(doc, kHistorySovietRelationsBroken);
    default:
      Say(stage, "ソ連大使", "我国は連合国の１カ国としての義務に基づきこれより貴国に対し宣戦を布告いたします。");
      JoinAllies(doc, kNationSovietUnion);
  }
}
