/*
 * Checks how the computer player picks ships for its fleets, loads them and sends them home. Most
 * tests follow one path: a list of candidates goes in, a function fills the shared member fleet,
 * and the counts show its rules. Some functions take the chosen ships out of the candidates and
 * others leave them there, so the size of the list is often checked too. Where a test composes
 * several fleets, it empties fleet in between.
 */
#include "ai/fleet_interception.h"
#include "ai/landing_fleets.h"
#include "ai/ship_picks.h"
#include "ai/strike_fleets.h"
#include "ai/submarine_sorties.h"
#include "ai/supply_fleets.h"
#include "ai/transfer_fleets.h"
#include "ai/unloading.h"
#include "allies/convoys.h"
#include "combat/land/retreat_aboard.h"
#include "data/forces/air_list.h"
#include "data/forces/army.h"
#include "data/world/carry.h"
#include "data/world/off_map_places.h"
#include "data/world/weapon_reserve.h"
#include "doc/special_types.h"
#include "ships/fleet_fixture.h"

// Adds the special classes that the game finds through global pointers. Tests that don't need them
// use CFleetTest directly.
class CAlliedFleetTest : public CFleetTest {
 protected:
  CAlliedFleetTest() {
    // The pointer comes in by reference, so that the global itself is set to the new class. All
    // get the same 20000 of cargo, which the numbers in the tests build on.
    const auto add = [&](CClass*& pCached, int nType, const char* pszName) {
      pCached = &AddClass(nType, pszName);
      pCached->m_nCargo = 20000;
      pCached->m_bFuelCargo = nType == kTanker;
    };
    add(g_pTroopTransportClass, kTransport, "兵員輸送船");
    add(g_pAlliedMediumTankerClass, kTanker, "連合中速ﾀﾝｶｰ");
    add(g_pLstClass, kLargeTransport, "LST");
    add(g_pLsdClass, kLargeTransport, "LSD");
    add(g_pHugeTransportClass, kTransport, "超大型輸送船");
    add(g_pOldDestroyerClass, kDestroyer, "old");
  }
  ~CAlliedFleetTest() override {
    // The globals outlive this doc. The classes have to go first: caching again would otherwise
    // find the same ones, which are about to be destroyed.
    doc.GetClassArray().RemoveAll();
    CacheSpecialTypes(doc);
  }
  CShipArray Add(int n, int nType) { return AddShips(n, AddClass(nType)); }
  // Of falling size, so that the largest come first.
  CShipArray AddSizes(int nType, std::initializer_list<int> sizes) {
    CShipArray ships;
    for (const int nSize : sizes) {
      // A class for each size, since the size belongs to the class. The ships keep the order of
      // the list, which shows whether a pick sorts them.
      CClass& shipClass = AddClass(nType);
      shipClass.m_nUpper = nSize;
      ships.Add(&AddShip(shipClass));
    }
    return ships;
  }

  CShipArray fleet;
};

TEST_F(CAlliedFleetTest, LandingFleetsTakeTheFirstRowThatCanBeFilled) {
  CShipArray ships = AddShips(1, *g_pTroopTransportClass);
  ships.Append(AddShips(1, *g_pAlliedMediumTankerClass));
  EXPECT_FALSE(ComposeLandingFleet(ships, 3, fleet));
  // A failure leaves nothing half picked behind.
  EXPECT_TRUE(fleet.IsEmpty());
  ships.Append(AddShips(1, *g_pLstClass));
  EXPECT_TRUE(ComposeLandingFleet(ships, 3, fleet));
  EXPECT_EQ(fleet.GetSize(), 3);
  EXPECT_EQ(ships.GetSize(), 3);  // they stay candidates
  // All three are needed, and one that has moved no longer counts.
  ships[0]->SetMoved();
  EXPECT_FALSE(ComposeLandingFleet(ships, 3, fleet));
}

