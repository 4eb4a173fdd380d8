// Diplomacy as it is played: "gallery_diplomacy*.png".
#include "data/world/national.h"
#include "diplomacy/diplomacy_layout.h"
#include "diplomacy/diplomacy_view.h"
#include "diplomacy/material_trade_layout.h"
#include "diplomacy/nation_menus_layout.h"
#include "doc/save_slots.h"
#include "gallery/campaign_play.h"

// Plays the diplomacy phase through its screen, from the requests at its start to treaties, trades
// and declarations of war, and checks what becomes of the nations. Most tests set up sides, states
// and stocks first and then call Open, which starts the phase over those records. At the start a
// handler may wait while something is shown, and Space carries it on until the player's turn
// begins. From then on a click on a nation opens its menu, rows of menus lead to further windows,
// and keys or buttons answer them.
class DiplomacyPlay : public CampaignPlay {
 protected:
  CNational& Nation(int n) { return *m_doc.GetNational(n); }
  // The phase is written to the header by hand, as the screen is shown directly and not through
  // RunPhase. Calling it again begins the phase anew, which the test of 1939 uses for a later
  // turn.
  void Open(CPlayer& player) {
    Header().m_nPhase = kPhaseDiplomacy;
    player.Start([&] { m_frame.ShowScreen(kScreenDiplomacy, {.bPhaseStart = true}); });
  }
  // Asked for at each use, since the active view changes with the screen.
  CWnd& Screen() { return *m_frame.GetActiveView(); }
  void ClickNation(CPlayer& player, int n) { player.Click(Screen(), RectCenter(NationBox(n))); }
  // Rows count from 0. The click goes to the window in front, so with nested menus each call
  // answers the one opened last.
  void ClickMenu(CPlayer& player, const CNationMenuLayout& menu, int nRow) {
    player.Click(player.GetWindow(), RectCenter(menu.GetButton(nRow).place));
  }
};

TEST_F(DiplomacyPlay, ChinaMakesPeace) {
  // China's peace needs this base in Japanese hands, and it has to be so before the phase opens.
  Base("綿陽").m_nSide = kSideJapan;
  m_desktop.Play([&](CPlayer& player) {
    const auto keep = [&](const char* psz) { player.SaveScreen("gallery_diplomacy_" + std::string(psz) + ".png"); };
    Open(player);
    keep("request");
    player.Key(kKeySpace);
    keep("turn");
    ClickNation(player, kNationBritain);
    keep("menu");
    player.Key(kKeyEscape);

    // The end is tried too early on purpose: a question comes up, and confirming it must not leave
    // the phase while China still waits.
    player.Click(Screen(), RectCenter(kDiplomacyEnd.place));
    keep("question");
    player.Key(kKeyEnter);
    EXPECT_EQ(Header().m_nPhase, kPhaseDiplomacy) << "there is a request without an answer";

    ClickNation(player, kNationChina);
    ClickMenu(player, kEnemyMenu, 0);
    keep("terms");
    player.Key(kKeyEnter);
    keep("treaty");
    player.Key(kKeySpace);
    keep("after");
    EXPECT_EQ(Nation(kNationChina).m_nState, kFriendlyNeutral);
    player.Click(Screen(), RectCenter(kDiplomacyEnd.place));
    // The phase moves on in steps after the click, so they get time to run before the check.
    player.Wait(100);
    // Only a later phase is asked for, not a certain one, since some may be passed over.
    EXPECT_GT(Header().m_nPhase, kPhaseDiplomacy);
  });
}

