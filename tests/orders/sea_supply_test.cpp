// Heavy oil that tankers hand over to their fleet at sea.
#include "orders/fleet/sea_supply.h"

#include <gtest/gtest.h>

#include "data/world/carry.h"
#include "data/world/weather.h"
#include "doc/stage.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "orders/fleet/sea_supply_layout.h"
#include "platform/player.h"
#include "ships/fleet_fixture.h"
#include "ui/amount.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

// One fleet with ships of the test's choosing. Ships without cargo are the ones to be supplied,
// and those with cargo hand it over. The indices used with CSeaSupply are separate: suppliers
// count the tankers alone, while ships count the whole fleet in its order.
class SeaSupply : public CFleetTest {
 protected:
  // The answerer of a test captures that test's local variables by reference, so it must not stay
  // installed after the test has ended.
  ~SeaSupply() override { SetAnswerer({}); }

  // All of them burn 10 tons a day and hold 1,000.
  CShip& AddShip(int nType, int nOil, int nCargo = 0, int nSpeed = 30) {
    // Each ship gets a class of its own, so a test can change the speed, cargo or size of one ship
    // without touching the others.
    CClass& type = AddClass(nType);
    type.m_nCargo = nCargo;
    type.m_nSurfaceSpeed = nSpeed;
    CShip& ship = CFleetTest::AddShip(type, &fleet);
    ship.m_nHeavyOil = nOil;
    if (nCargo) ship.FillHeavyOilCargo();
    return ship;
  }
  std::vector<int> GetOil() {
    std::vector<int> aOil;
    for (const CShip* p : fleet.GetShips()) aOil.push_back(p->m_nHeavyOil);
    return aOil;
  }
  // Fuel tanks and cargo together. Supply only shifts oil between the two, so this sum must not
  // change.
  int GetTotalOil() {
    return fleet.GetShips().Sum([](const CShip& ship) { return ship.m_nHeavyOil + ship.GetCargoHeavyOil(); });
  }

  CForce& fleet = AddForce();
};

}  // namespace

// The destroyer has room for 300, and the battleship is above 1,000 already and gets nothing. With
// 60 for the tanker's own tank, 500 - 300 - 60 = 140 remain. Supplying all ships then raises the
// tanker's share from 60 to the 100 it lacks. Until Execute the ships themselves stay as they
// were.
TEST_F(SeaSupply, APlanIsCutToWhatIsPossibleAndChangesNothing) {
  AddShip(kDestroyer, 700);
  AddShip(kBattleship, 1200);  // too full already
  CShip& tanker = AddShip(kTanker, 900, 500);
  CSeaSupply supply(fleet);
  supply.SetAmount(0, 0, 9999);
  supply.SetAmount(0, 1, kMaximumAmount);
  supply.SetAmount(0, 2, 60);
  EXPECT_EQ(supply.GetAmount(0, 0), 300);
  EXPECT_EQ(supply.GetAmount(0, 1), 0);
  EXPECT_EQ(supply.GetRemaining(0), 140);
  supply.SupplyAllShips(0);
  EXPECT_EQ(supply.GetAmount(0, 2), 100) << "on top of what it gets already";
  supply.ClearSupplyShip(0);
  EXPECT_EQ(supply.GetRemaining(0), 500);
  EXPECT_EQ(GetOil(), (std::vector{700, 1200, 900}));

  // The small ships are the destroyer alone here: it takes its 300, and the tanker's own tank
  // stays at 900.
  supply.SupplySmallShips(0);
  supply.Execute();
  EXPECT_EQ(GetOil(), (std::vector{1000, 1200, 900}));
  EXPECT_EQ(tanker.GetCargoHeavyOil(), 200);
}