TEST_F(CAlliedFleetTest, TheLargestLandingNeedsTwoTankerCarriers) {
  CShipArray ships = AddShips(18, *g_pTroopTransportClass);
  ships.Append(AddShips(18, *g_pLstClass));
  ships.Append(AddShips(2, *g_pHugeTransportClass));
  CClass& carrier = AddClass(kEscortCarrier);
  carrier.m_nCargo = 100;
  // Fuel cargo is what lets an escort carrier stand in for a tanker. One isn't enough; of four,
  // two are taken.
  carrier.m_bFuelCargo = true;
  ships.Append(AddShips(1, carrier));
  EXPECT_FALSE(ComposeLandingFleet(ships, 16, fleet));
  ships.Append(AddShips(3, carrier));
  EXPECT_TRUE(ComposeLandingFleet(ships, 16, fleet));
  EXPECT_EQ(fleet.CountCarriers(), 2);  // with the landing ships 20
}

TEST_F(CAlliedFleetTest, LandingsNeedFourEscorts) {
  fleet = AddShips(4, *g_pTroopTransportClass);
  CShipArray ships = Add(3, kDestroyer);
  // They are destroyers too, but of the old class. If they counted, 12 would be plenty and the
  // next line would fail.
  ships.Append(AddShips(9, *g_pOldDestroyerClass));  // too old
  EXPECT_FALSE(ComposeLandingEscort(ships, 6, 0, fleet));
  EXPECT_EQ(fleet.GetSize(), 4);
  ships.Append(Add(7, kMinesweeper));
  ships.Append(Add(7, kEscortCarrier));
  EXPECT_TRUE(ComposeLandingEscort(ships, 6, 0, fleet));
  // Minesweepers come before destroyers: 6 of them and 2 destroyers make the 8, two for each
  // transport, and the third destroyer stays.
  EXPECT_EQ(fleet.CountType(kMinesweeper), 6);
  EXPECT_EQ(fleet.CountDestroyers(), 2);                    // 8 small ships for 4 transports
  EXPECT_EQ(fleet.CountEscortCarriers(), 2);                // 5 stay behind
  EXPECT_FALSE(ComposeLandingEscort(ships, 14, 0, fleet));  // none of them carries fuel
}

TEST_F(CAlliedFleetTest, SupplyFleetsFollowWhatIsWanted) {
  CShipArray ships = AddShips(6, *g_pAlliedMediumTankerClass);
  ships.Append(AddShips(3, *g_pTroopTransportClass));
  CMaterial wanted;
  EXPECT_FALSE(PickSupplyShips(ships, fleet, wanted));
  wanted.SetAmount(kHeavyOil, 50000);
  EXPECT_TRUE(PickSupplyShips(ships, fleet, wanted));
  EXPECT_EQ(fleet.GetSize(), 5);
  // Here the chosen ships leave the candidates: 9 less 5 tankers.
  EXPECT_EQ(ships.GetSize(), 4);
  LoadSupplyFleet(fleet, wanted);
  EXPECT_EQ(fleet[0]->GetCargoHeavyOil(), 16500);
  wanted.SetAmount(kAmmunition, 20000);
  EXPECT_FALSE(PickSupplyShips(ships, fleet, wanted));  // one tanker and three transports are left
}

TEST_F(CAlliedFleetTest, TroopTransportsTakeUnitsThenSupplies) {
  CLand& gun = doc.AddLand();
  gun.m_nSeaCost = 6000;
  CLandList lands, loaded;
  lands.Of(&gun).m_nReady = 4;
  CMaterial wanted;
  wanted.SetAmount(kAmmunition, 3000);
  CShipArray ships = AddShips(3, *g_pTroopTransportClass);
  LoadTroopTransports(ships, lands, fleet, loaded, wanted, false);
  ASSERT_EQ(fleet.GetSize(), 2);  // nothing is left for the third
  // Three guns of 6000 take 18000, and 2000 of ammunition fill up the rest. The second ship gets
  // the fourth gun and the last 1000.
  EXPECT_EQ(fleet[0]->m_pCargoList->GetSeaLoad(), 20000);
  EXPECT_EQ(fleet[1]->m_pCargoList->GetAmmunitionQuantity(), 1000);
  EXPECT_EQ(loaded.GetTotal(), 4);
  // What goes aboard is taken off both lists, so nothing can be loaded twice.
  EXPECT_EQ(lands.GetTotal() + wanted.GetTotal(), 0);
}

