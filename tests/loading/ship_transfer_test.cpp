/*
 * Checks how ships take on and put ashore cargo and aircraft at a port, first through the models
 * that work out the amounts, then through the dialogs that a simulated player drives. The fixture
 * supplies one port, one ship class and a stock of goods; a test fills the stock, puts a ship to
 * it and compares what the model lets through with amounts worked out by hand. The models clip a
 * request to what is there, what the ship may carry and what the receiving side has room for. The
 * dialog tests run the same rules by mouse and keys, and the last one follows an order until the
 * goods have changed hands.
 */
#include "data/forces/transport_mode.h"
#include "data/world/base.h"
#include "fixtures/refusals.h"
#include "orders/loading/air_dialogs.h"
#include "orders/loading/cargo_dialogs.h"
#include "orders/loading/cargo_layout.h"
#include "orders/loading/cargo_pattern_dialog.h"
#include "orders/loading/cargo_pattern_layout.h"
#include "orders/loading/loading_dialogs.h"
#include "orders/loading/ship_orders_dialog.h"
#include "orders/loading/ship_orders_layout.h"
#include "ships/fleet_fixture.h"
#include "ui/question.h"
#include "windows/test_window.h"

namespace {
// The class starts as a transport of 1000 places that takes both dry cargo and fuel. Tests change
// the flags and sizes of type before they build a model, because ships made from it share that one
// class.
class ShipTransfer : public CFleetTest {
 protected:
  ShipTransfer() : port(doc.AddBase()), type(AddClass(kTransport)) {
    port.m_strName = "呉";
    type.m_bCargo = type.m_bFuelCargo = true;
    type.m_nCargo = 1000;
    // Questions are answered with 1 at once and their text is kept, so no message box waits for
    // the player. The lambda holds this, so the destructor has to take it out again before the
    // fixture is gone.
    SetAnswerer([this](const CQuestion& question) { return told.push_back(question.strText), 1; });
  }
  ~ShipTransfer() override { SetAnswerer({}); }

  CLand& AddLand(int nKind, int nCost, int nReady = 0, int nUsed = 0) {
    CLand& land = doc.AddLand();
    land.m_nKind = nKind;
    land.m_nSeaCost = nCost;
    // Only a type with something in port gets a stock entry, so rows follow the order of the calls
    // that pass amounts. A type added without them exists in the document but has no row here.
    if (nReady + nUsed > 0) stock.m_Lands.m_aEntries.push_back({{&land, nReady, nUsed}});
    return land;
  }
  CAir& AddAir(int nBasing, int nReady = 0, int nUsed = 0, int nEngines = 1) {
    CAir& air = doc.AddAir();
    air.m_nBasing = nBasing;
    air.m_nEngines = nEngines;
    if (nReady + nUsed > 0) stock.m_Airs.m_aEntries.push_back({{&air, nReady, nUsed}});
    return air;
  }
  // Kinds are dropped, so an expected list checks the order and number of entries as well as their
  // amounts.
  static std::vector<int> Amounts(const CCarryList& list) {
    std::vector<int> aAmounts;
    for (const CCarryEntry& entry : list) aAmounts.push_back(entry.m_nQuantity);
    return aAmounts;
  }

  CBase& port;
  CClass& type;
  // Handed to the models directly and separate from the port's own stock fields, which only the
  // last test fills.
  CPortStock stock;
  std::vector<std::string> told;
};
}  // namespace

// ---- cargo

