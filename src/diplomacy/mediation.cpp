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
  return doc.GetNationalArray().Find([](const CNational& nation) {
    return nation.m_nMediation >= kMediationAsked && nation.m_nMediation <= kMediationFailed;
  });
}

}  // namespace

CRefusal CheckMediation(CKavrelDoc& doc, int nNation) {
  const CNational& nation = GetNation(doc, nNation);
  const CNational& usa = GetNation(doc, kNationUsa);
  if (!usa.IsAlliedPower()) return "米国とは戦争をしていません。";
  if (usa.m_nPeaceLevel == kPeaceTalksFailed) return "米国はもう和平交渉に応じません。";
  if (GetOpenRequest(usa) == kPeaceRequest) return "米国はすでに和平交渉に応じています。";
  if (FindMediator(doc)) return "ほかの国が米国との和平を仲介しています。";
  if (std::ranges::find(kMediators, nNation, &CMediator::nNation) == std::end(kMediators) ||
      nation.m_nState != kFriendlyNeutral)
    return "この国に仲介を頼むことはできません。";
  if (nation.m_nWithdrawalTurns > 0) return "仲介を頼めるのは、撤兵期間が終わってからです。";
  return nation.m_nMediation != kNoMediation ? "仲介を頼めるのは、一つの国に一度だけです。" : nullptr;
}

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
  constexpr int kModest = 1, kGood = 3, kLikely = 50;
  const int nChance = GetMediationChance(doc, nNation), nBest = GetPeaceLevel(doc);
  const bool bLikely = nChance >= kLikely;
  std::string strText = Format("仲介国が%sの場合、\n米国が交渉に応じる可能性は%d％", GetNationName(nNation), nChance);
  if (nBest < kModest)
    strText += std::string(bLikely ? "ですが、" : "に過ぎませんし、") +
               "\n米国との講和が成立する可能性は殆どありません。\nよって現在はまだ時期尚早と思われます。";
  else if (nBest < kGood)
    strText += std::string(bLikely ? "です。" : "に過ぎませんが、") +
               "\n過大な要求をしなければ米国との講和はなんとか成立すると思われます。";
  else
    strText += std::string(bLikely ? "ですし、" : "に過ぎませんが、一旦、交渉が始まれば") +
               "\nそれなりの要求をしても米国との講和は充分に成立すると思われます。";
  if (bLikely && nBest >= kModest) strText += "\nぜひ仲介を依頼しましょう。";
  return "外相\n「" + strText + "」\n\n仲介を依頼しますか？";
}

CRefusal AskToMediate(CKavrelDoc& doc, int nNation, CStage& stage) {
  if (const CRefusal why = CheckMediation(doc, nNation)) return why;
  CNational& nation = GetNation(doc, nNation);
  const bool bAgreed = Random(100) < GetMediationChance(doc, nNation);
  nation.m_nMediation = bAgreed ? kMediationAgreed : kMediationFailed;
  if (bAgreed) GetNation(doc, kNationUsa).m_nMediator = nNation;
  nation.m_bActed = true;
  Say(stage, GetNationName(nNation) + "大使", "誠心誠意、御助力致しましょう。");
  return nullptr;
}

void ReportMediation(CKavrelDoc& doc, CStage& stage) {
  CNational* const pMediator = FindMediator(doc);
  if (!pMediator) return;
  const std::string strName = GetNationName(doc.GetNationalIndex(pMediator));
  const bool bAgreed = pMediator->m_nMediation == kMediationAgreed;
  pMediator->m_nMediation = kMediationDone;
  if (bAgreed) GetNation(doc, kNationUsa).m_nPeaceLevel = kPeaceRequestByUsa;
  Say(stage, "外相",
      bAgreed ? "遂に米国が和平交渉に応じてまいりました。"
              : Format("%sによる対米和平交渉の仲介は失敗に終わったようです。", strName));
}

void EndMediation(CKavrelDoc& doc, CStage& stage) {
  CNational& usa = GetNation(doc, kNationUsa);
  if (!usa.IsAlliedPower() || usa.m_nPeaceLevel != kPeaceRequestByUsa) return;
  usa.m_nPeaceLevel = kPeaceTalksFailed;
  Say(stage, "外相", "もはやどの国も米国との和平の仲介をしてはくれないでしょう。");
}
