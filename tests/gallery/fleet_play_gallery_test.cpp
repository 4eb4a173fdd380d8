// Fleets as they are played, from the order in port to the last mile: "gallery_play_*.png".
#include "combat/naval/shore_bombardment_dialog.h"
#include "combat/naval/shore_bombardment_layout.h"
#include "data/forces/air_list.h"
#include "data/world/carry.h"
#include "doc/work/plot_work.h"
#include "frame/play_on.h"
#include "gallery/campaign_play.h"
#include "orders/air/air_plan_dialog.h"
#include "orders/fleet/fleet_rows_layout.h"
#include "orders/fleet/minefield_layout.h"
#include "orders/fleet/sea_supply_dialogs.h"
#include "orders/fleet/sea_supply_layout.h"
#include "orders/loading/cargo_layout.h"
#include "orders/loading/ship_orders_layout.h"

namespace {

// Buttons of the command window, and rows of the lists that they open.
enum { kAtSea = 1, kOverLand = 3 };
// kLoad counts on to 2, and kRutes skips a row. The number passed to Order must match the place in
// the list.
enum { kLeavePort = 1, kLoad, kRutes = 4 };
enum { kNewFleet = 1 };
enum { kSail = 1 };
// The answers that follow kSail: row 1 takes on supplies before the voyage, row 2 sails at once.
enum { kSupplyFirst = 1, kNoSupply };
enum { kBombard = 2 };
// Buttons while a way is plotted.
enum { kGoOn, kIntoPort, kStayThere };

// Plays whole turns through the real windows. Order, ClickMap and PressOrder give the orders,
// Follow reads on through what comes of them, and PassTurn goes on to the next operations phase.
// Decide answers the windows that need more than the usual key.
class FleetPlay : public CampaignPlay {
 protected:
  // As a member it is in place before SetUp runs and stays until the fixture is destroyed.
  const CRestingAllies m_allies;

  void SetUp() override {
    CampaignPlay::SetUp();
    // The text is noted before the box opens, so Decide can read the question while it is still on
    // the screen. The box itself is real and waits for the player's key.
    SetAnswerer([this](const CQuestion& question) {
      m_aTold.push_back(question.strText);
      return CMessageBoxDlg(nullptr, question).DoModal();
    });
  }

  // The name must exist in the campaign, as the result is dereferenced unchecked.
  CForce& Fleet(const char* pszName) { return *m_doc.GetForceArray().FindByName(pszName); }

  // As far as the fleet gets this turn.
  CPoint Towards(CPoint from, CPoint to) {
    // The range is in kilometres and the distance in map units, hence the factor. With 300 km of
    // range and a way of 600 km the share is 0.5, so from x = 100 to x = 200 it gives 150. A plot
    // must be open, since the range is read from it.
    const double dShare = 1.0 * m_doc.Work().m_pPlot->m_nPlotRange / (PointDistance(from, to) * kKmPerMapUnit);
    // Returns the target itself, not a computed point, so a caller can compare for equality to see
    // whether the fleet arrives.
    if (dShare >= 1) return to;
    return {static_cast<int>(from.x + (to.x - from.x) * dShare), static_cast<int>(from.y + (to.y - from.y) * dShare)};
  }

  // ---- what comes of it

  bool Decide(CPlayer& player, CWnd& window) override {
    // The automatic choice fills in the amounts, and the picture is taken before they are carried
    // out, because the last click ends the dialog.
    if (dynamic_cast<CSeaSupplyDlg*>(&window)) {
      player.Click(window, RectCenter(kSeaSupplyAuto.place));
      player.Key(kKeyEnter);
      player.SaveScreen("gallery_play_" + m_strName + "_supplied.png");
      player.Click(window, RectCenter(kSeaSupplyExecute.place));
      return true;
    }
    if (dynamic_cast<CShipCannonTacticsDlg*>(&window)) {
      player.Click(window, RectCenter(DistanceChoiceRow(4).place));
      return true;
    }
    if (dynamic_cast<CAirPlanDlg*>(&window)) {  // nobody looks ahead
      player.Key(kKeyEscape);
      return true;
    }
    // His fleets stay together, and a storm doesn't stop them.
    const auto isAsked = [&](const char* psz) {
      // Looks at the latest question alone, which is the one in the open box.
      return !m_aTold.empty() && m_aTold.back().find(psz) != std::string::npos;
    };
    const bool bNo =
        dynamic_cast<CMessageBoxDlg*>(&window) && (isAsked("解散しますか") || isAsked("移動を停止しますか"));
    // For other questions the result is false, and the caller goes on with its usual key.
    if (bNo) player.Type("n");
    return bNo;
  }
  void Follow(CPlayer& player, const std::string& strName) {
    // Set before reading on, because Decide builds the name of the supply picture from it.
    m_strName = strName;
    ReadOn(player, strName);
  }

