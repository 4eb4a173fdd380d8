// The screen of the end, once for each of the 25 endings.
#include "data/world/days.h"
#include "data/world/national.h"
#include "events/ending.h"
#include "events/ending_view.h"
#include "events/turn_end.h"
#include "gallery/campaign_play.h"
#include "platform/text.h"

namespace {

// Brings the game to each of its endings and checks the text, the music and the way back to the
// title. For each row of a table, Prepare loads a scenario and adjusts date, peace terms, mediator
// and owners of bases until the wanted ending applies. EndGame then shows the ending's view, whose
// lines are measured and pictured before a key closes it. Loading anew for each row keeps one
// ending from affecting the next.
class EndingGallery : public CampaignPlay {
 protected:
  struct CShown {
    int nSinario;
    EGameEnd end;
    bool bWon = false;
    int nDate = 0;  // 0: the last turn
    int nDemand = 0;
  };

  void Prepare(const CShown& shown) {
    ASSERT_TRUE(LoadSinario(m_doc, MakeDataPath("kv3snr" + std::to_string(shown.nSinario) + ".snr")));
    // Must follow the loading, because the last turn belongs to the scenario just read.
    Header().m_nDate = shown.nDate ? shown.nDate : Header().m_nEndTurn;
    CNational& usa = *m_doc.GetNational(kNationUsa);
    usa.m_nPeaceTerms = shown.nDemand;
    if (shown.end == kGamePeace) usa.m_nState = kFriendlyNeutral;
    // Odd terms come through Britain and even ones through the Soviet Union: 1 gives Britain, 2
    // the Soviet Union, and so does 0 where no peace is made.
    usa.m_nMediator = shown.nDemand % 2 ? kNationBritain : kNationSovietUnion;
    // A victory gives Japan all Allied bases. Without one, only a game that ran to its last turn
    // loses a base; the other ends leave the map as loaded.
    if (shown.bWon) {
      Header().m_nCapitalShipsSunk = 9;
      for (CBase* p : m_doc.GetBaseArray())
        if (p->IsAllied()) p->m_nSide = kSideJapan;
    } else if (shown.end == kGameLastTurn) {
      Base("ｻｲﾊﾟﾝ").m_nSide = kSideAllies;
    }
  }
};

}  // namespace

TEST_F(EndingGallery, EachEndingIsShownAndLeadsToTheTitle) {
  const int kSummer = TurnOf(1943, 6, 5);
  // The order is part of the test: row n must lead to ending n, so a row added or moved in the
  // middle shifts all that follow.
  const CShown kShown[] = {{1, kGameLastTurn, true},
                           {2, kGameLastTurn},
                           {7, kGameLastTurn, true},
                           {7, kGameLastTurn},
                           {8, kGameLastTurn, true},
                           {8, kGameLastTurn},
                           {10, kGameLastTurn, true},
                           {11, kGameLastTurn},
                           {12, kGameLastTurn, true},
                           {12, kGameLastTurn},
                           {4, kGamePeace, false, kSummer, 1},
                           {4, kGamePeace, false, kSummer, 2},
                           {4, kGamePeace, false, kSummer, 3},
                           {4, kGamePeace, false, kSummer, 4},
                           {3, kGamePeace, false, kSummer, 5},
                           {3, kGamePeace, false, kSummer, 6},
                           {5, kGamePeace, false, kSummer, 7},
                           {6, kGamePeace, false, TurnOf(1946, 3, 1), 8},
                           {4, kGameLastTurn},
                           {4, kGameSurrender, false, kSummer},
                           {5, kGameTokyoLost, false, TurnOf(1945, 8, 5)},
                           {6, kGameIndustryLost, false, TurnOf(1946, 12, 1)},
                           {4, kGameTokyoLost, false, TurnOf(1947, 9, 1)},
                           {9, kGameLastTurn, true},
                           {9, kGameLastTurn}};
  int nEnding = 0;
  for (const CShown& shown : kShown) {
    // The count goes up inside the trace, so this line is needed for the numbering as well as for
    // the message.
    SCOPED_TRACE(++nEnding);
    Prepare(shown);
    m_desktop.Play([&](CPlayer& player) {
      player.Start([&] { EndGame(m_doc, shown.end); });
      const auto* const pView = dynamic_cast<const CEndingView*>(m_frame.GetActiveView());
      ASSERT_TRUE(pView);
      ASSERT_TRUE(FindEnding(m_doc));
      EXPECT_EQ(FindEnding(m_doc)->nText, nEnding);
      const std::vector<std::string>& aLines = pView->GetText().GetLines();
      EXPECT_GE(aLines.size(), 4u);
      EXPECT_LE(aLines.size(), 11u) << "it doesn't scroll";
      for (const std::string& strLine : aLines) EXPECT_LE(TextColumns(strLine), 85) << "broken: " << strLine;
      EXPECT_EQ(m_aPlayed.back(), "music kv3bgm5.mid");
      player.SaveScreen("gallery_ending" + std::to_string(nEnding) + ".png");
      // Odd endings are left with Escape and even ones with Enter, so both keys are tried.
      player.Key(nEnding % 2 ? kKeyEscape : kKeyEnter);
      player.Wait(100);
      EXPECT_EQ(Header().m_nPhase, kPhaseTitle);
    });
  }
}
