// Shipyards: what goes into a dock and out of it, and what a turn's work takes and brings.
#include "production/ship_building.h"

#include "data/world/history.h"
#include "data/world/sinario_header.h"
#include "data/world/turn_news.h"
#include "platform/player.h"
#include "production/dock_dialogs.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {

// Gives each test a central yard in Tokyo and a regional one in Singapore, with ample iron and
// cement. Questions open no window: their text goes to told, and nAnswer is what the player is
// taken to have answered.
class ShipBuildingTest : public CFleetTest {
 protected:
  ShipBuildingTest() {
    header.m_nDate = TurnOf(1942, 4, 2);
    header.m_Stockpile.SetAmount(kIron, 10000);
    header.m_Stockpile.SetAmount(kCement, 10000);
    SetAnswerer([this](const CQuestion& question) {
      told.push_back(question.strText);
      return nAnswer;
    });
  }
  // The answerer holds a pointer to this fixture, so it must be gone before the fixture is.
  ~ShipBuildingTest() override { SetAnswerer({}); }

  CBase& AddYard(const char* pszName, std::initializer_list<int> docks = {}) {
    CBase& yard = doc.AddBase();
    yard.m_strName = pszName;
    yard.m_nFactoryKind = kShipyard;
    yard.m_nCivilLevel = 100;
    yard.m_StockNotMoved.SetAmount(kIron, 5000);
    yard.m_StockNotMoved.SetAmount(kCement, 5000);
    yard.m_Dock.emplace();
    int nSlot = 0;
    // The docks fill the slots from 0 on and the others keep no size. Tests rely on this: in Tokyo
    // slot 0 is large, 1 medium, 2 small, and 3 is the first one free.
    for (const int nSize : docks) yard.m_Dock->m_aSlots[nSlot++].m_nSize = nSize;
    // The power of a shipyard is the capacity of its docks, so it is derived here rather than
    // chosen.
    yard.m_nProductionPower = yard.m_Dock->GetTotalCapacity();
    return yard;
  }
  // 1,000 steps of hull and as many above; a turn brings 600.
  CClass& AddShipClass(const char* pszName, int nType = kDestroyer) {
    CClass& type = AddClass(nType, pszName);
    type.m_nBuildSize = 600;
    return type;
  }
  int GetIron() { return header.m_Stockpile.GetIronAmount(); }

  CSinarioHeader& header = doc.GetSinarioHeader();
  CBase& tokyo = AddYard("東京", {kLargeDock, kMediumDock, kSmallDock});
  CBase& singapore = AddYard("昭南", {kLargeDock, kLargeDock});
  std::vector<std::string> told;
  int nAnswer = 1;
};

}  // namespace

