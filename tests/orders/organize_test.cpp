/*
 * Forms, rearranges and splits forces, from the bare plans through the dialogs to the steps posted
 * by the command window. A plan lists which ships would belong to a force and why others are
 * refused, while the ships stay where they are. FormForce, Apply or the deciding button then moves
 * them, and own forces left without ships are removed. A headquarters lost that way must be told
 * to the player, so the fixture records each question.
 */
#include "data/world/sinario_header.h"
#include "doc/frame_link.h"
#include "doc/ship_removal.h"
#include "fixtures/refusals.h"
#include "frame/order_times.h"
#include "orders/fleet/fleet_settings_dialogs.h"
#include "orders/fleet/fleet_split_dialog.h"
#include "orders/fleet/organize_dialogs.h"
#include "orders/fleet/scuttle.h"
#include "orders/fleet/voyage.h"
#include "production/dock_orders.h"
#include "ships/fleet_fixture.h"
#include "sinario/session.h"
#include "ui/question.h"
#include "ui/steps.h"
#include "windows/test_window.h"

namespace {

class Organize : public CFleetTest {
 protected:
  Organize() : port(doc.AddBase()), destroyer(AddClass(kDestroyer, "吹雪型")), submarine(AddClass(kSubmarine, "伊号")) {
    port.m_strName = "呉";
    port.m_nPortSize = kLargePort;
    // Answer 1 agrees to everything, and the texts collect over the whole test. The callback holds
    // this, so the destructor has to remove it.
    SetAnswerer([this](const CQuestion& question) {
      told.push_back(question.strText);
      return 1;
    });
  }
  ~Organize() override { SetAnswerer({}); }

  // The fleet lies in the port and its ships have the fleet as their location, not the port. With
  // 0 ships it gives an empty fleet.
  CForce& AddFleet(const char* pszName, int nShips) {
    CForce& fleet = AddForce(&port);
    fleet.m_strName = pszName;
    while (nShips-- > 0) AddShip(destroyer, &fleet);
    return fleet;
  }
  static int CountRefused(const CFleetPlan& plan, const char* pszWhy) {
    // Looks only at ships outside the plan and compares the whole text, so each ship counts for
    // the one reason it is given.
    return plan.GetOtherShips().Count([&](const CShip& ship) { return ToText(plan.GetRefusal(ship)) == pszWhy; });
  }

  CBase& port;
  CClass& destroyer;
  CClass& submarine;
  std::vector<std::string> told;
};

// Lets JoinAll try every ship, so the plan's own limits alone decide who gets in.
bool IsAny(const CShip&) { return true; }

}  // namespace

TEST_F(Organize, WhoMayJoinANewForce) {
  CClass& carrier = AddClass(kFleetCarrier, "翔鶴型");
  for (int i = 0; i < 25; ++i) AddShip(destroyer, &port);
  for (int i = 0; i < 7; ++i) AddShip(carrier, &port);
  for (int i = 0; i < 11; ++i) AddShip(submarine, &port);
  AddShip(destroyer, &port).m_nState = kShipInDock;
  AddShip(destroyer, &port).m_nNationality = 3;

  auto pFleet = MakeForceAt(port, true);
  CNewForcePlan fleet(doc, port, *pFleet, false);
  EXPECT_EQ(fleet.GetOtherShips().GetSize(), 43) << "neither from the dock nor of an ally";
  // Of 25 destroyers 20 get in and of 7 carriers 6, which makes 26. The 5 and the 1 left over and
  // the 11 submarines are refused, each group for its own reason.
  fleet.JoinAll(IsAny);
  EXPECT_EQ(fleet.GetForceShips().GetSize(), 26);
  EXPECT_EQ(CountRefused(fleet, "小型艦最大２０隻迄"), 5);
  EXPECT_EQ(CountRefused(fleet, "空母最大隻数オーバー"), 1);
  EXPECT_EQ(CountRefused(fleet, "編入不可"), 11);
  // Refusals are worked out anew from the present state: one carrier less makes room, so neither
  // of the two left outside is refused for the limit.
  fleet.Leave(*fleet.GetForceShips().GetCarriers()[0]);
  EXPECT_EQ(CountRefused(fleet, "空母最大隻数オーバー"), 0);

  // The same ships can be planned again because the first plan has moved none. A squadron takes 10
  // of the 11 submarines and refuses the 25 destroyers and 7 carriers, 32 in all.
  auto pSquadron = MakeForceAt(port, false);
  CNewForcePlan squadron(doc, port, *pSquadron, false);
  squadron.JoinAll(IsAny);
  EXPECT_EQ(squadron.GetForceShips().GetSize(), 10);
  EXPECT_EQ(CountRefused(squadron, "潜水艦最大１０隻迄"), 1);
  EXPECT_EQ(CountRefused(squadron, "潜水隊編入不可"), 32);
}