TEST_F(ShipTransfer, LoadsWhatIsThereAndFits) {
  stock.m_NotMoved.SetAmount(kIron, 300);
  stock.m_NotMoved.SetAmount(kHeavyOil, 5000);
  stock.m_Moved.SetAmount(kCement, 100);
  AddLand(CLand::kTroops, 3, 500, 200);
  AddLand(CLand::kTroops, 0, 40);
  CShip& ship = AddShip(type);
  ship.m_pCargoList->Add(kIron, 50);

  CCargoLoad load(port, ship, stock);
  load.SetAmount(kIron, 400);
  load.SetAmount(kHeavyOil, kMaximumAmount);
  // Of 1000 places 50 are taken by iron aboard, so 950 are free. Iron is cut from 400 to the 300
  // in port, heavy oil gets the remaining 650, and cement gets nothing because it lies in the
  // moved stock.
  load.SetAmount(kCement, kMaximumAmount);
  EXPECT_EQ(Amounts(load.CreateCargoList()), (std::vector{300, 650})) << "what has moved stays";
  load.SetAmount(kHeavyOil, 640);
  EXPECT_EQ(load.GetAmount(kHeavyOil), 640) << "its own amount leaves room for the new one";
  load.SetAmount(CCargoTransfer::UnitRow(0), 500);
  load.SetAmount(CCargoTransfer::UnitRow(1), kMaximumAmount);
  // With 300 iron and 640 oil 10 places are left: at 3 each that makes 3 troops and 1 place over.
  // The second row costs nothing, so its 40 come along whatever the space.
  EXPECT_EQ(Amounts(load.CreateCargoList()), (std::vector{300, 640, 3, 40})) << "these need no room";
  EXPECT_EQ(load.GetFreeSpace(), 1);
  EXPECT_EQ(load.GetMaterialsAboard().GetIronAmount(), 350);
  EXPECT_EQ(load.GetStock().m_Lands[0].m_nReady, 497);

  load.Clear();
  load.SetAmount(CCargoTransfer::UnitRow(0), kMaximumAmount);
  // Clearing gives back the 950 places, and 950 / 3 is 316.
  EXPECT_EQ(load.GetUnitAmount(0), 316);

  ship.m_pCargoList->Add(kAmmunition, 2000);
  // The hold is now beyond its capacity. Negative free space must count as none, which leaves just
  // the units that cost no room.
  CCargoLoad tooFull(port, ship, stock);
  tooFull.SetAll();
  EXPECT_EQ(Amounts(tooFull.CreateCargoList()), std::vector{40});
}

TEST_F(ShipTransfer, EachClassLoadsItsKindOfCargo) {
  for (int i = 0; i < kMaterialCount; ++i) stock.m_NotMoved.SetAmount(i, 10);
  AddLand(CLand::kGuns, 1, 10);
  // Takes a new ship each time, so nothing carries over between calls. Ten of each kind stay far
  // below 1000 places, which leaves the two flags alone to decide what is loaded.
  const auto loaded = [&](bool bCargo, bool bFuel) {
    type.m_bCargo = bCargo;
    type.m_bFuelCargo = bFuel;
    CCargoLoad load(port, AddShip(type), stock);
    load.SetAll();
    std::vector<int> aKinds;
    for (const CCarryEntry& entry : load.CreateCargoList()) aKinds.push_back(entry.m_nKind);
    return aKinds;
  };
  EXPECT_EQ(loaded(false, true), (std::vector<int>{kCrudeOil, kLightOil, kHeavyOil}));
  EXPECT_EQ(loaded(true, false),
            (std::vector<int>{kIronOre, kBauxite, kIron, kAluminium, kCement, kAmmunition, kCargoLandUnit}));
}

TEST_F(ShipTransfer, PatternServesItsFirstEntriesFirst) {
  stock.m_NotMoved.SetAmount(kAmmunition, 5000);
  CLand& infantry = AddLand(CLand::kTroops, 2, 900);
  CLand& elsewhere = AddLand(CLand::kTroops, 1);
  CShip& ship = AddShip(type);
  CCargoLoad load(port, ship, stock);
  load.SetAmount(kAmmunition, 100);
  load.SetAmount(CCargoTransfer::UnitRow(0), 300);
  const CCarryList pattern = load.CreatePattern();
  // A pattern lists units first, unlike CreateCargoList, which starts with materials. The order
  // matters because SetAmounts serves the entries in turn.
  EXPECT_EQ(Amounts(pattern), (std::vector{300, 100})) << "units before materials";

  CCarryList large;
  large.Add(kCargoLandUnit, 50, &elsewhere);
  large.Add(kCargoLandUnit, 450, &infantry);
  large.Add(kAmmunition, 400);
  // The 50 of a type that isn't in port are passed over and use no room. Then 450 infantry at 2
  // places take 900, so ammunition gets 100 of the 400 asked for.
  load.SetAmounts(large);
  EXPECT_EQ(load.GetUnitAmount(0), 450);
  EXPECT_EQ(load.GetAmount(kAmmunition), 100);
}

