/*
 * Checks the rules for loading, unloading, replenishing and mine laying without a window. A
 * CShipOrders object works on the ships directly and keeps its own copy of the port's stock.
 * Confirm makes the orders final; without it the destructor takes them back, so many tests put the
 * object in a block of its own. Amounts are cut to what is possible instead of being refused. Bulk
 * orders go through the ships one after the other by the same rules, and a random test at the end
 * checks that nothing appears or vanishes.
 */
#include "doc/campaign_files.h"
#include "doc/ship_removal.h"
#include "loading/ship_orders_fixture.h"

TEST_F(ShipOrders, TellWhyAShipIsRefused) {
  // Asks for one fresh ship of the given class after change has altered it, so no case depends on
  // the one before. nullptr means that the transfer is allowed.
  const auto refusal = [&](EShipTransfer transfer, CClass& type, auto change) {
    CShip& ship = AddShip(type, &port);
    change(ship);
    return CheckTransfer(ship, transfer);
  };
  const auto asItIs = [](CShip&) {};
  const auto moved = [](CShip& ship) { ship.SetMoved(); };
  const auto damaged = [](CShip& ship) { ship.m_nUpper = 0; };
  EXPECT_STREQ(refusal(kLoadCargo, merchant, asItIs), nullptr);
  EXPECT_STREQ(refusal(kLoadCargo, merchant, moved), "移動済");
  EXPECT_STREQ(refusal(kLoadCargo, merchant, damaged), "損傷艦積荷搭載不可");
  // The carrier has no hold at all, and that is asked before its damage, so the text differs from
  // that of the merchant.
  EXPECT_STREQ(refusal(kLoadCargo, carrier, damaged), "積荷揚搭不可") << "repairs wouldn't help it";
  EXPECT_STREQ(refusal(kUnloadCargo, merchant, asItIs), "積荷非搭載");
  EXPECT_STREQ(refusal(kLoadAircraft, merchant, asItIs), "航空機揚搭不可");
  EXPECT_STREQ(refusal(kLoadAircraft, carrier, damaged), "上部規模０の為搭載不可");
  EXPECT_STREQ(refusal(kUnloadAircraft, carrier, asItIs), "航空機非搭載");
  EXPECT_STREQ(refusal(kReplenish, carrier, moved), "移動済");
  EXPECT_STREQ(refusal(kLoadMidgets, carrier, asItIs), "甲標的揚搭不可");
  // Midgets may be loaded by a ship that has moved, unlike cargo.
  EXPECT_STREQ(refusal(kLoadMidgets, submarine, moved), nullptr);
  EXPECT_STREQ(refusal(kUnloadMidgets, submarine, [](CShip& ship) { ship.m_nMidgetSubmarines = 0; }), "甲標的未搭載");
  EXPECT_STREQ(refusal(kLayMines, mineLayer, moved), "移動済");
  // Both reasons apply here, and missing ammunition is named first.
  EXPECT_STREQ(refusal(kLayMines, mineLayer, [](CShip& ship) { ship.SetMoved(), ship.ClearAmmunition(); }), "残弾なし");
  // An unfinished ship is refused before its abilities are looked at: the carrier can't hold cargo
  // or midgets, yet the text is the same.
  for (const EShipTransfer transfer : {kLoadCargo, kUnloadAircraft, kReplenish, kUnloadMidgets})
    EXPECT_STREQ(refusal(transfer, carrier, [](CShip& ship) { ship.m_bUnderConstruction = true; }), "未竣工艦揚搭不可");
}

