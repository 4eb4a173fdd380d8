// Submarines beyond the map as they are played: the order at the edge, both phases, their lists, and the way home.
#include "combat/naval/submarine_battle_dialog.h"
#include "combat/naval/submarine_battle_layout.h"
#include "fixtures/squadrons.h"
#include "gallery/campaign_play.h"
#include "submarines/distant_patrols.h"
#include "submarines/mission_layout.h"
#include "submarines/mission_view.h"
#include "submarines/patrol_layout.h"
#include "submarines/patrol_view.h"
#include "submarines/special_missions.h"
#include "submarines/squadron_command_layout.h"
#include "submarines/squadron_list_layout.h"

namespace {

// Sends submarines beyond the map and plays the two phases in which they act there: patrols in
// distant seas and special missions. A squadron is ordered out from the edge of the map, the
// screen of its phase is opened, and ending the phase moves things on while the player answers
// each window that appears. The fixture opens a screen with Open and plays it to its end with
// WatchPhase; the tests clear the squadrons' mark for a finished operation to stand for a new
// turn.
enum { kAtSea = 1 };
enum { kMissionRow = 5, kPatrolRow };

class SubmarinePlay : public CampaignPlay {
 protected:
  const CRestingAllies m_allies;

  // Answers an engagement by evading and then closing the window. False means the window is of
  // another kind, and WatchPhase presses an ordinary key instead.
  bool Decide(CPlayer& player, CWnd& window) override {
    if (!dynamic_cast<CSubEngageDlg*>(&window)) return false;
    player.Click(window, RectCenter(kEngageEvade.place));
    player.Click(window, RectCenter(kEngageClose.place));
    return true;
  }

  // Until the phase is over; the operations follow. Each kind of window is pictured once.
  template <class TView>
  void WatchPhase(CPlayer& player, TView& view, const std::string& strName) {
    // The phase is set only after EndPhase has returned, so the windows of the ending still see
    // the submarine phase.
    player.Start([&] {
      view.EndPhase();
      Header().m_nPhase = kPhasePatrol;
    });
    // The phase counts as running while its own view is the active one; the loop stops as soon as
    // the frame shows another.
    const auto isOpen = [&] { return dynamic_cast<TView*>(m_frame.GetActiveView()) != nullptr; };
    // The limit of 300 ends a phase that never closes; the check after the loop then names the
    // window it hung on.
    for (int i = 0; isOpen() && i < 300; ++i) {
      CWnd& window = player.GetWindow();
      // insert tells whether the caption is new. The set already holds it when the picture is
      // numbered, so the size counts it too.
      if (m_seen.insert(window.GetCaption()).second)
        player.SaveScreen("gallery_play_" + strName + std::to_string(m_seen.size()) + ".png");
      // Three Spaces, then one Enter, over and over: rounds 0 to 2 press Space and round 3 Enter.
      // That gets past windows that wait for only one of the two.
      if (!Decide(player, window)) player.Key(i % 4 == 3 ? kKeyEnter : kKeySpace);
      player.Wait(500);
    }
    EXPECT_FALSE(isOpen()) << player.GetWindow().GetCaption();
    for (int i = 0; &player.GetWindow() != &m_frame && i < 9; ++i) player.Key(kKeyEnter);  // the operations begin
  }

  // Sets the phase before the screen is shown, because the screen is built for it. In the
  // operations phase it opens for information only. The view must be a TView, since the result of
  // the cast is used at once.
  template <class TView>
  TView& Open(CPlayer& player, EScreen screen, int nPhase, bool bStart) {
    Header().m_nPhase = nPhase;
    player.Start(
        [&] { m_frame.ShowScreen(screen, {.bPhaseStart = bStart, .bInformation = nPhase == kPhaseOperations}); });
    return *dynamic_cast<TView*>(m_frame.GetActiveView());
  }
};

}  // namespace

TEST_F(SubmarinePlay, APatrolIsSentOutAndCalledHome) {
  const CPoint edge{1019, 287};
  CForce& boats = AddSquadron(m_doc, "第11潜水隊", "乙型", 3, edge);
  for (int i = 0; i < 3; ++i) {
    CForce& other = AddSquadron(m_doc, "第" + std::to_string(20 + i) + "潜水隊", "乙型", 1, {80 + 5 * i, 655});
    ASSERT_STREQ(StartOffMapPatrol(m_doc, other), nullptr);
    // Leaves the three with 774, 541 and 309 of fuel, that is ten, seven and four tenths, so that
    // the list shows different levels.
    other.GetShips()[0]->m_nHeavyOil = 774 * (10 - 3 * i) / 10;
  }
  // Numbers of patrol seas: kSea is where the order from this edge leads, kOthers where the three
  // extra boats are looked up.
  constexpr int kSea = 3, kOthers = 13;
  m_desktop.Play([&](CPlayer& player) {
    Order(player, boats, kAtSea, {kPatrolRow});
    ReadOn(player, "sub_patrol_order");
    ASSERT_EQ(boats.m_pLink, m_doc.GetOffMapBase(kFirstPatrolSea + kSea));
    boats.m_bSeaOperationDone = false;  // the next turn
    auto& view = Open<CPatrolSeasView>(player, kScreenSubmarineMission1, kPhaseSubmarineMission1, true);
    player.SaveScreen("gallery_sub_patrols.png");
    player.Click(view, RectCenter(kPatrolBoxes[kOthers]));
    player.SaveScreen("gallery_sub_patrols_others.png");
    player.Key(kKeyEnter);
    player.Click(view, RectCenter(kPatrolBoxes[kSea]));
    CWnd& list = player.GetWindow();
    player.Click(list, RectCenter(kSeaSquadrons.Cell(0, 0)));
    player.SaveScreen("gallery_sub_patrols_command.png");
    player.Click(player.GetWindow(), RectCenter(kSquadronReturn.place));
    // The command only marks the squadron. It comes home when the phase is ended below, and the
    // last two checks find it at the point it left from.
    EXPECT_TRUE(boats.m_bMissionReturn);
    player.SaveScreen("gallery_sub_patrols_list.png");
    player.Key(kKeyEnter);
    WatchPhase(player, view, "sub_patrol");
  });
  EXPECT_EQ(boats.m_ptPos, edge);
  EXPECT_FALSE(boats.m_pLink);
}