// The warships lack 600, 900 and 10 tons, 1,510 in all, while the tankers carry 300, 500 and 200,
// only 1,000. The order of ships and tankers therefore shows in the result.
TEST_F(SeaSupply, AutomaticSupplyFollowsItsSettings) {
  using S = CSeaSupply;
  AddShip(kDestroyer, 400);
  CShip& battleship = AddShip(kBattleship, 100);
  // Makes the battleship the larger ship, for the settings that go by size.
  battleship.m_pClass->m_nUpper = 5000;
  AddShip(kDestroyer, 990);
  AddShip(kTanker, 1000, 300, 10);
  AddShip(kTanker, 1000, 500, 20);
  AddShip(kTanker, 1000, 200, 20);
  // The settings stand in the order speed of the tanker, its cargo, which ships, and how these
  // share. In the second case the small ships need 610: the fast tanker with 200 is emptied first,
  // then 410 of the 500 go, and 90 are left. In the last case the third ship needs just 10, and
  // the other two get half of the remaining 990 each, 495.
  struct {
    S::CSettings settings;
    std::vector<int> aOil;        // of the three warships
    std::vector<int> aRemaining;  // in the three tankers
  } const kCases[] = {
      {{}, {500, 1000, 990}, {0, 0, 0}},
      {{S::kFastFirst, S::kLeastFirst, S::kSmallShips, S::kLargeFirst}, {1000, 100, 1000}, {300, 90, 0}},
      {{S::kFastFirst, S::kMostFirst, S::kSmallShips, S::kSmallFirst}, {1000, 100, 1000}, {300, 0, 90}},
      {{S::kSlowFirst, S::kAnyCargo, S::kSmallShips, S::kSmallFirst}, {1000, 100, 1000}, {0, 190, 200}},
      {{S::kAnySpeed, S::kMostFirst, S::kSmallShips, S::kSmallFirst}, {1000, 100, 1000}, {190, 0, 200}},
      {{S::kAnySpeed, S::kAnyCargo, S::kAllShips, S::kSmallFirst}, {1000, 490, 1000}, {0, 0, 0}},
      {{S::kAnySpeed, S::kAnyCargo, S::kAllShips, S::kLargeFirst}, {500, 1000, 990}, {0, 0, 0}},
      {{S::kAnySpeed, S::kAnyCargo, S::kAllShips, S::kEvenly}, {895, 595, 1000}, {0, 0, 0}},
  };
  // The same plan serves all the cases, so AutoSupply has to start afresh each time and not add to
  // the plan before.
  S supply(fleet);
  for (const auto& [settings, aOil, aRemaining] : kCases) {
    supply.AutoSupply(settings);
    std::vector<int> aPlanned, aLeft;
    for (int i = 0; i < 3; ++i) {
      aPlanned.push_back(supply.GetOilAfter(i));
      aLeft.push_back(supply.GetRemaining(i));
    }
    const auto where = [&] { return &settings - &kCases[0].settings; };
    EXPECT_EQ(aPlanned, aOil) << where();
    EXPECT_EQ(aLeft, aRemaining) << where();
  }
}

// Random fleets, plans and corrections. Whatever is asked for, no oil may appear or vanish, no
// ship may lose fuel of its own, and no cargo may fall below zero.
TEST_F(SeaSupply, EveryTonIsAccountedFor) {
  for (int i = 0; i < 40; ++i) AddShip(i % kShipTypeCount, Random(1300), i % 4 ? 0 : Random(3000), Random(40));
  for (int nRound = 0; nRound < 100; ++nRound) {
    // The round before has used up cargo and filled tanks, so both are set anew. Some ships start
    // above 1,000.
    for (CShip* p : fleet.GetShips()) {
      p->m_nHeavyOil = Random(1300);
      if (p->m_pClass->m_nCargo) p->FillHeavyOilCargo();
    }
    const int nBefore = GetTotalOil();
    const std::vector<int> aBefore = GetOil();
    CSeaSupply supply(fleet);
    supply.AutoSupply({Random(3), Random(3), Random(2), Random(4)});
    // Changes by hand on top of the automatic plan. Some amounts are negative and many are more
    // than is left, so the plan has to cut them.
    for (int n = 0; n < 20; ++n)
      supply.SetAmount(Random(supply.m_aSuppliers.GetSize()), Random(supply.m_ships.GetSize()), Random(500) - 10);
    supply.Execute();
    EXPECT_EQ(GetTotalOil(), nBefore);
    const std::vector<int> aAfter = GetOil();
    for (int i = 0; i < 40; ++i) {
      EXPECT_GE(aAfter[i], aBefore[i]);
      // A ship that starts above 1,000 may keep its oil but not gain more.
      EXPECT_LE(aAfter[i], std::max(aBefore[i], 1000));
      EXPECT_GE(fleet.GetShips()[i]->GetCargoHeavyOil(), 0);
    }
  }
}

TEST_F(SeaSupply, AShipThatIsLostMeanwhileTakesNothingWithIt) {
  CShip& lost = AddShip(kDestroyer, 100);
  AddShip(kDestroyer, 100);
  CShip& tanker = AddShip(kTanker, 1000, 3000);
  CSeaSupply supply(fleet);
  supply.SupplyAllShips(0);
  // Without a location the ship drops out of the fleet's list, and the second destroyer moves up
  // to its place. The plan must still reach the right ship: 900 tons go to the survivor, and the
  // 900 meant for the lost ship stay in the cargo, 3,000 - 900 = 2,100.
  lost.m_pLocation = nullptr;
  supply.Execute();
  EXPECT_EQ(tanker.GetCargoHeavyOil(), 2100);
  EXPECT_EQ(GetOil(), (std::vector{1000, 1000}));
}

