// The player sends aircraft out: he points at the target on the map, and sees what becomes of it.
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/force.h"
#include "data/forces/ship_array.h"
#include "data/world/base.h"
#include "data/world/base_array.h"
#include "data/world/weather.h"
#include "doc/work/air_mission_work.h"
#include "doc/work/turn_work.h"
#include "fixtures/campaign.h"
#include "frame/command_window.h"
#include "frame/command_window_layout.h"
#include "map/map_guide_layout.h"
#include "map/map_guide_window.h"
#include "orders/air/base_air_layout.h"
#include "orders/air/carrier_landing_dialog.h"
#include "orders/air/fleet_air_layout.h"
#include "orders/air/us_mainland.h"
#include "ui/question.h"
#include "ui/steps.h"

namespace {

// Gives air orders as a player would, by clicks and keys on the windows of a loaded campaign, and
// checks the messages and aircraft counts that follow. OrderBombing comes first: it goes from the
// unit on the map through its card and two lists to the target guide, and leaves the new unit in
// the air mission work. Attack then picks the target and plays on until that unit is gone.
// Questions are answered with 1 and their texts kept in m_aTold, unless a test sets another
// answerer.
class AirOrders : public CampaignSession {
 protected:
  AirOrders() {
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return 1;
    });
    const CBytes& campaign = GetCampaign();
    SetActiveDoc(&m_doc);
    EXPECT_TRUE(LoadGame(m_doc, campaign));
    Header().m_nPhase = kPhaseOperations;
    Header().m_nJapaneseCommands = 5;
    // One weather everywhere, whatever the saved game holds, so that the flights don't depend on
    // it.
    m_doc.GetWeather().m_aStates.fill(kFine);
  }

  // From the command window of the unit to the automatic organisation, the first order of the first list of both.
  void OrderBombing(CPlayer& player, const CBasePoint& from, int nButtons, CSpotLayout ok) {
    // The search runs through all top windows without stopping, so when several lists are open the
    // last one found gets the click.
    const auto chooseFirst = [&] {
      CWnd* pList = nullptr;
      for (CWnd* p : Desktop().GetTopWindows())
        if (dynamic_cast<CSubCommandWnd*>(p)) pList = p;
      ASSERT_TRUE(pList);
      player.Click(*pList, RectCenter(OrderFace(1, kOrderNormal)));
    };
    player.Click(*m_frame.GetActiveView(), from.m_ptPos);
    ASSERT_TRUE(Card());
    // The click lands 35 below nButtons. Base and fleet cards differ in height, so the caller
    // passes the one that belongs to the unit.
    player.Click(*Card(), {50, nButtons + 35});
    chooseFirst();  // 爆撃
    chooseFirst();  // 昼間低高度
    // The window is remembered here so that the click on OK, after the automatic organisation, is
    // aimed at it and not at whichever window is then in front.
    CWnd& organize = player.GetWindow();
    ASSERT_NE(&organize, &m_frame);
    player.Click();  // the mouse lies on the automatic organisation
    player.Key(kKeyEnter);
    player.Click(organize, RectCenter(ok.place));
    ASSERT_TRUE(Guide());
    EXPECT_EQ(Guide()->GetMode(), kGuideBombing);
  }

  // He reads what the battles tell, and takes what they propose.
  void Attack(CPlayer& player, const CBasePoint& target) {
    player.Click(*m_frame.GetActiveView(), target.m_ptPos);
    ASSERT_TRUE(Card());
    player.Click();  // the mouse lies on the button already
    while (Work().m_pAirUnit) {
      // Fetched anew in each round, since the keys may close one window and the flight may open
      // the next. While only the main frame is there, no key is sent and time simply passes.
      CWnd* const pWindow = &player.GetWindow();
      if (dynamic_cast<CCarrierLandingDlg*>(pWindow)) player.Click();  // the mouse lies on a method to spread them
      if (pWindow != &m_frame) {
        player.Key(kKeySpace);
        player.Key(kKeyEnter);
      }
      player.Wait(100);
    }
    EXPECT_FALSE(Guide());
  }

  // The name must exist in the campaign, as the result is dereferenced unchecked.
  CBase& Base(const char* pszName) { return *m_doc.GetBaseArray().FindByName(pszName); }
  CWnd* Card() { return m_frame.m_pCommandWnd; }
  CMapGuideWnd* Guide() { return m_frame.m_guides.Get(kAirMissionGuide); }
  CAirMissionWork& Work() { return *m_doc.Work().m_pAirMission; }

  std::vector<std::string> m_aTold;
};

}  // namespace