TEST_F(Organize, MoreCarriersThanTheLimitMayStay) {
  CClass &carrier = AddClass(kFleetCarrier, "翔鶴型"), &battleship = AddClass(kBattleship, "大和型");
  CForce& fleet = AddFleet("第一艦隊", 0);
  // Seven is one above the limit for joining, but those already in the fleet are kept. They count
  // as large ships, so 13 of the 14 battleships fill it up to 20, and the carrier in port is
  // refused for the carrier limit.
  for (int i = 0; i < 7; ++i) AddShip(carrier, &fleet);
  for (int i = 0; i < 14; ++i) AddShip(battleship, &port);
  AddShip(carrier, &port);
  CReorganizePlan plan(doc, port, fleet);
  plan.JoinAll(IsAny);
  EXPECT_EQ(plan.GetForceShips().GetSize(), 20);
  EXPECT_EQ(CountRefused(plan, "空母最大隻数オーバー"), 1);
  EXPECT_EQ(CountRefused(plan, "大型艦最大２０隻迄"), 1);
}

TEST_F(Organize, WhoMaySailAtOnce) {
  CShip& moved = AddShip(destroyer, &port);
  CShip& dry = AddShip(destroyer, &port);
  CShip& unfinished = AddShip(destroyer, &port);
  moved.SetMoved();
  dry.m_nHeavyOil = 0;
  unfinished.m_bUnderConstruction = true;
  auto pForce = MakeForceAt(port, true);
  // The last argument asks for a force that sails at once. A ship that has moved is then refused
  // on its own, while one without oil may join but keeps the whole force in port.
  CNewForcePlan plan(doc, port, *pForce, true);
  EXPECT_STREQ(plan.GetRefusal(moved), "移動済");
  EXPECT_STREQ(plan.GetRefusal(unfinished), "未竣工は編成不可");
  EXPECT_TRUE(plan.Join(dry));
  EXPECT_TRUE(plan.GetSailingRefusal());

  CNewForcePlan inPort(doc, port, *pForce, false);
  EXPECT_TRUE(inPort.Join(moved) && inPort.Join(dry));
  // Null means that nothing stands against it: a force that stays in port accepts both the moved
  // ship and the dry one.
  EXPECT_STREQ(inPort.GetSailingRefusal(), nullptr);
}

TEST_F(Organize, SettingsOfTheLastNewForceAreOfferedForAllThatCanTakeThem) {
  CForce& fleet = AddFleet("第一艦隊", 1);
  const auto choose = [&](bool bDay, bool bZigzag) {
    const auto pNew = MakeForceAt(port, true);
    CFleetSettingsDlg dialog(nullptr, *pNew, false);
    // Each setting has two spots side by side, the first for yes and the second for no, so the
    // negated flag picks the right one of the pair.
    dialog.OnSpot(kFirstControl + 2 * kDayBattleSetting + !bDay);
    dialog.OnSpot(kFirstControl + 2 * kZigzagSetting + !bZigzag);
    dialog.RememberChoices();
  };
  choose(false, true);
  for (const bool bMoved : {true, false}) {
    // Both values start as the opposite of what was remembered, so a setting that is taken over
    // shows. A fleet that has already moved takes the day battle but keeps its zigzag as it was.
    fleet.m_bDayBattle = true;
    fleet.m_bZigzag = false;
    fleet.m_bSeaOperationDone = bMoved;
    CFleetSettingsDlg(nullptr, fleet, false).ApplyTo(fleet);
    EXPECT_FALSE(fleet.m_bDayBattle);
    EXPECT_EQ(fleet.m_bZigzag, !bMoved) << "it has moved with or without";
  }
  choose(true, false);  // as before: it lasts as long as the program runs
}