TEST_F(ShipTransfer, UnloadsWhatThePortHasRoomFor) {
  stock.m_Moved.SetAmount(kIron, CMaterial::kStandardCap - 9);
  CLand& infantry = AddLand(CLand::kTroops, 1, 500, 100);
  CLand& guns = AddLand(CLand::kGuns, 1);
  CLand& trucks = AddLand(CLand::kRear, 1, 0, CLandList::kMaxRear - 7);
  CShip& ship = AddShip(type);
  ship.m_pCargoList->Add(kIron, 50);
  ship.m_pCargoList->Add(kCargoLandUnit, 300, &infantry);
  ship.m_pCargoList->Add(kCargoLandUnit, 200, &guns);
  ship.m_pCargoList->Add(kCargoLandUnit, 20, &trucks);

  CCargoUnload unload(port, ship, stock);
  unload.SetAll();
  // Iron has 9 left below its cap. The port already has 600 infantry, so 400 more units fit: 300
  // infantry go first and guns get the other 100 of their 200. Rear units count against their own
  // limit, with 7 free.
  EXPECT_EQ(Amounts(unload.CreateCargoList()), (std::vector{9, 300, 100, 7})) << "room for 1000 units";
  EXPECT_EQ(unload.GetStock().m_Lands.GetTotalExceptRear(), port.GetLandCapacity());
  EXPECT_EQ(unload.GetStock().m_Lands.Of(&guns).m_nUsed, 100);
  // Still aboard are 41 iron, 100 guns and 13 trucks, each unit taking one place.
  EXPECT_EQ(unload.GetFreeSpace(), 1000 - 41 - 100 - 13);

  unload.SetAmount(CCargoTransfer::UnitRow(0), 120);
  unload.SetAmount(CCargoTransfer::UnitRow(1), 500);
  // With only 120 infantry going ashore there is room for 280 more, so the guns are now bounded by
  // the 200 aboard.
  EXPECT_EQ(Amounts(unload.CreateCargoList()), (std::vector{9, 120, 200, 7}));

  // The model was built before this change and still has to respect it, so it works from the
  // caller's stock and not from a copy. With the port over its capacity the room must come out as
  // zero, not negative.
  stock.m_Lands.Of(&infantry).m_nReady = 5000;
  unload.SetAll();
  EXPECT_EQ(Amounts(unload.CreateCargoList()), (std::vector{9, 7})) << "never less than nothing";
}

// ---- aircraft

TEST_F(ShipTransfer, FullCarrierTakesMoreWhenAskedAgain) {
  AddAir(CAir::kCarrierBased, 50, 10);
  CClass& carrier = AddClass(kFleetCarrier);
  CClass& tender = AddClass(kSeaplaneTender);
  for (CClass* p : {&carrier, &tender}) p->m_nAircraft = 30, p->m_bCarrierAircraft = true;
  CAirLoad load(port, AddShip(carrier), stock);
  load.SetAmount(0, 50);
  // The first request stops at the 30 places of the carrier. Repeating it while full goes past
  // them, up to the 50 ready aircraft, and turns the trip into a transport load.
  EXPECT_EQ(load.GetAmount(0), 30);
  EXPECT_FALSE(IsTransportLoad(carrier, load.GetShipAircraft().GetSpaceUsed()));
  load.SetAmount(0, 50);
  EXPECT_EQ(load.GetAmount(0), 50);
  EXPECT_TRUE(IsTransportLoad(carrier, load.GetShipAircraft().GetSpaceUsed()));
  // Aircraft taken aboard count as used on the ship, while the 10 used ones in port stay where
  // they are.
  EXPECT_EQ(load.GetShipAircraft()[0].m_nUsed, 50);
  EXPECT_EQ(load.GetPortAircraft()[0].m_nUsed, 10);

  CAirLoad other(port, AddShip(tender), stock);
  // A tender with the same 30 places gets no such second helping.
  for (int i = 0; i < 2; ++i) other.SetAmount(0, kMaximumAmount);
  EXPECT_EQ(other.GetAmount(0), 30);
}