TEST_F(AirOrders, FormosaRaidsManila) {
  CBase& from = Base("高雄");
  CBase& manila = Base("ﾏﾆﾗ");
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    OrderBombing(player, from, kCommandBaseHeight, AirPlanOk(kBaseAirLayout));
    // Taken before the attack, because Attack returns only when the work no longer holds the unit.
    const int nSent = Work().m_pAirUnit->GetAircraftCount();
    EXPECT_GT(nSent, 20);
    EXPECT_EQ(from.m_AirList.Sum(kUsed), 0) << "nothing has left the ground";
    Attack(player, manila);
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗからの迎撃！"));
    EXPECT_THAT(m_aTold, testing::Contains("ﾏﾆﾗ爆撃開始！"));
    // A raid also counts as reconnaissance of its target, dated today.
    EXPECT_EQ(manila.m_nLastReconnaissance, Header().m_nDate);
    // Aircraft that come back are entered as used, so this sum tells how many returned: more than
    // half of those sent.
    EXPECT_GT(from.m_AirList.Sum(kUsed), nSent / 2);
  });
}

TEST_F(AirOrders, CarriersStrikeHawaiiAndTakeTheirAircraftBack) {
  const auto& forces = m_doc.GetForceArray();
  const auto countAboard = [](const CForce& fleet) {
    int nAircraft = 0;
    for (const CShip* p : fleet.GetShips()) nAircraft += p->GetAircraftAboard();
    return nAircraft;
  };
  // Forces that are not Japanese or are linked to another count as 0, so the Japanese fleet with
  // the most aircraft wins. Were there none, the first force would be returned, and the check for
  // more than 300 aboard would tell.
  CForce& fleet = **std::ranges::max_element(
      forces, {}, [&](const CForce* p) { return p->IsJapanese() && !p->m_pLink ? countAboard(*p) : 0; });
  CBase& hawaii = Base("ﾊﾜｲ");
  const int nAboard = countAboard(fleet);
  EXPECT_GT(nAboard, 300);
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    OrderBombing(player, fleet, kCommandForceHeight, AirPlanOk(kFleetAirLayout));
    Attack(player, hawaii);
    EXPECT_THAT(m_aTold, testing::Contains("ﾊﾜｲ爆撃開始！"));
    EXPECT_GT(countAboard(fleet), nAboard / 2) << "the others were lost over the target";
  });
}

TEST_F(AirOrders, UntilItFliesAnOrderCanBeChangedAndTakenBack) {
  CBase& from = Base("高雄");
  // Taken before any order, to show at the end that taking the order back returns every aircraft
  // to the ready ones.
  const int nReady = from.m_AirList.Sum(kReady);
  m_desktop.Play([&](CPlayer& player) {
    // The buttons are looked up by the guide's present mode, so the guide must be open when this
    // is called.
    const auto pressGuide = [&](int nButton) {
      player.Click(*Guide(), RectCenter(kMapGuideLayouts[Guide()->GetMode()].buttons[nButton].place));
    };
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    OrderBombing(player, from, kCommandBaseHeight, AirPlanOk(kBaseAirLayout));
    const int nSent = Work().m_pAirUnit->GetAircraftCount();
    // Button 1 closes the guide and goes back to the organisation window, where OK alone must
    // yield the same number of aircraft again.
    pressGuide(1);
    EXPECT_FALSE(Guide());
    player.Click(player.GetWindow(), RectCenter(AirPlanOk(kBaseAirLayout).place));
    ASSERT_TRUE(Guide());
    EXPECT_EQ(Work().m_pAirUnit->GetAircraftCount(), nSent) << "the window proposes what he had chosen";
    // Button 0 gives the whole order up: the unit is gone, command mode ends and the aircraft are
    // ready again.
    pressGuide(0);
    EXPECT_FALSE(Guide());
    EXPECT_FALSE(Work().m_pAirUnit);
    EXPECT_FALSE(m_doc.Work().m_pTurn->m_bCommandMode);
    EXPECT_EQ(from.m_AirList.Sum(kReady), nReady);
  });
}

