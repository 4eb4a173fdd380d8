/*
 * Feeds chosen turns to TellOfEurope and checks the event number it leaves in the header, where -1
 * means there is nothing to tell. The tests first set header flags and the states of nations, then
 * ask for dates one after another. What one event changes, such as a surrender or the American
 * morale, is still there for the next date, so the order of the calls matters.
 */
#include "data/world/days.h"
#include "data/world/national.h"
#include "data/world/sinario_header.h"
#include "doc/stage.h"
#include "events/turn_events.h"
#include "world/world_fixture.h"

namespace {

class EuropeNews : public CWorldTest {
 protected:
  EuropeNews() {
    for (int i = 0; i < kNationCount; ++i) m_Doc.AddNational().m_nState = kNeutralNation;
  }

  int Hear(int nTurn) {
    m_header.m_nDate = nTurn;
    CStage unseen;
    TellOfEurope(m_Doc, unseen);
    return m_header.m_nEuropeEvent;
  }

  CSinarioHeader& m_header = m_Doc.GetSinarioHeader();
};

}  // namespace

TEST_F(EuropeNews, FollowsTheChronicle) {
  CNational& usa = *m_Doc.GetNational(kNationUsa);
  usa.m_nWarMorale = 50;
  m_header.m_bGermanyAtWar = true;
  EXPECT_EQ(Hear(TurnOf(1939, 9, 7)), 2);
  EXPECT_EQ(Hear(TurnOf(1939, 9, 8)), -1);
  EXPECT_EQ(Hear(TurnOf(1940, 6, 5)), 15);
  EXPECT_TRUE(m_header.m_bFranceSurrendered);
  EXPECT_EQ(Hear(TurnOf(1941, 6, 8)), 32);
  EXPECT_TRUE(m_header.m_bGermanSovietWar);
  EXPECT_EQ(Hear(TurnOf(1941, 8, 5)), 34);
  EXPECT_EQ(Hear(TurnOf(1945, 4, 4)), 75);
  EXPECT_EQ(usa.m_nWarMorale, 30);
  EXPECT_EQ(Hear(TurnOf(1945, 5, 3)), 76);
  EXPECT_FALSE(m_header.m_bGermanyAtWar);

  // With the peace the two dates that gave 34 and 75 above give 81 and 105.
  m_header.m_bGermanSovietPeace = true;
  EXPECT_EQ(Hear(TurnOf(1941, 8, 5)), 81);
  EXPECT_EQ(Hear(TurnOf(1945, 4, 4)), 105);
  EXPECT_EQ(usa.m_nWarMorale, 10);
  EXPECT_EQ(Hear(TurnOf(1950, 1, 1)), -1);
}

TEST_F(EuropeNews, EndsWithJapansOwnWar) {
  m_header.m_bGermanyAtWar = true;
  m_Doc.GetNational(kNationBritain)->m_bJapanDeclaredWar = true;
  EXPECT_EQ(Hear(TurnOf(1940, 1, 1)), 1);
  EXPECT_FALSE(m_Doc.GetNational(kNationBritain)->m_bJapanDeclaredWar);
  // This date gave 15 in the test before.
  EXPECT_EQ(Hear(TurnOf(1940, 6, 5)), -1);

  // Replaces the header inside the document, so m_header still refers to it.
  m_header = CSinarioHeader();
  m_Doc.GetNational(kNationSovietUnion)->m_nState = kAlliedPower;
  EXPECT_EQ(Hear(TurnOf(1939, 9, 7)), 0);
  EXPECT_EQ(Hear(TurnOf(1939, 9, 10)), -1);
}

// The first games were saved without them.
TEST_F(EuropeNews, IsToldWithoutNations) {
  while (m_Doc.GetNationalCount() > 0) m_Doc.RemoveNational(0);
  EXPECT_EQ(Hear(TurnOf(1939, 9, 7)), 2);
  EXPECT_EQ(Hear(TurnOf(1945, 4, 4)), 75);
}