  // He passes all phases up to his next operations.
  void PassTurn(CPlayer& player) {
    // The loop also starts in an operations phase, so only a changed date shows that a turn has
    // passed.
    const int nDate = Header().m_nDate;
    // Four things must hold together: a new date, the operations phase, no order still running and
    // no dialog above the main frame. The 4000 rounds keep a stuck game from hanging the test.
    for (int i = 0; i < 4000 && !(Header().m_nDate != nDate && Header().m_nPhase == kPhaseOperations && IsOrderOver() &&
                                  &player.GetWindow() == &m_frame);
         ++i) {
      if (!Decide(player, player.GetWindow())) PressOn(player, m_frame);
      player.Wait(100);
    }
    // Leaves this method alone when it fails; the test that called it goes on.
    ASSERT_NE(Header().m_nDate, nDate);
    // A new turn may bring new weather, so it is made fine again after each one, which keeps
    // storms out of the next orders.
    m_doc.GetWeather().m_aStates.fill(kFine);
    Header().m_bAlliedPanic = true;
  }

  // The texts of the questions and messages in the order they appeared; the last one belongs to
  // the box opened last.
  std::vector<std::string> m_aTold;
  std::string m_strName;
};

}  // namespace

// Loads the aircraft, is refused a departure in the same turn, then sails south turn by turn and
// takes on supplies once on the way. At the end the fleet must lie in the target port with no
// fewer aircraft than at first, and at least one tanker must have given oil.
TEST_F(FleetPlay, CarriersSupplyAtSeaAndReachTheSouth) {
  CForce& fleet = Fleet("機動部隊");
  CBase &kure = Base("呉"), &truk = Base("ﾄﾗｯｸ");
  // A fleet in port has a link to its base and no position of its own; at sea the link is null,
  // which the checks below rely on.
  fleet.m_pLink = &kure;
  fleet.m_ptPos = kUnsetPoint;
  // Counted before half of them go ashore, so the later checks require that the loading brings
  // them back.
  const int nAircraft = fleet.GetShips().GetCarrierAircraftTotal();
  for (CAirEntry& entry : *m_doc.GetShipArray().FindByName("赤城")->m_pAirList) {
    // The division rounds down: of 21 aircraft 10 go ashore and 11 stay, so none are lost.
    const int nAshore = entry.m_nReady / 2;
    kure.m_AirList.Of(entry.m_pType).m_nReady += nAshore;
    entry.m_nReady -= nAshore;
  }
  const CShipArray tankers =
      fleet.GetShips().Select([](const CShip& ship) { return ship.m_pClass->m_nType == kTanker; });
  // Filled to the brim, so that less than a full cargo at the end proves that oil was given away.
  for (CShip* p : tankers) p->FillHeavyOilCargo();

  m_desktop.Play([&](CPlayer& player) {
    constexpr int kAircraft = 2;
    Order(player, fleet, kAtSea, {kLoad});
    player.Click(player.GetWindow(), RectCenter(kShipOrderButtons[kAircraft].bulk.place));
    player.SaveScreen("gallery_play_carriers_loaded.png");
    player.Click(player.GetWindow(), RectCenter(kShipOrdersOk.place));
    Follow(player, "carriers_load");
    EXPECT_GE(fleet.GetShips().GetCarrierAircraftTotal(), nAircraft);
    // In the same turn as the loading, so the order must be refused. After the next PassTurn the
    // same order goes through.
    Order(player, fleet, kAtSea, {kLeavePort});
    player.SaveScreen("gallery_play_carriers_refused.png");
    EXPECT_EQ(m_aTold.back(), "移動済艦あり 出港不可") << "loading has taken the turn";
    player.Key(kKeyEnter);
    PassTurn(player);

    Order(player, fleet, kAtSea, {kLeavePort});
    player.Key(kKeyEnter);
    player.Type("1");
    const CPoint channel{462, 219};
    ClickMap(player, channel);
    PressOrder(player, kGoOn);
    // Worked out after the first leg is confirmed, so it uses the range the plot holds at that
    // moment.
    ClickMap(player, Towards(channel, truk.m_ptPos));
    PressOrder(player, kStayThere);
    Follow(player, "carriers_leave");
    ASSERT_FALSE(fleet.m_pLink);
    // Ends as soon as the link is set, which means the fleet is in port. Six turns are the limit,
    // and the check after the play catches a fleet that is still at sea.
    for (int i = 0; !fleet.m_pLink && i < 6; ++i) {
      PassTurn(player);
      // Supplies are taken on the first turn at sea alone; this opens the dialog that Decide
      // handles.
      Order(player, fleet, kAtSea, {kSail, i == 0 ? kSupplyFirst : kNoSupply});
      const CPoint next = Towards(fleet.m_ptPos, truk.m_ptPos);
      const bool bArrives = next == truk.m_ptPos;
      ClickMap(player, next);
      player.SaveScreen("gallery_play_carriers_way" + std::to_string(i) + ".png");
      // A leg that reaches the port ends with another order than one that stops at sea, and it
      // brings one more window to confirm.
      PressOrder(player, bArrives ? kIntoPort : kStayThere);
      if (bArrives) player.Key(kKeyEnter);
      Follow(player, "carriers_sea" + std::to_string(i));
    }
  });
  EXPECT_EQ(fleet.m_pLink, &truk);
  EXPECT_GE(fleet.GetShips().GetCarrierAircraftTotal(), nAircraft);
  EXPECT_TRUE(std::ranges::any_of(tankers, [](const CShip* p) {
    return p->m_pCargoList->GetHeavyOilQuantity() < p->m_pClass->m_nCargo;
  })) << "they have given some of it";
}