TEST_F(DiplomacyPlay, ASavedGameGoesOnInThePlayersTurn) {
  for (const char* psz : {"綿陽", "ﾃﾞﾘｰ"}) Base(psz).m_nSide = kSideJapan;
  Nation(kNationUsa).m_nWarStartTurn = Header().m_nDate - 20;
  Header().m_bGermanyAtWar = false;
  m_desktop.Play([&](CPlayer& player) {
    Open(player);
    EXPECT_TRUE(m_desktop.IsHandlerWaiting()) << "nothing can be saved before";
    // Two messages come before the player's turn, one Space for each; only then is the handler
    // done and the game can be stored.
    player.Key(kKeySpace);
    player.Key(kKeySpace);
    EXPECT_FALSE(m_desktop.IsHandlerWaiting());
    ClickNation(player, kNationChina);
    ClickMenu(player, kEnemyMenu, 0);
    player.Key(kKeyEnter);
    player.Key(kKeySpace);
    // Kept from before saving, to compare with the loaded game: a phase begun afresh would change
    // the number.
    const int nWithdrawal = Nation(kNationChina).m_nWithdrawalTurns;

    // Stored between the two treaties: China has signed, Britain has not been answered yet.
    const CBytes saved = StoreGame(m_doc);
    // Old records go first, then the stored bytes are read, and the restart is only posted, so it
    // runs once this handler has returned. The Wait below gives it time.
    player.Start([&] {
      ForgetAllRecords();
      EXPECT_TRUE(LoadGame(m_doc, saved));
      ::PostStep(kStepRestartPhase);
    });
    player.Wait(100);
    player.SaveScreen("gallery_diplomacy_loaded.png");
    // Nation fetches the record again here; one held from before the loading would be gone.
    EXPECT_EQ(Nation(kNationChina).m_nWithdrawalTurns, nWithdrawal) << "the phase doesn't begin again";
    ClickNation(player, kNationChina);
    EXPECT_EQ(&player.GetWindow(), &m_frame) << "all is said";
    ClickNation(player, kNationBritain);
    ClickMenu(player, kEnemyMenu, 0);
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_diplomacy_britain.png");
    player.Key(kKeySpace);
    EXPECT_EQ(Nation(kNationBritain).m_nState, kFriendlyNeutral) << "its request was still open";
  });
}

// Every menu that opens on a nation, and what follows from it.
TEST_F(DiplomacyPlay, EachNationHasItsMenu) {
  // The states are chosen so that the nations open different menus: the Dutch Indies and the USA
  // as neutrals, Thailand as an ally, Burma as a state to be founded, China as a mediator.
  Nation(kNationUsa).m_nState = Nation(kNationDutchIndies).m_nState = kNeutralNation;
  Nation(kNationChina).m_nState = kFriendlyNeutral;
  Nation(kNationThailand).m_nState = kAllyOfJapan;
  // A known starting value, so that the check after the support can ask for more than 60.
  Nation(kNationThailand).m_nProJapan = 60;
  Nation(kNationBurma).m_nFoundingStage = 1;
  Header().m_nEmbargoLevel = 1;
  m_desktop.Play([&](CPlayer& player) {
    const auto keep = [&](const char* psz) { player.SaveScreen("gallery_diplomacy_" + std::string(psz) + ".png"); };
    Open(player);
    while (m_desktop.IsHandlerWaiting()) player.Key(kKeySpace);
    ClickNation(player, kNationDutchIndies);
    keep("neutral");
    ClickMenu(player, kNeutralMenu, 0);
    keep("goods");
    ClickMenu(player, kTradeMenu, 0);
    keep("price");
    player.Key(kKeyEnter);
    EXPECT_TRUE(Nation(kNationDutchIndies).m_bActed);
    ClickNation(player, kNationThailand);
    keep("ally");
    ClickMenu(player, kAllyMenu, 0);
    keep("support");
    ClickMenu(player, kSupportMenu, 0);
    keep("offer");
    player.Key(kKeyEnter);
    EXPECT_GT(Nation(kNationThailand).m_nProJapan, 60);
    ClickNation(player, kNationBurma);
    keep("founding");
    ClickMenu(player, kNewStateMenu, 0);
    keep("founding_question");
    // One Escape for the question and one for the menu under it; the next nation can be clicked
    // only when both are gone.
    player.Key(kKeyEscape);
    player.Key(kKeyEscape);
    ClickNation(player, kNationChina);
    keep("mediator");
    player.Key(kKeyEscape);
    ClickNation(player, kNationUsa);
    // Row 3 of the neutral menu declares war.
    ClickMenu(player, kNeutralMenu, 3);
    keep("declaration");
    player.ClickButton("実行");
    keep("war");
    player.Key(kKeySpace);
    EXPECT_TRUE(Nation(kNationUsa).IsAlliedPower());
  });
}