TEST_F(AirOrders, AnIslandBaseRaidsTheWestCoast) {
  CBase& from = Base("ﾊﾜｲ");
  from.m_nSide = kSideJapan;
  // With the list emptied, the bomber added below is the only type there, and selecting the first
  // row takes exactly that one.
  from.m_AirList.RemoveAll();
  from.m_StockNotMoved.FillToCapacity();
  CAir& bomber = m_doc.AddAir();
  bomber.m_strName = "富嶽";
  bomber.m_nRole = CAir::kBomber;
  bomber.m_nBasing = CAir::kLandBased;
  bomber.m_nDefence = 17;
  // The slot is reset first, so that only the range and load set below count.
  bomber.m_aSlots[CAir::kBombSlot1] = {};
  bomber.m_aSlots[CAir::kBombSlot1].m_nRange = 12000;
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadKind = CAirEquipment::kLargeBomb;
  bomber.m_aSlots[CAir::kBombSlot1].m_nLoadCount = 20;
  from.m_AirList.Of(&bomber).m_nReady = 60;
  const CBaseArray targets = GetUsTargets(m_doc);
  ASSERT_GE(targets.GetSize(), 8);
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    // Starts the order's step directly, without going through the map and the command card.
    player.Start([&] { PostStep(kStepBaseStrategicLow, &from); });
    player.Key(kKeySpace);  // all of the first row
    player.Key(kKeyEnter);
    EXPECT_TRUE(m_frame.IsShowing(kScreenUsMap));
    player.Key(kKeyEnter);
    ASSERT_TRUE(Work().m_pAirUnit);
    // Enter in even rounds and Space in odd ones answer whatever window comes up. The limit of
    // 4000 rounds ends the loop even if the unit never comes home; the checks below then decide.
    for (int i = 0; Work().m_pAirUnit && i < 4000; ++i) {
      if (&player.GetWindow() != &m_frame) player.Key(i % 2 ? kKeySpace : kKeyEnter);
      player.Wait(100);
    }
    EXPECT_TRUE(m_frame.IsShowing(kScreenMainMap));
  });
  EXPECT_TRUE(Header().m_bUsMainlandBombed);
  // The order was confirmed on the US map without choosing, so the first target of the list is the
  // one hit.
  EXPECT_EQ(targets[0]->m_nLastReconnaissance, Header().m_nDate);
  EXPECT_GT(from.m_AirList.Sum(kUsed), 0) << "they have come home";
}

TEST_F(AirOrders, WhoFearsForHisFightersChoosesAnotherPlace) {
  // Replaces the fixture's answerer: it keeps titles instead of texts, and answers 2 to the
  // missing unit warning but 1 to everything else.
  SetAnswerer([this](const CQuestion& question) {
    m_aTold.push_back(question.strTitle);
    return question.strTitle == "行方不明警告" ? 2 : 1;
  });
  Header().m_aSettings[kSetMissingUnitWarning] = 1;
  const auto& types = m_doc.GetAirArray();
  // A fighter with no reconnaissance range is what brings up the warning when it is sent alone to
  // Manila.
  const auto it = std::ranges::find_if(types, [](const CAir* p) {
    return p->m_nNationality == CAir::kJapaneseArmy && p->IsFighter() && p->GetReconRange() == 0;
  });
  ASSERT_NE(it, types.end());
  m_desktop.Play([&](CPlayer& player) {
    player.Start([&] { m_frame.ShowScreen(kScreenMainMap, {.bNoTitle = true}); });
    OrderBombing(player, Base("高雄"), kCommandBaseHeight, AirPlanOk(kBaseAirLayout));
    CAirForce& unit = *Work().m_pAirUnit;
    // What the automatic organisation chose is thrown away, so that no other type flies along with
    // these fighters.
    unit.ClearSlots();
    unit.m_aSlots[0] = {*it, 0, 9};
    player.Click(*m_frame.GetActiveView(), Base("ﾏﾆﾗ").m_ptPos);
    player.Click();  // the mouse lies on the button already
    EXPECT_THAT(m_aTold, testing::Contains("行方不明警告"));
    // unit refers to the object held by the work, so it must still be there before its target is
    // read.
    ASSERT_TRUE(Work().m_pAirUnit);
    EXPECT_FALSE(unit.m_pTarget) << "the reach of the unit is measured from where it stands";
    EXPECT_TRUE(Guide());
  });
}