TEST_F(Organize, FleetsThatLoseTheirShipsGo) {
  CForce& first = AddFleet("第一艦隊", 1);
  CForce& second = AddFleet("第二艦隊", 2);
  first.m_strHeadquarters = "連合艦隊司令部";
  CShip& patrol = *second.GetShips()[0];
  second.m_pPatrolShip = &patrol;

  auto pForce = MakeForceAt(port, true);
  CNewForcePlan plan(doc, port, *pForce, false);
  // The plan takes ships from two fleets at once: one of the second, which survives with the
  // other, and the only ship of the first, which is then dissolved.
  plan.Join(patrol);
  plan.JoinAll([&](const CShip& ship) { return ship.m_pLocation == &first; });
  EXPECT_EQ(first.GetShips().GetSize(), 1) << "nothing has happened yet";
  // The force is handed over to FormForce; from here on the returned reference is the one to use,
  // and pForce is empty.
  const CForce& force = FormForce(doc, std::move(pForce), plan.GetForceShips(), false);
  EXPECT_EQ(force.GetShips().GetSize(), 2);
  // An index of -1 means the document no longer has it. Only the address of first is used after
  // this point, as the fleet itself is gone.
  EXPECT_EQ(doc.GetForceIndex(&first), -1);
  EXPECT_EQ(second.GetShips().GetSize(), 1);
  // The patrol ship has left the fleet, so the pointer to it must go as well.
  EXPECT_EQ(second.m_pPatrolShip, nullptr);
  EXPECT_EQ(told, std::vector<std::string>{"第一艦隊は所属艦０の為解散します。\n司令部「連合艦隊司令部」も解散します"});
}

TEST_F(Organize, TheyNeverTakeAHeadquartersAlongInSilence) {
  // Runs one way of losing the last ship and expects exactly one question that names the
  // headquarters. The list is cleared first because the three cases share it.
  const auto expectTold = [&](const std::function<void(CForce&)>& lose) {
    told.clear();
    CForce& fleet = AddFleet("第一艦隊", 1);
    fleet.m_strHeadquarters = "連合艦隊司令部";
    lose(fleet);
    EXPECT_EQ(doc.GetForceIndex(&fleet), -1);
    ASSERT_EQ(told.size(), 1u);
    EXPECT_NE(told[0].find("司令部「連合艦隊司令部」も解散します"), std::string::npos) << told[0];
  };
  expectTold([&](CForce& fleet) { MoveIntoYard(doc, *fleet.GetShips()[0], port); });
  expectTold([&](CForce& fleet) { ScuttleShip(doc, *fleet.GetShips()[0]); });
  expectTold([&](CForce& fleet) { EnterPortAsWished(doc, port, fleet); });
}

TEST_F(Organize, EmptyFleetsOfOthersStay) {
  CForce &emptied = AddFleet("第一艦隊", 1), &empty = AddForce(&port), &allied = AddForce(&port, kSideAllies);
  // An own fleet goes if it is empty, even if it gave no ship to the new one, while the allied one
  // stays.
  FormForce(doc, MakeForceAt(port, true), emptied.GetShips());
  EXPECT_EQ(doc.GetForceIndex(&emptied), -1);
  EXPECT_EQ(doc.GetForceIndex(&empty), -1);
  EXPECT_GE(doc.GetForceIndex(&allied), 0);
  EXPECT_TRUE(told.empty()) << "the new one is at sea before anybody asks";
}