// Loads four kinds of units and ammunition, then sails to a point off the coast that takes several
// turns to reach. The order is given once; the later turns carry the fleet on without a new one.
TEST_F(FleetPlay, TroopsEmbarkAndLieOffTheCoast) {
  CForce& fleet = Fleet("馬来上陸船団");
  const CPoint cape{295, 388}, offTheCoast{244, 428};
  m_desktop.Play([&](CPlayer& player) {
    // Rows are counted from 0, and the heights are in pixels. A click goes 10 pixels below the top
    // of a row: the seventh ship lies at 10 + 6 * 19 = 124.
    constexpr int kCargo = 0, kFirstTransport = 6, kRowHeight = 19;
    constexpr int kInfantry = 0, kGuns = 2, kTrucks = 6, kHorsemen = 7, kUnitHeight = 18;
    Order(player, fleet, kAtSea, {kLoad});
    // Kept because this window stays open beneath the cargo window and is needed again for its own
    // OK button.
    CWnd& orders = player.GetWindow();
    player.Click(orders, RectCenter(kShipOrderButtons[kCargo].spot.place));
    player.Click(orders, kShipOrdersList.TopLeft() + CPoint{40, 10});
    player.Key(kKeySpace);
    // The first ship in the list can't take cargo, so the test must see the refusal before it goes
    // on to a transport.
    EXPECT_EQ(m_aTold.back(), "積荷揚搭不可") << "it sweeps mines";
    player.Key(kKeyEnter);
    player.Click(orders, kShipOrdersList.TopLeft() + CPoint{40, 10 + kFirstTransport * kRowHeight});
    player.Key(kKeySpace);
    CWnd& cargo = player.GetWindow();
    for (const int nRow : {kInfantry, kGuns, kTrucks, kHorsemen}) {
      // The same reckoning with the height of a unit row: row 7 lies at 10 + 18 * 7 = 136.
      player.MoveTo(cargo, kCargoLoadLayout.portUnits.TopLeft() + CPoint{40, 10 + kUnitHeight * nRow});
      player.DoubleClick();
      player.Type("8");
      player.Key(kKeyEnter);
    }
    player.Click(cargo, RectCenter(kCargoLoadLayout.Material(kCargoLoadLayout.nAmount, kAmmunition)));
    player.Type("300");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_play_troops_ship.png");
    player.Click(cargo, RectCenter(kCargoLoadOk.place));
    player.SaveScreen("gallery_play_troops_port.png");
    player.Click(orders, RectCenter(kShipOrdersOk.place));
    Follow(player, "troops_load");

    // Loading takes up the turn, so the fleet can't leave before the next one.
    PassTurn(player);
    Order(player, fleet, kAtSea, {kLeavePort});
    player.Key(kKeyEnter);
    player.Type("4");
    ClickMap(player, cape);
    PressOrder(player, kGoOn);
    ClickMap(player, offTheCoast);
    player.SaveScreen("gallery_play_troops_way.png");
    PressOrder(player, kStayThere);
    Follow(player, "troops_leave");
    EXPECT_NE(fleet.m_ptPos, offTheCoast) << "too far for one turn";
    PassTurn(player);
    PassTurn(player);
    ClickMap(player, fleet.m_ptPos);
    player.SaveScreen("gallery_play_troops_there.png");
  });
  EXPECT_EQ(fleet.m_ptPos, offTheCoast);
  EXPECT_TRUE(m_doc.GetBaseArray().GetBasesNear(fleet.m_ptPos).Contains(&Base("ｺﾀﾊﾞﾙ")));
  CCarryList& cargo = *m_doc.GetShipArray().FindByName("神州丸")->m_pCargoList;
  CLandList units;
  cargo.FillLandUnits(units);
  // One entry for each of the four rows loaded above.
  EXPECT_EQ(units.GetListSize(), 4);
  EXPECT_EQ(cargo.GetAmmunitionQuantity(), 300);
}

