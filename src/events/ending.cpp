/*
 * Judges a finished game and names its ending. FindEnding walks kEndings from the top and takes
 * the first row whose predicate holds, so the order of the rows is part of the rules. The
 * predicates read the end state and the scenario number from the document's header; those for
 * victory also call ReviewGoals, which looks the scenario up in kGoals and checks it against the
 * bases and the header as they stand now. Nothing is kept between calls, so each one judges
 * afresh.
 */
#include "events/ending.h"

#include <algorithm>
#include <iterator>
#include <span>

#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "data/world/sinarios.h"
#include "doc/kavrel_doc.h"
#include "platform/text.h"

namespace {

// ---- goals

constexpr const char* kSouth[] = {"ﾊﾟﾚﾝﾊﾞﾝ", "ｼﾝｶﾞﾎﾟｰﾙ", "ﾏﾆﾗ", "ﾗﾊﾞｳﾙ"};
constexpr const char* kOutposts[] = {"ﾎﾟｰﾄﾓﾚｽﾋﾞｰ", "ﾐｯﾄﾞｳｪｰ", "ｷｽｶ", "ｶﾞﾀﾞﾙｶﾅﾙ", "ﾏﾝﾀﾞﾚｰ"};
constexpr const char* kSolomons[] = {"ｶﾞﾀﾞﾙｶﾅﾙ", "ﾆｭｰｼﾞｮｰｼﾞｱ", "ﾌﾞｰｹﾞﾝﾋﾞﾙ"};
constexpr const char* kOuterRing[] = {"ﾀﾗﾜ", "ｳｪｰｸ", "ﾋﾞｱｸ"};
constexpr const char* kMarianas[] = {"ｻｲﾊﾟﾝ", "ｸﾞｧﾑ", "ﾄﾗｯｸ", "ｳﾙｼｰ", "ｳｪｰｸ", "ﾃﾆｱﾝ"};

// Zero sunk ships or an empty aHeld means that the scenario doesn't ask for this, and ReviewGoals
// then leaves the goal out. The base count is asked for in every row.
constexpr struct CGoalRow {
  int nSinario;
  int nBases;
  std::span<const char* const> aHeld;
  int nCapitalShipsSunk = 0;
  bool bAtHome = false;  // only the bases of the home islands count
} kGoals[] = {{kSouthernOperation, 160, kSouth, 7},    {kInterceptionOperation, 160, kSouth, 7},
              {kBattleOfMidway, 182, kOutposts},       {kStruggleForTheSolomons, 182, kSolomons},
              {kCrisisInTheGilberts, 184, kOuterRing}, {kOffTheMarianas, 174, kMarianas},
              {kDefenceLine, 175, kMarianas},          {kHomelandInvasion, 40, {}, 0, true}};

// The text shows both the demand and the present count, so the same goal can be told during play
// and at the end. Reaching the number exactly is enough: 160 of 160 counts.
CGoal ReviewBaseCount(const CBaseArray& bases, const CGoalRow& row) {
  const int nBases = row.bAtHome
                         ? static_cast<int>(std::ranges::count_if(
                               bases, [](const CBase* p) { return p->IsJapanese() && p->m_nRegion == kRegionJapan; }))
                         : bases.CountJapaneseBases();
  return {Format("%s根拠地を%dか所以上占領　（%dか所）", row.bAtHome ? "本土の" : "", row.nBases, nBases),
          nBases >= row.nBases};
}

// A name that isn't found counts as not held.
CGoal ReviewHeldBases(const CBaseArray& bases, const CGoalRow& row) {
  CGoal goal{"次の根拠地を保持", true};
  for (const char* pszName : row.aHeld) {
    const CBase* const p = bases.FindByName(pszName);
    const bool bHeld = p && p->IsJapanese();
    goal.strBases += std::string(bHeld ? "　○" : "　×") + pszName;
    // No early return after a miss: the remaining bases still have to get their signs in strBases.
    goal.bReached &= bHeld;
  }
  return goal;
}

// ---- ways to end

bool HasEnded(CKavrelDoc& doc, EGameEnd end) { return doc.GetSinarioHeader().GetGameEndState() == end; }

// The scenario matches if its number is among the template's arguments. Only a game that ran to
// its last turn is judged; peace or surrender in the same scenario falls to other rows.
template <int... nSinarios>
bool IsJudged(CKavrelDoc& doc) {
  return HasEnded(doc, kGameLastTurn) && ((doc.GetSinarioHeader().m_nNumber == nSinarios) || ...);
}

// all_of is true for an empty list, so each scenario named here needs a row in kGoals, or it would
// be won without any goal.
template <int... nSinarios>
bool Won(CKavrelDoc& doc) {
  return IsJudged<nSinarios...>(doc) && std::ranges::all_of(ReviewGoals(doc), &CGoal::bReached);
}

// nDemand must equal the peace terms stored with the United States; other terms leave the row to
// its neighbours.
template <int nDemand>
bool PeaceWith(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  return HasEnded(doc, kGamePeace) && pUsa && pUsa->m_nPeaceTerms == nDemand;
}

bool IsLost(CKavrelDoc& doc) {
  return HasEnded(doc, kGameSurrender) || HasEnded(doc, kGameTokyoLost) || HasEnded(doc, kGameIndustryLost);
}
// The date itself is excluded. The rows rely on their order to form periods: a defeat at exactly
// TurnOf(1945, 7, 4) fails row 20 and is taken by row 21, and plain IsLost in row 23 catches
// whatever is later than all three dates.
template <int nYear, int nMonth, int nTurn>
bool LostBefore(CKavrelDoc& doc) {
  return IsLost(doc) && doc.GetSinarioHeader().m_nDate < TurnOf(nYear, nMonth, nTurn);
}

// The first that applies.
constexpr CEnding kEndings[] = {
    {1, kVictory, Won<kSouthernOperation, kInterceptionOperation>},
    {2, kGoalsMissed, IsJudged<kSouthernOperation, kInterceptionOperation>},
    {3, kVictory, Won<kBattleOfMidway>},
    {4, kGoalsMissed, IsJudged<kBattleOfMidway>},
    {5, kVictory, Won<kStruggleForTheSolomons>},
    {6, kGoalsMissed, IsJudged<kStruggleForTheSolomons>},
    {7, kVictory, Won<kOffTheMarianas, kDefenceLine>},
    {8, kGoalsMissed, IsJudged<kOffTheMarianas, kDefenceLine>},
    {9, kVictory, Won<kHomelandInvasion>},
    {10, kGoalsMissed, IsJudged<kHomelandInvasion>},
    {11, kPeaceMade, PeaceWith<1>},
    {12, kPeaceMade, PeaceWith<2>},
    {13, kPeaceMade, PeaceWith<3>},
    {14, kPeaceMade, PeaceWith<4>},
    {15, kPeaceMade, PeaceWith<5>},
    {16, kPeaceMade, PeaceWith<6>},
    {17, kPeaceMade, PeaceWith<7>},
    {18, kPeaceMade, PeaceWith<8>},
    {19, kOpenEnd, IsJudged<kAnotherWar, kPacificWar, kOffensiveAtItsLimit, kSeaOfDefence>},
    {20, kDefeat, LostBefore<1945, 7, 4>},
    {21, kDefeat, LostBefore<1946, 7, 10>},
    {22, kDefeat, LostBefore<1947, 7, 10>},
    {23, kDefeat, IsLost},
    {24, kVictory, Won<kCrisisInTheGilberts>},
    {25, kGoalsMissed, IsJudged<kCrisisInTheGilberts>},
};

}  // namespace

