/*
 * Decides when an enemy asks Japan for peace and what comes of the demand Japan answers with. The
 * state between calls is m_nPeaceLevel: HearPeaceRequest raises it to an open request once a row
 * of kRequests is met, DemandPeace settles it by a treaty or a refusal, and DropPeaceRequest
 * closes what is still open, so it belongs after the player's chance to answer. Below
 * kPeaceRequestByUsa an odd level is an open request. Demands count from 1 and are accepted up to
 * GetBestDemand. Peace with the United States ends the game, while the others go on to
 * ConcludeTreaty.
 */
#include "diplomacy/peace.h"

#include <algorithm>

#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "diplomacy/treaties.h"
#include "doc/kavrel_doc.h"
#include "events/turn_end.h"
#include "platform/trace_lines.h"

namespace {

// ---- what makes an enemy ask for talks

// After two months with America at its side, and without hope for Europe or India.
bool IsBritainTired(CKavrelDoc& doc) {
  // With the United States at war since turn 100, this can hold from turn 120 on. Either half of
  // the last condition is enough: Germany out of the war, or Free India allied with Japan.
  constexpr int kTurns = 20;
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CNational& usa = GetNation(doc, kNationUsa);
  return usa.IsAlliedPower() && header.m_nDate >= usa.m_nWarStartTurn + kTurns &&
         (!header.m_bGermanyAtWar || IsInState(doc, kNationFreeIndia, kAllyOfJapan));
}
bool HasBritainMadePeace(CKavrelDoc& doc) { return IsInState(doc, kNationBritain, kFriendlyNeutral); }

using CBaseNames = std::initializer_list<const char*>;

// nAfter ties a row to one level of its nation, so the rows of a nation come up one after the
// other: hearing one moves the level past it.
struct CRequestRow {
  int nNation;
  int nAfter;                               // EPeaceLevel; the request is the next
  CBaseNames all;                           // Japan holds all of these,
  CBaseNames any = {};                      // one of these,
  std::initializer_list<int> regions = {};  // and these whole
  bool (*pFurther)(CKavrelDoc& doc) = nullptr;
};

// No two rows share both nation and nAfter, so at most one of a nation's rows can be met at a
// time. None starts from kThirdPeaceTalksEnded, which is why setting that level keeps a nation
// from asking again.
constexpr CRequestRow kRequests[] = {
    {kNationSovietUnion,
     kNoPeaceTalks,
     {"ﾊﾙﾋﾟﾝ"},
     {"ｲﾙｸｰﾂｸ", "ｳﾗﾝｳﾃﾞ", "ﾁﾀ", "ﾋﾞﾛｰｸ", "ｼﾞﾏ", "ﾀｲｼｪﾄ", "ｸﾗｽﾉﾔﾙｽｸ", "ﾈﾙﾁﾝｽｸ"}},
    {kNationSovietUnion, kFirstPeaceTalksEnded, {"ﾊﾙﾋﾟﾝ", "ｸﾗｽﾉﾔﾙｽｸ"}},
    {kNationSovietUnion,
     kSecondPeaceTalksEnded,
     {"ﾊﾙﾋﾟﾝ"},
     {},
     {kRegionSoviet, kRegionNorthSakhalin, kRegionSouthSakhalin}},
    {kNationBritain, kNoPeaceTalks, {"ﾃﾞﾘｰ"}, {}, {}, IsBritainTired},
    {kNationChina, kNoPeaceTalks, {}, {"綿陽", "西寧"}},
    {kNationChina, kFirstPeaceTalksEnded, {"綿陽"}},
    {kNationChina, kSecondPeaceTalksEnded, {}, {}, {kRegionChina}},
    {kNationAustralia, kNoPeaceTalks, {"ﾆｭｰｶﾚﾄﾞﾆｱ", "ﾌｨｼﾞｰ", "ｻﾓｱ"}, {}, {}, HasBritainMadePeace},
};

bool IsMet(CKavrelDoc& doc, const CRequestRow& row) {
  const auto isHeld = [&](const char* psz) { return HoldsBase(doc, psz); };
  // A base that spoils a region: it lies in one of the row's regions and isn't Japanese. Hong Kong
  // doesn't count, so its region can be whole without it.
  const auto isOpen = [&](const CBase* p) {
    return std::ranges::find(row.regions, p->m_nRegion) != row.regions.end() && p->m_strName != "香港" &&
           !p->IsJapanese();
  };
  // An empty list must not block a row. That comes by itself for all and regions, but any_of over
  // nothing is false, hence the size check.
  return row.nAfter == GetNation(doc, row.nNation).m_nPeaceLevel && std::ranges::all_of(row.all, isHeld) &&
         (row.any.size() == 0 || std::ranges::any_of(row.any, isHeld)) &&
         std::ranges::none_of(doc.GetBaseArray(), isOpen) && (!row.pFurther || row.pFurther(doc));
}

// ---- what Japan can demand

constexpr const char* kDemandsOfUsa[] = {"１．第１次世界大戦前の領土を要求(本土および朝鮮、台湾の領有)",
                                         "２．ベルサイユ体制での領土を要求(上記に加え南洋諸島の領有)",
                                         "３．上記に加え満州国の承認を要求",
                                         "４．上記に加え蘭印油田の共同採掘権を要求",
                                         "５．上記に加えグァム、ウェークの割譲を要求",
                                         "６．アジアおよび太平洋における全米領土の譲渡を要求",
                                         "７．上記に加えてサモアの割譲",
                                         "８．上記に加えて太平洋上米領土の非武装化",
                                         "９．アジア及び太平洋に於ける全米領土の譲渡"};
constexpr const char* kDemandsOfBritain[] = {"１．停戦および英領インドの保全", "２．停戦およびチッタゴンの租借を要求",
                                             "３．停戦およびデリーを除く英植民地の割譲を要求",
                                             "４．停戦および全英植民地の併合を要求"};
constexpr const char* kDemandsOfChina[] = {"１．満州を除く全中国領土の保全", "２．広東、上海の租借を要求",
                                           "３．洛陽以西かつ遵義以北を除く全中国領土の割譲を要求",
                                           "４．全中国領土の併合を要求"};
constexpr const char* kDemandsOfSoviets[] = {
    "１．停戦および全極東ソ連の保全", "２．停戦および沿海州、北樺太の割譲を要求",
    "３．停戦およびイルクーツク以東の全極東ソ連領の割譲を要求", "４．停戦および全極東ソ連領土の併合を要求"};
constexpr const char* kDemandsOfAustralia[] = {"１．全豪州領土の保全", "２．タウンスビルの租借を要求",
                                               "３．タウンスビル・ポートダーウィンの租借を要求",
                                               "４．全豪州根拠地の併合を要求"};

// With m_bGermanSovietWar cleared, DropPeaceRequest can't come here a second time. The same flag
// bars Soviet trade in CanTrade.
void MakePeaceWithGermany(CKavrelDoc& doc, CStage& stage) {
  CSinarioHeader& header = doc.GetSinarioHeader();
  header.m_bGermanSovietWar = false;
  header.m_bGermanSovietPeace = true;
  Say(stage, "外相",
      "大変です！ソ連政府は我国との交渉に失敗した為、あろう事か屈辱的な条件でドイツと講和を結びました。\n"
      "欧州東部戦線に展開するソ連軍が大挙して極東方面へ増援されると思われます。");
}

// Only China and the Soviet Union come back with better terms.
int GetLevelAfterRefusal(int nNation, int nLevel) {
  // These two have a single row in kRequests, so one refusal ends their talks. For the others the
  // level after a request is its finished talks, except that the first Soviet failure is marked
  // apart for DropPeaceRequest to act on.
  if (nNation == kNationBritain || nNation == kNationAustralia) return kThirdPeaceTalksEnded;
  return nNation == kNationSovietUnion && nLevel == kFirstPeaceRequest ? kSovietTalksFailedNow : nLevel + 1;
}

void DemandPeaceOfUsa(CKavrelDoc& doc, int nDemand, CStage& stage) {
  CNational& usa = GetNation(doc, kNationUsa);
  const int nBest = GetPeaceLevel(doc);
  Trace<kPeaceOffer>(nBest, nDemand);
  // The best level can be 0, and then even demand 1 is refused. The accepted demand is stored as
  // counted here, from 1, whereas ConcludeTreaty gets its terms from 0.
  if (nDemand <= nBest) {
    usa.m_nPeaceTerms = nDemand;
    usa.m_nState = kFriendlyNeutral;  // as the ending tells
    return EndGame(doc, kGamePeace);
  }
  // Back to the start, not to a finished level as after a refusal by the others.
  usa.m_nPeaceLevel = kNoPeaceTalks;
  usa.m_bActed = true;
  Say(stage, "米国代表", "冗談ではない！そのような条件は受け入れかねますな。");
}

}  // namespace