// Saves a route first, then founds a fleet that sails along it. After the first order the turns
// are merely passed, and the convoy has to reach its port alone.
TEST_F(FleetPlay, AConvoySailsByItselfEveryTurn) {
  CBase &sasebo = Base("佐世保"), &sanya = Base("三亜");
  CForce* pConvoy = nullptr;
  m_desktop.Play([&](CPlayer& player) {
    Order(player, sasebo, kAtSea, {kRutes});
    player.Key(kKeyEnter);
    ClickMap(player, {342, 299});
    PressOrder(player, kGoOn);
    // The click is one map unit off the base's own point, and the leg still ends with the order to
    // enter port.
    ClickMap(player, sanya.m_ptPos + CPoint{0, 1});
    player.SaveScreen("gallery_play_convoy_plot.png");
    PressOrder(player, kIntoPort);
    player.Key(kKeyEnter);

    Order(player, sasebo, kAtSea, {kLeavePort, kNewFleet});
    player.Click(player.GetWindow(), RectCenter(FleetRowsButton(0, 0).place));
    player.SaveScreen("gallery_play_convoy_ships.png");
    for (int i = 0; i < 3; ++i) player.Key(kKeyEnter);
    player.Type("3");
    player.Key(kKeyDown);
    player.SaveScreen("gallery_play_convoy_route.png");
    player.Key(kKeyEnter);
    Follow(player, "convoy");
    // The name was accepted as proposed with Enter, so the convoy is found under that name.
    pConvoy = m_doc.GetForceArray().FindByName("日本軍第1艦隊");
    // A failure here leaves the lambda alone, so the pointer is checked again after the play
    // before it is used.
    ASSERT_TRUE(pConvoy);
    for (int i = 0; i < 4 && !pConvoy->m_pLink; ++i) {
      const CPoint before = pConvoy->m_ptPos;
      ClickMap(player, before);
      player.SaveScreen("gallery_play_convoy_turn" + std::to_string(i) + ".png");
      PassTurn(player);
      // Both sides must agree: the position stays the same in round 0 and has to change in each
      // later round.
      EXPECT_EQ(pConvoy->m_ptPos == before, i == 0) << "only on the first day it has moved already";
    }
  });
  ASSERT_TRUE(pConvoy);
  EXPECT_EQ(pConvoy->m_pLink, &sanya);
}