const CEnding* FindEnding(CKavrelDoc& doc) {
  // A missed goal has no test of its own: IsJudged also holds for a won game, so its row must stay
  // below the Won row of the same scenarios.
  const CEnding* const p = std::ranges::find_if(kEndings, [&](const CEnding& ending) { return ending.pApplies(doc); });
  return p == std::end(kEndings) ? nullptr : p;
}

CPeaceTalks GetPeaceTalks(CKavrelDoc& doc) {
  const CNational* const pUsa = doc.GetNational(kNationUsa);
  switch (pUsa ? pUsa->m_nMediator : -1) {
    case kNationBritain:
      return {"グラスゴー", NationNames[kNationBritain]};
    case kNationChina:
      return {"西安", NationNames[kNationChina]};
    case kNationSovietUnion:
      return {"クラスノヤルスク", NationNames[kNationSovietUnion]};
    case kNationAustralia:
      return {"シドニー", NationNames[kNationAustralia]};
    default:
      return {"洋上", "中立国"};  // nobody else mediates, but the text needs somebody
  }
}

// The goals come in a fixed order: base count, ships sunk, bases to hold. The last two appear only
// where the row asks for them.
std::vector<CGoal> ReviewGoals(CKavrelDoc& doc) {
  const CSinarioHeader& header = doc.GetSinarioHeader();
  const CGoalRow* const row = std::ranges::find(kGoals, header.m_nNumber, &CGoalRow::nSinario);
  if (row == std::end(kGoals)) return {};
  std::vector<CGoal> aGoals{ReviewBaseCount(doc.GetBaseArray(), *row)};
  if (row->nCapitalShipsSunk)
    aGoals.push_back(
        {Format("連合軍の空母と戦艦を%d隻以上撃沈　（%d隻）", row->nCapitalShipsSunk, header.m_nCapitalShipsSunk),
         header.m_nCapitalShipsSunk >= row->nCapitalShipsSunk});
  if (!row->aHeld.empty()) aGoals.push_back(ReviewHeldBases(doc.GetBaseArray(), *row));
  return aGoals;
}
