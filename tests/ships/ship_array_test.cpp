/*
 * Checks what is asked of groups of ships, and what a turn does to them. The first part covers
 * questions and orderings: who lies where, free names, limits, fuel, targets, places in the battle
 * line and the sequence of windows and lists. The second part runs the events that change ships,
 * namely repairs, typhoons and unloading. Arrays hold pointers to ships of the document, so a
 * change through one array shows in the others, and results are read from the ships themselves.
 */
#include "combat/naval/battle_line.h"
#include "data/forces/troops_aboard.h"
#include "data/world/carry.h"
#include "data/world/sinario_header.h"
#include "data/world/weather.h"
#include "fleet_fixture.h"
#include "info/ship_list_window.h"
#include "orders/fleet/repair_ships.h"
#include "orders/fleet/sea_events.h"
#include "orders/loading/ship_orders.h"
#include "submarines/beyond_the_map.h"
#include "ui/question.h"

TEST_F(CFleetTest, AFleetInPortLiesAtThePort) {
  CClass& shipClass = AddClass(kDestroyer);
  CBase& port = doc.AddBase();
  CForce& fleet = AddForce(&port);
  CShip& sailing = AddShip(shipClass, &fleet);
  CShip& moored = AddShip(shipClass, &port);
  CShip& nowhere = AddShip(shipClass);
  CShipArray& ships = doc.GetShipArray();
  EXPECT_EQ(ships.GetShipsAt(&fleet)[0], &sailing);
  // Only the moored ship lies directly at the port. GetShipsAtBase also counts the ships of fleets
  // linked to it, which gives 2.
  EXPECT_EQ(ships.CountShipsAt(&port), 1);
  EXPECT_EQ(ships.GetShipsAtBase(port).GetSize(), 2);
  moored.m_nState = kShipInDock;
  EXPECT_EQ(ships.GetShipsAtBaseNotInDock(port).GetSize(), 1);

  CShipArray mixed;
  for (CShip* p : {&nowhere, &sailing, &moored}) mixed.Add(p);
  // The ship without a place drops out of the sorted list, so 3 become 2.
  EXPECT_EQ(SortByPlace(mixed).GetSize(), 2);

  // Out of the dock again, so that both ships are there for the orders below.
  moored.m_nState = kShipNotMoved;
  CShipOrders orders(doc, port);
  EXPECT_EQ(orders.GetShips()[0], &sailing);
  orders.Sort(CShipOrders::kByLocation);
  // Before sorting, the ships stood in the order of the document; by location, those lying at the
  // port itself come before those of its fleets.
  EXPECT_EQ(orders.GetShips()[0], &moored);
}

TEST_F(CFleetTest, NumberedNamesFillTheirGaps) {
  const CShipArray ships = AddShips(3, AddClass(kDestroyer));
  EXPECT_EQ(ships.FindFreeNumberedNameId(12000), 12000);
  const int ids[] = {12000, 12001, 13002};
  for (int i = 0; i < 3; ++i) ships[i]->m_nNameId = ids[i];
  // The first gap counts, although 13002 is also taken. With no name given out, as above, it is
  // the starting number itself.
  EXPECT_EQ(ships.FindFreeNumberedNameId(12000), 12002);
  // The numbers in names count from one, so 12001 is number 2.
  EXPECT_EQ(ships.FindByName("海防艦2号"), ships[1]);
}

TEST_F(CFleetTest, EmptyArraysHaveNoLimits) {
  const CShipArray none;
  // The minimum of nothing is a value too large to limit anything, so a caller can compare with it
  // without asking first whether there are ships. Averages give 0 instead of dividing by no ships.
  EXPECT_EQ(none.GetMinSurfaceMove(), 10000);
  EXPECT_EQ(none.GetMinSubmergedSpeed(), 10000);
  EXPECT_EQ(none.GetMinRange(), 10000000);
  EXPECT_EQ(none.GetAverageSteps(true), 0);
  EXPECT_EQ(GetFuelShortageLevel(none), 0);
  EXPECT_EQ(none.GetLast(), nullptr);
}

TEST_F(CFleetTest, FuelShortageLooksAtTheWorstShip) {
  const CShipArray ships = AddShips(3, AddClass(kDestroyer));
  // The full load is 1000: less than a half gives level 1, less than a third 2, less than a
  // quarter 3. Exactly half, 500, is still no shortage. The other two ships stay full and do not
  // soften the result.
  const int cases[][2] = {{500, 0}, {499, 1}, {332, 2}, {249, 3}};
  for (const auto& [nOil, nLevel] : cases) {
    ships[1]->m_nHeavyOil = nOil;
    EXPECT_EQ(GetFuelShortageLevel(ships), nLevel);
  }
}