TEST_F(ShipOrders, CutAmountsToWhatThereIsAndWhatFindsRoom) {
  CShip& first = AddShip(merchant, &port);
  CShip& second = AddShip(merchant, &port);
  CShip& third = AddShip(carrier, &port);
  // Leaves room for 30 iron in the stock to which unloaded goods go. Of the 100 aboard, 70 must
  // therefore stay in the ship.
  port.m_StockMoved.SetAmount(kIron, CMaterial::kStandardCap - 30);
  second.AddCargo(Cargo(kIron, 100));
  third.m_nHeavyOil = 200;
  third.m_aSalvos[0] = 0;
  // One less than the ship needs, so it gets no ammunition.
  port.m_StockNotMoved.SetAmount(kAmmunition, third.GetAmmunitionNeeded() - 1);
  CShipOrders orders(doc, port);
  // A transfer succeeds even when its amount is cut, here from 999 to the 50 that are ready.
  EXPECT_TRUE(orders.Transfer(first, kLoadCargo, Cargo(kCargoLandUnit, 999, &infantry)));
  EXPECT_TRUE(orders.Transfer(second, kUnloadCargo, Cargo(kIron, 100)));
  CCarryList supply = Cargo(kHeavyOil, 5000);
  supply.Add(kAmmunition, 1);
  EXPECT_TRUE(orders.Transfer(third, kReplenish, supply));
  EXPECT_EQ(first.m_pCargoList->GetAt(0).m_nQuantity, 50) << "the others have moved";
  EXPECT_EQ(second.m_pCargoList->GetAt(0).m_nQuantity, 70);
  // From 200 up to a full tank of 1000, though 5000 were asked for.
  EXPECT_EQ(third.m_nHeavyOil, 1000);
  EXPECT_EQ(third.m_aSalvos[0], 0) << "ammunition is given in full or not at all";
  EXPECT_FALSE(orders.Transfer(first, kReplenish, supply)) << "one order in a turn";
}

TEST_F(ShipOrders, LandingShipsUnloadOnceAfterTheirVoyage) {
  CShip& ship = AddShip(landingShip, &port);
  ship.AddCargo(Cargo(kCargoLandUnit, 20, &infantry));
  // A merchant would be refused from here on; the landing ship still has one unloading left.
  ship.SetMoved();
  CShipOrders orders(doc, port);
  EXPECT_TRUE(orders.Transfer(ship, kUnloadCargo, Cargo(kCargoLandUnit, 5, &infantry)));
  // 15 units are still aboard, so the refusal comes from the order already given and not from an
  // empty hold.
  EXPECT_STREQ(CheckTransfer(ship, kUnloadCargo), "揚陸実行済");
  orders.TakeBack(ship);
  EXPECT_STREQ(CheckTransfer(ship, kUnloadCargo), nullptr);
  // Taking back the one order leaves nothing to confirm.
  EXPECT_FALSE(orders.HasTransfers());
}

TEST_F(ShipOrders, MinesGoWithTheirOrders) {
  CShip& ship = AddShip(mineLayer, &port);
  port.m_nSeaMines = 995;
  {
    CShipOrders orders(doc, port);
    EXPECT_TRUE(orders.LayMines(ship));
    // 20 mines are laid, but a port holds 999 at most.
    EXPECT_EQ(port.m_nSeaMines, 999);
    orders.TakeBack(ship);
    // TakeBack subtracts the full 20 of the ship from 999. TakeAllBack returns to the 995 from
    // before the orders.
    EXPECT_EQ(port.m_nSeaMines, 979);
    orders.TakeAllBack();
    EXPECT_EQ(port.m_nSeaMines, 995);
    EXPECT_TRUE(orders.LayMines(ship)) << "after a new beginning, too";
  }
  // The block has ended without Confirm, so the second laying is undone as well and the salvos
  // return.
  EXPECT_EQ(port.m_nSeaMines, 995);
  EXPECT_EQ(ship.m_aSalvos[1], 3);
}

