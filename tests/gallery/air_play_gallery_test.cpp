// The war in the air as it is played, from the order on the map to the landing: "gallery_play_*.png".
#include "combat/air/strike_choice_dialog.h"
#include "data/forces/air_array.h"
#include "data/forces/air_list.h"
#include "data/forces/land.h"
#include "data/forces/land_list.h"
#include "doc/frame_link.h"
#include "doc/work/air_mission_work.h"
#include "fixtures/controls.h"
#include "gallery/campaign_play.h"
#include "orders/air/air_mission.h"
#include "orders/air/base_air_dialog.h"
#include "orders/air/base_air_layout.h"
#include "orders/air/carrier_landing_dialog.h"
#include "orders/air/fleet_air_dialog.h"
#include "orders/air/fleet_air_layout.h"
#include "orders/base_choice_dialog.h"
#include "orders/land/embark_dialog.h"
#include "phases/command_turns.h"
#include "ui/steps.h"

namespace {

// Plays whole missions. Bomb goes through the windows of the order, LetAlliesRaid builds the unit
// directly in the document's air mission work, and both end in ReadOn, which plays the flight to
// its end. Decide handles the windows that come up on the way: true means it has dealt with the
// window, false leaves the rest to the usual handling.
class AirPlay : public CampaignPlay {
 protected:
  static constexpr int kAir = 2, kBombing = 1, kByDay = 1, kTarget = 1;

  // He leaves it to the rules who flies.
  void Organize(CPlayer& player, CWnd& window) {
    // Base and fleet plans have their buttons in different places, so the window's type decides
    // which layout is clicked.
    const CAirPlanLayout& layout = dynamic_cast<CBaseAirOrganizeDlg*>(&window) ? kBaseAirLayout : kFleetAirLayout;
    player.Click(window, RectCenter(AirPlanAuto(layout).place));
    // Enter is sent only if another window came up; otherwise it would go to the plan itself.
    if (&player.GetWindow() != &window) player.Key(kKeyEnter);
    player.Click(window, RectCenter(AirPlanOk(layout).place));
  }
  bool Decide(CPlayer& player, CWnd& window) override {
    if (dynamic_cast<CAirPlanDlg*>(&window)) {
      Organize(player, window);
      if (&player.GetWindow() == &window) player.Key(kKeyEscape);  // nobody can fly
      return true;
    }
    // Moves down until a group is reached for which the strike can be executed, at most once per
    // slot. It returns false, since the strike itself has not been pressed yet.
    if (auto* pStrike = dynamic_cast<CStrikeChoiceDlg*>(&window)) {
      for (int i = 0; i < CAirForce::kSlots && !pStrike->IsSpotEnabled(kExecuteStrike); ++i) player.Key(kKeyDown);
      return false;
    }
    if (dynamic_cast<CBaseSelectDlg*>(&window)) return player.Key(kKeyDown), player.Key(kKeyEnter), true;
    // Embarking takes two Enters, one after the other.
    if (dynamic_cast<CLandEmbarkDlg*>(&window)) return player.Key(kKeyEnter), player.Key(kKeyEnter), true;
    if (dynamic_cast<CCarrierLandingDlg*>(&window)) {
      player.Click();  // the mouse lies on a method to spread them, then on the end
      player.Click();
      if (&player.GetWindow() != &window) player.Type("y");  // there is no deck for some
      return true;
    }
    return false;
  }

  // Order opens the plan, Organize fills and accepts it, and FlyTo names the target on the map.
  // The three must run in this order, since FlyTo needs the unit that the plan leaves behind.
  void Bomb(CPlayer& player, CBasePoint& from, CBasePoint& target, const std::string& strName) {
    Order(player, from, kAir, {kBombing, kByDay});
    CWnd& window = player.GetWindow();
    // If the main window is still in front, the order opened no plan and there is nothing to
    // organize.
    ASSERT_NE(&window, &m_frame);
    Organize(player, window);
    FlyTo(player, target, strName);
  }
  // Takes over once a unit has been put together, whether by Bomb or by hand as for the
  // paratroops. The click on the target must bring up its card, where the order is pressed.
  void FlyTo(CPlayer& player, CBasePoint& target, const std::string& strName) {
    player.SaveScreen("gallery_play_" + strName + "_target.png");
    // The unit waits in the document's work until a target is given. If it is missing, the caption
    // of the front window tells where the play got stuck.
    ASSERT_TRUE(m_doc.Work().m_pAirMission->m_pAirUnit) << player.GetWindow().GetCaption();
    ClickMap(player, target.m_ptPos);
    ASSERT_TRUE(Card());
    PressOrder(player, kTarget);
    ReadOn(player, strName);
  }

