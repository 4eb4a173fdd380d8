// Aircraft development as it is played: "gallery_play_air_development*.png".
#include "development/air_development_layout.h"
#include "development/air_development_view.h"
#include "gallery/campaign_play.h"

class AirDevelopmentPlay : public CampaignPlay {
 protected:
  // The counter goes up with every picture, so the number in a file name follows the path taken: a
  // test that skips a picture shifts the later ones.
  void Keep(CPlayer& player) {
    player.SaveScreen("gallery_play_air_development" + std::to_string(m_nPictures++) + ".png");
  }
  // The symbol's place is relative to its line's panel, so it is moved by the panel's corner
  // before the centre is taken.
  CPoint Symbol(int nLine) {
    const CPoint at = AirDevelopmentPanel(nLine);
    return RectCenter(kAirDevelopmentSymbol.Moved(at.x, at.y));
  }

  int m_nPictures = 0;
};

TEST_F(AirDevelopmentPlay, ATypeIsChangedAndAnotherGivenUp) {
  Header().m_nPhase = kPhaseAirDevelopment;
  Header().m_nMakerFatigue = {0, 50, 8, 3};
  m_frame.ShowScreen(kScreenAirDevelopment, {.bPhaseStart = true});
  m_desktop.Play([&](CPlayer& player) {
    Keep(player);
    CWnd& screen = *m_frame.GetActiveView();
    const CAirDevelopment before(m_doc, false);
    // Looks for the first line with two or more candidates, because stepping on from the first one
    // must lead to a different type. If there is none, nLine ends at kLines and the assertion
    // below stops the test.
    int nLine = 0;
    while (nLine < CAirDevelopment::kLines && before.GetCandidates(nLine).GetSize() < 2) ++nLine;
    ASSERT_LT(nLine, CAirDevelopment::kLines);
    // May be null when nothing is being developed on this line.
    CAir* const pBefore = before.GetType(nLine);

    player.Click(screen, Symbol(nLine));
    CWnd& command = player.GetWindow();
    Keep(player);
    player.Click(command, RectCenter(kAirCommandChange.place));
    // A type already in work brings one more window, which Enter confirms. Without one, that Enter
    // would go to the list of makers.
    if (pBefore) {
      Keep(player);
      player.Key(kKeyEnter);
    }
    // The front window is fetched again after each step, since the click before has opened
    // another.
    CWnd& makers = player.GetWindow();
    Keep(player);
    player.Click(makers, RectCenter(kAirMakers[CAirDevelopment::kAnyMaker].place));
    CWnd& types = player.GetWindow();
    EXPECT_EQ(types.GetCaption(), "開発開始機選択");
    player.Click(types, RectCenter(kAirStartNext.place));
    Keep(player);
    player.Click(types, RectCenter(kAirStartChoose.place));
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    // The state is built afresh from the document; "before" was made ahead of the change.
    EXPECT_NE(CAirDevelopment(m_doc, false).GetType(nLine), pBefore);
    Keep(player);

    // One key ends the phase when there is nothing to tell.
    for (int i = 0; i < 20 && Header().m_nPhase == kPhaseAirDevelopment; ++i)
      player.Key(&player.GetWindow() == &m_frame ? kKeyEscape : kKeyEnter);
    // The loop gives up after 20 keys, so a phase that does not end shows up here and not as a
    // hang.
    EXPECT_NE(Header().m_nPhase, kPhaseAirDevelopment);
  });
}

TEST_F(AirDevelopmentPlay, TheMenuOnlyShowsIt) {
  for (CAir* p : m_doc.GetAirArray())
    if (p->m_nDevelopmentLine == 3) p->m_nDevelopmentState = CAir::kUnplanned;
  // The other test takes six pictures at most, numbers 0 to 5, so starting at 10 keeps these from
  // overwriting them.
  m_nPictures = 10;
  m_frame.ShowScreen(kScreenAirDevelopment, {.bInformation = true});
  m_desktop.Play([&](CPlayer& player) {
    Keep(player);
    player.Click(*m_frame.GetActiveView(), Symbol(0));
    EXPECT_EQ(player.GetWindow().GetCaption(), "開発着手可能機リスト");
    Keep(player);
    // The first Escape goes to the list, the second to the screen behind it.
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
    EXPECT_FALSE(m_frame.IsShowingInformation());
    EXPECT_EQ(Header().m_nPhase, kPhaseOperations);
  });
}