TEST_F(ShipTransfer, ClassesCarryTheirKindsOfAircraft) {
  // One twin-engined type for each basing, then a land-based one with three engines as row 6,
  // which is refused for its engines even where land aircraft are allowed.
  for (int i = 0; i < CAir::kBasings; ++i) AddAir(i, 10, 0, 2);
  AddAir(CAir::kLandBased, 10, 0, 3);
  type.m_nAircraft = 9;
  CShip& ship = AddShip(type);
  using Texts = std::vector<std::string>;
  // Builds a new model on each call, so it sees the flags as they are at that moment. An empty
  // text means that the row may be loaded.
  const auto refusals = [&] {
    CAirLoad load(port, ship, stock);
    Texts aTexts;
    for (int i = 0; i < stock.m_Airs.GetListSize(); ++i) aTexts.push_back(ToText(load.CheckRow(i)));
    return aTexts;
  };
  EXPECT_EQ(refusals(), Texts(7, "該当機搭載不可"));
  type.m_bLandAircraft = true;
  EXPECT_EQ(refusals(), (Texts{"該当機搭載不可", "", "該当機搭載不可", "該当機搭載不可", "該当機搭載不可", "",
                               "発動機３発超陸上機搭載不可"}));
  type.m_bCarrierAircraft = type.m_bShipSeaplanes = type.m_bSubmarineAircraft = true;
  EXPECT_EQ(refusals(), (Texts{"", "", "該当機搭載不可", "", "", "", "発動機３発超陸上機搭載不可"}));

  CAirLoad load(port, ship, stock);
  load.SetAmount(1, kMaximumAmount);
  // 9 places / 4 for each twin-engined aircraft gives 2, with one place left empty.
  EXPECT_EQ(load.GetAmount(1), 2) << "each takes four places";
  load.SetAmount(6, 1);
  EXPECT_EQ(load.GetAmount(6), 0);
}

TEST_F(ShipTransfer, UnloadsReadyAircraftUpToWhatABaseHolds) {
  CAir& fighter = AddAir(CAir::kCarrierBased, 10, 995);
  CAir& bomber = AddAir(CAir::kCarrierBased);
  type.m_nAircraft = 30;
  CShip& ship = AddShip(type);
  ship.m_pAirList->Of(&fighter).m_nReady = 12;
  ship.m_pAirList->Of(&bomber).m_nReady = 8;
  ship.m_pAirList->Of(&bomber).m_nUsed = 3;
  CAirUnload unload(port, ship, stock);
  unload.SetAll();
  // Fighters stop at 4 of their 12, while all 8 ready bombers go. The 3 used bombers can't leave,
  // so 23 aboard less 12 makes 11.
  EXPECT_EQ(unload.GetAmount(0), 4);
  EXPECT_EQ(unload.GetAmount(1), 8);
  EXPECT_EQ(unload.GetPortAircraft().GetTotalAircraft(), 1005 + 12);
  EXPECT_EQ(unload.GetShipAircraft().GetTotalAircraft(), 11);

  type.m_nAircraft = 0;
  // A ship whose class has no room for aircraft must pass through SetAll with nothing chosen.
  CAirUnload none(port, AddShip(type), stock);
  none.SetAll();
  EXPECT_FALSE(none.HasAmounts());
}

// ---- the dialogs