  // Their next command is this raid, with all that can fly so far.
  void LetAlliesRaid(CPlayer& player, CBasePoint& from, CBasePoint& target, const std::string& strName) {
    CAirMissionWork& work = *m_doc.Work().m_pAirMission;
    work.m_pAirUnit = std::make_unique<CAirForce>();
    CAirForce& unit = *work.m_pAirUnit;
    CAirOrganizeArray& groups = work.m_groups;
    // Groups of an earlier sortie may still lie here, as in the carrier duel, where the player
    // strikes first. They would fly along if they stayed.
    groups.RemoveAll();
    // A base makes one group of all its aircraft, a fleet one group per ship. A ship without
    // aircraft gets its group too, but an empty one.
    if (from.IsBase()) {
      groups.AddNew().AddBombingEntries(from.AsBase()->m_AirList);
    } else {
      for (CShip* p : from.AsForce()->GetShips()) {
        CAirOrganize& group = groups.AddNew();
        group.m_pShip = p;
        if (p->m_pAirList) group.AddBombingEntries(*p->m_pAirList);
      }
    }
    // Cut down to whole kilometres, and a range equal to it is enough. In the carrier duel the
    // raid goes from (725, 335) to (700, 330), about 25.5 map units before the conversion.
    const int nDistance = static_cast<int>(PointDistance(from.m_ptPos, target.m_ptPos) * kKmPerMapUnit);
    for (CAirOrganize* p : groups)
      for (int i = 0; i < p->GetListSize(); ++i)
        if ((*p)[i].GetRange() >= nDistance && !p->GetAssignedOfType(i)) p->SetAssigned(i, (*p)[i].m_nReady);
    // The unit is built from the numbers assigned above, so this must come after the loop. A type
    // that appears in several entries was assigned once, with all its ready aircraft.
    groups.BuildAirForce(unit);
    unit.m_nSide = kSideAllies;
    unit.m_nMission = kBombingLow;
    unit.m_pStart = unit.m_pEnd = &from;
    unit.m_pTarget = &target;
    // Guards the tests that follow: a raid of ten or fewer would prove little.
    EXPECT_GT(unit.GetAircraftCount(), 10);
    player.Start([&] {
      SetCommandMode(m_doc, true);
      CAirMissionWork& work = *m_doc.Work().m_pAirMission;
      // The unit and its groups are moved out of the work, so nothing waits there while they fly.
      // The flight comes before the posted step, which ends the command.
      FlyMission(m_doc, {std::move(work.m_pAirUnit), std::move(work.m_groups)}, GetStage());
      PostStep(kStepEndCommand);
    });
    ReadOn(player, strName);
  }

  static int CountSteps(const CShipArray& ships) { return ships.GetTotalSteps(); }
};

}  // namespace

TEST_F(AirPlay, SixCarriersStrikeHawaii) {
  CForce& fleet = *m_doc.GetForceArray().FindByName("機動部隊");
  CBase& hawaii = Base("ﾊﾜｲ");
  // Steps are summed over the ships lying at the base. The same sum is taken again after the raid
  // and must be lower.
  const int nBefore = CountSteps(m_doc.GetShipArray().GetShipsAtBase(hawaii));
  m_desktop.Play([&](CPlayer& player) { Bomb(player, fleet, hawaii, "hawaii"); });
  EXPECT_LT(CountSteps(m_doc.GetShipArray().GetShipsAtBase(hawaii)), nBefore);
}

TEST_F(AirPlay, FormosaRaidsManilaThroughInterceptors) {
  CBase& manila = Base("ﾏﾆﾗ");
  const int nBefore = manila.m_AirList.GetTotalAircraft();
  m_desktop.Play([&](CPlayer& player) { Bomb(player, Base("高雄"), manila, "manila"); });
  // Losses alone could also come from bombs on the ground, so the title of the air battle must
  // have been seen as well.
  EXPECT_TRUE(m_seen.contains("空戦"));
  EXPECT_LT(manila.m_AirList.GetTotalAircraft(), nBefore);
}

// Its screen lies in the main window, and so does the flight. Afterwards he is where he gave the order.
TEST_F(AirPlay, AmericaIsBombedFromTheLargeMap) {
  // Set before the flight, because the test expects the large map to be back afterwards.
  Header().m_aSettings[kSetLargeMapRedisplay] = true;
  CBase& hawaii = Base("ﾊﾜｲ");
  // The base changes hands and gets fuel, ammunition and 60 bombers of its own, so that the order
  // can be given from there.
  hawaii.m_nSide = kSideJapan;
  for (const int nMaterial : {kLightOil, kAmmunition}) hawaii.m_StockNotMoved.SetAmount(nMaterial, 9000);
  hawaii.m_AirList.Of(m_doc.GetAirArray().FindByName("連山")).m_nReady = 60;
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kAmerica = 7, kLow = 1;
    player.Start([&] { OpenLargeMap(hawaii.m_ptPos); });
    Order(player, hawaii, kAir, {kAmerica, kLow});
    const auto& aircraft = GetControl<CNotifyListBox>(player.GetWindow());
    // Steps past the types that are refused for this mission and stops at the first that may fly.
    // The count bounds the search if all are refused.
    for (int i = 0; i < aircraft.GetCount() && aircraft.getRefusal(aircraft.GetCurSel()); ++i) player.Key(kKeyDown);
    player.Key(kKeySpace);  // all of them
    player.Click(player.GetWindow(), RectCenter(AirPlanOk(kBaseAirLayout).place));
    ReadOn(player, "america");
    // The large map is looked at only after the deferred turn has gone through.
    player.WaitUntil([&] { return !m_doc.Work().m_pTurn->m_bTurnDeferred; });
    EXPECT_TRUE(GetLargeMap() && GetLargeMap()->IsActive()) << player.GetWindow().GetCaption();
  });
  EXPECT_TRUE(m_seen.contains("米本土"));
}

