// How wars end: requests, demands, treaties and what they do to the map.
#include "diplomacy/peace.h"

#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "diplomacy/campaign.h"
#include "diplomacy/mediation.h"
#include "diplomacy/soviet_border.h"

// Follows wars to their end: a nation that has lost enough asks for talks in Begin, a demand is
// refused or becomes a treaty, and the treaty then runs its course over the following turns.
// Losses, dates and morale are set by hand so that each step can be tested alone. A request left
// open lapses in Finish, so demands have to be made between the two calls. America differs from
// the others in that a mediator must first bring it to the table, and its peace ends the game.
TEST_F(Diplomacy, EnemiesAskForTalksWhenTheyHaveLostEnough) {
  // The bases in "before" must not yet be enough to bring a request; those in "last" tip the
  // scale.
  struct {
    int nNation;
    std::vector<const char*> before, last;
    const char* pszUnanswered;
  } const kCases[] = {{kNationChina, {"重慶"}, {"綿陽"}, "中国政府は和平交渉を諦めた"},
                      {kNationSovietUnion, {"ﾁﾀ"}, {"ﾊﾙﾋﾟﾝ"}, "ドイツと講和"}};
  // Given to the Allies first, so that taking it can be the last loss the Soviet Union bears.
  Base("ﾊﾙﾋﾟﾝ").m_nSide = kSideAllies;
  Nation(kNationSovietUnion).m_nState = kAlliedPower;
  for (const auto& [nNation, before, last, pszUnanswered] : kCases) {
    for (const char* psz : before) Take({psz});
    EXPECT_EQ(Begin().find("和平"), std::string::npos);
    EXPECT_FALSE(CanTalk(m_doc, nNation));
    for (const char* psz : last) Take({psz});
    EXPECT_NE(Begin().find("和平交渉を求めて"), std::string::npos);
    EXPECT_TRUE(CanTalk(m_doc, nNation));
    EXPECT_NE(Finish().find(pszUnanswered), std::string::npos);
    EXPECT_EQ(Begin().find("和平"), std::string::npos) << "nor will it ask again";
  }
}

TEST_F(Diplomacy, ChinaGrantsMoreWhenItWasAskedForTooMuch) {
  Take({"綿陽"});
  Begin();
  // True although China refuses: the result tells that the demand was put, not that it was
  // granted.
  EXPECT_TRUE(DemandPeace(m_doc, kNationChina, 2, m_news));
  EXPECT_NE(m_news.Take().find("冗談ではない"), std::string::npos);
  EXPECT_EQ(Nation(kNationChina).m_nState, kAlliedPower);
  // The refusal uses up this turn's talks. In the next one the very same demand of 2 is granted.
  Finish();

  Begin();
  EXPECT_TRUE(DemandPeace(m_doc, kNationChina, 2, m_news));
  EXPECT_NE(m_news.Take().find("講和が成立"), std::string::npos);
  EXPECT_EQ(Nation(kNationChina).m_nState, kFriendlyNeutral);
  // Unarmed at once and emptied of troops, but not neutral until the term of withdrawal is over.
  EXPECT_TRUE(Base("重慶").IsUnarmed());
  EXPECT_EQ(Base("重慶").m_LandList.GetTotal(), 0);
  EXPECT_TRUE(Base("香港").IsAllied()) << "isn't China's to give";
  const int nLeft = Base("漢口").m_LandList.GetTotal();
  EXPECT_GT(nLeft, 0) << "Japan's may stay as yet";

  std::string strNews;
  // Fifteen turns are enough for the whole withdrawal, and the news of all of them is searched
  // together, whatever the turn in which each line came.
  for (int i = 0; i < 15; ++i) strNews += Finish() + Begin();
  for (const char* psz : {"撤兵期間は残り5ターンです", "撤兵期間は残り1ターンです", "撤兵期間が終了しました"})
    EXPECT_NE(strNews.find(psz), std::string::npos) << strNews;
  // This demand lets Japan keep Canton, while Hankow becomes neutral and the garrison still there
  // at the signing is gone.
  EXPECT_TRUE(Base("広東").IsJapanese());
  EXPECT_TRUE(Base("重慶").IsNeutral());
  EXPECT_TRUE(Base("漢口").IsNeutral());
  EXPECT_EQ(Base("漢口").m_LandList.GetTotal(), 0);
}

