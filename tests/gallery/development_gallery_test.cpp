// The player goes through the phases that develop something, over the campaign's data: "gallery_development*.png".
#include "data/forces/engine.h"
#include "data/forces/land.h"
#include "data/forces/ship_class.h"
#include "data/forces/technology.h"
#include "development/development_layout.h"
#include "gallery/campaign_play.h"
#include "phases/phase_driver.h"

// Plays the development phases for technologies, engines, land weapons and ship classes, saving
// pictures and checking what the orders do to the records. A phase is started through RunPhase; a
// click on a line of its screen opens the command window, where a command is chosen by its id.
// Every test later marks all records of its kind as done and begins the phase again, to show the
// screen with nothing left to develop. Records are changed before Begin or before the command
// window opens, so that the screens work from the new state.
class DevelopmentPlay : public CampaignPlay {
 protected:
  CWnd& View() { return *m_frame.GetActiveView(); }
  // A failed ASSERT in a helper leaves only the helper, so the test body would go on after it.
  void Begin(CPlayer& player, int nPhase, EScreen screen) {
    player.Start([&] { RunPhase(m_doc, nPhase, true); });
    ASSERT_TRUE(m_frame.IsShowing(screen));
  }
  void Save(CPlayer& player, const char* pszName) {
    player.SaveScreen(std::string("gallery_development_") + pszName + ".png");
  }
  void OpenCommands(CPlayer& player, const CDevelopmentLayout& layout, int nLine) {
    player.Click(View(), RectCenter(layout.symbol.Moved(layout.step.x * nLine, layout.step.y * nLine)));
  }
  // The command is found by its id and not by its position, and nothing is clicked if the layout
  // doesn't have it. The click goes to the window in front, so the command window must already be
  // open.
  void Choose(CPlayer& player, const CDevelopCommandLayout& layout, int nCommand) {
    for (const CDevelopCommand& command : layout.commands)
      if (command.id == nCommand) player.Click(player.GetWindow(), RectCenter(command.button.place));
  }
  void OpenMenu(CPlayer& player, const CDevelopmentLayout& layout) {
    // RightClick takes no place of its own and acts where the cursor was left.
    player.MoveTo(View(), layout.list.TopLeft() + CPoint{40, 24});
    player.RightClick();
  }
};

TEST_F(DevelopmentPlay, Technologies) {
  Header().m_nUBoatAid = kAidScience;
  m_desktop.Play([&](CPlayer& player) {
    Begin(player, kPhaseTechnologyDevelopment, kScreenTechnologyDevelopment);
    Save(player, "science");
    OpenCommands(player, kTechnologyScreen, 1);
    Save(player, "science_commands");
    Choose(player, kTechnologyCommandWindow, kPrefer);
    EXPECT_EQ(Header().m_nTechnologyPriority, 1);
    // The same line again: with the priority already on it, no command window opens and the frame
    // stays in front.
    OpenCommands(player, kTechnologyScreen, 1);
    EXPECT_EQ(&player.GetWindow(), &m_frame) << "it is preferred already";
    OpenMenu(player, kTechnologyScreen);
    Save(player, "science_menu");
    // The menu is worked by keyboard here: Down moves to an entry and Enter takes it.
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    Save(player, "science_effect");
    player.Key(kKeySpace);
    player.Click(View(), RectCenter(kTechnologyPreferNone.place));
    EXPECT_EQ(Header().m_nTechnologyPriority, CSinarioHeader::kNoTechnologyPriority);
    // With all of them finished the phase has nothing to ask, so a single Escape below leads on to
    // the engines.
    for (CTechnology* p : m_doc.GetTechnologyArray()) p->m_nState = kTechnologyFinished;
    Begin(player, kPhaseTechnologyDevelopment, kScreenTechnologyDevelopment);
    Save(player, "science_done");
    player.Key(kKeyEscape);
    EXPECT_TRUE(m_frame.IsShowing(kScreenEngineDevelopment)) << "one key is enough";
  });
}