TEST_F(CFleetTest, KindsOfTargets) {
  CShipArray ships;
  for (const int nType :
       std::initializer_list<int>{kBattleship, 8, kFleetCarrier, kAuxiliaryCarrier, kDestroyer, kSubmarine, kTanker})
    ships.Add(&AddShip(AddClass(nType)));
  // By the code of the target: how many guns aim at, and how many aircraft.
  constexpr int kAimedAt[][2] = {{1, 1}, {1, 2}, {1, 1}, {1, 1}, {3, 1}, {7, 1}, {7, 7}, {7, 7}};
  // Guns and aircraft read the same code differently: with code 5 guns may aim at all seven ships,
  // aircraft at one.
  for (int nTarget = 0; nTarget < 8; ++nTarget) {
    SCOPED_TRACE(nTarget);
    EXPECT_EQ(ships.GetSurfaceTargets(nTarget).GetSize(), kAimedAt[nTarget][0]);
    EXPECT_EQ(ships.GetStrikeTargets(nTarget).GetSize(), kAimedAt[nTarget][1]);
  }
}

TEST_F(CFleetTest, BattleSlotsHoldThreeRowsOfTwenty) {
  CShipArray ships = AddShips(21, AddClass(kDestroyer));
  ships.Append(AddShips(1, AddClass(kTanker)));
  const CBattleLine line(ships, EBattleLine{});
  // The 21st destroyer finds its row full and gets no mark, so 20 destroyers and the tanker
  // remain.
  EXPECT_EQ(line.GetMarks().size(), 21u);
  EXPECT_EQ(line.FindPlace(*ships[0]), 20);
  EXPECT_EQ(line.FindPlace(*ships[19]), 39);
  // A ship without a place gives -1, which must not be used as an index.
  EXPECT_EQ(line.FindPlace(*ships[20]), -1);
  EXPECT_EQ(line.FindPlace(*ships[21]), 40);
}

TEST_F(CFleetTest, WindowsStepPastAlliedShips) {
  const CShipArray ships = AddShips(4, AddClass(kDestroyer));
  ships[1]->m_nSide = kSideAllies;
  EXPECT_EQ(GetNeighbourShip(ships[0], 1), ships[2]);
  // The search goes round at both ends of the list.
  EXPECT_EQ(GetNeighbourShip(ships[3], 1), ships[0]);
  EXPECT_EQ(GetNeighbourShip(ships[0], -1), ships[3]);
  for (CShip* p : ships) p->m_nSide = kSideAllies;
  // If no other ship may be shown, the search ends at the ship it began with and does not run for
  // ever.
  EXPECT_EQ(GetNeighbourShip(ships[2], 1), ships[2]);
}

TEST_F(CFleetTest, ShipsInDockLookWorst) {
  CShipArray ships = AddShips(3, AddClass(kDestroyer));
  ships[1]->m_nLower = 0;
  ships[2]->m_nState = kShipInDock;
  const CShipArray sorted = SortByDamage(ships);
  // The ship in dock is undamaged but still comes before one whose hull is at 0.
  EXPECT_EQ(sorted[0], ships[2]);
  EXPECT_EQ(sorted[1], ships[1]);
}

// ---- what happens to ships in a turn

TEST_F(CFleetTest, RepairShipsWorkOnTheirTargets) {
  // Repairs depend on the weather, so it is cleared first; the typhoon comes at the end.
  doc.GetWeather().Reset();
  CBase& port = doc.AddBase();
  port.m_ptPos = {500, 300};
  CBase& elsewhere = doc.AddBase();
  CShip& repairShip = AddShip(AddClass(kRepairShip), &port);
  CClass& shipClass = AddClass(kDestroyer);
  // This ship lies in a fleet at the port and not at the port itself, and still counts as being
  // with the repair ship.
  CShip& near = AddShip(shipClass, &AddForce(&port));
  CShip& far = AddShip(shipClass, &elsewhere);
  near.m_nLower = far.m_nLower = 990;
  near.m_nUpper = 960;
  repairShip.m_pRepairTarget = {&near, &far};
  doc.GetSinarioHeader().m_aSettings[kSetShipWorkScale] = 1;
  // The expected repairs rest on this rate, so the test stops here if it differs.
  ASSERT_EQ(doc.GetSinarioHeader().GetRepairRate(), 10);

  std::string strTold;
  // The comma expression records the question and then answers 1. The answerer refers to a local
  // text, so the earlier one must be put back before the test ends.
  const CAnswerer before = SetAnswerer([&](const CQuestion& question) { return strTold += question.strText, 1; });
  RunAssignedRepairs(doc, doc.GetShipArray());
  SetAnswerer(before);
  // Of the 150, 10 mend the hull, and a third of the remaining 140 is 46, enough for the 40
  // missing above.
  EXPECT_TRUE(near.IsUndamaged());  // 150: 10 below, a third of the rest above
  EXPECT_TRUE(near.IsMoved());
  EXPECT_EQ(far.m_nLower, 990);
  // A finished target is cleared from its slot, while the one that could not be reached stays
  // assigned.
  EXPECT_EQ(repairShip.m_pRepairTarget[0], nullptr);
  EXPECT_EQ(repairShip.m_pRepairTarget[1], &far);
  EXPECT_EQ(strTold, near.GetFullName() + "修理完了");

  // The repair had marked the ship as moved; this is undone so that only the weather can prevent
  // the next one.
  near.m_nState = kShipNotMoved;
  near.m_nLower = 1;
  repairShip.m_pRepairTarget[0] = &near;
  doc.GetWeather().m_aStates.fill(kTyphoon);
  RunAssignedRepairs(doc, doc.GetShipArray());
  EXPECT_EQ(near.m_nLower, 1);
}