TEST_F(CAlliedFleetTest, ResupplyGivesAmmunitionInFullOrNotAtAll) {
  CArmy army;
  army.m_Ready.SetAmount(kHeavyOil, 300);
  army.m_Ready.SetAmount(kAmmunition, 11);
  CShipArray ships = Add(2, kDestroyer);
  for (CShip* p : ships) {
    p->m_nHeavyOil = 800;
    p->UseSalvo(0);  // 20 guns at 0.6: 12
  }
  EXPECT_TRUE(ResupplyFromArmy(ships, army));
  EXPECT_EQ(ships[0]->m_nHeavyOil, 1000);
  // Oil is shared out in order and may run short: 300 give the first ship its 200 and the second
  // the last 100.
  EXPECT_EQ(ships[1]->m_nHeavyOil, 900);
  EXPECT_EQ(ships[0]->m_aSalvos[0], 4);
  EXPECT_TRUE(ships[0]->IsMoved());
  // The 11 are all ammunition. One salvo costs 12, so no ship got part of one.
  EXPECT_EQ(army.m_Ready.GetTotal(), 11);
  EXPECT_FALSE(ResupplyFromArmy(ships, army));
}

TEST_F(CAlliedFleetTest, MinelayersLayWhatTheyHave) {
  CBase& base = doc.AddBase();
  CClass& shipClass = AddClass(kSmallMinelayer);
  shipClass.m_aWeapons[2] = {kMineLayer, 4, 1};
  const CShipArray ships = AddShips(2, shipClass);
  ships[1]->SetMoved();
  EXPECT_TRUE(LayMines(ships, base));
  // From one ship only, since the other has moved. Both would have laid 80.
  EXPECT_EQ(base.m_nSeaMines, 40);
  EXPECT_FALSE(LayMines(ships, base));
}

TEST_F(CAlliedFleetTest, RetreatingTroopsTakeTheShipsThatSuitThem) {
  CLand& infantry = doc.AddLand();
  CLand& truck = doc.AddLand();
  truck.m_bTruck = true;
  CLandList lands;
  lands.Of(&infantry).m_nReady = 10;
  lands.Of(&truck).m_nUsed = 22;
  CShipArray ships = AddShips(1, *g_pTroopTransportClass);
  ships.Append(AddShips(1, *g_pLstClass));
  ships[1]->m_pCargoList->Add(kAmmunition, 30);
  EmbarkRetreat(doc, ships, lands, 10);
  const auto aboard = [&](int i, int nKind, CLand* pLand) {
    const int n = ships[i]->m_pCargoList->Find(nKind, pLand);
    // Find gives a negative index for what isn't aboard. Ammunition has no unit type, hence the
    // nullptr further down.
    return n < 0 ? 0 : ships[i]->m_pCargoList->GetAt(n).m_nQuantity;
  };
  EXPECT_EQ(aboard(0, kCargoLandUnit, &infantry), 10);
  // Both ready and used troops embark. The 22 trucks are split, 16 here after the infantry and 6
  // on the LST.
  EXPECT_EQ(aboard(0, kCargoLandUnit, &truck), 16);
  EXPECT_EQ(aboard(1, kCargoLandUnit, &truck), 6);
  // The 30 that were aboard before and the 10 of the last argument.
  EXPECT_EQ(aboard(0, kAmmunition, nullptr) + aboard(1, kAmmunition, nullptr), 40);
}

TEST_F(CAlliedFleetTest, LandingCargoComesOffTheNationalStock) {
  CLand& infantry = doc.AddLand();
  infantry.m_bInfantry = true;
  CLand& truck = doc.AddLand();
  truck.m_bTruck = true;
  for (CLand* p : {&infantry, &truck}) {
    p->m_nNationality = kAlliedForces;
    p->m_nSeaCost = 10;
  }
  CWeaponReserve stock;
  const CWeaponReserve::CPlace place = CWeaponReserve::Classify(infantry);
  stock.SetCategoryCount(place.nIndex, 100);
  CClass& shipClass = AddClass(kSmallTransport);
  shipClass.m_nCargo = 200;
  const CShipArray ships = AddShips(2, shipClass);
  FillLandingCargo(ships, stock, false);
  const CCarryList& cargo = *ships[1]->m_pCargoList;
  EXPECT_EQ(cargo.GetAt(cargo.Find(kCargoLandUnit, &infantry)).m_nQuantity, 13);
  EXPECT_EQ(cargo.GetAt(cargo.Find(kCargoLandUnit, &truck)).m_nQuantity, 4);
  // 13 infantry and 4 trucks at 10 each are 170, which leaves 30 for ammunition.
  EXPECT_EQ(cargo.GetSeaLoad(), 200);  // ammunition fills it up
  // Two ships with 13 infantry each take 26 from the 100. The trucks don't count against this
  // place.
  EXPECT_EQ(stock.GetCategoryCount(place.nIndex), 74);
}