TEST_F(ShipBuildingTest, AShipGrowsUntilItLeavesTheDock) {
  CClass& type = AddShipClass("陽炎");
  CShipBuilding central(doc, true);
  EXPECT_EQ(central.GetYards(), std::vector<CBase*>{&tokyo});
  EXPECT_EQ(CShipBuilding(doc, false).GetYards(), std::vector<CBase*>{&singapore});

  CDockOrders dock(doc, tokyo, 2);
  ASSERT_TRUE(dock.Build(type, -1, "雪風"));
  EXPECT_FALSE(dock.Build(type, -1, "磯風")) << "it is taken";
  EXPECT_FALSE(dock.CanUndock()) << "the hull isn't complete";
  CShip& ship = *dock.GetSlot().m_pShip;
  EXPECT_TRUE(ship.m_bUnderConstruction && ship.IsInDock() && ship.LiesAtBase(tokyo));

  // Every turn ends as it was forecast.
  for (const int nSteps : {600, 1200, 1800, 2000}) {
    central.Forecast();
    // Both figures must be read before Finish, which moves the ship on and takes the iron.
    const int nTurns = GetTurnsOfDockWork(header, dock.GetSlot()),
              nForecast = central.GetStockpileAfterwards().GetIronAmount();
    // The count leaves out the turn about to be worked. Before the first turn it is (2000 - 600 +
    // 599) / 600 = 3, then 2, 1 and 0, although four turns of work are needed in all.
    EXPECT_EQ(nTurns, (2000 - nSteps + 599) / 600);
    // Each step costs one ton of iron, so the iron gone from the first 10000 equals the steps
    // built so far.
    EXPECT_EQ(ship.GetSteps(), 10000 - GetIron()) << "a forecast builds nothing";
    central.Finish();
    EXPECT_EQ(ship.GetSteps(), nSteps);
    EXPECT_EQ(GetIron(), 10000 - nSteps);
    EXPECT_EQ(GetIron(), nForecast);
  }
  EXPECT_EQ(told, std::vector<std::string>{ship.GetFullName() + "(東京)完成"});
  EXPECT_FALSE(ship.m_bUnderConstruction);
  // The ship counts as commissioned when it is complete, not when it leaves the dock; the check at
  // the end of the test makes sure that leaving doesn't count it again.
  EXPECT_EQ(header.m_totalCommissioned.m_aCounters[kPortSmallWarships], 1);
  ASSERT_EQ(doc.GetHistoryArray().GetSize(), 1);
  EXPECT_EQ(doc.GetHistoryArray()[0]->GetShipList().m_aNews.size(), 1u);

  // The player keeps it there for a turn: nothing more happens to it.
  told.clear();
  // With this answer the ship stays in its dock; 1 lets it leave.
  nAnswer = 2;
  central.AskForFinishedShips();
  central.Finish();
  EXPECT_EQ(told, std::vector<std::string>{ship.GetFullName() + "(東京)完成\n出渠しますか？"});
  EXPECT_EQ(GetIron(), 8000);
  // The dock is paused with the finished ship still in it, to see that the pause goes when the
  // ship does.
  ASSERT_TRUE(dock.TogglePause());
  nAnswer = 1;
  central.AskForFinishedShips();
  EXPECT_TRUE(ship.IsMoved());
  EXPECT_FALSE(dock.GetSlot().IsOccupied() || dock.GetSlot().m_bPaused) << "the next ship must not find it resting";
  EXPECT_EQ(header.m_totalCommissioned.m_aCounters[kPortSmallWarships], 1);
}

// The yards of the homeland take from one stockpile, in their order.
TEST_F(ShipBuildingTest, WhatIsMissingIsForecastAndBringsNoWork) {
  CClass &steel = AddShipClass("陽炎"), &concrete = AddShipClass("武智丸", kTransport);
  CClass& midget = AddShipClass("甲標的", kMidgetSubmarine);
  concrete.m_bConcrete = true;
  // Enough for two orders of 600, with 100 over. The cement is one short of a single turn's 600.
  header.m_Stockpile.SetAmount(kIron, 1300);
  header.m_Stockpile.SetAmount(kCement, 599);
  for (int i = 0; i < 3; ++i) tokyo.m_Dock->m_aSlots[3 + i].m_nSize = kSmallDock;
  // Each order gets a CDockOrders of its own for its slot; they work on the same yard, so what one
  // of them builds is seen by the others.
  const auto order = [&](int nDock, CClass& type) { return CDockOrders(doc, tokyo, nDock).Build(type, -1, "x"); };
  ASSERT_FALSE(order(0, midget)) << "before the phase has seen which yards are central";
  CShipBuilding building(doc, true);
  // Slots 0 and 1 use up 1200 of the iron. Slots 2 and 3 find only 100 and get nothing, as a dock
  // takes its whole share for the turn or none. The concrete ship in slot 4 lacks cement instead.
  ASSERT_TRUE(order(0, steel) && order(1, midget) && order(2, steel) && order(3, midget) && order(4, concrete));

  // The forecast also marks in the slots which material is short, and that is what the next checks
  // read.
  building.Forecast();
  const auto& aSlots = tokyo.m_Dock->m_aSlots;
  const auto isIronShort = [&](int i) { return aSlots[i].m_bIronShort; };
  EXPECT_FALSE(isIronShort(0) || isIronShort(1));
  EXPECT_TRUE(isIronShort(2) && isIronShort(3) && aSlots[4].m_bCementShort);
  EXPECT_LT(GetTurnsOfDockWork(header, aSlots[3]), 0) << "nobody knows when there will be iron";
  EXPECT_EQ(building.GetStockpileAfterwards().GetIronAmount(), 100);
  building.Finish();
  EXPECT_EQ(GetIron(), 100);
  EXPECT_EQ(header.m_Stockpile.GetCementAmount(), 599);
  // Two midget submarines were ordered, but only the one in slot 1 had iron.
  EXPECT_EQ(header.m_nMidgetSubStock, 1);
  EXPECT_FALSE(aSlots[1].IsOccupied() || aSlots[3].IsOccupied()) << "an order of midget submarines lapses";
  // A ship without iron keeps its dock and waits, unlike the midget submarines, whose order is
  // gone after the turn.
  EXPECT_EQ(aSlots[2].m_pShip->GetSteps(), 0);
  EXPECT_STREQ(CDockOrders(doc, singapore, 0).CheckClass(midget), "地方根拠地では建造不可");
}

