// The screens of mining and processing, played in the campaign.
#include "data/world/sinario_header.h"
#include "gallery/campaign_play.h"
#include "production/works_layout.h"

namespace {

// Plays the screens of mining and processing, each in its central and its local phase, and checks
// the graph of past production pixel by pixel. Show sets the phase and opens the screen; the
// history must be filled before that, so that the graph has something to draw.
class WorksGallery : public CampaignPlay {
 protected:
  void Show(EScreen screen, bool bCentral) {
    const int nCentral = screen == kScreenMining ? kPhaseCentralMining : kPhaseCentralProcessing;
    // The local phase comes right after the central one in both kinds of production.
    Header().m_nPhase = bCentral ? nCentral : nCentral + 1;  // the frame's title names it
    m_frame.ShowScreen(screen, {.bPhaseStart = true, .bCentral = bCentral});
  }
  void FillHistory() {
    // By the remainder of its number a series falls, stays or rises by 500 a turn, ending at
    // 95500, 100000 or 104500.
    for (int i = 0; i < 10; ++i) {
      Header().m_ProductionHistory.NextTurn();
      for (int s = 0; s < kProductSeriesCount; ++s)
        Header().m_ProductionHistory.SetLatest(s, 100000 + 500 * i * (s % 3 - 1));
    }
  }
};

TEST_F(WorksGallery, MinesAndFactories) {
  Header().m_nDate = CDays(1942, 1, 1).GetSerial();
  FillHistory();
  m_desktop.Play([&](CPlayer& player) {
    int nPicture = 0;
    for (const EScreen screen : {kScreenMining, kScreenProcessing})
      for (const bool bCentral : {true, false}) {
        Show(screen, bCentral);
        player.Wait(50);
        player.SaveScreen("gallery_works" + std::to_string(nPicture++) + ".png");
      }
    // A rate from the menu of a mine, then the phase ends by its key.
    Show(kScreenMining, true);
    player.Wait(50);
    CWnd& screen = *m_frame.GetActiveView();
    player.MoveTo(screen, {100, 104});
    player.RightClick();
    player.SaveScreen("gallery_works_menu.png");
    player.Type("r");
    player.SaveScreen("gallery_works_rate.png");
    player.Key(kKey0 + 4);
    // Read before the phase is ended, because the ore of the turn is only added by ending it.
    const int nDone = Header().m_Stockpile.GetIronOreAmount();
    player.Key(kKeyEscape);
    player.Wait(50);
    EXPECT_GT(Header().m_Stockpile.GetIronOreAmount(), nDone);
    EXPECT_EQ(Header().m_nPhase, kPhaseLocalMining);
  });
}

// Each line begins at its own height and shows what has come or gone since.
TEST_F(WorksGallery, TheGraphShowsTheChangeSinceItsFirstTurn) {
  constexpr int kTurns = 10, kIronOreUp = 5000, kCementDown = 20000;
  for (int i = 0; i < kTurns; ++i) {
    CProductRecord& record = Header().m_ProductionHistory;
    // Opens a new record first; SetLatest writes to the newest one, and would otherwise overwrite
    // the turn before.
    record.NextTurn();
    record.SetLatest(kHeldIronOre, 18000000 + kIronOreUp * i);
    record.SetLatest(kHeldCement, 900000 - kCementDown * i);
  }
  m_desktop.Play([&](CPlayer& player) {
    Show(kScreenMining, true);
    player.Wait(50);
    player.SaveScreen("gallery_works_graph.png");
    const CWnd& screen = *m_frame.GetActiveView();
    const auto getColor = [&](int y) {
      // Two pixels short of the last turn's point, so that the line is met just before its end.
      const int x = kCentralMines.nGraphLeft + (kTurns - 1) * kWorksGraphStep - 2;
      return player.GetScreen().GetPixel(screen.ClientToScreen(CPoint{x, y}));
    };
    // The ore has risen by 45000, which is 38 pixels at 86 for 100000, so the line is expected at
    // height 414.
    EXPECT_EQ(getColor(452 - (kTurns - 1) * kIronOreUp * 86 / 100000), CColor(0, 255, 0));
    // The cement has fallen by 180000, 154 pixels on the scale used for the ore, and so it is held
    // at the lowest row of the panel.
    EXPECT_EQ(getColor(kWorksGraphBottom), CColor(0, 255, 255)) << "it doesn't leave the panel";
    EXPECT_NE(getColor(kWorksGraphBottom + 1), CColor(0, 255, 255)) << "nor does it hide the frame";
  });
}

}  // namespace
