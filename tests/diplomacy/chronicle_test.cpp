// Whole wars as diplomacy sees them: news and nations turn by turn. Who wins on the map is set by hand.
//
//   CHRONICLE=1 ./test_diplomacy --gtest_filter='Chronicle*'      tells all that happens
#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <map>

#include "data/world/days.h"
#include "diplomacy/aid.h"
#include "diplomacy/campaign.h"
#include "diplomacy/governments.h"
#include "diplomacy/mediation.h"
#include "diplomacy/peace.h"
#include "diplomacy/war_entries.h"
#include "events/ending.h"
#include "events/events.h"
#include "platform/random.h"
#include "platform/text.h"
#include "ui/question.h"

namespace {

// Plays wars turn by turn with the events, both halves of diplomacy and the change of date, but
// without battles. Requests from other nations are answered before the policy of the test has its
// say, and FinishDiplomacy comes last, so that it finds them dealt with. What diplomacy tells is
// counted line by line in m_told.
class Chronicle : public Diplomacy {
 protected:
  // A fixed seed makes each war run the same way every time.
  explicit Chronicle(int nScenario = 3) : Diplomacy(nScenario) { SeedRandom(7); }
  // The answerer outlives the fixture, so one set by a test must not reach the next.
  ~Chronicle() override { SetAnswerer({}); }

  // He answers everybody, and has a policy of his own.
  template <class Policy>
  void PlayUntil(int nDate, Policy policy) {
    // Stops at the date or as soon as the game ends, so a test that expects peace checks the end
    // state afterwards.
    while (Header().m_nDate < nDate && Header().GetGameEndState() == kGameGoesOn) {
      RunEventPhase(m_doc, m_news);
      m_news.Take();  // Europe and the weather
      BeginDiplomacy(m_doc, m_news);
      // Kept once here and once after FinishDiplomacy, so news from both halves is counted, along
      // with what the answers and the policy cause.
      Keep();
      for (int i = 0; i < kForeignNations; ++i)
        if (IsOpenToTalks(m_doc, i)) Answer(i);
      policy();
      FinishDiplomacy(m_doc, m_news);
      Keep();
      Header().NextTurn();
    }
  }
  void PlayUntil(int nDate) {
    PlayUntil(nDate, [] {});
  }
  int GetWarTurn(int nNation) { return Nation(nNation).m_nWarStartTurn; }

  std::map<std::string, int> m_told;  // how often

 private:
  void Answer(int nNation) {
    const ERequest request = GetOpenRequest(Nation(nNation));
    if (request == kAidRequest) GrantAid(m_doc, nNation, ChooseAidMaterial(m_doc, nNation));
    if (request == kFoundingRequest) FoundState(m_doc, nNation);
    // At least 1 is demanded even if the best demand is 0, so a request for peace never passes in
    // silence.
    if (request == kPeaceRequest) DemandPeace(m_doc, nNation, std::max(GetBestDemand(m_doc, nNation), 1), m_news);
  }
  void Keep() {
    for (const std::string& strLine : SplitLines(m_news.Take())) {
      // The foreign minister's name stands on a line of its own above his words and would only be
      // noise in the count.
      if (strLine.empty() || strLine == "外相") continue;
      ++m_told[strLine];
      if (std::getenv("CHRONICLE")) std::cout << CDays(Header().m_nDate).FormatShort() << " " << strLine << "\n";
    }
  }
};

}  // namespace

TEST_F(Chronicle, TheWarComesByItselfIn1942) {
  PlayUntil(TurnOf(1940, 9, 1));
  EXPECT_EQ(Header().m_nEmbargoLevel, 0);
  // Set by hand after a year without an embargo, so that the rise checked below comes from this
  // stock.
  Header().m_Stockpile.SetAmount(kHeavyOil, 450000);
  PlayUntil(TurnOf(1941, 12, 10));
  EXPECT_GT(Header().m_nEmbargoLevel, 2) << "there is more heavy oil than the Americans like";
  EXPECT_EQ(Nation(kNationUsa).m_nState, kNeutralNation);
  PlayUntil(TurnOf(1942, 2, 4));
  for (const int n : {kNationUsa, kNationBritain, kNationDutchIndies, kNationThailand, kNationAustralia}) {
    EXPECT_TRUE(Nation(n).IsAlliedPower()) << NationNames[n];
    // Equal start turns show that the others are drawn in together with America, not one after
    // another.
    EXPECT_EQ(GetWarTurn(n), GetWarTurn(kNationUsa)) << NationNames[n];
  }
  EXPECT_EQ(Nation(kNationSovietUnion).m_nState, kNeutralNation) << "its border is guarded";
}