TEST_F(ShipBuildingTest, ShipsFromPortAreRepairedAndRefitted) {
  doc.AddBody().m_nSize = 1000;
  doc.AddBody().m_nSize = 12000;
  CClass &type = AddShipClass("陽炎"), &refitted = AddShipClass("陽炎改", kSmallTransport),
         &large = AddShipClass("大和");
  large.m_pBody = doc.GetBody(1);
  // Refit 0 is left empty for now, so that the only refit stands behind a gap.
  type.m_aRefits[1] = {1, &refitted};
  CForce& fleet = AddForce(&singapore);
  CShip &flagship = AddShip(type, &fleet), &whole = AddShip(type, &singapore), &giant = AddShip(large, &singapore);
  CShip& repairShip = AddShip(AddShipClass("明石", kRepairShip), &singapore);
  repairShip.m_pRepairTarget[1] = &flagship;
  // One step of damage is enough to get this ship past the check for undamaged ones, so that its
  // size is what the small dock refuses.
  giant.m_nLower -= 1;
  flagship.m_nUpper = 700;
  flagship.m_nLower = 900;
  CShipBuilding building(doc, false);

  CDockOrders dock(doc, singapore, 0), small(doc, tokyo, 2);
  // One below the 90 that new ships need; refits are still allowed.
  singapore.m_nCivilLevel = 89;
  EXPECT_FALSE(dock.CanBegin(kDockNewShip));
  EXPECT_TRUE(dock.CanBegin(kDockRefit));
  EXPECT_EQ(dock.GetShipsInPort().GetSize(), 4);
  EXPECT_STREQ(dock.CheckShip(whole, kDockRepair), "未損傷");
  EXPECT_STREQ(dock.CheckShip(giant, kDockRefit), "改装可能艦型無し");
  EXPECT_STREQ(small.CheckShip(giant, kDockRepair), "船体サイズ過大");
  EXPECT_FALSE(dock.TakeIn(whole, kDockRepair));
  // Taking the ship in undoes all its ties: it leaves its fleet, which is dissolved when empty,
  // the repair ship loses its target, and its fuel goes to the stock of the base.
  ASSERT_TRUE(dock.TakeIn(flagship, kDockRepair));
  EXPECT_EQ(doc.GetForceCount(), 0) << "it was the only ship of its fleet";
  EXPECT_FALSE(repairShip.m_pRepairTarget[1]);
  EXPECT_EQ(singapore.m_StockMoved.GetHeavyOilAmount(), 1000) << "it is emptied first";

  // 150 steps of work a turn: 100 below, the rest for a third above; 283 more are 849.
  building.Finish();
  EXPECT_EQ(flagship.m_nLower, 1000);
  // After 100 steps for the hull 50 are left, and at three for one they make 16 above it.
  EXPECT_EQ(flagship.m_nUpper, 716);
  // 849 steps of work at 150 a turn take six turns, and the coming one isn't counted.
  EXPECT_EQ(GetTurnsOfDockWork(header, dock.GetSlot()), 5);
  // Entered in the tally by hand, so that the refit has an entry to move from the warships to the
  // transports.
  header.m_totalJapaneseObtained.CountShipDetailed(flagship);
  EXPECT_FALSE(dock.CanBegin(kDockRefit)) << "a ship in dock offers no refits behind an empty place";
  type.m_aRefits[0] = type.m_aRefits[1];
  EXPECT_FALSE(dock.Refit({0, &large}));
  ASSERT_TRUE(dock.Refit(GetBuildableRefits(type)[0]));
  // The refit takes the part above the hull back from 716 to 333, which leaves 667 steps to build
  // again.
  EXPECT_EQ(flagship.m_nUpper, 333);
  EXPECT_EQ(singapore.m_StockMoved.GetIronAmount(), 0) << "only unfinished ships give their iron back";
  EXPECT_EQ(header.m_totalJapaneseObtained.m_aCounters[kPortTransports], 1);
  told.clear();
  // 667 steps at three for one are about 2000 of work, at 150 a turn just under 14 turns.
  for (int i = 0; i < 14; ++i) building.Finish();
  EXPECT_EQ(told, std::vector<std::string>{flagship.GetFullName() + "(昭南)改装完了"});

  // An unfinished ship goes on being built.
  whole.m_bUnderConstruction = true;
  whole.m_nUpper = 900;
  type.m_aRefits[2] = {0, &refitted};
  ASSERT_TRUE(CDockOrders(doc, singapore, 1).TakeIn(whole, kDockRefit, {0, &refitted}));
  EXPECT_EQ(singapore.m_Dock->m_aSlots[1].m_nJob, kDockNewShip);
  // Three quarters of the 900 steps that had been built above the hull.
  EXPECT_EQ(singapore.m_StockMoved.GetIronAmount(), 675);
}

