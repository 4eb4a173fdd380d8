// How a game ends: each ending is reached by battles, by the end of a turn, or by what the player signs.
#include "events/ending.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "combat/land/land_operation.h"
#include "combat/naval/ship_loss.h"
#include "data/forces/ship_array.h"
#include "data/forces/ship_class.h"
#include "data/world/base.h"
#include "data/world/days.h"
#include "data/world/national.h"
#include "doc/stage.h"
#include "events/turn_end.h"
#include "fixtures/campaign.h"
#include "frame/turn_runner.h"
#include "platform/random.h"

namespace {

// Plays scenarios to their end and checks which ending text comes up. CGame compiles a scenario
// and shifts bases and ships by the game's own battle functions, so the ending is judged on a
// state the rules produced. EndTurn then runs the end of the turn and reads the ending from the
// document. A test goes on with the same CGame after an ending has been reached, so each step
// builds on what the steps before it left behind. The fixture fixes the random seed and answers
// the game's questions in the player's place.
class Ending : public ::testing::Test {
 protected:
  // Of the scenario's first day; its game stands at the screen of the end when it has ended.
  struct CGame {
    // The runner halts at the next events or at the end of the scenario, whichever comes first;
    // EndTurn tells from the phase which it was.
    explicit CGame(int nSinario) {
      CompileScenario(doc, nSinario);
      runner.m_aStops = {kPhaseEvent, kPhaseSinarioEnd};
    }

    // The result is dereferenced at once, so the name must be one that the scenario has.
    CBase& Base(const char* pszName) { return *doc.GetBaseArray().FindByName(pszName); }
    // One attack after the other, from whatever base the side still has, until it falls.
    bool Take(CBase& target) {
      // The attacker is whichever side does not hold the target, so a second call gives the base
      // back. It is settled before the loop, as the target's own side changes when it falls.
      const int nSide = target.IsJapanese() ? kSideAllies : kSideJapan;
      // The base off the map is the fallback for a side that has none left; otherwise the last
      // base of the attacker in the array is the source.
      CBasePoint* pSource = doc.GetOffMapBase(0);
      for (CBase* p : doc.GetBaseArray())
        if (p->m_nSide == nSide) pSource = p;
      CStage unseen;
      for (int i = 0; i < 50 && target.m_nSide != nSide; ++i) {
        // The garrison is emptied before each attack, so that 20000 men with ample ammunition
        // prevail within the 50 tries. If they do not, the result is false.
        target.m_LandList.RemoveAll();
        CLandAttack attack{.source = *pSource, .target = target, .nAmmunition = 1000000};
        attack.force.Of(doc.GetLandArray().FindPlainTroopsType()).m_nReady = 20000;
        nSide == kSideJapan ? AttackAlliedBase(doc, attack, unseen) : AttackJapaneseBase(doc, attack, unseen);
      }
      return target.m_nSide == nSide;
    }
    // Bases change hands until Japan has so many, in the home islands or everywhere. Those that are named stay.
    void HoldExactly(int nBases, std::string_view named, bool bAtHome) {
      const auto counts = [&](const CBase* p) { return !bAtHome || p->m_nRegion == kRegionJapan; };
      for (CBase* p : doc.GetBaseArray()) {
        // Counted anew for each base, because the Take before it may have changed the number. As
        // soon as it fits, the remaining bases are passed over.
        const auto nHeld = std::ranges::count_if(
            doc.GetBaseArray(), [&](const CBase* pHeld) { return pHeld->IsJapanese() && counts(pHeld); });
        // The names come joined in one string and are looked up as parts of it. Tokyo stays as
        // well, since its loss is an ending of its own.
        const bool bStays = named.find(p->m_strName) != named.npos || p->m_strName == "東京";
        // With 159 held and 160 wanted the next Allied base is taken; with 160 held and 159 wanted
        // the next Japanese one that may go is lost.
        if (nHeld != nBases && !bStays && counts(p) && (nHeld < nBases ? p->IsAllied() : p->IsJapanese())) Take(*p);
      }
    }
    void SinkCapitalShips(int n) {
      // The loop goes over a copy, since sinking a ship can change the document's own array.
      const CShipArray ships = doc.GetShipArray();
      for (CShip* p : ships) {
        const int nGroup = p->m_pClass->GetTypeGroup();
        if (!n || !p->IsAllied() || (nGroup != kGroupCarrier && nGroup != kGroupBattleship)) continue;
        SinkShip(doc, *p, kLostInSurfaceBattle);
        --n;
      }
    }