TEST_F(Chronicle, WhoeverAttacksTheWestEarlyHasTimeBeforeAmericaComes) {
  PlayUntil(TurnOf(1939, 9, 2));
  // The dates are one turn apart, so the policy runs once and war is declared once.
  PlayUntil(TurnOf(1939, 9, 3), [&] { EXPECT_TRUE(DeclareWar(m_doc, kNationBritain, m_news)); });
  for (const int n : {kNationBritain, kNationDutchIndies, kNationAustralia, kNationIndochina, kNationThailand})
    EXPECT_TRUE(Nation(n).IsAlliedPower()) << NationNames[n];
  PlayUntil(TurnOf(1941, 12, 10));
  EXPECT_EQ(Nation(kNationUsa).m_nState, kNeutralNation);
  EXPECT_TRUE(Header().m_bFranceSurrendered) << "the war in Europe goes on";
}

TEST_F(Chronicle, WithoutATruceAtNomonhanThereIsNoWarInEurope) {
  // Every question gets the answer 2, which leaves the fighting at Nomonhan without a truce.
  SetAnswerer([](const CQuestion&) { return 2; });
  PlayUntil(TurnOf(1940, 8, 1));
  EXPECT_TRUE(Nation(kNationSovietUnion).IsAlliedPower());
  EXPECT_FALSE(Header().m_bFranceSurrendered);
}

TEST_F(Chronicle, JapanCanBeginWithAmerica) {
  PlayUntil(TurnOf(1940, 3, 1));
  // Read just before the declaration, so the 10 points below are due to that one turn.
  const int nMorale = Nation(kNationUsa).m_nWarMorale;
  PlayUntil(TurnOf(1940, 3, 2), [&] { DeclareWar(m_doc, kNationUsa, m_news); });
  EXPECT_EQ(Nation(kNationUsa).m_nWarMorale, nMorale + 10);
  EXPECT_TRUE(Base("ﾏﾆﾗ").IsAllied() && Base("ﾊﾞﾀﾋﾞｱ").IsAllied() && Base("ｼﾝｶﾞﾎﾟｰﾙ").IsAllied());
}

// China, then Britain, then Australia; one of them mediates, and the war is over.
class WonWar : public Chronicle {
 protected:
  WonWar() : Chronicle(4) {}

  // Or the people would rise.
  void Guard() {
    // Infantry is set to the full capacity of each Japanese base, not added to it. TakeRegion and
    // Take change only the side of a base, so this has to be called again after each conquest.
    CLand* const pInfantry = m_doc.GetLandArray().FindByName("日本軍歩兵分隊");
    for (CBase* p : m_doc.GetBaseArray())
      if (p->IsJapanese()) p->m_LandList.Of(pInfantry).m_nReady = p->GetLandCapacity();
  }
};

TEST_F(WonWar, EndsInPeaceWithAmerica) {
  PlayUntil(TurnOf(1942, 3, 1));
  for (const int nRegion : {kRegionMalaya, kRegionDutchIndies, kRegionPhilippines, kRegionBurma, kRegionPacific1})
    TakeRegion(nRegion);
  Guard();
  Header().m_bIndianLeaderArrived = true;
  PlayUntil(TurnOf(1942, 12, 1));
  EXPECT_EQ(Nation(kNationFreeIndia).m_nState, kAllyOfJapan);
  EXPECT_EQ(Nation(kNationPhilippines).m_nState, kAllyOfJapan);
  EXPECT_EQ(Nation(kNationIndonesia).m_nState, kAllyOfJapan);
  // These are the losses that make China and Britain ask for talks; Answer then settles with each
  // while the turns are played.
  Take({"綿陽", "ﾃﾞﾘｰ"});
  Guard();
  PlayUntil(TurnOf(1943, 6, 1));
  EXPECT_EQ(Nation(kNationChina).m_nState, kFriendlyNeutral);
  EXPECT_EQ(Nation(kNationBritain).m_nState, kFriendlyNeutral);
  for (const int nRegion : {kRegionPacific2, kRegionNewGuinea}) TakeRegion(nRegion);
  Guard();
  // A mediator is asked only if the chance is at least 30, since a failed attempt uses him up.
  // When America comes to the table, Answer makes the demand.
  PlayUntil(TurnOf(1945, 12, 10), [&] {
    for (const int n : {kNationAustralia, kNationBritain, kNationChina})
      if (CanMediate(m_doc, n) && GetMediationChance(m_doc, n) >= 30) AskToMediate(m_doc, n, m_news);
  });
  ASSERT_EQ(Header().GetGameEndState(), kGamePeace);
  ASSERT_NE(FindEnding(m_doc), nullptr);
  EXPECT_EQ(FindEnding(m_doc)->result, kPeaceMade);
  // Nobody may have said that no country is left to mediate, so peace came before the mediators
  // ran out.
  EXPECT_EQ(m_told.count("「もはやどの国も米国との和平の仲介をしてはくれないでしょう。」"), 0U);
}