// Also one that can't be taken: its row tells why.
TEST_F(ShipBuildingTest, TheListOffersTheShipAfterTheLastChosenOne) {
  CClass& type = AddShipClass("陽炎");
  std::vector<CShip*> ships;
  for (int i = 0; i < 3; ++i) ships.push_back(&AddShip(type, &singapore));
  // Only the first ship is undamaged, so it is the one that a repair must refuse.
  ships[1]->m_nUpper = ships[2]->m_nUpper = 1;
  const CDockOrders dock(doc, singapore, 0);
  CHeadlessDesktop desktop;
  desktop.Play([&](CPlayer& player) {
    // Opens the dialog, checks which ship it offers first, goes down the given number of rows and
    // presses Enter. Returns whether the choice was accepted.
    const auto choose = [&](const CShip* pOffered, int nRowsDown) {
      CShipActionDlg dialog(nullptr, dock, kDockRepair);
      player.Start([&] { dialog.DoModal(); });
      EXPECT_EQ(&dialog.GetShip(), pOffered);
      while (nRowsDown-- > 0) player.Key(kKeyDown);
      player.Key(kKeyEnter);
      // An accepted choice closes the dialog and a refused one leaves it open. This has to be read
      // before Escape, which closes it in either case so that the next call can begin.
      const bool bChosen = !dialog.IsWindow();
      player.Key(kKeyEscape);
      return bChosen;
    };
    EXPECT_FALSE(choose(ships[0], 0));
    EXPECT_EQ(told, std::vector<std::string>{"未損傷"});
    // The refusal didn't count as a choice, so the first ship is offered again; one row down lies
    // the second, and the next dialog goes on with the third.
    EXPECT_TRUE(choose(ships[0], 1));
    EXPECT_TRUE(choose(ships[2], 0));
    EXPECT_FALSE(choose(ships[0], 0)) << "that was the last one";
  });
}