TEST_F(DevelopmentPlay, Engines) {
  m_desktop.Play([&](CPlayer& player) {
    Begin(player, kPhaseEngineDevelopment, kScreenEngineDevelopment);
    Save(player, "engines");
    CEngine* pCurrent = nullptr;
    for (CEngine* p : m_doc.GetEngineArray())
      if (p->m_nMaker == 1 && p->m_nState == kEngineInDevelopment) pCurrent = p;
    ASSERT_TRUE(pCurrent);
    // Multiplied before dividing, because 7 / 10 alone is 0 in whole numbers: a period of 24 gives
    // 168 / 10 = 16 points.
    pCurrent->m_nPoints = pCurrent->m_nPeriod * 7 / 10;
    // Called after the points have changed, so that the completion is worked out from the new
    // number.
    pCurrent->UpdateCompletion();
    OpenCommands(player, kEngineScreen, 1);
    Save(player, "engines_commands");
    Choose(player, kEngineCommandWindow, kShowDevelopedData);
    Save(player, "engines_data");
    player.Key(kKeyEscape);
    // Escape closed only the data, so the command window is in front again and needn't be
    // reopened.
    Choose(player, kEngineCommandWindow, kTakeResult);
    Save(player, "engines_question");
    player.Key(kKeyEnter);
    EXPECT_EQ(pCurrent->m_nState, kEngineInProduction);
    OpenMenu(player, kEngineScreen);
    Save(player, "engines_menu");
    player.Key(kKeyEscape);
    for (CEngine* p : m_doc.GetEngineArray()) p->m_nState = kEngineInProduction;
    Begin(player, kPhaseEngineDevelopment, kScreenEngineDevelopment);
    Save(player, "engines_done");
  });
}

TEST_F(DevelopmentPlay, LandWeapons) {
  m_desktop.Play([&](CPlayer& player) {
    Begin(player, kPhaseLandDevelopment, kScreenLandDevelopment);
    Save(player, "land");
    CLand* pCurrent = nullptr;
    for (CLand* p : m_doc.GetLandArray())
      if (p->IsJapanese() && p->m_nCategory == CLand::kTanks && p->m_nDevelopmentState == CLand::kInDevelopment)
        pCurrent = p;
    ASSERT_TRUE(pCurrent);
    // Set by hand so that there is a result to take, without playing the turns of development.
    pCurrent->m_nDevelopmentState = CLand::kPrototypeDone;
    OpenCommands(player, kLandScreen, 0);
    Save(player, "land_commands");
    Choose(player, kLandCommandWindow, kTakeResult);
    Save(player, "land_question");
    player.Key(kKeyEnter);
    // Enter at this question cancels the weapon, whereas in the engines' test the same key put the
    // engine into production.
    EXPECT_EQ(pCurrent->m_nDevelopmentState, CLand::kCancelled);
    for (CLand* p : m_doc.GetLandArray()) p->m_nDevelopmentState = CLand::kProducible;
    Begin(player, kPhaseLandDevelopment, kScreenLandDevelopment);
    Save(player, "land_done");
    player.Key(kKeyEscape);
    EXPECT_TRUE(m_frame.IsShowing(kScreenClassDevelopment));
  });
}

TEST_F(DevelopmentPlay, ShipClasses) {
  m_desktop.Play([&](CPlayer& player) {
    Begin(player, kPhaseShipDevelopment, kScreenClassDevelopment);
    Save(player, "classes");
    OpenCommands(player, kClassScreen, 2);
    Save(player, "classes_commands");
    Choose(player, kClassCommandWindow, kPrefer);
    // The priority holds the number of the line clicked, here 2.
    EXPECT_EQ(Header().m_nClassPriority, 2);
    // From the menu of another phase, where it only informs.
    player.Start([&] { m_frame.ShowScreen(kScreenClassDevelopment, {.bInformation = true}); });
    // The click that opened the commands above has no effect on a screen shown for information.
    OpenCommands(player, kClassScreen, 2);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    Save(player, "classes_information");
    for (CClass* p : m_doc.GetClassArray()) p->m_nState = kClassBuildable;
    Begin(player, kPhaseShipDevelopment, kScreenClassDevelopment);
    Save(player, "classes_done");
  });
}