TEST_F(SubmarinePlay, EveryMissionIsSailed) {
  Header().m_bGermanyAtWar = true;
  // A squadron may be lost on its way, and its reference is then empty, which the count at the end
  // relies on.
  std::vector<CRef<CForce>> squadrons;
  // One squadron for each mission, placed in the middle of the edge where that mission begins. The
  // raid on the canal gets a class of its own.
  for (int i = 0; i < kMissionCount; ++i)
    squadrons.emplace_back(&AddSquadron(m_doc, "第" + std::to_string(31 + i) + "潜水隊",
                                        kSpecialMissions[i].work == kRaidCanal ? "特型潜" : "丙型", 3,
                                        RectCenter(kSpecialMissions[i].edge)));
  m_desktop.Play([&](CPlayer& player) {
    Order(player, *squadrons[0], kAtSea, {kMissionRow});
    ReadOn(player, "sub_mission_order");
    ASSERT_TRUE(squadrons[0]->IsBeyondMap());
    // Only the first squadron goes by the menu; the others are started by the rules directly,
    // which return null when nothing stands against it.
    for (int i = 1; i < kMissionCount; ++i) ASSERT_STREQ(StartSpecialMission(m_doc, *squadrons[i]), nullptr) << i;
    for (int nTurn = 0; nTurn < 61; ++nTurn) {
      // Clears the mark for all forces, as a new turn would, before the phase is played again.
      for (CForce* p : m_doc.GetForceArray()) p->m_bSeaOperationDone = false;
      for (const int nPort : {0, 7}) m_doc.GetOffMapBase(nPort)->m_bPortTraffic = true;
      auto& view = Open<CSpecialMissionsView>(player, kScreenSubmarineMission2, kPhaseSubmarineMission2, true);
      const std::string strTurn = std::to_string(nTurn);
      // Saves turns 3, 7, 11 and so on up to 27, seven pictures in all.
      if (nTurn % 4 == 3 && nTurn < 30) player.SaveScreen("gallery_sub_missions" + strTurn + ".png");
      if (nTurn == 3) {
        player.Click(view, RectCenter(kMissionPlaces[1].box));
        player.Click(player.GetWindow(), RectCenter(kMissionSquadrons.Cell(0, 0)));
        player.SaveScreen("gallery_sub_missions_list.png");
        player.Key(kKeyEscape);
        player.Key(kKeyEnter);
      }
      WatchPhase(player, view, "sub_mission");
    }
  });
  int nHome = 0;
  for (const CRef<CForce>& p : squadrons) {
    // Lost squadrons are passed over. Those that remain must all be back on the map after 61
    // turns, and at least five must remain.
    if (!p) continue;
    ++nHome;
    EXPECT_FALSE(p->IsBeyondMap()) << p->m_strName;
  }
  EXPECT_GE(nHome, 5);
}

TEST_F(SubmarinePlay, FromTheMenuTheScreensOnlyShow) {
  CForce& boats = AddSquadron(m_doc, "第11潜水隊", "乙型", 3, {1019, 287});
  ASSERT_STREQ(StartOffMapPatrol(m_doc, boats), nullptr);
  boats.m_bSeaOperationDone = false;
  m_desktop.Play([&](CPlayer& player) {
    // Opened in the operations phase, so the same clicks as in the first test must change nothing.
    auto& view = Open<CPatrolSeasView>(player, kScreenSubmarineMission1, kPhaseOperations, false);
    player.Click(view, RectCenter(kPatrolBoxes[3]));
    player.Click(player.GetWindow(), RectCenter(kSeaSquadrons.Cell(0, 0)));
    player.Click(player.GetWindow(), RectCenter(kSquadronReturn.place));
    EXPECT_FALSE(boats.m_bMissionReturn);
    player.SaveScreen("gallery_sub_patrols_information.png");
    player.Key(kKeyEscape);
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    player.Wait(100);
    EXPECT_FALSE(dynamic_cast<CPatrolSeasView*>(m_frame.GetActiveView()));
    // Leaving the screen must not play the phase either, so the squadron is still out there.
    EXPECT_TRUE(boats.IsBeyondMap());
  });
}