// Walks one fleet through the reasons for a refusal, removing them one after the other: nothing
// needed, no tanker, an enemy close by, and finally bad weather. The order matters, since each
// step builds on the fleet and the messages of the step before.
TEST_F(SeaSupply, IsOfferedWhereItIsPossible) {
  struct : CStage {
    void PlanSeaSupply(CForce&) override { ++nPlans; }
    int nPlans = 0;
  } screen;
  std::vector<std::string> aTold;
  // The number of the answer: 1 accepts the offer and 2 declines it.
  int nAnswer = 1;
  SetAnswerer([&](const CQuestion& question) {
    aTold.push_back(question.strText);
    return nAnswer;
  });
  const auto offer = [&] {
    // Emptied before each offer, so that the messages checked are those of the last call.
    aTold.clear();
    return OfferSeaSupply(doc, fleet, screen);
  };
  fleet.m_strName = "第一艦隊";
  AddShip(kDestroyer, 1000);
  EXPECT_FALSE(offer());
  EXPECT_TRUE(aTold.empty()) << "every ship is full";
  AddShip(kDestroyer, 100);
  EXPECT_FALSE(offer());
  EXPECT_EQ(aTold, std::vector<std::string>{"第一艦隊\n補給可能艦なし 洋上補給不可"});
  EXPECT_FALSE(offer());
  EXPECT_TRUE(aTold.empty()) << "the player knows";
  AddShip(kTanker, 100, 1000);
  CForce& enemy = AddForce(nullptr, kSideAllies);
  EXPECT_FALSE(offer());
  EXPECT_EQ(aTold, std::vector<std::string>{"第一艦隊\n付近に敵艦隊 洋上補給不可"});
  // Until now the enemy stood where new forces are put, close to the fleet.
  enemy.m_ptPos = {900, 300};
  EXPECT_TRUE(offer());
  EXPECT_EQ(aTold, std::vector<std::string>{"第一艦隊\n洋上補給を実行しますか？"});
  nAnswer = 2;
  EXPECT_FALSE(offer());
  // All the states are set, so the weather is bad wherever the fleet is.
  for (int& nState : doc.GetWeather().m_aStates) nState = kTyphoon;
  EXPECT_FALSE(offer());
  EXPECT_EQ(aTold, std::vector<std::string>{"第一艦隊\n悪天候により洋上補給不可"});
  EXPECT_EQ(screen.nPlans, 1);

  // What was settled with the order to sail isn't asked again, once.
  fleet.m_bSeaSupplyOrdered = fleet.m_bSeaSupplyNow = true;
  // The typhoon still rages, yet the plan is opened without a message, because the order was
  // settled beforehand. Both flags are used up by this, so they count for one offer.
  EXPECT_TRUE(offer());
  EXPECT_FALSE(fleet.m_bSeaSupplyOrdered || fleet.m_bSeaSupplyNow);
  // Ordered, but not for now: this is a refusal settled in advance, and it is silent as well.
  fleet.m_bSeaSupplyOrdered = true;
  EXPECT_FALSE(offer());
  EXPECT_TRUE(aTold.empty());
  EXPECT_EQ(screen.nPlans, 2);

  fleet.m_bFleet = fleet.m_bSurfaced = false;
  EXPECT_FALSE(offer());
  EXPECT_FALSE(OfferSeaSupply(doc, enemy, screen));
  EXPECT_TRUE(aTold.empty()) << "nobody is asked";
}

TEST_F(SeaSupply, ThePlayerPlansAndExecutes) {
  CHeadlessDesktop desktop{{1060, 770}};
  CTestWnd::Open();
  AddShip(kDestroyer, 400);
  AddShip(kDestroyer, 900);
  CShip& tanker = AddShip(kTanker, 1000, 5000);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { CSeaSupplyDlg(nullptr, fleet).DoModal(); });
    CWnd& dialog = player.GetWindow();
    // The first row of the list of suppliers. Choosing a tanker plans nothing yet.
    player.Click(dialog, kSeaSupplySuppliers.TopLeft() + CPoint{50, 5});
    player.Key(kKeyEnter);  // a plan is proposed: he never sails on without one
    EXPECT_NE(&player.GetWindow(), &dialog);
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    EXPECT_EQ(GetOil(), (std::vector{400, 900, 1000})) << "only planned";

    // All ships are planned for first, which gives the first destroyer 600. The 250 typed for it
    // replace that amount, so it ends at 650. The second still gets its 100, and the tanker's
    // cargo falls by 350 to 4,650.
    player.Start([&] { CSeaSupplyDlg(nullptr, fleet).DoModal(); });
    player.Click(player.GetWindow(), RectCenter(kSeaSupplyAllShips.place));
    player.MoveTo(player.GetWindow(), kSeaSupplyFleet.TopLeft() + CPoint{50, 5});
    player.DoubleClick();
    player.Click(player.GetWindow(), RectCenter(kShipSupplyCargo));
    player.Type("250");
    // One key closes the entry of the amount, and the next two confirm the windows beneath it.
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    EXPECT_EQ(GetOil(), (std::vector{650, 1000, 1000}));
    EXPECT_EQ(tanker.GetCargoHeavyOil(), 4650);
  });
}
