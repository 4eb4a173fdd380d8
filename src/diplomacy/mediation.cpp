/*
 * Lets a friendly neutral bring the United States to the peace table. AskToMediate draws the
 * result at once and keeps it in the nation's m_nMediation; ReportMediation tells it later and, if
 * the mediator agreed, raises the American peace level to kPeaceRequestByUsa. EndMediation has to
 * come after Japan's chance to talk: it turns a request still standing into kPeaceTalksFailed, and
 * from then on CanMediate refuses everybody.
 */
#include "diplomacy/mediation.h"

#include <algorithm>

#include "diplomacy/nations.h"
#include "diplomacy/peace.h"
#include "doc/kavrel_doc.h"
#include "platform/random.h"
#include "platform/text.h"

namespace {

// The chance grows with the other nations that have made peace.
constexpr struct CMediator {
  int nNation, nChance;
  // Places left unfilled have nMore 0, by which GetMediationChance skips them.
  struct {
    int nFriend, nMore;
  } aFriends[3];
} kMediators[] = {
    {kNationSovietUnion, 30, {{kNationChina, 20}, {kNationBritain, 20}}},
    {kNationChina, 10, {{kNationAustralia, 10}, {kNationSovietUnion, 10}, {kNationBritain, 10}}},
    {kNationBritain, 30, {{kNationAustralia, 30}, {kNationChina, 30}, {kNationSovietUnion, 30}}},
    {kNationAustralia, 10, {{kNationChina, 10}, {kNationSovietUnion, 10}, {kNationBritain, 10}}},
};

// Who is asking the United States for Japan.
CNational* FindMediator(CKavrelDoc& doc) {
  // Tested as a range, so the order of the enum's values matters: kMediationAgreed has to lie
  // within it, kNoMediation and kMediationDone outside.
  return doc.GetNationalArray().Find([](const CNational& nation) {
    return nation.m_nMediation >= kMediationAsked && nation.m_nMediation <= kMediationFailed;
  });
}

}  // namespace

// One mediator at a time: while a result waits to be reported, the others can't be asked. Nothing
// here sets kNoMediation again, so a nation that has tried is out. The search in kMediators also
// ensures the row that GetMediationChance needs.
bool CanMediate(CKavrelDoc& doc, int nNation) {
  const CNational& nation = GetNation(doc, nNation);
  const CNational& usa = GetNation(doc, kNationUsa);
  return usa.IsAlliedPower() && usa.m_nPeaceLevel != kPeaceTalksFailed && !FindMediator(doc) &&
         std::ranges::find(kMediators, nNation, &CMediator::nNation) != std::end(kMediators) &&
         nation.m_nState == kFriendlyNeutral && nation.m_nWithdrawalTurns == 0 && nation.m_nMediation == kNoMediation;
}

// Needs a nation with a row in kMediators, unless no base is allied any more: then it is 100 for
// whoever asks. The Soviet Union starts at 30 and reaches 70 with China and Britain both friendly
// neutrals; Britain could come to 30 + 3 * 30 = 120, which is cut to 100.
int GetMediationChance(CKavrelDoc& doc, int nNation) {
  constexpr int kSure = 100;
  if (std::ranges::none_of(doc.GetBaseArray(), &CBase::IsAllied)) return kSure;
  const CMediator& row = *std::ranges::find(kMediators, nNation, &CMediator::nNation);
  int nChance = row.nChance;
  for (const auto& more : row.aFriends)
    if (more.nMore > 0 && IsInState(doc, more.nFriend, kFriendlyNeutral)) nChance += more.nMore;
  return std::min(nChance, kSure);
}