TEST_F(ShipOrders, MidgetSubmarinesStayWhereTheyWent) {
  CShip& ship = AddShip(submarine, &port);
  CShip& other = AddShip(submarine, &port);
  ship.m_nMidgetSubmarines = other.m_nMidgetSubmarines = ship.m_nHeavyOil = 0;
  {
    CShipOrders orders(doc, port);
    // A normal order in the same session, to show the difference: its oil is taken back at the
    // end, the midgets aren't.
    EXPECT_TRUE(orders.Transfer(ship, kReplenish, Cargo(kHeavyOil, 10)));
    orders.LoadMidgets(ship, 7);
    EXPECT_EQ(ship.m_nMidgetSubmarines, 0) << "no railway brings them";
    // Whether there is a railway depends on the name of the port and is asked at each call, so the
    // new name counts at once.
    port.m_strName = "東京";
    orders.LoadMidgets(ship, 7);
    EXPECT_EQ(ship.m_nMidgetSubmarines, 1) << "it has room for one";
    // The midget goes straight to the other ship. One has left the stock of 10, not the 7 asked
    // for.
    orders.PassMidgets(ship, other, 1);
  }
  EXPECT_EQ(ship.m_nMidgetSubmarines, 0);
  EXPECT_EQ(ship.m_nHeavyOil, 0);
  EXPECT_EQ(other.m_nMidgetSubmarines, 1);
  EXPECT_EQ(doc.GetSinarioHeader().m_nMidgetSubStock, 9);
}

TEST_F(ShipOrders, SurviveTheLossOfShipsAndOfThePort) {
  CShip& first = AddShip(merchant, &port);
  CShip& second = AddShip(merchant, &port);
  CShipOrders orders(doc, port);
  // Gives both ships a load, so there is something to undo when one of them and then the port
  // disappear.
  orders.LoadInBulk(kAllShips, kIron);
  DeleteShip(doc, &first);
  EXPECT_EQ(orders.GetShips().GetSize(), 1);
  orders.TakeBack(first);
  orders.Sort(CShipOrders::kByLocation);
  doc.RemoveBase(0);
  // The orders notice the loss themselves. From here on they have no port, and further calls must
  // do nothing instead of reaching for it.
  EXPECT_EQ(orders.GetPort(), nullptr);
  EXPECT_FALSE(orders.Transfer(second, kUnloadFuel, Cargo(kHeavyOil, 1)));
  orders.ReplenishInBulk(kAllSupplied, kEvenly, kAllSupplies);
  orders.Confirm();
  // Losing the port has taken back the bulk load, and Confirm couldn't make it final any more.
  EXPECT_TRUE(second.IsNotMoved());
  EXPECT_TRUE(second.m_pCargoList->IsEmpty());
}

// ---- in bulk

TEST_F(ShipOrders, FillShipsInTheirOrderUntilThePortIsEmpty) {
  CShip& damaged = AddShip(merchant, &port);
  damaged.m_nUpper = 0;
  CShip& dry = AddShip(landingShip, &port);  // carries no oil
  // Built in a lambda because the ships are added without a place and have to be sent to the port
  // before the array becomes const.
  const CShipArray ships = [&] {
    CShipArray added = AddShips(3, merchant);
    added.SetLocation(&port);
    return added;
  }();
  // 700 in a hold of 500 leaves less than no room, which must not turn into a negative load.
  ships[0]->AddCargo(Cargo(kIron, 700));  // more than it can hold
  port.m_StockNotMoved.SetAmount(kHeavyOil, 600);
  CShipOrders orders(doc, port);
  orders.LoadInBulk(kMerchants, kHeavyOil);
  EXPECT_EQ(ships[0]->GetCargoHeavyOil(), 0);
  // The 600 oil fills the first ship with room and leaves 100 for the next.
  EXPECT_EQ(ships[1]->GetCargoHeavyOil(), 500);
  EXPECT_EQ(ships[2]->GetCargoHeavyOil(), 100);
  // Ships that got nothing keep their order for this turn.
  EXPECT_TRUE(damaged.IsNotMoved() && dry.IsNotMoved() && ships[0]->IsNotMoved());
  EXPECT_EQ(orders.GetStock().m_NotMoved.GetHeavyOilAmount(), 0);
}