// ---- battle fleets

TEST_F(CAlliedFleetTest, PicksAreOrdered) {
  CShipArray carriers;
  for (const int nCapacity : {90, 30, 60}) {
    CClass& shipClass = AddClass(kFleetCarrier);
    shipClass.m_nAircraft = nCapacity;
    carriers.Add(&AddShip(shipClass));
  }
  // The largest comes first, then the smallest: 90, 30, and 60 is left for the third place.
  EXPECT_EQ(PickCarriersAlternating(carriers, fleet, 3), 3);
  EXPECT_EQ(fleet[0], carriers[0]);
  EXPECT_EQ(fleet[1], carriers[1]);

  const CShipArray small = AddSizes(kDestroyer, {300, 500, 400});
  fleet.RemoveAll();
  EXPECT_EQ(PickSmallWarships(small, fleet, 2, kAnyRange), 2);
  EXPECT_EQ(fleet[0], small[1]);
  EXPECT_EQ(fleet[1], small[2]);
  // The last argument is a range that the ships must have, and none of these comes near 50000.
  EXPECT_EQ(PickSmallWarships(small, fleet, 2, 50000), 0);
  // Two where three are wanted are refused.
  EXPECT_FALSE(PickSubmarinesByRange(Add(2, kSubmarine), 3, fleet));
}

TEST_F(CAlliedFleetTest, FleetsHaveTwentyMajorPlaces) {
  CShipArray ships = Add(8, kFleetCarrier);
  ships.Append(Add(30, kBattleship));
  ships.Append(Add(25, kDestroyer));
  ships.Append(Add(25, kTanker));
  ComposeWholeFleet(ships, fleet);
  // Carriers and battleships share the 20 major places: 6 and 14. Destroyers and merchants have 20
  // of their own each.
  EXPECT_EQ(fleet.CountCarriers(), 6);
  EXPECT_EQ(fleet.CountBattleships(), 14);
  EXPECT_EQ(fleet.CountDestroyers(), 20);
  EXPECT_EQ(fleet.CountMerchants(), 20);
  // 8, 30, 25 and 25: the candidates all stay in the list.
  EXPECT_EQ(ships.GetSize(), 88);
}

TEST_F(CAlliedFleetTest, EscortGroupsSendTankersForWhatTheyCarry) {
  CShipArray ships = Add(25, kDestroyer);
  ships.Append(AddShips(3, *g_pAlliedMediumTankerClass));
  ComposeWithFleetCarriers(ships, fleet, 4, 0);
  EXPECT_EQ(fleet.GetSize(), 20);  // no large ships, no tanker
  fleet.RemoveAll();
  ships.Append(Add(5, kBattleship));
  ComposeWithFleetCarriers(ships, fleet, 4, 0);
  EXPECT_EQ(fleet.GetTankers().GetSize(), 1);
  fleet.RemoveAll();
  // The same ships as before, but this function takes a second tanker along.
  ComposeWithAnyCarriers(ships, fleet, 4, 0);
  EXPECT_EQ(fleet.GetTankers().GetSize(), 2);
}

TEST_F(CAlliedFleetTest, InterceptorsStopWhenTheyAreStrongEnough) {
  CAir& fighter = doc.AddAir();
  CClass& carrier = AddClass(kFleetCarrier);
  carrier.m_nAircraft = 50;
  CShipArray ships = AddShips(3, carrier);
  for (CShip* p : ships) p->m_pAirList->Of(&fighter).m_nReady = 40;
  ships.Append(Add(9, kBattleship));
  // A copy, because the chosen ships are taken out of it and the second fleet has to start from
  // all twelve.
  CShipArray pool = ships;
  ComposeInterceptionFleet(pool, fleet, 5000, 0);
  EXPECT_EQ(fleet.CountCarriers(), 1);
  // Two would bring 4000 steps, less than the 5000 asked for, so a third comes along.
  EXPECT_EQ(fleet.CountBattleships(), 3);  // 2000 steps each
  EXPECT_EQ(pool.GetSize(), 8);
  fleet.RemoveAll();
  pool = ships;
  ComposeInterceptionFleet(pool, fleet, 0, 79);
  // One carrier has 40 fighters, two have 80, which is the first number above 79.
  EXPECT_EQ(fleet.CountCarriers(), 2);
}

