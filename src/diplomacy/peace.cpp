#include "diplomacy/peace.h"

#include <algorithm>
#include <array>

#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "diplomacy/nations.h"
#include "diplomacy/treaties.h"
#include "doc/kavrel_doc.h"
#include "events/ending.h"
#include "events/turn_end.h"
#include "platform/text.h"
#include "platform/trace_lines.h"

namespace {

// ---- what makes an enemy ask for talks

struct CCondition {
  const char* pszText = nullptr;  // what the player has to bring about
  bool (*pIsMet)(CKavrelDoc& doc) = nullptr;
};

bool HasFoughtUsaLongEnough(CKavrelDoc& doc) {
  constexpr int kTurns = 20;
  const CNational& usa = GetNation(doc, kNationUsa);
  return usa.IsAlliedPower() && doc.GetSinarioHeader().m_nDate >= usa.m_nWarStartTurn + kTurns;
}
bool FearsForIndia(CKavrelDoc& doc) {
  return !doc.GetSinarioHeader().m_bGermanyAtWar || IsInState(doc, kNationFreeIndia, kAllyOfJapan);
}
bool HasBritainMadePeace(CKavrelDoc& doc) { return IsInState(doc, kNationBritain, kFriendlyNeutral); }

using CBaseNames = std::initializer_list<const char*>;

struct CRequestRow {
  int nNation;
  int nAfter;                               // EPeaceLevel; the request is the next
  CBaseNames all;                           // Japan holds all of these,
  CBaseNames any = {};                      // one of these,
  std::initializer_list<int> regions = {};  // and these whole
  std::array<CCondition, 2> aFurther = {};
};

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
    {kNationBritain,
     kNoPeaceTalks,
     {"ﾃﾞﾘｰ"},
     {},
     {},
     {{{"米国との開戦から２０ターン", HasFoughtUsaLongEnough},
       {"ドイツの降伏、または自由インドの承認", FearsForIndia}}}},
    {kNationChina, kNoPeaceTalks, {}, {"綿陽", "西寧"}},
    {kNationChina, kFirstPeaceTalksEnded, {"綿陽"}},
    {kNationChina, kSecondPeaceTalksEnded, {}, {}, {kRegionChina}},
    {kNationAustralia, kNoPeaceTalks, {"ﾆｭｰｶﾚﾄﾞﾆｱ", "ﾌｨｼﾞｰ", "ｻﾓｱ"}, {}, {}, {{{"英国との講和", HasBritainMadePeace}}}},
};

const CRequestRow* FindNextRequest(CKavrelDoc& doc, int nNation) {
  const auto it = std::ranges::find_if(kRequests, [&](const CRequestRow& row) {
    return row.nNation == nNation && row.nAfter == GetNation(doc, nNation).m_nPeaceLevel;
  });
  return it == std::end(kRequests) ? nullptr : it;
}

// A line for each thing that Japan doesn't have yet.
std::string ListWhatIsMissing(CKavrelDoc& doc, const CRequestRow& row) {
  std::string strMissing, strBases;
  for (const char* psz : row.all)
    if (!HoldsBase(doc, psz)) AddName(strBases, FullWidth(psz));
  if (!strBases.empty()) strMissing += "・" + strBases + "の占領\n";
  if (row.any.size() > 0 && std::ranges::none_of(row.any, [&](const char* psz) { return HoldsBase(doc, psz); })) {
    strBases.clear();
    for (const char* psz : row.any) AddName(strBases, FullWidth(psz));
    strMissing += "・" + strBases + "のいずれかの占領\n";
  }
  const auto isOpen = [&](const CBase* p) {
    return std::ranges::find(row.regions, p->m_nRegion) != row.regions.end() && p->m_strName != "香港" &&
           !p->IsJapanese();
  };
  if (const auto nLeft = std::ranges::count_if(doc.GetBaseArray(), isOpen); nLeft > 0)
    strMissing += Format("・残る%dか所の根拠地の占領\n", static_cast<int>(nLeft));
  for (const CCondition& condition : row.aFurther)
    if (condition.pIsMet && !condition.pIsMet(doc)) strMissing += "・" + std::string(condition.pszText) + "\n";
  return strMissing;
}

// ---- what Japan can demand