TEST_F(ShipOrders, UnloadAsManyUnitsAsTheBaseHolds) {
  CShip& first = AddShip(merchant, &port);
  CShip& second = AddShip(merchant, &port);
  for (CShip* p : {&first, &second}) {
    p->AddCargo(Cargo(kCargoLandUnit, 40, &infantry));
    p->AddCargo(Cargo(kCargoLandUnit, 60, &rear));
    p->AddCargo(Cargo(kIron, 10));
  }
  port.m_LandList.Of(&infantry).m_nReady = port.GetLandCapacity() - 20 - 50;  // 20 have moved: room for 50
  // Rear units don't take up room in the base, but their used count has a limit. 100 fit in, and
  // 120 are aboard.
  port.m_LandList.Of(&rear).m_nUsed = CLandList::kMaxUnits - 100;
  CShipOrders orders(doc, port);
  orders.UnloadInBulk(kAllShips, kLandUnitsOnly);
  EXPECT_EQ(orders.GetStock().m_Lands.GetTotalExceptRear(), port.GetLandCapacity());
  const auto unitsLeft = [](const CShip& ship, const CLand& land) {
    const int i = ship.m_pCargoList->Find(kCargoLandUnit, &land);
    return i < 0 ? 0 : ship.m_pCargoList->GetAt(i).m_nQuantity;
  };
  // Room for 50 takes 40 from the first ship and 10 from the second, which keeps 30. Of the rear,
  // 60 and 40 go ashore and 20 stay.
  EXPECT_EQ(unitsLeft(first, infantry), 0);
  EXPECT_EQ(unitsLeft(second, infantry), 30);
  EXPECT_EQ(unitsLeft(second, rear), 20);
  // Iron isn't asked for and must still be there.
  EXPECT_GE(second.m_pCargoList->Find(kIron), 0);

  orders.TakeAllBack();
  // With the base over its limit the room is negative. The other cargo still goes ashore, so the
  // ship has moved, but its 40 infantry stay.
  port.m_LandList.Of(&infantry).m_nReady = port.GetLandCapacity() + 100;
  CShipOrders full(doc, port);
  full.UnloadInBulk(kAllShips, kAllCargo);
  EXPECT_TRUE(second.IsMoved());
  EXPECT_EQ(unitsLeft(second, infantry), 40) << "an overcrowded base takes nobody away";
}

TEST_F(ShipOrders, TopUpTheAircraftThatAShipCarries) {
  // Land-based, so it must not get onto a carrier although it is ready.
  CAir& bomber = doc.AddAir();
  bomber.m_nBasing = CAir::kLandBased;
  port.m_AirList.Of(&bomber).m_nReady = 5;
  CShip& ship = AddShip(carrier, &port);
  ship.m_pAirList->Of(&fighter).m_nReady = 30;
  CShip& empty = AddShip(carrier, &port);
  CShipOrders orders(doc, port);
  orders.LoadAircraftInBulk();
  // 30 aboard and room for 40 take 10 of the 60 in port. No second type joins them, and the empty
  // carrier gets none, as there is no type to top up.
  EXPECT_EQ(ship.GetAircraftAboard(), 40);
  EXPECT_EQ(ship.m_pAirList->GetListSize(), 1);
  EXPECT_TRUE(empty.IsNotMoved());
  EXPECT_EQ(orders.GetStock().m_Airs[0].m_nReady, 50);

  orders.Confirm();
  // Confirm has used up the turn of the ship; it gets another for the unloading below.
  ship.m_nState = kShipNotMoved;
  // Unloaded aircraft count as used, and that count has room for 4, so 36 of the 40 stay aboard.
  port.m_AirList.Of(&fighter).m_nUsed = CAirList::kMaxAircraft - 4;
  CShipOrders next(doc, port);
  // Neither of these two orders fits: the ship is a carrier, and it has no seaplanes aboard.
  next.UnloadAircraftInBulk(kAllButCarriers, kAllAircraft);
  next.UnloadAircraftInBulk(kCarriersOnly, kSeaplanes);
  EXPECT_TRUE(ship.IsNotMoved());
  next.UnloadAircraftInBulk(kCarriersOnly, kCarrierAircraft);
  EXPECT_EQ(ship.GetAircraftAboard(), 36) << "the port has room for 4 more";
}