TEST_F(ShipBuildingTest, ScrappedShipsGiveTheirIronBack) {
  CClass& type = AddShipClass("峯風");
  CForce& fleet = AddForce(&tokyo);
  CShip& ship = AddShip(type, &fleet);
  ship.m_nUpper = 500;
  CShipBuilding building(doc, true);
  CDockOrders dock(doc, tokyo, 0);
  // With 0, as further below, the ship is gone after a single turn.
  header.m_aSettings[kSetShipScrapping] = 1;  // one turn after the other
  ASSERT_TRUE(dock.TakeIn(ship, kDockScrapping));
  EXPECT_FALSE(dock.CanUndock() || dock.CanPause() || dock.CanBegin(kDockRefit));
  // Unlike a repair, scrapping leaves the ship in its fleet; the fleet goes when the ship does.
  EXPECT_EQ(doc.GetForceCount(), 1);

  // 300 steps a turn, above the hull a third of that.
  const int nTurns = GetTurnsOfDockWork(header, dock.GetSlot());
  int n = 0;
  // The limit of 50 only ends the loop should the ship not disappear.
  for (; doc.GetShipCount() > 0 && n < 50; ++n) {
    building.Forecast();
    const int nForecast = building.GetStockpileAfterwards().GetIronAmount();
    building.Finish();
    EXPECT_EQ(GetIron(), nForecast);
  }
  // The count was taken before the first turn and leaves that one out, hence one more.
  EXPECT_EQ(n, nTurns + 1);
  // Three quarters of the class's full 2000 steps, although the ship was damaged. The amount is
  // rounded in each turn, so it may be off by one ton for each.
  EXPECT_NEAR(GetIron(), 10000 + 2000 * 3 / 4, n);
  EXPECT_EQ(doc.GetForceCount(), 0);
  EXPECT_FALSE(dock.GetSlot().IsOccupied());

  CShip& next = AddShip(type, &tokyo);
  header.m_aSettings[kSetShipScrapping] = 0;
  const int nBefore = GetIron();
  ASSERT_TRUE(dock.TakeIn(next, kDockScrapping));
  building.Finish();
  EXPECT_EQ(doc.GetShipCount(), 0);
  EXPECT_EQ(GetIron(), nBefore + 1500);
}