TEST_F(ShipTransfer, PlayerLoadsByFieldListAndPattern) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  type.m_bFuelCargo = false;
  stock.m_NotMoved.SetAmount(kIron, 300);
  AddLand(CLand::kTroops, 1, 20);
  CShip& ship = AddShip(type);
  std::optional<CCarryList> loaded;
  desktop.Play([&](CPlayer& player) {
    const auto open = [&] { player.Start([&] { loaded = AskCargoToLoad(nullptr, port, ship, stock); }); };
    const auto cell = [](int i) { return RectCenter(kCargoLoadLayout.Material(kCargoLoadLayout.nAmount, i)); };
    open();
    auto& dialog = dynamic_cast<CCargoLoadDlg&>(player.GetWindow());
    player.Key(kKeyEnter);
    EXPECT_TRUE(dialog.IsWindow()) << "nothing is chosen";
    player.Click(dialog, cell(kHeavyOil));
    // The log is compared as a whole, so this also shows that Enter on an empty load asked
    // nothing.
    EXPECT_EQ(told, Log{"燃料搭載不可"});
    player.Click(dialog, cell(kIron));
    player.Type("120");
    player.Key(kKeyEnter);
    player.MoveTo(dialog, kCargoLoadLayout.portUnits.TopLeft() + CPoint{20, 5});
    player.Click();
    // Space takes as many as possible of the chosen row, here all 20.
    player.Key(kKeySpace);

    player.Click(dialog, RectCenter(kCargoLoadRegister.place));
    auto& patterns = dynamic_cast<CCarryPatternDlg&>(player.GetWindow());
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    EXPECT_TRUE(patterns.IsWindow()) << "only its buttons end it";
    // Ok asks for a name first. Escape gives up only the name, so the pattern dialog stays and the
    // document gets no half-made pattern.
    player.Click(patterns, RectCenter(kCargoPatternOk.place));
    player.Key(kKeyEscape);
    EXPECT_TRUE(patterns.IsWindow()) << "without a name it goes on";
    EXPECT_EQ(doc.GetCarryPatternCount(), 0);
    player.Click(patterns, RectCenter(kCargoPatternOk.place));
    player.Type("abc");
    player.Key(kKeyEnter);
    EXPECT_EQ(doc.GetCarryPatternCount(), 1);

    // Emptying the load first makes sure that the amounts checked below come from the pattern and
    // not from what was typed.
    player.Click(dialog, RectCenter(kCargoLoadClear.place));
    EXPECT_FALSE(dialog.IsSpotEnabled(kOk));
    player.Click(dialog, RectCenter(kCargoLoadPattern.place));
    player.MoveTo(player.GetWindow().GetWindowRect().TopLeft() + kCargoPatternNames.TopLeft() + CPoint{20, 30});
    player.DoubleClick();
    player.Key(kKeyEnter);
    ASSERT_TRUE(loaded);
    EXPECT_EQ(Amounts(*loaded), (std::vector{120, 20}));

    open();
    player.Key(kKeyEscape);
    // Escape yields no list, which also overwrites the one from the first round.
    EXPECT_FALSE(loaded);
  });
  EXPECT_TRUE(ship.m_pCargoList->IsEmpty()) << "whoever asked gives the order";
}

TEST_F(ShipTransfer, PatternsAreDeletedOneByOne) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  for (const char* pszName : {"a", "b", "c"}) doc.AddCarryPattern().m_strName = pszName;
  CCarryPatternDlg dialog(nullptr);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { dialog.DoModal(); });
    const auto remove = [&] { player.Click(dialog, RectCenter(kCargoPatternDelete.place)); };
    remove();
    EXPECT_EQ(doc.GetCarryPatternCount(), 3) << "none is selected";
    player.Click(dialog, kCargoPatternNames.TopLeft() + CPoint{20, 24});
    remove();
    // The click chose b. After a deletion the next pattern moves into its place, hence c; when the
    // last in the list goes, the selection falls back to the one before, hence a.
    EXPECT_EQ(dialog.GetPattern()->m_strName, "c");
    remove();
    EXPECT_EQ(dialog.GetPattern()->m_strName, "a");
    remove();
    EXPECT_EQ(dialog.GetPattern(), nullptr);
    player.Click(dialog, RectCenter(kCargoPatternOk.place));
    EXPECT_TRUE(dialog.IsWindow());
    player.Click(dialog, RectCenter(kCargoPatternCancel.place));
  });
  EXPECT_EQ(dialog.GetResult(), kCancel);
}

