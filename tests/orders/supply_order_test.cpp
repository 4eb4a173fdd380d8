// Oil, ammunition and midget submarines between ships and their port.
#include "orders/loading/supply_order.h"

#include <gtest/gtest.h>

#include "orders/loading/loading_dialogs.h"
#include "orders/loading/midget_layout.h"
#include "orders/loading/midget_move.h"
#include "orders/loading/supply_order_layout.h"
#include "platform/player.h"
#include "ships/fleet_fixture.h"
#include "ui/amount.h"
#include "windows/test_window.h"

namespace {

// A ship in port with room in both of its tanks. What goes aboard comes from the port's
// m_NotMoved, and what goes ashore is added to m_Moved, which has room for just 10 more tons of
// heavy oil.
class Replenish : public CFleetTest {
 protected:
  Replenish() {
    ship.m_nHeavyOil = 400;
    ship.m_nLightOil = 70;
    stock.m_NotMoved.SetAmount(kHeavyOil, 500);
    stock.m_NotMoved.SetAmount(kLightOil, 5000);
    stock.m_Moved.SetAmount(kHeavyOil, CMaterial::kStandardCap - 10);
  }

  CBase& port = doc.AddBase();
  CShip& ship = AddShip(AddClass(kDestroyer), &port);
  CPortStock stock;
};

// Turns a list into pairs of kind and quantity, so that contents and order can be compared in one
// step.
std::vector<std::pair<int, int>> GetEntries(const CCarryList& list) {
  std::vector<std::pair<int, int>> aEntries;
  for (const CCarryEntry& entry : list) aEntries.push_back({entry.m_nKind, entry.m_nQuantity});
  return aEntries;
}
using CEntries = std::vector<std::pair<int, int>>;

}  // namespace

// The ship lacks 30 light oil and 600 heavy oil, but the port has only 500 of the latter.
// Ammunition is listed with 0, as the ship has its full load.
TEST_F(Replenish, TakesWhatThePortHasAndTheShipLacks) {
  CSupplyOrder order(ship, stock, CSupplyOrder::kAboard);
  EXPECT_FALSE(order.HasAmounts());
  order.SetMost();
  EXPECT_EQ(GetEntries(order.CreateCargoList()), (CEntries{{kLightOil, 30}, {kHeavyOil, 500}, {kAmmunition, 0}}));
  order.SetRowAmount(kHeavyOil, 20);
  order.SetRowAmount(kHeavyOil, 50);
  EXPECT_EQ(order.GetAboard(kHeavyOil), 450) << "in place of the amount before";
  EXPECT_EQ(order.GetStock().m_NotMoved.GetHeavyOilAmount(), 450);
  // The ship changes after the order was made, and the order must go by the new level: the room
  // would be negative, and has to count as none.
  ship.m_nHeavyOil = 1100;
  order.SetRowAmount(kHeavyOil, 50);
  EXPECT_EQ(order.GetAboard(kHeavyOil), 1100) << "a tank that is too full gives nothing back";
}

// All of it or none.
TEST_F(Replenish, AmmunitionIsTakenWhole) {
  ship.ClearAmmunition();
  const int nNeed = ship.GetAmmunitionNeeded();
  ASSERT_GT(nNeed, 1);
  // One short of the need, so nothing at all is taken and the list stays empty. With the full
  // amount in port, the order holds the ammunition from the start, without a call to set it.
  stock.m_NotMoved.SetAmount(kAmmunition, nNeed - 1);
  CSupplyOrder tooLittle(ship, stock, CSupplyOrder::kAboard);
  EXPECT_TRUE(tooLittle.IsAmmunitionShort());
  EXPECT_FALSE(tooLittle.HasAmounts());
  EXPECT_TRUE(tooLittle.CreateCargoList().IsEmpty());
  stock.m_NotMoved.SetAmount(kAmmunition, nNeed);
  CSupplyOrder enough(ship, stock, CSupplyOrder::kAboard);
  EXPECT_TRUE(enough.HasAmounts());
  EXPECT_EQ(GetEntries(enough.CreateCargoList()), (CEntries{{kAmmunition, nNeed}}));
}

// All 70 tons of light oil fit, but of the 400 tons of heavy oil only the 10 for which the port
// has room.
TEST_F(Replenish, AshoreGoesWhatFindsRoom) {
  CSupplyOrder order(ship, stock, CSupplyOrder::kAshore);
  EXPECT_FALSE(order.HasAmounts()) << "ammunition stays aboard";
  order.SetMost();
  EXPECT_EQ(GetEntries(order.CreateCargoList()), (CEntries{{kLightOil, 70}, {kHeavyOil, 10}}));
  EXPECT_EQ(order.GetStock().m_Moved.GetHeavyOilAmount(), CMaterial::kStandardCap);
}