// ---- requests

void HearPeaceRequest(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  const auto asks = [&](const CRequestRow& row) { return row.nNation == nNation && IsMet(doc, row); };
  if (!nation.IsAlliedPower() || std::ranges::none_of(kRequests, asks)) return;
  // Moscow looks to Europe first.
  if (nNation == kNationSovietUnion && doc.GetSinarioHeader().m_nEuropeEvent >= 0) return;
  // IsMet has matched the level with the row's nAfter, so one step up is the request of that row.
  ++nation.m_nPeaceLevel;
  Say(stage, "外相", GetNationName(nNation) + "政府が和平交渉を求めてきております。");
}

void DropPeaceRequest(CKavrelDoc& doc, int nNation, CStage& stage) {
  CNational& nation = GetNation(doc, nNation);
  // Two cases need closing: Soviet talks that failed in this phase, and a request left at its odd
  // level. The bound keeps the levels of the American talks out of the second.
  const bool bFailedNow = nation.m_nPeaceLevel == kSovietTalksFailedNow;
  const bool bUnanswered =
      nation.IsAlliedPower() && nation.m_nPeaceLevel < kPeaceRequestByUsa && nation.m_nPeaceLevel % 2;
  if (!bFailedNow && !bUnanswered) return;
  const bool bFirst = bFailedNow || nation.m_nPeaceLevel == kFirstPeaceRequest;
  // Failed Soviet talks become ordinary finished ones, from which the second Soviet row can still
  // be met. A request without an answer skips to the last level, and the nation asks no more.
  nation.m_nPeaceLevel = bFailedNow ? kFirstPeaceTalksEnded : kThirdPeaceTalksEnded;
  if (nNation == kNationSovietUnion && bFirst && doc.GetSinarioHeader().m_bGermanSovietWar)
    MakePeaceWithGermany(doc, stage);
  else if (bUnanswered)
    Say(stage, "外相", GetNationName(nNation) + "政府は和平交渉を諦めた模様です。");
}