TEST_F(CAlliedFleetTest, EscortFleetsNeedSixDestroyers) {
  CShipArray ships = Add(5, kDestroyer);
  EXPECT_FALSE(ComposeEscortFleet(ships, 1, 0, fleet));
  fleet.RemoveAll();
  ships.Append(Add(4, kDestroyer));
  ships.Append(Add(5, kBattleship));
  EXPECT_TRUE(ComposeEscortFleet(ships, 6, 0, fleet));
  // A destroyer for each transport leaves 3 of the 9, and each of these lets one battleship come
  // along.
  EXPECT_EQ(fleet.CountBattleships(), 3);  // 9 destroyers guard 6 transports and 3 more
  fleet.RemoveAll();
  EXPECT_TRUE(ComposeEscortFleet(ships, 9, 0, fleet));
  EXPECT_EQ(fleet.CountBattleships(), 5) << "no places are left for them: all come along";
}

TEST_F(CAlliedFleetTest, ShipsGoHomeWhenTheyAreUnfit) {
  CBase& base = doc.AddBase();
  CClass& carrierClass = AddClass(kFleetCarrier);
  carrierClass.m_nAircraft = 40;
  CAir& bomber = doc.AddAir();
  bomber.m_nRole = CAir::kBomber;
  CAir& fighter = doc.AddAir();
  CShipArray ships = AddShips(3, carrierClass);
  ships[0]->m_pAirList->Of(&bomber).m_nReady = 12;
  ships[0]->m_pAirList->Of(&fighter).m_nUsed = 8;
  ships[1]->m_pAirList->Of(&fighter).m_nReady = 40;  // without bombers
  CShip& battleship = AddShip(AddClass(kBattleship));
  battleship.m_nUpper = 700;
  ships.Add(&battleship);
  // The flag changes what counts as fit: with true two of the four ships pass, with false three
  // are unfit.
  EXPECT_EQ(GetFitShips(ships, true).GetSize(), 2);
  EXPECT_EQ(GetUnfitShips(ships, false).GetSize(), 3);
  EXPECT_FALSE(NeedsToReturn(ships, true));  // they are not at a base
  // One ship in port is enough for the answer to change.
  ships[1]->m_pLocation = &base;
  EXPECT_TRUE(NeedsToReturn(ships, true));
}

TEST_F(CAlliedFleetTest, UnfitShipsGoHomeWithFitEscorts) {
  CShipArray ships = Add(2, kBattleship);
  ships[0]->m_nUpper = 100;
  CShipArray destroyers = Add(3, kDestroyer);
  destroyers[0]->m_nLower = 100;
  ships.Append(destroyers);
  ships.Append(Add(2, kMinesweeper));
  ComposeReturnFleet(ships, fleet, false, 3);
  EXPECT_EQ(fleet.CountBattleships(), 1);
  // The 3 asked for are escorts that are fit: two destroyers and a minesweeper. The damaged
  // destroyer sails with them as one of those that go home.
  EXPECT_EQ(fleet.CountDestroyers(), 3);        // one is damaged itself
  EXPECT_EQ(fleet.CountType(kMinesweeper), 1);  // they come last
  fleet.RemoveAll();
  ComposeReturnFleet(destroyers.GetUndamagedShips(), fleet, false, 3);
  EXPECT_TRUE(fleet.IsEmpty());  // nobody needs an escort
}