// Sends five empty tankers along a saved route, loads them with crude oil, brings them back by the
// reverse route and unloads them. The check at the end compares the exact amount that arrives.
TEST_F(FleetPlay, TankersFetchTheOilOfTheSouth) {
  CBase &kure = Base("呉"), &palembang = Base("ﾊﾟﾚﾝﾊﾞﾝ");
  palembang.m_nSide = kSideJapan;
  palembang.m_LandList = Base("奉天").m_LandList;  // else the Allies are soon back
  palembang.m_StockNotMoved.SetAmount(kAmmunition, 100000);
  palembang.m_StockNotMoved.SetAmount(kCrudeOil, 100000);
  kure.m_StockMoved.SetAmount(kCrudeOil, 0);
  CForce& convoy = Gather("油槽船団", kSideJapan, kUnsetPoint, {});
  convoy.m_pLink = &kure;
  const CShipArray tankers = m_doc.GetShipArray().GetJapaneseShips().Select(
      [](const CShip& ship) { return ship.m_pClass->m_nType == kTanker && ship.m_pClass->m_nCargo > 0; });
  // The ships are moved by their location and emptied, so that whatever is unloaded at the end was
  // loaded on this voyage.
  for (CShip* p : tankers.GetFirst(5)) {
    p->m_pLocation = &convoy;
    p->m_pCargoList->RemoveAll();
  }
  // Begins and ends at the two ports, so the same list read backwards serves for the way home.
  const std::vector<CPoint> aWay{kure.m_ptPos, {447, 256}, {371, 335}, {263, 493}, {265, 496}, {263, 499}};

  m_desktop.Play([&](CPlayer& player) {
    const auto saveRute = [&](CBase& from, std::vector<CPoint> aPoints) {
      Order(player, from, kAtSea, {kRutes});
      player.Key(kKeyEnter);
      // Starts at 1, because the plot already begins at the port in element 0. The last point gets
      // no kGoOn: its picture is taken first, and then the order to enter port closes the route.
      for (size_t i = 1; i < aPoints.size(); ++i) {
        ClickMap(player, aPoints[i]);
        if (i + 1 < aPoints.size()) PressOrder(player, kGoOn);
      }
      // The comparison becomes a number in the file name: 1 for the route out, 0 for the route
      // home.
      player.SaveScreen("gallery_play_oil_plot_" + std::to_string(&from == &kure) + ".png");
      PressOrder(player, kIntoPort);
      player.Key(kKeyEnter);
    };
    const auto sail = [&](const std::string& strName) {
      Order(player, convoy, kAtSea, {kLeavePort});
      player.Key(kKeyEnter);
      player.Type("3");
      player.Key(kKeyDown);
      player.SaveScreen("gallery_play_" + strName + "_route.png");
      player.Key(kKeyEnter);
      Follow(player, strName);
      // Stops once the convoy has a port, after nine turns at most. The turn after that is passed
      // in port before the next order is given.
      for (int i = 0; i < 9 && !convoy.m_pLink; ++i) PassTurn(player);
      PassTurn(player);
    };
    const auto orderShips = [&](int nButton, const char* pszKeys, const std::string& strName) {
      Order(player, convoy, kAtSea, {kLoad});
      // The bulk button opens a choice for the ships together, and the keys pick from it. An empty
      // string types nothing, and Enter takes what is already selected.
      player.Click(player.GetWindow(), RectCenter(kShipOrderButtons[nButton].bulk.place));
      player.Type(pszKeys);
      player.SaveScreen("gallery_play_" + strName + "_choice.png");
      player.Key(kKeyEnter);
      player.SaveScreen("gallery_play_" + strName + ".png");
      player.Click(player.GetWindow(), RectCenter(kShipOrdersOk.place));
      Follow(player, strName);
      PassTurn(player);
    };
    constexpr int kLoadCargo = 0, kUnloadCargo = 1;
    saveRute(kure, aWay);
    // Reversed, the list starts at the far end, which is the element that saveRute skips.
    saveRute(palembang, {aWay.rbegin(), aWay.rend()});
    sail("oil_out");
    // Stops the play here if the convoy is elsewhere, since the loading would then be ordered in
    // the wrong port.
    ASSERT_EQ(convoy.m_pLink, &palembang);
    orderShips(kLoadCargo, "O", "oil_load");
    sail("oil_home");
    ASSERT_EQ(convoy.m_pLink, &kure);
    orderShips(kUnloadCargo, "", "oil_unload");
  });
  // Five tankers with 16000 each make 80000. The sum holds only if the first five tankers found
  // each have that capacity and were filled.
  EXPECT_EQ(kure.m_StockNotMoved.GetAmount(kCrudeOil), 5 * 16000);
}