constexpr const char* kDemandsOfUsa[] = {"１．第１次世界大戦前の領土を要求(本土および朝鮮、台湾の領有)",
                                         "２．ベルサイユ体制での領土を要求(上記に加え南洋諸島の領有)",
                                         "３．上記に加え満州国の承認を要求",
                                         "４．上記に加え蘭印油田の共同採掘権を要求",
                                         "５．上記に加えグァム、ウェークの割譲を要求",
                                         "６．アジアおよび太平洋における全米領土の譲渡を要求",
                                         "７．上記に加えてサモアの割譲",
                                         "８．上記に加えて太平洋上米領土の非武装化"};
constexpr const char* kDemandsOfBritain[] = {"１．停戦および英領インドの保全", "２．停戦およびチッタゴンの租借を要求",
                                             "３．停戦およびデリーを除く英植民地の割譲を要求",
                                             "４．停戦および全英植民地の併合を要求"};
constexpr const char* kDemandsOfChina[] = {"１．満州を除く全中国領土の保全", "２．広東、上海の租借を要求",
                                           "３．洛陽以西かつ遵義以北を除く全中国領土の割譲を要求",
                                           "４．全中国領土の併合を要求"};
constexpr const char* kDemandsOfSoviets[] = {
    "１．停戦および全極東ソ連の保全", "２．停戦および沿海州、北樺太の割譲を要求",
    "３．停戦およびイルクーツク以東の全極東ソ連領の割譲を要求", "４．停戦および全極東ソ連領土の併合を要求"};
constexpr const char* kDemandsOfAustralia[] = {"１．全濠州領土の保全", "２．タウンスビルの租借を要求",
                                               "３．タウンスビル・ポートダーウィンの租借を要求",
                                               "４．全濠州根拠地の併合を要求"};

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
  if (nNation == kNationBritain || nNation == kNationAustralia) return kThirdPeaceTalksEnded;
  return nNation == kNationSovietUnion && nLevel == kFirstPeaceRequest ? kSovietTalksFailedNow : nLevel + 1;
}

std::string WarnOfGoals(CKavrelDoc& doc, int nNation, int nTerms) {
  const std::vector<CGoal> aGoals = ReviewGoals(doc);
  const std::vector<CBase*> aLost = GetBasesToReturn(doc, nNation, nTerms);
  if (aGoals.empty() || aLost.empty()) return {};
  std::string strText =
      Format("講和が成立すると、日本は%dか所の根拠地を返還します。\nシナリオの目標は次のとおりです。\n",
             static_cast<int>(aLost.size()));
  for (const CGoal& goal : aGoals) strText += "・" + goal.GetText() + "\n";
  return strText;
}

void DemandPeaceOfUsa(CKavrelDoc& doc, int nDemand, CStage& stage) {
  CNational& usa = GetNation(doc, kNationUsa);
  const int nBest = GetPeaceLevel(doc);
  Trace<kPeaceOffer>(nBest, nDemand);
  if (nDemand <= nBest) {
    usa.m_nPeaceTerms = nDemand;
    usa.m_nState = kFriendlyNeutral;  // as the ending tells
    return EndGame(doc, kGamePeace);
  }
  usa.m_nPeaceLevel = kNoPeaceTalks;
  usa.m_bActed = true;
  Say(stage, "米国代表", "冗談ではない！そのような条件は受け入れかねますな。");
  const std::string strLimit = nBest == 0 ? "米国は今のところ、どのような要求も受け入れないでしょう。"
                                          : "米国が受け入れるのは要求" + FullWidth(nBest) + "までと思われます。";
  Say(stage, "外相",
      strLimit + Format("\n米国民の戦意は%d、太平洋に残る連合軍の根拠地は%dか所です。", usa.m_nWarMorale,
                        doc.GetBaseArray().CountAlliedInPacific()));
}

}  // namespace

// ---- requests

void HearPeaceRequests(CKavrelDoc& doc, CStage& stage) {
  for (int i = 0; i < kForeignNations; ++i) {
    CNational& nation = GetNation(doc, i);
    const CRequestRow* const pRow = nation.IsAlliedPower() ? FindNextRequest(doc, i) : nullptr;
    if (!pRow || !ListWhatIsMissing(doc, *pRow).empty()) continue;
    // Moscow looks to Europe first.
    if (i == kNationSovietUnion && doc.GetSinarioHeader().m_nEuropeEvent >= 0) continue;
    ++nation.m_nPeaceLevel;
    Say(stage, "外相", GetNationName(i) + "政府が和平交渉を求めてきております。");
  }
}