std::string AdviseOnMediation(CKavrelDoc& doc, int nNation) {
  // By what America would accept; each for a small chance and for a good one.
  static constexpr const char* kAdvice[][2] = {
      {"外相\n「仲介国が%sの場合、\n  米国が交渉に応じる可能性は%d％に過ぎませんし、\n"
       "  米国との講和が成立する可能性は殆どありません。\n  よって現在はまだ時期尚早と思われます。」\n\n"
       "  仲介依頼をしますか？",
       "外相\n「仲介国が%sの場合、\n  交渉に応じる可能性は%d％ですが\n"
       "  米国との講和が成立する可能性は殆どありません。\n  よって現在はまだ時期尚早と思われます。」\n\n"
       "  仲介依頼をしますか？"},
      {"外相\n「仲介国が%sの場合、\n  米国が交渉に応じる可能性は%d％に過ぎませんが\n"
       "  過大な要求をしなければ米国との講和との講和はなんとか成立するかと思われます。」\n\n仲介依頼をしますか？",
       "外相\n「仲介国が%sの場合、\n  米国が交渉に応じる可能性は%d％です。\n"
       "  あまり過大な要求をしなければ米国との講和との講和はなんとか成立すると思われます。\n"
       "  ぜひ仲介を依頼しましょう。」\n\n仲介依頼をしますか？"},
      {"外相\n「仲介国が%sの場合、\n  米国が交渉に応じる可能性は%d％に過ぎませんが、\n"
       "  一旦、交渉が始まればそれなりの要求をしても\n  米国との講和は充分に成立すると思われます。」\n\n"
       "仲介依頼をしますか？",
       "外相\n「仲介国が%sの場合、\n  米国が交渉に応じる可能性は%d％ですし\n"
       "  それなりの要求をしても米国との講和は充分に成立すると思われます。\n  ぜひ仲介を依頼しましょう。」\n\n"
       "仲介依頼をしますか？"}};
  constexpr int kModest = 1, kGood = 3, kLikely = 50;
  const int nChance = GetMediationChance(doc, nNation), nBest = GetPeaceLevel(doc);
  // The peace level picks the row, the chance the column: level 2 with 70 percent gives
  // kAdvice[1][1]. Each text takes the name first, then the number.
  const auto& advice = kAdvice[nBest >= kGood ? 2 : nBest >= kModest ? 1 : 0];
  return Format(advice[nChance >= kLikely], GetNationName(nNation), nChance);
}

bool AskToMediate(CKavrelDoc& doc, int nNation, CStage& stage) {
  if (!CanMediate(doc, nNation)) return false;
  CNational& nation = GetNation(doc, nNation);
  // Settled here, but the ambassador says the same either way; the player learns the result from
  // ReportMediation.
  const bool bAgreed = Random(100) < GetMediationChance(doc, nNation);
  nation.m_nMediation = bAgreed ? kMediationAgreed : kMediationFailed;
  if (bAgreed) GetNation(doc, kNationUsa).m_nMediator = nNation;
  nation.m_bActed = true;
  Say(stage, GetNationName(nNation) + "大使", "誠心誠意、御助力致しましょう。");
  return true;
}

void ReportMediation(CKavrelDoc& doc, CStage& stage) {
  CNational* const pMediator = FindMediator(doc);
  if (!pMediator) return;
  const std::string strName = GetNationName(doc.GetNationalIndex(pMediator));
  const bool bAgreed = pMediator->m_nMediation == kMediationAgreed;
  // Overwritten only after bAgreed has been read, and so that FindMediator doesn't find this
  // nation again.
  pMediator->m_nMediation = kMediationDone;
  if (bAgreed) GetNation(doc, kNationUsa).m_nPeaceLevel = kPeaceRequestByUsa;
  Say(stage, "外相",
      bAgreed ? "遂に米国が和平交渉に応じてまいりました。"
              : Format("%sによる対米和平交渉の仲介は失敗に終わったようです。", strName));
}

void EndMediation(CKavrelDoc& doc, CStage& stage) {
  CNational& usa = GetNation(doc, kNationUsa);
  // Only a request that still stands lapses. If the level has moved on, or the United States is no
  // longer an enemy, there is nothing to end.
  if (!usa.IsAlliedPower() || usa.m_nPeaceLevel != kPeaceRequestByUsa) return;
  usa.m_nPeaceLevel = kPeaceTalksFailed;
  Say(stage, "外相", "もはやどの国も米国との和平の仲介をしてはくれないでしょう。");
}