TEST_F(CFleetTest, SmallHullsAreRepairedFirst) {
  CClass& large = AddClass(kBattleship);
  // The fixture gives every class the same hull, so the large ship needs one of its own.
  large.m_pBody = &doc.AddBody();
  large.m_pBody->m_nSize = 20000;
  CShip& repairShip = AddShip(AddClass(kRepairShip));
  CShip& battleship = AddShip(large);
  CShip& destroyer = AddShip(AddClass(kDestroyer));
  battleship.m_nLower = 100;
  destroyer.m_nUpper = 999;
  // The repair ship is badly damaged itself, but must not choose itself.
  repairShip.m_nUpper = 1;
  // The size of the hull decides before the damage: a single missing step on the destroyer
  // outweighs 900 on the battleship. Only when the destroyer has moved is it the battleship's
  // turn.
  EXPECT_EQ(ChooseRepairTarget(doc.GetShipArray(), repairShip), &destroyer);
  destroyer.SetMoved();
  EXPECT_EQ(ChooseRepairTarget(doc.GetShipArray(), repairShip), &battleship);
}

TEST_F(CFleetTest, TyphoonsHitShipsWithoutFuelBelow) {
  CShipArray ships = AddShips(2, AddClass(kDestroyer));
  // Half of the 1000 tons is just enough to spare the hull, and one less is not. The upper
  // structure suffers even with enough fuel, by a random amount, hence the range.
  ships[0]->m_nHeavyOil = 500;
  ships[1]->m_nHeavyOil = 499;
  CShipArray lost;
  EXPECT_FALSE(ApplyTyphoonDamage(ships, lost));
  EXPECT_EQ(ships[0]->m_nLower, 1000);
  EXPECT_GE(ships[0]->m_nUpper, 400);
  EXPECT_LE(ships[0]->m_nUpper, 600);
  EXPECT_LE(ships[1]->m_nLower, 200);
  CShipArray weak = AddShips(1, *ships[0]->m_pClass);
  weak[0]->m_nLower = 1;
  weak[0]->m_nHeavyOil = 0;
  // The result tells whether a ship was lost, and the ship itself is added to the list.
  EXPECT_TRUE(ApplyTyphoonDamage(weak, lost));
  EXPECT_EQ(lost.GetLast(), weak[0]);
}

TEST_F(CFleetTest, TheFirstTrucksAndHorsesCarryTheAmmunition) {
  CLand& truck = doc.AddLand();
  truck.m_bTruck = true;
  CLand& otherTruck = doc.AddLand();
  otherTruck.m_bTruck = true;
  CLand& horse = doc.AddLand();
  horse.m_bWarHorse = true;
  CClass& shipClass = AddClass(kTransport);
  shipClass.m_nCargo = 1000;
  const CShipArray ships = AddShips(2, shipClass);
  ships[0]->m_pCargoList->Add(kCargoLandUnit, 3, &truck);
  ships[0]->m_pCargoList->Add(kAmmunition, 6);
  ships[1]->m_pCargoList->Add(kCargoLandUnit, 2, &horse);
  ships[1]->m_pCargoList->Add(kCargoLandUnit, 4, &otherTruck);
  ships[1]->m_pCargoList->Add(kAmmunition, 6);
  CLandList ashore;
  // Without the last argument set, this only works out the amount: the cargo stays aboard. The
  // list is emptied afterwards, so that the real unloading starts from nothing.
  EXPECT_EQ(UnloadLandUnits(ships, ashore, false), 8);
  EXPECT_EQ(ships[0]->m_pCargoList->GetSize(), 2);
  ashore.RemoveAll();
  EXPECT_EQ(UnloadLandUnits(ships, ashore, true), 8);
  // All 3 + 2 + 4 units go ashore, whether or not they carry ammunition.
  EXPECT_EQ(ashore.GetTotal(), 9);
  EXPECT_TRUE(ships[0]->m_pCargoList->IsEmpty());
  // Of the 12 loads of ammunition 8 are landed, the 6 of the first ship and 2 of the second, so 4
  // stay behind.
  EXPECT_EQ(ships[1]->m_pCargoList->GetAmmunitionQuantity(), 4);
}
