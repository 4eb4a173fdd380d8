/*
 * Checks when CheckTurnEnd ends a game and which state it gives as the reason. The fixture is
 * itself the frame link, so an end that is posted lands in m_aStates instead of a window. The
 * tests change the date, Tokyo's side and its production, and compare the collected states at the
 * end.
 */
#include "events/turn_end.h"

#include "doc/frame_link.h"
#include "doc/world_of_bases.h"
#include "ui/question.h"
#include "ui/steps.h"

class TurnEndTest : public WorldOfBases, public CFrameLink {
 protected:
  void SetUp() override {
    WorldOfBases::SetUp();
    SetFrameLink(this);
    CBase& tokyo = AddBase("東京");
    tokyo.m_nProductionPower = 5500;
    m_Header.m_nDate = m_Header.m_nEndTurn = TurnOf(1942, 5, 1);
    m_Header.m_nNumber = 8;
  }
  void TearDown() override { SetFrameLink(nullptr); }
  void PostStep(int nStep, intptr_t nValue, CRef<CBasePoint>) override {
    EXPECT_EQ(nStep, kStepEndGame);
    m_aStates.push_back(static_cast<int>(nValue));
  }
  void ForgetAllRecords() override {}
  void RedrawMap() override {}

  CSinarioHeader& m_Header = m_Doc.GetSinarioHeader();
  std::vector<int> m_aStates;
};

TEST_F(TurnEndTest, TokyoThenIndustryThenTheLastTurnDecide) {
  // One turn before the last, so that the date does not decide yet.
  --m_Header.m_nDate;
  EXPECT_FALSE(CheckTurnEnd(m_Doc));
  // 5500 still holds and 5499 loses.
  m_Doc.GetBase(0)->m_nProductionPower = 5499;
  EXPECT_TRUE(CheckTurnEnd(m_Doc));
  // Under this scenario number the same 5499 does not end the game.
  m_Header.m_nNumber = 12;
  EXPECT_FALSE(CheckTurnEnd(m_Doc));
  m_Doc.GetBase(0)->m_nSide = kSideAllies;
  EXPECT_TRUE(CheckTurnEnd(m_Doc));
  m_Doc.GetBase(0)->m_nSide = kSideJapan;
  m_Header.m_nDate += 5;  // past the last turn
  EXPECT_TRUE(CheckTurnEnd(m_Doc));
  EXPECT_EQ(m_aStates, (std::vector<int>{kGameIndustryLost, kGameTokyoLost, kGameLastTurn}));
  EXPECT_EQ(m_Header.GetGameEndState(), kGameLastTurn);
}

TEST_F(TurnEndTest, AScenarioIsExtendedOnce) {
  m_Header.m_bCampaignChangeAllowed = true;
  m_Header.m_strName = "ソロモン";
  std::string strAsked;
  // Takes the first answer and keeps the text; the former answerer is put back below.
  const CAnswerer old = SetAnswerer([&](const CQuestion& question) { return strAsked = question.strText, 1; });
  EXPECT_FALSE(CheckTurnEnd(m_Doc)) << "the first answer extends";
  SetAnswerer(old);
  EXPECT_NE(strAsked.find("\n× 根拠地を182か所以上占領"), std::string::npos) << "who goes on knows what he has reached";
  EXPECT_EQ(m_Header.m_strName, "ソロモン(C)");
  EXPECT_EQ(m_Header.m_nEndTurn, TurnOf(1947, 12, 10));
  // The extended game ends for good on its new last turn.
  m_Header.m_nDate = m_Header.m_nEndTurn;
  EXPECT_TRUE(CheckTurnEnd(m_Doc));
  EXPECT_EQ(m_aStates, std::vector<int>{kGameLastTurn});
}