    // 0: the game goes on.
    int EndTurn() {
      // The end of the turn is run directly, whatever phase the game is in, and the runner carries
      // on from there to its next stop.
      RunPhase(doc, kPhaseTurnEnd, true);
      runner.Run();
      if (runner.GetPhase() != kPhaseSinarioEnd) return 0;
      const CEnding* const p = FindEnding(doc);
      // The scenario can be over with no ending found; -1 keeps that apart from a game that goes
      // on and matches no expected text.
      return p ? p->nText : -1;
    }
    int EndLastTurn() {
      header.m_nDate = header.m_nEndTurn;
      return EndTurn();
    }

    // Has to be declared first: the runner and the header below are bound to it when they are
    // initialised.
    CKavrelDoc doc;
    CTurnRunner runner{doc};
    CSinarioHeader& header = doc.GetSinarioHeader();
  };

  Ending() {
    // With a fixed seed the battles take the same course in each run.
    SeedRandom(5);
    SetAnswerer([](const CQuestion& question) { return question.strTitle == "継続" ? 2 : 1; });  // no campaign after it
  }
  ~Ending() override { SetAnswerer({}); }
};

}  // namespace

TEST_F(Ending, EachShortScenarioIsWonAndLost) {
  // To win, Japan must hold at least nBases bases and all the named ones, and have sunk nShips
  // capital ships where that is not 0. nWon and nMissed are the numbers of the ending texts.
  struct CCase {
    int nSinario, nBases;
    std::vector<const char*> aNamed;
    int nWon, nMissed;
    int nShips = 0;
  };
  const std::vector<const char*> kMarianas{"ｻｲﾊﾟﾝ", "ｸﾞｧﾑ", "ﾄﾗｯｸ", "ｳﾙｼｰ", "ｳｪｰｸ", "ﾃﾆｱﾝ"};
  const CCase kCases[] = {{1, 160, {"ﾊﾟﾚﾝﾊﾞﾝ", "ｼﾝｶﾞﾎﾟｰﾙ", "ﾏﾆﾗ", "ﾗﾊﾞｳﾙ"}, 1, 2, 7},
                          {2, 160, {"ﾊﾟﾚﾝﾊﾞﾝ", "ｼﾝｶﾞﾎﾟｰﾙ", "ﾏﾆﾗ", "ﾗﾊﾞｳﾙ"}, 1, 2, 7},
                          {7, 182, {"ﾎﾟｰﾄﾓﾚｽﾋﾞｰ", "ﾐｯﾄﾞｳｪｰ", "ｷｽｶ", "ｶﾞﾀﾞﾙｶﾅﾙ", "ﾏﾝﾀﾞﾚｰ"}, 3, 4},
                          {8, 182, {"ｶﾞﾀﾞﾙｶﾅﾙ", "ﾆｭｰｼﾞｮｰｼﾞｱ", "ﾌﾞｰｹﾞﾝﾋﾞﾙ"}, 5, 6},
                          {9, 184, {"ﾀﾗﾜ", "ｳｪｰｸ", "ﾋﾞｱｸ"}, 24, 25},
                          {10, 174, kMarianas, 7, 8},
                          {11, 175, kMarianas, 7, 8},
                          {12, 40, {}, 9, 10}};
  for (const CCase& test : kCases) {
    SCOPED_TRACE(test.nSinario);
    // Scenario 12 counts only bases in the home islands, the others count bases everywhere.
    const bool bAtHome = test.nSinario == 12;
    CGame game(test.nSinario);
    EXPECT_EQ(game.EndTurn(), 0);
    constexpr int kBeginsWithItsGoals = 11;
    // Scenario 11 meets its goals before anything is done, so its untouched last turn is already a
    // victory.
    EXPECT_EQ(game.EndLastTurn(), test.nSinario == kBeginsWithItsGoals ? test.nWon : test.nMissed);

    std::string strNamed;
    for (const char* psz : test.aNamed) {
      strNamed += psz;
      EXPECT_TRUE(game.Base(psz).IsJapanese() || game.Take(game.Base(psz))) << psz;
    }
    game.HoldExactly(test.nBases, strNamed, bAtHome);
    if (test.nShips) {
      // The bases are in order by now, so the ships alone decide: with 7 wanted, 6 sunk still miss
      // the goal and the seventh wins.
      game.SinkCapitalShips(test.nShips - 1);
      EXPECT_EQ(game.EndLastTurn(), test.nMissed) << "a ship too few";
      game.SinkCapitalShips(1);
    }
    EXPECT_EQ(game.EndLastTurn(), test.nWon);
    game.HoldExactly(test.nBases - 1, strNamed, bAtHome);
    EXPECT_EQ(game.EndLastTurn(), test.nMissed) << "a base too few";

    // One base more than needed, so that losing a named one still leaves enough. With 160 wanted,
    // 161 are held; without ﾏﾆﾗ there are 160, and only the missing name can spoil the victory.
    game.HoldExactly(test.nBases + 1, strNamed, bAtHome);
    EXPECT_EQ(game.EndLastTurn(), test.nWon);
    for (const char* psz : test.aNamed) {
      // The first Take loses the base and the one after the check wins it back, so that exactly
      // one name is missing at a time.
      EXPECT_TRUE(game.Take(game.Base(psz)));
      EXPECT_EQ(game.EndLastTurn(), test.nMissed) << psz;
      EXPECT_TRUE(game.Take(game.Base(psz)));
    }
  }
}