// Compares the total steps of the ships around each danger: the storm must lower them, and then so
// must the mines and guns.
TEST_F(FleetPlay, AFleetMeetsATyphoonAndAMinefield) {
  CForce& fleet = Fleet("ﾐｯﾄﾞｳｪｰ破壊隊");
  CBase& midway = Base("ﾐｯﾄﾞｳｪｰ");
  midway.m_nSeaMines = 600;
  // Setting the location is enough to make the ship a part of the fleet; the name must exist.
  const auto join = [&](const char* psz) { m_doc.GetShipArray().FindByName(psz)->m_pLocation = &fleet; };
  join("比叡");
  join("霧島");
  const auto strength = [&] { return fleet.GetShips().GetTotalSteps(); };
  // Taken after both ships have joined, or their steps would hide the losses in the storm.
  const int nUndamaged = strength();
  m_desktop.Play([&](CPlayer& player) {
    // Set before the order, because the sailing is carried out in the same turn. The area is
    // looked up from the position of the base.
    m_doc.GetWeather().m_aStates[CWeather::GetAreaAt(midway.m_ptPos)] = kTyphoon;
    Order(player, fleet, kAtSea, {kSail, kNoSupply});
    ClickMap(player, midway.m_ptPos + CPoint{-2, 0});
    PressOrder(player, kStayThere);
    Follow(player, "storm");
    EXPECT_LT(strength(), nUndamaged);
    // PassTurn isn't used in this test, so the storm has to be cleared by hand before the
    // bombardment.
    m_doc.GetWeather().m_aStates.fill(kFine);

    join("掃海艇1号");
    // Measured again after the minesweeper has joined, so that its own steps don't cover up the
    // losses from mines.
    const int nInTheStorm = strength();
    Order(player, fleet, kOverLand, {kBombard});
    player.Key(kKeyDown);
    player.Key(kKeyEnter);
    player.Key(kKeyEscape);
    EXPECT_EQ(Title(player), "機雷原") << "he must choose";
    player.SaveScreen("gallery_play_mines.png");
    player.Click(player.GetWindow(), RectCenter(MinefieldButton(1).place));
    Follow(player, "bombardment");
    EXPECT_TRUE(m_seen.contains("艦砲射撃"));
    EXPECT_LT(strength(), nInTheStorm) << "by mines and coast guns";
    EXPECT_TRUE(fleet.m_bLandOperationDone);
  });
}

// Two short legs that the fleet finishes in one turn, this time given on the large map. The points
// are the same kind of map coordinates as in the other tests.
TEST_F(FleetPlay, TheSameOnTheLargeMap) {
  CForce& fleet = Fleet("南遣艦隊");
  const CPoint first{300, 345}, last{320, 350};
  m_desktop.Play([&](CPlayer& player) {
    // Opened before the order, so that the settings, the choice and the plot all appear above the
    // large map.
    player.Start([&] { OpenLargeMap(Base("三亜").m_ptPos); });
    Order(player, fleet, kAtSea, {kLeavePort});
    player.SaveScreen("gallery_play_large_settings.png");
    player.Key(kKeyEnter);
    player.SaveScreen("gallery_play_large_kinds.png");
    player.Type("1");
    ClickMap(player, first);
    PressOrder(player, kGoOn);
    ClickMap(player, last);
    player.SaveScreen("gallery_play_large_plot.png");
    PressOrder(player, kStayThere);
    Follow(player, "large_sail");
  });
  EXPECT_EQ(fleet.m_ptPos, last);
}