void DropPeaceRequests(CKavrelDoc& doc, CStage& stage) {
  for (int i = 0; i < kForeignNations; ++i) {
    CNational& nation = GetNation(doc, i);
    const bool bFailedNow = nation.m_nPeaceLevel == kSovietTalksFailedNow;
    const bool bUnanswered =
        nation.IsAlliedPower() && nation.m_nPeaceLevel < kPeaceRequestByUsa && nation.m_nPeaceLevel % 2;
    if (!bFailedNow && !bUnanswered) continue;
    const bool bFirst = bFailedNow || nation.m_nPeaceLevel == kFirstPeaceRequest;
    nation.m_nPeaceLevel = bFailedNow ? kFirstPeaceTalksEnded : kThirdPeaceTalksEnded;
    if (i == kNationSovietUnion && bFirst && doc.GetSinarioHeader().m_bGermanSovietWar)
      MakePeaceWithGermany(doc, stage);
    else if (bUnanswered)
      Say(stage, "外相", GetNationName(i) + "政府は和平交渉を諦めた模様です。");
  }
}

// ---- talks

CRefusal CheckTalks(CKavrelDoc& doc, int nNation) {
  static std::string s_strWhy;  // until the next call
  const CNational& nation = GetNation(doc, nNation);
  if (GetDemands(nNation).empty()) return "この国が単独で和平交渉に応じることはありません。";
  if (GetOpenRequest(nation) == kPeaceRequest) return nullptr;
  if (nNation == kNationUsa)
    return nation.m_nPeaceLevel == kPeaceTalksFailed ? "米国はもう和平交渉に応じません。"
                                                     : "米国との交渉には、友好中立国による仲介が必要です。";
  const CRequestRow* const pRow = FindNextRequest(doc, nNation);
  const std::string strMissing = pRow ? ListWhatIsMissing(doc, *pRow) : "";
  s_strWhy = GetNationName(nNation);
  s_strWhy += !pRow                ? "はもう和平交渉を求めてきません。"
              : strMissing.empty() ? "は近く和平交渉を求めてくるでしょう。"
                                   : "が和平交渉を求めてくるまでに、あと次のことが必要です。\n" + strMissing;
  return s_strWhy.c_str();
}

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
  if (CheckTalks(doc, nNation)) return 0;
  return nNation == kNationUsa ? GetPeaceLevel(doc) : (GetNation(doc, nNation).m_nPeaceLevel + 1) / 2;
}

std::string WarnOfDemand(CKavrelDoc& doc, int nNation, int nDemand) {
  if (nNation == kNationUsa) return {};
  if (nDemand <= GetBestDemand(doc, nNation)) return WarnOfGoals(doc, nNation, nDemand - 1);
  const int nLevel = GetLevelAfterRefusal(nNation, GetNation(doc, nNation).m_nPeaceLevel);
  std::string strWarning = "この要求は受け入れられません。\n";
  if (nLevel == kSovietTalksFailedNow && doc.GetSinarioHeader().m_bGermanSovietWar)
    return strWarning + "交渉に失敗したソ連は、ドイツと講和するおそれがあります。";
  return strWarning +
         (nLevel == kThirdPeaceTalksEnded ? "交渉は打ち切りとなります。" : "次の交渉を待つことになります。");
}

CRefusal DemandPeace(CKavrelDoc& doc, int nNation, int nDemand, CStage& stage) {
  if (const CRefusal why = CheckTalks(doc, nNation)) return why;
  if (nNation == kNationUsa) return DemandPeaceOfUsa(doc, nDemand, stage), nullptr;
  if (nDemand <= GetBestDemand(doc, nNation)) return ConcludeTreaty(doc, nNation, nDemand - 1, stage), nullptr;
  CNational& nation = GetNation(doc, nNation);
  nation.m_nPeaceLevel = GetLevelAfterRefusal(nNation, nation.m_nPeaceLevel);
  nation.m_bActed = true;
  Say(stage, GetNationName(nNation) + "代表", "冗談ではない！そのような条件は受け入れかねますな。");
  NoteInHistory(doc, GetTreatyHistory(nNation));
  return nullptr;
}

CRefusal CheckSurrender(CKavrelDoc&, int nNation) {
  return nNation == kNationUsa ? nullptr : "降伏を申し入れる相手は、米国だけです。";
}

CRefusal Surrender(CKavrelDoc& doc, int nNation) {
  if (const CRefusal why = CheckSurrender(doc, nNation)) return why;
  EndGame(doc, kGameSurrender);
  return nullptr;
}