// ---- talks

bool CanTalk(CKavrelDoc& doc, int nNation) {
  return !GetDemands(nNation).empty() && GetOpenRequest(GetNation(doc, nNation)) == kPeaceRequest;
}

// A nation without a list gets an empty span, which CanTalk takes as no talks at all. The spans
// view constants of this file, so callers may keep them.
std::span<const char* const> GetDemands(int nNation) {
  switch (nNation) {
    case kNationUsa:
      return kDemandsOfUsa;
    case kNationBritain:
      return kDemandsOfBritain;
    case kNationChina:
      return kDemandsOfChina;
    case kNationSovietUnion:
      return kDemandsOfSoviets;
    case kNationAustralia:
      return kDemandsOfAustralia;
    default:
      return {};
  }
}

// Starts from 8 and takes off one for every ten points of American morale from 30 on, up to 7, and
// one for each base counted. Morale 55 and 2 bases give 8 - 3 - 2 = 3. A missing nation counts as
// morale 0.
int GetPeaceLevel(CKavrelDoc& doc) {
  constexpr int kHighest = 8;
  const CNational* pUsa = doc.GetNational(kNationUsa);
  const int nMorale = pUsa ? pUsa->m_nWarMorale : 0;
  const int nByMorale = std::clamp(nMorale / 10 - 2, 0, 7);
  const int nBases = doc.GetBaseArray().CountAlliedInPacific();
  Trace<kPeaceMorale>(nMorale);
  Trace<kPeaceBases>(nBases);
  return std::max(kHighest - nByMorale - nBases, 0);
}

int GetBestDemand(CKavrelDoc& doc, int nNation) {
  if (!CanTalk(doc, nNation)) return 0;
  // Each further request allows one demand more: level 1 gives 1, level 3 gives (3 + 1) / 2 = 2.
  return nNation == kNationUsa ? GetPeaceLevel(doc) : (GetNation(doc, nNation).m_nPeaceLevel + 1) / 2;
}

// False means only that there were no talks to answer; a refused demand returns true as well.
bool DemandPeace(CKavrelDoc& doc, int nNation, int nDemand, CStage& stage) {
  if (!CanTalk(doc, nNation)) return false;
  if (nNation == kNationUsa) {
    DemandPeaceOfUsa(doc, nDemand, stage);
    return true;
  }
  if (nDemand <= GetBestDemand(doc, nNation)) {
    // Demands count from 1, but the terms index the treaty's aReturned from 0.
    ConcludeTreaty(doc, nNation, nDemand - 1, stage);
    return true;
  }
  CNational& nation = GetNation(doc, nNation);
  // The level has to move on here, or DropPeaceRequest would take the refused request for one
  // without an answer.
  nation.m_nPeaceLevel = GetLevelAfterRefusal(nNation, nation.m_nPeaceLevel);
  nation.m_bActed = true;
  Say(stage, GetNationName(nNation) + "代表", "冗談ではない！そのような条件は受け入れかねますな。");
  NoteInHistory(doc, GetTreatyHistory(nNation));
  return true;
}