TEST_F(ShipTransfer, PlayerUnloadsAllAtOnce) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  CAir& fighter = AddAir(CAir::kCarrierBased);
  type.m_nAircraft = 30;
  CShip& ship = AddShip(type);
  ship.m_pAirList->Of(&fighter).m_nReady = 12;
  ship.m_pCargoList->Add(kIron, 50);
  std::optional<CAirList> aircraft;
  std::optional<CCarryList> cargo;
  desktop.Play([&](CPlayer& player) {
    const CPoint before = player.GetCursorPos();
    player.Start([&] { aircraft = AskAircraftToUnload(nullptr, port, ship, stock); });
    player.MoveTo(before);
    player.Key(kKeyEnter);
    EXPECT_FALSE(aircraft) << "no order without aircraft";
    player.Start([&] { aircraft = AskAircraftToUnload(nullptr, port, ship, stock); });
    // Two clicks without a move between them: the dialog has to put the cursor on the right
    // buttons itself, first to take everything and then to confirm. It also has to bring the
    // cursor back at the end, as the last check here shows.
    player.Click();
    player.Click();
    ASSERT_TRUE(aircraft);
    EXPECT_EQ((*aircraft)[0].m_nReady, 12);
    player.Start([&] { cargo = AskCargoToUnload(nullptr, port, ship, stock); });
    player.Click();
    player.Click();
    ASSERT_TRUE(cargo);
    EXPECT_EQ(Amounts(*cargo), std::vector{50});
    EXPECT_EQ(player.GetCursorPos(), before);
  });
}

TEST_F(ShipTransfer, AircraftAreLoadedByKeysAlone) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  AddAir(CAir::kFloatPlane, 10);
  AddAir(CAir::kCarrierBased, 10);
  type.m_nAircraft = 8;
  type.m_bCarrierAircraft = true;
  CShip& ship = AddShip(type);
  std::optional<CAirList> aircraft;
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { aircraft = AskAircraftToLoad(nullptr, port, ship, stock); });
    player.Key(kKeySpace);
    // The first row is a float plane, which this class may not carry. Enter with nothing chosen
    // then leaves the dialog open, since the keys after it still reach it.
    EXPECT_EQ(told, Log{"該当機搭載不可"});
    player.Key(kKeyEnter);
    player.Key(kKeyDown);
    player.Key(kKeySpace);
    player.Key(kKeyLeft);
    player.Key(kKeyEnter);
  });
  ASSERT_TRUE(aircraft);
  // Space fills the 8 places and Left takes one off again. The result holds only chosen types, so
  // the second row of the dialog is entry 0 here.
  EXPECT_EQ((*aircraft)[0].m_nReady, 7);
}

TEST_F(ShipTransfer, OrderFromThePortsWindowMovesTheCargo) {
  CHeadlessDesktop desktop;
  CTestWnd::Open();
  // This window works on the port itself, so the iron goes into the port's own stock and not into
  // the fixture's.
  port.m_StockNotMoved.SetAmount(kIron, 300);
  CShip& ship = AddShip(type, &port);
  CFleetShipOrderDlg orders(nullptr, port);
  desktop.Play([&](CPlayer& player) {
    player.Start([&] { orders.DoModal(); });
    player.Click(orders, RectCenter(kShipOrderButtons[0].spot.place));
    player.MoveTo(orders, kShipOrdersList.TopLeft() + CPoint{40, 8});
    player.DoubleClick();
    CWnd& dialog = player.GetWindow();
    player.Click(dialog, RectCenter(kCargoLoadLayout.Material(kCargoLoadLayout.nAmount, kIron)));
    player.Key(kKeySpace);
    player.Click(dialog, RectCenter(kCargoLoadOk.place));
    // Ok in the load dialog only notes the order. The goods move when the window with the orders
    // is confirmed by Enter, so both sides are checked after that.
    EXPECT_EQ(port.m_StockNotMoved.GetIronAmount(), 300) << "until it is confirmed";
    player.Key(kKeyEnter);
  });
  EXPECT_EQ(orders.GetResult(), kOk);
  EXPECT_EQ(port.m_StockNotMoved.GetIronAmount(), 0);
  EXPECT_EQ(Amounts(*ship.m_pCargoList), std::vector{300});
}
