// Mobilisation as it is played: "gallery_play_mobilisation*.png".
#include "fixtures/controls.h"
#include "gallery/campaign_play.h"
#include "production/mobilisation.h"
#include "production/mobilisation_layout.h"
#include "ui/question.h"

using MobilisationPlay = CampaignPlay;

// The whole phase in one sitting: men are raised in the towns, land weapons are scrapped for iron,
// and then the men are given out as orders. The orders reach the stocks only when the phase is
// left. Each part builds on the keys pressed before it, so a press added or dropped shifts all
// that follows.
TEST_F(MobilisationPlay, MenAreRaisedAndArmed) {
  Header().m_nPhase = kPhaseMobilisation;
  Base("名古屋").m_nCivilLevel = 28;
  Base("長崎").m_nSide = kSideAllies;
  int nPictures = 0;
  m_frame.ShowScreen(kScreenMobilisation, {.bPhaseStart = true});
  m_desktop.Play([&](CPlayer& player) {
    // One counter numbers the pictures in the order they are taken, so a new keep() in the middle
    // renames the later ones.
    const auto keep = [&] { player.SaveScreen("gallery_play_mobilisation" + std::to_string(nPictures++) + ".png"); };
    keep();
    player.Key(kKeyEnter);  // the horses
    CWnd& screen = *m_frame.GetActiveView();
    player.Click(screen, RectCenter(kMobilisationAllNone.place));
    // Made once and read again after later clicks, so it checks what the screen has written to the
    // document and not what the screen displays.
    const CMobilisation mobilisation(m_doc, false);
    EXPECT_EQ(mobilisation.GetSquads(), 0);
    player.Click(screen, RectCenter(kMobilisationAllDouble.place));
    EXPECT_GT(mobilisation.GetSquads(), 50);
    for (const int nKey : {kKeyRight, kKeyRight, kKeyDown, kKeyLeft, kKeyUp, kKeySpace}) player.Key(nKey);
    EXPECT_EQ(player.GetWindow().GetCaption(), "動員");
    keep();
    player.Key(kKey0 + 1);
    // The five arrow keys above must end on the town that stands at 7 in this list.
    EXPECT_EQ(mobilisation.GetBases()[7]->m_nMobilisation, kNormalMobilisation);
    keep();

    player.Key(kKeyTab);
    EXPECT_EQ(m_desktop.GetFocus(), &GetControl<CListBox>(screen, kMobilisationLists))
        << "the lists of towns are one stop";
    player.Key(kKeyTab, {.bShift = true});
    EXPECT_EQ(m_desktop.GetFocus(), &GetControl<CListBox>(screen, 1));

    const int nIron = Header().m_Stockpile.GetIronAmount();
    player.MoveTo(screen, kMobilisationLands.TopLeft() + CPoint{20, 100});
    player.RightClick();
    keep();
    player.Key(kKeyEscape);
    player.Click(screen, RectCenter(kMobilisationScrapLand.place));
    player.Type("10");
    keep();
    player.Key(kKeyEnter);
    // Only a rise is checked, not how much iron ten pieces give.
    EXPECT_GT(Header().m_Stockpile.GetIronAmount(), nIron);

    player.Click(screen, RectCenter(kMobilisationProceed.place));
    EXPECT_TRUE(Header().m_bMobilizeOrderStage);
    player.Key(kKeySpace);
    CWnd& count = player.GetWindow();
    ASSERT_NE(&count, &m_frame);
    player.Type("12");
    player.Key(kKeyEnter);
    // Orders stay while he looks something up, and when he only looks at one. The count begins anew.
    m_frame.ShowScreen(kScreenLandDevelopment, {.bInformation = true});
    player.Key(kKeyEscape);
    player.Key(kKeySpace);
    keep();
    player.Key(kKeyEscape);
    player.Key(kKeyDown);
    player.Key(kKeySpace);
    player.Type("5");
    player.Key(kKeyEnter);
    keep();
    player.Key(kKeySpace);
    player.Key(kKeyEnter);
    // Read before the phase ends, while the orders are not yet in the stocks: the first must grow
    // by the 12 typed above, the second not at all.
    const CLand &first = *mobilisation.GetTypes()[0], &second = *mobilisation.GetTypes()[1];
    const int nBefore = first.m_nStock, nSecond = second.m_nStock;

    std::string strAsked;
    // SetAnswerer hands back the answerer it replaces, which is kept to be put back below. This
    // one takes the default answer, which must leave the phase as it was.
    const CAnswerer answerer = SetAnswerer([&](const CQuestion& question) {
      strAsked = question.strText;
      return question.nDefault;
    });
    player.Key(kKeyEscape);
    EXPECT_NE(strAsked.find("残った兵員は失われます"), std::string::npos);
    EXPECT_EQ(Header().m_nPhase, kPhaseMobilisation) << "one press too many loses no men";
    SetAnswerer([](const CQuestion&) { return 1; });
    player.Key(kKeyEscape);
    EXPECT_EQ(first.m_nStock, nBefore + 12);
    EXPECT_EQ(second.m_nStock, nSecond) << "none were left of that order";
    SetAnswerer(answerer);
    // Escape goes through whatever is still shown. The loop looks at the phase before each press,
    // so none is spent on the next phase, and twenty is the limit if it never ends.
    for (int i = 0; i < 20 && Header().m_nPhase == kPhaseMobilisation; ++i) player.Key(kKeyEscape);
    EXPECT_NE(Header().m_nPhase, kPhaseMobilisation);
  });
}