TEST_F(ShipOrders, ReplenishByPriority) {
  CClass& large = AddClass(kBattleship);
  large.m_nUpper = 3000;
  // So many guns need more ammunition than the stocks below hold. As it is given in full or not at
  // all, this ship stays unarmed in all four cases.
  large.m_aWeapons[0].m_nCount = 200;
  CShip& small = AddShip(carrier, &port);
  CShip& big = AddShip(large, &port);
  CShip& last = AddShip(carrier, &port);
  const CShipArray ships = doc.GetShipArray().GetShipsAt(&port);
  struct CCase {
    EBulkPriority priority;
    int nOil, nAmmunition;
    std::vector<int> aOil;
    std::vector<bool> aArmed;
  };
  // Guns must be empty before the need is measured, or it would come out too small.
  const int nNeeded = [&] {
    for (CShip* p : ships) p->ClearAmmunition();
    return small.GetAmmunitionNeeded();
  }();
  // Ships stand in the order small, big, last, each with room for 1000 oil. Largest first gives
  // 1000 to the big one and the remaining 500 to the small one. Evenly splits 1501 into 500 each,
  // and the odd one goes to the first.
  const CCase kCases[] = {{kLargestFirst, 1500, 2 * nNeeded, {500, 1000, 0}, {true, false, true}},
                          {kSmallestFirst, 2500, 2 * nNeeded, {1000, 500, 1000}, {true, false, true}},
                          {kShortestRangeFirst, 1500, nNeeded, {1000, 500, 0}, {true, false, false}},
                          {kEvenly, 1501, 2 * nNeeded, {501, 500, 500}, {true, false, false}}};
  for (const CCase& test : kCases) {
    SCOPED_TRACE(test.priority);
    // Orders aren't confirmed, so each pass ends by taking them back, and the next finds the guns
    // empty again.
    for (CShip* p : ships) p->m_nHeavyOil = 0;
    port.m_StockNotMoved.SetAmount(kHeavyOil, test.nOil);
    port.m_StockNotMoved.SetAmount(kAmmunition, test.nAmmunition);
    CShipOrders orders(doc, port);
    orders.ReplenishInBulk(kAllSupplied, test.priority, kAllSupplies);
    for (int i = 0; i < ships.GetSize(); ++i) {
      EXPECT_EQ(ships[i]->m_nHeavyOil, test.aOil[i]) << i;
      EXPECT_EQ(ships[i]->FindUnfilledSlot() < 0, test.aArmed[i]) << i;
    }
  }
  EXPECT_EQ(big.m_nHeavyOil + last.m_nHeavyOil, 0);

  // The last ship has no oil and so the shortest range; the whole 300 goes to it.
  small.m_nHeavyOil = big.m_nHeavyOil = 500;
  port.m_StockNotMoved.SetAmount(kHeavyOil, 300);
  CShipOrders orders(doc, port);
  orders.ReplenishInBulk(kAllSupplied, kShortestRangeFirst, kFuelOnly);
  EXPECT_EQ(last.m_nHeavyOil, 300);
}

// ---- whatever the player orders