TEST_F(Organize, ANewFleetIsChosenSetUpAndNamed) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  // Takes the number 1, so the name offered for the new fleet has to be the next free one,
  // 日本軍第2艦隊.
  AddFleet("日本軍第1艦隊", 0);
  CShip& first = AddShip(destroyer, &port);
  CShip& second = AddShip(destroyer, &port);
  auto pForce = MakeForceAt(port, true);
  CFleetOrganizeDlg dialog(nullptr, port, *pForce, true);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    EXPECT_FALSE(dialog.IsSpotEnabled(kOk));
    player.Key(kKeySpace);
    EXPECT_EQ(dialog.GetNewFleetShips().GetSize(), 1);
    player.Key(kKeyEnter);   // the settings,
    player.Key(kKeyEnter);   // then the name
    player.Key(kKeyEscape);  // back to the ships
    EXPECT_TRUE(dialog.IsWindow());
    // Leaving the name window must not store the name offered; the force keeps the one it was made
    // with.
    EXPECT_EQ(pForce->m_strName, "新規艦隊");
    player.Click(dialog, RectCenter(FleetRowsButton(0, 0).place));
    // One Enter each for the ships, the settings and the name, which the earlier Escape has made
    // necessary again.
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
  });
  EXPECT_EQ(dialog.GetResult(), kOk);
  EXPECT_EQ(pForce->m_strName, "日本軍第2艦隊");
  EXPECT_TRUE(pForce->m_bDayBattle && pForce->m_bPatrolBeforeDeparture && pForce->m_bSurfaced);
  EXPECT_EQ(dialog.GetNewFleetShips().GetSize(), 2);
  // The dialog sets up the force and reports the ships chosen, but moving them is left to whoever
  // opened it.
  EXPECT_TRUE(first.m_pLocation == &port && second.m_pLocation == &port);
}

TEST_F(Organize, OnlySubmarinesHaveASpeedBelowWater) {
  submarine.m_nSubmergedSpeed = 8;
  // The place of this entry in the row of totals. Destroyers have no such speed and must show
  // dashes there, not 0.
  constexpr int kSubmergedSpeed = 3;
  EXPECT_EQ(GetFleetTotals(AddFleet("第一艦隊", 2).GetShips())[kSubmergedSpeed].strText, "--");
  CShipArray boats;
  boats.Add(&AddShip(submarine, &port));
  EXPECT_EQ(GetFleetTotals(boats)[kSubmergedSpeed].strText, "8");
}

TEST_F(Organize, FleetsOfAPortExchangeTheirShips) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CForce& first = AddFleet("第一艦隊", 2);
  CForce& second = AddFleet("第二艦隊", 1);
  second.m_strHeadquarters = "南遣艦隊司令部";
  CShip& damaged = *first.GetShips()[0];
  damaged.m_nUpper = 1;
  // A ship in dock belongs to the fleet but doesn't take part in the exchange. It stays in the
  // first fleet throughout and is one of the three at the end.
  CShip& docked = AddShip(destroyer, &first);
  docked.m_nState = kShipInDock;

  // Plays the same clicks twice with a different last button. The first run cancels and must leave
  // every ship in place, so the second starts from the same state.
  const auto play = [&](const CSpotLayout& end) {
    CFleetReorganizeDlg dialog(nullptr, first);
    desktop.Play([&](CPlayer& player) {
      player.Start([&] { dialog.DoModal(); });
      player.Key(kKeyEnter);
      EXPECT_TRUE(dialog.IsWindow()) << "only the button ends it";
      player.Click(dialog, RectCenter(FleetRowsButton(0, 0).place));  // all into the first fleet,
      player.Click(dialog, RectCenter(FleetRowsButton(1, 0).place));  // the damaged one out of it
      EXPECT_EQ(second.GetShips().GetSize(), 1) << "nothing has happened yet";
      player.Click(dialog, RectCenter(end.place));
    });
    return dialog.GetResult();
  };
  EXPECT_EQ(play(FleetRowsButton(0, 2)), kCancel);
  EXPECT_EQ(damaged.m_pLocation, &first);
  EXPECT_EQ(play(FleetRowsButton(1, 2)), kOk);
  EXPECT_EQ(damaged.m_pLocation, &port);
  EXPECT_EQ(docked.m_pLocation, &first);
  EXPECT_EQ(first.GetShips().GetSize(), 3);
  EXPECT_EQ(doc.GetForceIndex(&second), -1);
  EXPECT_EQ(told,
            std::vector<std::string>{"第二艦隊は所属艦０の為解散します。\n尚、司令部南遣艦隊司令部も解散します。"});
}