TEST_F(Diplomacy, BritainLeavesTheIndianOceanWithItsShips) {
  Header().m_bGermanyAtWar = false;
  Nation(kNationUsa).m_nWarStartTurn = Header().m_nDate - 20;
  Take({"ﾃﾞﾘｰ"});
  Begin();
  const CForce& convoy = *m_doc.GetForceArray().FindByName("インド洋英船団");
  EXPECT_FALSE(convoy.GetShips().IsEmpty());
  // An American force on its way to a base in the Indian Ocean, with one ship in it. The treaty
  // with Britain must deal with it too.
  CForce& sailing = m_doc.AddForce();
  sailing.m_nSide = kSideAllies;
  sailing.m_pDestination = &Base("ｱｯｽﾞ");
  m_doc.GetShipArray().Find([](const CShip& ship) { return ship.m_nNationality == kAmerican; })->m_pLocation = &sailing;
  // The reference turns null when the force is removed, so it can be tested after the treaty;
  // "sailing" itself must not be used then.
  const CRef<CForce> pSailing = &sailing;
  DemandPeace(m_doc, kNationBritain, 1, m_news);
  EXPECT_TRUE(convoy.GetShips().IsEmpty());
  EXPECT_FALSE(pSailing);
  for (int i = 0; i < 15; ++i) Finish(), Begin();
  EXPECT_TRUE(Base("香港").IsNeutral());
  EXPECT_TRUE(Base("ﾃﾞﾘｰ").IsNeutral());
  // Rangoon stays Japanese, while Hong Kong and Delhi are neutral after the withdrawal.
  EXPECT_TRUE(Base("ﾗﾝｸﾞｰﾝ").IsJapanese());
}

TEST_F(Diplomacy, AmericaTalksOnceSomebodyHasBroughtItToTheTable) {
  CNational& usa = Nation(kNationUsa);
  CNational& britain = Nation(kNationBritain);
  EXPECT_FALSE(CanMediate(m_doc, kNationBritain));
  britain.m_nState = kFriendlyNeutral;
  // A nation at peace still can't mediate until its withdrawal is over.
  britain.m_nWithdrawalTurns = 3;
  EXPECT_FALSE(CanMediate(m_doc, kNationBritain));
  britain.m_nWithdrawalTurns = 0;
  // With Britain as the only one at peace the chance is 30; with three more friendly neutrals it
  // is 100, which makes the request below certain to succeed.
  EXPECT_EQ(GetMediationChance(m_doc, kNationBritain), 30);
  for (const int n : {kNationAustralia, kNationChina, kNationSovietUnion}) Nation(n).m_nState = kFriendlyNeutral;
  EXPECT_EQ(GetMediationChance(m_doc, kNationBritain), 100);
  EXPECT_TRUE(AskToMediate(m_doc, kNationBritain, m_news));
  EXPECT_FALSE(CanMediate(m_doc, kNationChina)) << "one at a time";
  // America doesn't answer at once but comes forward in the next phase.
  Finish();
  EXPECT_NE(Begin().find("遂に米国が"), std::string::npos);

  // Too much: another nation may try. Silence: none will.
  DemandPeace(m_doc, kNationUsa, 8, m_news);
  // The whole text is compared, so a hint at better terms would fail the test.
  EXPECT_EQ(m_news.Take(), "米国代表\n「冗談ではない！そのような条件は受け入れかねますな。」\n")
      << "nobody tells what it would have granted";
  EXPECT_TRUE(CanMediate(m_doc, kNationChina));
  // Britain has had its turn as mediator and gets no second one.
  EXPECT_FALSE(CanMediate(m_doc, kNationBritain));
  // America is put back at the table by hand, and Finish then finds its offer unanswered.
  usa.m_nPeaceLevel = kPeaceRequestByUsa;
  Finish();
  EXPECT_FALSE(CanMediate(m_doc, kNationChina));
}