TEST_F(AirPlay, CarriersDuelAtSea) {
  // The own carriers lie about 16 map units from the force they strike and about 25 from the one
  // that strikes them.
  CForce& own = Gather("第5航空戦隊", kSideJapan, {700, 330}, {"翔鶴", "瑞鶴", "利根", "秋雲"});
  CForce& struck = Gather("米第11任務部隊", kSideAllies, {715, 325}, {"ﾚｷｼﾝﾄﾝ", "ｼｶｺﾞ", "ﾌﾗｯｻｰ"});
  CForce& striking = Gather("米第16任務部隊", kSideAllies, {725, 335}, {"ｴﾝﾀｰﾌﾟﾗｲｽﾞ", "ﾁｪｽﾀｰ", "ﾗﾑｿﾝ"});
  // Only the force to be struck is marked as detected.
  struck.m_bDetected = true;
  // Both sums are taken before either raid, and each is compared with its own fleet, so both
  // strikes must do damage.
  const int nOwn = CountSteps(own.GetShips()), nStruck = CountSteps(struck.GetShips());
  m_desktop.Play([&](CPlayer& player) {
    Bomb(player, own, struck, "duel_strike");
    LetAlliesRaid(player, striking, own, "duel_defence");
  });
  EXPECT_LT(CountSteps(struck.GetShips()), nStruck);
  EXPECT_LT(CountSteps(own.GetShips()), nOwn);
}

TEST_F(AirPlay, ParatroopsLandAtPalembang) {
  CBase &from = Base("ｼﾝｶﾞﾎﾟｰﾙ"), &palembang = Base("ﾊﾟﾚﾝﾊﾞﾝ");
  from.m_nSide = kSideJapan;
  // The base is handed to Japan, then given fuel, 60 transports and 90 paratroops before the
  // order.
  from.m_StockNotMoved.SetAmount(kLightOil, 1000);
  from.m_AirList.Of(m_doc.GetAirArray().FindByName("100式輸送機")).m_nReady = 60;
  from.m_LandList.Of(m_doc.GetLandArray().FindByName("日本軍空挺分隊")).m_nReady = 90;
  // A cruiser lies two map units from the target during the drop.
  Gather("上陸船団", kSideJapan, palembang.m_ptPos + CPoint{2, 0}, {"足柄"});
  m_desktop.Play([&](CPlayer& player) {
    constexpr int kDrop = 6, kTransports = 4;
    Order(player, from, kAir, {kDrop});
    // Four steps down from the first row reach the transports in the fifth.
    for (int i = 0; i < kTransports; ++i) player.Key(kKeyDown);
    player.Key(kKeySpace);  // all of them
    player.SaveScreen("gallery_play_drop_transports.png");
    player.Click(player.GetWindow(), RectCenter(AirPlanOk(kBaseAirLayout).place));
    // The amount of troops, equal to all 90 that are ready. The plan's OK button has led on to the
    // cargo window.
    player.Type("90");
    player.SaveScreen("gallery_play_drop_cargo.png");
    player.Key(kKeyEnter);
    FlyTo(player, palembang, "drop");
  });
  EXPECT_TRUE(m_seen.contains("陸戦"));
}

TEST_F(AirPlay, ABaseDefendsItself) {
  CBase &manila = Base("ﾏﾆﾗ"), &takao = Base("高雄");
  // Nothing here organizes the defence; the fighters must rise without an order from the player.
  m_desktop.Play([&](CPlayer& player) { LetAlliesRaid(player, manila, takao, "defence"); });
  EXPECT_TRUE(m_seen.contains("空戦")) << "its fighters rise";
}

TEST_F(AirPlay, WrongPlacesAreRefused) {
  CBase& takao = Base("高雄");
  m_desktop.Play([&](CPlayer& player) {
    Order(player, takao, kAir, {kBombing, kByDay});
    Organize(player, player.GetWindow());
    // One order serves both places: a refusal keeps the unit waiting, so the loop can click the
    // next target at once.
    for (const char* pszWrong : {"呉", "ﾊﾜｲ"}) {  // ours, and too far
      ClickMap(player, Base(pszWrong).m_ptPos);
      ASSERT_TRUE(Card());
      PressOrder(player, kTarget);
      player.SaveScreen("gallery_play_refused.png");
      player.Key(kKeyEscape);
      EXPECT_EQ(&player.GetWindow(), &m_frame);
      EXPECT_TRUE(m_doc.Work().m_pAirMission->m_pAirUnit) << "it waits for another";
    }
    ClickMap(player, {700, 200});  // the open sea
    EXPECT_FALSE(Card());
  });
  // A unit that was put together but has not flown must not count as used.
  EXPECT_EQ(takao.m_AirList.Sum(kUsed), 0);
}