TEST_F(ShipOrders, NothingIsLostOrMadeWhateverIsOrdered) {
  CClass* const kTypes[] = {&merchant, &landingShip, &carrier, &mineLayer, &submarine};
  CForce& force = AddForce(&port);
  for (int i = 0; i < 40; ++i) {
    // Every third ship lies in the port itself and the others in a fleet there, with all five
    // classes in both places.
    CShip& ship = AddShip(*kTypes[i % 5], i % 3 ? static_cast<CBasePoint*>(&force) : &port);
    ship.m_nHeavyOil = Random(1001);
    ship.m_nLightOil = Random(101);
    ship.m_aSalvos[0] = Random(5);
    if (ship.m_pCargoList && i % 2) {
      ship.AddCargo(Cargo(Random(kMaterialCount), 1 + Random(200)));
      ship.AddCargo(Cargo(kCargoLandUnit, 1 + Random(20), &infantry));
    }
    if (ship.m_pAirList) ship.m_pAirList->Of(&fighter) = {{&fighter, Random(20), Random(20)}};
    if (Random(6) == 0) ship.SetMoved();
  }
  const CShipArray& ships = doc.GetShipArray();

  // All oil, materials, units and aircraft, wherever they are.
  const auto count = [&] {
    std::map<const void*, int> found;
    std::array<int, kMaterialCount> materials{};
    for (int i = 0; i < kMaterialCount; ++i) materials[i] = port.GetMaterialTotal(i);
    for (const CLandEntry& entry : port.m_LandList) found[entry.m_pType] += entry.GetTotal();
    for (const CAirEntry& entry : port.m_AirList) found[entry.m_pType] += entry.GetTotal();
    for (const CShip* p : ships) {
      materials[kHeavyOil] += p->m_nHeavyOil;
      materials[kLightOil] += p->m_nLightOil;
      if (p->m_pAirList)
        for (const CAirEntry& entry : *p->m_pAirList) found[entry.m_pType] += entry.GetTotal();
      if (!p->m_pCargoList) continue;
      for (const CCarryEntry& entry : *p->m_pCargoList)
        (entry.IsMaterial() ? materials[entry.m_nKind] : found[entry.m_pLand.Get()]) += entry.m_nQuantity;
    }
    // Guns use it up without keeping a number that could be added here, so it can't balance.
    materials[kAmmunition] = 0;  // guns are filled with it
    return std::pair(found, materials);
  };

  const auto orderAnything = [&](CShipOrders& orders) {
    for (int i = 0; i < 400; ++i) {
      CShip& ship = *ships[Random(ships.GetSize())];
      const auto transfer = static_cast<EShipTransfer>(1 + Random(kLayMines));
      switch (Random(12)) {
        case 0:
          orders.LoadInBulk(static_cast<EBulkShips>(Random(3)), Random(kMaterialCount));
          break;
        case 1:
          orders.UnloadInBulk(static_cast<EBulkShips>(Random(3)), static_cast<EBulkCargo>(Random(3)));
          break;
        case 2:
          // Both branches of the conditional need the same type, so the result of loading is cast
          // away.
          Random(2) ? static_cast<void>(orders.LoadAircraftInBulk())
                    : orders.UnloadAircraftInBulk(kCarriersAndOthers, kAllAircraft);
          break;
        case 3:
          orders.ReplenishInBulk(static_cast<EBulkSupplied>(Random(2)), static_cast<EBulkPriority>(Random(4)),
                                 static_cast<EBulkSupplies>(Random(3)));
          break;
        case 4:
          orders.Sort(static_cast<CShipOrders::ESort>(Random(2)));
          break;
        case 5:
          // Comes up once in 240 orders. If it were frequent, few orders would be left to check.
          if (Random(20) == 0) orders.TakeAllBack();
          break;
        case 6:
        case 7:
        case 8:
          orders.TakeBack(ship);
          break;
        default:
          if (transfer == kLayMines)
            orders.LayMines(ship);
          else if (transfer == kLoadAircraft || transfer == kUnloadAircraft)
            orders.Transfer(ship, transfer, Fighters(Random(50) - 5));
          else if (transfer != kLoadMidgets && Random(3))
            orders.Transfer(ship, transfer, Cargo(Random(kMaterialCount), Random(2000) - 100));
          else if (transfer != kLoadMidgets)
            orders.Transfer(ship, transfer, Cargo(kCargoLandUnit, Random(70) - 5, &infantry));
      }
    }
  };

  for (int i = 0; i < 10; ++i) {
    const CBytes before = StoreGame(doc);
    const auto all = count();
    {
      // Taken in turns from the fleet and from the port, since both ways of opening the orders
      // must undo them completely.
      CShipOrders orders(doc, i % 2 ? static_cast<CBasePoint&>(force) : port);
      orderAnything(orders);
    }
    // Compares the whole saved game, which also shows changes that count() doesn't cover.
    EXPECT_TRUE(StoreGame(doc) == before) << "not confirmed";

    CShipOrders orders(doc, port);
    orderAnything(orders);
    EXPECT_TRUE(orders.HasTransfers());
    orders.Confirm();
    EXPECT_EQ(count(), all);
    // Snapshots serve to take orders back; after Confirm none may remain.
    for (const CShip* p : ships) EXPECT_FALSE(p->HasSnapshot());
    // Lets the ships act again in the next pass, which starts from the loads this one has left.
    for (CShip* p : ships) p->m_nState = kShipNotMoved;
  }
}