TEST_F(CAlliedFleetTest, FastCarrierForcesNeedEverything) {
  CClass& carrier = AddClass(kFleetCarrier);
  carrier.m_nAircraft = 50;
  CShipArray ships = AddShips(2, carrier);
  ships.Append(Add(10, kBattleship));
  ships.Append(Add(10, kDestroyer));
  ships.Append(AddShips(1, *g_pAlliedMediumTankerClass));
  EXPECT_FALSE(CanFormFastCarrierForce(ships));  // a second tanker is missing
  ships.Append(AddShips(1, *g_pAlliedMediumTankerClass));
  EXPECT_TRUE(CanFormFastCarrierForce(ships));
  CClass& small = AddClass(kFleetCarrier);
  small.m_nAircraft = 30;
  for (CShip* const pFirst : CShipArray(ships).GetCarriers()) {  // whichever comes first
    pFirst->m_pClass = &small;
    // 50 and 30. The two large ones with 100 were enough. Each carrier is made small in turn, so
    // the answer can't depend on their order.
    EXPECT_FALSE(CanFormFastCarrierForce(ships)) << "80 aircraft";
    pFirst->m_pClass = &carrier;
  }
  // All carriers are of this class again, so the whole force is slowed down while everything else
  // is still as it should be.
  carrier.m_nSurfaceSpeed = 20;
  EXPECT_FALSE(CanFormFastCarrierForce(ships));
}

TEST_F(CFleetTest, OnlyGunsThatReachFarMakeAStrike) {
  CClass& type = AddClass(kHeavyCruiser);
  const CShipArray ships = AddShips(3, type);
  // The weapon belongs to the class and the salvos to the ship, so both have to be set.
  const auto arm = [&](int nWeapon, int nSalvos) {
    type.m_aWeapons[0].m_nWeapon = nWeapon;
    for (CShip* p : ships) p->m_aSalvos[0] = nSalvos;
  };
  arm(kDeckTube61, 5);
  EXPECT_FALSE(MeetsStrikeConditions(ships) || HasStrikeGuns(ships)) << "torpedoes don't reach the coast";
  arm(kGun46, 5);
  EXPECT_TRUE(MeetsStrikeConditions(ships) && HasStrikeGuns(ships));
  // The two questions part here: one salvo still meets the conditions but no longer counts as
  // strike guns.
  arm(kGun46, 1);
  EXPECT_TRUE(MeetsStrikeConditions(ships));
  EXPECT_FALSE(HasStrikeGuns(ships)) << "with their last salvo they stay off";
}

// One table row for each ship. Type, nationality and damage together decide whether it stays, goes
// to an off-map base or is deleted. The loop first makes enough off-map bases for the highest
// index in the table.
TEST_F(CFleetTest, DamagedShipsAreSentHome) {
  while (doc.GetOffMapBaseCount() <= kMadagascar) doc.AddOffMapBase();
  CClass &destroyer = AddClass(kDestroyer), &cruiser = AddClass(kHeavyCruiser);
  struct {
    CClass* pClass;
    int nNationality;
    bool bDamaged;
    int nHome;  // -1 stays, -2 is deleted
  } cases[] = {{&destroyer, kJapanese, true, kUsWestPort}, {&destroyer, kAmerican, true, -2},
               {&cruiser, kAmerican, true, kMadagascar},   {&cruiser, kBritish, true, -1},
               {&AddClass(kTanker), kBritish, true, -2},   {&destroyer, kAmerican, false, -1}};
  CShipArray ships;
  for (const auto& c : cases) {
    CShip& ship = AddShip(*c.pClass);
    ship.m_nNationality = c.nNationality;
    // A single point less is already damage.
    ship.m_nUpper -= c.bDamaged;
    ships.Add(&ship);
  }
  SendDamagedHome(doc, ships);
  // Two of the six rows are deletions.
  EXPECT_EQ(doc.GetShipCount(), 4);
  for (int i = 0; i < ships.GetSize(); ++i) {
    SCOPED_TRACE(i);
    EXPECT_EQ(doc.GetShipArray().Contains(ships[i]), cases[i].nHome != -2);
    // A deleted ship is announced exactly once, and one that stays or is sent home not at all.
    EXPECT_EQ(std::count(announced.begin(), announced.end(), ships[i]), cases[i].nHome == -2 ? 1 : 0);
    if (cases[i].nHome != -2) {
      EXPECT_EQ(ships[i]->m_pLocation, doc.GetOffMapBase(cases[i].nHome));
    }
  }
}