TEST_F(Diplomacy, PeaceWithAmericaEndsTheGameAtEachStep) {
  CNational& usa = Nation(kNationUsa);
  for (const int nRegion : {kRegionPacific1, kRegionPacific2, kRegionPhilippines, kRegionNewGuinea})
    TakeRegion(nRegion);
  for (int nDemand = 1; nDemand <= 8; ++nDemand) {
    // Every round starts afresh, since the peace of the round before ended the game and made
    // America neutral.
    Header().SetGameEndState(kGameGoesOn);
    usa.m_nState = kAlliedPower;
    usa.m_nPeaceLevel = kPeaceRequestByUsa;
    usa.m_bActed = false;
    // Demand 3 meets a morale of 80 and is refused, then one of 70 and is granted. Demand 1 is
    // granted at 100 already.
    usa.m_nWarMorale = 110 - 10 * nDemand;  // 10 more than the demand takes; the first takes nothing
    DemandPeace(m_doc, kNationUsa, nDemand, m_news);
    // Compares two truths: the game must go on for demands 2 to 8 and be over for demand 1.
    EXPECT_EQ(Header().GetGameEndState() == kGameGoesOn, nDemand > 1) << nDemand;
    usa.m_nPeaceLevel = kPeaceRequestByUsa;
    // Lets America be asked a second time within the same turn.
    usa.m_bActed = false;
    usa.m_nWarMorale -= 10;
    DemandPeace(m_doc, kNationUsa, nDemand, m_news);
    EXPECT_EQ(Header().GetGameEndState(), kGamePeace) << nDemand;
    EXPECT_EQ(usa.m_nPeaceTerms, nDemand);
    EXPECT_EQ(usa.m_nState, kFriendlyNeutral) << "the ending names it";
  }
}

TEST_F(Diplomacy, AWeakBorderBringsTheSovietsIntoTheWarStepByStep) {
  const auto squads = [&] { return Base("孫呉").m_LandList.GetTotalExceptRear(); };
  EXPECT_GE(squads(), GetBorderGarrison(m_doc)) << "it is guarded when the game begins";
  EXPECT_EQ(Begin().find("ソ連"), std::string::npos);
  // With the garrison gone, each Begin takes the Soviet Union one step further: the pact is
  // renounced, relations are broken off, and war is declared.
  Base("孫呉").m_LandList.RemoveAll();
  for (const char* psz : {"破棄を通告", "国交を断絶", "宣戦を布告"}) {
    const std::string strNews = Begin();
    EXPECT_NE(strNews.find(psz), std::string::npos) << strNews;
  }
  EXPECT_TRUE(Nation(kNationSovietUnion).IsAlliedPower());
  EXPECT_TRUE(Base("ﾁﾀ").IsAllied());
  // Once at war it has no further step to announce.
  EXPECT_EQ(Begin().find("ソ連"), std::string::npos);
}

class From1939 : public Diplomacy {
 protected:
  From1939() : Diplomacy(3) {}
};

TEST_F(From1939, TheWarOfNomonhanEndsOnTheFirstTurn) {
  ASSERT_EQ(Header().GetStartDate().m_nYear, 1939);
  // Called directly, because Begin would move the date past the first turn.
  BeginDiplomacy(m_doc, m_news);
  EXPECT_EQ(Nation(kNationSovietUnion).m_nState, kNeutralNation);
  EXPECT_TRUE(Base("ﾁﾀ").IsNeutral());
  EXPECT_FALSE(IsOpenToTalks(m_doc, kNationBritain)) << "no more diplomacy in that turn";
}