// Carries out random orders on ship and port as the game would, and checks that the sum of the two
// never changes.
TEST_F(Replenish, EveryTonIsAccountedFor) {
  const auto total = [&](int nOil) {
    return stock.m_NotMoved.GetAmount(nOil) + stock.m_Moved.GetAmount(nOil) +
           (nOil == kLightOil ? ship.m_nLightOil : ship.m_nHeavyOil);
  };
  for (int n = 0; n < 500; ++n) {
    ship.m_nHeavyOil = Random(1200);
    // Half of the stocks lie close to the cap, so that the limit of the port is met as often as
    // that of the ship.
    for (CMaterial* p : {&stock.m_NotMoved, &stock.m_Moved})
      p->SetAmount(kHeavyOil, Random(2) ? Random(1000) : CMaterial::kStandardCap - Random(500));
    // Taken anew in each round, after the heavy oil has been reset. Light oil carries over from
    // the round before.
    const int nLight = total(kLightOil), nHeavy = total(kHeavyOil);
    const bool bAboard = Random(2);
    CSupplyOrder order(ship, stock, bAboard ? CSupplyOrder::kAboard : CSupplyOrder::kAshore);
    // The request may be -1, and it may be more than the ship or the port can give or hold.
    for (const int nOil : {kLightOil, kHeavyOil}) order.SetRowAmount(nOil, Random(1500) - 1);
    const CCarryList list = order.CreateCargoList();
    bAboard ? ship.ApplySupply(list) : ship.TakeSupply(list);
    for (const CCarryEntry& entry : list)
      bAboard ? stock.m_NotMoved.SubtractAmount(entry.m_nKind, entry.m_nQuantity)
              : stock.m_Moved.AddAmount(entry.m_nKind, entry.m_nQuantity);
    EXPECT_EQ(total(kLightOil), nLight);
    EXPECT_EQ(total(kHeavyOil), nHeavy);
    EXPECT_GE(ship.m_nHeavyOil, 0);
  }
}

// An order without amounts can't be confirmed, so the first Enter leaves the window open. Once
// there is an amount, Enter returns the list, and Escape returns none.
TEST_F(Replenish, ThePlayerEntersAmounts) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  std::optional<CCarryList> answer;
  // Clicking a cell has to open the calculator. Its caption is checked first, since otherwise the
  // digits would go to the wrong window.
  const auto amount = [&](CPlayer& player, const CRect& cell, const char* pszAmount) {
    player.Click(player.GetWindow(), RectCenter(cell));
    ASSERT_EQ(player.GetWindow().GetCaption(), "電卓");
    player.Type(pszAmount);
    player.Key(kKeyEnter);
  };
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { answer = AskReplenishment(nullptr, port, ship, stock); });
    player.MoveTo(CPoint{});
    player.Key(kKeyEnter);
    EXPECT_EQ(player.GetWindow().GetCaption(), "補給") << "nothing to take yet";
    amount(player, SupplyOrderStock(0, 1), "123");
    player.Key(kKeyEnter);
    ASSERT_TRUE(answer);
    EXPECT_EQ(GetEntries(*answer), (CEntries{{kHeavyOil, 123}, {kAmmunition, 0}}));

    player.Start([&] { answer = AskFuelToUnload(nullptr, port, ship, stock); });
    amount(player, SupplyOrderTank(0).amount, "45");
    player.Click(player.GetWindow(), RectCenter(kSupplyOrderOk.place));
    ASSERT_TRUE(answer);
    EXPECT_EQ(GetEntries(*answer), (CEntries{{kLightOil, 45}}));

    player.Start([&] { answer = AskReplenishment(nullptr, port, ship, stock); });
    player.Click(player.GetWindow(), RectCenter(kSupplyOrderMost.place));
    player.Key(kKeyEscape);
    // The answer still held the list of the unloading, so the cancelled window must have returned
    // an empty one in its place.
    EXPECT_FALSE(answer);
  });
}

// ---- midget submarines

TEST(MidgetMove, IsCutToWhatThereIsAndWhatFindsRoom) {
  // A hold is a count and its capacity. With 2 of 5 there is room for 3, whatever is asked. A hold
  // with 7 of 5 is overfull and takes 0, not -2. A port with 99,990 takes 9 more, and one already
  // above its limit takes none.
  const struct {
    CMidgetHold from, to;
    int nAsked, nMoved;
  } kCases[] = {{{20, 20}, {2, 5}, kMaximumAmount, 3},
                {{2, 20}, {0, 5}, 4, 2},
                {{20, 20}, {0, 5}, 4, 4},
                {{20, 20}, {7, 5}, kMaximumAmount, 0},
                {{20, 20}, GetMidgetStock(99990), 20, 9},
                {{20, 20}, GetMidgetStock(100005), 20, 0}};
  for (const auto& [from, to, nAsked, nMoved] : kCases) {
    CMidgetMove move(from, to);
    move.SetCount(nAsked);
    EXPECT_EQ(move.GetCount(), nMoved);
    EXPECT_EQ(move.GetFrom().nCount + move.GetTo().nCount, from.nCount + to.nCount);
  }
}

TEST_F(Replenish, MidgetSubmarinesAreChosen) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  ship.m_pClass->m_nMidgetSubmarines = 5;
  ship.m_nMidgetSubmarines = 2;
  // The second ship shares the class, so it can carry 5 as well and has room for 4.
  CShip& other = AddShip(*ship.m_pClass, &port);
  other.m_nMidgetSubmarines = 1;
  std::optional<int> answer;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { answer = AskMidgetsToLoad(nullptr, ship, 10); });
    player.Key(kKeyEnter);
    EXPECT_FALSE(answer) << "none is no order";
    player.Click(player.GetWindow(), RectCenter(kMidgetMost.place));
    player.Key(kKeyEnter);
    // The ship carries 2 of 5, so the most it can load is 3, though 10 are offered.
    EXPECT_EQ(answer, 3);

    player.Start([&] { answer = AskMidgetsToUnload(nullptr, ship, 10); });
    // Here Enter is accepted at once and gives 0, whereas loading refuses to close without a
    // number.
    player.Key(kKeyEnter);
    EXPECT_EQ(answer, 0);

    player.Start([&] { answer = AskMidgetsToTransfer(nullptr, ship, other); });
    player.Click(player.GetWindow(), RectCenter(kMidgetSource.At(kMidgetLoad)));
    player.Type("1");
    // The first Enter closes the entry of the number, the second confirms the transfer.
    player.Key(kKeyEnter);
    player.Key(kKeyEnter);
    EXPECT_EQ(answer, 1);
  });
}