TEST_F(Ending, DefeatIsToldByItsDate) {
  CGame game(4);
  // The dates lie on both sides of each limit: with nFirst 20, 3 July 1945 expects text 20 and the
  // next day 21, and from 10 July 1947 on it is 23.
  const auto expectDefeat = [&](int nFirst) {
    constexpr std::pair<int, int> kDates[] = {
        {TurnOf(1942, 8, 1), 0},  {TurnOf(1945, 7, 3), 0}, {TurnOf(1945, 7, 4), 1},  {TurnOf(1946, 7, 9), 1},
        {TurnOf(1946, 7, 10), 2}, {TurnOf(1947, 7, 9), 2}, {TurnOf(1947, 7, 10), 3}, {TurnOf(1947, 12, 10), 3}};
    for (const auto& [nDate, nLater] : kDates) {
      game.header.m_nDate = nDate;
      EXPECT_EQ(game.EndTurn(), nFirst + nLater) << nDate;
    }
  };
  // Tokyo is spared, so that the lost production alone ends the game.
  for (CBase* p : game.doc.GetBaseArray())
    if (p->m_nRegion == kRegionJapan && p->m_strName != "東京" && p->m_nProductionPower > 0) game.Take(*p);
  expectDefeat(20);
  EXPECT_EQ(game.header.GetGameEndState(), kGameIndustryLost);
  for (CBase* p : game.doc.GetBaseArray())
    if (p->m_nRegion == kRegionJapan && p->IsAllied()) game.Take(*p);
  // The dates tried above ran up to December 1947, so the date is set back to one well within the
  // war.
  game.header.m_nDate = TurnOf(1942, 8, 1);
  EXPECT_EQ(game.EndTurn(), 0) << "the industry is back";

  EXPECT_TRUE(game.Take(game.Base("東京")));
  expectDefeat(20);
  EXPECT_EQ(game.header.GetGameEndState(), kGameTokyoLost);
}

TEST_F(Ending, TheCampaignsHaveALastTurnWithoutVictors) {
  for (const int nSinario : {3, 4, 5, 6}) {
    CGame game(nSinario);
    EXPECT_EQ(game.EndLastTurn(), 19) << nSinario;
  }
}

// What the player signs ends the game within the turn.
TEST_F(Ending, SurrenderAndEachPeace) {
  CGame game(4);
  // No end of turn is run here: EndGame sets the outcome, and the runner must go straight on to
  // the end of the scenario.
  const auto end = [&](EGameEnd how) {
    EndGame(game.doc, how);
    game.runner.Run();
    EXPECT_EQ(game.runner.GetPhase(), kPhaseSinarioEnd);
    return FindEnding(game.doc)->nText;
  };
  EXPECT_EQ(end(kGameSurrender), 20);
  CNational& usa = *game.doc.GetNational(kNationUsa);
  constexpr std::pair<int, const char*> kTalks[] = {{kNationBritain, "グラスゴーで英国"},
                                                    {kNationChina, "西安で中国"},
                                                    {kNationSovietUnion, "クラスノヤルスクでソ連"},
                                                    {kNationAustralia, "シドニーで濠州"}};
  for (int nDemand = 1; nDemand <= 8; ++nDemand) {
    // Eight demands go round four mediators, so each comes up twice: demand 1 takes China, demand
    // 4 wraps round to Britain. The text depends on the demand alone, from 11 to 18.
    const auto& [nMediator, pszTalks] = kTalks[nDemand % std::size(kTalks)];
    usa.m_nPeaceTerms = nDemand;
    usa.m_nMediator = nMediator;
    EXPECT_EQ(end(kGamePeace), 10 + nDemand);
    EXPECT_EQ(GetPeaceTalks(game.doc).strCity + "で" + GetPeaceTalks(game.doc).strNation, pszTalks);
  }
}