TEST_F(ShipBuildingTest, ADockIsBuiltBitByBit) {
  CShipBuilding building(doc, true);
  EXPECT_FALSE(building.Expand(tokyo, kSmallDock)) << "not on this turn";
  header.m_nDate = TurnOf(1942, 4, 6);

  struct {
    int nIron, nCement, nCivilLevel;
    // Each case mends the lack that the one before it was refused for, which fixes the order of
    // the checks: iron, cement, civil level.
    const char* pszText;
  } const kCases[] = {{499, 999, 89, "鉄不足"}, {500, 999, 89, "セメント不足"}, {500, 1000, 89, "民度不足"}};
  for (const auto& [nIron, nCement, nCivilLevel, pszText] : kCases) {
    header.m_Stockpile.SetAmount(kIron, nIron);
    header.m_Stockpile.SetAmount(kCement, nCement);
    tokyo.m_nCivilLevel = nCivilLevel;
    EXPECT_STREQ(building.CheckExpansion(tokyo), pszText);
  }
  tokyo.m_nCivilLevel = 100;
  // Pays for two bits of 500 iron and 1000 cement each, and leaves 300 of iron.
  header.m_Stockpile.SetAmount(kIron, 1300);
  header.m_Stockpile.SetAmount(kCement, 3000);

  ASSERT_TRUE(building.Expand(tokyo, kSmallDock));
  EXPECT_EQ(building.GetStockpileAfterwards().GetCementAmount(), 2000);
  EXPECT_FALSE(CDockOrders(doc, tokyo, 3).CanBegin(kDockNewShip)) << "it isn't there yet";
  // A dock that was only begun in this turn vanishes altogether when the order is cancelled.
  ASSERT_TRUE(building.CancelExpansion(tokyo));
  EXPECT_FALSE(CShipBuilding::IsDockBegun(tokyo));

  ASSERT_TRUE(building.Expand(tokyo, kSmallDock));
  building.Finish();
  EXPECT_EQ(tokyo.m_nProductionPower, 300);
  EXPECT_EQ(tokyo.m_nCivilLevel, 99);
  tokyo.m_bExpanding = false;  // the next turn begins
  // The dock is begun already, so no size is given. Cancelling takes back only the work of this
  // turn; otherwise the last Expand would have no dock to go on with.
  ASSERT_TRUE(building.Expand(tokyo) && building.CancelExpansion(tokyo) && building.Expand(tokyo));
  // Called from within Finish, when the materials have been paid already. A forecast made at that
  // moment must not take the costs off once more.
  building.onNews = [&](CBase&) {
    building.Forecast();  // as the screen does that is painted now
    EXPECT_EQ(building.GetStockpileAfterwards().GetIronAmount(), GetIron()) << "nothing is used twice";
  };
  building.Finish();
  EXPECT_EQ(building.GetStockpileAfterwards().GetIronAmount(), GetIron());
  EXPECT_EQ(tokyo.m_Dock->CountFinishedOfSize(kSmallDock), 2);
  // The second bit completes the dock, and only now its 20 are added to the 300.
  EXPECT_EQ(tokyo.m_nProductionPower, 320);
  EXPECT_EQ(GetIron(), 300);
  EXPECT_EQ(told, std::vector<std::string>{"東京のドックが完成しました"});

  // There is no room for more than thirty.
  tokyo.m_bExpanding = false;
  header.m_Stockpile.SetAmount(kIron, 9000);
  // With a size in each slot there is no place for a new dock, and the refused order must not
  // leave the base marked as expanding.
  for (CDockSlot& slot : tokyo.m_Dock->m_aSlots) slot.m_nSize = kSmallDock;
  EXPECT_FALSE(building.Expand(tokyo, kSmallDock) || tokyo.m_bExpanding);
  // The capacity sets a limit too, and an earlier one for large docks: from 840 to 959 only a
  // small one still fits.
  EXPECT_TRUE(HasRoomForDock(839, kLargeDock) && !HasRoomForDock(840, kLargeDock));
  EXPECT_TRUE(HasRoomForDock(959, kSmallDock) && !HasRoomForDock(960, kSmallDock));
}

// The cursor can't follow to a button that the player chooses by key there.
TEST_F(ShipBuildingTest, AClickBesideTheButtonsOfADockBelowTheScreenDoesNothing) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CDockOrders dock(doc, tokyo, 0);
  ASSERT_TRUE(dock.Build(AddShipClass("陽炎"), -1, "雪風"));
  CDockDlg dialog(nullptr, dock);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const CPoint title = dialog.GetWindowRect().TopLeft() + CPoint{60, 10};
    // Leaves just the top 60 pixels or so of the dialog on the screen.
    player.Drag(title, {title.x, desktop.GetWorkArea().bottom - 60});
    // If the buttons were still visible the test would prove nothing, so it stops here.
    ASSERT_GT(dialog.ClientToScreen(CPoint{0, 154}).y, desktop.GetWorkArea().bottom) << "where the buttons begin";
    player.Key(kKeyUp);
    // A point in the dialog but beside its buttons. Had the click been taken for the button chosen
    // by key, the dialog would have closed or asked something.
    player.Click(dialog, {5, 20});
    EXPECT_TRUE(dialog.IsWindow());
    EXPECT_TRUE(told.empty());
  });
}