TEST_F(DiplomacyPlay, ADoubleClickOnAnOrderLeavesTimeForTheOthers) {
  Nation(kNationUsa).m_nState = Nation(kNationDutchIndies).m_nState = kNeutralNation;
  Header().m_nEmbargoLevel = 1;
  // Enough cement to be able to pay with it, since the button pressed below is the one for cement.
  Header().m_Stockpile.SetAmount(kCement, 1000000);
  m_desktop.Play([&](CPlayer& player) {
    Open(player);
    while (m_desktop.IsHandlerWaiting()) player.Key(kKeySpace);
    ClickNation(player, kNationDutchIndies);
    ClickMenu(player, kNeutralMenu, 0);
    ClickMenu(player, kTradeMenu, 0);
    player.MoveTo(player.GetWindow(), RectCenter(kPayCement.place));
    // The second click isn't aimed anew. It falls on whatever lies under the cursor once the first
    // has closed the trade, and must not reach the button that ends the phase.
    for (int i = 0; i < 2; ++i) {
      player.Press();
      player.Release();
      player.MoveTo(player.GetCursorPos());  // to which the game may have taken it
      player.Wait(150);
    }
    EXPECT_TRUE(Nation(kNationDutchIndies).m_bActed);
    EXPECT_EQ(Header().m_nPhase, kPhaseDiplomacy);
    EXPECT_FALSE(m_desktop.IsHandlerWaiting()) << "nothing has begun to end it";
  });
}

TEST_F(DiplomacyPlay, TheMapIsThereToLookAtAnyTime) {
  m_desktop.Play([&](CPlayer& player) {
    // Shown for information and not as the start of a phase, so a nation opens no menu and Escape
    // leaves the screen.
    player.Start([&] { m_frame.ShowScreen(kScreenDiplomacy, {.bInformation = true}); });
    player.SaveScreen("gallery_diplomacy_information.png");
    ClickNation(player, kNationBritain);
    EXPECT_EQ(&player.GetWindow(), &m_frame);
    player.Key(kKeyEscape);
    EXPECT_FALSE(m_frame.IsShowing(kScreenDiplomacy));
  });
}

TEST_F(DiplomacyPlay, ThePeaceOf1939) {
  // Replaces the campaign that SetUp loaded, so what SetUp wrote into the records can't be counted
  // on here.
  ASSERT_TRUE(LoadSinario(m_doc, MakeDataPath("kv3snr3.snr")));
  m_doc.Work().m_pTurn->m_bGameActive = true;
  m_desktop.Play([&](CPlayer& player) {
    const auto keep = [&](const char* psz) {
      player.SaveScreen("gallery_diplomacy_1939_" + std::string(psz) + ".png");
    };
    Open(player);
    keep("truce");
    player.Key(kKeyEnter);
    keep("first");
    EXPECT_EQ(Nation(kNationSovietUnion).m_nState, kNeutralNation);
    player.Click(Screen(), RectCenter(kDiplomacyEnd.place));
    player.Wait(100);
    EXPECT_GT(Header().m_nPhase, kPhaseDiplomacy) << "nothing more is possible in that turn";

    // Moves the date on by hand, without playing the phases between, so that nations can be dealt
    // with in the second round.
    Header().m_nDate += 5;
    Open(player);
    ClickNation(player, kNationBritain);
    keep("neutral");
    ClickMenu(player, kNeutralMenu, 3);
    keep("declaration");
    // Enter alone wouldn't declare the war: Left first moves to the button that does.
    player.Key(kKeyLeft);
    player.Key(kKeyEnter);
    keep("war");
    while (dynamic_cast<CDiplomacyView*>(&Screen())->HasPopup()) player.Key(kKeySpace);
    // The popups that follow the declaration must be gone before another nation can be clicked.
    ClickNation(player, kNationThailand);
    ClickMenu(player, kNeutralMenu, 2);
    keep("thailand");
    player.Key(kKeySpace);
    keep("deserters");
    player.Key(kKeySpace);
    player.Click(Screen(), RectCenter(kDiplomacyEnd.place));
    // A fixed number of steps, each pictured before Space passes it, as the entries into the war
    // follow one another.
    for (int i = 0; i < 6; ++i) {
      keep(("entry" + std::to_string(i)).c_str());
      player.Key(kKeySpace);
    }
    // Nobody clicked the Dutch Indies in this test; they join the Allies as a consequence of the
    // other steps.
    EXPECT_TRUE(Nation(kNationDutchIndies).IsAlliedPower());
  });
}