TEST_F(Organize, ASplitFleetSailsOnAlongItsWay) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CForce& fleet = AddFleet("第一艦隊", 3);
  fleet.m_pLink = nullptr;
  fleet.m_strHeadquarters = "連合艦隊司令部";
  fleet.m_nVoyageMode = kVoyagePlotted;
  CRute way;
  way.AddPoint({500, 300});
  way.AddPoint({600, 300});
  fleet.SetRute(way);
  const CShipArray ships = fleet.GetShips();
  // All three count as damaged, so the button for damaged ships would empty the fleet; it stops at
  // two, and adding the last by hand is refused.
  for (CShip* p : ships) p->m_nUpper = 1;
  fleet.m_pPatrolShip = ships[0];

  CFleetSplitDlg dialog(nullptr, fleet, false);
  desktop.Play([&](CPlayer& player) {
    const auto press = [&](const CSpotLayout& spot) { player.Click(dialog, RectCenter(spot.place)); };
    player.Start([&] { dialog.DoModal(); });
    press(FleetRowsButton(1, 2));
    EXPECT_TRUE(told.empty()) << "nobody goes yet";
    press(FleetRowsButton(0, 1));  // the damaged ones: all but the last
    player.Key(kKeySpace);
    EXPECT_EQ(told.back(), "全艦分割不可");
    press(FleetRowsButton(1, 2));
    EXPECT_EQ(told.back(), "司令部を新規分割部隊に移動しますか？");
    player.Key(kKeyEscape);  // no name
    EXPECT_EQ(fleet.m_strHeadquarters, "連合艦隊司令部") << "it would be lost if the window were closed now";
    // The answer about the headquarters is kept from the first try, so it isn't asked again: told
    // ends with two texts, the refusal and this question.
    press(FleetRowsButton(1, 2));
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(told.size(), 2u);
  const CForce* pNew = dialog.GetNewForce();
  ASSERT_TRUE(pNew && doc.GetForceIndex(pNew) == 1);
  EXPECT_EQ(pNew->m_strName, "日本軍第1艦隊");
  EXPECT_EQ(pNew->m_strHeadquarters, "連合艦隊司令部");
  EXPECT_EQ(pNew->GetShips().GetSize(), 2);
  EXPECT_EQ(pNew->m_ruteMove.GetPointCount(), 2);
  EXPECT_EQ(fleet.GetShips().GetSize(), 1);
  // The patrol ship was among the two that left, so the old fleet must lose both it and the
  // headquarters.
  EXPECT_TRUE(fleet.m_strHeadquarters.empty() && !fleet.m_pPatrolShip);
}

TEST_F(Organize, AnAlliedConvoyThatSplitsSailsOnWithItsPatrols) {
  CForce& convoy = AddForce(nullptr, kSideAllies);
  convoy.m_nVoyageMode = kVoyageSupplyOut;
  CRute rute;
  for (const int x : {400, 500, 600}) rute.AddPoint({x, 300});
  convoy.SetRute(rute);
  // The convoy points to this local route, so the variable has to live as long as the convoy is
  // used.
  convoy.m_pRute = &rute;
  convoy.m_ptPos = {550, 300};
  // Needs the route and the position set before it. From x 550, halfway along the second leg, the
  // part split off must have the same way left as the convoy.
  convoy.PrepareRouteMove();
  CShip& patrol = AddShip(destroyer, &convoy);
  AddShip(destroyer, &convoy);
  convoy.m_pPatrolShip = &patrol;
  convoy.m_bPatrolDone = true;

  CSplitPlan plan(doc, convoy);
  plan.Join(patrol);
  CForce& part = plan.Apply("船団");
  EXPECT_EQ(part.GetRemainingKm(), convoy.GetRemainingKm());
  EXPECT_GT(part.GetRemainingKm(), 0);
  // The patrol goes with its ship and starts undone, even though the convoy had already flown it.
  EXPECT_TRUE(part.m_pPatrolShip == &patrol && !part.m_bPatrolDone);
  EXPECT_EQ(convoy.m_pPatrolShip, nullptr);
}

TEST_F(Organize, AShipThatIsLostMeanwhileIsGoneFromThePlan) {
  CForce& fleet = AddFleet("第一艦隊", 3);
  const CShipArray ships = fleet.GetShips();
  CSplitPlan plan(doc, fleet);
  plan.Join(*ships[0]);
  plan.Join(*ships[1]);
  // The plan holds two of the three ships when one is deleted. It must drop that one by itself, so
  // that Apply moves only the ship left in it and one remains in the old fleet.
  DeleteShip(doc, ships[0]);
  EXPECT_EQ(plan.GetForceShips().GetSize(), 1);
  const CForce& force = plan.Apply("第二艦隊");
  EXPECT_EQ(force.GetShips().GetSize(), 1);
  EXPECT_EQ(fleet.GetShips().GetSize(), 1);
}

// ---- as the command window asks for it

namespace {
// Goes through the real session instead of calling plans and dialogs directly. The phase is set to
// operations and three destroyers wait in the port, enough to form, enlarge and split a fleet.
class OrganizeOrders : public Session {
 protected:
  OrganizeOrders() : port(m_doc.AddBase()) {
    Header().m_nPhase = kPhaseOperations;
    CClass& destroyer = m_doc.AddClass();
    destroyer.m_nType = kDestroyer;
    for (int i = 0; i < 3; ++i) {
      CShip& ship = m_doc.AddShip();
      ship.m_pClass = &destroyer;
      ship.m_pLocation = &port;
    }
  }
  // Gives the first force, so at least one must exist. After the split it is simply the next to be
  // dissolved.
  CForce& Only() { return *m_doc.GetForce(0); }

  CBase& port;
};
}  // namespace

TEST_F(OrganizeOrders, LeadFromTheFirstFleetToTheLast) {
  m_desktop.Play([&](CPlayer& player) {
    // The step is posted from inside Start, so the window it opens is ready for the player's next
    // input.
    const auto order = [&](int nStep, CBasePoint& point) { player.Start([&] { PostStep(nStep, &point); }); };
    order(kStepNewFleetInPort, port);
    ASSERT_EQ(Title(player), "艦隊編成");
    // Each Space takes one ship, so two of the three join and one stays in port for the
    // reorganizing below.
    player.Key(kKeySpace);
    player.Key(kKeySpace);
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
    ASSERT_EQ(m_doc.GetForceCount(), 1);
    EXPECT_EQ(Only().GetShips().GetSize(), 2);
    EXPECT_FALSE(IsOrderUnderWay());

    order(kStepReorganizeFleets, Only());
    ASSERT_EQ(Title(player), "部隊再編成");
    player.Key(kKeySpace);
    player.Click(player.GetWindow(), RectCenter(FleetRowsButton(1, 2).place));
    EXPECT_EQ(Only().GetShips().GetSize(), 3);

    order(kStepSplitFleet, Only());
    ASSERT_EQ(Title(player), "部隊分割");
    player.Key(kKeySpace);
    player.Click(player.GetWindow(), RectCenter(FleetRowsButton(1, 2).place));
    player.Key(kKeyEnter);
    ASSERT_EQ(m_doc.GetForceCount(), 2);
    EXPECT_EQ(m_doc.GetForce(1)->GetShips().GetSize(), 1);

    // Each round dissolves the first force and confirms with Enter, until none is left. The ships
    // must then all be back in the port, none lost with its force.
    while (m_doc.GetForceCount() > 0) {
      order(kStepDissolveForce, Only());
      player.Key(kKeyEnter);
    }
    EXPECT_FALSE(IsOrderUnderWay());
  });
  EXPECT_EQ(m_doc.GetShipArray().GetShipsAt(&port).GetSize(), 3);
}
